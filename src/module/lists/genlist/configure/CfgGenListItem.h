#pragma once

#include "module/lists/DG.h"
#include "module/lists/genlist/stateswitch/GenSort.h"
#include "module/lists/headerContain.h"

#include <array>

/** The columns of the list of generals. */
namespace game::CfgGenListItem {

enum Index {
    headSp = 1,
    genName,
    master,
    cityName,
    mer,
    life = 9,
    loyalty = 12,
    status,
    attackMix = 16,
    defenseMix,
    speedMix,
    curCombatPower,
    maxCombatPower,
};

inline constexpr std::array column_Arr_defaultBySort { headSp, genName, master, cityName, mer, curCombatPower,
    maxCombatPower, life, loyalty, status };
inline constexpr std::array title_Arr_defaultBySort { genName, master, cityName, mer, curCombatPower, maxCombatPower,
    life, loyalty, status };

/** The column's position in the grid; -1 if it is not shown. */
int getClumnByIndexVal(int index);
/** What a tap on a column's title sorts by. */
GenSort sortOf(int index);
/** The position of the title with this sort; -1 for none. */
int titleOf(GenSort sort);

std::vector<DGColumn> columns();
std::vector<HeaderRender::Title> titles();

}
