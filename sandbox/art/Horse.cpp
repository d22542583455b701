/*
 * Draws the horse and its rider as a set of thick round-ended strokes in three dimensions. For a
 * given phase, bodyOf places the strokes relative to the horse, regardless of heading. Then
 * paintHorse turns them to the heading, sorts them from far to near and paints them over one
 * another, each with a dark rim and a highlight.
 */
#include "Horse.h"

#include "runtime/art/Pen.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

#include <cairo.h>
#include <numbers>

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

// A place relative to the horse: along its body, across it and above the ground. At heading 3, a
// positive aside is the side nearer to the viewer.
struct Spot {
    double ahead;
    double aside;
    double high;
};

struct Limb {
    std::vector<Spot> spots;
    double thick;
    Color color;
};

constexpr auto coat = Color::of(0x8A4E2A), dark = Color::of(0x2E1A14), cloth = Color::of(0xB5331F);

std::vector<Limb> bodyOf(double phase)
{
    // One phase is a full turn, so 0 and 1 give the same pose and the gallop can loop. The body
    // rises and falls by 2.5.
    const double turn = phase * 2 * std::numbers::pi, lift = 2.5 * std::sin(turn);
    std::vector<Limb> limbs {
        { { { -13, 0, 25 + lift }, { 13, 0, 26 + lift } }, 15, coat },
        { { { 13, 0, 28 + lift }, { 24, 0, 43 + lift } }, 9, coat },
        { { { 18, 0, 39 + lift }, { 24, 0, 48 + lift } }, 4, dark }, // mane
        { { { 24, 0, 44 + lift }, { 34, 0, 37 + lift } }, 6.5, coat },
        { { { -18, 0, 29 + lift }, { -27, 0, 27 - lift }, { -34, 0, 18 - 2 * lift } }, 4.5, dark },
        { { { 0, 0, 33 + lift }, { -1, 0, 36 + lift } }, 14, Color::of(0x3A5E78) }, // saddle cloth
        { { { 0, 0, 39 + lift }, { 2, 0, 52 + lift } }, 11, cloth },
        { { { 3, 0, 61 + lift }, { 3.4, 0, 61.4 + lift } }, 10, Color::of(0xE0B48A) },
        { { { 2, 0, 65 + lift }, { 3, 0, 66 + lift } }, 10, Color::of(0xB8A060) },
        { { { 2, 0, 70 + lift }, { -3, 0, 76 + lift } }, 3, cloth },
        { { { -5, -4, 40 + lift }, { -7, -5, 78 + lift } }, 2, dark },
        { { { 26, 0, 46 + lift }, { 33, 0, 40 + lift } }, 2, paper },
        { { { 21, -3, 47 + lift }, { 20, -4, 52 + lift } }, 3, dark },
        { { { 21, 3, 47 + lift }, { 20, 4, 52 + lift } }, 3, dark },
        { { { -9, -7, 71 + lift }, { -20, -11, 70 + 2 * lift }, { -26, -15, 73 - lift } }, 9, cloth },
    };
    for (const double side : { -1.0, 1.0 })
        for (const bool front : { false, true }) {
            // Front and hind legs are 2.5 radians apart, and the left and right ones are slightly
            // out of step. The bend is above zero just while the pair swings forward, which lifts
            // the hoof from 2 up to 9. On the way back it stays at 2.
            const double swing = std::sin(turn + (front ? 0.9 : 3.4) + side * 0.45),
                         bend = std::max(0.0, std::cos(turn + (front ? 0.9 : 3.4)));
            const double hip = front ? 11 : -12;
            limbs.push_back({ { { hip, side * 4, 21 + lift }, { hip + 7 * swing, side * 4, 12 + 3 * bend },
                                  { hip + 15 * swing - 5 * bend, side * 4, 2 + 7 * bend } },
                4.6, coat.lit(side < 0 ? 0.7 : 0.95) });
        }
    for (const double side : { -1.0, 1.0 })
        limbs.push_back({ { { 1, side * 6, 38 + lift }, { 7, side * 7, 28 + lift } }, 5, Color::of(0x3A2A26) });
    return limbs;
}

}

Ref<Picture> paintHorse(int heading, double phase)
{
    constexpr double tilt = 0.5; // the foreshortening of the ground
    // Never quite from the front or from behind, where a horse is hard to recognise.
    const double angle = (60 - 30 * (heading - 1)) * std::numbers::pi / 180;
    // A larger depth is nearer to the viewer and lower in the picture. The angle is 60 degrees at
    // heading 1, 0 at heading 3 and -60 at heading 5.
    const auto depth = [&](const Spot& spot) { return spot.ahead * std::sin(angle) + spot.aside * std::cos(angle); };
    const auto shown = [&](const Spot& spot) {
        // The ground below the horse's middle is at (50, 84). At heading 3, the spot { 24, 0, 48 }
        // appears at x = 74 and y = 84 - 41.28 = 42.72.
        return Point { 50 + spot.ahead * std::cos(angle) - spot.aside * std::sin(angle),
            84 + depth(spot) * tilt - spot.high * 0.86 };
    };
    const auto picture = make<Picture>(100, 100);
    Pen pen(*picture);
    cairo_set_line_cap(pen.context, CAIRO_LINE_CAP_ROUND);
    pen.oval({ 24, 77, 52, 14 }).shadow(ink.faded(0.5), 6);

    auto limbs = bodyOf(phase);
    // The small share of height puts upper parts over lower ones at equal depth: at heading 3
    // without lift, the rider's trunk gets 5.46 and the horse's 3.06.
    const auto nearness = [&](const Limb& limb) {
        double sum = 0;
        for (const auto& spot : limb.spots)
            sum += depth(spot) + spot.high * 0.12;
        return sum / double(limb.spots.size());
    };
    // Far limbs must be painted first. The stable sort keeps the order of bodyOf for equal limbs.
    std::stable_sort(
        limbs.begin(), limbs.end(), [&](const auto& a, const auto& b) { return nearness(a) < nearness(b); });
    for (const auto& [spots, thick, color] : limbs) {
        std::vector<Point> points;
        for (const auto& spot : spots)
            points.push_back(shown(spot));
        // The ink is 2.2 wider than the colour, which leaves a rim of 1.1 on either side.
        pen.curve(points).stroke(ink.faded(0.9), thick + 2.2).stroke(color, thick);
        pen.shift({ -thick * 0.14, -thick * 0.2 }).stroke(color.lit(1.22), thick * 0.42);
    }
    return picture;
}

}
