/*
 * Copies, merges and searches trees of values, and converts keys and names between their forms.
 * Lists and records are shared between the Values that refer to them, so `merge` and `fillUp`
 * change the caller's tree through a const reference and store copies of what they take over.
 */
#include "Data.h"

#include "app/ConstInfo.h"
#include "runtime/data/Unicode.h"
#include "services/Envelope.h"
#include "services/Split.h"

namespace sandbox {

Value copyOf(const Value& data)
{
    if (!data.isList() && !data.isRecord())
        return data;
    const auto copy = data.isList() ? list() : record();
    for (const auto& item : data.itemsInPlace())
        copy.push(copyOf(item));
    for (const auto& [key, value] : data.fieldsInPlace())
        copy.set(key, copyOf(value));
    return copy;
}

void merge(const Value& target, const Value& changes)
{
    // Only a record meeting a record is merged; lists are replaced whole. Merging {a: {x: null}}
    // into {a: {x: 1, y: 2}} leaves {a: {y: 2}}.
    for (const auto& [key, change] : changes.fields()) {
        if (change.kind() == Value::Kind::null)
            target.erase(key);
        else if (change.isRecord() && target[key].isRecord())
            merge(target[key], change);
        else
            target.set(key, copyOf(change));
    }
}

void fillUp(const Value& target, const Value& defaults)
{
    for (const auto& [key, value] : defaults.fields())
        if (!target.has(key))
            target.set(key, copyOf(value));
}

Value valueAt(const Value& tree, const std::string& path)
{
    auto node = tree;
    for (const auto& key : game::BaseFun::split(path, '.'))
        node = node[key];
    return node;
}

bool holds(const Value& items, const Value& item) { return std::ranges::count(items.itemsInPlace(), item) > 0; }

std::string keyOf(const std::string& prefix, const Value& id)
{
    const auto text = id.toText();
    return text.starts_with(prefix) ? text : prefix + text;
}

int numberOf(const Value& key)
{
    const auto text = key.toText();
    // The minus sign belongs to the number, so "g-1" gives -1 as well.
    const auto start = text.find_first_of("-0123456789");
    return start == text.npos ? -1 : Value(text.substr(start)).toInt();
}

std::string encoded(const std::string& name)
{
    // `decoded` must use the same alphabet, or stored names couldn't be read back.
    return game::BaseFun::Base64Encode(name, game::ConstInfo::BASE64_CHARS_Decode);
}

std::string decoded(const Value& name)
{
    return game::BaseFun::Base64Decode(name.toText(), game::ConstInfo::BASE64_CHARS_Decode);
}

bool isBlank(const std::string& text)
{
    constexpr std::u32string_view blanks = U" \t\r\n\u00A0\u3000";
    // Compares letters instead of bytes, since some blanks take several bytes in UTF-8. An empty
    // text is blank too.
    return toLetters(text).find_first_not_of(blanks) == blanks.npos;
}

}
