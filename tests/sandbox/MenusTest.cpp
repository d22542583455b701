/*
 * Walks through the game's menus by taps and checks where each button leads. MenuTaps presses the
 * buttons, a listener notes the module names that StartModule notices carry, and View tells
 * whether the screens are really open. The tests change the player's data in the sandbox before
 * they go to the map, and call listen only after it is reached, so modules opened on the way there
 * aren't noted.
 */
#include "WholeGameTest.h"

#include "app/BusinessType.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "services/Cookie.h"
#include "support/MenuTaps.h"
#include "toolkit/AddGuideMovie.h"

namespace game {
namespace {

/** A player for whom every menu is open. */
class Menus : public WholeGameTest {
protected:
    Menus()
    {
        isKnownAs("1001");
        // The 1 in guideRemember marks the clip of the capital's menu as seen, so it doesn't play
        // over the menus. Two tests set it to null to get the clip.
        sandbox.change("1001", readJson(R"({"0":{"isTwo":1,"vipLevel":0,"guideRemember":{"AdviserCapitalMenu":1},
                "analytics":{"firstTime":"2015-01-01 00:00:00"}},
                "4":{"getCityNum":3,"genTotalNum":30}})"));
    }

    /** The module that was opened since the last call, apart from those that the menus use themselves. */
    std::string opened()
    {
        // Takes the names out of the list, so each is told once. Several names are run together,
        // as in "shopmail", and then fail a comparison with a single one.
        std::string all;
        for (const auto& name : std::exchange(noted->names, {}))
            if (name != ModuleName::MsgLine && name != ModuleName::mainuibtn && name != ModuleName::spbox
                && name != ModuleName::msgbox)
                all += name;
        return all;
    }
    void listen()
    {
        auto& notices = Notice::getInstance();
        notices.AddListener(ModuleName::shell, ShellEventType::StartModule, handler(noted.get(), &Noted::add));
    }
    /** Whether the module's screen is open. Closes all screens afterwards. */
    bool wasShown(const std::string& module)
    {
        // The short step gives the screen time to open before View is asked.
        app.step(10);
        const bool isShown = View::getInstance().isShown(module);
        if (eyes.see("可以分类查看")) // the hint at the first opening of the list of generals
            eyes.tap("确定");
        View::getInstance().CleanUI({});
        app.step(500);
        return isShown;
    }

    struct Noted final : Object {
        void add(const NoticeEvent& notice) { names.push_back(notice.body.toText()); }
        std::vector<std::string> names;
    };

    const Ref<Noted> noted = make<Noted>();
    MenuTaps taps { finger };
};

TEST_F(Menus, leadEverywhereByTaps)
{
    ASSERT_TRUE(reachesTheMap());
    app.step(2000);
    listen();
    eyes.save("menu-map");
    for (const auto& [key, module] : { std::pair { "shop", "shop" }, { "genlist", "genlist" }, { "mail", "mail" },
             { "chatroom", "chatroom" }, { "group", "group" } }) {
        ASSERT_TRUE(taps.press(key)) << key;
        EXPECT_EQ(opened(), module);
        EXPECT_TRUE(wasShown(module)) << module;
    }

    Cookie::getInstance().cookie.set("mainUiButMultiPage", 1); // as the list does for many generals
    for (int entry = 0; entry < 5; ++entry) {
        ASSERT_TRUE(taps.press("genlist"));
        eyes.save("menu-generals");
        taps.pressEntry(entry);
        EXPECT_EQ(opened(), "genlist");
        EXPECT_TRUE(wasShown("genlist"));
    }

    taps.press("more");
    eyes.save("menu-more");
    taps.pressEntry(0);
    EXPECT_EQ(opened(), "userdetail");
    EXPECT_TRUE(wasShown("userdetail"));
    taps.press("more");
    taps.pressEntry(1);
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::runweb)) << "the forum";
    View::getInstance().hideUi(ModuleName::runweb);
    app.step(100);
    taps.press("more");
    taps.pressEntry(2);
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::systemSet));
    eyes.save("menu-settings");
    View::getInstance().hideUi(ModuleName::systemSet);
    app.step(100);
    taps.press("more");
    taps.pressEntry(3);
    app.step(300);
    eyes.save("menu-invitation");
    // Has to succeed, as the window would otherwise stay open over the menu that is pressed next.
    ASSERT_TRUE(eyes.tap("取消"));
    taps.press("more");
    taps.pressEntry(4);
    EXPECT_TRUE(eyes.see("剩余字数")) << "the form for a mail";
}

