/*
 * Checks how the frame list of FrameEvent behaves when handlers come, go or throw while it is
 * being run. Players append their letter to one shared string, so a frame's result spells out who
 * was called and in what order. Presets on a player make it add or remove another one in the
 * middle of the run.
 */
#include "stage/FrameEvent.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

/** Records its name in every frame, and then runs a preset action. */
class Player final : public Object {
public:
    Player(std::string& calls, char name)
        : calls(calls)
        , name(name)
    {
    }

    // Builds a new handler per call. A removal still finds the registered one, because handlers
    // are matched by object and method.
    auto play() { return handler(this, &Player::onFrame); }
    void onFrame()
    {
        calls += name;
        if (remove)
            FrameEvent::DeleteFrameFun(remove->play());
        if (add)
            FrameEvent::RegistFrameFun(add->play());
        if (fails)
            throw Error("fails");
    }

    std::string& calls;
    const char name;
    Ref<Player> add, remove;
    bool fails = false;
};

class StageFrames : public testing::Test {
protected:
    StageFrames()
    {
        for (const auto& player : { a, b, c })
            FrameEvent::RegistFrameFun(player->play());
    }
    ~StageFrames() override
    {
        // A player may hold a Ref to itself, as c does in the first test, so the links are cut to
        // let the players go.
        for (const auto& player : { a, b, c, d })
            player->add = player->remove = nullptr;
    }

    std::string frame()
    {
        calls.clear();
        testing::internal::CaptureStderr(); // the log of failures
        // The catch surrounds a whole subscriber of onFrame and not one player: when b throws, the
        // run ends there and the result is "ab".
        app.onFrame.each([](const auto& call) {
            try {
                call();
            } catch (const Error&) {
            }
        });
        testing::internal::GetCapturedStderr();
        return calls;
    }

    std::string calls;
    App app { 1 };
    Ref<Player> a = make<Player>(calls, 'a'), b = make<Player>(calls, 'b'), c = make<Player>(calls, 'c'),
                d = make<Player>(calls, 'd');
};

TEST_F(StageFrames, leaveOutWhoIsTakenOffMeanwhile)
{
    a->remove = b;
    EXPECT_EQ(frame(), "ac");
    c->remove = a;
    EXPECT_EQ(frame(), "ac");
    EXPECT_EQ(frame(), "c");
    c->remove = c;
    EXPECT_EQ(frame(), "c");
    EXPECT_EQ(frame(), "");
}

TEST_F(StageFrames, giveTheFirstFreePlaceToWhoComes)
{
    b->add = d;
    EXPECT_EQ(frame(), "abcd"); // added last, so it runs in the same frame
    // Places 0 and 3 are now free. In the next frame b adds d into place 0, which has been passed
    // already, so d first runs a frame later.
    for (const auto& player : { a, d })
        FrameEvent::DeleteFrameFun(player->play());
    EXPECT_EQ(frame(), "bc");
    EXPECT_EQ(frame(), "dbc");
}

TEST_F(StageFrames, callAllAgainAfterOneHasFailed)
{
    b->fails = true;
    EXPECT_EQ(frame(), "ab");
    b->fails = false;
    EXPECT_EQ(frame(), "abc");
}

class Sum final : public Object {
public:
    void add(int one, int other) { total += one * 10 + other; }

    int total = 0;
};

TEST_F(StageFrames, keepTheArgumentsThatCameFirst)
{
    const auto sum = make<Sum>();
    FrameEvent::RegistFrameFun(handler(sum.get(), &Sum::add, 1, 2));
    // Same object and method as above, so this one is dropped: the total becomes 1 * 10 + 2 = 12
    // and not 46.
    FrameEvent::RegistFrameFun(handler(sum.get(), &Sum::add, 3, 4));
    frame();
    EXPECT_EQ(sum->total, 12);
    // The arguments don't count here either. Had the removal missed, the next frame would bring
    // the total to 24.
    FrameEvent::DeleteFrameFun(handler(sum.get(), &Sum::add, 0, 0));
    frame();
    EXPECT_EQ(sum->total, 12);
    EXPECT_THROW(FrameEvent(), Error);
}

}
