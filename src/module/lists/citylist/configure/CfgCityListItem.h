#pragma once

#include "module/lists/ListGrid.h"
#include "module/lists/headerContain.h"

namespace game {

/** The columns of the city list. A column goes by its `CityColumn`. */
namespace CfgCityListItem {

ListGrid::Setup gridSetup();
std::vector<HeaderRender::Title> titles();

/** Its place in the grid. That of its title is one less. */
int placeOf(int column);
/** The name by which an opening asks for its sort. */
std::string sortClassOf(int column);
std::optional<int> columnOfSort(const std::string& sortClass);
std::string sortDesc(int column);

}

}
