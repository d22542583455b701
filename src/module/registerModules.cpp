#include "registerModules.h"

namespace game {

void registerModules()
{
    classesOf::clickRing();
    classesOf::example();
    classesOf::expound();
    classesOf::msgbox();
    classesOf::msgline();
    classesOf::progressbar();
    classesOf::pub();
    classesOf::runweb();
    classesOf::shell();
    classesOf::sliceadviser();
    classesOf::sliceheader();
    classesOf::spbox();
    classesOf::systemSetting();
    classesOf::useraccount();
    registerPending();
}

}
