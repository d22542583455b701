/*
 * Declares a panel that shows either a table of posts or a notice, and reports taps on its buttons
 * as action names through one callback.
 */
#pragma once

#include "module/citydetail/rules/ShownCity.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

/** A city's three posts with two seats each, or a note why they are hidden. */
class CityPosts final : public Sprite {
public:
    using OnAction = Handler<const std::string&>;
    explicit CityPosts(const OnAction& onAction);

    void RefreshGensSpeedup(const ShownCity& shown);

private:
    struct Line {
        std::array<Ref<ValueBand>, 2> seats;
        Ref<DisplayObject> set;
        Ref<DisplayObject> remove;
    };

    Ref<DisplayObject> addButton(const char* art, const char* action, double top);
    void act(const char* action) { onAction(action); }

    const OnAction onAction;
    const Ref<TapCanvas> table;
    const Ref<TapCanvas> notice;
    const Ref<ValueBand> noticeText;
    /* One entry for each post, in the order of `cityDetailConstInfo::posts`, which the refresh
       relies on. */
    std::vector<Line> lines;
};

}
