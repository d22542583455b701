#include "stateswitch/switchCityDetail.h"

namespace game::classesOf {

void citydetail()
{
    auto& classes = app().classes;
    classes.addSingle<switchCityDetail>("module.citydetail.stateswitch.switchCityDetail");
}

}
