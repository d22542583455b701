#pragma once

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextField.h"
#include "toolkit/button.h"

namespace game {

/** Shows heads, ten to a page, and lets the player choose one. */
class ImageHead final : public BasePatterns {
public:
    /** Called with what was tapped ("pic", "but" or "return") and the index of the chosen head, or -1. */
    using CallBack = Handler<const std::string&, int>;

    /** Any mode but 0 adds a back button. */
    ImageHead(const std::vector<int>& heads, const CallBack& callBack, int mode = 0);

    /** Selects this head, if it is in the list. */
    void SetNowNum(int head);
    /** Where the button that confirms the choice stands. */
    Rectangle confirmArea() const;
    void ReleaseImage();

private:
    struct Slot {
        Rectangle area; // of the picture
        Ref<Bitmap> picture;
        Ref<Bitmap> dimmer; // hidden over the chosen one
        std::string path; // empty without a head
    };

    void paintBack();
    void buildSlots();
    void buildButtons(int mode);
    void buildPageBar();

    void showPage(int next);
    void turnPage(int direction, TouchEvent& touch);
    void onPicture(const Value& picture, const Ref<WebRequest>& request);
    void ignore() { }

    void tap(TouchEvent& touch);
    void choose(int index);
    void markChosen();

    const std::vector<int> heads; // 0 for an empty slot
    CallBack callBack;
    const Point origin; // where the 960 x 640 layout begins on the stage
    int page = 0;
    int chosen = -1;
    std::vector<Slot> slots;
    Ref<DisplayObject> ring;
    Ref<button> confirm;
    Ref<DisplayObject> back; // null in mode 0
    Ref<Sprite> pageBar;
    Ref<DisplayObject> previous, next;
    Ref<TextField> pageText;
};

}
