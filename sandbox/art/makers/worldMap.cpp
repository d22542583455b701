#include "Atlas.h"
#include "Horse.h"
#include "Output.h"
#include "Terrain.h"
#include "makers.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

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

/** What stands on the map: the art library shows the same. */
Value townArt() { return readJson(readFile("resources/art/cities.json")); }

bool isTown(const Value& art) { return art["draw"] == "town"; }

Ref<Picture> drawn(const Value& art) { return drawn(art["width"].toNumber(), art["height"].toNumber(), art); }

/** The art library keeps room over low towns. On the map, names stand close to the roofs. */
Ref<Picture> withoutSky(const Picture& town)
{
    const auto isSky = [&](int row) {
        for (int column = 0; column < town.width; ++column)
            if (town.pixel(column, row) >> 24 >= 0x80)
                return false;
        return true;
    };
    int sky = 0;
    while (isSky(sky))
        ++sky;
    const auto picture = make<Picture>(town.width, town.height - sky);
    picture->draw(town, Point { 0, -double(sky) });
    return picture;
}

constexpr int poleHeight = 28;

/** Where a flag is planted on the roofs in this column. */
int flagTop(const Picture& town, int column)
{
    int roof = 0;
    while (roof < town.height && town.pixel(column, roof) >> 24 < 0x80)
        ++roof;
    return roof + 5 - poleHeight;
}

/** The towns' pictures, and what the map reads about them: where their flags stand. */
void addTowns(Atlas& atlas, const Output& output)
{
    const auto facts = record();
    for (const auto& [key, art] : townArt().fields()) {
        const auto name = key.toText();
        if (!name.starts_with("CMap_city"))
            continue;
        const auto picture = withoutSky(*drawn(art));
        const int flagLeft = picture->width * 3 / 4;
        facts.set(name, record({ { "res", name }, { "fx", flagLeft }, { "fy", flagTop(*picture, flagLeft) } }));
        if (isTown(art))
            atlas.add("city/" + name, picture);
    }
    facts["CMap_city45"].set("action", "openModule"); // where the gods live
    facts["CMap_city45"].set("moduleName", "askforgod");
    output.save("res/mapres/cityres.cfg", writeJson(facts));
}

/** Places that are no towns belong to the ground. */
void addSpecialPlaces(Picture& world)
{
    const auto cities = worldNames()["cities"], art = townArt();
    for (const auto& [id, city] : cities.fields())
        if (const auto own = art["CMap_city" + id.toText()]; own && !isTown(own)) {
            const auto picture = drawn(own);
            world.draw(
                *picture, Point { city["x"].toNumber() - picture->width / 2, city["y"].toNumber() - picture->height });
        }
}

/** The map stands signs on the ground of a town. This one floats over the roofs of a small town, below its name. */
Ref<Picture> raised(const Ref<Picture>& sign)
{
    const auto picture = make<Picture>(sign->width, 50);
    picture->draw(*sign);
    return picture;
}

/** Tinted and stretched by the map, so most of them are light and plain. */
void addMarks(Atlas& atlas)
{
    atlas.add("city/flagstick", drawn(3, poleHeight, row("pole")));
    atlas.add("city/fiag", drawn(18, 18, row("picture", { { "emblem", "flagCloth" }, { "inset", 0 } })));
    atlas.add("city/di", drawn(66, 40, row("wash", { { "color", "ink" }, { "fade", 0.12 } })));
    atlas.add("city/tax", raised(drawn(32, 32, row("medal", { { "emblem", "coin" } }))));
    atlas.add("city/lvup", raised(drawn(32, 32, row("medal", { { "emblem", "rise" }, { "color", "walnut" } }))));
    atlas.add("city/fight", raised(drawn(34, 34, row("picture", { { "emblem", "swords" } }))));
    atlas.add("city/hong", drawn(28, 28, row("medal", { { "sign", "探" } })));
    atlas.add("city/zhan", drawn(28, 28, row("medal", { { "sign", "戰" } })));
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

/** The heart of the land with its towns, for the tutorials. */
Ref<Picture> paintHeartland(const Picture& world)
{
    constexpr Point corner { 519, 24 };
    constexpr int levels = 24;
    const auto picture = make<Picture>(960, 640, false);
    picture->draw(world, Point { -corner.x, -corner.y });
    const auto art = townArt();
    for (const auto& [id, city] : worldNames()["cities"].fields()) {
        const auto town = drawn(art["CMap_city" + std::to_string(id.toInt() * 7 % levels)]);
        picture->draw(*town,
            Point {
                city["x"].toNumber() - corner.x - town->width / 2, city["y"].toNumber() - corner.y - town->height });
    }
    return picture;
}

/** The second atlas holds the same at half the size. */
void saveTiles(const Output& output)
{
    const auto world = paintWorld();
    addSpecialPlaces(*world);
    output.save("res/guide/heartland.jpg", *paintHeartland(*world));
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
