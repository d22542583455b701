#pragma once

#include "BaseGameObject.h"
#include "stage/ObjectClassName.h"

#include <deque>
#include <unordered_map>

namespace game {

class ResourcePipeline;

/** Something that the engine shall make as soon as its resource is ready. */
struct ObjectOrder {
    std::string kind;
    std::string tag;
    std::string objectName;
    Ref<BDisplayObject> parent; // none means the root view
    Handler<const std::string&> onMade; // gets the tag
    Value param;
};

/**
 * Every object that the engine has made, by its kind and tag, and the steps that they take. Objects may clear
 * themselves and others, and make new ones, while they take a step.
 */
class ObjectRegistry final : public Object {
public:
    explicit ObjectRegistry(const Ref<ResourcePipeline>& resources);

    /** Makes the object, unless the tag has one already. A `clearBaseObject` that comes before it is made ends it. */
    void create(const ObjectOrder& order);
    Ref<BaseGameObject> find(std::string_view kind, std::string_view tag);
    void clearBaseObject(std::string_view kind, std::string_view tag);
    void releaseBaseObjectList(std::string_view kind);
    /** Tells that the object has been released. */
    void forget(const BaseGameObject& object);

    /** How many frames one step of the kind's animation lasts: a half means two steps in every frame. */
    void setPlayRate(std::string_view kind, double rate);
    double playRate(std::string_view kind) { return rated(group(kind)).rate; }
    // Functions that are called before each step of the kind. Another takes the place of a removed one.
    void registPlayEventFun(std::string_view kind, const Handler<>& fun);
    void deletePlayEventFun(std::string_view kind, const Handler<>& fun);

    /** The steps of the animations that are due in this frame. */
    void objectPlayLoop();
    /** Tells every object what the camera sees, and lets it take the step of this frame. */
    void objectFrameLoop(const Rectangle& cameraLens, Point viewSize, const Coord& masterRoleCoord);

    void release();

private:
    /** A tag. One that is neither wanted nor has an object is free for another. */
    struct Place {
        std::string tag;
        bool isWanted = false;
        int wish = 0; // the orders from one clear to the next share it
        Ref<BaseGameObject> object;
    };
    struct Group {
        std::deque<Place> places; // which stay where they are while objects come and go
        std::unordered_map<std::string_view, Place*> byTag; // each key is the tag in its place
        bool isThere = true; // cleared as a whole, it gets no steps until somebody asks for an object
        double rate = 0; // none yet
        double nearZoneIndex = 0; // when the next step is due
        std::vector<std::shared_ptr<const Handler<>>> playEvents; // one may remove itself while it runs
    };

    Group& group(std::string_view kind);
    /** The same for whoever wants its objects. */
    Group& opened(std::string_view kind);
    Group& rated(Group& group) const;
    static Place* placeOf(Group& group, std::string_view tag);
    Place& placeFor(const ObjectOrder& order);

    void addObjectToList(const ObjectOrder& order);
    /** Otherwise the order goes on when the resource has come. */
    bool isReady(const ObjectOrder& order);
    void goOn(const ObjectOrder& order, int wish, const std::string& parentName);
    const std::string& classPath(const std::string& objectName);
    void makeObject(const ObjectOrder& order);
    static void clear(Place& place);
    void play(Group& group);

    Ref<ResourcePipeline> resources;
    std::array<Group, ObjectClassName::OBJECT_CLASSNAME_LIST.size()> baseObjectGroup;
    std::map<std::string, std::string> classPaths; // by the names of objects
    int wishes = 0;
    int objectPlayIndex = 0; // counts the frames
};

}
