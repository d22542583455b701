/*
 * Connects a TcpSocket to a TestPeer in the same process and checks the order of its events, its
 * buffers and its reuse. Ear writes the events into one string, so a test can compare their whole
 * course. Nothing arrives by itself: the tests wait with comes or poll the app's outside. Where
 * the peer would block on a large transfer, it runs in a thread of its own.
 */
#include "runtime/net/TcpSocket.h"
#include "support/TestPeer.h"
#include "support/Waiting.h"

#include <gtest/gtest.h>

#include <thread>

using namespace rt;
using namespace game;

namespace {

/** Records a socket's events. */
class Ear final : public Object {
public:
    explicit Ear(TcpSocket& socket)
        : socket(socket)
    {
        socket.onConnect.add(handler(this, &Ear::onConnect));
        socket.onData.add(handler(this, &Ear::onData));
        socket.onClose.add(handler(this, &Ear::onClose));
        socket.onFail.add(handler(this, &Ear::onFail));
    }

    std::string heard;
    // When this is off, data stays in the socket's input, where a test can watch it pile up.
    bool reads = true;

private:
    void onConnect() { heard += "connected."; }
    void onData()
    {
        if (reads)
            heard += socket.input->readBytes();
    }
    void onClose() { heard += "closed."; }
    // A missing reason gives a different text, so comparing heard also checks that there was one.
    void onFail(const std::string& reason) { heard += reason.empty() ? "failed without a reason." : "failed."; }

    TcpSocket& socket;
};

class TcpSocketTest : public testing::Test {
protected:
    void connect()
    {
        socket->connect("localhost", peer.port());
        EXPECT_FALSE(socket->isConnected());
        // The system completes a connection to a listening port by itself, so this may be awaited
        // before the peer accepts.
        ASSERT_TRUE(comes([&] { return socket->isConnected(); }));
        peer.accept();
    }

    App app { 1 };
    TestPeer peer;
    Ref<TcpSocket> socket = make<TcpSocket>();
    // The ear is built from the socket, which must therefore be declared before it.
    Ref<Ear> ear = make<Ear>(*socket);
};

TEST_F(TcpSocketTest, talksUntilTheOtherSideCloses)
{
    EXPECT_THROW(socket->write("too early"), Error);
    connect();
    // The length is given because the text holds a zero byte.
    socket->write(std::string_view("a\0b", 3));
    EXPECT_EQ(peer.receive(3), std::string("a\0b", 3));
    peer.send("answer.");
    ASSERT_TRUE(comes([&] { return ear->heard.ends_with("answer."); }));
    peer.send("last.");
    // Data sent just before closing must still be heard, and ahead of the closing.
    peer.close();
    ASSERT_TRUE(comes([&] { return !socket->isConnected(); }));
    EXPECT_EQ(ear->heard, "connected.answer.last.closed.");
    EXPECT_THROW(socket->write("too late"), Error);
    EXPECT_TRUE(app.outside.isQuiet());
}

TEST_F(TcpSocketTest, failsWhereNobodyListensAndCanTryAgain)
{
    const int port = peer.port();
    peer.stop();
    socket->connect("127.0.0.1", port);
    ASSERT_TRUE(comes([&] { return !ear->heard.empty(); }));
    socket->connect("not a host", 80);
    app.step(10);
    EXPECT_EQ(ear->heard, "failed.failed.");

    TestPeer other;
    socket->connect("127.0.0.1", other.port());
    ASSERT_TRUE(comes([&] { return socket->isConnected(); }));
}

TEST_F(TcpSocketTest, startsAfreshWithANewConnection)
{
    connect();
    ear->reads = false;
    peer.send("half a fra");
    ASSERT_TRUE(comes([&] { return socket->input->length() == 10; }));
    socket->connect("127.0.0.1", peer.port());
    // The 10 bytes left from the old connection must be gone at once, not only when the new one
    // stands. Replacing a connection is not reported as closed.
    EXPECT_EQ(socket->input->length(), 0u);
    ASSERT_TRUE(comes([&] { return socket->isConnected(); }));
    EXPECT_EQ(ear->heard, "connected.connected.");
}

TEST_F(TcpSocketTest, holdsAnEndlessStreamBackInsteadOfGrowing)
{
    connect();
    ear->reads = false;
    constexpr std::size_t size = 40 << 20, most = 17 << 20;
    // Sending 40 MB blocks until the socket reads, so doing it on this thread would never end.
    std::thread sender([&] { peer.send(std::string(size, 'x')); });
    ASSERT_TRUE(comes([&] { return socket->input->length() >= 16 << 20; }));
    // The peer has far more to send, but further polling must not carry the input past 17 MB.
    for (int i = 0; i < 100; ++i)
        app.outside.poll(1);
    EXPECT_LT(socket->input->length(), most);

    std::size_t got = 0;
    // Each round empties the input, which lets more flow in, until exactly all bytes have come.
    // Only then can the sender be joined.
    EXPECT_TRUE(comes([&] { return (got += socket->input->readBytes().size()) == size; }));
    sender.join();
}

TEST_F(TcpSocketTest, sendsMoreThanTheConnectionTakesAtOnce)
{
    connect();
    // A changing letter at every thousandth byte makes lost or swapped pieces visible: position
    // 27000 gets b.
    std::string text(10 << 20, 'a');
    for (std::size_t i = 0; i < text.size(); i += 1000)
        text[i] = static_cast<char>('a' + i / 1000 % 26);
    socket->write(text);
    std::string got;
    std::thread receiver([&] { got = peer.receive(text.size()); });
    // write leaves the rest to be sent by polling, while the receiver drains the other end.
    for (int i = 0; i < 10000 && socket->isSending(); ++i)
        app.outside.poll(10);
    receiver.join();
    // Comparing inside EXPECT_TRUE keeps a failure from printing both texts of 10 MB.
    EXPECT_TRUE(got == text);
}

}
