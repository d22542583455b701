#include "Portrait.h"

#include "Painterly.h"
#include "runtime/art/Noise.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

enum class Headgear { topknot, crown, cap, helmet, band, buns };
enum class Beard { none, moustache, goatee, full, flowing };
enum class Clothes { robe, armour };

constexpr Color hairBlack = Color::of(0x1B1413);

/** Those whom every player knows from the theatre look as he expects. */
struct Legend {
    int id;
    Headgear headgear;
    Beard beard;
    Clothes clothes;
    std::uint32_t cloth;
};

constexpr Legend legends[] {
    { 1, Headgear::crown, Beard::moustache, Clothes::robe, 0x9A7430 }, // Liu Bei
    { 2, Headgear::cap, Beard::flowing, Clothes::armour, 0x2E7B55 }, // Guan Yu
    { 4, Headgear::band, Beard::full, Clothes::armour, 0x46505C }, // Zhang Fei
    { 5, Headgear::cap, Beard::goatee, Clothes::robe, 0xC4CCC8 }, // Zhuge Liang
    { 6, Headgear::helmet, Beard::none, Clothes::armour, 0x2A5A7E }, // Zhao Yun
    { 29, Headgear::crown, Beard::goatee, Clothes::robe, 0x8E2A1E }, // Cao Cao
};

const Legend* legendOf(int id)
{
    const auto found
        = std::find_if(std::begin(legends), std::end(legends), [&](const auto& legend) { return legend.id == id; });
    return found == std::end(legends) ? nullptr : found;
}

/** Everything that makes one face differ from another. Lengths are pixels of the finished picture. */
struct Looks {
    explicit Looks(int id)
        : id(id)
        , woman(isWoman(id))
        , width((woman ? 39 : 42) + 7 * part(1))
        , jaw(woman ? 0.66 + 0.08 * part(2) : 0.74 + 0.17 * part(2))
        , browWeight(woman ? 2.2 : 4 + 3.5 * part(3))
        , browRise(woman ? 1 : 7 * part(4) - 0.5)
        , eyeOpening(woman ? 6.6 : 4.6 + 1.8 * part(5))
        , turn((part(6) < 0.5 ? -1 : 1) * (4 + 4 * part(7)))
        , skin(Color::of(woman ? 0xF2CFB0 : 0xDDAA80).mixed(Color::of(woman ? 0xE8BC98 : 0xB97F58), part(8)))
        , hair(part(9) > 0.86 && !woman ? Color::of(0xA9A49C) : hairBlack.mixed(Color::of(0x3A2A22), part(10)))
        , cloth(pick(11, { 0x8E2A1E, 0x2A5A7E, 0x2E6B55, 0x5A3C74, 0x9A7430, 0x46505C, 0xA8502E }))
        , ground(pick(12, { 0x5A3A26, 0x2F4A50, 0x6A3226, 0x3C4636, 0x4A3A54, 0x7A5A2E }))
        , headgear(woman ? womanHeadgear() : static_cast<Headgear>(int(part(13) * 5)))
        , beard(woman ? Beard::none : static_cast<Beard>(int(part(14) * 5)))
        , clothes(headgear == Headgear::helmet || (part(15) < 0.45 && headgear != Headgear::cap) ? Clothes::armour
                                                                                                 : Clothes::robe)
        , hasFringe(woman && part(16) < 0.5)
    {
        if (const auto* legend = legendOf(id)) {
            headgear = legend->headgear;
            beard = legend->beard;
            clothes = legend->clothes;
            cloth = Color::of(legend->cloth);
        }
    }

    double part(int trait) const { return chance(id, trait, 77); }

    const int id;
    const bool woman;
    const double width; // from the middle of the face to its side
    const double jaw; // share of that width
    const double browWeight;
    const double browRise;
    const double eyeOpening;
    const double turn; // how far the face looks aside
    const Color skin;
    const Color hair;
    Color cloth;
    const Color ground;
    Headgear headgear;
    Beard beard;
    Clothes clothes;
    const bool hasFringe;

private:
    Headgear womanHeadgear() const
    {
        constexpr Headgear choice[] { Headgear::crown, Headgear::buns, Headgear::crown, Headgear::band };
        return choice[int(part(13) * std::size(choice))];
    }
    Color pick(int trait, std::initializer_list<std::uint32_t> colors) const
    {
        return Color::of(colors.begin()[int(part(trait) * colors.size())]);
    }
};

