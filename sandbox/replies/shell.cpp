#include "server/Replies.h"

#include "app/BusinessType.h"
#include "runtime/data/Json.h"
#include "services/Split.h"

#include <span>

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;
using game::BaseFun::split;

/** Puts the node at this path into the answer, below all that stands above it in the tree. */
void giveNode(const Value& answer, const Value& tree, std::span<const std::string> path)
{
    const auto node = tree[path.front()];
    if (node.isAbsent())
        return;
    if (path.size() == 1) {
        answer.set(path.front(), node);
        return;
    }
    if (!answer.has(path.front()))
        answer.set(path.front(), record());
    giveNode(answer[path.front()], node, path.subspan(1));
}

/** Paths are written "root|" or "root|key.key". */
Value givePlayer(World& world, const Question& question)
{
    const auto player = world.player(question.info["uid"].otherwise(question.uid).toText());
    const auto nodes = record();
    for (const auto& entry : question.info["p"].items()) {
        const auto rootAndRest = split(entry.toText(), '|');
        std::vector<std::string> path { rootAndRest.front() };
        if (rootAndRest.size() > 1 && !rootAndRest[1].empty())
            for (const auto& key : split(rootAndRest[1], '.'))
                path.push_back(key);
        giveNode(nodes, player, path);
    }
    return record({ { "returndata", nodes }, { "timestamp", World::time() } });
}

/** Grows out of the content, so that no game keeps an old table. */
int versionOf(const Value& table) { return 1 + std::hash<std::string>()(writeJson(table)) % 1000000000; }

Value giveTable(World& world, const Question& question)
{
    const auto tables = record();
    for (const auto& entry : question.info["p"].items()) {
        const auto name = split(entry.toText(), '|').front();
        const auto content = world.tables[name];
        if (content.isAbsent())
            continue;
        const auto table = record({ { "finished", 1 }, { "ver", versionOf(content) } });
        merge(table, content);
        tables.set(name, table);
    }
    return record({ { "returndata", tables } });
}

Value giveTableVersions(World& world, const Question&)
{
    const auto versions = list();
    for (const auto& [name, table] : world.tables.fields())
        versions.push(name.toText() + '|' + std::to_string(versionOf(table)));
    return record({ { "returndata", record({ { "cfgVerArr", versions } }) } });
}

Value giveHeartbeat(World& world, const Question& question)
{
    const auto player = world.player(question.uid);
    const auto times = record();
    for (const auto& [key, city] : player["1"]["citys"].fields())
        times.set(key, record({ { "timeRe", city["timeRe"] } }));
    return record({ { "returndata", times }, { "timestamp", World::time() },
        { "activities", player["activities"].otherwise(nullptr) },
        { "numbs", record({ { "msgNumber", 0 }, { "workFinishMan", 0 } }) } });
}

std::string thanks(World&, const Value&) { return "ok"; }

const Replies shell {
    {
        { BusinessType::GETINFO_USER, &givePlayer },
        { BusinessType::GETINFO_CFG, &giveTable },
        { BusinessType::GET_ALLCFGVER, &giveTableVersions },
        { BusinessType::GET_CITY_TIME, &giveHeartbeat },
        { BusinessType::Statistics, [](World&, const Question&) { return record(); } },
    },
    { { "tongjisome.php", &thanks }, { "trade.php", &thanks } },
};

}

}
