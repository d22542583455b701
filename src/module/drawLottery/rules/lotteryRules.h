#pragma once

#include "runtime/core/Date.h"
#include "runtime/data/Value.h"

#include <array>
#include <string>

namespace game {

/** What the lottery shows, worked out from the player's data and the tables. */
namespace lotteryRules {

using namespace rt;

struct ChouInfo {
    Value vipLevel = 0;
    Value jifen = 0; // points
    Value cost = 2; // of the next single draw, in ingots
};

/** Famous generals, generals and props: lists of { id, cost, name, headPic or toolPic }, the cheapest first. */
using ExchangeLists = std::array<Value, 3>;

/** The key under which the server counts the draws of a day: "2014305" for 5 March 2014. */
std::string getCurDateStr(const Date& serverTime);
ChouInfo initChouInfo(const Value& player, const Value& lottery, const Value& costs, const Date& serverTime);

/** Whether a prop is offered now, by its windows for each weekday and for dates, all in the device's time. */
bool needShow(const Value& showRecord, const Date& now);
ExchangeLists initDuihuanInfo(const Value& pubinfo, const Value& generals, const Value& props, const Date& now);

/** Yesterday's record in words. */
std::string recordText(const Value& counts);

}

}
