/*
 * Puts an hourglass beside a row of digits and, on each draw, hands them the hours, minutes and
 * seconds of its clock data as texts. The constructor builds the parts once, and release takes
 * them off again.
 */
#include "cutClock.h"

#include "MainFont.h"

#include "services/Drawing.h"

namespace game {

cutClock::cutClock(const Ref<ClockData>& data)
    : AbstractClockView(data)
    , digits(make<ClockDigits>(
          ClockDigits::Look { .format = mainFormat(30, 0xFFFF00), .numberWidth = 45, .digitWidth = 15 }))
{
    const auto hourglass = BaseFun::GetObjByClassName("CDsp_Spr_hourglass");
    hourglass->setWidth(50);
    hourglass->setHeight(50);
    add(hourglass);
    digits->x = 55;
    digits->y = 10;
    add(digits);
}

void cutClock::draw()
{
    const auto time = _data->time();
    std::vector<std::string> numbers;
    // At most the first two characters of each number are kept, so a longer one loses its last
    // digits.
    for (const auto number : { time->hour, time->minute, time->second })
        numbers.push_back(zeroFill(number).substr(0, 2));
    digits->show(numbers);
}

void cutClock::release()
{
    AbstractClockView::release();
    removeAll();
}

}
