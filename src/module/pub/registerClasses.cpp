/*
 * Registers the tracker of multi-step actions under its class name.
 */
#include "proxy/ProxyLogicProcessController.h"

namespace game::classesOf {

void pub() { app().classes.add<ProxyLogicProcessController>("module.pub.proxy.ProxyLogicProcessController"); }

}
