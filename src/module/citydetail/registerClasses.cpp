#include "proxy/ProxyCityDetail.h"
#include "stateswitch/switchCityDetail.h"

namespace game::classesOf {

void citydetail()
{
    auto& classes = app().classes;
    classes.add<ProxyCityDetail>("module.citydetail.proxy.ProxyCityDetail");
    classes.addSingle<switchCityDetail>("module.citydetail.stateswitch.switchCityDetail");
}

}
