#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

namespace game::DisplayUtils {

// Both do nothing without an object.

inline void removeAll(const Ref<Sprite>& container)
{
    if (container)
        container->removeAll();
}

inline void removeFromParent(const Ref<DisplayObject>& object)
{
    if (object)
        object->removeFromParent();
}

/** Stretches the object over an area of its parent. */
inline void cover(DisplayObject& object, const Rectangle& area)
{
    object.setWidth(area.width);
    object.setHeight(area.height);
    object.x = area.x;
    object.y = area.y;
}

/** Sizes a field to its text plus these margins. */
inline void fit(TextField& field, double moreWidth, double moreHeight)
{
    field.setWidth(field.textWidth() + moreWidth);
    field.setHeight(field.textHeight() + moreHeight);
}

/** Shows a loaded picture at this size. */
inline void show(Bitmap& bitmap, const Value& loaded, Point size)
{
    bitmap.picture = Ref<Picture>(loaded.as<Picture>());
    bitmap.setWidth(size.x);
    bitmap.setHeight(size.y);
}

}
