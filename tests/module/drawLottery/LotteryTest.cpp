/*
 * Checks the lottery and the equipment exchange at two levels. The rule tests call the cost, offer
 * and record functions directly and drive the wheel and the accordion as separate controls, with
 * time moved by app.step. The walk-through tests enter the whole game as a player, open a module
 * by a notice to the shell and tap by visible text or by position. They then compare the messages
 * on the screen with the values kept by the sandbox server. Draws and exchanges need steps or
 * waits after a tap, because payment, spin and dialogues take time.
 */
#include "app/BusinessType.h"
#include "module/drawLottery/ui/Content.h"
#include "module/drawLottery/ui/LotteryPages.h"
#include "module/weaponExchange/rules/EquipmentRecipe.h"
#include "sandbox/WholeGameTest.h"

namespace game {

namespace {

using LotteryRules = GameTest; // it is Thursday, 5 March 2015, 6:00 UTC

TEST_F(LotteryRules, theCostRisesWithTheDrawsOfTheDay)
{
    // The price is picked from 3, 6, 9 by the number of draws stored under today's key, 2015305
    // (the month has no leading zero). One draw, even stored as text, gives 6; seven draws stay at
    // the last price, 9. Yesterday's key 2015304 does not count. A lottery value that is a bare
    // string costs 2, which is not in the list.
    const std::pair<const char*, int> cases[] {
        { R"("0")", 2 },
        { R"({"jifen":5})", 3 },
        { R"({"chouDay":{"2015304":2}})", 3 },
        { R"({"chouDay":{"2015305":"1"}})", 6 },
        { R"({"chouDay":{"2015305":7}})", 9 },
    };
    for (const auto& [lottery, cost] : cases)
        EXPECT_EQ(lotteryRules::initChouInfo({}, readJson(lottery), list({ 3, 6, 9 }), app.clock.date()).cost, cost)
            << lottery;
    EXPECT_EQ(lotteryRules::getCurDateStr(Date::fromUtc({ 2014, 11, 5 })), "20141105");
}

TEST_F(LotteryRules, propsAreOfferedInTheirWindows)
{
    const auto window = [](int from, int to) {
        return list({ record({ { "start", record({ { "m", 3 }, { "d", 5 }, { "h", from } }) },
            { "end", record({ { "m", 3 }, { "d", 5 }, { "h", to } }) } }) });
    };
    // At noon the window from 10 to 12 is still open and the one from 13 to 14 is not. A filled
    // date list decides alone, even against the weekday; an empty or absent one leaves the choice
    // to the weekday key, 4 for Thursday. With neither, the prop is not offered.
    const auto inside = window(10, 12), outside = window(13, 14);
    const std::tuple<Value, Value, bool> cases[] { { inside, {}, true }, { inside, inside, true },
        { inside, outside, false }, { outside, inside, true }, { {}, inside, true }, { outside, list(), false },
        { {}, {}, false } };
    const auto noon = Date::fromLocal({ 2015, 3, 5, 12 });
    for (const auto& [weekday, date, isOffered] : cases)
        EXPECT_EQ(lotteryRules::needShow(record({ { "4", weekday }, { "date", date } }), noon), isOffered);
    // The end belongs to the window: 12:00 exactly is inside, one millisecond later is not.
    EXPECT_FALSE(lotteryRules::needShow(record({ { "4", inside } }), { noon.time + 1 }));
}

TEST_F(LotteryRules, offersAreJoinedAndOrderedByCost)
{
    // Tool 5 costs 99 in the base table, but the _new table replaces that with 9. Tool 6 has a
    // show entry without windows, so it is left out and two tools remain. The costs are text here:
    // ordered as numbers, 9 comes before 10, while ordered as text "10" would come first.
    const auto pubinfo
        = readJson(R"({"lotteryGensOfJifen_famous":{},"lotteryGensOfJifen":{"7":{"cost":1,"property":{"id":3}}},
        "lotteryToolsOfJifen":{"4":{"cost":"10"},"5":{"cost":99},"6":{"cost":1}},
        "lotteryToolsOfJifen_new":{"5":{"cost":"9"}},"lotteryToolsShowCfg":{"6":{}}})");
    const auto lists
        = lotteryRules::initDuihuanInfo(pubinfo, readJson(R"({"g3":{"headPic":30}})"), {}, app.clock.date());
    // The picture is not part of the offer; it is joined from the general's entry g3, found by the
    // property id 3.
    EXPECT_EQ(lists[1][0]["headPic"], 30);
    ASSERT_EQ(lists[2].size(), 2u);
    EXPECT_EQ(lists[2][0]["id"], 5);
    // The input names box2 first, yet the text begins with 10.
    EXPECT_EQ(lotteryRules::recordText(readJson(R"({"box2":1,"box10":4})")), "主公昨日的抽奖记录：10等奖4次,2等奖1次");
}

// Counts stop events, so that a missing stop and a doubled one both show up as a wrong number.
struct StopCounter final : Object {
    void count() { ++stops; }
    int stops = 0;
};

TEST_F(LotteryRules, theWheelStopsOnItsTargetOrAtItsLimit)
{
    const auto wheel = make<ZhuanPan>();
    const auto counter = make<StopCounter>();
    wheel->addEventListener(ZhuanPan::STOP, handler(counter.get(), &StopCounter::count));
    int spins = 0;
    // The targets 9 and -1 match no sector; the wheel must still stop, and ends on sector 0. They
    // follow target 4, so a wheel that had not moved would be noticed.
    for (const int target : { 0, 3, 1, 5, 2, 4, 9, -1 }) {
        wheel->whitchBox = target;
        wheel->start();
        // A second start during a spin must not lead to a second stop event, hence one more stop
        // per target.
        wheel->start();
        app.step(10000);
        EXPECT_EQ(wheel->sector(), target > 5 || target < 0 ? 0 : target);
        EXPECT_EQ(counter->stops, ++spins);
    }
    wheel->start();
    // Releasing the wheel in mid-spin must silence it: the count stays where the loop left it.
    wheel->release();
    app.step(10000);
    EXPECT_EQ(counter->stops, spins);
}

TEST_F(LotteryRules, sectionsEndAsTheLastTapWantsThem)
{
    const auto accordion = make<Accordion>(Point { 870, 460 });
    for (const auto* title : { "甲", "乙", "丙" })
        accordion->addContent(title, make<Content>(870, list({ record() })));
    app.stage->add(accordion);
    // Reads the positions afresh at each call, since the headers move between the checks.
    const auto tops = [&] { return std::pair(accordion->getHeaderAt(1)->y, accordion->getHeaderAt(2)->y); };
    finger.tap({ 400, 20 });
    // After 170 the section is still opening; 40 later it has settled. The lower two headers
    // travel together, 50 apart. At rest they stand at 360 and 410, so the last one ends at the
    // full height of 460.
    app.step(170);
    EXPECT_EQ(tops(), std::pair(290.0, 340.0));
    app.step(40);
    EXPECT_EQ(tops(), std::pair(360.0, 410.0));

    finger.tap({ 400, 440 });
    app.step(90);
    // The header is still moving, so the tap has to use its present position. This second tap
    // interrupts the opening of section 2; section 1 must win, with the content of section 2
    // hidden again and header 2 back at 410.
    finger.tap({ 400, accordion->getHeaderAt(1)->y + 20 });
    app.step(1000);
    EXPECT_EQ(accordion->selectedIndex(), 1);
    EXPECT_EQ(tops(), std::pair(50.0, 410.0));
    EXPECT_FALSE(accordion->getContentAt(2)->visible);
}

class PrizeWalk : public WholeGameTest {
protected:
    void open(const char* module)
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, module);
        app.step(500);
    }
    // ASSERT_TRUE needs a void function, and a failed entry ends this helper, not the test that
    // called it.
    void enter(const char* module)
    {
        ASSERT_TRUE(entersAs());
        open(module);
    }
    // Leaves time before the tap for the dialogue and after it for the effect. The result is
    // returned so that the calling test can assert it and stop there.
    bool confirms()
    {
        app.step(1000);
        const bool isTapped = eyes.tap("确定", 2);
        app.step(1000);
        return isTapped;
    }
    // Reads the server's own copy by a dotted path, so a check does not depend on what the client
    // displays.
    int onServer(const std::string& path) { return sandbox.get(Sandbox::player, path).toInt(); }
    int points() { return onServer("8.activity.choujiang.jifen"); }
};

