#pragma once

#include "GodHead.h"
#include "app/CUi.h"
#include "module/askforGod/rules/PrayerPrice.h"
#include "runtime/core/App.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"

namespace game {

/**
 * Shows the gods and their blessings. After a prayer a highlight jumps between the gods, then the granted one is shown.
 */
class CAskforGod final : public CUi {
public:
    static CAskforGod& getInstance() { return single<CAskforGod>(); }

    void init() override;
    void release() override;
    void renew(const Value&) override { RefreshUI(); }
    /** Advances the roulette. */
    void OnEnterFrame() override;

    /** Names the god who has come in a message box, to a player who has closed the screen. */
    void tell(const std::string& god) const;

private:
    struct Roulette {
        std::string granted;
        std::vector<int> candidates; // indices of the gods whose blessing was not in force before the prayer
        std::vector<int> unlit = {}; // candidates not yet highlighted in this round
        int frames = 0;
    };

    void onData(const Value& data);
    void RefreshUI();
    void composeHead(int index);
    void onPicture(const std::string& key, const Ref<Picture>& picture);
    void RefreshButtomTip();
    void ShowGodHelp(int index, TouchEvent& touch);
    void ShowNewGodTip(const std::string& god);
    /** Highlights one god; -1 for none. */
    void light(int index);
    void pray();
    void close();
    void showHelp();
    void startRoulette(const NoticeEvent& notice);

    OnlyOne<CAskforGod> onlyOne { "CAskforGod Singleton already constructed!" };
    const Ref<PictureLoads> loads = make<PictureLoads>();
    std::map<std::string, Ref<Picture>> pictures; // by key; null while loading
    std::vector<Ref<GodHead>> heads;
    Ref<TapCanvas> bottomLine;
    PrayerPrice price;
    Roulette roulette;
};

}
