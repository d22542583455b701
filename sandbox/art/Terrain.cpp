#include "Terrain.h"

#include "Output.h"
#include "runtime/art/Noise.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/display/Picture.h"

#include <cairo.h>

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

using Points = std::vector<Point>;

/** From degrees east and north to map pixels. */
Point onMap(double east, double north) { return { (east - 99) * 80, (42 - north) * 49.23 }; }

Points onMap(std::initializer_list<Point> degrees)
{
    Points points;
    for (const auto& place : degrees)
        points.push_back(onMap(place.x, place.y));
    return points;
}

std::vector<Points> coasts()
{
    auto mainland = onMap({ { 96, 44 }, { 124.5, 44 } });
    for (const Point place : { Point { 2330, -60 }, { 2300, 60 }, { 2230, 120 }, { 2170, 190 }, { 2150, 260 },
             { 2190, 340 }, { 2205, 430 }, { 2175, 490 }, { 2110, 520 }, { 2060, 500 }, { 2040, 420 }, { 2015, 350 },
             { 2030, 290 }, { 1985, 235 }, { 2010, 165 } })
        mainland.push_back(place);
    const auto rest = onMap({ { 124.2, 39.9 }, { 122.4, 39.3 }, { 121.2, 38.8 }, { 121.9, 40.1 }, { 121.2, 40.9 },
        { 119.6, 39.8 }, { 117.8, 39.1 }, { 117.9, 38.2 }, { 119, 37.5 }, { 120.8, 37.8 }, { 122.6, 37.3 },
        { 120.6, 36.2 }, { 119.2, 35 }, { 120.4, 34 }, { 121, 32.6 }, { 121.9, 31.4 }, { 120.6, 30.4 }, { 122, 29.8 },
        { 121.5, 28.3 }, { 120, 27 }, { 119.6, 25.7 }, { 118.1, 24.4 }, { 116.7, 23.2 }, { 114.4, 22.5 },
        { 112.6, 21.8 }, { 110.6, 21.2 }, { 110, 20.2 }, { 109.4, 21.5 }, { 107.9, 21.5 }, { 106.6, 20 }, { 106, 18 },
        { 96, 18 } });
    mainland.insert(mainland.end(), rest.begin(), rest.end());
    return { mainland, onMap({ { 121.6, 25.1 }, { 121.3, 23.2 }, { 120.8, 22.1 }, { 120.1, 23.1 }, { 120.9, 24.7 } }),
        { { 2225, 520 }, { 2240, 535 }, { 2236, 570 }, { 2222, 560 } },
        { { 2270, 640 }, { 2330, 608 }, { 2392, 650 }, { 2402, 730 }, { 2388, 820 }, { 2356, 892 }, { 2302, 890 },
            { 2292, 805 }, { 2212, 765 }, { 2226, 690 } },
        { { 2470, 665 }, { 2540, 628 }, { 2604, 652 }, { 2582, 702 }, { 2520, 732 }, { 2468, 712 } },
        { { 2382, 600 }, { 2430, 532 }, { 2530, 500 }, { 2620, 478 }, { 2670, 440 }, { 2722, 418 }, { 2762, 360 },
            { 2800, 340 }, { 2842, 370 }, { 2872, 300 }, { 2890, 250 }, { 2926, 232 }, { 2992, 242 }, { 3012, 320 },
            { 3018, 400 }, { 2992, 470 }, { 2986, 540 }, { 2930, 562 }, { 2880, 552 }, { 2834, 594 }, { 2772, 604 },
            { 2742, 642 }, { 2702, 692 }, { 2660, 682 }, { 2650, 624 }, { 2590, 602 }, { 2500, 602 }, { 2430, 622 } },
        { { 2856, 170 }, { 2900, 130 }, { 2960, 60 }, { 3040, 20 }, { 3130, 60 }, { 3130, 132 }, { 3050, 172 },
            { 2990, 162 }, { 2952, 202 }, { 2900, 216 } } };
}

