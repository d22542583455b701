#pragma once

#include "app/BasePatterns.h"
#include "toolkit/PortraitView.h"
#include "toolkit/ValueBand.h"

namespace game {

/** A skill's button: its name on a coloured background, its number in its group, its level, and an "invalid" mark. */
class CSkillItemBut final : public Sprite {
public:
    enum class Look { notOwned, plain, precious };

    explicit CSkillItemBut(const std::string& label);

    Look look() const { return presentLook; }
    void setLook(Look look);
    // An empty text shows nothing.
    void SetLevel(const std::string& text) const { levelText->setText(text); }
    void SetIndex(const std::string& text) const { indexText->setText(text); }
    void setInvalid(bool isInvalid) const { invalidMark->visible = isInvalid; }

private:
    const Ref<DisplayObject> back;
    const Ref<DisplayObject> invalidMark;
    const Ref<ValueBand> levelText;
    const Ref<ValueBand> indexText;
    Look presentLook = Look::plain;
};

/** How many of a prop the player has. A tap explains the prop. */
class CSkillPropItemBut final : public BasePatterns {
public:
    explicit CSkillPropItemBut(const std::string& prop);
    void Refresh();

private:
    void explain(TouchEvent& event);

    const Ref<PortraitView> icon;
    const Ref<ValueBand> count;
};

}
