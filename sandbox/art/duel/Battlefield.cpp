/*
 * Paints the background of a duel from back to front: sky, mountains and ground, then one of three
 * places, then dark rocks and grass in front. The places stand on the ground around a common
 * horizon and share helpers for banners, trees and shading. Colours are mixed towards the sky's
 * haze according to distance. Random values come from one running count together with the field's
 * seed, so the order of painting calls also decides what the details look like.
 */
#include "Battlefield.h"

#include "Nature.h"
#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

// The horizon is where the ground begins. Buildings, banners, shores and trees are placed relative
// to it.
constexpr double width = Battlefield::width, height = Battlefield::height, horizon = 372;
constexpr auto timber = Color::of(0x5A3A26), tiles = Color::of(0x39404A), leaves = Color::of(0x2C4A32),
               masonry = Color::of(0x8A7C6C);

class FieldPainter {
public:
    FieldPainter(Pen& pen, const Battlefield& field)
        : pen(pen)
        , field(field)
    {
    }

    // The ground has to follow the mountains because it covers their feet, and the place has to
    // follow the ground it stands on.
    void paint()
    {
        sky();
        mountains();
        ground();
        if (field.place == Battlefield::Place::camp)
            camp();
        else if (field.place == Battlefield::Place::river)
            river();
        else
            cityGate();
        foreground();
    }

private:
    // Each call takes the next number. Adding, removing or moving a call changes all random
    // details painted after it, even in other methods.
    double any() { return chance(++draws, 0, field.seed); }
    /** What lies far away is paler. */
    Color hazy(const Color& color, double distance = 0.25) const
    {
        // At distance 0 the colour stays as it is, and at 1 only haze is left.
        return color.mixed(field.sky.mixed(paleGold, 0.6), distance);
    }
    // Works on the path that was drawn last, so it must directly follow it. The shading spans that
    // path's own extent, lighter above and darker below.
    void solid(const Color& color) { pen.fill(upright(pen.extent(), color, 1.15, 0.72)).stroke(ink.faded(0.35), 1); }
    // A unit circle stretched to size, with a gradient that is clear at its rim. So across and
    // down are radii: 70 makes a blot 140 wide.
    void blot(Point at, double across, double down, const Color& color)
    {
        pen.enter(at, across, down).oval({ -1, -1, 2, 2 });
        pen.fill({ {}, { 1, 0 }, { { 0, color }, { 1, color.faded(0) } }, true }).leave();
    }

    Color haze() const { return field.sky.mixed(paleGold, 0.75); }

    void sky()
    {
        pen.box({ 0, 0, width, height })
            .fill({ {}, { 0, horizon - 60 }, { { 0, field.sky.lit(0.85) }, { 1, haze() } } });
        pen.oval({ width * 0.68, 104, 64, 64 }).shadow(paleGold, 44).fill(paleGold.lit(1.5)); // below the life bars
        for (int i = 0; i < 26; ++i)
            blot({ any() * width, 20 + any() * 190 }, 90 + any() * 130, 6 + any() * 10, paleGold.faded(0.3));
    }

    /** The nearer a range, the lower and clearer it is. */
    void mountains()
    {
        // From far to near, the feet lie at 352, 374 and 396 and the basic heights are 235, 180
        // and 125. The nearer two stand below the horizon, where the ground later covers them.
        for (int range = 0; range < 3; ++range) {
            const double clear = 0.3 + 0.24 * range, foot = horizon - 20 + 22 * range;
            const Rock rock { haze().mixed(field.hills.mixed(greenPeak.top, 0.5), clear),
                haze().mixed(field.hills, clear), haze().mixed(field.hills, clear / 2), 0.85, clear * clear };
            // The first mountain starts up to 60 outside the picture so that no gap shows at the
            // left edge. The last argument takes a number from the same count as any().
            for (double x = -60 * any(); x < width + 80; x += 120 + 70 * any())
                paintMountain(pen, { x, foot }, (235 - 55 * range) * (0.6 + 0.5 * any()), rock, ++draws);
            pen.box({ -60, foot - 24, width + 120, 40 }).shadow(haze().faded(0.55), 24);
        }
    }

