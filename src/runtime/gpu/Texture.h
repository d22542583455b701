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

    /** From a .gtex or any other picture file, recognised by its content. Null, with a log line, when it is damaged. */
    static Ref<Texture> read(std::string_view file);
    /** The colours of one texture, with the other's red channel as their opacity. Both are used whole. */
    static Ref<Texture> masked(const Texture& colors, const Texture& mask);
    /** Renders the object as it is now, ignoring its position and scale, with its origin at `origin`. */
    static Ref<Texture> drawn(const Node& object, int width, int height, Point origin = {});

    /**
     * A part of this texture. `frame` is the picture's area before its transparent edges were trimmed: its corner
     * relative to the part, and its size, or no size when it equals the part's. A turned part is stored rotated
     * clockwise by a quarter; `region` is the area that it occupies here.
     */
    Ref<Texture> part(const Rectangle& region, const std::optional<Rectangle>& frame = {}, bool turned = false) const;

    /** The size of the frame, if there is one. */
    double width() const { return frame && frame->width > 0 ? frame->width : size.x; }
    double height() const { return frame && frame->height > 0 ? frame->height : size.y; }

    /** Frees the pixels while others still hold the texture. It then shows nothing, but its parts still do. */
    void dispose() { pixels = nullptr; }
    bool isDisposed() const { return !pixels; }

    void sign(Signature& signature) const;

    bool repeat = false; // the texture tiles

    // What drawing needs.
    Ref<Pixels> pixels;
    const Point size; // without the frame
    const Matrix place; // maps this texture's coordinates (0 to 1) to those of its pixels (0 to 1)
    const std::optional<Rectangle> frame;
    const std::uint64_t version = newVersion(); // unique among textures
};

}
