#pragma once

#include "widgets/TextButton.h"

namespace game {

class kelmarShell;

/** The buttons to return to manual control, to surrender an automatic duel, and to change the frame rate. */
class DuelButtons final : public Object {
public:
    /** The frame rate buttons go into `rateLayer`. The engine must outlive this object. */
    DuelButtons(kelmarShell& engine, double controlScale, Sprite& controlLayer, Sprite& rateLayer);

    /** Updates the buttons from the engine's state. */
    void refresh();
    /** Removes the control and surrender buttons when the duel is over. */
    void removeControls();

private:
    void controlModeUIInit();
    void autoSurrenderUIInit();
    Ref<DisplayObject> addRateButton(const char* className, const Handler<TouchEvent&>& onTap);
    void clickFallBack(TouchEvent& event);
    void setHandControl();
    void accelerateFps();
    void decelerateFps();

    kelmarShell& engine;
    const Ref<TextButton> but_handControl = make<TextButton>();
    const Ref<Sprite> autoFallBackSpr = make<Sprite>();
    std::vector<Ref<DisplayObject>> fallBackLight; // the parts of the highlighted surrender button
    std::vector<Ref<DisplayObject>> fallBackDark;
    const Ref<Sprite> changeFpsSpr = make<Sprite>();
    Ref<DisplayObject> addFpsBut;
    Ref<DisplayObject> reduceFpsBut;
};

}
