#pragma once

#include "MultiShowItem.h"
#include "module/cellarAlchemy/rules/ProductChoices.h"
#include "toolkit/IOSScrollArea.h"

#include <array>
#include <set>

namespace game {

/** The list of cities on one tab, with the product choices of its rows. */
class ProductionList final : public Sprite {
public:
    ProductionList();

    /** Takes new snapshots of these cities, and shows them scrolled to the top. */
    void show(int tab, const ProductionCities& cities);
    /** Until the next `show`, ending countdowns and text sequences refill no row. */
    void clear() { cities.clear(); }

    const ProductionCities& shownCities() const { return cities; }
    const ProductChoices& productChoices() const { return choices; }
    /** The rows whose building is in that state. */
    std::vector<int> rowsIn(ProductionBuilding::State state) const;
    /** -1 for a city that is not listed. */
    int rowOf(const std::string& cityID) const;

    void updateSnapshot(int index) { cities[index] = make<CityDataStruct>(cities[index]->cityID); }
    void refill(int index);
    void stepSelector(int index, bool isSecond);
    /** Hides the row's controls, shows these texts one after another, and then refills the row. */
    void showStatusTexts(int index, const std::vector<std::string>& texts);

    Signal<int> onRowTap; // with the row's index, or -1 after a drag; fires after the tapped button's notice

private:
    void addRow();
    void RefreshItemData(int index);
    void showIdle(int index, MultiShowItem& row);
    void notePress(TouchEvent& event) { pressPoint = event.stage; }
    void tapRow(int index, TouchEvent& event);
    void onCountEnd(int index);
    void refillEnded();

    const Ref<Sprite> content = make<Sprite>();
    const Ref<IOSScrollArea> area = make<IOSScrollArea>();
    std::array<std::array<Ref<Picture>, 2>, 2> icons; // by tab: unbuilt, built
    std::vector<Ref<MultiShowItem>> rows;
    int tab = 0;
    ProductionCities cities;
    ProductChoices choices;
    std::set<int> endedRows; // rows whose countdown shows zero
    Point pressPoint;
};

}
