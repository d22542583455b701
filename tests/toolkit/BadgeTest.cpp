/*
 * Checks painted labels by their width, by the columns that have ink, and by their PNG data where
 * two pictures must match exactly.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "services/CreateInstance.h"
#include "toolkit/Attribute.h"
#include "toolkit/PropertyBitmap.h"
#include "toolkit/PropertyGain.h"
#include "toolkit/Vip.h"
#include "toolkit/tipBitmapData.h"

namespace game {
namespace {

using Badge = GameTest;

/** The first and last column of a picture that aren't transparent. */
std::pair<int, int> inkOf(const Picture& picture)
{
    // A fully transparent picture keeps these values, so a last column of -1 means that nothing is
    // painted.
    std::pair<int, int> ink { picture.width, -1 };
    for (int x = 0; x < picture.width; ++x)
        for (int y = 0; y < picture.height; ++y)
            if (picture.pixel(x, y) >> 24)
                ink = { std::min(ink.first, x), x };
    return ink;
}

TEST_F(Badge, growsWithTheLevelOfAVip)
{
    const auto vip = make<Vip>();
    vip->init();
    const double oneDigit = vip->width();
    const auto digit = app.classes.get<Sprite>("CDsp_Spr_Vip_Num_0");
    vip->refresh(10, false);
    // Level 10 has two digits where the initial badge has one.
    EXPECT_EQ(vip->width(), oneDigit + digit->width());
    EXPECT_FALSE(vip->filters.empty());
    vip->refresh(10);
    EXPECT_TRUE(vip->filters.empty());
}

TEST_F(Badge, attributeKeepsItsPictureWithoutAName)
{
    const auto attribute = make<Attribute>();
    attribute->refresh("防", 5);
    const auto before = attribute->picture;
    // Had this call stored the 7, the next one would bring a new value and paint a new picture.
    attribute->refresh("", 7);
    attribute->refresh("防", 5);
    // Compares the picture objects, not their pixels, so even an identical repaint would fail.
    EXPECT_EQ(attribute->picture, before);
    attribute->refresh("防", 7);
    EXPECT_NE(attribute->picture, before);
}

TEST_F(Badge, propertyLeavesNoTraceOfItsFormerValue)
{
    const auto row = make<PropertyBitmap>();
    row->setPropertyName("势力");
    EXPECT_FALSE(row->picture);
    row->W = 300;
    row->H = 40;
    row->pW = 100;
    row->pVW = 210;
    row->alignx = -1;
    row->pBitmapData();
    // The earlier call came before the sizes and left no picture, so the name is given again.
    row->setPropertyName("势力");
    row->setPropertyValue("蜀");
    const auto before = row->picture->png();
    // A name longer than its field would leave ink behind if the next value did not erase all of
    // it.
    row->setPropertyValue("一个很长很长的名字，比格子还要长得多");
    EXPECT_NE(row->picture->png(), before);
    row->setPropertyValue("蜀");
    EXPECT_EQ(row->picture->png(), before);
}

TEST_F(Badge, gainsStandSideBySide)
{
    const auto gain = CreateInstance::createInstanceByObj<PropertyGain>("base.component.PropertyGain");
    gain->gain(0, 0, 0);
    EXPECT_EQ(inkOf(*gain->picture).second, -1);
    gain->gain(0, 2, 3);
    const auto two = inkOf(*gain->picture);
    // The zero takes up no room: the ink starts at the left edge, and the two other gains end
    // between columns 175 and 240.
    EXPECT_LT(two.first, 10);
    EXPECT_GT(two.second, 175);
    EXPECT_LT(two.second, 240);
    gain->gain(-3, 0, 0, true);
    const auto loss = gain->picture->png();
    gain->gain(3, 5, 5, true);
    // With `true`, the two fives are left out, as the ink ends before column 120 where two gains
    // reach beyond 175.
    EXPECT_LT(inkOf(*gain->picture).second, 120);
    // A loss of 3 must look different from a gain of 3.
    EXPECT_NE(gain->picture->png(), loss);
}

TEST_F(Badge, tipIsCutBeforeItsEdge)
{
    const auto tip = make<tipBitmapData>(nullptr, TextFormat { .size = 20, .color = 0xFFFFFF }, 200, 40, true, 0);
    tip->showMsg(std::string(100, 'W'));
    const auto [first, last] = inkOf(*tip->picture);
    EXPECT_GE(first, 10);
    // In a width of 200, a margin of 10 leaves column 189 as the last one with ink.
    EXPECT_NEAR(last, 189, 1);
    tip->showMsg("W");
    // The short text must also erase the long one before it.
    EXPECT_LT(inkOf(*tip->picture).second, 60);
}

}
}
