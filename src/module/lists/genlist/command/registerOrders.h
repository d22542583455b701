#pragma once

namespace game {

/** Adds the commands and proxies that carry out orders to the class table. */
void registerOrders();

}
