#pragma once

namespace game {

namespace SystemSetCommandName {
constexpr auto systemset = "systemset";
}

/** The values of `type` in the module's notice. */
namespace SystemSetEventType {
constexpr auto Order_close = "close";
}

}
