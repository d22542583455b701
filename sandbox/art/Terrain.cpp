/*
 * Paints the world map and the clouds that lie over it. `WorldPainter` draws on one picture from
 * the sea up to trees and peaks, and asks low-resolution masks of land, sea and heights what lies
 * at a place before it puts something there. Colours and scatter come from noise functions of the
 * position or a seed taken from the grid. `paintClouds` stands apart and returns a small
 * transparent picture with holes around the given points.
 */
#include "Terrain.h"

#include "Geography.h"
#include "Nature.h"
#include "Output.h"
#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/display/Picture.h"

#include <cairo.h>

namespace sandbox {

using namespace rt;
using namespace rt::art;
using geography::Points;

namespace {

constexpr int coarse = 4; // map pixels per pixel of the low-resolution layers
constexpr Rectangle wholeMap { 0, 0, mapWidth, mapHeight };
constexpr Color shoreInk = Color::of(0x2A3A30);
constexpr Color shallows = Color::of(0x6FB4B4);
constexpr Color foam = Color::of(0xDDF2E8);
constexpr Color sand = Color::of(0xDCC68E);

double distance(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); }
// Where `value` lies between the limits, cut to 0 and 1: 0.51 between 0.4 and 0.62 gives 0.5. The
// limits must differ.
double ramp(double value, double from, double to) { return std::clamp((value - from) / (to - from), 0.0, 1.0); }

/** A low-resolution mask: how opaque a drawing is at each point of the map, from 0 to 1. */
class Mask {
public:
    template <class Draw>
    explicit Mask(const Draw& draw)
        : picture(make<Picture>(mapWidth / coarse + 1, mapHeight / coarse + 1))
    {
        Pen pen(*picture);
        cairo_set_line_cap(pen.context, CAIRO_LINE_CAP_ROUND);
        // The scale lets the callback draw in map coordinates.
        draw(pen.enter({}, 1.0 / coarse, 1.0 / coarse));
        // Points into the picture, which the mask keeps alive by its own reference.
        pixels = picture->pixels();
    }

    double at(Point place) const
    {
        // Places off the map take the value of the nearest edge, so callers needn't check: x = 103
        // reads column 25, and x = -10 column 0.
        const int column = std::clamp(int(place.x) / coarse, 0, picture->width - 1);
        const int row = std::clamp(int(place.y) / coarse, 0, picture->height - 1);
        // The top byte of a pixel is its opacity.
        return (pixels[row * picture->width + column] >> 24) / 255.0;
    }

