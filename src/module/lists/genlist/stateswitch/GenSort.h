#pragma once

#include <string>

namespace game {

/** The ways in which the list of generals can be sorted. */
enum class GenSort {
    none,
    csort_ByStatus,
    csort_ByAttStatus, // by position in the city's defence
    csort_ByLevel,
    csort_ByCurCombatPower,
    csort_ByMaxCombatPower,
    csort_ByLoyalty,
    csort_ByLife,
    csort_ByAttack,
    csort_ByDefense,
    csort_BySpeed,
    csort_ByMer,
    csort_ByMaster,
    csort_ByCity,
    csort_BySameCity, // generals in the city `fixCityID` first
};

/** The name under which the local store keeps a sort. */
std::string storedNameOf(GenSort sort);
/** Returns the sort by status for an unknown name. */
GenSort genSortNamed(const std::string& storedName);

}