/** Paints in a field whose origin lies between the eyes. */
class Painter {
public:
    Painter(Pen& pen, const Looks& looks)
        : pen(pen)
        , looks(looks)
    {
    }

    void paint()
    {
        paintGround();
        pen.enter({ portraitSize / 2.0, 126 }, 1.04, 1.04);
        paintHairBehind();
        paintBody();
        paintNeck();
        paintEars();
        paintFace();
        for (const double side : { -1.0, 1.0 })
            paintEye(side);
        paintNose();
        paintMouth();
        paintBeard();
        paintHair();
        paintHeadgear();
        pen.leave();
    }

private:
    using Points = std::vector<Point>;

    /** A soft stain that stays inside the shape that was clipped. */
    void stain(const Points& points, const Color& color, double blur) { pen.curve(points, true).shadow(color, blur); }

    static Points mirrored(Points points)
    {
        for (auto& point : points)
            point.x = -point.x;
        return points;
    }

    /** One half from top to bottom, the other from bottom to top. */
    static Points bothHalves(const Points& right)
    {
        auto whole = right;
        for (auto point = right.rbegin(); point != right.rend(); ++point)
            if (point->x != 0)
                whole.push_back({ -point->x, point->y });
        return whole;
    }

    /** Thin strokes between two lines, as many as a dry brush leaves. */
    void brushHairs(const Points& from, const Points& to, const Color& color, int count, double weight)
    {
        for (int hair = 0; hair < count; ++hair) {
            const double place = (hair + chance(hair, looks.id, 3)) / count * (from.size() - 1);
            const auto index = std::min(static_cast<std::size_t>(place), from.size() - 2);
            const double share = place - double(index);
            const auto along = [&](const Points& line) {
                return Point { std::lerp(line[index].x, line[index + 1].x, share),
                    std::lerp(line[index].y, line[index + 1].y, share) };
            };
            const auto root = along(from), end = along(to);
            const double length = 0.84 + 0.2 * chance(hair, looks.id, 13);
            const Point tip { std::lerp(root.x, end.x, length), std::lerp(root.y, end.y, length) };
            const double sway = (chance(hair, looks.id, 5) - 0.5) * 5;
            pen.curve({ root, { (root.x + tip.x) / 2 + sway, (root.y + tip.y) / 2 }, tip });
            pen.stroke(color.lit(0.62 + 0.56 * chance(hair, looks.id, 7)), weight * (0.6 + 0.8 * chance(hair, 1, 9)));
        }
    }

    void paintGround()
    {
        constexpr double size = portraitSize;
        const auto& color = looks.ground;
        const double light = looks.turn < 0 ? size * 0.25 : size * 0.75;
        pen.box({ 0, 0, size, size });
        pen.fill({ { light, size * 0.3 }, { light + size * 0.95, size * 0.3 },
            { { 0, color.mixed(paleGold, 0.55) }, { 0.45, color.lit(1.05) }, { 1, color.lit(0.35) } }, true });
        for (int ridge = 0; ridge < 3; ++ridge) {
            Points points { { -10, size + 10 } };
            for (double x = -10; x <= size + 10; x += 6)
                points.push_back(
                    { x, size * (0.5 + 0.14 * ridge) - 70 * ridges(x / 60 + 40, ridge * 9.5, 3, looks.id) });
            points.push_back({ size + 10, size + 10 });
            pen.line(points, true).fill(color.lit(0.75 - 0.18 * ridge).faded(0.55));
        }
        pen.box({ 0, 0, size, size }).cover(paperTexture(), 0.7);
    }

    void paintHairBehind()
    {
        if (!looks.woman && looks.part(20) < 0.6)
            return;
        const double w = looks.width;
        pen.curve(bothHalves({ { 0, -66 }, { w * 0.9, -50 }, { w * 1.28, -8 }, { w * 1.3, 46 }, { w * 1.45, 110 },
                      { 0, 120 } }),
            true);
        pen.fill(upright({ 0, -66, 1, 180 }, looks.hair, 1.1, 0.7));
        brushHairs(
            { { -w * 1.2, -10 }, { -w, 30 } }, { { -w * 1.5, 110 }, { -w * 0.8, 120 } }, looks.hair.lit(1.06), 14, 1.4);
        brushHairs(
            { { w * 1.2, -10 }, { w, 30 } }, { { w * 1.5, 110 }, { w * 0.8, 120 } }, looks.hair.lit(1.06), 14, 1.4);
    }

