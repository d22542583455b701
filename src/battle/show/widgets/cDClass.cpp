/*
 * Runs a dial clip and a passing flash clip around one centre. overWriteParam has to come first,
 * as it creates the marker that setCount, show and hide use unchecked; shine borrows the owner for
 * its sound and for the timed removal of the flash.
 */
#include "cDClass.h"

#include "battle/player/BattlePlayer.h"
#include "battle/show/placing.h"
#include "services/CreateInstance.h"

namespace game {

namespace {

constexpr double clipSize = 32;
constexpr int percentInAFrame = 5;

}

void cDClass::overWriteParam(BattlePlayer& player, Sprite& layer, Point position)
{
    Release();
    owner = &player;
    marker = addClip("kmB_countDown_res");
    marker->gotoAndStop(1);
    scaleTo(*this, 2);
    put(layer, Ref(this), position);
    hide();
}

// One frame stands for 5 percent: 47 gives frame 9 and 100 gives frame 20. Below 5 the quotient is
// 0, which is raised to the first frame, 1.
void cDClass::setCount(int percent) { marker->gotoAndStop(std::max(1, percent / percentInAFrame)); }

void cDClass::shine()
{
    if (!owner)
        return;
    if (!shineClip)
        shineClip = addClip("kmB_countDownShine_res");
    shineClip->gotoAndPlay(1);
    owner->PlaySound("kmB_countDown_sou_res");
    owner->createDelayFun(shineClip->totalFrames(), handler(this, &cDClass::removeShine));
}

void cDClass::Release()
{
    removeShine();
    removeAll();
    removeFromParent();
    owner = nullptr;
}

Ref<Clip> cDClass::addClip(const std::string& className)
{
    return put(*this, CreateInstance::getObjectByName<Clip>(className), { -clipSize / 2, -clipSize / 2 });
}

void cDClass::removeShine()
{
    // The field is emptied first, so calling this with no flash present does nothing.
    if (const auto clip = std::exchange(shineClip, nullptr))
        clip->removeFromParent();
}

}
