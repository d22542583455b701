#pragma once

#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** One section of the points exchange: a row of cards, one of them marked, and the button that exchanges it. */
class Content final : public Sprite {
public:
    static constexpr auto DUIHUAN = "duihuan"; // event

    /** Takes a list of { cost, name, headPic or toolPic, rest }. Without any it stays empty. */
    Content(double width, const Value& dataProvider);

    int selectedIndex() const { return selected; }

private:
    void initUI(double width);
    void addScrollArea(double width);
    void setPic(int index);
    void drawCard(int index, const Ref<Picture>& picture);
    void itemSelected(int index);
    void onClickBtn() { dispatchEvent(Event(DUIHUAN)); }

    const Value dataArr;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    Ref<TapCanvas> row;
    Ref<DisplayObject> marker;
    int selected = 0;
};

}
