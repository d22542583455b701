/*
 * Runs LoadClass against a local server, a bare connection and a folder of files, and compares
 * what its callbacks report. Listener gathers results, errors and progress as text and lists; hear
 * lets the app take one step and hands over the text gathered so far. Tests that look at a
 * callback before calling hear check what happens within the load call itself. The list of
 * requests that the server keeps shows which loads were merged, kept in memory or sent again.
 */
#include "stage/resource/LoadClass.h"
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "support/ApplicationFolder.h"
#include "support/TemporaryFolders.h"
#include "support/TestPeer.h"
#include "support/TestServer.h"
#include "support/Waiting.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

/** Records the callbacks, each under the name that its load was given. */
class Listener final : public Object {
public:
    // The name is bound as the first argument of two handlers. Progress goes without a name, so
    // the rates of all loads end up in one list.
    LoadHandlers named(const std::string& name)
    {
        return { handler(this, &Listener::onComplete, name), handler(this, &Listener::onError, name),
            handler(this, &Listener::onProgress) };
    }

    void onComplete(std::string name, const Value& result)
    {
        results.push_back(result);
        // A result that isn't a ByteArray counts as a picture here, without a look at its type.
        const auto* bytes = result.as<ByteArray>();
        heard += name + ':' + (bytes ? bytes->bytes : "picture") + ' ';
    }
    void onError(std::string name, const std::string& reason)
    {
        heard += name + " failed ";
        this->reason = reason;
        if (!again.empty())
            LoadClass::LoadText(std::exchange(again, ""), named("again"));
    }
    void onProgress(double rate) { rates.push_back(rate); }
    void onList(LoadEntries& list)
    {
        for (const auto& entry : list)
            heard += entry.resName + (entry.error ? "!" : "") + ' ';
        // The copy outlives the callback, so a test can look at the entries or load them again.
        loaded = list;
    }

    std::string heard;
    std::string reason;
    std::string again; // an address to load after a failure
    std::vector<Value> results;
    std::vector<double> rates;
    LoadEntries loaded;
};

class LoadClassTest : public testing::Test {
protected:
    // With this patience a step waits for answers from outside, and a single one in hear is
    // enough.
    LoadClassTest() { app.outside.patience = longestWait; }

    std::string hear()
    {
        app.step(20);
        return std::exchange(listener->heard, "");
    }

    App app { 1 };
    TemporaryFolders folders;
    TestServer server;
    Ref<Listener> listener = make<Listener>();
};

TEST_F(LoadClassTest, forgetsTheErrorOfAnEntryThatLoadsAtTheSecondTry)
{
    const auto onList = handler(listener.get(), &Listener::onList);
    LoadClass::LoadBatchList({ { LoadClass::LOAD_TYPE_URLLOADER, server.address("late"), "late" } }, onList);
    EXPECT_EQ(hear(), "late! ");
    server.answer("late", "1");
    // The entries go in again with their error still set, so a success has to clear both the flag
    // and the text.
    LoadClass::LoadBatchList(listener->loaded, onList);
    EXPECT_EQ(hear(), "late ");
    EXPECT_EQ(listener->loaded[0].errorInfo, "");
}

TEST_F(LoadClassTest, answersEqualLoadsTogether)
{
    server.answer("a", "1");
    const auto url = server.address("a");
    LoadClass::LoadText(url, listener->named("first"));
    LoadClass::LoadText(url, listener->named("second"));
    // A load without handlers joins the others and must not disturb them.
    LoadClass::LoadText(url, {});
    EXPECT_EQ(hear(), "first:1 second:1 ");
    EXPECT_EQ(server.asked().size(), 1);
    // Here the address is equal but the names differ, so each load sends its own request: 1 + 2 =
    // 3.
    LoadClass::LoadResourceList({ LoadClass::createUrlLoader(url, "x") }, {});
    LoadClass::LoadResourceList({ LoadClass::createUrlLoader(url, "y") }, {});
    hear();
    EXPECT_EQ(server.asked().size(), 3); // loads with different names aren't merged
}

