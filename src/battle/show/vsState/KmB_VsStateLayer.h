#pragma once

#include "KmB_VsState.h"
#include "WujInfoWin.h"

namespace game {

class kelmarShell;

/** The versus bar at the top of a duel: both teams, and the pop-up of the member that the player points at. */
class KmB_VsStateLayer final : public Sprite {
public:
    /** The halves slide in once both teams have a fighter. The engine must stay alive until `Release`. */
    void Init(kelmarShell& engine);
    void Refresh();
    void Release();
    /** Enlarges the mark of a member's element for a moment. */
    void attributeBmMition(int team, int member);

private:
    Ref<KmB_VsState> addHalf(VsSide side, double x);
    void slideIn();
    void infoWinShow(KmB_VsState* half, int index);
    void infoWinHide();
    void showIntro(const VsMember& member, Point position);
    void showElementHelp(Point position);

    kelmarShell* shellPointer = nullptr;
    Ref<VsPictures> pictures;
    Ref<KmB_VsState> left;
    Ref<KmB_VsState> right;
    Ref<WujInfoWin> infoWin;
    KmB_VsState* infoHalf = nullptr; // the half for which the pop-up was opened last
    int infoIndex = 0;
};

}
