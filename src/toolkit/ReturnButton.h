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

}
