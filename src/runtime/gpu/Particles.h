#pragma once

#include "Node.h"
#include "Texture.h"

namespace rt::gpu {

struct Particle {
    Ref<Texture> texture;
    double x = 0;
    double y = 0;
    double pivotX = 0; // the point of the texture that stands at x and y
    double pivotY = 0;
    double scaleX = 1;
    double scaleY = 1;
    double rotation = 0; // radians, clockwise
    double alpha = 1;
    std::uint32_t color = 0xFFFFFF; // multiplies the texture's colours
};

/**
 * Many small pictures that are set anew for each frame. They take no touches. The game shows none today: the particles
 * of duels are `Grain`s.
 */
class Particles final : public Node {
public:
    std::vector<Particle> particles; // the last one in front
    Smoothing smoothing = Smoothing::bilinear;

    Rectangle bounds() const override { return {}; }
    void paint(Painter& painter) const override;

protected:
    void signContent(Signature& signature) const override;
};

}
