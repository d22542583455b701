#pragma once

#include "ClockDigits.h"

#include "services/AbstractClockView.h"

#include <optional>

namespace game {

/**
 * Shows how much time is left on its clock, which the owner starts and stops, and dispatches `TIMEUP` at zero. If a
 * listener restarts the clock, the new time shows from the first tick on.
 */
class Countdown final : public AbstractClockView {
public:
    using AbstractClockView::AbstractClockView;

    static constexpr auto TIMEUP = "timeup"; // event

    /** "00:00:00" instead of "00:00". Set it before `Init`. */
    void setShowHour_(bool shows) { showHour = shows; }
    /** An hourglass that is added but not visible keeps its place. */
    void Init(const std::optional<TextFormat>& format = {}, bool isIconVisible = true, bool isIconAdded = true);
    /** Restarts its clock. The new time shows at once, even after the old one has run out. */
    void restart(const Ref<Time>& time, bool isPaused = false);
    /** The owner must remove the widget from its parent. */
    void Release();

protected:
    void draw() override;

private:
    void addIcon(bool isVisible);

    bool showHour = false;
    bool isTimeUp = false; // `TIMEUP` was dispatched; the clock's next change is ignored
    Ref<ClockDigits> digits; // none before `Init`
};

}
