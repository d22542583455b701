/*
 * Draws small pieces such as medals, seals, arrows and stars, and lists them in `tokens` under the
 * names that rows use. Many functions derive a local unit from the size in the order, so edges and
 * margins keep their proportions at any size. Layers go from back to front: shadow, ground, edge,
 * then sign. The pen keeps its shape between these calls, so a shadow, fill or stroke applies to
 * the shape set last.
 */
#include "RecipeTable.h"

#include "Style.h"
#include "Texture.h"

#include <numbers>

namespace rt::art {

namespace {

/** Writes the row's word at the bottom of an icon. */
void drawCaption(Pen& pen, const Order& order)
{
    const auto caption = order.row["caption"].toText();
    if (caption.empty())
        return;
    const double unit = order.height / 100;
    // Centred, 62 units wide, and from 70 to 98 of the 100 units of height.
    const Rectangle board { order.width / 2 - 31 * unit, 70 * unit, 62 * unit, 28 * unit };
    pen.notched(board, 5 * unit).shadow(ink.faded(0.8), 4 * unit, { 0, unit });
    pen.fill(upright(board, Color::of(0x3A1C14), 1.2, 0.6));
    metalEdge(pen, 1.3 * unit);
    clearWriting(pen, caption, within(board, 4.5 * unit));
}

/** A round piece with an emblem or a brush sign: menus, resources, marks. */
void drawMedal(Pen& pen, const Order& order)
{
    const double side = std::min(order.width, order.height), unit = side / 100;
    // Leaves 4 units free above the disc and 6 below, where the shadow falls.
    const Rectangle disc { (order.width - side) / 2 + 5 * unit, (order.height - side) / 2 + 4 * unit, 90 * unit,
        90 * unit };
    pen.oval(disc).shadow(ink.faded(0.85), 7 * unit, { 0, 3 * unit });
    pen.fill(sheen(disc, bronze)).hollow(ink.faded(0.6), 8 * unit);
    pen.stroke(ink.faded(0.9), 1.6 * unit);
    pen.oval(within(disc, 1.5 * unit)).stroke(paleGold.faded(0.6), unit);
    const auto field = within(disc, 9 * unit);
    pen.oval(field);
    const auto color = order.color(vermilion);
    // The gradient's centre is up and left of the middle, so the flat field looks domed.
    pen.fill({ { disc.x + 38 * unit, disc.y + 26 * unit }, { disc.x + 100 * unit, disc.y + 60 * unit },
        { { 0, color.lit(1.3) }, { 0.55, color }, { 1, color.lit(0.4) } }, true });
    pen.cover(woodTexture(), 0.3, unit).hollow(ink.faded(0.8), 12 * unit, { 0, 3 * unit }).stroke(ink, 2.4 * unit);
    pen.oval(within(field, 1.2 * unit)).stroke(gold.faded(0.7), unit);
    // The field is 90 - 18 = 72 units across, which leaves 58 for an emblem and 48 for writing.
    drawSign(pen, order, within(field, (order.row["emblem"] ? 7 : 12) * unit));
    // Comes last because its board overlaps the disc.
    drawCaption(pen, order);
}

void drawSealStamp(Pen& pen, const Order& order)
{
    const double unit = std::min(order.width, order.height) / 50;
    // `area` multiplies by the order's unit, so dividing by it first leaves an inset of 2 local
    // units: with 0.5 and a local unit of 1.5, 6 * 0.5 = 3. The lower bound prevents a division by
    // 0.
    const auto area = order.area(2 / std::max(order.unit, 0.01) * unit);
    pen.box(area, 5 * unit).shadow(ink.faded(0.5), 3 * unit, { 0, unit });
    pen.fill(upright(area, order.color(cinnabar), 1.08, 0.82)).cover(paperTexture(), 0.55, unit);
    pen.box(within(area, 3.4 * unit), 3 * unit).stroke(paper.faded(0.85), 1.4 * unit);
    // Both branches only set the shape, and the fill below paints it in flat paper colour;
    // `drawSign` would write in gold with a dark edge.
    if (const auto word = order.row["word"])
        pen.writing(word.toText(), within(area, 7 * unit), clearFont);
    else
        pen.writing(order.row["sign"].toText(), within(area, 7.5 * unit), brushFont);
    pen.fill(paper.faded(0.96));
}

void drawPicture(Pen& pen, const Order& order) { drawSign(pen, order, order.area(order.row["inset"].toNumber(1))); }

/** Points to the left, unless "turn" says by how many degrees it is rotated. */
void drawArrow(Pen& pen, const Order& order)
{
    const double unit = order.unit, side = std::min(order.width, order.height);
    const auto disc = within({ (order.width - side) / 2, (order.height - side) / 2, side, side }, 3 * unit);
    pen.oval(disc).shadow(ink.faded(0.8), 4 * unit, { 0, 1.5 * unit });
    pen.fill(upright(disc, order.color(amber), 1.25, 0.5)).hollow(ink.faded(0.6), 7 * unit);
    metalEdge(pen, 1.9 * unit);
    const double size = disc.width / 100;
    // The arrow's coordinates have their origin at the disc's centre and 100 units to its
    // diameter, so "turn" rotates it in place: 90 points up, 180 to the right.
    pen.enter(middle(disc), size, size, order.row["turn"].toNumber());
    pen.outline("M-30 0 L8 -32 L8 -14 L30 -14 L30 14 L8 14 L8 32 Z").shadow(ink, 8, { 0, 4 });
    pen.fill(upright({ -30, -32, 60, 64 }, white.mixed(paleGold, 0.4), 1, 0.85)).stroke(ink.faded(0.5), 3);
    pen.leave();
}

/** A flat triangle that fills its area and points up. */
void drawWedge(Pen& pen, const Order& order)
{
    // The inset leaves room for the outer half of the stroke.
    const auto [x, y, width, height] = order.area(1);
    pen.line({ { x, y + height }, { x + width / 2, y }, { x + width, y + height } }, true);
    pen.fill(order.color(cinnabar)).stroke(ebony, order.unit);
}

void drawStar(Pen& pen, const Order& order)
{
    // Short of the full half side, so that the stroke around the tips stays inside the area.
    const double side = std::min(order.width, order.height) / 2 * 0.94;
    std::vector<Point> points;
    for (int corner = 0; corner < 10; ++corner) {
        // Even corners are tips, odd ones notches at 0.42 of the reach. Taking off a quarter turn
        // puts corner 0 at the top; corner 1 follows at -54 degrees.
        const double angle = fullCircle * (corner / 10.0 - 0.25), reach = corner % 2 ? side * 0.42 : side;
        points.push_back({ order.width / 2 + std::cos(angle) * reach, order.height / 2 + std::sin(angle) * reach });
    }
    pen.line(points, true).shadow(ink, side * 0.2, { 0, side * 0.06 });
    pen.fill(upright(order.area(), order.color(gold), 1.5, 0.75)).stroke(bronze.lit(0.5), side * 0.07);
}

/** A radio button: a bead in its hollow, or the hollow alone. */
void drawChoice(Pen& pen, const Order& order)
{
    const double unit = std::min(order.width, order.height) / 28;
    // In a square of 28 units, the ring is 24 across, the hollow 18.8 and the bead 15.2.
    const auto ring = within(order.area(), 2 * unit);
    pen.oval(ring).fill(sheen(ring, bronze)).stroke(ink, unit);
    sunken(pen.oval(within(ring, 2.6 * unit)), Color::of(0x1B100D), unit);
    if (!order.row["chosen"].toInt())
        return;
    const auto bead = within(ring, 4.4 * unit);
    pen.oval(bead).fill({ { bead.x + bead.width * 0.35, bead.y + bead.height * 0.3 },
        { bead.x + bead.width * 1.1, bead.y + bead.height },
        { { 0, Color::of(0xD8FFE8) }, { 0.35, Color::of(0x4CC090) }, { 1, Color::of(0x14513C) } }, true });
}

/** The VIP badge: three letters on a small board. */
void drawBadge(Pen& pen, const Order& order)
{
    const double unit = order.height / 34;
    const auto color = order.color(gold);
    pen.enter({ 0, 0 }, 1, 1);
    pen.writing("VIP", { 3 * unit, 6 * unit, order.width - 6 * unit, 22 * unit }, clearFont);
    // From wide to narrow, so each stroke leaves a rim of the one before: outside the letters, 0.8
    // units are light and the next 1.2 dark.
    pen.shadow(ink, 3 * unit, { 0, unit }).stroke(Color::of(0x4A1410), 4 * unit).stroke(color.lit(1.5), 1.6 * unit);
    pen.fill(upright({ 0, 6 * unit, order.width, 22 * unit }, color, 1.5, 0.75));
    pen.leave();
}

void drawDigit(Pen& pen, const Order& order)
{
    const double unit = order.height / 34;
    const bool isNarrow = order.row["sign"] == "1";
    // `writing` fits the ink to this area, so wider margins hold back a narrow digit: in a width
    // of 24 units, "1" gets 8 and the others 16.
    pen.writing(order.row["sign"].toText(),
        { (isNarrow ? 8 : 4) * unit, 5 * unit, order.width - (isNarrow ? 16 : 8) * unit, 24 * unit }, clearFont);
    pen.shadow(ink, 3 * unit, { 0, unit }).stroke(Color::of(0x4A1410), 4 * unit);
    pen.fill(upright({ 0, 5 * unit, order.width, 24 * unit }, order.color(gold), 1.5, 0.75));
}

void drawPole(Pen& pen, const Order& order)
{
    // Shading from a light left edge to a dark right one makes the flat box look round.
    pen.box(order.area())
        .fill({ {}, { order.width, 0 }, { { 0, Color::of(0xC08A50) }, { 0.5, Color::of(0x7A4A28) }, { 1, ink } } });
}

/** A circle drawn with one stroke of a full brush around a red seal. */
void drawBrushRing(Pen& pen, const Order& order)
{
    const double side = std::min(order.width, order.height), unit = side / 100;
    const auto color = order.color(cinnabar);
    pen.oval({ order.width / 2 - 33 * unit, order.height / 2 - 32 * unit, 66 * unit, 64 * unit }).fill(color.lit(0.7));
    constexpr int steps = 60;
    // The hairs lie 1.5 units apart and are 2.6 wide, so they overlap into one band.
    for (int hair = 0; hair < 9; ++hair) {
        std::vector<Point> points;
        const double radius = (33 + hair * 1.5) * unit;
        // Lets the hairs run out at different places: hair 2 gives 4 % 7 * 2 = 8 and stops at step
        // 52, while hair 7 goes on to 60.
        const int last = steps - hair * hair % 7 * 2;
        for (int step = 0; step <= last; ++step) {
            // Starts at the upper left and covers at most 0.97 of a turn, so the ring stays open.
            const double angle = -2.1 + fullCircle * 0.97 * step / steps;
            // The sine bends all hairs alike. The last term spreads them at the start, by 4 * 60 *
            // 0.004 = 0.96 units for the outermost, and is gone at step 60, so the band narrows
            // along the stroke.
            const double reach
                = radius + std::sin(step * 0.13 + 1) * 1.6 * unit + (hair - 4) * (steps - step) * 0.004 * unit;
            points.push_back(
                { order.width / 2 + std::cos(angle) * reach, order.height / 2 + std::sin(angle) * reach * 0.96 });
        }
        pen.line(points).stroke(color.lit(0.85 + 0.05 * hair), 2.6 * unit);
    }
    const double inner = 44 * unit;
    drawSign(pen, order, { (order.width - inner) / 2, (order.height - inner) / 2, inner, inner });
}

void drawGlow(Pen& pen, const Order& order)
{
    const auto color = order.color(gold);
    const Point centre = middle(order.area());
    // Stretching a circle of radius 1 to the area turns the round gradient into an oval one, clear
    // at the rim so that no edge shows. Width and height must be above 0.
    pen.enter(centre, order.width / 2, order.height / 2);
    pen.oval({ -1, -1, 2, 2 })
        .fill({ {}, { 1, 0 },
            { { 0, color }, { 0.35, color.faded(0.55) }, { 0.7, color.faded(0.14) }, { 1, color.faded(0) } }, true });
    pen.leave();
}

}

// `findRecipe` compares these names with a row's "draw", so renaming one needs the same change in
// the rows.
const std::vector<Recipe> tokens {
    { "medal", drawMedal },
    { "seal", drawSealStamp },
    { "picture", drawPicture },
    { "arrow", drawArrow },
    { "wedge", drawWedge },
    { "star", drawStar },
    { "choice", drawChoice },
    { "badge", drawBadge },
    { "digit", drawDigit },
    { "pole", drawPole },
    { "brushRing", drawBrushRing },
    { "glow", drawGlow },
};

}
