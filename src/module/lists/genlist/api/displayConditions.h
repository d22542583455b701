#pragma once

#include "module/lists/genlist/stateswitch/GenListDspItem.h"

namespace game {

/** The records of the listed lord's generals that pass all filters of an opening. */
std::vector<Value> extractDisplayGensData(const GenListStyle& opening);
/** Takes out those who can't be of use to the opener: without a fighter for an attack, maimed for any choice. */
void checkNoShowGens(std::vector<Value>& generals, const GenListStyle& opening);

}
