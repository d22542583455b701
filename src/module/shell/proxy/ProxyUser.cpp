/*
 * Holds a data tree for each user, merges changes into it and announces what has really changed.
 * An update text is split into path and value, the nodes above it are marked as incomplete where
 * needed, the value is merged, and the resulting changes go to `tell`, which brings derived lists
 * and record ids up to date before listeners hear of anything. The marks in `parts` must be set
 * before a merge, because they depend on what the tree held until then. Merging and deleting work
 * only between `onRegister` and `onRemove`.
 */
#include "ProxyUser.h"

#include "app/ConstInfo.h"
#include "app/Notice.h"
#include "app/NoticeEvent.h"
#include "app/ShellNames.h"
#include "runtime/core/Log.h"
#include "services/Envelope.h"
#include "services/Utilities.h"

namespace game {

namespace {

/** Records that carry their own id: the one under "city12" has the `cid` "12". */
struct KeyedCollection {
    std::string_view path;
    std::string_view prefix;
    const char* keyField;
};

// The prefix is cut from a record's key to get its id: "g31" in "2.gens" gets the `gid` "31".
constexpr KeyedCollection keyedCollections[] {
    { "1.citys", "city", "cid" },
    { "2.gens", "g", "gid" },
    { "3.props", "p", "pid" },
    { "5.enemy", "u", "uid" },
    { "5.attention", "u", "uid" },
    { "5.fans", "u", "uid" },
    { "5.intelligence", "u", "uid" },
};

/** Removes a prefix from the text; false when the text doesn't begin with it. */
bool cut(std::string_view& text, std::string_view beginning)
{
    if (!text.starts_with(beginning))
        return false;
    text.remove_prefix(beginning.size());
    return true;
}

/** Removes the leading letters, digits and underscores from the text, and returns them. */
std::string_view cutId(std::string_view& text)
{
    // The letter is taken as unsigned because `std::isalnum` is undefined for negative values,
    // which a plain char may have.
    const auto isPart = [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; };
    const auto id = text.substr(0, std::find_if_not(text.begin(), text.end(), isPart) - text.begin());
    text.remove_prefix(id.size());
    return id;
}

/** Whether the cities' lists of generals are out of date after it, as when a general has come or gone. */
bool changesCounts(const BaseFun::Change& change)
{
    constexpr std::string_view counted[] { "2.gens.*.gtype", "2.gens.*.unem", "2.gens.*.cityID", "2.gens.*.workType",
        "1.citys.*.ctype", "1.citys.*.masterID" };
    const NoticeData notice { change.path, change.value, "" };
    return std::ranges::any_of(counted, [&](const auto& field) { return notice.touches(field); });
}

// Removes the first occurrence, wherever it stands. A text without it comes back unchanged.
std::string withoutFirst(std::string text, std::string_view part)
{
    const auto found = text.find(part);
    return found == text.npos ? text : text.erase(found, part.size());
}

void addKeys(const Value& collection, std::string_view prefix, const char* keyField)
{
    for (const auto& [key, owner] : collection.fieldsInPlace())
        owner.set(keyField, withoutFirst(key.toText(), prefix));
}

struct Update {
    std::string path;
    Value value;
};

/** "root|path|value". A value with a brace is JSON, every other one the text itself. */
std::optional<Update> readUpdate(const std::string& text)
{
    const auto first = text.find('|'), second = text.find('|', first + 1);
    if (first == text.npos || second == text.npos) {
        logLine("an update names no value: " + text);
        return {};
    }
    // A third bar ends the value; without one it reaches to the end of the text. "2|gens.g31.lv|5"
    // gives the path "2.gens.g31.lv" and the value "5".
    const auto value = text.substr(second + 1, text.find('|', second + 1) - second - 1);
    auto path = text.substr(0, first);
    // With nothing between the bars, as in "2||{}", the path is the root alone.
    if (second > first + 1)
        path += '.' + text.substr(first + 1, second - first - 1);
    return Update { path, value.find('{') == value.npos ? Value(value) : BaseFun::JSONDecode(value) };
}

}

void ProxyUser::onRegister()
{
    CProxy::onRegister();
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::LostReply, handler(this, &ProxyUser::onLostReply));
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::LossTold, handler(this, &ProxyUser::onLossTold));
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::Answered, handler(this, &ProxyUser::onAnswered));
    isRun = true;
    startEnterFrame();
}

void ProxyUser::onRemove()
{
    isRun = false;
    removeEnterFrame();
    ReleaseLoads();
    // Each call takes its tree out of the map, so the loop ends.
    while (!trees.empty())
        ReleaseUserData(trees.begin()->first);
    CProxy::onRemove();
}

Value ProxyUser::GetUserData(const std::string& uid, const std::string& path) const
{
    const auto tree = trees.find(uid);
    if (uid.empty() || path.empty() || tree == trees.end())
        return nullptr;
    const auto value = BaseFun::GetValueByNodeName(tree->second, path);
    return value.isAbsent() ? nullptr : value;
}

std::vector<BaseFun::Change> ProxyUser::UpData(
    const std::string& uid, const Value& value, const std::string& path, bool notify)
{
    if (uid.empty() || !isRun)
        return {};
    const auto tree = trees.try_emplace(uid, record()).first->second;
    // Must precede the merge, after which a new node would look like one that was known before.
    noteParts(uid, path);
    const auto changes = BaseFun::UpData(BaseFun::CreateData(value, path), tree);
    // `tell` also recounts the cities' lists. A caller that passes false has to see to both the
    // lists and the announcement.
    if (notify)
        tell(changes, uid);
    return changes;
}

