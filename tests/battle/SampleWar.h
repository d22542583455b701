/*
 * Builds the starting state of a duel for tests, and checks a finished duel by replaying it. The
 * constructor fills both teams with copies of one fighter, and a test then alters single records
 * through `start`, `now`, `own` and `change`. The records that these return share their fields
 * with `data`, so changing one changes the war itself.
 */
#pragma once

#include "battle/rules/HeadlessDuel.h"
#include "battle/rules/SkillTable.h"
#include "battle/rules/defaults.h"
#include "runtime/data/ByteArray.h"
#include "runtime/data/Json.h"

#include <gtest/gtest.h>

namespace game {

/** The bit mask of these skills. */
inline Value bitsOf(const SkillList& skills) { return SkillTable(DuelDefaults::fightParObj()).getSkillKeyNode(skills); }

/** A war between equal fighters without elements: 1000 in every attribute, and the three basic skills. */
class SampleWar {
public:
    explicit SampleWar(int own = 1, int others = 1)
    {
        /* Copied before the loop, because the loop overwrites the records of `t0` too. Each member
           then gets copies of its own, since a shared record would change for several fighters at
           once. */
        const auto model = copy(data["teamObj"]["t0"]);
        for (const int side : { 0, 1 }) {
            const auto team = data["teamObj"]["t" + std::to_string(side)];
            team.set("memNum", side == 0 ? own : others);
            for (int member = 0; member < team["memNum"].toInt(); ++member) {
                for (const std::string kind : { "memStart", "memNow" })
                    team.set(kind + std::to_string(member), copy(model[kind + "0"]));
                makePlain(side, member);
            }
        }
    }

    const Value data = DuelDefaults::warObj();

    Value start(int team, int member = 0) const { return recordOf(team, "memStart", member); }
    Value now(int team, int member = 0) const { return recordOf(team, "memNow", member); }
    /* The new mask replaces the `[7]` from `makePlain` and is not merged with it. */
    void own(int team, const SkillList& skills) const { start(team).set("skill", bitsOf(skills)); }
    static void change(const Value& record, const std::string& json)
    {
        for (const auto& [key, value] : readJson(json).fields())
            record.set(key, value);
    }

private:
    Value recordOf(int team, const std::string& kind, int member) const
    {
        return data["teamObj"]["t" + std::to_string(team)][kind + std::to_string(member)];
    }

    void makePlain(int team, int member) const
    {
        change(start(team, member), R"({"attribute": "", "skill": [7], "speed": 1000, "maxLife": 1000})");
        /* Member 2 of team 1 becomes `g12`. The ids are distinct only up to ten members a team:
           member 10 of team 0 would be `g10`, the same as member 0 of team 1. */
        start(team, member).set("gid", "g" + std::to_string(10 * team + member));
        start(team, member).set("styleRes", 8 + team);
        change(now(team, member), R"({"skill": [], "attack": 1000, "defense": 1000, "speed": 1000, "life": 1000,
            "maxLife": 1000, "invalidSkill24": 0, "invalidSkill25": 0, "invalidSkill31": 0, "invalidSkill38": 0})");
    }
};

/** Expects that replaying the final report on the initial war gives the same result. */
inline void expectSameReplay(const Value& war, const Value& report)
{
    /* The replay works on a copy, so the caller's war keeps its initial state. */
    const auto again = HeadlessDuel::replay(copy(war), DuelDefaults::pubinfo(), DuelDefaults::fightParObj(), report);
    /* A failure here leaves only this function; the calling test goes on. */
    ASSERT_TRUE(again);
    /* Values are compared as JSON text, so that lists and objects are compared whole, and the
       streamed key names the field that differs. */
    for (const auto* key : { "RndList", "rndIndex", "loopfps", "listOBJ", "pcSkillArr", "isFail", "selectSkillObj" })
        EXPECT_EQ(writeJson(again[key]), writeJson(report[key])) << key;
    for (const auto& [team, members] : report["teamObj"].fields())
        for (const auto& [member, now] : members.fields())
            for (const auto* key : { "life", "attack", "defense", "speed", "probCorr", "type" })
                EXPECT_EQ(writeJson(again["teamObj"][team][member][key]), writeJson(now[key])) << key;
}

}
