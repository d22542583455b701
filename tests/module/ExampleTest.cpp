/*
 * Runs the example's screen through its whole life: opened by a notice to the shell, refreshed by
 * notices of changed data, tapped to ask the server, closed and opened again. What it displays is
 * read from its text field and compared with the tables and player data that the fixture gives.
 */
#include "shell/ShellTest.h"

#include "app/BusinessType.h"
#include "module/example/stateswitch/switchExamplet.h"
#include "module/example/ui/CExample.h"

namespace game {
namespace {

/** The example's screen on the stage, with the data that it shows. */
class Example : public ShellTest {
protected:
    Example()
    {
        giveTables(record({ { "pubinfo", record({ { "sexStr", list({ "女", "男" }) } }) } }));
        players()->UpData("7", record({ { "userSex", "1" }, { "nickName", "6LW15LqR" } }), "4");
    }

    static void open() { notice(ShellEventType::StartModule, ModuleName::example); }
    // The text field must stay the third child; with a child of another type there, the cast to a
    // reference throws std::bad_cast.
    static std::string shown() { return dynamic_cast<TextField&>(*CExample::getInstance().childAt(2)).text(); }
};

TEST_F(Example, showsWhatItsSwitchSays)
{
    open();
    EXPECT_EQ(shown(), "男");
    switchExamplet::getInstance().type = 1;
    open();
    EXPECT_EQ(shown(), "赵云");
}

TEST_F(Example, followsTheChangeOfData)
{
    open();
    const auto change = [&](const std::string& path, const Value& value) {
        notice(ShellEventType::DataChange, make<NoticeData>(path, value, ""));
    };
    // The second change must be ignored. Were the order reversed, a screen that shows any change
    // at all would pass too.
    change("0.heartbeatTime", 1425535200);
    change("0.gameMoney", 7);
    EXPECT_EQ(shown(), "1425535200");
}

TEST_F(Example, asksTheServerWhenItsTextIsTapped)
{
    open();
    app.step(10);
    finger.tap({ 480, 320 });
    app.step(10);
    const auto requests = server.asked();
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0]["type"], BusinessType::GET_CITY_TIME);
    EXPECT_EQ(requests[0]["info"]["key"], "value");
}

TEST_F(Example, closesWithItsButtonAndOpensAnew)
{
    open();
    app.clock.step(10);
    finger.tap({ 20, 20 });
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::example));
    // Sent while the screen is closed, this must leave no trace: it opens with its usual text, and
    // still with three children rather than a second set.
    notice(ShellEventType::DataChange, make<NoticeData>("0.heartbeatTime", 1425535200, ""));
    open();
    EXPECT_EQ(shown(), "男");
    EXPECT_EQ(CExample::getInstance().children().size(), 3u);
}

}
}
