/*
 * Checks pictures that hold finer pixels than their nominal size, so that they stay sharp on a
 * stage scaled up to its window. Each test runs for several window heights, and so for several
 * densities. It paints, copies or filters pictures, draws the result through shown() at the
 * stage's density, and compares window pixels exactly or gathers their colours in a set. Sizes and
 * positions stay in stage units throughout. The last tests change the zoom or use very tall
 * pictures, where fine pixels are given up.
 */
#include "runtime/display/FinePixels.h"
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/PictureFile.h"
#include "runtime/gpu/Texture.h"
#include "runtime/text/TextField.h"

#include <gtest/gtest.h>

#include <set>

using namespace rt;

namespace {

constexpr std::uint32_t red = 0xFFFF0000, blue = 0xFF0000FF, white = 0xFFFFFFFF;

/** Every other column is red, at whatever size it is asked for. */
class Stripes final : public PictureSource {
public:
    static constexpr int side = 20;

    // The picture is first drawn at its plain size and then given its source, from which it can be
    // drawn anew at other scales.
    static Ref<Picture> picture()
    {
        const auto stripes = make<Stripes>();
        const auto picture = stripes->draw(1, 1);
        picture->setSource(stripes);
        return picture;
    }

    // The columns are one pixel wide at any scale: 20 of them at scale 1, 30 at 1.5. Enlarging a
    // coarse picture instead would blend red and blue into further colours.
    Ref<Picture> draw(double scaleX, double scaleY) override
    {
        const auto picture = make<Picture>(std::round(side * scaleX), std::round(side * scaleY), true, blue);
        for (double x = 0; x < picture->width; x += 2)
            picture->fill({ x, 0, 1, double(picture->height) }, red);
        return picture;
    }
};

/** A stage in a window that is so many pixels high. */
class FinePixelsTest : public testing::TestWithParam<int> {
protected:
    FinePixelsTest()
    {
        app.stage->scaleMode = Stage::ScaleMode::showAll;
        app.stage->resize(2 * GetParam(), GetParam());
        text->htmlText = "武将 Lv12";
        text->format = { .size = 18, .color = 0xFFFFFF };
    }

    /** The pixels of the window's corner, up to a place of the stage. */
    std::vector<std::uint32_t> shown(const Ref<DisplayObject>& object, Point end = { 96, 32 }) const
    {
        const double scale = app.stage->density();
        // The window is opaque black. The end multiplied by the density has to stay within its 300
        // pixels.
        const Picture window(300, 300, false, 0xFF000000);
        Canvas(window, { .a = scale, .d = scale }).draw(*object);
        std::vector<std::uint32_t> pixels;
        // Cutting off the fraction leaves out pixels that are only partly covered: at a density of
        // 1.5, an end of 17 gives 25 rows, not 25.5.
        for (int y = 0; y < int(end.y * scale); ++y)
            for (int x = 0; x < int(end.x * scale); ++x)
                pixels.push_back(window.pixel(x, y));
        return pixels;
    }
    std::vector<std::uint32_t> shown(const Ref<Picture>& picture) const
    {
        return shown(Ref<DisplayObject>(make<Bitmap>(picture)));
    }
    using Colors = std::set<std::uint32_t>;
    // A set of colours shows at once whether any blended or uncovered pixel is among them.
    Colors colorsOf(const Ref<DisplayObject>& object, Point end) const
    {
        const auto pixels = shown(object, end);
        return { pixels.begin(), pixels.end() };
    }

    Ref<Picture> paintedText() const
    {
        // The same opaque black as in shown(), so painted and live text blend with an equal
        // background.
        const auto picture = make<Picture>(96, 32, false, 0xFF000000);
        picture->draw(*text);
        return picture;
    }

