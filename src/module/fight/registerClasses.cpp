#include "ui/CFight.h"

namespace game::classesOf {

void fight()
{
    auto& classes = app().classes;
    classes.addSingle<CFight>("module.fight.ui.CFight");
}

}
