/*
 * Drives the main menu through its orders, notices and taps, and checks which modules open, which
 * lists are prepared, and how buttons and badges look. The fixture sets up a player, and open()
 * lays out one set of buttons while order() sends a key as if a button had been chosen. Results
 * are read from recorded notices, from the shared switch objects that the opened lists use, and
 * from the pictures on the stage. Much of this state sits in singletons such as ConstInfo and
 * Cookie, so values are set before the notice that makes the menu look at them.
 */
#include "AlwaysThereTest.h"

#include "app/BusinessType.h"
#include "app/DoubleTapGuard.h"
#include "module/lists/citylist/stateswitch/switchCityDisplay.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/lists/userlist/stateswitch/UserListItem.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "runtime/input/Keyboard.h"
#include "services/Cookie.h"
#include "services/OperatorsAPI.h"
#include "support/MenuTaps.h"

namespace game {
namespace {

/** A player with three cities, the minimum for the capital's menu. */
class Menu : public AlwaysThereTest {
protected:
    Menu()
    {
        app.classes.add<CUi>("module.lists.genlist.ui.GenList"); // the real one needs generals to show
        app.classes.add<CUi>("module.arena.ui.arena"); // the real one needs a server
        Cookie::getInstance().cookie = record();
        Facade::getInstance().registerModule(ModuleName::mainuibtn);
        players()->UpData("7",
            readJson(R"({"0":{"vipLevel":0,"guideRemember":{"AdviserCapitalMenu":1}},"4":{"getCityNum":3}})"), "",
            false);
        // With 2 in this table, a player with 2 cities gets no capital button and one with 3 does,
        // which is why the fixture grants 3.
        giveTables(readJson(R"({"pubinfo":{"capitalMenuShow":2}})"));
        settings.isGameReady = true;
    }

    void open(const char* set)
    {
        // The set is chosen before the module starts, since the start lays out the buttons of the
        // set that is current then.
        state.setType(set);
        caller->StartModule(ModuleName::mainuibtn);
    }
    void order(const char* key) { caller->SetNotice(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, key); }
    /** What was recorded since the last call. */
    std::string noted()
    {
        std::string all;
        // Each body is followed by a space, so expected texts end in one too, and an empty result
        // means that nothing was recorded.
        for (const auto& body : bodies())
            all += body.toText() + " ";
        return all;
    }

    /** The picture at a button's corner; empty when there is none. */
    static std::string badge(int place)
    {
        // The badges follow one other child, hence the 1. The cast to a reference throws if
        // another kind of child stands there, so a changed order of children fails loudly instead
        // of reading as "no badge".
        const auto shown = MainUIBtn::getInstance().childAt(1 + place);
        const auto picture = dynamic_cast<Bitmap&>(*shown).picture;
        return shown->visible && picture ? picture->png() : "";
    }
    static std::string chatBadge() { return badge(0); }
    static std::string generalsBadge() { return badge(1); }
    static std::string mailBadge() { return badge(2); }
    void countMails(int count)
    {
        // The notice carries no number: the menu takes the count from the settings, so that has to
        // be written first.
        settings.msgNum = count;
        notice(ShellEventType::msgnumchange, {});
    }

