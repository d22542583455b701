#pragma once

#include "genDB.h"

#include "module/lists/genlist/stateswitch/GenListDspItem.h"

namespace game {

/** Sorts the rows, and keeps the choice in the opening and, under its save key, in the local store. */
void sortWithSwitchClass(GenRows& rows, GenSort sort, bool descending, GenListStyle& opening);
/** What tells the player of a sort; empty for some. */
std::string sortDesc(GenSort sort);

}
