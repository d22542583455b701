/*
 * Checks pixel work on pictures, reading and writing them as files, and how both behave at their
 * limits. Colours are written as alpha, red, green and blue, and most tests change a small picture
 * and then look at single pixels just inside and just outside the area touched. The file tests run
 * for a PNG and a JPEG of the same flag, and feed cut, altered or oversized data to readPicture,
 * which has to answer with nothing or with a picture of bounded size.
 */
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/PictureFile.h"
#include "runtime/files/File.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

constexpr auto red = 0xFFFF0000, blue = 0xFF0000FF, halfRed = 0x80FF0000;

TEST(PictureTest, copiesAreasWithinBothPictures)
{
    const auto source = make<Picture>(4, 4, true, red), target = make<Picture>(4, 4, true, blue);
    source->setPixel(1, 1, halfRed);
    // The half red pixel would land in row -1 and is lost, so row 0 shows the red of source row 2.
    target->copyPixels(*source, { 1, 1, 9, 9 }, { 3, -1 }); // only one column and two rows remain after clipping
    EXPECT_EQ(target->pixel(3, 0), red);
    EXPECT_EQ(target->pixel(3, 2), blue);
    EXPECT_EQ(target->pixel(2, 0), blue);
    // Without the last argument the copy replaces the pixel along with its alpha instead of
    // blending.
    target->copyPixels(*source, { 1, 1, 1, 1 }, {});
    EXPECT_EQ(target->pixel(0, 0), halfRed);
    target->copyPixels(*source, { 1, 1, 1, 1 }, { 1, 1 }, true);
    // Half red over blue: 0x80 of red, and 0xFF - 0x80 = 0x7F of the blue remains.
    EXPECT_EQ(target->pixel(1, 1), 0xFF80007F);
    // Source and target may be the same picture.
    target->copyPixels(*target, { 0, 0, 1, 4 }, { 1, 0 });
    EXPECT_EQ(target->pixel(1, 0), halfRed);
    target->copyPixels(*make<Picture>(1, 1, false), { 0, 0, 1, 1 }, {});
    EXPECT_EQ(target->pixel(0, 0), 0xFF000000);
}

TEST(PictureTest, takesAlphaFromAnotherPicturesChannel)
{
    const auto photo = make<Picture>(2, 1, true, 0xFF123456);
    // The area is cut to the single source pixel, so only the first pixel changes, taking the blue
    // 0x80 as its alpha.
    photo->copyChannel(
        *make<Picture>(1, 1, true, 0xFF00FF80), { 0, 0, 5, 5 }, {}, Picture::Channel::blue, Picture::Channel::alpha);
    EXPECT_EQ(photo->pixel(0, 0) >> 24, 0x80u);
    EXPECT_EQ(photo->pixel(1, 0), 0xFF123456);
}

TEST(PictureTest, fillsAndSetsPixels)
{
    const auto picture = make<Picture>(4, 1, true, red);
    // Columns 1 and 2 are filled, and the height of 5 is cut to the one row there is.
    picture->fill({ 1, 0, 2, 5 }, halfRed);
    EXPECT_EQ(picture->pixel(2, 0), halfRed);
    EXPECT_EQ(picture->pixel(3, 0), red);
    picture->setColor(2, 0, 0x0000FF);
    // setColor changes the colour and keeps the alpha of 0x80.
    EXPECT_EQ(picture->pixel(2, 0), 0x800000FF);
    picture->setPixel(7, 0, red); // lies outside
    const auto opaque = make<Picture>(1, 1, false);
    // An opaque picture ignores the alpha of 0 and stores full red.
    opaque->setPixel(0, 0, 0x00FF0000);
    EXPECT_EQ(opaque->pixel(0, 0), red);
}

TEST(PictureTest, drawsOthersInTheGivenStyle)
{
    const App app(1);
    const auto target = make<Picture>(10, 10, true, blue), square = make<Picture>(2, 2, true, red);
    // Three times as large and moved by 2, the square reaches from 2 to 8, but the clip ends it at
    // 6.
    target->draw(*make<Bitmap>(square), { .a = 3, .d = 3, .tx = 2, .ty = 2 }, { .clip = Rectangle { 0, 0, 6, 6 } });
    EXPECT_EQ(target->pixel(2, 5), red);
    EXPECT_EQ(target->pixel(6, 5), blue);
    target->draw(*square, { .tx = 8 }, { .blendMode = BlendMode::add });
    EXPECT_EQ(target->pixel(8, 0), 0xFFFF00FF);
    target->draw(*square, { .tx = 8, .ty = 4 }, { .colorTransform = { .redMultiplier = 0, .greenOffset = 255 } });
    EXPECT_EQ(target->pixel(8, 4), 0xFF00FF00);
    // The picture is drawn onto itself 8 rows lower, so the sum at (8, 0) appears at (8, 8).
    target->draw(*target, Point { 0, 8 });
    EXPECT_EQ(target->pixel(8, 8), 0xFFFF00FF);
}

TEST(PictureTest, showsTheSourceOfAFilterWithItsRim)
{
    const auto source = make<Picture>(9, 9, true, red), target = make<Picture>(9, 9);
    // The red square lands on 3 to 5. The blue rim goes one pixel beyond the given area: it covers
    // column 2 and leaves column 1 empty.
    target->applyFilter(*source, { 0, 0, 3, 3 }, { 3, 3 }, GlowFilter(0x0000FF, 3, 10));
    EXPECT_EQ(target->pixel(4, 4), red);
    EXPECT_EQ(target->pixel(2, 4), blue);
    EXPECT_EQ(target->pixel(1, 4), 0u);
    EXPECT_EQ(source->pixel(4, 4), red);
}

