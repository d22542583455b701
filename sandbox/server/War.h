#pragma once

#include "Replies.h"

/** Fights. A lord has one at most, which waits for him until he has reported its end. */
namespace sandbox {

/** A member of a side, with what his equipment, skills and followers make of him. */
Value fighterOf(const Lord& lord, const Value& key, const Value& general);
/** The city's own troops, who come last. */
Value garrisonOf(const World& world, const Value& city);
/** Generals of the computer who exist for this fight only. */
std::vector<Value> strangers(const Lord& lord, const std::vector<Value>& ids, int level);

struct WarPlan {
    std::string kind; // tells the files of `OnWarEnd` whose war it is
    Value details = record(); // whatever they need then
    std::vector<Value> attackers = {};
    std::vector<Value> defenders = {};
    Value options = record(); // fields of the war object, such as "alwaysAuto"
};

/** Gives the war object. */
Value beginWar(Lord& lord, const WarPlan& plan);
/** The war object as it stood at the last report; absent without a war. */
Value runningWar(const Lord& lord);
/** Takes in a report from the middle of the war, from where a game that starts anew goes on. */
void keepProgress(Lord& lord, const Value& report);

struct WarResult {
    std::string kind;
    Value details;
    bool isWon;
    std::vector<Field> lives; // what is left to each attacker, by his key
};

/** Ends the war by its last report. Refuses one that doesn't fit it. */
WarResult endWar(Lord& lord, const Value& report);

/** Hands out what a war of the own kind has brought. It comes once for each war. */
using OnWarEnd = Hook<struct WarEnded, Call&, const WarResult&>;

// For wars of generals who march.

/** The keys of "attackgidarr". Refuses unless all of them can march from one city, and the lord can pay the march. */
std::vector<Value> marchingGenerals(const Call& call);
bool areNeighbours(const World& world, const Value& city, const Value& other);
/** Pays the march and gives its members. */
std::vector<Value> march(Lord& lord, const std::vector<Value>& keys);
/** The attackers keep their wounds and learn from the fight. */
void returnFromWar(Lord& lord, const WarResult& result, int experience);
/** Lays out so many of these props for the winner to draw from. */
void dealCards(Lord& lord, const Value& props, int count);

}
