/*
 * Plays the map's HUD in the whole client against the sandbox server: the mission and tip buttons,
 * the wine jar, the sums and the offers in the top right corner. A test prepares the player's
 * record on the server, enters the game, taps by name, text or position, and lets the clock run
 * before it looks at the screen or at the client's copy of the record. The record has to be
 * changed before the player enters, because the HUD is first drawn from what the login brings.
 */
#include "WholeGameTest.h"

#include "app/Notice.h"
#include "services/SoundManager.h"
#include "services/Utilities.h"

#include <set>

namespace game {
namespace {

/** Uses the HUD as the sample world's players. */
class HudInTheGame : public WholeGameTest {
protected:
    // The player has to be known before the start screen is passed, and the listener is added
    // last, so that modules started on the way to the map are not among those heard. A failed
    // ASSERT leaves this helper but not the test that called it.
    void enterAs(const std::string& uid)
    {
        isKnownAs(uid);
        ASSERT_TRUE(reachesTheMap());
        app.step(2000);
        Notice::getInstance().AddListener(
            ModuleName::shell, ShellEventType::StartModule, handler(ears.get(), &Ears::hear));
    }
    bool hasButton(const char* name) { return eyes.findNamed(name).has_value(); }
    void tap(const char* name)
    {
        const auto place = eyes.findNamed(name);
        ASSERT_TRUE(place) << name;
        finger.tap(*place);
        app.step(500);
    }
    static bool isShown(const char* module) { return View::getInstance().isShown(module); }
    void closeMessage()
    {
        finger.tap({ 40, 30 });
        app.step(100);
    }

    // Notes which modules were asked for by StartModule. It tells that a button sent the right
    // order even where the test doesn't look for the screen itself; a module asked for twice is
    // there once.
    struct Ears final : Object {
        void hear(const NoticeEvent& notice) { opened.insert(notice.body.toText()); }
        std::set<std::string> opened; // modules
    };
    // The listener gets the bare pointer, so the fixture holds the object for the length of the
    // test.
    const Ref<Ears> ears = make<Ears>();

