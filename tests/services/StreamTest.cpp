/*
 * Tests the chat connection, mostly against a peer that the test plays byte by byte, and once
 * against the sandbox's server. Stream loads a configuration, connects, sends the greeting named
 * there and logs in; from then on frames go both ways and arrive at the listeners as events. Ears
 * turns these events into texts that the tests compare. The app's clock drives heartbeats and new
 * attempts, while bytes on the socket need real time, so tests step the clock for the one and poll
 * for the other.
 */
#include "GameTest.h"
#include "Mutation.h"

#include "services/Stream.h"
#include "services/StreamEvent.h"
#include "support/Sandbox.h"
#include "support/TestPeer.h"
#include "support/TestServer.h"
#include "support/Waiting.h"

namespace game {
namespace {

using namespace std::string_literals;

/** Records the chat connection's notices. */
class Ears final : public Object {
public:
    // Notes the type, followed by the data as JSON if there is any: a response reads
    // "worldresponse 4", a loss just "connectclose". The failure comes after the notes, so a
    // broken listener still shows what reached it.
    void hear(Event& event)
    {
        const auto& told = dynamic_cast<StreamEvent&>(event);
        heard.push_back(told.type + (told.data.isAbsent() ? "" : " " + writeJson(told.data)));
        times.push_back(told.timestamp);
        ids.push_back(told.packageID);
        if (isBroken)
            throw Error("a listener fails");
    }

    std::vector<std::string> heard;
    std::vector<double> times;
    std::vector<int> ids;
    bool isBroken = false;
};

class ChatConnection : public GameTest {
protected:
    ChatConnection()
    {
        for (const auto* type : { StreamEvent::WORLDCHANNEL, StreamEvent::GROUPCHANNEL, StreamEvent::PERSONCHANNEL,
                 StreamEvent::WORLDCHANNELCMD, StreamEvent::WORLDRESPONSE, StreamEvent::GROUPRESPONSE,
                 StreamEvent::PERSONRESPONSE, StreamEvent::LOGINRESPONSE, StreamEvent::CONNECTCLOSE,
                 StreamEvent::RELOGIN, StreamEvent::MAP_MOVE, StreamEvent::MAP_LEVELCHANGE, StreamEvent::LEAVE_GROUP })
            stream.addEventListener(type, handler(ears.get(), &Ears::hear));
        app.outside.patience = 0; // don't wait for replies: a chat server sends at any time
    }

    // Waits for at least this many notices since the last call of heard(); there may be more.
    bool hears(std::size_t count)
    {
        return comes([&] { return ears->heard.size() >= count; });
    }
    // Empties the notices, so the next hears() counts from zero. The times and ids are kept and
    // still count from the start of the test.
    std::vector<std::string> heard() { return std::exchange(ears->heard, {}); }

    static Value account(const std::string& configuration, const std::string& uid = "7", const std::string& name = "ab")
    {
        return record({ { "uid", uid }, { "name", name }, { "groupID", "9" }, { "configURL", configuration } });
    }

    Stream& stream = Stream::getInstance();
    const Ref<Ears> ears = make<Ears>();
};

/** The chat server is played by the test, byte by byte. */
class ChatBytes : public ChatConnection {
protected:
    // Only begins to load the configuration; the connection comes about while a test polls,
    // usually in accept().
    ChatBytes()
    {
        server.answer("chat.xml", configuration);
        stream.Init(account(server.address("chat.xml")));
    }

    /** Waits for the client and returns its login frame. */
    std::string accept()
    {
        // The call gives 1 once the connection takes messages. After that it must not be repeated,
        // as exactly one such frame is read below.
        bool isSent = false;
        EXPECT_TRUE(comes([&] { return isSent = isSent || stream.MapSendDelPlayer() == 1; }));
        peer.accept();
        // The configuration writes the line breaks as backslashes and letters; they must arrive as
        // real ones, 11 bytes in all.
        EXPECT_EQ(peer.receive(11), "to chat\r\n\r\n");
        // 12 bytes of header and 14 of payload: "9", "7", "ab", an empty text and five letters,
        // each ended by a zero.
        const auto login = peer.receive(12 + 14);
        EXPECT_EQ(peer.receive(12).substr(11), "\x33"); // what was sent above
        return login;
    }

    // For tests that expect nothing to happen, or that need bytes to be read before more are sent:
    // there is no notice to wait for.
    void listen()
    {
        for (int count = 0; count < 10; ++count)
            app.outside.poll(10);
    }

