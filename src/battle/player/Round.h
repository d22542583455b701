#pragma once

#include "game.h"
#include "runtime/core/Event.h"

namespace game {

/** The motions that a round can ask of a fighter. The fighter's data file decides how each looks. */
namespace Motion {

inline constexpr const char* POSE = "pose";
inline constexpr const char* READY = "ready";
inline constexpr const char* ATTACK = "attack";
inline constexpr const char* SUPER_COMBO = "super_combo";
inline constexpr const char* DEFENSE = "defense";
inline constexpr const char* DODGE = "dodge";
inline constexpr const char* HIT = "hit";
inline constexpr const char* COME_IN = "come_in";
inline constexpr const char* GO_OUT = "go_out";
inline constexpr const char* TALK = "talk";
inline constexpr const char* DIE = "die";
inline constexpr const char* VICTORY = "victory";
inline constexpr const char* SKILL = "skill";
inline constexpr const char* USE_TOOL = "use_tool";
inline constexpr const char* PROPERTY_CHANGE = "property_change";
inline constexpr const char* PLAY_SOUND = "play_sound";

}

/** A unit with `NOW` starts with its round. With any other value it waits for a `ResponseEvent`. */
namespace When {

inline constexpr const char* NOW = "now";
inline constexpr const char* AFTER = "after";
inline constexpr const char* RESPONSE = "response";
inline constexpr const char* AT_THE_SAME_TIME = "at the same time";

}

/** Named points that an action reports as it reaches them, such as "hit", "hit_finish" and "end". */
using NodeWords = std::vector<std::string>;

/** One fighter's part in a round. */
struct RoundUnit {
    struct Parameters {
        int typeId = 0;
        std::vector<std::string> target = {}; // tags of the fighters that an attack aims at
        /**
         * The index in the round of the unit that this one responds to: "0", or "1.hit_finish" for the action that unit
         * 1 began on the node "hit_finish".
         */
        std::string rpActIndex = {};
        NodeWords node = {}; // this unit acts whenever the other's action reaches one of these
        std::string responseId = {}; // set by the battle player
    };

    std::string who; // the fighter's tag
    std::string Do; // one of `Motion`
    std::string when = When::NOW;
    std::string className = {}; // the fighter's data class; needed if it is not on the stage yet
    Parameters par = {};

    // Set by the battle player.
    int dispatchId = 0;
    NodeWords responsedNode = {}; // the nodes that last triggered this unit
    Value extra = {}; // from the event that last triggered it
};

using Round = std::vector<RoundUnit>;

/** Dispatched on the battle player to report the progress of its rounds. */
struct RoundEvent : Event {
    static constexpr const char* ROUND_COMPLETE = "round_complete";
    static constexpr const char* ROUND_ALL_COMPLETE = "round_all_complete";
    static constexpr const char* ROUND_PROPERTY_CHANGE = "round_property_change"; // the last blow lands

    explicit RoundEvent(std::string type, int roundIndex = 0)
        : Event(std::move(type))
        , roundIndex(roundIndex)
    {
    }

    int roundIndex;
};

/**
 * Dispatched on the battle player by a fighter: `RESPONSE` in each frame of its action, `ISREADY` when it is at rest.
 */
struct ResponseEvent : Event {
    static constexpr const char* RESPONSE = "response";
    static constexpr const char* ISREADY = "isready";

    explicit ResponseEvent(std::string type, std::string dispatchInfo = "", NodeWords node = {}, Value extra = {})
        : Event(std::move(type))
        , dispatchInfo(std::move(dispatchInfo))
        , node(std::move(node))
        , extra(std::move(extra))
    {
    }

    std::string dispatchInfo; // id of the acting unit and the nodes that triggered it: "8.hit|hit_finish"
    NodeWords node;
    Value extra; // "who" (the tag of the addressee), "playSound" and "AP"
};

}
