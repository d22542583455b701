#include "ChatRoom.h"

namespace game {

void ChatRoom::OnRecieve() { }
void ChatRoom::SetFilterKeys(const std::string&) { }
void ChatRoom::ReleaseAll() { }

}
