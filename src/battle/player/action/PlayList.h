#pragma once

#include "ActionContext.h"

namespace game {

/** The name under which a zone holds what counts only at one place of a play list: "next_4". */
std::string atPlace(const char* key, int place);

/**
 * Lays the zones of a combined action's parts one after another into its "playList". The zones stay those of the parts'
 * actions: where they lead from each place, and the move that begins there, is written into them by `atPlace`.
 */
void createCombinePlayList(const Value& action, const Value& actions, ActionContext& context);

}
