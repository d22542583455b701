/*
 * Walks through the game's screens against a sandbox server and checks that open screens stay
 * right while their data change underneath. Many cases open a screen, change the player on the
 * server, and then call loseReplies(), which makes the client fetch its data again. What the
 * screen shows, or what a tap on it does, is then compared with the new state. Others push changes
 * directly with UpData, let time pass in the sandbox, or have the server fail. Screens are chosen
 * partly through shared switch objects, which have to be set before the screen is opened, and
 * pinch() clears the screens between steps.
 */
#include "sandbox/PacedWalk.h"

#include "app/BusinessType.h"
#include "app/baseInfo.h"
#include "module/allocatedproperty/stateswitch/allocated.h"
#include "module/challengeActive/stateswitch/switchChallenge.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/details/userdetail/stateswitch/switchUserDetail.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/lists/citylist/stateswitch/switchCityDisplay.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/map/ui/CMap.h"
#include "module/shop/stateswitch/switchShop.h"
#include "services/Split.h"
#include "services/Utilities.h"

#include <regex>

namespace game {

namespace {

class OpenScreens : public PacedWalk<1000> {
protected:
    void post(const char* module, const char* notice, const Value& body = {})
    {
        Notice::getInstance().SetNotice(module, notice, body);
        app.step(1000);
    }
    void choose(const char* menuKey) { post(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, menuKey); }
    void open(const char* module) { post(ModuleName::shell, ShellEventType::StartModule, module); }
    /** The server makes the client fetch all its data again. */
    void fetchAnew()
    {
        post(ModuleName::shell, ShellEventType::ActOrder,
            list({ "refobj|0", "refobj|1", "refobj|2", "refobj|3", "refobj|4", "refobj|5" }));
    }