    void paintBody()
    {
        const double shoulder = looks.woman ? 88 : 112, slope = looks.woman ? 92 : 84;
        const Points body = bothHalves({ { 0, 66 }, { 24, 70 }, { shoulder * 0.62, slope }, { shoulder, slope + 22 },
            { shoulder + 12, 150 }, { 0, 160 } });
        pen.curve(body, true).shadow(ink.faded(0.6), 10);
        pen.fill(upright({ 0, 60, 1, 90 }, looks.cloth, 1.12, 0.5));
        pen.curve(body, true).clip();
        stain(bothHalves({ { 0, 60 }, { 40, 66 }, { 60, 92 }, { 0, 100 } }), ink.faded(0.5), 14);
        if (looks.clothes == Clothes::armour)
            paintArmour(shoulder, slope);
        else
            for (int fold = 0; fold < 9; ++fold) {
                const double x = -96 + 24 * fold + 8 * chance(fold, looks.id, 11);
                pen.curve({ { x * 0.55, 84 }, { x * 0.8, 110 }, { x, 150 } });
                pen.stroke(looks.cloth.lit(fold % 2 ? 0.5 : 1.25).faded(0.5), 3);
            }
        paintCollar();
        pen.unclip();
    }

    /** Rows of scales, and a lion-headed guard on each shoulder. */
    void paintArmour(double shoulder, double slope)
    {
        const auto metal = looks.part(21) < 0.5 ? Color::of(0x8C8F92) : Color::of(0x9A7438);
        for (int row = 0; row < 9; ++row)
            for (int column = -13; column <= 13; ++column) {
                const double x = column * 9 + (row % 2) * 4.5, y = 74 + row * 8.5;
                const Rectangle scale { x - 4.8, y, 9.6, 11 };
                pen.box(scale, 4.5)
                    .fill(upright(scale, metal.lit(0.75 + 0.35 * chance(row, column, looks.id)), 1.35, 0.45));
                pen.stroke(ink.faded(0.75), 0.9);
            }
        for (const double side : { -1.0, 1.0 }) {
            const Points guard { { side * shoulder * 0.5, slope - 8 }, { side * shoulder * 0.95, slope + 4 },
                { side * (shoulder + 14), slope + 40 }, { side * shoulder * 0.62, slope + 46 } };
            pen.curve(guard, true).shadow(ink, 6);
            pen.fill(sheen(pen.extent(), metal.mixed(gold, 0.25))).hollow(ink.faded(0.6), 8).stroke(ink, 1.5);
            pen.curve({ { side * shoulder * 0.56, slope + 4 }, { side * shoulder * 0.85, slope + 14 },
                { side * shoulder, slope + 38 } });
            goldLine(pen, 2.2, 0.9);
            const Rectangle boss { side * shoulder * 0.78 - 7, slope + 14, 14, 14 };
            pen.oval(boss).fill(sheen(boss, gold)).stroke(ink, 1);
        }
    }

    /** The left side lies over the right, with a white lining at the neck. */
    void paintCollar()
    {
        const auto edge = looks.cloth.lit(0.4).mixed(gold, looks.woman ? 0.35 : 0.12);
        const auto band = [&](double side, const Color& color, double inset, double weight) {
            pen.curve({ { side * (25 - inset), 52 }, { side * (20 - inset), 76 }, { -side * (4 + inset), 104 },
                { -side * 26, 150 } });
            pen.stroke(ink.faded(0.7), weight + 2).stroke(color, weight);
        };
        band(1, white.mixed(paper, 0.6), 5, 9);
        band(1, edge, 0, 10);
        band(-1, white.mixed(paper, 0.6), 5, 9);
        band(-1, edge, 0, 11);
        pen.curve({ { -25, 52 }, { -20, 76 }, { 4, 104 }, { 26, 150 } });
        pen.stroke(gold.faded(0.55), 1.4);
    }

    void paintNeck()
    {
        const double half = looks.woman ? 17 : 23;
        pen.curve({ { -half, 30 }, { -half, 64 }, { -half * 0.5, 84 }, { 2, 92 }, { half * 0.7, 78 }, { half, 64 },
                      { half, 30 } },
            true);
        pen.fill(upright({ 0, 40, 1, 50 }, looks.skin.lit(0.74), 0.8, 1.05));
        pen.clip();
        stain({ { -40, 30 }, { 40, 30 }, { 34, 60 }, { 0, 70 }, { -34, 60 } }, looks.skin.lit(0.35).faded(0.8), 10);
        pen.unclip();
    }

