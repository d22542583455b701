/*
 * Talks to the chat server in frames over one socket. Init fetches a configuration that names the
 * server; its arrival opens the connection, and a successful connection writes the gateway head
 * and logs in. Incoming bytes become frames, which a table of message layouts turns into events
 * for the listeners. Outgoing calls build a payload and end in send, which also starts
 * reconnecting when the socket is down. The server's place, the frame counter and the reconnect
 * delay are shared by these paths.
 */
#include "Stream.h"

#include "StreamEvent.h"

#include "runtime/core/Log.h"
#include "runtime/data/Unicode.h"
#include "runtime/data/Xml.h"

namespace game {

namespace {

// Set in the frame number of each login after the first since Init.
constexpr std::uint32_t topBit = 1u << 31;
constexpr int mostAttempts = 4; // in one series
constexpr std::size_t largestConfiguration = 65536; // bytes; a real one has a few hundred

enum class Kind { text, number, byte, real };

struct Part {
    const char* name; // none for a message that is one value
    Kind kind = Kind::text;
};

/** A message of the server, and the event that the client makes of it. */
struct Message {
    const char* event;
    std::vector<Part> parts;
    // When set, a missing part is stored as null instead of the whole message being dropped.
    bool mayLackTexts = false;
};

const std::map<int, Message>& messages()
{
    // Layouts shared by several codes. The nameless part in the first makes the event's data a
    // bare number instead of a record.
    static const std::vector<Part> result { { nullptr, Kind::number } }, player { { "playerID" } },
        said { { "uid" }, { "name" }, { "msg" } },
        whispered { { "suid" }, { "sname" }, { "tuid" }, { "tname" }, { "msg" } };
    static const std::map<int, Message> table {
        { Stream::PACKAGECODE_LOGINR, { StreamEvent::LOGINRESPONSE, result } },
        { Stream::PACKAGECODE_WORLDC, { StreamEvent::WORLDCHANNEL, said } },
        { Stream::PACKAGECODE_GROUPC, { StreamEvent::GROUPCHANNEL, said, true } },
        { Stream::PACKAGECODE_PERSONC, { StreamEvent::PERSONCHANNEL, whispered, true } },
        { Stream::PACKAGECODE_WORLDR, { StreamEvent::WORLDRESPONSE, result } },
        { Stream::PACKAGECODE_GROUPR, { StreamEvent::GROUPRESPONSE, result } },
        { Stream::PACKAGECODE_PERSONR, { StreamEvent::PERSONRESPONSE, result } },
        { Stream::PACKAGECODE_WORLDCMDC, { StreamEvent::WORLDCHANNELCMD, said } },
        { Stream::PACKAGECODE_GROUPCMDC, { StreamEvent::GROUPCHANNELCMD, said, true } },
        { Stream::PACKAGECODE_PERSONCMDC, { StreamEvent::PERSONCHANNELCMD, whispered, true } },
        { Stream::PACKAGECODE_WORLDCMDR, { StreamEvent::WORLDRESPONSE, result } },
        { Stream::PACKAGECODE_GROUPCMDR, { StreamEvent::GROUPRESPONSE, result } },
        { Stream::PACKAGECODE_PERSONCMDR, { StreamEvent::PERSONRESPONSE, result } },
        { Stream::PACKAGECODE_RELOGIN, { StreamEvent::RELOGIN, result } },
        { Stream::PACKAGECODE_ENTERGROUPC, { StreamEvent::ENTER_GROUP, player } },
        { Stream::PACKAGECODE_LEAVEGROUPC, { StreamEvent::LEAVE_GROUP, player } },
        { Stream::PACKAGECODE_DELPLAYERC, { StreamEvent::MAP_DELPLAYER, player } },
        { Stream::PACKAGECODE_BODYCHANGEC, { StreamEvent::MAP_BODYCHANGE, { { "playerID" }, { "bodyID" } } } },
        { Stream::PACKAGECODE_LEVELCHANGEC,
            { StreamEvent::MAP_LEVELCHANGE, { { "playerID" }, { "level", Kind::byte } } } },
        { Stream::PACKAGECODE_SPEEDCHANGEC,
            { StreamEvent::MAP_SPEEDCHANGE, { { "playerID" }, { "speed", Kind::real } } } },
        { Stream::PACKAGECODE_PLAYACTIONC,
            { StreamEvent::MAP_PLAYACTION, { { "playerID" }, { "actionID" }, { "angle", Kind::real } } } },
        { Stream::PACKAGECODE_MOVEC,
            { StreamEvent::MAP_MOVE,
                { { "playerID" }, { "posX", Kind::real }, { "posY", Kind::real }, { "posZ", Kind::real },
                    { "targetX", Kind::real }, { "targetY", Kind::real }, { "targetZ", Kind::real } } } },
        { Stream::PACKAGECODE_ADDPLAYERC,
            { StreamEvent::MAP_ADDPLAER,
                { { "playerID" }, { "playerName" }, { "level", Kind::byte }, { "bodyID" }, { "posX", Kind::real },
                    { "posY", Kind::real }, { "posZ", Kind::real }, { "targetX", Kind::real },
                    { "targetY", Kind::real }, { "targetZ", Kind::real }, { "speed", Kind::real }, { "actionID" },
                    { "angle", Kind::real }, { "groupID" } } } },
    };
    return table;
}

/** Null when the text has no terminating zero. */
Value readText(ByteArray& payload)
{
    const auto end = payload.bytes.find('\0', payload.position);
    if (end == std::string::npos)
        return nullptr;
    const auto text = payload.readUTFBytes(end - payload.position);
    // Steps over the zero, so the next part starts right behind it. An unterminated text leaves
    // the position alone, so texts after it come out null too.
    payload.readByte();
    return validText(text);
}

Value readPart(ByteArray& payload, Kind kind)
{
    switch (kind) {
    case Kind::text:
        return readText(payload);
    case Kind::number:
        return payload.readInt();
    case Kind::byte:
        return payload.readUnsignedByte();
    case Kind::real:
        return payload.readFloat();
    }
    return {};
}

/** Absent when a required field is missing. */
Value readMessage(const Message& message, const std::string& bytes)
{
    ByteArray payload(bytes);
    const auto data = record();
    for (const auto& [name, kind] : message.parts) {
        const auto part = readPart(payload, kind);
        const bool isMissing = payload.isOverrun() || part.kind() == Value::Kind::null;
        if (isMissing && !message.mayLackTexts)
            return {};
        // A nameless part is the whole message, so no record is returned.
        if (!name)
            return part;
        data.set(name, part);
    }
    return data;
}

/** A text ends with a zero, so it can't hold one. */
std::string textBytes(const std::string& text) { return text.substr(0, text.find('\0')) + '\0'; }

std::string floatBytes(std::initializer_list<double> numbers)
{
    ByteArray bytes;
    for (const double number : numbers)
        bytes.writeFloat(number);
    return bytes.bytes;
}

/** Five bytes derived from the account, by which the server recognises a client. */
std::string sessionBytes(const std::string& uid, const std::string& name)
{
    const auto account = textBytes(uid) + textBytes(name);
    std::string session;
    // The name must not be empty; logIn checks that before calling.
    auto value = static_cast<std::uint8_t>(name.front());
    for (int count = 0; count < 5; ++count) {
        // Each byte picks the next one. With uid "7" and name "A" the account has 4 bytes: '7', 0,
        // 'A', 0. 'A' is 65, and 65 % 4 = 1 picks 0; 0 picks '7', which is 55; 55 % 4 = 3 picks 0
        // again. The result is 0, '7', 0, '7', 0.
        value = static_cast<std::uint8_t>(account[value % account.size()]);
        session += static_cast<char>(value);
    }
    return session;
}

/** Configurations write a line break as a four-character escape. */
std::string withLineBreaks(std::string text)
{
    constexpr std::string_view written = "\\r\\n";
    // The search can resume at the same place, because the replacement holds no backslash and
    // can't match again.
    for (auto found = text.find(written); found != text.npos; found = text.find(written, found))
        text.replace(found, written.size(), "\r\n");
    return text;
}

}

// The socket object outlives single connections, so its handlers are added just once, here.
Stream::Stream()
{
    socket.onConnect.add(handler(this, &Stream::onConnect));
    socket.onData.add(handler(this, &Stream::onData));
    socket.onClose.add(handler(this, &Stream::onClose));
    socket.onFail.add(handler(this, &Stream::onFail));
}

void Stream::Init(const Value& account)
{
    // Ends the previous session first, so its timers and transfer can't act on the new account.
    Release();
    isFirstLogin = true;
    isReconnectOff = false;
    vipLevel = account["vipLevel"].toInt();
    // Login is 0 because no server is known yet; onConnect logs in later.
    ResetAccount(account["uid"].toText(), account["name"].toText(), account["groupID"].toText(), 0);
    loadConfiguration(account["configURL"].toText());
}

/** Read again while there is no connection: the chat may be down when the player logs in, and may move later. */
void Stream::loadConfiguration(const std::string& address)
{
    // Scheduled before the checks below, so the three-minute cycle goes on even when this round
    // has nothing to fetch.
    app().clock.after(SOCKETHEARTTIME, handler(this, &Stream::loadConfiguration, address));
    if (socket.isConnected() || isReconnectOff)
        return;
    if (configuration)
        configuration->cancel();
    // The random number makes each address different, so a cache doesn't answer with an old copy.
    const auto url = address + '?' + Value(app().random.fraction()).toText();
    configuration = Http::getInstance().send({ .url = url, .limit = largestConfiguration });
    configuration->onDone.add(handler(this, &Stream::onConfiguration));
}

void Stream::Release()
{
    stopReconnecting();
    app().clock.stop(handler(this, &Stream::sendHeartbeat));
    app().clock.stop(handler(this, &Stream::loadConfiguration, ""));
    socket.close();
    reader.clear();
    // Without a server, send returns 0 and startReconnecting does nothing, so a call after Release
    // can't revive the connection.
    server = {};
    if (configuration)
        configuration->cancel();
    configuration = nullptr;
}

int Stream::ResetAccount(const std::string& userID, const std::string& userName, const std::string& group, int login)
{
    uid = userID;
    name = userName;
    groupID = group;
    // Returns 1 without sending anything when login is 0.
    return login ? logIn() : 1;
}

void Stream::onConfiguration()
{
    const auto xml = readXml(configuration->body);
    configuration = nullptr;
    const auto domain = xml["domain"].text; // a network that wants a login first answers with a page of its own
    if (domain.empty() || socket.isConnected() || isReconnectOff) // it may come after a reconnect
        return;
    // Must be set before connect, which reads the address from it.
    server = { domain, Value(xml["port"].text).toInt(), withLineBreaks(xml["hgwhead"].text) };
    frameCounter = 0;
    connect();
    app().clock.every(SOCKETHEARTTIME, handler(this, &Stream::sendHeartbeat));
}

void Stream::connect() { socket.connect(server->domain, server->port); }

void Stream::onConnect()
{
    stopReconnecting();
    reader.clear(); // half a frame of the last connection would spoil this one
    // The gateway head has to go out ahead of the login frame.
    socket.write(server->gatewayHead);
    logIn();
}

void Stream::onData()
{
    reader.add(socket.input->readBytes());
    // One read may bring several frames or only part of one, so frames are taken until the reader
    // has no complete one left.
    while (const auto frame = reader.next())
        attempt([&] { take(*frame); }); // an exception in a listener must not hold up the following frames
}

void Stream::onClose()
{
    // Listeners hear of the loss first; attempt keeps an exception there from preventing the
    // reconnect.
    attempt([&] { dispatchEvent(StreamEvent(StreamEvent::CONNECTCLOSE)); });
    startReconnecting();
}

void Stream::onFail(const std::string& reason)
{
    logLine("chat server: " + reason);
    // A zero delay means the failure happened outside a series, as with the first connection, so a
    // series starts now. Within a series the same delay is used again until four attempts have
    // failed; stopping then resets it to 0, which lets a later failure or send begin a new series.
    if (reconnectDelay == 0)
        startReconnecting();
    else if (attempts < mostAttempts)
        app().clock.after(reconnectDelay, handler(this, &Stream::reconnect));
    else
        stopReconnecting();
}

void Stream::startReconnecting()
{
    if (reconnectDelay > 0 || isReconnectOff || !server)
        return;
    // From 10 up to just under 20 seconds, so clients that lost the server together don't all
    // return at once.
    reconnectDelay = 10000 + app().random.below(10000);
    attempts = 0;
    app().clock.after(reconnectDelay, handler(this, &Stream::reconnect));
}

void Stream::reconnect()
{
    // The server may have forbidden reconnecting while the timer was running.
    if (isReconnectOff)
        return;
    ++attempts;
    connect();
}

void Stream::stopReconnecting()
{
    app().clock.stop(handler(this, &Stream::reconnect));
    reconnectDelay = 0;
}

void Stream::take(const ChatFrame& frame)
{
    const auto message = messages().find(frame.code);
    if (message == messages().end())
        return;
    const auto data = readMessage(message->second, frame.payload);
    // Incomplete messages are dropped without an event.
    if (data.isAbsent())
        return;
    // A negative number ends reconnecting and configuration fetches until the next Init. It is set
    // before the event goes out, so listeners already act under it.
    if (frame.code == PACKAGECODE_RELOGIN && data.toInt() < 0)
        isReconnectOff = true;
    // The frame's time is in seconds. Multiplying by a double avoids overflow: 1,700,000,000
    // seconds make 1.7e12 milliseconds, too many for 32 bits.
    dispatchEvent(StreamEvent(message->second.event, frame.time * 1000.0, frame.id, frame.code, data));
}

int Stream::logIn()
{
    if (!server || uid.empty() || name.empty())
        return 0;
    // After a new configuration the counter is 0, so the first login is number 1 and leaves the
    // counter at 2. If nothing counted is sent in between, the next login is 3 with the top bit
    // set.
    const auto id = ++frameCounter | (isFirstLogin ? 0 : topBit);
    ++frameCounter;
    isFirstLogin = false;
    return send(PACKAGECODE_LOGIN,
        textBytes(groupID) + textBytes(uid) + textBytes(name) + textBytes("") + sessionBytes(uid, name) + '\0',
        static_cast<int>(id));
}

void Stream::sendHeartbeat() { sendCounted(PACKAGECODE_HEART); }

int Stream::SocketMessage(const std::string& text, int code, const std::string& targetID)
{
    const bool isPrivate = code == PACKAGECODE_PERSON;
    if (text.empty() || (isPrivate && targetID.empty()))
        return 0;
    // A private message carries its addressee in front of the text.
    return sendCounted(code, (isPrivate ? textBytes(targetID) : "") + textBytes(text));
}

// The braces make a one-byte payload, even for level 0; only the lowest 8 bits of the level are
// sent.
int Stream::SetUserVip(int level) { return sendCounted(PACKAGECODE_SETVIPS, { static_cast<char>(level) }); }

int Stream::EnterGroup(const std::string& group) { return send(PACKAGECODE_ENTERGROUP, textBytes(group)); }
int Stream::LeaveGroup() { return send(PACKAGECODE_LEAVEGROUP); }

int Stream::MapSendMove(double x, double y, double z, double targetX, double targetY, double targetZ)
{
    // The order matches the coordinates that PACKAGECODE_MOVEC brings to other clients after the
    // playerID.
    return send(PACKAGECODE_MOVE, floatBytes({ x, y, z, targetX, targetY, targetZ }));
}

int Stream::MapSendBodyChange(const std::string& body) { return send(PACKAGECODE_BODYCHANGE, textBytes(body)); }

int Stream::MapSendAddPlayer(
    const std::string& text, double x, double y, double z, double targetX, double targetY, double targetZ)
{
    return send(PACKAGECODE_ADDPLAYER, textBytes(text) + floatBytes({ x, y, z, targetX, targetY, targetZ }));
}

int Stream::MapSendDelPlayer() { return send(PACKAGECODE_DELPLAYER); }
int Stream::MapSendLevelChange(int level) { return send(PACKAGECODE_LEVELCHANGE, { static_cast<char>(level) }); }

int Stream::MapSendPlayAction(const std::string& action, double angle)
{
    return send(PACKAGECODE_PLAYACTION, textBytes(action) + floatBytes({ angle }));
}

int Stream::MapSendSpeedChange(double speed) { return send(PACKAGECODE_SPEEDCHANGE, floatBytes({ speed })); }

int Stream::sendCounted(int code, const std::string& payload)
{
    // The number is used up even if send then fails. Messages that call send directly go out with
    // number 0 and leave the counter alone.
    return server ? send(code, payload, static_cast<int>(frameCounter++)) : 0;
}

int Stream::send(int code, const std::string& payload, int id)
{
    if (!server)
        return 0;
    const auto seconds = static_cast<std::int32_t>(app().clock.date().time / 1000);
    const auto frame = ChatFrame { id, seconds, code, payload }.toBytes();
    // An empty result means that the frame couldn't be built, so nothing is written.
    if (frame.empty())
        return 0;
    // The message is not queued: the caller gets 0 and has to send it again once connected. A
    // heartbeat takes this path too, so it can restart a series that has given up.
    if (!socket.isConnected()) {
        startReconnecting();
        return 0;
    }
    socket.write(frame);
    // Means only that the frame was handed to the socket; the server's verdict arrives later as a
    // response event.
    return 1;
}

}
