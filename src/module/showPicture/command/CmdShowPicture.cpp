/*
 * Keeps one picture notice current and queues the rest. A start order puts its item in the queue;
 * a button or close order ends the current notice, informs its opener and passes on the acts. Both
 * then try to start the next one, which succeeds only while curItem in switchShowPicture is empty.
 */
#include "CmdShowPicture.h"

#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/showPicture/constInfo/ShowPictureNames.h"
#include "module/showPicture/proxy/ProxyShowPictureList.h"
#include "module/showPicture/stateswitch/switchShowPicture.h"

namespace game {

void CmdShowPicture::execute(const NoticeEvent& notice)
{
    const auto order = notice.body["logicName"];
    auto* item = notice.body["item"].as<ShowPicItem>();
    if (order == ETShowPicture::Start && item) {
        GetProxy<ProxyShowPictureList>(ModuleName::ShowPicture, ShowPictureProxyName::proxyShowList)
            ->registerNewOrderOpen(Ref<ShowPicItem>(item));
        startNext();
    }
    if (order == ETShowPicture::ButClick || order == ETShowPicture::Close) {
        answer(notice.body["data"]);
        startNext();
    }
}

void CmdShowPicture::answer(const Value& press)
{
    view.hideUi(ModuleName::ShowPicture);
    // Cleared first, because a listener may show another picture.
    const auto item = std::exchange(switchShowPicture::getInstance().curItem, {});
    // The opener hears nothing unless it gave both names. A notice ended by the close button
    // carries no butName, which tells the two cases apart.
    if (item && !item->openerModuleName.empty() && !item->openerCommandName.empty()) {
        const auto body = record({ { "callBackObj", item->openerParamsObj } });
        if (press.has("butName"))
            body.set("butName", press["butName"]);
        Notice::getInstance().announce(item->openerModuleName, item->openerCommandName, body);
    }
    if (press["act"])
        SetNotice(ModuleName::shell, ShellEventType::ActOrder, press["act"]);
}

void CmdShowPicture::startNext()
{
    auto& shown = switchShowPicture::getInstance();
    // The current notice stays until its answer empties curItem, so a newcomer waits in the queue.
    if (shown.curItem)
        return;
    shown.curItem = GetProxy<ProxyShowPictureList>(ModuleName::ShowPicture, ShowPictureProxyName::proxyShowList)
                        ->extractOrderOpen();
    if (shown.curItem)
        StartModule(ModuleName::ShowPicture);
}

}
