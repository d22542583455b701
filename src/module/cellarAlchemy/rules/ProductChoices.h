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

/** The products that the player has chosen for the cities of one tab. They are kept in the local store. */
class ProductChoices {
public:
    /** Indices in a city's entry, which is a list. -1 means not chosen. */
    static constexpr int year = 0, variety = 1, pill = 2, furnaceOff = 3, citySlot = 4;
    /** How many years and pills the selectors offered last; absent before that. */
    static constexpr int yearsKnown = 5, pillsKnown = 6;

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

    /** The stored entries: one for each row of the tab that was shown last. */
    static Value stored();
    /** The index of an entry's product in its row's product list; -1 for none. */
    static int productIndex(const Value& entry, int tab);

    /** Orders the stored entries like the rows, matched by city. A new city gets an empty entry. */
    void arrSort(int tab, const ProductionCities& rows);
    /** Fits the row's entry to what a building of this level can make, and returns its selectors. */
    Selectors getCellarAlchemyVariety(int row, int level);
    void step(int row, bool isSecond);
    /** Saves the entries if `getCellarAlchemyVariety` has produced selectors since the last save. */
    void store();

    int productIndex(int row) const { return productIndex(entries[row], tab); }
    /** The product list of each row whose selectors have been shown. */
    const Value& productLists() const { return products; }

private:
    int tab = 0;
    Value entries = list();
    Value products = list();
    bool isChanged = false;
};

}
