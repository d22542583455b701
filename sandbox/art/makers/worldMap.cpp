#include "Atlas.h"
#include "Horse.h"
#include "Output.h"
#include "Terrain.h"
#include "makers.h"
#include "runtime/Json.h"
#include "runtime/Picture.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr int highestLevel = 24;
constexpr int landWidth = 2048;
constexpr int eastAt = 1843; // where the islands' picture begins on the map of the third chapter

Ref<Picture> drawn(double width, double height, const Value& row)
{
    const auto picture = make<Picture>(width, height);
    Pen pen(*picture);
    drawRecipe(pen, { row, width, height, 1, 0 });
    return picture;
}

Value row(const char* recipe, std::vector<Field> fields = {})
{
    fields.push_back({ "draw", recipe });
    return record(std::move(fields));
}

/** Without the clear rows above the roofs. */
Ref<Picture> paintTown(int level, bool own)
{
    const auto whole = drawn(66 + level, (66 + level) * 0.75, row("town", { { "level", level }, { "own", own } }));
    const auto* pixels = whole->pixels();
    const auto* end = pixels + whole->width * whole->height;
    const auto top = (std::find_if(pixels, end, [](auto pixel) { return pixel >> 24 > 40; }) - pixels) / whole->width;
    const auto town = make<Picture>(whole->width, whole->height - top);
    town->draw(*whole, Point { 0, -double(top) });
    return town;
}

/** The towns' pictures, and what the map reads about them: where their flags stand. */
void addTowns(Atlas& atlas, const Output& output)
{
    const auto facts = record();
    for (int level = 0; level <= highestLevel; ++level)
        for (const bool own : { false, true }) {
            const auto name = (own ? "CMap_cityself" : "CMap_city") + std::to_string(level);
            const auto town = paintTown(level, own);
            atlas.add("city/" + name, town);
            facts.set(name, record({ { "res", name }, { "fx", town->width * 3 / 4 }, { "fy", -8 } }));
        }
    output.save("res/mapres/cityres.cfg", writeJson(facts));
}

/** Tinted and stretched by the map, so most of them are light and plain. */
void addMarks(Atlas& atlas)
{
    atlas.add("city/flagstick", drawn(3, 34, row("pole")));
    atlas.add("city/fiag", drawn(24, 17, row("picture", { { "emblem", "flagCloth" } })));
    atlas.add("city/di", drawn(95, 34, row("wash", { { "alpha", 0.9 }, { "fade", 0.12 } })));
    atlas.add("city/tax", drawn(40, 40, row("medal", { { "emblem", "coin" } })));
    atlas.add("city/lvup", drawn(40, 40, row("medal", { { "emblem", "rise" }, { "color", "walnut" } })));
    atlas.add("city/fight", drawn(44, 44, row("picture", { { "emblem", "swords" } })));
    atlas.add("city/hong", drawn(28, 28, row("medal", { { "sign", "探" } })));
    atlas.add("city/zhan", drawn(34, 34, row("medal", { { "sign", "戰" } })));
    atlas.add("city/jdd", drawn(60, 14, row("inset", { { "radius", 7 } })));
    atlas.add("city/jdt", drawn(60, 14, row("gauge", { { "color", "silver" }, { "inset", 2 } })));
    atlas.add("city/jdths", drawn(60, 14, row("gauge", { { "color", "amber" }, { "inset", 2 } })));
    atlas.add("city/jdth", drawn(60, 14, row("gauge", { { "color", "jade" }, { "inset", 2 } })));
    atlas.add("city/cloud", paintClouds(256, 128));
}

void addHorses(Atlas& atlas)
{
    constexpr int steps = 8;
    for (int heading = 1; heading <= 5; ++heading)
        for (int step = 0; step < steps; ++step)
            atlas.add(std::to_string(heading) + "/" + std::to_string(step), paintHorse(heading, double(step) / steps));
}

Ref<Picture> cut(const Picture& picture, int x, int width)
{
    const auto result = make<Picture>(width, picture.height, false);
    result->draw(picture, Point { -double(x), 0 });
    return result;
}

/** The second atlas holds the same at half the size. */
void saveTiles(const Output& output)
{
    const auto world = paintWorld();
    const auto land = cut(*world, 0, landWidth), islands = cut(*world, eastAt, mapWidth - eastAt);
    Atlas whole, half;
    whole.add("bigmap.gtex", land);
    whole.add("japanmap.gtex", islands);
    half.add("bigmap.gtex", resized(*land, land->width / 2, land->height / 2));
    half.add("japanmap.gtex", resized(*islands, islands->width / 2, islands->height / 2));
    whole.save(output, "res/mapres/mapAll");
    half.save(output, "res/mapres/mapsmallAll");
}

void savePlaces(const Output& output)
{
    const auto places = record();
    for (const auto& [id, city] : worldNames()["cities"].fields())
        places.set(
            "CMap_city" + id.toText(), record({ { "x", city["x"] }, { "y", city["y"] }, { "w", 60 }, { "h", 50 } }));
    output.save("res/mapres/citypos.cfg", writeJson(places));
    output.save("res/mapres/cityextend.cfg", "{}"); // no city has a tower of its own
}

void saveChapters(const Output& output)
{
    const auto tile = [](const char* name, int x, int index) {
        return record(
            { { "name", name }, { "x", x }, { "y", 0 }, { "scaleX", 1 }, { "scaleY", 1 }, { "index", index } });
    };
    const auto land = tile("bigmap.gtex", 0, 0);
    for (const int chapter : { 1, 2 })
        output.save("res/mapres/mapView" + std::to_string(chapter) + ".json",
            writeJson(record({ { "width", landWidth }, { "height", mapHeight }, { "map0", land } })));
    output.save("res/mapres/mapView3.json",
        writeJson(record({ { "width", mapWidth }, { "height", mapHeight }, { "map0", land },
            { "map1", tile("japanmap.gtex", eastAt, 1) } })));
}

}

void makeWorldMap(const Output& output)
{
    saveTiles(output);
    Atlas atlas;
    addTowns(atlas, output);
    addMarks(atlas);
    addHorses(atlas);
    atlas.save(output, "res/mapres/mapViewSource");
    savePlaces(output);
    saveChapters(output);
}

}
