/*
 * Registers `ClickRing` as a singleton class under its module path name.
 */
#include "ui/ClickRing.h"

namespace game::classesOf {

void clickRing() { app().classes.addSingle<ClickRing>("module.clickRing.ui.ClickRing"); }

}
