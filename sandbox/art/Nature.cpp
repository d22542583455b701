/*
 * Paints mountains, plants, fields, waves and boats with the caller's pen. A mountain is three
 * summits, each built from a noisy skyline that is filled, shaded on its right and then outlined.
 * The small elements are mostly fixed outlines, moved to their foot and scaled, and their strokes
 * overlap in painting order. Variety comes from the seed alone, with a different second number for
 * each independent choice.
 */
#include "Nature.h"

#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr Color leafInk = Color::of(0x16281E);

/** From the left foot over the top, which is the middle point, to the right foot. */
std::vector<Point> skyline(Point foot, double height, double halfWidth, int seed)
{
    // Taller summits get more points: 14 steps a side below a height of 70, 28 from there up to
    // 140. The total is odd, 29 or 57, so that one point is exactly in the middle.
    const int steps = 14 * (1 + int(height / 70));
    const double lean = (chance(seed, 1) - 0.5) * 0.4 * halfWidth;
    std::vector<Point> points;
    for (int step = -steps; step <= steps; ++step) {
        const double aside = double(step) / steps, away = std::abs(aside);
        // The bell is 1 in the middle and 0 at both feet. The lean is multiplied by it, so the top
        // moves sideways while the feet stay put.
        const double bell = std::pow(1 - std::pow(away, 1.45), 1.7);
        // The factor away * (1 - away) is zero at the top and at the feet, so the crags change
        // neither the summit's height nor its base.
        const double crags = 1.5 * away * (1 - away) * (ridges(aside * 4.5 + 9, 0, height < 70 ? 2 : 4, seed) - 0.5);
        points.push_back({ foot.x + aside * halfWidth + lean * bell, foot.y - height * std::max(0.0, bell + crags) });
    }
    return points;
}

/** A line that runs down a slope from this point, with small turns. */
std::vector<Point> gully(Point from, double drop, double drift, int seed)
{
    // Drift is a share of the drop: with a drop of 100 and a drift of 0.1, the line ends 10 to the
    // right, give or take the noise.
    constexpr int steps = 6;
    std::vector<Point> points { from };
    for (int step = 1; step <= steps; ++step)
        points.push_back({ from.x + drop * (drift * step / steps + 0.16 * (chance(seed, step, 2) - 0.5)),
            from.y + drop * step / steps });
    return points;
}

void paintSummit(Pen& pen, Point foot, double height, double halfWidth, const Rock& rock, int seed)
{
    const auto edge = skyline(foot, height, halfWidth, seed);
    // This iterator is used until the end of the method, so edge must not be changed after this.
    const auto top = edge.begin() + std::ssize(edge) / 2;
    // Makes a colour fade out down the slope. It vanishes at 95% of the way, before the foot, so
    // that the mountain has no hard lower edge.
    const auto fading = [&](const Color& color) {
        return Shade { { 0, top->y }, { 0, foot.y },
            { { 0, color.faded(rock.clearness) }, { 0.55, color.faded(0.7 * rock.clearness) },
                { 0.95, color.faded(0) } } };
    };
    // The line grows with the summit and reaches its limit of 1.4 at a height of 91.
    const double line = std::min(1.4, 0.7 + height / 130);
    pen.line(edge, true)
        .fill({ { 0, top->y }, { 0, foot.y },
            { { 0.08, rock.top }, { 0.45, rock.flank }, { 0.78, rock.foot.faded(0.95) }, { 1, rock.foot.faded(0) } } });

    // The shaded area runs down the gully, then from the right foot back up the skyline to the
    // top. The reversed range includes the top itself, which closes the shape.
    auto shade = gully(*top, height, 0.14, seed);
    shade.insert(shade.end(), edge.rbegin(), std::make_reverse_iterator(top));
    pen.line(shade, true).fill(fading(Color::of(0x10283C, 0.36)));
    // The starts are counted for a skyline of 29 points and stretched for longer ones: with 57
    // points, 6 becomes 11 and -6 becomes -11. This needs the signed std::ssize, as an unsigned
    // size would spoil the negative starts.
    for (const int start : { -6, -3, 3, 6 }) {
        const auto from = top[start * std::ssize(edge) / 29];
        pen.curve(gully(from, (foot.y - from.y) * 0.7, start < 0 ? 0.1 : -0.05, seed + start))
            .stroke(fading(start < 0 ? paleGold.faded(0.45) : leafInk.faded(0.4)), line * 0.8);
    }
    pen.line(edge).stroke(fading(leafInk.faded(0.9)), line);
}

