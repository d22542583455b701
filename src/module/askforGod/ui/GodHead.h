#pragma once

#include "runtime/display/Bitmap.h"
#include "toolkit/Countdown.h"

namespace game {

/** One god's picture, and the remaining time of his blessing. */
class GodHead final : public Sprite {
public:
    static constexpr Point size { 92, 184 };

    GodHead(const std::string& key, const Handler<>& onTimeUp);

    /** 0 if the blessing is not in force. */
    void setSecondsLeft(int seconds);
    bool isInForce() const { return countdown->visible; }
    Ref<Time> timeShown() const { return clock->time(); }

    /** The keys of the pictures for the current state, the bottom layer first. */
    std::vector<std::string> pictureKeys() const;
    /** Paints the pictures of `pictureKeys` over each other. An empty list clears the picture. */
    void compose(const std::vector<Ref<Picture>>& pictures);
    /** Switches the red highlight. */
    void setLit(bool isLit);

    const std::string key; // "god3"

private:
    void endBlessing();

    const Handler<> onTimeUp;
    const Ref<Bitmap> face = make<Bitmap>();
    const Ref<ClockData> clock = make<ClockData>();
    const Ref<Countdown> countdown = make<Countdown>(clock);
};

}
