/*
 * Plays through the pages of a city, the list of generals and the lord's card in the whole game,
 * and checks a few of their rules directly. The CityDetailWalk tests prepare the sandbox, enter
 * the game, act by taps or posted notices, and then look at three things: the screen, the requests
 * that reached the server, and the records on either side. Requests pile up until they are read,
 * so a test calls sandbox.asked() to drop the old ones before the step it wants to examine. The
 * CityDetailRules tests need no running game and work on small JSON values.
 */
#include "sandbox/WholeGameTest.h"

#include "app/BusinessType.h"
#include "app/ModuleName.h"
#include "module/citydetail/rules/cityRules.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/citydetail/ui/cityDetail.h"
#include "module/details/userdetail/rules/ShownLord.h"
#include "module/details/userdetail/rules/vipOffers.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/lists/genlist/ui/GenList.h"
#include "module/map/ui/CMap.h"
#include "module/shell/lookUps.h"
#include "runtime/input/Clipboard.h"
#include "support/MenuTaps.h"
#include "words/words.h"

namespace game {

namespace {

// Prices as formulas whose names between @ signs are replaced by numbers. Two tests share them, so
// a change here shifts the amounts expected in both.
Value vipSettings()
{
    return readJson(R"json({"vpd":2,"vipKeeyTime":30,"maxVipLv":4,"maxVipUpPct":0.5,"maxVipKeepPct":0.25,
        "vipFormula":{"vipLvupCost":"@vpd@*(@vipKeeyTime@*@b@-@a@*@day@)","vipLvupRebate":"@maxVipUpPct@*@b@/@maxVipLv@",
        "vipKeepCost":"@vpd@*@vipKeeyTime@*@a@","vipKeepRebate":"@maxVipKeepPct@*@a@/@maxVipLv@"}})json");
}

class CityDetailWalk : public WholeGameTest {
protected:
    void post(const char* module, const char* notice, const Value& body)
    {
        Notice::getInstance().SetNotice(module, notice, body);
        app.step(500);
    }
    // The page takes its city from the switchCityDetail singleton, so the three fields must be set
    // before StartModule is posted. They keep their values afterwards, which is why all three are
    // written each time.
    void open(const Value& keys, int index = 0, const std::string& uid = Sandbox::player)
    {
        auto& wanted = switchCityDetail::getInstance();
        wanted.cityid = keys;
        wanted.cityIndex = index;
        wanted.UID = uid;
        post(ModuleName::shell, ShellEventType::StartModule, ModuleName::cityDetail);
    }
    static bool isShown(const char* module = ModuleName::cityDetail) { return View::getInstance().isShown(module); }
    // Returns false when the text isn't there, so it also serves as a question. The 700 ms pass in
    // either case.
    bool tap(const std::string& text)
    {
        const bool isThere = eyes.tap(text, 2);
        app.step(700);
        return isThere;
    }
    bool tapNamed(const std::string& name)
    {
        const auto place = eyes.findNamed(name);
        if (place)
            finger.tap(*place);
        app.step(700);
        return place.has_value();
    }
    /** Picks the general in the list's first row, and returns that general's key. */
    std::string pickFirst()
    {
        // The text "no list" matches no general, so a test fails at its comparison instead of
        // reading the first row of a list that isn't open.
        if (!isShown(ModuleName::genList))
            return "no list";
        // The key is read before the tap, because the list may close at once. Lists that allow
        // several choices stay open and need 确定 as well.
        const auto key = generalKey(GenList::getInstance().rows()[0]->genDataObj["gid"]);
        finger.tap({ 400, 85 });
        app.step(700);
        if (isShown(ModuleName::genList))
            tap("确定");
        return key;
    }
    /** The parameters of the requests of a type since the last call, for any type. */
    std::vector<std::string> sent(int type)
    {
        // Parameters come back as JSON text, so expected strings must agree in the order of their
        // fields too.
        std::vector<std::string> infos;
        for (const auto& request : sandbox.asked())
            if (request["name"] == type)
                infos.push_back(writeJson(request["info"]));
        return infos;
    }
    // Compares whole texts: "11500" must stand alone and isn't found inside a longer one.
    bool seeExactly(const std::string& text) { return std::ranges::count(eyes.texts(), text) > 0; }
    // For "city29" and {"pNum":5000} this builds {"1":{"citys":{"city29":{"pNum":5000}}}}. The
    // fields must be a complete JSON object.
    void setCity(const std::string& key, const char* fields)
    {
        sandbox.change(Sandbox::player, readJson(R"({"1":{"citys":{")" + key + "\":" + fields + "}}}"));
    }
    void openCard()
    {
        MenuTaps taps(finger);
        taps.press("more");
        app.step(300);
        taps.pressEntry(0);
        app.step(1000);
    }
};

