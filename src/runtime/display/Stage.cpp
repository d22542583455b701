/*
 * Keeps the window's size and the focus, and signals only when one of them really changes.
 */
#include "Stage.h"

#include "runtime/core/PropertyTable.h"

namespace rt {

const PropertyTable& Stage::properties() const
{
    static const PropertyTable table(Sprite::properties(), { { "highQuality", &Stage::highQuality } });
    return table;
}

void Stage::resize(int width, int height)
{
    if (width == pixelWidth && height == pixelHeight)
        return;
    pixelWidth = width;
    pixelHeight = height;
    onResize();
}

double Stage::scale() const
{
    if (scaleMode == ScaleMode::noScale)
        return 1;
    // The smaller ratio lets both sides fit: 960 x 640 in a window of 1920 x 960 gives 1.5, not 2.
    return std::min(pixelWidth / designSize.x, pixelHeight / designSize.y);
}

void Stage::setFocus(const Ref<DisplayObject>& object)
{
    const auto former = focused.lock();
    if (former == object)
        return;
    // Stored before the signals, so that handlers already see the new focus.
    focused = object.get();
    if (former)
        former->onFocusOut();
    if (object)
        object->onFocusIn();
}

}