TEST_F(Menus, openTheCapital)
{
    sandbox.set("1001", "4.getCityNum", 4); // for the missions
    ASSERT_TRUE(reachesTheMap());
    app.step(2000);
    listen();
    struct Row {
        int column;
        std::vector<const char*> modules; // those of its list, or the column's own module
    };
    // Column 5 names citylist twice, because its first two rows lead to the same module.
    for (const auto& [column, modules] : std::vector<Row> { { 1, { "arena" } }, { 2, { "missions" } },
             { 3, { "drawLottery", "combineGens", "weaponExchange" } },
             { 4, { "collectgen", "Honour", "assess", "necromancy", "askforgod", "heroCollect" } },
             { 5, { "citylist", "citylist", "genlist", "gensControl" } } }) {
        const int rows = static_cast<int>(modules.size());
        for (int row = 0; row < rows; ++row) {
            ASSERT_TRUE(taps.press("Capital")) << modules[row];
            app.step(500);
            // Drops what was noted while the menu itself opened, so that the check below sees only
            // what the column leads to.
            opened();
            taps.pressColumn(column);
            app.step(100);
            eyes.save("capital-" + std::to_string(column));
            // A column with a single module opens it at the first press. With more, that press
            // unfolds a list and a second one picks the row: the last of column 4 is pressed as
            // (4, 5, 6).
            if (rows > 1)
                taps.pressColumn(column, row, rows);
            EXPECT_EQ(opened(), modules[row]);
            EXPECT_TRUE(wasShown(modules[row])) << modules[row];
            View::getInstance().hideUi(modules[row]);
        }
    }
}

TEST_F(Menus, explainTheCapitalOnce)
{
    // Null replaces the 1 from the fixture, so the clip counts as not yet seen.
    sandbox.change("1001", readJson(R"({"0":{"guideRemember":{"AdviserCapitalMenu":null}}})"));
    ASSERT_TRUE(reachesTheMap());
    app.step(2000);
    ASSERT_TRUE(taps.press("Capital"));
    app.step(500);
    const auto& clip = AddGuideMovie::getInstance();
    EXPECT_TRUE(clip.isPlay);
    eyes.save("capital-clip");
    // While the clip plays, the tap must not get through to the column, so the menu stays open.
    // After the skip, the same tap closes it.
    taps.pressColumn(1);
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::capitalMenu));
    finger.tap({ 890, 33 }); // skips
    EXPECT_FALSE(clip.isPlay);
    app.step(100);
    taps.pressColumn(1);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::capitalMenu));
    app.step(100);
    ASSERT_TRUE(taps.press("Capital"));
    // The clip has been shown once, so a second opening must go without it.
    EXPECT_FALSE(clip.isPlay);
}

/** The leak checker judges: the App ends while the clip plays. */
TEST_F(Menus, clipDoesNotKeepTheStageAlive)
{
    sandbox.change("1001", readJson(R"({"0":{"guideRemember":{"AdviserCapitalMenu":null}}})"));
    ASSERT_TRUE(reachesTheMap());
    app.step(2000);
    ASSERT_TRUE(taps.press("Capital"));
    app.step(500);
    // If the clip weren't playing at this point, the leak check at the end would prove nothing.
    ASSERT_TRUE(AddGuideMovie::getInstance().isPlay);
}

TEST_F(Menus, leadIntoTheWorldAndBack)
{
    ASSERT_TRUE(reachesTheMap());
    app.step(2000);
    ASSERT_TRUE(taps.press("Capital"));
    app.step(500);
    taps.pressColumn(0);
    app.step(300);
    EXPECT_EQ(MainUIBtn::getInstance().menu->curType(), "world2"); // of the second chapter
    eyes.save("menu-world");
    for (const auto* key : { "gz", "enemy", "fans", "gs", "Strategy", "groupEnemy", "my", "gift" }) {
        ASSERT_TRUE(taps.press(key)) << key;
        app.step(500);
        // Some of the lists may answer with a message that the player has no group; it is closed
        // before the next button is pressed.
        if (eyes.see("还没有加入帮派"))
            eyes.tap("确定");
        app.step(500);
    }
    // "gift" was pressed last, yet the type is still that of "my" before it. What shows that the
    // press worked is the request found in the sandbox.
    EXPECT_EQ(switchMainUi::getInstance().UserListType, "my");
    app.step(500);
    const auto asked = sandbox.asked();
    EXPECT_TRUE(std::any_of(asked.begin(), asked.end(),
        [](const Value& request) { return request["name"] == BusinessType::GetUserListGift; }));
    eyes.save("menu-gift");
    if (eyes.see("确定"))
        eyes.tap("确定");
    ASSERT_TRUE(eyes.tap("返回"));
    EXPECT_EQ(MainUIBtn::getInstance().menu->curType(), "mapMenu");
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::mainuimsg));
    EXPECT_TRUE(taps.press("shop"));
}

TEST_F(Menus, fillWideScreens)
{
    // Resized before the login, so the menus are first opened at the wide size.
    app.stage->resize(1280, 720);
    ASSERT_TRUE(reachesTheMap());
    app.step(2000);
    eyes.save("wide-map");
    ASSERT_TRUE(taps.press("Capital"));
    app.step(500);
    taps.pressColumn(4);
    app.step(100);
    eyes.save("wide-capital");
    taps.pressColumn(0);
    app.step(300);
    eyes.save("wide-world");
    EXPECT_TRUE(taps.press("gift"));
}

}
}
