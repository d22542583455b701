/*
 * Builds the option texts of an order's message box, with the estimated costs and yields filled
 * in. For each option, an `OptionEstimate` goes through the formula pieces of the operation: it
 * appends the piece's text, puts the order's data into the formula, evaluates it and writes the
 * result over a word in the text. If a tax can be raised, the tax formulas replace the usual ones.
 */
#include "genListEventType.h"
#include "gensOperationTable.h"
#include "services/Arithmetic.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

/** Appends the estimated costs and yields to the text of one option. */
struct OptionEstimate {
    const std::string& logicName;
    const OperationFormulas& formulas;
    const Value& data;
    const Value& actor;
    const gensOperationTable::PropNamer& nameOfProp;
    int place; // the option's index
    int value;
    std::string& text;

    // The piece's text must be appended first, because it may contain the word that the result
    // replaces. The result goes in before the next piece is appended, so two pieces whose projects
    // differ only in their digits each get their own number.
    void append(std::size_t piece)
    {
        text += formulas.formulaDesc[piece];
        const auto& project = formulas.formulaProject[projectOf(piece)];
        const auto given = data["formulaStruct"][project];
        auto formula = given.toText();
        for (const auto& property : formulas.formulaNeedProperty[piece])
            if (!fillTaxNeeds(property.placeholder))
                formula = BaseFun::ReplaceString({ property.placeholder }, { valueOf(property) }, formula);
        // Without a formula the piece is plain text, perhaps with tax needs already filled in.
        if (formula.empty())
            return;
        const int result = adjusted(Value(Arithmetic::getStrResult(formula)).toInt(), project);
        text = BaseFun::ReplaceString({ wordOf(project) }, { result }, text);
    }

    bool is(const char* order) const { return logicName == logicNameOf(order); }
    bool isPaidInIngots() const { return value < 0; }
    bool isChanceOfHiring(std::size_t piece) const
    {
        return piece > 0 && (is(genListEventType::GenOrder_recruit) || is(genListEventType::GenOrder_zhaomu));
    }

    // The project usually has the same index as the piece, but some orders choose it by payment.
    // For a recruit option with the value -5, piece 0 uses project 0, and the later pieces use
    // project 2; with the value 5 they use project 1.
    std::size_t projectOf(std::size_t piece) const
    {
        if (isChanceOfHiring(piece))
            return isPaidInIngots() ? 2 : 1;
        if (is(genListEventType::GenOrder_amnesty))
            return isPaidInIngots() ? 1 : 0;
        return is(genListEventType::GenOrder_hr_reward) ? 4 : piece;
    }

    // "rate0" gives "rate"; a name without digits is kept whole.
    static std::string wordOf(const std::string& project)
    {
        return project.substr(0, project.find_first_of("0123456789"));
    }

    void replaceFirst(std::string_view word, const Value& by)
    {
        if (const auto found = text.find(word); found != text.npos)
            text.replace(found, word.size(), by.toText());
    }

    /** Fills in the prop, its count or the chance of raising a tax. Returns false for any other placeholder. */
    bool fillTaxNeeds(const std::string& placeholder)
    {
        const auto hours = std::to_string(value) + "h";
        // These are the needs of the next level, not the current one. A value of 8 looks up "8h",
        // and only the first prop listed there is shown.
        const auto props = data["needProp"][data["taxlevel"].toInt() + 1][hours].fields();
        if (placeholder == "@propname@") {
            if (!props.empty() && nameOfProp)
                replaceFirst("propname", nameOfProp(props.front().name.toText()));
        } else if (placeholder == "@num") {
            if (!props.empty())
                replaceFirst("@num", props.front().value);
        } else if (placeholder == "@ratio") {
            if (data["levelupRatio"])
                replaceFirst("ratio", Arithmetic::wholePart(data["levelupRatio"][hours].toNumber() * 100));
        } else {
            return false;
        }
        return true;
    }

    // A negative option value is an amount of ingots: -5 enters the reward formula as 5 * 1000 =
    // 5000. Levels are rounded down to tens, so 47 counts as 40. A property without a data field
    // stands for the option's own value.
    Value valueOf(const FormulaProperty& property) const
    {
        constexpr int copperPerIngot = 1000;
        if (property.placeholder == "@opt@" && is(genListEventType::GenOrder_hr_reward) && isPaidInIngots())
            return -value * copperPerIngot;
        if (property.placeholder == "@distance@")
            return data["distance"];
        if (property.placeholder == "@level@" && actor)
            return actor[property.dataField].toInt() / 10 * 10;
        return property.dataField.empty() ? Value(value) : data[property.dataField];
    }

    // Corrects the bare result for the order. When ingots pay for a zhaomu order, 60 becomes 75,
    // and 80 stops at 99. A reward shows the loyalty afterwards, at most 100. Outside the player's
    // own world a recruit result is halved, but 1 stays 1.
    int adjusted(int result, const std::string& project) const
    {
        using namespace genListEventType;
        if (is(GenOrder_zhaomu) && isPaidInIngots())
            return Value(std::min(result * 1.25, 99.0)).toInt();
        if (is(GenOrder_hr_reward))
            return Value(std::min(double(result) + data["loyalty"].toInt(), 100.0)).toInt();
        if (is(GenOrder_alienate) && project == "rate0" && data["loyalty"].toInt() >= 100)
            return place + 1;
        if (is(GenOrder_recruit) && project != "needLife" && !isOwnWorld())
            return std::max(1, result >> 1);
        return result;
    }
};

}

// The next level needs an entry of its own: with 5 entries, levels 0 to 3 pass and level 4
// doesn't.
bool gensOperationTable::canRaiseTax(const Value& data)
{
    return data["needProp"] && data["taxlevel"].toNumber() < double(data["needProp"].size()) - 1;
}

std::vector<std::string> gensOperationTable::caculateSpending(
    const std::string& logicName, const Value& data, const Value& actor, const PropNamer& nameOfProp)
{
    const auto* operation = find(logicName);
    if (!operation)
        return {};
    // This is a copy, since the estimates write into the texts and the table's row must stay as it
    // is.
    auto options = operation->candidateDesc;
    if (!data["formulaStruct"])
        return options;

    const bool raisesTax = !operation->taxFormulas.formulaDesc.empty() && canRaiseTax(data);
    const OperationFormulas& formulas = raisesTax ? operation->taxFormulas : *operation;
    // Its last option has no fixed time.
    const bool endsOpen = logicName == logicNameOf(genListEventType::GenOrder_rest);
    for (std::size_t place = 0; place + endsOpen < options.size(); ++place) {
        OptionEstimate estimate { logicName, formulas, data, actor, nameOfProp, int(place),
            operation->candidateValue[place], options[place] };
        for (std::size_t piece = 0; piece < formulas.formulaDesc.size(); ++piece)
            estimate.append(piece);
    }
    return options;
}

}
