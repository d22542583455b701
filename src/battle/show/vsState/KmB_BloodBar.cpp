/*
 * Shows a member's life as a bar of stacked layers, whose masks are scaled to the share of life
 * left. When life changes for the same member, the life layer moves first and a reddish trail
 * follows; for another member both jump. `Refresh` decides which of the two happens, and `show`
 * adds the numbers.
 */
#include "KmB_BloodBar.h"

#include "battle/show/Tweens.h"
#include "battle/show/placing.h"
#include "runtime/display/GlowFilter.h"
#include "services/CreateInstance.h"
#include "toolkit/MainFont.h"

namespace game {

using CreateInstance::getObjectByName;

KmB_BloodBar::KmB_BloodBar(double width, double height, VsSide side)
{
    mouseEnabled = mouseChildren = false;
    put(*layers, getObjectByName("CBloodBar_1"));
    const auto trail = put(*layers, getObjectByName("CBloodBar"));
    trail->colorTransform = { .greenMultiplier = 0.5, .blueMultiplier = 0.5, .redOffset = 255 };
    lifeLayer = put(*layers, getObjectByName("CBloodBar_2"));
    fullLayer = put(*layers, getObjectByName("CBloodBar"));
    trailMask = addMaskFor(*trail);
    lifeMask = addMaskFor(*lifeLayer);
    if (side == VsSide::right) {
        // Mirrors the bar around its left edge; the shift of 110 brings it back into view.
        layers->scaleX = -1;
        layers->x = 110;
    }
    add(layers);
    scaleX = width / layers->width();
    scaleY = height / layers->height();

    numbers->format = mainFormat(18);
    numbers->filters = { make<GlowFilter>(0, 3, 4) };
    // Undoes the bar's own scaling, so that the text isn't stretched.
    numbers->scaleX = 1 / scaleX;
    numbers->scaleY = 1 / scaleY;
}

Ref<Shape> KmB_BloodBar::addMaskFor(DisplayObject& layer)
{
    // The mask belongs to `layers` too, and so is mirrored with the layer it covers.
    const auto mask = put(*layers, make<Shape>());
    mask->setFill(0xFFFFFF);
    mask->addRectangle(layer.bounds());
    layer.setMask(mask);
    return mask;
}

void KmB_BloodBar::Refresh(const VsMember& member)
{
    // `exchange` stores the new member and returns the previous one.
    playMovie = std::exchange(only, member.only) == member.only;
    showRate(member.life, member.maxLife);
}

void KmB_BloodBar::show(int life, int maxLife)
{
    showRate(life, maxLife);
    // The text has to be set before its width is used for centring.
    numbers->setText(std::to_string(std::max(life, 0)) + "/" + std::to_string(maxLife));
    const auto area = layers->outerBounds();
    put(*this, numbers,
        { area.x + (area.width - numbers->width()) / 2, (area.height - numbers->height()) / 2 + 5 / scaleY });
}

void KmB_BloodBar::setColor(double red, double green, double blue)
{
    lifeLayer->colorTransform = { 0.8, 0.5, 0.5, 1, red, green, blue };
}

void KmB_BloodBar::showRate(int life, int maxLife)
{
    // 30 of 120 gives 0.25; negative life gives 0, and so does a maximum of 0, without a division.
    rate = maxLife > 0 ? std::clamp(double(life) / maxLife, 0.0, 1.0) : 0;
    fullLayer->visible = rate == 1;
    auto& tweens = Tweens::getInstance();
    if (playMovie) {
        tweens.to(lifeMask, 0.1, { { &DisplayObject::scaleX, rate } });
        tweens.after(0.2, handler(this, &KmB_BloodBar::moveTrail));
        return;
    }
    for (const auto& mask : { lifeMask, trailMask }) {
        // A tween still running would overwrite the new scale.
        tweens.stop(mask);
        mask->scaleX = rate;
    }
}

// Reads `rate` when the delay is over, so it follows the latest value.
void KmB_BloodBar::moveTrail() { Tweens::getInstance().to(trailMask, 0.5, { { &DisplayObject::scaleX, rate } }); }

}
