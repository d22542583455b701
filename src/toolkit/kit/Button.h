#pragma once

#include "Image.h"

#include "runtime/text/TextField.h"

namespace game::kit {

/**
 * A label on a skin. A selected button takes no clicks, but one with several states toggles between its two looks at
 * each click. A skin may have three frames: normal, pressed or selected, and the second look.
 */
class Button : public Image {
public:
    Button();

    Setting<std::string> label { this }; // may hold markup
    Setting<double> labelSize { this, 24 };
    Setting<std::string> labelColors { this, "0xFFFFFF" }; // one for each frame of the skin; the first for missing ones
    Setting<std::string> labelStroke { this }; // the colour of an outline
    Setting<bool> labelBold { this };
    Setting<std::string> labelMargin { this, "0,0,0,0" }; // left, top, right, bottom
    Setting<bool> autoSize { this, true }; // a button without a width grows with its label
    Setting<bool> isMultiState { this };

    Handler<Button&> clickHandler;

    bool selected() const { return isSelected; }
    /** Begins with the first look. */
    void setSelected(bool selected);
    /** 1 or 2. */
    int look() const { return currentLook; }

    const PropertyTable& properties() const override;

protected:
    void redraw() override;
    virtual void placeLabel();

    const Ref<TextField> caption = make<TextField>();

private:
    void onPressed();
    void showReleased();
    void onClicked();
    int frame() const;

    bool isSelected = false;
    bool isPressed = false;
    int currentLook = 1;
};

}
