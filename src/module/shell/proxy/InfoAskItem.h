#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** One request for player data. */
class InfoAskItem final : public Object {
public:
    static constexpr auto TYPE_SET = "set"; // the whole tree, replacing the old one
    static constexpr auto TYPE_REFRESH = "refresh"; // the whole tree, merged
    static constexpr auto TYPE_REWRITE = "rewrite"; // one node, replacing the old one
    static constexpr auto TYPE_CALLBACK = "callback"; // the nodes that a caller asked for

    InfoAskItem(std::string type, std::vector<std::string> pArr, std::string uid,
        const Handler<const Value&>& callBackFun = {}, std::vector<Value> returnArr = {})
        : type(std::move(type))
        , pArr(std::move(pArr))
        , uid(std::move(uid))
        , callBackFun(callBackFun)
        , returnArr(std::move(returnArr))
    {
    }

    std::string type;
    std::vector<std::string> pArr; // the paths as requests name them: "2|gens.g31"
    std::string uid;
    Handler<const Value&> callBackFun;
    std::vector<Value> returnArr; // answers that were cached already
    bool showProgress = false;
};

}