    /** Whether a triangle standing on `foot` overlaps the drawing. */
    bool touches(Point foot, double halfWidth, double height) const
    {
        // Samples in steps of one mask pixel, in rows that narrow towards the tip. For a triangle
        // 70 high with a half width of 70, the row at 36 reaches 34 to each side.
        for (double up = 0; up < height; up += coarse)
            for (double reach = halfWidth * (1 - up / height), aside = -reach; aside <= reach; aside += coarse)
                if (at({ foot.x + aside, foot.y - up }) > 0.3)
                    return true;
        return false;
    }

private:
    Ref<Picture> picture;
    const std::uint32_t* pixels;
};

/** 1 in the desert of the north-west, 0 where it rains. */
double dryness(Point at)
{
    // Falls towards the east and the south, with noise to fray the border. Where the noise is at
    // its middle, the north-west corner gives 1.3 and so 1, and the point (750, 210) gives 0.3 /
    // 0.75 = 0.4.
    return ramp(1.3 - at.x / 1500 - at.y / 420 + 0.5 * (ridges(at.x / 150, at.y / 90, 3, 8) - 0.5), 0, 0.75);
}

Color soilColor(Point at)
{
    const auto relief = [](double x, double y) { return ridges(x / 90, y / 55, 3, 15); };
    // How much the ground rises towards the lower right. Such slopes face the upper left and are
    // painted lighter, as if the light came from there.
    const double slope = relief(at.x + 3, at.y + 3) - relief(at.x, at.y);
    const double meadow = ramp(ridges(at.x / 130, at.y / 70, 4, 23), 0.4, 0.62);
    // The grass gets greener from north to south.
    const auto grass = Color::of(0xA9AE68).mixed(Color::of(0x7CA464), ramp(at.y, 250, 850));
    return grass.mixed(Color::of(0x6C9658), 0.5 * meadow).mixed(Color::of(0xD4B678), dryness(at)).lit(0.97 + slope);
}

Color seaColor(Point at)
{
    return Color::of(0x24566C).mixed(Color::of(0x347686), ridges(at.x / 260, at.y / 120, 3, 41));
}

/** Fills the pen's shape with colours that change slowly over the map. */
void wash(Pen& pen, Color (*colorAt)(Point))
{
    // Colours are computed once per 16 map pixels, since the noise is costly and changes slowly.
    // The extra column and row keep the enlarged picture from ending short of the map's edge.
    Picture small(mapWidth / coarse + 2, mapHeight / coarse + 2, false);
    auto* pixels = small.pixels();
    const auto byte = [](double part) { return static_cast<std::uint32_t>(std::clamp(part, 0.0, 1.0) * 255); };
    for (int y = 0; y < small.height; ++y)
        for (int x = 0; x < small.width; ++x) {
            const auto color = colorAt({ double(x * coarse), double(y * coarse) });
            *pixels++ = 0xFF000000 | byte(color.red) << 16 | byte(color.green) << 8 | byte(color.blue);
        }
    pen.cover(small, 1, coarse);
}

/** The outline of a band along a line, tapering from one width to the other. */
Points band(const Points& way, double fromWidth, double toWidth)
{
    Points there, back;
    for (std::size_t i = 0; i < way.size(); ++i) {
        // The direction at a point runs from its neighbour before to the one after; an end point
        // stands in for its missing neighbour.
        const auto before = way[i ? i - 1 : 0], after = way[std::min(i + 1, way.size() - 1)];
        // At least 1, so that neighbours in the same place don't cause a division by zero.
        const double length = std::max(1.0, distance(before, after));
        // Needs a way of two or more points, since it divides by their number less one.
        const double half = std::lerp(fromWidth, toWidth, double(i) / double(way.size() - 1)) / 2;
        // At right angles to the direction. On a way to the right with a width of 4, this is (0,
        // -2): `there` runs above the line and `back` below it.
        const Point aside { (after.y - before.y) / length * half, (before.x - after.x) / length * half };
        there.push_back({ way[i].x + aside.x, way[i].y + aside.y });
        back.push_back({ way[i].x - aside.x, way[i].y - aside.y });
    }
    // The second side goes in backwards, so that the outline runs round the band without crossing
    // itself.
    there.insert(there.end(), back.rbegin(), back.rend());
    return there;
}

// Draws the whole map with one pen, whose clip, dashes and line caps carry over from step to step;
// a method that changes them sets them back. The geography is loaded and the masks are drawn
// before `paint` runs.
class WorldPainter {
public:
    explicit WorldPainter(const Picture& picture)
        : pen(picture)
    {
        cairo_set_line_cap(pen.context, CAIRO_LINE_CAP_ROUND);
    }

    // Each step paints over the ones before. Growth comes last and would hide names, roads and
    // cities' sites if its clearings didn't keep it away from them.
    void paint()
    {
        paintSea();
        paintLand();
        paintFarmland();
        paintWaters();
        paintRoutes();
        paintGreatWall();
        paintRegionNames();
        paintGrowth();
        pen.box(wholeMap).fill(paper.faded(0.12)).cover(paperTexture(), 0.3, 1.2); // paler, so that cities stand out
    }

private:
    void paintSea()
    {
        wash(pen.box(wholeMap), seaColor);
        for (const auto& coast : coasts) {
            pen.line(coast, true).shadow(shallows.faded(0.9), 50);
            // The strokes lie on top of each other, so the water gets lighter in three steps
            // towards the shore. The land later covers their inner halves.
            for (const double width : { 54, 32, 16 })
                pen.stroke(shallows.lit(1.2).faded(0.24), width);
        }
        // Waves stand in staggered rows: the row at y = 16 starts at x = 0, the one at 46 at x =
        // 36. Chance then moves each wave, so that the grid doesn't show.
        for (int y = 16; y < mapHeight; y += 30)
            for (int x = y / 30 % 2 * 36; x < mapWidth; x += 72) {
                const Point place { x + 30 * chance(x, y, 21), y + 10 * chance(x, y, 22) };
                // Keeps clear of the coast with a wide triangle around the place, and leaves some
                // places empty.
                if (land.touches({ place.x, place.y + 30 }, 70, 70) || chance(x, y, 23) < 0.4)
                    continue;
                if (chance(x, y, 24) < 0.035)
                    paintJunk(pen, place, 30);
                else
                    paintWave(pen, place, 9 + 5 * chance(x, y, 25), foam.faded(0.3));
            }
    }

