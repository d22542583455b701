#pragma once

#include "app/LanguageInfo.h"

namespace game {

/** What the missions' screen shows when it opens next. */
class SwitchMission final : public Object {
public:
    static SwitchMission& getInstance() { return single<SwitchMission>(); }

    /** A tab is identified by its label. */
    static std::string currentMission() { return LanguageInfo::text("mission_currenttask"); }
    static std::string completeMission() { return LanguageInfo::text("mission_completetask"); }

    enum Type { nomarlTask, reverseTask, passTask };

    std::string optionType; // the selected tab's label
    int missionType = nomarlTask;
    void clearStyle() { optionType.clear(); }
};

}
