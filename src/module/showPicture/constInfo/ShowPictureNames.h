#pragma once

namespace game {

namespace ShowPictureCommandName {
constexpr auto showPicture = "cmdshowPicture";
}

namespace ShowPictureProxyName {
constexpr auto proxyShowList = "proxyshowlist";
}

/** The values of `logicName` in the module's notice. */
namespace ETShowPicture {
constexpr auto Start = "Start"; // with a ShowPicItem as `item`
// With `data`: the acts, and the button's name.
constexpr auto ButClick = "butclick";
constexpr auto Close = "close";
}

}
