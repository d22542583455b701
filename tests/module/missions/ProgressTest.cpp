/*
 * Tests the screens that show a player's progress: missions, sets, the codex, honours, the
 * adviser's verdict and prayers. The first tests give rule classes small records and compare their
 * results. The walks drive the app by taps against a sandbox that plays the server, then compare
 * the texts on the screen with the player's data. Many of them hold a reply back, close or change
 * the screen, and let the reply go, because a result must still reach the player and must not
 * disturb what he looks at by then.
 */
#include "app/BusinessType.h"
#include "module/askforGod/rules/PrayerPrice.h"
#include "module/citydetail/ui/cityDetail.h"
#include "module/collectgen/rules/Codex.h"
#include "module/missions/rules/MissionLists.h"
#include "module/missions/stateswitch/SwitchMission.h"
#include "sandbox/PacedWalk.h"
#include "words/earnedItems.h"
#include "words/words.h"

namespace game {

namespace {

using ProgressRules = GameTest;

// Each word carries 31 items, one for each bit from the lowest. In [5,1,4], 5 has bits 0 and 2, 1
// gives 31 + 0, and 4 gives 2 * 31 + 2 = 64. 1073741824 is bit 30, the last of its word, and is
// given as text here.
TEST_F(ProgressRules, wordsHoldThirtyOneItems)
{
    EXPECT_EQ(earnedItems(readJson("[5,1,4]")), (std::vector { 0, 2, 31, 64 }));
    EXPECT_EQ(earnedItems(readJson(R"(["1073741824"])")), std::vector { 30 });
}

TEST_F(ProgressRules, missionsAreSortedIntoOpenLockedAndDone)
{
    const auto data = readJson(R"({"pubinfo.data":{"taskShowNums":3},"task.data":{"num":6},
        "2":{"gens":{"g1":{"id":7,"cityID":4,"gtype":0,"unem":0}}},
        "4":{"taskObj":{"done0":{"doTimes":2,"do1":{"evaluate":1}},"done1":{"doTimes":1,"do0":{"evaluate":0}}}}})");
    int index = 0;
    // General 7 stands in city 4, so a mission for city 5 can't be done, and -1 accepts him
    // wherever he is. Mission 0 was fulfilled in its second try and mission 5 is invisible. Of the
    // others 1 and 3 can be done and come first; 2 fills the last of the three places and 4 is
    // left over.
    for (const auto* city : { "5", "-1", "5", "4", "5", "-1" }) {
        const auto task
            = readJson(R"({"sortType":0,"condition":{"num":1,"c0":{"cType":0,"cDate":{"id":[7],"cityID":[[]]}}}})");
        task["condition"]["c0"]["cDate"]["cityID"][0].push(city);
        task.set("id", index);
        task.set("visible", index < 5 ? "1" : "0");
        data["task.data"].set("task" + std::to_string(index++), task);
    }
    MissionLists lists(data);
    lists.handlerMissionList(0);
    std::string current;
    for (const auto& entry : lists.current)
        current += entry.taskobj["id"].toText() + (entry.cando ? " " : "x");
    EXPECT_EQ(current, "1 3 2x");
    EXPECT_EQ(lists.completed.size(), 1u);
    EXPECT_EQ(lists.checkData_ready(), MissionLists::Readiness::no4city);
    data["4"].set("getCityNum", 4);
    EXPECT_EQ(lists.checkData_ready(), MissionLists::Readiness::dataerr); // they have no pictures
}

// The player has general 7 twice and lacks 8. The second 7 must not count for the missing one,
// though the mission is still listed.
TEST_F(ProgressRules, aMissionNeedsEachOfItsGenerals)
{
    const auto data = readJson(R"({"pubinfo.data":{"taskShowNums":3},"2":{"gens":{"g1":{"id":7},"g2":{"id":7}}},"4":{},
        "task.data":{"num":1,"task0":{"id":1,"visible":1,"sortType":0,
            "condition":{"num":1,"c0":{"cType":0,"cDate":{"id":[7,8],"cityID":[["-1"],["-1"]]}}}}}})");
    MissionLists lists(data);
    lists.handlerMissionList(0);
    ASSERT_EQ(lists.current.size(), 1u);
    EXPECT_FALSE(lists.current[0].cando);
}

