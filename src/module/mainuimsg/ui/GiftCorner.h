#pragma once

#include "HudCorner.h"

namespace game {

/**
 * The HUD's right corner: a gift several times a day, with a countdown. While none is due, it opens the wine cellars.
 */
class GiftCorner final : public HudCorner {
public:
    explicit GiftCorner(const HudData& data);

    /** Recomputes the time until the next gift. */
    void refresh();

    void pause();
    void resume();

    void OnEnterFrame() override;

private:
    void touch();
    void apply(int seconds, bool isAvailable);
    void showText(const std::string& text);
    bool isDaySpent() const;
    int interval() const;

    int secondsLeft = -1; // -1 before the first refresh
    bool available = false;
    std::string plateText;
};

}
