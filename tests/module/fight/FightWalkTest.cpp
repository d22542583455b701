/*
 * Plays attacks, raids, boss fights, arena duels and visits to another lord's world through the
 * interface, with the sandbox in the server's place, and checks the screens and records that
 * result. A typical test prepares the lord's record, orders a fight by taps or by configuring
 * switchFightHandle and sending its notice, lets fightsToTheEnd() carry it through and then deals
 * with the cards. The app is driven through app.step() and the waiting helpers, so the pauses
 * belong to what is tested. Prepared answers and LostReplies have to be in place before the
 * request they are meant for.
 */
#include "sandbox/WorldMapTest.h"

#include "app/BusinessType.h"
#include "module/challengeActive/stateswitch/switchChallenge.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/ui/GenList.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/map/stateswitch/switchMap.h"
#include "support/LostReplies.h"
#include "support/MenuTaps.h"

namespace game {

namespace {

bool isScreenShown(const char* module) { return View::getInstance().isShown(module); }

// Shared ground for the fight tests. The helpers are void and use ASSERT, which on failure leaves
// only the helper, so the calling test still runs on after a failed one.
class FightWalk : public WorldMapTest {
protected:
    static constexpr auto lord = "1001";

    // Doesn't check that the screen came up; a caller that depends on it has to look for it or
    // wait for a text on it.
    void open(const char* module)
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, module);
        app.step(1000);
    }
    void tapNamed(const std::string& name)
    {
        // The lookup happens once and has no time limit, unlike eyes.waitFor(), so the named
        // object must already be on the stage. Tests step the app first where it appears late.
        finger.tap(eyes.findNamed(name).value());
        app.step(500);
    }
    /** Sets the general's attributes so that fights are short and their outcome is certain. */
    void settleStrength(const std::string& key, int figure)
    {
        // Speed has only two values: 100 for the weakling with figure 1, and 600 otherwise. So
        // 9000 gives attack 9000, defense 9000 and speed 600, while 1 gives 1, 1 and 100. Only the
        // record of lord 1001 is changed; a general of another lord needs his own sandbox.set().
        sandbox.change(lord,
            record({ { "2",
                record({ { "gens",
                    record({ { key,
                        record({ { "attack", figure }, { "defense", figure },
                            { "speed", figure == 1 ? 100 : 600 } }) } }) } }) } }));
    }
    // Needs the general list on screen. It marks the first row by its fixed place on the stage and
    // then confirms, so whoever stands first is sent; tests that must win strengthen that general
    // beforehand.
    void sendTheFirstGeneral()
    {
        ASSERT_TRUE(isScreenShown(ModuleName::genList));
        finger.tap({ 400, 85 });
        app.step(300);
        eyes.save("fight-generals");
        ASSERT_TRUE(eyes.tap(LanguageInfo::text("genList_sureSelectGenBut"), 2));
    }
    void orderAttack()
    {
        // The strength has to be settled before the order, since the war is fought with the
        // figures it starts from.
        settleStrength("g588", 9000);
        // The general is named here already, so the attack goes on to the war without the general
        // list. payForARest() passes an empty list of generals and gets the list instead.
        switchFightHandle::getInstance().configureSwitch("city0", "city7", "-1", list({ "g588" }));
        Notice::getInstance().SetNotice(ModuleName::fightHandle, FightHandleCommandName);
        app.step(1000);
    }
    /** Opens the list for a raid, with a tired general in the first row, and pays for his rest. */
    void payForARest()
    {
        settleStrength("g588", 9000);
        // A ctype of 2 makes the city a target for raids: it is still 2 after the won raid,
        // whereas a conquest turns it to 0 and a lost attack leaves it at 1.
        sandbox.set(lord, "1.citys.city7.ctype", 2);
        sandbox.set(lord, "2.gens.g588.life", 1);
        // Brings the changed city and the general's life of 1 to the client before the list is
        // opened, because the list is drawn from what the client knows.
        heartbeat();
        switchFightHandle::getInstance().configureSwitch("", "city7", "-1", list(), false);
        Notice::getInstance().SetNotice(ModuleName::fightHandle, FightHandleCommandName);
        app.step(1000);
        eyes.save("fight-tired");
        tapNamed("QuickRestBm");
        // Confirms the question about the rest and returns at once, without waiting for the reply.
        // aLateRestOpensNoList relies on this to close the list before the reply comes.
        ASSERT_TRUE(eyes.waitFor("是否恢复", 2) && eyes.tap("确定"));
    }
    // Gives the closing animations half a second, then demands the map with both parts of its HUD
    // and neither the fight nor the progress bar. The frame rate tells whether the fight was
    // really left: it runs at 20, the map at 15.
    void expectTheMapWithItsHud()
    {
        app.step(500);
        EXPECT_FALSE(isScreenShown(ModuleName::fight));
        for (const auto* module : { ModuleName::map, ModuleName::mainuimsg, ModuleName::mainuibtn })
            EXPECT_TRUE(isScreenShown(module)) << module;
        EXPECT_FALSE(isScreenShown(ModuleName::progress));
        EXPECT_EQ(app.frameRate(), 15);
    }
    int countRequests(int type)
    {
        // Counts over the whole test so far and includes requests that were refused or whose reply
        // was lost. A report answered with 500 and then repeated therefore counts as 2.
        return std::ranges::count_if(sandbox.asked(), [&](const Value& request) { return request["name"] == type; });
    }
};

