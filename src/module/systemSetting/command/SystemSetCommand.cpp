#include "SystemSetCommand.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/systemSetting/constInfo/SystemSetNames.h"

namespace game {

void SystemSetCommand::execute(const NoticeEvent& notice)
{
    if (notice.body["type"] == SystemSetEventType::Order_close)
        view.hideUi(ModuleName::systemSet);
}

}
