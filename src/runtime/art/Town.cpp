/*
 * Paints three kinds of settlement: a town that changes with its level, a camp of tents and a
 * shrine on a rock. Each drawer calls enterField first, which lets it use fixed coordinates around
 * the middle of the ground line, with height as negative y, and ends with leave. TownPainter
 * splits the level into an age, which picks the style, and a growth, which mostly adds buildings.
 * Later shapes cover earlier ones, so the order of the calls, from back to front, is part of the
 * picture.
 */
#include "Town.h"

#include "Noise.h"
#include "RecipeTable.h"
#include "Style.h"

namespace rt::art {

namespace {

// All settlements stand on the line y = 0 and are about 100 wide.
constexpr double fieldWidth = 112;
// The site reaches down to y = 4 and the gate to y = 3, so this leaves room for both and for some
// shadow.
constexpr double groundBelow = 7;
constexpr int levelsOfStage = 5;

constexpr Color townInk = Color::of(0x24140C);
constexpr Color timber = Color::of(0x8A5A30);
constexpr Color trodden = Color::of(0xE2CB96);

/** How a town is built at one stage of its growth. */
struct TownStage {
    Color rampart;
    Color wall;
    Color roof;
    int floors; // of the main hall
    int pagodas;
};

// The index is the age, which TownPainter clamps to 0 to 4. A further row needs a wider clamp
// there.
constexpr TownStage townStages[] {
    { timber, Color::of(0xF2E4C4), Color::of(0xD89A38), 1, 0 }, // huts under straw, behind a palisade
    { Color::of(0xC89A5C), Color::of(0xF2E8D2), Color::of(0x5E5A5C), 1, 0 }, // rammed earth
    { Color::of(0xA8A8A4), Color::of(0xF2E8D2), Color::of(0x35608C), 2, 0 }, // brick
    { Color::of(0xCFC8B8), Color::of(0xC8452C), Color::of(0x23826A), 2, 1 }, // stone and glazed tiles
    { Color::of(0xB8402C), Color::of(0xC03422), Color::of(0xF0B428), 3, 2 }, // a palace with golden roofs
};

/** The bare earth under a settlement. A ring of gold marks the player's own. */
void paintSite(Pen& pen, bool own)
{
    const Rectangle site { -53, -33, 106, 37 };
    pen.box(site, 18).shadow(townInk.faded(0.55), 2.5, { 0.5, 1 });
    // The fill comes after the strokes and covers their inner halves. Of the ring, 2 units of gold
    // and 1 unit of dark edge remain outside the site.
    if (own)
        pen.stroke(townInk.faded(0.8), 6).stroke(Color::of(0xFFD84A), 4);
    pen.fill(upright(site, trodden, 0.85, 0.9));
}

/** One half of a ring of sharpened stakes: the far one, or the near one with a gap for the gate. */
void paintPalisade(Pen& pen, bool isNear)
{
    constexpr int stakes = 26;
    for (int stake = 0; stake <= stakes; ++stake) {
        const double along = 2.0 * stake / stakes - 1, x = 47 * along;
        // Stakes stand about 3.6 apart, so this leaves out the five from x = -7.2 to 7.2. The gate
        // posts at -9 and 9 frame the gap.
        if (isNear && std::abs(x) < 9)
            continue;
        // The fourth power makes a flattened oval. Both halves meet at y = -15 at the ends; in the
        // middle the far one lies at y = -30 and the near one at y = 0.
        const double y = -15 + (isNear ? 15 : -15) * std::sqrt(1 - std::pow(along, 4));
        const double top = y - 9 - 2 * chance(stake, isNear);
        pen.line({ { x - 2, y }, { x - 2, top }, { x, top - 3 }, { x + 2, top }, { x + 2, y } }, true);
        pen.fill(timber.lit(isNear ? 1 + 0.25 * chance(stake) : 0.85)).stroke(townInk, 0.9);
    }
    if (!isNear)
        return;
    pen.outline("M-9 1 L-9 -17 M9 1 L9 -17 M-13 -15 L13 -15").stroke(townInk, 4.6).stroke(timber.lit(1.2), 2.6);
}

class TownPainter {
public:
    // Level 13 gives age 2 and growth 3. Level 27 is held at age 4, but its growth is still the
    // remainder, 2.
    TownPainter(Pen& pen, int level)
        : pen(pen)
        , age(std::clamp(level / levelsOfStage, 0, 4))
        , growth(level % levelsOfStage)
        , stage(townStages[age])
    {
    }

