#pragma once

#include "BaseGameObject.h"
#include "stage/ObjectClassName.h"

#include <deque>
#include <unordered_map>

namespace game {

class ResourcePipeline;

/** A request to create an object as soon as its resource is ready. */
struct ObjectOrder {
    std::string kind;
    std::string tag;
    std::string objectName;
    Ref<BDisplayObject> parent; // null means the root view
    Handler<const std::string&> onMade; // called with the new object's tag
    Value param;
};

/**
 * Holds all engine objects by kind and tag, and runs their play steps and frame steps. During a step, an object may
 * clear itself or others and create new ones.
 */
class ObjectRegistry final : public Object {
public:
    explicit ObjectRegistry(const Ref<ResourcePipeline>& resources);

    /** Creates the object, unless the tag already has one. `clearBaseObject` cancels an order that is still waiting. */
    void create(const ObjectOrder& order);
    Ref<BaseGameObject> find(std::string_view kind, std::string_view tag);
    void clearBaseObject(std::string_view kind, std::string_view tag);
    void releaseBaseObjectList(std::string_view kind);
    /** Removes an object that has been released. */
    void forget(const BaseGameObject& object);

    /** The number of frames per animation step of this kind: 0.5 means two steps in every frame. */
    void setPlayRate(std::string_view kind, double rate);
    double playRate(std::string_view kind) { return withDefaultRate(group(kind)).rate; }
    // Functions that are called before each play step of the kind. Removing one moves the last into its position.
    void registPlayEventFun(std::string_view kind, const Handler<>& fun);
    void deletePlayEventFun(std::string_view kind, const Handler<>& fun);

    /** Runs the play steps that are due in this frame. */
    void objectPlayLoop();
    /** Passes the camera settings to every object, and runs its frame step. */
    void objectFrameLoop(const Rectangle& cameraLens, Point viewSize, const Coord& masterRoleCoord);

    void release();

private:
    /** The slot of one tag. It can be reused when it is not wanted and has no object. */
    struct Slot {
        std::string tag;
        bool isWanted = false;
        int generation = 0; // identifies the orders since the tag was last cleared
        Ref<BaseGameObject> object;
    };
    struct Group {
        std::deque<Slot> slots; // a deque, so that references stay valid when it grows
        std::unordered_map<std::string_view, Slot*> byTag; // each key points into the slot's `tag`
        bool isActive
            = true; // false from clearing the whole group to the next use of `opened`; no play steps meanwhile
        double rate = 0; // 0: not set yet
        double nearZoneIndex = 0; // the frame in which the next play step is due
        std::vector<std::shared_ptr<const Handler<>>> playEvents; // shared, as one may remove itself
    };

    Group& group(std::string_view kind);
    /** Like `group`, but first reactivates all groups that were cleared. */
    Group& opened(std::string_view kind);
    Group& withDefaultRate(Group& group) const;
    static Slot* findSlot(Group& group, std::string_view tag);
    Slot& slotFor(const ObjectOrder& order);

    void addObjectToList(const ObjectOrder& order);
    /** If the resource isn't ready, requests it; `resumeOrder` then continues the order. */
    bool isReady(const ObjectOrder& order);
    void resumeOrder(const ObjectOrder& order, int generation, const std::string& parentName);
    const std::string& classPath(const std::string& objectName);
    void makeObject(const ObjectOrder& order);
    static void clear(Slot& slot);
    void play(Group& group);

    Ref<ResourcePipeline> resources;
    std::array<Group, ObjectClassName::OBJECT_CLASSNAME_LIST.size()> baseObjectGroup;
    std::map<std::string, std::string> classPaths; // a cache, by object name
    int lastGeneration = 0;
    int objectPlayIndex = 0; // counts the frames
};

}
