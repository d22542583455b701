// Two lords of the sample world play on: 1011 opens the second chapter, and 1003 has reached the last one.

#include "Diary.h"

namespace game::tour {

namespace {

/** Adds these two lords to the player's account on the server. */
void addLordsToTheAccount(Sandbox& sandbox)
{
    const auto accounts = sandbox.get("shared", "accounts");
    for (const auto& [name, account] : accounts.fields())
        account.set("uid", list({ Sandbox::player, "1011", "1003" }));
    sandbox.change("shared", record({ { "accounts", accounts } }));
}

/** Logs in again, and picks this lord among those of the account. */
void logInAs(Player& player, const std::string& uid)
{
    addLordsToTheAccount(player.sandbox);
    player.presses("more");
    player.taps("君主信息", "切换区服");
    passTheStartScreen(player);
    player.taps("桃园结义", "进入游戏");
    player.tapsAt({ player.reads(uid).x, 300 });
    player.looksAt("choice-of-lord");
    player.taps("确定");
    player.arrivesAt(ModuleName::getWorld, 30);
    player.waits(7000);
    player.presses("Capital");
    player.tapsAt({ player.stageSize().x - 70, 33 }); // skips the tutorial, which every lord is offered once
    player.returnsToTheMap();
    player.takesStock();
}

/** A lord who holds every city of his chapter can pay to open the next one. */
void openTheSecondChapter(Player& player)
{
    logInAs(player, "1011");
    player.looksAt("map-all-taken");
    buyIngots(player); // he is one ingot short of the chapter's price
    player.returnsToTheMap();
    player.tapsAt({ player.stageSize().x - 50, 40 }); // the next chapter's icon
    player.looksAt("second-chapter-offer");
    player.confirms("100元宝，5000粮草");
    player.waits(3000);
    player.looksAt("second-chapter-film");
    player.findsChanged("0.isTwo");
    player.waits(10000);
    player.tapsCity("city48");
    player.looksAt("second-chapter-map");
}

/** Combines two generals into one (武将合成). */
void combineGenerals(Player& player)
{
    player.opensInCapital("聚奇社", "武将合成");
    for (const auto& [x, name] : { std::pair(130.0, "刘表"), { 570.0, "刘璋" } }) {
        player.tapsAt(player.centred({ x, 290 }));
        player.taps(name);
        if (player.isAt(ModuleName::genList))
            player.taps("确定");
    }
    player.looksAt("combining");
    player.taps("合成");
    player.findsChanged("2.gens.g1000");
    player.looksAt("combined");
}

/** Heals (疗伤) a general's pet (wochong), and sends it to fight (出战). */
void sendAPetToFight(Player& player)
{
    logInAs(player, "1003");
    player.tapsCity("city54");
    player.looksAt("last-chapter-map");
    player.returnsToTheMap();
    findGeneral(player, "张飞");
    player.taps("装备");
    player.looksAt("general-seasoned");
    player.presses("wochong");
    player.looksAt("pet");
    player.taps("疗伤", "确定");
    player.findsChanged("2.gens.g2.wochong");
    player.taps("确定");
    player.presses("wochong");
    player.taps("出战");
    player.looksAt("pet-opponents");
    player.taps("开始挑战");
    player.looksAt("pet-fight");
    player.taps("确定");
}

}

Diary laterChapters()
{
    return {
        { "the second chapter", openTheSecondChapter },
        { "combining", combineGenerals },
        { "a pet", sendAPetToFight },
    };
}

}
