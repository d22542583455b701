#pragma once

#include "services/Drawing.h"

namespace game {

/** The button in the stage's top left corner that leads back. */
inline Ref<DisplayObject> returnButton()
{
    const auto back = BaseFun::GetObjByClassName("CDsp_But_Return");
    back->x = 5;
    back->y = 3;
    return back;
}

/** Whether a point, in the coordinates of the button's parent, hits the button or the corner around it. */
inline bool hitsReturnButton(const DisplayObject& button, Point point)
{
    const auto area = button.outerBounds();
    return point.x <= area.x + area.width && point.y <= area.y + area.height;
}

}
