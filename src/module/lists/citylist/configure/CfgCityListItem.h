#pragma once

#include "module/lists/ListGrid.h"
#include "module/lists/headerContain.h"

namespace game {

/** The columns of the city list. Each `column` is a `CityColumn`. */
namespace CfgCityListItem {

ListGrid::Setup gridSetup();
std::vector<HeaderRender::Title> titles();

/** The column's position in the grid. Its title's position is one less. */
int placeOf(int column);
/** The position of the only cell that shows this field of a city's record; none if several may, as with the level. */
std::optional<int> onlyPlaceShowing(std::string_view field);
/** The value of `sort_SortPowClass` that sorts by this column. */
std::string sortClassOf(int column);
std::optional<int> columnOfSort(const std::string& sortClass);
std::string sortDesc(int column);

}

}
