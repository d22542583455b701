#pragma once

#include "app/CUi.h"
#include "runtime/display/Picture.h"

namespace game {

class ArenaMainView;

/** The arena's screen. It refreshes the main page, and opens the rank list or a lord's team on top of it. */
class arena final : public CUi {
public:
    static arena& getInstance() { return single<arena>(); }
    arena();
    ~arena() override;

    void init() override;
    void release() override;
    void refresh() override;
    void wakeup() override;
    void renew(const Value& lostTypes) override;

    // Both do nothing once the screen has closed.
    void ShowListMainUI(const Value& answer);
    void ShowDetailMainUI(const Value& entry);

    Ref<Picture> despiceIcon; // the mark of a despised lord, shared by all tiles

private:
    void onData(const Value& all);
    void fetchOpponents();
    void onOpponents(const NoticeEvent& notice);
    void onTeam(const NoticeEvent& notice) { storeTeam(notice.body); }
    void onTeamSet(const NoticeEvent& notice);
    void storeTeam(const Value& team);
    void onDataChange(const NoticeEvent& notice);
    void showPage(Ref<Sprite>& shown, const Ref<Sprite>& page);

    OnlyOne<arena> onlyOne { "CUi Singleton already constructed!" };
    Value node; // the root of the player's generals, which also holds the arena data
    Ref<Sprite> root;
    Ref<ArenaMainView> mainView;
    Ref<Sprite> listView;
    Ref<Sprite> detailView;
};

}
