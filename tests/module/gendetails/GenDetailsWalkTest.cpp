/*
 * Plays the page of a general in the whole game against a sandboxed server. A test prepares the
 * player's data, enters, opens the page with a list of generals, then taps texts and named
 * controls and checks both the screen and the player's data. Time moves on by explicit steps, so
 * each tap or notice is followed by enough of them for animations and answers. Several tests
 * change the data or hold back an answer while a question is open, since the page must then not
 * act on what it showed before. Saved pictures record the states on the way.
 */
#include "app/BusinessType.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/shell/lookUps.h"
#include "sandbox/WholeGameTest.h"
#include "services/GeneralStats.h"
#include "toolkit/AddGuideMovie.h"
#include "words/words.h"

namespace game {

namespace {

class GenDetailWalk : public WholeGameTest {
protected:
    // Must come before open, whose default owner is the player who has entered. A failed assertion
    // here leaves this helper but not the test that called it.
    void enter(const std::string& uid = Sandbox::player)
    {
        // Marks the skill guide as seen, or it would play over the skills tab and take the taps.
        // The test of the guide therefore enters without this helper.
        sandbox.set(uid, "0.guideRemember.AdviserSkill", 1);
        ASSERT_TRUE(entersAs(uid));
    }

    void open(std::vector<Value> keys, const std::string& owner = ownUid())
    {
        // Closes a page left open by an earlier call, so that the same test can open one after
        // another and each starts from its own list.
        View::getInstance().hideUi(ModuleName::genDetails);
        auto& opening = switchGenDetails::getInstance();
        // The style is shared by the whole program; clearing it first keeps settings of an earlier
        // opening out of this one.
        opening.clearStyle();
        opening.gid = list(keys);
        opening.UID = owner;
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::genDetails);
        app.step(500);
    }

    void tapAt(Point point)
    {
        finger.tap(point);
        app.step(600);
    }

    /** Taps texts, or controls by their names, one after another. */
    testing::AssertionResult taps(std::initializer_list<std::string> targets)
    {
        for (const auto& target : targets) {
            // A first byte with the high bit set begins a non-ASCII character in UTF-8, so Chinese
            // targets are sought as visible text and ASCII ones as control names. The place is
            // looked up just before each tap, because the tap before may have changed the screen.
            const auto place = target[0] & 0x80 ? eyes.find(target) : eyes.findNamed(target);
            if (!place) {
                eyes.save("gendetail-failure");
                return testing::AssertionFailure() << "nothing to tap: " << target;
            }
            tapAt(*place);
        }
        return testing::AssertionSuccess();
    }

    /** Taps the bag's visible cells until the description names this prop. */
    bool choose(const std::string& name)
    {
        // The cells lie four to a row, 95 apart: cell 5 is column 1 of row 1, at (465, 260).
        // Nothing is tapped when the name is already on the screen.
        for (int cell = 0; cell < 12 && !eyes.see(name); ++cell)
            tapAt({ 370 + 95.0 * (cell % 4), 165 + 95.0 * (cell / 4) });
        return eyes.see(name);
    }

    /** Picks the first general of the list. */
    testing::AssertionResult picks()
    {
        tapAt({ 300, 110 });
        eyes.save("gendetail-pick");
        return taps({ "确定" });
    }

    // Leaves the finger down, so the caller must release it, and where it does so is part of the
    // test. The control has to be on the screen.
    void hold(const std::string& name, int milliseconds)
    {
        finger.press(*eyes.findNamed(name));
        app.step(milliseconds);
    }

    void tapTwiceAt(Point point)
    {
        // 100 ms between the taps make them a double tap; tapAt then lets 600 ms pass, which keeps
        // separate taps apart.
        finger.tap(point);
        app.step(100);
        tapAt(point);
    }