std::vector<Points> mountainRanges()
{
    return { onMap({ { 99, 37 }, { 100, 32 }, { 100.5, 28 }, { 99.5, 25 } }),
        onMap({ { 102.5, 33 }, { 103, 29.5 }, { 102, 27 } }), onMap({ { 104, 34 }, { 108, 33.7 }, { 111, 33.9 } }),
        onMap({ { 113.6, 39.6 }, { 113.3, 37 }, { 112.8, 35.6 } }), onMap({ { 107.5, 32 }, { 109.8, 31.8 } }),
        onMap({ { 110.3, 28.5 }, { 109, 26.5 }, { 107, 26 } }), onMap({ { 110, 25.2 }, { 115, 25 } }),
        onMap({ { 116.4, 26 }, { 118, 28.3 }, { 119.2, 29.5 } }), onMap({ { 114.4, 31.4 }, { 116, 31 } }),
        onMap({ { 99, 39 }, { 102, 37.6 } }), onMap({ { 117.5, 41 }, { 120, 41.6 } }),
        onMap({ { 117, 36.2 }, { 118.2, 36.1 } }), onMap({ { 103, 24 }, { 105, 23.4 } }),
        { { 2110, 110 }, { 2120, 230 }, { 2160, 380 } }, { { 2310, 700 }, { 2345, 800 } },
        { { 2480, 545 }, { 2580, 540 } }, { { 2760, 480 }, { 2840, 450 }, { 2930, 370 } },
        { { 2990, 100 }, { 3060, 90 } }, { { 2520, 680 }, { 2560, 675 } } };
}

std::vector<Points> rivers()
{
    return { onMap({ { 99, 35.2 }, { 101.8, 33.8 }, { 101.2, 35.6 }, { 103.8, 36.1 }, { 106.4, 38.4 }, { 107.2, 40.6 },
                 { 110.6, 40.4 }, { 111.1, 39 }, { 110.4, 36.6 }, { 110.5, 34.8 }, { 113.2, 34.95 }, { 115.2, 35.5 },
                 { 117.2, 36.8 }, { 119.1, 37.8 } }),
        onMap({ { 99, 28.6 }, { 100.3, 26.8 }, { 102.6, 26.3 }, { 104.6, 28.7 }, { 106.6, 29.7 }, { 109.4, 31.1 },
            { 111.5, 30.4 }, { 113, 29.5 }, { 114.3, 30.5 }, { 116, 29.8 }, { 117.6, 31 }, { 118.7, 32.1 },
            { 120.2, 32 }, { 122, 31.4 } }),
        onMap({ { 107, 33.15 }, { 109.8, 32.7 }, { 112.1, 32.1 }, { 113, 30.9 }, { 114.3, 30.5 } }),
        onMap({ { 113.2, 32.5 }, { 115.6, 32.5 }, { 117.8, 33 }, { 120.4, 34 } }),
        onMap({ { 104, 25 }, { 107, 24 }, { 110, 23.4 }, { 113, 23.1 }, { 113.6, 22.3 } }),
        onMap({ { 104, 34.6 }, { 107, 34.4 }, { 110.6, 34.8 } }) };
}

std::vector<Rectangle> lakes()
{
    const auto at = [](double east, double north, double width, double height) {
        const auto middle = onMap(east, north);
        return Rectangle { middle.x - width / 2, middle.y - height / 2, width, height };
    };
    return { at(112.9, 29.1, 80, 44), at(116.4, 29, 50, 66), at(118.9, 30.5, 46, 36), at(100.2, 36.9, 76, 40),
        at(117.8, 33.1, 50, 32), at(102.7, 24.8, 26, 40) };
}

Points cityPlaces()
{
    Points places;
    for (const auto& [id, city] : worldNames()["cities"].fields())
        places.push_back({ city["x"].toNumber(), city["y"].toNumber() });
    return places;
}

double distance(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); }

/** What the brush drew, from 0 to 1 at each pixel. */
class Field {
public:
    template <class Draw>
    explicit Field(const Draw& draw)
        : picture(make<Picture>(mapWidth, mapHeight))
    {
        Pen pen(*picture);
        draw(pen);
        pixels = picture->pixels();
    }

