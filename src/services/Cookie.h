#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/ByteArray.h"

namespace game {

/**
 * What survives a restart: the accounts of this device with their settings, the last server, sounds, packs. Whoever
 * changes it asks for a flush. Passwords are never in it; they live in rt::Credentials under their account.
 */
class Cookie final : public Object {
public:
    static Cookie& getInstance() { return single<Cookie>(); }

    Value rootCookie; // null until it is loaded
    Value cookie; // the current player's record in it; null before a login

    /** Loads the store when none is loaded. */
    void init();
    void CheckHierarchy();
    /** The store knew no server when it was loaded. */
    bool isNewUser() const { return newUser; }
    /** False when nothing can be stored, as on a full disk. */
    bool FlushCookie();

    /** The key of the text that tells the player what is wrong with his stored data; empty when all is well. */
    std::string takeTrouble();

    /** Whether the next start leads the player into the game without a tap of his. */
    void setAutomaticStart(bool isOn);
    /** Takes the passwords of all accounts off this device. */
    void forgetPasswords() const;

    /** Makes the player current. The password is kept, or forgotten when it is empty. */
    void saveCurrentUid(
        const Value& serverID, const Value& userID, const std::string& account, const std::string& password = "");
    /** The id used last on that server, or nothing. */
    Value GetLastUserID(const Value& serverID) const;
    Value getCurrentUid() const;
    /** The record of that player, moved to the front; null when there is none and none is to be made. */
    Value getUserItem(const Value& serverID, const Value& userID, const std::string& account = "", bool create = true);
    Value getUserCookies() const { return cookie; }

private:
    void onStore(const std::string& path, const Ref<ByteArray>& bytes);
    void onNoStore();
    void onNotStored() { isStored = false; }
    void open(const Value& store);
    /** Stores of older versions hold passwords. True when there were any. */
    bool movePasswords() const;

    OnlyOne<Cookie> onlyOne { "Cookie为单例，请使用静态方法getInstance获取实例引用" };
    bool newUser = false;
    bool isStored = true;
    bool isUnread = false; // a store stands there that couldn't be read, and no flush may replace it
    bool wasDamaged = false; // and the player doesn't know yet
};

}