void ProxyUser::UpDataArr(const Value& updates, const std::string& uid)
{
    if (!isRun)
        return;
    std::vector<BaseFun::Change> all;
    for (const auto& text : updates.items()) {
        const auto update = readUpdate(text.toText());
        if (!update)
            continue;
        // The added point makes `noteParts` check the record's own node too: "2.gens.g31." covers
        // "2", "2.gens" and "2.gens.g31", while the call in `UpData` stops at "2.gens".
        if (update->value.isRecord())
            noteParts(uid, update->path + '.'); // it may hold only the fields that have changed
        for (auto& change : UpData(uid, update->value, update->path, false))
            all.push_back(std::move(change));
    }
    // One call for the whole batch, so the lists are recounted at most once, after the last merge.
    tell(all, uid);
}

void ProxyUser::tell(const std::vector<BaseFun::Change>& changes, const std::string& uid)
{
    const bool isCounted = std::ranges::any_of(changes, changesCounts);
    // Done before the first announcement, so that listeners find lists that fit the new data. The
    // lists' own changes are told last.
    const auto lists = isCounted ? Statistics(uid) : std::vector<BaseFun::Change>();
    for (const auto* told : { &changes, &lists })
        for (const auto& [path, value] : *told) {
            // The id must be in the record before a listener reads it.
            addKeyNode(uid, path);
            Notice::getInstance().announce(
                ModuleName::shell, ShellEventType::DataChange, make<NoticeData>(path, value, uid));
        }
}

void ProxyUser::addKeyNode(const std::string& uid, const std::string& path)
{
    for (const auto& [collection, prefix, keyField] : keyedCollections) {
        if (path.size() <= collection.size() && BaseFun::NodeMatch(path, collection)) { // its first record has come
            addKeys(GetUserData(uid, std::string(collection)), prefix, keyField);
            continue;
        }
        std::string_view rest = path;
        // Traced for "2.gens.g31.lv": the rest is "31.lv", the id "31", and what remains is ".lv".
        // Without these three letters the path is "2.gens.g31", the record that gets the id.
        if (!cut(rest, collection) || !cut(rest, ".") || !cut(rest, prefix))
            continue;
        const auto id = cutId(rest);
        // Skips keys that are a bare prefix, and those with other signs after the id.
        if (id.empty() || (!rest.empty() && rest.front() != '.'))
            continue;
        const auto owner = GetUserData(uid, path.substr(0, path.size() - rest.size()));
        // After a deletion the record may be gone.
        if (owner.isRecord())
            owner.set(keyField, id);
    }
}

/** Call before a value comes to this path. Below a node that is known whole, every new one is whole too. */
void ProxyUser::noteParts(const std::string& uid, const std::string& path)
{
    // Goes from the root down, but not to the path itself. In an empty tree, "2.gens.g31" marks
    // "2" and "2.gens"; if "2" is already there and unmarked, nothing is marked.
    for (auto point = path.find('.'); point != path.npos; point = path.find('.', point + 1)) {
        const auto above = path.substr(0, point);
        if (GetUserData(uid, above) && !isPart(uid, above))
            return;
        parts.insert(uid + '.' + above);
    }
}

// False for a node that doesn't exist as well, so check separately whether there is a value.
bool ProxyUser::isPart(const std::string& uid, const std::string& path) const
{
    return parts.contains(uid + '.' + path);
}

void ProxyUser::becomesWhole(const std::string& uid, const std::string& path)
{
    const auto node = uid + '.' + path;
    // Clears the node and all below it, while those above stay incomplete. The point keeps
    // "2.gens.g31" from clearing "2.gens.g310".
    std::erase_if(parts, [&](const auto& part) { return part == node || part.starts_with(node + '.'); });
}

void ProxyUser::DataAddKeyValue(const Value& tree)
{
    for (const auto& [path, prefix, keyField] : keyedCollections) {
        const auto collection = BaseFun::GetValueByNodeName(tree, path);
        // The data may hold only some of the roots.
        if (!collection.isRecord())
            continue;
        for (const auto& [key, owner] : collection.fields())
            if (!owner.isRecord())
                collection.erase(key);
        addKeys(collection, prefix, keyField);
    }
}

void ProxyUser::DeleteData(const std::string& uid, const std::string& path, bool notify)
{
    const auto tree = trees.find(uid);
    if (path.empty() || tree == trees.end() || !isRun)
        return;
    const auto deleted = BaseFun::DeleteData(tree->second, path);
    if (!deleted || !notify)
        return;
    // The recount comes first, so listeners to `DeleteData` find lists without the removed node.
    tell({ { deleted->name, deleted->data } }, uid);
    Notice::getInstance().announce(
        ModuleName::shell, ShellEventType::DeleteData, make<NoticeData>(deleted->name, deleted->data, uid));
}

void ProxyUser::KillOtherUserData()
{
    // Collected first, because releasing a tree removes it from the map that is being walked.
    std::vector<std::string> others;
    for (const auto& [uid, tree] : trees)
        if (uid != ConstInfo::getInstance().uid)
            others.push_back(uid);
    for (const auto& uid : others)
        ReleaseUserData(uid);
}

void ProxyUser::ReleaseUserData(const std::string& uid)
{
    // With the point, user "12" doesn't take the marks of user "123" along.
    std::erase_if(parts, [&](const auto& part) { return part.starts_with(uid + '.'); });
    // `uid` may be a reference to the map's own key, as in `onRemove`; the extracted node keeps
    // that key alive until the tree is released. An unknown user gives an empty node, and nothing
    // happens.
    if (const auto node = trees.extract(uid))
        BaseFun::ReleaseObj(node.mapped());
}

}
