#pragma once

#include "GodHead.h"
#include "app/CUi.h"
#include "module/askforGod/PrayerPrice.h"
#include "runtime/core/App.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** The gods and their blessings. After a prayer a light jumps from one to the next, until the new one is told. */
class CAskforGod final : public CUi {
public:
    static CAskforGod& getInstance() { return single<CAskforGod>(); }

    void init() override;
    void release() override;
    /** The roulette. */
    void OnEnterFrame() override;

private:
    struct Roulette {
        std::string granted;
        std::vector<int> candidates; // not in force before the prayer
        std::vector<int> unlit = {}; // in this round
        int frames = 0;
    };

    void onData(const Value& data);
    void RefreshUI();
    void composeHead(int index);
    void onPicture(const std::string& key, const Ref<Picture>& picture);
    void RefreshButtomTip();
    void ShowGodHelp(int index, TouchEvent& touch);
    void ShowNewGodTip(const std::string& god);
    /** No head is lit for -1. */
    void light(int index);
    void pray();
    void close();
    void showHelp();
    void startRoulette(const NoticeEvent& notice);

    OnlyOne<CAskforGod> onlyOne { "CAskforGod Singleton already constructed!" };
    const Ref<PictureLoads> loads = make<PictureLoads>();
    std::map<std::string, Ref<Picture>> pictures; // nothing while one is on its way
    std::vector<Ref<GodHead>> heads;
    Ref<TapCanvas> bottomLine;
    PrayerPrice price;
    Roulette roulette;
};

}
