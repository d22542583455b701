#pragma once

#include "Setting.h"

namespace game::kit {

/** Art, stretched to the control's size if it was given one. Labels and buttons derive from it. */
class Image : public Component {
public:
    Setting<std::string> skin { this };

    const PropertyTable& properties() const override;

protected:
    void redraw() override;
    /** Skins may have frames for the states of a control; the last one stands for those that are missing. */
    void showFrame(int number);

    Ref<DisplayObject> back;

private:
    std::string backSkin;
};

}