TEST_F(FightWalk, takesACityFromItsPopUpAndDrawsACard)
{
    settleStrength("g588", 9000);
    tapCity("city7");
    ASSERT_TRUE(eyes.tap("攻打", 2)); // the only neighbouring city is chosen as the start
    app.step(1000);
    sendTheFirstGeneral();
    ASSERT_TRUE(fightsToTheEnd("fight-duel"));
    EXPECT_EQ(countRequests(BusinessType::GoToFight), 1);
    ASSERT_TRUE(eyes.waitFor("战利品", 2));
    app.step(1000);
    eyes.save("fight-cards");

    // Read before the first purchase, as the final check compares against it: the removal costs 5,
    // the offer for 69 is cancelled and the single draw is free, which leaves ingots - 5.
    const int ingots = own("0.userMoney").toInt();
    ASSERT_TRUE(eyes.tap("排除一件"));
    tapNamed("deleteSp");
    eyes.save("fight-cards-confirm");
    ASSERT_TRUE(eyes.tap("确定"));
    eyes.save("fight-cards-removal");
    // The place is kept because the label may be gone after the first tap, and the second tap has
    // to hit the same spot to act as a double tap.
    const auto end = eyes.find("排除完毕").value();
    finger.tap(end);
    app.step(100);
    finger.tap(end); // a double tap doesn't begin the draw
    ASSERT_TRUE(eyes.tap("全部获取") && eyes.waitFor("69元宝获取", 2) && eyes.tap("取消"));
    app.step(500);
    ASSERT_TRUE(eyes.tap("抽取一件"));
    // Pins the length of the card's turn: the button is still missing after 2400 and must be there
    // to be tapped after a further 200.
    app.step(2400);
    EXPECT_FALSE(eyes.findNamed("lingqu"));
    app.step(200);
    eyes.save("fight-cards-turned");
    EXPECT_FALSE(eyes.see("可以免费抽取一件"));
    tapNamed("lingqu");
    eyes.save("fight-loot");
    ASSERT_TRUE(eyes.see("此战另得铜钱") && eyes.tap("确定"));
    expectTheMapWithItsHud();
    app.step(3000);
    eyes.save("fight-city-taken");
    EXPECT_EQ(own("1.citys.city7.ctype"), 0);
    EXPECT_EQ(own("0.userMoney"), ingots - 5);
}

TEST_F(FightWalk, asksAgainAfterARefusalAndLosesWithoutCards)
{
    // Makes the defeat certain from both sides: the attacker gets figures of 1, and the two
    // defenders get an attack of 9000.
    settleStrength("g588", 1);
    sandbox.set(lord, "2.gens.g588.life", 100);
    sandbox.set(lord, "2.gens.g2070.attack", 9000);
    sandbox.set(lord, "2.gens.g2071.attack", 9000);
    // A prepared answer serves one request. The first check is refused with this message, the
    // second gets the sandbox's usual reply, and so the same general can be sent again from the
    // list that reopens.
    sandbox.answer(BusinessType::FightCheckCondition, readJson(R"({"returndata":{"canWar":0},"act":["msg|不行|"]})"));
    tapCity("city7");
    ASSERT_TRUE(eyes.tap("攻打", 2));
    app.step(1000);
    sendTheFirstGeneral();
    ASSERT_TRUE(eyes.waitFor("不行", 2) && eyes.tap("确定"));
    app.step(1000);
    sendTheFirstGeneral();
    ASSERT_TRUE(fightsToTheEnd());
    expectTheMapWithItsHud();
    EXPECT_EQ(own("1.citys.city7.ctype"), 1);
    // The defeat takes the general's life from the 100 set above down to 1.
    EXPECT_EQ(own("2.gens.g588.life"), 1);
}

TEST_F(FightWalk, keepsAWinWhoseLastReportFoundNoAnswer)
{
    // Only the first report of the end fails. The sandbox therefore still holds an open war, while
    // the client knows that it was won.
    sandbox.answer(BusinessType::FightSendOver, 500);
    orderAttack();
    ASSERT_TRUE(fightsToTheEnd());
    expectTheMapWithItsHud();
    // Cancelling must not throw the win away or silence the question for good, so it is refused
    // twice and has to come back at the next heartbeat.
    for (int times = 0; times < 2; ++times) {
        heartbeat(); // the server, which knows of no end, calls back to the war
        expectTheMapWithItsHud();
        ASSERT_TRUE(eyes.tap("取消", 2));
    }
    orderAttack(); // it does so here too
    expectTheMapWithItsHud();
    // Accepting the question leads to the offer to repeat the report. The repeated one is the
    // second FightSendOver, and only after it do the cards appear and the city change hands, for
    // the sandbox and the client alike.
    ASSERT_TRUE(eyes.tap("确定", 2) && eyes.tap("重试", 2));
    ASSERT_TRUE(eyes.waitFor("战利品", 2));
    EXPECT_EQ(countRequests(BusinessType::FightSendOver), 2);
    EXPECT_EQ(sandbox.get(lord, "1.citys.city7.ctype"), 0);
    EXPECT_EQ(own("1.citys.city7.ctype"), 0);
    app.step(1000);
    ASSERT_TRUE(eyes.tap("抽取一件", 2));
    app.step(3000);
    tapNamed("lingqu");
    ASSERT_TRUE(eyes.waitFor("得到", 2) && eyes.tap("确定"));
    expectTheMapWithItsHud();
}