TEST_F(PrizeWalk, drawsOnceAndNineTimes)
{
    enter(ModuleName::drawLottery);
    const int ingots = onServer("0.userMoney");
    eyes.save("lottery");
    const auto drawButton = eyes.find("抽一次").value();
    finger.tap(drawButton);
    finger.tap(drawButton); // while the first draw is being paid
    app.step(1000);
    EXPECT_TRUE(eyes.tap("返回")); // nothing reacts during the spin
    EXPECT_TRUE(eyes.see("5")); // the price of the next draw
    ASSERT_TRUE(eyes.waitFor("恭喜主公抽得"));
    EXPECT_EQ(points(), 310);
    // The draw costs 2 ingots, but the prize may itself be 20 ingots. Starting from 100, the
    // server must hold 98, or 118 if that prize came up.
    EXPECT_EQ(onServer("0.userMoney"), ingots - 2 + (eyes.see("抽得元宝20") ? 20 : 0));
    int sector = 0;
    // The prizes stand in the order of the sectors shan1 to shan6. With 元宝 won, shan2 must be
    // found and the other five must not, so the wheel and the message have to agree whatever was
    // drawn.
    for (const std::string prize : { "精钢剑", "元宝", "培元丹", "陈年杜康", "粮", "铜钱" })
        EXPECT_EQ(eyes.findNamed("shan" + std::to_string(++sector)).has_value(), eyes.see("抽得" + prize)) << prize;
    ASSERT_TRUE(confirms());
    EXPECT_TRUE(eyes.see("310"));
    eyes.save("lottery-stopped");

    ASSERT_TRUE(eyes.tap("抽九次"));
    // Nine draws bring 100 points against 10 for a single one: 310 becomes 410.
    ASSERT_TRUE(eyes.waitFor("积分+100"));
    ASSERT_TRUE(confirms());
    EXPECT_TRUE(eyes.see("410"));
    finger.tap(eyes.findNamed("record").value());
    EXPECT_TRUE(eyes.waitFor("1等奖0次", 3));
}

