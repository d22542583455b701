#include "Noise.h"
#include "RecipeTable.h"
#include "Style.h"

#include <array>

namespace rt::art {

namespace {

/** Walls, roofs and people's taste at one stage of a town's growth. */
struct Stage {
    Color wall;
    Color roof;
    int floors;
    bool hasRampart;
    int pagodas;
};

constexpr Stage stages[] {
    { Color::of(0xB89A6E), Color::of(0x8A6A3A), 1, false, 0 }, // huts under straw
    { Color::of(0xC9B494), Color::of(0x5A5650), 1, true, 0 }, { Color::of(0xD6C4A4), Color::of(0x3E5A66), 2, true, 0 },
    { Color::of(0xC86A4A), Color::of(0x3A6E58), 2, true, 1 },
    { Color::of(0xB8402C), Color::of(0xC8962E), 3, true, 2 }, // a palace under gold
};

class TownPainter {
public:
    TownPainter(Pen& pen, int level, bool own)
        : pen(pen)
        , level(level)
        , own(own)
        , stage(stages[std::clamp(level / 5, 0, 4)])
    {
    }

    /** Stands on the line y = 0, about 100 wide. */
    void paint()
    {
        pen.oval({ -50, -9, 100, 14 }).shadow(ink.faded(0.55), 6).fill(Color::of(0x6E6A3E, 0.55));
        for (int pagoda = 0; pagoda < stage.pagodas; ++pagoda)
            paintPagoda({ pagoda ? 27.0 : -27.0, -14 }, 4 + level % 5 / 2);
        const int houses = 2 + level % 5;
        for (int house = 0; house < houses; ++house) {
            const double place = (house + 0.5) / houses - 0.5;
            paintHall({ place * 82, -12 - 7 * chance(house, level) }, 17 + 5 * chance(house, level, 3), 1, 0.72);
        }
        if (stage.hasRampart)
            paintRampart();
        else
            paintHall({ 0, -2 }, 32, 1, 1);
    }

private:
    void paintRoof(Point foot, double width, double height, const Color& color)
    {
        const double half = width / 2, eaves = half * 1.28;
        pen.curve({ { foot.x - eaves, foot.y + 0.5 }, { foot.x - half * 0.8, foot.y - height * 0.32 },
                      { foot.x - half * 0.52, foot.y - height }, { foot.x + half * 0.52, foot.y - height },
                      { foot.x + half * 0.8, foot.y - height * 0.32 }, { foot.x + eaves, foot.y + 0.5 },
                      { foot.x, foot.y + height * 0.12 } },
            true);
        pen.shadow(ink.faded(0.6), 2.5, { 0, 1 })
            .fill(upright({ foot.x, foot.y - height, 1, height }, color, 1.45, 0.6))
            .stroke(ink.faded(0.85), 1);
        for (int tile = -2; tile <= 2; ++tile)
            pen.line(
                   { { foot.x + tile * half * 0.2, foot.y - height * 0.92 }, { foot.x + tile * half * 0.42, foot.y } })
                .stroke(ink.faded(0.28), 0.7);
        pen.line({ { foot.x - half * 0.56, foot.y - height }, { foot.x + half * 0.56, foot.y - height } })
            .stroke(color.lit(1.5), 1.4);
    }

    /** The foot is the middle of its lower edge. */
    double paintHall(Point foot, double width, int floors, double size, double taper = 0.22)
    {
        double y = foot.y;
        for (int floor = 0; floor < floors; ++floor) {
            const double wide = width * (1 - taper * floor), high = 9 * size;
            const Rectangle walls { foot.x - wide / 2, y - high, wide, high };
            pen.box(walls).fill(upright(walls, stage.wall, 1.15, 0.65)).stroke(ink.faded(0.7), 0.8);
            for (double x = walls.x + 2; x < walls.x + wide - 2; x += 4.5)
                pen.box({ x, walls.y + high * 0.3, 1.8, high * 0.55 }).fill(ink.faded(0.6));
            y -= high;
            paintRoof({ foot.x, y }, wide, 8 * size, stage.roof.lit(own ? 1.12 : 0.95));
            y -= 6.5 * size;
        }
        return y;
    }

    void paintPagoda(Point foot, int floors)
    {
        const double top = paintHall(foot, 17, floors, 0.75, 0.09);
        pen.line({ { foot.x, top }, { foot.x, top - 9 } }).stroke(ink, 2).stroke(gold, 1.1);
    }

    void paintRampart()
    {
        const auto stone = Color::of(0x9A948A).mixed(stage.wall, 0.25);
        const double top = -13;
        pen.line({ { -46, 2 }, { -43, top }, { 43, top }, { 46, 2 } }, true).shadow(ink.faded(0.6), 3);
        pen.fill(upright({ 0, top, 1, 15 }, stone, 1.2, 0.6)).stroke(ink.faded(0.85), 1);
        for (double x = -43; x < 42; x += 6)
            pen.box({ x, top - 3, 3.6, 4 }).fill(stone.lit(1.1)).stroke(ink.faded(0.7), 0.6);
        for (int row = 0; row < 3; ++row)
            pen.line({ { -44, top + 4 + 4.0 * row }, { 44, top + 4 + 4.0 * row } }).stroke(ink.faded(0.18), 0.7);
        if (level >= 10)
            for (const double side : { -1.0, 1.0 })
                paintHall({ side * 39, top + 1 }, 13, 1, 0.72);
        const Rectangle gate { -13, top - 2, 26, 17 };
        pen.box(gate).fill(upright(gate, stone, 1.3, 0.75)).stroke(ink.faded(0.85), 1);
        pen.outline("M-5 3 L-5 -5 C-5 -11 5 -11 5 -5 L5 3 Z").fill(ink).stroke(stage.roof.lit(0.8), 1.2);
        paintHall({ 0, top - 1 }, 27, stage.floors, 1);
    }

    Pen& pen;
    const int level;
    const bool own;
    const Stage& stage;
};

/** Grows with the level, and shines when it is one's own. Low towns leave a high field empty. */
void drawTown(Pen& pen, const Order& order)
{
    const double size = order.width / 112;
    pen.enter({ order.width / 2, order.height - 6 * size }, size, size);
    TownPainter(pen, order.row["level"].toInt(), order.row["own"].toInt()).paint();
    pen.leave();
}

}

const std::vector<Recipe> towns {
    { "town", drawTown },
};

}
