/*
 * Tests the trade in released generals, and with it combining generals, giving out their points
 * and searching for them. Rule classes are checked on hand-made records. The walks change the
 * sandbox's player, tap through the screens and compare copper, ingots and generals before and
 * after. A recurring rule is that nobody pays more than the last question said, and that a hasty
 * second tap pays nothing. Changes made in the sandbox during a walk reach the game with a later
 * reply or heartbeat.
 */
#include "app/BusinessType.h"
#include "module/allocatedproperty/rules/PointProposal.h"
#include "module/combineGens/rules/CombiningSlots.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/necromancy/rules/ReleasedGeneral.h"
#include "module/shell/lookUps.h"
#include "sandbox/PacedWalk.h"
#include "services/Cookie.h"

namespace game {

namespace {

// Enters the game at the first open, which lets a test prepare the sandbox's player beforehand.
// The slots and tiles are fixed points on the screen and must follow its layout.
class MarketWalk : public PacedWalk<700> {
protected:
    void open(const char* module)
    {
        if (!isReady()) {
            ASSERT_TRUE(entersAs());
            app.step(3000);
        }
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, module);
        app.step(1000);
    }
    /** Opens the list with this general alone, and taps him. */
    void tapInList(const char* key)
    {
        open(ModuleName::mainuibtn);
        auto& item = switchGenDisplay::getInstance().getItem();
        // The list's settings live in a shared object, so those from an earlier opening are
        // cleared before the list is narrowed to one general.
        item.clearStyle();
        item.switch_showTheseGens = list({ key });
        open(ModuleName::genList);
        tapAt(firstRow);
    }
    /** Fills a slot of the combining screen from the list. */
    bool picks(Point slot, const char* name)
    {
        tapAt(slot);
        // The list may close by itself once a general is tapped; it is confirmed only if it is
        // still shown. The result is a bool, so callers can chain several picks and assert them
        // together.
        return taps({ name }) && (!View::getInstance().isShown(ModuleName::genList) || taps({ "确定" }));
    }
    void loseVipLevel()
    {
        // Changes the level in the sandbox; the heartbeat then brings it to the game while a
        // question is still open.
        sandbox.set(Sandbox::player, "0.vipLevel", 0);
        heartbeat();
    }
    static int copper() { return own("0.gameMoney").toInt(); }
    static int ingots() { return own("0.userMoney").toInt(); }

    static constexpr Point firstRow { 400, 85 }, firstTile { 100, 300 }, leftSlot { 130, 290 }, rightSlot { 570, 290 };
};

TEST_F(MarketWalk, aReleasedGeneralIsShownWithoutHisHousehold)
{
    ASSERT_TRUE(entersAs());
    tableData("generalConProp").set("g900", readJson(R"({"x":"甲","maxatk":699,"maxdfs":500,"maxspd":400})"));
    pubinfo().set("buyGensTotalCost", "zhanli*whos+maxZhanli+level");
    const auto stored = readJson(R"({"id":900,"level":3,"attack":800,"defense":520,"speed":15,"props0":{"id":3},
        "wife":{"liNum":1,"b0":{"attack":200,"defense":209,"speed":150}}})");
    const auto mine = ReleasedGeneral::GetGenData("g1", ownUid(), stored).value();
    // Each figure is a fifth of an ability. Attack 800 stops at the maximum of 699, which gives
    // 139.8, and defense stops at 500, which gives 100. Speed has no such limit here, but without
    // the household 10 of its 15 remain.
    EXPECT_EQ(mine.figures, (std::array<std::string, 3> { "139.8", "100", "2" }));
    // The figures add up to 241.8 and the maxima, 1599 / 5, to 319.8. For an own general whos is
    // 1: 241.8 + 319.8 + 3 for the level is 564.6, cut to 564. The minus sign means ingots.
    EXPECT_EQ(mine.price(), -564);
    EXPECT_TRUE(mine.IsCanFreeBuy());
    // The household is taken off in a copy; the record passed in must stay as it was.
    EXPECT_EQ(stored["attack"], 800);

