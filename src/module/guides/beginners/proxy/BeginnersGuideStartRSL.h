#pragma once

#include "G00OwnCity.h"

namespace game {

/** Runs the beginners' guide, which nothing starts today: updates its current step ten times a second. */
class BeginnersGuideStartRSL final : public Object {
public:
    void start(const Ref<ModulesManager>& modules, const Ref<Sprite>& container);
    /** Updates the step at once. Does nothing while the guide is stopped. */
    void startNextBeginnersGuideNow();
    /** Stops the updates; the step stays on the screen. */
    void stop();
    void release();

private:
    void check() { step->isMatchGuideConditions(*modules); }

    Ref<ModulesManager> modules;
    Ref<Sprite> mask = make<Sprite>(); // takes no touches
    Ref<G00OwnCity> step;
    bool isRunning = false;
};

}
