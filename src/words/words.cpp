/*
 * Turns the server's keys, coded names, costs and dates into what the game looks up, shows or
 * compares. The four kinds of key share one function, names are coded and decoded with the same
 * alphabet, and remaining times are reckoned from the server's clock in ConstInfo.
 */
#include "words.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/text/Markup.h"
#include "services/Envelope.h"
#include "services/Utilities.h"

namespace game {

namespace {

std::string key(const char* prefix, const Value& number)
{
    const auto text = number.toText();
    // A text that already has the prefix passes unchanged, so 7 and "g7" both give "g7".
    return text.starts_with(prefix) ? text : prefix + text;
}

}

std::string generalKey(const Value& number) { return key("g", number); }
std::string cityKey(const Value& number) { return key("city", number); }
std::string propKey(const Value& number) { return key("prop", number); }
std::string stackKey(const Value& number) { return key("p", number); }

int numberOfKey(const Value& key)
{
    const auto text = key.toText();
    // Without a digit or minus sign the search gives npos; the minimum turns that into the text's
    // end, where substr returns an empty text instead of throwing.
    return Value(text.substr(std::min(text.find_first_of("-0123456789"), text.size()))).toInt();
}

std::string generalName(const Value& row) { return row["x"].otherwise("").toText() + row["m"].otherwise("").toText(); }

std::string decodedName(const Value& coded)
{
    return coded ? BaseFun::Base64Decode(coded.toText(), ConstInfo::BASE64_CHARS_Decode) : "";
}

std::string codedName(std::string_view name) { return BaseFun::Base64Encode(name, ConstInfo::BASE64_CHARS_Decode); }

std::string nameInMarkup(const Value& coded) { return escaped(decodedName(coded)); }

std::string elementName(const Value& element)
{
    return LanguageInfo::getInstance().kmInfo["kmB_fiveElement" + element.toText()].toText();
}

std::string filledText(std::string_view key, const std::vector<Field>& placeholders)
{
    auto text = LanguageInfo::text(key);
    // The replacements run one after another, so a value that contains a later placeholder has
    // that one replaced as well.
    for (const auto& [placeholder, value] : placeholders)
        text = BaseFun::ReplaceString({ placeholder }, { value }, text);
    return text;
}

std::string Cost::amount(const Value& cost) { return Value(std::abs(cost.toNumber())).toText(); }
std::string Cost::unit(const Value& cost) { return LanguageInfo::text(purse(cost.toNumber())); }
std::string Cost::text(double cost) { return amount(cost) + unit(cost); }

double serverMilliseconds() { return ConstInfo::getInstance().GET_SYSTEMTIME().time; }

double secondsUntil(const Value& date)
{
    return (BaseFun::CreateDate(date.toText()).time - serverMilliseconds()) / 1000;
}

bool isBlessed(const std::string& god, const Value& blessings)
{
    const auto end = blessings["godData"][god];
    // Without an end date there is no blessing, and the date is not parsed.
    return end && secondsUntil(end) > 0;
}

const std::string& ownUid() { return ConstInfo::getInstance().uid; }

bool isOwnWorld() { return ConstInfo::getInstance().currentMapUid == ownUid(); }

}
