/*
 * Paints the full-page pictures and some smaller signs: the start screen, the makers' mark, the
 * loading pages, the mission animation and the chapter pictures. Each painter returns a finished
 * picture, and makePages gives it its size, seed or sign and its path. It also writes the JSON
 * that lists the loading pages.
 */
#include "Output.h"
#include "Vista.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Noise.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr const char* title = "江山";

/** The start screen centres this picture. The title lies where the login window covers all of it. */
Ref<Picture> paintTitle()
{
    const auto picture = make<Picture>(680, 380);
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
    // A hundredth of the height. All places below are multiples of it, so the mark keeps its
    // proportions: unit is 2 at height 200 and 0.64 at height 64.
    const double unit = height / 100.0;
    // Each hair of the brush runs dry at its own place, the outer ones first.
    constexpr int hairs = 22;
    for (int hair = 0; hair < hairs; ++hair) {
        // The value aside runs from -1 for the innermost hair to 1 for the outermost. The length
        // is an angle in radians: 5.9 is less than a full turn of 6.28, so the circle stays open,
        // and hairs far from the middle may end up to 1.5 times their chance earlier.
        const double aside = 2.0 * hair / (hairs - 1) - 1, length = 5.9 - 1.5 * std::abs(aside) * chance(hair, 3);
        std::vector<Point> points;
        // Outer hairs also start later, by up to 0.14 radians, which rounds the beginning of the
        // stroke.
        for (double way = 0.14 * aside * aside; way < length; way += 0.05) {
            // The hairs lie up to 7 units either side of radius 39 and draw together along the
            // way: at way 5 the spread is 3.5. The sine adds a slight wobble.
            const double reach = (39 + aside * (7 - 0.7 * way) + 0.8 * std::sin(3 * way)) * unit;
            // Starts at -1.9 radians, a little left of the top, and runs clockwise because y grows
            // downward.
            points.push_back({ 50 * unit + std::cos(way - 1.9) * reach, 50 * unit + std::sin(way - 1.9) * reach });
        }
        pen.line(points).stroke(color.faded(0.85), 0.9 * unit);
    }
    // Centred on the circle's middle at 50 units: 31 + 38 / 2.
    const Rectangle seal { 31 * unit, 31 * unit, 38 * unit, 38 * unit };
    pen.box(seal, 4 * unit).fill(cinnabar).writing("將", within(seal, 4 * unit), brushFont).fill(white);
    pen.writing("群雄工坊", { 104 * unit, 30 * unit, 146 * unit, 40 * unit }, clearFont).fill(color);
    return picture;
}

/** Ten animation frames side by side: a scroll with a pulsing glow. */
Ref<Picture> paintMissionStrip()
{
    constexpr int size = 85, count = 10;
    const auto picture = make<Picture>(size * count, size);
    Pen pen(*picture);
    for (int i = 0; i < count; ++i) {
        // Goes from 0 in frame 0 to 1 in frame 5 and back to about 0.1 in frame 9, so the strip
        // loops without a jump.
        const double light = 0.5 - 0.5 * std::cos(i * 2 * 3.14159 / count);
        // Moves the origin to the frame's own cell, so both recipes can draw as if at 0, 0. The
        // leave below keeps the shifts from adding up.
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
    // Centres the medal of 104 on the glow of 120, with a margin of 8 on each side.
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
    clearWriting(pen, "第三章已经开启，点击继续", { 300, 510, 360, 34 });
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
    // The paths here must match the two files saved just above. There is one colour for each
    // picture.
    output.save("res/loadtip/tipnum.txt",
        writeJson(record({ { "purl", list({ "res/loadtip/progress/0.jpg", "res/loadtip/progress/1.jpg" }) },
            { "color", list({ "0x101C20", "0x1A0E14" }) } })));

    output.save("res/showpic/mission.png", *paintMissionStrip());
    output.save("res/chapterTwo/open1.png", *paintChapterOffer("貳"));
    output.save("res/chapterTwo/open2.png", *paintChapterOffer("參"));
    output.save("res/chapterTwo/open2ok.png", *paintThirdChapter());
}

}
