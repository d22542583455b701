#pragma once

#include "KmB_BloodBar.h"

namespace game {

/** Tells a member's life, abilities and element. It stays open while the pointer is on it. */
class WujInfoWin final : public Sprite {
public:
    /** Takes the texts of the duels. */
    explicit WujInfoWin(const Value& constInfoData);

    Signal<Point> onHelp; // the player asks what elements do; tells the button's place on the stage

    /** The life bar glides only where it shows this member already. */
    void Refresh(const VsMember& member, VsSide side, bool animate = true);

private:
    Ref<TextField> addField(const Rectangle& area, const std::string& text = "");
    void replaceLifeBar(VsSide side);
    void setShown(bool isShown) { visible = isShown; }
    void tapHelp() { onHelp(helpButton->toStage({})); }

    const Value constInfoData;
    Ref<DisplayObject> bg;
    Ref<TextField> nameTF;
    Ref<TextField> attackTF;
    Ref<TextField> defTF;
    Ref<TextField> speedTF;
    Ref<TextField> attributeTF;
    Ref<DisplayObject> helpButton;
    Ref<KmB_BloodBar> lifeBar;
    std::string only; // of the member shown last
};

}
