/*
 * Enters the guide commands and proxies in the application's class table under dotted path
 * strings, then lets registerTutorials add its own. The strings are separate from the C++ names,
 * so renaming a class here does not change the key it is looked up by.
 */
#include "all/command/CmdAllGuidesModuleData.h"
#include "all/proxy/ProxyAllGuidesModuleData.h"
#include "beginners/command/CmdBeginnersGuide.h"
#include "beginners/proxy/ProxyBeginnersGuide.h"
#include "tutorials/TutorialClip.h"

namespace game::classesOf {

void guides()
{
    auto& classes = app().classes;
    classes.add<CmdAllGuidesModuleData>("module.guides.all.command.CmdAllGuidesModuleData");
    classes.add<ProxyAllGuidesModuleData>("module.guides.all.proxy.ProxyAllGuidesModuleData");
    classes.add<CmdBeginnersGuide>("module.guides.beginners.command.CmdBeginnersGuide");
    classes.add<ProxyBeginnersGuide>("module.guides.beginners.proxy.ProxyBeginnersGuide");
    registerTutorials();
}

}
