#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Geometry.h"

#include <optional>

namespace game::StringUtils {

inline bool isNotEmpty(std::string_view text) { return !text.empty(); }

/**
 * A copy of the defaults, overwritten by the comma-separated parts of a text: as Booleans and texts, or as the
 * conversion returns them.
 */
Value fillArray(
    const Value& defaults, const std::string& parts, const std::function<Value(const std::string&)>& conversion = {});

/** Its position and size, separated by commas; empty for none. */
std::string rectToString(const std::optional<Rectangle>& rectangle);

// Both take milliseconds since 1970.
/** How long ago that was by the server's clock, in the largest whole unit. */
std::string strToDate(double time);
std::string timeToDate(double time);

/** Chinese numerals up to 99, digits from there on. */
std::string numToBig(int number);

}
