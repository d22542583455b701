#pragma once

#include "MultiButtonItem.h"
#include "runtime/text/TextField.h"
#include "toolkit/Countdown.h"

#include <deque>

namespace game {

/**
 * The row of one city's cellar or furnace. Besides its values it can show a countdown and a sequence of status texts.
 */
class MultiShowItem final : public Sprite {
public:
    static constexpr int HEIGHT = 60;
    // Events.
    static constexpr auto TIMEREND = "timerEnd"; // the last text of `setTimerText` has been shown
    static constexpr auto COUNTEND = "COUNTEND"; // the clock shows zero, up to a second before the time is over

    MultiShowItem();

    void setIcon(const Ref<Picture>& picture) { icon->picture = picture; }
    void setLevel(const std::string& text) { level->setText(text); }
    void setCityName(const std::string& markup) { cityName->htmlText = markup; }
    void setState(const std::string& markup) { state->htmlText = markup; }
    // An empty config hides the control.
    void setYear(const std::optional<RowButton>& config) { year->setConfig(config); }
    void setVariety(const std::optional<RowButton>& config) { variety->setConfig(config); }
    void setButtonConfig(const std::optional<RowButton>& config) { action->setConfig(config); }
    void setUpgrade(bool isShown);
    void hideButtons();

    /** A negative time hides the clock without stopping it. */
    void setCountdown(double milliseconds);
    /** Shows each text instead of the state for two seconds; the last one stays. An empty list stops the sequence. */
    void setTimerText(const std::vector<std::string>& texts);

private:
    Ref<TextField> addText(double share, double top, double size);
    Ref<MultiButtonItem> addGroup(const char* kind, double share, double top, double moreWidth = 0);
    void makeClock();
    void onTimeUp();
    void showNextText();
    void ResetTimer();

    const Ref<Bitmap> icon = make<Bitmap>();
    Ref<TextField> level;
    Ref<TextField> cityName;
    Ref<TextField> state;
    Ref<MultiButtonItem> year;
    Ref<MultiButtonItem> variety;
    Ref<MultiButtonItem> upgrade;
    Ref<MultiButtonItem> action;
    Ref<Countdown> clock; // created at the first use
    std::deque<std::string> statusTexts;
    bool isTimerRunning = false;
};

}
