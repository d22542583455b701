#include "SpBoxCmd.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/spbox/constInfo/SpboxCommandType.h"
#include "module/spbox/stateswitch/switchSpBox.h"
#include "module/spbox/ui/SpBox.h"

namespace game {

void SpBoxCmd::execute(const NoticeEvent& notice)
{
    const auto type = notice.body["type"];
    if (type == SpboxCommandType::CmdHide && (!notice.body["ifEmpty"] || SpBox::getInstance().children().empty()))
        view.hideUi(ModuleName::spbox);
    if (type == SpboxCommandType::CmdShowSp) {
        switchSpBox::getInstance().displayObj = Ref<DisplayObject>(notice.body["displayObj"].as<DisplayObject>());
        StartModule(ModuleName::spbox);
    }
}

}