    // Builds a frame as both sides send it: the byte 6, the length, an id, the time in seconds and
    // a code, 12 bytes together, then the payload. The time is the app's, so frames can be
    // compared exactly as long as the clock stands still.
    std::string frame(int code, const std::string& payload, int id = 0) const
    {
        ByteArray bytes;
        bytes.writeByte(6);
        // The length includes the header: a payload of 11 bytes gives 23.
        bytes.writeShort(static_cast<int>(12 + payload.size()));
        bytes.writeInt(id);
        bytes.writeInt(static_cast<int>(app.clock.date().time / 1000));
        bytes.writeByte(code);
        bytes.writeBytes(payload);
        return bytes.bytes;
    }

    // The order matters: the configuration needs the port of a peer that exists already.
    TestServer server;
    TestPeer peer;
    const std::string configuration = "<c><domain>127.0.0.1</domain><port>" + std::to_string(peer.port())
        + "</port><hgwhead>to chat\\r\\n\\r\\n</hgwhead></c>";
};

// The login has number 1 and later messages count on. In the expected payload "\000" is a single
// zero byte, written with three digits because the digit 7 follows.
TEST_F(ChatBytes, countWhatIsSent)
{
    // Five letters follow from the account: the name begins with 97, and 97 % 5 is the place of "a" in "7 ab ".
    EXPECT_EQ(accept(), frame(9, "9\0007\0ab\0\0aaaaa\0"s, 1));
    EXPECT_EQ(stream.SetUserVip(1), 1);
    EXPECT_EQ(peer.receive(13), frame(62, "\1", 2));
    // An empty text and a private message without a receiver are refused and use up no number: the
    // next message that is sent has number 3.
    EXPECT_EQ(stream.SocketMessage("", 1), 0);
    EXPECT_EQ(stream.SocketMessage("hi", 3), 0);
    // Map messages carry the id 0 and don't count. The level is one byte, 200 being C8.
    EXPECT_EQ(stream.MapSendLevelChange(200), 1);
    EXPECT_EQ(peer.receive(13), frame(48, "\xC8"));
    EXPECT_EQ(stream.SocketMessage("hi", 3, "12"), 1);
    EXPECT_EQ(peer.receive(18), frame(3, "12\0hi\0"s, 3));
    // With 12 bytes of header and the closing zero this makes 65536, while the length field ends
    // at 65535.
    EXPECT_EQ(stream.SocketMessage(std::string(65523, 'x'), 1), 0); // a byte too long
    EXPECT_EQ(stream.ResetAccount("7", "ab", "9"), 1);
    // The id begins at the fourth byte. A repeated login sets its top bit, which makes it
    // negative.
    EXPECT_LT(ByteArray(peer.receive(26).substr(3, 4)).readInt(), 0); // not the first login
    // The heartbeat is a bare header; the octal 14 is its length of 12.
    app.clock.step(Stream::SOCKETHEARTTIME);
    EXPECT_EQ(peer.receive(12).substr(0, 3), "\6\0\14"s);
}

// The message has 23 bytes. The first 15 hold the header and a part of the payload and tell
// nothing yet; the rest arrives together with a second frame, and both have to be found.
TEST_F(ChatBytes, areReadAsTheyCome)
{
    accept();
    const auto said = frame(12, "5\0Li\0hello\0"s, 0x02000000);
    peer.send(said.substr(0, 15));
    listen();
    EXPECT_TRUE(heard().empty());
    peer.send(said.substr(15) + frame(69, "\0\0\0\4"s));
    ASSERT_TRUE(hears(2));
    EXPECT_EQ(heard(),
        (std::vector<std::string> { R"(worldchannel {"uid":"5","name":"Li","msg":"hello"})", "worldresponse 4" }));
    EXPECT_EQ(ears->times.front(), app.clock.date().time);
    EXPECT_EQ(ears->ids.front(), 0x02000000);
}

// Of seven frames three are told. The unknown code, the world message without a closing zero, the
// empty response and the level change without a level are passed over; a group message without its
// end is told with null as its text.
TEST_F(ChatBytes, mayLackSomething)
{
    accept();
    const std::string large(40000, 'x');
    // The level FF must read as 255 and not as -1. The last frame has 40018 bytes, more than a
    // signed 16-bit length could say.
    peer.send(frame(200, "") + frame(12, "5\0Li\0no end"s) + frame(14, "") + frame(49, "5\0"s)
        + frame(13, "5\0Li\0no end"s) + frame(49, "5\0\xFF"s) + frame(12, "5\0Li\0"s + large + '\0'));
    ASSERT_TRUE(hears(3));
    const auto told = heard();
    EXPECT_EQ(told[0], R"(groupchannel {"uid":"5","name":"Li","msg":null})");
    EXPECT_EQ(told[1], R"(levelchange {"playerID":"5","level":255})");
    EXPECT_EQ(told[2], R"(worldchannel {"uid":"5","name":"Li","msg":")" + large + "\"}");
}

// The first garbage doesn't begin with 6, the second claims 11 bytes, less than a header. What
// came along with it, here response 1, is dropped too, and reading starts afresh with the next
// bytes.
TEST_F(ChatBytes, areDroppedWhenTheyAreNoFrames)
{
    accept();
    for (const auto& garbage : { "this is no frame"s, "\6\0\13 is too short"s }) {
        peer.send(garbage + frame(14, "\0\0\0\1"s));
        // The garbage has to be read before more is sent, or the good frame could arrive in the
        // same piece and be dropped with it.
        listen();
        peer.send(frame(14, "\0\0\0\2"s));
        ASSERT_TRUE(hears(1));
        EXPECT_EQ(heard(), std::vector<std::string> { "worldresponse 2" });
    }
}

TEST_F(ChatBytes, surviveDamage)
{
    accept();
    const auto said = frame(12, "5\0Li\0hello\0"s), result = frame(14, "\0\0\0\4"s);
    const auto moved = frame(27, "5\0"s + std::string(24, '\1')), hidden = frame(16, "5\0Li\0"s);
    feedDamaged({ said + result, moved, hidden + said }, [&](const std::string& bytes) {
        peer.send(bytes);
        app.outside.poll(0);
    });
    peer.send(std::string(ChatFrame::PACKAGMAXSIZE, 'x')); // ends a damaged frame, whatever length it claimed
    listen();
    ears->heard.clear();
    // The remains of a damaged frame may swallow some of these, so the frame is sent until it is
    // heard. Its number, 65536, is none that the samples hold.
    EXPECT_TRUE(comes([&] {
        peer.send(frame(14, "\0\1\0\0"s));
        return !ears->heard.empty() && ears->heard.back() == "worldresponse 65536";
    }));
    EXPECT_EQ(stream.LeaveGroup(), 1) << "the same connection";
}

// Pages that can't be used are no XML, XML that breaks off and a greeting of a million characters.
// Each new Init takes the place of the one before, the fixture's good one included.
TEST_F(ChatBytes, waitForAConfigurationThatCanBeRead)
{
    std::string breaks;
    for (int i = 0; i < 250000; ++i)
        breaks += "\\r\\n";
    const auto endless = "<c><domain>127.0.0.1</domain><port>" + std::to_string(peer.port()) + "</port><hgwhead>"
        + breaks + "</hgwhead></c>";
    for (const auto& page : { "no XML"s, "<c><domain>127.0.0.1"s, endless }) {
        server.answer("broken.xml", page);
        stream.Init(account(server.address("broken.xml")));
        EXPECT_TRUE(comes([&] { return app.outside.isQuiet(); }));
        // One millisecond before the heartbeat nothing is tried yet. The step of 1 below completes
        // the time, and the page is loaded again.
        app.clock.step(Stream::SOCKETHEARTTIME - 1);
        EXPECT_EQ(stream.LeaveGroup(), 0);
        EXPECT_TRUE(app.outside.isQuiet());
    }
    server.answer("broken.xml", configuration);
    app.clock.step(1);
    accept();
}

// After a loss the client waits between 10 and 20 seconds, then logs in with a negative id. The
// half frame from the old connection must not mix with the new bytes.
TEST_F(ChatBytes, comeAgainAfterALoss)
{
    accept();
    peer.send(frame(12, "half").substr(0, 14));
    peer.close();
    ASSERT_TRUE(hears(1));
    app.clock.step(9999);
    listen();
    EXPECT_EQ(stream.LeaveGroup(), 0);
    app.clock.step(10000);
    EXPECT_LT(ByteArray(accept().substr(3, 4)).readInt(), 0);
    peer.send(frame(14, "\0\0\0\2"s) + frame(80, "\x80\0\0\1"s)); // the top bit means: don't reconnect
    ASSERT_TRUE(hears(3));
    peer.close();
    ASSERT_TRUE(hears(4));
    EXPECT_EQ(heard(),
        (std::vector<std::string> { "connectclose", "worldresponse 2", "relogin -2147483647", "connectclose" }));
    // Far beyond the usual wait, to show that the client stays away after it was told so.
    app.clock.step(400000);
    listen();
    EXPECT_EQ(stream.LeaveGroup(), 0);
}

// The page loaded at the heartbeat is no configuration, yet the client connects 20 seconds after
// the loss: the one read earlier remains in use.
TEST_F(ChatBytes, comeAgainAfterThePageOfANetworkThatWantsALogin)
{
    accept();
    server.answer("chat.xml", "<html>Log in to this network</html>");
    app.clock.step(Stream::SOCKETHEARTTIME - 1000);
    peer.close();
    ASSERT_TRUE(hears(1));
    app.clock.step(1000);
    EXPECT_TRUE(comes([&] { return app.outside.isQuiet(); }));
    app.clock.step(19000);
    accept();
}

// A failing listener must keep neither the second frame, nor the notice of the loss, nor the new
// login from coming.
TEST_F(ChatBytes, comeOnWhenAListenerFails)
{
    accept();
    ears->isBroken = true;
    peer.send(frame(14, "\0\0\0\1"s) + frame(14, "\0\0\0\2"s));
    ASSERT_TRUE(hears(2));
    peer.close();
    ASSERT_TRUE(hears(3));
    app.clock.step(20000);
    EXPECT_LT(ByteArray(accept().substr(3, 4)).readInt(), 0);
}

TEST_F(ChatBytes, areGivenUpAfterFourAttempts)
{
    accept();
    // The peer stops listening before it closes, so that each new attempt fails.
    peer.stop();
    peer.close();
    ASSERT_TRUE(hears(1));
    const auto failsToConnect = [&] {
        app.clock.step(20000);
        // Has to be asked before the wait below, which ends only when the attempt is over.
        const bool tries = !app.outside.isQuiet();
        EXPECT_TRUE(comes([&] { return app.outside.isQuiet(); }));
        return tries;
    };
    for (int attempt = 1; attempt <= 4; ++attempt)
        EXPECT_TRUE(failsToConnect()) << attempt;
    EXPECT_FALSE(failsToConnect());
    EXPECT_EQ(stream.LeaveGroup(), 0); // begins a new series
    EXPECT_TRUE(failsToConnect());
}

// Neither the configuration that arrives late nor the heartbeat may bring a released connection
// back.
TEST_F(ChatBytes, endWithTheConnection)
{
    stream.Release(); // while the configuration is loading
    listen();
    app.clock.step(Stream::SOCKETHEARTTIME);
    EXPECT_EQ(stream.LeaveGroup(), 0);
    EXPECT_TRUE(app.outside.isQuiet());
}

// The whole way with a real exchange, including texts beyond ASCII. The player writes to himself
// and so hears his own private message; the one to "8", who isn't there, gets only the response 6.
TEST_F(ChatConnection, letsPlayersTalk)
{
    Sandbox sandbox;
    stream.Init(account(sandbox.address() + "chat.xml", "7", "赵云"));
    ASSERT_TRUE(hears(1));
    EXPECT_EQ(heard().front(), "loginresponse 0");
    stream.SetUserVip(3);
    stream.SocketMessage("你好", 1);
    stream.SocketMessage("同盟", 2);
    stream.SocketMessage("私聊", 3, "7");
    stream.SocketMessage("私聊", 3, "8");
    ASSERT_TRUE(hears(7));
    EXPECT_EQ(heard(),
        (std::vector<std::string> { "worldresponse 0", R"(worldchannel {"uid":"7","name":"赵云","msg":"你好"})",
            "groupresponse 0", R"(groupchannel {"uid":"7","name":"赵云","msg":"同盟"})", "personresponse 0",
            R"(personchannel {"suid":"7","sname":"赵云","tuid":"7","tname":"赵云","msg":"私聊"})",
            "personresponse 6" }));
    // The top byte of the id carries the VIP level, here 3. Index 2 is the world message, as the
    // ids still include the login.
    EXPECT_EQ(ears->ids[2], 3 << 24);

    stream.Release();
    EXPECT_EQ(stream.SocketMessage("gone", 1), 0);
}

}
}
