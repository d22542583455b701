/*
 * Declares the tab that fills in the base class's hooks for the description, the box's buttons and
 * the start of a mission, and that handles the result of its order.
 */
#pragma once

#include "MissionTab.h"

namespace game {

/** The current missions, in a strip that scrolls horizontally. */
class CurrentMissions final : public MissionTab {
public:
    using MissionTab::MissionTab;

    void init() override;
    void release() override;

private:
    void describe(const MissionLists::Entry& mission) override;
    std::vector<std::string> boxButtons(const MissionLists::Entry& mission) const override;
    void begin(const Value& task) override;
    void executionMissionCallback(bool isDone, const NoticeEvent& notice);
    void showAllMissions();
};

}
