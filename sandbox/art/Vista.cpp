/*
 * Paints a river landscape from back to front, so that later layers cover the feet and lower edges
 * of earlier ones. Sky, mountain ranges and water stretch with the picture's width, while the
 * fortress keeps fixed distances from the left edge and the army from the right. All of it is laid
 * out in units that the pen scales to the real size. The silhouettes share one dark colour derived
 * from the daylight, and the seed varies the details.
 */
#include "Vista.h"

#include "Nature.h"
#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/art/Town.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

// Whatever the picture's size, it is laid out 640 high.
constexpr double vistaHeight = 640;
// The ranges' feet, the river's upper edge and the boats are all placed relative to this height.
constexpr double waterline = 440;
constexpr Color lamplight = Color::of(0xFFC860);

class VistaPainter {
public:
    // The pen and the daylight are kept by reference and must outlive the painter. The width is in
    // layout units, not pixels.
    VistaPainter(Pen& pen, double width, const Daylight& light, int seed)
        : pen(pen)
        , width(width)
        , light(light)
        , seed(seed)
        , dark(light.peaks.lit(0.3).mixed(ink, 0.4))
    {
    }

    void paint()
    {
        paintSky();
        paintRanges();
        paintRiver();
        paintFortress();
        paintArmy();
        // Darkens the foot of the picture, from nothing at 552 to nearly full at the bottom. This
        // and the paper texture come last because they lie over everything.
        pen.box({ 0, 0, width, vistaHeight });
        pen.fill({ { 0, 552 }, { 0, vistaHeight },
            { { 0, dark.faded(0) }, { 0.6, dark.faded(0.7) }, { 1, dark.faded(0.9) } } });
        pen.cover(paperTexture(), 0.14).hollow(dark.faded(0.45), 70);
    }

private:
    void paintSky()
    {
        pen.box({ 0, 0, width, vistaHeight }).fill({ {}, { 0, 330 }, { { 0, light.zenith }, { 1, light.haze } } });
        pen.oval({ width * 0.79 - 52, 72, 104, 104 }).shadow(light.haze, 60).fill(light.sun.faded(0.92));
        // The count follows the width, so wide pictures are as cloudy as narrow ones: a width of
        // 900 gets 20 streaks. They have a shadow but no fill, which keeps them soft.
        for (int streak = 0; streak < width / 45; ++streak) {
            const double length = 140 + 220 * chance(streak, seed, 1);
            pen.oval({ width * chance(streak, seed, 2) - length / 2, 20 + 210 * chance(streak, seed, 3), length,
                length / 26 });
            pen.shadow(light.haze.faded(0.5), 6);
        }
        // The absolute value puts goose 0 in front at the left, and the others trail to the right
        // above and below it. Goose -3 is 63 behind and 24 higher, goose 4 is 84 behind and 32
        // lower, before the small random shift.
        for (int goose = -3; goose <= 4; ++goose) {
            pen.enter({ width * 0.69 + std::abs(goose) * 21, 84.0 + goose * 8 + 5 * chance(goose, seed) }, 1, 1, -10);
            pen.outline("M-8 -4 Q-3 -5 0 0 Q3 -6 9 -5 Q3 -3 0 2 Q-3 -3 -8 -4 Z").fill(dark.faded(0.8)).leave();
        }
    }

    /** High at the sides and low in the middle; the nearer, the clearer. */
    void paintRanges()
    {
        constexpr int ranges = 4;
        for (int range = 0; range < ranges; ++range) {
            // From the farthest range to the nearest, clear runs 0.28, 0.5, 0.72, 0.94 and the
            // foot sinks 406, 422, 438, 454.
            const double clear = 0.28 + 0.22 * range, foot = waterline - 34 + 16 * range;
            const Rock rock { light.haze.mixed(light.peaks, clear), light.haze.mixed(light.flanks, clear),
                light.haze.mixed(light.flanks, clear * 0.35), 0.62, clear * clear };
            for (double x = 30.0 * range - 40; x < width + 60; x += 105) {
                // The mountain's own number for its random values. The step of 3000 keeps the
                // ranges from sharing numbers as long as x stays below that.
                const int own = int(x) + 3000 * range + seed;
                // This is 0 in the middle and 1 at the sides. The farthest range has a negative
                // limit and so runs right across, while the nearest is left out below 0.55: at a
                // width of 1000, between 225 and 775.
                const double aside = std::min(1.0, std::abs(2 * x / width - 1));
                if (aside < 0.2 * range - 0.05)
                    continue;
                const double height = (85 + 215 * aside * aside - 22 * range) * (0.7 + 0.5 * chance(own));
                paintMountain(pen, { x + 50 * chance(own, 1), foot }, height, rock, own);
            }
            // Mist over the feet of this range, painted before the next one so that it separates
            // the two.
            pen.box({ -60, foot - 30, width + 120, 50 }).shadow(light.haze.faded(0.6), 26);
        }
    }

