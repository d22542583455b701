#pragma once

#include "BContainer.h"

namespace game {

class GpuEngine;

/**
 * The top of the stage's tree. It draws the displays of all key nodes, and the special ones, in the order of their
 * weights, and tells what lies under a touch. WeightinessClass.h tells how weights make levels.
 */
class PlayerView final : public BContainer {
public:
    /** Starts the view. It is ready some frames later. */
    void PlayerViewOverWriteParam();
    void Release() override;
    bool getViewPrepared() const;
    /** Brings every entry to its level, and the levels nearer to their order. */
    void FrameFun();

    Ref<BaseGpuDisplay> getBaseDisplay();
    Ref<GpuContainerDisplay> getContainerDisplay(bool addToRoot = false);

    // An entry takes the place of an earlier one with the same tag, and shows from the next frame on.

    /** Below 0, the weight is that of the node. */
    Ref<ViewDisplayClass> addKeyDisplayContainer(
        const std::string& tag, const Ref<Object>& baseObject, const Ref<gpu::Node>& display, double weight = -100000);
    void releaseViewDisplay(const std::string& tag);
    /** The same, unless another entry has taken the node's place. */
    void releaseNode(const BDisplayObjectContainer& node);

    /** Shows what isn't made by the engine, at a fixed weight. Touches pass through it. */
    void addSpecialDisplay(
        const std::string& tag, const Ref<Object>& object, const Ref<gpu::Node>& display, double weight);
    void removeSpecialDisplay(const std::string& tag) { releaseViewDisplay(tag); }

    /** The levels in use, from the back to the front. */
    const std::map<int, Ref<BContainer>>& getDisplayList() const { return mContainGroup; }

    /** The node in front at this pixel of the GPU stage, or the view itself. */
    BDisplayObjectContainer* hitTest(Point pixel);

private:
    std::vector<Ref<ViewDisplayClass>>::iterator find(const std::string& tag);
    void release(std::vector<Ref<ViewDisplayClass>>::iterator entry);
    void setLevel(const Ref<ViewDisplayClass>& entry, int level);
    BContainer& getContainerLev(int level);

    Ref<GpuEngine> engine;
    std::vector<Ref<ViewDisplayClass>> disPlayGroup; // in the order in which they came
    std::map<int, Ref<BContainer>> mContainGroup;
};

}
