#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** A small progress bar. The map doesn't use it today: `CityView` shows the cities' timers. */
class CTimeLine final : public Sprite {
public:
    /** The size is in pixels. The other values adjust the colours of the filled part; 0 leaves them as they are. */
    CTimeLine(int barw, int barh, int hue = 0, int saturation = 0, int brightness = 0, int contrast = 0);

    /** The filled part, from 0 to 1. */
    void setPct(double pct);
    /** Changing the colours also empties the bar. */
    void SetBarColor(int hue = 0, int saturation = 0, int brightness = 0, int contrast = 0);
    void release();

private:
    struct Adjustment {
        int hue;
        int saturation;
        int brightness;
        int contrast;

        bool operator==(const Adjustment&) const = default;
    };

    Ref<Picture> stretched(const char* art) const;
    Ref<Picture> paintFilled() const;
    void copyStripe(const Picture& from, double left, double right) const;

    const int barw;
    const int barh;
    Adjustment adjustment;
    Ref<Picture> empty;
    Ref<Picture> filled;
    Ref<Picture> shown;
    double _pct = 0;
};

}
