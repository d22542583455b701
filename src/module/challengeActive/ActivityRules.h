#pragma once

#include "runtime/data/Value.h"

#include <optional>

namespace game {

using namespace rt;

/** One tab of the screen. */
struct ActivityKind {
    enum Number { worldBoss = 1, boss, live, city, guildBoss };

    Number number;
    const char* tabKey;
    const char* beginOrder;
    std::vector<Value> activities = {}; // rows of the table "actWarCon"
};

/** What the screen shows of one activity, in markup, and what the player's challenge depends on. */
struct ActivityTerms {
    std::string name;
    std::string site;
    std::string time;
    std::string count; // for a guild's boss, the guild that may fight him
    std::string need;
    std::string cost;
    std::string costDetails; // only for a price in several currencies

    std::string allowedGuild; // plain text
    bool isTime = false;
    bool hasAttempts = false;
    bool isAffordable = false;
};

/** The rules of the activities, for one opening of their screen. */
struct ActivityRules {
    double now = 0; // the server's seconds at the opening
    std::string cityKey;
    bool isGuildView = false;
    Value player; // his record
    Value cities; // his cities by key
    Value attempts; // by "s" and an activity's id
    Value ranking; // the best guilds
    Value cityRows;
    Value generalRows;

    /** The kinds that have something to show, in the order of their tabs. */
    std::vector<ActivityKind> select(const Value& table) const;
    /** Moves those at the front that are used up for today to the back. */
    void rotate(std::vector<Value>& activities) const;
    ActivityTerms termsOf(const Value& activity) const;
    /** Why the player can't take up the challenge; nothing when he can. */
    std::optional<std::string> refusal(const Value& activity) const;

private:
    struct Window {
        double start;
        double end;
        bool holds(double moment) const { return moment >= start && moment <= end; }
    };

    bool isListed(const Value& activity) const;
    std::optional<Window> windowOf(const Value& activity) const;
    std::string timeText(const Value& activity) const;
    int attemptsUsed(const Value& activity) const;
    void settleCost(const Value& activity, int used, ActivityTerms& terms) const;
    std::string allowedGuild(const Value& activity) const;
};

}
