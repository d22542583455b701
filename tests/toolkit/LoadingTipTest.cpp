/*
 * Tests the tip that covers the stage while something loads, and the bar for short messages. The
 * tip is a singleton put on the stage of each test; its tint is read from the painted stage, its
 * extent from its children.
 */
#include "toolkit/LoadingTip.h"

#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "toolkit/SingleMsg.h"

namespace game {
namespace {

class LoadingTipTest : public GameTest {
protected:
    LoadingTipTest() { app.stage->add(Ref<LoadingTip>(&tip)); }

    // Paints the whole stage and reads the lower left corner, away from the middle column.
    std::uint32_t tint() const
    {
        const auto picture = make<Picture>(960, 640);
        picture->draw(*app.stage);
        return picture->pixel(0, 639);
    }
    /** The lowest visible point in the middle column. */
    double end() const
    {
        double lowest = 0;
        for (std::size_t place = 1; place < tip.children().size(); ++place)
            lowest = std::max(lowest, tip.childAt(place)->y + tip.childAt(place)->height());
        return lowest;
    }

    LoadingTip& tip = LoadingTip::getInstance();
};

TEST_F(LoadingTipTest, changesItsTintOnlyWithItsText)
{
    tip.ShowTip("", 0xFF00FF00);
    EXPECT_EQ(tint() >> 24, 0x88u);
    const double withoutText = end();
    tip.ShowTip("loading...", 0);
    EXPECT_EQ(tint(), 0u);
    EXPECT_GT(end(), withoutText);
    // The text is the same as before, so the new tint isn't taken over. Calling without arguments
    // changes the text and brings the default tint back.
    tip.ShowTip("loading...", 0xFF00FF00);
    EXPECT_EQ(tint(), 0u);
    tip.ShowTip();
    EXPECT_EQ(tint() >> 24, 0x88u);
    EXPECT_EQ(end(), withoutText);
}

TEST_F(LoadingTipTest, isBuiltAnewAfterItsRelease)
{
    // Release is tried both after hiding and while the tip shows. Either way the next ShowTip has
    // to build the children again.
    tip.HideTip();
    tip.Release();
    tip.ShowTip("loading...", 0);
    tip.Release();
    EXPECT_TRUE(tip.children().empty());
    tip.ShowTip();
    EXPECT_EQ(tint() >> 24, 0x88u);
    // The single instance exists already, and a second one is refused.
    EXPECT_THROW(make<LoadingTip>(), Error);
}

TEST_F(LoadingTipTest, messagesStandInTheMiddleOfTheirBar)
{
    for (const bool fits : { true, false }) {
        const auto message = make<SingleMsg>(fits);
        message->setMsg("已复制");
        const double text = message->msgbm()->width(), bar = message->childAt(0)->width();
        // A fitting bar leaves 10 pixels on either side of the text; the other is 870 wide
        // whatever the text.
        EXPECT_EQ(bar, fits ? text + 20 : 870);
        EXPECT_EQ(message->msgbm()->x, (bar - text) / 2);
    }
}

}
}
