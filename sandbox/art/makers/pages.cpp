#include "Output.h"
#include "Vista.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr const char* title = "江山";

/** The start screen centres it; the empty lower part lifts the writing into the sky. */
Ref<Picture> paintTitle()
{
    const auto picture = make<Picture>(680, 440);
    Pen pen(*picture);
    inkWriting(pen, title, { 110, 12, 440, 206 });
    pen.enter({ 562, 150 });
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
    const auto picture = paintVista(960, 640, daylight::morning, 45);
    Pen pen(*picture);
    inkWriting(pen, "一統天下", { 220, 140, 520, 160 });
    clearWriting(pen, "第三篇章已经开启，点击继续", { 300, 510, 360, 34 });
    return picture;
}

}

void makePages(const Output& output)
{
    output.save("res/logo/logobk.jpg", *paintVista(1280, 800, daylight::evening, 7));
    output.save("res/logo/startlogo.jpg", *paintTitle());
    output.save("res/logo/kivlog.png", *paintMakersMark(200, Color::of(0x2A1A16)));
    output.save("res/logo/kivWhite.png", *paintMakersMark(64, white.faded(0.85)));

    output.save("res/loadtip/progress/0.jpg", *paintVista(960, 640, daylight::morning, 21));
    output.save("res/loadtip/progress/1.jpg", *paintVista(960, 640, daylight::sunset, 33));
    output.save("res/loadtip/tipnum.txt",
        writeJson(record({ { "purl", list({ "res/loadtip/progress/0.jpg", "res/loadtip/progress/1.jpg" }) },
            { "color", list({ "0x000000", "0x000000" }) } })));

    output.save("res/showpic/mission.png", *paintMissionStrip());
    output.save("res/chapterTwo/open1.png", *paintChapterOffer("貳"));
    output.save("res/chapterTwo/open2.png", *paintChapterOffer("參"));
    output.save("res/chapterTwo/open2ok.png", *paintThirdChapter());
}

}
