/*
 * Drives whole duels through the screen: the tests find visible labels, tap them, and compare what
 * the duel, the cookies and the host hold afterwards. A test builds its starting data in a
 * SampleWar and passes it to start(), then alternates between waitForChoice() and tap(). Time
 * passes only as the app is stepped, so the limits on waiting can be tested to a fraction of a
 * second. expectEnd() closes a duel, checks its result and report, and replays it from the data
 * that start() kept.
 */
#include "GameTest.h"
#include "QuietHost.h"
#include "SampleWar.h"
#include "support/Eyes.h"

#include "battle/choice/ChoicePanel.h"
#include "battle/kmCookie.h"
#include "services/Cookie.h"

namespace game {

namespace {

/** Plays a duel by taps on its real screen. Every finished duel is replayed from its report. */
class DuelByHand : public GameTest {
protected:
    DuelByHand()
    {
        Cookie::getInstance().init();
        Cookie::getInstance().saveCurrentUid("1", "2001", "lord");
    }
    // Runs while the host and the eyes still exist, as members are destroyed after this body.
    ~DuelByHand() override { host->stop(); }

    void start(const SampleWar& sample)
    {
        // The duel gets a copy, so that changes it makes to its data leave this starting state
        // intact for the replay.
        war = sample.data;
        host->start(copy(war));
    }

    Duel& duel() const { return host->engine->duel(); }
    static std::string text(const char* key) { return LanguageInfo::getInstance().kmInfo[key].toText(); }
    std::string ownChoices() const { return writeJson(duel().myUseSkillList); }

    // Looks before each step of 50 ms, so a state already reached costs no time. The default limit
    // is 1200 steps.
    bool waitUntil(const std::function<bool()>& isReached, int seconds = 60)
    {
        for (int step = 0; step < seconds * 20 && !isReached(); ++step)
            app.step(50);
        return isReached();
    }

    // Searches depth first, in child order, and returns the first match or null. The test may
    // return a bool or a pointer.
    template <class Test> static DisplayObject* findIn(DisplayObject& object, const Test& isWanted)
    {
        // A hidden object ends the search of its whole branch, so children of a closed window
        // aren't found even if they are visible themselves.
        if (!object.isSeen() || isWanted(object))
            return object.isSeen() ? &object : nullptr;
        if (const auto* sprite = dynamic_cast<Sprite*>(&object))
            for (const auto& child : sprite->children())
                if (auto* found = findIn(*child, isWanted))
                    return found;
        return nullptr;
    }

    DisplayObject* panel() const
    {
        return findIn(*app.stage, [](auto& object) { return dynamic_cast<ChoicePanel*>(&object); });
    }
    // False means that the duel was over, or the time ran out, with no panel on the screen. This
    // is what ends a loop over the choices.
    bool waitForChoice()
    {
        return waitUntil([&] { return panel() || duel().battleOver; }) && panel();
    }

    /** The text field with exactly these words, as descriptions contain skill names too. */
    DisplayObject* label(const std::string& words) const
    {
        return findIn(*app.stage, [&](auto& object) {
            const auto* field = dynamic_cast<TextField*>(&object);
            return field && field->text() == words;
        });
    }

    // Each label is looked up only after the previous tap has had 150 ms to work, so a list can
    // lead through a window that the first tap opens. A missing label ends this method but not the
    // test.
    void tap(std::initializer_list<std::string> labels)
    {
        for (const auto& words : labels) {
            const auto* field = label(words);
            ASSERT_TRUE(field) << words;
            const auto area = field->bounds();
            // Aims at the middle of the text, converted from the field's own coordinates to those
            // of the stage.
            finger.tap(field->toStage({ area.x + area.width / 2, area.y + area.height / 2 }));
            app.step(150);
        }
    }

    void tapNamed(const std::string& name) { finger.tap(eyes.findNamed(name).value()); }

    void picture(const std::string& name)
    {
        if (!eyes.window)
            eyes.window = make<Window>("duel", 960, 640, app.stage);
        eyes.save("duelByHand/" + name);
    }

