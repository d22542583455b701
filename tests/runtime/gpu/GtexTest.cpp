/*
 * Writes a small picture as Gtex bytes and reads it back, then cuts and damages those bytes. The
 * reader has to return levels of the right size or an empty list, whatever it is given. The random
 * damage has a fixed seed, so a failure can be repeated.
 */
#include "runtime/gpu/Gtex.h"
#include "runtime/core/Random.h"
#include "runtime/display/Picture.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

std::string sample(bool halvedCopies = true)
{
    Picture picture(5, 3, true, 0x80FF0000);
    picture.pixels()[0] = 0xFF102030;
    return gpu::writeGtex(picture, halvedCopies);
}

std::vector<int> colors(const gpu::Level& level, std::size_t pixel)
{
    const auto* first = level.pixels.data() + pixel * 4;
    return { first, first + 4 };
}

TEST(Gtex, keepsPixelsAndHalvesThem)
{
    const auto levels = gpu::readGtex(sample());
    ASSERT_EQ(levels.size(), 3u); // 5 x 3, 2 x 1, 1 x 1
    EXPECT_EQ(levels[1].width, 2);
    EXPECT_EQ(levels[1].height, 1);
    EXPECT_EQ(colors(levels[0], 0), std::vector({ 0x10, 0x20, 0x30, 0xFF }));
    EXPECT_EQ(colors(levels[0], 14), std::vector({ 0x80, 0, 0, 0x80 })) << "premultiplied";
    // Red is (0x10 + 3 * 0x80) / 4 = 0x64, and alpha is (255 + 3 * 128) / 4 = 159.75, rounded to
    // 0xA0.
    EXPECT_EQ(colors(levels[1], 0), std::vector({ 0x64, 8, 0xC, 0xA0 })) << "the mean of four";
    EXPECT_EQ(gpu::readGtex(sample(false)).size(), 1u);
}

TEST(Gtex, refusesASmallFileOfAHugePicture)
{
    EXPECT_TRUE(gpu::readGtex(gpu::writeGtex(Picture(4100, 4100), false)).empty());
}

TEST(Gtex, damagedFilesGiveNothing)
{
    const auto whole = sample();
    for (std::size_t size = 0; size < whole.size(); ++size)
        EXPECT_TRUE(gpu::readGtex(std::string_view(whole).substr(0, size)).empty()) << size;
    auto huge = whole;
    huge[8] = huge[10] = 0x3F; // a few bytes that claim 16 thousand pixels each way
    EXPECT_TRUE(gpu::readGtex(huge).empty());

    Random random(5);
    for (int i = 0; i < 3000; ++i) {
        auto damaged = whole;
        for (int change = 0; change < 3; ++change)
            damaged[random.below(damaged.size())] = static_cast<char>(random.below(256));
        // Some damage leaves a readable file, so the result need not be empty, but its sizes must
        // agree.
        for (const auto& level : gpu::readGtex(damaged))
            EXPECT_EQ(level.pixels.size(), std::size_t(level.width) * level.height * 4);
    }
}

}
