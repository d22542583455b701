#pragma once

#include "BlendMode.h"
#include "runtime/core/Object.h"
#include "runtime/display/ColorMatrix.h"
#include "runtime/display/Geometry.h"

#include <optional>
#include <vector>

namespace rt::gpu {

class Pixels;

struct Vertex {
    float x, y; // pixels of the target
    float u, v; // from 0 to 1 over the texture
    std::uint32_t tint; // a byte each for red, green, blue and alpha, in the order of memory; premultiplied
};

/** What all quads of one draw call have in common. */
struct Brush {
    Ref<Pixels> pixels = {}; // none for plain colours
    Ref<Pixels> mask = {}; // when set, its red channel is the opacity
    BlendMode blendMode = BlendMode::normal;
    Smoothing smoothing = Smoothing::bilinear;
    std::optional<ColorMatrix> colors = {};

    bool operator==(const Brush&) const = default;
};

/** A drawing, ready for the GPU. */
struct DrawList {
    struct Call {
        Brush brush;
        std::size_t end; // the end of its vertices; they begin where those of the previous call end
    };

    /** Covers the area with a whole texture. The caller still has to add the draw call. */
    void addQuad(const Rectangle& area)
    {
        for (const float v : { 0.f, 1.f })
            for (const float u : { 0.f, 1.f })
                vertices.push_back(
                    { float(area.x + u * area.width), float(area.y + v * area.height), u, v, 0xFFFFFFFF });
    }

    std::vector<Vertex> vertices; // four for each quad: left top, right top, left bottom, right bottom
    std::vector<Call> calls;
};

}
