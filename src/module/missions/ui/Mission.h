/*
 * Declares the screen that owns the mission data and the tab on show. `sleep` drops only the tab,
 * while `wakeup` releases everything and asks for the data again.
 */
#pragma once

#include "MissionTab.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"
#include "toolkit/ShopTable.h"

namespace game {

/** The missions in two tabs: the current ones, and the completed ones, which can be swept. */
class Mission final : public CUi {
public:
    static Mission& getInstance() { return single<Mission>(); }

    void init() override;
    void release() override;
    void sleep() override { releaseTab(); }
    void wakeup() override { refresh(); }
    void refresh() override;

private:
    void onData(const Value& all);
    void refuse(const char* textKey);
    void buildTabBar();
    void onOption(const std::string& label);
    void handlerMissionsContent();
    void releaseTab();
    void goBack();
    void close();

    OnlyOne<Mission> onlyOne { BaseCfg::SINGLETON_MSG };
    /* Empty until the data arrives. It must outlive `tab`, which refers to it. */
    std::optional<MissionLists> lists;
    std::vector<Ref<ShopTable>> options;
    Ref<MissionTab> tab;
};

}
