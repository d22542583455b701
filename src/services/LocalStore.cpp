/*
 * Keeps a named record in a file that several running games may change. open remembers the record
 * as `known`; save reads the file again, merges in the differences between `known` and the new
 * record, and writes the result. Reading, merging and writing happen under one FolderLock, so a
 * save under the same lock can't fall in between.
 */
#include "LocalStore.h"

#include "Envelope.h"
#include "app/ConstInfo.h"
#include "runtime/data/Json.h"
#include "runtime/files/FolderLock.h"

namespace game {

namespace {

constexpr auto folder = Files::Folder::storage;

bool isPhone() { return ConstInfo::getInstance().isIOS(); }

// On iOS the file is plain JSON under "store/"; elsewhere it is encoded and bears the bare name.
std::string pathOfStore(const std::string& name) { return isPhone() ? "store/" + name + ".json" : name; }

std::string sealed(const std::string& text)
{
    const auto& settings = ConstInfo::getInstance();
    return isPhone() ? text : BaseFun::InfoEncode(text, settings.BASE64_CHARS_Encode, settings.MD5_CHARS_Encode);
}

std::string unsealed(const std::string& text)
{
    const auto& settings = ConstInfo::getInstance();
    return isPhone() ? text : BaseFun::InfoDecode(text, settings.BASE64_CHARS_Encode, settings.MD5_CHARS_Encode);
}

/** What distinguishes a player's record in a list; empty for other data. A lord may be given another account. */
std::string playerKey(const Value& item)
{
    const auto uid = item["uid"].toText();
    return uid.empty() ? item["account"].toText() : writeJson(list({ uid, item["serverid"].toText() }));
}

// An empty list passes too, so a first player can be merged into it.
bool holdsPlayers(const Value& value)
{
    return value.isList()
        && std::ranges::none_of(value.items(), [](const Value& item) { return playerKey(item).empty(); });
}

// With two records of the same player, the later one stays.
Value byPlayer(const Value& players)
{
    const auto named = record();
    for (const auto& player : players.items())
        named.set(playerKey(player), player);
    return named;
}

/** What is stored, but for what has changed from `former` to `own`. */
Value merged(const Value& stored, const Value& former, const Value& own)
{
    // Lists of players are compared by player and not by position, so two games can each add or
    // change a different one.
    if (holdsPlayers(stored) && holdsPlayers(own)) {
        const auto players = list();
        for (const auto& [key, player] : merged(byPlayer(stored), byPlayer(former), byPlayer(own)).fields())
            players.push(player);
        return players;
    }
    // The stored value wins unless this game changed its own: former 1, own 1, stored 5 gives 5,
    // but own 2 gives 2.
    if (!stored.isRecord() || !own.isRecord())
        return writeJson(own) == writeJson(former) ? stored : own;
    const auto all = record();
    // A field that another game removed, and this one left unchanged, comes out absent and is
    // dropped.
    for (const auto& [name, value] : own.fields())
        if (const auto kept = merged(stored[name], former[name], value); !kept.isAbsent())
            all.set(name, kept);
    for (const auto& [name, value] : stored.fields())
        if (!own.has(name) && !former.has(name)) // else it was removed here
            all.set(name, value);
    return all;
}

}

LocalStore::Content LocalStore::open()
{
    const auto content = read(FolderLock(folder));
    known = BaseFun::JSONEncode(content.record);
    return content;
}

LocalStore::Content LocalStore::read(const FolderLock& lock) const
{
    const auto path = pathOfStore(name);
    if (Files::isMissing(folder, path))
        return { record() };
    const auto text = Files::read(folder, path);
    if (!text)
        return {};
    if (const auto stored = readJson(unsealed(*text)); stored.isRecord())
        return { stored };
    // A damaged file is only moved away under the lock; otherwise the content stays absent, and
    // save refuses to write.
    return lock && Files::setAside(folder, path) ? Content { record(), true } : Content {};
}

bool LocalStore::save(const Value& record)
{
    const auto own = BaseFun::JSONEncode(record);
    const FolderLock lock(folder);
    if (known.empty() || own.empty() || !lock)
        return false;
    const auto stored = read(lock).record;
    if (!stored)
        return false;
    // Of a file that was deleted or damaged meanwhile, nothing is left to keep.
    const auto former = stored.size() > 0 ? readJson(known) : Value();
    if (!Files::write(folder, pathOfStore(name), sealed(writeJson(merged(stored, former, record)))))
        return false;
    // Updated only after the write, so that changes of a failed save still count as changes the
    // next time.
    known = own;
    return true;
}

}
