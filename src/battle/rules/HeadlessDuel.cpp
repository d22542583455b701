/*
 * Drives a duel tick by tick to its end, acting as its director and its show at once. The show
 * callbacks answer within the call, so the next tick can follow directly, and the loop stops when
 * a tick leaves the duel paused. That is the case when the duel is decided or when a choice got no
 * answer, and battleOver tells the two apart. One subclass lets the computer choose for both
 * sides, the other takes the choices from a report.
 */
#include "HeadlessDuel.h"

#include "reports.h"
#include "skillChoice.h"

namespace game::HeadlessDuel {

namespace {

constexpr int mostTicks = 100000; // over an hour of play; stops fighters who cannot hurt each other

/** Runs a duel with a show that finishes at once. A choice that is not answered ends the run. */
class Runner : public DuelDirector, private DuelShow {
public:
    // While it is being constructed, the duel may store these two references but not call
    // choseSkillForMem, because the subclass that implements it does not exist yet.
    Runner(const Value& warObj, const Value& pubinfo, const Value& fightParObj)
        : duel(warObj, pubinfo, fightParObj, *this, *this)
    {
    }

    Value run()
    {
        int ticks = 0;
        for (; ticks < mostTicks && !duel.caseFightPause; ++ticks)
            duel.enterFrame();
        return duel.battleOver ? getEndData(duel, "null", ticks) : Value();
    }

protected:
    Duel duel;

private:
    void fighterComeIn(const DuelMember&) override { duel.goNewAttAndDef(); }
    void fighterGoOut(const DuelMember&) override { duel.goNewAttAndDef(); }
    // Leaves the duel paused, which ends the loop in run.
    void fighterVictory(const DuelMember&) override { }
    void showFiveElement(const DuelMember&, int) override { duel.setFightPause(false); }
    void showFiveElementAffect(const std::vector<ElementEffect>&) override { duel.setFightPause(false); }
    void playExchange(bool) override { duel.goNewAttAndDef(); }
    void combatOver() override { }
};

class Automatic final : public Runner {
public:
    Automatic(const Value& warObj, const Value& pubinfo, const Value& fightParObj, Random& random)
        : Runner(warObj, pubinfo, fightParObj)
        , random(random)
    {
    }

private:
    void choseSkillForMem(ChoiceKind kind) override
    {
        duel.setChoseSkillIndex(kind, autoChoseSkill(duel, kind, random));
    }

    void resetSkillsForFighter(const DuelMember&, const SkillList& skills, int allowed) override
    {
        SkillList chosen;
        // Keeps the first limited skills in list order: with allowed = 2 and the limited skills 3,
        // 5 and 8, it drops 8.
        for (const int skill : skills)
            if (!duel.skills.isLimited(skill) || duel.skills.getSkillNumHasLimit(chosen) < allowed)
                chosen.push_back(skill);
        duel.setSkillForFighter(chosen);
    }

    Random& random;
};

class Replay final : public Runner {
public:
    Replay(const Value& warObj, const Value& pubinfo, const Value& fightParObj, const Value& report)
        : Runner(warObj, pubinfo, fightParObj)
        , report(report)
    {
    }

private:
    Value nextChoice(bool ofPlayer) const { return report[ofPlayer ? "listOBJ" : "pcSkillArr"][taken[ofPlayer]]; }

    /** If the report ends before the duel does, the player has surrendered. */
    bool isReportUsedUp() const
    {
        // Used-up lists alone are not enough: a side with nothing on offer takes no entry, so an
        // exchange may still have to draw its random number.
        return nextChoice(true).isAbsent() && nextChoice(false).isAbsent()
            && duel.war.data["rndIndex"].toInt() >= report["rndIndex"].toInt();
    }

    void choseSkillForMem(ChoiceKind kind) override
    {
        if (isReportUsedUp())
            return duel.surrender();
        const auto offered = offeredSkills(duel, kind, true);
        const bool isPlayers = duel.war.isPlayersTeam(duel.chooser(kind).teamIndex);
        const auto chosen = nextChoice(isPlayers);
        // Must come before the next test, since none_of is true for an empty list and would
        // abandon the run.
        if (offered.empty())
            return duel.setChoseSkillIndex(kind, SkillTable::none);
        // Returning without an answer leaves the duel paused, so run returns absent.
        if (std::ranges::none_of(offered, [&](int skill) { return chosen == skill; }))
            return;
        ++taken[isPlayers];
        duel.setChoseSkillIndex(kind, chosen.toInt());
    }

    void resetSkillsForFighter(const DuelMember& member, const SkillList& skills, int allowed) override
    {
        const auto chosen = duel.skills.selectSkillList(report["selectSkillObj"][member.startObj["gid"].toText()]);
        // The includes call needs both lists in ascending order. A negative allowance counts as 0,
        // so a choice without limited skills still passes.
        if (std::ranges::includes(skills, chosen) && duel.skills.getSkillNumHasLimit(chosen) <= std::max(allowed, 0))
            duel.setSkillForFighter(chosen);
    }

    const Value report;
    // Index 1 is the player's side. Counting starts behind the choices that the duel's lists
    // already hold.
    std::size_t taken[2] { duel.enemyUseSkillList.size(), duel.myUseSkillList.size() }; // choices of each side
};

}

Value fight(const Value& warObj, const Value& pubinfo, const Value& fightParObj, Random& random)
{
    return Automatic(warObj, pubinfo, fightParObj, random).run();
}

Value replay(const Value& warObj, const Value& pubinfo, const Value& fightParObj, const Value& report)
{
    return Replay(warObj, pubinfo, fightParObj, report).run();
}

}