    void paintEars()
    {
        for (const double side : { -1.0, 1.0 }) {
            const double x = side * (looks.width + 2) - looks.turn * 0.6;
            const Rectangle ear { x - 7, -10, 14, 30 };
            pen.oval(ear).fill(upright(ear, looks.skin.lit(0.88), 1.05, 0.8)).stroke(looks.skin.lit(0.45), 1.3);
            pen.curve({ { x - 2 * side, -3 }, { x + 3 * side, 3 }, { x, 11 } }).stroke(looks.skin.lit(0.55), 1.8);
        }
    }

    Points faceOutline() const
    {
        const double w = looks.width, away = looks.turn;
        const double chin = looks.woman ? 52 : 57;
        auto points = bothHalves({ { 0, -64 }, { w * 0.74, -54 }, { w * 1.02, -22 }, { w, 6 },
            { w * (looks.jaw + 0.1), 30 }, { w * looks.jaw * 0.62, chin - 6 }, { 0, chin } });
        for (auto& point : points)
            point.x += away * (point.y + 64) / 180; // the chin points where the face looks
        return points;
    }

    void paintFace()
    {
        const auto outline = faceOutline();
        const double w = looks.width, lit = looks.turn > 0 ? -1 : 1;
        const auto shade = looks.skin.mixed(Color::of(0x7A3A22), 0.45).lit(0.8);
        pen.curve(outline, true).shadow(ink.faded(0.6), 7, { 0, 3 });
        pen.fill({ { lit * w * 0.35, -18 }, { lit * w * 0.35 + 100, -18 },
            { { 0, looks.skin.lit(1.16) }, { 0.45, looks.skin }, { 1, looks.skin.lit(0.62) } }, true });
        pen.clip();
        stain({ { -lit * w * 0.62, -50 }, { -lit * w * 1.5, -50 }, { -lit * w * 1.5, 60 }, { -lit * w * 0.4, 62 },
                  { -lit * w * 0.7, 20 } },
            shade.faded(0.6), 16);
        for (const double side : { -1.0, 1.0 }) {
            stain({ { side * 12, -15 }, { side * 34, -14 }, { side * 32, 4 }, { side * 14, 3 } }, shade.faded(0.5),
                8); // eye sockets
            const auto blush = Color::of(looks.woman ? 0xE07A6A : 0xB85A40, looks.woman ? 0.45 : 0.28);
            stain({ { side * 20, 12 }, { side * 34, 10 }, { side * 32, 26 }, { side * 20, 26 } }, blush, 9);
            if (!looks.woman)
                stain({ { side * w * 0.62, 14 }, { side * w * 0.85, 18 }, { side * w * 0.5, 46 },
                          { side * w * 0.44, 34 } },
                    shade.faded(0.5), 7);
        }
        stain({ { -30, 54 }, { 30, 54 }, { 0, 64 } }, shade.faded(0.7), 7);
        stain({ { -40, -66 }, { 40, -66 }, { 36, -48 }, { -36, -48 } }, shade.faded(0.75), 9);
        pen.unclip();
        pen.curve(outline, true).stroke(looks.skin.lit(0.34).faded(0.75), 1.5);
    }

