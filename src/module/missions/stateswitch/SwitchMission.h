#pragma once

#include "app/LanguageInfo.h"

namespace game {

/** What the missions show when they open next. */
class SwitchMission final : public Object {
public:
    static SwitchMission& getInstance() { return single<SwitchMission>(); }

    /** The tabs go by their names. */
    static std::string currentMission() { return LanguageInfo::text("mission_currenttask"); }
    static std::string completeMission() { return LanguageInfo::text("mission_completetask"); }

    enum Type { nomarlTask, reverseTask, passTask };

    std::string optionType; // the tab
    int missionType = nomarlTask;
    void clearStyle() { optionType.clear(); }
};

}
