/*
 * Checks the guild module in two ways: two tests call its rules directly, and the others walk
 * through its pages by the texts on the screen. A sandbox holds the guilds and players, so a step
 * can be checked both on the page and in the stored record. Through the sandbox the tests also act
 * as other players behind the game's back, and hold back, delay or replace answers.
 * Sandbox::player leads guild 1_7, which starts with 17 members and 1800 points.
 */
#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/group/constInfo/GroupCfg.h"
#include "module/group/view/MyGroupView.h"
#include "module/shell/lookUps.h"
#include "sandbox/PacedWalk.h"
#include "support/LostReplies.h"
#include "support/Waiting.h"
#include "words/words.h"

namespace game {

namespace {

TEST(GuildRules, offerEachPostItsActions)
{
    using enum MemberAction;
    // Own post, the other's post and the expected actions, where 2 is the leader, 1 a deputy and 0
    // a plain member. The order of the actions counts too, since whole vectors are compared.
    const std::tuple<int, int, std::vector<MemberAction>> cases[] {
        { 2, 1, { handOver, demote, expel } },
        { 2, 0, { promote, expel } },
        { 1, 2, { usurp } },
        { 1, 1, {} },
        { 1, 0, { expel } },
        { 0, 2, { usurp } },
        { 0, 0, {} },
    };
    for (const auto& [own, other, actions] : cases)
        EXPECT_EQ(memberActions(own, other), actions) << own << " on " << other;
}

TEST(GuildRules, gradeAScoreOnlyAboveItsThreshold)
{
    EXPECT_EQ(GroupCfg::getBattleStr(-1500), "<font color='#b60f00'>大败</font>  -1500");
    // 200 still gets the middle grade, just as -1500 above still gets the lowest; 1501 is enough
    // for the highest.
    EXPECT_TRUE(GroupCfg::getBattleStr(200).find("一般") != std::string::npos);
    EXPECT_TRUE(GroupCfg::getBattleStr(1501).find("完胜") != std::string::npos);
}

// Walks through the guild's pages; the helpers open the module, time its answers and read the
// sandbox's records.
class GuildWalk : public PacedWalk<500> {
protected:
    void enter(const std::string& uid)
    {
        // A failure leaves this helper before open() runs. Such assertions can stand only in
        // functions that return void.
        ASSERT_TRUE(entersAs(uid));
        open();
    }
    void open()
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::group);
        app.step(500);
    }
    /** The guild's record arrives only after the tap. */
    void reopensAndTapsBeforeTheAnswer(const char* text)
    {
        ASSERT_TRUE(taps({ "返回" }));
        const auto patience = std::exchange(app.outside.patience, 0);
        // Must come before open(), which sends the request that is to be held.
        sandbox.hold(BusinessType::group_getAll);
        open();
        // The answer about the ranks frees the screen.
        ASSERT_TRUE(comes([] { return !View::getInstance().isShown(ModuleName::spbox); }));
        app.step(1000);
        ASSERT_TRUE(taps({ text }));
        // The record arrives now, when the tap has already led to another page or dialog, which
        // has to cope with it.
        sandbox.letGo(BusinessType::group_getAll);
        app.outside.patience = patience;
        app.step(2000);
    }
    void typeAt(Point place, const std::string& text)
    {
        tapAt(place);
        // The tap has to give the focus to an input field; with another object in focus the cast
        // throws std::bad_cast.
        dynamic_cast<InputField&>(*app.stage->focus()).type(text);
    }
    // Guilds lie in the shared part of the sandbox, not with a player. A path without a record
    // gives a value that counts as false.
    Value guild(const std::string& path) { return sandbox.get("shared", "guilds." + path); }
    // Names are stored encoded, so they must be decoded before they can be looked for on the
    // screen.
    std::string nameOf(const std::string& uid) { return decodedName(sandbox.get(uid, "4.nickName")); }
};

