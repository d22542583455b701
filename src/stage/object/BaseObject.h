#pragma once

#include "stage/display/BDisplayObjectContainer.h"

namespace game {

/**
 * Base of everything that the engine animates. A class that draws a picture itself calls `BaseObjectOverWriteParam`
 * during initialisation; the others only group their children.
 */
class BaseObject : public BDisplayObjectContainer {
public:
    std::string tag; // unique within a kind; also the node's name
    std::string className; // the name that it was created by, like "scene1001"
    std::string classTag; // the kind, like "Scene"

    /** The first step of initialisation. */
    virtual void overWriteParam(
        const std::string& tag, const std::string& className, BDisplayObject* parent, const std::string& classTag);
    /** Makes this a key node, which has a picture and is sorted by its own weight. */
    virtual void BaseObjectOverWriteParam() { setKeyNode(); }
    void Release() override;

    // Both steps do nothing after `Release`.

    /** Calls `FrameLoop`, but not on the children. */
    void RunFrameFun() override;
    /** Calls `PlayLoop`, then steps the children. */
    void RunPlayFun() override;

    /** Override for work in every frame. */
    virtual void FrameLoop() { }
    /** Override for work in every play step. */
    virtual void PlayLoop() { }
    // Override to accept listeners for the class's own events.
    virtual void addEvent(const std::string&, const BListener&) { }
    virtual void removeEvent(const std::string&, const BListener&) { }

    // The engine sets these on every registered object before `RunFrameFun`. Only the lens is passed on to children.

    virtual void setMasterRoleCoord(const Coord& coord) { masterRoleCoord = coord; }
    virtual const Coord& getMasterRoleCoord() const { return masterRoleCoord; }
    virtual void setCameraLens(const Rectangle& lens);
    virtual const Rectangle& getCameraLens() const { return cameraLens; }
    virtual void setViewSize(Point size) { viewSize = size; }
    virtual const Point& getViewSize() const { return viewSize; }

    virtual void setEffectRect(const Rectangle& rectangle) { effectRect = rectangle; }
    virtual const Rectangle& getEffectRect() { return effectRect; }

protected:
    Value eventObj = record(); // data of the class's own events; released with the object

private:
    Rectangle cameraLens; // the visible part of the world
    Coord masterRoleCoord;
    Point viewSize { 2048, 640 };
    Rectangle effectRect;
};

}
