#pragma once

/** The web view's notice, and the values of its `type`. */
namespace game::RunwebEventType {

constexpr auto RunwebOrder = "RunwebOrder";
constexpr auto Order_showWeb = "showWeb"; // with `url`
constexpr auto Order_close = "close";

}
