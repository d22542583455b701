#pragma once

#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** One section of the points exchange: a row of cards, a marker on the selected one, and the exchange button. */
class Content final : public Sprite {
public:
    static constexpr auto DUIHUAN = "duihuan"; // event: the exchange button was tapped

    /** `dataProvider` is a list of { cost, name, headPic or toolPic, rest }. An empty list gives an empty section. */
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