TEST_F(CityDetailWalk, upgradesACityAndSpeedsItUp)
{
    setCity("city29", R"({"pNum":5000})");
    ASSERT_TRUE(entersAs());
    const auto tapInPopUp = [&](const char* label) {
        CMap::getInstance().clickCity("city29");
        return tap(label);
    };
    ASSERT_TRUE(tapInPopUp("升级"));
    EXPECT_TRUE(eyes.see("升级城池需要2000铜钱、600粮草，耗时20分钟"));
    tap("取消");
    EXPECT_EQ(cityRecord(29)["status"], 0);
    EXPECT_FALSE(isShown()) << "the map stays";
    ASSERT_TRUE(tapInPopUp("详情"));
    EXPECT_FALSE(eyes.findNamed("next"));
    eyes.save("city-own");
    tapNamed("updatecity");
    // Drops the requests made so far, so the count after 确定 covers the upgrade alone.
    sandbox.asked();
    tap("确定");
    EXPECT_EQ(sent(BusinessType::CITY_UP_OR_MONEY).size(), 1u) << "one preview for all changes of a reply";
    EXPECT_FALSE(eyes.findNamed("updatecity"));
    eyes.save("city-upgrading");

    // Ten of the twenty minutes pass on the server, and then a little more in the game. Somewhat
    // less than ten minutes remain, which is shown as 9.
    sandbox.putForward(600);
    app.step(1000);
    ASSERT_TRUE(tapNamed("updateSpeedUp"));
    EXPECT_TRUE(eyes.see("还需约9分钟")) << "as the clock beside it says";
    eyes.save("city-speedUp");
    // Thirty minutes are more than the rest of the upgrade, so it is finished at once and the
    // level rises.
    tap("30分钟");
    tap("确定");
    EXPECT_EQ(sent(BusinessType::CITY_UP_OR_MONEY).at(0), R"({"cityid":"29","accelerate":30,"getTax":0})");
    EXPECT_TRUE(eyes.see("LV5"));
}

TEST_F(CityDetailWalk, countsDownForTheCityThatShows)
{
    setCity("city29", R"({"timeRe":40})");
    ASSERT_TRUE(entersAs());
    open(list({ "city29", "city3", "city34" }));
    tapNamed("next");
    // The tax of city29 falls due after 40 seconds, while the next city is on the page. Its button
    // must not turn up there.
    app.step(45000);
    EXPECT_FALSE(eyes.findNamed("getTax")) << "that of the city before";
    EXPECT_TRUE(eyes.see("攻打"));
    eyes.save("city-foreign");
    tapNamed("next");
    EXPECT_TRUE(eyes.see("讨伐"));
    eyes.save("city-bandits");

    // The notice names section, path and value, separated by bars, and sets the timer of a city
    // that isn't on the page. Going on from the last of three cities leads back to the first,
    // which must count down from the new 2 and not from the old 40.
    post(ModuleName::shell, ShellEventType::UpData, list({ "1|citys.city29.timeRe|2" }));
    tapNamed("next");
    EXPECT_EQ(switchCityDetail::getInstance().cityIndex, 0);
    EXPECT_FALSE(eyes.findNamed("getTax"));
    app.step(2000);
    eyes.save("city-tax");
    sandbox.asked();
    ASSERT_TRUE(tapNamed("getTax"));
    EXPECT_EQ(sent(BusinessType::CITY_TAX), std::vector<std::string> { R"({"cityArr":[29]})" });
}

