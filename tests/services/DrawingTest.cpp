/*
 * Draws texts and pictures onto a canvas and judges the results by their pixels, mostly by the
 * smallest rectangle around everything visible. The tests cover text size and alignment, scaling,
 * clipping, rotation, tinting and masking. Drawing calls return an object that describes the
 * painted area and, on request, keeps the background, with which uncover() restores the canvas.
 * Where a font decides the exact shape, the checks allow a tolerance.
 */
#include "services/Drawing.h"

#include "GameTest.h"
#include "runtime/text/TextField.h"

namespace game {

class PaintingTest : public GameTest {
protected:
    /** The bounds of a picture's non-transparent pixels. */
    static Rectangle inked(const Picture& picture)
    {
        // Starts empty and grows by one square for each pixel whose alpha isn't 0; a blank picture
        // gives back the empty rectangle.
        Rectangle ink;
        for (int y = 0; y < picture.height; ++y)
            for (int x = 0; x < picture.width; ++x)
                if (picture.pixel(x, y) >> 24)
                    ink = ink.joined({ double(x), double(y), 1, 1 });
        return ink;
    }
    static std::vector<std::uint32_t> pixels(const Picture& picture)
    {
        // A copy, so that it stays as it was while the picture is painted on.
        return { picture.pixels(), picture.pixels() + picture.width * picture.height };
    }