    void paintLand()
    {
        // A brown copy of the land, 5 pixels lower. The soil covers all of it but a strip along
        // southern shores, which looks like a low cliff.
        for (const auto& coast : coasts) {
            pen.line(coast, true).shift({ 0, 5 }).stroke(foam.faded(0.7), 6).stroke(shoreInk, 1.6);
            pen.fill(Color::of(0x8A6C44));
        }
        // Puts the coasts into one path, so that one wash fills them all instead of computing the
        // whole map's colours for each.
        cairo_new_path(pen.context);
        for (const auto& coast : coasts) {
            cairo_new_sub_path(pen.context);
            for (const auto& [x, y] : coast)
                cairo_line_to(pen.context, x, y);
            cairo_close_path(pen.context);
        }
        wash(pen, soilColor);
        // Sand around a city by the sea must not spill over the water.
        pen.clip();
        for (const auto& city : cities)
            pen.oval({ city.x - 60, city.y - 38, 120, 54 }).shadow(sand.faded(0.55), 14);
        pen.unclip();
        for (const auto& coast : coasts) {
            // Inside the clip only the inner half of each stroke shows, so the beach of 22 is 11
            // pixels wide and lies on land. The thin shore line follows without the clip.
            pen.line(coast, true).clip();
            pen.line(coast, true).stroke(sand.faded(0.35), 22).stroke(sand.faded(0.8), 9).unclip();
            pen.line(coast, true).stroke(shoreInk.faded(0.7), 1.1);
        }
    }

    /** A slanted grid of plots, some of which are tilled where a city is near. */
    void paintFarmland()
    {
        constexpr Point plot { 24, 11 };
        for (int row = 0; row * plot.y < mapHeight; ++row)
            for (int column = -20; column * plot.x < mapWidth; ++column) {
                // Each row moves right by half its y, which slants the grid. Column -20 begins 480
                // pixels to the left and so still covers the edge at y = 960.
                const Point at { column * plot.x + row * plot.y * 0.5, row * plot.y };
                const bool isTilled = ridges(at.x / 70, at.y / 40, 2, 52) > 0.53 && chance(column, row, 53) < 0.85;
                // Fields form a ring around a city, outside the inner reach of 44 that the city
                // itself needs, and stay off mountains, desert and shore.
                if (isTilled && isNearCity(at, 105) && !isNearCity(at, 44) && heights.at(at) < 0.3 && dryness(at) < 0.6
                    && !sea.touches({ at.x, at.y + 16 }, 40, 40))
                    paintPlot(pen, at, plot, column + 200 * row);
            }
    }

    /** Rivers widen towards the sea. */
    void paintWaters()
    {
        const auto water = Color::of(0x4C9AAC);
        // The clip is the first coast moved down by 6, a little more than the cliff's 5, so that
        // river mouths cut through the cliff.
        pen.line(coasts.front(), true).shift({ 0, 6 }).clip();
        // Sand, dark rim and water are each painted for all rivers and lakes before the next
        // layer. Painting river by river would draw rims across the places where they meet.
        for (const auto& [color, rim] :
            { std::pair(sand.faded(0.55), 9.0), { shoreInk.faded(0.75), 2.2 }, { water, 0.0 } }) {
            for (const auto& river : rivers)
                pen.curve(band(river, (river[0].x < 0 ? 5 : 1) + rim, std::max(7.0, double(river.size()) / 6.5) + rim),
                       true)
                    .fill(color);
            for (const auto& lake : lakes)
                pen.curve(lake, true).stroke(color, rim).fill(color);
        }
        for (const auto& river : rivers)
            pen.curve(band(river, 0.3, double(river.size()) / 16), true).fill(foam.faded(0.25));
        for (const auto& lake : lakes)
            pen.curve(lake, true).shadow(foam.faded(0.25), 8);
        pen.unclip();
    }

