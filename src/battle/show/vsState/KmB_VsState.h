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
    bool isWjLoadOk = false; // the team has had a fighter

    Signal<int> onIconOver; // tells the icon's place in the row
    Signal<> onIconOut;
    Signal<const VsMember&, Point> onHeadTap; // with the middle of the large icon on the stage

    /** Reads the war's records anew, and shows them. */
    void Refresh();
    void attributeBmMition(int member);

    int shownCount() const { return std::min<int>(members.size(), slotCount); }
    // By the place in the row.
    const VsMember& shownMember(int place) const { return members[totalShowIndexList[showStartIndex + place]]; }
    IconSpr& shownIcon(int place) const { return *icons[slotCount - shownCount() + place]; }

private:
    void findFighter();
    void showFighter(const VsMember& fighter);
    void showRow();
    void overSlot(int slot) { onIconOver(slot - slotCount + shownCount()); }
    void leaveSlot() { onIconOut(); }
    void tapHead();

    std::vector<VsMember> members;
    const Ref<VsPictures> pictures;
    std::vector<int> totalShowIndexList; // the members as they are shown: cities come last
    int showStartIndex = 0;
    std::optional<int> fighterPosition; // in that order

    const Ref<KmB_BloodBar> lifeBar = make<KmB_BloodBar>(320, 32);
    const Ref<TextField> nameField = make<TextField>();
    const Ref<IconSpr> largeIcon = make<IconSpr>(IconSpr::largeSize);
    std::vector<Ref<IconSpr>> icons; // by slot; the last is at the screen's edge
};

}