    // Expects the end screen to wait for a tap: the final report comes first, and the host gets
    // its result only after the tap in the middle. The list must then hold exactly one entry, so a
    // host that has already had a result can't be used again here.
    void expectEnd(bool isWon, bool hasGivenUp)
    {
        // A duel may need many rounds to finish, so it gets 300 seconds instead of the usual 60.
        ASSERT_TRUE(waitUntil([&] { return bool(host->finalReport); }, 300));
        app.step(1000);
        picture(hasGivenUp ? "givenUp" : isWon ? "won" : "lost");
        EXPECT_TRUE(host->results.empty());
        finger.tap({ 480, 320 });
        app.step(1000);
        EXPECT_EQ(host->results, (std::vector { std::pair(isWon, hasGivenUp) }));
        EXPECT_EQ(host->finalReport["isFail"].toInt(), !isWon);
        EXPECT_EQ(bool(host->finalReport["caseFallBack"]), hasGivenUp);
        expectSameReplay(war, host->finalReport);
    }

    // The first tap only prepares the retreat and the second confirms it.
    void giveUp()
    {
        ASSERT_TRUE(waitForChoice());
        tap({ "撤退", "撤退" });
    }

    const Ref<QuietHost> host = make<QuietHost>();
    Eyes eyes { app, finger };
    Value war;
};

}

// Walks through the attack window by hand, then fights until the duel is won. The absence of 确定 is
// the sign that nothing is selected yet.
TEST_F(DuelByHand, isWonWithAttacksDefencesAndTheRing)
{
    const SampleWar sample;
    sample.own(0, { 0, 1, 2, 5, 12, 21, 31 });
    sample.start(0).set("level", 5);
    SampleWar::change(sample.now(1), R"({"life": 400, "invalidSkill31": 1})");
    start(sample);

    ASSERT_TRUE(waitForChoice());
    picture("attack");
    EXPECT_FALSE(label("确定"));
    tap({ "技能", "回春" }); // the fighter isn't wounded
    EXPECT_FALSE(label("确定"));
    // The enemy has invalidSkill31 set, so this tap brings up a message instead of a selection.
    tap({ "必杀" });
    EXPECT_TRUE(eyes.waitFor(text("kmB_enemyInvalidSkill"), 4));
    picture("ring");
    tap({ "技能" }); // reopens the window
    EXPECT_FALSE(label("确定"));
    tap({ "狂暴" });
    // A tap beside the window closes it without choosing.
    finger.tap({ 800, 300 });
    EXPECT_FALSE(label("狂暴") || label("确定"));
    // The second tap on the same skill uses it at once, without 确定; the choice is then recorded as
    // 12.
    tap({ "技能", "狂暴", "狂暴" });
    EXPECT_EQ(ownChoices(), "[12]");

    while (waitForChoice()) {
        // This label marks a choice of defence, in which skills and retreat aren't offered.
        if (label("神闪")) {
            EXPECT_FALSE(label("技能") || label("撤退"));
            tap({ "防御", "闪避" });
            picture("defence");
        } else {
            tap({ "重击", "攻击" });
            picture("selected");
        }
        tap({ "确定" });
    }
    // Later choices are appended, so the skill used first is still at the front.
    EXPECT_TRUE(ownChoices().starts_with("[12,")) << ownChoices();
    expectEnd(true, false);
    EXPECT_GT(readKmCookie("clickOk").toInt(), 1);
    EXPECT_GT(readKmCookie("clickDefenseOk").toInt(), 0);
    EXPECT_EQ(readKmCookie("controlMode").toText(), "hand");
}

// Covers both ways into automatic control, by the button and by letting the time run out, and
// shows that the mode lasts into the next duel.
TEST_F(DuelByHand, isLostUnderAutomaticControl)
{
    const SampleWar sample;
    sample.now(1).set("attack", 1800);
    start(sample);
    ASSERT_TRUE(waitForChoice());
    tap({ "托" });
    EXPECT_FALSE(panel());
    // The choice that was open is made automatically as soon as control is handed over.
    EXPECT_EQ(duel().myUseSkillList.size(), 1u);
    EXPECT_TRUE(eyes.waitFor(text("kmB_promptHandControl"), 1));
    picture("automatic");
    tap({ text("kmB_butText_cancelHandControl") });
    EXPECT_FALSE(eyes.see(text("kmB_promptHandControl")));

    ASSERT_TRUE(waitForChoice());
    // The wait is ten seconds: the panel is still there after 9.9 and gone after 10.1.
    app.step(9900);
    EXPECT_TRUE(panel());
    EXPECT_FALSE(eyes.see(text("kmB_promptHandControl")));
    app.step(200);
    EXPECT_FALSE(panel());
    expectEnd(false, false);
    // Choices made automatically don't count as clicks, so the cookie stays unset.
    EXPECT_FALSE(readKmCookie("clickOk"));

    start(sample); // resumes with the state that was left
    EXPECT_EQ(host->engine->control().getConTrolMode(), "auto");
    // Affects the running duel only; the stored mode is still auto after the stop.
    host->engine->control().setHandControl();
    host->stop();
    EXPECT_EQ(readKmCookie("controlMode").toText(), "auto");
}

TEST_F(DuelByHand, takesOneAnswerWhenTheWaitEndsRightAfterTheTap)
{
    start(SampleWar());
    ASSERT_TRUE(waitForChoice());
    tap({ "重击" });
    // Leaves at most 60 ms of the ten seconds. The 150 ms that tap() steps after 确定 then run past
    // the end of the wait, when an automatic answer could be added to the one just given.
    app.step(10000 - 150 - 60);
    tap({ "确定" });
    EXPECT_EQ(duel().myUseSkillList.size(), 1u);
    EXPECT_EQ(duel().RndList.size(), 1u);
}

// Both a missing value and the text 0 must lead to 30 seconds.
TEST_F(DuelByHand, waitsHalfAMinuteIfNoWaitIsSet)
{
    host->pubinfo = DuelDefaults::pubinfo();
    for (const auto& wait : { Value(), Value("0") }) {
        host->pubinfo.set("autoWaitTime", wait);
        host->stop();
        // The first pass ends by running out of time, which leaves automatic control stored.
        // Without this line the second pass would open no panel.
        writeKmCookie("controlMode", "hand");
        start(SampleWar());
        ASSERT_TRUE(waitForChoice());
        app.step(29900);
        EXPECT_TRUE(panel());
        app.step(200);
        EXPECT_FALSE(panel());
    }
}

// Checks the window in which skills are picked before the duel, then what is carried, reported and
// stored.
TEST_F(DuelByHand, picksSkillsAndRemembersThem)
{
    const SampleWar sample;
    sample.own(0, { 0, 1, 2, 4, 6, 7, 12, 19, 31, 34 });
    SampleWar::change(sample.now(0), R"({"s31Lev": 2, "invalidSkill32": 1})");
    sample.data.set("autoFight", 1);
    start(sample);
    ASSERT_TRUE(eyes.waitFor("已选0个"));
    // The first 确定 comes with nothing picked and leaves the window open, as the taps on the skills
    // need it. Five skills are then tapped, but no more than three are taken.
    tap({ "确定", "封印", "必杀", "回天", "狂暴", "大喝" });
    EXPECT_TRUE(eyes.see("最多可带3个技能，已选3个"));
    picture("reset");
    tap({ "确定" });
    giveUp();
    expectEnd(false, true);
    // Skills 0, 1 and 2 come along without being picked; the cookie below holds just the three
    // picked ones.
    const auto carried = writeJson(bitsOf({ 0, 1, 2, 6, 12, 34 }));
    EXPECT_EQ(writeJson(host->finalReport["selectSkillObj"]["g0"]), carried);
    EXPECT_EQ(readKmCookie("selectSkill_g0").toText(), "[6,12,34]");

    // Of 7 and 8 the fighter owns only 7, which makes 4 with skills 0, 1 and 2. The second text is
    // broken JSON, so the stored choice is dropped and three skills are filled in, which makes 6.
    for (const auto& [stored, count] : { std::pair("[7,8]", 4u), { "[7", 6u } }) {
        writeKmCookie("selectSkill_g0", stored);
        start(sample);
        ASSERT_TRUE(eyes.waitFor("已选"));
        // The window is still open after 14.5 seconds, and closes later without a tap, as
        // waitForChoice() finds the panel.
        app.step(14500);
        EXPECT_TRUE(eyes.see("已选"));
        ASSERT_TRUE(waitForChoice());
        EXPECT_EQ(duel().skills.selectSkillList(duel().war.getMemNowObj(0, 0)["skill"]).size(), count);
    }
}

// A sealed fighter can look at the skills but not select them.
TEST_F(DuelByHand, showsEverySkillOfASealedGeneralInTheLargeWindow)
{
    const SampleWar sample;
    SampleWar::change(sample.now(0), R"({"stopSuperTimes": 2})");
    sample.now(0).set("skill", bitsOf({ 2, 6, 7, 8, 9, 12, 15, 18, 21, 31 }));
    SampleWar::change(sample.data, R"({"isFirstFight": 1, "hideTactics": 1})");
    host->controlScale = 1.68;
    start(sample);
    ASSERT_TRUE(waitForChoice());
    EXPECT_FALSE(label("策略") || label("撤退"));
    app.step(2000);
    EXPECT_EQ(panel()->alpha, 0.8911891826301268);
    tap({ "技能", "回天" });
    // The tap on 回天 had no effect: the window is still open and nothing can be confirmed.
    EXPECT_TRUE(label("回春"));
    EXPECT_FALSE(label("确定"));
    picture("sealed");
}

TEST_F(DuelByHand, givesUpAnAutomaticDuelWithTwoTapsInARow)
{
    const SampleWar sample;
    SampleWar::change(sample.data, R"({"autoFight": 1, "alwaysAuto": 1})");
    start(sample);
    const auto button = text("kmB_PULL_BACK_LONG");
    tap({ button });
    // A tap elsewhere takes back the first one, so the next tap on the button counts as a first
    // tap again.
    finger.tap({ 800, 300 });
    tap({ button });
    // A finished round proves that the duel went on after the two separate taps. The tap below is
    // then the second in a row.
    ASSERT_TRUE(waitUntil([&] { return duel().RndList.size() == 1; }));
    tap({ button });
    expectEnd(false, true);
    EXPECT_EQ(host->finalReport["RndList"].size(), 1u);
}

// The rate belongs to the duel: it returns to 20 at the end, but the choice is stored and applies
// again at the next start.
TEST_F(DuelByHand, goesFasterForAVipOnly)
{
    start(SampleWar());
    tapNamed("highFpsBut_res");
    EXPECT_EQ(app.frameRate(), 50);
    giveUp();
    expectEnd(false, true);
    EXPECT_EQ(app.frameRate(), 20);

    start(SampleWar());
    EXPECT_EQ(app.frameRate(), 50);
    tapNamed("normalFpsBut_res");
    EXPECT_EQ(app.frameRate(), 20);
    app.step(300); // each of the two buttons lies where the other was
    // Selects the fast rate again, so that the duel without a VIP level starts after one that ran
    // fast.
    tapNamed("highFpsBut_res");

    host->vipLevel = 0;
    start(SampleWar());
    app.step(300);
    tapNamed("highFpsBut_res");
    EXPECT_EQ(app.frameRate(), 20);
    EXPECT_EQ(host->messages, std::vector { text("fpsControlPrompt") });
    host->stop();
    EXPECT_EQ(readKmCookie("kmbFrameRate").toInt(), 20);
}

// A report goes out every 30 seconds, so two are there after 60.1 seconds, neither of them final.
TEST_F(DuelByHand, reportsEveryHalfMinuteUntilItIsDecided)
{
    start(SampleWar());
    host->isPermitted = false;
    app.step(60100);
    ASSERT_EQ(host->reports.size(), 2u);
    EXPECT_FALSE(host->finalReport);
    host->isPermitted = true;
    giveUp();
    EXPECT_EQ(host->finalReport["fightSeconds"].toInt(), 76); // frames divided by 16
    app.step(60000);
    // The final report is the third, and the minute after it adds no more.
    EXPECT_EQ(host->reports.size(), 3u);
    EXPECT_FALSE(host->retry);
}

// Leaves the final report unanswered, then lets answers, retries and closings arrive in a mixed
// order. However they fall, the host may get only one result.
TEST_F(DuelByHand, endsOnceWheneverTheServerAnswers)
{
    host->accepts = false;
    start(SampleWar());
    giveUp();
    app.step(29000);
    // The chance to retry comes after 30 seconds without an answer, not before.
    EXPECT_FALSE(host->retry);
    app.step(1000);
    // Empties the field before calling what it held, so that the check below can only see a retry
    // set by the second wait.
    std::exchange(host->retry, {})();
    ASSERT_EQ(host->reports.size(), 2u);
    // A retry sends the same report again, not a new state of the duel.
    EXPECT_EQ(writeJson(host->reports[0]), writeJson(host->reports[1]));
    app.step(30100);
    ASSERT_TRUE(host->retry);

    const auto engine = host->engine;
    host->accept(); // while the box is open
    host->accept();
    host->retry();
    finger.tap({ 480, 320 });
    host->close();
    host->accept();
    host->close();
    host->retry();
    // Outlasts another wait of 30 seconds, so a timer left running would show itself in the counts
    // below.
    app.step(40000);
    EXPECT_EQ(host->results.size(), 1u);
    EXPECT_EQ(host->reports.size(), 2u);
}

}
