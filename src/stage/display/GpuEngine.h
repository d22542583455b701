#pragma once

#include "BaseGpuDisplay.h"
#include "GpuContainerDisplay.h"

namespace game {

/** The engine's root sprite on the GPU stage, and the factory of its displays. */
class GpuEngine final : public gpu::Sprite {
public:
    /** Starts the view. It is prepared as soon as the GPU stage can draw. */
    void overWriteParam();
    void Release();
    bool getViewPrepared() const { return gpuPreParedOk; }

    // The caller initialises the display with its `overWriteParam`.
    Ref<GpuContainerDisplay> getContainerDisplay(bool addToRoot = false);
    Ref<BaseGpuDisplay> getBaseDisplay();

    // The following do nothing if an argument is null or lacks the required parent.

    static void removeDisplay(const Ref<gpu::Node>& display);
    /** A negative index adds the child at the front. */
    static void addChildToParentAt(const Ref<gpu::Sprite>& parent, const Ref<gpu::Node>& child, int index = -1);
    /** -1 when the child has no parent. */
    static int getChildIndexFromParent(const Ref<gpu::Node>& child);
    /** Swaps two children of the same parent. */
    static void parentSwapChildren(const Ref<gpu::Node>& one, const Ref<gpu::Node>& other);

private:
    void gpuPrePared();

    bool gpuPreParedOk = false;
};

}
