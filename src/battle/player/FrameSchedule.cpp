/*
 * Calls registered handlers on each app frame from a list of slots, and counts down delayed calls
 * in a second list. `Init` hooks the frame event, and `Release` unhooks it and empties both lists.
 * Handlers may change these lists while they are being run, so the loops go by index.
 */
#include "FrameSchedule.h"

#include "runtime/core/App.h"
#include "runtime/core/Log.h"

namespace game {

namespace {

/** Takes a copy, because the call may clear the slot that holds the handler. */
void run(const Handler<> function)
{
    attempt([&] { function(); });
}

}

void FrameSchedule::Init()
{
    functions.assign(std::max(functions.size(), enterFrameMaxSize), {});
    delayEvents.assign(MAX_DELAY_EVENT_NUM, {});
    app().onFrame.add(handler(this, &FrameSchedule::runFrameRateFun));
    // All slots are empty here, so the countdown gets slot 0 and thus runs first.
    registFrameRateFun(handler(this, &FrameSchedule::delayEventFrameFun));
}

void FrameSchedule::Release()
{
    ++releaseCount;
    delayEvents.clear();
    // Emptied but not shrunk: `runFrameRateFun` may be in its loop, with a count taken earlier.
    std::ranges::fill(functions, Handler<>());
    app().onFrame.remove(handler(this, &FrameSchedule::runFrameRateFun));
}

void FrameSchedule::registFrameRateFun(const Handler<>& function)
{
    if (!function || std::ranges::find(functions, function) != functions.end())
        return;
    const auto free = std::ranges::find_if(functions, [](const auto& slot) { return !slot; });
    (free == functions.end() ? functions.emplace_back() : *free) = function;
}

void FrameSchedule::deleteFrameRateFun(const Handler<>& function)
{
    if (const auto slot = std::ranges::find(functions, function); slot != functions.end())
        *slot = {};
}

void FrameSchedule::createDelayFun(int frames, const Handler<>& function)
{
    const auto free = std::ranges::find(delayEvents, false, &delayEvent::active);
    (free == delayEvents.end() ? delayEvents.emplace_back() : *free) = { true, function, frames };
}

void FrameSchedule::runFrameRateFun()
{
    for (std::size_t slot = 0, count = functions.size(); slot < count; ++slot)
        if (functions[slot])
            run(functions[slot]);
}

void FrameSchedule::delayEventFrameFun()
{
    const int releasesBefore = releaseCount;
    for (std::size_t i = 0, count = delayEvents.size(); i < count; ++i) {
        if (!delayEvents[i].active)
            continue;
        // A delay of 2 is lowered to 1 and 0 in two passes, and the call runs in the third.
        if (delayEvents[i].delay > 0) {
            --delayEvents[i].delay;
            continue;
        }
        run(delayEvents[i].delayFun);
        // The list is now empty or belongs to the next duel, so slot `i` must not be touched.
        if (releaseCount != releasesBefore)
            return;
        // Freed only after the call; otherwise a new delayed call made by it could take this slot
        // and be erased here.
        delayEvents[i] = {};
    }
}

}
