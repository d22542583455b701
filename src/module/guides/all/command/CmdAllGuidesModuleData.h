#pragma once

#include "app/CCommand.h"

namespace game {

class ModulesManager;

/** Writes down what a module tells the guides. */
class CmdAllGuidesModuleData final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    static void note(ModulesManager& modules, const Value& report);
    static void noteAreas(ModulesManager& modules, const Value& report);
};

}
