/*
 * Paints name plates for generals and cities, with the letters below each other on silk, red for
 * generals and green for cities. A name is first cut into characters, whose number sets the height
 * of the plate. The id from the world's names goes into the file name.
 */
#include "Output.h"
#include "makers.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr double letter = 30;

// Splits UTF-8 text into characters. A byte of the form 10xxxxxx continues the character before
// it, and others begin a new one, so six bytes of two Chinese characters give two strings. The
// text must not begin with a continuing byte, since there would be no string to extend.
std::vector<std::string> letters(std::string_view text)
{
    std::vector<std::string> all;
    for (const char byte : text)
        if ((byte & 0xC0) == 0x80)
            all.back() += byte;
        else
            all.emplace_back(1, byte);
    return all;
}

/** Written from top to bottom on a strip of silk. */
Ref<Picture> paintPlate(std::string_view name, const Color& silk)
{
    const auto all = letters(name);
    // Two letters give a plate of 46 by 90.8, as each takes 32.4 of the height.
    const double width = letter + 16, height = letter * 1.08 * double(all.size()) + 26;
    const auto picture = make<Picture>(width, height);
    Pen pen(*picture);
    const Rectangle strip { 4, 3, width - 8, height - 7 };
    pen.notched(strip, 6).shadow(ink.faded(0.8), 4, { 0, 1 });
    pen.fill(upright(strip, silk, 1.15, 0.6)).cover(woodTexture(), 0.3).hollow(ink.faded(0.6), 7);
    metalEdge(pen, 1.5);
    for (std::size_t i = 0; i < all.size(); ++i) {
        const Rectangle place { (width - letter + 4) / 2, 13 + letter * 1.08 * double(i), letter - 4, letter - 4 };
        // The dark outline goes first, so the gold fill covers its inner half and the strokes of
        // the letter stay full.
        pen.writing(all[i], place, clearFont).stroke(ink.faded(0.9), 2.6);
        pen.fill(upright(place, paleGold, 1.15, 0.85));
    }
    return picture;
}

}

void makePlates(const Output& output)
{
    const auto names = worldNames();
    for (const auto& [id, name] : names["generals"].fields())
        output.save("res/heroname/n" + id.toText() + ".png", *paintPlate(name.toText(), Color::of(0x8C2418)));
    // A city is a record with a name field, while a general's entry is the name itself.
    for (const auto& [id, city] : names["cities"].fields())
        output.save("res/cityname/c" + id.toText() + ".png", *paintPlate(city["name"].toText(), Color::of(0x2C5A4C)));
}

}
