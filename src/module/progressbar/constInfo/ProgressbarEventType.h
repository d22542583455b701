#pragma once

/** The loading screen's notice, and the values of its `type`. */
namespace game::ProgressbarEventType {

constexpr auto ProgressListChange = "ProgressListChange";
constexpr auto ShowPct = "ShowPct"; // with pct, url, tip and callBackFun
constexpr auto Close = "close";

}