void paintGroundShadow(Pen& pen, Point foot, double height)
{
    // The oval reaches from 0.3 of the height on the left to 0.55 on the right, away from the
    // light. Trees call this first, so that they stand on top of it.
    pen.oval({ foot.x - height * 0.3, foot.y - height * 0.12, height * 0.85, height * 0.26 }).fill(leafInk.faded(0.22));
}

}

void paintMountain(Pen& pen, Point foot, double height, const Rock& rock, int seed)
{
    const double halfWidth = height * rock.spread * (0.85 + 0.3 * chance(seed, 3));
    const double side = chance(seed, 4) < 0.5 ? -1 : 1;
    // The summits are painted from back to front: one of 0.68 of the height behind, the main one,
    // then one of 0.52 on the other side in front. Their feet are 2 pixels apart in the same
    // order.
    paintSummit(pen, { foot.x + side * halfWidth * 0.42, foot.y - 2 }, height * 0.68, halfWidth * 0.62, rock, seed + 1);
    paintSummit(pen, foot, height, halfWidth, rock, seed);
    // The front summit's top is blended towards the flank, so a low summit before a snowy peak
    // isn't pure white.
    const Rock lower { rock.top.mixed(rock.flank, 0.55), rock.flank, rock.foot, rock.spread, rock.clearness };
    paintSummit(pen, { foot.x - side * halfWidth * 0.36, foot.y + 2 }, height * 0.52, halfWidth * 0.6, lower, seed + 2);
}

void paintPine(Pen& pen, Point foot, double height, int seed)
{
    const auto needles = Color::of(0x2C6448).mixed(Color::of(0x4C7C48), chance(seed, 4));
    paintGroundShadow(pen, foot, height);
    // The outlines below are in sixteenths of the height, with up as negative y. The tip is at
    // -18, so a pine of height 32 rises 36 above its foot.
    pen.enter(foot, height / 16, height / 16);
    pen.outline("M0 0 L0 -4").stroke(Color::of(0x4A301C), 1.6);
    pen.outline("M0 -18 L3.2 -12 L1.8 -12 L4.6 -7.5 L3 -7.5 L5.8 -2.6 Q0 -1.4 -5.8 -2.6 L-3 -7.5 L-4.6 -7.5 L-1.8 -12 "
                "L-3.2 -12 Z");
    pen.fill({ { -4, 0 }, { 4, 0 }, { { 0, needles.lit(1.25) }, { 1, needles.lit(0.65) } } });
    pen.stroke(leafInk.faded(0.65), 0.7).leave();
}

void paintLeafTree(Pen& pen, Point foot, double height, int seed)
{
    // For example, 0.03 gives pink leaves, 0.07 gold ones, and 0.1 or more a green that a second
    // draw mixes.
    const double kind = chance(seed, 12);
    const auto leaves = kind < 0.05 ? Color::of(0xE8A0A4)
        : kind < 0.1                ? Color::of(0xC8A040)
                                    : Color::of(0x3C7C48).mixed(Color::of(0x74A048), chance(seed, 4));
    paintGroundShadow(pen, foot, height);
    pen.enter(foot, height / 16, height / 16);
    pen.outline("M0 0 L0 -5").stroke(Color::of(0x4A301C), 1.8);
    pen.outline("M-4 -3.5 C-9 -4 -8 -10 -5 -10.5 C-5 -16 4 -17 5 -11 C9 -10 8.5 -4 4 -3.5 Q0 -2.4 -4 -3.5 Z");
    pen.fill({ { -3, -13 }, { 8, -5 }, { { 0, leaves.lit(1.3) }, { 0.5, leaves }, { 1, leaves.lit(0.6) } }, true });
    pen.stroke(leafInk.faded(0.6), 0.7).leave();
}

