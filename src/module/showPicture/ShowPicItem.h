#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A notice with a picture. */
class ShowPicItem final : public Object {
public:
    // Who hears which button was pressed, if anybody does.
    std::string openerModuleName;
    std::string openerCommandName;
    Value openerParamsObj;

    std::string title; // the usual one when empty
    std::vector<std::string> picUrl; // the first one is shown
    std::string descStr;
    std::vector<std::string> butsArr; // a button's name, and the acts that it does: "name[|]act[+]act"
    std::string butClose; // "0" or nothing: the player can't close it; else, acts may follow after "[|]"
};

}
