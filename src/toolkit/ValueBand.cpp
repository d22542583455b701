#include "ValueBand.h"

#include "runtime/display/Picture.h"
#include "services/Drawing.h"

namespace game {

ValueBand::ValueBand(const Rectangle& band, const TextFormat& format, const Filters& textFilters)
    : band(band)
    , textFilters(textFilters)
    , format(format)
{
}

void ValueBand::setText(const std::string& text) { setText(text, format.color); }

void ValueBand::setText(const std::string& text, std::uint32_t color)
{
    if (picture && text == shown && color == format.color)
        return;
    shown = text;
    format.color = color;
    picture = BaseFun::createStrCacheBmd(text, format, textFilters);
    x = band.x + (band.width ? half(band.width - picture->width) : 0);
    y = band.y + (band.height ? half(band.height - picture->height) : 0);
}

}
