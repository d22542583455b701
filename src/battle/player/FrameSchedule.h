#pragma once

#include "game.h"
#include "runtime/core/Handler.h"

namespace game {

/** Runs a duel's per-frame functions and its delayed calls. An error in one of them does not stop the others. */
class FrameSchedule final : public Object {
public:
    static constexpr std::size_t enterFrameMaxSize = 100; // initial number of slots; grows as needed
    static constexpr std::size_t MAX_DELAY_EVENT_NUM = 100; // likewise

    /** Starts running. The delayed calls run before all other functions. */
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
    int releaseCount = 0; // to notice that a call has ended the duel or even started the next
};

}
