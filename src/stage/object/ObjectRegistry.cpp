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
    const auto found = std::ranges::find(kinds, kind);
    if (found == kinds.end())
        throw Error("no kind of object: " + std::string(kind));
    return baseObjectGroup[found - kinds.begin()];
}

ObjectRegistry::Group& ObjectRegistry::opened(std::string_view kind)
{
    for (auto& group : baseObjectGroup)
        group.isThere = true;
    return group(kind);
}

ObjectRegistry::Group& ObjectRegistry::rated(Group& group) const
{
    if (group.rate == 0) {
        group.rate = 1;
        group.nearZoneIndex = objectPlayIndex;
    }
    return group;
}

ObjectRegistry::Place* ObjectRegistry::placeOf(Group& group, std::string_view tag)
{
    const auto found = group.byTag.find(tag);
    return found == group.byTag.end() ? nullptr : found->second;
}

ObjectRegistry::Place& ObjectRegistry::placeFor(const ObjectOrder& order)
{
    auto& group = opened(order.kind);
    if (auto* place = placeOf(group, order.tag))
        return *place;
    const auto isFree = [](const Place& place) { return !place.isWanted && !place.object; };
    const auto free = std::ranges::find_if(group.places, isFree);
    if (free != group.places.end())
        group.byTag.erase(free->tag);
    auto& place = free == group.places.end() ? group.places.emplace_back() : *free;
    place.tag = order.tag;
    group.byTag[place.tag] = &place;
    return place;
}

Ref<BaseGameObject> ObjectRegistry::find(std::string_view kind, std::string_view tag)
{
    const auto* place = placeOf(opened(kind), tag);
    return place ? place->object : nullptr;
}

void ObjectRegistry::create(const ObjectOrder& order)
{
    auto& place = placeFor(order);
    if (!std::exchange(place.isWanted, true))
        place.wish = ++wishes;
    addObjectToList(order);
}

void ObjectRegistry::addObjectToList(const ObjectOrder& order)
{
    if (!find(order.kind, order.tag)) {
        if (!isReady(order))
            return;
        makeObject(order);
    }
    const auto* place = placeOf(opened(order.kind), order.tag);
    if (place && place->isWanted)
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
    const auto parentName = order.parent ? order.parent->name : "";
    const int wish = placeFor(order).wish;
    resources->preparedResList({ resource }, handler(this, &ObjectRegistry::goOn, order, wish, parentName));
    return false;
}

void ObjectRegistry::goOn(const ObjectOrder& order, int wish, const std::string& parentName)
{
    const auto* place = placeOf(group(order.kind), order.tag);
    const bool isWanted = place && place->isWanted && place->wish == wish;
    // The pool may have reused a released parent for another object, so its name is compared too.
    const auto* parent = order.parent.get();
    const bool isRootView = !parent || parent == BSingleton::getInstance().viewPointer.get();
    if (isWanted && (isRootView || (parent->thisPointer() && parent->name == parentName)))
        addObjectToList(order);
    // Frees the resource if no object uses it.
    const auto resource = BPAllocClass::getObjectResName(order.objectName);
    resources->addResUseTimes(resource);
    resources->reduceResUseTimes(resource);
}

const std::string& ObjectRegistry::classPath(const std::string& objectName)
{
    auto& path = classPaths[objectName];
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
    placeFor(order).object = object;
    const auto resource = BPAllocClass::getObjectResName(order.objectName);
    object->setResClassName(resource);
    resources->addResUseTimes(resource);
    BDisplayObject* root = BSingleton::getInstance().viewPointer.get();
    object->ObjectOverWriteParam(
        order.tag, order.objectName, order.parent ? order.parent.get() : root, order.param.otherwise({}));
}

void ObjectRegistry::clearBaseObject(std::string_view kind, std::string_view tag)
{
    if (auto* place = placeOf(opened(kind), tag))
        clear(*place);
}

void ObjectRegistry::clear(Place& place)
{
    place.isWanted = false;
    if (const auto object = place.object)
        object->Release();
}

void ObjectRegistry::forget(const BaseGameObject& object)
{
    for (auto& group : baseObjectGroup)
        for (auto& place : group.places)
            if (place.object.get() == &object) {
                resources->reduceResUseTimes(object.getResClassName());
                place.isWanted = false;
                place.object = nullptr;
                return;
            }
}

void ObjectRegistry::releaseBaseObjectList(std::string_view kind)
{
    auto& group = opened(kind);
    for (std::size_t i = 0; i < group.places.size(); ++i)
        if (group.places[i].object)
            clear(group.places[i]);
    group.isThere = false;
}

void ObjectRegistry::setPlayRate(std::string_view kind, double rate)
{
    auto& set = group(kind);
    set.rate = rate > 0 ? rate : 1;
    set.nearZoneIndex = objectPlayIndex;
}

void ObjectRegistry::registPlayEventFun(std::string_view kind, const Handler<>& fun)
{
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
        if (group.isThere)
            play(group);
}

void ObjectRegistry::play(Group& group)
{
    while (rated(group).nearZoneIndex <= objectPlayIndex) {
        const double due = group.nearZoneIndex;
        group.nearZoneIndex += group.rate;
        for (std::size_t i = 0; i < group.playEvents.size(); ++i) {
            const auto event = group.playEvents[i];
            (*event)();
        }
        if (!group.isThere)
            return;
        for (std::size_t i = 0; i < group.places.size(); ++i)
            if (const auto object = group.places[i].object)
                object->RunPlayFun();
        if (group.nearZoneIndex <= due) // the step reset the rate: avoid an endless loop
            group.nearZoneIndex = objectPlayIndex + 1;
    }
}

void ObjectRegistry::objectFrameLoop(const Rectangle& cameraLens, Point viewSize, const Coord& masterRoleCoord)
{
    for (auto& group : baseObjectGroup)
        for (std::size_t i = 0; i < group.places.size(); ++i)
            if (const auto object = group.places[i].object) {
                object->setCameraLens(cameraLens);
                object->setViewSize(viewSize);
                object->setMasterRoleCoord(masterRoleCoord);
                object->RunFrameFun();
            }
}

void ObjectRegistry::release()
{
    for (auto& group : baseObjectGroup)
        for (auto& place : group.places)
            place.isWanted = false;
    for (const auto* kind : kinds)
        releaseBaseObjectList(kind);
    baseObjectGroup = {};
    objectPlayIndex = 0;
}

}
