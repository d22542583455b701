/*
 * Takes progress notices, stores accepted progress in switchProgressbar and then starts the
 * loading screen, which reads it from there. A close order has no effect while the lock is set.
 */
#include "CmdProgress.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/progressbar/constInfo/ProgressbarEventType.h"
#include "module/progressbar/stateswitch/switchProgressbar.h"

namespace game {

void CmdProgress::execute(const NoticeEvent& notice)
{
    const auto type = notice.body["type"];
    if (type == ProgressbarEventType::Close && !switchProgressbar::getInstance().lock)
        view.hideUi(ModuleName::progress);
    if (type == ProgressbarEventType::ShowPct)
        show(notice.body);
}

void CmdProgress::show(const Value& order)
{
    auto& progress = switchProgressbar::getInstance();
    const auto key = order["url"].toText();
    const double percent = order["pct"].toNumber();
    const bool isOwner = key == progress.url;
    // The lock stops other keys only: the owner still gets through, unless its percentage is
    // unchanged, in which case a new tip or callback is dropped too.
    if (isOwner ? percent == progress.pct : progress.lock)
        return;
    progress.SetStyle(percent, key, order["tip"].toText(), order["callBackFun"]);
    StartModule(ModuleName::progress);
}

}
