/*
 * Paints what lies below the head: neck and chest, clothing or armour, and the things carried.
 * `paintBody` lays down skin first and then calls the one painter that the dress selects, so a
 * dress may leave skin uncovered. `paintWeapon` and `paintHeldThing` are separate steps that both
 * read the mark and do nothing for marks they do not handle. Shapes are centred on x = 0 with y
 * growing downwards, and later calls cover earlier ones, so their order decides what lies on top.
 */
#include "parts.h"

#include "runtime/art/Style.h"

namespace sandbox::portrait {

using rt::art::ink;
using rt::art::white;

namespace {

constexpr auto wood = Color::of(0x7A3420);

Path shoulders() { return Path("M0 96 L30 70 C44 82 70 86 92 94 C114 102 124 122 130 160 L0 160").whole(); }

/** A helmet's metal, or one that fits the head. */
Color armourOf(const Looks& looks)
{
    // Depends on the order of `Hat`: plumed to pheasant lend their colour to the armour, while
    // feathers, listed after them, do not. Otherwise a quirk picks one of two metals, the same one
    // at each call for a head, so body and shoulder guards match.
    if (looks.hat >= Hat::plumed && looks.hat <= Hat::pheasant)
        return looks.hatColor;
    return looks.quirk(13) > 0 ? Color::of(0x8894A4) : Color::of(0xBE8E44);
}

void paintSleeves(const Sketch& sketch, const Color& color)
{
    sketch.cloth(shoulders(), color);
    const auto folds = Path("M84 98 Q72 116 74 144 M104 108 Q94 124 96 146 M56 92 Q52 104 44 116").paired();
    sketch.brush(folds, shaded(color).lit(0.8), 3);
    // The folds are moved after pairing, so the light edge lies to the right of the dark one on
    // both sides of the body.
    sketch.brush(folds.at({ 4, 0 }), color.lit(1.25).faded(0.6), 3);
}

/** The left side lies over the right one. */
void paintCollar(const Sketch& sketch, const Color& color, double depth)
{
    // Stretches the collar downwards from y = 66, where it stays in place. A depth of 1 changes
    // nothing; 1.5 would move y = 96 to 111.
    const auto deep = [&](Point own) { return Point { own.x, 66 + (own.y - 66) * depth }; };
    const auto inner = Path("M27 64 C24 82 8 94 -22 112 L-16 122 C14 104 32 88 34 68 Z").bent(deep);
    const auto outer = Path("M33 67 C30 90 8 106 -44 136 L-26 148 C22 118 46 100 48 78 Z").bent(deep);
    sketch.cloth(inner.mirrored(), ivory);
    sketch.cloth(outer.mirrored(), color);
    // The unmirrored half starts at the viewer's right, which is the wearer's left. It has to be
    // painted after the mirrored half to lie over it.
    sketch.cloth(inner, ivory);
    sketch.cloth(outer, color);
    sketch.brush(Path("M42 76 C38 96 14 112 -34 141").bent(deep), gilt.faded(0.8), 2);
}

void paintRobe(const Sketch& sketch, const Looks& looks)
{
    paintSleeves(sketch, looks.dressColor);
    paintCollar(sketch, looks.dressColor.mixed(Color::of(0x1C1830), 0.68), 1);
}

void paintCourtRobe(const Sketch& sketch, const Looks& looks)
{
    paintSleeves(sketch, looks.dressColor);
    sketch.cloth(Path("M0 84 Q20 82 28 64 L36 72 Q28 100 0 100").whole(), ivory);
    sketch.cord("M-38 75 C-32 108 32 108 38 75", looks.dressColor.lit(0.7), 8);
    const Path cloud = "M-14 4 C-22 -8 -6 -14 -2 -6 C2 -18 20 -12 14 0 C10 8 0 4 4 -2";
    sketch.cord(cloud.at({ 74, 112 }).paired(), gilt, 1.8);
    sketch.metal("O0 134 26 20", gilt);
    sketch.brush(cloud.at({ 0, 130 }), looks.dressColor.lit(0.6), 3);
}

void paintGown(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.dressColor;
    // This panel reaches 50 to each side, while the front edges of the coat run in to 18 at the
    // hem, so the coat overlaps it and no gap opens between them.
    sketch.cloth(Path("M0 116 Q24 108 50 114 L50 160 L0 160").whole(), looks.hatColor.mixed(ivory, 0.5));
    const Path side = "M34 76 C50 86 72 88 92 96 C114 104 124 122 130 160 L18 160 C34 130 40 104 34 76 Z";
    for (const auto& half : { side, side.mirrored() })
        sketch.cloth(half, color);
    sketch.cord(Path("M37 78 C43 104 37 130 22 158").paired(), color.mixed(ivory, 0.7), 8);
    for (const double x : { -78, 78 })
        paintBlossom(sketch, { x, 116 }, 11, color.lit(1.35));
    sketch.cord("M-24 80 Q0 112 24 80", gilt, 1.2);
    sketch.jewel({ 0, 100 }, 4.5, jade);
}

// `side` is -1 or 1 and also serves as a factor for the jewel's x. The lower plate is painted
// first, so that the upper one overlaps it like a shingle.
void paintShoulderGuard(const Sketch& sketch, const Color& color, double side)
{
    const auto onSide = [&](const Path& path) { return side < 0 ? path.mirrored() : path; };
    sketch.metal(onSide("M70 112 C92 100 128 108 140 148 L84 150 Z"), color);
    sketch.metal(onSide("M58 88 C84 72 122 86 132 122 C108 112 88 116 72 124 C62 114 58 100 58 88 Z"), color);
    sketch.cord(onSide("M58 88 C58 100 62 114 72 124 C88 116 108 112 132 122"), gilt, 3.4);
    sketch.jewel({ side * 88, 99 }, 6, gilt);
}

void paintScarf(const Sketch& sketch, const Color& color)
{
    sketch.cloth(Path("M0 86 Q22 82 30 62 L50 78 Q40 106 0 110").whole(), color);
    sketch.brush(Path("M38 74 Q30 96 4 99").paired(), shaded(color), 2.6);
    sketch.locks("M0 104 Q-14 116 -22 142 M2 104 Q16 116 16 140", color, 12);
    // The knot comes last to hide where the two hanging ends begin.
    sketch.cloth("O1 105 8 7", color);
}

void paintScaleArmour(const Sketch& sketch, const Looks& looks)
{
    paintScales(sketch, shoulders(), armourOf(looks));
    for (const double side : { -1, 1 })
        paintShoulderGuard(sketch, armourOf(looks), side);
    paintScarf(sketch, looks.dressColor);
}

void paintPlateArmour(const Sketch& sketch, const Looks& looks)
{
    const auto metal = armourOf(looks);
    paintSleeves(sketch, looks.dressColor);
    sketch.metal(Path("M0 100 L50 88 L62 160 L0 160").whole(), metal);
    for (const double side : { -1, 1 }) {
        // Two jewels on one centre make a metal disc with a gilt rim 5 wide.
        sketch.jewel({ side * 30, 130 }, 18, gilt);
        sketch.jewel({ side * 30, 130 }, 13, metal);
        sketch.cord(Path("M0 86 L0 108").at({ side * 50, 0 }), wood, 9);
    }
    sketch.metal(Path("M0 88 Q22 84 31 64 L42 72 Q36 102 0 106").whole(), metal);
    sketch.cord("M-31 65 Q-22 84 0 88 Q22 84 31 65", looks.dressColor, 4);
}

/** Armour under a robe that covers one shoulder. */
void paintCloak(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.dressColor;
    paintScales(sketch, shoulders(), armourOf(looks));
    // One guard is enough, as the cloak reaches x = -132 and covers the other shoulder, whose
    // outline ends at -130.
    paintShoulderGuard(sketch, armourOf(looks), 1);
    sketch.cord("M30 68 Q24 90 -4 98", color.lit(0.7), 8);
    sketch.cloth("M-28 64 C-24 96 16 112 56 160 L-132 160 C-126 118 -114 98 -92 90 C-70 82 -46 78 -28 64 Z", color);
    sketch.brush("M-48 84 Q-36 120 4 150 M-72 92 Q-62 124 -38 150 M-98 102 Q-90 126 -80 150", shaded(color), 4);
    sketch.cord("M-28 66 C-24 96 16 112 56 160", gilt, 4);
}

void paintPelt(const Sketch& sketch, const Looks& looks)
{
    const auto fur = looks.furColor();
    paintRobe(sketch, looks);
    // Fanning must come before pairing. `paired` puts the mirrored lines first and `fanned` reads
    // just two lines, so the other order would give fur on the left side alone.
    sketch.locks(Path("M44 72 Q84 72 112 100 M34 78 Q36 110 18 146").fanned(9, 14).paired(), fur, 16);
    sketch.locks(Path("M36 66 Q60 62 80 78 M32 72 Q34 92 24 112").fanned(6, 8).paired(), fur, 11);
}

void paintBareChest(const Sketch& sketch, const Looks& looks)
{
    const auto skin = looks.skinColor();
    sketch.brush(Path("M6 100 Q30 92 60 96 M0 112 L0 146").paired(), shaded(skin), 2.6);
    const Path vest = "M48 80 L88 90 C80 112 84 136 92 160 L36 160 C48 130 52 104 48 80 Z";
    for (const auto& half : { vest, vest.mirrored() })
        sketch.cloth(half, looks.dressColor);
    // The beads hang on a parabola: the middle one at y = 114, the outer ones at x = 34 to each
    // side and y = 80.4. Even numbers, the middle included, are gilt; the remainder is also
    // non-zero for negative odd numbers, so the pattern is symmetrical.
    for (int bead = -4; bead <= 4; ++bead)
        sketch.jewel({ bead * 8.5, 114 - bead * bead * 2.1 }, 5, bead % 2 ? ivory : gilt);
}

/** In the order of `Dress`. */
constexpr Painter* dresses[] { paintRobe, paintCourtRobe, paintGown, paintScaleArmour, paintPlateArmour, paintCloak,
    paintPelt, paintBareChest };

}

void paintScales(const Sketch& sketch, const Path& path, const Color& color)
{
    constexpr double width = 10, height = 8;
    const Path scale = "M-5 0 Q-5 8 0 9 Q5 8 5 0";
    // The box comes from the first line alone, so the path needs one that is not empty. For
    // `shoulders` it spans x from -130 to 130 and y from 70 to 160.
    Point least = path.lines[0][0], most = least;
    for (const auto& [x, y] : path.lines[0]) {
        least = { std::min(least.x, x), std::min(least.y, y) };
        most = { std::max(most.x, x), std::max(most.y, y) };
    }
    Path rows;
    // Odd rows are moved by half a scale, to the left for row -1 and to the right for the others.
    // Rows are 8 apart but scales are 9 deep, so they overlap slightly. Starting one row early and
    // running past the right edge leaves no bare border, and the clip below cuts off the excess.
    for (int row = -1; least.y + row * height < most.y; ++row)
        for (double x = least.x + row % 2 * width / 2; x < most.x + width; x += width)
            rows.lines.push_back(scale.at({ x, least.y + row * height }).lines[0]);
    sketch.metal(path, color.lit(0.88));
    sketch.inside(path, [&] { sketch.brush(rows, ink.faded(0.6), 1.8, 0.5); });
}

void paintBody(const Sketch& sketch, const Looks& looks)
{
    const auto skin = looks.skinColor();
    const auto chest
        = Path("M0 30 L28 30 C27 58 27 70 36 78 C52 88 74 88 92 96 C112 104 122 122 128 160 L0 160").whole();
    sketch.cloth(chest, skin);
    // The shadow of the chin reaches lower on the left, away from the light.
    sketch.blur("M-28 40 L28 40 L26 66 Q6 90 -28 76 Z", shaded(skin).mixed(scarlet, 0.12).faded(0.45), 3);
    // The index is not checked: a new `Dress` needs its painter at the same place in `dresses`.
    dresses[static_cast<int>(looks.dress)](sketch, looks);
}

void paintWeapon(const Sketch& sketch, const Looks& looks)
{
    // Weapons are drawn upright around their own origin and then tilted by 7 degrees. The foot of
    // the pole at 0, 170 lands near 71, 149, and the top leans to the right.
    const auto place = [](const Path& path) { return path.at({ 92, -20 }, 1, 7); };
    const auto pole = [&] { sketch.cord(place("M0 -30 L0 170"), wood, 6); };
    switch (looks.mark) {
    case Mark::spear:
        pole();
        // The tassel hangs from y = -28, and the blade painted next covers its roots and the tip
        // of the pole.
        sketch.locks(place(Path("M0 -28 Q-12 -14 -13 14 M0 -28 Q12 -14 13 14").fanned(6, 6)), scarlet, 7);
        return sketch.metal(place(Path("M0 -98 L10 -50 L3 -36 L6 -28 L0 -26").whole()), steel);
    case Mark::halberd:
        pole();
        // The bars end at x = 14, beneath the two crescent blades that are painted over them.
        sketch.cord(place("M-14 -36 L14 -36 M-14 -16 L14 -16"), gilt, 3);
        sketch.metal(place(Path("M25 -60 C6 -46 6 -6 25 8 C17 -14 17 -38 25 -60 Z").paired()), steel);
        return sketch.metal(place(Path("M0 -100 L7 -62 L3 -30 L0 -30").whole()), steel);
    case Mark::glaive:
        pole();
        sketch.metal(place("M-6 8 L-7 -34 L-16 -44 L-7 -50 C-6 -70 -10 -86 -18 -100 C18 -82 26 -40 12 8 Z"), steel);
        sketch.brush(place("M-10 -92 C14 -72 19 -40 9 2"), white, 3);
        return sketch.metal(place("M-9 2 L15 2 L10 22 L-6 22 Z"), gilt);
    case Mark::axe:
        pole();
        sketch.metal(place("M-14 -44 L6 -46 Q16 -50 18 -70 C42 -52 42 -12 18 4 Q16 -18 6 -22 L-14 -24 Z"), steel);
        return sketch.metal(place("M-6 -50 L0 -72 L6 -50 L6 -16 L-6 -16 Z"), gilt);
    case Mark::bow:
        sketch.cord(place("M-8 -84 L-14 150"), ivory, 0.8);
        return sketch.cord(
            place("M-2 -96 C-22 -74 26 -50 20 0 C18 20 10 30 12 44 C24 80 20 110 -10 150"), wood.lit(1.15), 6);
    case Mark::sword:
        sketch.cord(place("M-6 44 L-14 150"), Color::of(0x2A2430), 12);
        sketch.cord(place("M-2 -6 L-6 40"), wood, 7);
        sketch.locks(place("M-2 -10 Q18 -6 16 40 M-2 -10 Q24 -12 24 30"), scarlet, 5);
        // The guard spans y from 34 to 49 and so hides the gap between the grip, which ends at 40,
        // and the scabbard, which begins at 44.
        sketch.metal(place("M-24 34 L-6 38 L13 37 L6 49 L-19 47 Z"), gilt);
        return sketch.metal(place("O-2 -10 7 7"), gilt);
    default:
        return;
    }
}

void paintHeldThing(const Sketch& sketch, const Looks& looks)
{
    const auto place = [](const Path& path) { return path.at({ -58, 136 }, 1, -16); };
    if (looks.mark == Mark::fan) {
        // The second line lies on the axis and is its own mirror image, so the ten locks show as
        // nine feathers.
        sketch.locks(place(Path("M-2 0 Q-30 -26 -42 -62 M0 0 Q0 -50 0 -98").fanned(5).paired()), white, 15);
        sketch.metal(place("O0 -8 12 11"), gilt);
    } else if (looks.mark == Mark::silkFan) {
        sketch.cloth(place("O0 -40 30 30"), ivory);
        sketch.cord(place("O0 -40 30 30 M0 -10 L0 20"), gilt, 2.4);
        sketch.brush(place("M-16 -20 Q-6 -42 18 -52"), wood, 2.4);
        // Blossoms take sketch coordinates, not those of `place`. The middle of the fan, 0, -40,
        // is turned to about -69, 97, which is where this one sits.
        paintBlossom(sketch, { -70, 96 }, 11, looks.dressColor);
    } else if (looks.mark == Mark::tablet) {
        sketch.cloth(place("M-12 10 L-9 -70 Q0 -78 9 -70 L12 10 Z"), ivory);
    }
}

}
