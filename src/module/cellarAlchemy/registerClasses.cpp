/*
 * Registers the module's screen, command and proxy under their full dotted names, the screen
 * through `addSingle` and the other two through `add`.
 */
#include "command/CmdCellarAlchemy.h"
#include "proxy/ProxyCellarAlchemy.h"
#include "ui/CellarAlchemy.h"

namespace game::classesOf {

void cellarAlchemy()
{
    auto& classes = app().classes;
    classes.addSingle<CellarAlchemy>("module.cellarAlchemy.ui.CellarAlchemy");
    classes.add<CmdCellarAlchemy>("module.cellarAlchemy.command.CmdCellarAlchemy");
    classes.add<ProxyCellarAlchemy>("module.cellarAlchemy.proxy.ProxyCellarAlchemy");
}

}
