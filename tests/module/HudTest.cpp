/*
 * Checks the bar of resources and buttons that lies over the game, and the offers of new chapters
 * that belong to it. The fixture fills the tables, the player's data and the server's reply;
 * open() hands over the tables and shows the HUD. After that a test changes data, taps a named
 * button or moves the clock, and looks at one of three results: the modules opened, the requests
 * sent, or the pixels of an area. Reading the modules or the requests uses them up, so each read
 * tells only what is new.
 */
#include "AlwaysThereTest.h"

#include "module/mainuimsg/constInfo/MainUIMsgNames.h"
#include "module/mainuimsg/rules/ChapterOffer.h"
#include "module/mainuimsg/ui/MainUIMsg.h"
#include "module/shop/stateswitch/switchShop.h"
#include "services/Cookie.h"
#include "support/ApplicationFolder.h"

namespace game {
namespace {

using Changes = std::vector<std::pair<const char*, Value>>;

// Starts with all four missions done, few resources, 10 days of play and one city. Tests that need
// something else change it before open().
class Hud : public AlwaysThereTest {
protected:
    Hud()
    {
        app.classes.add<CUi>("module.cellarAlchemy.ui.CellarAlchemy"); // the real one would ask the server
        Cookie::getInstance().init();
        Cookie::getInstance().saveCurrentUid("s1", "7", "");
        ConstInfo::getInstance().isLogin = true;
        tables.set("pubinfo",
            record({ { "getGiftInterval", 30 }, { "getGiftMaxTimes", 2 }, { "maxAdviserNum", 0 }, { "CITYNUM", 10 },
                { "canOwnCityNumArr", list({ 3, 9, 30 }) } }));
        tables.set("newPlayerMission", record({ { "num", 4 } }));
        change("0",
            record({ { "foods", 100 }, { "gameMoney", 100 }, { "userMoney", 500 }, { "vipLevel", 0 }, { "isTwo", 0 },
                { "analytics", record({ { "days", 10 } }) } }));
        change("1", record({ { "citys", record({ { "city0", record({ { "ctype", 0 } }) } }) } }));
        change("4", record({ { "getCityNum", 1 }, { "mission", missions(4) } }));
        server.setReply(record({ { "msg", "ok" } }));
    }

    void open()
    {
        giveTables(tables);
        server.setReply(record({ { "msg", "ok" } }));
        caller->StartModule(ModuleName::mainuimsg);
        app.step(500);
        // Listening begins only now, so that the start of the HUD itself doesn't show up in
        // opened().
        listen(ModuleName::shell, ShellEventType::StartModule);
    }
    void openAnew()
    {
        // A HUD that is built anew shows its numbers at once, without a run. That makes it the
        // measure for where a run should have ended.
        View::getInstance().hideUi(ModuleName::mainuimsg, true);
        caller->StartModule(ModuleName::mainuimsg);
        app.step(500);
    }

    static void change(const std::string& path, const Value& value) { players()->UpData("7", value, path); }
    static Value missions(int done)
    {
        // The first entries are the ones done: missions(2) gives true, true, false, false.
        return record({ { "newPlayerMission", list({ done > 0, done > 1, done > 2, done > 3 }) } });
    }
    static bool isShown(const char* module) { return View::getInstance().isShown(module); }
    /** The modules that were opened since the last call. */
    std::string opened()
    {
        std::string modules;
        for (const auto& module : bodies())
            modules += module.toText();
        return modules;
    }

