#pragma once

#include "HudCorner.h"

namespace game {

/**
 * The HUD's left corner: the button for the adviser's tips. While a new player has missions left, it shows the
 * missions' button and their count instead.
 */
class AdviserCorner final : public HudCorner {
public:
    /** `missionPicture` is a strip of animation frames for the missions' button; it may be null. */
    AdviserCorner(const HudData& data, const Ref<Picture>& missionPicture);

    void showMissions();
    /** Shows or hides the adviser's button, a feather fan (yushan), according to the player's setting. */
    void ShowYuShanByCookie();

    void pause() { stopEnterFrame(); }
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

    int step = 0; // the ring's current frame; the ring is full at the last one
    Date emptiedAt;
};

}
