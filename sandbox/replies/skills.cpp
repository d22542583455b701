/*
 * Lets players learn, exchange, advance, raise and forget their generals' skills. When the world
 * begins, describeSkills builds the table that the handlers later read: which skills can be owned,
 * which are basic, and which group each belongs to. A handler wraps the general in a SkillSet,
 * checks the request against the table, takes the price in props or ingots, and only then changes
 * the general. Ownership is kept as bits in a list of words, while levels are stored separately
 * under skillDetail.
 */
#include "app/BusinessType.h"
#include "battle/rules/defaults.h"
#include "server/Replies.h"
#include "services/GeneralStats.h"

namespace sandbox {

namespace {

constexpr int skillsOfWord = 31, advancedMember = 2, highestSkillLevel = 8;

/** The table "skill" gets a row for each skill that can be owned, and "pubinfo" their names. */
void describeSkills(World& world)
{
    const auto duel = game::DuelDefaults::fightParObj(), rows = record(), names = list();
    for (int skill = 0; skill < duel["skillNum"].toInt(); ++skill) {
        const auto row = duel[keyOf("skill", skill)];
        const int isLearnable = !holds(world.sample["basicSkills"], skill);
        // A name is added for each number, even when no row follows, so that a name's index stays
        // its skill's number.
        names.push(row["name"]);
        if (row["canuse"] != -1)
            rows.set(
                keyOf("s", skill), record({ { "type", isLearnable }, { "groupID", -1 }, { "levelup", isLearnable } }));
    }
    // Runs after the loop above because it overrides the defaults set there. With levelup at 0,
    // raiseSkill refuses the skills of a group and accepts just the learnable ones outside them.
    for (const auto& [group, members] : world.sample["skillGroups"].fields())
        for (const auto& [index, skill] : members.fields())
            merge(rows[keyOf("s", skill)], record({ { "groupID", group }, { "groupIndex", index }, { "levelup", 0 } }));
    world.tables["skill"].set("skill", rows);
    world.pubinfo().set("skillNameArr", names);
}

/** The skills of one general. */
class SkillSet {
public:
    SkillSet(Call& call, const Value& gid)
        : table(call.world.tables["skill"])
        , general(call.lord.ownGeneral(gid))
        , path(generalPath(gid))
        , call(call)
    {
    }

    const Value table;
    // Has to reflect what set stores: each set copies the words from here again, so with a stale
    // value the second set in refreshSkill would undo the first.
    const Value general;
    const std::string path;

    Value row(int skill) const { return table["skill"][keyOf("s", skill)]; }
    // Must read the same layout of words and bits that set writes.
    bool has(int skill) const { return game::BaseFun::caseCanUseSkill(general["skill"], skill); }

    void set(int skill, bool isOwned) const
    {
        const auto words = copyOf(general["skill"]);
        // A word holds 31 skills, which leaves the sign bit of a 32-bit int alone. Skill 40, for
        // example, is bit 9 of word 1.
        const int word = words[skill / skillsOfWord].toInt(), bit = 1 << skill % skillsOfWord;
        words.set(skill / skillsOfWord, isOwned ? word | bit : word & ~bit);
        call.lord.set(path + ".skill", words);
    }

    /**
     * The learnable skills that the general has or lacks: either among the first two of each group, or among the rest.
     */
    std::vector<int> find(bool areFirstTwo, bool areOwned) const
    {
        std::vector<int> found;
        for (const auto& [key, skill] : table["skill"].fields()) {
            // Skills outside a group have groupID -1 and so fall among the rest, together with the
            // third skill of each group. Basic skills have type 0 and are left out of both halves.
            const bool isOfFirstTwo = skill["groupID"].toInt() >= 0 && skill["groupIndex"].toInt() < advancedMember;
            if (skill["type"].toInt() != 0 && isOfFirstTwo == areFirstTwo && has(numberOf(key)) == areOwned)
                found.push_back(numberOf(key));
        }
        return found;
    }

