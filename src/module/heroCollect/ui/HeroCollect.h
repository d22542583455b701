#pragma once

#include "SetCell.h"
#include "app/CUi.h"
#include "runtime/core/App.h"
#include "toolkit/PortraitView.h"
#include "toolkit/ScrollCanvas.h"
#include "toolkit/ShopTable.h"
#include "toolkit/button.h"

namespace game {

/** Lists the sets of generals by size, and shows the cost and reward of the selected set's next level. */
class HeroCollect final : public CUi {
public:
    static HeroCollect& getInstance() { return single<HeroCollect>(); }

    void init() override;
    void release() override;

private:
    void buildTabs();
    void showTab(int tab);
    void onCell(int cell);
    void select(int cell);
    void onChange();
    /** Repaints the description of the selected set. */
    void desFresh();
    void confirm() { askForPayment(cells.at(selected)->set); }
    void askForPayment(const GeneralSet& set);
    void upCollectCmd(const GeneralSet& set, int level, const MsgAnswer& answer);
    void close();

    OnlyOne<HeroCollect> onlyOne { "HeroCollect Singleton already constructed!" };
    std::vector<Ref<ShopTable>> tabs;
    Ref<ScrollCanvas> setList;
    std::vector<Ref<SetCell>> cells;
    Ref<TapCanvas> details;
    Ref<PortraitView> tip;
    Ref<button> action;
    int selected = -1;
};

}
