/*
 * Declares a command that hands a notice's body to two static helpers, one for module-wide state
 * and one for screen areas.
 */
#pragma once

#include "app/CCommand.h"

namespace game {

class ModulesManager;

/** Stores a module's `GuideReport` in the `ModulesManager`. */
class CmdAllGuidesModuleData final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    static void note(ModulesManager& modules, const Value& report);
    static void noteAreas(ModulesManager& modules, const Value& report);
};

}
