#pragma once

#include "G00OwnCity.h"

namespace game {

/** Keeps the present step of the beginners' guide up to date while it runs. */
class BeginnersGuideStartRSL final : public Object {
public:
    void start(const Ref<ModulesManager>& modules, const Ref<Sprite>& container);
    /** Looks at once whether the step still fits; nothing while the guide stands still. */
    void startNextBeginnersGuideNow();
    /** The step stays as it is. */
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
