/*
 * Paints an 80 by 80 picture for each prop and saves it as a JPEG named by the prop's id. The
 * props are rows of a table, each with a quality, a paint function, a colour and perhaps a word.
 * paintThing lays down a background chosen by quality, calls the row's function through an Easel
 * whose coordinates are centred on the picture, and then darkens the lower part. Most paint
 * functions are shared by several rows, so changing one alters all the props that use it. Within a
 * function, later shapes cover earlier ones.
 */
#include "Output.h"
#include "makers.h"
#include "portrait/parts.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;
using namespace portrait;

namespace {

// In pixels, for both sides of the picture; the paint functions do not use it, as they work in the
// Easel's coordinates.
constexpr int size = 80;
/** By quality, from common to rare. */
constexpr Color grounds[] { Color::of(0xA89C88), Color::of(0x4C9C74), Color::of(0x4884BC), Color::of(0x8C60B4),
    Color::of(0xD8922C) };
constexpr Color timber = Color::of(0x8A5430);

/** A sketch for painting a prop, with coordinates from -50 to 50. */
struct Easel : Sketch {
    // The identity leaves coordinates as they are, so path numbers go to the pen unmapped.
    explicit Easel(Pen& pen)
        : Sketch(pen, std::identity())
    {
    }

    // The place is the emblem's centre, not its corner; with the defaults it covers -42 to 42 both
    // ways.
    void emblem(const char* name, Point at = {}, double side = 84) const
    {
        drawEmblem(pen, name, { at.x - side / 2, at.y - side / 2, side, side });
    }
    // Also centred on its place. The stroke has the colour of the fill and so thickens the sign,
    // which helps it to stay legible at this small size.
    void write(const char* sign, Point at, double side, const Color& color = ink) const
    {
        pen.writing(sign, { at.x - side / 2, at.y - side / 2, side, side }, clearFont).stroke(color, 1).fill(color);
    }

