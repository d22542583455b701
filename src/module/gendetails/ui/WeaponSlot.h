#pragma once

#include "runtime/display/Sprite.h"
#include "toolkit/PortraitView.h"
#include "toolkit/ValueBand.h"

namespace game {

/** A row of `WEAPENCONFIG`. */
struct WeaponSlotRow {
    const char* typeName;
    const char* type; // the key of its label
    const char* desc; // the key of the empty slot's description
    std::optional<int> gtype; // only for generals of this class
    Point pos;
};

/** The four slots of a general of this class: attack, defence, speed and treasure. */
std::vector<WeaponSlotRow> weaponSlotsOf(int gtype);

/** One equipment slot. It shows the equipped prop, or else its label. */
class WeaponSlot final : public Sprite {
public:
    static constexpr double size = 64;

    WeaponSlot();
    /** `worn` is one of `props0` to `props3` of a general's record. */
    void show(const WeaponSlotRow& row, const Value& worn);
    void stopLoading() { icon->clear(); }

    WeaponSlotRow row {};
    std::string weapID; // the key of the prop; empty for none

private:
    const Ref<ValueBand> caption;
    const Ref<PortraitView> icon;
    const Ref<DisplayObject> protection;
};

}
