#pragma once

#include "app/ConstInfo.h"
#include "runtime/text/TextFormat.h"

#include <algorithm>

/** Texts in the main typeface. */
namespace game {

inline TextFormat mainFormat(double size, std::uint32_t color = 0xFFFFFF)
{
    return { .font = ConstInfo::font_changchengzhonglishu.fontName, .size = size, .color = color };
}

/** For a number in a fixed width: it is drawn smaller if it has more digits than fit there at this size. */
inline TextFormat digitsFormat(const std::string& digits, double size, std::size_t roomForDigits)
{
    return mainFormat(size * roomForDigits / std::max(digits.size(), roomForDigits));
}

/** A piece of markup. The colour is written as "#ffff00". */
inline std::string mainMarkup(const std::string& text, int size, const std::string& color)
{
    const std::string face = ConstInfo::font_changchengzhonglishu.fontName;
    return "<font face='" + face + "' size='" + std::to_string(size) + "' color='" + color + "'>" + text + "</font>";
}

}
