#pragma once

#include "StructPropData.h"

namespace game::Classify {

/**
 * Puts each record into one of the lists, if any, by what the props' settings say of it. A list is written from its
 * first place on; without a list for what real money buys, such props count as what they are. With `sortFirst`, the
 * records lose those that can't be shown, and the higher categories come first.
 */
void extract(const Value& propConf, PropList& records, PropList* equipment, PropList* consumables,
    PropList* boughtWithMoney, bool sortFirst = false);

}
