/*
 * Tests the shop from its rules up to whole purchases. Offers and VipLevels run tables of cases
 * against the price and level rules alone. ShopWalk logs in to a sandbox server, taps through the
 * shop by the texts on the screen and compares the money before and after. Several walks put the
 * server's time forward between a question and its answer, to check that nobody is charged a price
 * other than the one shown.
 */
#include "app/BusinessType.h"
#include "module/shop/api/specialProps/DecodeSpecials.h"
#include "module/shop/stateswitch/switchShop.h"
#include "module/vip/rules/VipStanding.h"
#include "sandbox/PacedWalk.h"
#include "support/LostReplies.h"

namespace game {

namespace {

using Offers = GameTest; // it is Thursday, 5 March 2015, 6:00 UTC

TEST_F(Offers, areOpenInTheirWindowsAndStepUpTheirPrices)
{
    // now is that Thursday at 6:00 UTC in seconds; the windows and purchases below are placed
    // around it.
    constexpr int hour = 3600, day = 24 * hour, now = 1425535200;
    const struct {
        int way, start, length, cycle, boughtAt, bought;
        ShopPrice price;
    } cases[] {
        { 0, 0, 0, 1, now - 3 * day, 1, { 20, 1 } }, // bought on Monday
        { 0, 0, 0, 1, now - 5 * day, 1, { 10, 1 } }, // and last Saturday
        { 0, 0, 0, 0, now - 7 * hour, 2, { 10, 1 } },
        { 0, 0, 0, 2, now - 4 * day, 2, { 0, 0 } },
        { 0, 0, 0, 3, 0, 2, { 0, 0 } },
        { 0, 0, 0, 4, now, 0, { 0, 0 } },
        { 1, now, 1, 0, 0, 0, { 10, 1 } },
        { 2, 4 * day + 5 * hour, hour, 0, 0, 0, { 0, 0 } }, // the end of the window is exclusive
        { 2, 4 * day + 6 * hour, hour, 0, 0, 0, { 10, 1 } },
        { 3, 4 * day, day, 0, 0, 0, { 10, 1 } },
        { 4, 63 * day, day, 0, 0, 0, { 10, 1 } },
        { 5, 0, now + 1, 0, 0, 0, { 0, 0 } },
    };
    for (const auto& [way, start, length, cycle, boughtAt, bought, price] : cases) {
        DecodeSpecials specials;
        specials.upSPropConfData(list({ record({ { "id", "prop7" }, { "isPromo", 1 }, { "effectiveWay", way },
            { "effectiveTime", list({ record({ { "s", start }, { "as", length } }) }) }, { "salesPromotion", cycle },
            { "cyclePrice", list({ -10, -20 }) } }) }));
        // Purchases are recorded under a name that includes the offer's id, way and cycle, so it
        // is built anew for each case.
        const auto name = "sprop7_1_" + std::to_string(way) + '_' + std::to_string(cycle);
        specials.upBuySpacialPropData(
            record({ { name, record({ { "lastBuyS", boughtAt }, { "cycleBuyNum", bought } }) } }));
        EXPECT_EQ(specials.searchCurrSpecialPrice(*specials.searchSpecialByIndexID(0), app.clock.date()), price)
            << name;
    }
}

using VipLevels = GameTest;

TEST_F(VipLevels, followThePayments)
{
    using enum VipStanding::Action;
    const std::tuple<int, int, const char*, VipStanding::Action> cases[] {
        { 50, 1, "50/100", recharge },
        { 150, 1, "150/100", uplevel },
        { 600, 3, "600/500", recharge },
        { 600, 2, "600/500", uplevel },
        { 600, 4, "600/500", none },
        { 50, 3, "", correctLevel },
    };
    for (const auto& [paid, level, progress, action] : cases) {
        // The second payment has no addMoney and must not count: the first case shows 50 and not
        // 149.
        const auto pays = list({ record({ { "rmb", paid }, { "addMoney", 1 } }), record({ { "rmb", 99 } }) });
        const VipStanding standing(pays, list({ 0, 10, 100, 500 }), level);
        EXPECT_EQ(standing.progress, progress);
        EXPECT_EQ(standing.action, action) << paid << " at " << level;
    }
}

class ShopWalk : public PacedWalk<500> {
protected:
    void enter(int copper, int ingots, const std::string& openAct)
    {
        // The money is set before the login, so the game starts with these amounts.
        sandbox.set(Sandbox::player, "0.gameMoney", copper);
        sandbox.set(Sandbox::player, "0.userMoney", ingots);
        ASSERT_TRUE(entersAs());
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ openAct }));
        app.step(500);
    }

    /** Taps the cells until one shows this name. */
    bool choose(const std::string& name)
    {
        for (int cell = 0; cell < 25; ++cell) {
            // The cells lie 97 apart in five columns: cell 7 is in column 2 of row 1, at (274,
            // 257). The cell that matches stays selected, so the next tap on a button applies to
            // it.
            finger.tap({ 80 + 97.0 * (cell % 5), 160 + 97.0 * (cell / 5) });
            app.step(100);
            if (isShown(name))
                return true;
        }
        return false;
    }
    // Compares whole texts, so "500" isn't found inside "1500".
    bool isShown(const std::string& text) const { return std::ranges::count(eyes.texts(), text) > 0; }
    static int copper() { return own("0.gameMoney").toInt(); }
    static int ingots() { return own("0.userMoney").toInt(); }
};

