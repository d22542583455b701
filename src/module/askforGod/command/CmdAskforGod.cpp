/*
 * Takes a prayer from the tap to the request. The shared flow receives each notice and decides
 * whether it may run; a prayer that needs consent opens a box whose answer comes back as this same
 * command with the flow's ticket, and the logic is not released until then. Once settled, the
 * prayer is sent or abandoned and the logic released.
 */
#include "CmdAskforGod.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/askforGod/constInfo/AskforGodNames.h"
#include "module/askforGod/proxy/ProxyAskforGod.h"
#include "module/askforGod/rules/PrayerPrice.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "module/shell/lookUps.h"
#include "services/Cookie.h"

namespace game {

namespace {

constexpr auto noAskKey = "askforgodNoAsk";
enum PrayerButton { prayAndNeverAsk, dontPray, prayOnce };

}

void CmdAskforGod::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    const auto flow
        = GetProxy<ProxyLogicProcessController>(ModuleName::genDetails, ProxyGenDetailsType::gendetailsLogic);
    if (!flow || !flow->receive(body))
        return;
    auto& logic = *flow->curLogic;
    if (logic.name == AskforGodEventType::close)
        view.hideUi(moduleName);
    if (logic.name != AskforGodEventType::askforgod)
        return;

    auto& store = Cookie::getInstance();
    // A new order has no pressed button yet and counts as prayOnce, so that it reaches the
    // question below. Button indices follow the order of `btns`, which must match PrayerButton.
    const int pressed
        = logic.status == ProxyLogicProcessController::Logic_Progress ? body["btnSltIndex"].toInt() : prayOnce;
    const bool agrees = pressed == prayAndNeverAsk || pressed == prayOnce;
    const auto price = PrayerPrice { playerData("0"), pubinfo(), tableData("askforGod") }.GetButtomTip(0);
    if (agrees && !store.cookie[noAskKey] && !flow->isAgreedTo(price)) {
        AddMsg(price,
            { .title = LanguageInfo::text("askforgod_title"),
                .btns = { LanguageInfo::text("buts_neverShow"), LanguageInfo::text("buts_cancel"),
                    LanguageInfo::text("buts_sure") },
                .callBackEvtType = AskforGodEventType::askForGodCommand,
                .callBackModuleName = moduleName,
                .paramArr = list({ flow->ticket() }) });
        return;
    }
    // Reached only when no question is left, so a box that must be asked again stores nothing.
    if (pressed == prayAndNeverAsk) {
        store.cookie.set(noAskKey, 1);
        store.FlushCookie();
    }
    if (agrees)
        GetProxy<ProxyAskforGod>(moduleName, AskforGodProxyName::askforGod)->AskforGod();
    flow->releaseLogic();
}

}
