#include "fiveElements.h"

namespace game {

namespace {

/** A city's own troops neither cause nor receive element effects. */
std::optional<int> workingElement(const DuelMember& member)
{
    return member.startObj["id"] == -1 ? std::nullopt : elementOf(member);
}

void changeAblility(const Value& nowObj, double factor)
{
    for (const auto* ability : { "attack", "defense", "speed" })
        nowObj.set(ability, Value(nowObj[ability].toNumber() * factor).toInt());
}

struct Relation {
    const char* type;
    const char* mark; // flag that is set in `nowObj` once the effect has been applied
    int reportedMark; // the same as a bit of "caseAffect", which the reports hold, for a duel that is resumed
    const char* table; // list in `pubinfo`: for each element, the element that it affects
    int sign;
};

constexpr auto reportedMarks = "caseAffect";
constexpr Relation overcoming { "down", "caseAffectDown", 1, "fiveEleGramArr", -1 };
constexpr Relation feeding { "up", "caseAffectUp", 2, "fiveEleBornArr", 1 };

}

std::optional<int> elementOf(const DuelMember& member)
{
    const auto attribute = member.startObj["attribute"];
    if (!attribute && attribute.kind() != Value::Kind::number)
        return {};
    return attribute.toInt();
}

std::vector<ElementEffect> applyElementEffects(const Duel& duel, const DuelMember& fighter)
{
    std::vector<ElementEffect> effects;
    const auto own = workingElement(fighter);
    if (!own)
        return effects;
    const auto workFrom = [&](const DuelMember& other, const Relation& relation) {
        const auto element = workingElement(other);
        const int reported = fighter.nowObj[reportedMarks].toInt();
        if (!element || duel.pubinfo[relation.table][*element] != *own || fighter.nowObj[relation.mark].toInt() != 0
            || (reported & relation.reportedMark) != 0)
            return;
        fighter.nowObj.set(relation.mark, 1);
        fighter.nowObj.set(reportedMarks, reported | relation.reportedMark);
        changeAblility(fighter.nowObj, 1 + relation.sign * duel.pubinfo["warAttChangePer"].toNumber());
        effects.push_back({ relation.type, *own, *element, fighter, other });
    };
    for (const auto& other : duel.nowFightArr)
        if (other.teamIndex != fighter.teamIndex)
            workFrom(other, overcoming);
    for (const auto& mate : duel.war.members(fighter.teamIndex))
        if (mate.memIndex != fighter.memIndex && !mate.is(DuelMember::out))
            workFrom(mate, feeding);
    return effects;
}

}
