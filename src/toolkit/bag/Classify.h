#pragma once

#include "StructPropData.h"

namespace game::Classify {

/**
 * Sorts each record into at most one of the lists, by the props' settings. A list is overwritten from its first entry
 * on; without a list for what real money buys, such props are sorted by their kind. With `sortFirst`, records that
 * can't be shown are removed first, and the higher categories come first.
 */
void extract(const Value& propConf, PropList& records, PropList* equipment, PropList* consumables,
    PropList* boughtWithMoney, bool sortFirst = false);

}
