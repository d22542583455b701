/*
 * Puts the common parts of a full screen on its canvas: the plate, the title over it and the back
 * button last. An empty title only hides plate and text, so a later one can bring them back.
 */
#include "ScreenFrame.h"

#include "ReturnButton.h"
#include "app/ConstInfo.h"

namespace game {

ScreenFrame::ScreenFrame(const std::string& title, const Handler<>& onBack)
    : TapCanvas(ConstInfo::getInstance().gameSize(), ConstInfo::getInstance().BACKGROUND_ARGB)
    , back(returnButton())
    , onBack(onBack)
    , plate(BaseFun::GetObjByClassName("CPublic_title_bk"))
{
    plate->x = half(picture()->width - plate->width());
    plate->y = 3;
    plate->mouseEnabled = false;
    add(plate);
    // The text takes its area from the plate, which must have its final position by now.
    titleText = make<ValueBand>(plate->outerBounds(),
        TextFormat { .font = ConstInfo::font_minijiantie.fontName, .size = 36, .color = 0xFFFFFF });
    add(titleText);
    setTitle(title);

    back->name = "back";
    back->onTap.add(handler(this, &ScreenFrame::goBack));
    add(back);
}

Point ScreenFrame::offset()
{
    const auto stage = ConstInfo::getInstance().gameSize();
    // A stage of 1136 x 640 gives 88 and 0; one smaller than the layout gives negative offsets.
    return { double(half(stage.x - ConstInfo::buildSize.x)), double(half(stage.y - ConstInfo::buildSize.y)) };
}

void ScreenFrame::setTitle(const std::string& title)
{
    plate->visible = titleText->visible = !title.empty();
    titleText->setText(title);
}

}
