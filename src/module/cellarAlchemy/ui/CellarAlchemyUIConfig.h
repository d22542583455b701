#pragma once

#include "MultiButtonItem.h"
#include "toolkit/LayoutRow.h"

namespace game {

/** The layout of the screen, and the buttons of its rows. */
namespace CellarAlchemyUIConfig {

constexpr auto mainSelect = "mainSelect";

std::vector<LayoutRow> mainUIConfig();

RowButton MakeCellarButtonConfig();
RowButton MakeAlchemyButtonConfig();
RowButton SpeedButtonConfig();
RowButton BuildButtonConfig();
RowButton BuyButtonConfig();
RowButton UpdateButtonConfig();

}

}