TEST_F(ShopWalk, buysUsesAndSells)
{
    enter(1000, 120, "openshop|0|0");
    eyes.save("shop");
    ASSERT_TRUE(choose("精钢剑"));
    eyes.save("shop-weapon");
    ASSERT_TRUE(taps({ "购买" }));
    EXPECT_TRUE(eyes.see("铜钱不够"));
    ASSERT_TRUE(taps({ "确定" }) && choose("铁剑") && taps({ "购买" }));
    eyes.save("shop-count");
    ASSERT_TRUE(taps({ "确定", "确定" }));
    EXPECT_TRUE(isShown("500"));
    EXPECT_EQ(copper(), 500);

    ASSERT_TRUE(taps({ "道具" }) && choose("大箱铜钱") && taps({ "购买", "确定" }));
    EXPECT_TRUE(eyes.see("所剩无几"));
    ASSERT_TRUE(taps({ "确定", "确定", "购买" }));
    // The box costs 100 of the 120 ingots. The 20 left don't pay for a second one, so the next
    // purchase offers to get ingots instead.
    EXPECT_EQ(ingots(), 20);
    ASSERT_TRUE(taps({ "获取元宝" }));
    EXPECT_EQ(switchShop::getInstance().propType, switchShop::ingotGoods);
    eyes.save("shop-ingots");

    ASSERT_TRUE(taps({ "我的物品" }) && choose("大箱铜钱"));
    eyes.save("shop-own");
    ASSERT_TRUE(taps({ "使用", "确定", "确定" }));
    // The box holds 120000 copper, on top of the 500 left after the sword.
    EXPECT_EQ(copper(), 120500);
    EXPECT_FALSE(choose("大箱铜钱"));
    ASSERT_TRUE(taps({ "装备" }) && choose("铁剑") && taps({ "出售", "确定", "确定" }));
    // The sword that cost 500 is sold for 250.
    EXPECT_EQ(copper(), 120750);
}

TEST_F(ShopWalk, aBlessedPlayerPaysTheLowerPriceShown)
{
    // The blessing lasts until midnight, 18 hours after the test's start, and lowers the sword's
    // price from 500 to 400.
    sandbox.set(Sandbox::player, "0.myGodData.godData.god5", "2015-03-06 00:00:00");
    enter(1000, 0, "openshop|0|0");
    ASSERT_TRUE(choose("铁剑") && taps({ "购买" }));
    EXPECT_TRUE(eyes.see("400"));
    ASSERT_TRUE(taps({ "确定", "确定" }));
    EXPECT_EQ(copper(), 600);

    ASSERT_TRUE(taps({ "购买" }));
    sandbox.putForward(86400); // the blessing ends
    // The question named 400, but the price is 500 again by now, so the answer must leave the 600
    // untouched.
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("没有扣款"));
    EXPECT_EQ(sandbox.get(Sandbox::player, "0.gameMoney"), 600);
}

