#pragma once

#include "ModuleName.h"

#include <array>
#include <map>
#include <string>
#include <vector>

namespace game {

struct CommandRow {
    std::string careNotice; // the notice that it handles
    std::string className;
};

struct ProxyRow {
    std::string mapName; // its name within the module
    std::string className;
};

/** The classes of a module, by their full names. */
struct ModuleRow {
    std::string ui = {}; // the screen; empty when there is none
    int pow = 0; // the screen lies on the highest layer of at most this weight
    bool keep = false; // the hidden screen sleeps instead of being released
    bool never = false; // the screen sleeps even when it is closed by force
    std::vector<CommandRow> command = {};
    std::vector<ProxyRow> proxy = {};
    std::string swtch = {};
};

/** The registry of all modules. */
namespace baseInfo {
const std::map<std::string, ModuleRow>& MODULE_MAP();
/** Null for a name without a row. */
const ModuleRow* findModule(const std::string& moduleName);

/** Registered at start-up, before any of them is opened. */
inline constexpr std::array START_REGISTERMODULE { ModuleName::msgbox, ModuleName::progress, ModuleName::spbox,
    ModuleName::clickring, ModuleName::runweb, ModuleName::expound, ModuleName::fight, ModuleName::MsgLine,
    ModuleName::fightHandle, ModuleName::ShowPicture, ModuleName::userList, ModuleName::AllGuides,
    ModuleName::BeginnersGuides, ModuleName::SliceAdvise, ModuleName::challenge };
}

}
