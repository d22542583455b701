#include "server/Replies.h"

namespace sandbox {

namespace {

/** Where the chat server listens, and what the way there wants to hear first. */
std::string describeChat(World& world, const Value&)
{
    const auto port = std::to_string(world.chatPort);
    return "<chat><domain>127.0.0.1</domain><port>" + port + "</port><hgwhead>forward\\r\\nHost: 127.0.0.1:" + port
        + "\\r\\n\\r\\n</hgwhead></chat>";
}

const Replies chatroom { {}, { { "chat.xml", &describeChat } } };

}

}