TEST_F(FightWalk, keepsSuchAWinWhileAnotherLordFights)
{
    // Changes the player within the running game. The new identity must be set before the
    // ErrorOrder notice, since that notice brings about the login which uses it. The result says
    // whether the map was reached, so it can be chained behind a fight.
    const auto logsIn = [&](const char* uid) {
        sandbox.calmDown();
        isKnownAs(uid);
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
        app.step(1000);
        return reachesTheMap();
    };
    sandbox.answer(BusinessType::FightSendOver, 500);
    orderAttack();
    ASSERT_TRUE(fightsToTheEnd() && logsIn("1002"));
    // Lord 1002 needs his own setting, because the strength that orderAttack() settles goes to
    // 1001 alone.
    sandbox.set("1002", "2.gens.g588.attack", 9000);
    orderAttack();
    ASSERT_TRUE(fightsToTheEnd() && logsIn(lord));
    // The first lord's unreported win has to have outlived the other lord's login and fight; the
    // heartbeat brings the offer to repeat the report.
    heartbeat();
    ASSERT_TRUE(eyes.tap("重试", 2) && eyes.waitFor("战利品", 2));
    EXPECT_EQ(own("1.citys.city7.ctype"), 0);
}

TEST_F(FightWalk, beginsAWarWhoseOrderFoundNoAnswer)
{
    // The order reaches the sandbox but its reply does not reach the client. The war must begin
    // all the same and without a second order, hence the count of exactly 1.
    LostReplies lost;
    lost.type = BusinessType::GoToFight;
    orderAttack();
    ASSERT_TRUE(fightsToTheEnd());
    EXPECT_EQ(countRequests(BusinessType::GoToFight), 1);
    EXPECT_EQ(own("1.citys.city7.ctype"), 0);
}

TEST_F(FightWalk, tellsThatAnEmptyAnswerBeganNoWar)
{
    sandbox.answer(BusinessType::GoToFight, "");
    orderAttack();
    EXPECT_TRUE(eyes.waitFor(LanguageInfo::text("shell_load_php_return_error"), 2));
    expectTheMapWithItsHud();
}

TEST_F(FightWalk, leavesOneCardToDraw)
{
    // Filling garbageArr before the fight screen opens leads straight to the cards without a
    // battle. With two cards, one removal leaves a single card, so removing must no longer be
    // offered while drawing still is.
    switchFight::getInstance().garbageArr = readJson("[[1,1],[2,1]]");
    open(ModuleName::fight);
    ASSERT_TRUE(eyes.tap("排除一件", 2));
    tapNamed("deleteSp");
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_FALSE(eyes.findNamed("deleteSp"));
    EXPECT_TRUE(eyes.see("抽取一件"));
}

TEST_F(FightWalk, asksMoreForTheSecondCardThatIsRemoved)
{
    switchFight::getInstance().garbageArr = readJson("[[1,1],[2,1],[3,1],[4,1]]");
    open(ModuleName::fight);
    ASSERT_TRUE(eyes.tap("排除一件", 2));
    tapNamed("deleteSp");
    ASSERT_TRUE(eyes.see("要花费5元宝") && eyes.tap("确定"));
    // Lets the first removal finish. The next question then asks for 10 ingots where the first
    // asked for 5, so the price depends on how many cards are already gone.
    app.step(700);
    tapNamed("deleteSp");
    EXPECT_TRUE(eyes.see("要再花费10元宝"));
}

TEST_F(FightWalk, waitsUntilThePictureNoticesAreClosed)
{
    // Queues two picture notices, which are shown one after the other.
    Notice::getInstance().SetNotice(
        ModuleName::shell, ShellEventType::ActOrder, list({ R"(picMsg|{"title":"早"})", R"(picMsg|{"title":"晚"})" }));
    orderAttack(); // closes the first one, and so opens the second
    // A full minute with the second notice open. Had the duel run on behind it, the time for
    // choosing would be over and the button for the attack gone.
    app.step(60000);
    ASSERT_TRUE(eyes.see("晚") && eyes.tap("返回"));
    EXPECT_TRUE(eyes.waitFor("攻", 9)) << "the player can still choose";
}

TEST_F(FightWalk, leadsBackFromAWarThatCannotBeFought)
{
    // teamObj is a number here where the fight expects an object with teams. The client has to say
    // so and return to the map instead of staying on the fight screen.
    sandbox.answer(BusinessType::GoToFight, readJson(R"({"returndata":{"main7":{"isAct":1,"teamObj":7}}})"));
    orderAttack();
    EXPECT_TRUE(eyes.waitFor(LanguageInfo::text("fight_cannotStart"), 2));
    expectTheMapWithItsHud();
}

TEST_F(FightWalk, refusesAWarWithoutRandomDigits)
{
    sandbox.answer(BusinessType::GoToFight, readJson(R"({"returndata":{"main7":{"isAct":1,"rndStr":"","teamObj":{
        "teamNum":2,"t0":{"memNum":1,"memStart0":{},"memNow0":{}},"t1":{"memNum":1,"memStart0":{},"memNow0":{}}}}}})"));
    orderAttack();
    EXPECT_TRUE(eyes.waitFor(LanguageInfo::text("fight_cannotStart"), 2));
    expectTheMapWithItsHud();
}