TEST_F(ProgressRules, theCodexOffersOwnGeneralsFirst)
{
    // The words in collects hold items 0 and 40, so 40 is no longer offered. General 9 is left out
    // for his unem, and 12 appears once although it is given twice.
    const Codex codex(readJson(R"({"2.gens":{"g1":{"id":3},"g2":{"id":7},"g4":{"id":9,"unem":1}},
        "4":{"canCollects":[3,12,12,40],"collects":[1,512]},"gensort.data":{"sorts":{"s7":{"players":[1,2,3]}}}})"));
    EXPECT_EQ(codex.genDataArr, (std::vector { 3, 7, 12 }));
    // An own general is found under his key in the player's data; for another the number itself
    // serves as the key.
    EXPECT_EQ(codex.gidOf(7), "g2");
    EXPECT_EQ(codex.gidOf(12), "12");
    // Two collected out of three are 66.666 percent, which is cut after two digits and not rounded
    // up to 66.67.
    EXPECT_EQ(codex.percentage(), 66.66);
}

// Enters the game at the first open, so a test can change the sandbox's player before that.
// Helpers with ASSERT_TRUE must return void, because a failed assertion returns from the function
// it stands in.
class ProgressWalk : public PacedWalk<700> {
protected:
    void open(const char* module)
    {
        if (!isReady()) {
            ASSERT_TRUE(entersAs());
            app.step(3000);
        }
        // The chosen option outlives the screen in a shared object, so it is set again at each
        // open.
        SwitchMission::getInstance().optionType = SwitchMission::currentMission();
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, module);
        app.step(1000);
    }
};

TEST_F(ProgressWalk, theWorldGreetsAndFliesOff)
{
    ASSERT_TRUE(entersAs());
    app.step(5000);
    open(ModuleName::getWorld);
    eyes.save("world-progress");
    // Seven of 44 cities are 15.909 percent, here rounded to 15.91.
    for (const auto* line : { "共有44城", "已占领7座", "天下的15.91%" })
        EXPECT_TRUE(eyes.see(line)) << line;
    // Nothing is tapped; the screen has to leave by itself.
    app.step(4000);
    EXPECT_FALSE(shows(ModuleName::getWorld));
}

TEST_F(ProgressWalk, fulfilsAMissionAndSweepsIt)
{
    sandbox.set(Sandbox::player, "0.saoDangTimes", 2);
    open(ModuleName::Missions);
    eyes.save("missions");
    const int copper = own("0.gameMoney").toInt();
    tapAt({ 110, 280 });
    ASSERT_TRUE(taps({ "执行", "确定" }));
    EXPECT_FALSE(shows(ModuleName::Missions));
    // The 2000 are for carrying out the mission. The sweeps below add 300 each, and two of them
    // make 2600.
    EXPECT_EQ(own("0.gameMoney").toInt(), copper + 2000);

    open(ModuleName::Missions);
    ASSERT_TRUE(taps({ "已完成" }));
    tapAt({ 80, 200 });
    ASSERT_TRUE(taps({ "扫荡" }));
    // One tap starts both sweeps: the next follows by itself until the two times set above are
    // used up.
    EXPECT_TRUE(eyes.waitFor("扫荡获得：铜钱300"));
    eyes.save("missions-sweep");
    EXPECT_TRUE(eyes.waitFor("扫荡次数已经用完"));
    EXPECT_TRUE(eyes.see("扫荡次数:0"));
    EXPECT_EQ(own("0.gameMoney").toInt(), copper + 2600);
}

