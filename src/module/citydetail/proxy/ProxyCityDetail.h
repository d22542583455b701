#pragma once

#include "app/CProxy.h"

namespace game {

/** The requests about a city. They differ in how they name it: by a number, its digits or its key. */
class ProxyCityDetail final : public CProxy {
public:
    /** The answer is the notice "cityTaxReady" with { getMoney, getFoods, cityId }. */
    void loadValue_taxAndFood(int city);
    void repairCity(
        const std::string& city, const std::string& generalKey, int money, bool hide = false, bool showProgress = true);
    /** Sends a spy. The owner "-1" stands for the player's own world. */
    void GetCityInfo(const std::string& generalKey, int city, const std::string& owner);
    void setDefence(const Value& generalKeys);
    void LoadForSpeedUp(const std::string& city, int minutes, int getTax = 0);
    void updateCity(int city, bool hide = false, bool showProgress = true);
    /** Replaces the list of generals' keys of the post "arr0", "arr1" or "arr2". */
    void CityAppointGens(const std::string& apendName, const Value& apendArr, const std::string& cityID);

    // Each takes a list of city numbers, and does nothing if it is empty.
    void scientificLvlUp(const Value& cities);
    void shuishouLvlUp(const Value& cities);
    void CityAppoint(const Value& cities);
    void CityAppointCancel(const Value& cities);

private:
    Sending usually(bool showProgress = true);
    void onPreview(int city, const Value& reply);
    void onPreviewLost();
    void tellOfResearch();
    void onResearchFailure();
    void tellGuides(int neting);
};

}
