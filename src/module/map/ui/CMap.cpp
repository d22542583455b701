#include "CMap.h"
#include "IncomeFly.h"

#include "map/MapContain.h"
#include "module/map/stateswitch/switchMap.h"

namespace game {

CMap::CMap() = default;
CMap::~CMap() = default;

void CMap::init()
{
    CUi::init();
    isReady = true;
}

void CMap::refresh() { }
void CMap::release() { CUi::release(); }

Ref<CCity> CMap::city(const std::string& key) const
{
    const auto found = allCitys.find(key);
    return found == allCitys.end() ? Ref<CCity>() : found->second;
}

bool CMap::IsCloud() const { return false; }
Value CMap::sltCityArr() const { return switchMap::getInstance().sltCityArr; }

void CMap::clickCity(const std::string&) { }
void CMap::clickMap() { }

}
