#include "CmdHtmlAct.h"

#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "app/View.h"

namespace game {

void CmdHtmlAct::execute(const NoticeEvent& notice)
{
    constexpr std::string_view closing = "@close@", bar = "[@]";
    auto act = notice.body["text"].toText();
    if (act.empty() || !notice.body["type"])
        return;
    if (const auto found = act.find(closing); found != act.npos) {
        view.hideUi(ModuleName::msgbox);
        act.erase(found, closing.size());
    }
    for (auto found = act.find(bar); found != act.npos; found = act.find(bar, found))
        act.replace(found, bar.size(), "|");
    SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ act }));
}

}
