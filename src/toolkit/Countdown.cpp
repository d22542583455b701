/*
 * Draws the time of its clock as two or three numbers, optionally beside an hourglass, and sends
 * an event when they reach zero. `Init` has to build the digits first, as drawing does nothing
 * without them. A flag set at zero skips one later draw, and `restart` clears it.
 */
#include "Countdown.h"

#include "MainFont.h"

#include "runtime/display/Clip.h"

namespace game {

namespace {

constexpr double iconSize = 38;
constexpr Point digitsBesideIcon { iconSize + 2, 10 };

}

void Countdown::Init(const std::optional<TextFormat>& format, bool isIconVisible, bool isIconAdded)
{
    // Comes before the icon, which is centred on the height of these digits.
    digits = make<ClockDigits>(ClockDigits::Look { .format = format.value_or(mainFormat(22)),
        .numbers = showHour ? 3u : 2u,
        .numberWidth = 35,
        .digitWidth = 12 });
    if (isIconAdded) {
        addIcon(isIconVisible);
        digits->x = digitsBesideIcon.x;
        digits->y = digitsBesideIcon.y;
    }
    add(digits);
    isTimeUp = false;
}

/** The hourglass stands still. */
void Countdown::addIcon(bool isVisible)
{
    const auto icon = app().classes.get<Clip>("CDsp_Spr_hourglass");
    icon->stop();
    if (const auto sand = icon->child("loudou"))
        dynamic_cast<Clip&>(*sand).stop();
    icon->mouseEnabled = icon->mouseChildren = false;
    icon->setWidth(iconSize);
    icon->setHeight(iconSize);
    icon->y = digitsBesideIcon.y + std::floor((digits->height() - iconSize) / 2);
    icon->visible = isVisible;
    add(icon);
}

void Countdown::restart(const Ref<Time>& time, bool isPaused)
{
    // Cleared before the clock starts, or the first draw of the new time would be skipped.
    isTimeUp = false;
    _data->startCutDown(time, 1000, isPaused);
}

void Countdown::draw()
{
    // The flag is used up by the draw that it skips, so the one after that shows the time again.
    if (!digits || std::exchange(isTimeUp, false))
        return;
    const auto time = _data->time();
    std::vector<std::string> numbers { zeroFill(time->minute), zeroFill(time->second) };
    if (showHour)
        numbers.insert(numbers.begin(), zeroFill(time->hour));
    digits->show(numbers);
    // Set before the event goes out, because a listener may call `restart`, which clears it.
    // Setting it afterwards would undo that.
    isTimeUp = std::all_of(numbers.begin(), numbers.end(), [](const auto& number) { return number == "00"; });
    if (isTimeUp)
        dispatchEvent(Event(TIMEUP));
}

void Countdown::Release()
{
    release();
    removeAll();
    // From here on, draws return at once until `Init` builds new digits.
    digits = nullptr;
    isTimeUp = false;
}

}
