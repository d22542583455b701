#pragma once

#include "runtime/core/Object.h"

namespace rt {
class Picture;
}

namespace sandbox {

/**
 * A galloping rider on a field of 100 x 100. Headings: 1 toward us, 2 toward us and to the right, 3 to the right, 4
 * away and to the right, 5 away. The phase runs from 0 to 1 in a leap.
 */
rt::Ref<rt::Picture> paintHorse(int heading, double phase);

}
