#pragma once

#include "KmB_BloodBar.h"

namespace game {

/** The pop-up with a general's ("Wuj") life, abilities and element. It stays open while the pointer is on it. */
class WujInfoWin final : public Sprite {
public:
    /** Takes the duel's language texts. */
    explicit WujInfoWin(const Value& constInfoData);

    Signal<Point> onHelp; // the elements' help button was tapped; passes its position on the stage

    /** The life bar is animated only if it already shows this member. */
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
    std::string only; // `VsMember::only` of the member shown last
};

}