    /** The server changes much of what screens show, differently in each round, and all replies about it are lost. */
    void loseOrders(int round)
    {
        // Fills the marks in with numbers of the round. In round 1, @ becomes 2 and # becomes 11,
        // so "500@" reads 5002 and "g10#" is g1011. @ runs from 1 to 5 and differs between
        // neighbouring rounds, so each round really changes the figures; # grows steadily, so each
        // round adds another god and sets another general to null.
        const auto changes = [&](const std::string& text) {
            return readJson(BaseFun::ReplaceString({ "@", "#" }, { 1 + round % 5, 10 + round }, text));
        };
        sandbox.change("shared", changes(R"({"guilds":{"1_7":{"level":@,"integrated":500@}}})"));
        sandbox.change(Sandbox::player, changes(R"({
            "0":{"gameMoney":12345@,"userMoney":77@,"foods":5432@,"renown":9@,"vipLevel":@,"saoDangTimes":@,
                "analytics":{"continuousLogin":@},"myGodData":{"freeTimes":@,"godData":{"god#":"2030-01-01 00:00:00"}}},
            "1":{"citys":{"city0":{"level":1@,"life":111@,"pNum":444@,"moneyTaxLevel":@,"cellarLv":@,"alchemyLv":@},
                "city3@":{"ctype":0,"masterID":"2001"}}},
            "2":{"jjcNum":@,"gens":{"g10#":null,"g0":{"level":2@,"attack":55@,"life":7@,"loyalty":5@,"mer":999@},
                "g1":{"level":2@,"urplus":90@}}},
            "3":{"props":{"p13":{"number":4@},"p450":{"number":@},"p250":{"number":1@},"p15":{"number":7@}}},
            "4":{"collects":[@],"honors":[@],"genTotalNum":4@},
            "8":{"actWarRecord":{"s3":{"cycleNum":@,"lastS":1425535300}},"backG":{"g4001":{"level":2@}},
                "activity":{"choujiang":{"jifen":77@}}}})"));
        loseReplies();
    }
    void loseReplies()
    {
        // Reports the replies to two kinds of order as lost. The pause afterwards gives the client
        // time to fetch the data and redraw.
        for (const int type : { BusinessType::group_dispatchMoney1, BusinessType::necromancy_buy })
            Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::LostReply, type);
        app.step(3000);
    }
    void dragUp(double distance)
    {
        finger.press({ 400, 500 });
        // Moves in ten timed steps, so that a list follows the finger as in a real drag and
        // doesn't see one jump.
        for (int step = 1; step <= 10; ++step) {
            finger.move({ 400, 500 - distance * step / 10 });
            app.step(70);
        }
        finger.release({ 400, 500 - distance });
    }
    /** All that can be read, with the same sign for every clock and every digit of a countdown. */
    std::multiset<std::string> readings() const
    {
        // Time passes between two readings, so "12:34" and "12:30" must both read "0". A lone ":"
        // among the texts means a countdown drawn digit by digit, and only then are single digits
        // levelled too; otherwise they are real figures that must be compared.
        static const std::regex clock(".*[0-9]:[0-9][0-9].*"), digit("[0-9]");
        const auto texts = eyes.texts();
        const bool hasCountdown = std::ranges::count(texts, ":");
        std::multiset<std::string> all;
        for (const auto& text : texts)
            all.insert(std::regex_match(text, clock) || (hasCountdown && std::regex_match(text, digit)) ? "0" : text);
        return all;
    }
};

TEST_F(OpenScreens, showWhatLostRepliesHaveChanged)
{
    using Steps = std::vector<std::string>;
    const auto menu = [this](const char* key) { return [this, key] { choose(key); }; };
    const auto screen = [this](const char* module, const Steps& steps = {}) {
        // The returned function copies its module and steps, because it runs long after this
        // helper has returned, and twice for each screen.
        return [this, module, steps] {
            open(module);
            for (const auto& step : steps) // a text or a control's name
                if (const auto control = eyes.findNamed(step))
                    tapAt(*control);
                else
                    EXPECT_TRUE(taps({ step })) << step;
        };
    };
    const auto shop = [&](int page, int tab) {
        return [this, page, tab] {
            // The page and tab are shared state that survives closing, so they are set anew for
            // each opening.
            switchShop::getInstance().moduleType = page;
            switchShop::getInstance().propType = tab;
            open(ModuleName::shop);
        };
    };
    const std::function<void()> openings[] {
        [] {}, // the map and all that lies over it
        screen(ModuleName::askforgod),
        menu(MainUiEventType::Btn_Type_GensAll),
        menu(MainUiEventType::Btn_Type_GensCivilian),
        menu(MainUiEventType::Btn_Type_Citylist),
        menu(MainUiEventType::Btn_Type_AllCitys),
        menu(MainUiEventType::Btn_Type_Enemy),
        menu(MainUiEventType::Btn_Type_Useraccount),
        screen(ModuleName::genDetails),
        screen(ModuleName::genDetails, { "技能" }),
        screen(ModuleName::genDetails, { "详情" }),
        shop(switchShop::goods, switchShop::equipment),
        shop(switchShop::goods, switchShop::offers),
        shop(switchShop::myItems, switchShop::consumables),
        screen(ModuleName::cityDetail),
        screen(ModuleName::assignedAttribute),
        screen(ModuleName::cellarAlchemy),
        screen(ModuleName::cellarAlchemy, { "丹炉" }),
        screen(ModuleName::collectgen),
        screen(ModuleName::Honour),
        screen(ModuleName::heroCollect),
        screen(ModuleName::assess),
        screen(ModuleName::arena),
        screen(ModuleName::drawLottery),
        screen(ModuleName::drawLottery, { "积分兑换" }),
        screen(ModuleName::weaponExchange),
        screen(ModuleName::weaponExchange, { "装备升级" }),
        screen(ModuleName::gensControl),
        screen(ModuleName::combineGens),
        screen(ModuleName::necromancy),
        screen(ModuleName::challenge),
        screen(ModuleName::group),
        screen(ModuleName::group, { "points" }),
        screen(ModuleName::mail),
        screen(ModuleName::chatroom),
        screen(ModuleName::systemSet),
    };
    // These show none of the player's data, or close with their orders.
    std::set<std::string> checked { ModuleName::sliceheader, ModuleName::msgbox, ModuleName::progress,
        ModuleName::appointment, ModuleName::capitalMenu, ModuleName::expound, ModuleName::spbox, ModuleName::clickring,
        ModuleName::runweb, ModuleName::useraccount, ModuleName::fight, ModuleName::ShowPicture, ModuleName::MsgLine,
        ModuleName::getWorld, ModuleName::SliceAdvise, ModuleName::fightHandle, ModuleName::batchList,
        ModuleName::Missions, ModuleName::vip, ModuleName::example };

    // One entry for each listed city, because income arriving between the two readings would look
    // like a stale screen.
    for (const int city : { 0, 1, 2, 4, 27, 28, 29, 31, 32, 33, 34, 35 }) // no taxes come in meanwhile
        sandbox.set(Sandbox::player, "1.citys.city" + std::to_string(city) + ".timeRe", 9999);
    sandbox.set(Sandbox::player, "0.guideRemember.AdviserSkill", 1); // no tutorial
    ASSERT_TRUE(entersAs());
    choose(MainUiEventType::Btn_Type_GensAll);
    ASSERT_TRUE(taps({ "确定" })); // a hint that shows only once
    pinch();
    switchCityDetail::getInstance().cityid = list({ "city0" });
    switchCityDetail::getInstance().UID = Sandbox::player;
    allocated::getInstance().gid = "g1";
    switchGenDetails::getInstance().clearStyle();
    int round = 0;
    for (const auto& openAgain : openings) {
        switchChallenge::getInstance().cityID = "city32";
        openAgain();
        // Asked while the screens are still open; after the pinch the list would no longer name
        // them.
        const auto modules = View::getInstance().GetCurrentActiveUI();
        loseOrders(++round);
        // The open screen is read after the data have changed beneath it. Then it is closed and
        // opened from scratch with the same data, and both readings have to match.
        const auto shown = readings();
        pinch();
        openAgain();
        app.step(4000); // until passing hints are gone
        std::vector<std::string> stale;
        // Lists texts that only one of the readings has, from either side. It needs sorted input,
        // which multisets give, and it counts repeats, so a figure shown twice before and once
        // afterwards is reported as well.
        std::ranges::set_symmetric_difference(shown, readings(), std::back_inserter(stale));
        EXPECT_TRUE(stale.empty()) << BaseFun::join(modules, ", ")
                                   << " shows something else when opened again: " << BaseFun::join(stale, " | ");
        pinch();
        checked.insert(modules.begin(), modules.end());
    }
    // Catches gaps in the list of openings: a module that has a ui but was neither opened above
    // nor exempted makes this fail until someone adds it.
    for (const auto& [module, row] : baseInfo::MODULE_MAP())
        EXPECT_TRUE(row.ui.empty() || checked.contains(module)) << "add an opening of " << module;
}

TEST_F(OpenScreens, keepWhatThePlayerHasChosenAndTyped)
{
    const auto type = [&](Point field, const char* text) {
        tapAt(field);
        // The tap has to focus an input field first. If something else has the focus, the cast
        // throws, so the text can't go astray unnoticed.
        dynamic_cast<InputField&>(*app.stage->focus()).type(text);
    };
    const auto tapNamed = [&](const char* name) { tapAt(eyes.findNamed(name).value()); };
    const auto scroll = [&] { dragUp(200); };
    // Each entry names a screen and does something there that lives only in the client: a tab, a
    // sorting, a scroll position, a mark or an unfinished text.
    const std::pair<const char*, std::function<void()>> cases[] {
        { ModuleName::group,
            [&] {
                tapNamed("points"), tapAt({ 200, 300 });
            } },
        { ModuleName::group,
            [&] {
                tapNamed("edit"), type({ 480, 300 }, "half a notice");
            } },
        { ModuleName::mail,
            [&] {
                tapNamed("gameMaster"), type({ 480, 300 }, "half a letter");
            } },
        { ModuleName::userDetail,
            [&] {
                type({ 100, 370 }, "half a name");
            } },
        { ModuleName::cityList,
            [&] {
                tapAt({ 750, 20 }), scroll(); // sorted by taxes
            } },
        { ModuleName::cellarAlchemy, scroll },
        { ModuleName::necromancy, [&] { taps({ "关注" }); } },
        { ModuleName::challenge, [&] { taps({ "演义" }), tapNamed("next"); } },
        { ModuleName::drawLottery, [&] { taps({ "积分兑换" }); } },
        { ModuleName::shop,
            [&] {
                tapAt({ 100, 250 });
            } },
        { ModuleName::arena, // marks generals in the list
            [&] {
                tapAt({ 380, 530 });
                tapNamed("removeMygen");
                tapAt({ 380, 530 });
                tapAt({ 300, 200 });
            } },
    };
    const auto picture = [&] {
        const auto drawn = make<Picture>(960, 640, false);
        Canvas(*drawn, {}).drawContent(*app.stage);
        // The clocks run on between the two pictures, so their area is blanked in both.
        drawn->fill({ 0, 510, 300, 80 }, 0); // the clocks
        return drawn;
    };
    ASSERT_TRUE(entersAs());
    switchUserDetail::getInstance().getItem().UID = Sandbox::player;
    switchCityDisplay::getInstance().UID = Sandbox::player;
    for (const auto& [module, act] : cases) {
        switchChallenge::getInstance().cityID = "city32";
        open(module);
        app.step(3000);
        act();
        app.step(3000);
        const auto before = picture();
        // No data were changed here, so a single differing pixel means that the fetch has undone
        // something the player did.
        loseReplies();
        const auto after = picture();
        EXPECT_TRUE(std::equal(before->pixels(), before->pixels() + 960 * 640, after->pixels())) << module;
        pinch();
    }
}

/** The order before was carried out, though its reply was lost. */
TEST_F(OpenScreens, askAgainWhenThePriceHasChangedUnderTheQuestion)
{
    // In the first row, cellar level 1 costs 粮草500. The lost order lifts it to 2, so the question
    // must come again with 粮草1000. The empty point in the city's row is never used, since that
    // button is found by its name.
    const struct {
        const char* module;
        Point button;
        const char* price;
        const char* level; // which the lost order has raised
        const char* nextPrice;
        const char* yes = "确定";
    } cases[] {
        { ModuleName::cellarAlchemy, { 810, 90 }, "粮草500", "1.citys.city29.cellarLv", "粮草1000" },
        { ModuleName::cellarAlchemy, { 810, 150 }, "2000铜钱", "1.citys.city28.cellarLv", "5000铜钱" },
        { ModuleName::cityDetail, {}, "木材×10、石料×5", "1.citys.city0.scientificLevelUp", "木材×20" },
        { ModuleName::askforgod, { 880, 612 }, "本次免费", "0.myGodData.freeTimes", "元宝，是否请神？", "不再提示" },
    };
    sandbox.set(Sandbox::player, "0.myGodData", readJson(R"({"freeTime":"2015-03-05 01:00:00","freeTimes":1})"));
    sandbox.set(Sandbox::player, "1.citys.city29.cellarLv", 1);
    ASSERT_TRUE(entersAs());
    switchCityDetail::getInstance().cityid = list({ "city0" });
    switchCityDetail::getInstance().UID = Sandbox::player;
    for (const auto& [module, button, price, level, nextPrice, yes] : cases) {
        open(module);
        tapAt(eyes.findNamed("scientificUp").value_or(button));
        ASSERT_TRUE(eyes.see(price)) << module;
        // Raises the level on the server by one, as the lost order would have done, while the
        // question with the old price is still open.
        sandbox.set(Sandbox::player, level, own(level).toInt() + 1);
        loseReplies();
        // The first yes was given to an outdated price, so it must only bring up the new one. The
        // second yes accepts that price and ends the questions.
        ASSERT_TRUE(taps({ yes }));
        EXPECT_TRUE(eyes.see(nextPrice)) << module;
        ASSERT_TRUE(taps({ yes }));
        EXPECT_FALSE(eyes.see(nextPrice)) << module;
        pinch();
    }
}

/** The question also says how much of the material the player has, and the answer to the last order may change it. */
TEST_F(OpenScreens, dontAskAgainAtTheSamePrice)
{
    sandbox.set(Sandbox::player, "1.citys.city29.cellarLv", 1);
    ASSERT_TRUE(entersAs());
    open(ModuleName::cellarAlchemy);
    tapAt({ 810, 90 });
    ASSERT_TRUE(eyes.see("现有60份"));
    // The stock falls from 60 to 59 and so the wording of the question changes, but not its price.
    // One yes has to be enough.
    post(ModuleName::shell, ShellEventType::UpData, list({ "3|props.p250.number|59" }));
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_FALSE(shows(ModuleName::msgbox));
}

/** Much has happened since the screens were opened. */
TEST_F(OpenScreens, nameTheFiguresOfTheMomentOfTheTap)
{
    sandbox.set(Sandbox::player, "0.guideRemember.AdviserSkill", 1); // no tutorial
    sandbox.set(Sandbox::player, "8.backG", readJson(R"({"g7":{"id":20,"level":1}})"));
    sandbox.set(Sandbox::player, "1.citys.city29.pNum", 0);
    ASSERT_TRUE(entersAs());

    CMap::getInstance().clickCity("city29");
    // The city was opened with 0 people. The upgrade must go by the number that has arrived since,
    // not by the one from the opening.
    post(ModuleName::shell, ShellEventType::UpData, list({ "1|citys.city29.pNum|99999" }));
    ASSERT_TRUE(taps({ "升级" }));
    EXPECT_TRUE(eyes.see("升级城池需要"));
    pinch();

    switchGenDetails::getInstance().clearStyle();
    switchGenDetails::getInstance().gid = list({ "g1046" });
    open(ModuleName::genDetails);
    // Puts the sandbox forward by one day of 86400 seconds. Of the two days, a little less than
    // one is left, which reads as 23 hours.
    sandbox.putForward(86400);
    tapAt({ 60, 175 }); // the mark of his injury, which lasts two days
    EXPECT_TRUE(eyes.see("还要23小时"));
    pinch();

    open(ModuleName::necromancy);
    // The level arrives when the screen is already open, and the offer made after the tap must
    // name level 12 with its discount.
    post(ModuleName::shell, ShellEventType::UpData, list({ "0|vipLevel|12" }));
    tapAt({ 100, 300 });
    ASSERT_TRUE(taps({ "招魂" }));
    EXPECT_TRUE(eyes.see("VIP12享6.4折，只需700铜钱"));
    pinch();

    switchChallenge::getInstance().cityID = "city32";
    open(ModuleName::challenge);
    ASSERT_TRUE(taps({ "首领" }));
    tapAt(eyes.findNamed("next").value());
    ASSERT_TRUE(eyes.see("夜袭粮营"));
    // Seven hours later the event that was still to come is running, so the challenge must start
    // without a message that holds the player back.
    sandbox.putForward(7 * 3600); // it has begun
    ASSERT_TRUE(taps({ "挑战" }));
    EXPECT_FALSE(shows(ModuleName::msgbox));
}

TEST_F(OpenScreens, countTheFreePrayersOfANewVipLevel)
{
    ASSERT_TRUE(entersAs());
    open(ModuleName::askforgod);
    ASSERT_TRUE(eyes.see("今日还可免费2次"));
    // The open screen has to count again by itself: 2 free prayers become 3 without reopening it.
    post(ModuleName::shell, ShellEventType::UpData, list({ "0|vipLevel|5" }));
    EXPECT_TRUE(eyes.see("今日还可免费3次"));
}

TEST_F(OpenScreens, askAgainHowToPayWhenASetHasBeenRaised)
{
    ASSERT_TRUE(entersAs());
    open(ModuleName::heroCollect);
    ASSERT_TRUE(taps({ "江东二乔", "开启", "花费500铜钱" }));
    // The set is opened on the server while the player still looks at the price of 500 copper.
    // Confirming must therefore ask once more, now for 10元宝, and only the second yes raises the
    // set from level 1 to 2.
    sandbox.set(Sandbox::player, "4.heroCollect.d0", readJson(R"({"isOpen":1,"lv":1})"));
    loseReplies();
    ASSERT_TRUE(taps({ "确定" }) && eyes.see("花费10元宝") && taps({ "确定" }));
    EXPECT_TRUE(eyes.see("江东二乔(LV2)"));
}

TEST_F(OpenScreens, leaveNoListScrolledBeyondItsEnd)
{
    ASSERT_TRUE(entersAs());
    switchCityDisplay::getInstance().UID = Sandbox::player;
    open(ModuleName::cityList);
    for (int drag = 0; drag < 3; ++drag) {
        dragUp(400);
        app.step(1000);
    }
    // Leaves just two cities while the list is scrolled far down. The list has to return to its
    // shorter range, or the tap near the top would hit empty space and open no city.
    for (const auto& [key, city] : sandbox.get(Sandbox::player, "1.citys").fields())
        if (key != "city0" && key != "city1")
            sandbox.set(Sandbox::player, "1.citys." + key.toText(), {});
    loseReplies();
    tapAt({ 400, 100 });
    EXPECT_TRUE(shows(ModuleName::cityDetail));
}

/** The server may carry an order out long after the client has given up, and fetched the data anew. */
TEST_F(OpenScreens, showWhatTheServerHasDoneLate)
{
    ASSERT_TRUE(entersAs());
    open(ModuleName::group);
    tapAt(eyes.findNamed("points").value());
    loseReplies();
    // The level changes only after the client has fetched its data, so that fetch still saw the
    // old one. The open screen must learn of it later without any tap; at level 4 it offers level
    // 5.
    sandbox.set("shared", "guilds.1_7.level", 4);
    app.step(30000);
    EXPECT_TRUE(eyes.see("帮派升到5级"));
}

/** What a screen fetches for itself must not end the action whose question is open. */
TEST_F(OpenScreens, letThePlayerAnswerTheQuestionThatIsOpen)
{
    // As Unix time, 2e9 lies in the year 2033, so the curse doesn't run out by itself.
    sandbox.set(Sandbox::player, "0.analytics.hasCursed", record({ { "endTime", 2e9 } }));
    ASSERT_TRUE(entersAs());
    choose(MainUiEventType::Btn_Type_Useraccount);
    tapAt({ 100, 150 });
    // The data are fetched while the question is open. The yes that follows must still carry out
    // its action, which shows in the mark being gone.
    loseReplies();
    ASSERT_TRUE(eyes.see("驱除") && taps({ "确定" }));
    EXPECT_FALSE(eyes.findNamed("curseMark"));
    pinch();
    open(ModuleName::necromancy);
    tapAt({ 100, 300 });
    ASSERT_TRUE(taps({ "斩杀" }));
    // Counts on the server, not on the screen, so the difference of exactly one proves that the
    // order was carried out, and only once.
    const auto released = [&] { return sandbox.get(Sandbox::player, "8.backG").size(); };
    const auto before = released();
    loseReplies();
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_EQ(released(), before - 1);
}

TEST_F(OpenScreens, keepTheMarksOnGeneralsWhenAnotherIsGone)
{
    ASSERT_TRUE(entersAs());
    open(ModuleName::arena);
    tapAt({ 380, 530 });
    tapAt(eyes.findNamed("removeMygen").value());
    tapAt({ 380, 530 });
    tapAt({ 300, 200 });
    // Removes a general on the server after the marks were set. The fetch rebuilds the list
    // without him, and the remaining marks must still make a choice that can be confirmed.
    sandbox.set(Sandbox::player, "2.gens.g1002", {});
    loseReplies();
    ASSERT_FALSE(own("2.gens.g1002"));
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_FALSE(shows(ModuleName::genList));
}

/** Each lost reply has all the player's data fetched. */
TEST_F(OpenScreens, dontAskForeverForWhatTheServerCannotGive)
{
    ASSERT_TRUE(entersAs());
    // Queues far more failures than the client should ever use up, so this request can't succeed
    // while time passes.
    for (int time = 0; time < 200; ++time)
        sandbox.answer(BusinessType::honour, 500);
    choose(MainUiEventType::Btn_Type_Useraccount);
    // Drops the requests made so far, so that only those of the long wait are counted.
    sandbox.asked();
    app.step(60000);
    int fetches = 0;
    for (const auto& request : sandbox.asked())
        fetches += request["name"] == BusinessType::GETINFO_USER;
    // Since each lost reply leads to a fetch of everything, a client that retried without limit
    // would go far beyond 3 in this time.
    EXPECT_LE(fetches, 3);
}

TEST_F(OpenScreens, workOnWhenTheirDataAreFetchedAnew)
{
    ASSERT_TRUE(entersAs());
    const struct {
        const char* menuKey;
        Point tap;
        const char* shows;
    } cases[] {
        { MainUiEventType::Btn_Type_GensCivilian, { 400, 325 }, "赏赐" },
        { MainUiEventType::Btn_Type_Citylist, { 700, 25 }, "襄阳" },
        { MainUiEventType::Btn_Type_Shop, { 80, 160 }, "出售" },
    };
    for (const auto& [menuKey, tap, shows] : cases) {
        choose(menuKey);
        // The fetch falls between opening and tapping, so the tap meets a screen whose data have
        // been replaced and must still find something that works.
        fetchAnew();
        tapAt(tap);
        EXPECT_TRUE(eyes.see(shows)) << shows;
        pinch();
    }
}

TEST_F(OpenScreens, theArenaKeepsItsTeamWhenThatIsFetchedAnew)
{
    ASSERT_TRUE(entersAs());
    open(ModuleName::arena);
    fetchAnew();
    // This place answers with "removeMygen" only if the team is still there after the fetch.
    tapAt({ 500, 530 });
    EXPECT_TRUE(eyes.findNamed("removeMygen"));
}

TEST_F(OpenScreens, theArenaTellsNoOpponentsFromNoAnswer)
{
    ASSERT_TRUE(entersAs());
    // A bare 500 stands for a request that failed, a record with a null returndata for an answer
    // without opponents. The two must lead to different texts, so that a bad connection isn't
    // taken for an empty arena.
    for (const auto& [answer, text] :
        { std::pair(Value(500), "网络连接失败"), { record({ { "returndata", nullptr } }), "暂时没有对手" } }) {
        sandbox.answer(BusinessType::Arena_myrank, answer);
        open(ModuleName::arena);
        EXPECT_TRUE(eyes.see(text)) << text;
        pinch();
    }
}

TEST_F(OpenScreens, aBatchEndsWithTheLogin)
{
    ASSERT_TRUE(entersAs());
    post(ModuleName::genList, "logicprocesscontroller",
        readJson(
            R"({"logicName":"lorq_dict@searchGen","start":1,"selectGens":["g1020","g1021","g1022","g1023","g1024"]})"));
    app.step(300); // the next general is still queued
    // Drops what the batch has asked until now. Whatever is recorded later was sent after the
    // login ended, and no further order to start work may be among it.
    sandbox.asked();
    post(ModuleName::shell, ShellEventType::ErrorOrder);
    app.step(3000);
    for (const auto& request : sandbox.asked())
        EXPECT_NE(request["name"], BusinessType::Gen_StartWork);
}

}

}
