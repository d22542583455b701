/*
 * Serves chat over TCP on the local machine, with one loop that waits for all sockets at once.
 * Bytes from a guest pass through `read` and `take`, which strips the gateway header and cuts them
 * into frames, to `answer`, which picks the handler by the frame's code. The handlers share the
 * list of guests and write to it through `send`. A guest whose connection fails is only marked
 * with `hasLeft`; `run` closes and removes him at the end of the round, so loops over the list
 * stay valid while messages go out.
 */
#include "ChatServer.h"

#include "WorldTime.h"

#include "runtime/data/ByteArray.h"
#include "services/Split.h"
#include "services/Stream.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace sandbox {

using namespace game;

namespace {

constexpr int ok = 0, refused = 1, isOffline = 6;

/** Each text is terminated by a zero byte. */
std::string joined(std::initializer_list<std::string> texts)
{
    std::string payload;
    for (const auto& text : texts)
        payload += text + '\0';
    return payload;
}

}

ChatServer::ChatServer(int port, GuildFinder findGuild)
    : findGuild(std::move(findGuild))
    , listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0))
{
    sockaddr_in address {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(port);
    const int yes = 1; // the connections of the last run may still linger
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    if (bind(listener, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0 || listen(listener, 20) != 0)
        throw Error("the chat's port " + std::to_string(port) + " is taken, perhaps by another sandbox");
}

// Asks the socket instead of remembering the constructor's argument, since for port 0 the system
// picks the number.
int ChatServer::port() const
{
    sockaddr_in address {};
    socklen_t size = sizeof address;
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    return ntohs(address.sin_port);
}

// Doesn't return. Each round builds the poll list anew, because guests come and go between rounds.
void ChatServer::run()
{
    for (;;) {
        std::vector<pollfd> sockets { { listener, POLLIN, 0 } };
        for (const auto& guest : guests)
            sockets.push_back({ guest.socket, POLLIN, 0 });
        poll(sockets.data(), sockets.size(), -1);
        // Entry 0 is the listener and the guests follow in list order, so the iterator must
        // advance for every guest, even one without events. Errors and hang-ups count as events
        // too, and `recv` then reveals them.
        auto index = sockets.begin() + 1;
        for (auto& guest : guests)
            if (index++->revents)
                read(guest);
        // Accepted only after the loop above, as a new guest has no entry in this round's poll
        // list.
        if (sockets.front().revents)
            accept();
        guests.remove_if([](const Guest& guest) { return guest.hasLeft && ::close(guest.socket) == 0; });
    }
}

void ChatServer::accept()
{
    const int socket = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC);
    if (socket >= 0)
        guests.push_back({ socket });
}

// Takes at most 65536 bytes a round; what remains in the socket wakes the next poll. A size of 0
// means that the client has closed the connection.
void ChatServer::read(Guest& guest)
{
    std::string bytes(1 << 16, '\0');
    const auto size = recv(guest.socket, bytes.data(), bytes.size(), MSG_DONTWAIT);
    if (size <= 0)
        guest.hasLeft = true;
    else
        take(guest, std::string_view(bytes).substr(0, size));
}

void ChatServer::take(Guest& guest, std::string_view bytes)
{
    if (!guest.hasPassedGateway) {
        constexpr std::string_view end = "\r\n\r\n";
        // The header may arrive in pieces, so it is collected until its blank line is found. A
        // client that connects directly starts with a frame, which the first byte shows. More than
        // 1000 bytes without either end the connection.
        guest.greeting += bytes;
        const auto found = guest.greeting.find(end);
        const bool isFrame = guest.greeting.front() == ChatFrame::PACKAGEFLAG_WUP;
        guest.hasPassedGateway = isFrame || found != std::string::npos;
        guest.hasLeft = !guest.hasPassedGateway && guest.greeting.size() > 1000;
        if (!guest.hasPassedGateway)
            return;
        // Bytes behind the header already belong to the first frames and must not be lost.
        guest.reader.add(std::string_view(guest.greeting).substr(isFrame ? 0 : found + end.size()));
    } else {
        guest.reader.add(bytes);
    }
    while (const auto frame = guest.reader.next())
        answer(guest, *frame);
}

void ChatServer::answer(Guest& guest, const ChatFrame& frame)
{
    auto texts = BaseFun::split(frame.payload, '\0');
    // Guarantees three texts, so that the handlers can index them; those the client left out are
    // empty.
    texts.resize(std::max<std::size_t>(texts.size(), 3));
    if (frame.code == Stream::PACKAGECODE_LOGIN) {
        logIn(guest, texts);
        return;
    }
    // Before a successful login, all other frames are ignored without an answer.
    if (guest.uid.empty())
        return;
    switch (frame.code) {
    case Stream::PACKAGECODE_WORLD:
        talk(guest, texts[0]);
        break;
    case Stream::PACKAGECODE_GROUP:
        talkToGuild(guest, texts[0]);
        break;
    case Stream::PACKAGECODE_PERSON:
        whisper(guest, texts[0], texts[1]);
        break;
    case Stream::PACKAGECODE_SETVIPS:
        // This payload is a raw byte, not text. The cast keeps levels above 127 from turning
        // negative where char is signed.
        guest.vipLevel = frame.payload.empty() ? 0 : static_cast<std::uint8_t>(frame.payload.front());
        sendResult(guest, Stream::PACKAGECODE_SETVIPR, ok);
        break;
    }
}

void ChatServer::logIn(Guest& guest, const std::vector<std::string>& texts)
{
    guest.group = texts[0];
    guest.uid = texts[1];
    guest.name = texts[2];
    sendResult(guest, Stream::PACKAGECODE_LOGINR, guest.uid.empty() ? refused : ok);
}

void ChatServer::talk(Guest& guest, const std::string& text)
{
    sendResult(guest, Stream::PACKAGECODE_WORLDR, ok);
    // The sender is among the receivers and gets his own message this way. His VIP level travels
    // in the top byte of the frame's id: level 3 gives 0x03000000.
    for (auto& other : guests)
        if (!other.uid.empty())
            send(other, Stream::PACKAGECODE_WORLDC, joined({ guest.uid, guest.name, text }), guest.vipLevel << 24);
}

void ChatServer::talkToGuild(Guest& guest, const std::string& text)
{
    // The guild is looked up for every message, so a change that `findGuild` reports takes effect
    // without a new login. Empty and "-1" both mean no guild.
    const auto guild = guildOf(guest);
    const bool isMember = !guild.empty() && guild != "-1";
    sendResult(guest, Stream::PACKAGECODE_GROUPR, isMember ? ok : refused);
    for (auto& other : guests)
        if (isMember && guildOf(other) == guild)
            send(other, Stream::PACKAGECODE_GROUPC, joined({ guest.uid, guest.name, text }), guest.vipLevel << 24);
}

void ChatServer::whisper(Guest& guest, const std::string& target, const std::string& text)
{
    const auto isTarget = [&](const Guest& other) { return !other.hasLeft && other.uid == target; };
    const auto found = std::find_if(guests.begin(), guests.end(), isTarget);
    sendResult(guest, Stream::PACKAGECODE_PERSONR, found == guests.end() ? isOffline : ok);
    if (found == guests.end())
        return;
    const auto payload = joined({ guest.uid, guest.name, found->uid, found->name, text });
    // The sender's level fills the top byte and the receiver's the next: levels 3 and 5 give
    // 0x03050000.
    const int levels = guest.vipLevel << 24 | found->vipLevel << 16;
    send(*found, Stream::PACKAGECODE_PERSONC, payload, levels);
    // The sender gets a copy too, unless he wrote to himself and already has it.
    if (&*found != &guest)
        send(guest, Stream::PACKAGECODE_PERSONC, payload, levels);
}

void ChatServer::send(Guest& guest, int code, const std::string& payload, int id)
{
    const auto bytes = ChatFrame { id, static_cast<std::int32_t>(now()), code, payload }.toBytes();
    // Without MSG_NOSIGNAL, writing to a closed connection could kill the process with SIGPIPE.
    // The unsent rest of a frame isn't kept, so a partial send also costs the guest his
    // connection.
    const auto sent = ::send(guest.socket, bytes.data(), bytes.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
    if (sent != static_cast<ssize_t>(bytes.size())) // drop a client that doesn't read, instead of blocking
        guest.hasLeft = true;
}

void ChatServer::sendResult(Guest& guest, int code, int result)
{
    ByteArray payload;
    payload.writeInt(result);
    send(guest, code, payload.bytes);
}

}
