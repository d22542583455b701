/*
 * Turns the state of a duel into the records that are reported. The final report starts from the
 * periodic one and adds the outcome, so a field added to getDataEverTime() reaches both. The
 * members pass through reportedMember(), which filters their keys.
 */
#include "reports.h"

#include "runtime/data/ByteArray.h"

namespace game {

namespace {

/** Keys that contain one of these words are used only by the client and are not reported. */
constexpr std::string_view DELETE_KEY_LIST[] = { "kmfName", "banner", "gid", "pos", "fightFps", "caseAffectUp",
    "caseAffectDown", "caseAttribute", "InitAttackSkill", "InitDefenseSkill" };

// The words match anywhere in a key, so "InitDefenseSkill" also removes the numbered keys made by
// fullListKey(), and a new key that happens to contain "pos" would vanish too. "caseAffect" stays,
// because the listed words are longer than it; it carries the element marks that "caseAffectUp"
// and "caseAffectDown" hold on the client.
Value reportedMember(const Value& nowObj)
{
    const auto reported = record();
    for (const auto& [key, value] : nowObj.fieldsInPlace()) {
        const auto name = key.text();
        if (std::ranges::none_of(DELETE_KEY_LIST, [&](auto word) { return name.find(word) != name.npos; }))
            reported.set(key, copy(value));
    }
    return reported;
}

Value reportedTeams(const WarObject& war)
{
    const auto teams = record({ { "teamNum", copy(war.data["teamObj"]["teamNum"]) } });
    for (int index = 0; index < war.teamNum(); ++index) {
        const auto team = record({ { "memNum", copy(war.getTeamObj(index)["memNum"]) } });
        for (const auto& member : war.members(index))
            team.set("memNow" + std::to_string(member.memIndex), reportedMember(member.nowObj));
        teams.set("t" + std::to_string(index), team);
    }
    return teams;
}

// Covers team 0 only. The skills are keyed by the "gid" of the start record, and a member without
// skills falls back to an empty list.
Value carriedSkills(const WarObject& war)
{
    const auto skills = record();
    if (war.teamNum() > 0)
        for (const auto& member : war.members(0))
            skills.set(member.startObj["gid"], copy(member.nowObj["skill"].otherwise(list())));
    return skills;
}

}

Value getDataEverTime(const Duel& duel, const std::string& timestamp)
{
    return record({
        { "rndIndex", copy(duel.war.data["rndIndex"]) },
        { "timestamp", timestamp },
        { "loopfps", duel.loopfps },
        { "rndStr", copy(duel.war.data["rndStr"]) },
        { "listOBJ", copy(duel.myUseSkillList) },
        { "pcSkillArr", copy(duel.enemyUseSkillList) },
        { "teamObj", reportedTeams(duel.war) },
    });
}

Value getEndData(const Duel& duel, const std::string& timestamp, int frames)
{
    const auto report = getDataEverTime(duel, timestamp);
    report.set("RndList", copy(duel.RndList));
    report.set("isFail", duel.battleVictory ? 0 : 1);
    report.set("selectSkillObj", carriedSkills(duel.war));
    // Turns the length into seconds: 300 frames at 30 frames per second give 10.
    report.set("fightSeconds", frames / duel.fps);
    return report;
}

}
