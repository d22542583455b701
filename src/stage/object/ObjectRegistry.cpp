/*
 * Keeps game objects in slots, one per tag within a kind, and drives their steps. An order runs
 * from `create` into `addObjectToList`; when its resource isn't prepared, `isReady` requests it
 * and `resumeOrder` enters `addObjectToList` again later, provided that the slot is still wanted
 * under the same generation. Clearing drops the wanted mark and releases the object, while
 * `forget` empties the slot and gives back the resource use counted in `makeObject`.
 * `objectPlayLoop` advances the frame counter that times the play steps; `objectFrameLoop` doesn't
 * depend on that counter.
 */
#include "ObjectRegistry.h"

#include "stage/ObjectPool.h"
#include "stage/PlayerBaseFun.h"
#include "stage/display/BSingleton.h"
#include "stage/display/PlayerView.h"
#include "stage/resource/BPAllocClass.h"
#include "stage/resource/ResourcePipeline.h"

namespace game {

namespace {

constexpr auto& kinds = ObjectClassName::OBJECT_CLASSNAME_LIST;

/** The object name of all grains. They need no resource. */
constexpr std::string_view grain = "fightGrain";

bool isKind(std::string_view name) { return std::ranges::find(kinds, name) != kinds.end(); }

}

ObjectRegistry::ObjectRegistry(const Ref<ResourcePipeline>& resources)
    : resources(resources)
{
}

ObjectRegistry::Group& ObjectRegistry::group(std::string_view kind)
{
    // The position in `kinds` is also the index into `baseObjectGroup`.
    const auto found = std::ranges::find(kinds, kind);
    if (found == kinds.end())
        throw Error("no kind of object: " + std::string(kind));
    return baseObjectGroup[found - kinds.begin()];
}

ObjectRegistry::Group& ObjectRegistry::opened(std::string_view kind)
{
    // Even a lookup through `find` reactivates every group, not just the requested one.
    for (auto& group : baseObjectGroup)
        group.isActive = true;
    return group(kind);
}

ObjectRegistry::Group& ObjectRegistry::withDefaultRate(Group& group) const
{
    // Zero marks a rate that was never set. The first step is due in the current frame, so a group
    // first used in frame 50 doesn't catch up on the frames before it.
    if (group.rate == 0) {
        group.rate = 1;
        group.nearZoneIndex = objectPlayIndex;
    }
    return group;
}

ObjectRegistry::Slot* ObjectRegistry::findSlot(Group& group, std::string_view tag)
{
    const auto found = group.byTag.find(tag);
    return found == group.byTag.end() ? nullptr : found->second;
}

ObjectRegistry::Slot& ObjectRegistry::slotFor(const ObjectOrder& order)
{
    auto& group = opened(order.kind);
    if (auto* slot = findSlot(group, order.tag))
        return *slot;
    // A slot without an object may still be waiting for its resource, so a missing object alone
    // doesn't make it free.
    const auto isFree = [](const Slot& slot) { return !slot.isWanted && !slot.object; };
    const auto free = std::ranges::find_if(group.slots, isFree);
    // The map key is a view of the slot's `tag`, so the old entry must go before the tag is
    // overwritten; afterwards the key's text would have changed under the map.
    if (free != group.slots.end())
        group.byTag.erase(free->tag);
    auto& slot = free == group.slots.end() ? group.slots.emplace_back() : *free;
    slot.tag = order.tag;
    group.byTag[slot.tag] = &slot;
    return slot;
}

Ref<BaseGameObject> ObjectRegistry::find(std::string_view kind, std::string_view tag)
{
    // The result is also null while the object's resource is still loading.
    const auto* slot = findSlot(opened(kind), tag);
    return slot ? slot->object : nullptr;
}

void ObjectRegistry::create(const ObjectOrder& order)
{
    auto& slot = slotFor(order);
    // Repeating an order that is still wanted keeps its generation, so the earlier request stays
    // valid. If a tag is ordered as generation 5, cleared, and ordered again as 6, the late
    // callback of 5 no longer matches.
    if (!std::exchange(slot.isWanted, true))
        slot.generation = ++lastGeneration;
    addObjectToList(order);
}

void ObjectRegistry::addObjectToList(const ObjectOrder& order)
{
    if (!find(order.kind, order.tag)) {
        if (!isReady(order))
            return;
        makeObject(order);
    }
    // Initialising the object may have cleared the tag or added slots, so the slot is looked up
    // afresh. `onMade` runs only if the tag is still wanted; otherwise the object just made is
    // released again.
    const auto* slot = findSlot(opened(order.kind), order.tag);
    if (slot && slot->isWanted)
        order.onMade(order.tag);
    else
        clearBaseObject(order.kind, order.tag);
}

bool ObjectRegistry::isReady(const ObjectOrder& order)
{
    const auto resource = BPAllocClass::getObjectResName(order.objectName);
    if (resource.empty())
        throw Error("获取资源名出错了 objectName = " + order.objectName);
    if (order.objectName == grain || resources->isPrepared(resource))
        return true;
    // The name is stored now, because by the time the resource arrives the parent object may carry
    // another one.
    const auto parentName = order.parent ? order.parent->name : "";
    const int generation = slotFor(order).generation;
    resources->preparedResList(
        { resource }, handler(this, &ObjectRegistry::resumeOrder, order, generation, parentName));
    return false;
}

void ObjectRegistry::resumeOrder(const ObjectOrder& order, int generation, const std::string& parentName)
{
    // `group` rather than `opened`: a callback for a cancelled order must not reactivate cleared
    // groups.
    const auto* slot = findSlot(group(order.kind), order.tag);
    const bool isWanted = slot && slot->isWanted && slot->generation == generation;
    // The pool may have reused a released parent for another object, so its name is compared too.
    const auto* parent = order.parent.get();
    const bool isRootView = !parent || parent == BSingleton::getInstance().viewPointer.get();
    if (isWanted && (isRootView || (parent->thisPointer() && parent->name == parentName)))
        addObjectToList(order);
    // Frees the resource if no object uses it.
    const auto resource = BPAllocClass::getObjectResName(order.objectName);
    // This pair also runs after the order was continued; an object made by then holds its own use,
    // so the count doesn't drop to zero here.
    resources->addResUseTimes(resource);
    resources->reduceResUseTimes(resource);
}

const std::string& ObjectRegistry::classPath(const std::string& objectName)
{
    auto& path = classPaths[objectName];
    // An empty path counts as not cached and is looked up again on the next call.
    if (path.empty())
        path = objectName == grain ? "basePlayer.object.FightGrain" : BPAllocClass::getObjectClassPath(objectName);
    return path;
}

void ObjectRegistry::makeObject(const ObjectOrder& order)
{
    const auto& path = classPath(order.objectName);
    const auto object = ObjectPool::GetClassObj<BaseGameObject>(path);
    if (!object)
        throw Error("未能找到对应名字的类" + path);
    // The slot gets the object and the resource use is counted before initialisation, because the
    // object may release itself there; `forget` can then find it and take back exactly one use.
    slotFor(order).object = object;
    const auto resource = BPAllocClass::getObjectResName(order.objectName);
    object->setResClassName(resource);
    resources->addResUseTimes(resource);
    BDisplayObject* root = BSingleton::getInstance().viewPointer.get();
    object->ObjectOverWriteParam(
        order.tag, order.objectName, order.parent ? order.parent.get() : root, order.param.otherwise({}));
}

void ObjectRegistry::clearBaseObject(std::string_view kind, std::string_view tag)
{
    if (auto* slot = findSlot(opened(kind), tag))
        clear(*slot);
}

void ObjectRegistry::clear(Slot& slot)
{
    slot.isWanted = false;
    // The local reference keeps the object alive through `Release`, even if the slot's own
    // reference is dropped meanwhile.
    if (const auto object = slot.object)
        object->Release();
}

void ObjectRegistry::forget(const BaseGameObject& object)
{
    for (auto& group : baseObjectGroup)
        for (auto& slot : group.slots)
            if (slot.object.get() == &object) {
                // The resource name is read before the slot lets go of the object, which might be
                // its last reference. The tag stays in the map until the slot is reused.
                resources->reduceResUseTimes(object.getResClassName());
                slot.isWanted = false;
                slot.object = nullptr;
                return;
            }
}

void ObjectRegistry::releaseBaseObjectList(std::string_view kind)
{
    auto& group = opened(kind);
    // Orders still waiting for a resource have no object and are left wanted. The loop uses an
    // index because a release may add slots, which invalidates deque iterators.
    for (std::size_t i = 0; i < group.slots.size(); ++i)
        if (group.slots[i].object)
            clear(group.slots[i]);
    group.isActive = false;
}

void ObjectRegistry::setPlayRate(std::string_view kind, double rate)
{
    auto& set = group(kind);
    set.rate = rate > 0 ? rate : 1;
    set.nearZoneIndex = objectPlayIndex;
}

void ObjectRegistry::registPlayEventFun(std::string_view kind, const Handler<>& fun)
{
    // Unknown kinds are ignored here, whereas `group` would throw.
    if (!isKind(kind))
        return;
    auto& events = group(kind).playEvents;
    if (fun && std::none_of(events.begin(), events.end(), [&](const auto& event) { return *event == fun; }))
        events.push_back(std::make_shared<const Handler<>>(fun));
}

void ObjectRegistry::deletePlayEventFun(std::string_view kind, const Handler<>& fun)
{
    if (!isKind(kind))
        return;
    auto& events = group(kind).playEvents;
    const auto found = std::find_if(events.begin(), events.end(), [&](const auto& event) { return *event == fun; });
    if (found != events.end())
        PlayerBaseFun::DeleteFromList(int(found - events.begin()), events);
}

void ObjectRegistry::objectPlayLoop()
{
    ++objectPlayIndex;
    for (auto& group : baseObjectGroup)
        if (group.isActive)
            play(group);
}

void ObjectRegistry::play(Group& group)
{
    // With rate 0.5, frame 10 runs the steps due at 10 and 10.5 and stops at 11. With rate 2, the
    // step at 10 makes 12 the next, so frame 11 has none.
    while (withDefaultRate(group).nearZoneIndex <= objectPlayIndex) {
        const double due = group.nearZoneIndex;
        group.nearZoneIndex += group.rate;
        for (std::size_t i = 0; i < group.playEvents.size(); ++i) {
            // The shared copy keeps the handler alive if it removes itself while running.
            const auto event = group.playEvents[i];
            (*event)();
        }
        // One of the handlers may have cleared the whole group.
        if (!group.isActive)
            return;
        for (std::size_t i = 0; i < group.slots.size(); ++i)
            if (const auto object = group.slots[i].object)
                object->RunPlayFun();
        // If a step due at 10 calls `setPlayRate` in frame 10, the next step is set back to 10;
        // this moves it to 11.
        if (group.nearZoneIndex <= due) // the step reset the rate: avoid an endless loop
            group.nearZoneIndex = objectPlayIndex + 1;
    }
}

void ObjectRegistry::objectFrameLoop(const Rectangle& cameraLens, Point viewSize, const Coord& masterRoleCoord)
{
    // Inactive groups are included. An object added at the end of a group during the pass still
    // gets its frame step in it; one put into a slot already passed waits for the next call.
    for (auto& group : baseObjectGroup)
        for (std::size_t i = 0; i < group.slots.size(); ++i)
            if (const auto object = group.slots[i].object) {
                object->setCameraLens(cameraLens);
                object->setViewSize(viewSize);
                object->setMasterRoleCoord(masterRoleCoord);
                object->RunFrameFun();
            }
}

void ObjectRegistry::release()
{
    // All orders are cancelled first, so that nothing still waiting can resume while the objects
    // are being released.
    for (auto& group : baseObjectGroup)
        for (auto& slot : group.slots)
            slot.isWanted = false;
    for (const auto* kind : kinds)
        releaseBaseObjectList(kind);
    // This also resets rates and play handlers. `lastGeneration` keeps counting, so callbacks from
    // before the release can't match later orders.
    baseObjectGroup = {};
    objectPlayIndex = 0;
}

}
