#pragma once

#include "runtime/core/Date.h"
#include "runtime/data/Value.h"

#include <array>
#include <string>

namespace game {

/** Computes what the lottery shows from the player's data and the tables. */
namespace lotteryRules {

using namespace rt;

struct ChouInfo {
    Value vipLevel = 0;
    Value jifen = 0; // points
    Value cost = 2; // the price of the next single draw, in ingots
};

/** Famous generals, generals and props: lists of { id, cost, name, headPic or toolPic }, the cheapest first. */
using ExchangeLists = std::array<Value, 3>;

/** The key under which the server counts the draws of a day: "2014305" for 5 March 2014. */
std::string getCurDateStr(const Date& serverTime);
ChouInfo initChouInfo(const Value& player, const Value& lottery, const Value& costs, const Date& serverTime);

/**
 * Whether a prop is offered now. Date windows take precedence over weekday windows; both use the device's time zone.
 */
bool needShow(const Value& showRecord, const Date& now);
ExchangeLists initDuihuanInfo(const Value& pubinfo, const Value& generals, const Value& props, const Date& now);

/** The text that lists yesterday's draws. */
std::string recordText(const Value& counts);

}

}