TEST_F(GuildWalk, aDoubleTapOnAnApplicantDecidesNothing)
{
    enter(Sandbox::player);
    ASSERT_TRUE(taps({ "审核" }));
    const double row = eyes.find("1122")->y;
    for (const double x : { 400, 900 }) { // the name, and where the buttons appear
        // The second tap follows after 100, as in a double tap, and the longer pause lets the page
        // settle. The applicant must then be selected with his buttons showing, and none of them
        // pressed.
        for (const double pause : { 100, 1000 }) {
            finger.tap({ x, row });
            app.step(pause);
        }
        EXPECT_TRUE(eyes.see("拒绝"));
        finger.tap({ 400, row });
        app.step(1000);
        EXPECT_FALSE(eyes.see("拒绝"));
    }
    // The request is still there, so he was neither accepted nor refused.
    EXPECT_TRUE(guild("1_7.requestlist.1122"));
}

TEST_F(GuildWalk, aDoubleTapSpendsPointsOnlyOnTheChosenOption)
{
    enter(Sandbox::player);
    tapAt(*eyes.findNamed("points"));
    ASSERT_TRUE(taps({ "双倍经验" }));
    sandbox.answer(BusinessType::group_Integrated, record({ { "act", list() } })); // no message covers the button
    // The place is looked up once, so the second tap hits the same point whatever the first has
    // changed there.
    const auto sure = eyes.find("确定").value();
    for (const double pause : { 100, 1000 }) {
        finger.tap(sure);
        app.step(pause);
    }
    // One exchange costs 300 and leaves 1500. That would just pay for the option that raises the
    // guild to Lv3, so the level shows that the second tap didn't buy it.
    EXPECT_EQ(guild("1_7.integrated"), 1800 - 300);
    EXPECT_TRUE(eyes.see("Lv2"));
}

TEST_F(GuildWalk, aLeaderRunsHisGuild)
{
    // The line break in the message must appear as a space.
    sandbox.set("shared", "guilds.1_7.requestlist.1122.msg", "久仰大名\r请批准");
    enter(Sandbox::player);
    ASSERT_TRUE(eyes.see("17/25"));
    ASSERT_TRUE(taps({ nameOf("1127") }));
    eyes.save("guild");
    ASSERT_TRUE(taps({ "升职" }));
    EXPECT_EQ(sandbox.get("1127", "0.group.post"), 1);

    ASSERT_TRUE(taps({ "审核", "1122" }));
    eyes.save("guild-review");
    EXPECT_TRUE(eyes.see("留言：久仰大名 请批准"));
    ASSERT_TRUE(taps({ "接受" }));
    EXPECT_TRUE(eyes.see("18/25"));

    tapAt(*eyes.findNamed("edit"));
    typeAt({ 480, 300 }, "<b>明日攻城");
    // This refusal serves one request. The next one reaches the sandbox as usual, so the second
    // try can succeed.
    sandbox.answer(BusinessType::group_setBulletin, record({ { "errorCode", 3 } }));
    ASSERT_TRUE(taps({ "确定" }));
    eyes.save("guild-edit");
    ASSERT_TRUE(taps({ "确定" })); // the dialog and its text are still there after the refusal
    EXPECT_EQ(guild("1_7.bulletin"), "<b>明日攻城");
    EXPECT_FALSE(eyes.see("取消"));

    const int ingots = own("0.userMoney").toInt();
    ASSERT_TRUE(taps({ "发福利", "99元宝", "确定" }));
    // The newcomer makes 18 members, and the leader himself gets nothing: 17 times 100 is 1700.
    EXPECT_TRUE(eyes.see("共需1700元宝"));
    ASSERT_TRUE(taps({ "确定", "确定", "日志" }));
    EXPECT_EQ(own("0.userMoney"), ingots - 1700);
    EXPECT_TRUE(eyes.see("发了99元宝"));

    ASSERT_TRUE(taps({ "活动", "上香：", "参加活动", "沉香" }));
    eyes.save("guild-incense");
    ASSERT_TRUE(taps({ "确定", "确定" }));
    tapAt(*eyes.findNamed("points"));
    eyes.save("guild-points");
    ASSERT_TRUE(taps({ "确定", "确定", "取消" }));
    EXPECT_TRUE(eyes.see("Lv3"));
    // The incense brings 50 points and the preselected option costs 1500, so 350 are left.
    EXPECT_EQ(guild("1_7.integrated"), 1800 + 50 - 1500);

    ASSERT_TRUE(taps({ "联盟邮件", "发送", "确定" })); // an empty one is refused
    eyes.save("guild-mail");
    typeAt({ 480, 300 }, "诸位辛苦");
    ASSERT_TRUE(taps({ "发送", "确定" }));
    EXPECT_FALSE(eyes.see("收件人"));

    ASSERT_TRUE(taps({ "解散帮派", "取消" }));
    EXPECT_TRUE(guild("1_7"));
    ASSERT_TRUE(taps({ "解散帮派", "确定" }));
    EXPECT_TRUE(eyes.see("创建帮派"));
    // Disbanding must also clear the guild from the records of its members.
    EXPECT_EQ(sandbox.get("1127", "0.group.groupID"), "");
}

