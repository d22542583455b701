/*
 * Paints the face from the ears to the marks on the skin, and the beard as a separate step. Temper
 * selects a row of numbers that shapes eyes, brows, mouth and frown lines, while build, age and
 * the head's quirks vary the rest. Most features are drawn once for the viewer's right and then
 * mirrored, or bent by a local `place` function that moves and stretches them. `paintFace` fills
 * the whole outline, so `paintBeard` has to come after it or the hair on the face would be painted
 * over.
 */
#include "parts.h"

#include "runtime/art/Style.h"

namespace sandbox::portrait {

using rt::art::ink;
using rt::art::white;

namespace {

// Lengths are in sketch units. `brow` is the right brow, which is mirrored for the left. Negative
// values of `slant` and `smile` lower the corners instead.
struct Expression {
    double opening; // of the eyes, 1 is usual
    double slant; // how far their outer corners are raised
    const char* brow;
    double browWidth;
    double smile; // how far the corners of the mouth are raised
};

/** In the order of `Temper`. */
constexpr Expression expressions[] {
    { 0.92, 1.5, "M7 -12 C16 -16 28 -18 38 -13", 4.6, 0.5 },
    { 0.88, 0, "M7 -14 C16 -19 29 -18 38 -10", 4.4, 2.6 },
    { 1, 3, "M6 -9 C16 -13 28 -18 40 -19", 5.6, 0.6 },
    { 0.82, 2.4, "M5 -6.5 C14 -10 26 -17 40 -14", 7.4, -2 },
    { 0.62, 5.5, "M5 -7 C16 -9 28 -16 41 -23", 6.8, -1.2 },
    { 1.34, 3.5, "M4 -5 C14 -12 24 -24 42 -22", 9.6, -3 },
    { 0.56, 3.4, "M7 -9 C18 -12 27 -23 38 -14", 3.8, 2.2 },
    { 0.78, -1.6, "M6 -18 C15 -15 28 -15 39 -7", 4.6, -1.6 },
    { 1.08, 1, "M7 -15 C15 -22 29 -22 38 -14", 5.6, 4 },
};

// The index is not checked, so `expressions` must keep one row for each `Temper`, in the same
// order.
const Expression& expressionOf(const Looks& looks) { return expressions[static_cast<int>(looks.temper)]; }

// Green and blue are cut more than red, so shadows on skin turn warm, unlike those of `shaded`,
// which lean to purple.
Color shadowOn(const Looks& looks)
{
    const auto skin = looks.skinColor();
    return { skin.red * 0.74, skin.green * 0.56, skin.blue * 0.52 };
}

Color lineOn(const Looks& looks) { return shadowOn(looks).lit(0.48); }

// The outlines share their first curve, down to 43, -18, so the skull is the same for each build
// and just cheeks, jaw and chin differ. `outlines` follows the order of `Build`.
Path faceOutline(const Looks& looks)
{
    constexpr auto soft = "M0 -62 C28 -62 43 -46 43 -18 C43 -4 44 6 42 18 C39 38 25 54 11 62 Q5 65 0 65";
    constexpr auto bony
        = "M0 -62 C28 -62 43 -46 43 -18 C42 -6 46 4 45 13 C43 24 37 30 35 43 C28 54 18 64 11 67 Q5 69 0 69";
    constexpr auto angular
        = "M0 -62 C28 -62 43 -46 43 -18 C43 -6 45 4 44 13 C43 26 41 36 37 45 C30 54 20 63 13 66 Q6 68 0 68";
    constexpr auto full = "M0 -62 C28 -62 43 -46 43 -18 C43 -4 48 8 48 22 C48 48 26 70 0 70";
    constexpr const char* outlines[] { soft, soft, bony, angular, angular, angular, full };
    return Path(outlines[static_cast<int>(looks.build)]).whole();
}

void paintEars(const Sketch& sketch, const Looks& looks)
{
    const Path ear = "M40 0 C46 -10 55 -6 53 6 C52 14 49 18 47 25 C44 30 39 26 39 20 Z";
    // The right ear is tucked 3 further behind the face, which is painted later and covers the
    // inner edges of both ears. The left one is darker, being away from the light.
    const auto shift = [](Point own) { return Point { own.x - 3, own.y }; };
    sketch.cloth(ear.bent(shift), looks.skinColor());
    sketch.cloth(ear.mirrored(), looks.skinColor().mixed(shadowOn(looks), 0.2));
    sketch.brush("M-44 1 C-50 -5 -52 6 -45 17", lineOn(looks).faded(0.7), 2);
    if (looks.isWoman()) {
        sketch.cord("M-45 27 L-45 38", gilt, 0.8);
        sketch.jewel({ -45, 41 }, 3.4, looks.quirk(9) > 0 ? jade : scarlet);
    }
}

void paintShading(const Sketch& sketch, const Looks& looks)
{
    const auto shadow = shadowOn(looks).faded(looks.isWoman() ? 0.5 : 1);
    // This shape reaches far past the cheek, to x = -60, and relies on the clip that `paintFace`
    // sets around this call.
    sketch.blur("M-60 -70 L-30 -70 C-36 -30 -31 -16 -35 -2 C-39 12 -27 22 -25 36 C-23 52 -14 62 4 72 L-60 80 Z",
        shadow.faded(0.62), looks.isWoman() ? 8 : 3.5);
    sketch.blur(Path("M5 -8 C14 -14 30 -14 37 -6 C34 4 14 6 7 4 Z").paired(), shadow.faded(0.42), 4);
    sketch.blur("M-6 -8 C-1 2 0 12 1 22 L9 28 L1 33 L-9 28 C-9 18 -6 8 -10 0 Z", shadow.faded(0.55), 2);
    sketch.blur("O0 52 8 2.5", shadow.faded(0.6), 2.5);
    sketch.blur(Path("O27 19 12 8").paired(), Color::of(0xF0585A, looks.isWoman() ? 0.3 : 0.13), 9);
    sketch.blur("O12 -28 18 8 O27 12 8 4 O5 60 6 3", white.faded(0.24), 7);
    if (looks.build == Build::gaunt || looks.build == Build::square)
        sketch.blur(Path("M43 17 C32 20 26 28 27 44 C31 34 36 30 43 28 Z").paired(), shadow.faded(0.55), 3);
}

void paintWrinkles(const Sketch& sketch, const Looks& looks)
{
    if (looks.isWoman())
        return;
    const auto line = lineOn(looks);
    // Frown lines between the brows go with the clearly lowered mouths: stern, proud, fierce and
    // sad.
    if (expressionOf(looks).smile < -1)
        sketch.brush(Path("M3.5 -20 Q2 -13 3.5 -6").paired(), line.faded(0.6), 1.4);
    if (looks.age != Age::young)
        sketch.brush(Path("M12 23 Q20 30 21 41 M12 8 Q20 12 29 8").paired(), line.faded(0.45), 1.4);
    // Relies on the order of `Age`: grey and old heads get these lines on top of those above.
    if (looks.age >= Age::grey) {
        sketch.brush("M-24 -27 Q0 -32 24 -27 M-19 -33 Q0 -37 19 -33", line.faded(0.5), 1.3);
        sketch.brush(Path("M34 1 L41 3 M33 4 L39 9 M14 12 Q24 18 33 11").paired(), line.faded(0.5), 1.2);
    }
    if (looks.build == Build::fat)
        sketch.brush("M-22 56 Q0 68 22 56", line.faded(0.6), 1.8);
}

void paintEye(const Sketch& sketch, const Looks& looks, double side)
{
    const auto& expression = expressionOf(looks);
    const bool isWoman = looks.isWoman();
    // Women's eyes vary less with temper and stay wider when narrowed: a proud 0.62 becomes 0.93.
    // The quirk adds or takes at most 0.06.
    const double opening = (isWoman ? 0.55 + 0.62 * expression.opening : expression.opening) + 0.06 * looks.quirk(3);
    const Bend place = [&](Point own) {
        // The slant turns around x = 12 and takes full effect at the outer corner, x = 33. A proud
        // slant of 5.5 puts that corner at y = -4.5, while the inner one hardly moves. `side`
        // mirrors the finished x.
        return Point { side * (own.x + looks.quirk(4)), 1 + own.y * opening - (own.x - 12) / 21 * expression.slant };
    };
    const auto eye = Path("M9 1.5 C13 -7 26 -8 33 0 C27 5.5 16 5 9 1.5 Z").bent(place);
    sketch.fill(eye, Color::of(0xF7F1E8));
    sketch.inside(eye, [&] {
        const auto middle = place({ 20.5, -1.2 });
        // The shift comes after `place`, so both eyes look the same way. Within `place` it would
        // be mirrored and make them squint. The iris is also not bent by `opening`: narrow lids
        // cut it off but do not flatten it.
        const Point iris { middle.x - 1.5, middle.y };
        const double size = isWoman ? 6 : looks.temper == Temper::fierce ? 4.3 : 5.2;
        sketch.fill(Path("O0 0 5 5").at(iris, size / 5), ink);
        sketch.fill(Path("O0 1.2 3.9 3.2").at(iris, size / 5), Color::of(0x6A3C1E));
        sketch.fill(Path("O0 0 2.4 2.5").at(iris, size / 5), ink);
        sketch.brush(Path("M7 1 C13 -7 26 -8 35 0").bent(place), ink.faded(0.3), 6);
        // The spark is painted last, above the shadow of the lid, and on the upper right in both
        // eyes, towards the light.
        sketch.fill(Path("O2 -1.2 1.3 1.2").at(iris), white);
    });
    // The lid lines are painted outside the clip, because they run past the corner of the eye.
    sketch.brush(
        Path(isWoman ? "M8 2.5 C13 -8 25 -8 32 -1.5 Q35 -1 38 -3" : "M7.5 2.5 C13 -7.5 26 -8 36 1").bent(place), ink,
        isWoman ? 3.3 : 3, 0.6);
    sketch.brush(Path("M11 3 C17 5.5 27 6 33 0").bent(place), lineOn(looks), 1.2, 0.7);
    sketch.brush(Path("M11 -5 C17 -11 27 -10.5 34 -4.5").bent(place), lineOn(looks).faded(0.6), 1);
}

void paintBrows(const Sketch& sketch, const Looks& looks)
{
    const auto& expression = expressionOf(looks);
    const auto brows = Path(expression.brow).paired();
    if (looks.isWoman())
        return sketch.brush(brows.bent([](Point own) {
            // Keeps the shape that shows the temper, but flatter and higher: y = -12 becomes
            // -15.4.
            return Point { own.x * 0.95, own.y * 0.7 - 7 };
        }),
            looks.hairColor(), 2.7);
    const double width = expression.browWidth * (1 + 0.15 * looks.quirk(5));
    // A wider dark stroke under a narrower one in the hair colour leaves an edge of 0.8 on each
    // side, so that pale brows still show on pale skin.
    sketch.brush(brows, ink.faded(0.8), width + 1, 0.45);
    sketch.brush(brows, looks.hairColor(), width - 0.6, 0.45);
    if (looks.age == Age::old)
        sketch.locks(Path("M22 -17 C34 -20 43 -14 46 0").paired(), looks.hairColor(), 4);
}

void paintNose(const Sketch& sketch, const Looks& looks)
{
    // Depends on the order of `Build`: true for burly and fat.
    const bool isHeavy = looks.build >= Build::burly;
    const double width = looks.isWoman() ? 0.66 : (isHeavy ? 1.16 : 0.95) + 0.12 * looks.quirk(6);
    const Bend place = [&](Point own) { return Point { own.x * width + 1, own.y * (looks.isWoman() ? 0.95 : 1) }; };
    const auto line = lineOn(looks).faded(looks.isWoman() ? 0.75 : 1);
    const auto* ridge
        = looks.quirk(7) > 0.3 ? "M4 -4 C5 4 11 10 11 22 Q10 28 3 29.5" : "M4 -4 C3 8 8 16 10.5 22 Q11 28 3 29";
    sketch.brush(Path(ridge).bent(place), line, 1.8, 0.7);
    sketch.brush(Path("M-7 19 C-12 22 -12 28 -7 28.5").bent(place), line, 1.5);
    sketch.brush(Path("M-7 27.5 Q-3 25.5 1 29").bent(place), line, 2.4);
    sketch.brush(Path("M1.5 2 Q3 14 5.5 23").bent(place), white.faded(0.4), 3, 0.8);
}

void paintMouth(const Sketch& sketch, const Looks& looks)
{
    const bool isWoman = looks.isWoman();
    const double width = isWoman ? 0.72 : 1 + 0.1 * looks.quirk(8), smile = expressionOf(looks).smile;
    // Tilts a sly mouth: at x = 17 it adds 2 downwards on the right and takes 2 off on the left,
    // which leaves one corner higher.
    const double smirk = looks.temper == Temper::sly ? 0.12 : 0;
    const Bend place = [&](Point own) {
        // The smile grows with the square of the distance from the middle, so the centre stays in
        // place. A merry 4 raises a corner at x = 17 by 5.8, and a fierce -3 lowers it by 4.3.
        return Point { own.x * width + 1, own.y + (isWoman ? 41.5 : 43) - smile * own.x * own.x / 200 + smirk * own.x };
    };
    const auto lips = isWoman ? Color::of(0xD63640) : shadowOn(looks).mixed(Color::of(0xB04840), 0.4);
    sketch.fill(Path("M0 -2.6 L4 -4 Q9 -2 14 0 Q8 6.5 0 6.5").whole().bent(place), lips.faded(isWoman ? 1 : 0.6));
    sketch.brush(Path("M-4 3.4 L6 3.2").bent(place), white.faded(0.4), 1.8);
    const bool showsTeeth = !isWoman && (looks.temper == Temper::fierce || looks.temper == Temper::merry);
    // A closed mouth ends here with the line between the lips. Otherwise the open mouth is painted
    // over the lips, with the teeth in its upper part.
    if (!showsTeeth)
        return sketch.brush(Path("M-17 0 Q-8 0.5 -4 -0.6 Q0 1 4 -0.6 Q8 0.5 17 0").bent(place), lips.lit(0.3), 2, 0.5);
    const auto mouth = Path("M0 -2 L15 -1 Q13 9 0 9").whole().bent(place);
    sketch.area(mouth).stroke(lineOn(looks), 2).fill(Color::of(0x4A1010));
    sketch.fill(Path("M0 -1.6 L13.5 -0.6 L12 3 L0 3").whole().bent(place), ivory);
}

void paintMarks(const Sketch& sketch, const Looks& looks)
{
    if (looks.mark == Mark::patch) {
        sketch.cord("M-44 -34 L14 -6 M28 2 L44 10", Color::of(0x241C1C), 3);
        // Covers the finished right eye and the inner ends of both pieces of cord.
        sketch.cloth("M7 -8 Q22 -13 36 -7 C37 8 30 14 22 14 C13 14 7 6 7 -8 Z", Color::of(0x241C1C));
    } else if (looks.mark == Mark::scar) {
        sketch.brush("M-17 -28 Q-25 4 -31 32 M-35 14 L-21 19 M-36 22 L-24 26", Color::of(0x8E2C26, 0.85), 2.8);
    } else if (looks.mark == Mark::paint) {
        sketch.brush(Path("M16 14 L42 9 M19 22 L41 19").paired(), looks.skin == Skin::dark ? ivory : scarlet, 4.2);
    } else if (looks.isWoman() && looks.dress == Dress::gown && looks.quirk(10) > -0.3) {
        sketch.brush("M0 -29 L0 -18 M-5 -26 L-1 -19 M5 -26 L1 -19", scarlet, 2.4);
    }
}

/** A lock to each side of the nose. */
void paintMoustache(const Sketch& sketch, const Looks& looks, const char* lock, double width)
{
    // The shift follows the pairing, so both locks move right by 1, as nose and mouth do. Before
    // it, the shift would push them apart.
    sketch.locks(Path(lock).paired().at({ 1, 0 }), looks.hairColor(), width);
}

void paintWhiskers(const Sketch& sketch, const Looks& looks)
{
    // Half of a band along the jaw: its inner edge meets the middle at y = 55, below the mouth,
    // and its outer edge at y = 76. The filled band keeps skin from showing between the locks.
    const auto whiskers = Path(
        "M0 55 C8 54 14 56 18 50 C21 42 26 40 30 36 C37 30 40 20 41 4 L45 4 C48 30 44 48 33 61 C22 73 10 76 0 76")
                              .whole();
    sketch.area(whiskers).shadow(looks.hairColor(), 2.5).fill(looks.hairColor().lit(0.85));
    sketch.locks(Path("M42 12 Q47 30 41 50 M24 44 Q26 60 18 76").fanned(7, 3).paired(), looks.hairColor(), 5);
    sketch.locks(Path("M-16 53 Q-17 66 -11 79 M16 53 Q17 66 11 79").fanned(7, 4), looks.hairColor(), 6);
}

}

void paintFace(const Sketch& sketch, const Looks& looks)
{
    paintEars(sketch, looks);
    const auto outline = faceOutline(looks);
    sketch.area(outline)
        .shadow(lineOn(looks).faded(0.6), 5, { -3, 8 })
        .stroke(lineOn(looks), 3)
        .fill(looks.skinColor());
    // The clip keeps blurred shadows and stubble from spilling over the edge of the face. Stubble
    // is shading rather than hair, so it is done here and `paintBeard` skips it.
    sketch.inside(outline, [&] {
        paintShading(sketch, looks);
        if (looks.beard == Beard::stubble)
            sketch.blur(Path("M0 32 C14 30 18 38 26 36 C36 32 40 24 48 12 L48 80 L0 80").whole(), ink.faded(0.3), 3);
    });
    paintWrinkles(sketch, looks);
    for (const double side : { -1, 1 })
        paintEye(sketch, looks, side);
    paintBrows(sketch, looks);
    paintNose(sketch, looks);
    paintMouth(sketch, looks);
    // Marks come last, since the patch has to lie over the eye and the scar over the brow.
    paintMarks(sketch, looks);
}

// Long locks are painted first, then the whiskers along the jaw where the style has them, and the
// moustache last, so that it lies on top. The lock shapes describe the right half;
// `paintMoustache` adds the left. The switch names each `Beard` and has no default, so a compiler
// can point out a new value.
void paintBeard(const Sketch& sketch, const Looks& looks)
{
    constexpr auto narrow = "M1 34 C10 33 17 36 22 47", drooping = "M1 34 C14 31 22 38 22 68",
                   heavy = "M0 35 C12 30 22 36 27 52", upturned = "M0 35 C12 33 22 44 35 29";
    const auto hair = looks.hairColor();
    switch (looks.beard) {
    case Beard::shaven:
    case Beard::stubble:
        return;
    case Beard::thin:
        return paintMoustache(sketch, looks, narrow, 4);
    case Beard::curled:
        sketch.locks(Path("M-4 53 Q-5 64 0 76 M5 53 Q6 64 2 76").fanned(3, 2), hair, 5);
        return paintMoustache(sketch, looks, upturned, 6.5);
    case Beard::goatee:
        sketch.locks(Path("M-10 56 Q-11 74 -1 92 M11 56 Q12 74 3 92").fanned(6, 7), hair, 6);
        return paintMoustache(sketch, looks, narrow, 5);
    case Beard::strands:
        sketch.locks(Path("M42 16 C43 44 36 70 39 98").paired(), hair, 4.5);
        sketch.locks(Path("M-9 54 C-14 76 -4 96 0 118 M10 54 C16 76 8 96 5 116").fanned(6, 12), hair, 6);
        return paintMoustache(sketch, looks, drooping, 4.5);
    case Beard::trimmed:
        paintWhiskers(sketch, looks);
        return paintMoustache(sketch, looks, heavy, 6);
    case Beard::bushy:
        sketch.locks(Path("M42 22 C56 48 48 68 38 86 M2 60 C6 78 4 92 0 108").fanned(8, 9).paired(), hair, 12);
        paintWhiskers(sketch, looks);
        return paintMoustache(sketch, looks, heavy, 9);
    case Beard::bristling:
        sketch.locks(Path("M38 14 Q54 20 68 12 M30 48 Q48 62 60 70").fanned(6, 8).paired(), hair, 11);
        sketch.locks(Path("M28 50 Q42 68 48 84 M1 60 Q2 80 1 98").fanned(6, 8).paired(), hair, 11);
        paintWhiskers(sketch, looks);
        return paintMoustache(sketch, looks, upturned, 9);
    case Beard::flowing:
        sketch.locks(Path("M42 12 C48 50 34 84 26 126 M4 54 C8 84 4 120 2 156").fanned(8, 14).paired(), hair, 9);
        // This fan already spans both sides of the chin, from -15 to 15, so it is not paired. It
        // fills the middle between the two side fans.
        sketch.locks(Path("M-15 52 C-18 84 -6 110 -4 146 M15 52 C20 84 10 110 8 146").fanned(7, 14), hair, 8);
        return paintMoustache(sketch, looks, drooping, 7);
    }
}

}