    /** Roads over land, dotted lines over the sea. */
    void paintRoutes()
    {
        constexpr double dots[] { 1, 9 };
        for (const auto& route : routes) {
            // One step in the water, such as at a harbour or across a narrow inlet, still counts
            // as a road; from two on it is a sea route.
            if (std::ranges::count_if(route, [&](Point step) { return sea.at(step) > 0.5; }) < 2) {
                pen.curve(route).stroke(Color::of(0x5A4424, 0.45), 6).stroke(Color::of(0xE8D4A0), 3.6);
                continue;
            }
            // With round caps, a dash of 1 becomes a dot.
            cairo_set_dash(pen.context, dots, 2, 0);
            pen.curve(route).stroke(paleGold.faded(0.85), 3.4);
            // Dashes stay set in the context and would break up later lines.
            cairo_set_dash(pen.context, nullptr, 0, 0);
        }
    }

    void paintGreatWall()
    {
        constexpr double teeth[] { 3, 3 };
        const auto stone = Color::of(0xB8A888);
        pen.line(wall).shift({ 2, 3 }).stroke(ink.faded(0.2), 9).shift({ -2, -3 }).stroke(ink.faded(0.8), 6);
        // Stacks six lines, each a pixel higher and a little lighter, from 0.55 to 0.8. Together
        // they look like the front of a wall that has height.
        for (int course = 0; course < 6; ++course)
            pen.shift({ 0, -1 }).stroke(stone.lit(0.55 + 0.05 * course), 5);
        pen.shift({ 0, -1 }).stroke(ink.faded(0.7), 6).stroke(stone.lit(1.4), 4);
        // Round caps would reach into the gaps between the teeth.
        cairo_set_line_cap(pen.context, CAIRO_LINE_CAP_BUTT);
        cairo_set_dash(pen.context, teeth, 2, 0);
        pen.shift({ 0, 2 }).stroke(ink.faded(0.55), 2);
        cairo_set_dash(pen.context, nullptr, 0, 0);
        // Back to the caps that the constructor chose.
        cairo_set_line_cap(pen.context, CAIRO_LINE_CAP_ROUND);
        for (std::size_t i = 0; i < wall.size(); i += 6) {
            const Rectangle tower { wall[i].x - 7, wall[i].y - 15, 14, 19 };
            // The three teeth start at 0, 5.3 and 10.6; the last ends at 14, the tower's width.
            for (int tooth = 0; tooth < 3; ++tooth)
                pen.box({ tower.x + tooth * 5.3, tower.y - 3, 3.4, 4 })
                    .stroke(ink.faded(0.8), 1.6)
                    .fill(stone.lit(1.4));
            pen.box(tower).fill(upright(tower, stone, 1.3, 0.65)).stroke(ink.faded(0.85), 1);
            pen.box({ wall[i].x - 1.5, tower.y + 4, 3, 5 }).fill(ink.faded(0.8));
        }
    }

    // The name is written in this box and growth is kept out of the same box, so both must use it.
    static Rectangle areaOf(const geography::Region& region)
    {
        return { region.middle.x - 42, region.middle.y - 21, 84, 42 };
    }

    void paintRegionNames()
    {
        for (const auto& region : regions)
            pen.writing(region.name, areaOf(region), brushFont)
                .fill(sea.at(region.middle) > 0.5 ? foam.faded(0.5) : Color::of(0x3A2A14, 0.45));
    }

    /** Masks the areas that mountains and trees must not cover. */
    void drawClearings(Pen& mask) const
    {
        // Rivers need a wider margin than roads, because their bands are wider than the line.
        for (const auto* ways : { &rivers, &routes })
            for (const auto& way : *ways)
                mask.line(way).stroke(white, ways == &rivers ? 14 : 6);
        for (const auto& lake : lakes)
            mask.line(lake, true).fill(white).stroke(white, 8);
        // Moved up, because the wall is painted upwards from its line.
        mask.line(wall).shift({ 0, -5 }).stroke(white, 20);
        for (const auto& city : cities)
            mask.box({ city.x - 52, city.y - 58, 104, 68 }, 24).fill(white);
        for (const auto& region : regions)
            mask.box(areaOf(region)).fill(white);
    }