TEST_F(ProgressWalk, aRefusedMissionIsToldAfterTheScreenHasClosed)
{
    open(ModuleName::Missions);
    tapAt({ 110, 280 });
    // The change comes after the screen has loaded, so it still offers a mission that the sandbox
    // already counts as fulfilled and will refuse.
    sandbox.set(Sandbox::player, "4.taskObj.done0", readJson(R"({"doTimes":1,"do0":{"evaluate":1}})"));
    sandbox.hold(BusinessType::execution_missions);
    // While a reply is held, the walk must go on without it, hence no patience. The former value
    // returns once the reply has been let go.
    const auto patience = std::exchange(app.outside.patience, 0);
    ASSERT_TRUE(taps({ "执行" }));
    pinch();
    EXPECT_FALSE(shows(ModuleName::Missions));
    sandbox.letGo(BusinessType::execution_missions);
    app.outside.patience = patience;
    EXPECT_TRUE(eyes.waitFor("任务执行失败", 3));
}

TEST_F(ProgressWalk, aMissionIsNotOfferedOnceItIsFulfilled)
{
    open(ModuleName::Missions);
    tapAt({ 110, 280 });
    sandbox.hold(BusinessType::execution_missions);
    const auto patience = std::exchange(app.outside.patience, 0);
    ASSERT_TRUE(taps({ "执行" }));
    pinch();
    // Opened again before the reply, the screen still lists the mission. The reply then has to
    // take it off the list without another opening.
    open(ModuleName::Missions);
    EXPECT_TRUE(eyes.see("桃园结义"));
    sandbox.letGo(BusinessType::execution_missions);
    app.outside.patience = patience;
    ASSERT_TRUE(eyes.waitFor("任务完成", 3) && taps({ "确定" }));
    EXPECT_FALSE(eyes.see("桃园结义"));
}

TEST_F(ProgressWalk, aMissionIsNotOfferedOnceItIsFulfilledBehindTheOtherTab)
{
    open(ModuleName::Missions);
    tapAt({ 110, 280 });
    sandbox.hold(BusinessType::execution_missions);
    const auto patience = std::exchange(app.outside.patience, 0);
    ASSERT_TRUE(taps({ "执行" }));
    pinch();
    open(ModuleName::Missions);
    // The list of fulfilled missions is on show when the reply comes, so the other tab must have
    // been brought up to date when the player goes back to it.
    ASSERT_TRUE(taps({ "已完成" }));
    sandbox.letGo(BusinessType::execution_missions);
    app.outside.patience = patience;
    ASSERT_TRUE(eyes.waitFor("任务完成", 3) && taps({ "确定", "当前任务" }));
    EXPECT_FALSE(eyes.see("桃园结义"));
}