    /** Things on the ground get larger towards the viewer. */
    void ground()
    {
        pen.box({ 0, horizon, width, height - horizon });
        pen.fill({ { 0, horizon }, { 0, height },
            { { 0, hazy(field.soil, 0.5) }, { 0.45, field.soil }, { 1, field.soil.lit(0.6) } } });
        for (int i = 0; i < 700; ++i) {
            // The power crowds things towards the horizon: a random 0.5 becomes about 0.33. The
            // same value sets the size, so what lies lower is also larger.
            const double near = std::pow(any(), 1.6), size = 0.25 + 1.2 * near;
            const Point at { any() * width, horizon + 8 + near * (height - horizon) };
            // The first 330 are soft patches, the next 230 stones and the remaining 140 grass, so
            // stones lie on the patches and grass grows over both.
            if (i < 330) {
                blot(at, 70 * size, 8 * size, (i % 2 ? ink : paleGold).faded(0.13));
            } else if (i < 560) {
                const double stone = (2 + 5 * any()) * size;
                pen.oval({ at.x, at.y, stone * 1.6, stone * 0.7 });
                solid(field.soil.mixed(masonry, 0.6));
            } else if (std::abs(at.y - Battlefield::standY) > 34) { // no grass where the fighters stand
                tuft(at, 13 * size, hazy(leaves.mixed(field.soil, 0.4), 0.4 * (1 - near)));
            }
        }
    }

    void tuft(Point at, double size, const Color& color)
    {
        // Seven blades fan out from a narrow root: the tips spread by 0.22 of the size per blade,
        // the roots by 0.06. Each blade takes one random value, for its height.
        for (int blade = -3; blade <= 3; ++blade) {
            const double tall = size * (0.6 + 0.6 * any()), out = blade * size * 0.22,
                         root = at.x + blade * size * 0.06;
            pen.curve(
                   { { root - size * 0.04, at.y }, { root + out * 0.4, at.y - tall * 0.6 }, { root + out, at.y - tall },
                       { root + out * 0.4 + size * 0.07, at.y - tall * 0.5 }, { root + size * 0.05, at.y } })
                .fill(color);
        }
    }

    void banner(Point foot, double size, const Color& color, const char* sign)
    {
        // The shadow is painted before the pen is moved and scaled, so it has to apply the size
        // itself.
        blot(foot, 26 * size, 5 * size, ink.faded(0.4));
        pen.enter(foot, size, size);
        pen.outline("M-2 0 L-1.5 -190 L0 -204 L1.5 -190 L2 0 Z");
        solid(timber);
        pen.outline("M2 -184 C22 -190 40 -176 62 -182 L56 -168 L66 -156 L57 -144 L67 -130 L58 -120 L66 -104 "
                    "C42 -98 24 -112 2 -106 Z");
        solid(color);
        // The gold border still uses the cloth's path. It must come before the writing, which
        // replaces that path.
        pen.stroke(gold.faded(0.8), 1.6).writing(sign, { 10, -168, 42, 46 }, clearFont).fill(paleGold);
        pen.leave();
    }

    void pine(Point foot, double size, double distance)
    {
        // The trunk leans to the right. On the right half of the field a negative scale mirrors
        // the tree, so pines on both sides lean inwards.
        pen.enter(foot, size * (foot.x > width / 2 ? -1 : 1), size);
        pen.outline("M-9 0 C-2 -50 -14 -90 8 -170 L12 -168 C0 -100 12 -50 9 0 Z").fill(hazy(timber.lit(0.7), distance));
        for (int bough = 0; bough < 7; ++bough) {
            // Boughs alternate between a long side and one 0.6 as long, and they shorten with
            // height: the first ends at 62, the second at -33, the last at 20.
            const Point tip { (bough % 2 ? -0.6 : 1) * (62 - bough * 7), -78.0 - bough * 17 };
            pen.line({ { 0, tip.y + 16 }, tip }).stroke(hazy(timber.lit(0.6), distance), 3);
            for (int clump = 0; clump < 22; ++clump) {
                // One value shapes the whole clump: the higher it sits, the lighter it is and the
                // closer it keeps to the bough's end, which rounds the foliage.
                const double high = any();
                pen.oval({ tip.x - 12 + (any() - 0.5) * 58 * (1.1 - high), tip.y - high * 15, 24, 8 });
                pen.fill(hazy(leaves.lit(0.6 + 0.55 * high), distance));
            }
        }
        pen.leave();
    }

    void tent(Point foot, double size)
    {
        pen.enter(foot, size, size);
        pen.outline("M-62 0 L-56 -52 L56 -52 L62 0 Z");
        solid(hazy(paper.lit(0.9)));
        pen.outline("M-16 0 L0 -46 L16 0 Z").fill(hazy(ebony));
        pen.outline("M-68 -46 Q-24 -66 0 -104 Q24 -66 68 -46 Z");
        solid(hazy(paper));
        pen.outline("M-67 -47 L67 -47").stroke(hazy(cinnabar), 5);
        pen.leave();
    }

