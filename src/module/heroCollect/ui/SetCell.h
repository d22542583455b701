#pragma once

#include "module/heroCollect/rules/GeneralSet.h"
#include "runtime/display/Sprite.h"
#include "toolkit/ValueBand.h"

namespace game {

/** One set in the list: its name above its generals' portraits. Generals that the player lacks are grey. */
class SetCell final : public Sprite {
public:
    static constexpr double headPitch = 85;

    explicit SetCell(const GeneralSet& set);

    /** A selected set also shows its generals' names. */
    void show(bool isSelected);

    const GeneralSet set;

private:
    struct Slot {
        Value id;
        Ref<DisplayObject> frame, head;
        Ref<ValueBand> name;
    };

    std::vector<Slot> slots;
    Ref<ValueBand> title;
    Ref<DisplayObject> mark;
};

}
