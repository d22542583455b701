#include "CMap.h"

#include "app/ModuleName.h"

namespace game {

void CMap::initFly() { }
void CMap::releaseFly() { }
void CMap::CheckIsNeedPlayMC() { }

void CMap::playMovingAction(const std::string&, const std::string&) { completeMovingHorseForMapContain(); }

void CMap::completeMovingHorseForMapContain()
{
    SetNotice(ModuleName::fightHandle, "cmdfighthandle",
        record({ { "callBackObj", record({ { "curSetType", "playmovingaction" } }) } }));
}

}