    double at(double x, double y) const
    {
        const int column = std::clamp(int(x), 0, mapWidth - 1), row = std::clamp(int(y), 0, mapHeight - 1);
        return (pixels[row * mapWidth + column] >> 24) / 255.0;
    }

private:
    Ref<Picture> picture;
    const std::uint32_t* pixels;
};

/** The east is green and the north-west dry; the light comes from the upper left. */
Color landColor(double x, double y, double high, double rough, double slope)
{
    const double south = std::clamp(1.3 * y / mapHeight, 0.0, 1.0),
                 dry = std::clamp(1.15 - x / 1300, 0.0, 1.0) * (1 - y / mapHeight);
    const auto soil = Color::of(0x93945A).mixed(Color::of(0x5E7F4C), south).mixed(Color::of(0xC0A468), dry);
    return soil.mixed(Color::of(0x8A7452), std::min(1.0, high))
        .lit(0.82 + 0.34 * rough)
        .lit(std::clamp(1 + slope * 5, 0.7, 1.25));
}

Color seaColor(double x, double y, double nearLand)
{
    const double wave = ridges(x / 60, y / 14, 3, 41);
    return Color::of(0x1F4656)
        .mixed(Color::of(0x8CC0B2), std::min(0.85, 1.5 * nearLand * nearLand))
        .lit(0.86 + 0.26 * wave);
}

Ref<Picture> paintGround(const Field& land, const Field& shore, const Field& heights)
{
    const auto picture = make<Picture>(mapWidth, mapHeight, false);
    auto* pixels = picture->pixels();
    std::vector<double> row(mapWidth), former(mapWidth);
    for (int y = 0; y < mapHeight; ++y, std::swap(row, former))
        for (int x = 0; x < mapWidth; ++x) {
            const double ragged = 15 * (ridges(x / 34.0, y / 34.0, 3, 3) - 0.5);
            const double share = std::clamp((land.at(x + ragged, y - ragged) - 0.5) * 3 + 0.5, 0.0, 1.0);
            const double rough = row[x] = ridges(x / 44.0, y / 44.0, 4, 15);
            const double slope = x && y ? 2 * rough - row[x - 1] - former[x] : 0;
            auto color = seaColor(x, y, shore.at(x, y)).mixed(landColor(x, y, heights.at(x, y), rough, slope), share);
            color = color.lit(1 - 1.6 * share * (1 - share)); // the coast is drawn in ink
            const auto byte
                = [](double part) { return static_cast<std::uint32_t>(std::clamp(part, 0.0, 1.0) * 255 + 0.5); };
            pixels[y * mapWidth + x] = 0xFF000000 | byte(color.red) << 16 | byte(color.green) << 8 | byte(color.blue);
        }
    return picture;
}

/** One peak in ink and wash; the light comes from the left. */
void paintPeak(Pen& pen, Point foot, double size, int seed)
{
    const double lean = (chance(seed, 1) - 0.5) * 0.3, wide = 0.8 + 0.4 * chance(seed, 2);
    const Point top { foot.x + lean * size, foot.y - size };
    const auto rock = Color::of(0x86765A).mixed(Color::of(0x64784E), chance(seed, 3));
    const Points left { { foot.x - size * wide, foot.y }, { foot.x - size * wide * 0.52, foot.y - size * 0.42 },
        { top.x - size * 0.16, foot.y - size * 0.82 }, top };
    const Points right { { top.x + size * 0.2, foot.y - size * 0.74 },
        { foot.x + size * wide * 0.5, foot.y - size * 0.4 }, { foot.x + size * wide, foot.y } };
    Points whole = left;
    whole.insert(whole.end(), right.begin(), right.end());
    pen.curve(whole).fill({ { 0, top.y }, { 0, foot.y },
        { { 0, rock.lit(1.28) }, { 0.6, rock.lit(1.02).faded(0.92) }, { 1, rock.faded(0) } } });
    pen.curve({ top, { top.x + size * 0.06, foot.y - size * 0.6 }, { top.x - size * 0.04, foot.y - size * 0.3 },
                  { foot.x + size * 0.1, foot.y }, { foot.x + size * wide, foot.y },
                  { foot.x + size * wide * 0.5, foot.y - size * 0.4 }, { top.x + size * 0.2, foot.y - size * 0.74 } },
        true);
    pen.fill({ { 0, top.y }, { 0, foot.y }, { { 0, rock.lit(0.42).faded(0.85) }, { 1, rock.lit(0.6).faded(0) } } });
    pen.curve(whole).stroke({ { 0, top.y }, { 0, foot.y }, { { 0, ink.faded(0.8) }, { 1, ink.faded(0) } } }, 1.5);
    if (size > 41)
        pen.curve({ { top.x - size * 0.16, top.y + size * 0.2 }, top, { top.x + size * 0.18, top.y + size * 0.24 },
                      { top.x + size * 0.04, top.y + size * 0.15 }, { top.x - size * 0.05, top.y + size * 0.24 } },
               true)
            .fill(white.faded(0.75));
}

