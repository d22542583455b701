#pragma once

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** The bars around another lord's world: his name and a back button above, the attacks left for today below. */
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
    // The values that are shown.
    std::string nickName;
    double pct = -1;
    int atkNum = -1;
};

}