TEST_F(ProgressWalk, aSweepThatHasBegunTellsItsAward)
{
    sandbox.set(Sandbox::player, "0.saoDangTimes", 9);
    sandbox.set(Sandbox::player, "4.taskObj.done0", readJson(R"({"doTimes":1,"do0":{"evaluate":1}})"));
    const auto patience = app.outside.patience;
    // Leaves the reply held and the patience at 0, so each sweep needs both undone afterwards, by
    // answer or by hand. It opens the screen anew, which the later rounds need after leaving it.
    const auto sweep = [&] {
        open(ModuleName::Missions);
        ASSERT_TRUE(taps({ "已完成" }));
        tapAt({ 80, 200 });
        sandbox.hold(BusinessType::saodang_missions);
        app.outside.patience = 0;
        ASSERT_TRUE(taps({ "扫荡" }));
    };
    // Returns a bool and therefore has no ASSERT in it; the caller checks the result.
    const auto answer = [&] {
        sandbox.letGo(BusinessType::saodang_missions);
        app.outside.patience = patience;
        return eyes.waitFor("扫荡获得：铜钱300", 4);
    };
    sweep();
    // Stopping can't take back the sweep already asked for. Its award is told, and the count goes
    // from 9 to 8 and stays there, as no second sweep follows.
    ASSERT_TRUE(taps({ "停止" }));
    EXPECT_TRUE(answer());
    app.step(5000);
    EXPECT_EQ(own("0.saoDangTimes"), 8);

    ASSERT_TRUE(taps({ "返回" }));
    sweep();
    // Here the whole screen is left before the reply, so the award comes in a box that has to be
    // confirmed.
    ASSERT_TRUE(taps({ "返回" }));
    EXPECT_TRUE(answer() && taps({ "确定" }));

    sweep();
    sandbox.letGo(BusinessType::saodang_missions);
    app.outside.patience = patience;
    // Long enough for the reply to arrive, too short for the strip to show it. Leaving now must
    // not swallow the award.
    app.step(500);
    ASSERT_TRUE(taps({ "返回" })); // before the strip shows the award
    EXPECT_TRUE(eyes.see("扫荡获得：铜钱300") && taps({ "确定" }));

    sweep();
    sandbox.letGo(BusinessType::saodang_missions);
    app.outside.patience = patience;
    tapAt({ 80, 200 });
    ASSERT_TRUE(taps({ "扫荡" })); // again, before that
    EXPECT_TRUE(eyes.see("扫荡获得：铜钱300") && eyes.see("确定"));
}

TEST_F(ProgressWalk, aSweepWithoutAnAnswerEnds)
{
    sandbox.set(Sandbox::player, "4.taskObj.done0", readJson(R"({"doTimes":1,"do0":{"evaluate":1}})"));
    open(ModuleName::Missions);
    ASSERT_TRUE(taps({ "已完成" }));
    tapAt({ 80, 200 });
    sandbox.hold(BusinessType::saodang_missions);
    app.outside.patience = 0;
    ASSERT_TRUE(taps({ "扫荡" }));
    EXPECT_TRUE(eyes.see("正在扫荡"));
    // The reply is still held, so the sweep has to end without one, and the button for stopping it
    // must go too.
    app.step(20000);
    EXPECT_FALSE(eyes.see("正在扫荡") || eyes.see("停止"));
    sandbox.letGo(BusinessType::saodang_missions);
}

TEST_F(ProgressWalk, opensAndRaisesASet)
{
    open(ModuleName::heroCollect);
    const int ingots = own("0.userMoney").toInt();
    // The place is looked up once, before the first tap, so that both taps hit the same spot. If
    // the text is missing, value() throws and ends the test.
    const auto set = eyes.find("江东二乔").value();
    for (const double pause : { 100, 500 }) { // a double tap leaves it selected
        finger.tap(set);
        app.step(pause);
    }
    ASSERT_TRUE(taps({ "开启", "花费500铜钱", "确定" }));
    eyes.save("sets-award");
    ASSERT_TRUE(eyes.see("得到药酒×2") && taps({ "确定" }));
    eyes.save("sets");
    EXPECT_TRUE(eyes.see(" 1/")) << "what the next level needs";
    ASSERT_TRUE(eyes.see("江东二乔(LV1)") && taps({ "升级", "确定" })); // uses the same payment as last time
    EXPECT_TRUE(eyes.see("江东二乔(LV2)"));
    // Opening and raising the set together cost 10 ingots.
    EXPECT_EQ(own("0.userMoney").toInt(), ingots - 10);
}

// Both requests are under way at once. The reply to one must not drop the other, so both sets have
// to be in the player's data at the end.
TEST_F(ProgressWalk, opensASecondSetWhileTheFirstIsPending)
{
    open(ModuleName::heroCollect);
    sandbox.hold(BusinessType::collectCmd);
    const auto patience = std::exchange(app.outside.patience, 1);
    for (const double x : { 142, 367 }) {
        tapAt({ x, 205 });
        ASSERT_TRUE(taps({ "开启", "确定" }));
        app.step(1000);
    }
    app.outside.patience = patience;
    sandbox.letGo(BusinessType::collectCmd);
    app.step(5000);
    EXPECT_TRUE(own("4.heroCollect").has("d0") && own("4.heroCollect").has("d1")) << writeJson(own("4.heroCollect"));
}

