/*
 * Stores the view settings, and reaches the running GPU stage through `BSingleton`.
 */
#include "GpuParam.h"

#include "BSingleton.h"
#include "runtime/gpu/Stage.h"

namespace game {

void GpuParam::setGpuParam(const Ref<Stage>& stage, const std::string& profile, Point viewport, Point viewerScale)
{
    const bool isTooLarge = viewport.x > stage->stageWidth() || viewport.y > stage->stageHeight();
    // Only "baselineConstrained" is ever replaced, and one oversized dimension is enough: a
    // viewport 1100 wide on a stage 1000 wide gives "baseline".
    profileMode = profile == "baselineConstrained" && isTooLarge ? "baseline" : profile;
    viewPort.width = viewport.x;
    viewPort.height = viewport.y;
    this->viewerScale = viewerScale;
}

Ref<gpu::Stage> GpuParam::getGpuPointer() const { return BSingleton::getInstance().gpu; }

void GpuParam::drawGpuToBitmapData(Picture& picture) const
{
    // Without a view, the picture is left as it was.
    if (const auto gpu = getGpuPointer())
        gpu->draw(picture);
}

}
