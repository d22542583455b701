/*
 * Registers the assessment's screen, command and proxy under their full module paths; the screen
 * is added as a single instance.
 */
#include "command/CmdAssess.h"
#include "proxy/ProxyAssess.h"
#include "ui/Assess.h"

namespace game::classesOf {

void moononceassessment()
{
    auto& classes = app().classes;
    classes.addSingle<game::Assess>("module.moononceassessment.ui.Assess");
    classes.add<CmdAssess>("module.moononceassessment.command.CmdAssess");
    classes.add<ProxyAssess>("module.moononceassessment.proxy.ProxyAssess");
}

}
