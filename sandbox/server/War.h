#pragma once

#include "Replies.h"

/** Wars (duels). A lord has at most one, and it stays open until the client reports its end. */
namespace sandbox {

/** A general as a member of a team, with the bonuses of equipment, skills and followers. */
Value fighterOf(const Lord& lord, const Value& key, const Value& general);
/** The city's garrison as a member of a team. It fights last. */
Value garrisonOf(const World& world, const Value& city);
/** Computer generals who exist only for this fight. */
std::vector<Value> strangers(const Lord& lord, const std::vector<Value>& ids, int level);

struct WarPlan {
    std::string kind; // tells the `OnWarEnd` hooks which of them is responsible
    Value details = record(); // passed on to those hooks
    std::vector<Value> attackers = {};
    std::vector<Value> defenders = {};
    Value options = record(); // fields of the war object, such as "alwaysAuto"
};

/** Returns the war object for the client. */
Value beginWar(Lord& lord, const WarPlan& plan);
/** The war object as of the last report; absent if the lord has no war. */
Value runningWar(const Lord& lord);
/** Stores an interim report, so that a restarted client can resume the war from there. */
void keepProgress(Lord& lord, const Value& report);

struct WarResult {
    std::string kind;
    Value details;
    bool isWon;
    std::vector<Field> lives; // each attacker's remaining life, by key
};

/** Ends the war with its final report. Refuses a report that doesn't match the war. */
WarResult endWar(Lord& lord, const Value& report);

constexpr auto lootPath = "server.loot"; // what the last win has brought, as a text that is told with its cards

/** Called once when a war ends. Each hook checks `kind`, and gives the rewards for its own kind of war. */
using OnWarEnd = Hook<struct WarEnded, Call&, const WarResult&>;

// The following are for wars in which generals march out of a city.

/** The keys of "attackgidarr". Refuses unless all of them can march from one city, and the lord can pay the march. */
std::vector<Value> marchingGenerals(const Call& call);
bool areNeighbours(const World& world, const Value& city, const Value& other);
/** Pays for the march, and returns the generals as members of a team. */
std::vector<Value> march(Lord& lord, const std::vector<Value>& keys);
/** Stores the attackers' remaining life, and gives them experience and merit. */
void returnFromWar(Lord& lord, const WarResult& result, int experience);
/** Picks `count` of these props as the reward cards that the winner draws from. */
void dealCards(Lord& lord, const Value& props, int count);

}
