/*
 * Turns Tab's row into a column of marks with their texts to the right, and ignores a tap that was
 * a drag.
 */
#include "RadioGroup.h"

#include "TapWatch.h"

namespace game::kit {

namespace {

constexpr double markGap = 8; // between a mark and its text

class RadioButton final : public Button {
    void placeLabel() override
    {
        const double markHeight = back ? back->height() : 0;
        caption->x = back ? back->width() + markGap : 0;
        // Centred on the mark: a text 40 high beside a mark of 30 starts at -5.
        caption->y = (markHeight - caption->height()) / 2;
    }
};

}

RadioGroup::RadioGroup()
{
    direction = "vertical";
    TapWatch::getInstance();
}

Ref<Button> RadioGroup::makeItem() const { return make<RadioButton>(); }

void RadioGroup::onItem(int index)
{
    if (!TapWatch::getInstance().isDrag())
        setSelectedIndex(index);
}

}
