#pragma once

#include "MainUIMsgNames.h"

/** The layout of the HUD's bottom corners, measured from the stage's sides and bottom. QUAN is the ring. */
namespace game::MainUIMsgConstInfo {

struct Corner {
    bool isRight;
    double ringSize;
    double ringBottom; // leaves room for the menu bar
    const char* loadingClip;
};

constexpr double QUANSIZE = 100;
constexpr double QUANSIZESED = 110;
constexpr double MAINUIBTN_TIPH = 120;
constexpr double MAINUIBTN_GIFTH = 115;
constexpr Corner adviserCorner { false, QUANSIZE, MAINUIBTN_TIPH, "CMainUi_mc_Tip" };
constexpr Corner giftCorner { true, QUANSIZESED, MAINUIBTN_GIFTH, "CMainUi_mc_Gift" };

struct Slot {
    const char* art;
    double x; // of its left edge
    double top;
    double width;
    double height;
    const char* name;
};

enum { tipSlot, missionSlot, wineSlot };
constexpr Slot MAINUIMSGCONFIG[] {
    { "CMainUi_orlent", 10, 210, 85, 85, MainUIMsgEventType::GETTIP },
    { "newPlayerMission", 0, 210, 85, 85, MainUIMsgEventType::GETMISSION },
    { "CMainUi_wine", 100, 210, 83.6, 78.6, MainUIMsgEventType::GETWINE },
};

constexpr int TIPAGAINTIME = 30; // seconds until the adviser's ring is full again
constexpr int GETGIFTSPACE = 1800; // seconds between two gifts, unless `pubinfo` says otherwise

}
