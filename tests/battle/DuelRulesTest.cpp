/*
 * Checks the rules of a duel without a display. Many tests drive a Bout, which is director and
 * show in one: it ticks the duel until somebody must choose, hands in the attack and the defence,
 * and answers animations at once so that the rules needn't wait. Between these steps the tests
 * alter the fighters' records, then compare lives, offers and reports with exact figures. Other
 * tests let HeadlessDuel fight with a seeded Random and replay its report from a copy of the war
 * made beforehand, because a duel writes into the data it is given.
 */
#include "SampleWar.h"

#include "battle/choice/SkillPick.h"
#include "battle/rules/SkillImpact.h"
#include "battle/rules/reports.h"
#include "battle/rules/skillChoice.h"

namespace game {

namespace {

constexpr auto attack = ChoiceKind::attack, defense = ChoiceKind::defense;

/** A duel in which the test makes the choices and records what is shown. */
class Bout final : public SampleWar, private DuelDirector, private DuelShow {
public:
    using SampleWar::SampleWar;

    const Value pubinfo = DuelDefaults::pubinfo();
    // Empty until the first run(), so a test can still change the war, the skills or the
    // permission before the duel is built.
    std::optional<Duel> duel;
    std::string shown;
    // What caseFightPermit() answers. A test may switch it between two runs, and the duel goes on
    // from where it stood.
    bool isPermitted = true;

    /** Ticks until a choice is needed or the duel is over. Returns the attacker's team, or -1. */
    int run()
    {
        if (!duel)
            duel.emplace(data, pubinfo, DuelDefaults::fightParObj(), static_cast<DuelDirector&>(*this),
                static_cast<DuelShow&>(*this));
        // A turn needs far fewer ticks: at a speed of 1131 the first one falls on tick 16. The
        // ticks left over change nothing, since loopfps stands still while a choice is pending.
        for (int tick = 0; tick < 500; ++tick)
            duel->enterFrame();
        // Besides the end of the duel, -1 also covers a duel without permission and one that waits
        // for the player to pick skills. Some tests below rely on that.
        return duel->attackSkillObj ? duel->attackSkillObj->teamIndex : -1;
    }

    // Plays one whole exchange, with -1 for no defence. It runs the duel first, so it also serves
    // as the first call on a new Bout; if a turn is already pending, that run leaves it as it is.
    void exchange(int attackSkill, int defenseSkill = -1)
    {
        run();
        duel->setChoseSkillIndex(attack, attackSkill);
        duel->setChoseSkillIndex(defense, defenseSkill);
    }

    /** Sets the random number of the next exchange. */
    void draw(int number) const
    {
        // Writes exactly two digits, with a leading zero where needed: 7 gives 107 and then "07".
        // The number must lie between 0 and 99. The index goes back to 0 so that the next draw
        // reads this pair from its start.
        data.set("rndStr", std::to_string(100 + number).substr(1));
        data.set("rndIndex", 0);
    }

private:
    void note(const std::string& text)
    {
        // The text is added before the duel is told to go on, so the order in shown holds even if
        // that call leads straight to the next announcement.
        shown += text + "; ";
        duel->goNewAttAndDef();
    }

