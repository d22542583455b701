#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** The numbers of a clock with colons between. The digits are painted once; a tick only changes which of them show. */
class ClockDigits final : public Sprite {
public:
    struct Look {
        TextFormat format = {};
        std::size_t numbers = 3;
        double numberWidth = 0; // from one number to the next, in pixels
        double digitWidth = 0;
    };

    /** Shows zeros. */
    explicit ClockDigits(const Look& look);

    /** Texts of two digits. A third one takes the colon's place, and what is longer is cut. */
    void show(const std::vector<std::string>& numbers);

private:
    static constexpr std::size_t colon = 10;

    std::vector<Ref<Picture>> pictures; // of the ten digits and the colon
    std::vector<std::vector<Ref<Bitmap>>> slots;
};

}
