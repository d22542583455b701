/*
 * Plays duels on the real display, with a QuietHost in place of the surrounding game, and steps
 * the application frame by frame. Some tests stop the rules after the fighters have come in and
 * feed single exchanges to the screen, to look at motions, clips, figures and the pause that holds
 * the duel. Others fight to the end, dismiss the result by touch and compare the report with a
 * replay without display. The display may delay the rules but must not change what they decide.
 * With a window open, pictures are saved for a person to look at.
 */
#include "GameTest.h"
#include "QuietHost.h"
#include "support/Eyes.h"

#include "battle/rules/HeadlessDuel.h"
#include "battle/rules/defaults.h"
#include "battle/show/DuelScreen.h"
#include "battle/show/ExchangeRound.h"
#include "battle/show/FighterMarks.h"
#include "battle/show/art/Effects.h"
#include "battle/show/vsState/KmB_VsStateLayer.h"
#include "runtime/media/Sound.h"

namespace game {

namespace {

// Goes through the tree depth first, a parent before its children and children in their own order,
// so the results can be indexed.
template <class Class> void collect(DisplayObject& object, std::vector<Class*>& found)
{
    // A hidden object hides everything below it, so the whole branch is left out.
    if (!object.isSeen())
        return;
    // The search goes on below a match, so nested objects of the same class are found too. The
    // pointers own nothing and are good only as long as the tree keeps the objects.
    if (auto* wanted = dynamic_cast<Class*>(&object))
        found.push_back(wanted);
    if (const auto* sprite = dynamic_cast<Sprite*>(&object))
        for (const auto& child : sprite->children())
            collect(*child, found);
}

template <class Class> std::vector<Class*> seenIn(DisplayObject& object)
{
    std::vector<Class*> found;
    collect(object, found);
    return found;
}

// Returns the record itself and not a copy: a set() on it changes the war. Team 1, "memNow" and 3
// lead to teamObj.t1.memNow3.
Value recordOf(const Value& war, int team, const char* kind, int member)
{
    return war["teamObj"]["t" + std::to_string(team)][kind + std::to_string(member)];
}

/** The practice duel, fought automatically, with these team sizes. Each member has a different name and head. */
Value warOf(int leftCount, int rightCount)
{
    const auto war = DuelDefaults::warObj();
    war.set("autoFight", 1);
    for (const int team : { 0, 1 }) {
        const auto teamObj = war["teamObj"]["t" + std::to_string(team)];
        const int count = team == 0 ? leftCount : rightCount;
        teamObj.set("memNum", count);
        for (int member = 0; member < count; ++member) {
            // The practice war has four members to a team, so member 5 is made from member 1. Each
            // gets its own copy, or a later change to one would show in the other.
            for (const char* kind : { "memStart", "memNow" })
                teamObj.set(kind + std::to_string(member), copy(recordOf(war, team, kind, member % 4)));
            const auto start = recordOf(war, team, "memStart", member), now = recordOf(war, team, "memNow", member);
            start.set("styleRes", 8 + (member + team) % 4);
            // Team 0 gets 1, 2, 3 and so on, team 1 gets 11, 12, 13, so no two members share a
            // head.
            start.set("headPic", team * 10 + member + 1);
            start.set("z", "");
            now.set("name", (team == 0 ? "左将" : "右将") + std::to_string(member));
            now.set("type", 0);
        }
    }
    return war;
}

class DuelShowTest : public GameTest {
protected:
    ~DuelShowTest() override { host->stop(); }

    // Advances by whole frames at the current rate: one frame is 50 ms at 20 frames a second and
    // 20 ms at 50.
    void frames(int count) { app.step(count * 1000.0 / app.frameRate()); }

    bool waitUntil(const std::function<bool()>& isReached, int mostFrames = 600)
    {
        // The condition is tested before each frame and once more at the end, so it should have no
        // side effects. 600 frames are 30 seconds at the normal rate.
        for (int frame = 0; frame < mostFrames && !isReached(); ++frame)
            frames(1);
        return isReached();
    }