    void fighterComeIn(const DuelMember& fighter) override { note("in " + fighter.getWho()); }
    void fighterGoOut(const DuelMember& fighter) override { note("out " + fighter.getWho()); }
    void fighterVictory(const DuelMember& fighter) override { note("victory " + fighter.getWho()); }
    void showFiveElement(const DuelMember&, int element) override { note("element " + std::to_string(element)); }
    void showFiveElementAffect(const std::vector<ElementEffect>& effects) override
    {
        // Effects are noted one by one, so goNewAttAndDef() is called once for each of them and
        // not once for the whole list.
        for (const auto& effect : effects)
            note(effect.self.getWho() + " " + effect.type + " by " + effect.other.getWho());
    }
    void playExchange(bool) override { duel->goNewAttAndDef(); }
    void choseSkillForMem(ChoiceKind) override { }
    void resetSkillsForFighter(const DuelMember&, const SkillList&, int) override { shown += "reset; "; }
    void combatOver() override { shown += "over; "; }
    bool caseFightPermit() override { return isPermitted; }
};

}

// A draw joins two digits of rndStr. The first pass takes neighbours, the second takes digits two
// apart and the third three apart, wrapping round at the end.
TEST(DuelRules, drawsPairsOfDigitsThatMoveApart)
{
    const auto draws = [](const char* json, int count) {
        const WarObject war(readJson(json));
        std::vector<int> numbers;
        while (count-- > 0)
            numbers.push_back(war.getWarRndNum());
        return numbers;
    };
    using Numbers = std::vector<int>;
    // With four digits, draws 1 to 4 are 12, 23, 34 and 41, where the last wraps to the first
    // digit. Draws 5 to 8 skip one digit (13, 24, 31, 42), and draws 9 to 12 skip two (14, 21, 32,
    // 43).
    EXPECT_EQ(draws(R"({"rndStr": "1234"})", 12), (Numbers { 12, 23, 34, 41, 13, 24, 31, 42, 14, 21, 32, 43 }));
    // The index may be text. At index 8 of ten digits the pairs are 90 and then 0 with 1, which
    // counts as 1; index 10 begins the second pass with 13.
    EXPECT_EQ(draws(R"({"rndStr": "1234567890", "rndIndex": "8"})", 4), (Numbers { 90, 1, 13, 24 }));
    EXPECT_EQ(draws(R"({"rndStr": ""})", 1), Numbers { 0 });
    EXPECT_EQ(draws(R"({"rndStr": "x7", "rndIndex": -5})", 1), Numbers { 0 });
}

TEST(DuelRules, resolvesExchangesByTheFormulas)
{
    struct Case {
        // drawn is the random number of the exchange, and a defense of -1 means that the defender
        // doesn't answer.
        int attack, defense, drawn;
        const char *attacker, *defender; // the state before the exchange
        // Only the keys named here are compared, so "{}" expects nothing in particular of that
        // fighter.
        const char *attackerAfter, *defenderAfter;
    };
    // Neighbouring rows pin down a limit from both sides. Against defence 0, attack 35 lands in
    // full at 60 and takes just 40 at 61; against defence 1 it lands at 89 and misses at 90, while
    // a probCorr of 1.05 lets 94 land too. Defence 5 holds even at 0, the number that favours the
    // attacker most. Skill 33 levels both lives: (300 + 1000) / 2 = 650. Skill 10 adds a twentieth
    // to the attack and drops the fraction: 1307 * 1.05 = 1372.35, so 1372.
    const Case cases[] = {
        { 35, -1, 99, "{}", "{}", "{}", R"({"life": 881})" },
        { 2, -1, 99, "{}", "{}", "{}", R"({"life": 763})" },
        { 35, 0, 60, "{}", "{}", "{}", R"({"life": 881})" },
        { 35, 0, 61, "{}", "{}", "{}", R"({"life": 960})" },
        { 35, 0, 99, "{}", R"({"speed": 0})", "{}", R"({"life": 881})" },
        { 35, 1, 89, "{}", "{}", "{}", R"({"life": 881})" },
        { 35, 1, 90, "{}", "{}", "{}", R"({"life": 1000})" },
        { 35, 1, 94, R"({"probCorr": 1.05})", "{}", "{}", R"({"life": 881})" },
        { 35, 3, 68, "{}", "{}", "{}", R"({"life": 1000})" },
        { 35, 5, 0, "{}", "{}", "{}", R"({"life": 1000})" },
        { 35, -1, 0, "{}", R"({"life": 5})", "{}", R"({"life": 0})" },
        { 9, -1, 50, R"({"life": 500})", R"({"maxLife": 2000})", R"({"life": 600})", R"({"life": 900})" },
        { 9, -1, 51, R"({"life": 500, "probCorr": 2})", "{}", R"({"life": 501})", R"({"life": 999})" },
        { 33, -1, 0, R"({"life": 300})", "{}", R"({"life": 650})", R"({"life": 650})" },
        { 31, -1, 62, R"({"s31Lev": "1"})", "{}", "{}", R"({"life": 200})" },
        { 31, -1, 63, R"({"s31Lev": 1})", "{}", "{}", R"({"life": 1000})" },
        { 31, -1, 1, "{}", R"({"invalidSkill31": 1})", "{}", R"({"life": 1000})" },
        { 31, -1, 0, "{}", R"({"invalidSkill31": 1})", "{}", R"({"life": 200})" },
        { 38, -1, 25, R"({"life": 500})", "{}", R"({"life": 0})", R"({"life": 500})" },
        { 10, -1, 99, R"({"attack": 1307})", "{}", R"({"attack": 1372})", "{}" },
        { 21, -1, 99, R"({"life": 900})", "{}", R"({"life": 1000})", "{}" },
        { 7, -1, 99, "{}", "{}", R"({"probCorr": 1.05})", "{}" },
        { 7, -1, 99, R"({"s7Lev": "none"})", "{}", R"({"probCorr": 1})", "{}" },
        { 30, -1, 99, "{}", "{}", "{}", R"({"speed": 880})" },
    };
    for (const auto& one : cases) {
        // The difference of the pointers is the row's index, which a failure message then shows.
        SCOPED_TRACE(&one - cases);
        Bout bout;
        // The first run brings both fighters in and gives team 0 the turn. The records are changed
        // only afterwards, so a row with another speed can't alter who attacks.
        bout.run();
        Bout::change(bout.now(0), one.attacker);
        Bout::change(bout.now(1), one.defender);
        bout.draw(one.drawn);
        bout.exchange(one.attack, one.defense);
        for (const int side : { 0, 1 })
            for (const auto& [key, value] : readJson(side == 0 ? one.attackerAfter : one.defenderAfter).fields())
                EXPECT_EQ(bout.now(side)[key].toNumber(-1), value.toNumber());
        // An exchange uses up exactly one number, even where the result doesn't depend on it. A
        // replay would fall out of step with the numbers otherwise.
        EXPECT_EQ(writeJson(bout.duel->RndList), "[" + std::to_string(one.drawn) + "]");
    }
}

// The rate shown to the player and the blow itself differ on purpose: the help for the computer
// enters the result but not the forecast.
TEST(DuelRules, favoursTheComputerOnlyInTheBlowItself)
{
    Bout bout;
    bout.exchange(35);
    ASSERT_EQ(bout.run(), 1);
    bout.draw(90);
    bout.duel->setChoseSkillIndex(attack, 35);
    // Defence 0 lets numbers up to 60 through, which leaves 40 for the defender.
    EXPECT_EQ(getSuccessRate(*bout.duel, 0), 40);
    EXPECT_EQ(getSuccessRate(*bout.duel, 5), 100);
    bout.duel->setChoseSkillIndex(defense, 0);
    // 90 lies above the limit of 60, so the same blow by team 0 would have cost only 40. Struck by
    // team 1, the player loses the full 119.
    EXPECT_EQ(bout.now(0)["life"].toInt(), 881);

    ASSERT_EQ(bout.run(), 0);
    // The forecast for an attack is the mean over the possible defences: (60 + 89) / 2 = 74.5, cut
    // to 74.
    EXPECT_EQ(getSuccessRate(*bout.duel, 35), 74); // of 60 and 89
    EXPECT_EQ(getSuccessRate(*bout.duel, 34), 80);
    // Two exchanges have drawn two numbers, so asking for a rate draws none.
    EXPECT_EQ(bout.duel->RndList.size(), 2u);
}

// Keys in a formula are followed by the number of their side, and one key may be the beginning of
// another.
TEST(DuelRules, fillsInEachKeyOnceAndTheLongestFirst)
{
    const Sides sides { readJson(R"({"a": "a0", "tiny": 1e-7})"),
        readJson(R"({"invalidSkill3": 1, "invalidSkill31": 0})") };
    const auto keys = readJson(R"([["a", "tiny"], ["invalidSkill3", "invalidSkill31"]])");
    // "invalidSkill311" is key invalidSkill31 of side 1, hence 0, and "invalidSkill31" is key
    // invalidSkill3 of side 1, hence 1. Replacing the shorter key first would spoil the longer
    // one. The value 1e-7 has to be written out without an exponent.
    EXPECT_EQ(repSkillEffectStr("invalidSkill311 + invalidSkill31 * tiny0", sides, keys), "0 + 1 * 0.0000001");
    // Side 0 holds the text "a0" under the key a. It becomes nan and isn't searched for keys
    // again; a1 stays, because side 1 has no key a.
    EXPECT_EQ(repSkillEffectStr("a0 + a1", sides, keys), "nan + a1");
}

// Each entry reads team@tick. Equal speeds give both sides a turn in the same tick, team 0 first.
TEST(DuelRules, givesTurnsBySpeed)
{
    const auto turns = [](const char* own, const char* other) {
        Bout bout;
        bout.start(0).set("speed", 1131);
        Bout::change(bout.now(0), own);
        Bout::change(bout.now(1), other);
        std::string order;
        for (int turn = 0; turn < 4; ++turn) {
            const int team = bout.run();
            order += std::to_string(team) + "@" + std::to_string(bout.duel->loopfps) + " ";
            bout.exchange(7);
        }
        return order;
    };
    const auto fast = R"({"speed": 1131})";
    EXPECT_EQ(turns(fast, fast), "0@16 1@16 0@32 1@32 ");
    // 448 is about 0.4 of 1131, and 16 / 0.4 = 40, the tick of the slower fighter's first turn.
    EXPECT_EQ(turns(fast, R"({"speed": 448})"), "0@16 0@32 1@40 0@48 ");
    // 200 is less than a fifth of 1131, yet the turn comes at 48, only three times as late as at
    // full speed. Slowness has a floor.
    EXPECT_EQ(turns(fast, R"({"speed": 200})"), "0@16 0@32 0@48 1@48 ");
    // The stopped fighter loses its turns at 16 and 32 and is back at 48, again ahead of team 1.
    EXPECT_EQ(turns(R"({"speed": 1131, "stopTimes": 2})", fast), "1@16 1@32 0@48 1@48 ");
    // However fast a fighter is, it gets no more than one turn in a tick.
    EXPECT_EQ(turns(R"({"speed": 99999})", fast), "0@1 0@2 0@3 0@4 ");
}

// A report sent in the middle of a turn must be enough to go on from. Whether it was made before
// the attack or before the defence, the resumed duel gives the whole turn again and ends in the
// same state.
TEST(DuelRules, givesATurnAgainThatWasBeingChosenInTheLastReport)
{
    Bout bout;
    bout.now(1).set("stopSuperTimes", 2);
    for (const int team : { 0, 1, 0, 1 }) {
        ASSERT_EQ(bout.run(), team);
        const auto beforeAttack = getDataEverTime(*bout.duel, "");
        bout.duel->setChoseSkillIndex(attack, 35);
        const auto beforeDefence = getDataEverTime(*bout.duel, "");
        bout.duel->setChoseSkillIndex(defense, 0);
        const auto after = writeJson(getDataEverTime(*bout.duel, ""));
        for (const auto& report : { beforeAttack, beforeDefence }) {
            Bout resumed;
            // Only these fields and the two current records are carried over; everything else in
            // the resumed war is as new.
            for (const auto* key : { "rndIndex", "rndStr", "loopfps", "listOBJ", "pcSkillArr" })
                resumed.data.set(key, report[key]);
            for (const int side : { 0, 1 })
                Bout::change(resumed.now(side), writeJson(report["teamObj"]["t" + std::to_string(side)]["memNow0"]));
            ASSERT_EQ(resumed.run(), team);
            resumed.exchange(35, 0);
            EXPECT_EQ(writeJson(getDataEverTime(*resumed.duel, "")), after);
        }
    }
}

TEST(DuelRules, replaysASurrenderToAnAttack)
{
    Bout bout;
    // The copy has to be made before the first run, since the duel changes bout.data and the
    // replay must begin where the duel began.
    const auto war = copy(bout.data);
    bout.exchange(35, 0);
    ASSERT_EQ(bout.run(), 1);
    bout.duel->setChoseSkillIndex(attack, 35);
    bout.duel->surrender();
    const auto report = getEndData(*bout.duel, "", 0);
    // Team 1 answered with 0 and then attacked with 35. The attack is listed although the
    // surrender came before any defence, and the replay needs it to reach the same point.
    EXPECT_EQ(writeJson(report["pcSkillArr"]), "[0,35]");
    expectSameReplay(war, report);
}

TEST(DuelRules, replaysADuelThatWasResumed)
{
    Bout bout;
    bout.own(0, { 0, 1, 2, 7 });
    const auto war = copy(bout.data);
    bout.exchange(7);
    bout.run();
    bout.duel->surrender();
    const auto report = getEndData(*bout.duel, "", 0);
    report.set("RndList", list()); // it lacks what was drawn before the client's last start
    const auto again = HeadlessDuel::replay(war, DuelDefaults::pubinfo(), DuelDefaults::fightParObj(), report);
    // The replay draws for itself what the list lacks: one exchange was played, so the index has
    // moved to 1.
    EXPECT_EQ(writeJson(again["rndIndex"]), "1");
}

TEST(DuelRules, waitsForPermission)
{
    Bout bout;
    bout.isPermitted = false;
    EXPECT_EQ(bout.run(), -1);
    // 500 ticks have passed, but without permission the clock stays at 1.
    EXPECT_EQ(bout.duel->loopfps, 1);
    EXPECT_FALSE(bout.duel->caseShowCountDown);
    bout.isPermitted = true;
    for (int tick = 0; tick < 3; ++tick)
        bout.duel->enterFrame();
    EXPECT_EQ(bout.duel->getCountDown(1, 0), 25);
}

// The living member with the smallest outTimes comes in, and the lower number decides a tie.
TEST(DuelRules, sendsInWhoHasBeenInLeast)
{
    Bout bout(2, 4);
    bout.now(1, 0).set("outTimes", 100);
    bout.now(1, 1).set("life", 0);
    bout.run();
    // mem0 has been in 100 times and mem1 has no life, so mem2 is the first. The exchange also
    // empties the log for the next step.
    EXPECT_EQ(std::exchange(bout.shown, ""), "in team0.mem0; in team1.mem2; ");
    bout.draw(0);
    bout.exchange(36);
    bout.run();
    EXPECT_EQ(std::exchange(bout.shown, ""), "in team0.mem1; ");
    // The order of deaths follows the order of entry: mem3 is preferred to mem0, whose 100 entries
    // put it last.
    for (const int member : { 2, 3, 0 }) {
        bout.now(1, member).set("life", 0);
        bout.exchange(7);
        bout.run();
    }
    EXPECT_EQ(bout.shown, "out team1.mem2; in team1.mem3; out team1.mem3; in team1.mem0; victory team0.mem1; ");
    EXPECT_TRUE(bout.duel->battleVictory);
}

// Skill 38 costs the attacker its own life too. With both sides empty there is no victory, just
// the end, and the report counts it as a loss.
TEST(DuelRules, isLostWhenNobodyIsLeft)
{
    Bout bout;
    bout.now(1).set("life", 1);
    bout.draw(0);
    bout.exchange(38);
    bout.run();
    EXPECT_EQ(bout.shown, "in team0.mem0; in team1.mem0; over; ");
    EXPECT_EQ(getEndData(*bout.duel, "", 0)["isFail"].toInt(), 1);
}

// An element acts when its fighters meet, then no more, not even in a duel resumed from a report.
TEST(DuelRules, letsElementsWorkOnce)
{
    Bout bout(2, 2);
    bout.start(0, 0).set("attribute", "1");
    bout.start(0, 1).set("attribute", "2");
    bout.start(1, 0).set("attribute", "0");
    Bout::change(bout.start(1, 1), R"({"attribute": "4", "id": -1})"); // a city's element strengthens nobody
    bout.now(0).set("attack", 1307);
    bout.exchange(7);
    bout.exchange(7);
    EXPECT_EQ(bout.shown,
        "in team0.mem0; in team1.mem0; element 1; element 0; team0.mem0 down by team1.mem0; "
        "team0.mem0 up by team0.mem1; ");
    // The fraction is dropped after each step: 1307 * 0.95 = 1241.65 gives 1241, and 1241 * 1.05 =
    // 1303.05 gives 1303.
    EXPECT_EQ(bout.now(0)["attack"].toInt(), 1303); // with 1241 as the intermediate value
    EXPECT_EQ(bout.now(1)["attack"].toInt(), 1000);

    const auto reported = getDataEverTime(*bout.duel, "")["teamObj"]["t0"]["memNow0"];
    Bout resumed(2, 2);
    for (const auto& [team, member, element] : { std::tuple(0, 0, "1"), { 0, 1, "2" }, { 1, 0, "0" } })
        resumed.start(team, member).set("attribute", element);
    // The reported record brings along the mark that its effects are done. Without it, 1303 would
    // be weakened and strengthened a second time.
    Bout::change(resumed.now(0), writeJson(reported));
    resumed.exchange(7);
    EXPECT_EQ(resumed.now(0)["attack"].toInt(), 1303);
}

// A result of -1 from run() means here that the duel waits for setSkillForFighter(). Skills 6, 7
// and 34 fit, and 8 on top of them is too much, while 0, 1 and 2 take no room. The computer's team
// and an alwaysAuto duel are not asked.
TEST(DuelRules, asksThePlayerWhenAGeneralOwnsTooMuch)
{
    const auto asks = [](int team, const SkillList& owned, const char* war = "{}") {
        Bout bout;
        bout.own(team, owned);
        Bout::change(bout.data, war);
        return bout.run() == -1;
    };
    EXPECT_TRUE(asks(0, { 6, 7, 8, 34 }));
    EXPECT_FALSE(asks(0, { 0, 1, 2, 6, 7, 34 }));
    EXPECT_FALSE(asks(0, { 3, 5, 10, 11, 12, 34 })); // the lower grades don't count
    EXPECT_FALSE(asks(1, { 6, 7, 8, 34 }));
    EXPECT_FALSE(asks(0, { 6, 7, 8, 34 }, R"({"alwaysAuto": 1})"));

    Bout bout;
    bout.own(0, { 6, 7, 8, 34 });
    bout.run();
    // Even an empty choice counts as an answer, and the duel goes on.
    bout.duel->setSkillForFighter({});
    EXPECT_EQ(bout.run(), 0);
}

// A skill's bit is the one in its canuse field, not its own number. With 7 and 8 swapped, owning
// bit 8 means carrying skill 7, and the report must translate it back to bit 8.
TEST(DuelRules, carriesTheSkillsWhoseBitsTheTableNames)
{
    const SampleWar war;
    const auto table = DuelDefaults::fightParObj();
    table["skill7"].set("canuse", 8);
    table["skill8"].set("canuse", 7);
    const auto owned = bitsOf({ 0, 1, 2, 8 });
    war.start(0).set("skill", owned);
    Random random(1);
    const auto report = HeadlessDuel::fight(war.data, DuelDefaults::pubinfo(), table, random);
    EXPECT_EQ(writeJson(report["selectSkillObj"]["g0"]), writeJson(owned));
}

TEST(DuelRules, offersWhatTheTermsAllow)
{
    struct Case {
        const char *own, *enemy;
        // In each row the automatic choice has a subset of what is offered by hand.
        SkillList byHand, automatic;
    };
    const Case cases[] = {
        { "{}", "{}", { 31, 32, 33, 35, 37, 38 }, { 31, 32, 35 } },
        { R"({"life": 600})", R"({"life": 500})", { 6, 21, 31, 32, 33, 35, 37, 38 }, { 31, 32, 35 } },
        { R"({"life": 299, "maxLife": 999})", R"({"life": 499, "stopTimes": 1})", { 6, 21, 31, 32, 33, 35, 37, 38 },
            { 21, 33, 35 } },
        { R"({"life": 299, "skillTimes": {"21": 3, "31": 1}})", "{}", { 6, 32, 33, 35, 37, 38 }, { 6, 32, 33, 35 } },
        { R"({"life": 1, "stopSuperTimes": 1})", "{}", { 35 }, { 35 } },
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(&one - cases);
        Bout bout;
        bout.now(0).set("skill", bitsOf({ 0, 6, 21, 31, 32, 33 }));
        bout.run();
        Bout::change(bout.now(0), one.own);
        Bout::change(bout.now(1), one.enemy);
        EXPECT_EQ(offeredSkills(*bout.duel, attack, true), one.byHand);
        EXPECT_EQ(offeredSkills(*bout.duel, attack, false), one.automatic);
        // The terms filter the offer afresh each time. The list of carried skills stays whole, as
        // 36 shows: it is in the list, though no row offers it.
        EXPECT_EQ(writeJson(bout.now(0)["InitAttackSkill"]), "[6,21,31,32,33,35,36,37,38]");
    }
}

// Skill 32 leaves team 1 with 35 in attacks 1 to 3 and with 0 in the two defences between them.
// Skill 5 is therefore back in the third defence, one exchange before 7 returns in the fourth
// attack.
TEST(DuelRules, sealsForThreeAttacksAndTheDefencesBetween)
{
    Bout bout;
    bout.own(1, { 0, 5, 7 });
    bout.draw(0);
    bout.exchange(32);
    for (int round = 0; round < 4; ++round) {
        ASSERT_EQ(bout.run(), 1);
        EXPECT_EQ(offeredSkills(*bout.duel, attack, false), round < 3 ? SkillList { 35 } : (SkillList { 7, 35 }));
        bout.exchange(35, 0);
        bout.run();
        bout.duel->setChoseSkillIndex(attack, 35);
        EXPECT_EQ(offeredSkills(*bout.duel, defense, false), round < 2 ? SkillList { 0 } : (SkillList { 0, 5 }));
        bout.duel->setChoseSkillIndex(defense, 0);
    }
}

TEST(DuelRules, choosesAutomatically)
{
    Bout bout;
    bout.own(0, { 2, 7, 31 });
    bout.run();
    Random random(1);
    std::map<int, int> times;
    for (const int life : { 501, 500 }) {
        bout.now(1).set("life", life);
        for (int draw = 0; draw < 400; ++draw)
            ++times[autoChoseSkill(*bout.duel, attack, random)];
    }
    EXPECT_EQ(times.size(), 4u);
    // 400 choices at life 501 all fall on 31. The 400 at life 500 spread over four skills, 100
    // each, so 31 reaches 400 + 100 = 500.
    EXPECT_NEAR(times[31], 500, 40); // always chosen above half life; below that, as often as the others
    for (const int skill : { 2, 7, 35 })
        EXPECT_NEAR(times[skill], 100, 40);
    bout.duel->setChoseSkillIndex(attack, 31);
    // Nothing can be put up against 31, which the automatic choice expresses as -1.
    EXPECT_EQ(autoChoseSkill(*bout.duel, defense, random), -1);
}

TEST(DuelRules, reportsWhatTheServerMayKnow)
{
    Bout bout(2, 1);
    Bout::change(bout.data, R"({"listOBJ": [3, 5], "pcSkillArr": "none", "loopfps": 30})");
    bout.start(0).set("attribute", "1");
    bout.run();
    bout.duel->setChoseSkillIndex(attack, 35);
    // Called for its side effect: it leaves working lists in the fighter's record, which must not
    // turn up in the report.
    offeredSkills(*bout.duel, defense, true);
    bout.duel->setChoseSkillIndex(defense, 1);
    bout.exchange(7);
    const auto report = getEndData(*bout.duel, "noon", 3200);
    // Played after the report was made. The life of 881 expected below shows that a report is a
    // snapshot and doesn't follow the duel.
    bout.exchange(35);

    const auto teams = report["teamObj"];
    report.erase("teamObj");
    report.erase("rndStr");
    EXPECT_EQ(writeJson(report),
        R"({"rndIndex":2,"timestamp":"noon","loopfps":32,"listOBJ":[3,5,35],"pcSkillArr":[1,7],"RndList":[73,30],)"
        R"("isFail":1,"selectSkillObj":{"g0":[7],"g1":[]},"fightSeconds":200})");
    EXPECT_EQ(teams["t1"]["memNow0"]["life"].toInt(), 881);
    const auto text = writeJson(teams);
    for (const auto* word : { "memStart", "gid", "banner", "fightFps", "caseAffectUp", "caseAttribute", "Init" })
        EXPECT_EQ(text.find(word), text.npos) << word;
    EXPECT_TRUE(teams["t0"]["memNow1"].has("caseAffect"));
}

// Random skills, elements and speeds must lead to the same result in the fight and in the replay.
TEST(DuelRules, replaysEveryDuelFromItsReport)
{
    const auto pubinfo = DuelDefaults::pubinfo(), skills = DuelDefaults::fightParObj();
    Random random(7);
    int won = 0;
    for (int duel = 0; duel < 20; ++duel) {
        const SampleWar war(3, 3);
        for (int place = 0; place < 6; ++place) {
            const auto start = war.start(place % 2, place / 2);
            start.set("skill", list({ random.below(0x7FFFFFFF), random.below(16) }));
            start.set("attribute", std::to_string(random.below(5)));
            war.now(place % 2, place / 2).set("speed", 500 + random.below(600));
        }
        // The fight gets a copy, as the replay below needs the war in its first state.
        const auto report = HeadlessDuel::fight(copy(war.data), pubinfo, skills, random);
        expectSameReplay(war.data, report);
        won += report["isFail"] == 0;

        // A report whose first attack is changed to 99 is refused: the replay returns nothing.
        report["listOBJ"].set(0, 99);
        EXPECT_FALSE(HeadlessDuel::replay(war.data, pubinfo, skills, report));
    }
    // Both outcomes have to occur, or the loop would test only half of what it is for.
    EXPECT_GT(won, 0);
    EXPECT_LT(won, 20);
}

TEST(DuelRules, practisesWithFourAgainstFour)
{
    const auto war = DuelDefaults::warObj();
    const auto third = war["teamObj"]["t0"]["memNow2"];
    EXPECT_EQ(third["life"].toNumber(), third["maxLife"].toNumber() * 0.75);
    Random random(1);
    const auto report = HeadlessDuel::fight(copy(war), DuelDefaults::pubinfo(), DuelDefaults::fightParObj(), random);
    EXPECT_EQ(report["teamObj"]["t0"].size(), 5u);
    expectSameReplay(war, report);
}

TEST(DuelRules, getsAlongWithDamagedData)
{
    const auto absurd = readJson(R"([null, "", "x", -1, 0, 1e300, -1e300, 2147483647, [], {}, true, [[1]], 0.5])");
    Random random(3);
    // Walks down from holder through random fields and replaces one value. It stops at text, at an
    // empty value or by chance with 1 in 8, and otherwise goes a level deeper. The holder must
    // have at least one field.
    const auto damage = [&](Value holder) {
        for (;;) {
            const auto field = holder.fields()[random.below(int(holder.size()))];
            // One index more than absurd has is possible, which adds a missing value to the
            // choice.
            if (field.value.size() == 0 || field.value.isText() || random.below(8) == 0)
                return holder.set(field.name, copy(absurd[random.below(int(absurd.size()) + 1)]));
            holder = field.value;
        }
    };
    const auto sound = list({ SampleWar(2, 2).data, DuelDefaults::pubinfo(), DuelDefaults::fightParObj() });
    sound[0]["teamObj"]["t0"]["memStart0"].set("skill", list({ 0x7FFFFFFF, 15 }));
    int ended = 0;
    for (int duel = 0; duel < 60; ++duel) {
        const auto given = copy(sound);
        // The list is built before the first damage, so its parts can still be reached when their
        // parent is replaced later in the loop.
        for (const auto& part : { given[0], given[0]["teamObj"]["t0"]["memNow0"], given[0]["teamObj"]["t1"], given[1],
                 given[2], given[2], given[0]["teamObj"] })
            damage(part);
        const auto report = HeadlessDuel::fight(given[0], given[1], given[2], random);
        // Writing and reading the report again proves that it is still proper JSON.
        ended += readJson(writeJson(report)).has("isFail");
    }
    EXPECT_GT(ended, 50); // the remaining duels are so slow that hardly anybody acts
    for (const auto& war : absurd.items())
        EXPECT_EQ(HeadlessDuel::fight(war, {}, {}, random)["isFail"].toInt(), 1);
}

// Skills that count against the limit are chosen by toggling; others are always part of the
// result.
TEST(DuelRules, picksNoMoreSkillsThanAllowed)
{
    const SkillTable table(DuelDefaults::fightParObj());
    SkillPick pick(table, { 0, 2, 6, 7, 12, 34 }, 2);
    for (const int skill : { 34, 8, 0, 12, 6, 7, 7 })
        pick.toggle(skill);
    // 8 is not owned and is ignored, 0 stays although it was toggled, and the two toggles of 7
    // cancel out.
    EXPECT_EQ(pick.result(), (SkillList { 6, 2, 0 }));
    Random random(1);
    pick.pickAtRandom(random);
    EXPECT_EQ(table.getSkillNumHasLimit(pick.result()), 2);

    SkillPick none(table, { 1, 6 }, 0);
    none.toggle(6);
    none.pickAtRandom(random);
    // With a limit of 0 neither toggling nor chance can add 6, and 1 remains because it takes no
    // room.
    EXPECT_EQ(none.result(), SkillList { 1 });
}

}
