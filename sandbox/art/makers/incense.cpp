/*
 * Paints one wide picture of an altar and saves it as a JPEG. Everything goes through one pen,
 * from the background forward, so later shapes cover earlier ones.
 */
#include "Output.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

/** An altar with three sticks of incense, between banners. */
void makeIncense(const Output& output)
{
    const auto picture = make<Picture>(560, 150, false);
    Pen pen(*picture);
    pen.box({ 0, 0, 560, 150 });
    pen.fill({ { 280, 80 }, { 580, 80 },
        { { 0, Color::of(0xC8883A) }, { 0.4, Color::of(0x6A2A1A) }, { 1, Color::of(0x24120E) } }, true });
    // The sticks come before the cauldron: they reach down to y 80, its box starts at y 52, and it
    // is painted over their lower ends.
    for (const double x : { 266, 279, 292 }) {
        pen.box({ x, 24, 3, 56 }).fill(Color::of(0x8A2A1A));
        pen.oval({ x - 2, 19, 7, 7 }).fill(paleGold);
    }
    drawEmblem(pen, "cauldron", { 230, 52, 100, 96 });
    for (const double x : { 60, 400 })
        drawEmblem(pen, "banner", { x, 20, 100, 120 });
    output.save("res/showpic/pray.jpg", *picture);
}

}