    const auto foreign = ReleasedGeneral::GetGenData("g1", "1101", stored).value();
    // For another lord's general whos is 2, so 483.6 + 319.8 + 3 makes 806.4. He can't be had for
    // free either.
    EXPECT_EQ(foreign.price(), -806);
    EXPECT_FALSE(foreign.IsCanFreeBuy());
    // General 901 got no maxima above, and without them there is no result.
    EXPECT_FALSE(ReleasedGeneral::GetGenData("g1", "1101", readJson(R"({"id":901})")));
}

TEST_F(MarketWalk, locksBuysBackAndKills)
{
    // Clears released generals out of the sandbox before the game is entered, so that the tiles
    // tapped below are known.
    for (int number = 4001; number < 4012; ++number)
        sandbox.set(Sandbox::player, "8.backG." + generalKey(number), nullptr);
    tapInList("g1002");
    ASSERT_TRUE(taps({ "装备", "详情", "下野", "确定", "确定" }));
    ASSERT_TRUE(taps({ "确定" })); // the list is empty now
    open(ModuleName::necromancy);
    eyes.save("market");
    ASSERT_TRUE(taps({ "周仓", "锁定", "锁定7天", "确定", "周仓" }));
    eyes.save("market-pane");
    EXPECT_TRUE(eyes.see("该武将已被锁定"));
    EXPECT_EQ(ingots(), 4990);

    const int before = copper();
    ASSERT_TRUE(taps({ "招魂" }));
    EXPECT_TRUE(eyes.see("VIP2享9.4折，只需3100铜钱"));
    // Cancelling first shows that the question itself costs nothing; the copper below falls by one
    // price.
    ASSERT_TRUE(taps({ "取消", "招魂", "确定" }));
    EXPECT_TRUE(eyes.see("周仓已来到主公麾下") && taps({ "确定" }));
    EXPECT_EQ(copper(), before - 3100);
    // He left as g1002 and comes back under a new key, with his number 20 unchanged.
    EXPECT_EQ(own("2.gens.g5000.id"), 20);

    tapAt(firstTile);
    // A tap beside the pane has to close it, so he must be tapped again before he can be killed.
    tapAt({ 40, 300 });
    EXPECT_FALSE(eyes.see("斩杀"));
    tapAt(firstTile);
    ASSERT_TRUE(taps({ "斩杀", "确定" }));
    EXPECT_TRUE(eyes.see("已被斩杀") && taps({ "确定" }));
    EXPECT_TRUE(eyes.see("主公没有下野的武将"));
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_FALSE(eyes.see("主公没有下野的武将")) << "it is told once";
}

TEST_F(MarketWalk, aLordWithoutGeneralsBuysOneBackWhileAnotherComes)
{
    // Without generals there is no one whose city the newcomer could share, so he has to be given
    // one of the lord's own cities.
    sandbox.set(Sandbox::player, "2.gens", record());
    sandbox.set(Sandbox::player, "8.backG", readJson(R"({"g7":{"id":20,"level":1}})"));
    open(ModuleName::necromancy);
    tapAt(firstTile);
    ASSERT_TRUE(taps({ "招魂" }));
    // Each reply up to the next heartbeat repeats this. A repeated list counts as a change.
    sandbox.set(Sandbox::player, "8.backG.g8", readJson(R"({"id":20,"level":2,"skills":[1]})"));
    // Drops the requests noted so far, so that the count at the end covers just the purchase and
    // what follows it.
    sandbox.asked();
    ASSERT_TRUE(taps({ "确定" }));
    app.step(3000);
    EXPECT_TRUE(eyes.see("主公共有1名下野武将"));
    ASSERT_EQ(own("2.gens.g5000.id"), 20);
    EXPECT_TRUE(isLordsCity(cityRecord(own("2.gens.g5000.cityID"))));
    EXPECT_LE(sandbox.asked().size(), 3u) << "the market asks only once for each change";
}

TEST_F(MarketWalk, asksAgainWhenAGeneralCostsMoreThanTheQuestionSaid)
{
    sandbox.set(Sandbox::player, "8.backG", readJson(R"({"g7":{"id":20,"level":1}})"));
    open(ModuleName::necromancy);
    tapAt(firstTile);
    ASSERT_TRUE(taps({ "招魂" }));
    EXPECT_TRUE(eyes.see("VIP2享9.4折"));
    const int before = copper();
    // The question on the screen names the price with the discount of VIP 2. Once the level is
    // lost, the first 确定 must not pay but ask again with the higher price; the second one pays.
    loseVipLevel();
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("招回这名武将需要"));
    EXPECT_EQ(copper(), before);
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_LT(copper(), before);
}

