/*
 * Writes the effects shown around fighters as resource files, with simple numbered shapes and
 * words as their pictures. Helpers build a file from ring animations, from one painted picture or
 * from a row of plates, and save then adds a data record and chooses the path. The kind, the
 * number and the picture names are the keys by which an effect is found, so they have to stay as
 * they are.
 */
#include "Atlas.h"
#include "Output.h"
#include "ResourceFile.h"
#include "makers.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr auto red = Color::of(0xF04A34), blue = Color::of(0x6AB4F0), green = Color::of(0x7AD88A);

/** The numbered frames of a widening ring. */
struct Series {
    const char* name;
    // First and last are both included, and also appear in the frame names.
    int first;
    int last;
    // The ring's centre in the picture. It has to be at least the drawn radius from the left and
    // upper edges, as no room is added there.
    Point middle;
    Point radius; // in the last frame
    Color color;
    // The least number of digits in a frame's name, filled with zeros: with 2, frame 7 ends in 07.
    std::size_t digits = 1;
};

void addSeries(Atlas& atlas, const Series& series)
{
    const auto& [name, first, last, middle, radius, color, digits] = series;
    for (int number = first; number <= last; ++number) {
        // Grows evenly from 0.4 to 1: frame 7 of 1 to 13 has 0.4 + 0.6 * 6 / 12 = 0.7 of the
        // radius. The max avoids dividing by zero for a series of one frame, which stays at 0.4.
        const double grown = 0.4 + 0.6 * (number - first) / std::max(last - first, 1);
        const double x = radius.x * grown, y = radius.y * grown, line = std::max(radius.x / 14, 1.5);
        // Sized for the full radius, not the grown one, so all frames of a series are equally
        // large and their middle stays in one place.
        const auto picture = make<Picture>(middle.x + radius.x + line + 1, middle.y + radius.y + line + 1);
        const auto text = std::to_string(number);
        Pen pen(*picture);
        pen.oval({ middle.x - x, middle.y - y, 2 * x, 2 * y }).fill(color.faded(0.2)).stroke(color, line);
        // Half the horizontal radius, but at most 14, so the number fits small rings as well: a
        // radius of 15 gives 7.5.
        const double size = std::min(radius.x / 2, 14.);
        clearWriting(pen, text, { middle.x - size / 2, middle.y - size / 2, size, size });
        // The min keeps the unsigned subtraction from wrapping when the number is longer than
        // digits: for 13 with one digit it gives 1 - 1, so no zeros.
        atlas.add(name + std::string(digits - std::min(digits, text.size()), '0') + text, picture);
    }
}

// Takes the file by value because it adds an entry to it. Kind fightEffect with number 3 becomes
// res/player/fightEffect/fightEffect3/fightEffect.dat, with an empty record named fightEffectData.
void save(const Output& output, const std::string& kind, int number, ResourceFile file)
{
    file.addData(kind + "Data", record());
    output.save("res/player/" + kind + "/" + kind + std::to_string(number) + "/" + kind + ".dat", file.bytes());
}

ResourceFile fileOf(const Atlas& atlas)
{
    ResourceFile file;
    atlas.addTo(file);
    return file;
}

// Puts all series in one atlas, so the frame names of different series must not coincide.
ResourceFile seriesFile(const std::vector<Series>& all)
{
    Atlas atlas;
    for (const auto& series : all)
        addSeries(atlas, series);
    return fileOf(atlas);
}

// For a file with one picture and no atlas. The painter gets the whole area and fits its shape to
// it, which lets paintGroundMark serve two sizes.
ResourceFile pictureFile(Point size, void (*paint)(Pen&, const Rectangle&))
{
    Picture picture(size.x, size.y);
    {
        Pen pen(picture);
        paint(pen, { 0, 0, size.x, size.y });
    }
    ResourceFile file;
    file.addTexture("textureData0", picture);
    return file;
}

/** Plates with a character each, numbered from 0. */
ResourceFile platesFile(const char* name, Point size, const Color& color, const std::vector<const char*>& characters)
{
    // The index is added to the name, so the order of the characters matters: tb gives tb0 to tb5,
    // and an empty name gives bare numbers.
    Atlas atlas;
    for (std::size_t i = 0; i < characters.size(); ++i) {
        const auto picture = make<Picture>(size.x, size.y);
        const Rectangle area { 0, 0, size.x, size.y };
        Pen pen(*picture);
        pen.box(within(area, 2), 8).fill(upright(area, color)).stroke(gold, 2);
        clearWriting(pen, characters[i], within(area, 9));
        atlas.add(name + std::to_string(i), picture);
    }
    return fileOf(atlas);
}

void paintGroundMark(Pen& pen, const Rectangle& area)
{
    pen.oval(within(area, 4)).fill(gold.faded(0.3)).stroke(gold, 4);
}

void paintCard(Pen& pen, const Rectangle& area)
{
    pen.box(within(area, 3), 10).fill(upright(area, ebony)).stroke(bronze, 5);
}

/** Rays from the point `hinge` to the lower edge. */
void paintRays(Pen& pen, const Rectangle& area)
{
    constexpr Point hinge { 814, 632 };
    // The light fades to nothing at the lower edge straight below the hinge, which is 668 away in
    // a picture 1300 high.
    const Shade light { hinge, { hinge.x, area.height }, { { 0, paleGold.faded(0.5) }, { 1, paleGold.faded(0) } },
        true };
    // Each ray is a triangle 110 wide at the lower edge. The leftmost covers x 339 to 449 there
    // and the rightmost ends at 1269, within the width of 1300.
    for (const double aside : { -420, -200, 0, 180, 400 })
        pen.line({ hinge, { hinge.x + aside - 55, area.height }, { hinge.x + aside + 55, area.height } }, true)
            .fill(light);
}

