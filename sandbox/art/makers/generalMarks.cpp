/*
 * Paints the marks that are laid on or shown beside generals: glowing frames for possession,
 * badges for their state, pictures for the stages of awakening and two for weddings. Each kind has
 * one paint function that takes a colour and a sign or seed, and makeGeneralMarks pairs these with
 * the file names. Within a picture the writing comes last, or is followed only by a border, so
 * that nothing covers it.
 */
#include "Landscape.h"
#include "Output.h"
#include "makers.h"

#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

/** A glow from the edges of the portrait, with a seal in the corner that takes taps. */
Ref<Picture> paintPossession(std::uint32_t color, const char* sign)
{
    const auto picture = make<Picture>(256, 256);
    Pen pen(*picture);
    pen.box({ 0, 0, 256, 256 }).hollow(Color::of(color), 26).stroke(Color::of(color), 5);
    // Drawn after the glow, which would otherwise tint the seal. The sign's area lies 8 pixels
    // inside the circle on each side.
    pen.oval({ 210, 212, 42, 42 }).fill(Color::of(color).lit(0.6)).stroke(gold, 2);
    pen.writing(sign, { 218, 220, 26, 26 }, clearFont).fill(paleGold);
    return picture;
}

Ref<Picture> paintStateBadge(const Color& color, const char* words)
{
    const auto picture = make<Picture>(84, 48);
    Pen pen(*picture);
    pen.notched({ 5, 5, 76, 38 }, 6).fill(color).stroke(gold, 2);
    pen.writing(words, { 16, 12, 54, 24 }, clearFont).fill(paleGold);
    return picture;
}

/** The stage's sign is at the left; the game writes the level beside it. */
Ref<Picture> paintAwakening(std::uint32_t sky, const char* sign, int stage)
{
    const auto picture = make<Picture>(300, 192, false);
    Pen pen(*picture);
    paintLandscape(pen, { 300, 192, Color::of(sky), Color::of(0x30343C), 70 + stage });
    pen.box({ 0, 58, 300, 46 }).fill(ink.faded(0.6));
    // Indexed by stage, which must be from 0 to 4. The disc grows with the stage, while the last
    // two share a size.
    constexpr double sizes[] { 76, 86, 120, 150, 150 };
    const double size = sizes[stage];
    // The left edge stays at 12 and the middle at y = 84, so a larger disc grows to the right, up
    // and down. Stage 2 has size 120, reaches from y = 24 to 144, and insets its sign by 24.
    const Rectangle disc { 12, 84 - size / 2, size, size };
    pen.oval(disc).fill(Color::of(sky).lit(0.4)).stroke(gold, 3);
    pen.writing(sign, within(disc, size * 0.2), clearFont).fill(gold);
    pen.box({ 1, 1, 298, 190 }).stroke(bronze, 3);
    return picture;
}

Ref<Picture> paintWedding(std::uint32_t sky, int seed)
{
    const auto picture = make<Picture>(600, 360, false);
    Pen pen(*picture);
    paintLandscape(pen, { 600, 360, Color::of(sky), Color::of(0x5A3030), seed });
    for (const double x : { 90.0, 510.0 }) {
        // The cord is drawn first and runs on to 220. The lantern covers it from 70 to 180, so the
        // last 40 pixels hang out below like a tassel.
        pen.line({ { x, 0 }, { x, 220 } }).stroke(gold, 3);
        pen.oval({ x - 48, 70, 96, 110 }).fill(cinnabar).hollow(ink.faded(0.6), 16).stroke(gold, 2);
        pen.oval({ x - 22, 70, 44, 110 }).stroke(gold, 1.5);
    }
    pen.notched({ 205, 85, 190, 190 }, 18).fill(vermilion).stroke(gold, 4);
    // The two areas overlap by 10 pixels, from 295 to 305, so that the signs join into the double
    // happiness of weddings, centred on the panel at x = 300.
    for (const double x : { 225.0, 295.0 })
        pen.writing("喜", { x, 115, 80, 130 }, clearFont).fill(gold);
    return picture;
}

}

void makeGeneralMarks(const Output& output)
{
    output.save("res/possessed/gensCrazy.png", *paintPossession(0xE03818, "狂"));
    output.save("res/possessed/gensMagic.png", *paintPossession(0x9038E0, "魔"));
    output.save("res/possessed/pupet.png", *paintPossession(0x30B088, "傀"));
    output.save("res/possessed/wohua.png", *paintPossession(0x3878D0, "倭"));
    output.save("res/gendetails/canfeiing.png", *paintStateBadge(Color::of(0x484048), "残废"));
    output.save("res/gendetails/excitement.png", *paintStateBadge(cinnabar, "亢奋"));

    output.save("res/awaken/canotc.jpg", *paintAwakening(0x707078, "?", 0));
    // The unknown state borrows the smallest disc, that of stage 0.
    int stage = 0;
    for (const auto* sign : { "初", "成", "通", "纯", "极" }) {
        // Files count from 1 while stages count from 0, so the first sign goes to man_1 and
        // woman_1.
        const auto ending = std::to_string(stage + 1) + ".jpg";
        output.save("res/awaken/man_" + ending, *paintAwakening(0xC89050, sign, stage));
        // The stage advances here, in the last use of the round; any earlier and the woman's
        // picture would get the next stage's disc.
        output.save("res/awaken/woman_" + ending, *paintAwakening(0xC87890, sign, stage++));
    }
    output.save("res/showpic/quqi.jpg", *paintWedding(0xD87850, 61));
    output.save("res/showpic/naqie.jpg", *paintWedding(0xD890A0, 62));
}

}
