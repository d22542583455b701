/*
 * Gives the orders for generals the string keys by which they are found, and turns a key into a
 * logic name by putting a fixed prefix before it. The order nodes are registered under the bare
 * key, while gensOperationTable files its rows under the logic name, so a lookup there has to go
 * through logicNameOf first. Keys are matched as text, which makes the value count and not the
 * constant's name.
 */
#pragma once

#include "services/BaseCfg.h"

#include <string>

namespace game {

/**
 * The keys of the orders for generals. Pinyin: diebao is spying, zhaomu enlisting, youhuo tempting, zhemo tormenting,
 * zheru humiliating, lingru torturing, chusi executing, wokou a pirate.
 */
namespace genListEventType {
// These constants are plain character pointers. Comparing two of them with == compares addresses,
// so one side should be a std::string.
constexpr auto GenOrder_hr = "hr";
constexpr auto GenOrder_hr_back = "hrback";
constexpr auto GenOrder_practice = "practice";
constexpr auto GenOrder_practice_back = "practiceback";
constexpr auto Work_ccelerate = "workccelerate";
constexpr auto Work_cancel = "workcancel";
constexpr auto Work_payOrder = "workpayorder";
constexpr auto GenOrder_allocatedProperty = "orderallocatedproperty";
constexpr auto GenOrder_equipped = "orderequipped";
constexpr auto GenOrder_move = "ordermove";
constexpr auto GenOrder_hr_reward = "orderhrreward";
constexpr auto GenOrder_hr_appointment = "orderhrappointment";
constexpr auto GenOrder_hr_stepDown = "orderhrstepDown";
constexpr auto GenOrder_hr_lieutenant = "orderhrlieutenant";
constexpr auto GenOrder_practice_business = "orderpracticebusiness";
constexpr auto GenOrder_practice_bandits = "orderpracticebandits";
constexpr auto GenOrder_practice_increasePopulation = "orderpracticeincreasepop";
constexpr auto GenOrder_practice_collectionForage = "orderpracticecollectionforage";
// The values follow no common pattern: this one lacks the "practice" that the value for business
// has. Use the constant instead of composing a key.
constexpr auto GenOrder_practice_lecture = "orderlecture";
constexpr auto GenOrder_practice_treasure = "ordertreasure";
constexpr auto GenOrder_practice_teach = "orderteach";
constexpr auto GenOrder_practice_exercise = "orderexercise";
constexpr auto GenOrder_practice_compilation = "ordercompilation";
constexpr auto GenOrder_practice_giveLessons = "ordergivelessons";
constexpr auto GenOrder_practice_buildingBridges = "orderbuildingbridges";
// This is the order for a single general; the batch order has the key "searchGen".
constexpr auto GenOrder_practice_searchGen = "ordersearchgen";
constexpr auto GenOrder_details = "orderdetails";
constexpr auto GenOrder_diebao = "orderdiebao";
constexpr auto GenOrder_alienate = "orderalienate";
constexpr auto GenOrder_recruit = "orderrecruit";
constexpr auto GenOrder_zhaomu = "orderzhaomu";
constexpr auto GenOrder_amnesty = "orderamnesty";
constexpr auto GenOrder_youhuo = "orderyouhuo";
constexpr auto GenOrder_zhemo = "orderzhemo";
// Inducements are the second box of youhuo. They have a row of their own in gensOperationTable,
// which CmdYouhuo looks up by this key.
constexpr auto GenOrder_inducements = "orderinducements";
// Humiliating and torturing are the two options inside the box of zhemo.
constexpr auto GenOrder_zheru = "orderzheru";
constexpr auto GenOrder_lingru = "orderlingru";
constexpr auto GenOrder_honeyTrap = "orderGenOrder_honeyTrap";
constexpr auto GenOrder_chusi = "orderchusi";
// Pirates have an order of their own because their execution has one fixed price and no choice of
// method.
constexpr auto GenOrder_chusiwokou = "orderchusiwokou";
constexpr auto GenOrder_rescue = "orderGenOrder_rescue";
constexpr auto GenOrder_released = "orderGenOrder_released";
constexpr auto GenOrder_rest = "orderGenOrder_rest";
constexpr auto GenSelects_select = "selects";
constexpr auto GenSelects_ReOpen = "reopen";
constexpr auto GenSelects_close = "close";
constexpr auto GenList_Help = "help";
constexpr auto GenList_HelpHead = "helphead";
constexpr auto GenList_BatchPayTo = "batchpayto";
constexpr auto GenList_BatchRest = "batchrest";
constexpr auto GenList_BatchPractice = "batchpractice";
constexpr auto GenList_BanquetMinisters = "banquetministers";
constexpr auto GenList_QuickRest = "quickrest";
constexpr auto GenOrder_appointcancel = "appointcancel";
constexpr auto GenList_BatchSearchGen = "searchGen";
// Upper and lower case count: this key has a capital letter, while "batchrest" and "batchpractice"
// have none.
constexpr auto GenList_BatchMove = "batchMove";
constexpr auto acceptNewMsg = "acceptnewmsg"; // a notice, with the `gid` of a general who has a new message
constexpr auto singlePK = "singlePK";
constexpr auto trySinglePK = "trySinglePK";
constexpr auto domestication = "domestication "; // the trailing space is intended
}

/** The logic name of the order with this key. */
inline std::string logicNameOf(const std::string& key) { return BaseCfg::perFixDictKey + key; }

}
