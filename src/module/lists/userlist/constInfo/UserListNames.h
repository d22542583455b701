#pragma once

namespace game {

constexpr auto UserListCommandName = "userlist";

/** What the notice of the list of players may bring as its type. */
namespace ETUserList {
constexpr auto Start = "start"; // with an item, a UserListItem
}

}
