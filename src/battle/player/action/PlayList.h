#pragma once

#include "ActionContext.h"

namespace game {

/** The key of a zone's field that applies only at one index of a play list, such as "next_4". */
std::string keyAtIndex(const char* key, int index);

/**
 * Joins the zones of a combined action's parts into its "playList". The zones are shared with the parts' own actions,
 * so the next step and the move for each index are stored in them under keys made by `keyAtIndex`.
 */
void createCombinePlayList(const Value& action, const Value& actions, ActionContext& context);

}
