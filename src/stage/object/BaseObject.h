#pragma once

#include "stage/display/BDisplayObjectContainer.h"

namespace game {

/**
 * Everything that the engine moves. Classes that draw something themselves call `BaseObjectOverWriteParam` in their
 * set-up; the others only hold their parts together.
 */
class BaseObject : public BDisplayObjectContainer {
public:
    std::string tag; // one object of a kind has it, and its node is named so
    std::string className; // what the engine was asked for, like "scene1001"
    std::string classTag; // the family, like "Scene"

    /** The first step of the set-up. */
    virtual void overWriteParam(
        const std::string& tag, const std::string& className, BDisplayObject* parent, const std::string& classTag);
    /** The object gets a picture of its own, and its own place among those that are drawn. */
    virtual void BaseObjectOverWriteParam() { setKeyNode(); }
    void Release() override;

    // The steps do nothing once the object is released.

    /** The parts get no such step. */
    void RunFrameFun() override;
    /** The parts move after the object. */
    void RunPlayFun() override;

    /** Hook for the step of every frame. */
    virtual void FrameLoop() { }
    /** Hook for the step of the animation. */
    virtual void PlayLoop() { }
    // Hooks for listeners to what the class itself tells.
    virtual void addEvent(const std::string&, const BListener&) { }
    virtual void removeEvent(const std::string&, const BListener&) { }

    // What the engine tells every object it holds before the frame step. Of this, the parts learn only the lens.

    virtual void setMasterRoleCoord(const Coord& coord) { masterRoleCoord = coord; }
    virtual const Coord& getMasterRoleCoord() const { return masterRoleCoord; }
    virtual void setCameraLens(const Rectangle& lens);
    virtual const Rectangle& getCameraLens() const { return cameraLens; }
    virtual void setViewSize(Point size) { viewSize = size; }
    virtual const Point& getViewSize() const { return viewSize; }

    virtual void setEffectRect(const Rectangle& rectangle) { effectRect = rectangle; }
    virtual const Rectangle& getEffectRect() { return effectRect; }

protected:
    Value eventObj = record(); // data of the events that the class tells; released with the object

private:
    Rectangle cameraLens; // the part of the world that is seen
    Coord masterRoleCoord;
    Point viewSize { 2048, 640 };
    Rectangle effectRect;
};

}
