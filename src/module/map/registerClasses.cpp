#include "module/registerModules.h"

#include "ui/CMap.h"

namespace game {

void classesOf::map() { app().classes.addSingle<CMap>("module.map.ui.CMap"); }

}
