/*
 * Drives the loop proxy against a stub server with a simulated clock and checks when heartbeats
 * are sent, what their replies change and how city timers count down. The fixture seeds player 7
 * with four cities and marks the player as logged in. Tests advance time with app.step, then read
 * the requests from the server, the timers from the player data or the announced changes through
 * told(). Reading the requests also clears them, so each count covers just the time since the
 * previous reading.
 */
#include "ShellTest.h"

#include "module/shell/proxy/ProxyLoop.h"

namespace game {
namespace {

class Heartbeat : public ShellTest {
protected:
    Heartbeat()
    {
        // The four cities differ in what the countdown must respect: after one second city1 goes
        // from 9 to 8, city2 stays at 9 because of isWar, city3 stays at 9 because its ctype is 1,
        // and city4 goes from the text "1" to 0.
        players()->UpData("7",
            readJson(R"({"1":{"citys":{"city1":{"ctype":0,"timeRe":9},"city2":{"ctype":0,"timeRe":9,"isWar":1},
                "city3":{"ctype":1,"timeRe":9},"city4":{"ctype":0,"timeRe":"1"}}}})"),
            "", false);
        server.setReply(record({ { "msg", "ok" } }));
        ConstInfo::getInstance().isLogin = true;
    }

    static Ref<ProxyLoop> loop() { return proxy<ProxyLoop>(ShellProxyName::Loop); }

    std::size_t sentWithin(double milliseconds)
    {
        app.step(milliseconds);
        return server.asked().size();
    }

    void open(const char* module)
    {
        Facade::getInstance().registerModule(module);
        View::getInstance().showUi(module);
    }

    std::string timers() const
    {
        std::string all;
        for (const auto& [key, city] : players()->GetUserData("7", "1.citys").fields())
            all += city["timeRe"].toText() + " ";
        return all;
    }
};

TEST_F(Heartbeat, comesAtOnceAndThenEachMinute)
{
    loop()->StartLoop();
    EXPECT_EQ(sentWithin(100), 1u);
    // The 100 ms above and these 59900 ms make exactly one minute, so the second heartbeat has to
    // fall in the 300 ms that follow.
    EXPECT_EQ(sentWithin(59900), 0u);
    EXPECT_EQ(sentWithin(300), 1u);
    ConstInfo::getInstance().isLogin = false;
    EXPECT_EQ(sentWithin(70000), 0u);
}

TEST_F(Heartbeat, doesNotDisturbSomeScreens)
{
    open(ModuleName::runweb);
    loop()->RefreshData();
    EXPECT_EQ(sentWithin(50), 0u);
    // An ordered heartbeat gets through on runweb, where a plain RefreshData sends nothing. On the
    // shop screen even the order is held back.
    notice(ShellEventType::ActOrder, list({ "heartbeat" }));
    EXPECT_EQ(sentWithin(50), 1u);
    open(ModuleName::shop);
    sentWithin(50); // what the shop asks for
    notice(ShellEventType::ActOrder, list({ "heartbeat" }));
    EXPECT_EQ(sentWithin(50), 0u);
}

TEST_F(Heartbeat, neverHoldsUpTheStart)
{
    struct Steps final : Object {
        void hear() { ++count; }
        int count = 0;
    };
    const auto steps = make<Steps>();
    Notice::getInstance().AddListener(ModuleName::shell, ShellEventType::Start, handler(steps.get(), &Steps::hear));
    open(ModuleName::runweb);
    loop()->RefreshData(true);
    // No app.step comes before this check, so the Start notice has to be sent during the
    // RefreshData call itself, although runweb is open.
    EXPECT_GT(steps->count, 0);
}

TEST_F(Heartbeat, bringsWhatIsNew)
{
    const auto& settings = ConstInfo::getInstance();
    server.setReply(record({ { "returndata", readJson(R"({"city1":{"timeRe":5}})") },
        { "numbs", readJson(R"({"msgNumber":"4","workFinishMan":2})") },
        { "timestamp", app.clock.date().time + 65000 } }));
    loop()->RefreshData();
    app.step(50);
    EXPECT_EQ(told(), "1.citys.city1.timeRe=5 ");
    EXPECT_EQ(settings.msgNum, 4);
    EXPECT_EQ(settings.workFinishMan, 2);
    // The server's stamp is 65000 ms ahead but the offset becomes 60000, so 5000 ms are taken off.
    // The tolerance of 50 covers the time that was stepped.
    EXPECT_NEAR(settings.timeOffset, 60000, 50);

    server.setReply(readJson(R"({"msg":"ok","returndata":[]})")); // nothing new
    loop()->RefreshData();
    app.step(50);
    EXPECT_EQ(timers(), "5 9 9 1 ");
    EXPECT_NEAR(settings.timeOffset, 60000, 50);
}

TEST_F(Heartbeat, isHeardInFullThoughAScreenFails)
{
    struct Screen final : Object {
        void fail() { throw Error("a screen fails"); }
    };
    const auto screen = make<Screen>();
    for (const auto* news : { ShellEventType::msgnumchange, ShellEventType::Timestamp_Change })
        Notice::getInstance().AddListener(ModuleName::shell, news, handler(screen.get(), &Screen::fail));
    // The update entry comes along with the two values whose listeners throw. It must still be
    // stored, so an exception from a listener may not end the handling of the reply.
    server.setReply(readJson(R"({"numbs":{"msgNumber":4},"timestamp":1,"update":["0|foods|8"]})"));
    loop()->RefreshData();
    app.step(50);
    EXPECT_EQ(players()->GetUserData("7", "0.foods"), "8");
}

TEST_F(Heartbeat, countsTheCitiesTimersDown)
{
    loop()->StartLoop();
    app.step(1100);
    EXPECT_EQ(timers(), "8 9 9 0 ");
    players()->DeleteData("7", "1.citys"); // as when the server orders the cities to be fetched again
    players()->UpData("7", readJson(R"({"city1":{"ctype":0,"timeRe":30}})"), "1.citys");
    app.step(2200);
    EXPECT_EQ(timers(), "28 ");
    app.setFrameRate(5); // as on a slow device
    app.step(9600);
    // Time now totals 12900 ms, of which 12 whole seconds are counted: 3 before this step and 9 in
    // it, so 28 becomes 19. The remaining 900 ms carry over to the next check.
    EXPECT_EQ(timers(), "19 ");
    players()->UpData("7", 30, "1.citys.city1.timeRe");
    // The carried 900 ms and these 1600 ms make 2500, so the new timer loses two seconds, 30 to
    // 28. Dropping the remainder would give 29.
    app.step(1600);
    EXPECT_EQ(timers(), "28 ") << "a new timer must not lose the time before it";
    for (const double slept : { 20000., -3600000. }) { // the second time, the device's clock is put back
        app.clock.setDate({ app.clock.date().time + slept });
        app.step(200);
    }
    // The jump of 20 seconds forward is counted, 28 to 8, while the hour backwards neither adds to
    // the timer nor stops the countdown that follows.
    EXPECT_EQ(timers(), "8 ");
    app.step(2000);
    EXPECT_EQ(timers(), "6 ");
}

}
}
