#pragma once

#include "module/chatRoom/constInfo/ChatRoomConstInfo.h"
#include "runtime/text/TextField.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** Selects the channel for speaking, from a list that opens upwards. All taps but those on its button bubble up. */
class ComboBox final : public Sprite {
public:
    static constexpr Point comboBoxItemConfig { 175, 35 }; // the size of a row and of the closed box

    explicit ComboBox(const std::vector<ChatTab>& tabs);

    int GetNowSelect() const { return comboBoxNowSelect; }
    /** A type that is not in the list is ignored. */
    void SetSpeakChannel(int type);
    /** Shows the partner of a private chat, without changing the selection. */
    void SetPersonName(const std::string& partner) { showCaption(partner); }
    void HideSelect() { choices->visible = false; }

    Signal<> onToggled; // the button has opened or closed the list

private:
    void drawChoices();
    void showCaption(const std::string& caption);
    void toggle(TouchEvent& tap);
    void choose(TouchEvent& tap);

    std::vector<ChatTab> itemArr;
    int comboBoxNowSelect = 0;
    Ref<TapCanvas> choices;
    const Ref<TextField> comboBoxText = make<TextField>();
    double captionWidth = 0;
};

}