TEST_F(FightWalk, resumesTheDuelAfterANewLogin)
{
    orderAttack();
    ASSERT_TRUE(isScreenShown(ModuleName::fight));
    EXPECT_EQ(app.frameRate(), 20);
    // Throws the player out in the middle of the duel. The frame rate must fall back to 15 right
    // away, and after the login the war goes on without a new order.
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    app.step(1000);
    EXPECT_EQ(app.frameRate(), 15);
    ASSERT_TRUE(reachesTheMap());
    ASSERT_TRUE(fightsToTheEnd());
    EXPECT_EQ(own("1.citys.city7.ctype"), 0);
}

TEST_F(FightWalk, winsACityThatNobodyDefends)
{
    orderAttack();
    // The war must exist before its defenders can be taken away, so the order comes first. The
    // running client still has the old teams; only the login that follows makes it load the war
    // with nobody in t1.
    sandbox.set(lord, "server.war.object.teamObj.t1.memNum", 0);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    ASSERT_TRUE(reachesTheMap());
    ASSERT_TRUE(fightsToTheEnd());
    EXPECT_EQ(own("1.citys.city7.ctype"), 0);
}

TEST_F(FightWalk, restsATiredGeneralInTheListAndSendsHimOnARaid)
{
    payForARest();
    app.step(2000);
    eyes.save("fight-rested");
    sendTheFirstGeneral();
    ASSERT_TRUE(fightsToTheEnd());
    EXPECT_EQ(writeJson(switchFightHandle::getInstance().dispatchGensArr), R"(["g588"])");
    EXPECT_EQ(countRequests(BusinessType::GoToFight), 1);
    // A raid brings spoils but not the city, so ctype keeps the value set in payForARest().
    EXPECT_EQ(own("1.citys.city7.ctype"), 2);
}

TEST_F(FightWalk, aLateRestOpensNoList)
{
    LostReplies slow;
    slow.lateType = BusinessType::Gen_QuickRest;
    // The reply comes 3000 after the request, and the list is closed before that. The 5000 waited
    // below outlast the delay: the general is rested by then, but the late reply must not reopen
    // the list.
    slow.delay = 3000;
    payForARest();
    ASSERT_TRUE(eyes.tap("返回"));
    app.step(5000);
    EXPECT_NE(own("2.gens.g588.life"), 1);
    EXPECT_FALSE(isScreenShown(ModuleName::genList));
}

TEST_F(FightWalk, theCheckOfAnEarlierAttackDecidesNothing)
{
    sandbox.answer(BusinessType::FightCheckCondition, readJson(R"({"returndata":{"canWar":0}})"));
    // Both orders go out without a step of the app between them, so the second attack is already
    // set up when the first check is decided. The prepared refusal is used up by the first check,
    // and the fight shown at the end belongs to the second.
    for (const auto* activity : { "4", "" }) {
        switchFightHandle::getInstance().configureSwitch(
            "city0", "city7", "-1", list({ "g588" }), true, switchFightHandle::notChecked, activity);
        Notice::getInstance().SetNotice(ModuleName::fightHandle, FightHandleCommandName);
    }
    app.step(3000);
    EXPECT_TRUE(isScreenShown(ModuleName::fight));
}

TEST_F(FightWalk, nothingElseBeginsWhileAnAttackIsChecked)
{
    LostReplies slow;
    slow.lateType = BusinessType::FightCheckCondition;
    // orderAttack() steps 1000, so the tap on the city falls well inside the 4000 of waiting. The
    // pop-up must stay closed then, and the attack must still go ahead afterwards.
    slow.delay = 4000;
    orderAttack();
    tapCity("city7");
    EXPECT_FALSE(eyes.see("攻打"));
    EXPECT_TRUE(fightsToTheEnd());
}

TEST_F(FightWalk, nothingElseBeginsWhileABossIsChecked)
{
    LostReplies slow;
    slow.lateType = BusinessType::challenge_worldBoss;
    slow.delay = 4000;
    switchChallenge::getInstance().cityID = "city32";
    open(ModuleName::challenge);
    ASSERT_TRUE(eyes.waitFor("西凉铁骑", 2) && eyes.tap("挑战"));
    // The tap on the city comes about 500 into a delay of 4000. The later 5000 let the reply
    // arrive, and the list of generals has to open as though nothing had been tapped.
    app.step(500);
    tapCity("city7");
    EXPECT_FALSE(eyes.see("攻打"));
    app.step(5000);
    EXPECT_TRUE(isScreenShown(ModuleName::genList));
}

TEST_F(FightWalk, allCardsCostWhatTheQuestionSaysAfterARemoval)
{
    const auto cards = readJson("[[1,1],[2,1],[3,1],[4,1]]");
    // The sandbox and the client have to hold the same four cards, as no battle has dealt them.
    sandbox.set(lord, "server.cards", cards);
    // Exactly the price named in the question. Ending at 0 proves that the 5 for the removed card
    // are not charged on top of the 69.
    sandbox.set(lord, "0.userMoney", 69);
    heartbeat();
    switchFight::getInstance().garbageArr = cards;
    open(ModuleName::fight);
    ASSERT_TRUE(eyes.tap("排除一件", 2));
    tapNamed("deleteSp");
    ASSERT_TRUE(eyes.tap("确定") && eyes.tap("排除完毕", 2) && eyes.tap("全部获取", 2));
    ASSERT_TRUE(eyes.waitFor("69元宝获取", 2) && eyes.tap("确定") && eyes.waitFor("得到", 2));
    EXPECT_EQ(own("0.userMoney"), 0);
}

