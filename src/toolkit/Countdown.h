#pragma once

#include "ClockDigits.h"

#include "services/AbstractClockView.h"

#include <optional>

namespace game {

/**
 * Shows how much time is left on its clock, which the owner starts and ends, and tells when it is over. Whoever starts
 * the clock anew then sees the new time from the first tick on.
 */
class Countdown final : public AbstractClockView {
public:
    using AbstractClockView::AbstractClockView;

    static constexpr auto TIMEUP = "timeup"; // event

    /** "00:00:00" instead of "00:00". Set it before `Init`. */
    void setShowHour_(bool shows) { showHour = shows; }
    /** An hourglass that is added but not visible keeps its place. */
    void Init(const std::optional<TextFormat>& format = {}, bool isIconVisible = true, bool isIconAdded = true);
    /** The owner takes the widget out of its parent. */
    void Release();

protected:
    void draw() override;

private:
    void addIcon(bool isVisible);

    bool showHour = false;
    bool isTimeUp = false; // and told; the next change of the clock is none
    Ref<ClockDigits> digits; // none before `Init`
};

}
