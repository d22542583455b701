#pragma once

#include "Pen.h"

namespace rt::art {

/** The shape of a hipped roof with upturned eaves. The foot is the middle of its lower edge. */
Pen& roofShape(Pen& pen, Point foot, double width, double height);

}
