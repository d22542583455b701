#include "PlayList.h"

namespace game {

namespace {

constexpr int longestList = 10000; // zones; a sound action has some dozens

/** Without a move of the part, one that the zone has of its own stays. */
void writeMove(const Value& zone, const std::string& key, const Value& move)
{
    constexpr const char* mark = "ofPart";
    move.set("running", false);
    move.set(mark, true);
    if (move || zone[key][mark])
        zone.set(key, move);
}

/** A part as it lies in the play list. */
struct PlacedPart {
    Value part;
    int offset; // the place of its first zone
    int length;
    Value following; // the action that comes after it, when it is the last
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

    /** Also takes away what another combined action has left for the same place. */
    void writeInto(const Value& zone, int frame) const
    {
        const int place = offset + frame;
        writeMove(zone, atPlace("startMove", place), frame == 0 ? part["moveInfo"] : Value());
        zone.set(atPlace("nextPar", place), mayEndAt(frame) ? leavingStep() : Value());
        zone.set(atPlace("next", place), zone["next"] ? ownStep(zone["next"]) : Value());
    }
};

}

std::string atPlace(const char* key, int place) { return key + ('_' + std::to_string(place)); }

void createCombinePlayList(const Value& action, const Value& actions, ActionContext& context)
{
    const auto playList = list();
    auto part = action[action["doFirst"]];
    // A chain that leads back into itself ends when it is longer than the action has fields.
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