TEST_F(MarketWalk, buysBackForFreeWhileFreeBuysAreLeft)
{
    // The maxima are set here so that the free offer doesn't depend on the sandbox's table.
    for (const auto* most : { "maxatk", "maxdfs", "maxspd" })
        sandbox.set("tables", std::string("generalConProp.g20.") + most, 600);
    // Two equal generals: the first uses up the last free turn, and the second then shows that the
    // offer is gone. Two of three turns count as used, so one is left.
    sandbox.set(Sandbox::player, "8.backG", readJson(R"({"g7":{"id":20,"level":1},"g8":{"id":20,"level":1}})"));
    sandbox.set(Sandbox::player, "0.analytics.buyGensFreeTimes", 2);
    open(ModuleName::necromancy);
    const int before = ingots();
    tapAt(firstTile);
    ASSERT_TRUE(taps({ "免费招魂" }));
    EXPECT_TRUE(eyes.see("共有3次免费招魂的机会，现在还剩1次"));
    ASSERT_TRUE(taps({ "确定", "确定" }));
    EXPECT_EQ(own("2.gens.g5000.id"), 20);
    EXPECT_EQ(ingots(), before);
    tapAt(firstTile);
    EXPECT_TRUE(eyes.see("斩杀") && !eyes.see("免费招魂"));
}

TEST_F(MarketWalk, pagesThroughLordsAndBuysFromOne)
{
    // Eleven lords are one more than a page holds, so the last of them stands first on the second
    // page.
    for (int fan = 1101; fan <= 1111; ++fan)
        sandbox.set(Sandbox::player, "5.fans.u" + std::to_string(fan), record({ { "uid", fan } }));
    open(ModuleName::necromancy);
    eyes.save("market-full");
    ASSERT_TRUE(taps({ "随机", "取消", "粉丝" }));
    eyes.save("market-lords");
    sandbox.answer(BusinessType::necromancy_getdata, 500);
    tapAt({ 90, 160 }); // this lord's generals fail to load, so the list of lords stays and can be paged
    // Dragging 300 to the left turns the page. The same spot is tapped afterwards and must now hit
    // lord 1111.
    finger.press({ 700, 300 });
    finger.move({ 400, 300 });
    finger.release({ 400, 300 });
    app.step(3000);
    tapAt({ 90, 160 });
    EXPECT_TRUE(eyes.see(decodedName(sandbox.get("1111", "4.nickName")) + "共有1名"));
    tapAt(*eyes.findNamed("attention"));
    EXPECT_TRUE(own("5.attention.u1111"));
    ASSERT_TRUE(taps({ "确定" }));
    tapAt(firstTile);
    // Another lord's general can be bought but not killed.
    EXPECT_FALSE(eyes.see("斩杀"));
    ASSERT_TRUE(taps({ "招魂", "确定" }));
    EXPECT_TRUE(own("2.gens.g5000"));
    ASSERT_TRUE(eyes.see("已来到主公麾下") && taps({ "确定" }));
    // He was this lord's last general, so a message says so and the list of lords comes back.
    ASSERT_TRUE(eyes.see("这位主公没有") && taps({ "确定" }));
    EXPECT_TRUE(eyes.see("主公有11位粉丝"));

    const int before = copper();
    ASSERT_TRUE(taps({ "随机", "不再提示", "刷新" }));
    // The first draw and the refresh cost 200 each.
    EXPECT_EQ(copper(), before - 400);
}

TEST_F(MarketWalk, aDoubleTapBesideAGeneralPaysForNoOtherLords)
{
    open(ModuleName::necromancy);
    // With this set no question stands between a tap and the payment, so a stray tap would cost
    // copper at once.
    Cookie::getInstance().cookie.set("necromancyNotShow", 1); // the player has chosen 不再提示
    const auto draw = eyes.find("随机").value();
    const int before = copper();
    tapAt(firstTile);
    ASSERT_TRUE(eyes.see("斩杀"));
    // The first tap closes the pane. The second comes 100 later on the same button and must not
    // count as a draw.
    for (const double pause : { 100, 1000 }) {
        finger.tap(draw);
        app.step(pause);
    }
    EXPECT_FALSE(eyes.see("斩杀"));
    EXPECT_EQ(copper(), before);
}