void paintTree(Pen& pen, Point foot, double size, int seed)
{
    const auto leaves = Color::of(0x3E5E36).mixed(Color::of(0x6A7A3A), chance(seed, 4));
    const Rectangle crown { foot.x - size * 0.45, foot.y - size, size * 0.9, size * 0.85 };
    pen.line({ foot, { foot.x, foot.y - size * 0.4 } }).stroke(Color::of(0x3A2A1C), size * 0.14);
    pen.oval(crown).fill(upright(crown, leaves, 1.35, 0.6)).stroke(ink.faded(0.4), 0.7);
}

/** Something of this size would stand before a river or a road. */
bool hidesWay(const Field& ways, Point foot, double size)
{
    constexpr double step = 5;
    for (double up = 0; up < size; up += step)
        for (double aside = up - size; aside <= size - up; aside += step)
            if (ways.at(foot.x + aside, foot.y - up) > 0)
                return true;
    return false;
}

/** Peaks where it is high, trees where it is not, neither where a city stands or a way runs. */
void paintGrowth(Pen& pen, const Field& land, const Field& heights, const Field& ways, const Points& cities)
{
    constexpr int step = 22;
    for (int y = 20; y < mapHeight + 20; y += step / 2)
        for (int x = (y / 11 % 2) * 11; x < mapWidth; x += step) {
            const int seed = y * 4000 + x;
            const Point place { x + 16 * (chance(seed, 5) - 0.5), y + 8 * (chance(seed, 6) - 0.5) };
            const bool isFree
                = std::none_of(cities.begin(), cities.end(), [&](Point city) { return distance(city, place) < 46; });
            const bool isInland = land.at(place.x - 12, place.y) > 0.5 && land.at(place.x + 12, place.y) > 0.5
                && land.at(place.x, place.y + 6) > 0.5;
            if (!isFree || !isInland)
                continue;
            const double high = heights.at(place.x, place.y);
            double size = 15 + 34 * high * (0.6 + 0.5 * chance(seed, 8));
            while (size > 0 && hidesWay(ways, place, size))
                size -= 4;
            if (size < 12)
                continue;
            if (high > 0.3 + 0.35 * chance(seed, 7))
                paintPeak(pen, place, size, seed);
            else if (ridges(x / 120.0, y / 120.0, 2, 61) * (0.7 + 0.5 * y / mapHeight) > 0.55 && chance(seed, 9) < 0.75)
                paintTree(pen, place, 9 + 5 * chance(seed, 10), seed);
        }
}

/** Bends a way as water and feet do: each half of it strays to one side. */
Points winding(Points way, int seed)
{
    for (int round = 0; round < 3; ++round) {
        Points finer;
        for (std::size_t i = 0; i + 1 < way.size(); ++i) {
            const auto from = way[i], to = way[i + 1];
            const double aside = 0.36 * (chance(int(i), round, seed) - 0.5);
            finer.push_back(from);
            finer.push_back(
                { (from.x + to.x) / 2 + (to.y - from.y) * aside, (from.y + to.y) / 2 - (to.x - from.x) * aside });
        }
        finer.push_back(way.back());
        way = finer;
    }
    return way;
}