TEST_F(LoadClassTest, keepsBytesForLaterLoads)
{
    server.answer("a", "1");
    const auto url = server.address("a");
    LoadClass::LoadBatchList(
        { LoadClass::createUrlLoader(url, "a", true) }, handler(listener.get(), &Listener::onList));
    hear();
    for (const auto* name : { "first", "second" }) {
        LoadClass::LoadText(url, listener->named(name));
        EXPECT_EQ(std::exchange(listener->heard, ""), std::string(name) + ":1 "); // within the call
        listener->results.back().as<ByteArray>()->clear(); // the result isn't shared with the cache
    }
    EXPECT_EQ(server.asked().size(), 1);
    // With the bytes dropped, the next load has to ask the server again and can't answer within
    // the call.
    LoadClass::clearBuffer(LoadClass::LOAD_TYPE_URLLOADER, url);
    LoadClass::LoadText(url, listener->named("third"));
    EXPECT_EQ(listener->heard, "");
    EXPECT_EQ(hear(), "third:1 ");
}

TEST_F(LoadClassTest, decodesPictures)
{
    const auto png = Picture(3, 2, true, 0xFF102030).png();
    server.answer("a.png", png);
    // The first 33 bytes of a PNG are its signature and header, so 40 bytes begin like a picture
    // but break off before its data is complete.
    server.answer("b.png", png.substr(0, 40));
    LoadClass::LoadLoaderRes(server.address("a.png"), listener->named("loader"));
    EXPECT_EQ(hear(), "loader:picture ");
    EXPECT_EQ(listener->results.back().as<Bitmap>()->picture->pixel(1, 1), 0xFF102030);
    // Must hold before the next line, where size() - 2 would wrap round for a shorter list. The
    // download reaches at most 0.9, and 1 is reported once the picture is decoded.
    ASSERT_GE(listener->rates.size(), 2);
    EXPECT_LE(listener->rates[listener->rates.size() - 2], 0.9);
    EXPECT_EQ(listener->rates.back(), 1);

    LoadClass::LoadLoaderLimitRes(server.address("a.png"), listener->named("limited"));
    LoadClass::LoadByteArray(make<ByteArray>(png), listener->named("bytes"));
    EXPECT_EQ(listener->heard, "");
    // Both loads finish in this step, but their order is left open, so each is searched for.
    const auto heard = hear();
    EXPECT_NE(heard.find("limited:picture "), heard.npos);
    EXPECT_NE(heard.find("bytes:picture "), heard.npos);
    LoadClass::LoadLoaderRes(server.address("b.png"), listener->named("damaged"));
    EXPECT_EQ(hear(), "damaged failed ");
}

TEST_F(LoadClassTest, givesUpWhatStandsStill)
{
    // Steps must not wait here, because the peer answers when the test tells it to. The test polls
    // for the connection itself.
    app.outside.patience = 0;
    TestPeer peer;
    LoadClass::LoadText("http://127.0.0.1:" + std::to_string(peer.port()) + "/a", listener->named("slow"));
    ASSERT_TRUE(comes([&] { return app.outside.isExpecting(); }));
    app.outside.poll(10);
    peer.accept();
    // Time is in milliseconds. 9000 of silence are allowed, and the five bytes that follow, half
    // of the promised ten, start the count again. After 9000 more the load still lives, and 2000
    // later, at 11000 without news, it fails.
    app.step(9000);
    peer.send("HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\n12345");
    ASSERT_TRUE(comes([&] { return !listener->rates.empty() && listener->rates.back() == 0.5; }));
    app.step(9000);
    EXPECT_EQ(listener->heard, "");
    app.step(2000);
    EXPECT_EQ(listener->heard, "slow failed ");
    EXPECT_NE(listener->reason, "");
    EXPECT_FALSE(app.outside.isExpecting()); // the connection is closed
}

