/*
 * Builds the records of generals from their configuration rows and changes them when equipment or
 * followers are returned. A record holds its followers only as ids with a few figures; a
 * follower's full record may be kept apart, under followerPath in the lord's "server" branch.
 * makeGeneral and makeFollowers call each other, and the recursion ends because makeGeneral asks
 * only for empty groups. dismissFollower turns the last follower of a group back into a general of
 * the lord.
 */
#include "Generals.h"

#include "runtime/data/Json.h"
#include "services/GeneralStats.h"

namespace sandbox {

namespace {

// Pairs each attribute of a general's record with the configuration column that holds its highest
// value.
constexpr std::pair<const char*, const char*> figures[] { { "attack", "maxatk" }, { "defense", "maxdfs" },
    { "speed", "maxspd" } };

// The fields that start the same for every new general. An id of -1 marks an empty slot, as
// returnEquipment leaves it.
constexpr auto beginner = R"({
    "gtype": 0, "unem": 0, "masterID": "-1", "urplus": 0, "isAtt": 0, "workType": 0,
    "props0": { "id": -1, "ppp": 0 }, "props1": { "id": -1, "ppp": 0 },
    "props2": { "id": -1, "ppp": 0 }, "props3": { "id": -1, "ppp": 0 },
    "wochong": { "liNum": 0, "li0id": -1 }, "possessed": { "type": 0, "level": 0 },
    "possessed_prop": { "type": 0, "level": 0 }, "imking": 0,
    "invalidSkill": [0, 0], "skillDetail": {}, "skillAdvanced": 0, "talentLevel": 0,
    "protectWar": 0, "protectWarForver": 0, "bearestTimes": 0,
    "attPcRecentTimes": 0, "attPcRecentTime": "2000-01-01 00:00:00",
    "attotherNew": 0, "attotherNewtime": "2000-01-01 00:00:00",
    "eatFruitNum": 0, "eatFruitTime": "2000-01-01 00:00:00", "eatDanNum": 0, "eatDanTime": "2000-01-01 00:00:00"
})";

/** The basic skills, and one more for every eight levels. */
Value skillsOf(const World& world, int id, int level)
{
    // Each skill number sets one bit, so a skill that is chosen twice counts once.
    int bits = 0;
    for (const auto& skill : world.sample["basicSkills"].items())
        bits |= 1 << skill.toInt();
    const auto others = world.sample["otherSkills"];
    // The loop includes its upper limit, so level 0 gives one other skill, level 8 two, and level
    // 16 or more three. The id shifts the start: with four others, id 10 at level 16 takes the
    // indexes 2, 3 and 0. The list must not be empty, because its size is the divisor.
    for (int count = 0; count <= std::min(level / 8, 2); ++count)
        bits |= 1 << others[(id + count) % others.size()].toInt();
    return list({ bits, 0 });
}

}

Value makeGeneral(const World& world, int id, int level, int cityId)
{
    const auto row = world.general(id), pubinfo = world.pubinfo();
    const int post = level / 2;
    const auto life = pubinfo["offMaxLife"][post];
    // Parsed anew for each general, because the record is then changed in place and must not be
    // shared.
    const auto general = readJson(beginner);
    fillUp(general,
        record({ { "id", id }, { "cityID", cityId }, { "level", level }, { "exp", pubinfo["levelExp"][level] },
            { "post", post }, { "mer", level * level * 20 }, { "loyalty", row["loyalty"] }, { "life", life },
            { "maxLife", life }, { "skill", skillsOf(world, id, level) } }));
    // Integer division rounds down to a multiple of 5: a highest value of 803 at level 10 gives
    // 803 * 50 / 500 = 80, times 5 = 400. Level 60 reaches the full value, apart from the
    // rounding.
    for (const auto& [present, most] : figures)
        general.set(present, row[most].toInt() * (40 + level) / 500 * 5);
    general.set("lieutenant", makeFollowers(world, {}, 2));
    for (const auto& [group, slots] :
        { std::pair("piangiang", "pianjiangMaxNum"), { "wife", "wifeMaxNum" }, { "smallwife", "smallWifeMaxNum" } })
        general.set(group, makeFollowers(world, {}, pubinfo[slots].toInt()));
    return general;
}