    // The list must not be empty; the callers check that before they take any props.
    int anyOf(const std::vector<int>& skills) const { return skills[call.world.random.below(int(skills.size()))]; }

private:
    Call& call;
};

void learnSkill(Call& call)
{
    const SkillSet skills(call, call.info["playerID"]);
    const auto lacking = skills.find(true, false);
    require(!lacking.empty(), "已经没有可以学习的技能了");
    call.lord.takeProps(skills.table["learnPropID"], skills.table["learnPropNum"].toInt());
    skills.set(skills.anyOf(lacking), true);
}

void learnBasicSkill(Call& call)
{
    const SkillSet skills(call, call.info["playerID"]);
    const int skill = call.info["skillID"].toInt();
    require(holds(call.world.sample["basicSkills"], skill) && !skills.has(skill), "这不是他还未学会的基础技能");
    call.lord.takeProps(skills.table["learnPropID"], skills.table["learnPropNum"].toInt());
    skills.set(skill, true);
}

/** Replaces one of the general's advanced skills with another, both at random. */
void refreshSkill(Call& call)
{
    const SkillSet skills(call, call.info["playerID"]);
    // Both lists are made before either change, so the skill that is given up can't be drawn again
    // as the new one.
    const auto owned = skills.find(false, true), lacking = skills.find(false, false);
    require(!owned.empty(), "先要进阶出一项绝技，才能重悟");
    require(!lacking.empty(), "已经没有别的绝技了");
    call.lord.takeProps(skills.table["refreshPropID"], skills.table["refreshPropNum"].toInt());
    skills.set(skills.anyOf(owned), false);
    skills.set(skills.anyOf(lacking), true);
}

/** Replaces the first two skills of a group with its third. Each level of the general gives one free advance. */
void advanceSkill(Call& call)
{
    constexpr int freeAdvances = 35; // the privilege's number; it holds the highest price that is waived
    const SkillSet skills(call, call.info["playerID"]);
    // The request may name any skill of the group, as its row leads to the whole group. The first
    // two must be owned and the third must not be.
    const auto group = call.world.sample["skillGroups"][skills.row(call.info["skillID"].toInt())["groupID"]];
    require(group && skills.has(group[0].toInt()) && skills.has(group[1].toInt())
            && !skills.has(group[advancedMember].toInt()),
        "这一系技能还不能进阶");
    const int price = skills.table["advancedMoney"].toInt();
    // Paid advances raise skillAdvanced too. A general of level 10 with 9 advances gets the tenth
    // free; the next one costs ingots, unless the privilege covers the price or the general has
    // gained a level.
    if (skills.general["skillAdvanced"].toInt() >= skills.general["level"].toInt()
        && price > call.lord.privilege(freeAdvances)) {
        require(call.info["useMoney"].toInt() == 1, "免费进阶的次数已经用完");
        call.lord.pay({ .ingots = price });
    }
    // One pass takes away the first two skills and gives the third, the only one whose index
    // equals advancedMember.
    for (const auto& [index, skill] : group.fields())
        skills.set(skill.toInt(), index == advancedMember);
    call.lord.add(skills.path + ".skillAdvanced", 1);
}

void raiseSkill(Call& call)
{
    const SkillSet skills(call, call.info["playerID"]);
    const int skill = call.info["skillID"].toInt();
    const auto path = skills.path + ".skillDetail." + keyOf("s", skill) + ".level";
    const int level = call.lord[path].toInt();
    require(skills.has(skill) && skills.row(skill)["levelup"].toInt() > 0 && level < highestSkillLevel,
        "这项技能不能再提升了");
    // The entry at the present level is the price of reaching the next one. As level 8 is the
    // highest, entries 0 to 7 are used.
    call.lord.takeProps(skills.table["levelupPropID"], skills.table["levelupPropNum"][level].toInt());
    call.lord.set(path, level + 1);
}

void forgetSkill(Call& call)
{
    const SkillSet skills(call, call.info["genID"]);
    const int skill = call.info["skillID"].toInt();
    require(skills.has(skill) && skills.row(skill)["type"].toInt() != 0, "他没有可以遗忘的这项技能");
    call.lord.pay(Goods::ofCost(call.world.pubinfo()["forgetSkillCost"].toInt()));
    // Clears just the ownership; a level that raiseSkill stored under skillDetail is not touched
    // here.
    skills.set(skill, false);
}

// Has to run before the handlers below are called, as they depend on its rows.
const OnWorldBegin skillTable { &describeSkills };
const Replies skillReplies { {
    { game::BusinessType::SkillLearn, &learnSkill },
    { game::BusinessType::SkillLearnBase, &learnBasicSkill },
    { game::BusinessType::SkillRefresh, &refreshSkill },
    { game::BusinessType::SkillAdvance, &advanceSkill },
    { game::BusinessType::SkillLevelup, &raiseSkill },
    { game::BusinessType::SkillForget, &forgetSkill },
} };

}

}
