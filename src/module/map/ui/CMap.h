#pragma once

#include "CCity.h"

#include "app/CUi.h"
#include "map/MapScreen.h"
#include "module/map/stateswitch/switchMap.h"
#include "words/words.h"

namespace game {

class IncomeFly;
class MapContain;
class SCityDetail;
class WorldTipBars;
struct SCDDB;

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

    bool isReady = false; // its cities are drawn
    Ref<MapContain> mapContain; // the view; from the first opening on
    Ref<Sprite> moveContain; // lies above the map and moves with it, in its units; while the map is shown

    void init() override;
    void refresh() override;
    void release() override;

    /** By key; empty for an unknown one. */
    Ref<CCity> city(const std::string& key) const;

    bool IsCloud() const override;
    bool takesTouches() const override { return parent() && parent()->mouseEnabled; }
    Value sltCityArr() const override { return mapSwitch.sltCityArr; }
    void clickCity(const std::string& key) override;
    void clickMap() override;

    /** Sends the horse from one own city to the other. The attack wizard hears when it is there. */
    void playMovingAction(const std::string& departure, const std::string& target);
    void completeMovingHorseForMapContain() override;

    /** Where pop-ups beside a city may lie. */
    static Rectangle CanDspRect();

    void OnEnterFrame() override;

private:
    // Opening: the chapter, the map's resources, and then the data.
    void askForChapter();
    void GetInitData(const Value& answers);
    void initBase();
    void InitResCallBack(bool isLoaded);
    void initUi();
    void releaseUi();

    // The data of the shown world.
    void GetData();
    void GetCurMapData(int asked, const Value& answers);
    void GetCityData(int asked, const Value& answers);
    void refreshWhenComplete();
    void askAgain(int asked);
    bool isComplete() const;
    void ClearData();
    void DataChange(const NoticeEvent& notice);
    void takeCurrentRecords();
    Value GetCanAttackArr() const;
    void takeAttackable();

    // The cities.
    void SetForcesColor() const;
    void initCity();
    void refreshCity();
    void moveCameraToStart();
    void ChangeCityState();
    /** 0 hides the city's name, 1 shows it half transparent, 2 in full. */
    void setNameState(const std::string& key, int state);

    // What a tap does: CMapTaps.cpp.
    void SltForce(const std::string& key);
    std::string masterText(const Value& general) const;
    void CitySpecialAction(const std::string& key);
    void ClickCity(const std::string& key, const Value& city);
    Value GetCanTaxCity() const;
    void showSmallCityDetail(const std::string& key);
    void fillCity(SCDDB& item, const std::string& key) const;
    void fillPlayer(SCDDB& item) const;
    double curCellarStatus(const std::string& key, const char* kind) const;
    void CityShowBoxClose();

    // The player picks a city for another module: CMapSelect.cpp.
    void addSelectReturnBtn();
    void RefreshMapMask();
    void showSelection();
    void PushAreaItemData(const Value& keys, const char* type);
    void RefreshCityName(int markState, int selectState);
    void pickCity(const std::string& key);
    void SelectTargrtCity(const std::string& key = "");
    void stopTouch(TouchEvent& event) { event.stop(); }
    void SelectReturnFun(TouchEvent& event);

    // What the player is told about the shown world, and what he knows of its cities: CMapTips.cpp.
    void ShowMasterID(const std::string& text, bool force = false);
    void RefreshTip();
    void ReleaseTip();
    void ShowAtkMsg();
    std::string protection() const;
    std::string inactivity() const;
    int GetAtkNum() const;
    void SetCitySpyState();
    void SubCitySpyTime();
    int GetCitySpyTime(const std::string& key, const std::string& uid) const;

    // What moves on the map: CMapMotion.cpp.
    void initFly();
    void releaseFly();
    void CheckIsNeedPlayMC();
    void playMC(const Value& clip);
    void hideMC() { HideTopLevel(); }
    void MCCallback();
    Ref<IncomeFly> incomeFly; // while the map is shown

    OnlyOne<CMap> onlyOne { "CMap是单例" };
    switchMap& mapSwitch;
    CCityDB& store;
    int getResErrNum = 0; // failed loads of the resources
    bool hasUi = false; // the resources are there, and the view is on the stage

    int question = 0; // answers to earlier ones don't count
    int answersLeft = 0;
    std::string lastShowUID; // whose world the cities are drawn for
    bool isFirst = false; // nothing of this world has been drawn yet
    bool isNeedRefreshCity = false; // with the next second
    int spyTime = 0; // frames since the last second

    // Nodes of the player's own data.
    Value userData;
    Value selfCityData;
    Value userData4;
    // Nodes of the shown lord's data.
    Value otherUserData; // nothing in the own world
    Value curData1;
    Value curData2;
    // Configuration.
    Value pubinfoConData;
    Value actWarConData;

    std::unordered_map<std::string, Ref<CCity>> allCitys; // by key; empty until the first data is complete
    Ref<SCityDetail> sCityDetail; // from the first tap that needs it
    Ref<DisplayObject> selectReturnBtn;
    Ref<WorldTipBars> tipBars; // while another lord's world is shown
    std::string MasterStr = " "; // what the message line shows about the map
};

}
