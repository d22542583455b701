#include "ui/CMailUi.h"

namespace game::classesOf {

void mail()
{
    auto& classes = app().classes;
    classes.addSingle<CMailUi>("module.mail.ui.CMailUi");
}

}
