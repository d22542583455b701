#pragma once

#include "app/CUi.h"
#include "module/collectgen/Codex.h"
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
    /** After a change of the collected set. */
    void refresh() override;

private:
    static constexpr int collectable = -1; // the view beside the groups

    struct Head {
        int id;
        Rectangle cell;
    };

    void GetDataOk(const Value& data);
    void windownInit();
    void onView(int view);
    void buttonClick();
    void paintTabs();
    void gridRefresh();
    void loadHead(const Head& head, void (CCollectgen::*onArrival)(Head, const Ref<Picture>&));
    void GetGenHeadOk(Head head, const Ref<Picture>& picture);
    void RefreshHeadOk(Head head, const Ref<Picture>& picture);
    void spClickEvt(int place);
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
    int type = collectable; // or the group that is shown
    int chosenId = -1; // whom the button collects
    int useNum = -1; // the head that was chosen for it in the group that is shown
    bool collectState = false; // he was chosen in a group, which then stays
    bool ISCollect = false; // the player has collected since the game began
};

}
