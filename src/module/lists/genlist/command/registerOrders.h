#pragma once

namespace game {

/** Names the commands and proxies that carry out orders to the class table. */
void registerOrders();

}
