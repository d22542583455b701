#pragma once

#include "Replies.h"

#include "words/codes.h"

namespace sandbox {

// Guilds are stored in `world.shared["guilds"]` by id. A lord's membership is copied to "0.group" in the lord's tree.

namespace GuildPost = game::GuildPost;

/** The national power of the lord who owns this tree. */
double nationalPower(const Value& tree);

inline Value allGuilds(const World& world) { return world.shared["guilds"]; }
Value makeGuild(const std::string& id, const std::string& name);
Value makeMember(int post);
int memberLimit(const Value& guild);
std::string leaderOf(const Value& guild);

/** Updates the lord's "0.group" from the guild's record. An absent guild means no membership. */
void updateMembership(Lord& lord, const Value& guild);
/** `text` is plain text, and is escaped here. */
void addToLog(const Value& guild, const std::string& text);

/** The guild that a lord belongs to; absent without one. */
Value guildOf(const Lord& lord);
/** The id, name and value of the guild with the highest "gongxian" (contribution) or "huoyue" (activity). */
Value bestGuild(World& world, const char* figure);
/** The multiplier for a fight's experience, from the guild's rank and any double experience that it has bought. */
double guildExperienceFactor(const Lord& lord);
/** Adds a plunder to the scores that the two lords' guilds keep against each other. */
void scorePlunder(const Lord& winner, const Lord& loser);

/** The guild's row in the list of all guilds. */
Value guildEntry(World& world, const Value& guild);
/** The guild's full record, as the client shows it. */
Value guildRecord(World& world, const Value& guild);

}
