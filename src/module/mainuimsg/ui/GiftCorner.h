#pragma once

#include "HudCorner.h"

namespace game {

/** A gift several times a day, with the time until the next one. While none is due, the button opens the wine cellar.
 */
class GiftCorner final : public HudCorner {
public:
    explicit GiftCorner(const HudData& data);

    /** Counts anew how long the player has to wait. */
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

    int secondsLeft = -1; // -1 before anything is known
    bool available = false;
    int frames = 0; // of the present second
    std::string plateText;
};

}