TEST_F(GuildWalk, welfareCountsThoseWhoHaveJustJoined)
{
    enter(Sandbox::player);
    // Accepted behind the game's back, so the open page still counts 17 members. The welfare has
    // to go by the guild's current record: 18 without the leader, which makes 17.
    sandbox.ask(Sandbox::player, BusinessType::group_requestManager, R"({"target":"1122","type":"accept"})");
    const int ingots = own("0.userMoney").toInt();
    ASSERT_TRUE(taps({ "发福利" }));
    EXPECT_TRUE(eyes.see("给17位帮众"));
    ASSERT_TRUE(taps({ "99元宝", "确定" }));
    EXPECT_TRUE(eyes.see("共需1700元宝"));
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_EQ(own("0.userMoney"), ingots - 1700);
    ASSERT_TRUE(taps({ "确定" }));

    // The same question, asked this time while the record is still on its way.
    reopensAndTapsBeforeTheAnswer("发福利");
    EXPECT_TRUE(eyes.see("给17位帮众"));
}

TEST_F(GuildWalk, welfareIsAskedAboutOnceOnASlowNetwork)
{
    enter(Sandbox::player);
    ASSERT_TRUE(taps({ "返回" }));
    // Set up before open(), so the page's own request is delayed as well.
    LostReplies slow;
    slow.lateType = BusinessType::group_getAll;
    slow.delay = 2000;
    open();
    // The second tap comes while the first is still waiting for its answer. It must not start
    // another request, and the dialog has to be there afterwards.
    for (int tap = 0; tap < 2; ++tap) { // the answer to the page's own request frees the screen in between
        ASSERT_TRUE(taps({ "发福利" }));
        app.step(1500);
    }
    EXPECT_TRUE(eyes.see("99元宝")) << "else he taps again";
    app.step(6000);
    ASSERT_TRUE(taps({ "99元宝", "确定" }));
    // 16 members besides the leader at 100 each.
    EXPECT_TRUE(eyes.see("共需1600元宝"));
}

TEST_F(GuildWalk, whoHasBeenExpelledSeesTheListOfGuilds)
{
    // Applies as 1003 and accepts as the leader. The leader has to belong to the guild that is
    // named: 1102 to 1_2 and 1103 to 1_3.
    const auto joins = [&](const char* guild, const char* leader) {
        sandbox.ask("1003", BusinessType::group_request, writeJson(record({ { "groupID", guild } })));
        sandbox.ask(leader, BusinessType::group_requestManager, R"({"target":"1003","type":"accept"})");
    };
    const auto isExpelled = [&] { sandbox.ask("1102", BusinessType::group_letout, R"({"target":"1003"})"); };
    joins("1_2", "1102");
    ASSERT_TRUE(entersAs("1003"));
    // Happens after the login and before the page opens, so the game still takes him for a member
    // and has to learn better from the answer.
    isExpelled();
    open();
    EXPECT_TRUE(eyes.see("创建帮派"));

    joins("1_2", "1102");
    ASSERT_TRUE(taps({ "返回" }));
    // The heartbeat brings the game the news that he is a member again.
    heartbeat();
    open();
    ASSERT_TRUE(eyes.see("退出帮派"));
    // This time the guild's page is already open. Leaving is refused with a message, and then the
    // list of guilds must replace the page.
    isExpelled();
    ASSERT_TRUE(taps({ "退出帮派", "确定" }));
    ASSERT_TRUE(eyes.see("主公还没有加入帮派") && taps({ "确定" }));
    EXPECT_TRUE(eyes.see("创建帮派") && !eyes.see("退出帮派"));

    joins("1_2", "1102");
    heartbeat();
    EXPECT_FALSE(eyes.see("创建帮派"));
    ASSERT_TRUE(taps({ "返回", "退出帮派" }));
    isExpelled();
    joins("1_3", "1103"); // the question isn't about this guild
    heartbeat();
    ASSERT_TRUE(taps({ "确定" }));
    // The question was asked about 1_2, so the confirmation must not take him out of 1_3.
    EXPECT_EQ(own("0.group.groupID"), "1_3");
    EXPECT_TRUE(eyes.see(guild("1_3.gangName").toText()));
}

