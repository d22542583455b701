#pragma once

#include "genDB.h"

#include "module/lists/genlist/stateswitch/GenListDspItem.h"

namespace game {

/** Sorts the rows. The sort is saved in `opening` and, under its `sort_SaveKey`, in the local store. */
void sortWithSwitchClass(GenRows& rows, GenSort sort, bool descending, GenListStyle& opening);
/** The tip that describes a sort; empty for sorts without one. */
std::string sortDesc(GenSort sort);

}
