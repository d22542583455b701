#pragma once

#include "game.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Sprite.h"

namespace game {

inline void moveTo(DisplayObject& object, Point place)
{
    object.x = place.x;
    object.y = place.y;
}

inline void scaleTo(DisplayObject& object, double scale) { object.scaleX = object.scaleY = scale; }

/** Adds the child at this position and returns it. */
template <class Class> Ref<Class> put(Sprite& parent, const Ref<Class>& child, Point place = {})
{
    moveTo(*child, place);
    parent.add(child);
    return child;
}

/** An invisible bitmap that makes its parent receive touches in this area. */
inline Ref<Bitmap> clearCover(Point size)
{
    const auto cover = make<Bitmap>(make<Picture>(1, 1));
    cover->scaleX = size.x;
    cover->scaleY = size.y;
    return cover;
}

}
