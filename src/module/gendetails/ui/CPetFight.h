#pragma once

#include "app/BasePatterns.h"
#include "toolkit/ItemTurnPage.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

#include <map>

namespace game {

/** One opponent in the grid: a lord's head, name and number of pets. */
class CPetFightCell final : public TapCanvas {
public:
    CPetFightCell();
    void Refresh(const Value& opponent);
    void setHead(const Ref<Picture>& picture) const;

    int headPic = 0;

private:
    const Ref<Bitmap> head = make<Bitmap>();
    const Ref<ValueBand> nameText;
    const Ref<ValueBand> countText;
};

/** The full-screen choice of an opponent for a pet fight, ten to a page. */
class CPetFight final : public BasePatterns {
public:
    CPetFight();
    /** Keeps the page and the selection if the new list is long enough. */
    void Refresh(const Value& opponents);
    /** The selected opponent's record. */
    Value nowSelectUserData() const;

    Signal<> onStart;

private:
    int pageCount() const;
    void showPage();
    void onHead(int headPic, const Ref<Picture>& picture);
    void select(int cell);
    void turn();
    void start() { onStart(); }
    void hide() { removeFromParent(); }

    Value data;
    int nowShowPage = 0;
    int nowSelectIndex = 0;
    std::vector<Ref<CPetFightCell>> cells;
    const Ref<ItemTurnPage> arrows = make<ItemTurnPage>();
    const Ref<DisplayObject> mark;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    std::map<int, Ref<Picture>> heads; // by headPic; null while loading
};

}
