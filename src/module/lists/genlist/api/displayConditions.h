#pragma once

#include "module/lists/genlist/stateswitch/GenListDspItem.h"

namespace game {

/** The records of the listed lord's generals that pass all filters. */
std::vector<Value> extractDisplayGensData(const GenListStyle& opening);
/** Removes generals who can't be picked: for an attack those without a duel sprite, and for any pick the maimed. */
void checkNoShowGens(std::vector<Value>& generals, const GenListStyle& opening);

}
