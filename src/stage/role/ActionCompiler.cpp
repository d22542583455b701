/*
 * Turns an action's data into delayed events of the role and a list of node records for the
 * caller. compile goes through the acts once for all targets or once for each; parseAct schedules
 * an act's position, indexes and angle, then its move and extras, and only parseGotoNext moves
 * nowTime on. Acts, moves and extras draw on one size budget, which bounds what repeats can
 * produce. They also share state, which follows the angle and position reached so far.
 */
#include "ActionCompiler.h"

#include "MoveClass.h"
#include "Role.h"
#include "RoleData.h"
#include "runtime/core/Log.h"
#include "stage/PlayerBaseFun.h"

namespace game {

using enum TimedEvents::Kind;
using PlayerBaseFun::CopyObject;
using RoleData::typeOf;

namespace {

// An attack has some ten acts and a hundred steps for each target. Repeats let a few bytes ask for any amount.
constexpr int longestMove = 2000; // steps; longer moves are cut off
constexpr std::size_t largestAction = 10000; // what comes after that is left out

int countOf(const Value& number) { return std::clamp(number.toInt(), 0, RoleData::greatestCount); }

void addRange(std::vector<int>& indexes, int first, int end)
{
    for (int index = first; index < end; ++index)
        indexes.push_back(index);
}

}

ActionCompiler::ActionCompiler(Role& role, const std::string& name, double angle, int delay)
    : role(role)
    , events(role.events)
    , name(name)
    , state { role.getFighterData()["action"][name], angle, role.coord, Value(angle).toInt(), role.coord }
    , values(role, state, role.grainIndex)
    , nowTime(delay)
{
}

Value ActionCompiler::compile(const Value& targets)
{
    addOwnNode("start");
    events.deleteDelayPlayEvent(DELAY_SET_NEXT_ACTION, nowTime);
    setRoleData(DELAY_SET_ACTION_NAME, &RoleFigure::nowPlayActKey, name);

    const auto all = targets.isList() ? targets : list();
    const bool isOneByOne
        = typeOf(state.action["actionInfo"]["multiAction"]) == ConstDataClass::MULTI_ACTION_TYPE_ONE_BY_ONE;
    std::size_t consumed = 0;
    // The body runs once even without targets. Three targets taken one by one give three passes
    // that follow each other on the same timeline; otherwise one pass takes all three. The targets
    // must be set before getParseRepeatActKey, which reads "times" from the first.
    do {
        values.startGetPubData();
        state.targets = isOneByOne && all.size() > 0 ? list({ all[consumed] }) : all;
        for (const int index : getParseRepeatActKey())
            if (const auto act = state.action[RoleData::numbered("act", index)]; act && spend(1))
                parseAct(index, act);
        consumed += state.targets.size();
    } while (consumed < all.size());

    addOwnNode("end");
    return nodes;
}

// With five acts, a "repeatAct" of 1 and 2 and a "times" of 3, the order is 0, 1, 2, 1, 2, 1, 2,
// 3, 4. If "actionInfo" has no "repeatAction", the whole sequence repeats; without "actionInfo",
// each act comes once.
std::vector<int> ActionCompiler::getParseRepeatActKey() const
{
    const int actNum = countOf(state.action["actNum"]);
    const auto info = state.action["actionInfo"], repeat = info["repeatAction"];
    std::vector<int> all, repeated;
    addRange(all, 0, actNum);
    if (info && !repeat)
        repeated = all;
    else if (typeOf(repeat) == ConstDataClass::REPEAT_ACTION_TYPE_REPEAT_ACT_LIST)
        std::ranges::transform(repeat["repeatAct"].items(), std::back_inserter(repeated), countOf);
    if (repeated.empty())
        return all;

    const auto times = state.targets[0]["times"];
    std::vector<int> indexes;
    addRange(indexes, 0, repeated.front());
    // A count of 0 stands for one round, while a negative one is clamped to 0 and leaves the
    // repeated acts out.
    for (int left = times.toInt() == 0 ? 1 : countOf(times); left > 0 && indexes.size() < largestAction; --left)
        indexes.insert(indexes.end(), repeated.begin(), repeated.end());
    addRange(indexes, repeated.back() + 1, actNum);
    return indexes;
}

void ActionCompiler::parseAct(int index, const Value& act)
{
    // Both are worked out while state still has the angle and position left by the act before, and
    // only then replace them.
    const auto place = values.coord(act["actCoord"]);
    const int angle = values.angle(act["angle"]);
    placeAt(nowTime, place);
    setRoleData(DELAY_SET_PART_INDEX, &RoleFigure::nowPlayPartIndex, index);
    setRoleData(DELAY_SET_ZONE_INDEX, &RoleFigure::nowPlayZoneIndex, 0);
    setRoleData(DELAY_SET_ANGLE, &RoleFigure::nowPlayAngle, double(angle));
    state.nowAngle = angle;
    state.nowCoord = place;

    if (act["move"])
        parseMove(act["move"]);
    for (const auto& extra : act["extras"].items())
        parseExtras(extra);
    parseGotoNext(act);
}

// A refused amount still counts, so the size never falls back under the limit. At 9990, a move of
// 20 steps gives 10010: the move is left out, and so is every act, move or extra after it. The
// message is logged only at this first crossing.
bool ActionCompiler::spend(std::size_t added)
{
    if (size <= largestAction && size + added > largestAction)
        logLine("an action is too large: " + name);
    size += added;
    return size <= largestAction;
}

/** A move doesn't lengthen its act: the next act cuts it off. */
void ActionCompiler::parseMove(const Value& move)
{
    MoveClass mover;
    mover.overWriteParam({
        .type = typeOf(move),
        .startCoord = values.coord(move["startCoord"]),
        .endCoord = values.coord(move["endCoord"]),
        .speed = values.getReKeyData("speed", move["speed"]).toNumber(),
        .time = values.time(move["time"]),
    });
    const int steps = std::clamp(mover.getReachTargetDelay(), 0, longestMove);
    if (!spend(steps))
        return;
    // Both ends are included, so 30 steps register 31 positions. nowCoord stays at the last one
    // for the extras and the next act, even if that act cuts the move off.
    for (int step = 0; step <= steps; ++step) {
        state.nowCoord = *mover.getDelayCoord(step);
        placeAt(nowTime + step, state.nowCoord);
    }
}

void ActionCompiler::parseExtras(const Value& extra)
{
    using namespace ConstDataClass;
    if (extra["term"] && !values.getReKeyData("term", extra["term"]))
        return;
    if (!spend(1 + state.targets.size()))
        return;
    // The delay counts from the start of the act, because parseGotoNext has not moved nowTime yet.
    const auto time = nowTime + values.time(extra["delay"]);
    const auto key = extra["key"];
    auto* actor = &role;
    switch (typeOf(extra)) {
    case OPERATE_TYPE_DISPATCH_NODES:
        nodes.push(record({ { "node", CopyObject(values.getReKeyData("node", key)) }, { "delay", time },
            { "targetList", CopyObject(state.targets) } }));
        break;
    case OPERATE_TYPE_CREATE_GRAINS:
        events.registDelayPlayEvent(DELAY_CREATE_GRAIN, time,
            [actor, grain = values.getReKeyData("grain", key)] { actor->createGrain(grain); });
        break;
    case OPERATE_TYPE_PLAY_SOUND:
        events.registDelayPlayEvent(
            DELAY_PLAY_SOUND, time, [sound = values.getReKeyData("sound", key)] { Role::playSound(sound); });
        break;
    case OPERATE_TYPE_PLAY_PUBLIC_MOVIE:
        const auto param = record({ { "roleTag", role.tag }, { "targetList", CopyObject(state.targets) } });
        events.registDelayPlayEvent(
            DELAY_PLAY_PUBLIC_MOVIE, time, [actor, key, param] { actor->playPublicMovie(key.toText(), param); });
    }
}

// Playing to the end takes one step per frame: from step 5, an animation of 12 frames leads to 17.
// A rule of another type leaves nowTime alone, so the next act starts in the same step.
void ActionCompiler::parseGotoNext(const Value& act)
{
    using namespace ConstDataClass;
    const auto rule = act["gotoNext"];
    if (typeOf(rule) == GOTO_NEXT_TYPE_PLAY_COMPLETE)
        nowTime += RoleData::framesNear(role.getFighterData()["baseAct"][act["baseKey"]], state.initialAngle).size();
    else if (typeOf(rule) == GOTO_NEXT_TYPE_FIXED_TIME)
        nowTime += values.time(rule["time"]);
}

void ActionCompiler::addOwnNode(const char* node)
{
    nodes.push(record({ { "node", list({ node }) }, { "delay", nowTime }, { "tag", role.tag } }));
}

void ActionCompiler::placeAt(TimedEvents::Steps time, const Coord& place)
{
    events.registDelayPlayEvent(DELAY_SET_COORD, time, [actor = &role, place] { actor->setCoord(place); });
}

// Field is deduced from both the member and the value, so their types must match exactly; this is
// why parseAct converts the angle to double.
template <class Field> void ActionCompiler::setRoleData(TimedEvents::Kind kind, Field RoleFigure::*field, Field value)
{
    events.registDelayPlayEvent(kind, nowTime, [place = &(role.*field), value] { *place = value; });
}

}
