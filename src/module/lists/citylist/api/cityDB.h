#pragma once

#include "module/lists/plainCells.h"
#include "runtime/data/Value.h"
#include "words/cityTax.h"

namespace game {

/** The indexes of the city list's table of columns. */
namespace CityColumn {
enum {
    head,
    cityName,
    level,
    master,
    jobGens,
    oppositionGens,
    inJailGens,
    defense,
    population,
    tax,
    requisitions,
    status
};
}

/** The data of the lord whose cities are listed. */
struct ListedLord {
    std::string uid;
    Value generals;
    Value profile;
};

struct structCacuCity {
    int jobGensNum = 0;
    int oppositionGensNum = 0;
    int inJailGensNum = 0;
};

/** One city of the list. Its figures are hidden unless the player owns it or has spied on it. */
class cityDB final : public WordedRow {
public:
    cityDB(const Value& city, const ListedLord& lord);

    void upCityData(const Value& city);
    Words wordsOf(int column) const override;
    /** Its weight in the sort by that column. */
    std::int64_t obtainPow(int column) const;
    int cid() const { return curCityData["cid"].toInt(); }

    Value curCityData;
    bool isShowAllData = false;
    structCacuCity counts;

private:
    /** Empty if the figure is hidden. */
    std::optional<int> figureOf(int column) const;
    std::string master() const;
    CityTax tax() const;
    std::uint32_t defenseColor() const;

    const ListedLord lord;
};

/** The city records that pass the filters in `switchCityDisplay`. */
std::vector<Value> extractDisplayCitysData(const Value& citys);
/** Counts the generals of all these cities in one pass. */
void CountGensNum(const std::vector<Ref<cityDB>>& rows, const Value& generals);

}