    /** From the back to the front, so that what is near hides what is far. */
    void paintGrowth()
    {
        const Mask clearings([&](Pen& mask) { drawClearings(mask); });
        constexpr Point step { 12, 6 };
        // Goes 50 pixels past the lower edge, since a peak whose foot is off the map can still
        // reach into it.
        for (int row = 0; row * step.y < mapHeight + 50; ++row)
            for (int column = 0; column * step.x < mapWidth; ++column) {
                // Differs for each cell as long as a row has at most 400 columns, which means a
                // map up to 4800 wide.
                const int seed = row * 400 + column;
                // The shift stays within the cell, so a later row never lies behind an earlier
                // one.
                const Point foot { (column + chance(seed, 5)) * step.x, (row + chance(seed, 6)) * step.y };
                // A place gets a plant only if no peak rose there.
                if (!sea.touches({ foot.x, foot.y + 8 }, 16, 16) && !raisePeak(foot, seed, clearings))
                    plant(foot, seed, clearings);
            }
    }

    // Paints a mountain if chance, room and distance to other peaks allow it, and tells whether it
    // did. The caller relies on the answer, and later calls on the foot noted in `peaks`.
    bool raisePeak(Point foot, int seed, const Mask& clearings)
    {
        const double high = heights.at(foot);
        // Half of the places in the mountains are tried, but just 2 in 1000 elsewhere, for lone
        // hills.
        if (chance(seed, 7) > (high > 0.2 ? 0.5 : 0.002))
            return false;
        // With a height of 0.5 and a chance of 0.5, this is 20 + 36 * 0.725, about 46.
        double size = 20 + 72 * high * (0.45 + 0.55 * chance(seed, 8));
        // Shrinks the peak until it fits between roads, rivers and shore. Below 18 it is given up.
        while (size >= 18 && (clearings.touches(foot, size * 0.85, size) || sea.touches(foot, size, 8)))
            size -= 5;
        // Depth counts 1.9 times, as the map is seen at a slant: a peak of 40 needs 36 pixels to
        // the side, but only 19 up or down.
        const auto isCrowded
            = [&](Point other) { return std::hypot(other.x - foot.x, 1.9 * (other.y - foot.y)) < 16 + size * 0.5; };
        if (size < 18 || std::ranges::any_of(peaks, isCrowded))
            return false;
        peaks.push_back(foot);
        const auto colors = foot.x < 230 && size > 50 ? snowyPeak : dryness(foot) > 0.55 ? barePeak : greenPeak;
        // Small peaks outside dry land become grassy hills, whatever colours were chosen above.
        paintMountain(pen, foot, size, size < 34 && dryness(foot) <= 0.55 ? grassyHill : colors, seed);
        return true;
    }

    void plant(Point foot, int seed, const Mask& clearings)
    {
        if (clearings.touches(foot, 8, 16))
            return;
        // One draw of luck decides for the place: low values give a tree or dune, the highest a
        // tuft, and the rest leave it bare.
        const double dry = dryness(foot), luck = chance(seed, 9);
        // Woods follow the noise, thicken slightly towards the south and thin out where it is dry.
        const double wood = ridges(foot.x / 130, foot.y / 80, 3, 61) + 0.07 * foot.y / mapHeight - 0.4 * dry;
        const double size = 13 + 6 * chance(seed, 10);
        if (dry > 0.8) {
            if (luck < 0.02)
                paintDune(pen, foot, size * 2);
        } else if (luck < 0.008 + 0.75 * ramp(wood, 0.6, 0.68) * (1 - ramp(heights.at(foot), 0.2, 0.5))) {
            // Above y = 60 every tree is a pine, from 560 on only those on high ground are; in
            // between the mix shifts gradually, with about half at 310.
            const bool isPine = foot.y + 500 * chance(seed, 11) < 560 || heights.at(foot) > 0.2;
            (isPine ? paintPine : paintLeafTree)(pen, foot, size, seed);
        } else if (luck > 0.975 && heights.at(foot) < 0.2) {
            paintTuft(pen, foot);
        }
    }

