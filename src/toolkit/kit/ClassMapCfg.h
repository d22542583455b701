#pragma once

#include "game.h"
#include "runtime/core/App.h"

#include <map>

namespace game {

/** Replacements for the art that the kit's skins name. */
class ClassMapCfg final : public Object {
public:
    static ClassMapCfg& getInstance() { return single<ClassMapCfg>(); }

    std::map<std::string, std::string> classMap; // an empty name replaces nothing
};

}
