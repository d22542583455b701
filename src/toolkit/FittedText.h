#pragma once

#include "runtime/display/Picture.h"
#include "runtime/text/TextField.h"

#include <algorithm>

/** Texts of any length in rooms of a fixed width: a long one is drawn smaller, and one far too long is also cut. */
namespace game {

constexpr double smallestScale = 0.6; // a text that is still too large is cut at its end

/** A room of the width 0 has no limit. */
inline double scaleToFit(double width, double room)
{
    return width > 0 && room > 0 ? std::clamp(room / width, smallestScale, 1.0) : 1;
}

/** The text on one line. */
inline std::string withoutBreaks(std::string text)
{
    std::ranges::replace_if(
        text, [](char letter) { return letter == '\r' || letter == '\n'; }, ' ');
    return text;
}

/** The picture of a text, at most as wide as the room. */
inline Ref<Picture> fittedText(const Ref<Picture>& text, double room)
{
    const double scale = scaleToFit(text->width, room);
    if (scale == 1)
        return text;
    const auto fitted = make<Picture>(std::min(text->width * scale, room), text->height * scale);
    fitted->draw(*text, { .a = scale, .d = scale }, {});
    return fitted;
}

/** Gives a field of one line the room's width, and a scale at which its text fits. */
inline void shrinkText(TextField& field, double room)
{
    field.scaleX = field.scaleY = scaleToFit(field.textWidth() + 2 * TextField::gutter, room);
    field.setWidth(room);
}

/** Sizes a field to its text, but not wider than the room. */
inline void fitText(TextField& field, double room)
{
    field.autoSize = TextField::AutoSize::none;
    shrinkText(field, room);
    field.setWidth(std::min((field.textWidth() + 2 * TextField::gutter) * field.scaleX, room));
}

}