    bool isNearCity(Point place, double reach) const
    {
        // Measures from a point 14 above the city's foot and weighs the vertical distance more, so
        // a reach of 105 is 70 up and down.
        return std::ranges::any_of(
            cities, [&](Point city) { return std::hypot(city.x - place.x, 1.5 * (city.y - 14 - place.y)) < reach; });
    }

    Pen pen;
    // Members are initialised in the order of their declaration. The masks below draw these lines
    // in their initialisers, so the lines must stay above them.
    const std::vector<Points> coasts = geography::coasts();
    const std::vector<Points> rivers = geography::rivers();
    const std::vector<Points> lakes = geography::lakes();
    const std::vector<Points> routes = geography::routes();
    const std::vector<geography::Region> regions = geography::regions();
    const Points cities = geography::cities();
    const Points wall = geography::greatWall();
    const Mask land { [this](Pen& mask) {
        for (const auto& coast : coasts)
            mask.line(coast, true).fill(white);
    } };
    // Fills everything, then cuts the land out. It isn't replaced by a test for missing land,
    // because `touches` finds what is opaque: this mask tells whether a shape reaches into water,
    // the other whether it reaches land.
    const Mask sea { [this](Pen& mask) {
        mask.box(within(wholeMap, -2 * coarse)).fill(white);
        cairo_set_operator(mask.context, CAIRO_OPERATOR_CLEAR);
        for (const auto& coast : coasts)
            mask.line(coast, true).fill(white);
    } };
    const Mask heights { [](Pen& mask) {
        // Seventeen faint strokes, from 150 down to 22 wide, pile up to a slope: about 0.83 on the
        // ridge, about 0.72 at 30 pixels from it and 0 beyond 75. Ranges that overlap add up.
        for (const auto& range : geography::mountainRanges())
            for (double width = 150; width > 20; width -= 8)
                mask.curve(range).stroke(white.faded(0.1), width);
    } };
    Points peaks; // those placed so far
};

}

Ref<Picture> paintWorld()
{
    const auto picture = make<Picture>(mapWidth, mapHeight, false);
    WorldPainter(*picture).paint();
    return picture;
}

// The width must be a multiple of `coarse`, so that each row's steps match its pixels: 1000 gives
// 250 of both. The caller has to enlarge the picture by `coarse` to lay it over the map.
Ref<Picture> paintClouds(int width, const Points& clearings)
{
    const auto picture = make<Picture>(width / coarse, mapHeight / coarse);
    auto* pixels = picture->pixels();
    const auto billows = [](double x, double y) { return ridges(x / 130, y / 70, 4, 71); };
    for (int y = 0; y < mapHeight; y += coarse)
        for (int x = 0; x < width; x += coarse) {
            // Without a clearing, this stays at the width, far from any hole.
            double away = width;
            for (const auto& clearing : clearings)
                away = std::min(away, std::hypot(x - clearing.x, 1.3 * (y - clearing.y)));
            const double billow = billows(x, y);
            // Clear up to 130 from a clearing and thick from 290 on, with noise that moves this
            // edge in and out. At a distance of 210 and a billow of 0.5, the opacity is 255 * 0.5
            // * 0.91, about 116.
            const double alpha = 255 * ramp(away + 260 * (billow - 0.5), 130, 290) * (0.82 + 0.18 * billow);
            // Lighter where the billow rises towards the lower right, which matches the light on
            // the land.
            const auto color = Color::of(0xA8B4C0).mixed(white, ramp(billows(x + 4, y + 10) - billow, -0.14, 0.08));
            // Colours are multiplied by the opacity, the form in which Cairo keeps transparent
            // pixels.
            const auto byte = [&](double part) { return static_cast<std::uint32_t>(alpha * part); };
            *pixels++ = byte(1) << 24 | byte(color.red) << 16 | byte(color.green) << 8 | byte(color.blue);
        }
    return picture;
}

}
