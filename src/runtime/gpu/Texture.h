#pragma once

#include "runtime/display/Geometry.h"
#include "runtime/display/Signature.h"

#include <optional>

namespace rt {

class Picture;

}

namespace rt::gpu {

class Node;
class Pixels;

/** A picture on the GPU, or a part of one that shares its memory. */
class Texture final : public Object {
public:
    /** Shows the picture as it is now. */
    explicit Texture(const Picture& picture);
    explicit Texture(const Ref<Pixels>& pixels);
    Texture(const Ref<Pixels>& pixels, Point size, const Matrix& place, const std::optional<Rectangle>& frame);
    ~Texture() override;

    /** From a .gtex or any other picture file, known by its content. Empty, with a log line, when it is damaged. */
    static Ref<Texture> read(std::string_view file);
    /** The colours of one texture, of which as much shows as the other is red. Both are used whole. */
    static Ref<Texture> masked(const Texture& colors, const Texture& mask);
    /** What the object shows now, without its own place and size; the origin is where its own lies. */
    static Ref<Texture> drawn(const Node& object, int width, int height, Point origin = {});

    /**
     * A part of this texture. The frame is what the part was cut out of to save clear edges: its corner as seen from
     * the part, and its size, or no size when it is as large as the part. A turned part lies here turned clockwise by a
     * quarter; its region is the place that it takes here.
     */
    Ref<Texture> part(const Rectangle& region, const std::optional<Rectangle>& frame = {}, bool turned = false) const;

    /** The size of the frame, if there is one. */
    double width() const { return frame && frame->width > 0 ? frame->width : size.x; }
    double height() const { return frame && frame->height > 0 ? frame->height : size.y; }

    /** Gives up the pixels while others still hold the texture. It shows nothing then, but its parts do. */
    void dispose() { pixels = nullptr; }
    bool isDisposed() const { return !pixels; }

    void sign(Signature& signature) const;

    bool repeat = false; // beyond its edges the texture begins anew

    // What drawing needs.
    Ref<Pixels> pixels;
    const Point size; // without the frame
    const Matrix place; // from 0 to 1 over this texture, to 0 to 1 over its pixels
    const std::optional<Rectangle> frame;
    const std::uint64_t version = newVersion(); // no other texture has the same
};

}
