/*
 * Registers the guild's classes with the app under their module paths, and KivRankTab as a layout
 * tag, which AllGroupUI needs.
 */
#include "CgroupUI.h"
#include "command/CmdGroup.h"
#include "proxy/ProxyGroup.h"
#include "toolkit/kit/KivRankTab.h"
#include "toolkit/kit/View.h"

namespace game::classesOf {

void group()
{
    auto& classes = app().classes;
    classes.addSingle<CgroupUI>("module.group.CgroupUI");
    classes.add<CmdGroup>("module.group.command.CmdGroup");
    classes.add<ProxyGroup>("module.group.proxy.ProxyGroup");
    kit::View::registerComponent<KivRankTab>("KivRankTab");
}

}
