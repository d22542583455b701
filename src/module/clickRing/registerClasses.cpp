#include "module/registerModules.h"

#include "ui/ClickRing.h"

namespace game {

void classesOf::clickRing() { app().classes.addSingle<ClickRing>("module.clickRing.ui.ClickRing"); }

}
