#pragma once

#include "module/chatRoom/constInfo/ChatRoomConstInfo.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

/** Chooses the channel for speaking from a list that opens upwards. Every tap but that on its button rises further. */
class ComboBox final : public Sprite {
public:
    static constexpr Point comboBoxItemConfig { 175, 35 }; // a row, and the closed box

    explicit ComboBox(const std::vector<ChatTab>& tabs);

    int GetNowSelect() const { return comboBoxNowSelect; }
    /** A type that the list lacks changes nothing. */
    void SetSpeakChannel(int type);
    /** Shows the partner of a private talk; the choice stays. */
    void SetPersonName(const std::string& partner);
    void HideSelect() { choices->visible = false; }

    Signal<> onToggled; // the button has opened or closed the list

private:
    void drawChoices();
    void toggle(TouchEvent& tap);
    void choose(TouchEvent& tap);

    std::vector<ChatTab> itemArr;
    int comboBoxNowSelect = 0;
    Ref<TapCanvas> choices;
    Ref<ValueBand> comboBoxText;
};

}
