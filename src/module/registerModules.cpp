/*
 * Runs the modules' registrations and finally registerPending(). That one must stay last: it fills
 * only names still absent, and would otherwise take names that a later module wants to add.
 */
#include "registerModules.h"

namespace game {

void registerModules()
{
    classesOf::capitalMenu();
    classesOf::clickRing();
    classesOf::example();
    classesOf::expound();
    classesOf::guides();
    classesOf::mainuibtn();
    classesOf::mainuimsg();
    classesOf::map();
    classesOf::msgbox();
    classesOf::msgline();
    classesOf::progressbar();
    classesOf::pub();
    classesOf::runweb();
    classesOf::shell();
    classesOf::showPicture();
    classesOf::sliceadviser();
    classesOf::sliceheader();
    classesOf::spbox();
    classesOf::systemSetting();
    classesOf::useraccount();
    registerPending();
}

}
