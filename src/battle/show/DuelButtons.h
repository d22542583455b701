#pragma once

#include "widgets/TextButton.h"

namespace game {

class kelmarShell;

/** The buttons that take the control back, give up an automatic duel, and change the frame rate. */
class DuelButtons final : public Object {
public:
    /** The rate's buttons lie in a layer of their own. The engine must last as long as this. */
    DuelButtons(kelmarShell& engine, double controlScale, Sprite& controlLayer, Sprite& rateLayer);

    /** Shows them as the engine's state has it. */
    void refresh();
    /** The duel is over: nothing is left to control or to give up. */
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
    std::vector<Ref<DisplayObject>> fallBackLight; // the parts of that button while it is lit
    std::vector<Ref<DisplayObject>> fallBackDark;
    const Ref<Sprite> changeFpsSpr = make<Sprite>();
    Ref<DisplayObject> addFpsBut;
    Ref<DisplayObject> reduceFpsBut;
};

}
