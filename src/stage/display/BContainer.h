#pragma once

#include "GpuContainerDisplay.h"
#include "ViewDisplayClass.h"

namespace game {

/** One level of the root view. It sorts its entries by weight, a little in every frame. */
class BContainer : public BDisplayObjectContainer {
public:
    void overWriteParam(const std::string& name, const Ref<GpuContainerDisplay>& display);
    void Release() override;

    /**
     * Goes once from the back to the front, and exchanges neighbours of which the one behind is heavier. So a heavy
     * entry comes to its place at once, and a light one by one step.
     */
    void containerFrameFun();

    const Ref<GpuContainerDisplay>& getDisplay() const { return _cDisplay; }
    /** From the back to the front. */
    const std::vector<Ref<ViewDisplayClass>>& displayList() const { return _displayList; }
    /** The entry comes to the front. */
    void addChildToContainer(const Ref<ViewDisplayClass>& entry);
    void removeChildFromContainer(const Ref<ViewDisplayClass>& entry);

    void setCoord(const Coord& coordinate) override;
    void setScale(double x, double y, double z = 0) override;

private:
    Ref<GpuContainerDisplay> _cDisplay;
    std::vector<Ref<ViewDisplayClass>> _displayList;
};

}