void paintTuft(Pen& pen, Point foot)
{
    pen.enter(foot).outline("M-2 0 L-4 -3 M0 0 L0 -4.5 M2 0 L4 -3").stroke(leafInk.faded(0.25), 0.9).leave();
}

void paintDune(Pen& pen, Point foot, double halfWidth)
{
    const auto shade = Color::of(0x8A6030);
    pen.enter(foot, halfWidth / 30, halfWidth / 30);
    pen.outline("M0 -10 C12 -9 18 -2 32 1 L-4 3 C6 -2 -4 -5 0 -10 Z");
    pen.fill({ { 0, -10 }, { 0, 3 }, { { 0, shade.faded(0.5) }, { 1, shade.faded(0) } } });
    pen.outline("M-32 1 C-18 -1 -10 -10 0 -10 C12 -9 18 -2 32 1").stroke(shade.faded(0.5), 0.9).leave();
}

void paintPlot(Pen& pen, Point middle, Point size, int seed)
{
    constexpr Color crops[] { Color::of(0xD4C068), Color::of(0xA8C068), Color::of(0x84AC5C), Color::of(0xC0B468) };
    // Turns shares of the plot, from -0.5 to 0.5, into a slanted place. For a size of { 40, 20 },
    // the top left corner is at (-25, -10) from the middle and the bottom left one at (-15, 10).
    const auto at = [&](double across, double down) {
        return Point { middle.x + across * size.x + down * size.y * 0.5, middle.y + down * size.y };
    };
    pen.line({ at(-0.5, -0.5), at(0.5, -0.5), at(0.5, 0.5), at(-0.5, 0.5) }, true);
    // The index relies on chance staying below 1: 0.6 picks crop 2, but 1 would read past the four
    // colours.
    pen.fill(crops[int(chance(seed, 13) * 4)].faded(0.75)).stroke(Color::of(0x56602C, 0.45), 0.9);
    for (const double furrow : { -0.3, -0.1, 0.1, 0.3 })
        pen.line({ at(furrow, -0.35), at(furrow, 0.35) }).stroke(leafInk.faded(0.13), 0.8);
}

void paintWave(Pen& pen, Point foot, double radius, const Color& color)
{
    // The outline spans 20 units to each side, so the wave is four times as wide as its radius.
    pen.enter(foot, radius / 10, radius / 10);
    pen.outline("M-20 2 Q-12 2 -9 -3 Q-5 3 1 -5 Q5 3 11 -3 Q13 2 20 2 M-10 6 Q0 3 10 6").stroke(color, 1.1).leave();
}

void paintJunk(Pen& pen, Point foot, double height)
{
    // The hull is painted last, to cover the lower ends of the mast and sails.
    pen.enter(foot, height / 30, height / 30);
    pen.outline("M-20 2 Q0 6 22 1").stroke(white.faded(0.5), 1.2);
    pen.outline("M-2 -29 L10 -25 Q14 -15 11 -7 L-3 -7 Z M-13 -20 L-6 -18 L-5 -7 L-13 -8 Z").fill(Color::of(0xE0B070));
    pen.stroke(ink.faded(0.8), 0.8);
    pen.outline("M-2 -31 L-2 -4 M-2 -22 L12 -19 M-2 -15 L12 -13 M-13 -14 L-5 -13").stroke(ink.faded(0.7), 0.8);
    pen.outline("M-18 -7 Q0 -2 17 -9 L13 1 Q0 4 -12 1 Z").fill(Color::of(0x6A3C20)).stroke(ink, 0.9).leave();
}

}