    App app { 1 };
    const Ref<TextField> text = make<TextField>();
};

INSTANTIATE_TEST_SUITE_P(Heights, FinePixelsTest, testing::Values(720, 900, 1080, 1280));

TEST_P(FinePixelsTest, paintedTextsShowAsLiveOnesDo)
{
    const auto live = shown(Ref<DisplayObject>(text));
    // One picture gets the text directly, the other from that picture, which must lose nothing on
    // the way.
    const auto painted = paintedText(), drawnOn = make<Picture>(96, 32);
    drawnOn->draw(*painted);
    EXPECT_TRUE(shown(painted) == live);
    EXPECT_TRUE(shown(painted->clone()) == live);
    EXPECT_TRUE(shown(drawnOn) == live);
}

TEST_P(FinePixelsTest, artStaysSharpWhenItIsPaintedCopiedOrFiltered)
{
    const auto art = Stripes::picture();
    const auto drawn = make<Picture>(20, 20), copied = make<Picture>(20, 20), filtered = make<Picture>(20, 20);
    drawn->draw(*art);
    // Only 17 by 17 pixels are copied, so the colours are compared within that area; beyond it,
    // the black window would show.
    copied->copyPixels(*art, { 3, 3, 17, 17 }, {});
    // An adjustment without values leaves the colours alone, so only the filter's way of handling
    // pixels is tested.
    filtered->applyFilter(*art, { 0, 0, 20, 20 }, {}, ColorMatrixFilter(colorMatrix(ColorAdjustment())));
    for (const auto& picture : { drawn, copied, filtered, art->clone() })
        EXPECT_EQ(colorsOf(make<Bitmap>(picture), { 17, 17 }), (Colors { red, blue }));
}

TEST_P(FinePixelsTest, neighboursNeitherOverlapNorLeaveAGap)
{
    const auto tile = make<Picture>(7, 5), painted = make<Picture>(91, 30);
    // The tile is half transparent: once over black it gives 0x80 in each channel, twice about
    // 0xC0, and a gap stays black. At a density of 1.5, its edge at 7 falls on 10.5, between two
    // pixels, where both mistakes could happen.
    tile->draw(*make<Picture>(7, 5, true, 0x80FFFFFF));
    const auto live = make<Sprite>();
    for (double y = 0; y < 30; y += 5)
        for (double x = 0; x < 91; x += 7) {
            const auto bitmap = make<Bitmap>(tile);
            bitmap->x = x;
            bitmap->y = y;
            live->add(bitmap);
            painted->draw(*tile, Point { x, y });
        }
    EXPECT_EQ(colorsOf(live, { 91, 30 }), Colors { 0xFF808080 });
    EXPECT_EQ(colorsOf(make<Bitmap>(painted), { 91, 30 }), Colors { 0xFF808080 });
}

TEST_P(FinePixelsTest, whatIsPaintedOverCanBeTakenBackWithoutATrace)
{
    const auto canvas = paintedText();
    const auto before = shown(canvas);
    // The canvas is used again for each place, so traces would add up. Many places give edges that
    // fall differently between pixels, and copying, clipping and drawing have to round them alike.
    for (double place = 1; place < 12; ++place) {
        const Rectangle area { place, place, 13, 9 };
        const auto kept = make<Picture>(area.width, area.height);
        kept->copyPixels(*canvas, area, {});
        canvas->draw(*make<Picture>(40, 40, true, red), {}, { .clip = area });
        canvas->draw(*make<Picture>(area.width, area.height, true, blue), Point { area.x, area.y });
        canvas->copyPixels(*kept, { 0, 0, area.width, area.height }, { area.x, area.y });
        ASSERT_TRUE(shown(canvas) == before) << place;
    }
}

TEST_P(FinePixelsTest, sizesAndPlacesKeepTheirMeaning)
{
    const auto picture = make<Picture>(30, 20, true, white);
    picture->draw(*make<Picture>(10, 20, true, red), Point { 10, 0 });
    // The area reaches beyond the picture and is cut at its edges.
    picture->fill({ 20, 0, 99, 99 }, blue);
    ASSERT_TRUE(picture->finePixels());
    // A texture tells its size in stage units, however many pixels it holds.
    EXPECT_EQ(gpu::Texture(*picture).size, (Point { 30, 20 }));
    const auto saved = readPicture(picture->png()), changed = picture->clone();
    // This pixel is in row 0 and the colours below are read in row 19, so all three pictures can
    // share the same expectations.
    changed->setPixel(0, 0, blue);
    EXPECT_EQ(changed->pixel(0, 0), blue);
    for (const auto& one : { picture, saved, changed }) {
        EXPECT_EQ(one->width, 30);
        for (const auto& [x, color] : { std::pair(7, white), { 12, red }, { 17, red }, { 29, blue } })
            EXPECT_EQ(one->pixel(x, 19), color) << x;
    }
}

TEST_P(FinePixelsTest, picturesKeepTheirContentWhenTheDensityChanges)
{
    const auto picture = make<Picture>(60, 10);
    double x = 0;
    for (const double zoom : { 1.0, 1.3, 0.4 }) { // the last one needs no fine pixels
        app.stage->zoom = zoom;
        // The exchange passes the old x and moves it on, so the squares start at 0, 20 and 40,
        // each painted at another density.
        picture->draw(*make<Picture>(10, 10, true, red), Point { std::exchange(x, x + 20), 0 });
    }
    EXPECT_FALSE(picture->finePixels());
    // Reads the middle of each stretch of ten: 5, 25 and 45 lie in squares, 15, 35 and 55 between
    // them.
    for (int x = 5; x < 60; x += 10)
        EXPECT_EQ(picture->pixel(x, 5), x % 20 == 5 ? red : 0) << x;
}

TEST_P(FinePixelsTest, picturesTooLongForFinePixelsStillShow)
{
    const auto picture = make<Picture>(96, 32000, false, blue);
    picture->draw(*paintedText(), Point { 0, 31000 });
    EXPECT_FALSE(picture->finePixels());
    // The text's black background reached the far end, in plain pixels.
    EXPECT_EQ(picture->pixel(95, 31001), 0xFF000000);
    EXPECT_EQ(colorsOf(make<Bitmap>(picture), { 96, 32 }), Colors { blue });
}

TEST_P(FinePixelsTest, aPictureThatAResizeMakesTooLongForFinePixelsIsStillCopied)
{
    const auto canvas = make<Picture>(10, 16000, false, blue), part = make<Picture>(10, 10);
    canvas->draw(*make<Picture>(10, 10, true, red), Point { 0, 500 });
    ASSERT_TRUE(canvas->finePixels());
    // Doubling the zoom makes the fine pixels too many only after they were made, so the copy has
    // to cope with a canvas whose state is from before.
    app.stage->zoom = 2;
    part->copyPixels(*canvas, { 0, 500, 10, 10 }, {});
    EXPECT_EQ(part->pixel(5, 1), red);
    EXPECT_EQ(part->pixel(5, 8), red);
}

}
