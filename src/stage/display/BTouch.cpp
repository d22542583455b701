/*
 * Records the target and its ancestors when the target is set, so a later change of the tree
 * doesn't alter the chain.
 */
#include "BTouch.h"

namespace game {

BTouch::BTouch(int id, Point at, BTouchPhase phase, const Ref<BDisplayObject>& target)
    : id(id)
    , phase(phase)
    , now(at)
    , before(at)
{
    setTarget(target);
}

void BTouch::setTarget(const Ref<BDisplayObject>& target)
{
    mTarget = target;
    mBubbleChain.clear();
    // The chain starts with the target itself; a null target leaves it empty.
    for (auto* node = target.get(); node; node = node->parent())
        mBubbleChain.emplace_back(node);
}

bool BTouch::isTouching(const BDisplayObject& node) const
{
    return std::ranges::find(mBubbleChain, &node, [](const auto& held) { return held.get(); }) != mBubbleChain.end();
}

}