TEST_F(FightWalk, keepsTheCardsWhileThePlayerLooksForIngots)
{
    // One ingot is less than the 5 a removal costs, so the tap on the card leads to the offer to
    // get more. Neither the shop nor the list opened over the cards may lose them, and the free
    // draw at the end leaves the ingot untouched.
    sandbox.set(lord, "0.userMoney", 1);
    heartbeat();
    orderAttack();
    ASSERT_TRUE(fightsToTheEnd());
    ASSERT_TRUE(eyes.tap("排除一件", 2));
    tapNamed("deleteSp");
    eyes.save("fight-cards-poor");
    ASSERT_TRUE(eyes.tap(LanguageInfo::text("buts_gainUserMoney")));
    app.step(1000);
    ASSERT_TRUE(isScreenShown(ModuleName::shop));
    ASSERT_TRUE(eyes.tap("返回"));
    app.step(500);
    open(ModuleName::genList); // the shop leads to it by way of a general who lacks a lieutenant
    ASSERT_TRUE(isScreenShown(ModuleName::genList) && eyes.tap("返回"));
    app.step(500);
    ASSERT_TRUE(eyes.tap("排除完毕") && eyes.tap("全部获取") && eyes.waitFor("元宝不够了", 2) && eyes.tap("确定"));
    app.step(500);
    ASSERT_TRUE(eyes.tap("抽取一件"));
    app.step(3000);
    tapNamed("lingqu");
    ASSERT_TRUE(eyes.tap("确定"));
    expectTheMapWithItsHud();
    EXPECT_EQ(own("0.userMoney"), 1);
}

TEST_F(FightWalk, dropsAnAttackThatANewLoginInterrupts)
{
    tapCity("city7");
    ASSERT_TRUE(eyes.tap("攻打", 2));
    app.step(1000);
    sendTheFirstGeneral();
    app.step(300); // the horse is on its way
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    app.step(1000);
    ASSERT_TRUE(reachesTheMap());
    // Long enough for the interrupted ride to have ended. Nothing left over from before the login
    // may send the order, so no GoToFight is counted.
    app.step(8000);
    expectTheMapWithItsHud();
    EXPECT_EQ(countRequests(BusinessType::GoToFight), 0);
}

TEST_F(FightWalk, aDoubleTapOnARivalBeginsNoFight)
{
    open(ModuleName::arena);
    const auto rank = eyes.find("第40名").value();
    // The second tap follows the first after 100 and so falls on whatever the first one opened;
    // the 2000 after it would let a fight begin. A fight uses up one of the ten tries, so jjcNum
    // must still be 10.
    for (const double pause : { 100, 2000 }) {
        finger.tap({ rank.x, rank.y + 70 });
        app.step(pause);
    }
    EXPECT_TRUE(eyes.see("挑战"));
    EXPECT_EQ(own("2.jjcNum"), 10);
}

TEST_F(FightWalk, climbsTheArenasLadder)
{
    // Strengthens the whole arena team, since it fights here rather than one general picked from a
    // list.
    for (const auto& key : own("2.jjcGens.gens").items())
        settleStrength(key.toText(), 9000);
    open(ModuleName::arena);
    ASSERT_TRUE(eyes.tap("第40名", 2));
    eyes.save("arena");
    ASSERT_TRUE(eyes.tap("查看", 2));
    app.step(1000);
    eyes.save("arena-opponent");
    tapNamed("back");
    ASSERT_TRUE(eyes.tap("第40名") && eyes.tap("挑战"));
    ASSERT_TRUE(fightsToTheEnd());
    expectTheMapWithItsHud();
    // jjcRank counts from 0 while the screen counts from 1: beating the lord shown as 40th gives a
    // stored 39. The loser is then found as 41st, and he can be despised but not challenged.
    EXPECT_EQ(own("2.jjcRank"), 39);
    EXPECT_EQ(own("2.jjcNum"), 9);

    open(ModuleName::arena);
    ASSERT_TRUE(eyes.tap("第41名", 2));
    EXPECT_FALSE(eyes.findNamed("fightuser"));
    ASSERT_TRUE(eyes.tap("鄙视") && eyes.waitFor("1000铜钱、500粮草", 2) && eyes.tap("确定"));
    app.step(1000);
    ASSERT_TRUE(eyes.waitFor("主公鄙视了", 2) && eyes.tap("确定"));
    app.step(1000);
    EXPECT_TRUE(eyes.findNamed("despised"));
    EXPECT_TRUE(sandbox.get("1140", "server.despisedUntil")); // the beaten lord stands right below
    tapNamed("checkList");
    finger.tap({ 500, 245 });
    app.step(1000);
    eyes.save("arena-list");
    EXPECT_TRUE(eyes.findNamed("attentionuser"));
    EXPECT_FALSE(eyes.findNamed("despise"));
}

TEST_F(FightWalk, beginsAnArenaFightWhileThePlayerUsesAnotherWindow)
{
    open(ModuleName::arena);
    ASSERT_TRUE(eyes.tap("第40名", 2));
    // The game is told that its window lost the focus before the challenge is tapped; the fight
    // must start nevertheless.
    app.onDeactivate();
    ASSERT_TRUE(eyes.tap("挑战"));
    app.step(3000);
    EXPECT_TRUE(isScreenShown(ModuleName::fight));
}

