/*
 * Keeps a single guide step on a touch-free mask and refreshes it from the ModulesManager by a
 * repeating clock call. start makes the step if there is none, stop halts the clock but keeps the
 * step, and release does both and drops it.
 */
#include "BeginnersGuideStartRSL.h"

#include "module/guides/all/proxy/ModulesManager.h"
#include "runtime/core/App.h"

namespace game {

namespace {

constexpr double checkInterval = 100; // milliseconds

}

void BeginnersGuideStartRSL::start(const Ref<ModulesManager>& given, const Ref<Sprite>& container)
{
    if (!given || !container)
        return;
    modules = given;
    mask->mouseEnabled = mask->mouseChildren = false;
    container->add(mask);
    if (!step) {
        step = make<G00OwnCity>();
        // The step joins the mask before init, because init listens for touches only if the step
        // is already on the stage.
        mask->add(step);
        step->init();
    }
    isRunning = true;
    app().clock.every(checkInterval, handler(this, &BeginnersGuideStartRSL::check));
    check();
}

void BeginnersGuideStartRSL::startNextBeginnersGuideNow()
{
    if (isRunning)
        check();
}

void BeginnersGuideStartRSL::stop()
{
    isRunning = false;
    app().clock.stop(handler(this, &BeginnersGuideStartRSL::check));
}

void BeginnersGuideStartRSL::release()
{
    // Stopping comes first, as check uses `step` without testing it for null.
    stop();
    if (!step)
        return;
    step->release();
    step->removeFromParent();
    step = nullptr;
}

}
