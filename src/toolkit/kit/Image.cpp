/*
 * Keeps a piece of art behind the other children of a control. The skin's name goes through the
 * replacement map to the art, which is fetched again only when the name changes but stretched at
 * each redraw.
 */
#include "Image.h"

#include "ClassMapCfg.h"

#include "runtime/core/PropertyTable.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Picture.h"

namespace game::kit {

namespace {

Ref<DisplayObject> artOf(const std::string& skin)
{
    const auto& map = ClassMapCfg::getInstance().classMap;
    const auto mapped = map.find(skin);
    const Value art = app().classes.get(mapped == map.end() || mapped->second.empty() ? skin : mapped->second);
    // A picture can't be displayed by itself, so it gets a bitmap around it.
    if (auto* picture = art.as<Picture>())
        return make<Bitmap>(Ref<Picture>(picture));
    return Ref<DisplayObject>(art.as<DisplayObject>());
}

}

const PropertyTable& Image::properties() const
{
    static const PropertyTable table(Component::properties(), { { "skin", &Image::skin } });
    return table;
}

void Image::redraw()
{
    if (std::exchange(backSkin, *skin) != *skin) {
        if (back)
            back->removeFromParent();
        back = skin->empty() ? nullptr : artOf(skin);
        if (back)
            addAt(back, 0);
    }
    if (!back)
        return;
    // Undoes the last stretching, so that a direction without a size returns to the art's own
    // measure.
    back->scaleX = back->scaleY = 1;
    if (size.x > 0)
        back->setWidth(size.x);
    if (size.y > 0)
        back->setHeight(size.y);
}

void Image::showFrame(int number)
{
    // Frame 3 of a clip with two frames shows frame 2.
    if (auto* clip = dynamic_cast<Clip*>(back.get()))
        clip->gotoAndStop(std::min(number, clip->totalFrames()));
}

}