TEST_F(MarketWalk, aDoubleTapPaysForOtherLordsOnce)
{
    open(ModuleName::necromancy);
    Cookie::getInstance().cookie.set("necromancyNotShow", 1);
    const int before = copper();
    ASSERT_TRUE(taps({ "随机" }));
    EXPECT_EQ(copper(), before - 200);
    const auto draw = eyes.find("刷新").value();
    // Both taps fall on 刷新 within 150, yet just one more draw of 200 is paid.
    for (const double pause : { 150, 1000 }) {
        finger.tap(draw);
        app.step(pause);
    }
    EXPECT_EQ(copper(), before - 400);
}

TEST_F(MarketWalk, staysWithALordWhileTheOwnGeneralsAreBought)
{
    sandbox.set(Sandbox::player, "5.fans", readJson(R"({"u1111":{"uid":1111}})"));
    open(ModuleName::necromancy);
    ASSERT_TRUE(taps({ "粉丝" }));
    // Takes one of the player's own released generals away, as if somebody had bought him, and
    // lets the heartbeat report it. The game has to take in the change without leaving what is on
    // show, be it the list of lords or one lord's generals.
    const auto isBought = [&](int number) {
        sandbox.set(Sandbox::player, "8.backG." + generalKey(number), nullptr);
        heartbeat();
        app.step(700);
    };
    isBought(4001);
    EXPECT_TRUE(eyes.see("主公有1位粉丝"));
    tapAt({ 90, 160 });
    const auto heading = decodedName(sandbox.get("1111", "4.nickName")) + "共有1名";
    ASSERT_TRUE(eyes.see(heading));
    isBought(4002);
    EXPECT_TRUE(eyes.see(heading));
}

TEST_F(MarketWalk, combinesInTwoQualities)
{
    open(ModuleName::combineGens);
    ASSERT_TRUE(picks(leftSlot, "刘表") && picks(rightSlot, "刘璋") && taps({ "合成" }));
    eyes.save("combined");
    EXPECT_FALSE(own("2.gens.g1000") || own("2.gens.g1001"));
    // Blue needs the quality switched before the slots are filled. The third pick is the offering,
    // which is used up too.
    ASSERT_TRUE(taps({ "再次合成", "蓝" }) && picks(leftSlot, "魏延") && picks(rightSlot, "魏延")
        && picks({ 200, 405 }, "王平"));
    eyes.save("combining");

    // Without copper the attempt must fail and leave the generals, the slots and the offering as
    // they are, so the next tap can go ahead with the same choice.
    sandbox.set(Sandbox::player, "0.gameMoney", 0);
    ASSERT_TRUE(taps({ "合成", "确定" }));
    EXPECT_TRUE(own("2.gens.g1008") && eyes.see("祭品：王平"));
    sandbox.set(Sandbox::player, "0.gameMoney", 20000);
    ASSERT_TRUE(taps({ "合成" }));
    EXPECT_TRUE(eyes.see("将星符"));
    EXPECT_FALSE(own("2.gens.g1007") || own("2.gens.g1008") || own("2.gens.g1009"));
}

TEST_F(MarketWalk, tellsWhoCameAfterTheScreenHasClosed)
{
    // Kept outside both helpers, because combines sets the patience to 0 each time and tells has
    // to restore the true value.
    const auto patience = app.outside.patience;
    const auto combines = [&] {
        sandbox.hold(BusinessType::CombineGenerals);
        app.outside.patience = 0;
        ASSERT_TRUE(taps({ "合成" }));
        pinch();
        EXPECT_FALSE(View::getInstance().isShown(ModuleName::combineGens));
    };
    const auto tells = [&] {
        sandbox.letGo(BusinessType::CombineGenerals);
        app.outside.patience = patience;
        return eyes.waitFor("获得武将：", 3);
    };
    open(ModuleName::combineGens);
    ASSERT_TRUE(picks(leftSlot, "刘表") && picks(rightSlot, "刘璋"));
    combines();
    EXPECT_TRUE(tells());
    eyes.save("combined-unseen");

    ASSERT_TRUE(taps({ "确定" }));
    open(ModuleName::combineGens);
    ASSERT_TRUE(taps({ "蓝" }) && picks(leftSlot, "魏延") && picks(rightSlot, "魏延"));
    combines();
    // The screen is open again when the reply arrives, but without the earlier choice. Who came
    // must be told from the reply alone.
    open(ModuleName::combineGens); // it has forgotten whom he chose
    EXPECT_TRUE(tells());
}

