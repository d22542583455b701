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
    std::string count; // attempts used and allowed; for a guild boss, the guild that may fight it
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
    double now = 0; // the server's seconds
    std::string cityKey;
    bool isGuildView = false;
    Value player; // the root of the player's record
    Value cities; // the player's cities by key
    Value attempts; // the key is "s" followed by the activity's id
    Value ranking; // the best guilds
    Value cityRows;
    Value generalRows;

    /** The kinds that have listed activities, in tab order. */
    std::vector<ActivityKind> select(const Value& table) const;
    /** Moves the leading activities that have no attempts left today to the end. */
    void rotate(std::vector<Value>& activities) const;
    ActivityTerms termsOf(const Value& activity) const;
    /** Why the player can't start the challenge; empty if it can start. */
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
