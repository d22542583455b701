#pragma once

#include "module/lists/ListGrid.h"

namespace game {

/** The columns of the batch list, from the left. */
namespace CfgBatchListItem {
enum Column { payToTheResults, headSp, jobShortDesc, jobCompleteDesc };
}

/** The grid of the batch list, whose rows are `BatchDB`. */
ListGrid::Setup batchGridSetup();

}
