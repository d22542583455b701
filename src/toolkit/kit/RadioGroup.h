#pragma once

#include "Tab.h"

namespace game::kit {

/** A choice whose options stand one below the other, each with its text beside its mark. */
class RadioGroup final : public Tab {
public:
    RadioGroup();

protected:
    Ref<Button> makeItem() const override;
    void onItem(int index) override;
};

}