TEST(PictureTest, staysHarmlessOnceItIsFree)
{
    const App app(1);
    const auto picture = make<Picture>(5, 5, true, red), other = make<Picture>(5, 5, true, blue);
    const auto bitmap = make<Bitmap>(picture);
    // Freeing twice is allowed, and what follows must do nothing: pixels read as 0, the bitmap has
    // no width, and drawing the freed picture leaves the other one blue.
    picture->free();
    picture->free();
    picture->draw(*other);
    picture->fill({ 0, 0, 5, 5 }, red);
    picture->setPixel(1, 1, red);
    EXPECT_EQ(picture->pixel(1, 1), 0u);
    other->draw(*bitmap);
    other->draw(*picture);
    other->copyPixels(*picture, { 0, 0, 5, 5 }, {});
    EXPECT_EQ(other->pixel(1, 1), blue);
    EXPECT_EQ(bitmap->width(), 0);
    EXPECT_EQ(writePng(*picture), "");
}

class PictureFileTest : public testing::TestWithParam<const char*> {
protected:
    // The parameter is the file's ending. It serves only to find the file, as readPicture gets
    // nothing but the bytes.
    const std::string file = readFile(std::string("tests/pictures/flag.") + GetParam());
};

TEST_P(PictureFileTest, isKnownByItsContent)
{
    const auto flag = readPicture(file);
    ASSERT_TRUE(flag);
    EXPECT_EQ(flag->width, 12);
    EXPECT_EQ(flag->height, 8);
    const auto left = flag->pixel(1, 4), right = flag->pixel(10, 4);
    // JPEG does not keep colours exactly, hence the room of 4.
    EXPECT_NEAR(left >> 16 & 255, 0xE0, 4);
    EXPECT_NEAR(right & 255, 0xC0, 4);
    EXPECT_EQ(right >> 24, 255u);
}

TEST_P(PictureFileTest, givesNothingWhenItIsCutOff)
{
    for (const std::size_t size : { std::size_t(0), std::size_t(3), std::size_t(20), file.size() * 2 / 3 }) {
        // Only one capture may run at a time, so each round ends its own before the next begins.
        testing::internal::CaptureStderr();
        EXPECT_FALSE(readPicture(std::string_view(file).substr(0, size))) << size;
        EXPECT_NE(testing::internal::GetCapturedStderr(), "");
    }
}

/** Decoding must end, and use no more memory than a picture from that file may need. */
TEST_P(PictureFileTest, survivesDamage)
{
    // The fixed seed gives the same damage on every run.
    Random random(1);
    testing::internal::CaptureStderr();
    for (int round = 0; round < 500; ++round) {
        auto damaged = file;
        // Counting down to 0 changes one to four bytes.
        for (int i = random.below(4); i >= 0; --i)
            damaged[random.below(damaged.size())] = static_cast<char>(random.below(256));
        const auto picture = readPicture(damaged);
        // The product is formed as a double, since the sides of a damaged picture could overflow
        // an integer. For a file of 1000 bytes it allows 8256000 pixels.
        EXPECT_LE(picture ? double(picture->width) * picture->height : 0, 8256.0 * double(file.size()));
    }
    testing::internal::GetCapturedStderr();
}

INSTANTIATE_TEST_SUITE_P(Formats, PictureFileTest, testing::Values("png", "jpg"));

TEST(JpegFile, isNotReadAThousandTimes)
{
    using namespace std::string_literals;
    // A progressive file of 4096 x 4096 pixels, whose scans each say in thirty bytes that no block holds anything.
    std::string file = "\xFF\xD8\xFF\xDB\0\x43\0"s + std::string(64, '\1') + "\xFF\xC2\0\x0B\x08\x10\0\x10\0\1\1\x11\0"s
        + "\xFF\xC4\0\x14\0\1"s + std::string(15, '\0') + "\0\xFF\xC4\0\x14\x10\1"s + std::string(15, '\0') + "\xE0"s;
    // Each scan takes 40 bytes, so about 44 KB ask for 1100 passes over 16 million pixels. The s
    // suffix matters: a plain literal would end at its first zero byte.
    for (int scan = 0; scan < 1100; ++scan)
        file += "\xFF\xDA\0\x08\1\1\0\1\x3F\0"s + std::string(30, '\0');
    EXPECT_FALSE(readPicture(file + "\xFF\xD9"));
}

TEST(PngFile, keepsTransparencyInPng)
{
    const auto picture = make<Picture>(2, 1, true, red);
    picture->setPixel(1, 0, halfRed);
    const auto read = readPicture(writePng(*picture));
    EXPECT_EQ(read->pixel(0, 0), red);
    EXPECT_EQ(read->pixel(1, 0), halfRed);
}

TEST(PngFile, endsWhereAChunkReachesBeyondIt)
{
    // The PNG signature takes 8 bytes and the IHDR chunk 25.
    constexpr std::size_t headerSize = 33;
    // The chunk claims more than a billion bytes, but only three follow. Its length must hold no
    // zero byte, where this literal would end.
    const auto file = readFile("tests/pictures/flag.png").substr(0, headerSize) + "\x70\x01\x01\x01tIMEabc";
    EXPECT_FALSE(readPicture(file));
}

}
