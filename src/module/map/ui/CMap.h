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

    bool isReady = false; // its cities are drawn
    Ref<MapContain> mapContain; // the view; null before the first opening
    Ref<Sprite> moveContain; // a layer above the map, in map coordinates; null while the map is closed

    void init() override;
    void refresh() override;
    void release() override;

    /** Null for an unknown key. */
    Ref<CCity> city(const std::string& key) const;

    bool IsCloud() const override;
    bool takesTouches() const override { return parent() && parent()->mouseEnabled; }
    Value sltCityArr() const override { return mapSwitch.sltCityArr; }
    void clickCity(const std::string& key) override;
    void clickMap() override;

    /** Animates a rider from one city to the other, and notifies `CmdFightHandle` when he arrives. */
    void playMovingAction(const std::string& departure, const std::string& target);
    void completeMovingHorseForMapContain() override;

    /** The part of the stage in which a city's pop-up may lie. */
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
    void nameCityOfPopUp();
    void moveCameraToStart();
    void ChangeCityState();
    /** `state` is a `NameState`. */
    void setNameState(const std::string& key, int state);

    // What a tap does: CMapTaps.cpp.
    void SltForce(const std::string& key);
    void nameForceOf(const std::string& key);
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

    // Tips about the shown world, and the spies' timers: CMapTips.cpp.
    void ShowMasterID(const std::string& text, bool force = false);
    void ShowForce(const Value& general);
    void HideForce();
    void RefreshTip();
    void ReleaseTip();
    void ShowAtkMsg();
    bool tellOfLord();
    std::string protection() const;
    std::string inactivity() const;
    int GetAtkNum() const;
    void SetCitySpyState();
    int GetCitySpyTime(const std::string& key, const std::string& uid) const;

    // Animations: CMapMotion.cpp.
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
    bool hasUi = false; // the resources have loaded, and the view is on the stage

    int dataRequest = 0; // counts the calls of `GetData`, so that answers to earlier ones can be dropped
    int answersLeft = 0;
    std::string lastShowUID; // whose world the cities are drawn for
    bool isFirst = false; // nothing of this world has been drawn yet
    bool isNeedRefreshCity = false; // at the next full second
    int spyTime = 0; // frames since the last second

    // Nodes of the player's own data.
    Value userData;
    Value selfCityData;
    Value userData4;
    // Nodes of the shown lord's data.
    Value otherUserData; // absent in the player's own world
    Value curData1;
    Value curData2;
    // Configuration.
    Value pubinfoConData;
    Value actWarConData;

    std::unordered_map<std::string, Ref<CCity>> allCitys; // by key; empty until the first data is complete
    Ref<SCityDetail> sCityDetail; // created on first use
    Ref<DisplayObject> selectReturnBtn;
    Ref<WorldTipBars> tipBars; // while another lord's world is shown
    std::string MasterStr = " "; // the map's current text on the message line
    bool isForceNamed = false; // by that text
};

}
