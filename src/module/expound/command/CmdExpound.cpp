/*
 * Carries out the help pop-up's orders. The tests don't exclude each other: OpenMoreInfoLink first
 * hides the pop-up and then opens the page, while Close only hides it.
 */
#include "CmdExpound.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/expound/constInfo/ExpoundNames.h"

namespace game {

void CmdExpound::execute(const NoticeEvent& notice)
{
    const auto& order = notice.body;
    const auto name = order["logicName"];
    if (name == ETExpound::Close || name == ETExpound::OpenMoreInfoLink)
        view.hideUi(ModuleName::expound);
    if (name == ETExpound::OpenMoreInfoLink)
        ShowWeb(order["openUrl"].toText());
    if (name == ETExpound::OpenExpound)
        ShowExpound(order["title"].toText(), order["info"].toText(), order["url"].toText());
}

}