/** The outline of a band along the way, from one width to the other. */
Points band(const Points& way, double fromWidth, double toWidth)
{
    Points there, back;
    for (std::size_t i = 0; i < way.size(); ++i) {
        const auto before = way[i ? i - 1 : 0], after = way[std::min(i + 1, way.size() - 1)];
        const double length = std::max(1.0, distance(before, after));
        const double half = std::lerp(fromWidth, toWidth, double(i) / double(way.size() - 1)) / 2;
        const Point aside { (after.y - before.y) / length * half, (before.x - after.x) / length * half };
        there.push_back({ way[i].x + aside.x, way[i].y + aside.y });
        back.push_back({ way[i].x - aside.x, way[i].y - aside.y });
    }
    there.insert(there.end(), back.rbegin(), back.rend());
    return there;
}

/** A round shape with bays. */
Points lake(const Rectangle& area, int seed)
{
    constexpr int corners = 11;
    Points shore;
    for (int i = 0; i < corners; ++i) {
        const double angle = i * 2 * M_PI / corners, reach = 0.36 + 0.22 * chance(i, seed, 31);
        shore.push_back({ area.x + area.width * (0.5 + reach * std::cos(angle)),
            area.y + area.height * (0.5 + reach * std::sin(angle)) });
    }
    return shore;
}

/** Rivers grow on their way to the sea. */
void paintWaters(Pen& pen, const std::vector<Points>& ways)
{
    const auto bank = Color::of(0x2E4A44, 0.75), water = Color::of(0x44808F), light = Color::of(0xA8D0CC, 0.5);
    const auto widthOf = [](const Points& way) { return std::clamp(double(way.size()) / 9, 4.0, 9.0); };
    for (const auto& way : ways)
        pen.curve(band(way, 3.4, widthOf(way) + 2.4), true).fill(bank);
    for (std::size_t i = 0; i < lakes().size(); ++i)
        pen.curve(lake(lakes()[i], int(i)), true).stroke(bank, 3).fill(water).hollow(light, 5);
    for (const auto& way : ways)
        pen.curve(band(way, 1.6, widthOf(way)), true).fill(water);
    for (const auto& way : ways)
        pen.curve(way).stroke(light, 0.9);
}

/** A road joins two cities when no third one lies between them. */
std::vector<Points> roads(const Points& cities, const Field& land)
{
    std::vector<Points> all;
    for (std::size_t i = 0; i < cities.size(); ++i)
        for (std::size_t j = 0; j < i; ++j) {
            const auto from = cities[i], to = cities[j];
            const double length = distance(from, to);
            const bool isDirect = std::none_of(cities.begin(), cities.end(),
                [&](Point other) { return std::max(distance(from, other), distance(to, other)) < length; });
            if (!isDirect)
                continue;
            const auto way = winding({ from, to }, int(from.x + to.y));
            if (std::all_of(way.begin(), way.end(), [&](Point step) { return land.at(step.x, step.y) > 0.5; }))
                all.push_back(way);
        }
    return all;
}

void paintRoads(Pen& pen, const std::vector<Points>& roads)
{
    for (const auto& road : roads)
        pen.curve(road).stroke(Color::of(0x4A3420, 0.4), 4.4);
    for (const auto& road : roads)
        pen.curve(road).stroke(Color::of(0xCDB183, 0.9), 2.2);
}

