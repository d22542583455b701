#pragma once

#include "app/BasePatterns.h"
#include "app/NoticeEvent.h"
#include "runtime/display/Bitmap.h"
#include "toolkit/fly.h"

namespace game {

/**
 * Animates a city's income flying to the HUD's counters, whenever a reply brings more food or copper. It listens for as
 * long as the object exists.
 */
class IncomeFly final : public BasePatterns {
public:
    IncomeFly();
    ~IncomeFly() override;

private:
    /** A pooled picture. */
    struct Slot {
        Ref<Bitmap> bm; // its name is its index in the pool
        bool isActive = false; // in flight
        int type = -1; // its current icon; -1 for none
        std::optional<Rectangle> valueRect; // where its number is painted
    };

    void onModifyFoodOrGameMoney(const NoticeEvent& notice);
    void startFly(const std::string& city, int type, double value);
    void onBackFlyStepOne(FlyObj& flight);
    void delayCallFlyStepTwo(const Ref<FlyObj>& flight);
    void flyDone(FlyObj& flight);

    Ref<Bitmap> getInstanceFromFlyBmVct(int type, double value);
    Slot& freeSlot();
    void drawIcon(Slot& slot, int type) const;
    void drawValue(Slot& slot, double value) const;
    void clearPart(const Slot& slot, const Rectangle& part) const;
    void release(const DisplayObject& picture);

    const Ref<DisplayObject> flyBackSp;
    std::vector<Slot> flyBmArr;
};

}
