/*
 * Registers `GenList` under its module path, then the list's orders.
 */
#include "command/registerOrders.h"
#include "ui/GenList.h"

namespace game::classesOf {

void genlist()
{
    app().classes.addSingle<GenList>("module.lists.genlist.ui.GenList");
    registerOrders();
}

}