TEST_F(FightWalk, tellsTheNewRankAlthoughTheFirstAnswerWasLost)
{
    for (const auto& key : own("2.jjcGens.gens").items())
        settleStrength(key.toText(), 9000);
    open(ModuleName::arena);
    ASSERT_TRUE(eyes.tap("第40名", 2) && eyes.tap("挑战"));
    {
        // The block ends the loss of replies before the repetition. The first report was received
        // and only its answer lost, so the repeated one finds the rank already changed and must
        // still lead to the message about it.
        LostReplies lost;
        lost.type = BusinessType::FightSendOver;
        ASSERT_TRUE(fightsToTheEnd());
    }
    ASSERT_TRUE(eyes.tap("重试", 2));
    EXPECT_TRUE(eyes.waitFor("主公的排名升到了第40名", 2));
}

TEST_F(FightWalk, offersAFurtherArenaFightOfTheDayAtAPrice)
{
    sandbox.set(lord, "2.jjcNum", 0);
    heartbeat();
    open(ModuleName::arena);
    ASSERT_TRUE(eyes.tap("第40名", 2) && eyes.tap("挑战", 2));
    EXPECT_TRUE(eyes.waitFor("再战一场", 2));
}

TEST_F(FightWalk, changesTheArenasTeamAndEndsTheRest)
{
    // jjcTime is in seconds and the clock in milliseconds: at 1000500 this gives 1000 - 30 = 970.
    // The last fight then lies only half a minute back, so the rest is still running and can be
    // ended for 10 ingots.
    sandbox.set(lord, "2.jjcTime", std::floor(app.clock.date().time / 1000) - 30);
    open(ModuleName::arena);
    eyes.save("arena-rest");
    const int ingots = own("0.userMoney").toInt();
    tapNamed("removefail");
    ASSERT_TRUE(eyes.waitFor("10元宝", 2) && eyes.tap("确定"));
    app.step(1000);
    EXPECT_EQ(own("0.userMoney"), ingots - 10);
    EXPECT_FALSE(eyes.findNamed("removefail"));

    // Tapped twice with different results: while the slot is filled the tap offers to remove the
    // general, and once it is empty the tap opens the list. The slot is index 1 of the stored
    // team.
    constexpr Point secondSlot { 500, 530 };
    finger.tap(secondSlot);
    tapNamed("removeMygen");
    EXPECT_EQ(own("2.jjcGens.gens")[1], "");
    finger.tap(secondSlot);
    app.step(1000);
    sendTheFirstGeneral();
    ASSERT_TRUE(eyes.waitFor("确定上阵吗", 2) && eyes.tap("确定"));
    app.step(1000);
    EXPECT_TRUE(isScreenShown(ModuleName::arena));
    EXPECT_EQ(sandbox.get(lord, "2.jjcGens.gens")[1], "g1");
}

TEST_F(FightWalk, beatsABossAndIsOfferedAnotherRound)
{
    settleStrength("g2", 9000);
    switchChallenge::getInstance().cityID = "city32";
    open(ModuleName::challenge);
    ASSERT_TRUE(eyes.waitFor("西凉铁骑", 2) && eyes.tap("演义"));
    tapNamed("next");
    eyes.save("challenge-live");
    ASSERT_TRUE(eyes.tap("首领"));
    tapNamed("previous");
    EXPECT_TRUE(eyes.see("2/2"));
    eyes.save("challenge-boss");
    tapNamed("next");
    ASSERT_TRUE(eyes.see("0/5") && eyes.tap("挑战"));
    app.step(1000);
    sendTheFirstGeneral();
    ASSERT_TRUE(fightsToTheEnd());
    // Leaving the cards raises the question about another round. Accepting it goes back to the
    // list of generals, and cycleNum shows that one round was counted.
    ASSERT_TRUE(eyes.tap("返回", 2) && eyes.waitFor("乘胜再战", 2) && eyes.tap("确定"));
    app.step(1000);
    EXPECT_TRUE(isScreenShown(ModuleName::genList));
    EXPECT_EQ(sandbox.get(lord, "8.actWarRecord.s4.cycleNum"), 1);
}

TEST_F(FightWalk, offersNoFurtherRoundOfAFightFromAnEarlierLogin)
{
    // Leaves the wizard set to an ordinary attack on city7, which has nothing to do with the war
    // resumed below.
    switchFightHandle::getInstance().configureSwitch("city0", "city7", "-1", list({ "g588" }));
    settleStrength("g2", 9000);
    // Begins the boss fight directly at the sandbox, so the client learns of it only from the
    // login. As its wizard never set up this fight, it must not offer to repeat it.
    sandbox.ask(
        lord, BusinessType::GoToFight, R"({"warcityid":"32","attackgidarr":["g2"],"waruid":"-1","activetyID":"4"})");
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    ASSERT_TRUE(reachesTheMap());
    ASSERT_TRUE(fightsToTheEnd());
    ASSERT_TRUE(eyes.tap("返回", 2));
    EXPECT_FALSE(eyes.waitFor("乘胜再战", 2));
    expectTheMapWithItsHud();
}