TEST_F(GuildWalk, aSelectionCoversRowsAndEndsWithATapOnIt)
{
    enter(Sandbox::player);
    const auto name = nameOf("1127");
    ASSERT_TRUE(taps({ name }) && eyes.see("升职"));
    // Read after the selection, because the second point is measured from the selected row.
    const auto row = eyes.find(name).value();
    tapAt({ row.x, row.y + 80 }); // the row under it doesn't show
    EXPECT_FALSE(eyes.see("升职"));
    // The selection is gone, so the same point now reaches the row beneath and selects it.
    tapAt({ row.x, row.y + 80 });
    EXPECT_TRUE(eyes.see("升职"));
}

TEST_F(GuildWalk, lateAnswersLeaveThePlayerOnHisPage)
{
    enter(Sandbox::player);
    // The guild's record arrives while the list of the other guilds is open and must not turn the
    // page back.
    reopensAndTapsBeforeTheAnswer("其他帮派");
    eyes.save("guild-late");
    EXPECT_TRUE(eyes.see("国力") && !eyes.see("联盟邮件"));
    ASSERT_TRUE(taps({ "返回" }));
    EXPECT_TRUE(eyes.see("17/25"));

    tapAt(*eyes.findNamed("points"));
    ASSERT_TRUE(eyes.see("积分兑换"));
    pinch();
    // Starting the module again must lead to the guild's main page and close the panel that was
    // left open.
    open();
    EXPECT_TRUE(eyes.see("17/25") && !eyes.see("积分兑换"));
}

TEST_F(GuildWalk, aLordAppliesWithdrawsAndFoundsHisOwn)
{
    // Markup in a guild's name must show as plain text, since the taps below look for it letter by
    // letter.
    sandbox.set("shared", "guilds.1_1.gangName", "<u>逐鹿");
    enter("1003");
    ASSERT_TRUE(taps({ "<u>逐鹿" }));
    eyes.save("guild-list");
    ASSERT_TRUE(taps({ "查看" }));
    eyes.save("guild-other");
    EXPECT_TRUE(eyes.see(nameOf("1117")));
    ASSERT_TRUE(taps({ "返回", "<u>逐鹿", "申请", "确定", "确定" }));
    // He typed nothing, so the message offered by the dialog is what gets stored.
    EXPECT_EQ(guild("1_1.requestlist.1003.msg"), "我要加入联盟，请批准！");
    ASSERT_TRUE(taps({ "已申请", "撤销" }));
    EXPECT_FALSE(eyes.see("已申请"));

    ASSERT_TRUE(taps({ "人数", "人数" }));
    EXPECT_FALSE(eyes.see("6/25")); // the largest are last now

    ASSERT_TRUE(taps({ "创建帮派" }));
    // Eight characters are typed and seven are kept.
    typeAt({ 480, 236 }, "一二三四五六七八");
    eyes.save("guild-create");
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_EQ(own("0.group.groupName"), "一二三四五六七");
    EXPECT_TRUE(eyes.see("1/20"));
    // The founder is the only member, so there is nobody to receive anything.
    ASSERT_TRUE(taps({ "发福利" }));
    EXPECT_TRUE(eyes.see("帮中还没有可以领福利的帮众"));
    ASSERT_TRUE(taps({ "确定", "返回" }));
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::group));
}

