#include "app/BusinessType.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

/** The chat server's address, and the gateway header that the client must send first. */
std::string describeChat(World& world, const Value&)
{
    const auto port = std::to_string(world.chatPort);
    return "<chat><domain>127.0.0.1</domain><port>" + port + "</port><hgwhead>forward\\r\\nHost: 127.0.0.1:" + port
        + "\\r\\n\\r\\n</hgwhead></chat>";
}

void countLoginDays(Call& call)
{
    constexpr auto last = "server.lastLogin", days = "0.analytics.continuousLogin";
    auto& lord = call.lord;
    const auto daysSince = now() / day - secondsOf(lord[last]) / day;
    if (daysSince == 0)
        return;
    lord.set(days, daysSince == 1 ? lord[days].toInt() + 1 : 1);
    lord.set(last, now());
}
const OnHeartbeat loginDays { &countLoginDays };

/** Adds a link to the guilds to the day's greeting. */
void greet(Call& call)
{
    const std::string words = call.lord["0.group.groupID"] ? "去帮派看看" : "寻找一个帮派";
    call.isPlain = true;
    call.reply.set("topGroup", record({ { "flag", "group" } }));
    call.reply.set(
        "showInfo", "<a href='event:group|'><font color='#24ff00' size='22'><u>" + words + "</u></font></a>");
}

const Replies chatroom { { { game::BusinessType::continueslyLoad, &greet } }, { { "chat.xml", &describeChat } } };

}

}