    void closePopUp() { tapAt({ 150, 5 }); }
    static bool hasSkill(int skill) { return BaseFun::caseCanUseSkill(own("2.gens.g1.skill"), skill); }
    static int props(const char* prop) { return BaseFun::GetPropNum(prop, own("3.props")); }
    static int ofG1(const std::string& path) { return own("2.gens.g1." + path).toInt(); }
    static int ingots() { return own("0.userMoney").toInt(); }
};

TEST_F(GenDetailWalk, wearsUsesAndLearnsATalent)
{
    // Low enough that the medicine has something to heal; it has to be set before the player's
    // data is loaded.
    sandbox.set(Sandbox::player, "2.gens.g1.life", 10);
    enter();
    // "gone" is no general of the player. It keeps its place in the list, so turning the page
    // below goes from index 0 to 2.
    open({ "g1", "gone", "g0" });
    const auto power = [] {
        // Adds up the three figures as whole numbers. The slash ties the text to the end of the
        // number on the page, so that it can't match the beginning of a longer one.
        const auto figures = BaseFun::GetGenEquipData(own("2.gens.g1"), tableData("propsConProp"));
        return Value(figures["pgongji"].toInt() + figures["pfangyu"].toInt() + figures["psudu"].toInt()).toText() + "/";
    };
    const auto armed = power();
    EXPECT_TRUE(eyes.see(armed));
    tapTwiceAt(*eyes.findNamed("proack"));
    eyes.save("gendetail-unwield");
    EXPECT_TRUE(eyes.see(armed)) << "a double tap only offers to take it off";
    ASSERT_TRUE(taps({ "卸下" }));
    // The sword is back in the bag, and the general's power must have dropped with it.
    EXPECT_EQ(props("prop2"), 2);
    EXPECT_TRUE(eyes.see(power()) && !eyes.see(armed));
    ASSERT_TRUE(choose("精钢剑"));
    eyes.save("gendetail-equipment");
    ASSERT_TRUE(taps({ "useWeapon" }));
    EXPECT_TRUE(eyes.see(armed));

    // Cancelling must neither heal nor use anything up; the same question is confirmed right
    // after.
    ASSERT_TRUE(taps({ "道具" }) && choose("药酒") && taps({ "使用", "取消" }));
    EXPECT_EQ(ofG1("life"), 10);
    ASSERT_TRUE(taps({ "使用", "确定" }));
    EXPECT_EQ(ofG1("life"), 30);

    const auto learning = *eyes.findNamed("talentLearn");
    tapTwiceAt(learning);
    // The button for levels takes the place of the one for learning, so the second tap of a double
    // tap lands on it and must not pay for a level.
    ASSERT_EQ(eyes.findNamed("talentLevelup"), learning);
    EXPECT_EQ(ofG1("talentLevel"), 0) << "a double tap only learns it";
    tapTwiceAt(learning);
    EXPECT_EQ(ofG1("talentLevel"), 1) << "a double tap pays for one level";
    EXPECT_EQ(props("prop317"), 3);
    ASSERT_TRUE(taps({ "showAttiDetail" }));
    EXPECT_TRUE(eyes.see("+ 装备"));
    closePopUp();

    ASSERT_TRUE(taps({ "详情" }));
    EXPECT_TRUE(eyes.see("刘玄德"));
    eyes.save("gendetail-details");
    for (const auto* help : { "fightHelp", "hunpoHelp", "postHelp", "talentHelp", "wjsxHelp" }) {
        ASSERT_TRUE(taps({ help }));
        EXPECT_TRUE(View::getInstance().isShown(ModuleName::expound)) << help;
        closePopUp();
    }
    ASSERT_TRUE(taps({ "next" }));
    EXPECT_EQ(switchGenDetails::getInstance().gidIndex, 2);
    EXPECT_TRUE(eyes.see("官职"));
    ASSERT_TRUE(taps({ "下野", "确定" }));
    EXPECT_FALSE(own("2.gens.g0"));
    // With the dismissed general gone, the page falls back to the first of the list.
    EXPECT_EQ(switchGenDetails::getInstance().gidIndex, 0);
}

TEST_F(GenDetailWalk, comesFromTheListAndGoesToTheShop)
{
    sandbox.set(Sandbox::player, "2.gens.g1.urplus", 0); // otherwise a tap on the row spends the free points
    enter();
    switchGenDisplay::getInstance().clearStyle();
    switchGenDisplay::getInstance().getItem().switch_showTheseGens = list({ "g1" });
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::genList);
    app.step(500);
    EXPECT_TRUE(eyes.see("276"));
    tapAt({ 400, 85 });
    // The sword is taken off before the shop opens, which is what later makes the figure in the
    // list drop from 276 to 267.
    ASSERT_TRUE(taps({ "装备", "proack", "卸下", "buyProps" }));
    tapAt({ 80, 160 }); // a prop of the shop
    // A tap in the shop must not reach the bag and offer its prop for wearing.
    EXPECT_FALSE(eyes.findNamed("useWeapon"));
    View::getInstance().hideUi(ModuleName::shop);
    app.step(500);
    ASSERT_TRUE(taps({ "back" }));
    eyes.save("gendetail-list");
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::genDetails));
    EXPECT_TRUE(eyes.see("267") && !eyes.see("276"));
}