    void camp()
    {
        // All tents come before the palisade, which then stands in front of them.
        for (const auto& [x, size] : { std::pair(130.0, 1.0), { 830.0, 1.1 }, { 300.0, 0.8 }, { 665.0, 0.8 } })
            tent({ x, horizon + 8 }, size);
        tent({ width / 2, horizon + 14 }, 1.45);
        for (double x = -4; x < width; x += 9) {
            // Leaves a gap of 96 to both sides of the middle, measured from the stake's centre.
            // The large tent's walls reach about 90 there and so fit into it.
            if (std::abs(x + 4 - width / 2) < 96)
                continue;
            const double top = horizon - 14 - any() * 9, foot = horizon + 28;
            pen.line({ { x, foot }, { x, top }, { x + 4, top - 9 }, { x + 8, top }, { x + 8, foot } }, true);
            solid(hazy(timber.lit(0.9 + 0.25 * any()), 0.2));
        }
        // The rails end at the same gap: one runs from the left edge up to it, the other from its
        // far side to the right edge.
        for (const double x : { 0.0, width / 2 + 96 }) {
            pen.box({ x, horizon + 4, width / 2 - 96, 4 });
            solid(hazy(timber.lit(0.7), 0.15));
        }
        banner({ 378, horizon + 32 }, 0.75, hazy(cinnabar, 0.15), "武");
        banner({ 580, horizon + 32 }, 0.75, hazy(cinnabar, 0.15), "演");
        banner({ 46, horizon + 84 }, 1.45, Color::of(0x28508C), "帥");
        banner({ 858, horizon + 84 }, 1.45, vermilion, "將");
    }

    void river()
    {
        const auto water = field.sky.mixed(field.hills, 0.4);
        // The far shore runs from right to left and the near one from left to right, so that the
        // outline closes without crossing itself.
        std::vector<Point> bank { { width + 20, horizon - 2 }, { -20, horizon - 2 } };
        for (double x = -20; x <= width + 20; x += 8)
            bank.push_back({ x, horizon + 44 + 34 * ridges(x / 170, 3, 3, field.seed) });
        pen.line(bank, true).stroke(field.soil.lit(0.6), 4);
        pen.fill({ { 0, horizon }, { 0, horizon + 70 }, { { 0, hazy(water, 0.7) }, { 1, water } } });
        for (int i = 0; i < 130; ++i) {
            const double near = any();
            pen.oval({ any() * width, horizon + 2 + near * 48, 14 + 50 * near, 1.4 }).fill(white.faded(0.4));
        }
        for (const auto& [x, size] : { std::pair(560.0, 0.9), { 400.0, 0.5 } }) {
            pen.enter({ x, horizon + 24 * size }, size, size);
            pen.outline("M-52 -14 Q0 -4 56 -18 L40 0 L-40 0 Z M-1 -9 L-1 -92 L1 -92 L1 -9 Z").fill(hazy(timber));
            pen.outline("M-22 -20 L-16 -76 L22 -90 Q40 -50 34 -20 Z");
            solid(hazy(cinnabar, 0.4));
            pen.leave();
        }
        // Starts at 2 because the first two points belong to the far shore, and grass is wanted on
        // the near one. The random step makes the tufts irregular.
        for (std::size_t i = 2; i < bank.size(); i += 1 + std::size_t(any() * 6))
            tuft({ bank[i].x, bank[i].y + 5 }, 14 + 18 * any(), hazy(leaves.lit(1.1), 0.2));
        // The larger a pine, the less haze it gets, which brings it nearer to the viewer.
        pine({ 150, horizon + 76 }, 1.15, 0.28);
        pine({ 30, horizon + 104 }, 2.1, 0.04);
        pine({ 925, horizon + 96 }, 1.8, 0.08);
    }

    void wall(const Rectangle& area)
    {
        for (double x = area.x; x < area.x + area.width - 10; x += 24) {
            pen.box({ x, area.y - 11, 15, 12 });
            solid(hazy(masonry));
        }
        pen.box(area);
        solid(hazy(masonry, 0.18));
        // Bricks are cut off at the wall's edges. Odd rows start 11 outside it, and on a wall 96
        // high the eleventh row would reach down to 99. The clip must be lifted again, or later
        // painting would be cut off too.
        pen.clip();
        for (int row = 0; row * 9 < area.height; ++row)
            for (double x = area.x - row % 2 * 11; x < area.x + area.width; x += 22)
                pen.box({ x, area.y + row * 9, 22, 9 }).fill(ink.faded(0.13 * any())).stroke(ink.faded(0.12), 0.8);
        pen.unclip();
    }

