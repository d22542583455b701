/*
 * Registers the example's classes under dotted path names. The screen and the switch go in with
 * addSingle because each allows just one instance.
 */
#include "command/CmdExample.h"
#include "proxy/ProxyExample.h"
#include "stateswitch/switchExamplet.h"
#include "ui/CExample.h"

namespace game::classesOf {

void example()
{
    auto& classes = app().classes;
    classes.addSingle<CExample>("module.example.ui.CExample");
    classes.add<CmdExample>("module.example.command.CmdExample");
    classes.add<ProxyExample>("module.example.proxy.ProxyExample");
    classes.addSingle<switchExamplet>("module.example.stateswitch.switchExamplet");
}

}
