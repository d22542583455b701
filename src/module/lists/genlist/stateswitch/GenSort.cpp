/*
 * Translates between a sort and its stored name, using the enumeration's number as the index into
 * the table of names.
 */
#include "GenSort.h"

#include <array>

namespace game {

namespace {

// In the order of the enumeration.
constexpr std::array sortNames { "", "csort_ByStatus", "csort_ByAttStatus", "csort_ByLevel", "csort_ByCurCombatPower",
    "csort_ByMaxCombatPower", "csort_ByLoyalty", "csort_ByLife", "csort_ByAttack", "csort_ByDefense", "csort_BySpeed",
    "csort_ByMer", "csort_ByMaster", "csort_ByCity", "csort_BySameCity" };

}

std::string storedNameOf(GenSort sort)
{
    // `at` throws for a number beyond the table, so a new sort needs its name at the same place.
    return std::string("module.lists.genlist.api.conditionals::") + sortNames.at(static_cast<std::size_t>(sort));
}

GenSort genSortNamed(const std::string& storedName)
{
    // Starts at 1 so that `none`, whose stored name is the bare prefix, is never returned.
    for (std::size_t place = 1; place < sortNames.size(); ++place)
        if (storedNameOf(static_cast<GenSort>(place)) == storedName)
            return static_cast<GenSort>(place);
    return GenSort::csort_ByStatus;
}

}
