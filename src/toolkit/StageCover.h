#pragma once

#include "app/ConstInfo.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"

namespace game {

/** The screens' background colour, as ARGB. */
inline std::uint32_t opaqueBackground() { return 0xFF000000 | ConstInfo::getInstance().BACKGROUND_RGB; }

/** One pixel stretched over the whole stage: a tint, or an invisible area that catches all taps for its parent. */
inline Ref<Bitmap> stageCover(std::uint32_t color = 0)
{
    const auto cover = make<Bitmap>(make<Picture>(1, 1, true, color));
    cover->setWidth(ConstInfo::getInstance().STAGEW);
    cover->setHeight(ConstInfo::getInstance().STAGEH);
    return cover;
}

}
