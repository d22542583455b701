#pragma once

#include "GpuContainerDisplay.h"
#include "ViewDisplayClass.h"

namespace game {

/** One level of the root view. It sorts its entries by weight, with one pass in each frame. */
class BContainer : public BDisplayObjectContainer {
public:
    void overWriteParam(const std::string& name, const Ref<GpuContainerDisplay>& display);
    void Release() override;

    /**
     * One pass of a bubble sort, from back to front. An entry can move any distance forward, but only one position
     * back.
     */
    void containerFrameFun();

    const Ref<GpuContainerDisplay>& getDisplay() const { return _cDisplay; }
    /** From the back to the front. */
    const std::vector<Ref<ViewDisplayClass>>& displayList() const { return _displayList; }
    /** Adds the entry at the front. */
    void addChildToContainer(const Ref<ViewDisplayClass>& entry);
    void removeChildFromContainer(const Ref<ViewDisplayClass>& entry);

    void setCoord(const Coord& coordinate) override;
    void setScale(double x, double y, double z = 0) override;

private:
    Ref<GpuContainerDisplay> _cDisplay;
    std::vector<Ref<ViewDisplayClass>> _displayList;
};

}
