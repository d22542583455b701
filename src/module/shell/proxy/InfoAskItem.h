#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** One request for players' data. */
class InfoAskItem final : public Object {
public:
    static constexpr auto TYPE_SET = "set"; // all of it, in place of what was there
    static constexpr auto TYPE_REFRESH = "refresh"; // all of it, merged
    static constexpr auto TYPE_REWRITE = "rewrite"; // one node, in place of the old one
    static constexpr auto TYPE_CALLBACK = "callback"; // what somebody asked for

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
    std::vector<Value> returnArr; // answers that were at hand already
    bool showProgress = false;
};

}