    void paintEye(double side)
    {
        const double x = side * 19.5 + looks.turn, open = looks.eyeOpening, half = looks.woman ? 11.5 : 11;
        const double inner = x - side * half, outer = x + side * half, slant = looks.woman ? 2.6 : 2;
        const Points almond { { inner, 2 }, { x - side * 3, -open * 0.72 }, { x + side * 5, -open * 0.8 },
            { outer, -slant }, { x + side * 3, open * 0.5 }, { x - side * 4, open * 0.55 } };
        pen.curve(almond, true).fill(Color::of(0xF4EADA)).clip();
        const double look = x + looks.turn * 0.25;
        pen.oval({ look - 4.9, -5.4, 9.8, 9.8 }).fill(Color::of(0x3A2014)).stroke(ink, 1.2);
        pen.oval({ look - 2.2, -2.8, 4.4, 4.4 }).fill(ink);
        stain({ { inner, -8 }, { outer, -8 }, { outer, -2 }, { inner, -1 } }, ink.faded(0.65), 3);
        pen.oval({ look - 2.8, -3.4, 2.4, 2.4 }).fill(white);
        pen.unclip();
        pen.curve({ { inner - side, 3 }, { x - side * 3, -open * 0.78 }, { x + side * 5, -open * 0.86 },
            { outer + side * 2, -slant - 0.6 } });
        pen.stroke(ink.faded(0.95), looks.woman ? 2.4 : 2.1);
        pen.curve({ { inner + side * 3, 3 }, { x, open * 0.62 }, { outer - side * 2, 0.4 } })
            .stroke(looks.skin.lit(0.45).faded(0.8), 1);
        pen.curve({ { inner + side * 2, -open - 1.5 }, { x + side * 3, -open - 3.4 }, { outer, -open - 0.6 } })
            .stroke(looks.skin.lit(0.5).faded(0.7), 1.1);

        const double high = -15 - (looks.woman ? 2 : 0), weight = looks.browWeight;
        const Points brow { { x - side * 12, high + 4 }, { x - side * 1, high - looks.browRise * 0.4 },
            { x + side * 9, high - looks.browRise - 1 },
            { x + side * 17, high - looks.browRise * (looks.woman ? -0.6 : 0.4) + 1 },
            { x + side * 8, high - looks.browRise + weight * 0.8 }, { x - side * 2, high + weight } };
        pen.curve(brow, true).shadow(looks.hair.faded(0.6), 2.5).fill(looks.hair.faded(0.92));
    }

    void paintNose()
    {
        const double x = looks.turn * 1.5, side = looks.turn > 0 ? 1 : -1, wide = looks.woman ? 6.4 : 8.6;
        const auto shade = looks.skin.mixed(Color::of(0x7A3A22), 0.5).lit(0.72);
        pen.curve({ { x * 0.6 + side * 3, -8 }, { x + side * 5.5, 8 }, { x + side * 7.5, 19 }, { x + side, 22 },
                      { x, 4 } },
               true)
            .shadow(shade.faded(0.75), 4);
        pen.curve({ { x - side * 1.5, -6 }, { x - side * 0.6, 12 }, { x - side, 17 } }).stroke(white.faded(0.34), 3);
        pen.curve({ { x - wide, 18 }, { x - wide * 0.7, 22.5 }, { x - 2, 21.5 }, { x + 2, 21.5 },
            { x + wide * 0.7, 22.5 }, { x + wide, 18 } });
        pen.stroke(looks.skin.lit(0.38).faded(0.85), 1.6);
        for (const double nostril : { -1.0, 1.0 })
            pen.oval({ x + nostril * wide * 0.48 - 1.8, 20, 3.6, 1.9 }).fill(looks.skin.lit(0.2).faded(0.9));
    }

    void paintMouth()
    {
        const double x = looks.turn * 1.2, half = looks.woman ? 9.5 : 13, y = 35;
        const auto lip = looks.woman ? Color::of(0xBE3A34) : looks.skin.mixed(Color::of(0x8A3A2C), 0.55);
        pen.curve({ { x - half, y }, { x - 4, y - 3.4 }, { x, y - 2.2 }, { x + 4, y - 3.4 }, { x + half, y },
                      { x + 5, y + 5 }, { x, y + 6 }, { x - 5, y + 5 } },
            true);
        pen.fill(upright({ 0, y - 4, 1, 11 }, lip, 0.85, 1.15));
        pen.curve({ { x - half - 1, y - 0.4 }, { x - 4, y + 0.4 }, { x, y + 1 }, { x + 4, y + 0.4 },
            { x + half + 1, y - 0.4 } });
        pen.stroke(looks.skin.lit(0.22).faded(0.9), 1.6);
        pen.curve({ { x - 6, y + 9.5 }, { x, y + 10.5 }, { x + 6, y + 9.5 } })
            .stroke(looks.skin.lit(0.5).faded(0.6), 2);
    }