void paintWall(Pen& pen)
{
    const auto wall = onMap({ { 101, 39.3 }, { 103.5, 38.4 }, { 105.4, 37.4 }, { 107.6, 38 }, { 109.6, 38.7 },
        { 111.5, 39.7 }, { 113.8, 40.2 }, { 116, 40.5 }, { 118, 40.4 }, { 119.7, 40 } });
    pen.curve(wall).stroke(ink.faded(0.7), 7).stroke(Color::of(0x9A8A70), 4.6).stroke(Color::of(0xD0C0A0), 1.4);
    for (std::size_t i = 0; i < wall.size(); ++i) {
        const Rectangle tower { wall[i].x - 5, wall[i].y - 12, 10, 13 };
        pen.box(tower)
            .shadow(ink.faded(0.6), 3)
            .fill(upright(tower, Color::of(0xB0A084), 1.2, 0.6))
            .stroke(ink.faded(0.85), 1);
        for (int tooth = 0; tooth < 3; ++tooth)
            pen.box({ tower.x - 1 + tooth * 4.6, tower.y - 3, 2.8, 3.4 })
                .fill(Color::of(0xC4B494))
                .stroke(ink.faded(0.7), 0.5);
    }
}

/** Small arcs, as old maps fill the sea with. */
void paintWaves(Pen& pen, const Field& land, const Field& shore)
{
    for (int y = 16; y < mapHeight; y += 26)
        for (int x = (y / 26 % 2) * 24; x < mapWidth; x += 48) {
            const Point place { x + 14 * chance(x, y, 21), y + 8 * chance(x, y, 22) };
            if (land.at(place.x, place.y) > 0.02 || shore.at(place.x, place.y) > 0.45 || chance(x, y, 23) < 0.35)
                continue;
            for (const double side : { 0.0, 11.0 })
                pen.curve({ { place.x + side - 6, place.y + 2 }, { place.x + side, place.y - 3 },
                              { place.x + side + 6, place.y + 2 } })
                    .stroke(Color::of(0xB8DCD4, 0.28), 1.3);
        }
}

}

Ref<Picture> paintWorld()
{
    const auto shapes = coasts();
    const Field land([&](Pen& pen) {
        for (const auto& shape : shapes)
            pen.curve(shape, true).shadow(white, 5);
    });
    const Field shore([&](Pen& pen) {
        for (const auto& shape : shapes)
            pen.curve(shape, true).shadow(white, 60).stroke(white.faded(0.35), 14);
    });
    const Field heights([&](Pen& pen) {
        cairo_set_line_cap(pen.context, CAIRO_LINE_CAP_ROUND);
        for (const auto& range : mountainRanges())
            for (double width = 130; width > 20; width -= 8)
                pen.curve(range).stroke(white.faded(0.09), width);
    });
    const auto cities = cityPlaces();
    const auto picture = paintGround(land, shore, heights);
    Pen pen(*picture);
    paintWaves(pen, land, shore);
    pen.curve(shapes.front(), true).clip();
    std::vector<Points> ways;
    for (const auto& river : rivers())
        ways.push_back(winding(river, int(river[0].y)));
    paintWaters(pen, ways);
    pen.unclip();
    const auto allRoads = roads(cities, land);
    paintRoads(pen, allRoads);
    ways.insert(ways.end(), allRoads.begin(), allRoads.end());
    paintWall(pen);
    const Field open([&](Pen& pen) {
        for (const auto& way : ways)
            pen.curve(way).stroke(white, 9);
        for (const auto& water : lakes())
            pen.oval(water).fill(white);
    });
    paintGrowth(pen, land, heights, open, cities);
    pen.box({ 0, 0, mapWidth, mapHeight }).cover(paperTexture(), 0.55, 1.5);
    return picture;
}

Ref<Picture> paintClouds(int width, int height)
{
    const auto picture = make<Picture>(width, height);
    auto* pixels = picture->pixels();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const double thick = std::clamp(0.35 + 1.1 * ridges(x / 40.0, y / 24.0, 4, 71), 0.0, 1.0);
            const double light = 0.8 + 0.2 * ridges(x / 22.0, y / 14.0, 3, 72);
            const auto alpha = static_cast<std::uint32_t>(thick * 255),
                       color = static_cast<std::uint32_t>(alpha * light);
            pixels[y * width + x] = alpha << 24 | color * 0x010101;
        }
    return picture;
}

}
