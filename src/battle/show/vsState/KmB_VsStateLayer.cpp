/*
 * Connects the two halves and their pop-up with the running duel. Init builds the shared pictures,
 * the pop-up and the halves, and each later Refresh updates the halves and an open pop-up and
 * starts the slide when both teams have had a fighter. Signals from the halves and the pop-up come
 * back here and open either the pop-up or one of the engine's own windows. A null shellPointer
 * means that the layer is not in use, which is why calls and late signals test it first.
 */
#include "KmB_VsStateLayer.h"

#include "battle/kelmarShell.h"
#include "battle/show/Tweens.h"
#include "battle/show/placing.h"

namespace game {

namespace {

constexpr double halfWidth = 439;
constexpr double slideDistance = 40;
constexpr double slideSeconds = 0.5;

}

void KmB_VsStateLayer::Init(kelmarShell& engine)
{
    shellPointer = &engine;
    mouseEnabled = false;
    pictures = make<VsPictures>();
    infoWin = put(*this, make<WujInfoWin>(engine.constInfoData));
    infoWin->onHelp.add(handler(this, &KmB_VsStateLayer::showElementHelp));
    infoWinHide();
    // Both halves start 40 outside their resting places, which slideIn then moves them to.
    left = addHalf(VsSide::left, -slideDistance);
    right = addHalf(VsSide::right, engine.getProWidth() - halfWidth + slideDistance);
    Refresh();
}

Ref<KmB_VsState> KmB_VsStateLayer::addHalf(VsSide side, double x)
{
    const auto& war = shellPointer->duel().war;
    std::vector<VsMember> members;
    // If the war lacks this team, the half stays empty and never finds a fighter, so the bar
    // remains hidden.
    if (const int team = side == VsSide::left ? 0 : 1; team < war.teamNum())
        for (const auto& member : war.members(team))
            members.emplace_back(member, shellPointer->heroInfo);
    // This must come before the members are moved into the half. A head shared by several members
    // is requested once.
    for (const auto& member : members)
        if (pictures->expect(member.headPic))
            shellPointer->GetHeroIcon(member.headPic, handler(pictures.get(), &VsPictures::keepHead));

    const auto half = put(*this, make<KmB_VsState>(side, std::move(members), pictures), { x, 0 });
    half->onIconOver.add(handler(this, &KmB_VsStateLayer::infoWinShow, half.get()));
    half->onIconOut.add(handler(this, &KmB_VsStateLayer::infoWinHide));
    half->onHeadTap.add(handler(this, &KmB_VsStateLayer::showIntro));
    return half;
}

void KmB_VsStateLayer::Refresh()
{
    if (!shellPointer)
        return;
    left->Refresh();
    right->Refresh();
    // The index counts within the row, so when the row has shifted the pop-up changes to the
    // member who now stands there.
    if (infoHalf && infoWin->visible)
        infoWin->Refresh(infoHalf->shownMember(infoIndex), infoHalf->side);
    // Once shown, the halves stay visible, so the slide runs once for each Init.
    if (!left->visible && left->isWjLoadOk && right->isWjLoadOk)
        slideIn();
}

void KmB_VsStateLayer::slideIn()
{
    left->visible = right->visible = true;
    for (const auto& [half, x] : { std::pair(left, 0.0), { right, shellPointer->getProWidth() - halfWidth } })
        Tweens::getInstance().to(half, slideSeconds, { { &DisplayObject::x, x } });
}

void KmB_VsStateLayer::Release()
{
    removeAll();
    shellPointer = nullptr;
    infoHalf = nullptr;
    pictures = nullptr;
    left = right = nullptr;
    infoWin = nullptr;
}

void KmB_VsStateLayer::attributeBmMition(int team, int member)
{
    if (shellPointer)
        (team == 0 ? left : right)->attributeBmMition(member);
}

void KmB_VsStateLayer::infoWinShow(KmB_VsState* half, int index)
{
    if (!shellPointer)
        return;
    infoHalf = half;
    infoIndex = index;
    // Without animation, so that a newly opened pop-up starts with a fresh life bar even for the
    // same member.
    infoWin->Refresh(half->shownMember(index), half->side, false);
    const double fromTheRight
        = (half->shownCount() - index) * KmB_VsState::slotDistance + 55.25 + KmB_VsState::outerSlotX;
    // The left half rests at x 0, so its icon's x also holds in this layer. On the right the
    // distance is counted from the screen's edge: the last icon gives 67.25 + 55.25 + 30 = 152.5.
    infoWin->x = half->side == VsSide::left ? half->shownIcon(index).x : shellPointer->getProWidth() - fromTheRight;
    infoWin->y = KmB_VsState::slotY + 57;
    infoWin->visible = true;
}

void KmB_VsStateLayer::infoWinHide()
{
    if (infoWin)
        infoWin->visible = false;
}

void KmB_VsStateLayer::showIntro(const VsMember& member, Point position)
{
    if (!shellPointer)
        return;
    if (member.isCity())
        shellPointer->showCityInfo(member.gid, position, member.intro);
    else
        shellPointer->showHeroInfo(member.id, position, member.intro);
}

void KmB_VsStateLayer::showElementHelp(Point position)
{
    if (shellPointer)
        shellPointer->showFiveElementInfo(position);
}

}
