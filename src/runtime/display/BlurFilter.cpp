/*
 * Blurs a picture's four channels in place, with the box size multiplied by the scale; the margin
 * is reckoned without that scale.
 */
#include "BlurFilter.h"

#include "BoxBlur.h"
#include "Picture.h"

namespace rt {

int BlurFilter::margin() const { return reachOfBoxes(blur, quality); }

void BlurFilter::apply(Picture& picture, double scale) const
{
    auto* bytes = reinterpret_cast<std::uint8_t*>(picture.pixels());
    blurBoxes({ bytes, picture.width, picture.height, 4 }, blur * scale, quality);
}

void BlurFilter::sign(Signature& signature) const
{
    signature.add(blur);
    signature.add(quality);
}

}
