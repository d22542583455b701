#pragma once

#include "WholeGameTest.h"

namespace game {

/** A test of the whole game in which the clock runs on for `pause` milliseconds after each tap. */
template <int pause> class PacedWalk : public WholeGameTest {
protected:
    /** Taps these texts one after another. False if one of them does not appear. */
    bool taps(std::initializer_list<std::string> texts)
    {
        for (const auto& text : texts) {
            if (!eyes.tap(text, 3))
                return false;
            app.step(pause);
        }
        return true;
    }

    void tapAt(Point place)
    {
        finger.tap(place);
        app.step(pause);
    }

    static bool shows(const char* module) { return View::getInstance().isShown(module); }
};

}