    void paint() { age == 0 ? paintVillage() : paintWalledTown(); }

    /** Gives the height at which it ends. */
    double paintHall(Point foot, double width, int floors, double storey, double taper = 0.2)
    {
        double y = foot.y;
        for (int floor = 0; floor < floors; ++floor) {
            const double wide = width * (1 - taper * floor);
            const Rectangle walls { foot.x - wide / 2, y - storey, wide, storey };
            pen.box(walls).fill(upright(walls, stage.wall, 0.6, 1)).stroke(townInk, 0.9);
            // One dark opening per full 7 units, but at least one: a floor 32 wide has 4, and the
            // one above it, 25.6 wide, has 3.
            const int bays = std::max(1, int(wide / 7));
            for (int bay = 0; bay < bays; ++bay)
                pen.box({ walls.x + wide * (bay + 0.5) / bays - 1.3, y - storey * 0.65, 2.6, storey * 0.65 })
                    .fill(townInk.faded(0.8));
            const bool isTop = floor == floors - 1;
            paintRoof({ foot.x, y - storey * 0.9 }, wide * 1.2 + 5, storey * (isTop ? 1.35 : 0.9));
            // A lower roof reaches 0.9 + 0.9 = 1.8 storeys up, but the next floor starts at 1.5
            // and covers its upper part. The top roof reaches 0.9 + 1.35 = 2.25, so the returned y
            // is its upper edge. Two floors of 8.3 from y = -26 start at -26 and -38.45 and end at
            // -57.125.
            y -= storey * (isTop ? 2.25 : 1.5);
        }
        return y;
    }

    // The mast starts at the height that paintHall returns, so it stays on the roof for any number
    // of floors. Three floors from y = -24 end at -53.4, and the mast at -59.4.
    void paintPagoda(Point foot, int floors)
    {
        const double top = paintHall(foot, 13, floors, 5.6, 0.1);
        pen.line({ { foot.x, top }, { foot.x, top - 6 } }).stroke(townInk, 2.4).stroke(gold, 1.2);
    }

private:
    void paintRoof(Point foot, double width, double height)
    {
        // The stroke comes before the fill, which leaves only its outer half visible.
        roofShape(pen, foot, width, height).stroke(townInk, 2);
        pen.fill(upright({ 0, foot.y - height, 1, height }, stage.roof, 1.35, 0.75));
        const int ribs = int(width / 9);
        for (int rib = -ribs; rib <= ribs; ++rib) {
            // The added half keeps the outer ribs off the corners, and the division valid when a
            // narrow roof has only its middle rib.
            const double aside = width * rib / (ribs + 0.5);
            pen.line({ { foot.x + aside * 0.25, foot.y - height }, { foot.x + aside * 0.4, foot.y } })
                .stroke(townInk.faded(0.25), 0.7);
        }
        pen.box({ foot.x - width * 0.28, foot.y - height - 1, width * 0.56, 1.8 }, 0.9)
            .stroke(townInk, 1.2)
            .fill(stage.roof.lit(1.55));
    }

    void paintHut(Point foot, double width)
    {
        const Rectangle walls { foot.x - width / 2, foot.y - width * 0.42, width, width * 0.42 };
        pen.box(walls).fill(upright(walls, stage.wall, 0.7, 1)).stroke(townInk, 1.2);
        pen.box({ foot.x - 2.5, foot.y - width * 0.28, 5, width * 0.28 }).fill(townInk);
        // Only the tracing uses the scaled space, in which 1 is the hut's width. After leave, the
        // gradient and the stroke are in town units again, so small and large huts get equally
        // thick outlines.
        pen.enter({ foot.x, walls.y + 1 }, width, width);
        pen.outline("M-.68 0 Q0 .1 .68 0 L.4 -.5 Q0 -.56 -.4 -.5 Z").leave();
        pen.fill(upright({ 0, walls.y - width / 2, 1, width / 2 }, stage.roof, 1.45, 0.75)).stroke(townInk, 1.4);
        for (int straw = -3; straw <= 3; ++straw)
            pen.line({ { foot.x + straw * width * 0.12, walls.y - width * 0.3 },
                         { foot.x + straw * width * 0.17, walls.y + 1 } })
                .stroke(townInk.faded(0.3), 0.8);
    }

