#pragma once

#include "Node.h"
#include "Texture.h"

namespace rt::gpu {

/** Shows a texture. It keeps its size when it gets another one. */
class Image : public Node {
public:
    explicit Image(const Ref<Texture>& texture = {})
        : texture(texture)
    {
        takeSize();
    }

    Ref<Texture> texture; // may be null
    Point size; // what the texture is stretched to
    std::uint32_t color = 0xFFFFFF; // multiplies the texture's colours
    Smoothing smoothing = Smoothing::bilinear;

    /** Sets the size to the texture's. */
    void takeSize() { size = texture ? Point { texture->width(), texture->height() } : Point(); }

    Rectangle bounds() const override { return { 0, 0, size.x, size.y }; }
    void paint(Painter& painter) const override;

protected:
    void signContent(Signature& signature) const override;
};

}
