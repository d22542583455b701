/*
 * Paints ten digits and a colon once and shows numbers by handing these pictures to a fixed set of
 * bitmaps. The constructor lays out the bitmaps, and `show` only swaps their pictures.
 */
#include "ClockDigits.h"

#include "services/Drawing.h"

namespace game {

namespace {

/** A colon takes the place of a digit, but is narrower. */
Ref<Picture> centredColon(const TextFormat& format, const Picture& digit)
{
    const auto sign = BaseFun::createStrCacheBmd(":", format);
    const auto centred = make<Picture>(digit.width, digit.height);
    // Rounded down to a whole pixel.
    centred->draw(*sign, Point { std::floor((digit.width - sign->width) / 2.0), 0 });
    return centred;
}

}

ClockDigits::ClockDigits(const Look& look)
{
    mouseEnabled = mouseChildren = false;
    for (const char sign : std::string_view("0123456789"))
        pictures.push_back(BaseFun::createStrCacheBmd(std::string(1, sign), look.format));
    // Has to follow the ten digits, because `show` finds it at index 10.
    pictures.push_back(centredColon(look.format, *pictures.front()));
    for (std::size_t number = 0; number < look.numbers; ++number) {
        // The last number has no colon after it, so it gets two places instead of three.
        auto& places = slots.emplace_back(number + 1 < look.numbers ? 3 : 2);
        for (std::size_t place = 0; place < places.size(); ++place) {
            places[place] = make<Bitmap>();
            // With 35 per number and 12 per digit, the second number's places are at 35, 47 and
            // 59.
            places[place]->x = look.numberWidth * number + look.digitWidth * place;
            add(places[place]);
        }
    }
    show(std::vector<std::string>(look.numbers, "00"));
}

void ClockDigits::show(const std::vector<std::string>& numbers)
{
    for (std::size_t number = 0; number < slots.size(); ++number)
        for (std::size_t place = 0; place < slots[number].size(); ++place) {
            // Needs a text for each number, made of digits only, as a character's distance from
            // '0' is the index. "05" gives pictures 0 and 5, and the place past its end gets the
            // colon.
            const auto& digits = numbers[number];
            slots[number][place]->picture = pictures[place < digits.size() ? digits[place] - '0' : colon];
        }
}

}
