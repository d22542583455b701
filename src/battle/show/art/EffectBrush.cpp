/*
 * Draws the battle effects as vector shapes with one pen and one base colour. Nothing about an
 * animation is stored: the caller passes the time or age of the effect at each call, and
 * positions, sizes and opacity are worked out anew from it. Larger effects are put together from
 * the simple ones, for instance a burst from a glow, a ring and streaks. Methods that move the
 * pen's coordinates with enter must close with leave, or later shapes would be displaced.
 */
#include "EffectBrush.h"

#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"

#include <numbers>

namespace game {

using art::chance, art::cinnabar, art::Color, art::ink, art::upright, art::white;

namespace {

constexpr double fullCircle = 2 * std::numbers::pi;

Rectangle around(Point middle, double radiusX, double radiusY)
{
    return { middle.x - radiusX, middle.y - radiusY, 2 * radiusX, 2 * radiusY };
}

// Angles are counted in whole turns. As y grows downwards, 0 is the right end, 0.25 the bottom and
// 0.5 the left end.
Point onEllipse(Point middle, Point radii, double turns)
{
    return { middle.x + std::cos(turns * fullCircle) * radii.x, middle.y + std::sin(turns * fullCircle) * radii.y };
}

Point between(Point from, Point to, double share)
{
    return { std::lerp(from.x, to.x, share), std::lerp(from.y, to.y, share) };
}

double fraction(double number) { return number - std::floor(number); }

/** Each outline is 100 units high and centred on the origin. */
const char* outlineOf(EffectBrush::Sign sign)
{
    using enum EffectBrush::Sign;
    switch (sign) {
    case sword:
        return "M0 -50 L8 -38 L7 20 L20 18 L18 28 L4 29 L4 43 L7 50 L-7 50 L-4 43 L-4 29 L-18 28 L-20 18 L-7 20 "
               "L-8 -38 Z";
    case shield:
        return "M0 -50 Q18 -36 40 -38 Q44 24 0 50 Q-44 24 -40 -38 Q-18 -36 0 -50 Z";
    case wing:
        return "M38 40 Q44 -20 -44 -50 Q-38 -26 -14 -16 L-40 -16 Q-30 4 -4 8 L-26 14 Q-12 28 8 26 Q18 42 38 40 Z";
    case cross:
        return "M-15 -50 L15 -50 L15 -15 L50 -15 L50 15 L15 15 L15 50 L-15 50 L-15 15 L-50 15 L-50 -15 L-15 -15 Z";
    case star:
        return "M0 -50 Q7 -7 50 0 Q7 7 0 50 Q-7 7 -50 0 Q-7 -7 0 -50 Z";
    case talisman:
        break;
    }
    // The talisman's paper strip, reached by the break above.
    return "M-22 -50 L22 -50 L22 50 L-22 50 Z";
}

}

// Times outside the span are held at 0 or 1. The two ends must differ, as their distance is the
// divisor.
double progress(double time, double from, double to) { return std::clamp((time - from) / (to - from), 0.0, 1.0); }

// Fades in over the first fifth of the span and out over the last three tenths. From 0 to 10, time
// 1 gives 0.5, times 2 to 7 give 1, and 8.5 gives 0.5 again.
double swell(double time, double from, double to)
{
    const double share = progress(time, from, to);
    return std::min({ 1.0, share / 0.2, (1 - share) / 0.3 });
}

// Strokes the path the pen already holds, so the shape must be set first. The wide faint stroke
// goes below the narrow bright one: thickness 4 lies in a halo of 10.4.
void EffectBrush::shine(double thickness, double strength)
{
    pen.stroke(color.faded(0.35 * strength), thickness * 2.6).stroke(color.lit(1.55).faded(strength), thickness);
}

void EffectBrush::glow(Point middle, double radius, double strength)
{
    if (strength <= 0 || radius <= 0)
        return;
    // The gradient reaches full transparency exactly at the oval's rim, so no edge shows.
    pen.oval(around(middle, radius, radius))
        .fill({ middle, { middle.x + radius, middle.y },
            { { 0, color.lit(1.85).faded(strength) }, { 0.35, color.faded(0.65 * strength) }, { 1, color.faded(0) } },
            true });
}

void EffectBrush::ring(Point middle, double radius, double flatness, double thickness, double strength)
{
    if (strength <= 0 || radius <= 0)
        return;
    pen.oval(around(middle, radius, radius * flatness));
    shine(thickness, strength);
}

void EffectBrush::groundCircle(Point middle, double radius, double turn, double strength)
{
    constexpr double flatness = 0.26;
    if (strength <= 0)
        return;
    pen.oval(around(middle, radius, radius * flatness)).fill(color.faded(0.22 * strength));
    ring(middle, radius, flatness, 3, strength);
    std::vector<Point> corners;
    // Steps of 3/8 of a turn visit the corners in the order 0, 3, 6, 1, 4, 7, 2, 5. Since 3 and 8
    // share no factor, a single closed line forms the eight-pointed star.
    for (int corner = 0; corner < 8; ++corner)
        corners.push_back(onEllipse(middle, { radius * 0.92, radius * 0.92 * flatness }, turn + corner * 3 / 8.0));
    pen.line(corners, true).stroke(color.lit(1.5).faded(0.8 * strength), 1.5);
}

void EffectBrush::pillar(Point foot, double width, double height, double strength)
{
    // Eight boxes, from full width down to an eighth, lie on one another. Their faint fills add up
    // towards the axis, which makes the middle brightest without a sideways gradient.
    for (double share = 1; share > 0.1; share -= 0.125)
        pen.box({ foot.x - width * share / 2, foot.y - height, width * share, height })
            .fill({ foot, { foot.x, foot.y - height },
                { { 0, color.faded(0) }, { 0.08, color.lit(2 - share).faded(0.13 * strength) },
                    { 1, color.faded(0) } } });
}

// A slender kite, pointed at both ends. Equal ends are refused, because the length is a divisor
// below.
void EffectBrush::streak(Point from, Point to, double thickness, double strength)
{
    const double length = std::hypot(to.x - from.x, to.y - from.y);
    if (strength <= 0 || length <= 0)
        return;
    const Point widest = between(from, to, 0.7);
    // At right angles to the streak and half its thickness long. From (0, 0) to (100, 0) with
    // thickness 10 the widest point is (70, 0), aside is (0, 5), and the side corners are (70, 5)
    // and (70, -5).
    const Point aside { (from.y - to.y) / length * thickness / 2, (to.x - from.x) / length * thickness / 2 };
    pen.line({ from, { widest.x + aside.x, widest.y + aside.y }, to, { widest.x - aside.x, widest.y - aside.y } }, true)
        .stroke(color.faded(0.4 * strength), 3)
        .fill(color.lit(1.65).faded(strength));
}

// A crescent between two angles given in turns, thickest halfway along.
void EffectBrush::sweep(Point middle, Point radii, double from, double to, double thickness, double strength)
{
    constexpr int steps = 14;
    if (strength <= 0)
        return;
    std::vector<Point> edge;
    for (int step = 0; step <= steps; ++step)
        edge.push_back(onEllipse(middle, radii, std::lerp(from, to, double(step) / steps)));
    // Walks back along the inner edge. Both tips are left out, as the sine is 0 there and the
    // outer edge already has those points: 15 points out and 13 back.
    for (int step = steps - 1; step > 0; --step) {
        const double share = double(step) / steps, inward = std::sin(share * std::numbers::pi) * thickness;
        edge.push_back(onEllipse(middle, { radii.x - inward, radii.y - inward }, std::lerp(from, to, share)));
    }
    pen.line(edge, true).stroke(color.faded(0.4 * strength), 4).fill(color.lit(1.6).faded(0.9 * strength));
}

void EffectBrush::lightning(Point from, Point to, int seed, double strength)
{
    constexpr int steps = 9;
    if (strength <= 0)
        return;
    std::vector<Point> corners { from };
    // Only the eight inner corners are shifted, so the bolt still starts and ends exactly at the
    // given points.
    for (int step = 1; step < steps; ++step) {
        const auto place = between(from, to, double(step) / steps);
        corners.push_back({ place.x + chance(step, seed) * 44 - 22, place.y + chance(step, seed, 1) * 36 - 18 });
    }
    corners.push_back(to);
    pen.line(corners);
    shine(4, strength);
}

void EffectBrush::burst(Point middle, double radius, double age)
{
    constexpr int rays = 12;
    if (age <= 0 || age >= 1)
        return;
    // The square root makes the burst shoot out and then slow down: at a quarter of its age it has
    // half its reach.
    const double reach = radius * std::sqrt(age), left = 1 - age;
    glow(middle, radius * (0.6 + 0.4 * age), left);
    ring(middle, reach * 0.85, 1, 1 + 5 * left, left);
    for (int ray = 0; ray < rays; ++ray) {
        const double turns = (ray + chance(ray)) / rays, length = reach * (0.7 + 0.3 * chance(ray, 1));
        const auto tip = onEllipse(middle, { length, length }, turns);
        // The inner end moves from 0.3 to 0.9 of the ray as age grows, so the rays shrink towards
        // their tips while they fade.
        streak(between(middle, tip, 0.3 + 0.6 * age), tip, 7 * left, left);
    }
}

void EffectBrush::missile(Point from, Point to, double bow, double radius, double age)
{
    constexpr int balls = 7;
    if (age <= 0 || age >= 1)
        return;
    // The tail is drawn first so that the head lies on top. Each ball trails the one before by
    // 0.04 of the way: at age 0.5 the head is halfway and the last ball at 0.26. Balls that would
    // still be behind the start wait there.
    for (int ball = balls - 1; ball >= 0; --ball) {
        const double share = std::max(0.0, age - ball * 0.04), size = 1 - double(ball) / balls;
        const auto place = between(from, to, share);
        // The sine lifts the path by the full bow halfway and by nothing at the ends; a negative
        // bow sags instead.
        glow({ place.x, place.y - std::sin(share * std::numbers::pi) * bow }, radius * (0.4 + 0.6 * size), size);
    }
}

void EffectBrush::flames(Point foot, double width, double height, double time, double strength)
{
    constexpr int tongues = 18;
    if (strength <= 0)
        return;
    for (int tongue = 0; tongue < tongues; ++tongue) {
        // Each tongue repeats its rise every 11 units of time, shifted by its own chance value so
        // that they do not all start together.
        const double age = fraction(chance(tongue) + time / 11), side = (tongue + 0.5) / tongues - 0.5;
        const double size = height / 260 * (0.5 + chance(tongue, 1)) * (1 - 0.6 * age) * strength;
        pen.enter({ foot.x + side * width * (1 - 0.45 * age), foot.y - age * height * 0.62 }, size, size,
            std::sin(time * 0.7 + tongue) * 10);
        // Zero at the start and the end of a rise, which hides the jump back to the foot.
        const double shown = std::sin(age * std::numbers::pi) * strength;
        pen.outline("M0 0 C-34 0 -26 -40 -10 -58 Q2 -76 0 -104 C22 -74 36 0 0 0 Z")
            .fill({ { 0, 0 }, { 0, -104 },
                { { 0, Color::of(0xFFF0A0, 0.85 * shown) }, { 0.45, color.faded(0.8 * shown) },
                    { 1, color.lit(0.7).faded(0.3 * shown) } } });
        pen.leave();
    }
}

// Stacks seven turning arcs, from half of the full radius at the foot to all of it at the top.
// Strength scales the spacing as well as the opacity, so the whirlwind also grows out of the
// ground as it appears.
void EffectBrush::whirlwind(Point foot, double width, double height, double time, double strength)
{
    constexpr int coils = 7;
    for (int coil = 0; coil < coils; ++coil) {
        const double share = double(coil) / (coils - 1), radius = width / 2 * (0.5 + 0.5 * share);
        const double turns = time * 0.13 + coil * 0.37;
        sweep({ foot.x + std::sin(time * 0.5 + coil) * 6, foot.y - 12 - share * height * strength },
            { radius, radius * 0.3 }, turns, turns + 0.55, 7, strength);
    }
}

void EffectBrush::spikes(Point foot, double width, double height, double strength)
{
    constexpr int count = 7;
    if (strength <= 0 || height <= 0)
        return;
    // From the outside inwards, so that the nearer-to-middle spikes cover their neighbours, whose
    // feet overlap.
    for (const int spike : { 0, 6, 1, 5, 2, 4, 3 }) {
        const double side = double(spike) / (count - 1) - 0.5, x = foot.x + side * width, half = width / count * 0.8;
        // side is negative on the left and positive on the right, so the spikes lean outwards, the
        // outermost by a quarter of the height.
        const Point tip { x + side * height * 0.5, foot.y - height * (0.55 + 0.45 * chance(spike, 4)) };
        pen.line({ { x - half, foot.y + 4 }, tip, { x + half, foot.y + 4 }, { x, foot.y + 12 } }, true)
            .fill(color.lit(0.75).faded(0.85 * strength))
            .stroke(color.lit(1.7).faded(strength), 1.5);
        // A lighter second face over the left half gives the spike an edge.
        pen.line({ { x - half, foot.y + 4 }, tip, { x, foot.y + 12 } }, true)
            .fill(color.lit(1.5).faded(0.8 * strength));
    }
}

void EffectBrush::smoke(Point middle, double radius, double age)
{
    constexpr int puffs = 14;
    const double strength = swell(age, 0, 1);
    if (strength <= 0)
        return;
    for (int puff = 0; puff < puffs; ++puff) {
        const double reach = radius * 0.6 * std::sqrt(age * chance(puff, 2)), size = radius * (0.25 + 0.15 * age);
        // Steps of 0.382 of a turn, close to the golden angle, spread the puffs around the middle
        // without lining them up in rays.
        const auto place = onEllipse(middle, { reach * 0.8, reach }, puff * 0.382);
        const auto tone = color.lit(0.8 + 0.5 * chance(puff, 3));
        pen.oval(around(place, size, size))
            .fill({ place, { place.x + size, place.y },
                { { 0, tone.faded(strength) }, { 0.6, tone.faded(0.8 * strength) }, { 1, tone.faded(0) } }, true });
    }
}

void EffectBrush::rising(Sign what, const Rectangle& area, int count, double time, double strength)
{
    for (int each = 0; each < count; ++each) {
        // A sign climbs from the bottom of the area to its top in 24 units of time and starts
        // again; the sine below makes it invisible at both ends.
        const double age = fraction(chance(each, 5) + time / 24);
        // Multiples of 0.618 scatter the columns evenly for whatever count: 0, 0.618, 0.236, 0.854
        // of the width.
        sign(what, { area.x + area.width * fraction(each * 0.618), area.y + area.height * (1 - age) },
            14 + 12 * chance(each, 6), strength * std::sin(age * std::numbers::pi));
    }
}

void EffectBrush::chevrons(Point middle, int count, int direction, double time, double strength)
{
    if (strength <= 0)
        return;
    for (int mark = 0; mark < count; ++mark) {
        // The marks stand 20 apart around the middle; three have offsets of -20, 0 and 20. The
        // added shift runs from -10 to 10 in 10 units of time, one whole spacing, so at the jump
        // back each mark takes its neighbour's place. Direction 1 moves and points down, -1 up.
        const double y = middle.y + direction * ((mark - (count - 1) / 2.0) * 20 + fraction(time / 10) * 20 - 10);
        pen.line({ { middle.x - 15, y }, { middle.x, y + direction * 13 }, { middle.x + 15, y } });
        pen.stroke(ink.faded(0.5 * strength), 9).stroke(color.lit(1.45).faded(strength), 5);
    }
}

void EffectBrush::sign(Sign what, Point middle, double size, double strength, double degrees)
{
    if (strength <= 0 || size <= 0)
        return;
    // The outlines are 100 units high, so this scale makes size the height of the sign.
    pen.enter(middle, size / 100, size / 100, degrees);
    pen.outline(outlineOf(what)).stroke(color.faded(0.35 * strength), 13);
    // Fills the same outline after the halo's stroke, which covers the halo's inner half and
    // leaves the outer one visible.
    pen.fill(upright({ -50, -50, 100, 100 }, color.faded(0.9 * strength), 1.8, 0.9))
        .stroke(color.lit(0.45).faded(strength), 2.5);
    // A bright middle line; on the sword it stops at 18, just before the guard.
    if (what == Sign::sword || what == Sign::shield)
        pen.line({ { 0, -38 }, { 0, what == Sign::sword ? 18.0 : 38.0 } }).stroke(white.faded(0.8 * strength), 2.5);
    if (what == Sign::talisman)
        pen.outline("M-13 -38 L13 -38 M0 -44 L0 42 M-13 -26 L13 -26 M-12 28 L-12 -10 L12 -10 L12 28 M-12 4 L12 4")
            .stroke(cinnabar.faded(strength), 4);
    pen.leave();
}

// Draws the sign twice, each time clipped to one side of a jagged crack. With size 100 and age 1
// the upper part has moved by (-16, -10) and turned by -24 degrees, the lower by the opposite; at
// age 0 they fit together.
void EffectBrush::brokenSign(Sign what, Point middle, double size, double age, double strength)
{
    if (strength <= 0)
        return;
    for (const double half : { -1.0, 1.0 }) {
        pen.enter({ middle.x + half * age * size * 0.16, middle.y + half * age * size * 0.1 }, 1, 1, half * age * 24);
        // The clip is set inside the moved coordinates, so the crack travels with its part. The
        // last two corners lie above the sign for half -1 and below it for 1.
        pen.line({ { -size, -size * 0.5 }, { -4, -9 }, { 4, 8 }, { size, size * 0.3 }, { size, half * size },
                     { -size, half * size } },
               true)
            .clip();
        sign(what, {}, size, strength);
        pen.unclip().leave();
    }
}

void EffectBrush::yinYang(Point middle, double radius, double degrees, double strength)
{
    if (strength <= 0)
        return;
    pen.enter(middle, radius / 50, radius / 50, degrees);
    pen.oval(around({}, 50, 50)).fill(white.faded(strength));
    shine(3, strength);
    // The right half of the disc, with a bulge to the left added below and one cut out above. Each
    // dot then takes the colour opposite to its surroundings: ink above, white below.
    pen.outline("M0 -50 C67 -50 67 50 0 50 C-33 50 -33 0 0 0 C33 0 33 -50 0 -50 Z").fill(ink.faded(strength));
    pen.oval(around({ 0, -25 }, 7, 7)).fill(ink.faded(strength));
    pen.oval(around({ 0, 25 }, 7, 7)).fill(white.faded(strength));
    pen.leave();
}

}
