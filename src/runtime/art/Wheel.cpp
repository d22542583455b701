/*
 * Paints a prize wheel, a light over one of its sectors and a needle. Positions on the wheel come
 * from onWheel, which takes an angle and a share of the order's width, and traceSector builds its
 * outlines from such points. The wheel and the light share traceSector, so a light with the same
 * angles and order size covers its sector exactly.
 */
#include "Emblem.h"
#include "RecipeTable.h"
#include "Style.h"

#include <cmath>

namespace rt::art {

namespace {

constexpr double wheelFace = 0.44; // of the width: the radius inside the rim

/** Angles are degrees, clockwise from the top. */
Point onWheel(const Order& order, double degrees, double share)
{
    // The sine goes to x and the negated cosine to y, as y grows downward: 0 degrees is the top
    // and 90 the right. The radius follows the width alone, so the wheel needs a square order.
    const double angle = degrees * fullCircle / 360, radius = order.width * share;
    return { order.width / 2 + radius * std::sin(angle), order.height / 2 - radius * std::cos(angle) };
}

Rectangle squareAround(Point centre, double side) { return { centre.x - side / 2, centre.y - side / 2, side, side }; }

/** The sector "from" one angle "to" another. */
Pen& traceSector(Pen& pen, const Order& order, const Value& sector)
{
    std::vector<Point> points { middle(order.area()) };
    // From 0 to 60 this gives 31 rim points after the centre. A sector across the top must count
    // on past 360, as in 330 to 390; a "to" below "from" leaves only the centre.
    for (int degrees = sector["from"].toInt(); degrees <= sector["to"].toInt(); degrees += 2)
        points.push_back(onWheel(order, degrees, wheelFace));
    return pen.line(points, true);
}

/** Each of the "sectors" has a colour, an emblem and a word. */
void prizeWheel(Pen& pen, const Order& order)
{
    lacquer(pen.oval(order.area(4)), vermilion, order.unit);
    metalEdge(pen.oval(order.area(4)), 5 * order.unit);
    for (int degrees = 0; degrees < 360; degrees += 18)
        pen.oval(squareAround(onWheel(order, degrees, 0.466), 8 * order.unit)).fill(paleGold);

    for (const auto& sector : order.row["sectors"].items()) {
        lacquer(traceSector(pen, order, sector), colorOf(sector["color"], ebony), order.unit);
        goldLine(traceSector(pen, order, sector), 2 * order.unit);
        // Halved as a fraction, not as an integer: 0 to 45 has its middle at 22.5. Emblem and word
        // share this angle, with the word nearer the centre.
        const double degrees = (sector["from"].toNumber() + sector["to"].toNumber()) / 2;
        drawEmblem(pen, sector["emblem"].toText(), squareAround(onWheel(order, degrees, 0.372), 52 * order.unit));
        const auto centre = onWheel(order, degrees, 0.268);
        clearWriting(pen, sector["word"].toText(),
            { centre.x - 22 * order.unit, centre.y - 10 * order.unit, 44 * order.unit, 20 * order.unit });
    }
}

void sectorLight(Pen& pen, const Order& order)
{
    traceSector(pen, order, order.row).fill(paleGold.faded(0.2)).stroke(paleGold, 3 * order.unit);
}

/** Points upward. */
void wheelNeedle(Pen& pen, const Order& order)
{
    const double width = order.width, height = order.height;
    pen.line({ { width / 2, 0 }, { width, height * 0.7 }, { width / 2, height }, { 0, height * 0.7 } }, true);
    pen.fill(sheen(order.area(), gold)).stroke(ink, 1.5 * order.unit);
}

}

const std::vector<Recipe> wheels { { "prizeWheel", &prizeWheel }, { "sectorLight", &sectorLight },
    { "needle", &wheelNeedle } };

}