TEST_F(ProgressWalk, collectsGenerals)
{
    open(ModuleName::collectgen);
    tapAt({ 270, 150 });
    eyes.save("codex");
    sandbox.answer(BusinessType::Collect_Gen, record({ { "update", list() } })); // the reply's data must be enough
    ASSERT_TRUE(eyes.see("刘备, 字玄德") && taps({ "收集" }));
    EXPECT_TRUE(eyes.see("收集成功，获得铜钱100") && taps({ "确定" }));
    // The second bit of the first word is set, which is item 1.
    EXPECT_EQ(earnedItems(own("4.collects")), std::vector { 1 });
    EXPECT_TRUE(eyes.see("关羽, 字云长")); // the next is selected

    ASSERT_TRUE(taps({ "无双" }));
    // A general who hasn't been met is shown with question marks.
    tapAt({ 680, 150 });
    EXPECT_TRUE(eyes.see("??, 字??, ") && eyes.see("未收集"));
    EXPECT_FALSE(eyes.see("，字")); // the introduction doesn't reveal the name
    tapAt({ 370, 150 });
    ASSERT_TRUE(taps({ "收集", "确定" }));
    eyes.save("codex-group");
    EXPECT_EQ(earnedItems(own("4.collects")), (std::vector { 1, 4 }));
    // Two collected give 1.55, and one gives 0.77 in the next test. Both fit a total of 129 with
    // the digits cut off: 1 / 129 is 0.775 percent and 2 / 129 is 1.550.
    EXPECT_TRUE(eyes.see("张飞, 字翼德") && eyes.see("已收集：1.55％"));
}

// Covers two ways to move on before the reply: to another group, and to another general in the
// same one. Each time the percentage has to grow while the general chosen last stays selected.
TEST_F(ProgressWalk, aLateCollectionLeavesTheShownGroup)
{
    open(ModuleName::collectgen);
    tapAt({ 270, 150 });
    sandbox.hold(BusinessType::Collect_Gen);
    const auto patience = std::exchange(app.outside.patience, 0);
    ASSERT_TRUE(taps({ "收集", "无双" }));
    tapAt({ 370, 150 });
    sandbox.letGo(BusinessType::Collect_Gen);
    app.outside.patience = patience;
    ASSERT_TRUE(eyes.waitFor("收集成功", 3) && taps({ "确定" }));
    EXPECT_TRUE(eyes.see("已收集：0.77％") && eyes.see("张飞, 字翼德"));

    ASSERT_TRUE(taps({ "可收集" }));
    sandbox.hold(BusinessType::Collect_Gen);
    app.outside.patience = 0;
    ASSERT_TRUE(taps({ "收集" }));
    tapAt({ 470, 150 });
    sandbox.letGo(BusinessType::Collect_Gen);
    app.outside.patience = patience;
    ASSERT_TRUE(eyes.waitFor("收集成功", 3) && taps({ "确定" }));
    EXPECT_TRUE(eyes.see("已收集：1.55％") && eyes.see("赵云, 字子龙"));
}

TEST_F(ProgressWalk, claimsOnlyADeservedHonour)
{
    open(ModuleName::Honour);
    // This honour is not deserved yet, so claiming it brings a refusal; the next one tapped can be
    // claimed.
    tapAt({ 380, 150 });
    ASSERT_TRUE(taps({ "领取" }));
    ASSERT_TRUE(eyes.see("还未达成") && taps({ "确定" }));
    tapAt({ 180, 150 });
    sandbox.answer(BusinessType::honour, record({ { "update", list() } })); // the reply's data must be enough
    ASSERT_TRUE(eyes.see("一方诸侯，占领7座城池。") && taps({ "领取" }));
    eyes.save("honours");
    EXPECT_TRUE(eyes.see("已收集：9％"));
    // Compares whole texts, so other lines that merely contain the word don't count. After the
    // claim the button must be gone.
    EXPECT_EQ(std::ranges::count(eyes.texts(), "领取"), 0);
}

