#pragma once

namespace game {

/** The module's notice, and the values of its "type". */
namespace ExampleEventType {
constexpr auto ExampleOrder = "ExampleOrder";
constexpr auto ExampleClose = "ExampleClose"; // close the screen
constexpr auto ExampleNet = "ExampleNet"; // ask the server
}

namespace ExampleProxyName {
constexpr auto Example = "Example";
}

}
