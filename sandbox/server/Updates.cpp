/*
 * Applies changes to a tree by dotted path and turns them into the messages that bring the client
 * up to date. `set` splits a change into small steps, and `put` notes the old value of each step
 * before it writes. `rollBack` replays those notes, while `write` reads the tree as it is by then.
 * A path that was set twice is thus sent once, with its latest value.
 */
#include "Updates.h"

#include "Refusal.h"

#include "runtime/data/Json.h"
#include "services/Split.h"
#include "services/Utilities.h"

#include <ranges>

namespace sandbox {

namespace {

void setOrErase(const Value& node, const Value& key, const Value& value)
{
    if (value.isAbsent())
        node.erase(key);
    else
        node.set(key, value);
}

/** "|" separates the parts of an update, so it is escaped. */
std::string jsonWithoutBars(const Value& value)
{
    return game::BaseFun::ReplaceString({ "|" }, { "\\u007C" }, writeJson(value));
}

/**
 * A number or a plain text is sent as text: `0|foods|300`. The client parses a value as JSON only if it has a brace, so
 * any other value is wrapped in its parent: `1|citys.city3|{"arr0":["g1"]}`. A list is always sent whole.
 */
std::string updateOf(const Value& tree, const std::vector<std::string>& keys)
{
    auto node = tree[keys.front()];
    if (keys.size() == 1)
        return keys.front() + "||" + jsonWithoutBars(node);
    std::string parent;
    std::size_t index = 1;
    // The descent stops at the first node that isn't a record. For `1.citys.city3.arr0.2` it stops
    // at `arr0`, so the whole list becomes the value.
    for (; index + 1 < keys.size() && node[keys[index]].isRecord(); ++index) {
        parent += (parent.empty() ? "" : ".") + keys[index];
        node = node[keys[index]];
    }
    const auto& key = keys[index];
    const auto value = node[key];
    if (value.kind() == Value::Kind::number || (value.isText() && value.text().find_first_of("{|") == key.npos))
        return keys.front() + '|' + parent + (parent.empty() ? "" : ".") + key + '|' + value.toText();
    return keys.front() + '|' + parent + '|' + jsonWithoutBars(record({ { key, value } }));
}

}

void Updates::set(const std::string& path, const Value& value)
{
    require(!path.empty() && path.find('|') == path.npos, "含有不能使用的字符");
    const auto old = valueAt(tree, path);
    if (old.isAbsent() && value.isAbsent())
        return;
    if (old.isRecord() && value.isRecord() && !old.same(value)) {
        // Fields that the new record lacks are removed one by one, so that each gets its own entry
        // in `changed`.
        for (const auto& [key, field] : old.fields())
            if (!value.has(key))
                set(path + '.' + key.toText(), {});
        for (const auto& [key, field] : value.fields())
            if (!field.same(old[key]))
                set(path + '.' + key.toText(), field);
        return;
    }
    const auto keys = game::BaseFun::split(path, '.');
    auto node = tree;
    for (const auto& key : keys | std::views::take(keys.size() - 1)) {
        // Missing parents are created through `put` as well, so a rollback removes them again.
        if (!node[key].isRecord() && !node[key].isList())
            put(node, key, record());
        node = node[key];
    }
    put(node, keys.back(), copyOf(value));
    // Only paths that begin with a digit are meant for the client. One such as `server.war` is
    // stored but not listed.
    const bool isTheGames = std::isdigit(static_cast<unsigned char>(path.front()));
    if (isTheGames && std::ranges::find(changed, path) == changed.end())
        changed.push_back(path);
}

void Updates::put(const Value& node, const Value& key, const Value& value)
{
    // The noted value is absent if the field is new, and `setOrErase` then erases the field on
    // rollback.
    earlier.push_back({ node, key, node[key] });
    setOrErase(node, key, value);
}

void Updates::rollBack()
{
    // The order matters when a field was set twice: after 5, 7, 9 the notes hold 5 and 7, and only
    // the reverse order ends with 5.
    for (const auto& [node, key, value] : earlier | std::views::reverse)
        setOrErase(node, key, value);
    earlier.clear();
}

void Updates::write(const Value& updates, const Value& acts) const
{
    for (const auto& path : changed)
        if (valueAt(tree, path).isAbsent())
            acts.push("delobj|" + path);
        else
            updates.push(updateOf(tree, game::BaseFun::split(path, '.')));
}

}
