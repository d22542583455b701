#pragma once

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextField.h"
#include "toolkit/button.h"

namespace game {

/** Shows heads, ten to a page, and lets the player choose one. */
class ImageHead final : public BasePatterns {
public:
    /** Brings what was tapped, "pic", "but" or "return", and the place of the chosen head; -1 when there is none. */
    using CallBack = Handler<const std::string&, int>;

    /** Any mode but 0 has a button to go back. */
    ImageHead(const std::vector<int>& heads, const CallBack& callBack, int mode = 0);

    /** Chooses this head, if it is there. */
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

    const std::vector<int> heads; // 0 for a place without one
    CallBack callBack;
    const Point middle; // the design's corner on the stage
    int page = 0;
    int chosen = -1;
    std::vector<Slot> slots;
    Ref<DisplayObject> ring;
    Ref<button> confirm;
    Ref<DisplayObject> back; // only where there is a way back
    Ref<Sprite> pageBar;
    Ref<DisplayObject> previous, next;
    Ref<TextField> pageText;
};

}
