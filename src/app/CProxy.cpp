#include "CProxy.h"

#include "Facade.h"

namespace game {

void CProxy::registerProxy(const std::string& module, const std::string& proxy)
{
    Facade::getInstance().registerProxy(module, proxy);
}

}