TEST_F(MarketWalk, givesOutPointsInBothWays)
{
    const auto power = [](const char* key) {
        const auto general = generalRecord(key);
        return general["attack"].toInt() + general["defense"].toInt() + general["speed"].toInt();
    };
    ASSERT_TRUE(entersAs());
    // Naming std::tuple once is enough, as the second entry takes its type from the first. The
    // gains are summed over attack, defense and speed, so it doesn't matter how the points were
    // spread.
    for (const auto& [key, way, gain] : { std::tuple { "g1047", "普通分配", 30 }, { "g1", "双倍分配", 90 } }) {
        const int before = power(key);
        tapInList(key);
        eyes.save("free-points");
        ASSERT_TRUE(taps({ "重新分配", "确认分配", way, "确定" })) << key;
        EXPECT_EQ(power(key), before + gain);
    }

    // Attack is already beyond its maximum and gets nothing. There are more points than room, so
    // defense is filled exactly up to its maximum.
    const PointProposal capped(readJson(R"({"id":1,"attack":9999,"defense":1,"speed":1,"urplus":99999})"));
    EXPECT_EQ(capped.figures[0].add, 0);
    EXPECT_EQ(capped.ability()[1], capped.figures[1].max);
}

TEST_F(MarketWalk, asksAgainWhenDoublingPointsCostsMoreThanTheQuestionSaid)
{
    tapInList("g1");
    ASSERT_TRUE(taps({ "重新分配", "确认分配" }));
    EXPECT_TRUE(eyes.see("VIP2可节省"));
    const int before = ingots();
    // As in the market, the first confirmation after the loss shows a new question and takes no
    // ingots; the way has to be chosen again before anything is paid.
    loseVipLevel();
    ASSERT_TRUE(taps({ "双倍分配", "确定" }));
    EXPECT_TRUE(eyes.see("提升VIP等级可以节省元宝"));
    EXPECT_EQ(ingots(), before);
    ASSERT_TRUE(taps({ "双倍分配", "确定" }));
    EXPECT_LT(ingots(), before);
}

TEST_F(MarketWalk, searchesAndSwitchesTheProtection)
{
    open(ModuleName::gensControl);
    ASSERT_TRUE(taps({ "武将保护" }));
    const auto off = eyes.find("关").value();
    // The button's place is looked up before the first tap, so the second falls on the same spot.
    // Were it counted, the protection would be on again.
    for (const double pause : { 100, 700 }) { // a double tap switches once
        finger.tap(off);
        app.step(pause);
    }
    EXPECT_EQ(own("2.noProtectGens"), 1);
    EXPECT_TRUE(eyes.see("武将保护的状态：关"));
    // Level 1 is just below the required 2, and it is set straight in the game's data, without the
    // sandbox.
    playerData("0").set("vipLevel", 1);
    ASSERT_TRUE(taps({ "搜索武将", "武将保护" }));
    EXPECT_TRUE(eyes.see("需要VIP2级及以上才可以设置！"));
    ASSERT_TRUE(taps({ "确定", "确定" }));
    EXPECT_TRUE(eyes.see("没有找到"));

    tapAt({ 480, 352 });
    // Each character is looked for by itself: 羽 finds 关羽, and 玄 finds 刘备 by his other name 玄德. The
    // bracket would open a class in a regular expression and must do no harm. The cast throws if
    // something other than an input field has the focus.
    dynamic_cast<InputField&>(*app.stage->focus()).type("[羽玄");
    eyes.save("search");
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("关羽") && eyes.see("刘备") && !eyes.see("张飞"));
}

}

}
