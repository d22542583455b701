/*
 * Starts and stops the GPU root and hands out pooled displays. `overWriteParam` publishes the
 * stage and the engine in `BSingleton` and waits on `onFrame`; `gpuPrePared` then puts the engine
 * on the stage and sets the ready flag. `Release` undoes both steps, even if the second was never
 * reached.
 */
#include "GpuEngine.h"

#include "BSingleton.h"
#include "runtime/gpu/Stage.h"
#include "stage/ObjectPool.h"

namespace game {

void GpuEngine::overWriteParam()
{
    gpuPreParedOk = false;
    auto& globals = BSingleton::getInstance();
    globals.gpu = app().gpuStage;
    globals.engine = Ref<GpuEngine>(this);
    globals.gpu->onFrame.add(handler(this, &GpuEngine::gpuPrePared));
}

void GpuEngine::gpuPrePared()
{
    auto& stage = *app().gpuStage;
    // With a window, the handler stays registered and tries again each frame until the stage is
    // shown; without one there is no wait.
    if (app().window && !stage.isShown())
        return;
    stage.onFrame.remove(handler(this, &GpuEngine::gpuPrePared));
    stage.add(Ref<GpuEngine>(this));
    gpuPreParedOk = true;
}

void GpuEngine::Release()
{
    // Keeps the engine alive while the stage and `BSingleton` drop their references.
    const Ref<GpuEngine> held(this);
    auto& globals = BSingleton::getInstance();
    // If the engine is released before it was prepared, the handler is still registered and would
    // put it on the stage later.
    app().gpuStage->onFrame.remove(handler(this, &GpuEngine::gpuPrePared));
    gpuPreParedOk = false;
    removeFromParent();
    removeAll();
    globals.gpu = nullptr;
    globals.engine = nullptr;
}

Ref<GpuContainerDisplay> GpuEngine::getContainerDisplay(bool addToRoot)
{
    const auto display = ObjectPool::GetObject<GpuContainerDisplay>();
    if (addToRoot)
        add(display);
    return display;
}

Ref<BaseGpuDisplay> GpuEngine::getBaseDisplay() { return ObjectPool::GetObject<BaseGpuDisplay>(); }

void GpuEngine::removeDisplay(const Ref<gpu::Node>& display)
{
    if (display)
        display->removeFromParent();
}

void GpuEngine::addChildToParentAt(const Ref<gpu::Sprite>& parent, const Ref<gpu::Node>& child, int index)
{
    if (!parent || !child)
        return;
    if (index >= 0)
        parent->addAt(child, index);
    else
        parent->add(child);
}

int GpuEngine::getChildIndexFromParent(const Ref<gpu::Node>& child)
{
    return child && child->parent() ? child->parent()->placeOf(*child) : -1;
}

void GpuEngine::parentSwapChildren(const Ref<gpu::Node>& one, const Ref<gpu::Node>& other)
{
    if (one && other && one->parent() && one->parent() == other->parent())
        one->parent()->swap(*one, *other);
}

}
