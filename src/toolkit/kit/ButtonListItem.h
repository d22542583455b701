#pragma once

#include "Button.h"

namespace game {

/** A row of buttons. Its settings are comma-separated lists with an entry for each button. */
class ButtonListItem final : public kit::Component {
public:
    kit::Setting<std::string> btnName { this }; // the labels
    kit::Setting<std::string> btnSkin { this };
    // Places and sizes count only when there are x, widths and heights.
    kit::Setting<std::string> position { this };
    kit::Setting<std::string> positionY { this };
    kit::Setting<std::string> btnWidth { this };
    kit::Setting<std::string> btnHeight { this };

    Handler<const std::string&, kit::Button&> clickHandler; // the first argument is the button's index: "0", "1", ...

    /** Called automatically after every change. */
    void changeList();

private:
    void redraw() override { changeList(); }
    void makeButtons(std::size_t count);
    void placeButtons();
    void onButton(kit::Button& button) { clickHandler(button.name, button); }

    std::vector<Ref<kit::Button>> buttons; // those of a longer list before are kept
};

}
