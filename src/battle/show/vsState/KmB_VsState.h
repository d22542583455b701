#pragma once

#include "IconSpr.h"
#include "KmB_BloodBar.h"

namespace game {

/** One half of the versus bar: the team's fighter with his life, and a row of up to six of its members. */
class KmB_VsState final : public Sprite {
public:
    static constexpr int slotCount = 6;
    static constexpr double slotDistance = 67.25;
    static constexpr double outerSlotX = 30; // of the left half
    static constexpr double slotY = 90;

    /** It is hidden at first. */
    KmB_VsState(VsSide side, std::vector<VsMember> members, const Ref<VsPictures>& pictures);

    const VsSide side;
    bool isWjLoadOk = false; // the team has had a fighter on the field

    Signal<int> onIconOver; // passes the icon's index in the row
    Signal<> onIconOut;
    Signal<const VsMember&, Point> onHeadTap; // also passes the large icon's centre on the stage

    /** Reads the war's records again and shows them. */
    void Refresh();
    void attributeBmMition(int member);

    int shownCount() const { return std::min<int>(members.size(), slotCount); }
    // Both take an index in the row.
    const VsMember& shownMember(int index) const { return members[totalShowIndexList[showStartIndex + index]]; }
    IconSpr& shownIcon(int index) const { return *icons[slotCount - shownCount() + index]; }

private:
    void findFighter();
    void showFighter(const VsMember& fighter);
    void showRow();
    void overSlot(int slot) { onIconOver(slot - slotCount + shownCount()); }
    void leaveSlot() { onIconOut(); }
    void tapHead();

    std::vector<VsMember> members;
    const Ref<VsPictures> pictures;
    std::vector<int> totalShowIndexList; // indexes of `members` in display order: cities come last
    int showStartIndex = 0;
    std::optional<int> fighterPosition; // index into `totalShowIndexList`

    const Ref<KmB_BloodBar> lifeBar = make<KmB_BloodBar>(320, 32);
    const Ref<TextField> nameField = make<TextField>();
    const Ref<IconSpr> largeIcon = make<IconSpr>(IconSpr::largeSize);
    std::vector<Ref<IconSpr>> icons; // by slot; the last is at the screen's edge
};

}
