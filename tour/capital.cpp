// The lord goes shopping, and tries all that his capital offers.

#include "Diary.h"

namespace game::tour {

void buyIngots(Player& player)
{
    player.presses("shop");
    player.taps("商城");
    player.taps("元宝");
    player.tapsAt(player.centredAtTop({ 80 + 97 * 2, 160 })); // the third item
    player.reads("980元宝");
    player.looksAt("shop-ingots");
    player.taps("购买");
    player.arrivesAt(ModuleName::runweb);
    player.waits(1000);
    player.looksAt("payment-page");
    player.tapsAt({ player.stageSize().x / 2, 340 }); // the page's button
    player.tapsAt({ player.stageSize().x - 25, 25 }); // closes the page
    player.taps("支付完成");
    player.findsChanged("0.userMoney");
}

namespace {

/** Buys (购买) the shop's first item, and looks at the offers and the bag. */
void buyASword(Player& player)
{
    player.presses("shop");
    player.taps("商城");
    player.tapsAt(player.centredAtTop({ 80, 160 }));
    player.reads("铁剑");
    player.looksAt("shop");
    player.taps("购买");
    player.looksAt("shop-count");
    player.taps("确定", "确定");
    player.findsChanged("3.selfNums.prop1");
    player.taps("特惠");
    player.looksAt("shop-offers");
    player.taps("我的物品");
    player.looksAt("shop-own");
}

/** The payment before has earned enough points for a VIP level. */
void raiseTheVipLevel(Player& player)
{
    constexpr Point vipMark { 560, 20 };
    player.tapsAt(vipMark);
    player.reads("128/100");
    player.looksAt("vip");
    player.returnsToTheMap();
    player.tapsAt(vipMark);
    player.taps("升级");
    player.findsChanged("0.vipLevel");
}

/** The arena (武豪榜): challenges the opponent at rank 40. */
void fightInTheArena(Player& player)
{
    player.opensInCapital("武豪榜");
    player.taps("第40名");
    player.looksAt("arena");
    player.taps("查看");
    player.looksAt("arena-opponent");
    player.taps("返回", "第40名", "挑战");
    watchTheDuel(player, "arena-duel");
    player.findsChanged("2.jjcNum");
    player.returnsToTheMap();
    player.opensInCapital("武豪榜");
    player.presses("checkList");
    player.looksAt("arena-ranks");
}

/** The missions (天书卷): completes one, then repeats a completed one automatically, which is called a sweep (扫荡). */
void fulfilAMission(Player& player)
{
    player.opensInCapital("天书卷");
    player.looksAt("missions");
    player.tapsAt({ 110, player.reads("桃园结义").y - 80 });
    player.taps("执行", "确定");
    player.findsChanged("4.taskObj");
    player.opensInCapital("天书卷");
    player.taps("已完成");
    player.tapsAt(player.centredAtTop({ 80, 200 }));
    player.taps("扫荡");
    player.reads("扫荡获得");
    player.looksAt("missions-sweep");
    player.reads("扫荡次数已经用完", 60);
}

/** The lottery wheel (幸运抽奖), and the exchange of its points. */
void turnTheWheel(Player& player)
{
    player.opensInCapital("聚奇社", "幸运抽奖");
    player.looksAt("lottery");
    player.taps("抽一次");
    player.reads("恭喜主公抽得", 30);
    player.looksAt("lottery-prize");
    player.taps("确定", "积分兑换", "名将");
    player.findsChanged("8.activity.choujiang.jifen");
    player.looksAt("lottery-points");
}

/** The exchange of equipment (装备兑换), and its page of upgrades. */
void exchangeEquipment(Player& player)
{
    player.opensInCapital("聚奇社", "装备兑换");
    player.looksAt("exchange");
    player.tapsAt(player.centred({ 420, 140 }));
    player.confirms("兑换精钢剑");
    player.confirms("兑换成功");
    player.taps("装备升级");
    player.looksAt("exchange-upgrade");
}

/** Enters a general in the codex (名将集). */
void collectAGeneral(Player& player)
{
    player.presses("Capital");
    player.taps("丰碑林");
    player.looksAt("capital-list");
    player.taps("名将集");
    player.tapsAt({ 270, 150 });
    player.taps("收集");
    player.findsChanged("4.collects");
    player.taps("确定");
    player.looksAt("codex");
}

/** Claims the reward of an honour (功勋荣誉). */
void claimAnHonour(Player& player)
{
    player.opensInCapital("丰碑林", "功勋荣誉");
    player.tapsAt({ 180, 150 });
    player.taps("领取");
    player.findsChanged("4.honors");
    player.looksAt("honours");
}

/** The monthly assessment (月度考核). */
void beAssessed(Player& player)
{
    player.opensInCapital("丰碑林", "月度考核");
    player.looksAt("assessment");
    player.returnsToTheMap();
    player.opensInCapital("丰碑林", "月度考核");
    player.taps("开始考核");
    player.reads("主公现有城池");
    player.looksAt("assessment-verdict");
    player.taps("确定");
}

/** Asks a god for a blessing (祭坛请神). */
void pray(Player& player)
{
    player.opensInCapital("丰碑林", "祭坛请神");
    player.looksAt("gods");
    player.taps("请神", "确定");
    player.reads("2小时：");
    player.waits(1000);
    player.looksAt("gods-blessing");
    player.tapsBeside();
}

/** Activates a set of generals (群英会). */
void openASet(Player& player)
{
    player.opensInCapital("丰碑林", "群英会");
    player.taps("江东二乔", "开启", "花费500铜钱", "确定");
    player.looksAt("sets-award");
    player.taps("确定");
    player.reads("江东二乔(LV1)");
    player.looksAt("sets");
}

}

Diary capital()
{
    return {
        { "the shop", buyASword },
        { "a payment", buyIngots },
        { "the VIP level", raiseTheVipLevel },
        { "the arena", fightInTheArena },
        { "the missions", fulfilAMission },
        { "the lottery", turnTheWheel },
        { "the exchange", exchangeEquipment },
        { "the codex", collectAGeneral },
        { "the honours", claimAnHonour },
        { "the assessment", beAssessed },
        { "the gods", pray },
        { "the sets", openASet },
    };
}

}