    ConstInfo& settings = ConstInfo::getInstance();
    switchMainUi& state = switchMainUi::getInstance();
    MenuTaps taps { finger };
};

struct Opening {
    // The order key, and the modules it must start, in their order and each followed by a space as
    // noted() writes them. An empty text means that the key starts nothing.
    const char* key;
    const char* modules;
};
class MenuOrders : public Menu, public testing::WithParamInterface<Opening> { };

TEST_P(MenuOrders, openModules)
{
    listen(ModuleName::shell, ShellEventType::StartModule);
    order(GetParam().key);
    EXPECT_EQ(noted(), GetParam().modules);
}

// The index in front keeps the generated names distinct and never bare: the empty key, for
// instance, becomes "Key23".
INSTANTIATE_TEST_SUITE_P(Keys, MenuOrders,
    testing::Values(Opening { "genlist", "mainuibtn genlist " }, Opening { "MyGen", "mainuibtn genlist " },
        Opening { "gensall", "genlist " }, Opening { "allgens", "genlist " }, Opening { "citylist", "citylist " },
        Opening { "allcitys", "citylist " }, Opening { "groupEnemy", "userList mainuibtn " },
        Opening { "userList", "userList " }, Opening { "Map", "mainuibtn spbox map mainuimsg msgline " },
        Opening { "mail", "spbox mail " }, Opening { "chatroom", "chatroom " }, Opening { "shop", "shop " },
        Opening { "missions", "missions " }, Opening { "useraccount", "userdetail " }, Opening { "group", "group " },
        Opening { "systemset", "systemset " }, Opening { "tigerlist", "arena " },
        Opening { "Capital", "spbox capitalMenu " }, Opening { "Honour", "Honour " }, Opening { "more", "" },
        Opening { "lifeAndDeath", "" }, Opening { "get_gift", "" }, Opening { "bugReport", "" }, Opening { "", "" },
        Opening { "nonsense", "" }),
    [](const auto& info) { return "Key" + std::to_string(info.index) + info.param.key; });

TEST_F(Menu, chooseWhichGeneralsAreListed)
{
    const auto& generals = switchGenDisplay::getInstance().getItem();
    // Writes the filters as one text: nine digits in the order of the flags below, then the city
    // and master filters as JSON, then the key under which the sorting is saved.
    // "110011100[-1][-1]" thus has hideAppoint, hideWorking, hideMilitaryPost, showBatchRest and
    // showBatchPractice on, and an empty save key.
    const auto shown = [&](const char* key) {
        order(key);
        std::string flags;
        for (const bool flag : { generals.switch_hideAppoint, generals.switch_hideWorking,
                 generals.switch_hideNoWorking, generals.switch_hideCivilian, generals.switch_hideMilitaryPost,
                 generals.control_showBatchRest, generals.control_showBatchPractice, generals.control_showBatchPayToBut,
                 generals.control_showBanquetMinisters })
            flags += flag ? '1' : '0';
        return flags + writeJson(generals.switch_showCity) + writeJson(generals.switch_showMaster)
            + generals.sort_SaveKey;
    };
    // What an unset filter looks like in that text. It is computed, so the expectations don't
    // depend on how an absent value is written.
    const auto any = writeJson(Value());
    EXPECT_EQ(shown("genscivilian"), "110011100[-1][-1]");
    EXPECT_EQ(shown("gensmilitarypost"), "110101100[-1][-1]");
    EXPECT_EQ(shown("gensworking"), "101000010[-1][-1]");
    EXPECT_EQ(shown("gensother"), "110000000[-1][-2,-4]");
    EXPECT_EQ(shown("gensall"), "000001001[-1]" + any + "genList");
    EXPECT_EQ(shown("genlist"), "100001000[-1]" + any + "genList");
    EXPECT_EQ(shown("allgens"), "100000000" + any + any);
    EXPECT_EQ(generals.UID, "7");
}

TEST_F(Menu, sortGeneralsAsThePlayerDid)
{
    const auto& store = Cookie::getInstance().cookie;
    const auto& generals = switchGenDisplay::getInstance().getItem();
    // Taken before any order is sent, as the sorting to compare with when nothing usable is
    // stored.
    const auto usual = generals.sort_SortPowClass;
    order("genlist");
    EXPECT_EQ(generals.sort_SortPowClass, usual);
    EXPECT_TRUE(generals.sort_IsDescending);
    store.set("genListClass", "module.lists.genlist.api.conditionals::csort_ByLevel");
    store.set("genListDescending", false);
    order("genlist");
    EXPECT_EQ(generals.sort_SortPowClass, GenSort::csort_ByLevel);
    EXPECT_FALSE(generals.sort_IsDescending);
    // This list has no save key, so the stored ascending order must not reach it.
    order("gensworking");
    EXPECT_TRUE(generals.sort_IsDescending);
    // A stored name that no sorting has falls back to the usual one, while the stored direction is
    // still obeyed: the two are read independently.
    store.set("genListClass", "gone");
    order("gensall");
    EXPECT_EQ(generals.sort_SortPowClass, usual);
    EXPECT_FALSE(generals.sort_IsDescending);
}

TEST_F(Menu, listCitiesAndLords)
{
    const auto& cities = switchCityDisplay::getInstance();
    order("citylist");
    EXPECT_EQ(writeJson(cities.switch_showCityType), "[-1]");
    EXPECT_FALSE(cities.sort_SortPowClass.empty());
    order("allcitys");
    EXPECT_TRUE(cities.switch_showCityType.isAbsent());
    EXPECT_TRUE(cities.sort_SortPowClass.empty());

    listen(ModuleName::userList, "userlist");
    order("Strategy");
    const auto item = bodies().at(0)["item"];
    // The item stays in a variable of its own because this reference points into the object that
    // it holds.
    const auto& lords = *item.as<UserListItem>();
    EXPECT_EQ(lords.UID, "7");
    EXPECT_EQ(lords.userType, 32u);
    EXPECT_EQ(lords.noUserTipPicUrl, "res/showpic/userlist/userlist_strategy.png");
    EXPECT_FALSE(lords.sort_IsDescending);
    EXPECT_EQ(state.Type(), "world");
    EXPECT_EQ(state.UserListType, "Strategy");
}

TEST_F(Menu, countNoMailsBelowNothing)
{
    open("mapMenu");
    countMails(5);
    order("mail");
    // Five mails count as seen here, and taking 5 from the smallest int would leave the range of
    // int. The badge must stay empty instead of showing a huge number.
    countMails(std::numeric_limits<int>::min());
    EXPECT_EQ(mailBadge(), "");
}

TEST_F(Menu, countMailsThatNobodyHasSeen)
{
    open("mapMenu");
    countMails(5);
    EXPECT_NE(mailBadge(), "");
    order("mail");
    // The same count again means nothing new. With 5 seen, the 7 that follow make 2 new mails, and
    // opening the mail stores 7 as the count seen.
    countMails(5);
    EXPECT_EQ(mailBadge(), "");
    countMails(7);
    EXPECT_NE(mailBadge(), "");
    order("mail");
    EXPECT_EQ(settings.newMsgNum, 2);
    EXPECT_EQ(Cookie::getInstance().cookie["msgNum"], 7);

    // The seen count has to sink from 7 to 6 with the deletion. If it stayed at 7, the mail that
    // arrives next would bring the total back to 7 and pass for an old one.
    countMails(6); // one is deleted
    countMails(7);
    EXPECT_NE(mailBadge(), "") << "a new mail is hidden";
    View::getInstance().hideUi(ModuleName::mainuibtn);
    open("mapMenu");
    EXPECT_NE(mailBadge(), "") << "forgotten when the menu closes";

    // With 6 mails seen, 16 makes 10 new ones and 30 makes 24, which share one picture. 15 makes
    // 9, which has a picture of its own.
    countMails(16);
    const auto many = mailBadge();
    countMails(30);
    EXPECT_EQ(mailBadge(), many);
    countMails(15);
    EXPECT_NE(mailBadge(), many);

    notice(ShellEventType::RelogGame, {});
    EXPECT_EQ(state.msgNum, 0);
}

TEST_F(Menu, showWhatIsNewOnItsButtons)
{
    open("mapMenu");
    EXPECT_EQ(chatBadge() + generalsBadge(), "");
    caller->SetNotice(ModuleName::mainuibtn, newpersonmsg);
    EXPECT_NE(chatBadge(), "");
    ASSERT_TRUE(taps.press("chatroom"));
    EXPECT_EQ(chatBadge(), "");
    // The press really opened the chat room, so it is closed again before the next button is
    // tried.
    View::getInstance().hideUi(ModuleName::chatroom);
    app.step(100);

    settings.workFinishMan = 2;
    notice(ShellEventType::msgnumchange, {});
    EXPECT_NE(generalsBadge(), "");
    countMails(12);
    eyes.save("menu-badges");
    ASSERT_TRUE(taps.press("genlist"));
    EXPECT_EQ(generalsBadge(), "");
    // The world's set has no button for generals, so a waiting count must not leave a badge
    // floating where that button stands on the map.
    settings.workFinishMan = 2;
    open("world");
    EXPECT_EQ(generalsBadge(), "") << "on a button that is not there";
}

TEST_F(Menu, standAtTheRightEdgeOnTheMapAndFillTheBarInTheWorld)
{
    open("mapMenu");
    EXPECT_EQ(taps.button("Capital")->x, 840);
    EXPECT_EQ(taps.button("shop")->x, 720);
    EXPECT_EQ(taps.button("more")->x, 530);
    EXPECT_EQ(taps.button("more")->y, taps.button("shop")->y + 10);
    // Chosen before opening, so the menu must mark this button by itself. A marked button stands
    // 10 higher than its neighbours, which the comparisons of y below rely on.
    state.UserListType = "gz";
    open("world");
    EXPECT_EQ(taps.button("my")->x, 17);
    EXPECT_EQ(taps.button("gift")->x, 17 + 7 * 117);
    EXPECT_FALSE(taps.button("shop")->isOnStage());
    EXPECT_EQ(taps.button("gz")->y, taps.button("my")->y - 10);

    ASSERT_TRUE(taps.press("gift"));
    // Pressing the gift leaves the mark where it was, because the gift opens no list that could be
    // the current one.
    EXPECT_EQ(taps.button("gz")->y, taps.button("my")->y - 10);
    ASSERT_TRUE(taps.press("my"));
    EXPECT_EQ(taps.button("gz")->y, taps.button("my")->y + 10);
    open("mapMenu");
    open("world");
    EXPECT_EQ(taps.button("gz")->y, taps.button("my")->y + 10) << "not marked when the player comes back";
    // The list before "my" comes back as "gz", although the gift was pressed between the two.
    MainUIBtn::getInstance().menu->UnResetType(false, true);
    EXPECT_EQ(state.UserListType, "gz") << "the gift is no list";
}

TEST_F(Menu, tellTheGuidesOfANewPlayerWhereButtonsAre)
{
    // Turns the notices to the guides into text such as "add shop ". The first 24 characters of
    // logicName are a fixed prefix and are cut off; a shorter name would make substr throw.
    // Notices without a dspKey name no button and are skipped.
    const auto areas = [&] {
        std::string all;
        for (const auto& body : bodies())
            if (body["dspKey"])
                all += body["logicName"].toText().substr(24) + " " + body["dspKey"].toText() + " ";
        return all;
    };
    listen(ModuleName::AllGuides, "allguides");
    settings.isNewPlayer = true;
    open("mapMenu");
    eyes.save("menu-new");
    EXPECT_TRUE(taps.button("MyGen"));
    EXPECT_FALSE(taps.button("genlist"));
    EXPECT_EQ(areas(), "add shop ");
    settings.isNewPlayer = false;
    // The two steps of open() are written out because the flag has to change between them: the set
    // is chosen as for an old player, but the module starts for a new one. The guide then gets the
    // new button and is told to drop the shop it knew.
    state.setType("mapMenu");
    settings.isNewPlayer = true;
    caller->StartModule(ModuleName::mainuibtn);
    EXPECT_EQ(areas(), "add genlist delete shop ");
}

TEST_F(Menu, showTheCapitalOnceThereAreCities)
{
    struct Case {
        Value cities;
        bool isShown;
    };
    for (const auto& [cities, isShown] : { Case { 2, false }, Case { 3, true }, Case { nullptr, false } }) {
        players()->UpData("7", cities, "4.getCityNum");
        // Going to the world and back makes the menu lay out the map's buttons anew with the
        // changed count.
        open("world");
        open("mapMenu");
        EXPECT_EQ(taps.press("Capital"), isShown) << cities.toText();
        View::getInstance().hideUi(ModuleName::capitalMenu);
        app.step(10);
    }
}

TEST_F(Menu, dropDownListsOfButtons)
{
    OperatorsAPI::getInstance().cfgData
        = readJson(R"({"BtnConData":{"more":[{"name":"x","key":"activationcode"}],"shop":[{"name":"y","key":"y"}]}})");
    open("mapMenu");
    listen(ModuleName::mainuibtn, MainUiEventType::MainUiOrder);
    taps.press("genlist");
    EXPECT_FALSE(taps.dropDown());
    EXPECT_EQ(noted(), "genlist ");

    // With this setting a press opens a list under the button and sends no order. Before it, the
    // same press sent "genlist" at once.
    Cookie::getInstance().cookie.set("mainUiButMultiPage", 1);
    taps.press("genlist");
    ASSERT_TRUE(taps.dropDown());
    EXPECT_EQ(taps.dropDown()->btnData().size(), 5u);
    taps.press("more");
    ASSERT_TRUE(taps.dropDown());
    EXPECT_EQ(taps.dropDown()->btnData().size(), 4u);
    taps.press("more");
    EXPECT_TRUE(taps.dropDown()) << "a double tap opens it once";
    // Clears the memory of the last tap, so the next press counts as a deliberate one and closes
    // the list, which the quick second press above must not do.
    single<DoubleTapGuard>().forget();
    taps.press("more");
    EXPECT_FALSE(taps.dropDown());
    single<DoubleTapGuard>().forget();
    taps.press("more");
    ASSERT_TRUE(taps.dropDown());
    // A tap beside the list closes it without choosing anything, so still no order has been
    // recorded since the setting was changed.
    finger.tap({ 100, 100 });
    EXPECT_FALSE(taps.dropDown());
    EXPECT_EQ(noted(), "");

    taps.press("more");
    taps.pressEntry(2);
    EXPECT_FALSE(taps.dropDown());
    EXPECT_EQ(noted(), "systemset ");
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::systemSet));
}

