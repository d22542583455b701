#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** The page that the account screen opens with. */
class switchUserAccount final : public Object {
public:
    static constexpr auto LOGIN = "login";
    static constexpr auto MODIFYPASSWORD = "modifyPassword";
    static constexpr auto NEWACCOUNT = "newAccount";
    static constexpr auto SELECTSERVER = "selectServer";
    static constexpr auto SHOWSERVERLIST = "showserverlist";

    static switchUserAccount& getInstance() { return single<switchUserAccount>(); }

    std::string Type;
    std::string uid; // the user that the page is for
    std::string serverID; // the server to begin with
    bool isSltServer = false; // the player picks a server first

    void clearStyle() { Type = uid = serverID = ""; }

private:
    OnlyOne<switchUserAccount> onlyOne { "switchUserAccount Singleton already constructed!" };
};

}
