/*
 * Builds one half of the versus bar and redraws it from the war's records. Refresh rereads the
 * members, orders them in totalShowIndexList with the cities last, looks for the fighter, then
 * draws his panel and a window of the row around him. Members are reached through that list but
 * icons by slot, and shownMember and shownIcon translate a row index into each. Until a fighter
 * has been found once, nothing is drawn and isWjLoadOk stays false.
 */
#include "KmB_VsState.h"

#include "battle/show/placing.h"
#include "services/CreateInstance.h"
#include "toolkit/MainFont.h"

#include <numeric>

namespace game {

namespace {

struct Layout {
    double direction; // -1 where the art is mirrored
    double backgroundX;
    double lifeBarX;
    double largeIconX;
    double nameX;
    double outerSlotX;
};

constexpr Layout leftLayout { 1, 0, 110, 30, 115, KmB_VsState::outerSlotX };
constexpr Layout rightLayout { -1, 438, 328, 340, 17, 357 };

}

KmB_VsState::KmB_VsState(VsSide side, std::vector<VsMember> team, const Ref<VsPictures>& pictures)
    : side(side)
    , members(std::move(team))
    , pictures(pictures)
    , totalShowIndexList(members.size())
{
    const auto& layout = side == VsSide::left ? leftLayout : rightLayout;
    visible = mouseEnabled = false;
    const auto background = put(*this, CreateInstance::getObjectByName("CBloodBG"), { layout.backgroundX, 0 });
    background->scaleX = layout.direction;
    background->mouseEnabled = false;
    // The bar is built alike for both halves, so the factor -1 alone mirrors it on the right.
    put(*this, lifeBar, { layout.lifeBarX, 30 })->scaleX *= layout.direction;

    nameField->format = mainFormat(28);
    nameField->format.bold = true;
    nameField->format.align = TextAlign::center;
    nameField->setWidth(300);
    nameField->setHeight(35);
    put(*this, nameField, { layout.nameX, 12 })->mouseEnabled = false;

    put(*this, largeIcon, { layout.largeIconX, 10 })->onTap.add(handler(this, &KmB_VsState::tapHead));
    for (int slot = 0; slot < slotCount; ++slot) {
        // The last slot is at the outer edge: on the left x falls from 30 + 5 * 67.25 = 366.25 to
        // 30, on the right it rises from 357 - 336.25 = 20.75 to 357.
        const double x = layout.outerSlotX + layout.direction * slotDistance * (slotCount - 1 - slot);
        const auto icon = put(*this, make<IconSpr>(IconSpr::smallSize), { x, slotY });
        icon->visible = false;
        icon->onOver.add(handler(this, &KmB_VsState::overSlot, slot));
        icon->onOut.add(handler(this, &KmB_VsState::leaveSlot));
        icons.push_back(icon);
    }
}

void KmB_VsState::Refresh()
{
    for (auto& member : members)
        member.refresh();
    std::iota(totalShowIndexList.begin(), totalShowIndexList.end(), 0);
    // Being stable, this keeps the war's order within the generals and within the cities, so icons
    // do not swap places between refreshes.
    std::ranges::stable_partition(totalShowIndexList, [&](int member) { return !members[member].isCity(); });
    findFighter();
    if (!fighterPosition)
        return;
    isWjLoadOk = true;
    // Puts the fighter fourth in the row unless an end of the list is near. With 9 members and the
    // fighter at 7, 7 - 3 = 4 is cut to 9 - 6 = 3, which shows positions 3 to 8.
    showStartIndex = std::clamp(*fighterPosition - slotCount / 2, 0, int(members.size()) - shownCount());
    showFighter(members[totalShowIndexList[*fighterPosition]]);
    showRow();
}

/** While the team has no fighter on the field, the previous one is still shown. */
void KmB_VsState::findFighter()
{
    for (int position = 0; position < std::ssize(members); ++position)
        if (members[totalShowIndexList[position]].type == DuelMember::fighting)
            fighterPosition = position;
}

void KmB_VsState::showFighter(const VsMember& fighter)
{
    lifeBar->Refresh(fighter);
    largeIcon->Refresh(fighter, *pictures);
    nameField->format.color = fighter.nameColor;
    nameField->setText(fighter.z.empty() ? fighter.name : fighter.name + "(" + fighter.z + ")");
}

void KmB_VsState::showRow()
{
    for (int index = 0; index < shownCount(); ++index) {
        auto& member = members[totalShowIndexList[showStartIndex + index]];
        // A team of four fills slots 2 to 5, and the inner slots stay hidden as the constructor
        // left them.
        shownIcon(index).visible = true;
        shownIcon(index).Refresh(member, *pictures);
        // Set only after the icon's Refresh, so that the first drawing of a defeated member still
        // finds it false. It is never reset here.
        member.isDeath |= member.type == DuelMember::out;
    }
}

void KmB_VsState::attributeBmMition(int member)
{
    // The number is the member's index in the war, not in the row, and a member outside the shown
    // window is passed over.
    for (int index = 0; index < shownCount(); ++index)
        if (shownMember(index).source.memIndex == member)
            shownIcon(index).scaleAttributeBmd();
}

void KmB_VsState::tapHead()
{
    constexpr double middle = IconSpr::largeSize / 2;
    if (fighterPosition)
        onHeadTap(members[totalShowIndexList[*fighterPosition]], largeIcon->toStage({ middle, middle }));
}

}
