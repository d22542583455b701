#pragma once

#include "DisplayUtils.h"
#include "services/Drawing.h"

namespace game {

/** Moves the object there and returns it. */
template <class Class> Ref<Class> placed(const Ref<Class>& object, Point at)
{
    object->x = at.x;
    object->y = at.y;
    return object;
}

/** Art that lies over an area and takes no touches, such as a frame or a mark. */
inline Ref<DisplayObject> ornament(const std::string& className, const Rectangle& area)
{
    const auto holder = make<Sprite>();
    holder->mouseEnabled = holder->mouseChildren = false;
    const auto art = BaseFun::GetObjByClassName(className);
    DisplayUtils::cover(*art, { 0, 0, area.width, area.height });
    holder->add(art);
    return placed(holder, { area.x, area.y });
}

}
