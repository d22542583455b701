#include "Output.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr int size = 80;
constexpr std::string_view emblems[] { "swords", "helmet", "book", "jar", "gourd", "scroll", "ingot", "coin", "rice",
    "sack", "fan", "flag", "jadeSeal", "cauldron", "gift", "letter", "banner", "star", "moon", "lock" };
/** From common to rare: each kind of thing comes in all of them. */
constexpr Color grounds[] { Color::of(0x5A4A40), Color::of(0x2F6A50), Color::of(0x2A557E), Color::of(0x5E3C7C),
    Color::of(0xA86A1E) };

Ref<Picture> paintThing(std::string_view emblem, const Color& ground)
{
    const auto picture = make<Picture>(size, size, false);
    Pen pen(*picture);
    pen.box({ 0, 0, size, size });
    pen.fill({ { size / 2.0, size * 0.42 }, { size * 1.15, size * 0.42 },
        { { 0, ground.mixed(paleGold, 0.45) }, { 0.5, ground }, { 1, ground.lit(0.3) } }, true });
    pen.cover(paperTexture(), 0.7).hollow(ink.faded(0.8), 12);
    drawEmblem(pen, emblem, { 11, 10, size - 22.0, size - 22.0 });
    pen.box({ 0, size / 2.0, size, size / 2.0 }); // darker, because white digits stand there
    pen.fill({ { 0, size / 2.0 }, { 0, size * 0.8 }, { { 0, ink.faded(0) }, { 1, ink.faded(0.65) } } });
    return picture;
}

}

/** Numbered through: all kinds in the first quality, then all in the next. */
void makeThings(const Output& output)
{
    int number = 1;
    for (const auto& ground : grounds)
        for (const auto emblem : emblems)
            output.save("res/tool/" + std::to_string(number++) + ".jpg", *paintThing(emblem, ground));
}

}
