/*
 * Connects the client to its device: startup, push requests, the back key and the place of a text
 * field under the keyboard. Init registers the key listener, starts the base packs and stores the
 * hardware address before it reports back. Push requests and the exit question leave as notices to
 * other modules, and the answer to that question returns through onExitAnswer. The state kept
 * between calls is `moved`, filled while a field is displaced and emptied when it goes back.
 */
#include "PlatformAPI.h"

#include "NativeExtAPI.h"
#include "OperatorsAPI.h"
#include "ResPack.h"
#include "RuntimeAPI.h"
#include "kivpubfun.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/MsgItem.h"
#include "app/Notice.h"
#include "app/View.h"
#include "module/msgbox/constInfo/MsgboxNames.h"
#include "module/pushnotifications/constInfo/PushNotificationsNames.h"
#include "runtime/system/Device.h"
#include "toolkit/AddGuideMovie.h"

namespace game {

namespace {

// Of a field while the keyboard is up.
constexpr double movedHeight = 40;
constexpr double movedMargin = 5;

}

void PlatformAPI::Init(const Ref<Stage>& stage, const Handler<>& callback)
{
    // Tested before all else, so that without a stage nothing has been registered or started.
    if (!stage)
        throw Error("baseAPI.platformAPI.PlatformAPI fun:GetStageWH need stage");
    stage->onKeyDown.add(handler(this, &PlatformAPI::onKey));
    // No handler goes along, so the callback at the end of Init doesn't tell whether the packs
    // have arrived.
    StartLoadResPack(RES_BASE);
    RuntimeAPI::getInstance().InitStageOrientationEvt(stage);
    RuntimeAPI::getInstance().InitNativeEvt();
    NativeExtAPI::getInstance().AnalyticsStart(
        ConstInfo::GET_AppVersion, OperatorsAPI::getInstance().GET_AnalyticsKey());
    NativeExtAPI::getInstance().SoundApply();
    Device::keepAwake();
    // Stored before the callback, so that its receiver can already read it.
    ConstInfo::getInstance().GET_Maccode = GetMacAdress();
    callback();
}

std::string PlatformAPI::networkInfo() const { return kivpubfun::getInstance().getNetWorkInf().toText(); }

void PlatformAPI::StartLoadResPack(const std::string& packs) { ResPack::getInstance().Start(packs); }

void PlatformAPI::RegisterNotifiSever() { askForPush(ETNotifi::registerNotifiSever); }
void PlatformAPI::updateToken() { askForPush(ETNotifi::updateToken); }
void PlatformAPI::pushNotify(int pushType) { askForPush(ETNotifi::pushNotify, pushType); }
void PlatformAPI::resetBadge() { askForPush(ETNotifi::resetBadge); }

// pushNotify(1) sends its order as "logicName" together with "pushType" 1; the other three
// requests leave "pushType" out. The marker for "none" is the largest int, so 0 and negative types
// can still be sent.
void PlatformAPI::askForPush(const char* order, int pushType) const
{
    const auto body = record({ { "logicName", order } });
    if (pushType != noPushType)
        body.set("pushType", pushType);
    Notice::getInstance().SetNotice(ModuleName::pushNotifications, PushNotificationsCommandName::CmdPushNoti, body);
}

/** Below a tutorial, a page or another message, the question couldn't be seen, and would surprise the player later. */
void PlatformAPI::onKey(KeyEvent& key)
{
    const bool isHidden = AddGuideMovie::getInstance().isPlay || View::getInstance().isCovered(ModuleName::msgbox);
    if (key.code == KeyEvent::back && !isHidden)
        askForExit();
}

void PlatformAPI::askForExit()
{
    // An adviser of -100 is sent as -1, and any other value goes through unchanged.
    constexpr int noAdviser = -100, defaultAdviser = -1;
    const int adviser = ConstInfo::getInstance().default_advise;
    Notice::getInstance().SetNotice(ModuleName::msgbox, MsgboxEventType::AddMsg,
        make<MsgItem>(LanguageInfo::text("shell_exitQuestion"),
            MsgStyle { .title = LanguageInfo::text("shell_exitTitle"),
                .gid = adviser == noAdviser ? defaultAdviser : adviser,
                .btns = { LanguageInfo::text("shell_exit"), LanguageInfo::text("buts_cancel") },
                .onAnswer = handler(this, &PlatformAPI::onExitAnswer) }));
}

void PlatformAPI::onExitAnswer(const MsgAnswer& answer)
{
    // Buttons count from 0 in the order of `btns` in askForExit, so a new order there needs a
    // change here.
    if (answer.button == 0)
        app().exit();
}

void PlatformAPI::inputListenerHandler(const Ref<InputField>& field)
{
    // The field is bound weakly, because a strong reference in its own listener would keep it
    // alive forever.
    field->onKeyboardShown.add(handler(this, &PlatformAPI::moveField, Weak<InputField>(field.get())));
    // Both events may come for one field; the second finds `moved` empty and does nothing.
    field->onKeyboardHidden.add(handler(this, &PlatformAPI::moveFieldBack));
    field->onFocusOut.add(handler(this, &PlatformAPI::moveFieldBack));
}

void PlatformAPI::moveField(const Weak<InputField>& shown)
{
    const auto field = shown.lock();
    // A repeated event must not get past this, or the moved position would be saved as the
    // original one.
    if (moved || !field)
        return;
    moved = { field, field->x, field->y, field->width(), field->height(), field->border, field->background,
        field->backgroundColor };
    // This is where the field's own origin lies on the stage. Subtracting it brings the field to
    // the top left corner: with x 30 and a stage position of 130, x becomes -100, provided that
    // the parents aren't scaled.
    const auto place = field->toStage({});
    field->x -= place.x;
    field->y -= place.y;
    const auto& settings = ConstInfo::getInstance();
    // On Android the field also spans the stage, so a stage width of 960 gives 955. Elsewhere it
    // keeps its width.
    if (settings.GET_Platform() == ConstInfo::platform_Android)
        field->setWidth(settings.STAGEW - movedMargin);
    field->setHeight(movedHeight);
    field->border = field->background = true;
    field->backgroundColor = 0xFFFFFF;
}

void PlatformAPI::moveFieldBack()
{
    if (!moved)
        return;
    // The copy holds the field alive after the reset. With `moved` emptied first, an event raised
    // by the changes below returns at once.
    const auto before = *moved;
    moved.reset();
    const auto& field = before.field;
    field->x = before.x;
    field->y = before.y;
    field->setWidth(before.width);
    field->setHeight(before.height);
    field->border = before.border;
    field->background = before.background;
    field->backgroundColor = before.backgroundColor;
}

void PlatformAPI::Minimize() { kivpubfun::getInstance().moveToBack(); }
void PlatformAPI::showGame(int time, const std::string& appID) { kivpubfun::getInstance().showGame(time, appID); }
std::string PlatformAPI::GetMacAdress() const { return Device::hardwareAddress(); }

}