TEST_F(CityDetailWalk, aWarStopsTheTimerOfTheTax)
{
    setCity("city29", R"({"timeRe":5,"isWar":1})");
    ASSERT_TRUE(entersAs());
    open(list({ "city29" }));
    // The timer of 5 seconds has long run out, so it is isWar that keeps the button away.
    app.step(9000);
    EXPECT_FALSE(eyes.findNamed("getTax"));
}

TEST_F(CityDetailWalk, aSwipeTurnsThePageAndPressesNothing)
{
    ASSERT_TRUE(entersAs());
    open(list({ "city0", "city29", "city3" }));
    const auto swipe = [&](Point from, double way) {
        finger.press(from);
        // The way is covered in ten moves of 40 ms, for example 30 at a time for 300, as a finger
        // would do it. The three seconds afterwards let the page come to rest before the index is
        // read.
        for (int step = 1; step <= 10; ++step) {
            finger.move({ from.x + way * step / 10, from.y });
            app.step(40);
        }
        finger.release({ from.x + way, from.y });
        app.step(3000);
        return switchCityDetail::getInstance().cityIndex;
    };
    EXPECT_EQ(swipe({ 700, 500 }, -100), 0) << "too short";
    // The swipe begins on a button, which must not be pressed by it. To the left leads on from 0
    // to 1, to the right leads back, and from 0 to the right goes round to the last, 2.
    EXPECT_EQ(swipe(*eyes.findNamed("setdefense"), -300), 1);
    ASSERT_TRUE(isShown()) << "the button under the finger";
    EXPECT_EQ(swipe({ 100, 440 }, 300), 0);
    EXPECT_FALSE(eyes.see("最多可派")) << "the help of the line under the finger";
    EXPECT_EQ(swipe({ 300, 500 }, 300), 2);
    // After all the swipes a plain tap on a button must still work.
    EXPECT_TRUE(tapNamed("showallgens"));
    EXPECT_TRUE(isShown(ModuleName::genList));
}

TEST_F(CityDetailWalk, asksBeforeRaisingTheTaxLevel)
{
    ASSERT_TRUE(entersAs());
    post(ModuleName::cityDetail, "citydetail",
        cityDetail::getInstance().GetEventStartObj("shuishou", 0, cityRecord(0), cityRow(0), ownUid()));
    EXPECT_TRUE(eyes.see("木材×20、官印×1"));
    tap("确定");
    EXPECT_EQ(sent(BusinessType::shuishouLvlUp), std::vector<std::string> { R"({"cityID":"city0"})" });
}

TEST_F(CityDetailWalk, aPostRaisesTheTax)
{
    // Neither holder counts: g1 has been moved to another city and "gone" is not among the
    // generals. The post therefore starts as empty, and the officer chosen below replaces both
    // names in the record.
    setCity("city0", R"({"arr0":["g1", "gone"]})");
    sandbox.set(Sandbox::player, "2.gens.g1.cityID", 1);
    ASSERT_TRUE(entersAs());
    open(list({ "city0" }));
    EXPECT_TRUE(seeExactly("11500"));
    EXPECT_FALSE(eyes.findNamed("removeShangye")) << "both holders have left";
    ASSERT_TRUE(tapNamed("shangyeSetting"));
    const auto officer = pickFirst();
    ASSERT_TRUE(isShown());
    EXPECT_EQ(writeJson(sandbox.get(Sandbox::player, "1.citys.city0.arr0")), "[\"" + officer + "\"]");
    // 11500 and 7 percent of it, 805, make 12305. Removing the officer brings the first amount
    // back.
    EXPECT_TRUE(seeExactly("12305"));
    EXPECT_TRUE(eyes.see("文官↑15%"));
    eyes.save("city-posts");
    ASSERT_TRUE(tapNamed("removeShangye"));
    EXPECT_TRUE(seeExactly("11500"));
    EXPECT_TRUE(eyes.see("武官↑7%"));
}

