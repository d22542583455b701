#pragma once

#include "game.h"
#include "runtime/core/Handler.h"

namespace game {

/** The functions that run in every frame of a duel, and the calls that wait for a later one. One that throws ends
 * alone. */
class FrameSchedule final : public Object {
public:
    static constexpr std::size_t enterFrameMaxSize = 100; // slots at first; there are more when these are taken
    static constexpr std::size_t MAX_DELAY_EVENT_NUM = 100; // likewise

    /** The delayed calls take the first slot. */
    void Init();
    void Release();

    void registFrameRateFun(const Handler<>& function);
    void deleteFrameRateFun(const Handler<>& function);
    void createDelayFun(int frames, const Handler<>& function);

private:
    struct delayEvent {
        bool active = false;
        Handler<> delayFun = {};
        int delay = 0; // frames
    };

    void runFrameRateFun();
    void delayEventFrameFun();

    std::vector<Handler<>> functions;
    std::vector<delayEvent> delayEvents;
    int duel = 0; // counts the releases: a call may end the duel, and even begin the next
};

}
