#pragma once

#include "BaseGpuDisplay.h"
#include "GpuContainerDisplay.h"

namespace game {

/** The engine's place on the GPU stage, and the source of all that it shows there. */
class GpuEngine final : public gpu::Sprite {
public:
    /** Starts the view, which is ready as soon as the GPU can draw it. */
    void overWriteParam();
    void Release();
    bool getViewPrepared() const { return gpuPreParedOk; }

    // Whoever takes one of these sets it up by its `overWriteParam`.
    Ref<GpuContainerDisplay> getContainerDisplay(bool addToRoot = false);
    Ref<BaseGpuDisplay> getBaseDisplay();

    // These do nothing when an object, or the parent that it should have, is missing.

    static void removeDisplay(const Ref<gpu::Node>& display);
    /** Without a place, the child comes to the front. */
    static void addChildToParentAt(const Ref<gpu::Sprite>& parent, const Ref<gpu::Node>& child, int index = -1);
    /** -1 when the child has no parent. */
    static int getChildIndexFromParent(const Ref<gpu::Node>& child);
    /** Two children of one parent exchange their places. */
    static void parentSwapChildren(const Ref<gpu::Node>& one, const Ref<gpu::Node>& other);

private:
    void gpuPrePared();

    bool gpuPreParedOk = false;
};

}