TEST_F(ProgressWalk, theVerdictWaitsForTheAdviser)
{
    open(ModuleName::assess);
    eyes.save("assess");
    // An update names the part of the player's data, the field and the new value, separated by
    // bars. The figure 77 is easy to tell from what was there before.
    sandbox.answer(BusinessType::Assess, record({ { "update", list({ "0|saoDangTimes|77" }) } }));
    ASSERT_TRUE(taps({ "开始考核" }));
    EXPECT_FALSE(eyes.see("渐成气候"));
    EXPECT_EQ(own("0.saoDangTimes"), 77); // the data is updated at once
    ASSERT_TRUE(eyes.waitFor("主公现有城池7座", 4));
    eyes.save("assess-verdict");
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_FALSE(shows(ModuleName::assess));

    open(ModuleName::assess);
    ASSERT_TRUE(taps({ "开始考核" }));
    EXPECT_FALSE(eyes.see("开始考核"));
    // The screen closes before the verdict is due, so the verdict must appear at once and not be
    // lost.
    pinch(); // while the adviser is thinking
    ASSERT_FALSE(shows(ModuleName::assess));
    EXPECT_TRUE(eyes.see("主公现有城池7座"));

    // The next request fails. The first tap below still belongs to the verdict from before; the 确定
    // after the new request closes the message about the failure.
    sandbox.answer(BusinessType::Assess, 500);
    ASSERT_TRUE(taps({ "确定" }));
    open(ModuleName::assess);
    ASSERT_TRUE(taps({ "开始考核", "确定" }));
    EXPECT_TRUE(eyes.see("开始考核")) << "after a lost request he can be asked again";
}

TEST_F(ProgressWalk, theVerdictBringsItsAward)
{
    open(ModuleName::assess);
    // The award travels in the same reply as the verdict, as an act with a message, and must be
    // shown as well.
    sandbox.answer(BusinessType::Assess, record({ { "act", list({ "msg|赏银已到|" }) } }));
    ASSERT_TRUE(taps({ "开始考核" }));
    EXPECT_TRUE(eyes.waitFor("赏银已到", 6));
}

TEST_F(ProgressWalk, praysAndIsBlessedForAWhile)
{
    open(ModuleName::askforgod);
    // The second button agrees to the prayer and also ends the question for later ones.
    ASSERT_TRUE(eyes.see("请神一次需要20元宝（今日还可免费2次，本次免费）") && taps({ "请神", "不再提示" }));
    EXPECT_TRUE(eyes.see("还可免费1次"));
    EXPECT_TRUE(eyes.waitFor("2小时：", 5));
    app.step(1000);
    eyes.save("gods");
    const auto blessings = own("0.myGodData");
    // Which god comes is not fixed, so the test takes the first one in the data and asks whether
    // his blessing holds.
    const auto [god, end] = blessings["godData"].fields().at(0);
    EXPECT_TRUE(isBlessed(god.toText(), blessings));
}

TEST_F(ProgressWalk, aPrayerHalvesTheWaitAtACity)
{
    for (int god = 0; god < 15; ++god)
        if (god != 1) // only this god is left to come
            sandbox.set(Sandbox::player, "0.myGodData.godData.god" + std::to_string(god), "2015-03-06 00:00:00");
    open(ModuleName::askforgod);
    // Reads the blessings anew at each call. The war was at 06:00:00 and some seconds have passed,
    // so just under 3600 seconds remain: the division gives 59 minutes, and half of the wait gives
    // 29.
    const auto minutesToWait = [] {
        const auto city = readJson(R"({"ctype":2,"fieldWarTime":"2015-03-05 06:00:00"})");
        return cityDetail::getInstance().GetFightCountdownTime(city, 2, 3600, 1, 0, 0, own("0.myGodData")) / 60;
    };
    EXPECT_EQ(minutesToWait(), 59);
    ASSERT_TRUE(taps({ "请神", "确定" }));
    EXPECT_EQ(minutesToWait(), 29);
}

