// The lord rules his cities and takes another one.

#include "Diary.h"

namespace game::tour {

namespace {

/** A tap on an own city collects its tax if that is due, and only else opens its pop-up. */
void openPopUp(Player& player, const std::string& city)
{
    for (int times = 0; times < 3 && !player.isAt(ModuleName::spbox); ++times)
        player.tapsCity(city);
    player.arrivesAt(ModuleName::spbox);
}

/** A city's tax is due when its timer has run out, and a tap on the city collects it. */
void collectTaxes(Player& player)
{
    player.waits(60000);
    player.takesStock();
    player.tapsCity("city0");
    player.findsChanged("0.gameMoney");
    player.looksAt("taxes");
}

/** Appoints an officer for commerce (shangye) and starts a research. */
void runACity(Player& player)
{
    openPopUp(player, "city0");
    player.looksAt("city-pop-up");
    player.taps("详情");
    player.looksAt("city");
    player.presses("shangyeSetting");
    player.looksAt("city-pick-officer");
    pickTheFirstGeneral(player);
    player.findsChanged("1.citys.city0.arr0");
    player.presses("scientificUp");
    player.looksAt("city-research");
    player.confirms("木材");
    player.findsChanged("1.citys.city0.scientificLevelOverTime");
}

/** The lists of the player's cities (我的城池) and of all cities (天下城池). */
void listTheCities(Player& player)
{
    player.opensInCapital("军机处", "我的城池");
    player.reads("治下共有城池7座");
    player.looksAt("cities-own");
    player.returnsToTheMap();
    player.opensInCapital("军机处", "天下城池");
    player.taps("人口");
    player.reads("按人口排序");
    player.looksAt("cities-all");
    player.taps("邺城");
    player.arrivesAt(ModuleName::cityDetail);
    player.looksAt("city-foreign");
}

/** Builds a wine cellar and an alchemy furnace, and brews wine from sorghum. */
void brewWine(Player& player)
{
    player.presses("wine");
    if (!player.isAt(ModuleName::cellarAlchemy)) // the first tap collected a gift instead
        player.presses("wine");
    player.taps("建造");
    player.looksAt("cellar-build");
    player.confirms("建造1级酒窖");
    player.reads("高粱·攻击>>");
    player.taps("酿造");
    player.confirms("高粱1份");
    player.reads("生产中");
    player.looksAt("cellars");
    player.taps("丹炉", "建造");
    player.confirms("丹炉");
    player.reads(">>");
    player.looksAt("furnaces");
    player.returnsToTheMap();
    player.sandbox.putForward(600);
    player.waits(65000); // the next heartbeat brings the wine
    player.findsChanged("3.selfNums.prop110");
}

/** Attacks (攻打) a computer lord's city with three generals, and wins it in a duel. */
void takeACity(Player& player)
{
    openPopUp(player, "city7");
    player.looksAt("city-pop-up-foreign");
    player.taps("攻打");
    player.arrivesAt(ModuleName::genList);
    for (const int row : { 0, 1, 2 })
        player.tapsRow(row);
    player.looksAt("attack-generals");
    player.taps("确定");
    player.looksAt("attack-march");
    watchTheDuel(player, "attack");
    drawACard(player);
    player.findsChanged("1.citys.city7.ctype");
}

/** Some cities have activities (活动): a world boss, story battles (演义) and a boss (首领). */
void fightABoss(Player& player)
{
    openPopUp(player, "city32");
    player.looksAt("city-pop-up-activity");
    player.taps("活动");
    player.reads("西凉铁骑");
    player.looksAt("challenge-world-boss");
    player.taps("演义");
    player.looksAt("challenge-story");
    player.returnsToTheMap();
    openPopUp(player, "city32");
    player.taps("活动", "首领");
    player.looksAt("challenge-boss");
    player.taps("挑战");
    pickTheFirstGeneral(player);
    watchTheDuel(player, "boss");
    player.findsChanged("8.actWarRecord");
    player.taps("返回");
    player.taps("鸣金收兵", "确定");
}

}

Diary cities()
{
    return {
        { "the taxes", collectTaxes },
        { "a city", runACity },
        { "the lists of cities", listTheCities },
        { "cellars and furnaces", brewWine },
        { "an attack", takeACity },
        { "a challenge", fightABoss },
    };
}

}
