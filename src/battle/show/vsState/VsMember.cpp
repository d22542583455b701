/*
 * Turns a member's war record into the plain values that the versus bar draws. The constructor
 * takes name, pictures, ids and maximum life once and then calls refresh, which rereads the rest
 * through source and can be repeated at will.
 */
#include "VsMember.h"

#include "battle/show/ClipTable.h"
#include "services/GeneralStats.h"

namespace game {

namespace {

Value latest(const DuelMember& member, const char* key)
{
    return member.nowObj.has(key) ? member.nowObj[key] : member.startObj[key];
}

std::string textOf(const Value& value) { return value == nullptr ? "" : value.toText(); }

VsMember::Ability abilityOf(const DuelMember& member, const char* key, const char* mostKey)
{
    const int now = member.nowObj[key].toInt();
    // Without a recorded maximum the present value stands in, so an ability of 80 is shown as 80
    // of 80.
    return { now, member.startObj[key].toInt(), member.startObj.has(mostKey) ? member.startObj[mostKey].toInt() : now };
}

}

VsMember::VsMember(const DuelMember& member, const Value& generalRecords)
    : source(member)
    , only("t" + std::to_string(member.teamIndex) + "m" + std::to_string(member.memIndex))
    , name(textOf(latest(member, "name")))
    , z(textOf(latest(member, "z")))
    , headPic(textOf(latest(member, "headPic")))
    , id(textOf(latest(member, "id")))
    , gid(textOf(latest(member, "gid")))
    , maxLife(latest(member, "maxLife").toInt())
{
    if (const auto row = generalRecords["g" + id])
        nameColor = BaseFun::GetGenNameColor(row).color;
    refresh();
}

void VsMember::refresh()
{
    const auto& start = source.startObj;
    life = source.nowObj["life"].toInt();
    attack = abilityOf(source, "attack", "maxAttack");
    defense = abilityOf(source, "defense", "maxDefense");
    speed = abilityOf(source, "speed", "maxSpeed");
    protection = start["protectWarForver"].toInt() ? 2 : start["protectWar"].toInt();
    intro = textOf(start["intro"]);
    // No life left outweighs the recorded type, so such a member cannot be found as the fighter.
    type = life <= 0 ? DuelMember::out : source.nowObj["type"].toInt();

    const auto given = start["attribute"];
    attribute = given.same("") ? cityAttribute : given.toInt();
    // Comparing the texts rejects whatever is not written as a plain number: null has the text ""
    // and so is no element, whatever toInt makes of it.
    const bool isElement = attribute >= 0 && attribute < elementCount && textOf(given) == std::to_string(attribute);
    element = isElement ? std::optional(attribute) : std::nullopt;
}

}
