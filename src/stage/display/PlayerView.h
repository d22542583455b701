#pragma once

#include "BContainer.h"

namespace game {

class GpuEngine;

/**
 * The root of the engine's tree. It draws the key nodes and the special displays in order of weight, and finds the node
 * under a touch. See WeightinessClass.h for weights and levels.
 */
class PlayerView final : public BContainer {
public:
    /** Starts the view. It is ready some frames later. */
    void PlayerViewOverWriteParam();
    void Release() override;
    bool getViewPrepared() const;
    /** Moves every entry to the level of its weight, and runs one sorting pass on each level. */
    void FrameFun();

    Ref<BaseGpuDisplay> getBaseDisplay();
    Ref<GpuContainerDisplay> getContainerDisplay(bool addToRoot = false);

    // A new entry replaces an earlier one with the same tag, and is drawn from the next frame on.

    /** A negative `weight` means that the node's own is used. */
    Ref<ViewDisplayClass> addKeyDisplayContainer(
        const std::string& tag, const Ref<Object>& baseObject, const Ref<gpu::Node>& display, double weight = -100000);
    void releaseViewDisplay(const std::string& tag);
    /** Releases the node's entry, unless another entry has replaced it. */
    void releaseNode(const BDisplayObjectContainer& node);

    /** Shows an external GPU node at a fixed weight. It takes no touches. */
    void addSpecialDisplay(
        const std::string& tag, const Ref<Object>& object, const Ref<gpu::Node>& display, double weight);
    void removeSpecialDisplay(const std::string& tag) { releaseViewDisplay(tag); }

    /** The levels in use, from the back to the front. */
    const std::map<int, Ref<BContainer>>& getDisplayList() const { return mContainGroup; }

    /** The frontmost node at this pixel of the GPU stage, or the view itself. */
    BDisplayObjectContainer* hitTest(Point pixel);

private:
    std::vector<Ref<ViewDisplayClass>>::iterator find(const std::string& tag);
    void release(std::vector<Ref<ViewDisplayClass>>::iterator entry);
    void setLevel(const Ref<ViewDisplayClass>& entry, int level);
    BContainer& getContainerLev(int level);

    Ref<GpuEngine> engine;
    std::vector<Ref<ViewDisplayClass>> disPlayGroup; // in order of insertion
    std::map<int, Ref<BContainer>> mContainGroup;
};

}
