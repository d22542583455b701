#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextFormat.h"

namespace game {

/**
 * A changing text, centred in a band and drawn smaller if it is too wide. In a direction in which the band has no size,
 * the text begins at its edge.
 */
class ValueBand final : public Bitmap {
public:
    ValueBand(const Rectangle& band, const TextFormat& format, const Filters& textFilters = {});

    /** Takes markup. The same text is not painted again. */
    void setText(const std::string& text);
    void setText(const std::string& text, std::uint32_t color);

private:
    const Rectangle band;
    const Filters textFilters;
    TextFormat format;
    std::string shown;
};

}