    using Sketch::pen;
};

struct Thing {
    int id; // of the prop
    // An index into grounds, so it must lie between 0 and 4. Some paint functions also use it to
    // choose details or amounts.
    int quality;
    // A plain function pointer, so a paint function can capture nothing and gets all its data from
    // the row.
    void (*paint)(const Easel& easel, const Thing& thing);
    Color color;
    const char* word = ""; // written on it, or the name of the emblem that it shows
};

void paintEmblem(const Easel& easel, const Thing& thing) { easel.emblem(thing.word); }

/** A pile of emblems; the higher the quality, the larger the pile. */
void paintPile(const Easel& easel, const Thing& thing)
{
    // Row 0 has one emblem and each further row one more, so quality 0 gives 1, quality 1 gives 3
    // and quality 3 gives 10. Lower rows come later and cover the feet of those above.
    for (int row = 0; row <= thing.quality; ++row)
        for (int place = 0; place <= row; ++place) {
            // The step shrinks as rows are added, to keep the pile within the easel: about 38 for
            // quality 1 and 21 for quality 3. Emblems are 1.35 steps wide, so neighbours overlap.
            const double step = 92.0 / (thing.quality + 1.4);
            easel.emblem(
                thing.word, { (place - row / 2.0) * step, (row - thing.quality / 2.0) * step * 0.7 }, step * 1.35);
        }
}

void paintSword(const Easel& easel, const Thing& thing)
{
    // The sword is drawn upright, with its point at the top, and each part is turned by the same
    // 45 degrees.
    const auto slanted = [](const Path& path) { return path.at({}, 1, 45); };
    // Details grow with quality: 0 has a timber grip, 1 a scarlet one, 2 adds a gilt guard and
    // jewel, and 3 and 4 also glow. The glow comes first so that it lies behind the blade.
    if (thing.quality > 2)
        easel.blur(slanted("O0 -18 12 44"), thing.color.lit(1.5), 8);
    easel.metal(slanted(Path("M0 -62 L7 -50 L7 20 L0 20").whole()), thing.color);
    easel.brush(slanted("M0 -56 L0 22"), ink.faded(0.5), 1.8);
    easel.cord(slanted("M0 26 L0 48"), thing.quality > 0 ? scarlet : timber, 7);
    easel.metal(slanted(Path("M0 14 L10 19 L19 14 L15 27 L0 29").whole()), thing.quality > 1 ? gilt : steel.lit(0.7));
    // Given already turned: it is the point (0, 52), just past the end of the grip at 48, after
    // the 45 degrees.
    easel.jewel({ -37, 37 }, 6, thing.quality > 1 ? gilt : steel);
}

// The hat is a template parameter because Thing::paint takes a plain function; each hat thus gets
// a function of its own that fits the table.
template <Hat hat> void paintHelmet(const Easel& easel, const Thing& thing)
{
    // A wearer of whom only the hat and what lies behind the head are painted, which reuses the
    // portrait code without showing a face.
    const Looks wearer { .id = 6, .build = Build::even, .hat = hat, .hatColor = thing.color, .dressColor = scarlet };
    // Portrait parts are larger than the easel, so they are shrunk to 0.54 and moved down by 18.
    // The leave below must match this call, or paintThing's own leave would undo the wrong step.
    easel.pen.enter({ 0, 18 }, 0.54, 0.54);
    paintBehindHead(easel, wearer);
    paintHat(easel, wearer);
    easel.pen.leave();
}

void paintFan(const Easel& easel, const Thing& thing)
{
    easel.cord("M0 18 L0 44", timber, 6);
    easel.locks(Path("M-1 24 Q-26 8 -40 -18 M0 24 Q0 -10 0 -48").fanned(5).paired(), thing.color, 13);
    // A fan with a word gets a jewel of 15 instead of 8, to make room for the sign.
    easel.jewel({ 0, 14 }, *thing.word ? 15 : 8, gilt);
    easel.write(thing.word, { 0, 14 }, 20);
}

void paintFlag(const Easel& easel, const Thing& thing)
{
    easel.cord("M-32 -42 L-32 46", timber, 5);
    easel.cloth("M-29 -36 C-8 -44 14 -28 42 -36 L34 -10 L42 18 C14 26 -8 10 -29 18 Z", thing.color);
    easel.write(thing.word, { 2, -9 }, 36, ivory);
}

void paintBook(const Easel& easel, const Thing& thing)
{
    // The pages come first and the cover over them, shifted left and up, so that 6 units of paper
    // show on the right and below.
    easel.cloth("M-26 -36 L36 -36 L36 43 L-26 43 Z", ivory);
    easel.cloth("M-34 -42 L30 -42 L30 37 L-34 37 Z", thing.color);
    easel.cord("M-26 -40 L-26 35", ivory, 0.8);
    easel.cloth("M-14 -34 L22 -34 L22 8 L-14 8 Z", ivory);
    easel.write(thing.word, { 4, -13 }, 30);
}

void paintSheet(const Easel& easel, const Thing& thing)
{
    easel.cloth("M-32 -32 L32 -32 L32 32 L-32 32 Z", thing.color);
    easel.cord(Path("M36 -38 L36 38").paired(), timber, 8);
    easel.write(thing.word, { 0, -2 }, 42);
}

void paintToken(const Easel& easel, const Thing& thing)
{
    // Only the right half is written out, from the middle line and back to it, and whole completes
    // it. The other outlines that end in whole follow the same pattern.
    const auto outline = Path("M0 -46 L28 -30 L24 44 L0 44").whole();
    easel.metal(outline, gilt);
    // The same outline at 0.84 of its size leaves a gilt rim around the coloured face.
    easel.cloth(outline.at({}, 0.84), thing.color);
    easel.write(thing.word, { 0, -6 }, 34, ivory);
}

void paintJar(const Easel& easel, const Thing& thing)
{
    easel.cloth(Path("M0 -28 L17 -28 C50 -16 44 26 22 43 L0 43").whole(), thing.color);
    easel.cloth(Path("M0 -44 Q18 -44 21 -38 L16 -30 L25 -22 L0 -25").whole(), scarlet);
    easel.cloth("M0 -20 L26 6 L0 32 L-26 6 Z", Color::of(0xF0D890));
    easel.write(thing.word, { 0, 6 }, 26);
}

void paintFlask(const Easel& easel, const Thing& thing)
{
    easel.cloth(Path("M0 -34 L9 -34 C6 -14 30 -10 30 16 C30 32 20 43 14 43 L0 43").whole(), thing.color);
    easel.cloth(Path("M0 -46 L12 -46 L7 -33 L0 -33").whole(), scarlet);
    easel.write(thing.word, { 0, 12 }, 32, scarlet.lit(0.8));
}

void paintPill(const Easel& easel, const Thing& thing)
{
    // The glow lies at the back, then the dish, and the pill comes after the dish so that it seems
    // to rest in it.
    easel.blur("O0 -8 38 38", thing.color.lit(1.4), 10);
    easel.cloth(Path("M0 20 L42 16 Q34 36 14 36 L16 42 L0 42").whole(), ivory);
    easel.jewel({ 0, -6 }, 29, thing.color);
    easel.write(thing.word, { 0, -5 }, 30, ink.faded(0.8));
}

void paintBag(const Easel& easel, const Thing& thing)
{
    easel.cloth(Path("M0 -38 L20 -44 L11 -24 C40 -10 48 42 20 43 L0 43").whole(), thing.color);
    easel.cord("M-13 -24 L13 -24 L26 -12", gilt, 3.5);
    easel.write(thing.word, { 0, 12 }, 36, ivory);
}

void paintChest(const Easel& easel, const Thing& thing)
{
    easel.cloth("M-34 -38 L34 -38 L40 4 L-40 4 Z", shaded(thing.color));
    // The emblems stand between lid and front: they reach down to 15 at most, and the front,
    // painted afterwards from 4 on, hides their lower edges.
    for (const auto& at : { Point { -19, -6 }, { 19, -6 }, { 0, -16 } })
        easel.emblem(thing.word, at, 42);
    easel.cloth("M-42 4 L42 4 L39 41 L-39 41 Z", thing.color);
    easel.cord("M-42 5 L42 5 M-26 6 L-25 40 M26 6 L25 40", gilt, 3.5);
    easel.jewel({ 0, 16 }, 7, gilt);
}

void paintRocks(const Easel& easel, const Thing& thing)
{
    const Path rock = "M-26 12 L-20 -14 L2 -24 L24 -10 L27 14 L4 22 Z";
    // The large rock comes first, so that the two smaller ones stand before it. Its lit top and
    // dark left side use the same place and scale as the body, which keeps the faces together.
    for (const auto& [at, scale] : { std::pair(Point { 2, -12 }, 1.25), { { -22, 22 }, 0.8 }, { { 22, 22 }, 0.85 } }) {
        easel.cloth(rock.at(at, scale), thing.color);
        easel.fill(Path("M-20 -14 L2 -24 L24 -10 L2 -2 Z").at(at, scale), thing.color.lit(1.35));
        easel.fill(Path("M-26 12 L-20 -14 L2 -2 L4 22 Z").at(at, scale), ink.faded(0.25));
    }
}

void paintLogs(const Easel& easel, const Thing& thing)
{
    // The upper log comes last because it lies on the other two; paintBars stacks its bars in the
    // same order.
    for (const auto& at : { Point { 6, 26 }, { -26, 24 }, { -11, -3 } }) {
        easel.cloth(Path("M-8 -14 L26 -34 C40 -36 44 -18 38 -12 L8 14 Z").at(at), thing.color);
        easel.cloth(Path("O0 0 16 16").at(at), Color::of(0xE8C488));
        easel.area(Path("O0 0 10 10 O0 0 4 4").at(at)).stroke(thing.color, 1.4);
    }
}

void paintBars(const Easel& easel, const Thing& thing)
{
    for (const auto& at : { Point { -22, 22 }, { 22, 22 }, { 0, -6 } }) {
        easel.cloth(Path("M-17 -8 L-10 -26 L18 -26 L17 -8 Z").at(at), thing.color.lit(1.3));
        easel.metal(Path("M-17 -8 L17 -8 L22 14 L-22 14 Z").at(at), thing.color);
    }
}

void paintEars(const Easel& easel, const Thing& thing)
{
    // The upright ear comes last and covers the stalks of the two that lean.
    for (const double degrees : { -28, 28, 0 }) {
        const auto turned = [&](const Path& path) { return path.at({ 0, 30 }, 1, degrees); };
        easel.cord(turned("M0 16 L0 -30"), Color::of(0x9CB050), 2.5);
        // Five pairs of grains, from -56 to -20 in steps of 9. Each pair is first moved along the
        // stalk and then turned with it, so the rows follow the lean.
        for (double y = -56; y < -16; y += 9)
            easel.locks(turned(Path("M0 0 L10 -18").paired().at({ 0, y })), thing.color, 8);
    }
}

void paintPlums(const Easel& easel, const Thing& thing)
{
    easel.locks("M0 -20 Q16 -42 42 -36 M0 -20 Q-16 -40 -36 -38", thing.color.lit(0.6), 15);
    for (const auto& at : { Point { 0, -8 }, { -20, 20 }, { 20, 20 } })
        easel.jewel(at, 21, thing.color);
}

void paintRope(const Easel& easel, const Thing& thing)
{
    easel.cord("O-4 -8 32 26", thing.color, 6);
    easel.cord("O4 -2 32 26", thing.color, 6);
    easel.cord("M-14 10 C-8 34 -20 40 -38 40 M-20 14 L-8 26", thing.color.lit(0.85), 7);
}

// Rows for emblems and piles leave the colour empty, since those functions read only the word and,
// for piles, the quality. Ids have to be unique, as they name the files.
std::vector<Thing> allThings()
{
    constexpr auto of = [](std::uint32_t rgb) { return Color::of(rgb); };
    constexpr Color blue = of(0x3468B0), violet = of(0x8848B0), iron = of(0x6C7482), straw = of(0xC8A060);
    std::vector<Thing> things {
        { 1, 0, paintSword, iron },
        { 2, 1, paintSword, steel },
        { 3, 3, paintSword, of(0x58C8C0) },
        { 4, 0, paintHelmet<Hat::spired>, timber },
        { 5, 1, paintHelmet<Hat::plumed>, steel },
        { 6, 3, paintHelmet<Hat::winged>, gilt },
        { 7, 0, paintFan, straw },
        { 8, 2, paintFan, white },
        { 9, 0, paintFlag, blue, "战" },
        { 10, 4, paintFlag, scarlet, "帅" },
        { 11, 0, paintBook, straw, "残" },
        { 12, 4, paintBook, blue, "兵" },
        { 13, 0, paintFlask, of(0x9CD0B0), "酒" },
        { 14, 2, paintJar, iron, "康" },
        { 15, 0, paintEmblem, {}, "gourd" },
        { 16, 4, paintPill, gilt, "九" },
        { 17, 1, paintToken, scarlet, "贤" },
        { 18, 1, paintToken, ebony, "免" },
        { 19, 0, paintBag, timber, "粮" },
        { 20, 0, paintEmblem, {}, "rice" },
        { 21, 2, paintRocks, jade },
        { 22, 1, paintEmblem, {}, "cauldron" },
        { 23, 1, paintBag, violet, "锦" },
        { 24, 4, paintChest, scarlet, "ingot" },
        { 25, 1, paintBag, blue, "钱" },
        { 26, 0, paintEmblem, {}, "letter" },
        { 27, 2, paintEmblem, {}, "star" },
        { 28, 3, paintEmblem, {}, "moon" },
        { 29, 1, paintPile, {}, "coin" },
        { 30, 3, paintChest, timber, "coin" },
        { 31, 1, paintPile, {}, "sack" },
        { 32, 3, paintPile, {}, "sack" },
        { 33, 1, paintSheet, of(0xF0D060), "安" },
        { 34, 2, paintBag, scarlet, "礼" },
        { 35, 0, paintPile, {}, "ingot" },
        { 36, 1, paintPile, {}, "ingot" },
        { 37, 2, paintPile, {}, "ingot" },
        { 38, 3, paintPile, {}, "ingot" },
        { 39, 1, paintToken, blue, "护" },
        { 40, 3, paintToken, of(0xC87C10), "永" },
        { 201, 0, paintPill, straw, "元" },
        { 202, 1, paintPill, jade, "气" },
        { 203, 2, paintPill, of(0x70B8F0), "髓" },
        { 204, 3, paintPill, of(0xF06040), "龙" },
        { 205, 4, paintPill, ivory, "清" },
        { 250, 0, paintEars, of(0xC04830) },
        { 251, 1, paintEars, ivory },
        { 252, 0, paintPlums, of(0x98CC48) },
        { 253, 2, paintRocks, scarlet },
        { 284, 0, paintEmblem, {}, "ingot" },
        { 317, 3, paintBook, jade, "赋" },
        { 322, 2, paintToken, jade.lit(0.7), "进" },
        { 323, 3, paintToken, blue, "专" },
        { 331, 0, paintLogs, timber },
        { 332, 0, paintRocks, of(0xB0ACA0) },
        { 333, 0, paintBars, iron },
        { 334, 0, paintSheet, ivory, "图" },
        { 335, 1, paintEmblem, {}, "jadeSeal" },
        { 450, 2, paintRocks, of(0x3C384C) },
        { 451, 3, paintSheet, of(0xA8C8E0), "锻" },
        { 452, 4, paintSword, of(0xF8E8B0) },
        { 453, 4, paintHelmet<Hat::lion>, jade },
        { 454, 4, paintFan, of(0x50485C), "卦" },
        { 673, 1, paintRope, straw },
        { 675, 1, paintFlask, ivory, "药" },
        { 1001, 4, paintEmblem, {}, "gift" },
    };
    // The wines: the jar's colour shows the kind, its label the years.
    constexpr const char* years[] { "一", "三", "五", "十", "百" };
    // The order sets the last digit of the ids, so changing it would give existing wines another
    // colour.
    constexpr Color jars[] { of(0x9C4428), ivory, of(0x68B068) };
    // Age serves as both quality and label: age 3 with kind 1 becomes prop 141 of quality 3 in an
    // ivory jar with the fourth label. The ids run from 110 to 152, which the table above leaves
    // free.
    for (int age = 0; age < 5; ++age)
        for (int kind = 0; kind < 3; ++kind)
            things.push_back({ 110 + 10 * age + kind, age, paintJar, jars[kind], years[age] });
    return things;
}

Ref<Picture> paintThing(const Thing& thing)
{
    const auto picture = make<Picture>(size, size, false);
    const auto ground = grounds[thing.quality];
    Pen pen(*picture);
    pen.box({ 0, 0, size, size });
    // The light centre lies at 42 percent of the height, a little above the middle, and the ground
    // darkens outwards from it.
    pen.fill({ { size / 2.0, size * 0.42 }, { size * 1.15, size * 0.42 },
        { { 0, ground.mixed(paleGold, 0.45) }, { 0.5, ground }, { 1, ground.lit(0.55) } }, true });
    pen.cover(paperTexture(), 0.4).hollow(ink.faded(0.5), 7);
    // Moves the origin to the centre and shrinks the easel's 50 units to 39 pixels, which leaves a
    // margin of one pixel on each side.
    pen.enter({ size / 2.0, size / 2.0 }, 0.78, 0.78);
    thing.paint(Easel(pen), thing);
    pen.leave();
    pen.box({ 0, size / 2.0, size, size / 2.0 }); // darker, because white digits stand there
    // This follows the leave, so it counts in pixels again and also covers the prop. The shade
    // starts at nothing at 40, which hides its upper edge, and reaches its full strength at 64.
    pen.fill({ { 0, size / 2.0 }, { 0, size * 0.8 }, { { 0, ink.faded(0) }, { 1, ink.faded(0.45) } } });
    return picture;
}

}

/** Each prop of the sample world has a picture under its own id. */
void makeThings(const Output& output)
{
    for (const auto& thing : allThings())
        output.save("res/tool/" + std::to_string(thing.id) + ".jpg", *paintThing(thing));
}

}
