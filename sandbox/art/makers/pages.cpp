#include "Landscape.h"
#include "Output.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Noise.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr const char* title = "江山";

/** Spears and banners that stand close together, as a host is seen against the light. */
void paintHost(Pen& pen, double width, double ground, double size, int seed)
{
    const auto shade = Color::of(0x1A0F0D, 0.94);
    for (int man = 0; man * 9 * size < width + 20; ++man) {
        const double x = man * 9 * size + 5 * chance(man, seed), y = ground - 6 * size * chance(man, seed, 2);
        const double spear = (46 + 30 * chance(man, seed, 3)) * size;
        const double lean = x + 16 * size * (chance(man, seed, 7) - 0.4);
        pen.line({ { x, y }, { lean, y - spear } }).stroke(shade, 1.3 * size);
        pen.line({ { lean - 1.8 * size, y - spear }, { lean, y - spear - 8 * size }, { lean + 1.8 * size, y - spear } },
               true)
            .fill(shade);
        pen.oval({ x - 4 * size, y - 16 * size, 8 * size, 9 * size }).fill(shade);
        pen.curve({ { x - 8 * size, y + 20 * size }, { x - 6 * size, y - 6 * size }, { x, y - 9 * size },
                      { x + 6 * size, y - 6 * size }, { x + 8 * size, y + 20 * size } },
               true)
            .fill(shade);
        if (man % 9 != 4)
            continue;
        const double high = y - 118 * size, fly = 44 * size;
        const auto cloth = Color::of(0x8E2418).lit(0.75 + 0.4 * chance(man, seed, 5));
        pen.line({ { x, y }, { x, high - 10 * size } }).stroke(shade, 2.4 * size);
        pen.curve({ { x, high }, { x + fly * 0.4, high - 5 * size }, { x + fly, high + 4 * size },
                      { x + fly * 0.9, high + 22 * size }, { x + fly, high + 42 * size },
                      { x + fly * 0.45, high + 34 * size }, { x, high + 40 * size } },
            true);
        pen.fill(upright({ x, high, fly, 42 * size }, cloth, 1.2, 0.6)).stroke(shade, size);
        pen.writing(man % 18 == 4 ? "將" : "帥", { x + 9 * size, high + 6 * size, 24 * size, 26 * size }, brushFont)
            .fill(gold.faded(0.9));
    }
}

Ref<Picture> paintCampaign(int width, int height, const Color& sky, const Color& hills, int seed)
{
    const auto picture = make<Picture>(width, height, false);
    Pen pen(*picture);
    paintLandscape(pen, { double(width), double(height), sky, hills, seed });
    const double size = height / 640.0;
    pen.enter({ width * 0.015, height * 0.5 });
    drawRecipe(
        pen, { record({ { "draw", "town" }, { "level", 22 }, { "own", 1 } }), width * 0.23, height * 0.23, 1, 0 });
    pen.leave();
    paintHost(pen, width, height * 0.9, size * 0.8, seed);
    paintHost(pen, width, height * 0.975, size * 1.2, seed + 1);
    pen.box({ 0, 0, double(width), double(height) })
        .cover(paperTexture(), 0.5, 1.6)
        .hollow(ink.faded(0.85), 110 * size);
    return picture;
}

Ref<Picture> paintTitle()
{
    const auto picture = make<Picture>(680, 230);
    Pen pen(*picture);
    pen.oval({ 130, 62, 420, 106 }).shadow(ink.faded(0.7), 40);
    brushWriting(pen, title, { 110, 12, 440, 206 });
    pen.enter({ 566, 138 });
    drawRecipe(pen, { record({ { "draw", "seal" }, { "sign", "王" } }), 58, 58, 1, 0 });
    pen.leave();
    return picture;
}

/** A circle of one stroke with a seal, in ink or in white. */
Ref<Picture> paintMakersMark(int height, const Color& color)
{
    const auto picture = make<Picture>(height * 2.6, height);
    Pen pen(*picture);
    const double unit = height / 100.0;
    for (int hair = 0; hair < 9; ++hair) {
        std::vector<Point> points;
        for (int step = 0; step < 60 - hair; ++step) {
            const double angle = step * 0.104 - 1.9, reach = (34 + hair * 1.3) * unit;
            points.push_back({ 50 * unit + std::cos(angle) * reach, 50 * unit + std::sin(angle) * reach });
        }
        pen.line(points).stroke(color.faded(0.75), 2 * unit);
    }
    pen.writing("將", { 31 * unit, 29 * unit, 38 * unit, 42 * unit }, brushFont).fill(color);
    pen.writing("群雄工坊", { 104 * unit, 30 * unit, 146 * unit, 40 * unit }, clearFont).fill(color);
    return picture;
}

