/*
 * Makes the pictures for missions, gods and honours from the world's progress data, and a tip for
 * the hero collection. Missions and gods get a file each, while the honours share one atlas that
 * is saved as separate colours and mask. The names and keys in the data become the file names, so
 * the two must stay in step.
 */
#include "Output.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/data/Json.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

// Without an emblem it paints just the lacquer and its gold line, which serves as the back of the
// honours, and the place is not used.
Ref<Picture> paintLacquered(Point size, const Color& color, std::string_view emblem = "", const Rectangle& place = {})
{
    const auto picture = make<Picture>(size.x, size.y, false, 0xFF000000);
    Pen pen(*picture);
    lacquer(pen.box({ 0, 0, size.x, size.y }), color, 1);
    goldLine(pen.box(within({ 0, 0, size.x, size.y }, 3)), 2);
    if (!emblem.empty())
        drawEmblem(pen, emblem, place);
    return picture;
}

/** Turns all colours into shades of bronze. */
Ref<Filter> sepia()
{
    // Each row weighs red, green, blue and alpha and adds a constant. White becomes about 235,
    // 180, 105, and black 8, 4, 0. The last row keeps alpha as it is, so a transparent picture
    // stays transparent.
    return make<ColorMatrixFilter>(ColorMatrixFilter::Rows {
        0.27, 0.52, 0.1, 0, 8, 0.21, 0.4, 0.08, 0, 4, 0.12, 0.24, 0.05, 0, 0, 0, 0, 0, 1, 0 });
}

/** The hanging silk on which a god appears. */
Ref<Picture> paintSilk(const char* color)
{
    // The same size as the picture in paintGod, which is laid over this one without scaling.
    constexpr Point size { 92, 184 };
    const auto picture = make<Picture>(size.x, size.y, false, 0xFF000000);
    Pen pen(*picture);
    drawRecipe(pen, { record({ { "draw", "banner" }, { "color", color } }), size.x, size.y, 1, 0 });
    metalEdge(pen.box(within({ 0, 0, size.x, size.y }, 1)), 2);
    return picture;
}

/** A god's emblem above his name, to lie over the silk. */
Ref<Picture> paintGod(const Value& god)
{
    const auto picture = make<Picture>(92, 184);
    Pen pen(*picture);
    drawEmblem(pen, god["emblem"].toText(), { 15, 20, 62, 62 });
    const auto name = god["name"].toText();
    // The first three bytes are the first character, and the rest goes on the line below. The name
    // needs at least three bytes, as substr throws when it starts beyond the end.
    clearWriting(pen, name.substr(0, 3), { 29, 92, 34, 34 });
    clearWriting(pen, name.substr(3), { 29, 132, 34, 34 });
    return picture;
}

// Saves two pictures for each god: the full one on silk as a JPEG, and his emblem and name alone
// in bronze as a PNG. The extra noGodKey.jpg is bare dark silk.
void makeGods(const Output& output, const Value& gods)
{
    output.save("res/god/noGodKey.jpg", *paintSilk("0x2C2622"));
    for (const auto& [key, god] : gods.fields()) {
        const auto figure = paintGod(god), present = paintSilk(god["wenshen"] ? "0x3C5A78" : "0xC8381E");
        present->draw(*figure);
        output.save("res/god/" + key.toText() + ".jpg", *present);

        const auto absent = make<Picture>(figure->width, figure->height);
        // The filter reads the untouched figure, not the silk it was drawn on, so the result keeps
        // a transparent ground.
        absent->applyFilter(*figure, { 0, 0, 1.0 * figure->width, 1.0 * figure->height }, {}, *sepia());
        output.save("res/god/" + key.toText() + "_name.png", *absent);
    }
}

// The key of each honour is its cell in a grid of nine columns and eight rows, so keys run from 0
// to 71. Key 20 is column 2 of row 2, at 168, 168. Two honours cannot share a key without painting
// over each other.
void makeHonours(const Output& output, const Value& honours)
{
    constexpr double side = 84;
    const auto atlas = make<Picture>(9 * side, 8 * side);
    for (const auto& [place, honour] : honours.fields()) {
        Pen pen(*atlas);
        const Rectangle square { side * (place.toInt() % 9), side * (place.toInt() / 9), side, side };
        lacquer(pen.oval(within(square, 7)), vermilion, 1);
        metalEdge(pen, 3, gold);
        drawEmblem(pen, honour["emblem"].toText(), within(square, 18));
    }
    // The mask is cloned before the atlas is drawn, so it starts as plain opaque black.
    const auto colours = make<Picture>(atlas->width, atlas->height, false, 0xFF000000), mask = colours->clone();
    colours->draw(*atlas);
    // The colours lie on opaque black and have lost their transparency. The atlas's alpha is kept
    // in the mask's blue channel, at the same places, so that the two files together can restore
    // it.
    mask->copyChannel(*atlas, { 0, 0, 9 * side, 8 * side }, {}, Picture::Channel::alpha, Picture::Channel::blue);
    output.save("res/honour/honour.kiv", colours->png());
    output.save("res/honour/honourA.kiv", mask->png());
    output.save("res/honour/back.jpg", *paintLacquered({ side, side }, amber));
}

}

void makeProgress(const Output& output)
{
    const auto world = readJson(readFile("sandbox/world/progress.json"));
    // A task without a urlid gets no picture. Tasks that share one write the same picture to the
    // same file again, which does no harm.
    for (const auto& [key, task] : world["tables"]["task"].fields())
        if (const auto name = task["urlid"]) // the name of an emblem
            output.save("res/mission/" + name.toText() + ".jpg",
                *paintLacquered({ 154, 154 }, vermilion, name.toText(), { 22, 22, 110, 110 }));
    makeGods(output, world["tables"]["askforGod"]["godData"]);
    makeHonours(output, world["sample"]["honours"]);

    const auto tip = make<Picture>(900, 122);
    Pen(*tip).writing("点击一个组合，查看它的加成与所需道具", { 170, 44, 560, 32 }, clearFont).fill(paleGold);
    output.save("res/showpic/heroCollect_tip.png", *tip);
}

}
