#pragma once

#include "app/BasePatterns.h"
#include "app/NoticeEvent.h"
#include "runtime/display/Bitmap.h"
#include "toolkit/fly.h"

namespace game {

/**
 * Lets what a city has earned fly from there to the counters above the map. It begins when a reply brings more food or
 * money, and ends with the object.
 */
class IncomeFly final : public BasePatterns {
public:
    IncomeFly();
    ~IncomeFly() override;

private:
    /** One picture, which is used again. */
    struct Slot {
        Ref<Bitmap> bm; // its name is its place in the pool
        bool isActive = false; // flies
        int type = -1; // what its icon shows; -1 is none
        std::optional<Rectangle> valueRect; // where its number stands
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
