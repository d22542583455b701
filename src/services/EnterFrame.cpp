/*
 * Runs the registered handlers from the app's frame signal. Removing and stopping only set flags,
 * and flagged entries are erased at the start of the next pass, so a handler may add, stop or
 * remove entries, itself included, while the pass goes on.
 */
#include "EnterFrame.h"

#include "runtime/core/Log.h"

namespace game {

EnterFrame::EnterFrame() { app().onFrame.add(handler(this, &EnterFrame::pass)); }

std::string EnterFrame::addFrameFun(const Handler<>& fun, int interval, int delay, int times)
{
    if (!fun || times == 0)
        return {};
    // The number only rises, so the key of a removed function isn't given out again.
    const auto key = "f" + std::to_string(index++);
    entries.push_back({ key, fun, std::max(interval, 0), std::max(delay, 0), times });
    return key;
}

bool EnterFrame::removeFrameFun(const std::string& key)
{
    auto* entry = find(key);
    if (entry)
        entry->isRemoved = true;
    return entry;
}

bool EnterFrame::stopFrameFun(const std::string& key)
{
    auto* entry = find(key);
    if (entry)
        entry->isUsing = false;
    return entry;
}

bool EnterFrame::startFrameFun(const std::string& key)
{
    auto* entry = find(key);
    // Only a stopped entry loses its waiting time; otherwise a needless start would bring the next
    // run forward.
    if (entry && !std::exchange(entry->isUsing, true))
        entry->delay = 0;
    return entry;
}

bool EnterFrame::hasFrameFun(const std::string& key) const
{
    return std::any_of(entries.begin(), entries.end(), [&](const auto& entry) { return entry.key == key; });
}

EnterFrame::Entry* EnterFrame::find(const std::string& key)
{
    const auto found
        = std::find_if(entries.begin(), entries.end(), [&](const auto& entry) { return entry.key == key; });
    return found == entries.end() ? nullptr : &*found;
}

void EnterFrame::pass()
{
    std::erase_if(entries, [](const auto& entry) { return entry.isRemoved; });
    const auto count = entries.size(); // one that is added now waits for the next frame
    for (std::size_t i = 0; i < count; ++i)
        visit(entries[i]);
}

void EnterFrame::visit(Entry& entry)
{
    if (entry.isRemoved || !entry.isUsing)
        return;
    // The end is noticed one visit after the last run. With interval 2, no delay and 2 times, the
    // function runs in frames 1 and 4, is marked in frame 5 and erased in frame 6.
    if (entry.times == 0 || !entry.fun) {
        entry.isRemoved = true;
    } else if (entry.delay > 0) {
        --entry.delay;
    } else if (attempt([&] { entry.fun(); })) {
        // Any negative count settles at -1, so an endless entry never counts down to an overflow.
        entry.times = std::max(entry.times - 1, -1);
        entry.delay = entry.interval;
    } else {
        entry.isRemoved = true;
    }
}

}
