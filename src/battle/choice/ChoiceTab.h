#pragma once

#include "ChoiceEntry.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

namespace game {

/** One tab of the skill-choice window: shows an entry's name, success rate and uses on the tab's art. */
class ChoiceTab {
public:
    enum class Level { first, ring };
    enum State { STATE_CANNOT_CLICK = -1, STATE_WAIT_CLICK, STATE_SELECTED };
    static constexpr Point middleOfBigTab { 46, 20 };

    ChoiceTab(const Ref<Sprite>& art, Level level);

    const Ref<Sprite> art;

    void setEntry(const ChoiceEntry& entry) const;
    void setState(State state) const;

private:
    const Level level;
    Ref<TextField> name;
    Ref<TextField> rate;
    Ref<TextField> uses;
};

}
