/*
 * Turns queued touch records into mouse events. `enqueue` only stores a record, while
 * `advanceTime` works in rounds: it updates the touches from the queue, dispatches their events,
 * then drops the ended ones. The hit test goes through the view in `BSingleton`, so the view must
 * be running when a record is processed.
 */
#include "BTouchProcessor.h"

#include "BMouseEvent.h"
#include "BSingleton.h"
#include "PlayerView.h"

namespace game {

void BTouchProcessor::enqueue(
    int id, BTouchPhase phase, double x, double y, double pressure, double width, double height)
{
    mQueue.push_back({ id, phase, { x, y }, pressure, width, height });
}

void BTouchProcessor::advanceTime(double seconds)
{
    mElapsedTime += seconds;
    // Another round runs if listeners enqueued records during the dispatch.
    while (!mQueue.empty()) {
        std::vector<int> processed;
        while (!mQueue.empty()) {
            // Copied, because `pop_front` destroys the element.
            const auto record = mQueue.front();
            mQueue.pop_front();
            process(record);
            processed.push_back(record.id);
        }
        for (const int id : processed)
            if (const auto* touch = find(id))
                dispatch(BTouch(*touch)); // a copy: a listener may add touches
        // Ended touches stay until here because the dispatch above still reads them.
        std::erase_if(mCurrentTouches, [](const BTouch& touch) { return touch.phase == BTouchPhase::ENDED; });
    }
}

void BTouchProcessor::dispose()
{
    mCurrentTouches.clear();
    mQueue.clear();
}

// The pointer holds only until `mCurrentTouches` next grows or shrinks.
BTouch* BTouchProcessor::find(int id)
{
    const auto found = std::ranges::find(mCurrentTouches, id, &BTouch::id);
    return found == mCurrentTouches.end() ? nullptr : &*found;
}

void BTouchProcessor::process(const Record& record)
{
    auto* touch = find(record.id);
    if (!touch)
        touch = &mCurrentTouches.emplace_back(record.id, record.at, record.phase);
    touch->setPosition(record.at);
    touch->phase = record.phase;
    touch->timestamp = mElapsedTime;
    touch->pressure = record.pressure;
    touch->width = record.width;
    touch->height = record.height;
    // Tested anew for each record, so a release goes to the node under the finger at that moment,
    // even if another node was pressed.
    touch->setTarget(Ref<BDisplayObject>(BSingleton::getInstance().viewPointer->hitTest(record.at)));
}

void BTouchProcessor::dispatch(const BTouch& touch) const
{
    using Types = std::vector<const char*>;
    const auto types = touch.phase == BTouchPhase::BEGAN ? Types { BMouseEvent::MOUSE_DOWN }
                                                         : Types { BMouseEvent::MOUSE_UP, BMouseEvent::CLICK };
    for (const auto* type : types) {
        BMouseEvent event(type, true, touch.globalX(), touch.globalY());
        touch.dispatchEvent(event);
    }
}

}
