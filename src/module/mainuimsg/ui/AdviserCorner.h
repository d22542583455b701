#pragma once

#include "HudCorner.h"

namespace game {

/** The adviser gives tips. Until a new player has done his missions, their button and their number stand there instead.
 */
class AdviserCorner final : public HudCorner {
public:
    /** A strip of pictures for the missions' button, when there is one. */
    AdviserCorner(const HudData& data, const Ref<Picture>& missionPicture);

    void showMissions();
    /** Shows the adviser's fan or hides it, as the player has set. */
    void ShowYuShanByCookie();

    void pause();
    /** The time away counts for the ring. */
    void resume();

    void OnEnterFrame() override;

private:
    void tapTip();
    void tapMission();
    bool needsNoRing() const;
    void showAdviser(bool shows);
    void setStep(int step);

    Ref<Sprite> tipButton;
    Ref<Sprite> missionButton;
    const Ref<Bitmap> badge = make<Bitmap>();

    int step = 0; // of the ring, which is full at its last one
    int frames = 0; // since that step began
    int framesPerStep = 1;
    Date leftAt; // when the app went into the background
};

}
