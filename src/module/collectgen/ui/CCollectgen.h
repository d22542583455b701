#pragma once

#include "app/CUi.h"
#include "module/collectgen/rules/Codex.h"
#include "module/pub/ui/CollectionPage.h"
#include "runtime/core/App.h"
#include "toolkit/PictureLoads.h"

namespace game {

/** The codex: the generals of the game in eight groups, and those whom the player may collect now. */
class CCollectgen final : public CUi {
public:
    static CCollectgen& getInstance() { return single<CCollectgen>(); }

    void init() override;
    void release() override;
    void sleep() override { release(); }
    void wakeup() override { init(); }
    /** Called when the collected set has changed. The shown view stays. */
    void refresh() override;

private:
    static constexpr int collectable = -1; // the view of the collectable generals, which is no group

    struct Head {
        int id;
        Rectangle cell;
    };

    void GetDataOk(const Value& data);
    void windownInit();
    void onView(int view);
    /** Shows the view `type`. */
    void buttonClick();
    void paintTabs();
    void gridRefresh();
    void loadHead(const Head& head, void (CCollectgen::*onArrival)(Head, const Ref<Picture>&));
    void GetGenHeadOk(Head head, const Ref<Picture>& picture);
    void RefreshHeadOk(Head head, const Ref<Picture>& picture);
    /** Selects the general with this index in the grid. */
    void spClickEvt(int index);
    void phpCollectClick();
    void DataChange();
    void close();

    OnlyOne<CCollectgen> onlyOne { "CCollectgen单例，请使用getInstance获取实例!" };
    const Ref<PictureLoads> loads = make<PictureLoads>();
    Ref<CollectionPage> page;
    Ref<TapCanvas> tabs;
    Codex codex;
    Value profile;
    std::vector<int> lastCollected;
    std::vector<Head> headArr;
    int type = collectable; // the shown view: `collectable` or a group's index
    int chosenId = -1; // the selected general, whom the button collects; -1 for none
    bool ISCollect = false; // the player has collected a general since the client started
};

}
