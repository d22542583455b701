#pragma once

namespace game {

/** The module's notice, the orders in its `type`, and the notice with the payments. */
namespace VipEventType {
constexpr auto vip = "vip";
constexpr auto vipClose = "vipClose";
constexpr auto vipData = "vipData";
constexpr auto vipOpenShop = "vipOpenShop";
constexpr auto vipLvUp = "vipLvUp";
constexpr auto vipDataCallBack = "vipDataCallBack"; // the whole reply; absent after a failure
}

namespace VipProxyName {
constexpr auto vip = "vip";
}

}
