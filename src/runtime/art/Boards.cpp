/*
 * Draws the boards, buttons, frames and ornaments of the interface, one recipe a function, each
 * found by its name in the table at the end. A recipe gets a pen and an order with the row, the
 * size and the unit for thicknesses. The pen keeps its current shape until another is set, so
 * shadow, fill, texture, inner shade and edge follow each other on one shape, and the order of
 * these calls is the order of the layers. Sizes in units keep edges equally thick on a stretched
 * board, while ornaments with fixed coordinates are drawn between enter and leave, which scale
 * them.
 */
#include "RecipeTable.h"

#include "Noise.h"
#include "Style.h"
#include "Texture.h"

namespace rt::art {

namespace {

void drawFlat(Pen& pen, const Order& order)
{
    constexpr double half = 0.5 / 255; // colours are rounded down, and pixels of this one are read back
    const auto color = order.color(ebony);
    pen.box(order.area());
    // A red of 0.2 means 51 of 255, but may come out as 50.99 and be cut to 50. With the half
    // added it is about 51.5 and stays 51. Alpha is left as it is.
    pen.fill(Color { color.red + half, color.green + half, color.blue + half, color.alpha });
}

/** Gold mounts that lie on the four corners of a frame. */
void drawCornerMounts(Pen& pen, const Order& order)
{
    for (const double x : { 0.0, order.width })
        for (const double y : { 0.0, order.height }) {
            // A negative scale mirrors the one outline at the right and lower edges, so a single
            // drawing serves all four corners.
            pen.enter({ x, y }, x > 0 ? -order.unit : order.unit, y > 0 ? -order.unit : order.unit);
            pen.outline(
                "M0.5 4 Q0.5 0.5 4 0.5 L36 0.5 L42 2.5 L36 5 L26 5 Q23 9 19 6 Q15 5 13 8 Q14 14 8 13 Q5 15 6 19 "
                "Q9 23 5 26 L5 36 L2.5 42 L0.5 36 Z");
            pen.shadow(ink.faded(0.8), 2).fill(sheen({ 0, 0, 36, 36 }, bronze.mixed(gold, 0.6))).stroke(ink, 0.7);
            pen.outline("O6 6 2.2 2.2").fill(vermilion).stroke(ink.faded(0.7), 0.6);
            pen.leave();
        }
}

/** The ground of dialogs and pages: lacquered wood with bitten corners, in a frame so slim that texts may come close.
 */
void drawPanel(Pen& pen, const Order& order)
{
    const double unit = order.unit, smaller = std::min(order.width, order.height);
    // Low boards get smaller notches: at a height of 30 units the bite is 5 units, and from 42
    // units on it stays at 7.
    const double bite = std::min(7 * unit, order.height / 6);
    const auto area = order.area(2.2);
    // The shape set here stays current for lacquer and metalEdge, which take no shape of their
    // own.
    pen.notched(area, bite).shadow(ink.faded(0.7), 3 * unit, { 0, unit });
    lacquer(pen, order.color(ebony), unit);
    metalEdge(pen, 2 * unit);
    // A mount reaches 42 units along each side, so two of them need 84, and a board up to 110
    // units would be nearly covered by them.
    if (smaller > 110 * unit)
        drawCornerMounts(pen, order);
}

/** A small board in any colour: tabs, labels, name plates. */
void drawPlate(Pen& pen, const Order& order)
{
    const double unit = order.unit;
    const auto area = order.area(2.5);
    pen.notched(area, std::min(6 * unit, order.height / 6)).shadow(ink.faded(0.6), 3 * unit, { 0, unit });
    lacquer(pen, order.color(Color::of(0x4A2E22)), unit);
    metalEdge(pen, 1.6 * unit);
    // A second line inside the edge, left out on low plates, where it would crowd the text or
    // sign.
    if (order.height > 30 * unit)
        goldLine(pen.notched(within(area, 4.5 * unit), 5 * unit), 0.7 * unit, 0.45);
    // The sign gets a centred square from the shorter side: a plate of 200 x 50 gives 31 x 31 at
    // 84.5, 9.5.
    const double side = std::min(order.width, order.height) * 0.62;
    drawSign(pen, order, { (order.width - side) / 2, (order.height - side) / 2, side, side });
}

/** A convex lacquered button. */
void drawButton(Pen& pen, const Order& order)
{
    const double unit = order.unit;
    const auto face = order.row["face"]; // for a button that is drawn smaller than its touch area
    const auto area = face ? order.place(face) : order.area(3);
    // No more than half the height, where the ends are already half circles: a face 12 units high
    // gets 6 instead of the usual 9.
    const double radius = std::min(order.row["radius"].toNumber(9) * unit, area.height / 2);
    const auto color = order.color(vermilion);
    pen.box(area, radius).shadow(ink.faded(0.8), 4 * unit, { 0, 1.5 * unit });
    pen.fill(upright(area, color, 1.16, 0.55));
    pen.cover(woodTexture(), 0.25, unit);
    pen.hollow(ink.faded(0.65), 7 * unit, { 0, -1.5 * unit });
    // The gloss lies on the upper part only and nearly vanishes at its lower end, which makes the
    // face look convex.
    const Rectangle gloss { area.x + 4 * unit, area.y + 3 * unit, area.width - 8 * unit, area.height * 0.42 };
    pen.box(gloss, radius * 0.8)
        .fill(
            { { 0, gloss.y }, { 0, gloss.y + gloss.height }, { { 0, white.faded(0.34) }, { 1, white.faded(0.02) } } });
    // The gloss has replaced the current shape, so the face is set again before its edge is drawn.
    // Here "edge" is a colour, while in drawFrame it is a thickness.
    metalEdge(pen.box(area, radius), 1.9 * unit, colorOf(order.row["edge"], bronze.mixed(gold, 0.35)));
    const double side = std::min(area.width, area.height) * 0.66;
    drawSign(pen, order, { (order.width - side) / 2, (order.height - side) / 2, side, side });
}

/** The plaque behind a title, between two golden cloud ornaments. */
void drawTitle(Pen& pen, const Order& order)
{
    // Taken from the height instead of order.unit, so that the whole plaque grows with its height.
    const double unit = order.height / 50;
    // The ornaments shrink on narrow titles: with a height of 50, a width of 350 gives a head of
    // 22, and a width of 105 one of 15.
    const double middleY = order.height / 2, head = std::min(22 * unit, order.width / 7);
    const double edge = head * 0.7; // titles come close to the ends
    const auto wing = [&](double x, double way) {
        // The outline points to the right, and a way of -1 turns it to the left. Dividing by 26
        // makes 26 units of the drawing as long as one head.
        pen.enter({ x, middleY }, way * head / 26, head / 26);
        pen.outline("M0 -15 C10 -22 20 -17 19 -9 C27 -9 29 9 19 9 C20 17 10 22 0 15 Z");
        pen.shadow(ink.faded(0.7), 4, { 0, 1.5 });
        pen.fill(sheen({ 0, -20, 28, 40 }, bronze)).hollow(ink.faded(0.6), 5);
        pen.stroke(paleGold.faded(0.7), 0.8);
        pen.outline("M4 -8 C10 -12 15 -8 12 -3 C18 -4 18 4 12 3 C15 8 10 12 4 8");
        goldLine(pen, 1.5, 0.9);
        pen.leave();
    };
    // The wings come before the board, which covers their roots. With a head of 22, the left root
    // is at 23.1 and the board begins at 15.4.
    wing(head * 1.05, -1);
    wing(order.width - head * 1.05, 1);
    // Leaves 4 units above and 5 below, as the shadow falls downwards.
    const Rectangle board { edge, 4 * unit, order.width - 2 * edge, order.height - 9 * unit };
    pen.notched(board, 7 * unit).shadow(ink.faded(0.8), 4 * unit, { 0, 1.5 * unit });
    lacquer(pen, order.color(Color::of(0x6E2018)), unit);
    metalEdge(pen, 2 * unit);
    goldLine(pen.notched(within(board, 4.5 * unit), 6 * unit), 0.8 * unit, 0.6);
}

/** A sunken field. */
void drawInset(Pen& pen, const Order& order)
{
    const double unit = order.unit;
    const auto area = order.area(1.5);
    const double radius = std::min(order.row["radius"].toNumber(5) * unit, area.height / 2);
    sunken(pen.box(area, radius), order.color(Color::of(0x1B100D)), unit);
    // Dark above and bright below, as light from above falls on the lower rim of a hollow.
    pen.stroke({ { 0, area.y }, { 0, area.y + area.height },
                   { { 0, ink }, { 0.5, bronze.lit(0.55) }, { 1, bronze.lit(1.15) } } },
        1.3 * unit);
}

/** The light background of input fields and dark texts. */
void drawPaper(Pen& pen, const Order& order)
{
    const double unit = order.unit;
    const auto area = order.area(2);
    pen.box(area, 4 * unit).fill(order.color(paper)).cover(paperTexture(), 0.2, unit);
    // The inner shade takes at most a quarter of the height, so that the middle of a low field
    // stays light enough for text.
    pen.hollow(Color::of(0x5A3A1C, 0.8), std::min(7 * unit, area.height / 4), { 0, unit });
    metalEdge(pen, 1.2 * unit, bronze.lit(0.8));
}

/** A strip across the screen, with a meander pattern along its lower edge. */
void drawStrip(Pen& pen, const Order& order)
{
    const double unit = order.unit;
    const auto area = order.area();
    pen.box(area);
    lacquer(pen, order.color(Color::of(0x3A221B)), unit);
    // Each hook is 8 units wide and leaves a gap of 3. It ends 3 units above the lower edge, just
    // clear of the border of 2.2 units.
    const double step = 11 * unit, low = order.height - 8 * unit;
    for (double x = 0; x < order.width; x += step) // the meander
        pen.line({ { x, low + 5 * unit }, { x, low }, { x + 8 * unit, low }, { x + 8 * unit, low + 3.4 * unit },
                     { x + 3 * unit, low + 3.4 * unit } })
            .stroke(gold.faded(0.32), 0.9 * unit);
    const auto border = [&](double y, double thick) {
        const Rectangle metal { 0, y, order.width, thick };
        pen.box(metal).fill(
            { { 0, y }, { 0, y + thick }, { { 0, paleGold }, { 0.4, bronze }, { 1, bronze.lit(0.4) } } });
    };
    // The borders are drawn last and lie over the lacquer.
    border(order.height - 2.2 * unit, 2.2 * unit);
    border(0, 1.4 * unit);
}

/** An ink wash that fades out to its sides: the background of single lines of text. */
void drawWash(Pen& pen, const Order& order)
{
    const auto color = order.color(Color::of(0x140B09, 0.82));
    // The share of the width on each side over which the colour fades: 0.16 of 500 pixels reaches
    // full strength at 80 and leaves it at 420. It must stay below 0.5, or the two middle stops
    // would change their order.
    const double fade = order.row["fade"].toNumber(0.16);
    const Shade across { {}, { order.width, 0 },
        { { 0, color.faded(0) }, { fade, color }, { 1 - fade, color }, { 1, color.faded(0) } } };
    pen.box(order.area()).fill(across);
    // At least one pixel, so that the lines don't vanish at small scales.
    const double thick = std::max(1.0, order.unit);
    for (const double y : { 0.0, order.height - thick })
        pen.box({ 0, y, order.width, thick })
            .fill(
                { {}, { order.width, 0 }, { { 0, gold.faded(0) }, { 0.5, gold.faded(0.75) }, { 1, gold.faded(0) } } });
}

/** An empty frame, for what is chosen or shown in it. */
void drawFrame(Pen& pen, const Order& order)
{
    const double unit = order.unit, width = order.row["edge"].toNumber(3) * unit;
    const auto color = order.color(gold);
    const double radius = order.row["radius"].toNumber(5) * unit;
    // Makes room for the glow, a stroke 2.6 widths thick that reaches 1.3 widths to each side of
    // the shape. With an edge of 3 units the inset is 4.2 and the glow needs 3.9.
    const Rectangle area = within(order.area(), width * 1.4);
    // The faint, wide stroke goes first, and the metal edge then lies on its middle.
    pen.box(area, radius).stroke(color.faded(0.3), width * 2.6);
    metalEdge(pen, width, color);
}

/** The frame of a head, with a crest where there is room above it. */
void drawPortrait(Pen& pen, const Order& order)
{
    const double unit = order.unit;
    const auto board = order.area(3);
    pen.notched(board, 12 * unit).shadow(ink.faded(0.8), 5 * unit, { 0, unit });
    lacquer(pen, order.color(Color::of(0x4A281D)), unit);
    metalEdge(pen, 2.6 * unit);
    const auto window = order.place(order.row["window"]);
    // The negative distance widens the window by 2 units, so that the rim lies around the head and
    // not over it.
    sunken(pen.box(within(window, -2 * unit)), Color::of(0x17100E), unit);
    metalEdge(pen, 1.5 * unit);
    if (window.y < 30 * unit || order.row["plain"]) // a name may stand there
        return;
    // Halfway between the upper edge and the window, and one unit lower: a window at 40 units puts
    // the crest at 21.
    const double centre = order.width / 2, crest = window.y / 2 + unit;
    pen.enter({ centre, crest }, unit, unit);
    pen.outline(
        "M-62 4 C-50 4 -46 -8 -32 -8 C-20 -8 -16 2 -22 6 M62 4 C50 4 46 -8 32 -8 C20 -8 16 2 22 6 M-18 2 C-14 -12 "
        "14 -12 18 2");
    goldLine(pen, 2.2, 0.85);
    pen.outline("O0 1 6 6");
    pen.fill(sheen({ -6, -5, 12, 12 }, Color::of(0x3E9C7C))).stroke(gold, 1.4);
    pen.leave();
}

/** The slot for one item. */
void drawCell(Pen& pen, const Order& order)
{
    const double unit = order.unit;
    const auto frame = order.area(1);
    // Bronze fills the whole cell, and the sunken face, set 2.5 units further in, leaves only a
    // rim of it.
    pen.box(frame, 6 * unit).fill(sheen(frame, bronze.lit(0.85))).stroke(ink, unit);
    sunken(pen.box(within(frame, 2.5 * unit), 5 * unit), order.color(Color::of(0x33211B)), unit);
    // The face is the current shape now, so the rim gets no wood grain.
    pen.cover(woodTexture(), 0.35, unit);
}

/** A tab at the edge of its page; the selected one is brighter. */
void drawTab(Pen& pen, const Order& order)
{
    const double unit = order.unit, slope = std::min(10 * unit, order.width / 8);
    const auto area = order.area(2.5);
    // The foot lies 4 units beneath the area, and the clip cuts it off, so the tab seems to run on
    // into its page.
    const double right = area.x + area.width, low = area.y + area.height + 4 * unit;
    // Holds until unclip at the end, so nothing in between may return early.
    pen.box({ 0, 0, order.width, order.height }).clip();
    pen.line({ { area.x, low }, { area.x + slope, area.y + 5 * unit }, { area.x + slope + 5 * unit, area.y },
                 { right - slope - 5 * unit, area.y }, { right - slope, area.y + 5 * unit }, { right, low } },
        true);
    pen.shadow(ink.faded(0.7), 4 * unit);
    lacquer(pen, order.color(Color::of(0x3A241C)), unit);
    const bool isChosen = order.row["chosen"].toInt();
    metalEdge(pen, 1.9 * unit, isChosen ? gold : bronze.lit(0.75));
    if (isChosen) {
        const Point foot { order.width / 2, order.height };
        // The glow is centred on the lower edge, and the clip leaves only its upper half, which
        // rises 12 units into the tab.
        pen.oval({ foot.x - order.width * 0.42, foot.y - 12 * unit, order.width * 0.84, 24 * unit });
        pen.fill({ foot, { foot.x + order.width * 0.42, foot.y }, { { 0, paleGold.faded(0.55) }, { 1, gold.faded(0) } },
            true });
    }
    pen.unclip();
}

/** The highlight on a selected item. */
void drawMark(Pen& pen, const Order& order)
{
    const auto area = order.area(1.5);
    const double unit = order.unit;
    // The row's colour changes only the rim; the fill is gold in any case.
    pen.box(area, 4 * unit)
        .fill(upright(area, gold.faded(0.7), 1.4, 0.85))
        .stroke(order.color(Color::of(0xB93A24)), 1.8 * unit);
}

/** The ornament in the upper right corner of a page. Its middle is plain, as texts may run over it. */
void drawCorner(Pen& pen, const Order& order)
{
    // The width alone sets the scale. The outline is 104 units long and high, so a picture 220
    // wide needs at least 208 pixels of height.
    const double unit = order.width / 110;
    // The ornament is drawn as if for the upper left corner, and the negative scale mirrors it at
    // the right edge.
    pen.enter({ order.width, 0 }, -unit, unit);
    pen.outline("M0 0 L104 0 C92 8 74 10 62 22 C58 40 40 58 22 62 C10 74 8 92 0 104 Z");
    pen.shadow(ink.faded(0.7), 5, { 0, 2 });
    pen.fill({ {}, { 60, 60 }, { { 0, Color::of(0x5A3020) }, { 1, ebony } } }).cover(woodTexture(), 0.4);
    metalEdge(pen, 1.8);
    goldLine(pen.line({ { 82, 6 }, { 6, 6 }, { 6, 82 } }), 1.6, 0.9);
    // Much fainter than the line along the edges, to leave texts legible.
    goldLine(pen.outline("M22 22 C30 18 42 22 40 32 C38 42 26 42 26 34 C26 28 33 28 33 33"), 2.2, 0.3);
    pen.leave();
}

/** Clouds under a button, which hides their middle. */
void drawPedestal(Pen& pen, const Order& order)
{
    // Width and height have scales of their own, so the clouds fill any size, but are distorted
    // when it isn't 190 to 42.
    const double unitX = order.width / 190, unitY = order.height / 42;
    pen.enter({}, unitX, unitY);
    pen.outline("M14 36 C2 34 2 20 14 20 C16 8 32 8 36 18 C44 12 54 16 54 24 L136 24 C136 16 146 12 154 18 C158 8 174 "
                "8 176 20 C188 "
                "20 188 34 176 36 Z");
    pen.shadow(ink.faded(0.8), 4, { 0, 2 });
    pen.fill(upright({ 0, 10, 190, 28 }, bronze.lit(0.8), 1.35, 0.45)).hollow(ink.faded(0.5), 5);
    pen.stroke(paleGold.faded(0.7), 1.1);
    // The second string mirrors the first, each x becoming 190 - x, as 16 and 174. A change to one
    // needs the same in the other.
    for (const auto* curl :
        { "M16 30 C10 30 10 24 15 24 M28 30 C20 28 22 17 30 18 C35 19 34 26 30 25 M44 30 C40 28 41 22 46 22",
            "M174 30 C180 30 180 24 175 24 M162 30 C170 28 168 17 160 18 C155 19 156 26 160 25 M146 30 C150 28 149 22 "
            "144 22" })
        goldLine(pen.outline(curl), 1.5, 0.9);
    pen.leave();
}

/** Clouds at the foot of a mountain, for the lower corners of a page. */
void drawClouds(Pen& pen, const Order& order)
{
    // Scaled by the height alone. The mountain is 130 units wide and 100 high, so at a height of
    // 200 it takes 260 pixels of width.
    const double unit = order.height / 100;
    pen.enter({}, unit, unit);
    pen.outline("M0 100 L0 34 C8 20 16 10 26 4 C34 16 38 28 50 34 C60 26 66 24 74 30 C84 46 96 70 130 100 Z");
    // The mountain fades to nothing at its foot, where the clouds take over.
    pen.fill({ { 0, 0 }, { 0, 100 },
        { { 0, bronze.lit(0.75).faded(0.75) }, { 0.75, bronze.lit(0.4).faded(0.3) }, { 1, bronze.faded(0) } } });
    constexpr const char* roll = "M0 0 C0 -26 34 -30 38 -8 C60 -14 70 8 54 16 L-30 16 C-34 6 -18 -4 0 0 Z";
    constexpr const char* curl = "M6 2 C6 -16 28 -16 28 -2 C28 8 14 8 15 0 M36 6 C38 -4 52 -2 50 7";
    // Place and size of each cloud within the drawing of 100 units. They go from the highest to
    // the lowest, so that lower clouds overlap those behind them.
    for (const auto& [x, y, size] :
        { std::array { 78.0, 62.0, 0.75 }, { 34.0, 74.0, 0.95 }, { 72.0, 88.0, 0.8 }, { 12.0, 90.0, 0.7 } }) {
        pen.enter({ x, y }, size, size);
        pen.outline(roll).shadow(ink.faded(0.7), 6, { 0, 2 });
        pen.fill(upright({ -30, -24, 100, 40 }, bronze.mixed(paper, 0.25), 1.25, 0.5));
        pen.stroke(paleGold.faded(0.85), 1.5);
        goldLine(pen.outline(curl), 2, 0.9);
        pen.leave();
    }
    pen.leave();
}

/** A hanging picture of silk: its emblem floats before mountains in mist. */
void drawBanner(Pen& pen, const Order& order)
{
    const double unit = order.unit;
    const auto area = order.area();
    const auto color = order.color(Color::of(0x2C6E56));
    pen.box(area).fill({ {}, { 0, order.height },
        { { 0, color.lit(0.45) }, { 0.5, color.mixed(paper, 0.28) }, { 1, color.lit(0.3) } } });
    // From the farthest ridge to the nearest. Their base lines lie at 0.5, 0.62, 0.74 and 0.86 of
    // the height, and each nearer one covers the foot of the one behind it. The nearer, the
    // darker, with less of the paper's colour, which gives the depth of mist.
    for (int ridge = 0; ridge < 4; ++ridge) {
        // The shape begins in the lower left corner and ends in the lower right one, so that
        // closing it fills everything beneath the ridge.
        std::vector<Point> points { { 0, order.height } };
        // Measured in units, so a wider banner shows more mountains instead of broader ones. The
        // ridge's number and the colour's red go into the noise, so that the outlines differ
        // between ridges and between banners of different red.
        for (double x = 0; x <= order.width; x += 4 * unit)
            points.push_back({ x,
                order.height
                    * (0.5 + 0.12 * ridge
                        - 0.22 * ridges(x / (48 * unit) + 7 * ridge, 0.5, 3, ridge + color.red * 99)) });
        points.push_back({ order.width, order.height });
        pen.line(points, true)
            .fill({ { 0, order.height * (0.35 + 0.1 * ridge) }, { 0, order.height * (0.62 + 0.12 * ridge) },
                { { 0, color.lit(0.75 - 0.15 * ridge) }, { 1, color.mixed(paper, 0.4 - 0.1 * ridge) } } });
    }
    // The last ridge is the current shape by now, so the area is set again for paper and shade to
    // lie over the whole picture.
    pen.box(area).cover(paperTexture(), 0.6, unit).hollow(ink, 26 * unit);
    const double side = std::min(order.width, order.height) * 0.62;
    // Centred across, but begun at 0.3 of the height, to float above the nearer mountains.
    const Rectangle place { (order.width - side) / 2, order.height * 0.3, side, side };
    // A round glow, 10 units larger than the emblem, sets it off from the ridges.
    pen.oval(within(place, -10 * unit))
        .fill({ middle(place), { place.x + side * 1.15, place.y + side / 2 },
            { { 0, paleGold.faded(0.55) }, { 1, gold.faded(0) } }, true });
    drawSign(pen, order, place);
    pen.box(within(area, 4 * unit));
    goldLine(pen, unit, 0.6);
    fretCorners(pen, within(area, 8 * unit), 9 * unit, 0.7);
}

/** A flag on a spear that points down to a place. */
void drawGuide(Pen& pen, const Order& order)
{
    // The smaller of both scales, so that the flag's details fit either way: a picture of 144 x 60
    // gives 1, not 2.
    const double unit = std::min(order.width / 72, order.height / 60);
    const Rectangle board { 4 * unit, 3 * unit, order.width - 8 * unit, order.height - 18 * unit };
    const double middleX = order.width / 2, low = board.y + board.height;
    // Flag and point are one outline, so shadow and edge run around both without a seam. At 72 x
    // 60 the flag ends at 45 and the point, 18 wide at its root, reaches 58.
    pen.line({ { board.x, board.y }, { board.x + board.width, board.y }, { board.x + board.width, low },
                 { middleX + 9 * unit, low }, { middleX, order.height - 2 * unit }, { middleX - 9 * unit, low },
                 { board.x, low } },
        true);
    pen.shadow(ink, 4 * unit, { 0, unit });
    lacquer(pen, order.color(Color::of(0x98281A)), unit);
    metalEdge(pen, 1.8 * unit, gold);
    const double side = std::min(board.width, board.height) * 0.74;
    // Centred on the flag alone; the middle of the whole picture would be too low because of the
    // point.
    drawSign(pen, order, { middleX - side / 2, board.y + (board.height - side) / 2, side, side });
}

/** A thin gold line, upright when the place is higher than wide. */
void drawDivider(Pen& pen, const Order& order)
{
    // A square counts as lying.
    const bool isUpright = order.height > order.width;
    const Point end = isUpright ? Point { 0, order.height } : Point { order.width, 0 };
    const double thick = std::min(order.width, order.height);
    // Place and share are parts of the thickness: at 4 pixels, gold takes the first 2 and the dark
    // line the other 2. Both fade out over a fifth of the length at each end.
    const auto line = [&](double place, double share, const Color& color) {
        const Rectangle area = isUpright ? Rectangle { place * thick, 0, share * thick, order.height }
                                         : Rectangle { 0, place * thick, order.width, share * thick };
        pen.box(area).fill(
            { {}, end, { { 0, color.faded(0) }, { 0.2, color }, { 0.8, color }, { 1, color.faded(0) } } });
    };
    line(0, 0.5, gold);
    line(0.5, 0.5, ink.faded(0.8));
}

// The filled bar of a gauge, with round ends and a strip of gloss. The row's "inset" keeps it away
// from the edges and is 0 when left out. An area of 100 x 12 gets a gloss 3.36 high, from 4 to
// about 96, so that it stays clear of the round ends.
void drawGauge(Pen& pen, const Order& order)
{
    const auto area = order.area(order.row["inset"].toNumber(0));
    const auto color = order.color(amber);
    pen.box(area, area.height / 2).fill(upright(area, color, 1.35, 0.5)).hollow(ink.faded(0.5), area.height / 3);
    pen.box({ area.x + area.height / 3, area.y + area.height * 0.14, area.width - area.height * 0.67,
                area.height * 0.28 },
           area.height * 0.14)
        .fill(white.faded(0.4));
}

/** The empty track of a gauge, with jade knobs at its ends. */
void drawTrough(Pen& pen, const Order& order)
{
    const auto window = order.place(order.row["window"]);
    // Compares the size with the row's own and takes the lesser stretch: a row of 200 x 20 drawn
    // at 400 x 30 gives 1.5, so the rim fits the height. Both sizes must be in the row and not 0.
    const double unit
        = std::min(order.width / order.row["width"].toNumber(), order.height / order.row["height"].toNumber());
    // The frame is built outwards from the window, so the picture needs room for it and for the
    // knobs around the window.
    const auto frame = within(window, -5 * unit);
    pen.box(frame, frame.height / 2).shadow(ink, 5 * unit, { 0, 2 * unit });
    pen.fill(sheen(frame, bronze)).hollow(ink.faded(0.6), 5 * unit).stroke(ink, unit);
    sunken(pen.box(within(window, -1 * unit), window.height / 2), Color::of(0x160D0B), unit);
    pen.stroke(paleGold.faded(0.5), unit);
    for (const double way : { -1.0, 1.0 }) {
        const double x = way < 0 ? frame.x : frame.x + frame.width;
        // The scroll comes before the knob, which covers the place where it starts.
        cloudScroll(
            pen, { x - way * 4 * unit, frame.y + frame.height / 2 - frame.height * 0.95 }, frame.height * 1.7, way < 0);
        // Centred on the end of the frame: half of its 0.68 heights stands out beyond it.
        const Rectangle knob { x - frame.height * 0.34, frame.y + frame.height * 0.16, frame.height * 0.68,
            frame.height * 0.68 };
        pen.oval(knob).fill(sheen(knob, Color::of(0x3E9C7C))).stroke(gold, 1.5 * unit);
    }
}

}

// Rows choose their recipe by these names, so a name that changes here has to change in the art
// sheets too.
const std::vector<Recipe> boards {
    { "flat", drawFlat },
    { "panel", drawPanel },
    { "plate", drawPlate },
    { "button", drawButton },
    { "title", drawTitle },
    { "inset", drawInset },
    { "paper", drawPaper },
    { "strip", drawStrip },
    { "wash", drawWash },
    { "frame", drawFrame },
    { "portrait", drawPortrait },
    { "cell", drawCell },
    { "tab", drawTab },
    { "mark", drawMark },
    { "corner", drawCorner },
    { "pedestal", drawPedestal },
    { "clouds", drawClouds },
    { "banner", drawBanner },
    { "guide", drawGuide },
    { "divider", drawDivider },
    { "gauge", drawGauge },
    { "trough", drawTrough },
};

}
