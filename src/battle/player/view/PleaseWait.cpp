/*
 * Shows one clip per waiting fighter, and checks in a frame function whether each wait is over.
 * `Init` registers that function; `Release` removes it and gives back the clips that are left.
 */
#include "PleaseWait.h"

#include "FighterList.h"
#include "battle/player/BattlePlayer.h"

namespace game {

namespace {

constexpr double aboveGround = 100;

}

void PleaseWait::Init() { player.registFrameRateFun(handler(this, &PleaseWait::pleaseWaitLoop)); }

void PleaseWait::Release()
{
    player.deleteFrameRateFun(handler(this, &PleaseWait::pleaseWaitLoop));
    for (const auto& [tag, clip] : std::exchange(pleaseWaitResObj, {}))
        player.returnClip(clip);
}

void PleaseWait::showPleaseWait(const std::string& tag, Point standPoint)
{
    // A repeated call for the same tag moves the clip it already has instead of taking a second
    // one.
    auto& clip = pleaseWaitResObj[tag];
    if (!clip)
        clip = player.getClassObj("bp_pleaseWait_res");
    if (!clip)
        return;
    clip->x = standPoint.x;
    clip->y = standPoint.y - aboveGround;
    player.addFighterUpLevel(clip);
}

void PleaseWait::pleaseWaitLoop()
{
    // A reserved entry has a class name but no fighter, so it keeps its clip; a fighter on the
    // stage keeps it until its resources are ready.
    std::erase_if(pleaseWaitResObj, [&](const auto& waiting) {
        const auto& [tag, clip] = waiting;
        const auto fighter = player.fighters().getFighterByTag(tag);
        // Also stop waiting for a fighter that was added and removed between two frames.
        const bool isOver = fighter ? fighter->getFighterResOK() : !player.fighters().getFighterClassNameByTag(tag);
        if (isOver)
            player.returnClip(clip);
        return isOver;
    });
}

}
