#pragma once

namespace game {

namespace SystemSetCommandName {
constexpr auto systemset = "systemset";
}

/** What the settings' notice may bring as its type. */
namespace SystemSetEventType {
constexpr auto Order_close = "close";
}

}