    Duel& duel() const { return host->engine->duel(); }
    DuelScreen& screen() const { return static_cast<DuelScreen&>(*host->engine->display); }
    BattlePlayer& player() const { return *screen().battlePlayer; }

    /** Both fighters stand ready, and nobody takes a turn. */
    void faceOff(const Value& war, int width = 0, int height = 0)
    {
        host->start(war, width, height);
        ASSERT_TRUE(waitUntil([&] { return duel().caseShowCountDown; }));
        // Permission may go only when the countdown shows, because the fighters wouldn't come in
        // without it. From here on the rules stand still while the display keeps moving.
        host->isPermitted = false;
        frames(110); // the names fade
    }

    /** Shows an exchange as if the rules had resolved it so. */
    void play(int team, int skill, int answer, bool success, int lifeChange = 0)
    {
        const auto side = [&](int of, int index, int change) {
            return ExchangeSide { duel().nowFightArr[of], index, duel().skills[index], change };
        };
        // Fills in both sides as the rules would have left them. An answer of -1 stands for no
        // defence, and only the defender carries a change of life.
        duel().attackSkillObj = side(team, skill, 0);
        duel().defenseSkillObj = side(1 - team, answer, lifeChange);
        const auto struck = duel().defenseSkillObj->nowObj;
        // The rules are bypassed, so the life in the record has to be lowered here for the bars
        // and the motions to agree with the figure shown.
        struck.set("life", struck["life"].toInt() + lifeChange);
        // The rules hold the duel before they hand an exchange to the display, which releases it
        // at the end. Tests recognise the end of an exchange by this flag.
        duel().setFightPause(true);
        screen().playExchange(success);
    }

    bool isFloating(const std::string& tag) const
    {
        // A grain can be attached before it starts to move, hence the second condition.
        const auto grain = player().getGrainByTag(tag);
        return grain && grain->active();
    }

    /** Runs a duel, dismisses its result, and compares its report with a duel without display. */
    void fightToTheEnd(const Value& war, bool isFast = false)
    {
        // The duel writes into war, and the replay at the end needs it as it was.
        const auto original = copy(war);
        host->start(war);
        if (isFast)
            host->engine->accelerateFps();
        ASSERT_EQ(app.frameRate(), isFast ? 50 : 20);
        ASSERT_TRUE(waitUntil([&] { return bool(host->finalReport); }, 100000));
        const auto report = host->finalReport;
        const bool isWon = report["isFail"] == 0;
        ASSERT_TRUE(waitUntil([&] { return eyes.findNamed(isWon ? "Win" : "Lose").has_value(); }));
        if (eyes.window)
            eyes.save(isWon ? "duel/win" : "duel/loss");
        // The second tap must have no effect: exactly one result is expected below.
        finger.tap({ 20, 600 });
        finger.tap({ 20, 600 });
        frames(20);
        ASSERT_EQ(host->results.size(), 1u);
        EXPECT_EQ(host->results[0].first, isWon);

        const auto replayed
            = HeadlessDuel::replay(original, DuelDefaults::pubinfo(), DuelDefaults::fightParObj(), report);
        // Only what the rules decide is compared. Equal loopfps means that time spent on
        // animations didn't count as time in the duel.
        for (const char* key : { "isFail", "RndList", "loopfps", "teamObj" })
            EXPECT_EQ(writeJson(replayed[key]), writeJson(report[key])) << key;
    }

    // Without this call eyes.window stays empty, and fightToTheEnd() saves no pictures.
    void openWindow() { eyes.window = make<Window>("", 960, 640, app.stage); }

    /** Saves the middle of the field at every `every` frames, in build/pictures. */
    void saveStrip(const std::string& name, int count, int every)
    {
        constexpr int columns = 4, width = 400, height = 260;
        // The number of rows is rounded up: 12 shots need 3 rows of four, and 13 would need 4.
        Picture strip(columns * width, (count + columns - 1) / columns * height, false);
        for (int shot = 0; shot < count; ++shot) {
            frames(every);
            eyes.window->draw();
            Picture cell(width, height, false);
            // At a scale of 0.55 the 960 points of the stage become 528. Shifted by 64, the cell
            // shows about 116 to 844 of them, with the middle of the stage in its middle.
            cell.draw(*eyes.window->picture(), { .a = 0.55, .d = 0.55, .tx = -64, .ty = -85 }, {});
            // Integer arithmetic places the cell: shot 5 goes to column 1 and row 1, at 400, 260.
            strip.draw(cell, Point { double(shot % columns * width), double(shot / columns * height) });
        }
        std::filesystem::create_directories("build/pictures/duel");
        strip.savePng("build/pictures/duel/" + name + ".png");
    }

