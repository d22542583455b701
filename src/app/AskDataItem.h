#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A request to the shell for player data or configuration tables. */
class AskDataItem final : public Object {
public:
    static constexpr auto DATA_TYPE_USER = "user"; // player data
    static constexpr auto DATA_TYPE_FIXED = "fixed"; // configuration tables

    /** Without a user's id, the player's own data is meant. */
    AskDataItem(const std::string& type, const std::string& nodePath, const Handler<const Value&>& callBackFun,
        const std::string& uid = "", int force = 0);

    std::string type;
    std::string nodePath; // one or more dotted paths, joined by "|"
    Handler<const Value&> callBackFun;
    std::string uid;
    int force; // not 0: fetched even when it is cached
};

}
