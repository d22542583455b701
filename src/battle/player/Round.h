#pragma once

#include "game.h"
#include "runtime/core/Event.h"

namespace game {

/** What a round can tell a fighter to do. Its data file decides how that looks. */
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

/** A unit begins with its round when it says `NOW`; with any other word it waits for a response. */
namespace When {

inline constexpr const char* NOW = "now";
inline constexpr const char* AFTER = "after";
inline constexpr const char* RESPONSE = "response";
inline constexpr const char* AT_THE_SAME_TIME = "at the same time";

}

/** Points that an action tells of as it reaches them, such as "hit", "hit_finish" and "end". */
using NodeWords = std::vector<std::string>;

/** One fighter's part in a round. */
struct RoundUnit {
    struct Parameters {
        int typeId = 0;
        std::vector<std::string> target = {}; // the tags of those whom an attack aims at
        /** The place of the unit that this one answers: "0", or "1.hit_finish" for what that unit did on that node. */
        std::string rpActIndex = {};
        NodeWords node = {}; // it acts each time that unit's action reaches one of them
        std::string responseId = {}; // written by the player
    };

    std::string who; // the fighter's tag
    std::string Do; // a word of Motion
    std::string when = When::NOW;
    std::string className = {}; // of the fighter's data; needed where the fighter isn't on the stage yet
    Parameters par = {};

    // Written by the player.
    int dispatchId = 0;
    NodeWords responsedNode = {}; // what made it act the last time
    Value extra = {}; // of that event
};

using Round = std::vector<RoundUnit>;

/** The battle player tells how far its rounds have come. */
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

/** A fighter tells, on the battle player, of each frame of its action, and of coming to rest. */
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

    std::string dispatchInfo; // the number of the unit that began the action, and on which nodes: "8.hit|hit_finish"
    NodeWords node;
    Value extra; // "who" it is meant for, "playSound" and "AP"
};

}