    /** The pixels of the HUD there. */
    std::string look(const Rectangle& area)
    {
        Picture screen(960, 640, false), part(area.width, area.height, false);
        // Only the HUD is drawn, not the stage, so a box or screen above it doesn't change the
        // result. The strip gives 625 * 50 * 4 = 125000 bytes, and two looks are equal only if
        // every pixel is.
        screen.draw(MainUIMsg::getInstance());
        part.copyPixels(screen, area, {});
        return { reinterpret_cast<const char*>(part.pixels()), std::size_t(part.width) * part.height * 4 };
    }
    bool hasButton(const char* name) { return eyes.findNamed(name).has_value(); }
    // Throws if no such button is on the screen, which fails the test at once instead of tapping
    // at a wrong place.
    void tap(const char* name) { finger.tap(eyes.findNamed(name).value()); }
    /** The types of the requests since the last call, after their answers. */
    std::string asked()
    {
        // The answers need this time to arrive. Each type is followed by a space, which is why the
        // tests expect "600 " and not "600".
        app.step(100);
        std::string types;
        for (const auto& form : server.asked())
            types += form["type"].toText() + " ";
        return types;
    }
    /** What a tap on the gift's button does. */
    std::string tapWine()
    {
        app.step(300); // the second tap of a double tap doesn't count
        tap("wine");
        // Either the tap has opened the cellar, which is closed again to leave the HUD free for
        // the next tap, or it has sent a request, whose type is returned.
        if (opened() != ModuleName::cellarAlchemy)
            return asked();
        View::getInstance().hideUi(ModuleName::cellarAlchemy, true);
        return "cellar";
    }
    void goAway(double seconds)
    {
        notice(ShellEventType::NativeApplicationEvt_ORDER, ShellEventType::NativeApplicationEvt_DEACTIVATE);
        // Only the date jumps, and no frame runs in between, as when a device sleeps. Whatever has
        // to be right afterwards must be worked out from the date, not from counted frames.
        app.clock.setDate({ app.clock.date().time + seconds * 1000 });
        notice(ShellEventType::NativeApplicationEvt_ORDER, ShellEventType::NativeApplicationEvt_ACTIVATE);
    }

