#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** Four buttons that turn pages, around the number of the page. Its owner tells it of taps. */
class TurnPage final : public Sprite {
public:
    enum Button { turnFirstPage, turnUp, turnDown, turnEndPage };

    TurnPage();

    /** Pages count from 0. With -1 their number stays. */
    void refreshCurPage(int curPage, int maxPage = -1);
    /** The button at a point of the bar; its edges belong to it. */
    static std::optional<Button> buttonAt(Point point);
    /** The page to which a button leads; nothing for a step beyond the first or last one. */
    static std::optional<int> pageAfter(Button button, int curPage, int maxPage);

private:
    const Ref<Bitmap> pageText = make<Bitmap>();
    int pages = 0;
};

}
