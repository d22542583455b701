#include "Landscape.h"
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

void save(const Output& output, const std::string& name, Picture& picture)
{
    Pen(picture).box({ 0, 0, size, size }).cover(paperTexture(), 0.55).hollow(ink.faded(0.8), 30);
    output.save("res/city/big/" + name + ".jpg", picture);
    output.save("res/city/small/" + name + ".jpg", *resized(picture, 51, 51));
}

}

void makeCities(const Output& output)
{
    for (int level = 0; level <= highestLevel; ++level) {
        Picture picture(size, size, false);
        Pen pen(picture);
        const double wealth = level / double(highestLevel);
        paintLandscape(pen,
            { size, size, Color::of(0x7A9AA2).mixed(Color::of(0xC8845A), wealth),
                Color::of(0x5E7A4E).mixed(Color::of(0x6A5A3A), wealth), level });
        pen.enter({ 8, 62 });
        drawRecipe(pen, { record({ { "draw", "town" }, { "level", level }, { "own", 1 } }), 240, 180, 1, 0 });
        pen.leave();
        save(output, std::to_string(level), picture);
    }
    // Places that are no towns: a bandits' den and a holy mountain.
    for (const auto& [name, emblem, sky] : { std::tuple("sz", "swords", 0x7A4A3Au), { "sx", "moon", 0x4A5A8Au } }) {
        Picture picture(size, size, false);
        Pen pen(picture);
        paintLandscape(pen, { size, size, Color::of(sky), Color::of(0x4A4A46), 91 });
        drawRecipe(pen, { record({ { "draw", "picture" }, { "emblem", emblem }, { "inset", 58 } }), size, size, 1, 0 });
        save(output, name, picture);
    }
}

}
