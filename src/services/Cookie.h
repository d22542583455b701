#pragma once

#include "LocalStore.h"
#include "runtime/core/App.h"

namespace game {

/**
 * What survives a restart: the accounts of this device with their settings, the last server, sounds, packs. Call
 * `FlushCookie` after changing it. Passwords are never in it; they are in rt::Credentials under their account.
 */
class Cookie final : public Object {
public:
    static Cookie& getInstance() { return single<Cookie>(); }

    Value rootCookie; // null until it is loaded
    Value cookie; // the current player's record in it; null before a login

    /** Loads the store when none is loaded. */
    void init();
    /** Loads it again, with the accounts that other running games have added. */
    void reload();
    void CheckHierarchy();
    /** The store held no server when it was loaded. */
    bool isNewUser() const { return newUser; }
    /** False when nothing can be stored, as on a full disk. */
    bool FlushCookie();

    /** The key of the text that tells the player what is wrong with his stored data; empty when all is well. */
    std::string takeTrouble();

    /** Whether the next start logs the player in without a tap. */
    void setAutomaticStart(bool isOn);
    /** Removes the passwords of all accounts from this device. */
    void forgetPasswords() const;

    /** Makes the player current. The password is kept, or forgotten when it is empty. */
    void saveCurrentUid(
        const Value& serverID, const Value& userID, const std::string& account, const std::string& password = "");
    /** The id used last on that server, if any. */
    Value GetLastUserID(const Value& serverID) const;
    Value getCurrentUid() const;
    /** The record of that player, moved to the front; null when there is none and none is to be made. */
    Value getUserItem(const Value& serverID, const Value& userID, const std::string& account = "", bool create = true);
    Value getUserCookies() const { return cookie; }

private:
    void open(const Value& root);
    /** Moves the passwords that stores of older versions hold into rt::Credentials. True when there were any. */
    bool movePasswords() const;

    OnlyOne<Cookie> onlyOne { "Cookie为单例，请使用静态方法getInstance获取实例引用" };
    LocalStore store { "kivgameqvd" };
    bool newUser = false;
    bool isUnread = false; // a store exists but couldn't be read, so no flush writes
    bool wasDamaged = false; // and the player hasn't been told yet
};

}