TEST_F(GuildWalk, aMemberCanOnlyUsurpOrLeave)
{
    sandbox.ask("1003", BusinessType::group_request, R"({"groupID":"1_2"})");
    sandbox.ask("1102", BusinessType::group_requestManager, R"({"target":"1003","type":"accept"})");
    enter("1003");
    EXPECT_FALSE(eyes.see("审核") || eyes.see("发福利") || eyes.see("联盟邮件"));
    // The first row, which is the leader's; a plain member can do nothing to him but usurp.
    tapAt({ 450, 180 });
    ASSERT_TRUE(taps({ "篡位", "确定" }));
    EXPECT_TRUE(eyes.see("不能篡位"));
    ASSERT_TRUE(taps({ "确定", "退出帮派", "确定" }));
    EXPECT_TRUE(eyes.see("国力") && !eyes.see("退出帮派"));
}

TEST_F(GuildWalk, aRefusedDisbandingLeavesTheGuildsPageOpen)
{
    enter(Sandbox::player);
    // Lowers his post in the sandbox alone. The page still offers to disband the guild, and the
    // refusal comes with the answer.
    sandbox.set("shared", std::string("guilds.1_7.member.") + Sandbox::player + ".post", 1);
    ASSERT_TRUE(taps({ "解散帮派", "确定" }));
    ASSERT_TRUE(eyes.see("没有这个权力") && taps({ "确定" }));
    EXPECT_TRUE(eyes.see("17/25") && eyes.see("其他帮派"));
}

TEST_F(GuildWalk, anEventGivesItsRewardOrLeadsToTheChallenges)
{
    enter(Sandbox::player);
    // Rounding down to whole days of 86400 seconds gives midnight in UTC, which is 8:00 in
    // Beijing, and 1800 seconds earlier is half past seven. A day counted in UTC would miss this
    // fight.
    const double earlyToday = std::floor(serverSeconds() / 86400) * 86400 - 1800; // 7:30 in Beijing; yesterday in UTC
    const auto fought = record({ { "lastS", earlyToday }, { "cycleNum", 1 }, { "isGetGift", 0 } });
    sandbox.set(Sandbox::player, "8.actWarRecord.s86400125", fought);
    ASSERT_TRUE(taps({ "其他帮派", "返回" })); // any reply brings the guild's record
    const int ingots = own("0.userMoney").toInt();
    ASSERT_TRUE(taps({ "活动", "贡献之战", "领取奖励", "确定" }));
    EXPECT_EQ(own("0.userMoney"), ingots + 10);
    // With the reward taken, the same event now leads to the challenges.
    ASSERT_TRUE(taps({ "贡献之战", "参加活动" }));
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::challenge));
}

TEST_F(GuildWalk, dialogsShieldThePageAndEndWithTheGuild)
{
    enter(Sandbox::player);
    tapAt(*eyes.findNamed("rename"));
    tapAt({ 50, 25 }); // the return button under the sheet
    // The button can be found only if the tap before it didn't get through the sheet and close the
    // page.
    ASSERT_TRUE(taps({ "取消" }));
    tapAt(*eyes.findNamed("points"));
    tapAt({ 700, 88 }); // the panel covers the tab of the activities here
    EXPECT_FALSE(eyes.see("帮派活动"));

    // The points panel is still open when the guild ends. It must not show up again on the page of
    // the new guild.
    ASSERT_TRUE(taps({ "解散帮派", "确定", "创建帮派" }));
    typeAt({ 480, 236 }, "再起");
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("1/20") && !eyes.see("积分兑换"));
}