TEST_F(CityDetailWalk, setsTheDefenceAndRepairs)
{
    ASSERT_TRUE(entersAs());
    open(list({ "city0" }));
    ASSERT_TRUE(tapNamed("setdefense"));
    EXPECT_FALSE(isShown());
    // The first row lies at 85 and rows are 60 apart, so this taps the fourth, the same one that
    // rows()[3] returns.
    finger.tap({ 400, 85 + 60 * 3 });
    app.step(500);
    const auto added = GenList::getInstance().rows()[3]->genDataObj;
    eyes.save("city-defence");
    ASSERT_TRUE(tap("确定"));
    EXPECT_GT(added["isAtt"].toInt(), 0);

    ASSERT_TRUE(tapNamed("repairs"));
    sandbox.asked();
    const auto worker = pickFirst();
    EXPECT_EQ(sent(BusinessType::Gen_StartWork).at(0),
        R"({"workType":3,"money":99999,"gid":")" + worker + R"(","cityid":"0"})");
    EXPECT_EQ(generalRecord(worker)["workType"], 3);
    EXPECT_TRUE(tap("确定"));
    EXPECT_TRUE(seeExactly("1/12")) << "one of the city's generals works";
    // One general already repairs this city, so a second attempt ends in a message.
    tapNamed("repairs");
    EXPECT_TRUE(eyes.see("已经有武将在修缮"));
}

TEST_F(CityDetailWalk, aRepairFromTheMapIgnoresTheLordWhoWasShownLast)
{
    ASSERT_TRUE(entersAs());
    // Leaves another lord's id behind, as a visit to his city would. The repair must go by the uid
    // handed to GetEventStartObj and not by this one.
    switchCityDetail::getInstance().UID = "1001";
    const auto start = cityDetail::getInstance().GetEventStartObj("repairs", "0", cityRecord(0), cityRow(0), ownUid());
    // With donotback the order ends without opening the city's page, which the test checks after
    // the choice.
    start.set("donotback", true);
    post(ModuleName::cityDetail, "citydetail", start);
    const int copper = own("0.gameMoney").toInt();
    const auto worker = pickFirst();
    EXPECT_EQ(generalRecord(worker)["workType"], 3);
    EXPECT_FALSE(isShown());
    // The price is taken from what was really paid, so the message is checked against the player's
    // copper and not against a fixed number.
    const int spent = copper - own("0.gameMoney").toInt();
    EXPECT_TRUE(eyes.see("开始修缮，需要10分钟和" + std::to_string(spent) + "铜钱"));
}

TEST_F(CityDetailWalk, movesGeneralsToAnotherCity)
{
    ASSERT_TRUE(entersAs());
    open(list({ "city0" }));
    ASSERT_TRUE(tapNamed("multiMove"));
    EXPECT_FALSE(isShown());
    // Stands in for the choice of a destination on the map. The list of generals opens in answer
    // to it.
    post(ModuleName::map, "MapOrder", record({ { "type", "back" }, { "sltCity", "city29" } }));
    const auto mover = pickFirst();
    eyes.save("city-move");
    app.step(3000);
    EXPECT_EQ(generalRecord(mover)["workType"], 2);
}

TEST_F(CityDetailWalk, theLastIdleGeneralStays)
{
    ASSERT_TRUE(entersAs());
    open(list({ "city0" }));
    const auto city = cityRecord("city0");
    // Changes the game's own copy of the city and not the sandbox: one general at home and none at
    // work, so sending him away would leave nobody idle.
    city.set("onJobGenArr", list({ city["onJobGenArr"][0] }));
    city.set("workGenArr", list());
    tapNamed("multiMove");
    EXPECT_TRUE(eyes.see("至少要留一名空闲武将") && isShown());
}

TEST_F(CityDetailWalk, aLordWithOneCityHasNowhereToMoveTo)
{
    ASSERT_TRUE(entersAs());
    // Gives another ctype to all cities but city0, which leaves the lord one city and no
    // destination.
    for (const auto& [key, city] : own("1.citys").fields())
        city.set("ctype", key == "city0" ? 0 : 1);
    open(list({ "city0" }));
    tapNamed("multiMove");
    EXPECT_TRUE(eyes.see("没有别的城池") && tap("确定") && tap("返回"));
    CMap::getInstance().clickCity("city0");
    // Coming back from the refusal must not leave the map waiting for a choice, so a tap on a city
    // still opens its pop-up.
    EXPECT_TRUE(eyes.waitFor("详情", 1)) << "the map still takes taps";
}

