#pragma once

#include "Replies.h"

namespace sandbox {

// The guilds lie in `world.shared["guilds"]` by their ids. A lord's own tree tells of his membership in "0.group".

namespace GuildPost {
constexpr int member = 0, deputy = 1, leader = 2;
}

/** Of the lord with this tree. */
double nationalPower(const Value& tree);

inline Value allGuilds(const World& world) { return world.shared["guilds"]; }
Value makeGuild(const std::string& id, const std::string& name);
Value makeMember(int post);
int memberLimit(const Value& guild);
std::string leaderOf(const Value& guild);

/** Writes into his tree what the guild's record says of him; without a guild, that he has none. */
void tellMembership(Lord& lord, const Value& guild);
/** Takes plain text. */
void addToLog(const Value& guild, const std::string& text);

/** The guild that a lord belongs to; absent without one. */
Value guildOf(const Lord& lord);
/** Of the guild with the highest "gongxian" (contribution) or "huoyue" (activity): its id, its name and that figure. */
Value bestGuild(World& world, const char* figure);
/** By how much the rank of his guild, and the double experience that it has bought, multiply a fight's experience. */
double guildExperienceFactor(const Lord& lord);
/** Counts in the score that the guilds of two lords keep of each other. */
void scorePlunder(const Lord& winner, const Lord& loser);

/** Its line in the list of all guilds. */
Value guildEntry(World& world, const Value& guild);
/** All that the game shows of it. */
Value guildRecord(World& world, const Value& guild);

}