    static constexpr Rectangle strip { 0, 0, 625, 50 };
    static constexpr Rectangle hint { 470, 16, 26, 24 };
    static constexpr Rectangle adviser { 0, 420, 100, 85 }; // the adviser's ring, without the name
    static constexpr double minute = 60000;
    // The handle is const, but its fields can be set. open() passes them on, so a test has to edit
    // them before.
    const Value tables = record();
};

TEST_F(Hud, letsNumbersRunToTheirNewValues)
{
    open();
    const auto before = look(strip);
    change("0.gameMoney", 5000);
    app.step(70);
    // Compared by == inside EXPECT_TRUE, since EXPECT_EQ would print both pictures byte by byte
    // when they differ.
    EXPECT_TRUE(look(strip) == before);
    app.step(600);
    const auto between = look(strip);
    EXPECT_FALSE(between == before);
    // The new target lies on the other side of the number shown, so the run has to turn round: it
    // was climbing from 100 to 5000 and must now end at exactly 12.
    change("0.gameMoney", 12); // while the first animation is running
    app.step(1500);
    const auto after = look(strip);
    EXPECT_FALSE(after == between);
    openAnew();
    EXPECT_TRUE(look(strip) == after) << "the run has ended beside its value";
}

TEST_F(Hud, offersIngotsToWhoHasFew)
{
    open();
    const auto none = look(hint);
    // Anything that differs from the look at 500 ingots counts as the hint, so the number's run
    // must be over before the look; hence the 1500 ms.
    const auto hintAt = [&](int ingots) {
        change("0.userMoney", ingots);
        app.step(1500);
        return look(hint) != none;
    };
    EXPECT_TRUE(hintAt(99));
    EXPECT_TRUE(hintAt(5));
    EXPECT_FALSE(hintAt(100));
    EXPECT_TRUE(hintAt(99));
    EXPECT_FALSE(hintAt(100));
    // No check is made at this number. What matters is that the hint comes and goes correctly
    // after the wide number has been there.
    change("0.userMoney", 1234567); // this number covers the hint's place
    app.step(1500);
    EXPECT_TRUE(hintAt(99));
    EXPECT_FALSE(hintAt(100));
    // With 99 ingots the hint was shown at 10 days of play; at 3 days the same amount must not
    // bring it.
    change("0.analytics.days", 3);
    EXPECT_FALSE(hintAt(99));
}

TEST_F(Hud, tellsMoreAboutWhatIsTapped)
{
    open();
    const std::pair<Point, const char*> areas[] { { { 80, 20 }, ModuleName::expound },
        { { 250, 20 }, ModuleName::expound }, { { 420, 20 }, ModuleName::shop }, { { 560, 20 }, ModuleName::vip },
        { { 172, 20 }, "" } };
    for (const auto& [point, module] : areas) {
        finger.tap(point);
        EXPECT_EQ(opened(), module) << point.x;
        View::getInstance().hideUi(module);
        app.step(10);
    }
    EXPECT_EQ(switchShop::getInstance().propType, 2);
    // asked() has not been called since the first tap, so this covers the requests of all five
    // points, above all the last one, which opens nothing.
    EXPECT_EQ(asked().find("122"), std::string::npos) << "the level is not raised";
}

TEST_F(Hud, keepsItsTouchesFromTheMap)
{
    open();
    struct Map final : Object {
        void press() { ++presses; }
        int presses = 0;
    };
    const auto map = make<Map>();
    app.stage->onPress.add(handler(map.get(), &Map::press));
    // This place has no action of its own, yet the HUD must still swallow the tap, or the map
    // below would react to it.
    finger.tap({ 172, 20 });
    tap("wine");
    EXPECT_EQ(map->presses, 0);
    finger.tap({ 480, 300 });
    EXPECT_EQ(map->presses, 1);
}

TEST_F(Hud, givesGiftsInTheirTime)
{
    open();
    EXPECT_EQ(tapWine(), "600 ");
    // The reply changes no gift data, so the gift is still to be had and a second tap must ask
    // again. A button that stayed blocked after its first request would send nothing.
    EXPECT_EQ(tapWine(), "600 ") << "the answer must free the button";

    // One of two gifts is taken, and the next is due 30 minutes after 06:00. At 29 minutes the
    // button still leads to the cellar, and one minute later it asks for the gift.
    change("0.analytics", record({ { "getGiftTime", "2015-03-05 06:00:00" }, { "getGiftTimes", 1 } }));
    EXPECT_EQ(tapWine(), "cellar");
    goAway(0.2); // the same second
    app.step(29 * minute);
    EXPECT_EQ(tapWine(), "cellar");
    app.step(minute);
    EXPECT_EQ(tapWine(), "600 ");

    // The interval is over, so now only the count holds the gift back: 2 taken of 2 allowed. Going
    // away for 18 hours at about 06:30 leads to 00:30 of the next day, when the count no longer
    // applies.
    change("0.analytics.getGiftTimes", 2);
    EXPECT_TRUE(eyes.see("酒窖"));
    EXPECT_EQ(tapWine(), "cellar");
    goAway(18 * 3600);
    EXPECT_TRUE(eyes.see("领美酒")) << "it is another day";
    EXPECT_EQ(tapWine(), "600 ");
}

TEST_F(Hud, waitsHalfAnHourWithoutAnInterval)
{
    // An interval of 0 must not mean a gift at any time: half an hour is used instead, with the
    // cellar at 29.5 minutes and the gift at 30.5.
    tables["pubinfo"].set("getGiftInterval", 0);
    open();
    change("0.analytics", record({ { "getGiftTime", "2015-03-05 06:00:00" }, { "getGiftTimes", 1 } }));
    app.step(29.5 * minute);
    EXPECT_EQ(tapWine(), "cellar");
    app.step(minute);
    EXPECT_EQ(tapWine(), "600 ");
}

TEST_F(Hud, fillsTheAdvisersRingAfterATip)
{
    open();
    const auto full = look(adviser);
    tap("tip");
    EXPECT_EQ(asked(), "777 ");
    const auto empty = look(adviser);
    EXPECT_FALSE(empty == full);
    // Looks partway and after 30.5 seconds: the ring must be neither empty nor full first, and
    // exactly as before the tip at the end.
    app.step(15000);
    EXPECT_FALSE(look(adviser) == empty);
    EXPECT_FALSE(look(adviser) == full);
    app.step(15500);
    EXPECT_TRUE(look(adviser) == full);

    tap("tip");
    asked();
    // The same wait with the game in the background: 10 seconds are too short, but 40 in all fill
    // the ring, though no frame has run.
    goAway(10);
    EXPECT_FALSE(look(adviser) == full);
    goAway(30);
    EXPECT_TRUE(look(adviser) == full);
}

TEST_F(Hud, letsNewPlayersAskTheAdviserAgainAndAgain)
{
    // With the fixture's 0 the first tip already empties the ring; with 2 it must stay full.
    tables["pubinfo"].set("maxAdviserNum", 2);
    open();
    const auto full = look(adviser);
    tap("tip");
    EXPECT_EQ(asked(), "777 ");
    EXPECT_TRUE(look(adviser) == full);
}

TEST_F(Hud, showsMissionsUntilTheyAreDone)
{
    change("4.mission", missions(1));
    open();
    EXPECT_TRUE(hasButton("mission"));
    EXPECT_FALSE(hasButton("tip"));
    tap("mission");
    EXPECT_EQ(asked(), "777 ");
    // With one of four done, three are left. The next look at this place must differ when only two
    // are.
    const auto three = look({ 70, 480, 35, 35 });
    change("4.mission", missions(2));
    EXPECT_FALSE(look({ 70, 480, 35, 35 }) == three);
    change("4.mission", missions(4));
    EXPECT_FALSE(hasButton("mission"));
    EXPECT_TRUE(hasButton("tip"));

    // Off comes first, so the second round proves that the button returns. Setting the cookie
    // alone does nothing here; the HUD reads it when it is told to.
    for (const bool isOn : { false, true }) {
        Cookie::getInstance().cookie.set("mainuiyushan", isOn ? 1 : 0);
        MainUIMsg::getInstance().ShowYuShanByCookie();
        EXPECT_EQ(hasButton("tip"), isOn);
    }
}

TEST_F(Hud, opensWithoutTheFanThatWasSwitchedOff)
{
    Cookie::getInstance().cookie.set("mainuiyushan", 0);
    change("4.mission", missions(4));
    open();
    EXPECT_FALSE(hasButton("tip"));
}

TEST_F(Hud, showsTheLatestActivity)
{
    const auto picture = [](std::uint32_t color) { return Picture(90, 90, false, color).png(); };
    server.server.answer("old", picture(0xFFFF0000));
    server.server.answer("new", picture(0xFF00FF00));
    // The first picture is kept back until the second has been asked for, so the answers arrive in
    // the wrong order. The HUD must then keep the picture of the latest activity.
    server.server.hold("old");
    open();
    const Rectangle corner { 870, 0, 90, 90 };
    const auto none = look(corner);
    const auto tell = [&](const std::string& address) {
        ConstInfo::getInstance().activities = record({ { "ico", address }, { "atype", 3 } });
        notice(ShellEventType::activitiesChange, {});
    };
    tell(server.server.address("old"));
    tell(server.server.address("new"));
    server.server.letGo("old");
    app.step(500);
    const auto green = look(corner);
    EXPECT_FALSE(green == none);
    // The third byte of a pixel is its red, as blue comes first: 255 in the old picture, 0 in the
    // new one.
    EXPECT_EQ(std::uint8_t(green[2]), 0) << "the old picture has come late";
    // An address without a picture must clear the corner, not leave the picture of the activity
    // before.
    tell(server.server.address("missing"));
    app.step(500);
    EXPECT_FALSE(look(corner) == green);

    listen(ModuleName::runweb, "RunwebOrder");
    ConstInfo::getInstance().head = "http://127.0.0.1:9/";
    finger.tap({ 900, 40 });
    // The record also holds the modules opened earlier, so the order is looked for at its end.
    // Only the fixed parts of the address are compared; what follows k=0. and info= is left open.
    const auto address = bodies().back()["url"].toText();
    EXPECT_TRUE(address.starts_with("http://127.0.0.1:9/tocb.php?k=0.")) << address;
    EXPECT_NE(address.find("&type=666&uid=7&mark=today&info="), address.npos) << address;
}

// `offer` is the chapter that should be offered, or 0 for none, and `chapter` is the one the
// player has reached. `settings` are laid over the common pubinfo.
struct Situation {
    const char* name;
    int offer;
    int chapter = 0;
    std::vector<int> cities = { 0, 0, 0 }; // their types
    Value settings = record();
};

class ChapterOffers : public Hud, public testing::WithParamInterface<Situation> { };

TEST_P(ChapterOffers, dependOnTheCities)
{
    const auto& situation = GetParam();
    // The rule needs no screen: it gets the data directly, so open() is not called and the tables
    // are used as the fixture made them.
    HudData data { record({ { "isTwo", situation.chapter } }), record(), record(), tables["pubinfo"], record() };
    for (std::size_t id = 0; id < situation.cities.size(); ++id)
        data.cities.set("city" + std::to_string(id), record({ { "ctype", situation.cities[id] } }));
    for (const auto& [key, value] : situation.settings.fields())
        data.pubinfo.set(key, value);
    EXPECT_EQ(ChapterOffer::nextChapter(data), situation.offer);
    // Hiding lasts for the day only. One day later, 86400000 ms, the same data must bring the same
    // offer as before.
    ChapterOffer::hideToday();
    EXPECT_EQ(ChapterOffer::nextChapter(data), 0);
    app.clock.setDate({ app.clock.date().time + 86400000 });
    EXPECT_EQ(ChapterOffer::nextChapter(data), situation.offer);
}

// The number of cities of type 0 must be exactly the entry for the current chapter in 3, 9, 30. So
// 0, 2, 0, 3, 0 counts as three and passes, while two or four cities fail, and so does a single
// city of type 1. After the last chapter nothing is offered even if the number fits. Only a 0 in
// isCanOpenChapterTwo forbids the offer; null does not.
INSTANTIATE_TEST_SUITE_P(Situations, ChapterOffers,
    testing::Values(Situation { "Complete", 1 }, Situation { "OthersDontCount", 1, 0, { 0, 2, 0, 3, 0 } },
        Situation { "OneIsLeft", 0, 0, { 0, 0, 0, 1 } }, Situation { "TooFew", 0, 0, { 0, 0 } },
        Situation { "TooMany", 0, 0, { 0, 0, 0, 0 } },
        Situation { "SecondChapter", 2, 1, { 0, 0, 0, 0, 0, 0, 0, 0, 0 } },
        Situation { "LastChapter", 0, 2, { 0, 0, 0 }, record({ { "canOwnCityNumArr", list({ 3, 3, 3 }) } }) },
        Situation { "NotAllowed", 0, 0, { 0, 0, 0 }, record({ { "isCanOpenChapterTwo", 0 } }) },
        Situation { "Allowed", 1, 0, { 0, 0, 0 }, record({ { "isCanOpenChapterTwo", 1 } }) },
        Situation { "NotForbidden", 1, 0, { 0, 0, 0 }, record({ { "isCanOpenChapterTwo", nullptr } }) }),
    [](const auto& info) { return info.param.name; });

class NewChapters : public Hud {
protected:
    static void order(const Value& order)
    {
        Notice::getInstance().SetNotice(ModuleName::mainuimsg, CmdMainUIMsgName::MainUIMsgName, order);
    }
    static void agree(int chapter)
    {
        // Posts what the message box would send for its button with index 1, so no box has to be
        // opened and tapped.
        order(record({ { "type", "MsgBoxCallBack" }, { "btnSltIndex", 1 },
            { "param", list({ CmdMainUIMsgName::openChapterTwoOK, chapter }) } }));
    }
};

TEST_F(NewChapters, tellWhatTheyCost)
{
    open();
    const auto pubinfo = proxy<ProxyFixedData>(ShellProxyName::FixedData)->GetFixedData("pubinfo.data");
    // The amounts are ingots, coins and food in this order. A minus sign is dropped, so -100 reads
    // as 100, and zeros are left out; with three zeros only the question remains.
    const std::pair<Value, const char*> costs[] { { list({ -100, 0, 5000 }), "花费100元宝，5000粮草，" },
        { list({ 0, 2000, 0 }), "花费2000铜钱，" }, { list({ 0, 0, 0 }), "是否开启第二章" } };
    for (const auto& [cost, text] : costs) {
        // The tables were handed over in open(), so the price is changed in the record that the
        // proxy gives out.
        pubinfo.set("openSePageNeedNew", cost);
        order(record({ { "type", CmdMainUIMsgName::openChapterTwo }, { "openChapter", 1 } }));
        EXPECT_TRUE(eyes.see(text)) << text;
        finger.tap({ 40, 30 });
        app.step(300); // a double tap wouldn't close the next question
    }
}

TEST_F(NewChapters, beginOnlyWhenTheServerAgrees)
{
    const ApplicationFolder withoutFiles;
    open();
    const auto answer = [&](const char* says, int chapter) {
        // The refusal carries the same update as the consent, so `msg` alone decides. The reply
        // has to be set before agree(), which sends the request.
        server.setReply(record({ { "msg", says }, { "update", list({ "0|isTwo|" + std::to_string(chapter) }) } }));
        agree(chapter);
        app.step(1000);
        EXPECT_FALSE(isShown(ModuleName::spbox)) << "something covers the game for ever";
        return ConstInfo::getInstance().nowChapter;
    };
    EXPECT_EQ(answer("err", 1), 0);
    EXPECT_EQ(answer("ok", 1), 1);
    EXPECT_EQ(answer("ok", 2), 2);
}

TEST_F(NewChapters, endWithTheLogin)
{
    open();
    agree(1);
    app.step(1000);
    EXPECT_TRUE(isShown(ModuleName::spbox));
    // Everything is cleared away while the spbox is still shown. The second that follows gives
    // anything still running the chance to bring it or the HUD back, which must not happen.
    View::getInstance().CleanUI({ .force = true, .allLayers = true });
    app.step(1000);
    EXPECT_FALSE(isShown(ModuleName::spbox));
    EXPECT_FALSE(isShown(ModuleName::mainuimsg));
}

}
}