    void paintBeard()
    {
        if (looks.beard == Beard::none)
            return;
        const double x = looks.turn * 1.2, w = looks.width * looks.jaw;
        const auto& color = looks.hair;
        for (const double side : { -1.0, 1.0 }) { // the moustache
            const double drop = looks.beard == Beard::moustache ? 44 : 50;
            pen.curve({ { x + side, 27 }, { x + side * 9, 28.5 }, { x + side * 17, 35 }, { x + side * 20, drop },
                          { x + side * 14, 37 }, { x + side * 4, 31.5 } },
                true);
            pen.fill(color.faded(0.94));
        }
        if (looks.beard == Beard::moustache)
            return;
        const double low = looks.beard == Beard::flowing ? 124 : looks.beard == Beard::full ? 90 : 80;
        const double wide = looks.beard == Beard::goatee ? 9 : looks.beard == Beard::full ? w * 0.8 : w * 0.58;
        if (looks.beard == Beard::full)
            for (const double side : { -1.0, 1.0 })
                brushHairs({ { side * looks.width, 4 }, { x + side * w * 0.9, 34 } },
                    { { side * (looks.width + 2), 36 }, { x + side * w * 0.7, 66 } }, color, 46, 2);
        const int locks = looks.beard == Beard::goatee ? 3 : 7;
        for (int lock = 0; lock < locks; ++lock) {
            const double place = 2.0 * lock / (locks - 1) - 1, root = x + place * wide, thick = wide * 2.2 / locks;
            const double tip = x + place * wide * 0.42 + 5 * (chance(lock, looks.id, 15) - 0.5);
            const double end = low - (low - 46) * 0.42 * place * place - 6 * chance(lock, looks.id, 17);
            const double high = 46 - 13 * place * place, half = (high + end) / 2;
            pen.curve(
                { { root - thick, high }, { root + thick, high }, { std::lerp(root, tip, 0.5) + thick * 1.1, half },
                    { tip, end }, { std::lerp(root, tip, 0.5) - thick * 1.1, half } },
                true);
            pen.fill(upright({ 0, high, 1, end - high }, color, 1.08, 0.8));
        }
        brushHairs({ { x - wide, 36 }, { x, 47 }, { x + wide, 36 } },
            { { x - wide * 0.5, low - (low - 46) * 0.4 }, { x, low }, { x + wide * 0.5, low - (low - 46) * 0.4 } },
            color.lit(1.1), looks.beard == Beard::goatee ? 16 : 54, 1.2);
    }

    void paintHair()
    {
        if (looks.headgear == Headgear::helmet)
            return;
        const double w = looks.width, high = looks.woman ? -84 : -80, line = looks.woman ? -40 : -46;
        const Points cap { { -w * 1.1, 4 }, { -w * 1.16, -34 }, { -w * 0.7, high + 8 }, { 0, high },
            { w * 0.7, high + 8 }, { w * 1.16, -34 }, { w * 1.1, 4 }, { w * 0.97, -18 }, { w * 0.74, line + 2 },
            { looks.turn, line - 5 }, { -w * 0.74, line + 2 }, { -w * 0.97, -18 } };
        pen.curve(cap, true).shadow(ink.faded(0.6), 6, { 0, 3 });
        pen.fill(upright({ 0, high, 1, 80 }, looks.hair, 1.22, 0.75)).clip();
        const double knot = looks.turn * -0.4;
        brushHairs({ { -w, -2 }, { -w * 0.8, line }, { looks.turn, line - 5 }, { w * 0.8, line }, { w, -2 } },
            { { knot - 16, high - 4 }, { knot - 8, high - 6 }, { knot, high - 6 }, { knot + 8, high - 6 },
                { knot + 16, high - 4 } },
            looks.hair.lit(1.12), 70, 1.3);
        pen.unclip();
        if (looks.hasFringe)
            brushHairs({ { -w * 0.8, line - 2 }, { looks.turn, line - 8 }, { w * 0.8, line - 2 } },
                { { -w * 0.86, -20 }, { looks.turn, -23 }, { w * 0.86, -20 } }, looks.hair, 90, 2.4);
        if (looks.woman)
            for (const double side : { -1.0, 1.0 })
                brushHairs({ { side * w * 0.98, -26 }, { side * w * 1.08, -10 } },
                    { { side * w * 0.92, 44 }, { side * w * 1.12, 62 } }, looks.hair, 12, 2.2);
    }

    void paintHeadgear()
    {
        switch (looks.headgear) {
        case Headgear::topknot:
            paintKnot(0.8);
            break;
        case Headgear::crown:
            paintKnot(looks.woman ? 1.15 : 0.9);
            paintCrown();
            break;
        case Headgear::cap:
            paintCap();
            break;
        case Headgear::helmet:
            paintHelmet();
            break;
        case Headgear::band:
            paintKnot(looks.woman ? 1.1 : 0.8);
            paintBand();
            break;
        case Headgear::buns:
            paintBuns();
            break;
        }
    }

