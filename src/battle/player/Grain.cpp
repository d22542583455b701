/*
 * Steps one particle through its life and writes its current look to a single reused image.
 * `overWriteParam` starts it, `Move` advances it by a frame, and `Refresh` gives the image to
 * draw, until `Move` finds no life left and releases it.
 */
#include "Grain.h"

#include "simpleCalc.h"

namespace game {

void Grain::overWriteParam(GrainRecord record)
{
    if (!record.auto_)
        return;
    now = std::move(record);
    place = now.startPoint;
    const auto end = now.endPoint.value_or(place);
    const double distance = simpleCalc::disBetweenPoint(place, end);
    const bool flies = distance > 0 && (now.type == MOVE_TO_POINT || now.type == STRAIGHT_LINE);
    // From (0, 0) to (30, 40) at speed 5, the distance is 50 and the step (3, 4). At distance 0
    // the result is meaningless, and clearing `endPoint` below keeps `Move` from using it.
    step = { now.speed * (end.x - place.x) / distance, now.speed * (end.y - place.y) / distance };
    if (!flies)
        now.endPoint.reset();
    life = now.maxLife;
    frame = 0;
    isActive = true;
}

void Grain::Move()
{
    if (!isActive)
        return;
    if (now.delay > 0) {
        --now.delay;
        return;
    }
    // With `maxLife` 3 and no delay, three calls advance the particle and the fourth releases it.
    if (life <= 0)
        return Release();
    ++frame;
    const auto age = static_cast<std::size_t>(now.maxLife - life);
    // The age starts at 0, so a list of three is read as 0, 1, 2, 0 and so on.
    now.alpha = now.alphaList.empty() ? now.alpha + now.alphaSpeed : now.alphaList[age % now.alphaList.size()];
    now.scale = now.scaleList.empty() ? Point { now.scale.x + now.scaleSpeed.x, now.scale.y + now.scaleSpeed.y }
                                      : now.scaleList[age % now.scaleList.size()];
    if (now.endPoint)
        fly();
    --life;
}

void Grain::fly()
{
    place = { place.x + step.x, place.y + step.y };
    if (simpleCalc::hasArrived(place, *now.endPoint, step))
        place = *now.endPoint;
}

Ref<gpu::Image> Grain::Refresh()
{
    // `auto_` is set while the particle is active: `overWriteParam` refuses records without it,
    // and `Release` resets both.
    if (!isActive || now.delay > 0 || now.auto_->empty() || !now.gSpr)
        return {};
    const auto& shown = (*now.auto_)[frame % now.auto_->size()];
    const auto orOne = [](double scale) { return scale == 0 ? 1 : scale; };
    image->texture = shown.texture;
    image->takeSize();
    image->pivotX = shown.basePoint.x;
    image->pivotY = shown.basePoint.y;
    image->rotation = simpleCalc::getRadianFromAngle(now.rotation);
    image->scaleX = orOne(shown.scaleX) * now.scale.x;
    image->scaleY = orOne(shown.scaleY) * now.scale.y;
    image->x = place.x;
    image->y = place.y;
    image->alpha = std::clamp(now.alpha, 0.0, 1.0);
    return image;
}

void Grain::Release()
{
    image->removeFromParent();
    image->texture = nullptr;
    now.auto_.reset();
    now.gSpr = nullptr;
    isActive = false;
}

}
