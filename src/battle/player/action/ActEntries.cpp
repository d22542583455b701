/*
 * Runs the current zone's action list: each entry whose condition holds is looked up by its type,
 * first among the handlers of controlMode and then among the built-in particles of GrainEntries.
 * Pictures and shadows go straight to the fighter and a jump changes the frame, while sounds,
 * events and shakes are handed over with a delay worked out by the context. Entries run in list
 * order and conditions are tested one by one, so a field changed by one entry is already visible
 * to the next entry's condition.
 */
#include "controlMode.h"

#include "GrainEntries.h"
#include "LaterCalls.h"
#include "battle/player/simpleCalc.h"
#include "battle/player/view/fighterBase.h"
#include "services/Split.h"

// What the interpreter does for each entry of a zone's "actList".

namespace game {

namespace {

// Counts the keys after the leading name, so a path may have up to five parts, as in
// "actTypeData.a.b.c.d".
constexpr std::size_t deepestField = 4;

// A written 0 counts as absent and gives 1, so it means unchanged size or volume, not none.
double factor(const Value& value) { return value.otherwise(1).toNumber(1); }

// "int" and "String" are the special cases; another type, or none, makes the operand a real
// number.
Value operand(const Value& text, std::string_view type)
{
    return type == "int" ? Value(text.toInt()) : type == "String" ? text : Value(logicBase::real(text));
}

Value operated(const Value& field, std::string_view operation, const Value& value)
{
    if (operation == "set")
        return value;
    // Must come before the numeric case: one text operand is enough to join instead of sum. A
    // field of 2 with the operand 1 becomes 3 as "int", but "21" as "String".
    if (operation == "add" && (field.isText() || value.isText()))
        return field.toText() + value.toText();
    const double before = logicBase::real(field), change = logicBase::real(value);
    return operation == "add" ? before + change : before - change;
}

}

void controlMode::Execute()
{
    // The zone is moved out of curZoneData before the loop, so it is run once, and an entry that
    // leads to a new zone being set does not disturb the list being walked.
    for (const auto& entry : std::exchange(curZoneData, {})["actList"].items())
        if (context.termPermit(entry))
            doActionByUnit(entry);
}

void controlMode::doActionByUnit(const Value& entry)
{
    using Own = std::pair<std::string_view, void (controlMode::*)(const Value&)>;
    static constexpr Own own[] {
        { "draw", &controlMode::draw },
        { "setShadow", &controlMode::setShadow },
        { "createGrain", &controlMode::createGrain },
        { "responseEvent", &controlMode::responseEvent },
        { "dataOperate", &controlMode::dataOperate },
        { "JumpZone", &controlMode::jumpZone },
        { "playSound", &controlMode::playSound },
        { "shakeScene", &controlMode::shakeScene },
    };
    using BuiltIn = std::pair<std::string_view, void (GrainEntries::*)(const Value&) const>;
    static constexpr BuiltIn builtIn[] {
        { "createSmokeGrain", &GrainEntries::createSmokeGrain },
        { "createBloodGrain", &GrainEntries::createBloodGrain },
        { "createDodgeGrain", &GrainEntries::createDodgeGrain },
        { "createDefenseGrain", &GrainEntries::createDefenseGrain },
    };
    const auto type = entry["type"];
    // The search gives the table's end when no row matches. A type found in neither table is
    // skipped without a debug line, so a new type needs a row as well as a method.
    if (const auto* row = std::ranges::find(own, type.text(), &Own::first); row != std::end(own))
        (this->*row->second)(entry);
    else if (const auto* grain = std::ranges::find(builtIn, type.text(), &BuiltIn::first); grain != std::end(builtIn))
        (GrainEntries(context, *fighter).*grain->second)(entry);
}

void controlMode::draw(const Value& entry)
{
    // If the entry carries no picture, the fighter's bitmap is left as it was.
    const auto* unit = entry["drawUnit"].as<SmallUnit>();
    if (!unit)
        return;
    fighter->setFighterBm({ unit->texture, simpleCalc::toPoint(entry["offset"]), unit->basePoint,
        { unit->scaleX * factor(entry["scaleX"]) * totalScale, unit->scaleY * factor(entry["scaleY"]) * totalScale },
        entry["rotation"].toNumber() });
}

/** The offset is in pixels of the picture, so it is scaled and mirrored with the picture. */
void controlMode::setShadow(const Value& entry)
{
    const auto* unit = entry["drawUnit"].as<SmallUnit>();
    if (!unit)
        return;
    const auto offset = simpleCalc::toPoint(entry["offset"]);
    // The picture's own mirroring is dropped and the fighter's used instead: a scaleX of -0.5
    // becomes 0.5 on an unmirrored fighter and stays -0.5 on a mirrored one.
    const double across = (fighter->isMirrored() ? -1 : 1) * std::abs(unit->scaleX);
    // Moving the base point back by the offset shifts the picture forward by it: base point (40,
    // 80) with offset (5, -2) gives (35, 82).
    fighter->setShadowBm({ unit->texture, {}, { unit->basePoint.x - offset.x, unit->basePoint.y - offset.y },
        { across * factor(entry["scaleX"]) * totalScale, unit->scaleY * factor(entry["scaleY"]) * totalScale },
        entry["rotation"].toNumber() });
}

void controlMode::createGrain(const Value& entry)
{
    for (const auto& description : entry["grainInfo"].items())
        GrainEntries(context, *fighter).prepareCreateGrain(description);
}

void controlMode::responseEvent(const Value& entry)
{
    for (const auto& response : entry["responseInfo"].items()) {
        // An unsupported type drops this response alone; the rest of the list still runs.
        if (const auto type = response["eventType"].otherwise("ResponseEvent"); type != "ResponseEvent") {
            BattlePlayer::traceMsg("responseEvent no path to create event which type is ", type.toText());
            continue;
        }
        // The count is worked out once. Each event is built now, from the present state, and only
        // its sending waits for the delay.
        for (int index = 0, count = context.getNumFrom(response["num"]); index < count; ++index)
            LaterCalls::sendEvent(
                *context.player, context.getDelayFrom(response["delay"], index), getResponseEvent(response, index));
    }
}

/** Changes a field of the action's data, for example "add[actTypeData.count,1,int]". */
void controlMode::dataOperate(const Value& entry)
{
    auto [operation, arguments] = logicBase::getParam(entry["operate"].toText());
    if (operation != "set" && operation != "add" && operation != "sub")
        return BattlePlayer::traceMsg("dataOperate type error ", operation);
    // Pads missing arguments, so that the three indexes used below exist.
    arguments.resize(3);
    const auto path = BaseFun::split(arguments[0], '.');
    if (path.size() < 2 || path.size() > deepestField + 1)
        return BattlePlayer::traceMsg("data operate keylist length InLegal this length is ", path.size());
    auto holder = context.getDataPointerByName(path.front());
    // Stops one key early, because the last key is written through the record or list that holds
    // it.
    for (std::size_t i = 1; i + 1 < path.size(); ++i)
        holder = holder[path[i]];
    const Value key = path.back();
    // A list of 3 elements takes the keys up to 3, where 3 appends; a record takes new keys
    // freely.
    if (holder.isRecord() || key.toNumber() <= double(holder.size())) // a list may grow by one element at most
        holder.set(key, operated(holder[key], operation, operand(arguments[1], arguments[2])));
}

void controlMode::jumpZone(const Value& entry)
{
    const auto type = entry["jumpType"];
    // With nowFps at 12, a zone of -3 leads to frame 9 for "offset", while "set" takes the zone as
    // the frame itself.
    if (type == "offset" || type == "set")
        goToFrame((type == "offset" ? nowFps : 0.0) + entry["zone"].toInt());
    else
        BattlePlayer::traceMsg("miss JumpZone param jumpType ", type.toText());
}

void controlMode::playSound(const Value& entry) { playLater(entry["className"], entry); }

void controlMode::playLater(const Value& name, const Value& sound)
{
    if (name)
        LaterCalls::playSound(
            *context.player, context.getDelayFrom(sound["delay"]), name.toText(), factor(sound["volume"]));
}

void controlMode::shakeScene(const Value& entry)
{
    // As 0 counts as absent too, a life of 0 still gives 15.
    const auto whole = [&](const char* key, int usual) { return entry[key].otherwise(usual).toInt(); };
    context.player->createDelayFun(context.getDelayFrom(entry["delay"]),
        handler(context.player, &BattlePlayer::startShake, whole("life", 15), whole("disX", 4), whole("disY", 3)));
}

}
