/*
 * Sends requests through Http to a test server, to bare sockets and to local files, and compares
 * the outcome as plain text. Caller attaches its handlers to a transfer and turns its ending into
 * one line of heard. The fixture's ask sends a request, checks that nothing is reported during the
 * call itself, and lets a single app step bring the result. Tests that need the transfer, or have
 * to stop halfway, call send and drive the app themselves.
 */
#include "runtime/net/Http.h"
#include "runtime/core/App.h"
#include "support/TemporaryFolders.h"
#include "support/TestPeer.h"
#include "support/TestServer.h"
#include "support/Waiting.h"

#include <gtest/gtest.h>

using namespace rt;
using namespace game;

namespace {

class Caller final : public Object {
public:
    Ref<HttpTransfer> send(const HttpRequest& request)
    {
        const auto transfer = Http::getInstance().send(request);
        transfer->onProgress.add(handler(this, &Caller::onProgress));
        // The transfer is bound as an argument because onDone needs it to read the body.
        transfer->onDone.add(handler(this, &Caller::onDone, transfer));
        transfer->onFail.add(handler(this, &Caller::onFail));
        return transfer;
    }

    std::string heard; // a line of "done BODY" or "failed REASON" for each transfer
    int progresses = 0;

private:
    void onProgress() { ++progresses; }
    void onDone(Ref<HttpTransfer> transfer) { heard += "done " + transfer->body + '\n'; }
    void onFail(const std::string& reason) { heard += "failed " + reason + '\n'; }
};

class HttpTest : public testing::Test {
protected:
    // With this patience a single step brings the result, which ask relies on when it reads heard
    // right after its step.
    HttpTest() { app.outside.patience = longestWait; }

    std::string ask(const HttpRequest& request)
    {
        caller->heard.clear();
        caller->send(request);
        EXPECT_EQ(caller->heard, "");
        app.step(10);
        return caller->heard;
    }

    App app { 1 };
    TemporaryFolders folders;
    TestServer server;
    Ref<Caller> caller = make<Caller>();
};

TEST_F(HttpTest, asksAsAFormOrInTheAddress)
{
    // The answer lists method, fields and body, parted by spaces, so a request without a body
    // leaves a space before the line break.
    server.answer("page", [](const TestServer::Question& question) {
        std::string answer = question.method;
        for (const auto& [name, value] : question.fields)
            answer += ' ' + name + '=' + value;
        return TestServer::Answer { answer + ' ' + question.body };
    });
    const std::vector<std::pair<std::string, std::string>> fields { { "a", "1&2 +%" }, { "b", "城" } };
    // The part after # must not reach the server: k arrives as 0.5, not as 0.5#top.
    EXPECT_EQ(ask({ .url = server.address("page?k=0.5#top"), .fields = fields }), "done GET a=1&2 +% b=城 k=0.5 \n");
    // In a POST the fields travel escaped in the body while k stays in the address: "1&2 +%"
    // becomes 1%262%20%2B%25, with the space as %20 and the plus as %2B.
    EXPECT_EQ(ask({ .url = server.address("page?k=0.5"), .method = "POST", .fields = fields }),
        "done POST a=1&2 +% b=城 k=0.5 a=1%262%20%2B%25&b=%E5%9F%8E\n");
    EXPECT_EQ(ask({ .url = server.address("page"), .method = "POST", .body = "{}", .contentType = "text/json" }),
        "done POST {}\n");
}

TEST_F(HttpTest, followsToWhereTheAnswerIs)
{
    // The new address holds a letter beyond ASCII and a bare space, and must still lead to the
    // page "城 new".
    server.answer("old", [](const auto&) { return TestServer::Answer { "", 302, "/城 new" }; });
    server.answer("城 new", "here");
    const auto transfer = caller->send({ .url = server.address("old") });
    app.step(10);
    EXPECT_EQ(caller->heard, "done here\n");
    EXPECT_EQ(transfer->status, 200);
    EXPECT_TRUE(transfer->url.ends_with("new")) << transfer->url;
}

TEST_F(HttpTest, readsLocalFilesTheSameWay)
{
    Files::write(Files::Folder::storage, "res/a b.txt", "local");
    const auto path = Files::place(Files::Folder::storage) + "/res/a b.txt";
    EXPECT_EQ(ask({ .url = path }), "done local\n");
    EXPECT_EQ(ask({ .url = "file://" + path }), "done local\n");
    EXPECT_TRUE(ask({ .url = "res/cfg/LanguageInfo.cfg" }).starts_with("done {"));
}

TEST_F(HttpTest, tellsWhyThereIsNoAnswer)
{
    // The peer is started only to learn a port, then stopped, so that nobody listens there.
    TestPeer gone;
    const auto nowhere = "http://127.0.0.1:" + std::to_string(gone.port());
    gone.stop();
    server.answer("loop", [](const auto&) { return TestServer::Answer { "", 302, "/loop" }; });
    server.answer("long", std::string(2000, 'x'));
    // A local file may be asked for directly, but a server's redirect to one has to fail.
    server.answer("leak", [](const auto&) { return TestServer::Answer { "", 302, "file:///etc/passwd" }; });
    for (const auto& request : std::vector<HttpRequest> {
             { .url = server.address("missing") },
             { .url = nowhere },
             { .url = server.address("loop") },
             { .url = server.address("leak") },
             { .url = server.address("long"), .limit = 1999 },
             { .url = "ftp://127.0.0.1/" },
             { .url = "../README.md" },
             { .url = Files::place(Files::Folder::storage) + "/../../../etc/passwd" },
             { .url = "/dev/zero" },
             { .url = "" },
         }) {
        const auto heard = ask(request);
        // "failed " and the line break take 8 characters, so more than 10 means a reason of at
        // least 3.
        EXPECT_TRUE(heard.starts_with("failed ") && heard.size() > 10) << request.url << ": " << heard;
        EXPECT_EQ(std::count(heard.begin(), heard.end(), '\n'), 1) << heard;
    }
}

TEST_F(HttpTest, tellsHowFarItIsUntilItIsCancelled)
{
    TestPeer peer;
    const auto transfer = caller->send({ .url = "http://127.0.0.1:" + std::to_string(peer.port()) });
    // The comma makes the condition true after a single poll, whatever the poll returns.
    ASSERT_TRUE(comes([&] { return app.outside.poll(0), true; }));
    peer.accept();
    peer.send("HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf ");
    ASSERT_TRUE(comes([&] { return caller->progresses > 0; }));
    EXPECT_EQ(transfer->received, 5);
    EXPECT_EQ(transfer->total, 10);
    // Cancelling ends the transfer without a word: the rest of the body sent below leads neither
    // to onDone nor to onFail.
    transfer->cancel();
    peer.send("whole");
    app.step(10);
    EXPECT_EQ(caller->heard, "");
    EXPECT_TRUE(app.outside.isQuiet());
}

TEST_F(HttpTest, givesUpASilentServerInTheEnd)
{
    TestPeer peer;
    caller->send({ .url = "http://127.0.0.1:" + std::to_string(peer.port()) });
    // Without patience the steps below pass time without waiting for the peer.
    app.outside.patience = 0;
    app.step(100);
    peer.accept();
    peer.send("HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf ");
    ASSERT_TRUE(comes([&] { return caller->progresses > 0; }));
    // The limit for silence lies between these two steps: 59000 must still be bearable, 2000 more
    // must not.
    app.step(59000);
    EXPECT_EQ(caller->heard, "");
    app.step(2000);
    EXPECT_EQ(caller->heard, "failed the connection has gone silent\n");
}

}
