/*
 * Sorts a notice by the name in its body: a number from group_create to group_email, or
 * group_lingqujiangli, goes to the proxy with the whole body, while "return" hides the module's
 * UI.
 */
#include "CmdGroup.h"

#include "app/BusinessType.h"
#include "app/View.h"
#include "module/group/constInfo/GroupNames.h"
#include "module/group/proxy/ProxyGroup.h"

namespace game {

void CmdGroup::execute(const NoticeEvent& notice)
{
    const auto name = notice.body["name"];
    const int type = name.toInt();
    const bool isRequest = (type >= BusinessType::group_create && type <= BusinessType::group_email)
        || type == BusinessType::group_lingqujiangli;
    if (isRequest)
        GetProxy<ProxyGroup>(moduleName, GroupProxyType::group)->upPhpHandler(notice.body);
    else if (name == "return")
        view.hideUi(moduleName);
}

}
