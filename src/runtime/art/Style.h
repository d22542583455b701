#pragma once

#include "Pen.h"
#include "runtime/data/Value.h"

#include <string_view>

/** The shared elements of the game's art: lacquered wood, bronze edges, gold lines, brush writing. */
namespace rt::art {

inline constexpr Color ink = Color::of(0x120A08);
inline constexpr Color ebony = Color::of(0x321C16);
inline constexpr Color bronze = Color::of(0xA87638);
inline constexpr Color gold = Color::of(0xEBC36B);
inline constexpr Color paleGold = Color::of(0xFFE9B0);
inline constexpr Color paper = Color::of(0xE9DAB6);

inline constexpr Color vermilion = Color::of(0x98281A);
inline constexpr Color cinnabar = Color::of(0xB93A24);
inline constexpr Color amber = Color::of(0xB8842E);

inline Rectangle within(const Rectangle& area, double inset)
{
    return { area.x + inset, area.y + inset, area.width - 2 * inset, area.height - 2 * inset };
}
inline Point middle(const Rectangle& area) { return { area.x + area.width / 2, area.y + area.height / 2 }; }

/** By its name in the palette or as hex digits; `otherwise` when the value is neither. */
Color colorOf(const Value& value, const Color& otherwise);

/** A gradient for metal or lacquer that is lit from the upper left. */
Shade sheen(const Rectangle& area, const Color& color);
/** Bright above, dark below. */
Shade upright(const Rectangle& area, const Color& color, double above = 1.3, double below = 0.6);

// These work on the pen's current shape. A unit is a pixel at the art's natural size.
void lacquer(Pen& pen, const Color& color, double unit);
void metalEdge(Pen& pen, double width, const Color& metal = bronze);
void goldLine(Pen& pen, double width, double alpha = 1);
void sunken(Pen& pen, const Color& ground, double unit);

/** A meander ornament in each corner, with lines that run out along the edges. */
void fretCorners(Pen& pen, const Rectangle& area, double size, double alpha = 1);
/** A rolled cloud that trails off to the right, or to the left when it is mirrored. */
void cloudScroll(Pen& pen, Point at, double size, bool mirrored);

inline constexpr const char* brushFont = "KouzanBrushFont, LXGW WenKai"; // has traditional characters only
inline constexpr const char* clearFont = "LXGW WenKai Bold";
/** Brush writing in gold. */
void brushWriting(Pen& pen, std::string_view text, const Rectangle& area);
/** Small words that must be read at a glance. */
void clearWriting(Pen& pen, std::string_view text, const Rectangle& area);

}