// `ids` must not be longer than `slots`, because liNum counts all ids while only `slots` entries
// are written. Empty slots get the id -1.
Value makeFollowers(const World& world, const std::vector<int>& ids, int slots)
{
    const auto followers = record({ { "liNum", ids.size() } });
    for (int slot = 0; slot < slots; ++slot) {
        const bool isFilled = slot < std::ssize(ids);
        followers.set("li" + std::to_string(slot) + "id", isFilled ? ids[slot] : -1);
        if (!isFilled)
            continue;
        // Made at level 0, so the follower brings 40 percent of his highest figures, rounded down.
        const auto follower = makeGeneral(world, ids[slot]), brought = record({ { "mer", follower["mer"] } });
        for (const auto& [present, most] : figures)
            brought.set(present, follower[present]);
        followers.set(keyOf("b", slot), brought);
    }
    return followers;
}

std::string nameOf(const World& world, const Value& general)
{
    const auto row = world.general(general["id"]);
    return row["x"].toText() + row["m"].toText();
}

int qualityOf(const Value& row)
{
    // The three highest values decide: a sum of 899 gives 2 - 2 = 0, 900 gives 1, and 1800 or more
    // gives 4.
    int sum = 0;
    for (const auto& [present, most] : figures)
        sum += row[most].toInt();
    return std::clamp(sum / 300 - 2, 0, 4);
}

bool canFight(const World& world, const Value& general)
{
    return world.general(general["id"])["styleRes"].toInt() != -1;
}

Value attributeLimits(const World& world, const Value& general)
{
    const auto pubinfo = world.pubinfo();
    return game::BaseFun::GetLigenData(
        general, world.tables["generalConProp"], pubinfo["genAddAssistantPer"].toNumber(), pubinfo);
}

// Writes to the record itself and not through lord.set, which suits a detached copy such as
// Lord::removeGeneral returns. Emptying the slots keeps a second call from giving the props again.
void returnEquipment(Lord& lord, const Value& general)
{
    for (const auto* slot : { "props0", "props1", "props2", "props3" }) {
        if (numberOf(general[slot]["id"]) > 0)
            lord.giveProps(general[slot]["id"]);
        general[slot].set("id", -1);
    }
    for (const auto& [field, prop] : amulets) {
        if (general[field].toInt() == 1)
            lord.giveProps(prop);
        general.set(field, 0);
    }
}

// For general 5000 and the first lieutenant this is "server.followers.g5000.lieutenant0".
std::string followerPath(const Value& gid, const std::string& group, int slot)
{
    return "server.followers." + keyOf("g", gid) + '.' + keyOf(group, slot);
}

// The group must have a follower, since an liNum of 0 would give slot -1; removeGeneral checks
// this before each call. Taking the last slot leaves the others without a gap.
void dismissFollower(Lord& lord, const Value& gid, const std::string& group)
{
    const auto general = lord.general(gid), followers = general[group];
    const int slot = followers["liNum"].toInt() - 1;
    const auto idField = keyOf("li", slot) + "id", path = followerPath(gid, group, slot);
    // A follower without a kept record, such as one from makeFollowers, is made new at level 0.
    // The copy is taken before the kept record is removed below.
    const auto follower = copyOf(lord[path].otherwise(makeGeneral(lord.world, followers[idField].toInt())));
    // He rejoins in the city of the general whom he followed.
    merge(follower, record({ { "cityID", general["cityID"] }, { "isAtt", 0 } }));
    lord.addGeneral(follower);
    lord.remove(path);
    lord.change(generalPath(gid) + '.' + group, { { "liNum", slot }, { idField, -1 } });
}

Seconds workTimeLeft(const Value& general)
{
    const auto work = general["workObj"];
    // Work of 60 seconds that began 100 seconds ago gives -40.
    return secondsOf(work["starttime"]) + work["needtime"].toInt() - now();
}

}
