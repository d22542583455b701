#include "PlayList.h"

namespace game {

namespace {

constexpr int longestList = 10000; // zones; a real action has a few dozen

/** If the part has no move, a move that the zone has of its own is kept. */
void writeMove(const Value& zone, const std::string& key, const Value& move)
{
    constexpr const char* mark = "ofPart";
    move.set("running", false);
    move.set(mark, true);
    if (move || zone[key][mark])
        zone.set(key, move);
}

/** One part of a combined action, with its position in the play list. */
struct PlacedPart {
    Value part;
    int offset; // index of its first zone
    int length;
    Value following; // the next action, used if this is the last part
    bool isLast;

    bool mayEndAt(int frame) const
    {
        const auto gotoNext = part["gotoNext"];
        const auto type = gotoNext["type"].otherwise("whenOver");
        return type == "everyZone" || (type == "whenOver" && frame == length - 1)
            || (type == "whenZone" && frame == gotoNext["zone"].toInt());
    }

    Value leavingStep() const
    {
        return record({ { "term", part["gotoNext"]["term"] }, { "type", isLast ? "gotoNext" : "set" },
            { "zone", offset + length }, { "actName", following } });
    }

    Value ownStep(const Value& next) const
    {
        return record({ { "type", next["type"] }, { "term", next["term"] }, { "actName", next["actName"] },
            { "zone", next["zone"].toNumber() + (next["type"] == "set" ? offset : 0) } });
    }

    /** Also overwrites what another combined action has stored for the same index. */
    void writeInto(const Value& zone, int frame) const
    {
        const int index = offset + frame;
        writeMove(zone, keyAtIndex("startMove", index), frame == 0 ? part["moveInfo"] : Value());
        zone.set(keyAtIndex("nextPar", index), mayEndAt(frame) ? leavingStep() : Value());
        zone.set(keyAtIndex("next", index), zone["next"] ? ownStep(zone["next"]) : Value());
    }
};

}

std::string keyAtIndex(const char* key, int index) { return key + ('_' + std::to_string(index)); }

void createCombinePlayList(const Value& action, const Value& actions, ActionContext& context)
{
    const auto playList = list();
    auto part = action[action["doFirst"]];
    // The limit on `number` ends a circular chain: an action cannot have more parts than fields.
    for (int number = 0; part && number < std::ssize(action) && playList.size() < longestList; ++number) {
        context.curkeyAngle = context.getAngleFrom(part["angle"]);
        const auto key = part["key"].toText();
        const auto zones = actions[key]["listByAngle"][key + '_' + std::to_string(context.curkeyAngle)].items();
        const PlacedPart placed { part, static_cast<int>(playList.size()), static_cast<int>(zones.size()),
            action["nextAction"], action["parNum"] == number + 1 };
        for (int frame = 0; frame < placed.length; ++frame) {
            playList.push(zones[frame]);
            placed.writeInto(zones[frame], frame);
        }
        part = part["nextAction"] ? action[part["nextAction"]] : Value();
    }
    action.set("playList", playList);
}

}
