#pragma once

#include "Title.h"
#include "button.h"

#include "runtime/text/InputField.h"

namespace game {

/** What the player is asked to type. The texts around the field may have markup. */
struct InputRequest {
    std::string title = {};
    std::string above = {};
    std::string below = {};
    std::string note = {}; // in the lower right corner
    bool multiline = true;
    std::string allowedLetters = {}; // as of `InputField`
    std::size_t maximumLength = 0;
    std::string text = {}; // the field's initial text
};

/** Lets the player type a text. Its owner makes it once, and hides it when the answer comes. */
class InputString_v1 final : public Sprite {
public:
    /** Gets the text; an empty one when there is none or the player cancels. */
    Handler<const std::string&> inputCallBackFun;
    bool clickSureButton = false; // the answer came from OK

    /** Builds the dialog, once. */
    void Init();
    /** Needed before every showing. */
    void Refresh(const InputRequest& request);
    /** Begins with an empty field. */
    void Show(Sprite* container, InputRequest request);
    void Hide() { removeFromParent(); }
    void Release();

private:
    /** A text beside the field, painted anew only when it changes. */
    struct Description {
        Ref<Bitmap> bitmap = make<Bitmap>();
        std::string shown = {};

        void show(const std::string& text);
    };

    Ref<DisplayObject> addArt(const std::string& className);
    void addButtons();
    void setField(const InputRequest& request);
    void onClick(TouchEvent& event);
    bool isOn(const button& target, Point stage) const;

    int W = 0;
    int H = 0;
    Ref<Sprite> content;
    Ref<DisplayObject> back;
    Ref<Title> title;
    Ref<DisplayObject> fieldBack;
    Ref<InputField> field;
    Ref<DisplayObject> decoration;
    Ref<button> cancelButton;
    Ref<button> okButton;
    Description _upTfDesc;
    Description _downTfDesc;
    Description _moreInfoDesc;
};

}