    /** One on each side, tied with ribbons that fall to the shoulders. */
    void paintBuns()
    {
        for (const double side : { -1.0, 1.0 }) {
            const double x = side * looks.width * 0.8;
            const Rectangle bun { x - 19, -106, 38, 36 };
            pen.curve({ { x + side * 12, -76 }, { x + side * 26, -40 }, { x + side * 20, -6 }, { x + side * 28, 30 } })
                .stroke(ink.faded(0.6), 6.5)
                .stroke(looks.cloth.lit(1.2), 5);
            pen.oval(bun).shadow(ink.faded(0.5), 5).fill(upright(bun, looks.hair, 1.5, 0.7));
            pen.curve({ { x - 11, -84 }, { x, -99 }, { x + 11, -90 }, { x + 2, -82 } })
                .stroke(looks.hair.lit(1.6), 1.6);
            const Rectangle tie { x - 13, -77, 26, 8 };
            pen.box(tie, 4).fill(upright(tie, looks.cloth, 1.5, 0.8)).stroke(ink.faded(0.8), 1);
        }
    }

    void paintKnot(double size)
    {
        const Rectangle knot { -17 * size, -84 - 22 * size, 34 * size, 30 * size };
        pen.oval(knot).shadow(ink.faded(0.5), 5).fill(upright(knot, looks.hair, 1.4, 0.7));
        pen.curve({ { -12 * size, -88 }, { 0, -94 - 6 * size }, { 12 * size, -88 } }).stroke(looks.hair.lit(1.3), 1.6);
        const Rectangle tie { -12 * size, -86, 24 * size, 8 };
        pen.box(tie, 3).fill(upright(tie, looks.cloth, 1.3, 0.7)).stroke(ink.faded(0.8), 1);
    }

    /** A small gilded crown with a pin through it; a woman's has flowers and tassels. */
    void paintCrown()
    {
        pen.curve({ { -34, -95 }, { 34, -91 } }).stroke(ink, 4.4).stroke(gold, 2.6);
        pen.outline("M-15 -80 L-18 -98 L-9 -92 L0 -108 L9 -92 L18 -98 L15 -80 Z");
        pen.shadow(ink, 4).fill(sheen({ -18, -108, 36, 28 }, gold)).stroke(ink, 1.4);
        pen.oval({ -4, -93, 8, 8 }).fill(Color::of(0x2E9A78)).stroke(ink.faded(0.8), 1);
        if (!looks.woman)
            return;
        for (const double side : { -1.0, 1.0 }) {
            const Point flower { side * 32, -70 };
            for (int petal = 0; petal < 5; ++petal) {
                const double angle = petal * 1.2566;
                const Rectangle leaf { flower.x + std::cos(angle) * 6 - 5, flower.y + std::sin(angle) * 6 - 5, 10, 10 };
                pen.oval(leaf)
                    .fill(upright(leaf, looks.cloth.mixed(white, 0.35), 1.3, 0.8))
                    .stroke(ink.faded(0.5), 0.8);
            }
            pen.oval({ flower.x - 3.5, flower.y - 3.5, 7, 7 }).fill(gold);
            for (int bead = 0; bead < 6; ++bead)
                pen.oval({ side * 43 - 1.8, -62 + bead * 7.0, 3.6, 4.6 })
                    .fill(bead % 3 == 2 ? Color::of(0x2E9A78) : gold)
                    .stroke(ink.faded(0.6), 0.6);
        }
    }

