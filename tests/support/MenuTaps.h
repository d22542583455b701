#pragma once

#include "app/ConstInfo.h"
#include "module/capitalMenu/ui/CCapitalMenu.h"
#include "module/mainuibtn/ui/MainUIBtn.h"
#include "runtime/input/Finger.h"

namespace game {

/** Taps the menus' buttons by position, as their labels are painted. */
class MenuTaps {
public:
    explicit MenuTaps(Finger& finger)
        : finger(finger)
    {
    }

    static Ref<CMenuBtnView> button(const char* key)
    {
        return MainUIBtn::getInstance().menu->GetBtnView(key, {}, false);
    }
    /** False when the bar doesn't show the button. */
    bool press(const char* key) const
    {
        const auto found = MainUIBtn::getInstance().menu ? button(key) : nullptr;
        if (!found || !found->isOnStage() || !found->isSeen())
            return false;
        finger.tap(middleOf(*found));
        return true;
    }

    static Ref<CcapitalList> dropDown()
    {
        const auto layer = dynamic_cast<Sprite*>(MainUIBtn::getInstance().menu->childAt(0).get());
        return layer->visible ? Ref<CcapitalList>(dynamic_cast<CcapitalList*>(layer->childAt(1).get())) : nullptr;
    }
    /** Taps an entry of the open drop-down list, counted from 0. */
    void pressEntry(std::size_t place) const
    {
        constexpr double top = 35, bottom = 28, gap = 13;
        const auto list = dropDown();
        const double step = (list->height() - top - bottom + gap) / double(list->btnData().size());
        finger.tap(list->toStage({ list->width() / 2, top + step * double(place) + (step - gap) / 2 }));
    }

    /** Taps a column of the capital's menu, counted from 0, or with `row` that entry of its open list. */
    void pressColumn(int column, int row = -1, int rows = 0) const
    {
        const auto& menu = CCapitalMenu::getInstance();
        const auto size = ConstInfo::getInstance().gameSize();
        const double x = (size.x - 890) / 2 + 150 * column + 70, top = (size.y - 350) / 2;
        if (row < 0) {
            finger.tap(menu.toStage({ x, top + 330 }));
            return;
        }
        const int gap = std::min(23, (250 - 32 * rows) / (rows - 1));
        const int first = 56 + (250 - 32 * rows - gap * (rows - 1)) / 2;
        finger.tap(menu.toStage({ x, top + first + (32 + gap) * row + 16 }));
    }

private:
    static Point middleOf(const DisplayObject& object)
    {
        const auto area = object.bounds();
        return object.toStage({ area.x + area.width / 2, area.y + area.height / 2 });
    }

    Finger& finger;
};

}
