/*
 * Turns the text formulas of an attack into a success rate and into new values for the two
 * members' records. The constructor loads the attack's formulas, a defence may then replace some
 * of them, calcRate evaluates the chance and apply writes the results. The members' values are put
 * into the text at loading, so a value written by one item does not change the formula of another.
 * Call favourAttacker after replaceWhenCandefend, because a replaced probability loses the factor.
 */
#include "SkillImpact.h"

#include "services/Arithmetic.h"

#include <charconv>
#include <limits>

namespace game {

namespace {

/** The shortest exact text of the number, without an exponent, which formulas cannot parse. */
std::string numberText(const Value& value)
{
    // Enough for any double in fixed notation, which needs up to 309 digits before the point or
    // about 325 behind it. The result of to_chars is therefore not checked for an overflow.
    char digits[400];
    const double number = value.toNumber(std::numeric_limits<double>::quiet_NaN());
    return { digits, std::to_chars(digits, std::end(digits), number, std::chars_format::fixed).ptr };
}

struct Placeholder {
    std::size_t size = 0;
    Value value;
};

/** Finds the longest placeholder (a key followed by its side's digit) at the start of the text. */
Placeholder placeholderAt(std::string_view text, const Sides& sides, const Sides& keys)
{
    Placeholder found;
    for (const int side : { 0, 1 }) {
        for (const auto& key : keys[side].itemsInPlace()) {
            const auto name = key.text();
            // The strict size comparison guarantees that there is a character behind the name to
            // read as the side's digit.
            const bool fits = name.size() < text.size() && text[name.size()] == '0' + side && text.starts_with(name);
            if (fits && !name.empty() && name.size() >= found.size)
                found = { name.size() + 1, sides[side][key] };
        }
    }
    return found;
}

std::optional<std::string> filled(const Value& formula, const Sides& sides, const Value& keyLists)
{
    // Numbers are handled before the test for a missing formula, so that a plain 0 counts as a
    // formula.
    if (formula.kind() == Value::Kind::number)
        return numberText(formula);
    if (!formula)
        return {};
    return repSkillEffectStr(formula.toText(), sides, keyLists);
}

Value itemOf(const Value& block, std::size_t number) { return block["effect" + std::to_string(number)]; }

std::size_t itemCount(const Value& block)
{
    return std::min<std::size_t>(std::max(block["effectNum"].toInt(), 0), block.size());
}

void store(const Value& nowObj, const std::string& key, double value)
{
    // This factor keeps its fraction, while the other values are stored as integers. With a
    // maxLife of 100, a life of 130 is stored as 100 and one of -20 as 0.
    if (key == "probCorr") {
        if (std::isfinite(value))
            nowObj.set(key, std::max(value, 0.0));
        return;
    }
    if (key == "life")
        value = std::min(value, nowObj["maxLife"].toNumber(value));
    nowObj.set(key, std::max(Value(value).toInt(), 0));
}

}

std::string repSkillEffectStr(const std::string& formula, const Sides& sides, const Value& keyLists)
{
    const Sides keys { keyLists[0], keyLists[1] };
    std::string result;
    for (std::string_view rest = formula; !rest.empty();) {
        // Digits and operators sort before 'A' and are copied as they are. With "life" listed for
        // both sides and values of 80 and 30, "life0-life1" becomes "80-30".
        const auto found = rest.front() >= 'A' ? placeholderAt(rest, sides, keys) : Placeholder();
        if (found.size > 0)
            result += numberText(found.value);
        else
            result += rest.front();
        rest.remove_prefix(std::max<std::size_t>(found.size, 1));
    }
    return result;
}

SkillImpact::SkillImpact(const Value& attackSkill, const Sides& sides)
    : sides(sides)
    , isCorrected(bool(attackSkill["effect"]["canDefend"]))
{
    const auto effect = attackSkill["effect"];
    for (std::size_t number = 0; number < itemCount(effect); ++number) {
        const auto item = itemOf(effect, number);
        items.push_back({ item["effectType"].toInt() == 0 ? 0 : 1, item["effectPar"].toText(), {}, {} });
    }
    // Needs the finished item list, since it fills in formulas only for items that exist.
    reSkillEffect(effect);
}

// The block is chosen by the attack's number: "reEffect35" answers skill 35. Items keep the side
// and key given by the attack.
bool SkillImpact::replaceWhenCandefend(int attackIndex, const Value& defenseSkill)
{
    const auto replacement = defenseSkill["reEffect" + std::to_string(attackIndex)];
    reSkillEffect(replacement);
    return bool(replacement);
}

void SkillImpact::reSkillEffect(const Value& block)
{
    const auto take = [&, keys = block["effectReKey"]](auto& target, const Value& formula) {
        // A formula missing from the block leaves the earlier one in place, so a defence need only
        // list what it changes.
        if (auto text = filled(formula, sides, keys))
            target = std::move(*text);
    };
    take(probability, block["effectProbability"]);
    for (std::size_t number = 0; number < std::min(itemCount(block), items.size()); ++number) {
        const auto item = itemOf(block, number);
        take(items[number].onSuccess, item["effectSuccess"]);
        take(items[number].onFailure, item["effectFail"]);
    }
}

int SkillImpact::calcRate() const
{
    // A probability of 0.5 gives 50, and a "probCorr" of 1.5 raises it to 75.
    double rate = Arithmetic::getStrResult(probability) * 100;
    if (isCorrected)
        rate *= sides[0]["probCorr"].toNumber(1);
    using Limits = std::numeric_limits<int>;
    // Converting NaN or a number outside the range of int would be undefined, so both are caught
    // before the cast.
    return std::isnan(rate) ? 0 : static_cast<int>(std::clamp<double>(rate, Limits::min(), Limits::max()));
}

void SkillImpact::apply(bool success) const
{
    // Items without a formula for this outcome leave their value alone. If two items name the same
    // side and key, the later one wins.
    for (const auto& item : items)
        if (const auto& formula = success ? item.onSuccess : item.onFailure; formula && !item.key.empty())
            store(sides[item.side], item.key, Arithmetic::getStrResult(*formula));
}

}