TEST_F(FightWalk, startsTheOtherChallengesInTheirOwnWays)
{
    switchChallenge::getInstance().cityID = "city32";
    // The boss can't be fought according to this answer, so the message appears and the challenge
    // screen closes without a list of generals.
    sandbox.answer(BusinessType::challenge_worldBoss, readJson(R"({"returndata":{"ok":0}})"));
    open(ModuleName::challenge);
    ASSERT_TRUE(eyes.waitFor("西凉铁骑", 2) && eyes.tap("挑战"));
    ASSERT_TRUE(eyes.waitFor(LanguageInfo::text("killBoss"), 2) && eyes.tap("确定"));
    EXPECT_FALSE(isScreenShown(ModuleName::challenge));

    open(ModuleName::challenge);
    ASSERT_TRUE(eyes.tap("演义", 2) && eyes.tap("挑战"));
    app.step(1000);
    sendTheFirstGeneral();
    app.step(1000);
    const auto& wizard = switchFightHandle::getInstance();
    // Joins three fields into one comparison: departure city1, the generals ["g2"] and the
    // activity 6. The challenge chose the start city itself, and it marks the conditions as
    // passed.
    EXPECT_EQ(wizard.departureCityID + writeJson(wizard.dispatchGensArr) + wizard.switch_activetyID, R"(city1["g2"]6)");
    EXPECT_EQ(wizard.isMatchFightConditions, switchFightHandle::passed);
}

using FirstBattle = WholeGameTest;

TEST_F(FirstBattle, comesWithTheStartAndWinsTheSecondCity)
{
    eyes.window = make<Window>("Test", 960, 640, app.stage);
    ASSERT_TRUE(entersAs("1013"));
    // No attack is ordered here; this lord's first battle has to begin by itself after he enters.
    ASSERT_TRUE(fightsToTheEnd("fight-first"));
    EXPECT_TRUE(eyes.waitFor("战利品", 2));
    EXPECT_EQ(own("1.citys.city1.ctype"), 0);
}

TEST_F(FightWalk, aDoubleTapOnTheRetreatGivesNothingUp)
{
    orderAttack();
    ASSERT_TRUE(eyes.waitFor("撤退", 30));
    const auto retreat = eyes.find("撤退").value();
    // The place is kept so that both taps hit the same spot, 100 apart. The battle must still be
    // on 3000 later, and no report of its end may have been sent.
    for (const double pause : { 100, 3000 }) {
        finger.tap(retreat);
        app.step(pause);
    }
    eyes.save("fight-retreat");
    EXPECT_TRUE(eyes.see("撤退"));
    EXPECT_EQ(countRequests(BusinessType::FightSendOver), 0);
}

TEST_F(FightWalk, aDoubleTapOnTheRetreatKeepsAnArenaFightGoing)
{
    open(ModuleName::arena);
    ASSERT_TRUE(eyes.tap("第40名", 2) && eyes.tap("挑战") && eyes.waitFor("全军撤退"));
    app.step(8000); // the loading bar covers it at first
    const auto retreat = eyes.find("全军撤退").value();
    // The taps fall at 0, 100 and 600. The second comes too soon to count as a confirmation, so
    // the button stays; the third is late enough to confirm the retreat and takes the button away.
    for (const double pause : { 100, 500 }) {
        finger.tap(retreat);
        app.step(pause);
    }
    EXPECT_TRUE(eyes.see("全军撤退"));
    finger.tap(retreat);
    EXPECT_FALSE(eyes.see("全军撤退")) << "a later tap confirms it";
}

TEST_F(FightWalk, aCitysClipLeadsToTheNextBattleAfterTheCards)
{
    // Gives city7 a clip to play after the attack. The clip must wait until the message about the
    // card is closed, and skipping it has to lead into a further battle that nobody ordered.
    switchMap::getInstance().mcCitysCtype.set(
        "city7", record({ { "ctype", 1 }, { "mcName", "AfterAttackJN" }, { "callback", "MCCallback" } }));
    settleStrength("g1", 9000);
    switchFightHandle::getInstance().configureSwitch("city0", "city7", "-1", list({ "g1" }));
    Notice::getInstance().SetNotice(ModuleName::fightHandle, FightHandleCommandName);
    ASSERT_TRUE(fightsToTheEnd() && eyes.tap("抽取一件", 3));
    app.step(3000);
    tapNamed("lingqu");
    app.step(2000);
    EXPECT_FALSE(eyes.see("恭喜主公"));
    ASSERT_TRUE(eyes.tap("确定")); // the player has read what the card brought
    EXPECT_FALSE(map().takesTouches()) << "he could begin another attack before the clip";
    ASSERT_TRUE(eyes.waitFor("恭喜主公", 3));
    eyes.save("fight-clip");
    finger.tap({ 890, 33 }); // skips the clip
    EXPECT_TRUE(fightsToTheEnd());
}

TEST_F(FightWalk, pointingAtAFighterShowsHisPresentAndHighestFigures)
{
    switchFightHandle::getInstance().configureSwitch("city0", "city7", "-1", list({ "g109" }));
    Notice::getInstance().SetNotice(ModuleName::fightHandle, FightHandleCommandName);
    // Waits for the fight movie for at most 30 seconds, so a fight that never gets there fails at
    // the checks below instead of hanging the test.
    for (int seconds = 0; seconds < 30 && !switchFight::getInstance().isFightMovie; ++seconds)
        app.step(1000);
    app.step(5000);
    finger.move({ 50, 110 });
    eyes.save("fight-figures");
    // The three highest figures come from the general's own attributes, because this test doesn't
    // settle his strength.
    for (const auto* highest : { "/158", "/148", "/112" })
        EXPECT_TRUE(eyes.see(highest)) << highest;
}

