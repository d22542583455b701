#pragma once

#include "ClockDigits.h"

#include "services/AbstractClockView.h"

namespace game {

/** How long a general still works: large yellow digits beside a running hourglass. */
class cutClock final : public AbstractClockView {
public:
    explicit cutClock(const Ref<ClockData>& data);

    void release() override;

protected:
    void draw() override;

private:
    const Ref<ClockDigits> digits;
};

}
