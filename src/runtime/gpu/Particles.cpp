/*
 * Paints the particles in list order, so later ones cover earlier ones, each as an image under its
 * own matrix. The signature takes in the same fields, also for particles that have no texture and
 * are not painted.
 */
#include "Particles.h"

#include "Painter.h"

namespace rt::gpu {

void Particles::paint(Painter& painter) const
{
    for (const auto& particle : particles) {
        if (!particle.texture)
            continue;
        const auto& texture = *particle.texture;
        const auto place = placed({ particle.x, particle.y }, { particle.pivotX, particle.pivotY },
            { particle.scaleX, particle.scaleY }, particle.rotation);
        // The matrix holds only during the callback, so each particle starts again from the
        // placement of the whole object.
        painter.moved(place, [&] {
            painter.image(texture, { texture.width(), texture.height() },
                { .color = particle.color, .alpha = particle.alpha, .smoothing = smoothing });
        });
    }
}

void Particles::signContent(Signature& signature) const
{
    for (const auto& particle : particles) {
        if (particle.texture)
            particle.texture->sign(signature);
        for (const double field : { particle.x, particle.y, particle.pivotX, particle.pivotY, particle.scaleX,
                 particle.scaleY, particle.rotation, particle.alpha })
            signature.add(field);
        signature.add(particle.color);
    }
    // Added even when the list is empty.
    signature.add(particles.size());
    signature.add(int(smoothing));
}

}
