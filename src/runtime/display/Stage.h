#pragma once

#include "Sprite.h"
#include "runtime/input/KeyEvent.h"

namespace rt {

/** The top of the display tree. It stands for the window: its size, its keys, the object that is typed into. */
class Stage final : public Sprite {
public:
    enum class ScaleMode {
        noScale, // one unit is one pixel
        showAll, // the design size is stretched to fit into the window, from the top left
    };

    // In pixels.
    int stageWidth() const { return pixelWidth; }
    int stageHeight() const { return pixelHeight; }
    int fullScreenWidth = 0;
    int fullScreenHeight = 0;
    double dotsPerInch = 96;

    /** Tells of it when the size is a new one. */
    void resize(int width, int height);

    ScaleMode scaleMode = ScaleMode::noScale;
    Point designSize { 960, 640 };
    /** Pixels for each unit of the tree. */
    double scale() const;

    bool highQuality = true; // stretched pictures are smoothed

    Signal<> onResize;
    EventSignal<KeyEvent> onKeyDown;
    EventSignal<KeyEvent> onKeyUp;

    /** The object that keys and typed text go to; none when nobody types. */
    Ref<DisplayObject> focus() const { return focused.lock(); }
    void setFocus(const Ref<DisplayObject>& object);

    const PropertyTable& properties() const override;

private:
    int pixelWidth = 960;
    int pixelHeight = 640;
    Weak<DisplayObject> focused;
};

}