TEST_F(GuildWalk, aLeaderTurnsThePageAndExpelsItsOnlyMember)
{
    enter(Sandbox::player);
    const auto scrollDown = [&] {
        for (int drag = 0; drag < 2; ++drag) {
            finger.press({ 600, 540 });
            // Moves in ten steps of 35, from 540 to 190, so that the list sees a gradual drag.
            for (int step = 1; step <= 10; ++step) {
                finger.move({ 600, 540 - 35.0 * step });
                app.step(70);
            }
            finger.release({ 600, 190 });
            app.step(2000);
        }
    };
    scrollDown();
    eyes.save("guild-pager");
    const auto pages = eyes.find("1/2").value();
    // The arrow for the next page lies 145 to the right of the label.
    tapAt({ pages.x + 145, pages.y });
    ASSERT_TRUE(eyes.see("2/2"));
    tapAt({ 450, 180 });
    // The 17th member stands alone on the second page, so 16 fill the first. Once he is gone there
    // is one page left, and the view must go back to it.
    ASSERT_TRUE(taps({ "踢出" }));
    EXPECT_TRUE(eyes.see("16/25"));
    EXPECT_TRUE(eyes.see(nameOf("1127"))) << "the first page is back";
    EXPECT_FALSE(eyes.see("2/2"));
}

TEST_F(GuildWalk, aLeaderDemotesADeputyAndHandsOverToAnother)
{
    enter(Sandbox::player);
    const auto name = nameOf("1127");
    // The name is tapped again before each action, as an action ends the selection.
    ASSERT_TRUE(taps({ name, "升职", name, "降职" }));
    EXPECT_EQ(sandbox.get("1127", "0.group.post"), 0);

    ASSERT_TRUE(taps({ name, "升职", name, "转让", "取消" }));
    EXPECT_EQ(own("0.group.post"), 2);
    ASSERT_TRUE(taps({ name, "转让", "确定" }));
    eyes.save("guild-handedOver");
    EXPECT_EQ(sandbox.get("1127", "0.group.post"), 2);
    // The former leader is a plain member now and may leave the guild, but no longer disband it.
    EXPECT_TRUE(eyes.see("退出帮派") && !eyes.see("解散帮派"));
}

TEST_F(GuildWalk, theFirstGuildBeatsItsBossOnceADay)
{
    // Makes g0 strong enough to win. It has to happen before the login, which loads his data.
    sandbox.change(
        Sandbox::player, readJson(R"({"2":{"gens":{"g0":{"cityID":2,"attack":9000,"defense":9000,"speed":600}}}})"));
    enter(Sandbox::player);
    ASSERT_TRUE(taps({ "活动", "贡献之战", "参加活动" }));
    eyes.save("guild-boss");
    ASSERT_TRUE(eyes.see("南中蛮王") && taps({ "挑战", "刘备", "确定" }) && fightsToTheEnd());
    ASSERT_TRUE(eyes.waitFor("战利品", 2) && taps({ "返回" }));
    // Closes however many messages have piled up and ends when no such button turns up.
    while (eyes.tap("确定", 1)) { }

    // Read after the fight, so that its spoils don't count towards the 10 ingots of the reward.
    const int ingots = own("0.userMoney").toInt();
    open();
    ASSERT_TRUE(taps({ "活动", "贡献之战", "领取奖励", "确定", "贡献之战", "参加活动", "挑战" }));
    EXPECT_EQ(own("0.userMoney"), ingots + 10);
    // The boss has been beaten today, so the second challenge ends in a message instead of a
    // fight.
    EXPECT_TRUE(eyes.see(LanguageInfo::text("killBoss")));
}

TEST_F(GuildWalk, anotherGuildIsToldWhoMayFightTheBoss)
{
    sandbox.ask("1003", BusinessType::group_request, R"({"groupID":"1_2"})");
    sandbox.ask("1102", BusinessType::group_requestManager, R"({"target":"1003","type":"accept"})");
    enter("1003");
    ASSERT_TRUE(taps({ "活动", "贡献之战", "参加活动", "挑战" }));
    // The refusal ends with the name of the guild that may fight.
    EXPECT_TRUE(eyes.see(LanguageInfo::text("noActiveGroup") + "桃园结义"));
}

}

}