TEST_F(GenDetailWalk, learnsRaisesAndForgetsSkills)
{
    sandbox.change(Sandbox::player, readJson(R"({"2":{"gens":{"g1":{"skill":[95,0],"skillAdvanced":20}}}})")); // 0-4, 6
    enter();
    open({ "g1", "g0" });
    ASSERT_TRUE(taps({ "技能", "levelup0", "确定" }));
    EXPECT_EQ(ofG1("skillDetail.s6.level"), 1);
    eyes.save("gendetail-skills");
    // Advancing the first group gives skill 5, the one gap between the skills 0 to 4 and 6, for 20
    // ingots.
    ASSERT_TRUE(taps({ "advance0", "确定" }));
    EXPECT_TRUE(hasSkill(5));
    EXPECT_EQ(ingots(), 5000 - 20);

    const auto description = tableData("fightParObj")["skill5"]["detail"].toText();
    ASSERT_TRUE(taps({ "skill5" }));
    EXPECT_TRUE(eyes.see(description));
    closePopUp();
    // Too short to ask about forgetting and too long for a tap, so neither the question nor the
    // description may appear. 1100 ms below is long enough.
    hold("skill5", 900);
    // Released away from the skill, as is the next hold.
    finger.release({ 100, 300 });
    app.step(500);
    EXPECT_FALSE(eyes.see("遗忘") || eyes.see(description));
    hold("skill5", 1100);
    finger.release({ 5, 300 });
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_FALSE(hasSkill(5));

    for (const auto* draw : { "learnSkill", "refreshSkill" }) {
        const int before = ofG1("skill.0");
        // The tap on next comes while the draw is still running and must not turn to g0, or the
        // result would meet another general's page.
        ASSERT_TRUE(taps({ draw, "next" }));
        EXPECT_EQ(switchGenDetails::getInstance().gidIndex, 0) << "the draw covers the screen";
        app.step(2500);
        EXPECT_NE(ofG1("skill.0"), before);
    }
    EXPECT_EQ(props("prop322"), 17);
    EXPECT_TRUE(eyes.see("17"));

    ASSERT_TRUE(taps({ "learnSkill" }));
    // Closing the page in the middle of a draw must take the draw's box with it. The draw is paid
    // all the same: 16 remain on reopening.
    View::getInstance().hideUi(ModuleName::genDetails, true);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox));
    open({ "g1" });
    EXPECT_TRUE(taps({ "技能" }) && eyes.see("16"));
}

