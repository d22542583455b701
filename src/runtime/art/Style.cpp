/*
 * Holds the palette and the layered finishes that recipes put on the pen's current shape. The
 * finishes combine the gradients of `sheen` and `upright` with strokes, texture and inner shadows,
 * from the bottom layer up. Since painting keeps the shape, a caller sets it once and can apply
 * one finish after another. The ornaments and the writing functions set shapes of their own
 * instead.
 */
#include "Style.h"

#include "Texture.h"

#include <array>

namespace rt::art {

namespace {

constexpr std::pair<std::string_view, Color> palette[] {
    { "ink", ink },
    { "ebony", ebony },
    { "walnut", Color::of(0x4A2E22) },
    { "rosewood", Color::of(0x5E2A20) },
    { "vermilion", vermilion },
    { "cinnabar", cinnabar },
    { "jade", Color::of(0x2C6E56) },
    { "azure", Color::of(0x26557E) },
    { "violet", Color::of(0x553A6E) },
    { "bronze", bronze },
    { "gold", gold },
    { "amber", amber },
    { "paper", paper },
    { "silver", Color::of(0xAEB6BA) },
    { "stone", Color::of(0x5B5450) },
    { "white", white },
};

}

Color colorOf(const Value& value, const Color& otherwise)
{
    const auto found
        = std::find_if(std::begin(palette), std::end(palette), [&](const auto& row) { return value == row.first; });
    if (found != std::end(palette))
        return found->second;
    // A text outside the palette is read as a number; `otherwise` serves values that are not text.
    return value.isText() ? Color::of(static_cast<std::uint32_t>(value.toInt())) : otherwise;
}

Shade sheen(const Rectangle& area, const Color& color)
{
    // The longer side sets the length, so the light falls at the same angle on any proportions:
    // 100 by 40 at the origin runs to (80, 100).
    const double reach = std::max(area.width, area.height);
    return { { area.x, area.y }, { area.x + reach * 0.8, area.y + reach },
        { { 0, color.lit(1.55) }, { 0.18, color.lit(1.1) }, { 0.35, color.lit(0.62) }, { 0.52, color.lit(1.2) },
            { 0.66, color.lit(0.7) }, { 0.85, color.lit(1.05) }, { 1, color.lit(0.5) } } };
}

Shade upright(const Rectangle& area, const Color& color, double above, double below)
{
    return { { 0, area.y }, { 0, area.y + area.height },
        { { 0, color.lit(above) }, { 0.45, color }, { 1, color.lit(below) } } };
}

void lacquer(Pen& pen, const Color& color, double unit)
{
    const auto area = pen.extent();
    const Point middle { area.x + area.width / 2, area.y + area.height * 0.1 };
    // The layers over this ground are faded by the colour's alpha, so they do not outweigh a
    // translucent one.
    pen.fill(upright(area, color, 1.08, 0.62));
    pen.cover(woodTexture(), 0.42 * color.alpha, unit);
    pen.fill({ middle, { middle.x + std::max(area.width * 0.55, area.height), middle.y },
        { { 0, paleGold.faded(0.13 * color.alpha) }, { 1, paleGold.faded(0) } }, true });
    // Limited to a third of either side, so that the darkness leaves the middle of a small shape
    // open.
    pen.hollow(ink.faded(0.75 * color.alpha), std::min({ 16 * unit, area.height / 3, area.width / 3 }));
}

void metalEdge(Pen& pen, double width, const Color& metal)
{
    const auto area = pen.extent();
    // Narrower strokes on the same line leave the wider ones showing on both sides: width 2 gives
    // 4 of ink, 2.3 of metal and a highlight of 0.5.
    pen.stroke(ink.faded(0.85), width * 2);
    pen.stroke(sheen(area, metal), width * 1.15);
    pen.stroke(upright(area, paleGold, 1, 0.3), std::max(0.5, width * 0.22));
}

void goldLine(Pen& pen, double width, double alpha)
{
    // `shift` moves the shape for good, so the second call must take back exactly what the first
    // one did.
    pen.shift({ 0, width * 0.8 }).stroke(ink.faded(0.6 * alpha), width);
    pen.shift({ 0, -width * 0.8 }).stroke(gold.faded(alpha), width);
}

void sunken(Pen& pen, const Color& ground, double unit)
{
    const auto area = pen.extent();
    const double depth = std::min(7 * unit, area.height / 3);
    pen.fill(upright(area, ground, 0.7, 1.03));
    // Moved down, the shade is deepest below the upper edge, as in a hollow lit from above.
    pen.hollow(ink.faded(0.8 * ground.alpha), depth, { 0, depth * 0.25 });
}

void fretCorners(Pen& pen, const Rectangle& area, double size, double alpha)
{
    // The inner square ends at 13 steps, so `size` reaches to there and the arms go on to 20: size
    // 26 gives arms of 40.
    const double step = size / 13;
    const auto draw = [&](std::vector<Point> points, bool closed) {
        for (auto& point : points)
            point = { point.x * step, point.y * step };
        goldLine(pen.line(points, closed), std::max(0.8, step * 0.8), alpha);
    };
    const double right = area.x + area.width, low = area.y + area.height;
    for (const auto& [x, y, sideX, sideY] : { std::array { area.x, area.y, 1.0, 1.0 }, { right, area.y, -1.0, 1.0 },
             { area.x, low, 1.0, -1.0 }, { right, low, -1.0, -1.0 } }) {
        // Negative sides mirror the drawing, so one set of points grows inwards from all four
        // corners.
        pen.enter({ x, y }, sideX, sideY);
        draw({ { 20, 0 }, { 0, 0 }, { 0, 20 }, { 4, 20 }, { 4, 4 }, { 20, 4 } }, true);
        draw({ { 8, 8 }, { 13, 8 }, { 13, 13 }, { 8, 13 } }, true);
        pen.leave();
    }
}

void cloudScroll(Pen& pen, Point at, double size, bool mirrored)
{
    // A grid of 100 is scaled to `size`, line width included: at size 50, the 3.2 below becomes
    // 1.6. A negative x scale flips the cloud about `at`.
    pen.enter(at, mirrored ? -size / 100 : size / 100, size / 100);
    pen.outline(
        "M0 60 C20 60 24 40 44 40 C62 40 70 54 62 66 C56 76 42 74 42 64 C42 58 50 56 53 61 M44 40 C48 18 78 16 86 "
        "34 C92 50 78 60 70 52 M86 34 C100 30 112 44 104 58");
    goldLine(pen, 3.2, 0.9);
    pen.leave();
}

void brushWriting(Pen& pen, std::string_view text, const Rectangle& area)
{
    const double unit = area.height / 50;
    pen.writing(text, area, brushFont).shadow(ink, 4 * unit, { unit, 2 * unit }).stroke(ink.faded(0.7), 2.2 * unit);
    // Painted last to cover the inner half of the stroke. The quick change from gold to bronze at
    // the middle looks like a ridge in metal.
    pen.fill({ { 0, area.y }, { 0, area.y + area.height },
        { { 0, paleGold }, { 0.5, gold }, { 0.55, bronze.lit(1.1) }, { 1, paleGold.mixed(gold, 0.6) } } });
}

void clearWriting(Pen& pen, std::string_view text, const Rectangle& area)
{
    // The fill hides the inner half of the stroke: at height 40 it is 5 wide, and 2.5 remain as an
    // outline.
    pen.writing(text, area, clearFont).stroke(ink, area.height / 8).fill(upright(area, paleGold, 1.1, 0.92));
}

}
