/*
 * Countdown displays are checked by their looks: the picture of a widget has to equal that of a
 * second widget set to the expected time. A ClockData counts down as the test clock is stepped,
 * the widget bound to it follows, and its TIMEUP event reaches onTimeUp, which counts the ends and
 * may start another count from within the event. Both widgets of a comparison need the same
 * setting for the hours, or their pictures differ for that reason alone.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "toolkit/Countdown.h"
#include "toolkit/cutClock.h"

namespace game {
namespace {

class CountdownTest : public GameTest, public Object {
public:
    // The exchange empties restart before the new count begins, so one end leads to one new count
    // and the next end just adds to timesUp.
    void onTimeUp()
    {
        ++timesUp;
        if (restart)
            clock->startCutDown(std::exchange(restart, {}));
    }

protected:
    Ref<Countdown> widget(const Ref<ClockData>& data, bool showsHours = false)
    {
        const auto made = make<Countdown>(data);
        made->setShowHour_(showsHours);
        made->Init();
        return made;
    }
    // Equal PNG data stands for equal pixels. Whatever lies outside the 200 by 60 area takes no
    // part in the comparison.
    static std::string look(const Ref<DisplayObject>& object)
    {
        const auto picture = make<Picture>(200, 60);
        picture->draw(*object);
        return picture->png();
    }
    /** The appearance of a countdown that shows this time. */
    std::string looks(unsigned hours, unsigned minutes, unsigned seconds, bool showsHours = false)
    {
        // A ClockData of its own keeps the expected picture from disturbing the clock under test.
        const auto data = make<ClockData>();
        const auto shown = widget(data, showsHours);
        data->setTime(make<Time>(hours, minutes, seconds));
        return look(shown);
    }

    Ref<ClockData> clock = make<ClockData>();
    int timesUp = 0;
    Ref<Time> restart;
};

// Starts at 1:03. Four steps lead to 0:59 and 58 seconds more leave one second, so nothing has
// been told yet. The last step runs four seconds past the end and must not tell it twice.
TEST_F(CountdownTest, showsEverySecondAndTellsOnceWhenTheTimeIsUp)
{
    const auto shown = widget(clock);
    shown->addEventListener(Countdown::TIMEUP, handler(this, &CountdownTest::onTimeUp));
    clock->startCutDown(make<Time>(0, 1, 3));
    for (const unsigned seconds : { 3, 2, 1, 0 }) {
        EXPECT_EQ(look(shown), looks(0, 1, seconds)) << seconds;
        app.clock.step(1000);
    }
    EXPECT_EQ(look(shown), looks(0, 0, 59));
    app.clock.step(58000);
    EXPECT_EQ(timesUp, 0);
    app.clock.step(5000);
    EXPECT_EQ(timesUp, 1);
}

// Before each step the date is set 90 ms past a full second, for example to start + 1090 for the
// second tick. The display still has to go 3, 2, 1 and end at the third tick.
TEST_F(CountdownTest, skipsNoSecondWhenTicksAreLate)
{
    const auto shown = widget(clock);
    shown->addEventListener(Countdown::TIMEUP, handler(this, &CountdownTest::onTimeUp));
    clock->startCutDown(make<Time>(0, 0, 3));
    const auto start = app.clock.date().time;
    for (const int second : { 1, 2, 3 }) {
        EXPECT_EQ(timesUp, 0);
        EXPECT_EQ(look(shown), looks(0, 0, 4 - second)) << second;
        app.clock.setDate({ start + second * 1000 - 1000 + 90 });
        app.clock.step(1000);
    }
    EXPECT_EQ(timesUp, 1);
}

// The new count of one hour starts inside the TIMEUP event.
TEST_F(CountdownTest, startsAnewFromItsOwnEnd)
{
    const auto shown = widget(clock, true);
    shown->addEventListener(Countdown::TIMEUP, handler(this, &CountdownTest::onTimeUp));
    restart = make<Time>(1);
    clock->startCutDown(make<Time>(0, 0, 1));
    app.clock.step(1000);
    EXPECT_EQ(timesUp, 1);
    // The display keeps the zeros of the finished count until the next tick, which shows 0:59:59.
    EXPECT_EQ(look(shown), looks(0, 0, 0, true));
    app.clock.step(1000);
    EXPECT_EQ(look(shown), looks(0, 59, 59, true));
    // Releasing the widget leaves the shared clock running: it goes from 59:59 to 59:58.
    shown->Release();
    app.clock.step(1000);
    EXPECT_EQ(clock->time()->toString(), "0-59-58-0");
}

// The widget is restarted after each end, and 9000 ms outlast the longest time of 5 seconds. A
// time of 0 is shown and ends like the others, which makes three ends.
TEST_F(CountdownTest, showsANewTimeAtOnceAfterItsEnd)
{
    const auto shown = widget(clock);
    shown->addEventListener(Countdown::TIMEUP, handler(this, &CountdownTest::onTimeUp));
    for (const unsigned seconds : { 2, 5, 0 }) {
        shown->restart(make<Time>(0, 0, seconds));
        EXPECT_EQ(look(shown), looks(0, 0, seconds));
        app.clock.step(9000);
    }
    EXPECT_EQ(timesUp, 3);
}

// 100 hours need a third digit, and the comparison with 10:00:00 would notice if it were cut off.
// A second later the widget has to look like a fresh one that never had three digits.
TEST_F(CountdownTest, getsItsColonBackAfterAHundredHours)
{
    const auto shown = widget(clock, true);
    clock->startCutDown(make<Time>(100));
    EXPECT_NE(look(shown), looks(10, 0, 0, true));
    app.clock.step(1000);
    EXPECT_EQ(look(shown), looks(99, 59, 59, true));
}

// The digits are the last child. They stand at 40, 10 beside the icon, and move to 0, 0 when it is
// not added.
TEST_F(CountdownTest, keepsTheIconsPlaceUnlessThereIsNone)
{
    for (const bool isAdded : { true, false }) {
        const auto shown = make<Countdown>(clock);
        shown->Init({}, false, isAdded);
        const auto& digits = *shown->children().back();
        EXPECT_EQ(digits.x, isAdded ? 40 : 0);
        EXPECT_EQ(digits.y, isAdded ? 10 : 0);
    }
}

// The other timer's clock is never set, so it gives the blank look. 123 hours look like 12, since
// the third digit is left out.
TEST_F(CountdownTest, workTimerShowsTwoDigitsOfTheHours)
{
    const auto timer = make<cutClock>(clock), other = make<cutClock>(make<ClockData>());
    EXPECT_EQ(look(timer), look(other));
    clock->setTime(make<Time>(12, 0, 5));
    const auto twelve = look(timer);
    EXPECT_NE(twelve, look(other));
    clock->setTime(make<Time>(123, 0, 5));
    EXPECT_EQ(look(timer), twelve);
}

}
}
