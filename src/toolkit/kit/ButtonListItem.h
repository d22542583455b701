#pragma once

#include "Button.h"

namespace game {

/** A row of buttons. The lists have an entry for each, after a comma. */
class ButtonListItem final : public kit::Component {
public:
    kit::Setting<std::string> btnName { this }; // the labels
    kit::Setting<std::string> btnSkin { this };
    // Places and sizes count only when there are x, widths and heights.
    kit::Setting<std::string> position { this };
    kit::Setting<std::string> positionY { this };
    kit::Setting<std::string> btnWidth { this };
    kit::Setting<std::string> btnHeight { this };

    Handler<const std::string&, kit::Button&> clickHandler; // the first tells the button's place: "0", "1", ...

    /** Needs no call: it follows every change. */
    void changeList();

private:
    void redraw() override { changeList(); }
    void makeButtons(std::size_t count);
    void placeButtons();
    void onButton(kit::Button& button) { clickHandler(button.name, button); }

    std::vector<Ref<kit::Button>> buttons; // those of a longer list before are kept
};

}