TEST_F(ShopWalk, sellsNothingWhenABlessingEndsUnderTheLastQuestion)
{
    sandbox.set(Sandbox::player, "0.myGodData.godData.god6", "2015-03-06 00:00:00");
    enter(0, 120, "openshop|0|1");
    ASSERT_TRUE(choose("大箱铜钱") && taps({ "购买", "确定" }) && eyes.see("所剩无几"));
    // The time moves after the first question was answered, so the price has to be checked again
    // at the very last confirmation.
    sandbox.putForward(86400);
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("没有扣款"));
    EXPECT_EQ(sandbox.get(Sandbox::player, "0.userMoney"), 120); // 80 were named
}

TEST_F(ShopWalk, leadsToTheGeneralsAndBackToThem)
{
    const auto shows = [](const char* module) { return View::getInstance().isShown(module); };
    sandbox.set(Sandbox::player, "0.guideRemember.AdviserSkill", 1);
    enter(1000, 0, "openshop|1|0");
    ASSERT_TRUE(choose("铁剑") && taps({ "使用" }));
    EXPECT_TRUE(shows(ModuleName::genDetails) && !shows(ModuleName::shop));

    const auto buyProps = eyes.findNamed("buyProps");
    ASSERT_TRUE(buyProps);
    finger.tap(*buyProps);
    app.step(500);
    ASSERT_TRUE(choose("铁剑") && taps({ "购买", "确定", "确定" }));
    EXPECT_EQ(copper(), 500);
    // The shop was opened from the generals this time, so going back must lead there.
    finger.tap({ 50, 25 }); // the back button
    app.step(500);
    EXPECT_TRUE(shows(ModuleName::genDetails) && !shows(ModuleName::shop));
}

TEST_F(ShopWalk, staysWhenNoGeneralCanTakeTheEquipment)
{
    enter(1000, 0, "openshop|1|0");
    // Changes the data that the game holds after its login, so that no general is left who could
    // take the sword.
    for (const auto& [key, general] : own("2.gens").fields())
        general.set("unem", 3);
    ASSERT_TRUE(choose("铁剑") && taps({ "使用" }));
    EXPECT_TRUE(eyes.see("没有在职的武将"));
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::shop));
}

TEST_F(ShopWalk, dropsWhatHasReachedItsLimit)
{
    enter(5000, 0, "openshop|0|1");
    ASSERT_TRUE(choose("新主礼包") && taps({ "购买", "确定" }));
    EXPECT_EQ(copper(), 5000 - 888);
    // The package may be bought once, so a search through all 25 cells must not find it again.
    EXPECT_FALSE(choose("新主礼包"));
}

TEST_F(ShopWalk, sellsOffersAtThePriceShown)
{
    enter(101500, 500, "openshop|0|0");
    ASSERT_TRUE(taps({ "特惠" }));
    EXPECT_FALSE(choose("九转金丹 X5")); // at weekends only
    LostReplies lost;
    for (const int type : { BusinessType::Buy_Props, -1 }) { // the second price shows, though the first reply is lost
        lost.type = type;
        // The first purchase costs 600 and the second 900, which makes the 1500 missing below. The
        // lost reply must neither hide the new price nor charge twice.
        ASSERT_TRUE(choose("药酒 X10") && isShown(type == -1 ? "900" : "600"));
        ASSERT_TRUE(taps({ "购买", "确定", "确定" }));
        app.step(1500);
    }
    EXPECT_EQ(copper(), 100000);
    ASSERT_TRUE(choose("药酒 X10"));
    EXPECT_TRUE(isShown("已售完"));
    EXPECT_FALSE(isShown("购买"));

    ASSERT_TRUE(choose("大箱铜钱"));
    eyes.save("shop-offer");
    ASSERT_TRUE(taps({ "购买" }));
    sandbox.putForward(3 * 86400); // it ends on the 7th
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("没有扣款"));
    EXPECT_EQ(sandbox.get(Sandbox::player, "0.userMoney"), 500);
}

