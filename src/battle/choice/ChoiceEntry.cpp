/*
 * Builds the list that the skill-choice window shows from the duel's skill table, the offer and
 * the texts. A skill gets into it by being in the offer's full list; the offer's candidates only
 * decide whether it is locked, so an unavailable skill stays in view. Basic skills go straight to
 * the top level, special skills and tactics into groups, and a defence gets the basic skills
 * alone.
 */
#include "ChoiceEntry.h"

#include "battle/rules/skillChoice.h"

namespace game {

namespace {

constexpr int defenseIndexList[] = { 0 };
constexpr int dodgeIndexList[] = { 1, 3, 4, 5 };

ChoiceEntry skillEntry(const Duel& duel, const SkillOffer& offer, const Value& texts, int skill)
{
    const auto row = duel.skills[skill];
    // The enemy's flag only swaps the text in details; whether the skill is locked still depends
    // on the candidates.
    const bool enemyInvalid
        = offer.kind == ChoiceKind::attack && offer.enemyNowObj["invalidSkill" + std::to_string(skill)].toNumber() != 0;
    return {
        .name = row["name"].toText(),
        .details = (enemyInvalid ? texts["kmB_enemyInvalidSkill"] : row["sumery"]).toText(),
        .sIndex = skill,
        .stateLocked = std::ranges::count(offer.candidates, skill) == 0,
        .priority = row["priority"].toInt(),
        .rate = getSuccessRate(duel, skill),
        .nowUseNum = offer.nowObj["skillTimes"][skill].toInt(),
        .maxUseNum = row["usenum"].toInt(),
        .canBlockVisible = offer.nowObj["stopSuperTimes"].toNumber() > 0 && row["canBlock"].toInt() != 0,
    };
}

}

std::string ChoiceEntry::rateName() const
{
    // A number in neither list, such as 2, counts as a hit.
    if (std::ranges::count(defenseIndexList, sIndex) > 0)
        return "defense";
    return std::ranges::count(dodgeIndexList, sIndex) > 0 ? "dodge" : "hit";
}

std::vector<ChoiceEntry> choiceEntries(const Duel& duel, const SkillOffer& offer, const Value& texts)
{
    const bool isAttack = offer.kind == ChoiceKind::attack;
    const auto fullList = toSkillList(offer.nowObj[isAttack ? "InitAttackSkill" : "InitDefenseSkill"]);
    const auto ofType = [&](SkillTable::Type type) {
        std::vector<ChoiceEntry> entries;
        // Numbers without a row in the table are skipped.
        for (const int skill : fullList)
            if (duel.skills[skill] && duel.skills[skill]["type"].toInt() == type)
                entries.push_back(skillEntry(duel, offer, texts, skill));
        // Lower priority numbers come first, and equal ones keep the order of the full list.
        std::ranges::stable_sort(entries, {}, &ChoiceEntry::priority);
        return entries;
    };
    const auto group = [&](const char* nameKey, const char* mark, SkillTable::Type type) {
        ChoiceEntry entry { .name = texts[nameKey].toText(), .details = duel.skills.data[mark].toText() };
        entry.childList = ofType(type);
        entry.stateLocked = entry.childList.empty();
        return entry;
    };

    auto entries = ofType(SkillTable::basic);
    if (!isAttack)
        return entries;
    entries.push_back(group("kmB_SKILL_NAME", "type1Mark", SkillTable::special));
    if (!duel.war.caseHideTactics())
        entries.push_back(group("kmB_STRATEGY_NAME", "type2Mark", SkillTable::tactic));
    if (!duel.war.caseFirstFight() && !duel.war.caseHideFallBack())
        entries.push_back({ .name = texts["kmB_PULL_BACK"].toText(), .sIndex = SkillTable::PULL_BACK_INDEX });
    return entries;
}

}