    /** The folded cap of a counsellor. */
    void paintCap()
    {
        const double w = looks.width;
        const auto cloth = looks.cloth.mixed(Color::of(0x2A2A30), 0.5);
        pen.curve({ { -w * 1.08, -34 }, { -w * 1.12, -74 }, { -w * 0.72, -106 }, { 0, -112 }, { w * 0.72, -106 },
                      { w * 1.12, -74 }, { w * 1.08, -34 }, { 0, -47 } },
            true);
        pen.shadow(ink.faded(0.7), 6, { 0, 2 })
            .fill(upright({ 0, -112, 1, 80 }, cloth, 1.3, 0.6))
            .hollow(ink.faded(0.6), 10)
            .stroke(ink.faded(0.8), 1.4);
        for (int fold = -2; fold <= 2; ++fold)
            pen.curve({ { fold * 17.0, -47 }, { fold * 15.0, -78 }, { fold * 9.0, -108 } })
                .stroke(cloth.lit(0.45).faded(0.8), 2.2);
        pen.curve({ { -w * 1.09, -38 }, { 0, -52 }, { w * 1.09, -38 } })
            .stroke(ink, 10)
            .stroke(looks.cloth.lit(0.8), 8)
            .stroke(gold.faded(0.6), 1.2);
        pen.box({ -6, -57, 12, 12 }, 2).fill(Color::of(0x49A888)).stroke(gold, 1.6);
    }

    void paintHelmet()
    {
        const double w = looks.width;
        const auto metal = looks.part(21) < 0.5 ? Color::of(0x9A9EA2) : Color::of(0xB08440);
        pen.curve({ { 0, -112 }, { 10, -136 }, { 32, -142 }, { 20, -128 }, { 8, -108 } }, true)
            .fill(upright({ 0, -142, 1, 34 }, Color::of(0xB83222), 1.2, 0.7));
        brushHairs({ { -3, -112 }, { 3, -112 } }, { { -34, -124 }, { 36, -140 } }, Color::of(0xC23A26), 40, 2.4);
        for (const double side : { -1.0, 1.0 }) { // flaps over the ears
            pen.curve({ { side * w * 0.96, -36 }, { side * w * 1.34, -30 }, { side * w * 1.42, 20 },
                          { side * w * 1.12, 36 }, { side * w * 1.02, 4 } },
                true);
            pen.shadow(ink, 5).fill(upright({ 0, -36, 1, 72 }, metal.lit(0.7), 1.2, 0.5)).stroke(ink, 1.4);
            for (int row = 0; row < 5; ++row)
                pen.curve({ { side * w * 1.02, -24 + row * 12.0 }, { side * w * 1.36, -20 + row * 12.0 } })
                    .stroke(ink.faded(0.6), 1.6);
        }
        pen.curve({ { -w * 1.14, -36 }, { -w * 1.12, -76 }, { -w * 0.6, -106 }, { 0, -114 }, { w * 0.6, -106 },
                      { w * 1.12, -76 }, { w * 1.14, -36 }, { 0, -48 } },
            true);
        pen.shadow(ink, 6, { 0, 2 })
            .fill(sheen({ -w * 1.1, -114, w * 2.2, 80 }, metal))
            .hollow(ink.faded(0.55), 12)
            .stroke(ink, 1.6);
        for (const double side : { -1.0, 1.0 })
            pen.curve({ { side * 6, -50 }, { side * 26, -66 }, { side * 20, -84 }, { side * 34, -70 } }),
                goldLine(pen, 2, 0.9);
        pen.curve({ { -w * 1.14, -38 }, { 0, -52 }, { w * 1.14, -38 } })
            .stroke(ink, 11)
            .stroke(gold, 8.4)
            .stroke(bronze.lit(0.6), 2);
        pen.oval({ -9, -66, 18, 18 }).fill(sheen({ -9, -66, 18, 18 }, Color::of(0xC23A26))).stroke(gold, 2.4);
        pen.outline("M-5 -110 L5 -110 L3 -124 L-3 -124 Z").fill(gold).stroke(ink, 1);
    }

    void paintBand()
    {
        const double w = looks.width;
        pen.curve({ { -w * 1.08, -30 }, { 0, -48 }, { w * 1.08, -30 } })
            .stroke(ink.faded(0.8), 12)
            .stroke(looks.cloth, 9.5)
            .stroke(looks.cloth.lit(1.3).faded(0.6), 2);
        pen.oval({ -6, -54, 12, 12 }).fill(sheen({ -6, -54, 12, 12 }, gold)).stroke(ink, 1.2);
    }

    Pen& pen;
    const Looks looks;
};

}

Ref<Picture> paintPortrait(int id)
{
    const auto picture = make<Picture>(portraitSize, portraitSize, false);
    Pen pen(*picture);
    Painter(pen, Looks(id)).paint();
    paintOver(*picture, 2);
    pen.box({ 0, 0, portraitSize, portraitSize }).cover(paperTexture(), 0.35).hollow(ink.faded(0.75), 34);
    return picture;
}

}