TEST_F(GenDetailWalk, teachesSkillsOnceAndTurnsByASwipe)
{
    ASSERT_TRUE(entersAs());
    open({ "g1", "g0" });
    ASSERT_TRUE(taps({ "技能" }));
    EXPECT_TRUE(AddGuideMovie::getInstance().isPlay);
    tapAt({ 890, 33 }); // skips it
    // Leaving the tab and coming back must not start the guide a second time.
    ASSERT_TRUE(taps({ "详情", "技能" }));
    EXPECT_FALSE(AddGuideMovie::getInstance().isPlay || View::getInstance().isShown(ModuleName::spbox));

    // A drag from right to left turns to the next general. It moves in steps, as a finger does,
    // and the long wait afterwards lets the page slide back to its place.
    finger.press({ 900, 530 });
    for (const double x : { 850, 600, 300 })
        finger.move({ x, 530 });
    finger.release({ 300, 530 });
    app.step(3000);
    EXPECT_EQ(switchGenDetails::getInstance().gidIndex, 1);
    EXPECT_EQ(eyes.findNamed("proack")->x, 12 + 32) << "the page is home again";
}

TEST_F(GenDetailWalk, appointsMarriesAndDismisses)
{
    sandbox.set(Sandbox::player, "0.vipLevel", 3); // 15 % off weddings
    enter();
    open({ "g1" });
    // Going back from the choice without picking anyone must return to this page.
    ASSERT_TRUE(taps({ "setFujiang", "返回" }));
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::genDetails));
    ASSERT_TRUE(taps({ "setFujiang" }) && picks());
    EXPECT_EQ(ofG1("lieutenant.liNum"), 2);
    // Two lieutenants fill the places, so the button to add one disappears until one is removed.
    EXPECT_FALSE(eyes.findNamed("setFujiang"));
    ASSERT_TRUE(taps({ "removeFujiang", "确定" }));
    EXPECT_EQ(ofG1("lieutenant.liNum"), 1);

    ASSERT_TRUE(taps({ "偏将", "setFujiang" }) && picks() && taps({ "确定" }));
    EXPECT_EQ(ofG1("piangiang.liNum"), 1);
    // The wife's button belongs to the other tab, to which the last tap of this group returns.
    EXPECT_FALSE(eyes.findNamed("quqi"));
    ASSERT_TRUE(taps({ "setFujiang" }));
    EXPECT_TRUE(eyes.see("25级"));
    ASSERT_TRUE(taps({ "确定", "removeFujiang", "确定", "副将" }));
    EXPECT_EQ(ofG1("piangiang.liNum"), 0);

    // Both kinds of marriage run through the same steps: marry at the reduced price, be refused a
    // second one, and separate again so that the next starts free.
    for (const auto& [wedding, group] : { std::pair("quqi", "wife.liNum"), { "naqie", "smallwife.liNum" } }) {
        ASSERT_TRUE(taps({ wedding }));
        eyes.save("gendetail-wedding");
        ASSERT_TRUE(taps({ "确定" }) && picks());
        EXPECT_TRUE(eyes.see("8.5折"));
        ASSERT_TRUE(taps({ "确定" }));
        EXPECT_EQ(ofG1(group), 1);
        ASSERT_TRUE(taps({ wedding }));
        EXPECT_TRUE(eyes.see("已经有妻子了") || eyes.see("不能再纳妾了")) << "the box shows only one";
        ASSERT_TRUE(taps({ "确定", "removeWifes", "确定" }));
        EXPECT_EQ(ofG1(group), 0);
    }

    ASSERT_TRUE(taps({ "quqi" }));
    // The pinch comes with the wedding question still open, and the page must close in spite of
    // it.
    pinch();
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::genDetails));
}

TEST_F(GenDetailWalk, asksAgainWhenADismissalCostsMoreThanTheQuestionSaid)
{
    enter();
    open({ "g1" });
    ASSERT_TRUE(taps({ "removeFujiang" }));
    EXPECT_TRUE(eyes.see("主公是VIP2"));
    // Changes the server's data and then tells the client, while the question still names the old
    // rank.
    sandbox.set(Sandbox::player, "0.vipLevel", 0);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::UpData, list({ "0|vipLevel|0" }));
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("成为VIP可以节省元宝"));
    // The first confirmation was given for the old price, so it may lead to a new question but not
    // to the dismissal.
    EXPECT_EQ(ofG1("lieutenant.liNum"), 1);
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_EQ(ofG1("lieutenant.liNum"), 0);
}

