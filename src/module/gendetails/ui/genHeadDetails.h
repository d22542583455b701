#pragma once

#include "HeadPortrait.h"
#include "WeaponSlot.h"

#include "app/CUi.h"
#include "toolkit/InputString_v1.h"

namespace game {

/** A 300 x 430 panel with a general's portrait, name, class, element, amulet and equipment. It is no singleton. */
class genHeadDetails final : public CUi {
public:
    static constexpr auto CLICKWEAP = "clickweapen"; // event, after `clickWeapData` is filled

    struct SlotTouch {
        int index = 0;
        WeaponSlotRow row {};
        std::string weapID; // empty for an empty slot
        Point point; // of the slot, in the panel
        Point startpoint; // of the touch, on the stage
    };

    bool noNeedWeapon = false; // set before init
    bool isShowNickname = false;
    std::string genKey; // the `gid` of the nickname action
    SlotTouch clickWeapData;
    /** Fired with an action's name, the touch point on the stage and the action's extra fields. */
    Signal<const std::string&, Point, const Value&> onAction;

    void init() override;
    void release() override;
    void refresh() override;
    /**
     * `genDetailDB`: the player may see his figures. `removeAmuletCost`: the costs for an ordinary and a permanent
     * amulet.
     */
    void Refresh(const Value& general, const Value& row, bool genDetailDB = true, bool genDetailShowMyGen = true,
        const Value& removeAmuletCost = {});
    void HideHelpButton(bool hide = true) { helpButton->visible = !hide; }

private:
    Ref<DisplayObject> addControl(const std::string& art, const Rectangle& area, const Handler<TouchEvent&>& onTapped);
    Ref<ValueBand> addText(const Rectangle& band, int size, const Filters& glow = {});

    double maimedSeconds() const; // until he is healed
    bool isExcited() const;
    bool isPossessable() const;
    std::string nickname() const;
    HeadPortrait::Look portraitLook() const;
    void RefreshGenDetail();
    void RefreshAmulet();

    void OnClickMainSp(TouchEvent& event);
    void OnClickWeapButton(int index, TouchEvent& event);
    void ClickAmulet(TouchEvent& event);
    void askHelp(TouchEvent& event);
    void askNickname(TouchEvent& event);
    void onNickname(const std::string& key, const std::string& text);

    Value curGenData;
    Value curGenConfData;
    bool genDetailDB = true;
    bool genDetailShowMyGen = true;
    Value removeAmuletCost;

    Ref<Sprite> main;
    Ref<HeadPortrait> portrait;
    Ref<ValueBand> nameText, nicknameText, classText, elementText;
    Ref<DisplayObject> helpButton, nicknameButton;
    std::vector<Ref<DisplayObject>> amulets;
    std::vector<Ref<WeaponSlot>> slots;
    Ref<InputString_v1> nicknameBox;
};

}
