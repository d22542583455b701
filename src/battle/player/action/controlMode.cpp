/*
 * Interprets a fighter's action data one frame at a time. `overWriteParam` binds the fighter and
 * must come before the other calls; `playAction` then chooses an action, and each `frameFun` moves
 * the fighter, dispatches the zone's nodes, picks the following zone and runs the entries.
 * `nowFps` is the index into `zones`, while `curZoneData` keeps the zone that this frame works on,
 * so a step within the action takes effect in the next frame. `doSomeThing` and `restlessFrames`
 * follow an action until the fighter is back at rest.
 */
#include "controlMode.h"

#include "LaterCalls.h"
#include "PlayList.h"
#include "battle/player/data/ActionData.h"
#include "battle/player/simpleCalc.h"
#include "battle/player/view/FighterList.h"

namespace game {

namespace {

constexpr int plainEntrance = 10; // frames that the entrance takes for a fighter without "come_in"

}

// Playing "ready" comes last because it uses everything set before it. It also dispatches
// `ISREADY`, so listeners can be called before this method returns.
void controlMode::overWriteParam(BattlePlayer& player, fighterBase& owner, const Value& actionData, double scale)
{
    fighter = &owner;
    dataObj = actionData;
    totalScale = scale;
    context = {};
    context.player = &player;
    context.tag = owner.tag();
    context.standAngle = owner.initalAngle();
    context.nowXY = owner.initalXY();
    context.standXY = simpleCalc::toValue(owner.initalXY());
    lineMotionClass = {};
    parabolaMotionClass = {};
    // The stand point is the target of each action until its "preDo" orders replace it.
    for (const auto& [name, action] : dataObj.fields())
        action.set("targetPoint", context.standXY);
    playAction(Motion::READY);
}

void controlMode::Release()
{
    fighter = nullptr;
    // If a listener releases the fighter in the middle of `frameFun`, the rest of that frame finds
    // no zone, and `watchOverAction` returns before it uses the null `fighter`.
    dataObj = zones = curZoneData = context.curActData = {};
    doSomeThing = false;
    restlessFrames.reset();
}

bool controlMode::IsReady() const
{
    // `dataObj` is tested first because it is empty after `Release`, when `fighter` must not be
    // dereferenced. The positions must be equal to the last digit, so a move has to finish exactly
    // on its end point.
    return dataObj && (actionName == Motion::READY || getNowActZone()["locked"])
        && context.nowXY == fighter->initalXY();
}

void controlMode::playAction(
    const std::string& name, tarDataClass targets, const std::string& dispatchText, const Value& extra)
{
    doSomeThing = true;
    restlessFrames = 0;
    context.targetData = std::move(targets);
    disPatchInfo = dispatchText;
    const bool exists = canPlay(name);
    if (!exists && leavesWithoutAction(name))
        return;
    const std::string played = exists ? name : Motion::READY;
    preDo(dataObj[played]);
    prePareDoAction(played);
    // Preparing "ready" dispatches an event, and its listener may have removed the fighter.
    if (fighter)
        doExtraAction(extra);
}

/** Also rebuilds the play list of a combined action. An action without zones counts as missing. */
bool controlMode::canPlay(const std::string& name)
{
    if (const auto action = dataObj[name]; action["type"] == ActionData::combined)
        createCombinePlayList(action, dataObj, context);
    return ActionData::zonesOf(dataObj, name, context.standAngle).size() > 0;
}

/** The fallback for a missing entrance or exit action. Returns true if the fighter has been removed. */
bool controlMode::leavesWithoutAction(const std::string& name)
{
    // A local reference, so that the event after the removal needs no member of this object.
    auto& player = *context.player;
    if (name == Motion::COME_IN) {
        // With the flag cleared, falling back to "ready" sends no `ISREADY` at once; the delayed
        // event takes its place.
        doSomeThing = false;
        restlessFrames.reset();
        LaterCalls::sendEvent(player, plainEntrance, ResponseEvent(ResponseEvent::ISREADY));
    }
    if (name != Motion::GO_OUT)
        return false;
    player.fighters().removeFighter(context.tag);
    player.dispatchEvent(ResponseEvent(ResponseEvent::ISREADY));
    return true;
}

void controlMode::preDo(const Value& action)
{
    for (const auto& order : action["preDo"].items()) {
        const auto [name, arguments] = logicBase::getParam(order.text());
        const auto posType = arguments.empty() ? "" : arguments.front();
        if (name != "setTargetPoint") {
            BattlePlayer::traceMsg("no function to do ", name);
        } else if (posType == "standXY") {
            action.set("targetPoint", context.standXY);
        } else if (posType == "targetXY") {
            const auto point = context.getPointByTargetInfo(action["attackInfo"]);
            // If no point is found, null replaces the default stand point.
            action.set("targetPoint", point ? simpleCalc::toValue(*point) : nullptr);
        } else {
            BattlePlayer::traceMsg("setTargetPoint 参数设置错误 posType = ", posType);
            action.set("targetPoint", nullptr);
        }
    }
}

void controlMode::prePareDoAction(const std::string& name)
{
    // The order matters: `getNowActZone` reads `zones` at `nowFps`, so both must belong to the new
    // action first. "ready" reports at once and does not wait for a locked zone.
    actionName = name;
    nowFps = 0;
    zones = ActionData::zonesOf(dataObj, name, context.standAngle);
    context.curActData = dataObj[name];
    curZoneData = getNowActZone();
    if (actionName == Motion::READY)
        responseReadyEvent();
}

void controlMode::doExtraAction(const Value& extra)
{
    const auto sound = extra["playSound"];
    if (!sound)
        return;
    // With an "AP" of 2 the key is "souInfo2". The action's own sound goes before the one that the
    // event brings.
    const auto own = context.curActData["souInfo" + std::to_string(extra["AP"].toInt())][actionName];
    playLater(own.otherwise(sound["sou"][actionName]), sound);
}

void controlMode::frameFun()
{
    if (!fighter)
        return;
    runWithZone();
    watchOverAction();
    Execute();
}

void controlMode::runWithZone()
{
    curZoneData = getNowActZone();
    if (!curZoneData)
        return;
    // The mark is stored in the move's own record, so staying on this index or returning to it
    // does not start the move again.
    if (const auto move = curZoneData[keyAtIndex("startMove", nowFps)]; move && !move["running"]) {
        move.set("running", true);
        startMove(move);
    }
    setMoveMotionPos();
    fighter->moveTo(context.nowXY);
    // The fighter has already been moved, so listeners see its position for this frame. Once
    // `ISREADY` has been sent, a looping rest action dispatches no more nodes.
    if (doSomeThing)
        context.player->dispatchEvent(getResponseEvent(curZoneData, 0));

    // A listener may have started another action; `curZoneData` is then that action's first zone.
    if (curZoneData["locked"])
        return responseReadyEvent();
    const bool isCombined = context.curActData["type"] == ActionData::combined;
    // The first permitted step wins, so "nextPar" goes before "next". In a play list the same zone
    // can stand at several indexes, hence the key with the index.
    for (const auto* key : { "nextPar", "next" })
        if (const auto step = curZoneData[isCombined ? keyAtIndex(key, nowFps) : key]; context.termPermit(step))
            return doNext(step);
}

void controlMode::doNext(const Value& step)
{
    const auto type = step["type"];
    // "offset" counts from the current zone and "set" from the first. At index 4, an offset of -4
    // and a set of 0 both lead to index 0.
    if (type == "offset" || type == "set")
        return goToFrame((type == "offset" ? nowFps : 0.0) + step["zone"].toInt());
    if (type != "gotoNext")
        return BattlePlayer::traceMsg("next errorType next.type = ", type.toText());
    const auto name = step["actName"].toText();
    // `canPlay` would rebuild a play list, so it is asked only if the action has no zones yet.
    const bool exists = ActionData::zonesOf(dataObj, name, context.standAngle).size() > 0 || canPlay(name);
    if (!exists)
        BattlePlayer::traceMsg(context.tag, " has no action ", name);
    // This also replaces `curZoneData`, so the entries of the new action's first zone run in this
    // same frame.
    prePareDoAction(exists ? name : Motion::READY);
}

void controlMode::goToFrame(double frame)
{
    // Out of six zones, an offset of 1 from index 5 stays at 5. An empty list gives 0, because the
    // lower limit is applied last.
    nowFps = static_cast<int>(std::max(0.0, std::min(frame, double(zones.size()) - 1)));
}

void controlMode::responseReadyEvent()
{
    // The flag is cleared before the dispatch, so `ISREADY` goes out once per action and a
    // listener that starts another action can set it again. `restlessFrames` is reset before the
    // dispatch for the same reason.
    if (!std::exchange(doSomeThing, false))
        return;
    if (IsReady())
        restlessFrames.reset();
    context.player->dispatchEvent(ResponseEvent(ResponseEvent::ISREADY));
}

void controlMode::watchOverAction()
{
    if (!restlessFrames || ++*restlessFrames < longestAction)
        return;
    Log::named("battle").warn(context.tag, " does not come to rest after \"", actionName, "\"");
    // Without this the old move would carry the fighter away again. The position must be restored
    // before `playAction`, since only a fighter on its stand point ends the count.
    context.curMoveMotionClass = nullptr;
    context.nowXY = fighter->initalXY();
    playAction(Motion::READY);
}

void controlMode::startMove(const Value& description)
{
    const auto moveType = description["moveType"];
    if (moveType != "straightLine" && moveType != "parabola")
        return BattlePlayer::traceMsg("no path to create move,which type is ", moveType.toText());
    const auto type = description["type"].toText();
    const double amount = description["speed"].otherwise(description["life"]).toNumber();
    // A missing start or end point means the current position.
    const auto start = context.getPointFrom(description["sp"]).value_or(context.nowXY);
    const auto end = context.getPointFrom(description["ep"]).value_or(context.nowXY);
    if (moveType == "straightLine") {
        lineMotionClass.overWriteParam(type, amount, start, end);
        context.curMoveMotionClass = &lineMotionClass;
    } else {
        parabolaMotionClass.overWriteParam(type, amount, start, end, description["maxHeight"].toNumber());
        context.curMoveMotionClass = &parabolaMotionClass;
    }
}

void controlMode::setMoveMotionPos()
{
    auto* motion = context.curMoveMotionClass;
    if (!motion || !motion->active() || motion->reachTarget())
        return;
    motion->move();
    context.nowXY = motion->getCurPos();
}

ResponseEvent controlMode::getResponseEvent(const Value& source, int index) const
{
    ResponseEvent event(ResponseEvent::RESPONSE, disPatchInfo, {}, context.getResponseExtra(source["extra"], index));
    for (const auto& word : source["node"].items())
        event.node.push_back(word.toText());
    return event;
}

}
