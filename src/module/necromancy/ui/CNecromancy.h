#pragma once

#include "ReleasedPane.h"
#include "app/CUi.h"
#include "module/necromancy/constInfo/NecromancyNames.h"
#include "runtime/core/App.h"
#include "toolkit/ScrollCanvas.h"
#include "toolkit/ShopTabs.h"
#include "toolkit/SlideChangeShow.h"
#include "toolkit/ValueBand.h"
#include "toolkit/button.h"

namespace game {

/** The market of released generals. It shows either pages of lords, or the generals that one lord has released. */
class CNecromancy final : public CUi {
public:
    static CNecromancy& getInstance() { return single<CNecromancy>(); }

    void init() override;
    void release() override;
    void refresh() override { RefreshUI(); }
    void renew(const Value& lostTypes) override;

    /** Selects the tab without loading or showing its content. */
    void ChangeSelectTab(int tab);
    /** Asks whether to buy the shown general at his present price. */
    void askAgainToBuy() const;

private:
    struct Player {
        std::string uid = {}, nick = {};
        int icon = 0;
    };

    struct PlayerList {
        Value ids = list();
        std::vector<Player> players = {}; // empty until the records have arrived

        int count() const { return static_cast<int>(players.empty() ? ids.size() : players.size()); }
    };

    /** The screen's state while it is open; cleared at the release. */
    struct Visit {
        int nowShowUserType = NecromancyUIConfig::SelectTab_Mine; // the selected tab
        int tabBeforeDraw = NecromancyUIConfig::SelectTab_Mine;
        int nowShowType = NecromancyUIConfig::ShowType_gens;
        int nowshowPageIndex = 0;
        std::string nowShowUserUID;
        std::string nowShowUserNick;
        bool isClickUserhead = false; // another lord's generals are shown
        Player wanted; // the lord whose generals were requested last; the screen does not change until they arrive
        std::array<PlayerList, 4> lists; // by tab
        std::string ownReleased; // the player's data on his own, at the last request
        std::vector<ReleasedGeneral> checkUserGensData; // all generals of the shown lord
        std::vector<ReleasedGeneral> randGensData; // the random selection that the row shows
    };

    struct Parts {
        Ref<ShopTabs> tabs;
        Ref<TapCanvas> playerPage;
        Ref<SlideChangeShow> slide;
        Ref<ScrollCanvas> row;
        std::vector<Ref<Sprite>> tiles;
        Ref<ValueBand> tip;
        Ref<button> refreshButton, followButton;
        Ref<ReleasedPane> pane;
    };

    void build();
    int tilesPerRow() const;
    int showPerPage() const { return 2 * tilesPerRow(); }
    double bodyHeight() const;
    PlayerList& nowShowUserArr() { return visit.lists[visit.nowShowUserType]; }
    void readRelations(int tab);

    void RefreshUI();
    void RefreshNamehead();
    void RefreshGenshead();
    void RefreshButtomTip();
    void RandSomeGens();
    void showPlayers();
    void RefreshGenDetails(const ReleasedGeneral& released);
    void HideGenDetails();

    void order(const std::string& type, const Value& fields = record());
    void GetUserBackData(Player owner);
    void drawPlayers(int tabIfCancelled);

    void onTab(int tab);
    void onBack();
    void onRefresh();
    void onFollow();
    void onHelp();
    void SlideTurnPage();

    void onGenerals(const NoticeEvent& notice);
    void onDrawn(const NoticeEvent& notice);
    void onPlayers(int tab, const NoticeEvent& notice);
    void onOrderDone();
    void onOwnChanged();

    OnlyOne<CNecromancy> onlyOne { "CNecromancy为单例，使用getInstance方法获取实例引用！" };
    Visit visit;
    Parts parts;
};

}