TEST_F(PrizeWalk, tellsThePrizeToAPlayerWhoHasLeft)
{
    enter(ModuleName::drawLottery);
    ASSERT_TRUE(eyes.tap("抽一次"));
    app.step(1000);
    pinch(); // in mid-spin
    ASSERT_FALSE(View::getInstance().isShown(ModuleName::drawLottery));
    ASSERT_TRUE(eyes.waitFor("恭喜主公抽得", 2) && confirms());

    open(ModuleName::drawLottery);
    // Patience is 0 while the server holds back the answer and is restored right after the
    // release, so that later waits run as usual.
    const auto patience = std::exchange(app.outside.patience, 0);
    sandbox.hold(BusinessType::LotteryDraw);
    // This time the player leaves before the draw is answered, not in mid-spin; the prize must
    // still be announced.
    ASSERT_TRUE(eyes.tap("抽一次") && eyes.tap("返回"));
    app.step(500);
    sandbox.letGo(BusinessType::LotteryDraw);
    app.outside.patience = patience;
    ASSERT_TRUE(eyes.waitFor("恭喜主公抽得", 2) && confirms());

    open(ModuleName::drawLottery);
    // 300 points at the start and 10 for each of the two draws.
    EXPECT_TRUE(eyes.see("320"));
    ASSERT_TRUE(eyes.tap("返回"));
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::drawLottery));
}

TEST_F(PrizeWalk, opensForAPlayerWhoHasNeverDrawn)
{
    // Empties the root that holds the lottery points before the player enters, so the client
    // starts without a lottery record.
    sandbox.set(Sandbox::player, "8", {});
    enter(ModuleName::drawLottery);
    EXPECT_TRUE(eyes.see("抽九次"));
}

TEST_F(PrizeWalk, knowsThePointsAfterAGeneralIsReleased)
{
    ASSERT_TRUE(entersAs());
    sandbox.set(Sandbox::player, "8.backG.g77", record({ { "id", 7 } })); // a part of the root that holds the points
    // Brings the server's change to the client. The points lie under the same root 8, so an update
    // about backG must leave them readable.
    heartbeat();
    open(ModuleName::drawLottery);
    EXPECT_TRUE(eyes.see("300"));
}