/** No button starts these two. */
TEST_F(CityDetailWalk, searchesForGeneralsAndCallsThemIn)
{
    ASSERT_TRUE(entersAs());
    open(list({ "city29" }));
    const auto begin = [&](const char* action, int city) {
        post(ModuleName::cityDetail, "citydetail",
            cityDetail::getInstance().GetEventStartObj(action, city, cityRecord(city), cityRow(city)));
    };
    // Going back without choosing a general returns to the city's page.
    begin("searchGen", 0);
    ASSERT_TRUE(tap("返回"));
    EXPECT_TRUE(isShown() && !isShown(ModuleName::genList));

    // The last number is the workType expected in the request. Work 2 goes to a city and carries
    // it as destcity; work 4 has no such field, and reading it gives an empty Value.
    for (const auto& [action, city, work] : { std::tuple("searchGen", 0, 4), { "callIn", 29, 2 } }) {
        begin(action, city);
        sandbox.asked();
        const auto general = pickFirst();
        ASSERT_TRUE(isShown(ModuleName::batchList)) << action;
        app.step(2000);
        eyes.save(std::string("city-") + action);
        const auto order = readJson(sent(BusinessType::Gen_StartWork).at(0));
        EXPECT_EQ(order["gid"], general);
        EXPECT_EQ(order["workType"], work);
        EXPECT_EQ(order["destcity"], work == 2 ? Value(city) : Value());
        ASSERT_TRUE(tap("确定"));
        EXPECT_TRUE(isShown() && !isShown(ModuleName::batchList));
    }
}

TEST_F(CityDetailWalk, researchesAndExplains)
{
    ASSERT_TRUE(entersAs());
    open(list({ "city0" }));
    tap("出战人数");
    EXPECT_TRUE(eyes.see("现为22级，最多可派7名武将"));
    finger.tap({ 900, 620 });
    app.step(1000);
    ASSERT_TRUE(tapNamed("scientificUp"));
    EXPECT_TRUE(eyes.see("木材×10、石料×5"));
    tap("确定");
    EXPECT_FALSE(eyes.findNamed("scientificUp"));
    eyes.save("city-research");
    // Moves the server's clock past the end of the research. Opening the page again must then
    // offer the following level, with the price doubled from 10 and 5 to 20 and 10.
    sandbox.putForward(620);
    open(list({ "city0" }));
    ASSERT_TRUE(tapNamed("scientificUp"));
    EXPECT_TRUE(eyes.see("木材×20、石料×10")) << "the next level has its own price";
    tap("取消");
    heartbeat();
    EXPECT_EQ(cityRecord(0)["scientificLevelOverTime"], 0) << "the preview must not swallow the news";
}

TEST_F(CityDetailWalk, spiesOnAndPlundersAnotherLord)
{
    sandbox.set("1001", "4.nickName", codedName("<b>曹</b>"));
    // Reports are filed under the lord's uid, an underscore and the city. This one lasts until
    // 2030, so city5 counts as spied on and shows its owner's name, tags included.
    sandbox.set(Sandbox::player, "1.intelligence.1001_city5", record({ { "expTime", "2030-01-01 00:00:00" } }));
    ASSERT_TRUE(entersAs());
    // The uid of the world is set before WordChange is posted, and the steps after it give the map
    // time to change.
    ConstInfo::getInstance().currentMapUid = "1001";
    post(ModuleName::shell, ShellEventType::WordChange, record({ { "uid", "1001" } }));
    app.step(3000);
    ASSERT_FALSE(isOwnWorld());
    sandbox.asked();
    open(list({ "city0", "city5", "city1" }), 0, "1001");
    EXPECT_TRUE(sent(BusinessType::CITY_UP_OR_MONEY).empty());
    eyes.save("city-otherWorld");
    // The three cities meet three answers in turn: city0 can't be plundered, city5 is refused
    // because the player doesn't hold it in his own world, and city1 leads on to the fight.
    tapNamed("plunder");
    EXPECT_TRUE(eyes.see("不能掠夺"));
    tap("确定");

    ASSERT_TRUE(tapNamed("diebao"));
    const auto spy = pickFirst();
    EXPECT_EQ(
        sent(BusinessType::Gen_StartWork).at(0), R"({"gid":")" + spy + R"(","workType":6,"cityid":0,"iuid":"1001"})");
    EXPECT_TRUE(eyes.see("开始刺探，需要10分钟") && tap("确定"));

    tapNamed("next");
    EXPECT_TRUE(eyes.see("<b>曹</b>"));
    tapNamed("plunder");
    EXPECT_TRUE(eyes.see("尚未占领自己天下的"));
    tap("确定");
    tapNamed("next");
    // Taps without the pause of tapNamed, so target and departure are read straight after the tap.
    finger.tap(*eyes.findNamed("plunder"));
    EXPECT_EQ(switchFightHandle::getInstance().targetUID, "1001");
    EXPECT_EQ(switchFightHandle::getInstance().departureCityID, "city1");
}

