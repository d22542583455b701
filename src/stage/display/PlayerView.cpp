/*
 * Sorts the engine's displays into levels and finds the node under a touch. New entries wait
 * unplaced in `disPlayGroup` until `FrameFun` moves them to the level of their weight and lets
 * each level sort itself. Level containers are created on demand in `mContainGroup`, whose key
 * order is the drawing order and, reversed, the order of the hit test. `PlayerViewOverWriteParam`
 * must come first, since displays are obtained from the engine that it sets.
 */
#include "PlayerView.h"

#include "BSingleton.h"
#include "GpuEngine.h"
#include "WeightinessClass.h"
#include "stage/BasePlayer.h"
#include "stage/ObjectPool.h"

#include <set>

namespace game {

void PlayerView::PlayerViewOverWriteParam()
{
    auto& globals = BSingleton::getInstance();
    globals.viewPointer = Ref<PlayerView>(this);
    engine = ObjectPool::GetObject<GpuEngine>();
    engine->overWriteParam();
    // Needs `engine`, which supplies the root sprite.
    overWriteParam("playerView", getContainerDisplay(true));
    setCoord({});
    // `player` must already be set in `BSingleton`.
    const auto scale = globals.player->getViewerScale();
    setScale(scale.x, scale.y, scale.y);
}

void PlayerView::Release()
{
    const Ref<PlayerView> held(this);
    // Entries go before the containers: `setLevel` looks up an entry's old level, and would create
    // it again if it were gone.
    while (!disPlayGroup.empty())
        release(disPlayGroup.end() - 1);
    for (const auto& [level, container] : std::exchange(mContainGroup, {}))
        container->Release();
    engine->Release();
    engine = nullptr;
    BSingleton::getInstance().viewPointer = nullptr;
    BContainer::Release();
}

// False before the start and after `Release`, when `engine` is null.
bool PlayerView::getViewPrepared() const { return engine && engine->getViewPrepared(); }

Ref<BaseGpuDisplay> PlayerView::getBaseDisplay() { return engine->getBaseDisplay(); }

Ref<GpuContainerDisplay> PlayerView::getContainerDisplay(bool addToRoot)
{
    return engine->getContainerDisplay(addToRoot);
}

std::vector<Ref<ViewDisplayClass>>::iterator PlayerView::find(const std::string& tag)
{
    return std::ranges::find(
        disPlayGroup, tag, [](const auto& entry) -> auto& { return entry->tag(); });
}

Ref<ViewDisplayClass> PlayerView::addKeyDisplayContainer(
    const std::string& tag, const Ref<Object>& baseObject, const Ref<gpu::Node>& display, double weight)
{
    const auto entry = ObjectPool::GetObject<ViewDisplayClass>();
    entry->overWriteParam(tag, baseObject, display);
    if (weight >= 0)
        entry->setStaticWeight(weight);
    // Must precede the push: if the tag was unused, `find` would otherwise return the new entry.
    releaseViewDisplay(tag);
    disPlayGroup.push_back(entry);
    return entry;
}

void PlayerView::addSpecialDisplay(
    const std::string& tag, const Ref<Object>& object, const Ref<gpu::Node>& display, double weight)
{
    // The weight is set here and not passed on, because `addKeyDisplayContainer` would ignore a
    // negative one.
    addKeyDisplayContainer(tag, object, display)->setStaticWeight(weight);
}

void PlayerView::releaseViewDisplay(const std::string& tag)
{
    if (const auto entry = find(tag); entry != disPlayGroup.end())
        release(entry);
}

void PlayerView::releaseNode(const BDisplayObjectContainer& node)
{
    // The `node()` of a special display is null, so such an entry never matches.
    if (const auto entry = find(node.name); entry != disPlayGroup.end() && (*entry)->node() == &node)
        release(entry);
}

void PlayerView::release(std::vector<Ref<ViewDisplayClass>>::iterator entry)
{
    // A copy, because `erase` invalidates the iterator and drops the vector's reference.
    const auto released = *entry;
    disPlayGroup.erase(entry);
    setLevel(released, ViewDisplayClass::unplaced);
    released->Release();
}

void PlayerView::FrameFun()
{
    for (std::size_t i = 0; i < disPlayGroup.size(); ++i) {
        const auto entry = disPlayGroup[i];
        // A weight of 15320 falls in level 15. The level is worked out again each frame, so an
        // entry follows its node as the weight changes.
        setLevel(entry, Value(entry->getWeightiness() * WeightinessClass::LEV_WEIGHTINESS_COEF).toInt());
    }
    for (const auto& [level, container] : mContainGroup)
        container->containerFrameFun();
}

// Takes the entry out of its old container before it joins the new one. Negative levels have no
// container, so a move from 15 to `unplaced` only removes. An unchanged level returns early, and
// the entry keeps its place in the container.
void PlayerView::setLevel(const Ref<ViewDisplayClass>& entry, int level)
{
    if (entry->weightLev() == level)
        return;
    if (entry->weightLev() >= 0)
        getContainerLev(entry->weightLev()).removeChildFromContainer(entry);
    entry->setWeightLev(level);
    if (level >= 0)
        getContainerLev(level).addChildToContainer(entry);
}

BContainer& PlayerView::getContainerLev(int level)
{
    const auto [place, isNew] = mContainGroup.try_emplace(level);
    auto& container = place->second;
    if (isNew) {
        container = ObjectPool::GetObject<BContainer>();
        container->overWriteParam("contain_" + std::to_string(level), getContainerDisplay());
        // The position in the map serves as child index: with levels 0 and 15 in use, a new level
        // 10 goes in at 1, between them. This relies on the view's sprite having no children but
        // the level containers, which stay until `Release` even when empty.
        GpuEngine::addChildToParentAt(
            getDisplay(), container->getDisplay(), int(std::distance(mContainGroup.begin(), place)));
    }
    return *container;
}

BDisplayObjectContainer* PlayerView::hitTest(Point pixel)
{
    // Converts the pixel to the view's own coordinates, which the top nodes are then given.
    setNewLocalPoint(pixel);
    const auto inView = getLocalPoint();
    std::set<const BDisplayObjectContainer*> visited;
    // Runs from front to back, so the first hit is the frontmost.
    for (auto level = mContainGroup.rbegin(); level != mContainGroup.rend(); ++level) {
        const auto& entries = level->second->displayList();
        for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) {
            auto* node = (*entry)->node();
            if (!node)
                continue;
            auto* top = node->getTopPointer();
            // Entries can share a top node, which needs the point only once per test, before the
            // first `getHitObject` under it.
            if (visited.insert(top).second)
                top->setNewLocalPoint(inView);
            if (auto* hit = node->getHitObject())
                return hit;
        }
    }
    // With no hit the view itself is the target, so the result is never null.
    return this;
}

}
