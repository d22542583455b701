/*
 * Runs a countdown on a simulated clock and compares the sequence of times that an attached view
 * was told to draw. The fixture makes the clock first and hands it to the view, whose draw()
 * appends the current time to a text. Tests move time with step(), which lets ticks happen, or
 * with setDate(), which changes the date alone, and then read the text.
 */
#include "services/AbstractClockView.h"

#include "GameTest.h"

namespace game {

namespace {

/** Records what its clock shows. */
class Writer final : public AbstractClockView {
public:
    using AbstractClockView::AbstractClockView;
    void draw() override
    {
        const auto time = _data->time();
        text += std::to_string(time->hour) + ":" + zeroFill(time->minute) + ":" + zeroFill(time->second) + " ";
    }
    // Empties the record as it returns it, so each check sees just the draws since the last one.
    std::string shown() { return std::exchange(text, {}); }

private:
    std::string text;
};

}

class ClockDataTest : public GameTest {
protected:
    Ref<ClockData> clock = make<ClockData>();
    Ref<Writer> view = make<Writer>(clock);
};

TEST_F(ClockDataTest, countsDownToZero)
{
    clock->startCutDown(make<Time>(0, 0, 5));
    app.clock.step(2000);
    EXPECT_EQ(clock->nowTimeSeconds(), 3);
    // Five seconds are overshot, yet nothing is drawn after 0:00:00.
    app.clock.step(8000);
    EXPECT_EQ(view->shown(), "0:00:05 0:00:04 0:00:03 0:00:02 0:00:01 0:00:00 ");
    clock->startCutDown(make<Time>(30));
    app.clock.step(1000);
    EXPECT_EQ(view->shown(), "30:00:00 29:59:59 ");
    // A released view draws no more, but its clock counts on to 29:59:58.
    view->release();
    app.clock.step(1000);
    EXPECT_EQ(view->shown(), "");
    EXPECT_EQ(clock->time()->toString(), "29-59-58-0");
}

TEST_F(ClockDataTest, followsTheDevicesClock)
{
    clock->startCutDown(make<Time>(0, 1));
    // 29012 ms and the step of 1000 make 30012 ms, which one tick takes off as 30 seconds.
    app.clock.setDate({ app.clock.date().time + 29012 }); // the device slept, and the tick is a little late
    app.clock.step(1000);
    EXPECT_EQ(view->shown(), "0:01:00 0:00:30 ");
    // This jump goes far past the end; the time stops at zero instead of turning negative.
    app.clock.setDate({ app.clock.date().time + 1e9 });
    app.clock.step(3000);
    EXPECT_EQ(view->shown(), "0:00:00 0:00:00 ");
}

TEST_F(ClockDataTest, goesOnWhileTheDevicesClockIsPutBack)
{
    clock->startCutDown(make<Time>(2));
    // An hour back and an hour forth must cost nothing: each of the four ticks takes one second.
    for (const double change : { -3600000, 3600000 }) {
        app.clock.setDate({ app.clock.date().time + change });
        app.clock.step(2000);
    }
    EXPECT_EQ(view->shown(), "2:00:00 1:59:59 1:59:58 1:59:57 1:59:56 ");
}

TEST_F(ClockDataTest, pausesAndKeepsItsFirstInterval)
{
    clock->startCutDown(make<Time>(0, 0, 9), 500, true);
    app.clock.step(3000);
    EXPECT_EQ(view->shown(), "0:00:09 ");
    clock->startCutDown(make<Time>(0, 0, 9), 2000);
    app.clock.step(3000);
    // The interval of 2000 ms stays although 500 is given. Its next tick is due 1 second after
    // this start and another 2 seconds later, hence 49 and 47.
    clock->startCutDown(make<Time>(0, 0, 50), 500);
    app.clock.step(3000);
    EXPECT_EQ(view->shown(), "0:00:09 0:00:07 0:00:50 0:00:49 0:00:47 ");
}

TEST_F(ClockDataTest, writesIntoTheGivenTimeAlone)
{
    // The clock counts down in this very object, whereas time() hands out a copy that stays at 9.
    const auto given = make<Time>(0, 0, 9);
    clock->startCutDown(given);
    const auto copy = clock->time();
    app.clock.step(1000);
    EXPECT_EQ(given->second, 8u);
    EXPECT_EQ(copy->second, 9u);
    clock->setTime(nullptr);
    app.clock.step(1000);
    EXPECT_EQ(clock->time()->toString(), "0-0-0-0");
}

}