TEST_F(CityDetailWalk, showsWhatASpyFindsOutMeanwhile)
{
    // Both worlds get the same unusual number, so seeing it proves that the hidden value of the
    // city has been uncovered.
    sandbox.set(Sandbox::player, "1.citys.city7.pNum", 87654);
    sandbox.set("1001", "1.citys.city8.pNum", 87654);
    ASSERT_TRUE(entersAs());
    const auto report = [&](const std::string& city) {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::UpData,
            list({ "1|intelligence." + city + R"(|{"expTime":"2030-01-01 00:00:00"})" }));
        app.step(1500);
    };
    open(list({ "city7" }));
    EXPECT_FALSE(seeExactly("87654"));
    // In the player's own world the part before the underscore is empty, in another lord's world
    // it is his uid. In both cases the page is already open and has to follow the report.
    report("_city7");
    EXPECT_TRUE(seeExactly("87654"));

    ConstInfo::getInstance().currentMapUid = "1001";
    post(ModuleName::shell, ShellEventType::WordChange, record({ { "uid", "1001" } }));
    app.step(3000);
    open(list({ "city8" }), 0, "1001");
    EXPECT_FALSE(seeExactly("87654"));
    report("1001_city8");
    EXPECT_TRUE(seeExactly("87654"));
}

TEST_F(CityDetailWalk, namesTheLevelThatASpyNeeds)
{
    const auto generals = record();
    for (const auto& [key, general] : sandbox.get(Sandbox::player, "2.gens").fields())
        generals.set(key, record({ { "level", 4 } })); // shown as Lv5
    sandbox.change(Sandbox::player, record({ { "2", record({ { "gens", generals } }) } }));
    ASSERT_TRUE(entersAs());
    CMap::getInstance().clickCity("city7");
    ASSERT_TRUE(tap("刺探"));
    EXPECT_TRUE(eyes.see("武官须高于5级"));
}

TEST_F(CityDetailWalk, survivesWrongOpeningsAndLatePreviews)
{
    ASSERT_TRUE(entersAs());
    // An unknown city, an empty list, a bare text instead of a list, and a list whose entry isn't
    // a key. Each must end in the message and leave the page closed.
    for (const auto& keys : { list({ "city999" }), list(), Value("city0"), list({ record() }) }) {
        open(keys);
        EXPECT_FALSE(isShown()) << writeJson(keys);
        EXPECT_TRUE(eyes.see("找不到这座城池"));
        tap("确定");
    }
    open(list({ "city0" }), 0, "nobody");
    EXPECT_FALSE(isShown());
    // Closes however many messages have opened; the loop ends when tap finds no 确定.
    while (tap("确定")) { }

    // The index 7 lies beyond the two cities of the list, and a page must open nevertheless.
    post(ModuleName::shell, ShellEventType::ActOrder, list({ R"(runModule|{"moduleName":"citydetail","attributeArr":[
        {"type":"text","key":"cityid","value":["city29","city4"]},{"type":"text","key":"cityIndex","value":7}]})" }));
    EXPECT_TRUE(eyes.see("LV10"));
    // A preview for city 29 arrives while another city is shown, and its amount must not get onto
    // that page.
    post(ModuleName::cityDetail, "cityTaxReady", record({ { "cityId", 29 }, { "getMoney", 98765 } }));
    EXPECT_FALSE(eyes.see("98765"));
}

