/*
 * Paints a text again when it or its colour changes, then places the picture within its band.
 */
#include "ValueBand.h"

#include "FittedText.h"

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
    // Kept, so a later setText without a colour uses this one.
    format.color = color;
    const auto written = BaseFun::createStrCacheBmd(text, format, textFilters);
    picture = band.width ? fittedText(written, band.width) : written;
    x = band.x + (band.width ? half(band.width - picture->width) : 0);
    // Without a band height, a shrunk text is centred on its full-size line: from 40 down to 30
    // high, it moves 5 pixels down.
    y = band.y + half((band.height ? band.height : written->height) - picture->height);
}

}
