#pragma once

#include "BaseGpuDisplay.h"
#include "stage/BDisplayObject.h"

namespace game {

/**
 * A node that shows, and that may hold others. Every setter reaches its GPU displays.
 *
 * A key node has one display, in which the displays of all nodes under it hang. Without a key node above it, it has a
 * place of its own in the root view, by its weight. Any other node is a group: it has a display for each key node
 * directly under it, and so moves them together, while each keeps its own place in the root view.
 */
class BDisplayObjectContainer : public BDisplayObject {
public:
    /** The first step of the set-up. The node joins its parent, unless that is the root view. */
    void BDOCOverWriteParam(const std::string& name, BDisplayObject* parent);
    /** Releases the nodes in it, too. */
    void Release() override;

    /** Whether this is a topmost node. */
    bool caseParentPlayerView() const;
    /** The topmost node that holds this one, perhaps itself. */
    BDisplayObjectContainer* getTopPointer();

    /** The second step of the set-up, for a key node. */
    void setKeyNode();
    bool caseKeyNode() const { return isKeyNode; }

    /** The steps reach every node in the group. */
    void RunFrameFun() override { runChildFun(&BDisplayObject::RunFrameFun); }
    void RunPlayFun() override { runChildFun(&BDisplayObject::RunPlayFun); }

    void setCoord(const Coord& coordinate) override;
    void setBaseCoord(const Coord& coordinate) override;
    /** Without a scale of the height, that is the one of y. */
    void setScale(double x, double y, double z = 0) override;
    void setRotation(double degrees) override;
    void setVisible(bool visible) override;
    void setBlendMode(const std::string& mode = "") override;
    void setAlpha(double alpha) override;
    void setImageData(const Ref<gpu::Texture>& texture) override;
    /** One of GameFilters; none without a name. */
    void setFilter(const std::string& name = "", const std::optional<AdjustColor>& colors = {});
    void setSkew(double xDegrees = 0, double yDegrees = 0);

    // Touches hit a node without others in it, strictly inside its rectangle.

    void setDisplayRect(double x = 0, double y = 0, double width = 0, double height = 0);
    const Rectangle& getDisplayRect() const { return displayRect; }
    /** Takes a point as the parent sees it, and hands it on to all nodes in the group. */
    void setNewLocalPoint(Point outer);
    const Point& getLocalPoint() const { return mLocalPoint; }
    bool caseInLocalRect() const;
    /** What lies at the local point: the node or one in it, or nothing. */
    BDisplayObjectContainer* getHitObject();

    void addChildToGroup(const Ref<BDisplayObjectContainer>& child);
    /** The last child takes the free place. */
    void removeChildFromGroup(Ref<BDisplayObjectContainer> child, bool release = true);

protected:
    /** Calls the method on each child that has it. */
    template <class Class, class... Parameters, class... Arguments>
    void runChildFun(void (Class::*method)(Parameters...), const Arguments&... arguments)
    {
        for (std::size_t i = 0; i < childGroup.size(); ++i) {
            const auto child = childGroup[i]; // it may leave the group meanwhile
            if (auto* object = dynamic_cast<Class*>(child.get()))
                (object->*method)(arguments...);
        }
    }

    std::vector<Ref<BDisplayObjectContainer>> childGroup;

private:
    /** The node that this one is a child of; the root view has no children. */
    BDisplayObjectContainer* groupParent() const;
    bool isInKeyNode() const;

    /** Hangs the child into a display of this node. Gives the outermost display when it is new and has no place yet. */
    Ref<BaseGpuDisplay> createDisplayContainer(const Ref<BaseGpuDisplay>& child = {});
    Ref<BaseGpuDisplay> addDisplay();
    void releaseDisplays();
    /** Gives up the display that a group has made for this one alone. */
    void releaseHost(const BaseGpuDisplay& child);

    template <class... Parameters, class... Arguments>
    void runContainerFun(void (BaseGpuDisplay::*method)(Parameters...), const Arguments&... arguments)
    {
        for (const auto& display : myContainerArr)
            (display.get()->*method)(arguments...);
    }

    bool isKeyNode = false; // a class has always key nodes or never, so one from the pool keeps it
    std::string filterName;
    std::optional<AdjustColor> filterParam;
    double skewX = 0;
    double skewY = 0;
    std::vector<Ref<BaseGpuDisplay>> myContainerArr;
    Point mLocalPoint;
    Rectangle displayRect;
};

}