TEST_F(CityDetailWalk, theLordChangesHisNameAndHead)
{
    ASSERT_TRUE(entersAs());
    // A known text on the clipboard shows later that nothing was copied before the tap on copyuid.
    setClipboardText("mine");
    openCard();
    EXPECT_TRUE(eyes.see("项荣誉"));
    eyes.save("lord-card");
    const auto renameButton = eyes.findNamed("changeNameButBm").value();
    // The button starts typing and ends it again. If both taps of a pair counted, each round would
    // finish in the state it began with, so the focus shows that one was dropped.
    for (const bool startsTyping : { true, false }) {
        finger.tap(renameButton);
        app.step(100);
        finger.tap(renameButton); // of a double tap, only the first counts
        app.step(700);
        EXPECT_EQ(app.stage->focus() != nullptr, startsTyping);
    }
    ASSERT_TRUE(tapNamed("changeNameButBm"));
    // Typing was started and ended with the name unchanged, which must not cost a request.
    EXPECT_TRUE(sent(BusinessType::ChangeUserName).empty());
    auto* field = dynamic_cast<InputField*>(app.stage->focus().get());
    ASSERT_TRUE(field);
    field->selectAll();
    // Replaces the selected name, and the space is gone from what is stored.
    field->type("刘 皇叔");
    tapNamed("changeNameButBm");
    EXPECT_EQ(decodedName(own("4.nickName")), "刘皇叔");

    tapNamed("sltUserHead");
    eyes.save("lord-heads");
    finger.tap({ 130, 230 });
    finger.tap({ 480, 585 });
    app.step(1000);
    EXPECT_EQ(own("4.headPic"), 3);

    EXPECT_EQ(clipboardText(), "mine");
    tapNamed("copyuid");
    EXPECT_EQ(clipboardText(), Sandbox::player);
    app.step(3000);
    tap("账号设置");
    EXPECT_TRUE(eyes.see("君主编号是" + std::string(Sandbox::player)));
    EXPECT_TRUE(eyes.see(Files::place(Files::Folder::storage)));
    eyes.save("device-account");
    tap("确定");
    // Changing the server leaves the running game, so the card closes and the game is no longer
    // ready.
    tap("切换区服");
    EXPECT_FALSE(isShown(ModuleName::userDetail));
    EXPECT_FALSE(isReady());
}

TEST_F(CityDetailWalk, aDragPressesNothingOnTheLordsCard)
{
    sandbox.set(Sandbox::player, "0.analytics.beGrudged", record({ { "endTime", 2e9 } }));
    ASSERT_TRUE(entersAs());
    setClipboardText("mine");
    openCard();
    const auto slide = [&](const char* name, Point way) {
        const auto from = eyes.findNamed(name).value();
        finger.press(from);
        finger.move({ from.x + way.x, from.y + way.y });
        finger.release({ from.x + way.x, from.y + way.y });
        app.step(1000);
    };
    // Up to 10 in each direction is still a tap, and 11 is a drag. The move by 10 and 10 covers
    // about 14 in a straight line and yet counts as a tap, so the two directions are measured
    // separately.
    slide("copyuid", { 11, 0 });
    EXPECT_EQ(clipboardText(), "mine");
    slide("copyuid", { 10, 10 });
    EXPECT_EQ(clipboardText(), Sandbox::player);
    slide("sltUserHead", { 0, 11 });
    EXPECT_FALSE(eyes.see("立即驱除"));
    slide("sltUserHead", { 10, 10 });
    EXPECT_TRUE(eyes.see("立即驱除"));
}

TEST_F(CityDetailWalk, theLordHasAGrudgeLifted)
{
    // This curse has ended and the grudge lasts, so the mark and the price come from the grudge,
    // and the text about a lasting curse is absent.
    sandbox.set(Sandbox::player, "0.analytics.hasCursed", record({ { "endTime", 5 } }));
    sandbox.set(Sandbox::player, "0.analytics.beGrudged", record({ { "endTime", 2e9 } }));
    ASSERT_TRUE(entersAs());
    openCard();
    EXPECT_TRUE(eyes.findNamed("curseMark"));
    tapNamed("sltUserHead");
    EXPECT_TRUE(eyes.see("。要花费30元宝"));
    EXPECT_FALSE(eyes.see("诅咒将持续"));
    eyes.save("lord-cursed");
    tap("确定");
    EXPECT_FALSE(eyes.findNamed("curseMark"));
}

