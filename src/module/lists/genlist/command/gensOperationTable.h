#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <functional>
#include <map>

namespace game {

/** Where a placeholder of a formula gets its value. With a placeholder alone, it is the option's or the order's own. */
struct FormulaProperty {
    std::string placeholder;
    std::string dataField = {}; // of the order's data
    std::string sourceField = {}; // what is copied there when the order starts
};

/** What is appended to each option of an order, and computed for it. */
struct OperationFormulas {
    std::vector<std::string> formulaProject = {}; // names of formulas, and the words that their results replace
    std::vector<std::vector<FormulaProperty>> formulaNeedProperty = {}; // for each piece
    std::vector<std::string> formulaDesc = {}; // the pieces
};

/** The choices of a message box. */
struct OperationOptions {
    std::vector<std::string> candidateDesc = {};
    std::vector<int> candidateValue = {}; // hours, seconds, or money, of which ingots are below zero
};

/** The message box of one order. */
struct Operation : OperationOptions, OperationFormulas {
    std::string title;
    std::string desc;
    std::vector<std::string> buts; // the second confirms
    bool leadsToShop = false; // the first does
    int defaultSlt = 0;

    std::string formulaStruct; // the group of formulas in `work` of "pubinfo"
    OperationFormulas taxFormulas; // while the work can still raise the city's tax level
    OperationOptions practiceOptions; // of the speed-up, for work that takes hours
    std::vector<std::string> pics; // one for each way of execution
};

/** The texts, options and formulas of the orders that ask the player something. */
namespace gensOperationTable {

/** By logic name. It is built at its first use, in the language of that moment. */
const std::map<std::string, Operation>& operationConditions();
/** Nothing for an order without a row. */
const Operation* find(const std::string& logicName);

/** Copies an order's formulas into its data, and what they need of the general's record and his lord's. */
void addFormulaFields(const std::string& logicName, const Value& data, const Value& general, const Value& lordsRecord);

/** The city of a trading or foraging order is below the highest tax level. */
bool canRaiseTax(const Value& data);

using PropNamer = std::function<std::string(const std::string& propKey)>;
/** The options of an order, each with what it costs, brings or risks. `actor` is who acts on another general. */
std::vector<std::string> caculateSpending(
    const std::string& logicName, const Value& data, const Value& actor = {}, const PropNamer& nameOfProp = {});

}

}
