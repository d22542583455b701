#pragma once

#include "app/BasePatterns.h"
#include "toolkit/ItemTurnPage.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

#include <map>

namespace game {

/** A lord who keeps pets. */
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

/** The opponents of a pet fight over the whole stage, ten to a page. */
class CPetFight final : public BasePatterns {
public:
    CPetFight();
    /** Keeps its page and its mark, as far as the list reaches. */
    void Refresh(const Value& opponents);
    /** The record under the mark. */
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
    std::map<int, Ref<Picture>> heads; // empty while it loads
};

}
