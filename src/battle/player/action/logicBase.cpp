/*
 * Evaluates formulas given as text. `getResult` cuts the text into operands and signs, and the
 * subclass supplies the signs, the meaning of an operand and the effect of an operator.
 * `calculateClass` turns operands into numbers; `dataLogic` turns them into truth values, asking
 * its `Owner` for the data. Operands stay plain text until an operator or the end of the text uses
 * them.
 */
#include "logicBase.h"

#include "battle/player/simpleCalc.h"
#include "services/Split.h"

namespace game {

namespace {

/** The type of the left value decides how the right one is converted. */
bool isEqual(const Value& left, const Value& right)
{
    // A left number without a fraction is compared with the right value's `toInt`, one such as 2.5
    // with its real value.
    if (const double number = logicBase::real(left); left.kind() == Value::Kind::number)
        return number == left.toInt() ? left.toInt() == right.toInt() : number == logicBase::real(right);
    if (left.isText())
        return left.text() == right.toText();
    if (!right.isRecord())
        return false;
    // Only points and rectangles are compared by content; a left record of another class is
    // unequal to everything.
    if (left.className() == simpleCalc::pointClass)
        return simpleCalc::toPoint(left) == simpleCalc::toPoint(right);
    return left.className() == simpleCalc::rectangleClass
        && simpleCalc::toRectangle(left) == simpleCalc::toRectangle(right);
}

}

double logicBase::real(const Value& value)
{
    return value.kind() == Value::Kind::null ? 0 : value.toNumber(std::numeric_limits<double>::quiet_NaN());
}

// The brackets are the first "[" and the last "]", and text after them joins the name: "a[b,c]d"
// gives the name "ad" with the arguments "b" and "c". Without a proper pair the whole text is the
// name.
DataReference logicBase::getParam(std::string_view text)
{
    const auto open = text.find('['), close = text.rfind(']');
    if (open == text.npos || close == text.npos || close < open)
        return { std::string(text) };
    return { std::string(text.substr(0, open)).append(text.substr(close + 1)),
        BaseFun::split(text.substr(open + 1, close - open - 1), ',') };
}

bool logicBase::compareData(const Value& left, const Value& right, std::string_view relation)
{
    if (relation == "==")
        return isEqual(left, right);
    if (relation == "!=")
        return left != right;
    // Two texts are ordered by their characters, so "10" comes before "9"; any other pair is
    // ordered as numbers. NaN is unordered, which makes all four relations false, as does an
    // unknown relation.
    const std::partial_ordering order
        = left.isText() && right.isText() ? left.text() <=> right.text() : real(left) <=> real(right);
    return (relation == "<" && order < 0) || (relation == "<=" && order <= 0) || (relation == ">" && order > 0)
        || (relation == ">=" && order >= 0);
}

// No sign in either list is the beginning of another, so the order of the list does not matter. A
// new sign that breaks this must stand before the shorter one.
const logicBase::Sign* logicBase::getNext(std::string_view text) const
{
    for (const auto& sign : signList())
        if (text.starts_with(sign.text))
            return &sign;
    return nullptr;
}

/** Evaluates with two stacks: an operator waits on `signs` until one that binds no tighter follows, or the text ends.
 */
Value logicBase::getResult(std::string_view expression) const
{
    std::string text(expression);
    // Signs are found by their text alone, so "AND" is still recognised when the spaces around it
    // are gone. `isspace` needs an unsigned value for bytes above 127.
    std::erase_if(text, [](unsigned char letter) { return std::isspace(letter); });
    if (text.empty())
        return getTermData("");

    std::vector<Value> values;
    std::vector<const Sign*> signs;
    // A missing operand gives an empty value instead of reading from an empty stack.
    const auto popValue = [&] {
        const auto top = values.empty() ? Value() : values.back();
        values.resize(values.size() - !values.empty());
        return top;
    };
    // In "2+3*4" the "*" binds tighter and is stacked on "+", so 3*4 gives 12 first and then 2+12
    // gives 14. In "8-3-2" the second "-" does not bind tighter, so 8-3 is reduced to 5 before it
    // is stacked, and the result is 3.
    for (std::string_view rest = text; !rest.empty() || !signs.empty();) {
        const auto* sign = getNext(rest);
        if (!sign && !rest.empty()) {
            std::size_t length = 1;
            // An operand ends wherever a sign's text begins, even within a word, so names in
            // conditions must not contain "AND" or "OR" in capitals.
            while (length < rest.size() && !getNext(rest.substr(length)))
                ++length;
            values.emplace_back(rest.substr(0, length));
            rest.remove_prefix(length);
        } else if (sign && (sign->text == "(" || signs.empty() || sign->level > signs.back()->level)) {
            signs.push_back(sign);
            rest.remove_prefix(sign->text.size());
        } else if (sign && sign->text == ")" && signs.back()->text == "(") {
            // The pair has done its work; the value between the brackets stays on the stack.
            signs.pop_back();
            rest.remove_prefix(1);
        } else {
            // The right operand was pushed last, so it must be popped first.
            const auto right = popValue(), left = popValue();
            values.push_back(getValue(left, signs.back()->text, right));
            signs.pop_back();
        }
    }
    // A lone operand has met no operator yet and is converted here.
    return getTermData(values.empty() ? Value() : values.front());
}

double calculateClass::calculate(std::string_view expression) const { return real(getResult(expression)); }

std::span<const logicBase::Sign> calculateClass::signList() const
{
    static constexpr Sign signs[] { { "+", 1 }, { "-", 1 }, { "*", 2 }, { "/", 2 }, { "(", 0 }, { ")", 0 } };
    return signs;
}

Value calculateClass::getTermData(const Value& operand) const { return real(operand); }

Value calculateClass::getValue(const Value& left, std::string_view sign, const Value& right) const
{
    switch (sign.front()) {
    case '+':
        return real(left) + real(right);
    case '-':
        return real(left) - real(right);
    case '*':
        return real(left) * real(right);
    case '/':
        return real(left) / real(right);
    // A bracket without its partner ends up here.
    default:
        return 0;
    }
}

std::span<const logicBase::Sign> dataLogic::signList() const
{
    // AND binds tighter, so "a OR b AND c" means "a OR (b AND c)".
    static constexpr Sign signs[] { { "AND", 2 }, { "OR", 1 }, { "(", 0 }, { ")", 0 } };
    return signs;
}

Value dataLogic::getTermData(const Value& operand) const
{
    // Anything but text is the result of an earlier operator, or a missing operand, which counts
    // as false.
    if (!operand.isText())
        return bool(operand);
    const auto fields = BaseFun::split(operand.text(), ':');
    const auto& kind = fields[0];
    // The left side is always looked up as data, while the right side may be a literal. A
    // condition with too few fields or an unknown kind is false.
    if (kind == "compare" && fields.size() >= 4)
        return compareData(mainPointer.getData(getParam(fields[1])), mainPointer.getReferData(fields[3]), fields[2]);
    if (kind == "exist" && fields.size() >= 2)
        return mainPointer.getData(getParam(fields[1])) != nullptr;
    return kind == "reachTarget" && mainPointer.getReachTarget();
}

Value dataLogic::getValue(const Value& left, std::string_view sign, const Value& right) const
{
    // Both sides are evaluated even if the first decides the result, so the owner is asked for the
    // data of both.
    const bool first(getTermData(left)), second(getTermData(right));
    return sign == "AND" ? first && second : first || second;
}

}
