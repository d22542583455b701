#pragma once

#include "Pen.h"

#include <string_view>

namespace rt::art {

/** Draws one of the small pictures that stand for a thing: a coin, a scroll, crossed swords. Unknown names draw none.
 */
void drawEmblem(Pen& pen, std::string_view name, const Rectangle& area);

}
