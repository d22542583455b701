#pragma once

namespace game {

/** The account module's notice, and the values of its `type`. */
namespace UserAccountEventType {
constexpr auto UserAccountOrder = "UserAccountOrder";
constexpr auto Close = "close";
constexpr auto HIDEME = "hideme";
constexpr auto LOGIN = "login"; // with uid, account, password and savepwd
constexpr auto LOGIN2 = "login2"; // the same, at the server that is selected now
constexpr auto ShOWREGISTER = "showregister"; // the answer to a warning: play on as a guest, or register
constexpr auto LoadServerList = "loadserverlist";
constexpr auto RefreshServerList = "refreshserverlist"; // the chosen server can't be reached
constexpr auto StartCheckNewPlayer = "StartCheckNewPlayer";
constexpr auto GETUSERDATA = "getUserData"; // with uidArr; the answer goes to the notice eventname of modulename
constexpr auto RememberGuide = "rememberguide"; // with movieName

// Further notices of the module.
constexpr auto SelectUID = "selectUID"; // the server's answer to a login
constexpr auto GETUSERDATAOK = "getUserDataOK"; // a list of players
}

namespace UserAccountProxyName {
constexpr auto UserAccount = "ProxyMainUi";
}

}
