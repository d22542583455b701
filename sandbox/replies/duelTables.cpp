#include "server/Replies.h"

#include "battle/rules/defaults.h"

namespace sandbox {

namespace {

/** Duels use the skills and settings that are delivered with the game, unless the world's files override them. */
void addDuelTables(World& world)
{
    const auto skills = game::DuelDefaults::fightParObj();
    skills.erase("ver"); // the server computes its own versions
    merge(skills, world.tables["fightParObj"]);
    world.tables.set("fightParObj", skills);
    for (const auto& [key, value] : game::DuelDefaults::pubinfo().fields())
        if (!world.tables["pubinfo"].has(key) && key != "ver" && key != "finished")
            world.tables["pubinfo"].set(key, value);
}

const OnWorldBegin duelTables { &addDuelTables };

}

}
