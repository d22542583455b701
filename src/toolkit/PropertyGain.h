#pragma once

#include "Releasable.h"

#include "game.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** What a prop adds to a general. */
class PropertyGain final : public Bitmap, public Releasable {
public:
    PropertyGain();

    /** With `exp` or `life`, the first number is the gain in experience or stamina, and the only one. */
    void gain(double attack, double defense, double speed, bool exp = false, bool life = false);

    void release() override { picture = nullptr; }

private:
    void draw(const char* titleKey, double value, const char* unit = "");

    int slot = 0;
};

}
