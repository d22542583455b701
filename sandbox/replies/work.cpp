/*
 * Answers requests to start, hurry, stop or hand in a general's work and to rest generals, and
 * fills the table of road lengths when a world begins. An order becomes a Job, whose kind checks
 * it in `begin` and returns the time needed. The general's `workType` and `workObj` and the order
 * under "server.orders" hold the state until `endWork` rebuilds the Job from them, takes the
 * outcome and clears the type and the order. Refusals are exceptions, which `answerForGeneral` and
 * `restAll` can turn into parts of the reply.
 */
#include "server/Work.h"
#include "app/BusinessType.h"
#include "server/Generals.h"

namespace sandbox {

namespace {

const Work& workOf(int workType)
{
    const auto* work = workType < firstPractice ? errandOf(workType) : practiceOf(workType);
    require(work, "没有这种事务");
    return *work;
}

// The name may depend on `atype`, so `workType` and `workObj` must be current: `setToWork` asks
// after writing them, `endWork` before it clears the type.
std::string workName(const World& world, const Value& general)
{
    const auto name = world.pubinfo()["workType_name"][general["workType"].toText()];
    return (name.isList() ? name[general["workObj"]["atype"].toInt()] : name).toText();
}

std::string setToWork(Lord& lord, const Value& gid, const Value& order)
{
    const auto general = lord.idleGeneral(gid);
    // The order is copied because `begin` may add fields such as "points" or "chance", which are
    // stored with it for `finish`.
    const Job job { lord, keyOf("g", gid), order["workType"].toInt(), copyOf(order) };
    // Runs before the general is marked as busy, so a refusal here leaves him without work.
    const Seconds time = workOf(job.workType).begin(job);
    job.set("workObj",
        record({ { "starttime", dateOf(now()) }, { "needtime", time }, { "atype", order["atype"].toInt() },
            { "msg", "" }, { "targetGid_xh", order["target"].toText() } }));
    job.set("workType", job.workType);
    lord.set("server.orders." + job.gid, job.order);
    // Minutes are rounded up and hours down: 601 seconds are shown as 11 minutes, 5400 as 1 hour.
    return job.name() + "开始" + workName(lord.world, general) + "，需要"
        + (time < hour ? std::to_string((time + minute - 1) / minute) + "分钟" : std::to_string(time / hour) + "小时")
        + (job.workType == repairWork ? "和" + job.order["points"].toText() + "铜钱" : "");
}

/** Interrupted work gives nothing, except that a rest counts for the time that has passed. */
std::string endWork(Lord& lord, const Value& gid)
{
    const auto general = lord.ownGeneral(gid);
    const auto orderPath = "server.orders." + keyOf("g", gid);
    const Job job { lord, keyOf("g", gid), general["workType"].toInt(), lord[orderPath] };
    const bool isDue = workTimeLeft(general) <= 0;
    // The outcome comes first, since `finish` and `workName` still read the work that is cleared
    // below.
    const auto outcome = isDue || job.workType == restWork ? workOf(job.workType).finish(job)
                                                           : job.name() + "中止了" + workName(lord.world, general);
    job.set("workType", 0);
    lord.remove(orderPath);
    return outcome;
}

/** Charges at most the ingots that the remaining time needs. */
std::string hurry(Lord& lord, const Value& gid, int ingots)
{
    const auto general = lord.ownGeneral(gid);
    const Seconds ofIngot = general["workType"].toInt() < firstPractice ? 30 : 360, left = workTimeLeft(general);
    require(left > 0, "这项事务已经完成");
    // Rounded up to whole ingots: with 100 seconds of an errand left, an offer of 10 costs (100 +
    // 29) / 30 = 4.
    const Seconds spent = std::min<Seconds>(ingots, (left + ofIngot - 1) / ofIngot);
    lord.pay({ .ingots = static_cast<int>(spent) });
    // Moves the start back and leaves "needtime" alone, because `finishRest` works out the time
    // rested from it.
    lord.set(
        generalPath(gid) + ".workObj.starttime", dateOf(secondsOf(general["workObj"]["starttime"]) - spent * ofIngot));
    return "花费" + std::to_string(spent) + "元宝加快了进度";
}

/**
 * Echoes "callBackObj", by which a batch identifies its general. With "hide", the outcome or the refusal is sent in
 * "hideAct" instead of as an act.
 */
void answerForGeneral(Call& call, const std::function<std::string()>& act, bool deservesBox = false)
{
    const bool isHidden = call.info["hide"].toInt() == 1;
    const auto result = call.reply["returndata"];
    if (call.info.has("callBackObj"))
        result.set("callBackObj", call.info["callBackObj"]);
    result.set("finishWork", false);
    try {
        const auto outcome = act();
        result.set("finishWork", true);
        if (isHidden)
            call.reply.set("hideAct", list({ Call::messageAct(outcome) }));
        else if (deservesBox)
            call.say(outcome);
        else
            tipOnRow(call, call.info["gid"], outcome);
    } catch (const Refusal& refusal) {
        if (!isHidden)
            throw;
        call.reply.set("hideAct", list({ Call::messageAct(refusal.text, refusal.title) }));
        // The text is already in "hideAct", but the request must still end as a refusal.
        refuse("");
    }
}

void startWork(Call& call)
{
    // Errands are also ordered from cities and from lists of other generals, where this one has no row for a tip.
    const int workType = call.info["workType"].toInt();
    const bool deservesBox = workType >= repairWork && workType < firstPractice;
    answerForGeneral(
        call, [&] { return setToWork(call.lord, call.info["gid"], call.info); }, deservesBox);
}

// Serves three requests: a positive "accelerate" hurries the work, "stop" ends it at any time, and
// anything else hands it in, which is refused until the work is due. Stopping work that is already
// due still gives its full outcome.
void finishWork(Call& call)
{
    const auto gid = call.info["gid"];
    const int ingots = call.info["accelerate"].toInt();
    const bool isHandIn = ingots <= 0 && call.info["working"] != "stop";
    const auto act = [&] {
        const auto general = call.lord.ownGeneral(gid);
        require(general["workType"].toInt() != 0, nameOf(call.world, general) + "没有事务在身");
        require(!isHandIn || workTimeLeft(general) <= 0, nameOf(call.world, general) + "的事务还没有完成");
        return ingots > 0 ? hurry(call.lord, gid, ingots) : endWork(call.lord, gid);
    };
    answerForGeneral(call, act, isHandIn);
}

/**
 * A refusal for one general doesn't stop the others. No rollback is needed: a rest is refused before it changes
 * anything.
 */
void restAll(Call& call)
{
    // Both lists run parallel to "gidArr". `setToWork` returns or throws before anything is
    // pushed, so each general adds exactly one entry to each list.
    const auto messages = list(), outcomes = list();
    for (const auto& gid : call.info["gidArr"].items()) {
        try {
            const auto order = record({ { "workType", restWork }, { "time", day } });
            messages.push(Call::messageAct(setToWork(call.lord, gid, order)));
            outcomes.push(1);
        } catch (const Refusal& refusal) {
            messages.push(Call::messageAct(refusal.text));
            outcomes.push(0);
        }
    }
    call.answer(record({ { "callBackObj", call.info["gidArr"] }, { "reArr", messages }, { "isokArr", outcomes } }));
}

// One fee covers all the generals, but at least one of them must lack life. Unlike in `restAll`, a
// refusal for one general ends the whole request.
void restAtOnce(Call& call)
{
    bool hasEffect = false;
    for (const auto& gid : call.info["reArr"].items()) {
        const auto general = call.lord.idleGeneral(gid);
        hasEffect |= general["life"].toInt() < general["maxLife"].toInt();
        call.lord.set(generalPath(gid) + ".life", general["maxLife"]);
    }
    require(hasEffect, "没有需要恢复体力的武将");
    call.lord.pay(Goods::ofCost(call.world.pubinfo()["relaxAllMoney"].toInt()));
}

// Stores each pair of cities once, with the smaller number first: cities 1, 2 and 3 give r1_2,
// r1_3 and r2_3. Each value is the distance followed by a bar.
void layRoads(World& world)
{
    const auto roads = record();
    const auto places = world.sample["cityPlaces"].fields();
    for (const auto& one : places)
        for (const auto& other : places)
            if (one.name.toInt() < other.name.toInt())
                roads.set('r' + one.name.toText() + '_' + other.name.toText(),
                    std::to_string(distanceBetween(world, one.name, other.name)) + '|');
    world.tables.set("cityRoadConProp", roads);
}

const OnWorldBegin roadsBetweenCities { &layRoads };

const Replies workReplies { {
    { game::BusinessType::Gen_StartWork, &startWork },
    { game::BusinessType::Gen_FinishWork, &finishWork },
    { game::BusinessType::Gen_QuickRest, &restAtOnce },
    { game::BusinessType::RestAll, &restAll },
} };

}

}
