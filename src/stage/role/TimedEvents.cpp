/*
 * Keeps callbacks in reusable slots and fires them once the step counter reaches their time.
 * Registering fills the first free slot; dropping and firing both empty slots through take, which
 * keeps firstFree and the end of the list in order. An upper limit for each kind saves most
 * searches.
 */
#include "TimedEvents.h"

#include <algorithm>
#include <utility>

namespace game {

void TimedEvents::registDelayPlayEvent(Kind kind, Steps delay, std::function<void()> run)
{
    if (kind != DELAY_RUN_CALLBACK_FUN && kind != DELAY_PLAY_SOUND)
        deleteDelayPlayEvent(kind, delay);
    while (firstFree < delayPlayList.size() && delayPlayList[firstFree].run)
        ++firstFree;
    if (firstFree == delayPlayList.size())
        delayPlayList.emplace_back();
    delayPlayList[firstFree] = { delayRunTime + delay, kind, std::move(run) };
    latest[kind] = std::max(latest[kind], delayRunTime + delay);
}

void TimedEvents::deleteDelayPlayEvent(Kind kind, Steps delay)
{
    const auto start = delayRunTime + delay;
    if (latest[kind] < start) // mostly so: an action registers its events in the order of their time
        return;
    // Still a true limit, since everything from `start` on is dropped below.
    latest[kind] = start - 1;
    for (std::size_t slot = 0; slot < delayPlayList.size(); ++slot)
        if (const auto& event = delayPlayList[slot]; event.run && event.kind == kind && event.runTime >= start)
            take(slot);
}

std::function<void()> TimedEvents::take(std::size_t slot)
{
    auto run = std::exchange(delayPlayList[slot].run, nullptr);
    firstFree = std::min(firstFree, slot);
    while (!delayPlayList.empty() && !delayPlayList.back().run)
        delayPlayList.pop_back();
    return run;
}

void TimedEvents::dropAll()
{
    // The limits in `latest` may stay: one that is too high only costs a search.
    delayPlayList.clear();
    firstFree = 0;
}

void TimedEvents::runDelayPlayFun(bool advance)
{
    if (advance)
        ++delayRunTime;
    // The slot is emptied before its callback runs, and the size is read again each time, because
    // the callback may change the list.
    for (std::size_t slot = 0; slot < delayPlayList.size(); ++slot)
        if (const auto& event = delayPlayList[slot]; event.run && event.runTime <= delayRunTime)
            take(slot)();
}

}