    // Counted from the right edge, because one test widens the stage; a STAGEW of 960 gives x =
    // 910.
    static Point topRight() { return { ConstInfo::getInstance().STAGEW - 50, 40 }; }
};

TEST_F(HudInTheGame, leadsAReturningPlayerOn)
{
    enterAs("1011");
    eyes.save("hud-returning");
    EXPECT_FALSE(hasButton("tip"));
    tap("mission");
    EXPECT_TRUE(isShown(ModuleName::msgbox));
    eyes.save("hud-tip");
    closeMessage();

    const int money = own("0.gameMoney").toInt();
    tap("wine");
    EXPECT_GT(own("0.gameMoney").toInt(), money);
    app.step(2000);
    eyes.save("hud-gift");
    // The gift has just been taken, so the same button now leads to the cellar.
    tap("wine");
    EXPECT_TRUE(ears->opened.contains(ModuleName::cellarAlchemy));
    View::getInstance().CleanUI({});
    app.step(100);

    finger.tap({ 80, 20 });
    app.step(1000);
    eyes.save("hud-help");
    EXPECT_TRUE(isShown(ModuleName::expound));
    finger.tap({ 480, 320 });
    app.step(500);

    finger.tap(topRight());
    EXPECT_TRUE(eyes.see("100元宝，5000粮草"));
    eyes.save("hud-chapter");
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_TRUE(eyes.waitFor("财力还不够")); // one ingot is missing
    app.step(300); // a double tap wouldn't close it
    ASSERT_TRUE(eyes.tap("确定"));
    // The same offer is opened again to turn it off for the day; the tap after that must bring no
    // message.
    finger.tap(topRight());
    ASSERT_TRUE(eyes.tap("今日不再提示"));
    finger.tap(topRight());
    EXPECT_FALSE(isShown(ModuleName::msgbox));
}

TEST_F(HudInTheGame, showsSumsOfAnyLength)
{
    // More than a signed 32-bit integer can hold (2147483647), so the sum must not pass through an
    // int on its way to the screen.
    sandbox.set("1012", "0.gameMoney", 3000000000);
    enterAs("1012");
    EXPECT_TRUE(eyes.see("3000000000"));
}

TEST_F(HudInTheGame, countsTheJarDownByTheServersTime)
{
    sandbox.change(
        Sandbox::player, readJson(R"({"0":{"analytics":{"getGiftTime":"2015-03-05 06:00:00","getGiftTimes":1}}})"));
    ASSERT_TRUE(entersAs());
    // Part of the text is enough: this accepts 29:40 to 29:49, and after the minute's jump 28:40
    // to 28:49, so the seconds spent on entering don't matter.
    ASSERT_TRUE(eyes.waitFor("29:4", 9));
    sandbox.putForward(60); // as after slow frames
    EXPECT_TRUE(eyes.waitFor("28:4", 2));
}

TEST_F(HudInTheGame, givesTheFirstGiftOfADayAtOnce)
{
    sandbox.change(
        Sandbox::player, readJson(R"({"0":{"analytics":{"getGiftTime":"2015-03-05 23:50:00","getGiftTimes":2}}})"));
    ASSERT_TRUE(entersAs());
    // The sandbox's day begins at 06:00, and 18 hours and 5 minutes later it is 00:05. Just 15
    // minutes have passed since the gift of 23:50, but the date is new, so the jar is ready and
    // the count starts again at 1 instead of rising to 3.
    sandbox.putForward(18 * 3600 + 300); // 5 minutes after midnight
    ASSERT_TRUE(eyes.waitFor("领美酒", 2));
    tap("wine");
    EXPECT_EQ(own("0.analytics.getGiftTimes"), 1);
}

TEST_F(HudInTheGame, tellsWhatTheJarGaveAfterADoubleTap)
{
    ASSERT_TRUE(entersAs());
    ASSERT_TRUE(eyes.waitFor("领美酒", 2));
    const auto jar = eyes.findNamed("wine").value();
    finger.tap(jar);
    app.step(150);
    // This tap comes 150 ms after the first and must not open the cellar over the message about
    // the gift. The third, after a pause, counts as a new one.
    finger.tap(jar);
    EXPECT_TRUE(eyes.waitFor("药酒×1", 2));
    EXPECT_FALSE(isShown(ModuleName::cellarAlchemy));
    app.step(300);
    finger.tap(jar);
    app.step(500);
    EXPECT_TRUE(isShown(ModuleName::cellarAlchemy));
}

TEST_F(HudInTheGame, ignoresTheSecondTapOfADoubleTapOnReturn)
{
    ASSERT_TRUE(entersAs());
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::genList);
    app.step(1000);
    // The place is kept because the list closes with the first tap; the later ones fall on
    // whatever the HUD has at the same point.
    const auto place = eyes.find("返回").value();
    const auto tapsAndWaits = [&](double milliseconds) {
        finger.tap(place);
        app.step(milliseconds);
    };
    tapsAndWaits(150);
    tapsAndWaits(700);
    EXPECT_FALSE(isShown(ModuleName::genList) || isShown(ModuleName::expound));
    tapsAndWaits(700);
    EXPECT_TRUE(isShown(ModuleName::expound)); // what the amount of food means
}

TEST_F(HudInTheGame, opensTheSecondChapterWithAFilm)
{
    // Enough for the chapter's price of 100, which leaves the 4900 expected at the end.
    sandbox.change("1011", record({ { "0", record({ { "userMoney", 5000 } }) } }));
    enterAs("1011");
    finger.tap(topRight());
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(3000);
    eyes.save("hud-movie");
    EXPECT_TRUE(isShown(ModuleName::spbox));
    EXPECT_TRUE(SoundManager::getInstance().GetSoundState()) << "the film has changed the player's settings";
    // The film is still running after 3 seconds and must have ended by itself after 12.
    app.step(9000);
    EXPECT_FALSE(isShown(ModuleName::spbox));
    EXPECT_EQ(ConstInfo::getInstance().nowChapter, 1);
    EXPECT_EQ(own("0.userMoney"), 4900);
}

TEST_F(HudInTheGame, opensTheSecondChapterAlsoWhenTheFilmIsClosed)
{
    sandbox.change("1011", record({ { "0", record({ { "userMoney", 5000 } }) } }));
    enterAs("1011");
    finger.tap(topRight());
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(3000);
    pinch();
    EXPECT_FALSE(isShown(ModuleName::spbox));
    EXPECT_EQ(ConstInfo::getInstance().nowChapter, 1);
}

TEST_F(HudInTheGame, opensTheThirdChapterWithAPicture)
{
    const auto cities = record();
    // Fifteen more cities, numbered 46 to 60, together with isTwo bring up the offer of the third
    // chapter. The ingots and the food are set above its price of 500 and 20000.
    for (int id = 46; id <= 60; ++id)
        cities.set("city" + std::to_string(id), record({ { "id", id }, { "cid", id }, { "ctype", 0 } }));
    sandbox.change("1011",
        record({ { "0", record({ { "isTwo", 1 }, { "userMoney", 5000 }, { "foods", 90000 } }) },
            { "1", record({ { "citys", cities } }) } }));
    enterAs("1011");
    finger.tap(topRight());
    EXPECT_TRUE(eyes.see("500元宝，20000铜钱，20000粮草"));
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(2000);
    eyes.save("hud-third-chapter");
    EXPECT_TRUE(isShown(ModuleName::spbox));
    finger.tap({ 480, 320 });
    EXPECT_FALSE(isShown(ModuleName::spbox));
    EXPECT_EQ(ConstInfo::getInstance().nowChapter, 2);
}

TEST_F(HudInTheGame, letsAnExperiencedPlayerAskForTips)
{
    app.stage->resize(1280, 720);
    // The last gift must carry today's date, or the five gifts would count for an earlier day and
    // the jar would give another one.
    const auto now = BaseFun::GetDatebyFormat(app.clock.date().time, "y-m-d h:i:s", true);
    sandbox.change("1012",
        record({ { "0", record({ { "analytics", record({ { "getGiftTimes", 5 }, { "getGiftTime", now } }) } }) } }));
    enterAs("1012");
    EXPECT_FALSE(hasButton("mission"));
    tap("tip");
    EXPECT_TRUE(isShown(ModuleName::msgbox));
    closeMessage();
    app.step(9000);
    eyes.save("hud-experienced");
    tap("wine"); // all of the day's gifts have been taken
    EXPECT_TRUE(ears->opened.contains(ModuleName::cellarAlchemy));
    ASSERT_TRUE(eyes.tap("返回"));
    app.step(500);

    finger.tap({ 560, 20 });
    EXPECT_TRUE(ears->opened.contains(ModuleName::vip));
    View::getInstance().CleanUI({});
    app.step(100);
    finger.tap(topRight());
    app.step(1000);
    EXPECT_TRUE(isShown(ModuleName::runweb));
    eyes.save("hud-activity");
    View::getInstance().CleanUI({});

    sandbox.set("1012", "activities", nullptr); // it has ended
    // The client has to learn from the server that the activity is gone, so more than a minute
    // passes before the next tap.
    app.step(61000);
    finger.tap(topRight());
    app.step(1000);
    EXPECT_FALSE(isShown(ModuleName::runweb));
}

TEST_F(HudInTheGame, showsANewPlayerHisMissions)
{
    isKnownAs("1013");
    ASSERT_TRUE(passesTheStartScreen());
    ASSERT_TRUE(eyes.tap("进入游戏"));
    app.step(3000);
    ASSERT_TRUE(becomesALord());
    EXPECT_TRUE(ConstInfo::getInstance().isNewPlayer);
    eyes.save("hud-new");
    EXPECT_TRUE(hasButton("mission"));
}

}
}
