// The lord gives orders to his generals, equips them, and deals with a prisoner.

#include "Diary.h"

namespace game::tour {

void pickTheFirstGeneral(Player& player)
{
    player.arrivesAt(ModuleName::genList);
    player.tapsRow(0);
    if (player.isAt(ModuleName::genList))
        player.taps("确定");
}

void findGeneral(Player& player, const std::string& name)
{
    player.opensInCapital("军机处", "武将管理");
    player.tapsAt(player.centred({ 480, 352 })); // the search field
    player.types(name);
    player.taps("确定");
    player.arrivesAt(ModuleName::genList);
    player.tapsAt({ 400, player.reads(name).y });
}

namespace {

/** Sorts the list of generals, then collects all finished orders at once (批量交令). */
void collectFinishedWork(Player& player)
{
    player.presses("genlist");
    player.confirms("可以分类查看");
    player.taps("功勋");
    player.reads("按功勋排序");
    player.looksAt("generals");
    player.returnsToTheMap();
    player.presses("genlist");
    player.looksAt("menu-generals");
    player.taps("工作武将");
    player.looksAt("generals-at-work");
    player.taps("批量交令");
    player.arrivesAt(ModuleName::batchList);
    player.reads("确定", 30);
    player.looksAt("batch");
    player.findsChanged("2.gens.g1041.workType");
}

/** Changes the protection of generals (武将保护). */
void protectGenerals(Player& player)
{
    player.opensInCapital("军机处", "武将管理");
    player.looksAt("generals-search");
    player.taps("武将保护", "关");
    player.findsChanged("2.noProtectGens");
    player.looksAt("generals-protection");
}

/** Gives a general the order to train (修行). */
void sendToPractise(Player& player)
{
    findGeneral(player, "太史慈");
    player.looksAt("general-orders");
    player.taps("修行");
    player.looksAt("general-practices");
    player.taps("历练");
    player.looksAt("order");
    player.taps("确定");
    player.findsChanged("2.gens.g1048.workType");
}

/** Transfers (调动) a general to a city that is picked on the map. */
void moveAGeneral(Player& player)
{
    findGeneral(player, "周仓");
    player.taps("调动");
    player.waits(1000);
    player.looksAt("map-pick-city");
    player.tapsCity("city28");
    player.findsChanged("2.gens.g1002.workType");
}

/** A general with unspent attribute points opens the screen for spending them. */
void spendFreePoints(Player& player)
{
    findGeneral(player, "关羽");
    player.arrivesAt(ModuleName::assignedAttribute);
    player.looksAt("free-points");
    player.returnsToTheMap();
    findGeneral(player, "关羽");
    player.taps("确认分配", "普通分配", "确定");
    player.findsChanged("2.gens.g1.urplus");
}

/** Takes off (卸下) a general's weapon, and has him learn a skill (技能). */
void equipAndTeach(Player& player)
{
    findGeneral(player, "关羽");
    player.taps("详情", "装备");
    player.looksAt("general-equipment");
    player.presses("proack");
    player.taps("卸下");
    player.findsChanged("2.gens.g1.props0");
    player.taps("技能");
    followTheTutorial(player, "skills-tutorial");
    player.presses("learnSkill");
    player.looksAt("skill-draw");
    player.waits(3000);
    player.findsChanged("2.gens.g1.skill");
    player.looksAt("general-skills");
    player.taps("详情");
    player.looksAt("general-details");
}

/** An execution (处死) must be confirmed twice. */
void executeAPrisoner(Player& player)
{
    findGeneral(player, "夏侯惇");
    player.looksAt("prisoner-orders");
    player.taps("处死", "确定");
    player.arrivesAt(ModuleName::ShowPicture);
    player.looksAt("execution");
    player.returnsToTheMap(); // backing out spares him
    findGeneral(player, "夏侯惇");
    player.taps("处死", "确定", "确定");
    player.findsChanged("2.gens.g3010");
    player.taps("确定");
}

/** The market of released generals (招魂台). */
void buyBackAGeneral(Player& player)
{
    player.opensInCapital("丰碑林", "招魂台");
    player.looksAt("market");
    player.tapsAt({ 100, 300 }); // the first general
    player.looksAt("market-general");
    player.taps("招魂", "确定");
    player.findsChanged("2.gens.g5000");
    player.taps("确定");
    player.taps("粉丝");
    player.looksAt("market-lords");
}

}

Diary generals()
{
    return {
        { "the list of generals", collectFinishedWork },
        { "the protection of generals", protectGenerals },
        { "a practice", sendToPractise },
        { "a move", moveAGeneral },
        { "free points", spendFreePoints },
        { "a general in detail", equipAndTeach },
        { "a prisoner", executeAPrisoner },
        { "the market", buyBackAGeneral },
    };
}

}
