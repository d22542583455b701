#pragma once

#include "ClockData.h"
#include "runtime/display/Sprite.h"

namespace game {

/** Base of count-down displays: draws at every change of its clock. */
class AbstractClockView : public Sprite {
public:
    explicit AbstractClockView(const Ref<ClockData>& data)
        : _data(data)
    {
        data->onChange.add(handler(this, &AbstractClockView::draw));
    }

    /** Stops drawing. The clock goes on. */
    virtual void release() { _data->onChange.remove(handler(this, &AbstractClockView::draw)); }

protected:
    virtual void draw() { }
    /** With a 0 before a single digit. */
    static std::string zeroFill(std::uint32_t number) { return (number > 9 ? "" : "0") + std::to_string(number); }

    const Ref<ClockData> _data;
};

}
