#pragma once

#include "game.h"
#include "runtime/Value.h"

namespace game {

/** A message of pictures. */
class ShowPicItem final : public Object {
public:
    // Who hears of its end, if anybody does.
    std::string openerModuleName;
    std::string openerCommandName;
    Value openerParamsObj;

    std::string title;
    std::vector<std::string> picUrl;
    std::string descStr;
    Value butsArr; // each button has acts
    bool butClose = false; // the player may close it without a button
};

}
