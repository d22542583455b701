#pragma once

#include "CityDataStruct.h"

#include <optional>

namespace game {

/** What a building of some level can make, the highest level first. */
struct ProductOptions {
    ProductOptions(int tab, int level);

    Value products = list(); // ids; for a cellar three for each year
    std::vector<std::string> first; // years, or pills; the last one switches the building off
    std::vector<std::string> varieties; // of wine
};

/** What the player has chosen to make in the cities of one tab. It is kept on his device. */
class ProductChoices {
public:
    /** Places in a city's entry. What is not chosen holds -1. */
    static constexpr int year = 0, variety = 1, pill = 2, furnaceOff = 3, citySlot = 4;

    /** What a row's selector shows. */
    struct Selector {
        std::string text;
        bool hasChoice;
    };
    struct Selectors {
        std::optional<Selector> first;
        std::optional<Selector> second;
        bool isOff = false;
    };

    /** An entry for each row of the tab that was shown last. */
    static Value stored();
    /** The place of an entry's product among those of its row; -1 for none. */
    static int productIndex(const Value& entry, int tab);

    /** Finds each row's entry by its city. */
    void arrSort(int tab, const ProductionCities& rows);
    /** Brings the row's entry into the range of what its building offers. */
    Selectors getCellarAlchemyVariety(int row, int level);
    void step(int row, bool isSecond);
    /** Writes the entries, if any selector was asked for since the last time. */
    void store();

    int productIndex(int row) const { return productIndex(entries[row], tab); }
    /** The products of each row that has shown its selectors. */
    const Value& productLists() const { return products; }

private:
    int tab = 0;
    Value entries = list();
    Value products = list();
    bool isChanged = false;
};

}
