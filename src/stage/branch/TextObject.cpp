/*
 * Draws each text into a new texture and hands it to a stage object, whose previous texture is
 * disposed first.
 */
#include "TextObject.h"

#include "runtime/display/Canvas.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "runtime/text/TextField.h"

namespace game {

void showText(BaseObject& object, const std::string& markup, const Filters& filters, int rowsAround)
{
    constexpr int columnsAround = 4;
    const auto field = make<TextField>();
    field->format = { .size = 18, .color = 0xFFFFFF };
    field->htmlText = markup;
    field->filters = filters;
    Picture picture(field->textWidth() + 2 * (TextField::gutter + columnsAround),
        field->textHeight() + 2 * (TextField::gutter + rowsAround));
    Canvas(picture, { .tx = columnsAround, .ty = double(rowsAround) }).drawContent(*field);

    disposeText(object);
    object.setImageData(make<gpu::Texture>(picture));
    object.setBaseCoord(Coord(picture.width / 2, 0, -(picture.height / 2)));
}

// Disposes whatever texture the object holds, so it must not be called for an object that shows a
// picture shared with others.
void disposeText(BaseObject& object)
{
    if (const auto texture = object.getImageData())
        texture->dispose();
}

void TextObject::setHtmlText(const std::string& markup, const LabelFilters& filters)
{
    showText(*this, markup, filters.value_or(Filters { make<GlowFilter>(0x000000, 3, 100) }), 1);
    const auto [width, height] = imageData->size;
    // The rectangle is centred on the origin, as RoleHeadGroup::layOut requires: a 60 x 20 texture
    // gives -30, -10, 60, 20.
    setDisplayRect(-width / 2, -height / 2, width, height);
}

void TextObject::Release()
{
    disposeText(*this);
    Branch::Release();
}

}
