#include "Output.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Style.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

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

/** Two characters, one below the other. */
void writeDownward(const Picture& picture, const std::string& name, const Rectangle& first, const Color& color)
{
    Pen pen(picture);
    pen.writing(name.substr(0, 3), first, clearFont).fill(color);
    pen.writing(name.substr(3), { first.x, first.y + first.height + 6, first.width, first.height }, clearFont)
        .fill(color);
}

void makeGods(const Output& output, const Value& gods)
{
    constexpr Point size { 92, 184 };
    output.save("res/god/noGodKey.jpg", *paintLacquered(size, ebony));
    for (const auto& [key, god] : gods.fields()) {
        const auto present = paintLacquered(
            size, god["wenshen"] ? Color::of(0x3C4A58) : vermilion, god["emblem"].toText(), { 12, 14, 68, 68 });
        writeDownward(*present, god["name"].toText(), { 28, 92, 36, 36 }, paleGold);
        output.save("res/god/" + key.toText() + ".jpg", *present);
        const auto name = make<Picture>(44, 94);
        writeDownward(*name, god["name"].toText(), { 0, 0, 44, 44 }, bronze);
        output.save("res/god/" + key.toText() + "_name.png", *name);
    }
}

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
    const auto colours = make<Picture>(atlas->width, atlas->height, false, 0xFF000000), mask = colours->clone();
    colours->draw(*atlas);
    mask->copyChannel(*atlas, { 0, 0, 9 * side, 8 * side }, {}, Picture::Channel::alpha, Picture::Channel::blue);
    output.save("res/honour/honour.kiv", colours->png());
    output.save("res/honour/honourA.kiv", mask->png());
    output.save("res/honour/back.jpg", *paintLacquered({ side, side }, amber));
}

}

void makeProgress(const Output& output)
{
    const auto world = readJson(readFile("sandbox/world/progress.json"));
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
