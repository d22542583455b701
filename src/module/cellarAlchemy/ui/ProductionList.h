#pragma once

#include "MultiShowItem.h"
#include "module/cellarAlchemy/rules/ProductChoices.h"
#include "toolkit/IOSScrollArea.h"

#include <array>
#include <set>

namespace game {

/** The rows of the cities on one tab, with the choices that the player makes in them. */
class ProductionList final : public Sprite {
public:
    ProductionList();

    /** Reads these cities anew, and shows them from the top. */
    void show(int tab, const ProductionCities& cities);
    /** No row follows its clock or its texts until the next `show`. */
    void clear() { cities.clear(); }

    const ProductionCities& shownCities() const { return cities; }
    const ProductChoices& productChoices() const { return choices; }
    /** The rows whose building is in that state. */
    std::vector<int> rowsIn(ProductionBuilding::State state) const;
    /** -1 for a city that is not listed. */
    int rowOf(const std::string& cityID) const;

    void readAnew(int index) { cities[index] = make<CityDataStruct>(cities[index]->cityID); }
    void refill(int index);
    void stepSelector(int index, bool isSecond);
    /** The row shows only these texts, one after the other, and is then filled anew. */
    void showPassing(int index, const std::vector<std::string>& texts);

    Signal<int> onRowTap; // after the notice of the button that was hit; -1 at the end of a drag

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
    std::set<int> endedRows; // their clocks show zero
    Point pressPoint;
};

}
