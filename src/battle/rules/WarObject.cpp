/*
 * Reads the server's battle description into teams and members, then answers who can fight, who
 * enters next and which random number comes next. The members hold the same records as the war
 * object, so changes made through them end up there. Some const methods write to those records
 * too: getLoopfps sets a default, getNewFightMem counts entrances and getWarRndNum moves on in the
 * random string. Calling the last one an extra time shifts all later draws.
 */
#include "WarObject.h"

namespace game {

namespace {

/** Reads a count, limited to the number of fields of the record, since each counted item is one of them. */
int countIn(const Value& holder, const char* key)
{
    return holder.isRecord() ? std::clamp(holder[key].toInt(), 0, static_cast<int>(holder.size())) : 0;
}

Value recordIn(const Value& holder, const std::string& word, int number)
{
    const auto found = holder[word + std::to_string(number)];
    // The substitute is not stored in the holder, so nothing written to it appears in the war
    // object.
    return found.isRecord() ? found : record();
}

bool isDigit(char letter) { return letter >= '0' && letter <= '9'; }

}

WarObject::WarObject(const Value& warObj)
    : data(warObj.isRecord() ? warObj : record())
{
    const auto teamObj = data["teamObj"];
    for (int team = 0; team < countIn(teamObj, "teamNum"); ++team)
        addTeam(recordIn(teamObj, "t", team));
    data.set("banner", teamObj["t0"]["banner"]);
}

void WarObject::addTeam(const Value& teamObj)
{
    Team team { teamObj, {} };
    for (int index = 0; index < countIn(teamObj, "memNum"); ++index) {
        // The team is appended only at the end, so teamNum() is still its own index here.
        const DuelMember member { teamNum(), index, recordIn(teamObj, "memStart", index),
            recordIn(teamObj, "memNow", index) };
        member.nowObj.set("banner", teamObj["banner"]);
        member.nowObj.set("gid", member.startObj["gid"]);
        // Also covers a member without a current record: his life reads as 0, so he is out from
        // the start.
        if (member.nowObj["life"].toNumber() <= 0)
            member.nowObj.set("type", int(DuelMember::out));
        team.members.push_back(member);
    }
    teams.push_back(std::move(team));
}

int WarObject::getLoopfps() const
{
    if (!data.has("loopfps"))
        data.set("loopfps", 1);
    return data["loopfps"].toInt();
}

bool WarObject::hasFighterAlive(int team) const
{
    return std::ranges::any_of(members(team), [](const auto& member) { return !member.is(DuelMember::out); });
}

int WarObject::getFastestSpeed() const
{
    // Uses the starting values, so changes of speed during the duel have no influence.
    int fastest = 0;
    for (const auto& team : teams)
        for (const auto& member : team.members)
            fastest = std::max(fastest, member.startObj["speed"].toInt());
    return fastest;
}

int WarObject::getNewFightMem(int team, bool countOut, bool preferCurrent) const
{
    const auto outTimes = [](const DuelMember& member) { return member.nowObj["outTimes"].toNumber(); };
    const DuelMember* next = nullptr;
    for (const auto& member : members(team)) {
        const bool isFighting = member.is(DuelMember::fighting);
        // A current fighter is returned without raising his "outTimes".
        if (isFighting && preferCurrent)
            return member.memIndex;
        // The strict comparison keeps the first of equals: with counts of 1, 0 and 0, the second
        // member is chosen. Raising his count afterwards makes the members take turns.
        if ((isFighting || member.is(DuelMember::waiting)) && (!next || outTimes(member) < outTimes(*next)))
            next = &member;
    }
    if (!next)
        return -1;
    if (countOut)
        next->nowObj.set("outTimes", outTimes(*next) + 1);
    return next->memIndex;
}

int WarObject::getWarRndNum() const
{
    const auto digits = data["rndStr"].toText();
    const std::size_t index = std::max(data["rndIndex"].toInt(), 0);
    data.set("rndIndex", index + 1);
    // The index has moved on even when there are no digits. Returning here also avoids a division
    // by zero below.
    if (digits.empty())
        return 0;
    // With each pass through the string, the second digit is taken one position further from the first.
    const auto position = index % digits.size(), passes = index / digits.size();
    // With "4719", index 0 gives 47 and index 3 wraps round to 94. Index 4 starts the second pass
    // and gives 41 instead of 47.
    const char tens = digits[position], ones = digits[(position + 1 + passes) % digits.size()];
    return isDigit(tens) && isDigit(ones) ? (tens - '0') * 10 + (ones - '0') : 0;
}

}
