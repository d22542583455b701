#include "Atlas.h"
#include "Horse.h"
#include "Output.h"
#include "Terrain.h"
#include "makers.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"

#include <map>

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr int landWidth = 2048;
constexpr int eastAt = 1843; // where the islands' picture begins on the maps of the later chapters

template <class Paint> Ref<Picture> painted(Point size, const Paint& paint)
{
    const auto picture = make<Picture>(size.x, size.y);
    Pen pen(*picture);
    paint(pen);
    return picture;
}

Ref<Picture> drawn(double width, double height, const Value& row)
{
    return painted({ width, height }, [&](Pen& pen) { drawRecipe(pen, { row, width, height, 1, 0 }); });
}

Value row(const char* recipe, std::vector<Field> fields = {})
{
    fields.push_back({ "draw", recipe });
    return record(std::move(fields));
}

/** The towns' descriptions, shared with the client's art library. */
Value townArt() { return readJson(readFile("resources/art/cities.json")); }

bool isTown(const Value& art) { return art["draw"] == "town"; }

Ref<Picture> drawn(const Value& art) { return drawn(art["width"].toNumber(), art["height"].toNumber(), art); }

constexpr Point flagSize { 22, 30 };
constexpr Point plateSize { 66, 42 };

/**
 * The map raises a town's name by the height of "flagstick". To keep the name close, that picture is only the pole's
 * knob, and the pole is part of the flag.
 */
void paintFlag(Pen& pen, const Color& cloth)
{
    pen.outline("M1.5 3.5 C8 0.5 13 6.5 21 3.5 L16.5 10.5 L21 17 C13 20 8 14 1.5 17 Z");
    pen.fill({ {}, { flagSize.x, 3 },
        { { 0, cloth.lit(0.85) }, { 0.3, cloth }, { 0.6, cloth.lit(0.74) }, { 0.9, cloth } } });
    pen.stroke(ink.faded(0.9), 1);
    pen.box({ 0, 2, 1.8, flagSize.y - 2 }).fill(ink);
}

double flagScale(const Value& town) { return town["own"] ? 1.5 : 1; }

/** On the right wall, in the town's picture. */
Point flagFoot(const Value& town)
{
    const double width = town["width"].toNumber();
    return { std::round(width * 0.9), std::round(town["height"].toNumber() - width * (town["own"] ? 0.13 : 0.2)) };
}

/** Its tip points at the town. The map writes the name 5 pixels below its top. */
void paintNamePlate(Pen& pen)
{
    pen.outline("M5 5 L61 5 L65 9 L65 32 L61 36 L39 36 L33 41.5 L27 36 L5 36 L1 32 L1 9 Z");
    pen.fill(black).stroke(Color::of(0xFFD84A), 1.6);
}

/** Adds the towns' pictures, and writes the file with their flags' positions. */
void addTowns(Atlas& atlas, const Output& output)
{
    const auto facts = record();
    for (const auto& [key, art] : townArt().fields()) {
        const auto name = key.toText();
        if (!name.starts_with("CMap_city"))
            continue;
        const auto foot = flagFoot(art);
        const double scale = flagScale(art), height = flagSize.y * scale;
        const double lift = (scale - 1) * height / 2; // the map raises an enlarged flag by this much
        facts.set(name, record({ { "res", name }, { "fx", foot.x }, { "fy", std::round(foot.y - height + lift) } }));
        if (isTown(art))
            atlas.add("city/" + name, drawn(art));
    }
    facts["CMap_city45"].set("action", "openModule"); // where the gods live
    facts["CMap_city45"].set("moduleName", "askforgod");
    output.save("res/mapres/cityres.cfg", writeJson(facts));
}

/** Places that are not towns are painted into the ground. */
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

/** The map places signs at the town's base. This adds space below a sign, so that it clears the time bar. */
Ref<Picture> raised(const Ref<Picture>& sign)
{
    const auto picture = make<Picture>(sign->width + 8, sign->height + 12);
    Pen(*picture).oval({ 3, 3, sign->width + 2.0, sign->height + 2.0 }).shadow(paleGold, 2.5);
    picture->draw(*sign, Point { 4, 4 });
    return picture;
}

/** The cities that a beginner may see. */
std::vector<Point> placesWithoutClouds()
{
    const auto cities = worldNames()["cities"];
    std::vector<Point> places;
    for (const auto& id : readJson(readFile("resources/cfg/gameConfig.cfg"))["map_cloudShowCity"].items())
        places.push_back({ cities[id.toText()]["x"].toNumber(), cities[id.toText()]["y"].toNumber() - 30 });
    return places;
}