    /** One storey with its pillars and its swept roof. */
    void storey(Point foot, double size)
    {
        pen.enter(foot, size, size);
        pen.box({ -78, -38, 156, 38 }).fill(hazy(ebony, 0.15));
        // Seven pillars, 25 apart, fill the width exactly, from -78 to 78. The six gaps between
        // them get a window each, hence the test.
        for (int pillar = 0; pillar < 7; ++pillar) {
            if (pillar < 6)
                pen.box({ -67.0 + pillar * 25, -26, 9, 14 }).fill(gold.faded(0.7));
            pen.box({ -78.0 + pillar * 25, -38, 6, 38 }).fill(hazy(vermilion, 0.15));
        }
        pen.outline("M-116 -46 Q-84 -42 -60 -70 L60 -70 Q84 -42 116 -46 Q104 -32 84 -32 L-84 -32 Q-104 -32 -116 -46 Z");
        solid(hazy(tiles, 0.15));
        for (int rib = -9; rib <= 9; ++rib)
            pen.line({ { rib * 6.4, -69 }, { rib * 9.6, -33 } }).stroke(ink.faded(0.25), 1);
        pen.outline("M-68 -78 L-60 -70 L60 -70 L68 -78").stroke(hazy(bronze), 3);
        pen.leave();
    }

    void cityGate()
    {
        const double foot = horizon + 24, centre = width / 2;
        // Buildings and banners come before the walls, which hide the lower ends of the banner
        // poles.
        for (const double x : { 110.0, 850.0 })
            storey({ x, foot - 100 }, 0.62);
        // The upper storey comes first, so that the roof of the lower one covers its foot.
        storey({ centre, foot - 204 }, 0.9);
        storey({ centre, foot - 138 }, 1.2);
        for (const double x : { 230.0, 300.0, 650.0, 720.0 })
            banner({ x, foot - 90 }, 0.42, hazy(cinnabar, 0.15), "守");
        wall({ 0, foot - 96, width, 96 });
        wall({ centre - 127, foot - 132, 254, 138 });
        // From here the origin is the foot of the gate. The road is painted before leaving, since
        // it starts at the gate's width and spreads towards the viewer.
        pen.enter({ centre, foot + 6 });
        pen.outline("M-44 0 L-44 -58 C-44 -108 44 -108 44 -58 L44 0 Z").stroke(hazy(masonry.lit(0.6)), 12);
        solid(hazy(vermilion.lit(0.7), 0.12));
        pen.outline("M0 0 L0 -95").stroke(ink.faded(0.6), 2);
        // Eight studs in a row and six rows: the remainder gives the column, the integer quotient
        // the row. Stud 47 is the last of the bottom row.
        for (int stud = 0; stud < 48; ++stud)
            pen.oval({ -37.0 + stud % 8 * 10.2, -66.0 + stud / 8 * 11, 3, 3 }).fill(gold.faded(0.8));
        pen.outline("M-44 0 L44 0 L330 250 L-330 250 Z"); // the road
        pen.fill({ {}, { 0, 220 }, { { 0, paleGold.faded(0.25) }, { 1, paleGold.faded(0) } } }).leave();
        blot({ centre, foot + 4 }, width, 16, ink.faded(0.3));
        banner({ 40, horizon + 92 }, 1.5, Color::of(0x28508C), "攻");
        banner({ 856, horizon + 92 }, 1.5, vermilion, "守");
    }

    /** Dark and near, so that the light lies on the fighters. */
    void foreground()
    {
        for (const double side : { 1.0, -1.0 }) {
            // The origin is a lower corner of the picture. At the right one the rocks are mirrored
            // and only 0.8 as high, so the sides don't look alike.
            pen.enter({ side > 0 ? 0 : width, height }, side, side > 0 ? 1 : 0.8);
            pen.outline("M0 0 L0 -66 L34 -78 L78 -56 L96 -28 L138 -22 L166 0 Z");
            solid(masonry.mixed(field.soil, 0.4).lit(0.42));
            for (int i = 0; i < 12; ++i)
                tuft({ any() * 260, 4 }, 26 + 34 * any(), leaves.lit(0.45 + 0.3 * any()));
            pen.leave();
        }
        // Darkens the rim of the whole picture. The middle stays clear up to 0.55 of the radius,
        // which reaches 170 beyond the side edges, so the ink isn't at full strength halfway down
        // the sides.
        pen.box({ 0, 0, width, height });
        pen.fill({ { width / 2, 380 }, { width + 170, 380 }, { { 0.55, ink.faded(0) }, { 1, ink.faded(0.5) } }, true });
    }

    Pen& pen;
    const Battlefield& field;
    int draws = 0;
};

}

// Paints in the battlefield's own units, so any scaling must already be set on the pen. A new
// painter for each call starts the random count afresh.
void paintBattlefield(Pen& pen, const Battlefield& field) { FieldPainter(pen, field).paint(); }

}