TEST_F(FightWalk, keepsTheCardsWhenTheDrawFindsNoAnswer)
{
    orderAttack();
    ASSERT_TRUE(fightsToTheEnd());
    ASSERT_TRUE(eyes.tap("抽取一件", 2));
    app.step(3000);
    // Set only now, so that the battle and the turning of the card run normally and just the
    // collecting fails. The same button must work again afterwards.
    sandbox.answer(BusinessType::FightOverGetGift, 500);
    tapNamed("lingqu");
    ASSERT_TRUE(eyes.waitFor(LanguageInfo::text("shell_load_php_error"), 2) && eyes.tap("确定"));
    app.step(500);
    tapNamed("lingqu");
    ASSERT_TRUE(eyes.waitFor("得到", 2) && eyes.tap("确定"));
    expectTheMapWithItsHud();
}

// Adds the way into another lord's world, whose map lacks the usual HUD, and orders given from
// there.
class VisitWalk : public FightWalk {
protected:
    /** Opens the list of enemies and visits the first one's world. */
    void visit()
    {
        // The enemy is entered under u1123 before the menu opens, so he is the one in the first
        // row that is tapped below. The std::string is needed because two character pointers can't
        // be added.
        sandbox.set(lord, std::string("5.enemy.u") + host, record({ { "addTime", "2015-03-01 00:00:00" } }));
        Notice::getInstance().SetNotice(
            ModuleName::mainuibtn, MainUiEventType::MainUiOrder, MainUiEventType::Btn_Type_Outside);
        app.step(1000);
        ASSERT_TRUE(MenuTaps(finger).press(MainUiEventType::Btn_Type_Enemy));
        app.step(1000);
        finger.tap({ 400, 85 });
        ASSERT_TRUE(eyes.tap("查看", 2));
        app.step(3000);
        ASSERT_EQ(ConstInfo::getInstance().currentMapUid, host);
    }
    void expectTheVisitedWorld()
    {
        EXPECT_TRUE(eyes.see("今日还可攻打"));
        for (const auto* module :
            { ModuleName::mainuibtn, ModuleName::mainuimsg, ModuleName::genList, ModuleName::userList })
            EXPECT_FALSE(isScreenShown(module)) << module;
    }
    void order(const std::string& city, const char* label)
    {
        // Goes through the map's own click handling by the city's name, so it doesn't depend on
        // where the visited map is scrolled.
        map().clickCity(city);
        ASSERT_TRUE(eyes.tap(label, 2));
        app.step(1000);
    }

    static constexpr auto host = "1123";
};

TEST_F(VisitWalk, plundersACityAndComesHome)
{
    settleStrength("g2", 9000);
    visit();
    EXPECT_TRUE(eyes.see("今日还可攻打5次"));
    order("city1", "掠夺");
    // Closing the list without sending anyone must lead back to the visited world, not home. It
    // also costs no attack: after the one real plunder the count goes from 5 to 4.
    ASSERT_TRUE(eyes.tap("返回"));
    app.step(500);
    expectTheVisitedWorld();

    constexpr double copper = 3e9; // more than 32 bits hold
    sandbox.set(host, "0.gameMoney", copper);
    order("city1", "掠夺");
    sendTheFirstGeneral();
    ASSERT_TRUE(fightsToTheEnd("fight-plunder"));
    ASSERT_TRUE(eyes.waitFor("战利品", 2) && eyes.tap("返回"));
    expectTheMapWithItsHud();
    EXPECT_EQ(ConstInfo::getInstance().currentMapUid, lord);
    EXPECT_FALSE(eyes.see("今日还可攻打"));
    EXPECT_LT(sandbox.get(host, "0.gameMoney").toNumber(), copper);

    // Closes whatever messages are still queued, until none appears within the time limit; they
    // would otherwise lie over the menu that visit() uses.
    while (eyes.tap("确定", 1)) { }
    visit();
    EXPECT_TRUE(eyes.see("今日还可攻打4次"));
}

TEST_F(VisitWalk, spiesOnACityAndSeesItAtTheNextVisit)
{
    visit();
    order("city1", "刺探");
    // The key is read while the list is open, because it decides whose work is checked and
    // finished later.
    const auto spy = GenList::getInstance().rows().at(0)->key();
    sendTheFirstGeneral();
    app.step(1000);
    expectTheVisitedWorld();
    EXPECT_EQ(own("2.gens")[spy]["workType"], 6);

    ASSERT_TRUE(eyes.tap("返回")); // to the list of lords
    app.step(1000);
    pinch();
    expectTheVisitedWorld();
    for (int step = 0; step < 2; ++step) {
        finger.tap({ 50, 25 });
        app.step(1000);
    }
    expectTheMapWithItsHud();

    // A day in seconds, enough for the spying to be over. The work is then finished at the sandbox
    // alone, and the refobj order makes the client fetch the intelligence before the second visit.
    sandbox.putForward(86400);
    sandbox.ask(lord, BusinessType::Gen_FinishWork, R"({"gid":")" + spy + R"("})");
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "refobj|1.intelligence" }));
    app.step(1000);
    visit();
    map().clickCity("city1");
    ASSERT_TRUE(eyes.waitFor("掠夺", 2));
    // A city already spied on offers only the plunder. Waiting for that label first ensures that
    // the pop-up is open, as a missing label would prove nothing otherwise.
    EXPECT_FALSE(eyes.see("刺探"));
}

}

}
