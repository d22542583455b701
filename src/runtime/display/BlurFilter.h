#pragma once

#include "Filter.h"

namespace rt {

/** Softens everything that is drawn. */
class BlurFilter final : public Filter {
public:
    explicit BlurFilter(double blur = 4, int quality = 1)
        : blur(blur)
        , quality(quality)
    {
    }

    double blur; // pixels
    int quality; // the number of blur passes; three look smooth

    int margin() const override;
    void apply(Picture& picture, double scale = 1) const override;
    void sign(Signature& signature) const override;
};

}
