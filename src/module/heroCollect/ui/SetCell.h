#pragma once

#include "module/heroCollect/GeneralSet.h"
#include "runtime/display/Sprite.h"
#include "toolkit/ValueBand.h"

namespace game {

/** One set in the list: its name over the heads of its generals, who are grey unless the player has them. */
class SetCell final : public Sprite {
public:
    static constexpr double headPitch = 85;

    explicit SetCell(const GeneralSet& set);

    /** A selected set names its generals. */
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