void makeAppendants(const Output& output)
{
    const auto appendant = [&](int number, const ResourceFile& file) { save(output, "appendant", number, file); };
    // Used by both appendants 0 and 3. It shares x 147.5 and frames 1 to 13 with their other
    // series, so the two can be shown together.
    const Series ring { "yuan/yuan", 1, 13, { 147.5, 192.5 }, { 70, 22 }, gold };
    appendant(0, seriesFile({ { "qiu/qiu", 1, 13, { 147.5, 140 }, { 36, 36 }, blue }, ring }));
    appendant(1, pictureFile({ 262, 72 }, paintGroundMark));
    // Two series under one name: frame 1 is a red ring of its own, drawn at 0.4 of its radius, and
    // frames 2 to 9 continue the numbers in gold.
    appendant(
        2, seriesFile({ { "qz", 1, 1, { 19, 10 }, { 20, 20 }, red }, { "qz", 2, 9, { 20, 19 }, { 18, 9 }, gold } }));
    appendant(3, seriesFile({ { "guang/guang", 1, 13, { 147.5, 120 }, { 30, 72 }, paleGold }, ring }));
    appendant(4, seriesFile({ { "dz", 1, 12, { 62, 68 }, { 56, 62 }, green } }));
    appendant(5, pictureFile({ 128, 256 }, paintCard));
    appendant(6, platesFile("", { 64, 40 }, cinnabar, { "0", "1", "2", "3" }));
    appendant(7, pictureFile({ 96, 40 }, paintGroundMark));
    appendant(100, seriesFile({ { "shengji", 1, 10, { 125, 170 }, { 80, 100 }, gold } }));
    appendant(200, platesFile("tb", { 44, 56 }, vermilion, { "具", "驿", "珍", "牌", "命", "装" }));
    appendant(300, platesFile("fh", { 50, 50 }, amber, { "!", "?" }));
}

// The outline comes first and the fill on top, which leaves about 1.75 of ink around the letters.
void writeWord(Pen& pen, std::string_view text, const Rectangle& area, const Color& color)
{
    pen.writing(text, area, clearFont).stroke(ink, 3.5).fill(color);
}

ResourceFile propertyWordsFile()
{
    const struct {
        const char* name;
        const char* text;
        double width;
        Color color;
        double left = 3; // transparent pixels, for a word whose anchor lies further right
    } words[] { { "mingzhong", "命中", 60, red }, { "baoji", "暴击", 60, red }, { "wuxiao", "无效", 60, paper },
        { "jiahao", "+", 26, green }, { "jianhao", "−", 26, red }, { "jiantoushengh", "↑", 20, red },
        { "jiantoujiangh", "↓", 20, red }, { "jiantouh", "↑", 20, gold }, { "jiantoul", "↓", 20, blue },
        { "wuh", "武", 30, gold }, { "wul", "武", 30, blue }, { "jih", "技", 30, gold }, { "jil", "技", 30, blue },
        { "gongh", "攻", 30, gold }, { "gongl", "攻", 30, blue }, { "fangh", "防", 40, gold, 13 },
        { "fangl", "防", 40, blue, 13 }, { "suh", "速", 30, gold }, { "sul", "速", 30, blue } };
    Atlas atlas;
    for (const auto& [name, text, width, color, left] : words) {
        const auto picture = make<Picture>(width, 31);
        Pen pen(*picture);
        // Leaves 3 free on the right and left on the other side. A word 40 wide with left 13 gets
        // the same 24 for its letter as one 30 wide with left 3.
        writeWord(pen, text, { left, 4, width - left - 3, 24 }, color);
        atlas.add(name, picture);
    }
    // The first element names std::pair because the braced ones after it cannot tell the compiler
    // the type of the list.
    for (const auto& [name, color] : { std::pair("shuzihong", red), { "shuzihuang", gold }, { "shuzilan", blue } }) {
        const auto strip = make<Picture>(385, 31);
        Pen pen(*strip);
        // Eleven cells of 35 make up the 385 of the strip, so a digit is found by its value: 7
        // starts at 245, and the percent sign has the last cell, at 350.
        for (int cell = 0; cell < 11; ++cell)
            writeWord(pen, std::string(1, "0123456789%"[cell]), { cell * 35 + 6., 3, 19, 21 }, color);
        atlas.add(name, strip);
    }
    return fileOf(atlas);
}

void makeFightEffects(const Output& output)
{
    const auto effect = [&](int number, const ResourceFile& file) { save(output, "fightEffect", number, file); };
    effect(0, seriesFile({ { "hit/hit", 1, 4, { 48, 48 }, { 42, 42 }, red } }));
    // No pictures, so this file holds nothing but the empty record that save adds.
    effect(1, {});
    effect(2, propertyWordsFile());
    effect(3, seriesFile({ { "skill36_a_", 1, 8, { 18, 17 }, { 15, 15 }, gold } }));
    effect(101, seriesFile({ { "skillEffect_", 1, 15, { 116, 220 }, { 40, 44 }, gold, 2 } }));
    effect(102, seriesFile({ { "skillEffect_", 0, 11, { 115, 213 }, { 40, 44 }, blue, 2 } }));
    effect(103, seriesFile({ { "skillEffect_", 0, 9, { 115, 209 }, { 40, 40 }, red, 2 } }));
    effect(104, seriesFile({ { "skillEffect_", 0, 12, { 116, 186 }, { 40, 44 }, green, 2 } }));
}

}

void makeRoleEffects(const Output& output)
{
    makeAppendants(output);
    makeFightEffects(output);
    save(output, "shadowMask", 0, pictureFile({ 1300, 1300 }, paintRays));
}

}
