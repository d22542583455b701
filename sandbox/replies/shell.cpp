/*
 * Answers the client's basic requests: parts of a lord's tree, the tables with their versions, and
 * the regular heartbeat. Requested paths are cut out of the tree and rebuilt in the answer at the
 * same places, so the client can merge them into its own copy. Tables carry a version computed
 * from their content, the same in giveTable and giveTableVersions, by which outdated ones can be
 * told.
 */
#include "server/Generals.h"
#include "server/Replies.h"

#include "app/BusinessType.h"
#include "runtime/data/Json.h"
#include "services/Split.h"

#include <span>

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;
using game::BaseFun::split;

/** Copies the node at `path` into the answer, at the same path. */
void giveNode(const Value& answer, const Value& tree, std::span<const std::string> path)
{
    // A path that leads nowhere adds no value, though records made on the way to it remain.
    const auto node = tree[path.front()];
    if (node.isAbsent())
        return;
    if (path.size() == 1) {
        answer.set(path.front(), node);
        return;
    }
    // An existing record is kept, so that two paths with a common beginning, such as "1|a" and
    // "1|b", end up side by side.
    if (!answer.has(path.front()))
        answer.set(path.front(), record());
    giveNode(answer[path.front()], node, path.subspan(1));
}

/** Paths are written "root|" or "root|key.key". The uid "-1" means the sender. */
void givePlayer(Call& call)
{
    const auto uid = call.info["uid"];
    const auto player = (!uid || uid == "-1" ? call.lord : call.world.knownLord(uid)).tree;
    const auto nodes = record();
    for (const auto& entry : call.info["p"].items()) {
        // The entry "1|citys.5" becomes the path 1, citys, 5, and "8|" becomes just 8, the whole
        // root.
        const auto rootAndRest = split(entry.toText(), '|');
        std::vector<std::string> path { rootAndRest.front() };
        if (rootAndRest.size() > 1 && !rootAndRest[1].empty())
            for (const auto& key : split(rootAndRest[1], '.'))
                path.push_back(key);
        // The "server" root holds the sandbox's own notes, such as the products of running jobs,
        // and isn't handed out.
        if (path.front() != "server")
            giveNode(nodes, player, path);
    }
    call.answer(nodes);
    call.reply.set("timestamp", nowInMilliseconds());
}

/** A hash of the content, so that clients never keep an outdated table. */
int versionOf(const Value& table) { return 1 + std::hash<std::string>()(writeJson(table)) % 1000000000; }

void giveTable(Call& call)
{
    const auto tables = record();
    for (const auto& entry : call.info["p"].items()) {
        const auto name = split(entry.toText(), '|').front();
        const auto content = call.world.tables[name];
        if (content.isAbsent())
            continue;
        // The version is taken from the content alone, before "finished" and "ver" join it.
        // Hashing the merged record would give a number that giveTableVersions doesn't report.
        const auto table = record({ { "finished", 1 }, { "ver", versionOf(content) } });
        merge(table, content);
        tables.set(name, table);
    }
    call.answer(tables);
}

void giveTableVersions(Call& call)
{
    const auto versions = list();
    for (const auto& [name, table] : call.world.tables.fields())
        versions.push(name.toText() + '|' + std::to_string(versionOf(table)));
    call.answer(record({ { "cfgVerArr", versions } }));
}

void giveHeartbeat(Call& call)
{
    const auto times = record();
    for (const auto& [key, city] : call.lord["1.citys"].fields())
        times.set(key, record({ { "timeRe", city["timeRe"] } }));
    // Counts generals who have work assigned and no time left on it; idle ones have workType 0 and
    // must not be counted.
    const auto finished = std::ranges::count_if(call.lord.ownGenerals(), [](const Field& general) {
        return general.value["workType"].toInt() != 0 && workTimeLeft(general.value) <= 0;
    });
    call.answer(times);
    call.reply.set("timestamp", nowInMilliseconds());
    // A lord without activities gets an explicit null, so the key is there in either case.
    call.reply.set("activities", call.lord["activities"].otherwise(nullptr));
    call.reply.set("numbs", record({ { "msgNumber", 0 }, { "workFinishMan", finished } }));
    // Runs last, when the reply already holds everything set above.
    OnHeartbeat::run(call);
}

std::string thanks(World&, const Value&) { return "ok"; }

// Statistics are accepted and dropped: the handler is empty, and the two pages get a fixed "ok"
// whatever was sent.
const Replies shell {
    {
        { BusinessType::GETINFO_USER, &givePlayer },
        { BusinessType::GETINFO_CFG, &giveTable },
        { BusinessType::GET_ALLCFGVER, &giveTableVersions },
        { BusinessType::GET_CITY_TIME, &giveHeartbeat },
        { BusinessType::Statistics, [](Call&) {} },
    },
    { { "tongjisome.php", &thanks }, { "trade.php", &thanks } },
};

}

}