TEST_F(LoadClassTest, triesAgainWhenAskedFromWithinAFailure)
{
    // The counter lives inside the handler: the first request gets the status 500, later ones the
    // text.
    server.answer("a", [tries = 0](const auto&) mutable {
        return ++tries == 1 ? TestServer::Answer { "", 500 } : TestServer::Answer { "1" };
    });
    listener->again = server.address("a");
    // The second load has the same address and starts while the first is still reporting its
    // failure. It must send a request of its own, not join the load that is ending.
    LoadClass::LoadText(listener->again, listener->named("first"));
    EXPECT_EQ(hear(), "first failed again:1 ");
}

TEST_F(LoadClassTest, loadsListsInBatches)
{
    // Of the 31 entries, 7 and 30 come from the server, 3 doesn't exist and the other 28 are
    // files.
    constexpr int missing = 3, slow = 7, last = 30;
    const ApplicationFolder application;
    LoadEntries list;
    for (int i = 0; i <= last; ++i) {
        const auto name = std::to_string(i);
        const bool isFar = i == slow || i == last;
        if (isFar)
            server.answer(name, name);
        else if (i != missing)
            application.write(name, name);
        list.push_back(LoadClass::createUrlLoader(isFar ? server.address(name) : name, name));
    }
    server.hold("7");
    LoadClass::LoadBatchList(
        list, handler(listener.get(), &Listener::onList), handler(listener.get(), &Listener::onProgress));
    // While 7 is held back, the 29 entries other than 7 and 30 finish, and the missing one counts
    // as finished too. The bound lies a little below 29 / 31 to leave room for rounding.
    ASSERT_TRUE(comes([&] { return !server.asked().empty() && listener->rates.back() > 28.9 / 31; }));
    // Entry 30 hasn't been asked for: the first 30 entries go out together, and the next batch
    // waits for all of them.
    EXPECT_EQ(server.asked().size(), 1);
    EXPECT_EQ(listener->heard, "");
    server.letGo("7");
    hear();
    EXPECT_EQ(server.asked().size(), 2);
    EXPECT_EQ(listener->rates.back(), 1);
    // The entries keep their order, whichever finished first, and a failure doesn't stop the list.
    // The size is asserted because the loop indexes up to 30.
    ASSERT_EQ(listener->loaded.size(), 31);
    for (int i = 0; i <= last; ++i) {
        const auto& entry = listener->loaded[i];
        EXPECT_EQ(entry.error, i == missing);
        EXPECT_EQ(entry.errorInfo.empty(), i != missing);
        EXPECT_EQ(i == missing ? entry.resName : entry.data.as<ByteArray>()->bytes, std::to_string(i));
    }
}

TEST_F(LoadClassTest, loadsListsOneByOne)
{
    server.answer("a", "1");
    server.answer("c", "1");
    // A missing address and an unknown type each mark their own entry, and the list goes on. The
    // unknown type sends no request, and the repeated "a" sends a second one, since the first has
    // ended by then.
    LoadClass::LoadResourceList(
        { LoadClass::createUrlLoader(server.address("a"), "a"), LoadClass::createUrlLoader(server.address("b"), "b"),
            LoadClass::createLoadUnit("another", "", "x"), LoadClass::createUrlLoader(server.address("a"), "a"),
            LoadClass::createUrlLoader(server.address("c"), "c") },
        handler(listener.get(), &Listener::onList));
    EXPECT_EQ(hear(), "a b! x! a c ");
    EXPECT_EQ(server.asked(), (std::vector<std::string> { "a", "b", "a", "c" }));
    // An empty list answers within the call. The five entries from before would still be there if
    // the handler had not been called.
    LoadClass::LoadResourceList({}, handler(listener.get(), &Listener::onList));
    EXPECT_TRUE(listener->loaded.empty());
}

}
