#pragma once

#include "app/ConstInfo.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"

namespace game {

/** One pixel stretched over the whole stage: a tint, or an invisible area that catches all taps for its parent. */
inline Ref<Bitmap> stageCover(std::uint32_t color = 0)
{
    const auto cover = make<Bitmap>(make<Picture>(1, 1, true, color));
    cover->setWidth(ConstInfo::getInstance().STAGEW);
    cover->setHeight(ConstInfo::getInstance().STAGEH);
    return cover;
}

}
