#pragma once

#include "ComboBox.h"
#include "runtime/text/InputField.h"

namespace game {

/** The chat's input line: channel selector, text field, faces (emoticons) and send button. */
class ChatInputLine final : public Sprite {
public:
    struct Setup {
        Rectangle inputConfig = {};
        double inputWidth = 0; // of the field
        double maxWidth = 0; // the right edge of the face picker
        std::vector<ChatTab> selectTabName = {};
        TextFormat inputFormat = {};
    };
    static constexpr std::size_t MSGMAXSIZE = 64; // characters that can be typed

    explicit ChatInputLine(const Setup& setup);

    void HideFaceback() { faceIconBack->visible = false; }

    const Ref<ComboBox> channels;
    const Ref<InputField> field = make<InputField>();
    Signal<> onSend;

private:
    void InitTextFieldInput(const Setup& setup);
    void InitFaceIcon(const Setup& setup, double sendButtonX);
    void InitFaceBox();
    void KeyEventFun(KeyEvent& key);
    void OnClickSend();
    void OnClickFaceIcon(TouchEvent& tap);
    void OnClickFaceBox(TouchEvent& tap);
    void ChangeInputTextIcon(const std::string& code);

    const Ref<Sprite> faceIconBack = make<Sprite>();
};

}
