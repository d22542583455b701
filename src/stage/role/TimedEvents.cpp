#include "TimedEvents.h"

#include <algorithm>
#include <utility>

namespace game {

void TimedEvents::registDelayPlayEvent(Kind kind, Steps delay, std::function<void()> run)
{
    if (kind != DELAY_RUN_CALLBACK_FUN && kind != DELAY_PLAY_SOUND)
        deleteDelayPlayEvent(kind, delay);
    const auto free = std::ranges::find_if(delayPlayList, [](const Event& event) { return !event.run; });
    auto& slot = free == delayPlayList.end() ? delayPlayList.emplace_back() : *free;
    slot = { delayRunTime + delay, kind, std::move(run) };
}

void TimedEvents::deleteDelayPlayEvent(Kind kind, Steps delay)
{
    for (auto& event : delayPlayList)
        if (event.kind == kind && event.runTime >= delayRunTime + delay)
            event.run = nullptr;
}

void TimedEvents::runDelayPlayFun(bool advance)
{
    if (advance)
        ++delayRunTime;
    for (std::size_t slot = 0; slot < delayPlayList.size(); ++slot)
        if (auto& event = delayPlayList[slot]; event.run && event.runTime <= delayRunTime)
            std::exchange(event.run, nullptr)();
}

}
