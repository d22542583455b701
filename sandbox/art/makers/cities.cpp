/*
 * Paints a picture for each town level and for two special places, and saves it both large and as
 * a thumbnail. One function composes them all: mountains, meadow, pines, path, then the settlement
 * from a recipe, with nearer trees and paper grain over it. Later layers cover earlier ones, so
 * the order decides what stands in front.
 */
#include "Landscape.h"
#include "Nature.h"
#include "Output.h"
#include "makers.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr int highestLevel = 24;
constexpr double size = 256;

/** The settlement that the row describes, on a meadow before mountains. */
void save(const Output& output, const std::string& name, const Value& row, const Color& sky, int seed)
{
    const auto grass = Color::of(0x8CA864);
    Picture picture(size, size, false);
    Pen pen(picture);
    paintLandscape(pen, { size, size * 0.75, sky, Color::of(0x4E8A6E), seed });
    pen.box({ 0, 140, size, size });
    // The meadow fades in over 0.22 * 116, about 26 pixels, and is solid from y = 166, which hides
    // the landscape's lower edge at 192.
    pen.fill({ { 0, 140 }, { 0, size }, { { 0, grass.faded(0) }, { 0.22, grass }, { 1, grass.lit(0.75) } } });
    // The remainder scatters the pines by 0 to 10 pixels, the same on each run: tree 2 gives 14 %
    // 11 = 3, so y = 175.
    for (int tree = 0; tree < 16; ++tree)
        paintPine(pen, { tree * 17.0, 172.0 + tree * 7 % 11 }, 22, seed + tree);
    pen.outline("M120 216 L136 216 L152 256 L104 256 Z").fill(Color::of(0xE2CB96));
    pen.enter({ 10, 0 });
    drawRecipe(pen, { row, size - 20, 234, 1, 0 });
    pen.leave();
    for (const double x : { 10.0, 34.0, 244.0 })
        paintLeafTree(pen, { x, 250 + x / 60 }, 30, seed + int(x));
    pen.box({ 0, 0, size, size }).cover(paperTexture(), 0.35).hollow(ink.faded(0.55), 22);
    output.save("res/city/big/" + name + ".jpg", picture);
    output.save("res/city/small/" + name + ".jpg", *resized(picture, 51, 51));
}

}

void makeCities(const Output& output)
{
    // The level is also the seed. Without the cast, the division would give 0 at each level below
    // 24; with it, level 12 gives 0.5.
    for (int level = 0; level <= highestLevel; ++level)
        save(output, std::to_string(level), record({ { "draw", "town" }, { "level", level } }),
            Color::of(0x7AAABC).mixed(Color::of(0xE0945A), level / double(highestLevel)), level);
    // Places that are not towns: a bandits' den and a holy mountain.
    save(output, "sz", record({ { "draw", "camp" } }), Color::of(0x7A4A3A), 91);
    save(output, "sx", record({ { "draw", "shrine" } }), Color::of(0x4A5A8A), 92);
}

}
