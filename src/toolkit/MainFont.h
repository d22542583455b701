#pragma once

#include "app/ConstInfo.h"
#include "runtime/text/TextFormat.h"

/** Texts in the main typeface. */
namespace game {

inline TextFormat mainFormat(double size, std::uint32_t color = 0xFFFFFF)
{
    return { .font = ConstInfo::font_changchengzhonglishu.fontName, .size = size, .color = color };
}

/** A piece of markup. The colour is written as "#ffff00". */
inline std::string mainMarkup(const std::string& text, int size, const std::string& color)
{
    const std::string face = ConstInfo::font_changchengzhonglishu.fontName;
    return "<font face='" + face + "' size='" + std::to_string(size) + "' color='" + color + "'>" + text + "</font>";
}

}
