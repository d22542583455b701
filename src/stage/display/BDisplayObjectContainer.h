#pragma once

#include "BaseGpuDisplay.h"
#include "stage/BDisplayObject.h"

namespace game {

/**
 * A node that is drawn and may have children. Every setter is applied to its GPU displays.
 *
 * A key node has one display, which also contains the displays of all its descendants. Unless an ancestor is a key node
 * too, it is an entry of the root view, sorted by its weight. Any other node is a group: it has one wrapper display for
 * each key node below it, so it moves them together while each is still sorted separately in the root view.
 */
class BDisplayObjectContainer : public BDisplayObject {
public:
    /** The first step of initialisation. Adds the node to its parent, unless that is the root view. */
    void BDOCOverWriteParam(const std::string& name, BDisplayObject* parent);
    /** Also releases the children. */
    void Release() override;

    /** Whether this is a top-level node. */
    bool caseParentPlayerView() const;
    /** The top-level ancestor, or this node itself. */
    BDisplayObjectContainer* getTopPointer();

    /** The second step of initialisation, for key nodes only. */
    void setKeyNode();
    bool caseKeyNode() const { return isKeyNode; }

    /** Both are forwarded to all children. */
    void RunFrameFun() override { runChildFun(&BDisplayObject::RunFrameFun); }
    void RunPlayFun() override { runChildFun(&BDisplayObject::RunPlayFun); }

    void setCoord(const Coord& coordinate) override;
    void setBaseCoord(const Coord& coordinate) override;
    /** `z` scales the height; 0 means the same as `y`. */
    void setScale(double x, double y, double z = 0) override;
    void setRotation(double degrees) override;
    void setVisible(bool visible) override;
    void setBlendMode(const std::string& mode = "") override;
    void setAlpha(double alpha) override;
    void setImageData(const Ref<gpu::Texture>& texture) override;
    /** A name from GameFilters; empty removes the filter. */
    void setFilter(const std::string& name = "", const std::optional<AdjustColor>& colors = {});
    void setSkew(double xDegrees = 0, double yDegrees = 0);

    // The area that takes touches, without its edges. Only used for a node without children.

    void setDisplayRect(double x = 0, double y = 0, double width = 0, double height = 0);
    const Rectangle& getDisplayRect() const { return displayRect; }
    /** Converts a point from the parent's coordinates to the local point, here and in all descendants. */
    void setNewLocalPoint(Point outer);
    const Point& getLocalPoint() const { return mLocalPoint; }
    bool caseInLocalRect() const;
    /** The node or descendant at the local point, or null. */
    BDisplayObjectContainer* getHitObject();

    void addChildToGroup(const Ref<BDisplayObjectContainer>& child);
    /** The last child moves to the removed one's index. */
    void removeChildFromGroup(Ref<BDisplayObjectContainer> child, bool release = true);

protected:
    /** Calls the method on each child that is a `Class`. */
    template <class Class, class... Parameters, class... Arguments>
    void runChildFun(void (Class::*method)(Parameters...), const Arguments&... arguments)
    {
        for (std::size_t i = 0; i < childGroup.size(); ++i) {
            const auto child = childGroup[i]; // a copy: the call may remove the child
            if (auto* object = dynamic_cast<Class*>(child.get()))
                (object->*method)(arguments...);
        }
    }

    std::vector<Ref<BDisplayObjectContainer>> childGroup;

private:
    /** The parent, or null if that is the root view. */
    BDisplayObjectContainer* groupParent() const;
    bool isInKeyNode() const;

    /**
     * Adds `child` to a display of this node, creating displays up the tree as needed. Returns the outermost display if
     * it is new and so has no parent yet, otherwise null.
     */
    Ref<BaseGpuDisplay> createDisplayContainer(const Ref<BaseGpuDisplay>& child = {});
    Ref<BaseGpuDisplay> addDisplay();
    void releaseDisplays();
    /** Releases the display that this group created only to hold `child`. */
    void releaseHost(const BaseGpuDisplay& child);

    template <class... Parameters, class... Arguments>
    void runContainerFun(void (BaseGpuDisplay::*method)(Parameters...), const Arguments&... arguments)
    {
        for (const auto& display : myContainerArr)
            (display.get()->*method)(arguments...);
    }

    bool isKeyNode = false; // never reset: it is the same for all objects of a class
    std::string filterName;
    std::optional<AdjustColor> filterParam;
    double skewX = 0;
    double skewY = 0;
    std::vector<Ref<BaseGpuDisplay>> myContainerArr;
    Point mLocalPoint;
    Rectangle displayRect;
};

}
