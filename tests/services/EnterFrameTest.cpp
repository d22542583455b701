/*
 * Registers callbacks that run in chosen frames and checks in which passes they were called.
 * Counter is the receiver and notes the current pass number at each call; the fixture's pass()
 * raises that number and then lets the App run one frame. A callback has an interval, a delay and
 * a number of runs, and is later stopped, started or removed by the key that addFrameFun()
 * returned.
 */
#include "services/EnterFrame.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

class Counter : public Object {
public:
    void count() { passes.push_back(pass); }
    void fail()
    {
        count();
        throw Error("fails");
    }
    void removeAndAdd()
    {
        // Changes the list of callbacks from inside a pass, when the list is being walked through.
        count();
        frames.removeFrameFun(other);
        frames.addFrameFun(handler(this, &Counter::count));
    }

    EnterFrame& frames = EnterFrame::getInstance();
    std::string other;
    int pass = 0;
    std::vector<int> passes; // the passes in which the method was called
};

class Frames : public testing::Test {
protected:
    auto count() { return handler(counter.get(), &Counter::count); }
    void pass(int number = 1)
    {
        for (int i = 0; i < number; ++i) {
            // Raised before the frame, so the first pass is number 1.
            ++counter->pass;
            app.onFrame();
        }
    }

    App app { 1 };
    Ref<Counter> counter = make<Counter>();
    // Refers to the single EnterFrame and not to a part of the counter, so it stays valid when the
    // counter is gone.
    EnterFrame& frames = counter->frames;
    using Passes = std::vector<int>;
};

TEST_F(Frames, keepTheirRhythm)
{
    // The first run is in pass delay + 1 and later ones follow every interval + 1 passes: interval
    // 3 and delay 5 give 6 and 10. Negative intervals and delays act as 0, and a negative number
    // of times sets no limit.
    const struct {
        int interval, delay, times;
        Passes passes;
    } cases[] = { { 0, 0, 3, { 1, 2, 3 } }, { 15, 0, -1, { 1, 17, 33 } }, { 3, 5, 2, { 6, 10 } },
        { 20, -4, -7, { 1, 22 } }, { -2, 38, -1, { 39, 40 } } };
    for (const auto& row : cases) {
        counter->pass = 0;
        counter->passes.clear();
        const auto key = frames.addFrameFun(count(), row.interval, row.delay, row.times);
        pass(40);
        EXPECT_EQ(counter->passes, row.passes);
        frames.removeFrameFun(key);
        // Gives the removal a pass to take effect before the next row begins.
        pass();
    }
}

TEST_F(Frames, refuseWhatCanNotRun)
{
    EXPECT_EQ(frames.addFrameFun({}), "");
    EXPECT_EQ(frames.addFrameFun(count(), 0, 0, 0), "");
    EXPECT_EQ(frames.addFrameFun(count()), "f0");
    // Unknown keys are answered with false and not with an error.
    EXPECT_FALSE(frames.removeFrameFun("f1") || frames.stopFrameFun("f1") || frames.startFrameFun("f1"));
}

TEST_F(Frames, endWhenTheirRunsAreSpent)
{
    const auto key = frames.addFrameFun(count(), 0, 0, 1);
    pass(2);
    // The single run was in pass 1, but the key is held until the third pass clears it away.
    EXPECT_TRUE(frames.hasFrameFun(key));
    pass();
    EXPECT_FALSE(frames.hasFrameFun(key));
    EXPECT_EQ(counter->passes, Passes { 1 });
    // Keys aren't used again, even after f0 has gone.
    EXPECT_EQ(frames.addFrameFun(count()), "f1");
}

TEST_F(Frames, stopAndStart)
{
    const auto key = frames.addFrameFun(count(), 9);
    pass(2);
    EXPECT_TRUE(frames.startFrameFun(key)); // already running: not restarted
    pass();
    frames.stopFrameFun(key);
    pass(20);
    frames.startFrameFun(key);
    // Starting begins the rhythm anew: passes 1 to 23 are over, so it runs in 24 and, with an
    // interval of 9, in 34.
    pass(11);
    EXPECT_EQ(counter->passes, (Passes { 1, 24, 34 }));
    frames.stopFrameFun(key);
    frames.removeFrameFun(key);
    // While stopped, a removed callback is still listed; once started, the next pass drops it
    // without calling it.
    EXPECT_TRUE(frames.hasFrameFun(key));
    frames.startFrameFun(key);
    pass();
    EXPECT_FALSE(frames.hasFrameFun(key));
    EXPECT_EQ(counter->passes.size(), 3u);
}

TEST_F(Frames, goOnAfterOneThatThrows)
{
    frames.addFrameFun(handler(counter.get(), &Counter::fail));
    // The delay of 1 keeps this one out of pass 1, so the 1 noted below comes from the callback
    // that throws. It isn't called again, or 2 and 3 would appear twice.
    frames.addFrameFun(count(), 0, 1);
    testing::internal::CaptureStderr();
    pass(3);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "fails\n");
    EXPECT_EQ(counter->passes, (Passes { 1, 2, 3 }));
}

TEST_F(Frames, changeWhileTheyRun)
{
    frames.addFrameFun(handler(counter.get(), &Counter::removeAndAdd), 0, 0, 1);
    // Removed by the first callback in pass 1 before its turn, so it never runs. The one added in
    // its place waits until pass 2.
    counter->other = frames.addFrameFun(count());
    pass(2);
    EXPECT_EQ(counter->passes, (Passes { 1, 2 }));
    counter = nullptr; // a destroyed receiver is no longer called
    // Called directly, because pass() would use the counter that has just been let go.
    app.onFrame();
}

}