/** Ten pictures side by side: a scroll whose light comes and goes. */
Ref<Picture> paintMissionStrip()
{
    constexpr int size = 85, count = 10;
    const auto picture = make<Picture>(size * count, size);
    Pen pen(*picture);
    for (int i = 0; i < count; ++i) {
        const double light = 0.5 - 0.5 * std::cos(i * 2 * 3.14159 / count);
        pen.enter({ double(i * size), 0 });
        drawRecipe(pen, { record({ { "draw", "glow" }, { "alpha", 0.25 + 0.75 * light } }), size, size, 1, 0 });
        drawRecipe(pen,
            { record({ { "draw", "medal" }, { "emblem", "scroll" }, { "color", "azure" }, { "caption", "任务" } }),
                size, size, 1, 0 });
        pen.leave();
    }
    return picture;
}

Ref<Picture> paintChapterOffer(std::string_view sign)
{
    const auto picture = make<Picture>(120, 120);
    Pen pen(*picture);
    drawRecipe(pen, { record({ { "draw", "glow" } }), 120, 120, 1, 0 });
    pen.enter({ 8, 8 });
    drawRecipe(pen,
        { record({ { "draw", "medal" }, { "width", 104 }, { "height", 104 }, { "sign", sign },
              { "signPlace", list({ 27, 14, 50, 56 }) }, { "color", "vermilion" }, { "caption", "新篇" } }),
            104, 104, 1, 0 });
    pen.leave();
    return picture;
}

/** Celebrates the third chapter, and waits for a tap. */
Ref<Picture> paintThirdChapter()
{
    const auto picture = paintCampaign(960, 640, Color::of(0x4A7A9A), Color::of(0x3A5A66), 45);
    Pen pen(*picture);
    pen.oval({ 180, 172, 600, 130 }).shadow(ink.faded(0.7), 40);
    brushWriting(pen, "一統天下", { 220, 150, 520, 160 });
    pen.writing("第三篇章已经开启，点击继续", { 300, 330, 360, 34 }, clearFont).fill(white);
    return picture;
}

/** The capital's menu as its tutorial points at it: three of the columns stand where it waits for a tap. */
Ref<Picture> paintCapital()
{
    constexpr std::pair<const char*, const char*> columns[] { { "野外", "Cbmd_yw" }, { "武豪榜", "Cbmd_whb" },
        { "天书卷", "Cbmd_tsj" }, { "聚奇社", "Cbmd_qyh" }, { "丰碑林", "Cbmd_fbl" }, { "军机处", "Cbmd_jcc" } };
    constexpr double firstLeft = 79, top = 130, step = 127, width = 124;
    const auto art = readJson(readFile("resources/art/hud.json"));
    const auto picture = make<Picture>(960, 640, false, 0xFF2A1A16);
    Pen pen(*picture);
    const auto draw = [&](const Value& row, const Rectangle& area) {
        pen.enter({ area.x, area.y });
        drawRecipe(pen, { row, area.width, area.height, 1, 0 });
        pen.leave();
    };
    draw(art["Csp_back_new"], { 0, 92, 960, 440 });
    double left = firstLeft;
    for (const auto& [name, banner] : columns) {
        const Rectangle title { left, top, width, 38 };
        draw(art["Csp_bk_menuTitle"], title);
        clearWriting(pen, name, within(title, 9));
        draw(art[banner], { left, top + 44, width, 312 });
        left += step;
    }
    return picture;
}

}

void makePages(const Output& output)
{
    const auto dusk = Color::of(0xB8604A), dawn = Color::of(0x6A8A96);
    output.save("res/logo/logobk.jpg", *paintCampaign(1280, 800, dusk, Color::of(0x5A4A3A), 7));
    output.save("res/logo/startlogo.jpg", *paintTitle());
    output.save("res/logo/kivlog.png", *paintMakersMark(200, Color::of(0x2A1A16)));
    output.save("res/logo/kivWhite.png", *paintMakersMark(64, white.faded(0.85)));

    output.save("res/loadtip/progress/0.jpg", *paintCampaign(960, 640, dawn, Color::of(0x4A6048), 21));
    output.save("res/loadtip/progress/1.jpg", *paintCampaign(960, 640, Color::of(0xA03A28), Color::of(0x4A2A22), 33));
    output.save("res/loadtip/tipnum.txt",
        writeJson(record({ { "purl", list({ "res/loadtip/progress/0.jpg", "res/loadtip/progress/1.jpg" }) },
            { "color", list({ "0x000000", "0x000000" }) } })));

    output.save("res/guide/capital.jpg", *paintCapital());
    output.save("res/showpic/mission.png", *paintMissionStrip());
    output.save("res/chapterTwo/open1.png", *paintChapterOffer("貳"));
    output.save("res/chapterTwo/open2.png", *paintChapterOffer("參"));
    output.save("res/chapterTwo/open2ok.png", *paintThirdChapter());
}

}