TEST_F(PrizeWalk, exchangesPoints)
{
    enter(ModuleName::drawLottery);
    const int generals = onServer("4.genTotalNum");
    ASSERT_TRUE(eyes.tap("积分兑换"));
    ASSERT_TRUE(eyes.tap("名将"));
    app.step(1000);
    ASSERT_TRUE(eyes.tap("兑换"));
    // The first offer costs 1800 points and the player has 300, so confirming it must end in a
    // refusal.
    ASSERT_TRUE(eyes.waitFor("1800积分兑换张辽", 2));
    ASSERT_TRUE(confirms());
    ASSERT_TRUE(eyes.waitFor("积分不足", 2));
    ASSERT_TRUE(confirms());

    finger.tap({ 480, 535 });
    app.step(1000);
    ASSERT_TRUE(eyes.tap("廖化"));
    eyes.save("lottery-points");
    ASSERT_TRUE(eyes.tap("兑换"));
    ASSERT_TRUE(confirms());
    ASSERT_TRUE(eyes.waitFor("得到廖化", 2));
    // The price is 240: 300 points become 60.
    EXPECT_EQ(points(), 60);
    EXPECT_EQ(onServer("4.genTotalNum"), generals + 1);
    ASSERT_TRUE(confirms());
    EXPECT_TRUE(eyes.see("60"));
}

TEST_F(PrizeWalk, exchangesPointsWhileADrawIsPending)
{
    enter(ModuleName::drawLottery);
    const auto patience = std::exchange(app.outside.patience, 0);
    sandbox.hold(BusinessType::LotteryDraw);
    ASSERT_TRUE(eyes.tap("抽一次") && eyes.tap("积分兑换") && eyes.tap("武将"));
    app.step(1000);
    ASSERT_TRUE(eyes.tap("廖化") && eyes.tap("兑换") && confirms());
    ASSERT_TRUE(eyes.tap("兑换"));
    EXPECT_FALSE(eyes.see("兑换廖化")); // as a second order of the same would not be sent
    sandbox.letGo(BusinessType::LotteryDraw);
    app.outside.patience = patience;
    ASSERT_TRUE(eyes.waitFor("恭喜主公抽得", 2) && confirms());
    EXPECT_TRUE(eyes.waitFor("得到廖化", 2));
    // Both orders count once: 300 points, plus 10 for the held draw, minus 240 for the general.
    EXPECT_EQ(points(), 70);
}

TEST_F(PrizeWalk, exchangesAndUpgradesEquipment)
{
    enter(ModuleName::weaponExchange);
    eyes.save("exchange");
    constexpr Point firstExchange { 420, 140 }, firstUpgrade { 820, 140 };
    finger.tap(firstExchange);
    ASSERT_TRUE(eyes.waitFor("确定用铁剑×1、铁锭×10兑换精钢剑×1吗？", 2));
    ASSERT_TRUE(confirms());
    ASSERT_TRUE(eyes.waitFor("兑换成功", 2));
    ASSERT_TRUE(confirms());
    // The exchange yields one sword, so one was already there. It also used up materials, which is
    // why the same exchange is refused next.
    EXPECT_EQ(onServer("3.props.p2.number"), 2);
    finger.tap(firstExchange);
    ASSERT_TRUE(eyes.waitFor("兑换所需的物品不足", 2));
    ASSERT_TRUE(confirms());

    // Read after the exchange, so that the later differences come from the upgrade alone: nothing
    // when cancelled, 100 when confirmed.
    const int ingots = onServer("0.userMoney");
    ASSERT_TRUE(eyes.tap("装备升级"));
    eyes.save("upgrade");
    EXPECT_EQ(GetPropDesc(10, true), "帅旗(攻击+12 防御+12)");
    finger.tap(firstUpgrade);
    ASSERT_TRUE(eyes.waitFor("花费100元宝，将青釭剑×1、玄铁×3升级为倚天剑×1", 2));
    app.step(1000);
    ASSERT_TRUE(eyes.tap("取消"));
    app.step(1000);
    EXPECT_EQ(onServer("0.userMoney"), ingots);
    finger.tap(firstUpgrade);
    ASSERT_TRUE(confirms());
    ASSERT_TRUE(eyes.waitFor("得到倚天剑", 2));
    EXPECT_EQ(onServer("0.userMoney"), ingots - 100);
    ASSERT_TRUE(confirms());
    ASSERT_TRUE(eyes.tap("返回"));
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::weaponExchange));
}

}

}
