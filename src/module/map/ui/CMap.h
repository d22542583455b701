#pragma once

#include "CCity.h"

#include "app/CUi.h"
#include "map/MapScreen.h"

namespace game {

class IncomeFly;
class MapContain;
class SCityDetail;

/**
 * The world map behind everything else: the player's own world, or that of the lord in `currentMapUid`. `switchMap`
 * says whether the player looks around or picks a city for another module.
 */
class CMap final : public CUi, public MapScreen {
public:
    static CMap& getInstance() { return single<CMap>(); }

    CMap();
    ~CMap() override;

    // From the delivered settings.
    Value cloudShowCity = list(); // keys of cities that show through the cloud
    Value CloudKeyCityArr = list(); // the cloud lies there while the player owns only these

    bool isReady = false; // its cities are drawn
    Ref<MapContain> mapContain; // the view; from the first opening on
    Ref<Sprite> moveContain; // lies above the map and moves with it, in its units; while the map is shown

    void init() override;
    void refresh() override;
    void release() override;

    /** By key; empty for an unknown one. */
    Ref<CCity> city(const std::string& key) const;

    bool IsCloud() const override;
    Value sltCityArr() const override;
    void clickCity(const std::string& key) override;
    void clickMap() override;

    /** Sends the horse from one own city to the other. The attack wizard hears when it is there. */
    void playMovingAction(const std::string& departure, const std::string& target);
    void completeMovingHorseForMapContain() override;

private:
    // What moves on the map: CMapMotion.cpp.
    void initFly();
    void releaseFly();
    void CheckIsNeedPlayMC();
    void playMC(const Value& clip);
    void hideMC() { HideTopLevel(); }
    void MCCallback();
    Ref<IncomeFly> incomeFly; // while the map is shown

    OnlyOne<CMap> onlyOne { "CMap是单例" };
    std::unordered_map<std::string, Ref<CCity>> allCitys; // by key
};

}