/** Tinted and stretched by the map, so most of them are light and plain. */
void addMarks(Atlas& atlas)
{
    atlas.add("city/flagstick", drawn(4, 3, row("flat", { { "color", "gold" } })));
    atlas.add("city/fiag", painted(flagSize, [](Pen& pen) { paintFlag(pen, white); }));
    atlas.add("city/di", painted(plateSize, paintNamePlate));
    atlas.add("city/tax", raised(drawn(28, 28, row("picture", { { "emblem", "coin" }, { "inset", 0 } }))));
    atlas.add("city/lvup", raised(drawn(28, 28, row("medal", { { "emblem", "rise" }, { "color", "walnut" } }))));
    atlas.add("city/fight", raised(drawn(30, 30, row("medal", { { "emblem", "swords" } }))));
    atlas.add("city/hong", drawn(28, 28, row("medal", { { "sign", "探" } })));
    atlas.add("city/zhan", drawn(28, 28, row("medal", { { "sign", "戰" } })));
    atlas.add("city/jdd", drawn(60, 14, row("inset", { { "radius", 7 }, { "color", "0x6A5A48" } })));
    atlas.add("city/jdt", drawn(60, 14, row("gauge", { { "color", "silver" }, { "inset", 2 } })));
    atlas.add("city/jdths", drawn(60, 14, row("gauge", { { "color", "amber" }, { "inset", 2 } })));
    atlas.add("city/jdth", drawn(60, 14, row("gauge", { { "color", "jade" }, { "inset", 2 } })));
    atlas.add("city/cloud", paintClouds(landWidth, placesWithoutClouds()));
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

/** A town as the map shows it, with its flag and name. The pen's origin is the middle of its foot. */
void paintNamedTown(Pen& pen, const Value& art, const std::string& name, std::optional<Color> force)
{
    const Point size { art["width"].toNumber(), art["height"].toNumber() };
    pen.enter({ -size.x / 2, -size.y });
    drawRecipe(pen, { art, size.x, size.y, 1, 0 });
    if (force) {
        const double scale = flagScale(art);
        const auto foot = flagFoot(art);
        paintFlag(pen.enter({ foot.x, foot.y - flagSize.y * scale }, scale, scale), *force);
        pen.leave();
    }
    pen.leave().enter({ -plateSize.x * 0.45, -size.y - plateSize.y * 0.85 }, 0.9, 0.9);
    paintNamePlate(pen);
    pen.writing(name, { 8, 9, plateSize.x - 16, 23 }, clearFont).fill(white).leave();
}

/** For the tutorials: the centre of a new lord's map, slightly enlarged, and its cities' positions. */
void saveHeartland(const Output& output, const Picture& world)
{
    constexpr Rectangle area { 400, 0, 1350, 900 };
    constexpr double zoom = 1.25;
    Picture picture(area.width * zoom, area.height * zoom, false);
    Pen pen(picture);
    pen.enter({ -area.x * zoom, -area.y * zoom }, zoom, zoom).box(area).cover(world, 1);

    const auto art = townArt(), names = worldNames()["cities"], sample = readJson(readFile("sandbox/world/map.json"));
    const auto places = record({ { "width", picture.width }, { "height", picture.height } });
    std::map<std::string, int> forces { { "own", 0 } }; // their indices in the table of colours
    for (const auto& [key, city] : sample["player"]["1"]["citys"].fields()) {
        if (city["ctype"].toInt() > 1)
            continue;
        const bool isOwn = city["ctype"] == 0;
        std::optional<Color> force;
        if (const auto lord = isOwn ? "own" : city["masterID"].toText(); lord != "-1") {
            const int place = forces.emplace(lord, forces.size()).first->second;
            force = colorOf("0x" + sample["tables"]["someOther"]["colorArr"][place].toText(), white);
        }
        const auto facts = names[key.toText().substr(std::size("city") - 1)];
        const Point foot { facts["x"].toNumber(), facts["y"].toNumber() };
        paintNamedTown(pen.enter(foot, 1 / zoom, 1 / zoom),
            art[(isOwn ? "CMap_cityself" : "CMap_city") + city["level"].toText()], facts["name"].toText(), force);
        pen.leave();
        places.set(key, record({ { "x", (foot.x - area.x) * zoom }, { "y", (foot.y - area.y) * zoom } }));
    }
    output.save("res/guide/heartland.jpg", picture);
    output.save("res/guide/heartland.json", writeJson(places));
}

// The map is framed as a hand scroll on a table, which shows when the map is dragged past its edge or zoomed out.
constexpr Point silkSize { 1024, 56 };
constexpr Point rollerSize { 120, mapHeight + 2 * silkSize.y + 100 };
constexpr double tableSize = 64;
constexpr Color silk = Color::of(0x7A2A20);

Ref<Picture> paintSilk()
{
    const auto picture = make<Picture>(silkSize.x, silkSize.y, false);
    Pen pen(*picture);
    pen.box({ 0, 0, silkSize.x, silkSize.y }).fill(silk).cover(paperTexture(), 0.5);
    for (double x = 0; x < silkSize.x; x += 64)
        cloudScroll(pen, { x + 6, 6 }, 46, false);
    for (const double y : { 4.0, silkSize.y - 4 })
        goldLine(pen.line({ { 0, y }, { silkSize.x, y } }), 3);
    return picture;
}

Ref<Picture> paintRoller()
{
    const auto picture = make<Picture>(rollerSize.x, rollerSize.y);
    Pen pen(*picture);
    const auto rod = [&](double width, double inset, const Color& color) {
        const double left = (rollerSize.x - width) / 2;
        pen.box({ left, inset, width, rollerSize.y - 2 * inset }, 10);
        pen.fill({ { left, 0 }, { left + width, 0 },
            { { 0, color.lit(0.45) }, { 0.35, color.lit(1.2) }, { 1, color.lit(0.3) } } });
    };
    rod(70, 0, bronze);
    rod(rollerSize.x, 44, silk);
    return picture;
}

/** The second atlas holds the same at half the size. */
void saveTiles(const Output& output)
{
    const auto world = paintWorld();
    addSpecialPlaces(*world);
    saveHeartland(output, *world);
    const std::pair<const char*, Ref<Picture>> tiles[] { { "bigmap.gtex", cut(*world, 0, landWidth) },
        { "japanmap.gtex", cut(*world, eastAt, mapWidth - eastAt) }, { "silk.gtex", paintSilk() },
        { "roller.gtex", paintRoller() }, { "table.gtex", make<Picture>(tableSize, tableSize, false, 0xFF3A261E) } };
    Atlas whole, half;
    for (const auto& [name, picture] : tiles) {
        whole.add(name, picture);
        half.add(name, resized(*picture, picture->width / 2, picture->height / 2));
    }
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

/** The tiles of a map of this width, from the lowest to the topmost. */
Value describeMap(double width)
{
    const auto description = record({ { "width", width }, { "height", mapHeight } });
    int index = 0;
    const auto add = [&](const char* name, Point at, Point scale = { 1, 1 }) {
        description.set("map" + std::to_string(index),
            record({ { "name", name }, { "x", at.x }, { "y", at.y }, { "scaleX", scale.x }, { "scaleY", scale.y },
                { "index", index } }));
        ++index;
    };
    // Four pieces around the map, to avoid overdraw. They overlap, because their edges are soft.
    constexpr double far = 4096, overlap = 130, across = 3 * far / tableSize, deep = far / tableSize;
    add("table.gtex", { -far, overlap - far }, { across, deep });
    add("table.gtex", { -far, mapHeight - overlap }, { across, deep });
    add("table.gtex", { overlap - far, -far / 4 }, { deep, deep });
    add("table.gtex", { width - overlap, -far / 4 }, { deep, deep });
    const double strips = std::round(width / silkSize.x), length = width / strips;
    for (int strip = 0; strip < strips; ++strip)
        for (const double y : { 1 - silkSize.y, mapHeight - 1.0 })
            add("silk.gtex", { strip * length, y }, { (length + 1) / silkSize.x, 1 });
    for (const double x : { 2 - rollerSize.x, width - 2 })
        add("roller.gtex", { x, (mapHeight - rollerSize.y) / 2 });
    add("bigmap.gtex", {});
    if (width > landWidth)
        add("japanmap.gtex", { eastAt, 0 });
    return description;
}

void saveChapters(const Output& output)
{
    for (const auto& [chapter, width] : { std::pair(1, landWidth), { 2, mapWidth }, { 3, mapWidth } })
        output.save("res/mapres/mapView" + std::to_string(chapter) + ".json", writeJson(describeMap(width)));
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
