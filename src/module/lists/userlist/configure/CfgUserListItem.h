#pragma once

#include "module/lists/ListGrid.h"
#include "module/lists/headerContain.h"

namespace game {

/** The columns of the list of players. */
namespace CfgUserListItem {

ListGrid::Setup gridSetup();
std::vector<HeaderRender::Title> titles();

}

}
