/*
 * Draws the hair and headgear of a portrait, from back to front. paintHat picks a painter by the
 * number of the hat, and paintBehindHead adds what hangs behind the head for the same hat. The
 * painters share helpers for hair, buns, pins, bands and helmet bowls, and keep no state: later
 * shapes cover earlier ones, so the hair or the bowl often hides the roots of pins, feathers and
 * plumes. Many outlines give just the right half, starting and ending at x = 0, and are completed
 * by whole; paired adds a mirrored copy.
 */
#include "parts.h"

#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"

namespace sandbox::portrait {

using rt::art::ink;

namespace {

/** Gold on most colours, and red on gold. */
Color trimFor(const Color& color)
{
    // Gilt itself has red 0.89, green 0.68 and blue 0.24, so it counts as golden and gets scarlet.
    // Scarlet has a green of just 0.17 and gets gilt. Without the test for green, red hats would
    // be taken for golden ones.
    const bool isGolden = color.red > 0.7 && color.green > 0.5 && color.blue < 0.4;
    return isGolden ? scarlet : gilt;
}

void paintFolds(const Sketch& sketch, const Path& folds, const Color& color)
{
    // A fold is a dark crease with a thinner, lighter line beside it, moved 2 to the right and 1.5
    // up. The light line comes second, so it stays visible where the two touch.
    sketch.brush(folds, shaded(color).lit(0.65), 2.2);
    sketch.brush(folds.at({ 2, -1.5 }), color.lit(1.3).faded(0.6), 1.6);
}

/** A mass of hair, combed along the lines. */
void paintHair(const Sketch& sketch, const Looks& looks, const Path& outline, const Path& combed)
{
    const auto hair = looks.hairColor();
    sketch.area(outline).shadow(Color::of(0x4A1810, 0.45), 3, { -1, 2.5 }).stroke(ink.mixed(hair, 0.2), 2).fill(hair);
    // The strands are drawn inside the outline, so the combed lines may run over its edge. They
    // are drawn twice, first pale and then dark and 2 further right, which gives the mass its
    // depth.
    sketch.inside(outline, [&] {
        sketch.brush(combed, hair.mixed(Color::of(0xB4BCD8), 0.3), 1.5, 0.5);
        sketch.brush(combed.at({ 2, 0 }), hair.lit(0.6), 1.2, 0.5);
    });
}

void paintBun(const Sketch& sketch, const Looks& looks, Point at, double radius)
{
    // Outline and strands are drawn for a radius of 20 around the origin and then scaled together.
    // A radius of 29 scales by 1.45, which makes the bun 58 wide and about 52 high.
    paintHair(sketch, looks, Path("O0 0 20 18").at(at, radius / 20),
        Path("M-4 18 C-26 8 -20 -14 -2 -18 M4 18 C26 8 20 -14 2 -18").fanned(8).at(at, radius / 20));
}

void paintMansHair(const Sketch& sketch, const Looks& looks)
{
    // Both outlines share the top of the skull and differ in the hairline. The first comes down to
    // a peak at -38 in the middle, with higher corners at the temples; the second is a plain arch
    // at -43.
    const auto* outline = looks.quirk(11) > 0
        ? "M0 -71 C30 -71 49 -54 48 -20 L45 -2 L41 14 C41 0 40 -12 36 -20 C38 -32 34 -41 27 -44 C16 -46 8 -44 0 -38"
        : "M0 -71 C30 -71 49 -54 48 -20 L45 -2 L41 12 C41 -4 40 -18 34 -28 C28 -40 14 -43 0 -43";
    paintHair(sketch, looks, Path(outline).whole(),
        Path("M45 -8 C48 -44 34 -62 8 -71 M2 -38 Q3 -56 1 -72").fanned(9).paired());
}

void paintWomansHair(const Sketch& sketch, const Looks& looks)
{
    const auto hair = looks.hairColor();
    paintHair(sketch, looks,
        Path("M0 -73 C34 -73 54 -52 53 -16 C53 0 48 12 42 20 C42 4 40 -10 33 -21 C25 -32 8 -35 0 -48").whole(),
        Path("M1 -48 C12 -34 40 -36 44 8 M1 -71 C30 -72 54 -48 51 -8").fanned(7).paired());
    // The same quirk that picks a man's hairline picks the fringe here. Above 0.35 the hair is
    // swept across from one side, below -0.45 it falls to both sides, and between these, limits
    // included, the forehead stays free.
    if (looks.quirk(11) > 0.35)
        sketch.locks(Path("M12 -60 C-14 -56 -36 -38 -42 -2 M14 -58 C12 -44 2 -30 -12 -20").fanned(6, 3), hair, 9);
    else if (looks.quirk(11) < -0.45)
        sketch.locks(Path("M-12 -60 Q-30 -46 -30 -19 M12 -60 Q30 -46 30 -19").fanned(11, 3), hair, 7);
    // These side locks are drawn in all cases and end at 74, just below the chin at 68.
    sketch.locks(Path("M41 -18 C45 10 36 40 43 74").paired(), hair, 4);
}

void paintBrowBand(const Sketch& sketch, const Color& color)
{
    // Reaches 49 to either side, wider than the half face of 44, so the band seems to run on
    // around the head. Callers draw it after the hair, as it has to cover the hairline.
    sketch.cloth(Path("M0 -46 Q28 -46 48 -36 L49 -22 Q28 -32 0 -32").whole(), color);
}

void paintKnot(const Sketch& sketch, const Looks& looks)
{
    // The cloth ends at -72 and the hair begins at -71. The cord is drawn last because it hides
    // this seam.
    sketch.cloth(Path("M0 -103 C20 -103 24 -84 12 -72 L0 -72").whole(), looks.hatColor);
    paintFolds(sketch, "M-6 -76 Q-12 -88 -7 -99 M4 -76 Q9 -88 5 -99", looks.hatColor);
    paintMansHair(sketch, looks);
    sketch.cord("M-14 -72 Q0 -68 14 -72", trimFor(looks.hatColor), 5);
}

void paintBand(const Sketch& sketch, const Looks& looks)
{
    // The bun reaches down to about -68, below the top of the hair at -71. Drawn first, it loses
    // that lower edge under the hair and seems to grow out of it.
    paintBun(sketch, looks, { 0, -83 }, 17);
    paintMansHair(sketch, looks);
    sketch.cord("M-12 -71 Q0 -68 12 -71", looks.hatColor, 5);
    paintBrowBand(sketch, looks.hatColor);
    sketch.metal(Path("M0 -48 L13 -45 L16 -38 L11 -31 L0 -29").whole(), steel);
}

void paintMane(const Sketch& sketch, const Looks& looks)
{
    const auto hair = looks.hairColor();
    sketch.locks(Path("M38 -20 Q56 -22 72 -12 M22 -46 Q46 -62 60 -82").fanned(6, 12).paired(), hair, 15);
    sketch.locks(Path("M-26 -40 Q-34 -70 -52 -90 M26 -40 Q36 -70 40 -94").fanned(10, 22), hair, 16);
    paintBrowBand(sketch, looks.hatColor);
    // These two locks come after the band so that they fall over it. Hair drawn before the band is
    // cut off by it at the brow.
    sketch.locks("M8 -54 Q-8 -46 -14 -24 M14 -54 Q24 -44 22 -26", hair, 7);
}

void paintBald(const Sketch& sketch, const Looks& looks)
{
    sketch.blur("O14 -50 12 4", ivory.faded(0.6), 4);
    sketch.locks(Path("M38 -34 Q52 -26 54 -4 M40 -20 Q45 -8 42 10").fanned(3).paired(), looks.hairColor(), 8);
    sketch.cord("M-43 -30 Q0 -44 43 -30", looks.hatColor, 5);
}

void paintTurban(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.hatColor;
    // The first piece closes the skull, and the next two are strips that cross over the brow, the
    // later one on top. The folds follow both strips, so they need to change together with them.
    // The knot at the side comes last.
    sketch.cloth(Path("M0 -82 C34 -82 56 -60 52 -26 L0 -36").whole(), color);
    sketch.cloth("M50 -14 C30 -34 -10 -42 -46 -62 L-32 -76 C0 -66 40 -56 55 -36 Z", color);
    sketch.cloth("M-50 -12 C-30 -32 10 -36 48 -58 L36 -72 C0 -56 -40 -56 -56 -34 Z", color);
    paintFolds(sketch, "M-50 -22 C-26 -42 10 -42 42 -61 M-50 -33 C-30 -48 0 -50 30 -65 M22 -40 Q38 -36 50 -24", color);
    sketch.cloth("M-36 -64 C-52 -66 -62 -80 -58 -92 C-44 -88 -36 -78 -34 -70 C-34 -84 -26 -94 -16 -96 C-14 -82 -22 -70 "
                 "-30 -64 Z",
        color);
}

void paintHood(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.hatColor;
    // The ellipse spans -106 to -66 while the hood starts at -80. Drawn first, it shows just its
    // upper part, as the bump of a topknot under the cloth.
    sketch.cloth("O-4 -86 25 20", color);
    sketch.cloth(Path("M0 -80 C34 -80 54 -58 53 -20 L51 12 L44 -2 C42 -26 26 -33 0 -33").whole(), color);
    paintFolds(sketch, Path("M10 -76 Q34 -66 44 -36 M5 -74 Q20 -62 24 -44").paired(), color);
    sketch.cord("M-48 -14 C-42 -34 -20 -37 0 -37 C20 -37 42 -34 48 -14", trimFor(color), 4);
    sketch.metal(Path("M0 -66 Q6 -58 13 -57 Q18 -46 9 -42 L0 -36").whole(), gilt);
    sketch.jewel({ 0, -50 }, 5.5, scarlet);
}

void paintFur(const Sketch& sketch, const Looks& looks)
{
    const auto fur = looks.furColor();
    sketch.metal("M-4 -90 L0 -112 L4 -90 Z", gilt);
    sketch.cloth(Path("M0 -96 C22 -92 44 -76 48 -46 L0 -46").whole(), looks.hatColor);
    sketch.locks(Path("M46 -34 Q60 -4 56 40 M50 -40 Q70 -14 66 26").fanned(4, 8).paired(), fur, 13);
    // The fur rim covers the lower edge of the cap, which ends at -46. The short locks after it
    // break up the rim's smooth outline; drawn earlier, they would vanish under it.
    sketch.cloth(Path("M0 -62 Q36 -62 56 -46 L54 -24 Q30 -36 0 -36").whole(), fur);
    sketch.locks(Path("M50 -50 Q60 -38 56 -16 M2 -66 Q4 -48 1 -29").fanned(9, 5).paired(), fur, 8);
}

void paintBrim(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.hatColor;
    paintMansHair(sketch, looks);
    // This is the underside of the brim, in the shaded colour. The crown and the upper side cover
    // it down to -46 in the middle, which leaves a dark strip to -37 above the brow.
    sketch.cloth(
        Path("M0 -56 C40 -56 76 -44 92 -26 C70 -20 56 -22 46 -24 C30 -36 16 -37 0 -37").whole(), shaded(color));
    sketch.cloth(Path("M0 -88 C22 -88 34 -76 40 -62 C60 -54 82 -42 93 -27 C60 -42 30 -46 0 -46").whole(), color);
    sketch.cord("M-40 -61 Q0 -69 40 -61", trimFor(color), 4);
    sketch.locks(Path("M0 -98 Q-24 -98 -34 -70 M0 -98 Q24 -98 34 -70").fanned(9, 5), scarlet, 8);
    sketch.jewel({ 0, -99 }, 5, gilt);
}

void paintCoronet(const Sketch& sketch, const Looks& looks)
{
    paintMansHair(sketch, looks);
    // The pin is one line across the head. The coronet is drawn over its middle, so that both ends
    // stick out and the pin seems to pass through.
    sketch.cord("M-38 -80 L40 -84", gilt, 3);
    sketch.metal(Path("M0 -110 L9 -100 L21 -104 C25 -90 22 -78 18 -66 Q8 -63 0 -63").whole(), looks.hatColor);
    sketch.brush(Path("M9 -98 Q12 -84 9 -68").paired(), ink.faded(0.55), 1.6);
    sketch.jewel({ 0, -80 }, 5.5, looks.quirk(12) > 0 ? scarlet : jade);
    sketch.cord(Path("M30 -82 C52 -64 54 -20 54 30").paired(), looks.dressColor.lit(1.15), 2);
}

void paintRibbed(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.hatColor;
    paintMansHair(sketch, looks);
    sketch.cloth(Path("M0 -108 C18 -108 36 -104 42 -92 C48 -76 46 -56 45 -36 L0 -42").whole(), color);
    paintFolds(sketch, Path("M-32 -42 C-38 -70 -36 -92 -26 -104 M32 -42 C38 -70 36 -92 26 -104").fanned(7), color);
    paintBrowBand(sketch, color.mixed(shaded(color), 0.6));
    sketch.metal(Path("M0 -48 L8 -48 L8 -31 L0 -31").whole(), jade);
}

void paintRidged(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.hatColor;
    paintMansHair(sketch, looks);
    sketch.cloth(Path("M0 -80 L30 -78 Q44 -84 47 -74 C51 -60 50 -44 48 -26 L0 -40").whole(), color.lit(0.75));
    sketch.cloth(Path("M0 -114 L24 -110 L17 -50 L0 -50").whole(), color);
    sketch.cord(Path("M-15 -108 L-10 -56 M15 -108 L10 -56").fanned(3), gilt, 1.6);
    sketch.cloth(Path("M0 -58 Q28 -58 48 -46 L48 -24 Q28 -35 0 -35").whole(), color);
    sketch.cord("M-47 -26 Q0 -46 47 -26", gilt, 2);
    sketch.metal(Path("M0 -60 L8 -52 L6 -41 L0 -40").whole(), gilt);
}

void paintGauze(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.hatColor;
    // The wings start at x = 40, and the cap reaches 49. The cap has to be drawn after them to
    // cover their inner ends.
    sketch.cloth(Path("M40 -52 C60 -56 80 -70 98 -66 C110 -60 106 -44 94 -42 C76 -42 60 -48 40 -46 Z").paired(), color);
    paintMansHair(sketch, looks);
    sketch.cloth(Path("M0 -104 C26 -104 36 -90 36 -60 L0 -60").whole(), color.lit(0.8));
    sketch.cloth(Path("M0 -74 C30 -74 50 -60 49 -22 Q28 -35 0 -35").whole(), color);
    sketch.brush("M-6 -68 Q22 -68 38 -50", color.lit(1.35).faded(0.7), 4);
    sketch.jewel({ 0, -46 }, 5.5, ivory);
}

void paintScholar(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.hatColor;
    paintMansHair(sketch, looks);
    sketch.cloth(Path("M0 -98 L52 -90 C46 -68 46 -48 48 -26 Q26 -36 0 -36").whole(), color);
    sketch.cloth(Path("M0 -100 L38 -95 L30 -58 L0 -54").whole(), color.lit(1.1));
    paintFolds(sketch, "M-46 -36 Q0 -54 46 -36", color);
    sketch.cord("M-29 -59 L0 -55 L29 -59", ivory, 1.6);
}

void paintBeads(const Sketch& sketch, const Looks& looks)
{
    (looks.isWoman() ? paintWomansHair : paintMansHair)(sketch, looks);
    sketch.cord("M-56 -62 L56 -62", gilt, 3);
    sketch.cloth(Path("M0 -90 L32 -90 L42 -40 Q20 -46 0 -46").whole(), looks.hatColor);
    sketch.cord("M-42 -41 Q0 -52 42 -41", gilt, 5);
    sketch.cloth(Path("M0 -106 L58 -104 L70 -88 L0 -88").whole(), Color::of(0x26202A));
    sketch.cord("M-70 -87 L70 -87", gilt, 3);
    // Nine strings hang 16 apart, from x = -64 to 64. The five in the middle have 6 beads and end
    // at -40, which keeps them clear of the eyes at 0; the two on each side have 9 and end at -16.
    // The colours repeat every three beads, starting with scarlet at the top.
    for (int string = -4; string <= 4; ++string)
        for (int bead = 0; bead < (std::abs(string) > 2 ? 9 : 6); ++bead)
            sketch.jewel({ string * 16.0, -80 + bead * 8.0 }, 3,
                bead % 3 == 0       ? scarlet
                    : bead % 3 == 1 ? ivory
                                    : jade);
}

/** What all helmets have: a bowl, a rim and guards for the cheeks. */
void paintBowl(const Sketch& sketch, const Looks& looks, const char* bowl)
{
    const auto color = looks.hatColor;
    // A man gets no hair here, as the bowl covers his skull. The order of the rest matters: the
    // bowl lies over the upper ends of the cheek guards, and the gilt rim over the lower edge of
    // the bowl. An outline passed as bowl has to start and end at x = 0 and reach down to the rim,
    // or a gap opens between them.
    if (looks.isWoman())
        paintWomansHair(sketch, looks);
    const Path guard = "M42 -28 L55 -30 C58 0 62 22 70 44 C60 52 50 50 44 44 C41 22 40 0 42 -28 Z";
    for (const auto& side : { guard, guard.mirrored() })
        paintScales(sketch, side, color);
    sketch.cord(Path("M42 -24 C40 0 41 22 44 44 C50 50 60 52 70 44").paired(), trimFor(color), 2.6);
    sketch.metal(Path(bowl).whole(), color);
    sketch.brush(Path("M4 -82 Q20 -66 22 -42 M10 -82 Q38 -68 42 -36").paired(), ink.faded(0.4), 1.6);
    sketch.metal(Path("M0 -38 Q12 -46 28 -44 Q44 -42 56 -32 L55 -20 Q40 -32 26 -32 Q10 -32 0 -23").whole(), gilt);
}

constexpr auto roundBowl = "M0 -85 C32 -85 55 -64 54 -26 L0 -34";

void paintPlume(const Sketch& sketch, const Looks& looks)
{
    const auto color = looks.quirk(12) > -0.2 ? scarlet : looks.dressColor.lit(1.15);
    // Callers need to draw the plume before the bowl. Its feathers spring from -94 and -90, and
    // the holder reaches down to -80, so the top of a round bowl at -85 hides the holder's foot.
    sketch.locks(Path("M2 -94 C-6 -128 -56 -124 -84 -84 M0 -90 C-16 -104 -44 -94 -62 -58").fanned(8, 12), color, 11);
    sketch.metal(Path("M0 -106 L5 -98 L4 -90 L12 -82 L0 -80").whole(), gilt);
}

void paintPlumed(const Sketch& sketch, const Looks& looks)
{
    paintPlume(sketch, looks);
    paintBowl(sketch, looks, roundBowl);
    sketch.metal(Path("M0 -70 L11 -52 L7 -38 L0 -32").whole(), gilt);
    sketch.jewel({ 0, -47 }, 4.5, looks.dressColor);
}

void paintWinged(const Sketch& sketch, const Looks& looks)
{
    // The crest is drawn before the bowl, which covers its root, but the wings after it, since
    // they are fixed to the outside. The round jewels then cover the roots of the wings.
    sketch.locks(Path("M0 -84 Q-8 -104 -26 -116 M0 -84 Q8 -104 26 -116").fanned(7, 8), scarlet, 10);
    paintBowl(sketch, looks, roundBowl);
    sketch.locks(
        Path("M48 -14 Q74 -16 86 -40 M46 -24 Q62 -48 64 -88").fanned(5).paired(), looks.hatColor.lit(1.25), 12);
    for (const double x : { -51, 51 })
        sketch.jewel({ x, -22 }, 8, gilt);
    sketch.metal(Path("M0 -76 Q4 -60 18 -62 Q16 -44 0 -34").whole(), gilt);
    sketch.jewel({ 0, -50 }, 5, scarlet);
}

void paintHorned(const Sketch& sketch, const Looks& looks)
{
    paintBowl(sketch, looks, roundBowl);
    const Path horn = "M30 -50 C62 -44 88 -68 72 -112 C68 -84 54 -72 28 -70 Z";
    for (const auto& side : { horn, horn.mirrored() })
        sketch.metal(side, looks.quirk(12) > 0 ? ivory : gilt);
    sketch.metal(Path("M0 -66 L8 -72 L20 -66 L17 -46 L8 -36 L0 -40").whole(), gilt);
    sketch.brush(Path("M3 -54 L15 -61 M2 -45 L9 -43").paired(), ink, 3.6);
}

void paintSpired(const Sketch& sketch, const Looks& looks)
{
    sketch.cloth("M0 -120 C-20 -124 -34 -110 -56 -114 C-42 -100 -20 -104 0 -104 Z", looks.dressColor.lit(1.15));
    sketch.cord("M0 -124 L0 -96", gilt, 2.5);
    paintBowl(sketch, looks, "M0 -104 C8 -84 54 -76 54 -26 L0 -34");
    sketch.metal(Path("M0 -50 Q40 -50 70 -26 Q36 -34 0 -31").whole(), looks.hatColor);
    sketch.cord("M-69 -26 Q-36 -34 0 -31 Q36 -34 69 -26", gilt, 2);
    // The studs follow an arch: x * x / 190 lowers them towards the sides, by 0 in the middle, 1.7
    // at 18 and 6.8 at 36.
    for (const double x : { -36, -18, 0, 18, 36 })
        sketch.jewel({ x, -57 + x * x / 190 }, 2.6, gilt);
}

void paintLion(const Sketch& sketch, const Looks& looks)
{
    // The two manes come first and spread out from behind the bowl. The animal's face is laid over
    // the bowl afterwards: mask, dark lines, nose, fangs and, on top, the eyes.
    sketch.locks(Path("M44 -34 Q76 -20 80 24 M26 -64 Q62 -84 84 -62").fanned(6, 10).paired(), ivory, 16);
    sketch.locks(Path("M-22 -66 Q-40 -96 -66 -96 M22 -66 Q40 -96 66 -96").fanned(9, 14).at({ 0, -4 }), ivory, 18);
    paintBowl(sketch, looks, roundBowl);
    sketch.metal(Path("M0 -84 Q14 -86 22 -80 Q36 -92 38 -72 Q44 -56 32 -42 Q14 -34 0 -40").whole(), gilt);
    sketch.brush(Path("M6 -64 Q16 -74 30 -70 M0 -48 Q10 -42 22 -50").paired(), ink, 3);
    sketch.fill(Path("M0 -58 L8 -57 L0 -48").whole(), ink);
    sketch.cloth(Path("M12 -42 L21 -43 L16 -27 Z").paired(), ivory);
    for (const double x : { -17, 17 })
        sketch.jewel({ x, -63 }, 3.8, scarlet);
}

void paintPheasant(const Sketch& sketch, const Looks& looks)
{
    const auto feathers = Path("M12 -70 C22 -124 84 -134 106 -40").paired();
    sketch.locks(feathers, Color::of(0xE09A3C), 10);
    // Spots sit on every fourth point of a feather, without the first four points and the last
    // eight. A line of 24 points gets them at 4, 8 and 12. Adding 8 to the place, rather than
    // taking it from the unsigned size, keeps lines shorter than 8 points from wrapping around;
    // they get no spots.
    for (const auto& line : feathers.lines)
        for (std::size_t place = 4; place + 8 < line.size(); place += 4)
            sketch.fill(Path("O0 0 2.2 2.2").at(line[place]), Color::of(0x4A2010));
    (looks.isWoman() ? paintWomansHair : paintMansHair)(sketch, looks);
    sketch.metal(Path("M0 -102 L10 -86 L24 -94 L26 -74 L36 -72 L26 -56 L0 -58").whole(), looks.hatColor);
    sketch.metal(Path("M0 -54 Q10 -44 26 -46 Q42 -44 50 -34 L49 -24 Q30 -38 0 -33").whole(), looks.hatColor);
    sketch.jewel({ 0, -74 }, 8, scarlet);
    sketch.jewel({ 0, -42 }, 4, jade);
}

void paintFeathers(const Sketch& sketch, const Looks& looks)
{
    (looks.isWoman() ? paintWomansHair : paintMansHair)(sketch, looks);
    const Path quills = "M-38 -34 Q-58 -56 -82 -78 M0 -44 Q0 -84 0 -126";
    sketch.locks(quills.fanned(5).paired(), looks.hatColor, 17);
    // The same quills again, smaller and in front, so that the coloured ones show around them. The
    // middle tip moves from -126 to -126 * 0.7 - 10, about -98.
    sketch.locks(quills.fanned(4).paired().at({ 0, -10 }, 0.7), ivory, 11);
    paintBrowBand(sketch, gilt);
    for (const double x : { -34, -17, 0, 17, 34 })
        sketch.jewel({ x, -39 + x * x / 230 }, 4.5, x == 0 ? scarlet : jade);
}

/** A pin with a string of pearls at its end. */
void paintHairpin(const Sketch& sketch, Point from, Point to)
{
    Path pin;
    // The pin is built from its two points instead of a path string, because its ends are given by
    // the caller. The start should lie where hair is drawn later, which then hides it.
    pin.lines = { { from, to } };
    sketch.cord(pin, gilt, 2.4);
    // The pearls hang straight down from the far end, 7 apart, whatever the slant of the pin. For
    // an end at -88 they lie at -81, -74, -67 and -60, the last one scarlet.
    for (int pearl = 1; pearl <= 4; ++pearl)
        sketch.jewel({ to.x, to.y + 7.0 * pearl }, 2.4, pearl < 4 ? ivory : scarlet);
    sketch.jewel(to, 4, gilt);
}

void paintHighBun(const Sketch& sketch, const Looks& looks)
{
    // Both pins start inside the bun, which spans x from -29 to 29, and it is drawn over them.
    // Just their outer parts stay visible, as if stuck through the hair.
    paintHairpin(sketch, { 0, -78 }, { -58, -88 });
    paintHairpin(sketch, { 0, -78 }, { 56, -88 });
    paintBun(sketch, looks, { 0, -88 }, 29);
    paintWomansHair(sketch, looks);
    sketch.metal(Path("M0 -88 Q8 -78 22 -80 L24 -66 Q10 -68 0 -64").whole(), gilt);
    paintBlossom(sketch, { -38, -58 }, 17, looks.hatColor);
}

void paintLoops(const Sketch& sketch, const Looks& looks)
{
    // The loops are thick cords in the colour of the hair. The hair drawn next covers both of
    // their ends, so that they seem to rise from it.
    const auto loops = Path("M6 -68 C0 -122 62 -122 46 -86 C40 -74 26 -70 10 -66").paired();
    sketch.cord(loops, looks.hairColor(), 12);
    paintWomansHair(sketch, looks);
    sketch.locks(Path("M36 -64 C70 -54 56 -10 74 30").paired(), looks.hatColor, 7);
    paintBlossom(sketch, { 0, -72 }, 13, looks.hatColor);
    for (const double x : { -36, 36 })
        paintBlossom(sketch, { x, -60 }, 9, ivory);
}

void paintSideBun(const Sketch& sketch, const Looks& looks)
{
    paintHairpin(sketch, { -20, -70 }, { 52, -82 });
    paintBun(sketch, looks, { -16, -80 }, 24);
    // The lower bun overlaps the upper one, so their order decides which lies in front. The
    // blossoms are last, as they sit on top of the hair.
    paintBun(sketch, looks, { -48, -56 }, 27);
    paintWomansHair(sketch, looks);
    paintBlossom(sketch, { -44, -38 }, 19, looks.hatColor);
    paintBlossom(sketch, { -26, -62 }, 11, ivory);
}

void paintTwinBuns(const Sketch& sketch, const Looks& looks)
{
    sketch.locks(Path("M50 -52 C72 -34 58 0 72 34 M52 -54 C80 -44 74 -16 88 2").paired(), looks.hatColor, 7);
    for (const double x : { -44, 44 })
        paintBun(sketch, looks, { x, -66 }, 22);
    paintWomansHair(sketch, looks);
    for (const double x : { -40, 40 })
        paintBlossom(sketch, { x, -52 }, 11, looks.hatColor);
}

void paintTail(const Sketch& sketch, const Looks& looks)
{
    // The tail starts behind the crown, and the hair covers its root. The first cord then wraps
    // the place where they meet.
    sketch.locks(Path("M-4 -76 C-30 -136 -104 -90 -88 30 M-8 -72 C-36 -100 -70 -70 -64 10").fanned(7, 16),
        looks.hairColor(), 14);
    paintWomansHair(sketch, looks);
    sketch.cord("M-22 -74 Q-12 -84 4 -78", looks.hatColor, 8);
    sketch.cord("M-49 -24 Q0 -52 49 -24", looks.hatColor, 6);
    sketch.jewel({ 0, -38 }, 5, gilt);
}

void paintPhoenix(const Sketch& sketch, const Looks& looks)
{
    for (const double side : { -1, 1 }) {
        paintHairpin(sketch, { 0, -60 }, { side * 76, -56 });
        paintHairpin(sketch, { 0, -50 }, { side * 62, -30 });
    }
    paintWomansHair(sketch, looks);
    const auto quills = Path("M22 -54 Q52 -58 68 -78 M0 -60 Q0 -90 0 -118").fanned(5).paired();
    sketch.locks(quills, gilt, 15);
    sketch.metal(Path("M0 -78 Q26 -78 42 -50 Q20 -56 0 -46").whole(), looks.hatColor);
    // The jewel sits at a fixed point along the quill, so each line in quills needs at least 19
    // points. Keep this in mind when changing the shape of the quills or how curves are divided.
    for (const auto& quill : quills.lines)
        sketch.jewel(quill[18], 3.6, looks.hatColor);
    sketch.jewel({ 0, -61 }, 6, ivory);
}

void paintCowl(const Sketch& sketch, const Looks& looks)
{
    paintWomansHair(sketch, looks);
    sketch.cloth(
        Path("M0 -94 C48 -92 76 -50 76 10 C76 50 66 76 40 92 L30 80 C56 50 60 -60 0 -60").whole(), looks.hatColor);
    const auto rim = Path("M0 -62 C62 -62 66 46 24 84").paired();
    sketch.cord(rim, ivory, 13);
    // A blurred tuft on each point of the rim makes it look like fur. The turn comes from the
    // height of the point, and up to 180 degrees are enough, as an ellipse looks the same after
    // half a turn.
    for (const auto& line : rim.lines)
        for (const auto& point : line)
            sketch.blur(
                Path("O0 0 7 3").at(point, 1.2, rt::art::chance(int(point.y * 9)) * 180), ivory.faded(0.8), 1.5);
}

/** In the order of `Hat`. */
constexpr Painter* hats[] { paintKnot, paintBand, paintMane, paintBald, paintTurban, paintHood, paintFur, paintBrim,
    paintCoronet, paintRibbed, paintRidged, paintGauze, paintScholar, paintBeads, paintPlumed, paintWinged, paintHorned,
    paintSpired, paintLion, paintPheasant, paintFeathers, paintHighBun, paintLoops, paintSideBun, paintTwinBuns,
    paintTail, paintPhoenix, paintCowl };

}

void paintBlossom(const Sketch& sketch, Point at, double radius, const Color& color)
{
    const Path petal = "M0 0 C-14 -8 -10 -22 0 -20 C10 -22 14 -8 0 0 Z";
    // Five petals stand 72 degrees apart. The large ring is turned by 90 degrees and the small one
    // by 0.6 * 90 = 54; the difference of 36 is half a step, so the small, lighter petals lie
    // between the large ones. The petal is 20 long, hence the division by 20.
    for (const auto& [size, light] : { std::pair(1.0, 1.0), { 0.6, 1.35 } })
        for (int place = 0; place < 5; ++place)
            sketch.area(petal.at(at, size * radius / 20, place * 72 + size * 90))
                .stroke(shaded(color).lit(0.7), 1.4)
                .fill(color.lit(light));
    sketch.jewel(at, radius * 0.2, gilt);
}

void paintBehindHead(const Sketch& sketch, const Looks& looks)
{
    const auto hat = looks.hat;
    // Three of the women's styles gather the hair, so nothing falls down the back. Men wear it
    // long with two kinds of headgear at any age, and with a coronet just while young. Others get
    // a short patch behind the skull, except for the bald.
    const bool hasLongHair = looks.isWoman()
        ? hat != Hat::tail && hat != Hat::twinBuns && hat != Hat::bun
        : hat == Hat::mane || hat == Hat::feathers || (hat == Hat::coronet && looks.age == Age::young);
    if (hasLongHair)
        paintHair(sketch, looks, Path("M0 -60 C60 -64 56 0 58 40 C60 70 72 90 68 130 L0 130").whole(),
            Path("M52 -10 C52 50 66 80 64 124 M30 30 C32 60 38 90 36 124").fanned(6).paired());
    else if (hat != Hat::bald)
        sketch.cloth("O-9 -6 44 52", looks.hairColor());
    if (hat == Hat::hood)
        sketch.cloth(Path("M0 -60 L50 -40 C58 10 64 50 84 100 L0 100").whole(), looks.hatColor.lit(0.8));
    // Depends on the order of Hat: the five helmets, whose painters use paintBowl, have to stay
    // together from plumed to lion. Another value put between them would get this neck guard too.
    if (hat >= Hat::plumed && hat <= Hat::lion)
        sketch.cloth(Path("M0 -40 L52 -30 L64 62 Q30 80 0 80").whole(), shaded(looks.hatColor).lit(0.6));
    if (hat == Hat::knot || hat == Hat::band || hat == Hat::ribbed || hat == Hat::scholar || hat == Hat::turban)
        sketch.locks("M-30 -56 C-76 -50 -60 0 -98 22 M-30 -50 C-64 -30 -52 20 -76 62", looks.hatColor, 12);
}

// The value of the hat is used as a place in the list without a check. A new Hat needs its painter
// at the same place, or the later hats get the wrong one.
void paintHat(const Sketch& sketch, const Looks& looks) { hats[static_cast<int>(looks.hat)](sketch, looks); }

}
