/*
 * Links the app's life-cycle signals and the stage's key presses to one object. A life-cycle
 * signal applies the sound state first and then sends a shell notice carrying the name bound at
 * registration.
 */
#include "RuntimeAPI.h"

#include "NativeExtAPI.h"
#include "Platform_Qz.h"

#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"

namespace game {

void RuntimeAPI::InitNativeEvt()
{
    app().onExiting.add(handler(this, &RuntimeAPI::onEvent, "exiting"));
    app().onDeactivate.add(handler(this, &RuntimeAPI::onEvent, "deactivate"));
    app().onActivate.add(handler(this, &RuntimeAPI::onEvent, "activate"));
    app().stage->onKeyDown.add(handler(this, &RuntimeAPI::onKey));
}

void RuntimeAPI::ReleaseNativeEvt()
{
    // The empty text only fills the parameter: removal relies on handlers being matched by object
    // and method, not by the bound name.
    for (auto* signal : { &app().onExiting, &app().onDeactivate, &app().onActivate })
        signal->remove(handler(this, &RuntimeAPI::onEvent, ""));
    app().stage->onKeyDown.remove(handler(this, &RuntimeAPI::onKey));
}

void RuntimeAPI::InitStageOrientationEvt(const Ref<Stage>& stage) { Platform_Qz::getInstance().stage = stage; }

void RuntimeAPI::onEvent(const char* type)
{
    NativeExtAPI::getInstance().SoundApply();
    Notice::getInstance().SetNotice(
        ModuleName::shell, ShellEventType::NativeApplicationEvt, record({ { "type", type } }), ModuleName::shell);
}

void RuntimeAPI::onKey(KeyEvent& key)
{
    // Marking the key as prevented asks the runtime to skip its own reaction.
    if (key.code == KeyEvent::back)
        key.prevented = true;
}

}
