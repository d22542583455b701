// A new lord comes into the game, wins his first battle and looks around.

#include "Diary.h"

#include "services/SoundManager.h"
#include "toolkit/AddGuideMovie.h"

namespace game::tour {

void passTheStartScreen(Player& player)
{
    for (int times = 0; times < 30 && !player.isAt(ModuleName::useraccount); ++times)
        player.tapsAt(player.centred({ 480, 325 }));
    // The loop ends in the same way whether the login screen came or the 30 taps ran out, so the
    // arrival is checked here.
    player.arrivesAt(ModuleName::useraccount);
}

// Taps through the tutorial line by line until it stops playing. If it is still playing after 100
// lines, the exception ends the errand, and the tour reports it as a fault.
void followTheTutorial(Player& player, const std::string& name)
{
    const auto isPlaying = [] { return AddGuideMovie::getInstance().isPlay; };
    player.waitsUntil(isPlaying, "the tutorial");
    for (int line = 0; line < 100; ++line) {
        player.waits(6000); // the adviser's longest line
        // The tutorial can end during the wait; a tap now would land on whatever screen follows
        // it.
        if (!isPlaying())
            return;
        const bool hasTarget = player.has("tutorialTarget");
        if (line == 0 || hasTarget)
            player.looksAt(name);
        player.tapsAt(hasTarget ? player.spots("tutorialTarget") : player.centred({ 480, 320 }));
        // Checked again at once, so that the last tap does not cost another wait.
        if (!isPlaying())
            return;
    }
    throw Error("the tutorial does not end");
}

void watchTheDuel(Player& player, const std::string& name)
{
    // This condition also acts: whenever it is evaluated while the button shows, it taps it.
    // Either result ends the wait, so a lost duel passes too.
    const auto isDecided = [&] {
        if (player.sees("托")) // the first character of the button for automatic play
            player.taps("托");
        return player.has("Win") || player.has("Lose");
    };
    player.arrivesAt(ModuleName::fight, 30);
    player.waits(4000);
    player.looksAt(name);
    player.waitsUntil(isDecided, "the end of the duel", 1200);
    player.waits(1000);
    // The message box does not have to appear. It is confirmed before the picture, so that it does
    // not cover the result.
    if (player.isAt(ModuleName::msgbox))
        player.taps("确定");
    player.looksAt(name + "-result");
    player.tapsAt(player.centred({ 480, 320 }));
    player.waitsUntil([&] { return !player.has("Win") && !player.has("Lose"); }, "the map");
}

// The cards must be on screen already; beginAsALord waits for their heading first.
void drawACard(Player& player)
{
    player.taps("抽取一件");
    player.waits(3000);
    player.looksAt("cards-drawn");
    player.presses("lingqu");
    player.taps("确定");
}

namespace {

/** The splash, the start screen, and a login that registers a new account by itself. */
void signUp(Player& player)
{
    player.arrivesAt(ModuleName::sliceheader);
    player.waits(1000);
    player.looksAt("splash");
    player.waits(20000);
    player.looksAt("title");
    passTheStartScreen(player);
    player.reads("进入游戏");
    player.looksAt("login");
    player.taps("进入游戏");
    player.reads("注册成功");
    player.looksAt("registered");
    player.taps("确定");
    player.waits(5000);
    player.looksAt("loading");
    // This also holds before the loading screen has opened, so the wait and the picture of it must
    // come first.
    player.waitsUntil([&] { return !player.isAt(ModuleName::progress); }, "the end of the loading", 60);
}

void chooseHeadAndName(Player& player)
{
    player.reads("选择头像");
    player.waits(1000);
    player.tapsAt(player.centred({ 480, 400 })); // the sixth head
    player.looksAt("head");
    player.taps("确定");
    player.reads("主公大名");
    player.waits(1000);
    player.types("刘玄德");
    player.looksAt("name");
    player.taps("确定");
}

/** In a duel each side chooses its move before an exchange; here the heavy blow (重击). */
void strikeTheFirstBlow(Player& player)
{
    player.reads("重击", 30);
    player.waits(1000);
    player.looksAt("duel-choice");
    player.taps("重击");
    player.looksAt("duel-choice-made");
    player.taps("确定");
    player.waits(500);
    player.looksAt("duel-blow");
}

void beginAsALord(Player& player)
{
    signUp(player);
    chooseHeadAndName(player);
    // The tour takes stock only after an errand, so the first one does it here, once the lord
    // exists and before its own findsChanged.
    player.takesStock();
    followTheTutorial(player, "tutorial");
    strikeTheFirstBlow(player);
    watchTheDuel(player, "first-battle");
    player.reads("战利品");
    player.waits(1000);
    player.looksAt("cards");
    drawACard(player);
    player.findsChanged("1.citys.city1.ctype");
    player.waits(3000);
    player.looksAt("map-new-lord");
}

/** The capital's menu leads to most features. Its first opening plays a tutorial. */
void lookAtTheCapital(Player& player)
{
    player.presses("Capital");
    followTheTutorial(player, "capital-tutorial");
    player.looksAt("capital");
}

/** Logs in again, because a new player has a shorter menu bar until then. */
void comeBackLater(Player& player)
{
    player.presses("more");
    player.looksAt("menu-more");
    player.taps("君主信息", "切换区服");
    // Switching servers leads back to the start screen, so the same taps serve again.
    passTheStartScreen(player);
    player.reads("赤壁烽火");
    player.looksAt("servers");
    player.taps("桃园结义", "进入游戏");
    player.arrivesAt(ModuleName::getWorld, 30);
    player.waits(1500);
    player.reads("已占领7座");
    player.looksAt("share-of-the-world");
    player.waits(5000);
    player.looksAt("map");
}

/** The HUD: the periodic gift, the help on food, and a tip from the adviser. */
void useTheCorners(Player& player)
{
    player.presses("wine");
    player.findsChanged("0.analytics.getGiftTimes");
    player.looksAt("gift");
    player.waits(3000);
    player.tapsAt({ 80, 20 }); // the food counter
    player.arrivesAt(ModuleName::expound);
    player.looksAt("help");
    player.returnsToTheMap();
    player.presses("tip");
    player.arrivesAt(ModuleName::msgbox);
    player.looksAt("advice");
}

/** On the map, the back key asks whether to quit. */
void thinkOfLeaving(Player& player)
{
    player.pressesBackKey();
    player.reads("退出游戏");
    player.looksAt("exit");
    // Cancels, because the later errands need the game to go on.
    player.taps("取消");
}

// The same button is pressed twice: before typing to begin the change, and afterwards to save it.
void changeName(Player& player)
{
    player.presses("more");
    player.taps("君主信息");
    player.presses("changeNameButBm");
    player.types("刘皇叔");
    player.presses("changeNameButBm");
    player.findsChanged("4.nickName");
    player.looksAt("lord-card");
}

void turnTheMusicOff(Player& player)
{
    player.presses("more");
    player.taps("游戏设置");
    // Takes the column from one label and the row from the other: with 关闭 at (600, 200) and 背景音乐
    // at (150, 120), the tap goes to (600, 120).
    player.tapsAt({ player.reads("关闭").x, player.reads("背景音乐").y });
    player.waitsUntil([] { return !SoundManager::getInstance().GetSoundState("bgm"); }, "silence");
    player.looksAt("settings");
}

void readTheForum(Player& player)
{
    player.presses("more");
    player.taps("游戏论坛");
    player.arrivesAt(ModuleName::runweb);
    player.looksAt("forum");
}

void tryAnInvitationCode(Player& player)
{
    player.presses("more");
    player.taps("邀请有礼");
    const auto label = player.reads("邀请、被邀者");
    player.tapsAt({ label.x, label.y - 50 }); // the input field
    player.types("TAOYUAN");
    player.looksAt("invitation");
    player.taps("确定");
    // Only the arrival of a message box counts here; what it says about the code is not checked.
    player.arrivesAt(ModuleName::msgbox);
    player.taps("确定");
}

}

// The order matters: "the beginning" must stay first. The names appear in the fault reports.
Diary firstDay()
{
    return {
        { "the beginning", beginAsALord },
        { "the capital's menu", lookAtTheCapital },
        { "the second login", comeBackLater },
        { "the map's corners", useTheCorners },
        { "the back key", thinkOfLeaving },
        { "the lord's card", changeName },
        { "the settings", turnTheMusicOff },
        { "the forum", readTheForum },
        { "the invitation code", tryAnInvitationCode },
    };
}

}
