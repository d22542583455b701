#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <functional>
#include <map>

namespace game {

/**
 * The source of a placeholder's value. Without a `dataField`, the value is the option's, or one special to the order.
 */
struct FormulaProperty {
    std::string placeholder;
    std::string dataField = {}; // a field of the order's data
    std::string sourceField = {}; // the field that is copied into it when the order starts
};

/** The texts that are appended to each option of an order, and the formulas for their numbers. */
struct OperationFormulas {
    std::vector<std::string> formulaProject = {}; // the formulas' names; without digits, placeholders in the texts
    std::vector<std::vector<FormulaProperty>> formulaNeedProperty = {}; // the placeholders of each piece
    std::vector<std::string> formulaDesc = {}; // the pieces of text
};

/** The choices of a message box. */
struct OperationOptions {
    std::vector<std::string> candidateDesc = {};
    std::vector<int> candidateValue = {}; // hours, seconds or a cost (negative for ingots)
};

/** The message box of one order. */
struct Operation : OperationOptions, OperationFormulas {
    std::string title;
    std::string desc;
    std::vector<std::string> buts; // the second confirms
    bool leadsToShop = false; // the first button opens the shop
    int defaultSlt = 0;

    std::string formulaStruct; // the group of formulas in `work` of "pubinfo"
    OperationFormulas taxFormulas; // used while the work can still raise the city's tax level
    OperationOptions practiceOptions; // the speed-up's options for work that takes hours
    std::vector<std::string> pics; // one for each method of execution
};

/** The texts, options and formulas of the orders that ask the player something. */
namespace gensOperationTable {

/** The table, by logic name. It is built at its first use, in the language that is set then. */
const std::map<std::string, Operation>& operationConditions();
/** Null for an order without a row. */
const Operation* find(const std::string& logicName);

/** Copies an order's formulas into its data, with the fields of the general and his lord that they need. */
void addFormulaFields(const std::string& logicName, const Value& data, const Value& general, const Value& lordsRecord);

/** True if the city of a trading or foraging order is below the highest tax level. */
bool canRaiseTax(const Value& data);

using PropNamer = std::function<std::string(const std::string& propKey)>;
/** The option texts of an order, each with its cost, yield or chance. `actor` is the general who acts on another. */
std::vector<std::string> caculateSpending(
    const std::string& logicName, const Value& data, const Value& actor = {}, const PropNamer& nameOfProp = {});

}

}
