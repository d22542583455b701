#include "command/registerOrders.h"

namespace game::classesOf {

void genlist() { registerOrders(); }

}
