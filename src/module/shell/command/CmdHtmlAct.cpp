/*
 * Turns a link's text into an act and sends it on, so that "@close@reply[@]GM" hides the message
 * box and then runs "reply|GM"; a link without a text or a type is ignored.
 */
#include "CmdHtmlAct.h"

#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "services/Utilities.h"

namespace game {

void CmdHtmlAct::execute(const NoticeEvent& notice)
{
    const std::string closing = "@close@";
    auto act = notice.body["text"].toText();
    if (act.empty() || !notice.body["type"])
        return;
    if (const auto found = act.find(closing); found != act.npos) {
        view.hideUi(ModuleName::msgbox);
        act.erase(found, closing.size());
    }
    SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ BaseFun::ReplaceString({ "[@]" }, { "|" }, act) }));
}

}