/** No button starts it, and the sample world has no prices for it. */
TEST_F(CityDetailWalk, theVipBoxSendsTheChosenLevel)
{
    ASSERT_TRUE(entersAs());
    for (const auto& [name, value] : vipSettings().fields())
        pubinfo().set(name, value);
    openCard();
    // Renewal sends no level at all, and cancelling sends no request. The prices follow from the
    // settings for level 2 with 10 days left.
    const std::tuple<const char*, const char*, std::vector<std::string>> cases[] {
        { "升到VIP3：87元宝（原价140，省37%）", "确定", { R"({"vipLevel":3})" } },
        { "续期：105元宝", "确定", { "{}" } },
        { "升到VIP4", "取消", {} },
    };
    for (const auto& [option, button, requests] : cases) {
        // Posted anew in each round, because the box closes with the answer.
        post(ModuleName::userDetail, "cmduserdetail",
            readJson(
                R"({"logicName":"lorq_dict@handlevip","start":1,"data":{"isVip":true,"vipLevel":2,"endDay":10}})"));
        ASSERT_TRUE(eyes.see("现为VIP2，还剩10天") && tap(option));
        eyes.save("lord-vip");
        ASSERT_TRUE(tap(button));
        EXPECT_EQ(sent(BusinessType::HandleVip), requests);
        // Without a request there is no message from the server to close, and the ASSERT would
        // fail on the cancelled round.
        if (!requests.empty()) {
            ASSERT_TRUE(tap("确定")); // closes the server's message
        }
    }
}

TEST(CityDetailRules, aPostFillsItsFirstFreeSeatAndLosesItsLastHolder)
{
    struct Case {
        const char *post, *with, *without;
    };
    // A post has two seats. The new holder takes the first empty one, and in a full post the
    // second holder's place. Removing takes away the last real name together with empty seats at
    // the end, so ["g1",""] becomes [] and not ["g1"]. A missing post counts as empty.
    for (const auto& [post, with, without] : { Case { "null", R"(["g9"])", "[]" },
             { R"(["g1"])", R"(["g1","g9"])", "[]" }, { R"(["g1",""])", R"(["g1","g9"])", "[]" },
             { R"(["","g2"])", R"(["g9","g2"])", "[]" }, { R"(["g1","g2"])", R"(["g1","g9"])", R"(["g1"])" } }) {
        EXPECT_EQ(writeJson(cityRules::withHolder(readJson(post), "g9")), with);
        EXPECT_EQ(writeJson(cityRules::withoutLastHolder(readJson(post))), without);
    }
}

TEST(CityDetailRules, everyHeadIsOffered)
{
    EXPECT_EQ(mergedHeads(list({ 1 }), list({ 2, 3, 4 })), (std::vector { 1, 2, 3, 4 }));
}

TEST(CityDetailRules, eachVipLevelHasItsOwnRebate)
{
    const auto settings = vipSettings();
    std::vector<std::array<int, 4>> found;
    // Rising from level 2 to 3 costs 2*(30*3-2*10)=140. The rebate is 0.5*3/4, or 37.5 percent,
    // which leaves 87.5, cut to 87 and 37. Renewal costs 2*30*2=120 less 12.5 percent, which is
    // 105, and is marked by level -1.
    for (const auto& offer : vipOffers(settings, true, 2, 10))
        found.push_back({ offer.level, offer.oldPrice, offer.curPrice, offer.discount() });
    EXPECT_EQ(
        found, (std::vector<std::array<int, 4>> { { 4, 200, 100, 50 }, { 3, 140, 87, 37 }, { -1, 120, 105, 12 } }));
    // A lord without VIP gets four offers, as many as maxVipLv. At level 2 there were the two
    // higher levels and the renewal.
    EXPECT_EQ(vipOffers(settings, false, 0, 0).size(), 4u);
}

}

}
