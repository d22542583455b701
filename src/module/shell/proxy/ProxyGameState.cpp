/*
 * Runs the start-up as a chain: the first step that is not done is announced in a `Start` notice,
 * at once or after its delay, until its name is reported back. The report marks the step and
 * announces the next open one. Order and marks share one table, so the chain rests at a step as
 * long as nobody reports it.
 */
#include "ProxyGameState.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"

namespace game {

ProxyGameState::ProxyGameState()
{
    constexpr int D = ConstInfo::DELAYTIME;
    // The steps start in this order. Names must be unique, as the search for a reported one stops
    // at the first match.
    executeArr = {
        { STEP_REGISTER, 0 },
        { STEP_SHOWHEAD, 0 },
        { STEP_LOGIN, 0 },
        { STEP_GET_FIXEDDATA, 0 },
        { STEP_FIRST_Heartbeat, D },
        { STEP_GET_USERDATA, D },
        { STEP_INIT_GENLIST, D },
        { STEP_INIT_CITYDETAIL, D },
        { STEP_INIT_SHOP, D },
        { STEP_INIT_GENDETAILS, D },
        { STEP_NEW, D },
        { STEP_NEW_OK, 0 },
        { STEP_INIT_MAP, D },
        { STEP_INIT_BASEUI, 5 * D },
        { STEP_INIT_CHATROOM, D },
        { STEP_START_LOOP, D },
        { STEP_RestoreTrans, D },
        { STEP_StartBeginners, D },
        { STEP_ResLoadStart, D },
    };
}

void ProxyGameState::start()
{
    for (auto& step : executeArr)
        step.state = false;
    // A delayed step of the previous start-up must not run in this one.
    app().clock.stop(handler(this, &ProxyGameState::post, ""));
    runCurrentStep();
}

void ProxyGameState::setStepComplete(const std::string& name)
{
    const auto isNamed = [&](const Step& step) { return step.name == name; };
    const auto step = std::find_if(executeArr.begin(), executeArr.end(), isNamed);
    if (step == executeArr.end() || step->state)
        return;
    // A step may be reported before its turn: if "login" comes while "register" is open, the mark
    // stays, and "register" is announced again.
    step->state = true;
    runCurrentStep();
}

void ProxyGameState::runCurrentStep()
{
    const auto isOpen = [](const Step& step) { return !step.state; };
    const auto step = std::find_if(executeArr.begin(), executeArr.end(), isOpen);
    if (step == executeArr.end())
        return;
    if (step->delay == 0)
        post(step->name);
    else
        app().clock.after(step->delay, handler(this, &ProxyGameState::post, step->name));
}

void ProxyGameState::post(const char* step) { SetNotice(ModuleName::shell, ShellEventType::Start, step); }

}
