#pragma once

#include "MissionTab.h"
#include "Saodang.h"
#include "module/lists/TurnPage.h"
#include "toolkit/ValueBand.h"
#include "toolkit/button.h"

namespace game {

/** The completed missions in a paged grid. They can be swept: repeated for a reward. */
class CompletedMissions final : public MissionTab {
public:
    using MissionTab::MissionTab;

    void init() override;
    void release() override;

private:
    void buildSweep();
    void setPageListData();
    void turnPageClick(TouchEvent& tap);
    int maxPage() const;
    void changeSaoDangNum();
    void showHelp();

    void describe(const MissionLists::Entry& mission) override;
    std::vector<std::string> boxButtons(const MissionLists::Entry&) const override;
    void begin(const Value& task) override;
    void onTileChosen() override { swept = selected().taskobj; }

    void saodang_next();
    void onSwept(const NoticeEvent& notice) { panel->onAnswer(notice.body); }
    void hideStopButton() { stopButton->visible = false; }
    void saodang_stop();

    Ref<TapCanvas> grid;
    const Ref<TurnPage> pageBar = make<TurnPage>();
    Ref<ValueBand> count;
    const Ref<button> stopButton = make<button>();
    const Ref<Saodang> panel = make<Saodang>();
    int curPage = 0;
    Value swept; // the mission to sweep; changed by a tap on a tile, but not by turning the page
};

}
