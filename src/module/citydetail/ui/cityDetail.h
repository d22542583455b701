#pragma once

#include "app/CUi.h"
#include "module/citydetail/rules/ShownCity.h"

namespace game {

class CityButtons;
class CityFacts;
class CityNumbers;
class CityPosts;
class Pager;

/** Shows one of the cities of `switchCityDetail`, and starts the actions on it. */
class cityDetail final : public CUi {
public:
    static cityDetail& getInstance() { return single<cityDetail>(); }
    cityDetail();
    ~cityDetail() override;

    void init() override;
    void wakeup() override;
    void refresh() override;
    void release() override;

    /** The body of the notice that starts an action. An empty `uid` means the lord in `switchCityDetail`. */
    Value GetEventStartObj(const std::string& action, const Value& number, const Value& city, const Value& cityConfData,
        const std::string& uid = "") const;
    /**
     * Seconds until a special city can be attacked again, or -1 for no countdown. `interval` and `vipMinus` are in
     * seconds too.
     */
    int GetFightCountdownTime(const Value& city, int loginDays, int interval, int attackTimes, int attackLimit,
        int vipMinus, const Value& godData) const;

private:
    void InitUI();
    void GetUserInfoComplete(const Value& data);
    void giveUp(const char* reason);
    void show();
    int secondsToFight() const;
    void RefreshPageChange(const std::vector<std::string>& keys);
    void ChangePage(int index);
    void DataChange();
    void showChanges();
    void GetTaxReady(const NoticeEvent& notice);

    void notePress(TouchEvent& event) { pressPoint = event.stage; }
    void onButClick(const std::string& action);
    void onTimerButton(const std::string& action);
    void onCloseButClick();
    void addActionFields(const Value& start, const Value& city) const;

    OnlyOne<cityDetail> onlyOne { "cityDetail Singleton already constructed!" };
    ShownCity shown;
    Point pressPoint; // where the help pop-up's animation starts
    Ref<Sprite> page;
    Ref<Pager> pager;
    Ref<CityFacts> facts;
    Ref<CityNumbers> numbers;
    Ref<CityPosts> posts;
    Ref<CityButtons> buttons;
};

}
