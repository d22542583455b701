/*
 * Keeps the guilds' records and computes the figures shown for them. Sums, power and rank are not
 * stored but worked out from the member list and the members' own trees whenever they are asked
 * for, so a rank goes through the members of all guilds. guildEntry makes the short row, and
 * guildRecord adds it to a copy of the full record. The guild's record is the source for a lord's
 * "0.group", so change the guild first and then call updateMembership.
 */
#include "Guilds.h"

#include "runtime/text/Markup.h"

namespace sandbox {

double nationalPower(const Value& tree)
{
    const auto profile = tree["4"];
    // A stored nationalPower takes precedence. Otherwise 30 general levels and 2 cities give 30 +
    // 100 * 2 = 230, from the totals that Lord::recount keeps.
    return profile["nationalPower"].toNumber(profile["genTotalLv"].toNumber() + 100 * profile["getCityNum"].toNumber());
}

namespace {

constexpr std::size_t longestLog = 50;

/** Absent for an unknown lord: the sample guilds list the first player before that account is registered. */
Value treeOf(World& world, const Value& uid) { return world.knows(uid.toText()) ? world.knownLord(uid).tree : Value(); }

std::string lordsName(World& world, const Value& uid) { return decoded(treeOf(world, uid)["4"]["nickName"]); }

double powerOf(World& world, const Value& guild)
{
    double power = 0;
    for (const auto& member : guild["member"].fields())
        power += nationalPower(treeOf(world, member.name));
    return power;
}

double sumOf(const Value& guild, const char* field)
{
    double sum = 0;
    for (const auto& member : guild["member"].fields())
        sum += member.value[field].toNumber();
    return sum;
}

/** From 1, by national power. */
int rankOf(World& world, const Value& guild)
{
    // Only strictly stronger guilds count, so the guild never counts itself and equals share a
    // rank: powers of 900, 700, 700 and 400 rank 1, 2, 2 and 4.
    const double power = powerOf(world, guild);
    const auto isStronger = [&](const Field& other) { return powerOf(world, other.value) > power; };
    return 1 + static_cast<int>(std::ranges::count_if(allGuilds(world).fields(), isStronger));
}

void addToScore(const Value& guild, const Value& enemy, int points)
{
    // A first plunder between two guilds starts from 0, because a missing score reads as 0.
    const int score = guild["battleInfo"][enemy["id"]]["score"].toInt() + points;
    merge(guild, record({ { "battleInfo", record({ { enemy["id"], record({ { "score", score } }) } }) } }));
}

Value applicantRecord(World& world, const Value& uid, const Value& application)
{
    // The lord's current figures go into a copy, so the stored application stays as it was.
    const auto tree = treeOf(world, uid), applicant = copyOf(application);
    merge(applicant,
        record({ { "name", lordsName(world, uid) }, { "nationalPower", nationalPower(tree) },
            { "vip", tree["0"]["vipLevel"] }, { "isTwo", tree["0"]["isTwo"] },
            { "getCityNum", tree["4"]["getCityNum"] } }));
    if (const auto capacities = world.pubinfo()["canOwnCityNumArr"])
        applicant.set("canOwnCityNumArr", capacities);
    return applicant;
}

}

// The new guild has no members, so leaderOf returns "" until a member with the leader's post is
// added.
Value makeGuild(const std::string& id, const std::string& name)
{
    return record({ { "id", id }, { "gangName", name }, { "level", 1 }, { "integrated", 0 }, { "bulletin", "" },
        { "desc", "" }, { "member", record() }, { "requestlist", record() }, { "log", list() } });
}

Value makeMember(int post)
{
    return record({ { "post", post }, { "seenAt", now() }, { "huoyue", 0 }, { "contri", 0 }, { "totalcontri", 0 } });
}

// Level 1 allows 20 members, and each further level 5 more.
int memberLimit(const Value& guild) { return 15 + 5 * guild["level"].toInt(); }

std::string leaderOf(const Value& guild)
{
    for (const auto& [uid, member] : guild["member"].fields())
        if (member["post"] == GuildPost::leader)
            return uid.toText();
    return "";
}

void updateMembership(Lord& lord, const Value& guild)
{
    // Rebuilt from the request lists of all guilds, so an application that a guild has removed
    // also disappears from the lord's list.
    const auto applications = list();
    for (const auto& [id, other] : allGuilds(lord.world).fields())
        if (other["requestlist"][lord.uid])
            applications.push(record({ { "groupID", id } }));
    // The post is read from the guild's member list, so a new member must be in it before this
    // call. Without membership it becomes 0.
    lord.change("0.group",
        { { "groupID", guild["id"].otherwise("") }, { "groupName", guild["gangName"].otherwise("") },
            { "post", guild["member"][lord.uid]["post"].toInt() }, { "requestlist", applications } });
}

void addToLog(const Value& guild, const std::string& text)
{
    auto entries = guild["log"].items();
    // The newest entry comes first, so the resize below cuts off the oldest.
    entries.insert(entries.begin(), record({ { "text", escaped(text) }, { "time", now() } }));
    // The minimum keeps a short log from being padded with blank entries.
    entries.resize(std::min(entries.size(), longestLog));
    guild.set("log", list(entries));
}

Value guildOf(const Lord& lord) { return allGuilds(lord.world)[lord["0.group.groupID"]]; }

// `figure` must be a field of guildEntry.
Value bestGuild(World& world, const char* figure)
{
    Value best;
    // Starts from an absent best, which reads as 0, so a guild must have more than 0 to win and
    // the result stays absent if none has. Of equal guilds the first one stays.
    for (const auto& [id, guild] : allGuilds(world).fields())
        if (const auto value = guildEntry(world, guild)[figure]; value.toNumber() > best["value"].toNumber())
            best = record({ { "groupID", id }, { "groupName", guild["gangName"] }, { "value", value } });
    return best;
}

double guildExperienceFactor(const Lord& lord)
{
    const auto guild = guildOf(lord);
    if (!guild)
        return 1;
    // Ranks start at 1 and the table at 0.
    const auto percent = lord.world.tables["group"]["addExp"][rankOf(lord.world, guild) - 1];
    // expDouble is the time when the doubling ends. With 20 percent for the rank, the factor is
    // 1.2, or 2.4 until that time has come.
    return (1 + percent.toNumber() / 100) * (hasCome(guild["expDouble"]) ? 1 : 2);
}

void scorePlunder(const Lord& winner, const Lord& loser)
{
    constexpr int points = 100;
    const auto own = guildOf(winner), other = guildOf(loser);
    // A plunder between members of one guild, or with a lord who has no guild, leaves the scores
    // alone.
    if (!own || !other || own.same(other))
        return;
    addToScore(own, other, points);
    addToScore(other, own, -points);
}

Value guildEntry(World& world, const Value& guild)
{
    // "gongxian" sums the members' lifetime totalcontri, not the daily contri.
    return record({ { "id", guild["id"] }, { "gangName", guild["gangName"] },
        { "bossName", lordsName(world, leaderOf(guild)) }, { "groupNationalPower", powerOf(world, guild) },
        { "huoyue", sumOf(guild, "huoyue") }, { "gongxian", sumOf(guild, "totalcontri") },
        { "membernum", guild["member"].size() }, { "maxmembernum", memberLimit(guild) } });
}

Value guildRecord(World& world, const Value& guild)
{
    // The changes below are for display only, so they go into a copy.
    const auto shown = copyOf(guild);
    merge(shown, guildEntry(world, guild));
    shown.set("grouprank", rankOf(world, guild));
    for (const auto& [uid, member] : shown["member"].fields()) {
        member.set("name", lordsName(world, uid));
        // contri counts for one day, so an amount from an earlier day is shown as 0 while the
        // stored one remains.
        if (!isToday(member["offeredAt"]))
            member.set("contri", 0);
    }
    // Goes through the stored requests and writes into the copy, so the list is not changed while
    // it is being read.
    for (const auto& [uid, application] : guild["requestlist"].fields())
        shown["requestlist"].set(uid, applicantRecord(world, uid, application));
    return shown;
}

}
