#pragma once

#include "TapCanvas.h"
#include "ValueBand.h"

namespace game {

/** What a full screen stands on: the background over the whole stage, its title at the top and the way back. */
class ScreenFrame final : public TapCanvas {
public:
    /** Without a title there is no plate for one. */
    ScreenFrame(const std::string& title, const Handler<>& onBack);

    /** How far the 960 x 640 of a layout move to lie in the middle of the stage. */
    static Point offset();

    void setTitle(const std::string& title);

    const Ref<DisplayObject> back; // named "back"

private:
    void goBack() { onBack(); }

    const Handler<> onBack;
    const Ref<DisplayObject> plate;
    Ref<ValueBand> titleText;
};

}