    Ref<Picture> canvas = make<Picture>(200, 100);
    const TextFormat white { .font = "长城中隶体", .size = 24, .color = 0xFFFFFF };
};

TEST_F(PaintingTest, textsBecomePicturesALittleLarger)
{
    const auto field = make<TextField>();
    field->htmlText = "攻击 120";
    field->format = white;
    const auto picture = BaseFun::createStrCacheBmd("攻击 120", white);
    // The picture is 8 pixels larger than the measured text in both directions.
    EXPECT_EQ(picture->width, int(field->textWidth() + 8));
    EXPECT_EQ(picture->height, int(field->textHeight() + 8));
    EXPECT_GT(inked(*picture).width, 60);

    // Even an empty text gets more than this margin.
    EXPECT_GT(BaseFun::createStrCacheBmd("", white)->width, 8);
    const auto marked = BaseFun::createStrCacheBmd("<font size='12'>攻击 120</font>", white);
    EXPECT_LT(marked->width, picture->width * 0.7); // the markup decides, not the format
    // Eight characters of 24 pixels don't fit into 60, so at most two share a line and four lines
    // or more are needed, which is higher than 100.
    const auto wrapped = BaseFun::createStrCacheBmd("攻击攻击攻击攻击", white, {}, 60);
    EXPECT_LE(wrapped->width, 64);
    EXPECT_GT(wrapped->height, 100);
}

TEST_F(PaintingTest, textsStandInTheirRoom)
{
    const auto inkOf = [&](const BaseFun::TextRoom& room) {
        // Fresh paper for each call, or ink from earlier calls would widen the rectangle.
        const auto paper = make<Picture>(200, 100);
        BaseFun::DrawStrToCanvas(paper, "城市", white, 10, 5, room);
        return inked(*paper);
    };
    const auto free = inkOf({});
    const auto middle = inkOf({ .alignX = 0, .alignY = 0, .width = 180, .height = 90 });
    // The room begins at 10, 5, so its middle is at 10 + 90 = 100 and 5 + 45 = 50.
    EXPECT_NEAR(middle.x + middle.width / 2, 100, 4);
    EXPECT_NEAR(middle.y + middle.height / 2, 50, 4);
    const auto right = inkOf({ .alignX = 1, .alignY = 1, .width = 180, .height = 90 });
    // The right edge of the room is 10 + 180 = 190.
    EXPECT_NEAR(right.x + right.width, 190, 8);
    for (const int align : { -1, 0, 1 }) {
        // Two characters are wider than 30 pixels. Whatever the alignment, the text then begins at
        // the left and is cut off at 10 + 30 = 40.
        const auto narrow = inkOf({ .alignX = align, .width = 30 });
        EXPECT_EQ(narrow.x, free.x); // the beginning stays
        EXPECT_LE(narrow.x + narrow.width, 40);
    }
}

TEST_F(PaintingTest, whatWasCoveredCanComeBack)
{
    // A half transparent ground shows whether alpha is restored as exactly as the colors.
    canvas->fill({ 0, 0, 200, 100 }, 0x80204060);
    const auto before = pixels(*canvas);
    const auto art = make<Picture>(30, 20, true, 0xFFFF0000);
    const auto keeping = BaseFun::PaintStyle { .keepsBackground = true };
    // The sizes and clips with fractions end inside a pixel, as with 30 * 0.55 = 16.5, and the
    // background kept must include such partly covered pixels. The five areas don't overlap; if
    // they did, they would have to be uncovered in reverse order.
    const auto painted = { BaseFun::DrawToCanvas(canvas, art, 10, 10, 2, 1, keeping),
        BaseFun::DrawToCanvas(canvas, art, 150, 10, 0.55, 0.33, keeping),
        BaseFun::DrawToCanvasByClipRect(canvas, art, 150, 60, { 2.5, 2.5, 10.2, 10.2 }, keeping),
        BaseFun::DrawToCanvasByClipRect(canvas, art, 100, 10, { 5, 5, 10, 10 }, keeping),
        BaseFun::DrawStrToCanvas(canvas, "城", white, 50, 50, {}, keeping) };
    // The last pixel of the first painting: 10 + 30 * 2 - 1 = 69 and 10 + 20 - 1 = 29.
    EXPECT_EQ(canvas->pixel(69, 29), 0xFFFF0000);
    // A clipped part keeps its offset within the art: painted at 100, 10 with a clip from 5, 5, it
    // begins at 105, 15.
    EXPECT_EQ(canvas->pixel(104, 14), 0x80204060u);
    EXPECT_EQ(canvas->pixel(105, 15), 0xFFFF0000);
    EXPECT_NE(pixels(*canvas), before);
    for (const auto& one : painted)
        BaseFun::uncover(canvas, *one);
    EXPECT_TRUE(pixels(*canvas) == before);
    EXPECT_FALSE(BaseFun::DrawToCanvas(nullptr, art));
    EXPECT_FALSE(BaseFun::DrawToCanvas(canvas, Ref<Picture>()));
}

TEST_F(PaintingTest, artTurnsFromItsPlaceToTheRight)
{
    const auto art = make<Picture>(40, 10, true, 0xFF0000FF);
    art->setPixel(0, 0, 0xFFFF0000);
    const auto painted = BaseFun::DrawToCanvas(canvas, art, 20, 30, 1, 1, { .rotation = std::acos(-1) / 2 });
    // The area reported is that of the art before it is turned, unlike the ink checked next.
    EXPECT_EQ(painted->area, (Rectangle { 20, 30, 40, 10 }));
    // A quarter turn about the corner alone would put the art to the left of x = 20; it is moved
    // so that it begins there.
    EXPECT_EQ(inked(*canvas), (Rectangle { 20, 30, 10, 40 }));
    EXPECT_EQ(canvas->pixel(29, 30), 0xFFFF0000); // the top left corner is now at the top right
}

TEST_F(PaintingTest, colorsComeFromTheWheel)
{
    // The wheel has five sectors of 72 degrees. 270 lies 54 into the fourth, so green has fallen
    // to 255 * 18 / 72 = 63, and -90 is the same angle. At 359 red has climbed back to 251 beside
    // full blue, and 360 starts again at pure red.
    const std::tuple<int, int, int, int> cases[] = { { 72, 255, 255, 0 }, { 36, 255, 127, 0 }, { -90, 0, 63, 255 },
        { 270, 0, 63, 255 }, { 359, 251, 0, 255 }, { 360, 255, 0, 0 } };
    for (const auto& [angle, red, green, blue] : cases) {
        const auto transform = BaseFun::GetCtf(angle);
        EXPECT_EQ(
            std::tuple(transform.redOffset, transform.greenOffset, transform.blueOffset), std::tuple(red, green, blue))
            << angle;
    }
    const auto art = make<Picture>(4, 4, true, 0x80123456);
    BaseFun::DrawToCanvas(canvas, art, 0, 0, 1, 1, { .colorTransform = BaseFun::GetCtf(120) });
    EXPECT_EQ(canvas->pixel(1, 1) >> 24, 0x80u);
    // 120 is 48 degrees into the second sector, where red falls to 255 * 24 / 72 = 85, or 0x55.
    // The art's own red of 0x12 no longer counts, while its alpha is kept.
    EXPECT_NEAR(canvas->pixel(1, 1) >> 16 & 0xFF, 0x55, 1);
}

TEST_F(PaintingTest, masksGiveTheirBlueAsAlpha)
{
    // The yellow mask has no blue and so hides what it covers; the one blue pixel set next lets
    // the picture through.
    const auto picture = make<Picture>(4, 2, false, 0xFF336699), mask = make<Picture>(2, 2, false, 0xFFFFFF00);
    mask->setPixel(1, 0, 0xFF0000FF);
    const auto combined = BaseFun::combinatePhoto(picture, mask);
    EXPECT_EQ(combined->pixel(0, 0), 0u);
    EXPECT_EQ(combined->pixel(1, 0), 0xFF336699);
    EXPECT_EQ(combined->pixel(3, 1), 0xFF336699); // beyond the mask
    // The call uses up both pictures, so neither may be drawn afterwards.
    EXPECT_TRUE(picture->isFree() && mask->isFree());
    EXPECT_FALSE(BaseFun::combinatePhoto(nullptr, combined));
    // A PNG file has these letters in its second to fourth bytes.
    EXPECT_EQ(BaseFun::BmdEncode(combined).substr(1, 3), "PNG");
    EXPECT_EQ(BaseFun::BmdEncode(nullptr), "");
}

}