    // Two huts stand from the start, and growth 1, 2 and 4 add one each. Level 3 therefore looks
    // like level 2, and level 4 has five huts.
    void paintVillage()
    {
        paintPalisade(pen, false);
        if (growth >= 2)
            paintHut({ -24, -24 }, 19);
        if (growth >= 4)
            paintHut({ 25, -24 }, 19);
        paintHut({ 0, -20 }, 31);
        paintHut({ -28, -9 }, 21);
        if (growth >= 1)
            paintHut({ 28, -9 }, 21);
        paintPalisade(pen, true);
    }

    // The face must be at least 6 wide, as the number of gaps between the teeth is a divisor. The
    // outer teeth sit flush with the ends: a wall 76 wide has 12 gaps and 13 teeth, about 6 apart.
    void paintWall(const Rectangle& face, double light)
    {
        const auto stone = stage.rampart.lit(light);
        const double right = face.x + face.width, low = face.y + face.height;
        const int teeth = int(face.width / 6);
        // The teeth reach 1.4 below the top edge and are painted first, so the face covers their
        // feet.
        for (int tooth = 0; tooth <= teeth; ++tooth)
            pen.box({ face.x + (face.width - 3.6) * tooth / teeth, face.y - 2.6, 3.6, 4 })
                .stroke(townInk, 1.4)
                .fill(stone.lit(1.3));
        pen.line({ { face.x - 1.5, low }, { face.x, face.y }, { right, face.y }, { right + 1.5, low } }, true);
        pen.fill(upright(face, stone, 1.2, 0.68)).stroke(townInk, 1.1);
        for (double y = face.y + 3.5; y < low - 1; y += 3.5)
            pen.line({ { face.x, y }, { right, y } }).stroke(townInk.faded(0.16), 0.7);
    }

    // The quarters must come after the far and side walls and before the near one, or they would
    // stand in front of it. Towers appear from age 2, which is level 10.
    void paintWalledTown()
    {
        paintWall({ -38, -38, 76, 9 }, 0.8);
        for (const double side : { -1.0, 1.0 }) {
            pen.line({ { side * 47, -11 }, { side * 39, -39 }, { side * 34, -39 }, { side * 41, -11 } }, true);
            pen.fill(stage.rampart.lit(1.25)).stroke(townInk, 1.1);
            if (age >= 2)
                paintHall({ side * 36, -36 }, 9, 1, 5);
        }
        paintQuarters();
        paintWall({ -46, -11, 92, 12 }, 1);
        if (age >= 2)
            for (const double side : { -1.0, 1.0 }) {
                paintWall({ side * 42 - 6, -13, 12, 15 }, 1.08);
                paintHall({ side * 42, -14 }, 10, 1, 5.5);
            }
        paintWall({ -12, -13, 24, 16 }, 1.1);
        pen.outline("M-5 3 L-5 -4 C-5 -11 5 -11 5 -4 L5 3 Z").fill(townInk);
        paintHall({ 0, -14 }, 17, 1, 5.5);
    }

    /** What stands inside the walls. */
    void paintQuarters()
    {
        // The first pagoda stands on the left, the second on the right. They have three floors,
        // and four from growth 3 on.
        for (int pagoda = 0; pagoda < stage.pagodas; ++pagoda)
            paintPagoda({ pagoda ? 27.0 : -27.0, -24 }, 3 + growth / 3);
        paintHall({ 0, -26 }, 26 + 2 * age, stage.floors, age == 1 ? 10 : 9.5 - stage.floors * 0.6);
        constexpr Point plots[] { { 26, -24 }, { -26, -24 }, { -22, -12 }, { 22, -12 } };
        // Growth lowers the first index. Without pagodas, growth 0 and 1 fill the two front plots,
        // 2 adds the back left one and 4 the back right one. With pagodas, the back plots stay
        // free at every growth.
        for (int plot = stage.pagodas ? 2 : std::max(0, 2 - growth / 2); plot < 4; ++plot)
            paintHall(plots[plot], 13, 1, 5.8);
    }

