#pragma once

#include "Setting.h"

namespace game::kit {

/** Art, stretched to the size of the control when that was given one. Labels and buttons stand on it. */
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
