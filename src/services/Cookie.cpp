/*
 * Holds the accounts of this device in memory and writes them to the local store. Loading happens
 * once: it brings the tree into shape and hands any passwords in it to Credentials. After that,
 * methods change the tree in place and flush it. Records are shared, not copied, so a change made
 * through the current player's record is a change in the tree and is saved with it.
 */
#include "Cookie.h"

#include "app/ConstInfo.h"
#include "runtime/files/Credentials.h"

#include <set>

namespace game {

namespace {

/** Takes the password out of a record; false when there was none. */
bool movePassword(const Value& holder, const char* passwordKey, const char* accountKey, std::set<std::string>& moved)
{
    const auto password = holder[passwordKey].toText(), account = holder[accountKey].toText();
    if (!holder.has(passwordKey))
        return false;
    holder.erase(passwordKey);
    // A password without an account has no name to be kept under and is only erased. Of several
    // for one account, the first one met wins.
    if (!password.empty() && !account.empty() && moved.insert(account).second)
        Credentials::save(account, password);
    return true;
}

// A wanted value that counts as false puts no condition on the record.
bool matches(const Value& wanted, const Value& own) { return !wanted || wanted == own; }

void putFirst(const Value& users, const Value& user)
{
    // The list is emptied in place, so its items are copied first. Moving C to the front of A, B,
    // C gives C, A, B; a user that isn't in the list yet is simply added in front.
    const auto others = users.items();
    users.clear();
    users.push(user);
    for (const auto& other : others)
        if (!other.same(user))
            users.push(other);
}

}

void Cookie::init()
{
    if (rootCookie)
        return;
    // Damage is added up, not overwritten, so a reload can't hide it before takeTrouble has
    // reported it.
    wasDamaged |= Credentials::check() == Credentials::State::damaged;
    const auto content = store.open();
    wasDamaged |= content.wasDamaged;
    isUnread = !content.record && !ConstInfo::getInstance().isIOS();
    // On iOS, a store that gives no record leaves the root null, and the next init tries again.
    // Elsewhere the game goes on with an empty record.
    if (content.record || isUnread)
        open(content.record.otherwise(record()));
}

void Cookie::reload()
{
    // init does nothing while a root is set. The current player's record belongs to the old tree,
    // so it has to go too, and nobody is current after a reload.
    rootCookie = cookie = nullptr;
    init();
}

std::string Cookie::takeTrouble()
{
    const auto secrets = Credentials::check();
    // Damage found while loading is reported once, damaged credentials for as long as the check
    // finds them so.
    if (std::exchange(wasDamaged, false) || secrets == Credentials::State::damaged)
        return "useraccount_msg_damagedfile";
    if (isUnread || secrets == Credentials::State::unreadable)
        return "useraccount_msg_unreadfile";
    // The only sure test of whether storing works is to store.
    return FlushCookie() ? "" : "useraccount_msg_errfile";
}

void Cookie::open(const Value& root)
{
    rootCookie = root;
    // This must come first, because moving the passwords walks the user list.
    CheckHierarchy();
    if (movePasswords())
        FlushCookie();
}

void Cookie::CheckHierarchy()
{
    if (!rootCookie["user"].isList())
        rootCookie.set("user", list());
    newUser = !rootCookie.has("lastServerID");
}

bool Cookie::movePasswords() const
{
    std::set<std::string> moved; // by account: what was used last comes first
    bool hasMoved = false;
    for (const auto& user : rootCookie["user"].items())
        hasMoved |= movePassword(user, "password", "account", moved);
    // The call stands on the left so that it isn't skipped when the list had passwords. It comes
    // after the list, so the last password counts only for an account that had none there.
    return movePassword(rootCookie, "lastPassword", "lastAccount", moved) || hasMoved;
}

bool Cookie::FlushCookie()
{
    if (!rootCookie)
        return false;
    // Done before every save, so that a password put into the tree meanwhile doesn't reach the
    // store.
    movePasswords();
    return store.save(rootCookie);
}

void Cookie::setAutomaticStart(bool isOn)
{
    if (rootCookie)
        rootCookie.set("noclickenter", isOn ? 1 : 0);
    FlushCookie();
}

void Cookie::forgetPasswords() const
{
    // Goes by the accounts in the user list. The records themselves stay.
    for (const auto& user : rootCookie["user"].items())
        if (const auto account = user["account"].toText(); !account.empty())
            rt::Credentials::remove(account);
}

void Cookie::saveCurrentUid(
    const Value& serverID, const Value& userID, const std::string& account, const std::string& password)
{
    if (!rootCookie || !serverID || !userID)
        return;
    if (!rootCookie["serverLastUserID"].isRecord())
        rootCookie.set("serverLastUserID", record());
    rootCookie["serverLastUserID"].set(serverID, userID);
    rootCookie.set("lastAccount", account);
    if (!account.empty())
        Credentials::save(account, password);
    // This finds the player by server and id, or makes a record, so the result isn't null here.
    // The fields set below also complete an older record that lacks them.
    cookie = getUserItem(serverID, userID);
    cookie.set("serverid", serverID);
    cookie.set("account", account);
    FlushCookie();
}

Value Cookie::GetLastUserID(const Value& serverID) const
{
    // Once the table by server exists, the single id is no longer asked, even for a server that
    // the table lacks.
    if (rootCookie.has("serverLastUserID"))
        return rootCookie["serverLastUserID"][serverID];
    return rootCookie["lastUserID"];
}

Value Cookie::getCurrentUid() const { return GetLastUserID(rootCookie["lastServerID"]); }

Value Cookie::getUserItem(const Value& serverID, const Value& userID, const std::string& account, bool create)
{
    if (!rootCookie || !serverID || (!userID && account.empty()))
        return nullptr;
    const auto users = rootCookie["user"];
    for (const auto& user : users.items())
        if (matches(userID, user["uid"]) && matches(account, user["account"])
            && (!user["serverid"] || user["serverid"] == serverID)) {
            putFirst(users, user);
            return user;
        }
    if (!create)
        return nullptr;
    const auto user = record({ { "serverid", serverID } });
    if (userID)
        user.set("uid", userID);
    if (!account.empty())
        user.set("account", account);
    putFirst(users, user);
    return user;
}

}