TEST_F(GenDetailWalk, caresForTheGeneralHimself)
{
    enter();
    open({ "g1046", "g1049" });
    eyes.save("gendetail-maimed");
    tapAt({ 60, 175 });
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_EQ(ingots(), 5000 - 30);

    ASSERT_TRUE(taps({ "CPublic_btn_nickName" }));
    const auto above = *eyes.find("请输入昵称");
    // The field is found by its hint text, which stands 50 above it.
    tapAt({ above.x, above.y + 50 });
    // The cast throws if the tap didn't put the focus on an input field. The name contains a tag,
    // which must appear as typed and not act as markup.
    dynamic_cast<InputField&>(*app.stage->focus()).type("<b>虎");
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("<b>虎"));

    // A second question replaces the first, whose confirmation must then do nothing.
    ASSERT_TRUE(taps({ "next", "Ckmb_hsf" }));
    Notice::getInstance().SetNotice(ModuleName::genDetails, "comandgendetails",
        record({ { "start", 1 }, { "type", "removeAmule" }, { "gid", "g1049" }, { "info", "再问一次" } }));
    ASSERT_TRUE(taps({ "卸下" }));
    EXPECT_EQ(own("2.gens.g1049.protectWar"), 1);
    ASSERT_TRUE(taps({ "卸下" }));
    EXPECT_TRUE(eyes.findNamed("CNoAmulet"));
    ASSERT_TRUE(taps({ "道具" }) && choose("护身符") && taps({ "使用" }));
    EXPECT_TRUE(eyes.findNamed("Ckmb_hsf"));
}

TEST_F(GenDetailWalk, usesPetsAndPossession)
{
    sandbox.set("1003", "3.props.p26.number", 9);
    enter("1003");
    open({ "g1", "g2" });
    eyes.save("gendetail-seasoned");
    tapAt({ 262, 388 });
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("3级1"));

    ASSERT_TRUE(taps({ "pet_showDetails" }));
    // This pet is unhurt, so healing isn't offered; the pet of g2 further down is hurt and gets
    // the button.
    EXPECT_FALSE(eyes.see("疗伤"));
    ASSERT_TRUE(taps({ "吞噬", "确定" }) && picks() && taps({ "确定" }));
    EXPECT_FALSE(own("2.gens.g3013"));

    ASSERT_TRUE(taps({ "wochong", "出战" }));
    eyes.save("gendetail-opponents");
    ASSERT_TRUE(taps({ "返回" }));
    // Empties the record of requests, so that the count below begins here.
    sandbox.asked();
    ASSERT_TRUE(taps({ "wochong", "出战", "开始挑战" }));
    // The one request is the fight itself: the opponents fetched on the first visit are used
    // again.
    EXPECT_EQ(sandbox.asked().size(), 1u) << "the list is kept";
    // Either outcome is right, since the test doesn't fix who wins.
    EXPECT_TRUE(eyes.see("得胜") || eyes.see("落败"));
    ASSERT_TRUE(taps({ "确定", "wochong", "处决", "确定", "确定" }));
    EXPECT_EQ(ofG1("wochong.liNum"), 0);

    ASSERT_TRUE(taps({ "next", "wochong" }));
    eyes.save("gendetail-pet");
    ASSERT_TRUE(taps({ "疗伤", "确定" }));
    EXPECT_TRUE(eyes.see("倭宠的伤治好了"));
    ASSERT_TRUE(taps({ "确定", "wochong", "摒弃", "确定" }));
    EXPECT_EQ(props("prop675"), 18);
    EXPECT_FALSE(eyes.findNamed("pet_showDetails"));
}

