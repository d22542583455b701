// What moves on the map by itself: income, marches and clips.

#include "CMap.h"
#include "IncomeFly.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "map/MapContain.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/pending.h"
#include "module/shell/proxy/ProxyUser.h"
#include "toolkit/AddGuideMovie.h"

#include "app/ModuleName.h"

namespace game {

void CMap::initFly() { incomeFly = make<IncomeFly>(); }
void CMap::releaseFly() { incomeFly = nullptr; }

void CMap::playMovingAction(const std::string&, const std::string&) { completeMovingHorseForMapContain(); }

void CMap::completeMovingHorseForMapContain()
{
    SetNotice(ModuleName::fightHandle, "cmdfighthandle",
        record({ { "callBackObj", record({ { "curSetType", "playmovingaction" } }) } }));
}

}
