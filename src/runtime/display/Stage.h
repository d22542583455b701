#pragma once

#include "Sprite.h"
#include "runtime/input/KeyEvent.h"

namespace rt {

/** The root of the display tree. It represents the window: its size, its keys and the keyboard focus. */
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

    /** Fires `onResize` when the size changes. */
    void resize(int width, int height);

    ScaleMode scaleMode = ScaleMode::noScale;
    Point designSize { 960, 640 };
    /** Pixels per unit of the tree. */
    double scale() const;
    double zoom = 1; // how much larger the stage is drawn since the player has resized the window
    /** Pixels that are drawn for each unit of the tree. */
    double density() const { return scale() * zoom; }

    bool highQuality = true; // stretched pictures are smoothed

    Signal<> onResize;
    EventSignal<KeyEvent> onKeyDown;
    EventSignal<KeyEvent> onKeyUp;

    /** The object that keys and typed text go to; may be null. */
    Ref<DisplayObject> focus() const { return focused.lock(); }
    void setFocus(const Ref<DisplayObject>& object);

    const PropertyTable& properties() const override;

private:
    int pixelWidth = 960;
    int pixelHeight = 640;
    Weak<DisplayObject> focused;
};

}
