#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

class BEventDispatcher;

/** The nodes that an event bubbles through: its target, then the target's ancestors. */
using BubbleChain = std::vector<Ref<BEventDispatcher>>;

/** An event of the engine's nodes, and the base of more specific events. */
class BEvent {
public:
    explicit BEvent(std::string type, bool bubbles = false, const Value& data = {});
    virtual ~BEvent();

    const std::string& type() const { return mType; }
    bool bubbles() const { return mBubbles; }
    const Value& data() const { return mData; }
    void setData(const Value& data) { mData = data; }

    const Ref<BEventDispatcher>& target() const { return mTarget; }
    void setTarget(const Ref<BEventDispatcher>& target) { mTarget = target; }
    /** The node whose listeners are running. */
    const Ref<BEventDispatcher>& currentTarget() const { return mCurrentTarget; }
    void setCurrentTarget(const Ref<BEventDispatcher>& target) { mCurrentTarget = target; }

    /** The node's remaining listeners are still called, its ancestors' are not. */
    void stopPropagation() { mStopsPropagation = true; }
    /** No further listener is called. */
    void stopImmediatePropagation() { mStopsPropagation = mStopsImmediatePropagation = true; }
    bool stopsPropagation() const { return mStopsPropagation; }
    bool stopsImmediatePropagation() const { return mStopsImmediatePropagation; }

    /** Visits each node of the chain once, or only the first if the event doesn't bubble. */
    void dispatch(const BubbleChain& chain);

    /** Updates the event's fields for the node that `dispatch` visits next. */
    virtual void reSetEventData(BEventDispatcher&) { }
    /** For debugging. */
    virtual std::string toString() const;

protected:
    /** Replaces {0}, {1} and so on with the values. */
    static std::string formatString(std::string_view text, const std::vector<Value>& values);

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
