/*
 * Stacks the layers of a duel and moves them as one sprite. The offset, the scene's alpha and the
 * shake are only stored when they are set; `viewPlayLoop` applies them once per frame, the shake
 * first because it determines the offset. `overWriteParam` must add the layers again after a
 * `Release`.
 */
#include "gpuViewer.h"

namespace game {

void gpuViewer::overWriteParam(const Handler<>& readyCallBack)
{
    shake.reset();
    offset = {};
    x = y = 0;
    sceneSpr->alpha = sceneAlpha = 1;
    for (const auto& layer : { sceneSpr, fighterSpr, grainSpr, titleSpr })
        add(layer);
    readyCallBack();
}

void gpuViewer::Release()
{
    for (const auto& layer : { titleSpr, grainSpr, fighterSpr, sceneSpr })
        layer->removeAll();
    removeAll();
}

void gpuViewer::viewPlayLoop()
{
    if (shake)
        shakeStep();
    sceneSpr->alpha = sceneAlpha;
    x = offset.x;
    y = offset.y;
    coverEdges();
}

/** Enlarges the scene by as much as the view is shifted, or black edges would show beside it. */
void gpuViewer::coverEdges()
{
    const auto scene = sceneSpr->bounds();
    // With a scene width of 800 and x = 4, the scene starts at -4 in the view and is 808 wide, so
    // it covers 0 to 808 on the stage. With x = -4 it covers -8 to 800.
    sceneSpr->x = -std::abs(x);
    sceneSpr->y = -std::abs(y);
    sceneSpr->setWidth(scene.width + 2 * std::abs(x));
    sceneSpr->setHeight(scene.height + 2 * std::abs(y));
}

void gpuViewer::setScene(const Ref<gpu::Texture>& texture, int width, int height, gpu::Smoothing smoothing)
{
    const auto sceneImg = make<gpu::Image>(texture);
    sceneImg->smoothing = smoothing;
    sceneImg->size = { double(width), double(height) };
    sceneSpr->removeAll();
    sceneSpr->add(sceneImg);
}

void gpuViewer::startShake(int life, int stepX, int stepY)
{
    offset = { double(stepX), double(stepY) };
    shake = { life, offset };
}

void gpuViewer::shakeStep()
{
    // The index starts at -1, so the first step has index 0 and turns both axes. An offset of 4, 3
    // gives -4, -3 twice, then 4, -3, then 4, 3, then -4, 3. With a life of 15, the 16th step ends
    // the shake and centres the view.
    auto& [life, step, index] = *shake;
    if (++index >= life) {
        shake.reset();
        offset = {};
        return;
    }
    if (index % 2 == 0)
        step.x = -step.x;
    if (index % 3 == 0)
        step.y = -step.y;
    offset = step;
}

void gpuViewer::addImg(const Ref<gpu::Texture>& texture)
{
    const auto image = make<gpu::Image>(texture);
    image->x = debugColumn;
    image->y = 180;
    debugColumn += image->size.x;
    add(image);
}

}
