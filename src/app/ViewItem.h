#pragma once

#include "CUi.h"

namespace game {

class ViewContain;

/** A registered screen. */
class ViewItem final : public Object {
public:
    enum State {
        STATE_CLOSE,
        STATE_WORK, // shown
        STATE_SLEEP, // hidden, but as it was
    };

    ViewItem(const std::string& name, const Ref<CUi>& instance, int pow, ViewContain& contain);

    const std::string name; // the module's name
    const Ref<CUi> instance;
    const int pow;
    ViewContain& contain;
    bool keep = false; // sleeps when it is hidden, instead of being released
    bool never = false; // sleeps even when it is hidden by force

    State state() const { return now; }
    /** Opens or wakes the screen, puts it to sleep, or releases it. A closed screen can't go to sleep. */
    void setState(State next);
    /** The state that was requested while the last change of state was still running. */
    State wantedMeanwhile() const { return wanted; }

private:
    State now = STATE_CLOSE;
    State wanted = STATE_CLOSE;
    bool isChanging = false;
};

}