    void paintRiver()
    {
        const auto deep = light.haze.mixed(light.flanks, 0.5);
        // The water starts transparent a little above the waterline, so that the mountains' feet
        // melt into it without a hard edge.
        pen.box({ 0, waterline - 10, width, vistaHeight });
        pen.fill({ { 0, waterline - 10 }, { 0, vistaHeight },
            { { 0, light.haze.faded(0) }, { 0.12, light.haze.mixed(deep, 0.35) }, { 0.5, light.haze.mixed(deep, 0.2) },
                { 1, deep } } });
        // Squaring near crowds the ripples towards the far shore: 0.5 lies 47.5 below the first
        // row, not 95. Nearer ripples are also longer and thicker.
        for (int ripple = 0; ripple < width / 4; ++ripple) {
            const double near = chance(ripple, seed, 4), length = (16 + 70 * near) * (0.4 + chance(ripple, seed, 5));
            pen.oval({ width * chance(ripple, seed, 6), waterline + 8 + 190 * near * near, length, 0.8 + 1.4 * near });
            pen.fill(ripple % 2 ? white.faded(0.3) : light.peaks.faded(0.12));
        }
        // The boats keep to both sides of the middle, which stays free between 0.345 and 0.655 of
        // the width. The lower a boat lies, the larger it is.
        for (const auto& [across, down, size] :
            { std::tuple(0.3, 14.0, 20.0), { 0.345, 24.0, 28.0 }, { 0.655, 15.0, 22.0 }, { 0.705, 38.0, 42.0 } })
            paintJunk(pen, { width * across, waterline + down }, size);
    }

    /** Backlit land: dark, with a bright edge. */
    void paintBank(const std::vector<Point>& edge, const Color& color)
    {
        // Cuts each stretch of the edge into eight and shifts the points by noise. The edge needs
        // at least two points and must end at its lowest, because the shape is closed straight
        // down from its first point to that height.
        std::vector<Point> shape;
        for (std::size_t i = 0; i + 1 < edge.size(); ++i)
            for (double way = 0; way < 1; way += 0.125) {
                const Point at { std::lerp(edge[i].x, edge[i + 1].x, way), std::lerp(edge[i].y, edge[i + 1].y, way) };
                const double rough = ridges(at.x / 22 + 60, at.y / 22, 2, seed) - 0.5;
                shape.push_back({ at.x + 14 * rough, at.y + 9 * rough });
            }
        // The loop leaves out the end of each stretch, as the next one starts there. The last end
        // has to be added by hand.
        shape.push_back(edge.back());
        shape.push_back({ edge.front().x, edge.back().y });
        // Stroked before it is filled, so the fill hides the inner half of the line and a thin rim
        // of light remains.
        pen.line(shape, true).stroke(light.haze.faded(0.35), 2.5);
        pen.fill(upright(pen.extent(), color, 1.04, 0.6));
    }

