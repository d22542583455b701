#pragma once

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** Frames the world of another lord: above, whose it is, with a way back; below, how many attacks are left today. */
class WorldTipBars final : public BasePatterns {
public:
    WorldTipBars();

    void RefreshTipData(const std::string& nickName, double pct);
    void RefreshAtkNum(int attacks);

private:
    void addBars();
    void addCorners();
    void addReturnButton();
    static void show(Bitmap& text, const std::string& html, const Bitmap& bar);

    void stopTouch(TouchEvent& event) { event.stop(); }
    void WorldBack(TouchEvent& event);

    const Ref<Bitmap> tipBkBm = make<Bitmap>();
    const Ref<Bitmap> atkBkBm = make<Bitmap>();
    const Ref<Bitmap> tipBm = make<Bitmap>();
    const Ref<Bitmap> atkBm = make<Bitmap>();
    // What the texts say now.
    std::string nickName;
    double pct = -1;
    int atkNum = -1;
};

}
