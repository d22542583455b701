#pragma once

#include "Node.h"
#include "Painter.h"
#include "Texture.h"

namespace rt::gpu {

/** Four freely placed corners, textured or plain. The texture's frame is ignored. */
class Quad : public Node {
public:
    /** As large as the texture. */
    explicit Quad(const Ref<Texture>& texture);
    Quad(double width, double height, std::uint32_t color = 0xFFFFFF);

    Corners corners;
    Ref<Texture> texture;
    std::uint32_t color = 0xFFFFFF; // multiplies the texture's colours
    Smoothing smoothing = Smoothing::bilinear;

    Rectangle bounds() const override;
    void paint(Painter& painter) const override;

protected:
    void signContent(Signature& signature) const override;
};

}
