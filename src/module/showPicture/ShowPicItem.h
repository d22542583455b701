#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A notice with a picture. */
class ShowPicItem final : public Object {
public:
    // The notice that reports the pressed button; optional.
    std::string openerModuleName;
    std::string openerCommandName;
    Value openerParamsObj;

    std::string title; // the default title when empty
    std::vector<std::string> picUrl; // the first one is shown
    std::string descStr;
    std::vector<std::string> butsArr; // each button's name and its acts: "name[|]act[+]act"
    std::string butClose; // "0" or empty hides the close button; otherwise acts may follow after "[|]"
};

}