    // Builds upwards from the foot, each storey 0.82 as wide as the one below. A width of 78 gives
    // a height of 20.6 and six windows, and the next storey starts 35 higher. That is 1.7 times
    // the height, which leaves room for the roof between them. The top roof is taller than the
    // others.
    void paintTower(Point foot, double wide, int floors)
    {
        for (int floor = 0; floor < floors; ++floor, wide *= 0.82) {
            const double high = wide * 0.2 + 5;
            pen.box({ foot.x - wide / 2, foot.y - high, wide, high + 1 }).fill(vermilion.mixed(dark, 0.45));
            const int bays = int(wide / 12);
            for (int bay = 0; bay < bays; ++bay)
                pen.box({ foot.x + wide * ((bay + 0.5) / bays - 0.5) - 2.5, foot.y - high * 0.7, 5, high * 0.5 })
                    .shadow(lamplight.faded(0.7), 4)
                    .fill(lamplight);
            roofShape(pen, { foot.x, foot.y - high }, wide * 1.55, high * (floor == floors - 1 ? 1.25 : 0.8));
            pen.stroke(light.haze.faded(0.5), 1.6).fill(upright(pen.extent(), dark, 1.14, 1));
            foot.y -= high * 1.7;
        }
    }

    // The battlements reach one unit into the wall, which is painted over them, so no gap shows.
    // The sides splay out by 7 at the bottom. Odd courses start 7 further in, half a stone, to
    // stagger the joints.
    void paintRampart(const Rectangle& face)
    {
        const auto stone = dark.mixed(light.haze, 0.2);
        const double right = face.x + face.width, low = face.y + face.height;
        for (double x = face.x; x < right - 4; x += 10)
            pen.box({ x, face.y - 5, 6, 6 }).fill(stone.lit(1.08));
        pen.line({ { face.x - 7, low }, { face.x, face.y }, { right, face.y }, { right + 7, low } }, true);
        pen.shadow(dark.faded(0.6), 4).fill(upright(face, stone, 1.08, 0.5));
        for (int course = 1; course * 7 < face.height; ++course)
            for (double x = face.x + course % 2 * 7; x < right - 12; x += 14)
                pen.box({ x, face.y + course * 7 - 6, 13, 6 }).fill(dark.faded(0.3 * chance(int(x), course)));
    }

    /** The walls reach down behind the rock, so that they stand in it. */
    void paintFortress()
    {
        // Each tower comes before its rampart, whose wall then hides the tower's foot. The bank
        // painted after them covers the lower ends of walls and gate.
        paintTower({ 22, 404 }, 34, 5);
        paintRampart({ -10, 402, 226, 90 });
        paintTower({ 204, 396 }, 30, 1);
        paintRampart({ 181, 396, 46, 100 });
        paintTower({ 108, 388 }, 78, 3);
        paintRampart({ 56, 388, 106, 90 });
        pen.outline("M94 470 L94 428 C94 408 122 408 122 428 L122 470 Z").shadow(lamplight.faded(0.6), 9);
        pen.fill({ { 0, 412 }, { 0, 460 }, { { 0, cinnabar }, { 1, lamplight } } });
        paintBank({ { -20, 448 }, { 110, 458 }, { 238, 466 }, { 256, 520 }, { 246, 560 }, { 300, 605 }, { 400, 650 } },
            dark.mixed(light.flanks, 0.22));
        for (int cleft = 0; cleft < 14; ++cleft) {
            pen.enter({ 70 + 165 * chance(cleft, seed, 7), 470 + 80 * chance(cleft, seed, 8) }, 1, 0.6 + chance(cleft));
            pen.outline("M0 0 L-7 14 L-4 30 L-10 52 L2 28 L0 14 L9 2 Z").fill(dark.faded(0.55)).leave();
        }
        for (const auto& [x, y, size] :
            { std::tuple(14.0, 490.0, 70.0), { 52.0, 496.0, 54.0 }, { 226.0, 500.0, 46.0 } })
            paintFir({ x, y }, size);
        paintBank({ { -20, 520 }, { 70, 528 }, { 150, 575 }, { 190, 615 }, { 270, 650 } }, dark);
    }

    // Seven tiers from 0.1 to 0.88 of the height. They narrow towards the top but keep the same
    // depth: at a height of 70 the lowest reaches 21 to each side, the highest 2.8.
    void paintFir(Point foot, double height)
    {
        for (double part = 0.1; part < 0.9; part += 0.13) {
            pen.enter({ foot.x, foot.y - height * part }, height * (1 - part) / 30, height / 40);
            pen.outline("M-10 0 Q-3 -3 0 -11 Q3 -3 10 0 Q0 -2 -10 0 Z").fill(dark).leave();
        }
        pen.line({ foot, { foot.x, foot.y - height / 2 } }).stroke(dark, 2.5);
    }

