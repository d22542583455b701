/*
 * Completes missions, repeats completed ones as sweeps for a second award, and refills the sweeps.
 * findMission turns the request's number into a task and a path under "4.taskObj"; an entry at
 * that path is what marks the mission as done. carryOutMission refuses if it exists and then
 * writes it, while sweepMission demands it. Both pay out through giveAward, and the time of the
 * last sweep tells refillSweeps when a new day has begun.
 */
#include "app/BusinessType.h"
#include "app/HelpType.h"
#include "server/Generals.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

constexpr int sweepsOfADay = 5;

/** The mission that the request names, and the path of the lord's attempts at it. */
std::pair<Value, std::string> findMission(const Call& call)
{
    const auto table = call.world.tables["task"];
    // The path is built from the position in the table, not from the task's id: a task stored as
    // the third entry, index 2, has its attempts under the key for "done" and 2.
    for (int index = 0; index < table["num"].toInt(); ++index)
        if (const auto task = table[keyOf("task", index)]; task["id"] == call.info["taskNum"])
            return { task, "4.taskObj." + keyOf("done", index) };
    refuse("没有这个任务");
}

std::string giveAward(Lord& lord, const Value& award)
{
    Goods goods;
    std::string joined;
    // Goods of all parts are summed and given once, so parts of 100 and 50 copper are reported as
    // 150. Generals are added one by one, and their arrival is told after the goods.
    for (int place = 0; place < award["num"].toInt(); ++place) {
        const auto part = award[keyOf("a", place)];
        goods.copper += part["gameMoney"].toInt();
        goods.ingots += part["userMoney"].toInt();
        goods.food += part["foods"].toInt();
        // The ids and the amounts are parallel: the key of an id also finds its amount in "num".
        for (const auto& [at, id] : part["propID"].fields())
            goods.props.push_back({ id, part["num"][at].toInt() });
        for (const auto& id : part["openGenID"].items()) {
            const auto general = makeGeneral(lord.world, id.toInt());
            lord.addGeneral(general);
            joined += "，" + nameOf(lord.world, general) + "前来投效";
        }
    }
    return lord.give(goods) + joined;
}

void carryOutMission(Call& call)
{
    const auto [task, attempts] = findMission(call);
    require(!call.lord[attempts], "这个任务已经完成");
    const auto wanted = task["condition"]["c0"]["cDate"];
    // Every general named must be present, each in one of the cities listed under the same key. A
    // list starting with -1 accepts any city.
    for (const auto& [place, id] : wanted["id"].fields()) {
        const auto cities = wanted["cityID"][place];
        // The lord may own several generals with the same id; one in the right place is enough.
        bool isThere = false;
        for (const auto& [gid, general] : call.lord.ownGenerals())
            isThere = isThere || (general["id"] == id && (cities[0] == -1 || holds(cities, general["cityID"])));
        require(isThere, "任务的条件还未满足");
    }
    call.lord.set(attempts, record({ { "doTimes", 1 }, { "do0", record({ { "evaluate", 1 } }) } }));
    call.say("任务完成，获得" + giveAward(call.lord, task["award"]), task["name"].toText());
}

void sweepMission(Call& call)
{
    const auto [task, attempts] = findMission(call);
    require(call.lord[attempts], "这个任务还未完成");
    require(call.lord["0.saoDangTimes"].toInt() > 0, "扫荡次数已经用完");
    call.lord.add("0.saoDangTimes", -1);
    // Without this stamp refillSweeps would take the sweeps as untouched and not refill them.
    call.lord.set("server.lastSweep", now());
    call.reply.set("hideAct", list({ "msgline|" + giveAward(call.lord, task["award2"]) }));
}

void refillSweeps(Lord& lord)
{
    // No stamp means that no sweep was made since the last refill.
    if (!lord["server.lastSweep"] || isToday(lord["server.lastSweep"]))
        return;
    // Removing the stamp makes the refill happen once. The count is set, not raised: two sweeps
    // left from yesterday become five, not seven.
    lord.remove("server.lastSweep");
    lord.set("0.saoDangTimes", sweepsOfADay);
}

/** The help page that "查看全部任务" (see all missions) opens ends with what each of them requires. */
void listAllMissions(World& world)
{
    std::string lines;
    const auto table = world.tables["task"];
    for (int index = 0; index < table["num"].toInt(); ++index) {
        const auto task = table[keyOf("task", index)];
        lines += task["name"].toText() + "：" + task["summary"].toText() + "<br>";
    }
    world.addHelp(game::HelpType::helpType_allMission, lines);
}

const OnWorldBegin missionHelp { &listAllMissions };
const OnTimePassed newSweeps { &refillSweeps };
const Replies missions { {
    { game::BusinessType::execution_missions, &carryOutMission },
    { game::BusinessType::saodang_missions, &sweepMission },
} };

}

}
