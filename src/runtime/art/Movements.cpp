/*
 * Draws looping or progressing animations, each computed afresh from the order's phase, so no
 * state is kept between frames and any frame can be drawn alone. Most scale a design of fixed
 * units to the order's size. The table at the end ties each name to its drawing function.
 */
#include "RecipeTable.h"

#include "Emblem.h"
#include "Style.h"

#include <numbers>

namespace rt::art {

namespace {

/** Jade beads around a coin that light up in turn. */
void drawSpinner(Pen& pen, const Order& order)
{
    const double unit = std::min(order.width, order.height) / 100;
    const Point centre = middle(order.area());
    drawEmblem(pen, "coin", { centre.x - 22 * unit, centre.y - 22 * unit, 44 * unit, 44 * unit });
    constexpr int beads = 12;
    for (int bead = 0; bead < beads; ++bead) {
        // Counts how far the bead trails the lit position, as a share of the ring. At phase 0.5
        // bead 6 gives 0, bead 5 gives 1/12 and bead 7 gives 11/12. Adding beads keeps the fmod
        // operand from going negative.
        const double angle = fullCircle * bead / beads,
                     behind = std::fmod(order.phase * beads - bead + beads, beads) / beads;
        // The lit bead has a radius of 8 units, shrinking toward 5; at 38 units from the centre it
        // still fits within the 50 available.
        const double light = 1 - behind, size = (5 + 3 * light) * unit;
        const Rectangle place { centre.x + std::cos(angle) * 38 * unit - size,
            centre.y + std::sin(angle) * 38 * unit - size, 2 * size, 2 * size };
        const auto jade = Color::of(0x2F8A6A).mixed(paleGold, light * light).faded(0.3 + 0.7 * light);
        pen.oval(place).fill(upright(place, jade, 1.25, 0.7));
    }
}

/** Rings that run outward on water. */
void drawRipple(Pen& pen, const Order& order)
{
    const double reach = std::min(order.width, order.height) / 2;
    const Point centre = middle(order.area());
    for (const double delay : { 0.0, 0.22 }) {
        // The factor 1.25 lets both rings finish before the phase ends: the first at 0.8, the
        // second at (1 + 0.22) / 1.25 = 0.976. The loop thus restarts from still water.
        const double age = order.phase * 1.25 - delay;
        if (age <= 0 || age >= 1)
            continue;
        const double radius = reach * (0.15 + 0.8 * age);
        // The stroke fades and thins with age, and the added 1 keeps it from thinning to nothing.
        pen.oval({ centre.x - radius, centre.y - radius, 2 * radius, 2 * radius })
            .stroke(white.faded(0.9 * (1 - age)), reach * 0.12 * (1 - age) + 1);
    }
}

/** Sand runs from the upper glass to the lower one. */
void drawHourglass(Pen& pen, const Order& order)
{
    const double unit = std::min(order.width, order.height) / 100;
    pen.enter(middle(order.area()), unit, unit);
    constexpr const char* glass
        = "M-26 -36 L26 -36 C26 -14 6 -8 6 0 C6 8 26 14 26 36 L-26 36 C-26 14 -6 8 -6 0 C-6 -8 -26 -14 -26 -36 Z";
    pen.outline(glass).shadow(ink, 6, { 0, 2 });
    pen.fill({ { -26, 0 }, { 26, 0 },
        { { 0, Color::of(0x9CC8C0, 0.75) }, { 0.4, Color::of(0x2E4A48, 0.7) }, { 1, Color::of(0x7FB0A8, 0.75) } } });
    const double left = 1 - order.phase;
    // The sand shapes are wider than the glass, and the clip trims them to its curve.
    pen.outline(glass).clip();
    // The bottom edge stays at y = 0, the waist, while the top sinks from -32 to -6.
    pen.box({ -30, -6 - 26 * left, 60, 26 * left + 6 }).fill(upright({ 0, -34, 60, 34 }, gold, 1.2, 0.8));
    // The peak of the heap rises from y = 36 to 6 as the phase goes from 0 to 1.
    pen.line({ { -27, 37 }, { 0, 36 - 30 * order.phase }, { 27, 37 } }, true)
        .fill(upright({ 0, 6, 60, 30 }, gold, 1.2, 0.7));
    if (order.phase > 0)
        pen.box({ -1, -4, 2, 40 }).fill(gold);
    // Must precede the rim and the plates, which reach beyond the glass.
    pen.unclip();
    pen.outline(glass).stroke(paleGold.faded(0.8), 2);
    for (const double y : { -45.0, 35.0 }) {
        const Rectangle plate { -33, y, 66, 10 };
        pen.box(plate, 4).shadow(ink, 3, { 0, 1 });
        pen.fill(sheen(plate, bronze.mixed(gold, 0.3))).stroke(ink.faded(0.8), 1.4);
    }
    pen.leave();
}

/** A ring that fills clockwise. */
void drawDial(Pen& pen, const Order& order)
{
    const double unit = std::min(order.width, order.height) / 100;
    const Point centre = middle(order.area());
    const Rectangle ring { centre.x - 44 * unit, centre.y - 44 * unit, 88 * unit, 88 * unit };
    pen.oval(ring).stroke(ink.faded(0.55), 10 * unit).stroke(bronze.lit(0.6).faded(0.8), 7 * unit);
    std::vector<Point> points;
    // Steps of 5 degrees: phase 0.5 yields 37 points, half the ring, and phase 1 returns to the
    // start.
    for (int step = 0; step <= 72 * order.phase; ++step) {
        // Subtracting a quarter turn starts the ring at the top.
        const double angle = fullCircle * (step / 72.0 - 0.25);
        points.push_back({ centre.x + std::cos(angle) * 44 * unit, centre.y + std::sin(angle) * 44 * unit });
    }
    // At phase 0 there is a single point, which makes no line.
    if (points.size() > 1)
        pen.line(points).stroke(sheen(ring, order.color(gold)), 6 * unit);
}

/** A golden arrow that keeps pointing to the left. */
void drawPointer(Pen& pen, const Order& order)
{
    // Height alone sets the scale, so the width must leave room for the arrow and 5 units of sway
    // either way.
    const double unit = order.height / 50, sway = std::sin(order.phase * fullCircle) * 5;
    pen.enter({ order.width / 2 + sway * unit, order.height / 2 }, unit, unit);
    pen.outline("M-30 0 L-4 -20 L-4 -9 C10 -9 20 -12 28 -18 C26 -6 26 6 28 18 C20 12 10 9 -4 9 L-4 20 Z");
    pen.shadow(paleGold.faded(0.9), 8).shadow(ink, 4, { 0, 2 });
    pen.fill(upright({ -30, -20, 60, 40 }, Color::of(0xE0A030), 1.5, 0.6)).hollow(ink.faded(0.4), 5);
    pen.stroke(ink.faded(0.9), 2.4).stroke(paleGold, 1.1);
    pen.leave();
}

/** Writing that pulses. It is dark, because it is shown before a white glow. */
void drawInvitation(Pen& pen, const Order& order)
{
    // Runs from 0 up to 1 at phase 0.5 and back to 0, so the pulse repeats smoothly.
    const double light = 0.5 - 0.5 * std::cos(order.phase * fullCircle);
    const auto area = order.area(9);
    const auto color = Color::of(0x5A120C).mixed(vermilion, light);
    pen.writing(order.row["word"].toText(), area, clearFont).stroke(color, order.unit).fill(color);
}

}

const std::vector<Recipe> movements {
    { "spinner", drawSpinner },
    { "ripple", drawRipple },
    { "hourglass", drawHourglass },
    { "dial", drawDial },
    { "pointer", drawPointer },
    { "invitation", drawInvitation },
};

}
