#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

class BEventDispatcher;

/** The nodes that an event passes: its target, and then each one's parent. */
using BubbleChain = std::vector<Ref<BEventDispatcher>>;

/** What a node of the stage tells its listeners. Special events derive from it. */
class BEvent {
public:
    explicit BEvent(std::string type, bool bubbles = false, const Value& data = {});
    virtual ~BEvent();

    const std::string& type() const { return mType; }
    bool bubbles() const { return mBubbles; }
    const Value& data() const { return mData; }
    void setData(const Value& data) { mData = data; }

    /** What the event is aimed at. */
    const Ref<BEventDispatcher>& target() const { return mTarget; }
    void setTarget(const Ref<BEventDispatcher>& target) { mTarget = target; }
    /** Whose listeners run now. */
    const Ref<BEventDispatcher>& currentTarget() const { return mCurrentTarget; }
    void setCurrentTarget(const Ref<BEventDispatcher>& target) { mCurrentTarget = target; }

    /** The node's other listeners still hear of it, its parents don't. */
    void stopPropagation() { mStopsPropagation = true; }
    /** Nobody else hears of it. */
    void stopImmediatePropagation() { mStopsPropagation = mStopsImmediatePropagation = true; }
    bool stopsPropagation() const { return mStopsPropagation; }
    bool stopsImmediatePropagation() const { return mStopsImmediatePropagation; }

    /** Walks along a chain, or to its first node when the event doesn't bubble. No node hears of an event twice. */
    void dispatch(const BubbleChain& chain);

    /** Fits the event to the node that `dispatch` visits next. */
    virtual void reSetEventData(BEventDispatcher&) { }
    /** For debugging. */
    virtual std::string toString() const;

protected:
    /** Puts the values in the places of {0}, {1} and so on. */
    static std::string formatString(std::string text, const std::vector<Value>& values);

private:
    std::string mType;
    bool mBubbles;
    Value mData;
    Ref<BEventDispatcher> mTarget;
    Ref<BEventDispatcher> mCurrentTarget;
    bool mStopsPropagation = false;
    bool mStopsImmediatePropagation = false;
    BubbleChain mVisitedObjects;
};

}
