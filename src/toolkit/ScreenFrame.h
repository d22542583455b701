#pragma once

#include "TapCanvas.h"
#include "ValueBand.h"

namespace game {

/** The base of a full screen: the background over the whole stage, the title at the top and the back button. */
class ScreenFrame final : public TapCanvas {
public:
    /** Without a title there is no plate for one. */
    ScreenFrame(const std::string& title, const Handler<>& onBack);

    /** The offset that centres a 960 x 640 layout on the stage. */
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
