#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** With exactly so many decimals: "12.0". */
inline std::string withDecimals(double number, int decimals)
{
    char text[48];
    std::snprintf(text, sizeof text, "%.*f", decimals, number);
    return text;
}

/** With at most one decimal: "12", "12.6". */
inline std::string shortFigure(double number) { return Value(std::round(number * 10) / 10).toText(); }

/** A colour as markup writes it: "#FFEA97". */
inline std::string getRGBStr(std::uint32_t color)
{
    char text[12];
    std::snprintf(text, sizeof text, "#%06X", color & 0xFFFFFF);
    return text;
}

}
