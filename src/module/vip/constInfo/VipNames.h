#pragma once

namespace game {

/** The module's notice, the orders that it brings as its type, and the notice with the pay records. */
namespace VipEventType {
constexpr auto vip = "vip";
constexpr auto vipClose = "vipClose";
constexpr auto vipData = "vipData";
constexpr auto vipOpenShop = "vipOpenShop";
constexpr auto vipLvUp = "vipLvUp";
constexpr auto vipDataCallBack = "vipDataCallBack"; // the whole reply; nothing when there is none
}

namespace VipProxyName {
constexpr auto vip = "vip";
}

}
