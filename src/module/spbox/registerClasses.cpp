#include "command/SpBoxCmd.h"
#include "ui/SpBox.h"

namespace game::classesOf {

void spbox()
{
    auto& classes = app().classes;
    classes.addSingle<SpBox>("module.spbox.ui.SpBox");
    classes.add<SpBoxCmd>("module.spbox.command.SpBoxCmd");
}

}
