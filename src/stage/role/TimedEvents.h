#pragma once

#include "game.h"

#include <array>
#include <cstdint>
#include <functional>
#include <vector>

namespace game {

/** What a role will do at later play steps. Events of one step fire in the order of their slots. */
class TimedEvents {
public:
    using Steps = std::int64_t;

    enum Kind {
        DELAY_RUN_CALLBACK_FUN,
        DELAY_SET_ACTION_NAME,
        DELAY_SET_PART_INDEX,
        DELAY_SET_ZONE_INDEX,
        DELAY_SET_ANGLE,
        DELAY_SET_NEXT_ACTION,
        DELAY_SET_COORD,
        DELAY_PLAY_SOUND,
        DELAY_PLAY_PUBLIC_MOVIE,
        DELAY_CREATE_GRAIN,
    };

    /**
     * Uses the first free slot. Except for sounds and callbacks, it first drops the events of the same kind that are
     * due at that step or later.
     */
    void registDelayPlayEvent(Kind kind, Steps delay, std::function<void()> run);
    /** Drops those of the kind that are due after that delay or later. */
    void deleteDelayPlayEvent(Kind kind, Steps delay);
    void dropAll();
    void resetClock() { delayRunTime = 0; }

    /** Fires all that is due. An event may register, drop and fire others. */
    void runDelayPlayFun(bool advance = true);

private:
    std::function<void()> take(std::size_t slot);

    struct Event {
        Steps runTime = 0;
        Kind kind = DELAY_RUN_CALLBACK_FUN;
        std::function<void()> run; // null in a free slot
    };

    Steps delayRunTime = 0;
    std::vector<Event> delayPlayList; // never ends with a free slot
    std::size_t firstFree = 0; // all slots before it are taken
    std::array<Steps, DELAY_CREATE_GRAIN + 1> latest {}; // no event of the kind is due later
};

}