    Pen& pen;
    const int age;
    const int growth; // within the stage
    const TownStage& stage;
};

// An order 224 wide gives a scale of 2 and an origin 14 above its bottom edge. The height does not
// affect the scale, only the room above the ground.
void enterField(Pen& pen, const Order& order)
{
    const double size = order.width / fieldWidth;
    pen.enter({ order.width / 2, order.height - groundBelow * size }, size, size);
}

/** Grows with its "level"; "own" marks it as the player's. */
void drawTown(Pen& pen, const Order& order)
{
    enterField(pen, order);
    paintSite(pen, order.row["own"].toInt());
    TownPainter(pen, order.row["level"].toInt()).paint();
    pen.leave();
}

/** Tents of hide behind a palisade. */
void drawCamp(Pen& pen, const Order& order)
{
    enterField(pen, order);
    paintSite(pen, false);
    paintPalisade(pen, false);
    pen.line({ { 22, -24 }, { 22, -66 } }).stroke(townInk, 2);
    pen.outline("M22 -66 L48 -62 L39 -57 L47 -50 L22 -48 Z").fill(Color::of(0x2A2228)).stroke(cinnabar, 1.4);
    // The middle tent stands farther back, so it is painted before the other two.
    for (const auto& [x, y, size] : { std::tuple(0.0, -19.0, 1.25), { -28.0, -9.0, 0.85 }, { 28.0, -9.0, 0.85 } }) {
        pen.enter({ x, y }, size, size);
        pen.outline("M-17 0 L-16 -11 Q-5 -16 0 -27 Q5 -16 16 -11 L17 0 Q0 4 -17 0 Z");
        pen.fill({ { -17, 0 }, { 17, 0 }, { { 0, paper.lit(1.4) }, { 1, paper.lit(0.65) } } }).stroke(townInk, 1.3);
        pen.outline("M-16 -11 Q0 -7 16 -11").stroke(vermilion, 2.6);
        pen.outline("M-4 2 L0 -8 L4 2 Z").fill(townInk).leave();
    }
    paintPalisade(pen, true);
    pen.leave();
}

/** A temple on a rock above the clouds. */
void drawShrine(Pen& pen, const Order& order)
{
    enterField(pen, order);
    pen.oval({ -30, -104, 60, 60 }).shadow(paleGold, 9).fill(paleGold.faded(0.6));
    pen.outline("M-46 0 Q-40 -30 -32 -34 Q-30 -50 -22 -52 L24 -52 Q32 -44 32 -28 Q42 -26 46 0 Z");
    pen.fill({ { 0, -52 }, {}, { { 0, Color::of(0x2C6C8C) }, { 0.6, Color::of(0x4C9A78) }, { 1, trodden } } });
    pen.stroke(townInk, 1.3);
    pen.outline("M2 -52 L-12 -38 L12 -25 L-4 -8").stroke(townInk, 5).stroke(trodden, 3.2);
    // This level gives the colours of the last age. Calling paintHall alone leaves out walls and
    // quarters. The foot lies 1 below the rock's top at y = -52, so no gap shows.
    TownPainter(pen, 4 * levelsOfStage).paintHall({ 0, -51 }, 30, 2, 9);
    for (const Point cloud : { Point { -34, -6 }, { 33, -12 }, { -8, 0 }, { 18, 0 } }) {
        pen.enter(cloud).outline("M-17 3 C-22 -4 -12 -9 -8 -5 C-6 -14 8 -14 9 -5 C16 -9 22 0 16 3 Z");
        pen.fill(upright({ 0, -12, 1, 15 }, white, 1, 0.8)).stroke(townInk.faded(0.5), 0.9).leave();
    }
    pen.leave();
}

}

// The outline is 2 wide and 1 high before scaling, hence half the width as a factor. It is left
// unpainted, so callers stroke and fill it in their own units.
Pen& roofShape(Pen& pen, Point foot, double width, double height)
{
    pen.enter(foot, width / 2, height);
    return pen.outline("M-1 -.3 Q-.94 .04 -.74 .04 L.74 .04 Q.94 .04 1 -.3 Q.62 -.3 .52 -1 L-.52 -1 Q-.62 -.3 -1 -.3 Z")
        .leave();
}

const std::vector<Recipe> towns {
    { "town", drawTown },
    { "camp", drawCamp },
    { "shrine", drawShrine },
};

}