TEST_F(ShopWalk, asksForTheOffersPriceOfToday)
{
    enter(101500, 500, "openshop|0|0");
    ASSERT_TRUE(taps({ "特惠" }) && choose("药酒 X10") && taps({ "购买", "确定", "确定" }));
    ASSERT_TRUE(choose("药酒 X10") && isShown("900"));
    // On the next day the count of purchases starts again. The cell still shows 900, but the
    // question must already name 600.
    sandbox.putForward(86400);
    ASSERT_TRUE(taps({ "购买" }));
    EXPECT_TRUE(eyes.see("花费600铜钱"));
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_EQ(copper(), 101500 - 2 * 600);
}

TEST_F(ShopWalk, sellsNothingWithoutAQuestionWhenTheOffersPriceIsNew)
{
    sandbox.set("tables", "propsConProp.prop13.canHaveNum", 999); // such a prop is sold without one
    enter(101500, 500, "openshop|0|0");
    ASSERT_TRUE(taps({ "特惠" }) && choose("药酒 X10") && taps({ "购买", "确定" }));
    ASSERT_TRUE(choose("药酒 X10") && isShown("900"));
    sandbox.putForward(86400);
    ASSERT_TRUE(taps({ "购买" }));
    // With no question to name the new price, the tap on the shown 900 must be refused. The shop
    // then shows 600, and only another tap buys.
    EXPECT_TRUE(eyes.see("没有扣款") && isShown("600"));
    ASSERT_TRUE(taps({ "确定", "购买", "确定" }));
    EXPECT_EQ(copper(), 101500 - 2 * 600);
}

TEST_F(ShopWalk, buysIngotsAndRaisesTheVipLevel)
{
    enter(0, 0, "openshop|0|2");
    ASSERT_TRUE(choose("980元宝") && taps({ "购买" }));
    app.step(1000);
    eyes.save("shop-payment");
    // Opening the payment page credits nothing; the ingots come after its button is pressed and
    // the payment is reported as complete.
    EXPECT_EQ(sandbox.get(Sandbox::player, "0.userMoney"), 0);
    finger.tap({ 480, 340 }); // the page's button
    app.step(500);
    finger.tap({ 935, 25 }); // closes the page
    app.step(500);
    ASSERT_TRUE(taps({ "支付完成" }));
    EXPECT_TRUE(isShown("980"));

    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::vip);
    ASSERT_TRUE(eyes.waitFor("128/100", 3));
    eyes.save("vip");
    ASSERT_TRUE(taps({ "升级" }));
    EXPECT_EQ(own("0.vipLevel"), 3);
}

TEST_F(ShopWalk, opensNoPaymentWithoutATradeIdInTime)
{
    enter(0, 0, "openshop|0|2");
    sandbox.answer("zopay/trade.php", "");
    ASSERT_TRUE(choose("300元宝") && taps({ "购买" }));
    EXPECT_TRUE(eyes.see("获取订单号失败"));
    // Clears the requests so far, or the first trade request would pass for the one that is held.
    sandbox.asked();
    sandbox.hold("zopay/trade.php");
    app.outside.patience = 0;
    ASSERT_TRUE(taps({ "确定", "购买" }));
    const auto isHeld = [&] {
        return std::ranges::any_of(sandbox.asked(), [](const Value& one) { return one["name"] == "zopay/trade.php"; });
    };
    for (int tries = 0; tries < 500 && !isHeld(); ++tries)
        app.step(10);
    EXPECT_TRUE(eyes.waitFor(LanguageInfo::text("shell_load_php_error"), 11));
    // The reply comes after the game has given up on it, and must not open the payment page any
    // more.
    sandbox.letGo("zopay/trade.php");
    app.outside.patience = longestWait;
    app.step(1000);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::runweb));
}

TEST_F(ShopWalk, invitesWhoHasNotPaidAndClosesWithoutAnAnswer)
{
    sandbox.set(Sandbox::player, "8.pays", list());
    ASSERT_TRUE(entersAs());
    app.step(5000); // the world's greeting flies off
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::vip);
    ASSERT_TRUE(eyes.waitFor("立即充值", 3));
    eyes.save("vip-none");
    ASSERT_TRUE(taps({ "立即充值" }));
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::shop));

    // The player data can't be fetched now, so the module has to close with a message and not stay
    // open without content.
    sandbox.answer(BusinessType::GETINFO_USER, 500);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::vip);
    app.step(1000);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::vip));
    EXPECT_TRUE(eyes.see(LanguageInfo::text("shell_load_php_error")));
}

}

}