TEST_F(ProgressWalk, aBlessingRunsOutAndClosingEndsTheRoulette)
{
    sandbox.set(Sandbox::player, "0.myGodData.godData.god0", "2015-03-05 06:01:00");
    open(ModuleName::askforgod);
    // Runs the clock past 06:01:00, when this blessing ends, with the screen open all the while.
    app.step(60000);
    tapAt({ 60, 190 });
    EXPECT_TRUE(eyes.see("此神尚未降临"));
    View::getInstance().hideUi(ModuleName::expound);

    // An unknown god must not open the explanation, even after the roulette has had time to stop.
    Notice::getInstance().SetNotice(ModuleName::askforgod, "askforgodOK", "god99");
    app.step(4000);
    EXPECT_FALSE(shows(ModuleName::expound));
    Notice::getInstance().SetNotice(ModuleName::askforgod, "askforgodOK", "god1");
    pinch();
    ASSERT_TRUE(eyes.see("武神降临") && taps({ "确定" })); // he is told all the same
    // Another screen has to work as usual after the roulette was cut short.
    open(ModuleName::assess);
    ASSERT_TRUE(taps({ "开始考核" }));
    EXPECT_TRUE(eyes.see("军师正在考核"));
}

TEST_F(ProgressWalk, aPrayerIsToldAfterTheScreenHasClosed)
{
    open(ModuleName::askforgod);
    sandbox.hold(BusinessType::AskForGod);
    const auto patience = std::exchange(app.outside.patience, 0);
    ASSERT_TRUE(taps({ "请神", "确定" }));
    pinch();
    EXPECT_FALSE(shows(ModuleName::askforgod));
    sandbox.letGo(BusinessType::AskForGod);
    app.outside.patience = patience;
    // The god is drawn, so the test looks for the word they share and not for a name.
    EXPECT_TRUE(eyes.waitFor("降临", 3) && eyes.see("确定"));
    eyes.save("god-unseen");
}

TEST_F(ProgressWalk, prayersAreCheaperAtTheWeekend)
{
    ASSERT_TRUE(entersAs()); // on a Thursday
    // Day 4 is not among the discount days. The last free prayer was one second before midnight,
    // so today's count starts afresh, and VIP level 1 picks 1 from the ratio [0,1].
    const PrayerPrice price { readJson(
                                  R"({"vipLevel":1,"myGodData":{"freeTimes":1,"freeTime":"2015-03-04 23:59:59"}})"),
        readJson(
            R"({"askforGod_discountDate":[0,7],"askforGod_discountCost":0,"privilegeObj":{"privilege28":{"ratio":[0,1]}}})"),
        readJson(R"({"askforgodCost":-20})") };
    EXPECT_EQ(price.GetButtomTip(1), "请神一次需要20元宝（今日还可免费1次，本次免费）");
    // Midnight already belongs to today, so the one free prayer is used up. With Thursday added to
    // the days, the discounted cost of 0 applies and is told in copper, while the negative -20
    // above meant ingots.
    price.player["myGodData"].set("freeTime", "2015-03-05 00:00:00");
    price.pubinfo["askforGod_discountDate"].push(4);
    EXPECT_EQ(price.GetButtomTip(1), "今日特惠，请神一次只需0铜钱");

    open(ModuleName::askforgod);
    // Two days on from Thursday is Saturday. The open screen has to change its price without being
    // opened again.
    sandbox.putForward(2 * 86400);
    app.step(1000);
    EXPECT_TRUE(eyes.see("今日特惠，请神一次只需10元宝"));
}

}

}
