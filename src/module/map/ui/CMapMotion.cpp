// The map's animations: income, marches and tutorial clips.

#include "CMap.h"
#include "IncomeFly.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "map/CityViewManager.h"
#include "map/MapContain.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "services/EnterFrame.h"
#include "toolkit/AddGuideMovie.h"
#include "words/words.h"

namespace game {

void CMap::initFly() { incomeFly = make<IncomeFly>(); }
void CMap::releaseFly() { incomeFly = nullptr; }

void CMap::playMovingAction(const std::string& departure, const std::string& target)
{
    PlaySound("CSound_horse");
    const auto& cities = CityViewManager::instance().cityVoHashMap;
    const auto from = cities.get(CityVo::getID(departure)), to = cities.get(CityVo::getID(target));
    if (moveContain && from && to)
        mapContain->startHouseAction(from->x, from->y, to->x, to->y);
    else // `CmdFightHandle` waits for the notice in any case
        EnterFrame::getInstance().addFrameFun(handler(this, &CMap::completeMovingHorseForMapContain), 0, 0, 1);
}

void CMap::completeMovingHorseForMapContain()
{
    SetNotice(ModuleName::fightHandle, FightHandleCommandName,
        record({ { "callBackObj", record({ { "curSetType", ETFightHandle::PlayMovingAction } }) } }));
}

/**
 * Plays a city's clip once the player has taken that city, at most once in a run. It may begin the next battle, and so
 * waits until nothing covers the map: neither the reward cards nor the message on what they brought.
 */
void CMap::CheckIsNeedPlayMC()
{
    if (!isOwnWorld() || !takesTouches())
        return;
    const auto cities = selfCityData["citys"];
    for (const auto& [key, clip] : mapSwitch.mcCitysCtype.fields()) {
        const bool isTaken = cities.has(key) && isLordsCity(cities[key]);
        if (kindOf(clip) != CityKind::computers || !isTaken || !clip["mcName"])
            continue;
        clip.set("ctype", int(CityKind::lords));
        playMC(clip);
        return;
    }
}

void CMap::playMC(const Value& clip)
{
    const auto onEnd = whileOpen(clip["callback"] == "MCCallback" ? &CMap::MCCallback : &CMap::hideMC);
    const Ref<AddGuideMovie> movie(&AddGuideMovie::getInstance());
    AddDisObjInTopLevel(movie);
    movie->init(app().stage, onEnd, clip["mcName"].toText());
}

/** After the clip, starts a battle with fixed cities and generals. */
void CMap::MCCallback()
{
    HideTopLevel();
    switchFightHandle::getInstance().configureSwitch("city0", "city42", ownUid(), list({ "g588", "g109" }), false);
    SetNotice(ModuleName::fightHandle, FightHandleCommandName);
}

}
