#pragma once

#include "DrawList.h"
#include "runtime/display/Geometry.h"

#include <array>
#include <utility>

namespace rt::gpu {

class Node;
class Texture;

/** A corner of a quad, in the quad's own coordinates, and its texture coordinates from 0 to 1. */
struct Corner {
    double x, y, u, v;

    bool operator==(const Corner&) const = default;
};

/** Left top, right top, left bottom, right bottom. */
using Corners = std::array<Corner, 4>;

/** How an object shows a texture. */
struct Look {
    std::uint32_t color = 0xFFFFFF; // multiplies the texture's colours
    double alpha = 1;
    Smoothing smoothing = Smoothing::bilinear;
};

/** Collects the objects' quads for the GPU. Consecutive quads with the same brush become one draw call. */
class Painter {
public:
    /** The size is that of the target in pixels. */
    Painter(double width, double height, const Matrix& place = {})
        : target { 0, 0, width, height }
        , place(place)
    {
    }

    /** Draws the object where its own fields place it. */
    void draw(const Node& node);
    /** Draws the object with its own origin at the painter's. */
    void drawContent(const Node& node);

    /** Without a texture, the quad is plain. */
    void quad(const Corners& corners, const Texture* texture, const Look& look);
    /** Draws the texture within its frame, stretched to this size. */
    void image(const Texture& texture, Point size, const Look& look);
    /** Whatever is drawn meanwhile is moved by the matrix. */
    template <class Draw> void moved(const Matrix& move, Draw draw)
    {
        const auto outer = std::exchange(place, move.then(place));
        draw();
        place = outer;
    }

    DrawList drawing;

private:
    void tiledQuad(const Corners& corners, const Texture& texture, const Look& look);
    void singleQuad(const Corners& corners, const Texture* texture, const Look& look);
    void drawFiltered(const Node& node);
    void drawGroup(std::size_t firstVertex, std::size_t firstCall, const ColorMatrix& colors);
    /** The call that the next quad belongs to. */
    DrawList::Call& callFor(const Texture* texture, Smoothing smoothing);

    Rectangle target;
    Matrix place;
    double alpha = 1;
    BlendMode blendMode = BlendMode::normal;
    std::size_t closedCalls = 0; // no more quads are added to these
};

}
