#include "module/registerModules.h"

#include "proxy/ProxyLogicProcessController.h"

namespace game {

void classesOf::pub()
{
    app().classes.add<ProxyLogicProcessController>("module.pub.proxy.ProxyLogicProcessController");
}

}
