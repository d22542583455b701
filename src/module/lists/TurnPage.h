#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** The page bar: four buttons that turn pages, around the page number. Its owner handles the taps. */
class TurnPage final : public Sprite {
public:
    enum Button { turnFirstPage, turnUp, turnDown, turnEndPage };

    TurnPage();

    /** Pages count from 0. A `maxPage` of -1 keeps the number of pages. */
    void refreshCurPage(int curPage, int maxPage = -1);
    /** The button at a point of the bar, edges included. */
    static std::optional<Button> buttonAt(Point point);
    /** The page to which a button leads; empty for a step beyond the first or last page. */
    static std::optional<int> pageAfter(Button button, int curPage, int maxPage);

private:
    const Ref<Bitmap> pageText = make<Bitmap>();
    int pages = 0;
};

}