/** The answer to the same order before comes while the question about its price is open. */
TEST_F(GenDetailWalk, asksAgainAtThePriceOfTheNextLevel)
{
    constexpr Point possession { 262, 388 };
    sandbox.change("1003", readJson(R"({"2":{"gens":{"g1":{"skill":[95,0]}}},"3":{"props":{"p26":{"number":9}}}})"));
    enter("1003");
    open({ "g1" });
    ASSERT_TRUE(taps({ "技能" }));
    const auto levelUp = eyes.findNamed("levelup0").value();
    for (const auto& [order, button, price, nextPrice] :
        { std::tuple(BusinessType::SkillLevelup, levelUp, "需要1枚", "需要2枚"),
            { BusinessType::RaisePossession, possession, "×3", "×4" } }) {
        tapAt(button);
        ASSERT_TRUE(eyes.see(price));
        sandbox.hold(order);
        // With no patience the steps don't wait for the held answer, and the same button can be
        // tapped again meanwhile. The old value is put back once the answer is let go.
        const auto patience = std::exchange(app.outside.patience, 0);
        ASSERT_TRUE(taps({ "确定" }));
        tapAt(button);
        ASSERT_TRUE(eyes.see(price));
        // The first order takes effect now, under a question that still shows the old price.
        // Confirming it must ask again, at nextPrice, and not charge the higher price unasked.
        sandbox.letGo(order);
        app.outside.patience = patience;
        app.step(1000);
        ASSERT_TRUE(taps({ "确定" }));
        EXPECT_TRUE(eyes.see(nextPrice));
        ASSERT_TRUE(taps({ "确定" }));
        EXPECT_FALSE(eyes.see(nextPrice));
    }
    // Two orders went through for each kind, and the outdated confirmation added no third.
    EXPECT_EQ(ofG1("skillDetail.s6.level"), 2);
    EXPECT_EQ(ofG1("possessed.level"), 4);
}

TEST_F(GenDetailWalk, standsInTheMiddleOfALargerStage)
{
    app.stage->resize(1024, 768);
    enter("1003");
    open({ "g1", "g2" });
    // The leading 32 and 64 are the margins of the centred page; without them the button sits at x
    // 12 + 32, as after the swipe above.
    EXPECT_EQ(eyes.findNamed("proack"), (Point { 32 + 12 + 32, 64 + 70 + 15 + 355 + 32 }));
    for (const auto& [tab, picture] : { std::pair("技能", "skills"), { "详情", "details" }, { "装备", "equipment" } }) {
        ASSERT_TRUE(taps({ tab }));
        eyes.save(std::string("gendetail-large-") + picture);
    }
}

TEST_F(GenDetailWalk, showsOthersWithoutControls)
{
    enter();
    open({ "g1", "g3012" });
    ASSERT_TRUE(taps({ "next" }));
    // A captive's page names the lord he belongs to.
    EXPECT_TRUE(eyes.see("被俘") && eyes.see(decodedName(sandbox.get("1101", "4.nickName"))));
    EXPECT_FALSE(eyes.see("装备") || eyes.see("下野") || eyes.see("???"));
    ASSERT_TRUE(taps({ "技能" }));
    EXPECT_FALSE(eyes.findNamed("learnSkill"));

    // The first lord's data arrives after the second's has been requested.
    const auto patience = std::exchange(app.outside.patience, 0);
    // Both lords' answers are held, then released together, and the page must end up with the lord
    // opened last.
    sandbox.hold(BusinessType::GETINFO_USER);
    open({ "g1" }, "1102");
    open({ "g1" }, "1103");
    sandbox.letGo(BusinessType::GETINFO_USER);
    app.outside.patience = patience;
    ASSERT_TRUE(eyes.waitFor(decodedName(sandbox.get("1103", "4.nickName"))));
    EXPECT_FALSE(eyes.see("下野") || eyes.findNamed("CPublic_btn_nickName"));

    open({ "g101" });
    EXPECT_TRUE(eyes.see("???"));
    eyes.save("gendetail-secret");
    // An unknown general gives an empty page, which must still offer the way back.
    open({ "gone" });
    EXPECT_FALSE(eyes.see("官职"));
    ASSERT_TRUE(taps({ "返回" }));
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::genDetails));
}

}

}