TEST_F(Menu, redeemInvitationCodes)
{
    Keyboard keyboard { app.stage };
    // Opens the box, focuses its field, types and confirms. The confirming loop ends as soon as
    // the box is gone, so a second tap can't hit whatever lies behind it.
    const auto type = [&](const char* text) {
        order("activationcode");
        app.step(100);
        finger.tap({ 480, 324 });
        keyboard.type(text);
        for (int taps = 0; taps < 2 && View::getInstance().isShown(ModuleName::spbox); ++taps)
            eyes.tap("确定"); // the first only ends the typing
    };
    // The reply reports an error and yet carries an update, which must reach the player's data all
    // the same.
    server.setReply(readJson(R"({"msg":"err","update":["0|userMoney|9"]})"));
    // Empties the record of requests, so that what is asked from here on stems from the codes
    // alone.
    server.asked();
    type("");
    EXPECT_TRUE(server.asked().empty());
    // Only letters and digits may be sent: the dash, the space and the Chinese character are
    // dropped, which leaves "ab1". The empty code before sent no request at all.
    type("ab-1 邀");
    app.step(300);
    const auto asked = server.asked();
    ASSERT_EQ(asked.size(), 1u);
    EXPECT_EQ(asked[0]["type"], BusinessType::UseActivationCode);
    EXPECT_EQ(asked[0]["info"]["invitationCode"], "ab1");
    EXPECT_EQ(players()->GetUserData("7", "0.userMoney"), "9");
}

}
}