    // The origin is the foot of the pole, and the cloth flies to the left, over the river. The
    // sign is written within the same scaled and tilted space, so it follows the cloth.
    void paintBanner(Point foot, double size, const char* sign)
    {
        pen.enter(foot, size, size, -4);
        pen.outline("M0 0 L0 -132 M-2 -130 L0 -140 L2 -130").stroke(dark, 2);
        pen.outline(
            "M0 -126 C-18 -133 -36 -118 -58 -124 L-51 -114 L-60 -106 L-52 -98 L-60 -88 L-53 -80 C-34 -75 -18 -90 "
            "0 -82 Z");
        pen.fill({ {}, { -60, -8 },
            { { 0, vermilion }, { 0.3, cinnabar.lit(1.05) }, { 0.65, vermilion.lit(0.8) }, { 1, cinnabar } } });
        pen.stroke(dark, 0.8).writing(sign, { -43, -119, 32, 30 }, brushFont).fill(paleGold).leave();
    }

    // The spear has a nested space of its own at the hand, hence the two leaves at the end. The
    // man's number varies its length and tilt.
    void paintSoldier(Point foot, double size, int man, const Color& color)
    {
        pen.enter(foot, size, size);
        pen.outline(
            "M-6 6 L-7 -12 L-5 -20 L-8 -28 L-3 -32 L-4 -36 Q-4 -41 0 -42 L1 -47 L2 -42 Q5 -40 5 -35 L3 -32 L8 -28 "
            "L6 -19 L9 -10 L6 6 Z");
        pen.fill(color).enter({ -9, 0 }, 1, 0.9 + 0.25 * chance(man, 1), -9 * chance(man, 2));
        pen.outline("M-.6 0 L-.6 -66 L-2 -68 L0 -78 L2 -68 L.6 -66 L.6 0 Z").fill(color).leave().leave();
    }

    void paintArmy()
    {
        // The origin moves to the right edge, so positions to the left are negative and the army
        // stays at that side whatever the width.
        pen.enter({ width, 0 });
        const auto far = dark.mixed(light.haze, 0.3);
        paintBanner({ -150, 545 }, 0.8, "將");
        // The square term bends the row along the bank that is painted next and covers the feet.
        // Man 19 stands at -209 and about 555, where the bank passes -205 and 553.
        for (int man = 0; man < 20; ++man)
            paintSoldier({ man * -11.0, 508 + man * man * 0.13 + 4 * chance(man) }, 0.72, man, far);
        paintBank({ { 20, 500 }, { -100, 516 }, { -205, 553 }, { -262, 604 }, { -370, 650 } }, far);
        paintBanner({ -34, 575 }, 1.55, "帥");
        // The numbers start at 40 so that these men don't repeat the spears of the row behind.
        for (int man = 0; man < 10; ++man)
            paintSoldier({ man * -19.0, 566 + man * man * 0.45 + 4 * chance(man) }, 1.15, man + 40, dark);
        paintBank({ { 20, 560 }, { -90, 572 }, { -185, 604 }, { -270, 650 } }, dark);
        pen.leave();
    }

    Pen& pen;
    const double width;
    const Daylight& light;
    const int seed;
    const Color dark;
};

}

Ref<Picture> paintVista(int width, int height, const Daylight& light, int seed)
{
    const auto picture = make<Picture>(width, height, false);
    // The height alone sets the scale, and the width is converted with it: 1920 by 1080 is painted
    // at 1.6875 on a layout about 1138 wide.
    const double scale = height / vistaHeight;
    Pen pen(*picture);
    VistaPainter(pen.enter({}, scale, scale), width / scale, light, seed).paint();
    return picture;
}

void inkWriting(Pen& pen, std::string_view text, const Rectangle& area)
{
    // The wide gold line goes first, then the thin black one, then the fill. In another order the
    // gold would cover the letters. Both widths follow the area's height.
    pen.writing(text, area, brushFont).stroke(paleGold.lit(1.4), area.height / 26).stroke(ink, area.height / 90);
    pen.fill(upright(area, ebony, 1, 0.3));
}

}