    const Ref<QuietHost> host = make<QuietHost>();
    Eyes eyes { app, finger };
};

// Turns the steps of a script into units and writes them as one line, so that order, team and
// dependence can be compared at a glance.
TEST_F(DuelShowTest, MotionsAnswerTheOneThatCausesThem)
{
    struct Case {
        int skill;
        int answer;
        bool success;
        int life;
        // In "0super_combo 1hit<0" the hit of team 1 waits for unit 0. "1die<1.hit_finish" waits
        // for a certain moment in unit 1, and not for its end.
        std::string units; // each with its team, and the unit that it waits for
        int delay;
    };
    // Whether somebody dies depends on the life left after the exchange: skill 2 adds "die" at
    // life 0 and not at 5. With 38 both fall, and the last unit waits for unit 2, the defender's
    // own hit, not for the attacker's. Skills 10 and 22 move nobody.
    const Case cases[] {
        { 2, -1, true, 5, "0super_combo 1hit<0 ", 0 },
        { 2, 0, true, 0, "0super_combo 1hit<0 1die<1.hit_finish ", 0 },
        { 35, 0, false, -3, "0attack 1defense<0 1die<1.hit_finish ", 0 },
        { 35, 5, false, 5, "0attack 1dodge<0 ", 0 },
        { 8, -1, true, 0, "1hit ", 16 },
        { 10, 0, false, 5, "", 0 },
        { 22, -1, false, 5, "", 0 },
        { 36, -1, true, 5, "0go_out ", 15 },
        { 38, -1, true, 0, "0hit 0die<0 1hit 1die<2 ", 18 },
    };
    for (const auto& each : cases) {
        const DuelMember fighters[] { { 0, 0, {}, record({ { "life", each.life } }) },
            { 1, 0, {}, record({ { "life", each.life } }) } };
        // A copy, because replacePlayObj() changes the script and the table is shared by all
        // tests.
        auto script = pubSkillObj().at(each.skill);
        if (each.answer >= 0)
            script.replacePlayObj(pubSkillObj().at(each.answer));
        ExchangeRound round;
        for (const int team : { 0, 1 })
            for (const auto& step : team == 0 ? script.playMovie0 : script.playMovie1)
                if (const auto* motion = std::get_if<PlayMotion>(&step.action); motion && step.caseTerm(each.success))
                    round.createSingleRoundUnit(*motion, fighters[team], fighters[1]);
        std::string units;
        for (const auto& unit : round.playMovieRound)
            units += unit.who[4] + unit.Do + (unit.when == When::NOW ? "" : "<" + unit.par.rpActIndex) + " ";
        EXPECT_EQ(units, each.units) << each.skill;
        EXPECT_EQ(round.playRoundDelay, each.delay) << each.skill;
    }
}

// Checks first that the classes of clips and sounds are registered, then plays the scripts with
// both outcomes. Each must release the duel within 150 frames and leave no clip behind.
TEST_F(DuelShowTest, EverySkillHasItsArtAndEnds)
{
    registerSounds("res/sound/effect");
    faceOff(warOf(1, 1));
    for (const auto& [skill, layers] : clipPubObj())
        for (const auto& layer : layers) {
            EXPECT_TRUE(app.classes.has(layer.className)) << layer.className;
            EXPECT_TRUE(!layer.sound || app.classes.has(layer.sound->className)) << layer.className;
        }
    for (const auto& [skill, script] : pubSkillObj())
        for (const bool success : { false, true }) {
            if (success && (skill == 36 || skill == 37)) // with these, a fighter would leave the duel
                continue;
            // A script marked replace belongs to a defence and can't open an exchange, so it is
            // shown as the answer to attack 35. Odd skills are played from team 1, which covers
            // both directions.
            play(skill % 2, script.replace ? 35 : skill, script.replace ? skill : -1, success);
            for (const auto* steps : { &script.playMovie0, &script.playMovie1 })
                for (const auto& step : *steps)
                    if (const auto* word = std::get_if<ShowGrain>(&step.action); word && step.caseTerm(success)) {
                        // Looked up before any frame has passed: the grain has to be there as soon
                        // as the exchange begins.
                        EXPECT_TRUE(player().getGrainByTag(word->grainName)) << word->grainName;
                    }
            EXPECT_TRUE(waitUntil([&] { return !duel().caseFightPause; }, 150)) << skill;
            EXPECT_TRUE(seenIn<Clip>(player()).empty()) << skill;
        }
}

// Clips are drawn for an attacker on the left, and an attack by team 1 mirrors them.
TEST_F(DuelShowTest, ClipsFaceAsTheAttackerDoesAndHoldTheDuel)
{
    faceOff(warOf(1, 1), 1024, 768);
    play(1, 8, -1, false);
    const auto clips = seenIn<Clip>(player());
    ASSERT_EQ(clips.size(), 2u);
    const double scale = 8 * 0.7 * 424 / 360, standY = player().getFighterPos("team0.mem0").y;
    // On a stage 1024 wide, 724 is 300 from the right edge, the mirror image of the other clip's
    // 300 from the left.
    EXPECT_EQ(Point(clips[0]->x, clips[0]->y), Point(724, standY - 50));
    EXPECT_EQ(Point(clips[1]->x, clips[1]->y), Point(300, standY - 180));
    // Only the horizontal scale is negative; a clip is mirrored but not turned upside down.
    EXPECT_DOUBLE_EQ(clips[1]->scaleX, -scale);
    EXPECT_DOUBLE_EQ(clips[1]->scaleY, scale);
    // The duel is still held on the last frame of the clip and goes on with the next one.
    frames(clips[1]->totalFrames());
    EXPECT_TRUE(duel().caseFightPause);
    frames(1);
    EXPECT_FALSE(duel().caseFightPause);

    // An exchange without a script still has to end, or the duel would hang. It is held for 30
    // frames and released in the 31st.
    play(0, 99, -1, true); // has no script
    frames(30);
    EXPECT_TRUE(duel().caseFightPause);
    frames(1);
    EXPECT_FALSE(duel().caseFightPause);
}

// The figure is made of one grain for each character, so -17 needs a minus, a 1 and a 7. It must
// wait for the blow instead of appearing as the exchange starts.
TEST_F(DuelShowTest, LostLifeShowsOnceWhenTheBlowLands)
{
    faceOff(warOf(1, 1));
    play(0, 35, -1, true, -17);
    frames(2);
    EXPECT_FALSE(isFloating("grainHP_id7"));
    ASSERT_TRUE(waitUntil([&] { return isFloating("grainHP_id7"); }, 60));
    EXPECT_TRUE(isFloating("grainHP_id-"));
    // Showing the loss resets it to 0, so later steps of the exchange can't show it again.
    EXPECT_EQ(duel().defenseSkillObj->HPChange, 0);
}

// Only the end of the exchange may release the duel. A pose that ends in the middle of one, or
// long after it, must not.
TEST_F(DuelShowTest, EndOfAPoseResumesNothing)
{
    faceOff(warOf(1, 1));
    screen().fighterPose(duel().nowFightArr[1]);
    play(1, 10, -1, true); // the player has answered before the pose is over
    for (int frame = 0; frame < 25; ++frame) {
        frames(1);
        ASSERT_TRUE(duel().caseFightPause);
    }
    ASSERT_TRUE(waitUntil([&] { return !duel().caseFightPause; }));
    // Held again with nothing left to play: if a forgotten callback were still waiting, it would
    // release the duel in these 100 frames.
    duel().setFightPause(true);
    frames(100);
    EXPECT_TRUE(duel().caseFightPause);
}

// An id of -1, as number or as text, means a city, whose picture goes by the digits of gid. An id
// that isn't a number gives picture 0.
TEST_F(DuelShowTest, NamePicturesAreFoundByNumbers)
{
    const auto url = [](const Value& id, const Value& gid) {
        return FighterMarks::nameUrl(record({ { "id", id }, { "gid", gid } }));
    };
    EXPECT_EQ(url("12", "g7"), "res/heroname/n12.png");
    EXPECT_EQ(url(-1, "g45"), "res/cityname/c45.png");
    EXPECT_EQ(url("-1", 45), "res/cityname/c45.png");
    EXPECT_EQ(url("../../x", 45), "res/heroname/n0.png");
}

TEST_F(DuelShowTest, VersusBarShowsAWindowOfTheTeamAndItsFigures)
{
    const auto war = warOf(3, 8);
    recordOf(war, 0, "memStart", 1).set("attribute", "");
    // The same head as member 0, which saves one request: 3 + 8 members ask for 10 pictures.
    recordOf(war, 0, "memStart", 2).set("headPic", 1);
    recordOf(war, 0, "memStart", 2).set("protectWar", 1);
    recordOf(war, 0, "memStart", 0).set("z", "子龙");
    recordOf(war, 0, "memStart", 0).set("intro", "常山人");
    // Lives of 0 and below count as dead, so member 7 is the first of the right team who can
    // fight.
    for (int member = 0; member < 7; ++member)
        recordOf(war, 1, "memNow", member).set("life", -member);
    openWindow();
    faceOff(war);
    EXPECT_EQ(host->askedHeads.size(), 10u);
    EXPECT_TRUE(eyes.see("左将0(子龙)"));

    const auto halves = seenIn<KmB_VsState>(*app.stage);
    ASSERT_EQ(halves.size(), 2u);
    EXPECT_EQ(Point(halves[0]->x, halves[1]->x), Point(0, 521));
    EXPECT_EQ(halves[0]->shownMember(2).name, "左将1"); // the city comes last
    EXPECT_EQ(halves[0]->shownIcon(2).x, 30);
    // The bar can't show all eight and has moved on to begin with member 2, since member 7 is
    // fighting.
    EXPECT_EQ(halves[1]->shownMember(0).name, "右将2");
    EXPECT_TRUE(halves[1]->shownMember(0).isDeath);

    const auto start = recordOf(war, 1, "memStart", 7), now = recordOf(war, 1, "memNow", 7);
    // The pop-up shows a fifth of the values without the fraction: 1307 / 5 gives 261 and 1042 / 5
    // gives 208. The second figure comes from maxAttack, as 1000 would give 200.
    start.set("attack", 1000);
    start.set("maxAttack", 1042);
    now.set("attack", 1307);
    finger.hover({ 900, 115 });
    // The pop-up is already open when the blow is struck, so the life in it has to follow the
    // record.
    play(0, 35, -1, true, -100);
    ASSERT_TRUE(waitUntil([&] { return eyes.see("261/208"); }));
    EXPECT_TRUE(eyes.see(now["life"].toText() + "/" + now["maxLife"].toText()));
    for (const auto* field : seenIn<TextField>(*app.stage))
        if (field->text() == "261/208") {
            EXPECT_EQ(field->format.color, 0x00FF00u);
        }
    frames(4);
    eyes.save("duel/popUp");

    for (double y = 115; y < 200; ++y) // the pointer reaches the pop-up without leaving it
        finger.hover({ 905, y });
    ASSERT_TRUE(eyes.findNamed("elementHelp"));
    finger.tap(*eyes.findNamed("elementHelp"));
    // This tap lands on the left fighter. It closes the right pop-up and brings up that fighter's
    // intro as the second message.
    finger.tap({ 60, 40 });
    EXPECT_FALSE(eyes.see("261/208"));
    EXPECT_EQ(host->messages, (std::vector<std::string> { LanguageInfo::text("genDetailHelp_wjsx"), "常山人" }));
    finger.hover({ 180, 115 });
    eyes.save("duel/popUpLeft");
}

// An ordinary automatic duel can be switched to manual and to another speed but not surrendered.
// With alwaysAuto it is the other way round, and canChangeFps 0 takes the speed button away.
TEST_F(DuelShowTest, ButtonsFollowTheKindOfDuel)
{
    openWindow();
    faceOff(warOf(1, 1));
    EXPECT_FALSE(eyes.see("全军撤退"));
    finger.tap(*eyes.findNamed("highFpsBut_res"));
    EXPECT_EQ(app.frameRate(), 50);
    finger.tap(*eyes.findNamed("normalFpsBut_res"));
    EXPECT_EQ(app.frameRate(), 20);
    ASSERT_TRUE(eyes.tap("切换为手动"));
    EXPECT_EQ(host->engine->control().getConTrolMode(), "hand");
    EXPECT_FALSE(eyes.see("切换为手动"));

    const auto war = warOf(1, 1);
    war.set("alwaysAuto", 1);
    war.set("canChangeFps", 0);
    faceOff(war);
    EXPECT_FALSE(eyes.see("切换为手动"));
    EXPECT_FALSE(eyes.findNamed("highFpsBut_res"));
    // The first tap only asks for confirmation, and the tap elsewhere withdraws the question. The
    // button therefore needs two more taps, the second of them not too soon.
    eyes.tap("全军撤退");
    eyes.save("duel/surrender");
    finger.tap({ 100, 400 });
    eyes.tap("全军撤退");
    app.step(200); // a double tap doesn't confirm it
    ASSERT_TRUE(eyes.tap("全军撤退", 0));
    EXPECT_FALSE(eyes.see("全军撤退"));

    // The surrender is carried out by the rules, which have stood still since faceOff().
    host->isPermitted = true;
    ASSERT_TRUE(waitUntil([&] { return eyes.findNamed("Lose").has_value(); }));
    finger.tap({ 480, 320 });
    frames(6);
    // The display has faded out after six frames, and the host has its result by the seventh.
    EXPECT_EQ(host->engine->alpha, 0);
    frames(1);
    EXPECT_EQ(host->results, (std::vector { std::pair(false, true) }));
}

// An attack of 4000 makes one team win for certain, so victory and defeat are both seen at either
// frame rate.
TEST_F(DuelShowTest, PracticeEndsAsWithoutDisplayAtBothRates)
{
    openWindow();
    for (const int strongTeam : { 0, 1 })
        for (const bool isFast : { false, true }) {
            const auto war = DuelDefaults::warObj();
            war.set("autoFight", 1);
            for (int member = 0; member < 4; ++member)
                recordOf(war, strongTeam, "memNow", member).set("attack", 4000);
            // An ASSERT in a helper leaves only the helper. This wrapper stops the test as well,
            // before it reads a result that may not exist.
            ASSERT_NO_FATAL_FAILURE(fightToTheEnd(war, isFast));
            EXPECT_EQ(host->results[0].first, strongTeam == 0);
        }
}

// Neither a folder that doesn't exist nor an element outside the usual 0 to 4 may keep the duel
// from ending or change its report.
TEST_F(DuelShowTest, EndsWithoutItsFiles)
{
    host->battleFolder = "res/nowhere/";
    const auto war = warOf(1, 2);
    recordOf(war, 0, "memStart", 0).set("attribute", "7");
    recordOf(war, 0, "memNow", 0).set("attack", 4000);
    fightToTheEnd(war);
}

/** The environment variable DUELS overrides the number of duels. */
TEST_F(DuelShowTest, RandomDuelsEnd)
{
    const char* wanted = std::getenv("DUELS");
    // The seed is the number of the duel, so a failure can be repeated. Text in DUELS that isn't a
    // number counts as 0, and no duel is run.
    for (int seed = 0; seed < (wanted ? std::atoi(wanted) : 6); ++seed) {
        SCOPED_TRACE(seed);
        Random random(seed);
        const auto war = warOf(1 + random.below(4), 1 + random.below(4));
        std::string digits;
        while (digits.size() < 97)
            digits += std::to_string(random.below(10));
        war.set("rndStr", digits);
        for (const int team : { 0, 1 })
            for (int member = 0; member < war["teamObj"]["t" + std::to_string(team)]["memNum"].toInt(); ++member) {
                const auto start = recordOf(war, team, "memStart", member), now = recordOf(war, team, "memNow", member);
                start.set("attribute", random.below(6) == 0 ? "" : std::to_string(random.below(5)));
                start.set("speed", 600 + random.below(1400));
                now.set("speed", start["speed"]);
                now.set("attack", 1000 + random.below(2000));
                // At least 1, so that nobody is dead at the start.
                now.set("life", 1 + random.below(now["maxLife"].toInt()));
                // The lowest bit is always set. The largest value is (2^30 - 1) * 2 + 1 = 2^31 -
                // 1, which still fits an int.
                now.set("skill", list({ random.below(1 << 30) * 2 + 1, random.below(16) }));
            }
        ASSERT_NO_FATAL_FAILURE(fightToTheEnd(war, seed % 2));
    }
}

// The demonstration brings its own fighters: the display knows a position for team1.mem0 while the
// duel itself has nobody in nowFightArr.
TEST_F(DuelShowTest, DemonstrationPlaysToItsEnd)
{
    host->start(warOf(1, 1));
    screen().playLocalData = true; // the scene has not arrived yet
    duel().setFightPause(true);
    EXPECT_TRUE(waitUntil([&] { return !duel().caseFightPause; }, 2000));
    EXPECT_TRUE(player().getFighterNowXY("team1.mem0"));
    EXPECT_TRUE(duel().nowFightArr.empty());
}

/** Also saves pictures for inspection. */
TEST_F(DuelShowTest, ExchangesCanBeWatched)
{
    openWindow();
    host->start(warOf(4, 4));
    saveStrip("entrance", 16, 8);
    faceOff(warOf(4, 4));
    const auto watch = [&](const std::string& name, int count, int every) {
        saveStrip(name, count, every);
        // A strip may end before its exchange does. The next play() must not start until the duel
        // has been released.
        EXPECT_TRUE(waitUntil([&] { return !duel().caseFightPause; })) << name;
    };
    play(0, 35, 0, true, -123);
    watch("attack", 12, 2);
    play(1, 27, -1, true);
    watch("skill", 12, 3);
    // Takes exactly the life that is left, so the record reaches 0 and the death is played.
    play(0, 2, -1, true, -duel().nowFightArr[1].nowObj["life"].toInt());
    watch("death", 16, 4);
}

TEST_F(DuelShowTest, EveryEffectPaintsSomething)
{
    registerEffectClips();
    constexpr int columns = 7, width = 270, height = 200;
    Picture sheet(columns * width, 7 * height, false, 0x44504A);
    int place = 0;
    for (const auto& effect : effects()) {
        const auto clip = app.classes.get<Clip>(effect.className);
        // Picks a frame where something should be visible: four frames after the hit but at least
        // five before the end, or the middle if there is no hit. A hit at 20 in 22 frames gives
        // min(24, 17) = 17.
        clip->gotoAndStop(int(effect.hit ? std::min(effect.hit + 4, effect.frames - 5.0) : effect.frames / 2));
        const auto area = clip->bounds();
        // Clips differ in their own size. Scaled like this, each is drawn 0.44 times as wide as
        // the area stated for its effect, and the shift below moves its corner to that of the
        // cell.
        const double scale = 0.44 * effect.area.width / area.width;
        Picture cell(width, height);
        cell.draw(*clip, { .a = scale, .d = scale, .tx = -area.x * scale, .ty = -area.y * scale });
        // Counts the pixels that aren't zero. The cell is new and has no background, so these come
        // from the clip; 300 of 54000 is enough to rule out an empty picture.
        EXPECT_GT(std::count_if(cell.pixels(), cell.pixels() + width * height, std::identity()), 300)
            << effect.className;
        sheet.draw(cell, Point { double(place % columns * width), double(place / columns * height) });
        ++place;
    }
    std::filesystem::create_directories("build/pictures/duel");
    sheet.savePng("build/pictures/duel/effects.png");
}

}

}
