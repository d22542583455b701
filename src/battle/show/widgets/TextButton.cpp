/*
 * Assembles a button from a clip with text fields above it, and switches it between enabled and
 * disabled.
 */
#include "TextButton.h"

#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/text/TextField.h"
#include "services/CreateInstance.h"
#include "toolkit/DisplayUtils.h"

namespace game {

void TextButton::overWriteParam(const std::string& clipName, const std::vector<Line>& textLines)
{
    removeAll();
    visible = true;
    // The button itself receives the taps, not the art or the texts on it.
    mouseChildren = false;
    add(CreateInstance::getObjectByName(clipName));
    for (const auto& line : textLines) {
        const auto field = make<TextField>();
        field->format = line.textFormat;
        field->x = line.pos.x;
        field->y = line.pos.y;
        field->setText(line.Info);
        DisplayUtils::fit(*field, 5, 5);
        add(field);
    }
    setMouseEnabled();
}

void TextButton::setMouseEnabled(bool enabled)
{
    mouseEnabled = useHandCursor = enabled;
    // The whole list is replaced, so repeated disabling does not pile up filters.
    filters = enabled ? Filters() : Filters { ColorMatrixFilter::adjusting(0, -100, 50) };
}

}
