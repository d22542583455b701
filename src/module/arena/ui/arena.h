#pragma once

#include "app/CUi.h"
#include "runtime/display/Picture.h"

namespace game {

class ArenaMainView;

/** The arena's screen. It keeps its first page up to date, and lays the rank list and a lord's team over it. */
class arena final : public CUi {
public:
    static arena& getInstance() { return single<arena>(); }
    arena();
    ~arena() override;

    void init() override;
    void release() override;
    void refresh() override;
    void wakeup() override;

    // Both do nothing once the screen has closed.
    void ShowListMainUI(const Value& answer);
    void ShowDetailMainUI(const Value& entry);

    Ref<Picture> despiceIcon; // shared by all tiles

private:
    void onData(const Value& all);
    void onOpponents(const NoticeEvent& notice);
    void onTeam(const NoticeEvent& notice) { storeTeam(notice.body); }
    void onTeamSet(const NoticeEvent& notice);
    void storeTeam(const Value& team);
    void onDataChange(const NoticeEvent& notice);
    void showPage(Ref<Sprite>& shown, const Ref<Sprite>& page);

    OnlyOne<arena> onlyOne { "CUi Singleton already constructed!" };
    Value node; // of the player's generals, which also holds his standing
    Ref<Sprite> root;
    Ref<ArenaMainView> mainView;
    Ref<Sprite> listView;
    Ref<Sprite> detailView;
};

}
