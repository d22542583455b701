/*
 * Supplies the map's geometry as lists of points in map pixels. Outlines are typed in either as
 * degrees, which onMap converts, or directly as pixels, and one line may mix both. Coasts, rivers,
 * the wall and the routes then pass through winding, which bends them with noise seeded from their
 * own coordinates or a constant, so no state is kept between calls. Cities and routes come from
 * JSON files that are read again on each call.
 */
#include "Geography.h"

#include "Output.h"
#include "runtime/art/Noise.h"
#include "runtime/data/Json.h"
#include "runtime/files/File.h"
#include "services/Split.h"

namespace sandbox::geography {

using namespace rt;
using rt::art::chance;

namespace {

/** From degrees east and north to map pixels. */
Point onMap(double east, double north) { return { (east - 99) * 80, (42 - north) * 49.23 }; }

// Each point holds degrees east in x and degrees north in y. For example, { 124.5, 44 } becomes x
// = 25.5 * 80 = 2040 and y = -2 * 49.23 = -98.46, which is above the map's top edge.
Points onMap(std::initializer_list<Point> degrees)
{
    Points points;
    for (const auto& place : degrees)
        points.push_back(onMap(place.x, place.y));
    return points;
}

/** Makes a line wind: the midpoint of each segment is moved sideways, three times over. */
Points winding(Points way, int seed, double wildness)
{
    // Each round turns n points into 2n - 1, so a line of two points grows to 3, 5 and then 9. The
    // points passed in all survive, and callers rely on that where lines meet. The line must not
    // be empty, because its last point is read.
    for (int round = 0; round < 3; ++round) {
        Points finer;
        for (std::size_t i = 0; i + 1 < way.size(); ++i) {
            const auto from = way[i], to = way[i + 1];
            // The shift is at right angles to the segment and in proportion to its length, so
            // later rounds add ever finer bends. With aside = 0.1, the segment from (0, 0) to
            // (100, 0) gets its midpoint at (50, -10).
            const double aside = wildness * (chance(int(i), round, seed) - 0.5);
            finer.push_back(from);
            finer.push_back(
                { (from.x + to.x) / 2 + (to.y - from.y) * aside, (from.y + to.y) / 2 - (to.x - from.x) * aside });
        }
        // The loop adds just the start of each segment, so the end of the line has to be added
        // here.
        finer.push_back(way.back());
        way = finer;
    }
    return way;
}

// The file's x and y are taken as map pixels, without going through onMap.
Point placeOf(const Value& city) { return { city["x"].toNumber(), city["y"].toNumber() }; }

}

std::vector<Points> coasts()
{
    // The mainland is one ring made of three runs: two corners above the map, a stretch in pixels,
    // then the rest in degrees. Neighbouring points are joined, so the order of the runs matters.
    // The ring closes outside the map, from { 96, 18 } back to { 96, 44 }, both at x = -240.
    auto mainland = onMap({ { 96, 44 }, { 124.5, 44 } });
    for (const Point place : { Point { 2330, -60 }, { 2300, 60 }, { 2230, 120 }, { 2170, 190 }, { 2150, 260 },
             { 2190, 340 }, { 2205, 430 }, { 2175, 490 }, { 2110, 520 }, { 2060, 500 }, { 2040, 420 }, { 2015, 350 },
             { 2030, 290 }, { 1985, 235 }, { 2010, 165 } })
        mainland.push_back(place);
    const auto rest = onMap({ { 124.2, 39.9 }, { 122.4, 39.3 }, { 121.2, 38.8 }, { 121.9, 40.1 }, { 121.2, 40.9 },
        { 119.6, 39.8 }, { 117.8, 39.1 }, { 117.9, 38.2 }, { 119, 37.5 }, { 120.8, 37.8 }, { 122.6, 37.3 },
        { 120.6, 36.2 }, { 119.2, 35 }, { 120.4, 34 }, { 121, 32.6 }, { 121.9, 31.4 }, { 121.3, 30.3 }, { 122, 29.8 },
        { 121.5, 28.3 }, { 120, 27 }, { 119.6, 25.7 }, { 118.1, 24.4 }, { 116.7, 23.2 }, { 114.4, 22.5 },
        { 112.6, 21.8 }, { 110.6, 21.2 }, { 110, 20.2 }, { 109.4, 21.5 }, { 107.9, 21.5 }, { 106.6, 20 }, { 106, 18 },
        { 96, 18 } });
    mainland.insert(mainland.end(), rest.begin(), rest.end());
    // The mainland must stay first, since the header promises that the islands follow it.
    std::vector<Points> all { mainland,
        onMap({ { 121.6, 25.1 }, { 121.3, 23.2 }, { 120.8, 22.1 }, { 120.1, 23.1 }, { 120.9, 24.7 } }),
        { { 2196, 520 }, { 2250, 500 }, { 2296, 530 }, { 2280, 572 }, { 2200, 570 } },
        { { 2270, 640 }, { 2330, 608 }, { 2392, 650 }, { 2402, 730 }, { 2388, 820 }, { 2356, 892 }, { 2302, 890 },
            { 2292, 805 }, { 2212, 765 }, { 2226, 690 } },
        { { 2470, 665 }, { 2540, 642 }, { 2608, 655 }, { 2598, 712 }, { 2520, 736 }, { 2468, 716 } },
        { { 2382, 600 }, { 2430, 532 }, { 2530, 500 }, { 2620, 478 }, { 2670, 440 }, { 2722, 418 }, { 2762, 360 },
            { 2800, 340 }, { 2842, 370 }, { 2872, 300 }, { 2890, 250 }, { 2926, 232 }, { 2992, 242 }, { 3012, 320 },
            { 3018, 400 }, { 2992, 470 }, { 2986, 540 }, { 2930, 562 }, { 2880, 552 }, { 2834, 594 }, { 2772, 604 },
            { 2742, 642 }, { 2702, 692 }, { 2660, 682 }, { 2650, 624 }, { 2590, 602 }, { 2500, 602 }, { 2430, 622 } },
        { { 2856, 170 }, { 2900, 130 }, { 2960, 60 }, { 3040, 20 }, { 3130, 60 }, { 3130, 132 }, { 3050, 172 },
            { 2990, 162 }, { 2952, 202 }, { 2900, 216 } } };
    for (auto& coast : all) {
        // Repeating the first point lets winding bend the closing side too. Without it, that side
        // would stay straight.
        coast.push_back(coast.front());
        coast = winding(coast, int(coast[0].x), 0.3);
        // Winding keeps the end point, so the copy is still last and can be dropped. An island of
        // 5 points has 5 sides, each split into 8, and ends up with 40 points and no duplicate.
        coast.pop_back();
    }
    return all;
}

std::vector<Points> mountainRanges()
{
    // These lines are returned as typed, without winding. Those in degrees are converted one by
    // one, so that { 110, 25.2 } lands near (880, 827), and the last six are already in pixels.
    return { onMap({ { 99, 37 }, { 100, 32 }, { 100.5, 28 }, { 99.5, 25 } }),
        onMap({ { 102.5, 33 }, { 103, 29.5 }, { 102, 27 } }), onMap({ { 104, 34 }, { 108, 33.7 }, { 111, 33.9 } }),
        onMap({ { 113.6, 39.6 }, { 113.3, 37 }, { 112.8, 35.6 } }), onMap({ { 107.5, 32 }, { 109.8, 31.8 } }),
        onMap({ { 110.3, 28.5 }, { 109, 26.5 }, { 107, 26 } }), onMap({ { 110, 25.2 }, { 115, 25 } }),
        onMap({ { 116.4, 26 }, { 118, 28.3 }, { 119.2, 29.5 } }), onMap({ { 114.4, 31.4 }, { 116, 31 } }),
        onMap({ { 99, 39 }, { 102, 37.6 } }), onMap({ { 117.5, 41 }, { 120, 41.6 } }),
        onMap({ { 117, 36.2 }, { 118.2, 36.1 } }), onMap({ { 103, 24 }, { 105, 23.4 } }),
        onMap({ { 108, 40.7 }, { 112, 41.2 } }), onMap({ { 108.6, 37.4 }, { 109.2, 36.4 } }),
        { { 2110, 110 }, { 2120, 230 }, { 2160, 380 } }, { { 2310, 700 }, { 2345, 800 } },
        { { 2480, 545 }, { 2580, 540 } }, { { 2760, 480 }, { 2840, 450 }, { 2930, 370 } },
        { { 2990, 100 }, { 3060, 90 } }, { { 2520, 680 }, { 2560, 675 } } };
}

std::vector<Points> rivers()
{
    // Tributaries end on a point that is also typed into the river they join, such as { 1224, 552
    // } or { 925, 352 }. Winding leaves typed points in place, so the junctions stay closed. Move
    // such a point in both rivers or in neither.
    std::vector<Points> all { { { -10, 335 }, { 200, 400 }, { 300, 330 }, { 430, 280 }, { 570, 185 }, { 660, 75 },
                                  { 900, 70 }, { 950, 150 }, { 915, 265 }, { 925, 352 }, { 1136, 347 }, { 1296, 318 },
                                  { 1450, 262 }, { 1540, 240 }, { 1612, 200 } },
        { { -10, 660 }, { 110, 700 }, { 288, 750 }, { 448, 665 }, { 620, 618 }, { 832, 560 }, { 1000, 590 },
            { 1120, 622 }, { 1224, 552 }, { 1360, 580 }, { 1490, 600 }, { 1560, 525 }, { 1620, 482 }, { 1720, 468 },
            { 1830, 490 } },
        { { 700, 440 }, { 850, 474 }, { 960, 470 }, { 1060, 508 }, { 1150, 515 }, { 1224, 552 } },
        { { 1300, 500 }, { 1380, 432 }, { 1480, 410 }, { 1600, 375 }, { 1700, 365 } },
        { { 420, 850 }, { 640, 860 }, { 860, 935 }, { 1100, 915 }, { 1180, 985 } },
        { { 420, 372 }, { 640, 372 }, { 800, 378 }, { 925, 352 } },
        { { 1060, 860 }, { 1075, 760 }, { 1070, 690 }, { 1120, 622 } } };
    // The first y makes the seed because it differs for all seven rivers, while the first x
    // repeats: -10 and 420 each occur twice.
    for (auto& river : all)
        river = winding(river, int(river[0].y), 0.34);
    return all;
}

std::vector<Points> lakes()
{
    std::vector<Points> all;
    // Here x and y are the middle of the lake, not the rectangle's corner.
    for (const auto& [x, y, width, height] : { Rectangle { 1090, 645, 86, 40 }, { 1450, 628, 56, 62 },
             { 1672, 596, 56, 32 }, { 96, 255, 80, 42 }, { 1490, 425, 44, 28 }, { 290, 850, 32, 44 } }) {
        constexpr int corners = 11;
        auto& shore = all.emplace_back();
        for (int i = 0; i < corners; ++i) {
            // With chance from 0 to 1, a corner lies 0.36 to 0.58 of the width or height from the
            // middle, so a lake 86 wide reaches about 31 to 50 pixels sideways. The first corner
            // isn't repeated at the end, just as in coasts.
            const double angle = i * 2 * M_PI / corners, reach = 0.36 + 0.22 * chance(i, int(x), 31);
            shore.push_back({ x + width * reach * std::cos(angle), y + height * reach * std::sin(angle) });
        }
    }
    return all;
}

Points greatWall()
{
    return winding({ { 120, 110 }, { 370, 118 }, { 500, 150 }, { 690, 175 }, { 848, 150 }, { 1000, 100 }, { 1184, 78 },
                       { 1360, 62 }, { 1520, 72 }, { 1650, 96 } },
        5, 0.3);
}

Points cities()
{
    Points places;
    for (const auto& [id, city] : worldNames()["cities"].fields())
        places.push_back(placeOf(city));
    return places;
}

std::vector<Points> routes()
{
    const auto places = worldNames()["cities"];
    // A city's traffic field lists the ids of its neighbours, separated by '@'.
    const auto facts = readJson(readFile("sandbox/world/map.json"))["tables"]["cityConProp"];
    std::vector<Points> all;
    // A link is drawn from the lower id to the higher one, so a pair that names each other gives
    // one route. If city 3 lists "1@5", this adds 3 to 5, and the link with 1 has to come from
    // city 1's own list.
    for (const auto& [id, city] : places.fields())
        for (const auto& other : game::BaseFun::split(facts["city" + id.toText()]["traffic"].toText(), '@'))
            if (Value(other).toInt() > id.toInt()) {
                // Both ends are raised by 8 pixels, because a city's position is its bottom
                // centre.
                const auto from = placeOf(city), to = placeOf(places[other]);
                all.push_back(winding({ { from.x, from.y - 8 }, { to.x, to.y - 8 } }, int(from.x + to.y), 0.3));
            }
    return all;
}

std::vector<Region> regions()
{
    // The names are string literals, which live as long as the program, so a Region can hold a
    // bare pointer.
    return { { "大漠", { 470, 70 } }, { "河套", { 790, 115 } }, { "西涼", { 440, 190 } }, { "關中", { 888, 212 } },
        { "巴蜀", { 500, 725 } }, { "南中", { 270, 915 } }, { "荊楚", { 1290, 750 } }, { "江東", { 1625, 660 } },
        { "嶺南", { 720, 930 } }, { "渤海", { 1655, 160 } }, { "東海", { 1930, 640 } }, { "南海", { 1500, 965 } },
        { "黄海", { 1860, 370 } }, { "鯨海", { 2560, 330 } } };
}

}
