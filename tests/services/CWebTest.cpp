/*
 * Checks how CWeb queues, shares, caches, cancels and times out requests against a local test
 * server. Screen writes each callback into one text, so a single comparison covers both the events
 * and their order. The fixture sets up one ordinary request at a time, and tests either step until
 * answers arrive or hold pages back to inspect the queue in between.
 */
#include "services/CWeb.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/Picture.h"
#include "runtime/display/PictureFile.h"
#include "support/TemporaryFolders.h"
#include "support/TestServer.h"
#include "support/Waiting.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

using Item = CNetItem;

/** Records every answer under the name that its request was given. */
class Screen final : public Object {
public:
    int load(const std::string& name, const std::string& url, std::uint32_t style = 0,
        const std::string& type = Item::TYPE_TEXT)
    {
        return load(name, make<WebRequest>(url), style, type);
    }
    int load(const std::string& name, const Ref<WebRequest>& request, std::uint32_t style, const std::string& type)
    {
        // The name is bound into all three handlers, which lets one Screen tell many requests
        // apart. The returned number is a positive id for a request of its own, -1 if it joined
        // another or was answered from the cache, and 0 if it was refused.
        return CWeb::getInstance().LoadURL(request, type, handler(this, &Screen::onResult, name),
            handler(this, &Screen::onError, name), handler(this, &Screen::onProgress, name), style);
    }

    std::string heard;
    std::vector<Value> results;
    std::string next; // requested from within a callback
    int unwanted = 0; // cancelled at its first progress

private:
    void onResult(std::string name, const Value& result, const Ref<WebRequest>&)
    {
        heard += name + ':' + result.toText() + ' ';
        results.push_back(result);
        // The exchange empties the field before loading, so the answer to "next" doesn't start yet
        // another request.
        if (!next.empty())
            load("next", std::exchange(next, ""));
        // Thrown after the result is recorded and the next load is started, to show that a faulty
        // callback doesn't stop the queue.
        if (name == "broken")
            throw Error("a fault of the screen");
    }
    void onError(std::string name, const std::string& message, const Ref<WebRequest>&)
    {
        heard += name + " failed:" + message + ' ';
    }
    void onProgress(std::string name, int percent, const Ref<WebRequest>&)
    {
        if (unwanted) {
            // The id is reset before KillURL runs, because cancelling reports progress again and
            // would otherwise cancel a second time.
            CWeb::getInstance().KillURL(std::exchange(unwanted, 0));
            return;
        }
        // Drops a repeated 100 that directly follows the first, so the expected texts don't depend
        // on how the bytes arrived.
        const auto end = name + "=100 "; // the last bytes may have reported 100 already
        if (percent == 100 && !heard.ends_with(end))
            heard += end;
    }
};

class CWebTest : public testing::Test {
protected:
    CWebTest()
    {
        // Tests that hold a page back set this to 0 before they go on, and restore it before they
        // call hear().
        app.outside.patience = longestWait;
        web.Init(1);
        for (const auto* page : { "a", "b", "c", "d" })
            server.answer(page, page);
    }

    // Takes the record and leaves it empty, so the next call returns new events only.
    std::string hear()
    {
        app.step(10);
        return std::exchange(screen->heard, "");
    }

    App app { 1 };
    TemporaryFolders folders;
    TestServer server;
    CWeb& web = CWeb::getInstance();
    Ref<Screen> screen = make<Screen>();
};

TEST_F(CWebTest, runsServerRequestsApartFromAllOthers)
{
    // With both pages held, the ordinary and the single request each occupy their own place, and
    // the server sees just these two.
    server.hold("a");
    server.hold("b");
    app.outside.patience = 0;
    EXPECT_EQ(screen->load("picture", server.address("a")), 1);
    EXPECT_EQ(screen->load("game", server.address("b"), Item::STYLE_SINGLE), 2);
    screen->load("game2", server.address("c"), Item::STYLE_SINGLE);
    screen->load("other", server.address("c"));
    // Loaded last, yet answered before "other": this style puts a request at the front of those
    // waiting.
    screen->load("urgent", server.address("d"), Item::STYLE_HEAD);
    EXPECT_EQ(web.GetSingleNum(), 1);
    ASSERT_TRUE(comes([&] { return server.asked().size() == 2; }));

    server.letGo("b");
    // "game2" follows "game" while "picture" is still held, so single requests don't wait for
    // ordinary ones.
    ASSERT_TRUE(comes([&] { return screen->heard == "game=100 game:b game2=100 game2:c "; })) << screen->heard;
    screen->heard.clear();
    server.letGo("a");
    app.outside.patience = longestWait;
    EXPECT_EQ(hear(), "picture=100 picture:a urgent=100 urgent:d other=100 other:c ");
}

TEST_F(CWebTest, fetchesOneAddressOnceForAllWhoJoin)
{
    server.answer("head", writePng(Picture(2, 2, true, 0xFF112233)));
    const auto load = [&](const char* name, std::uint32_t style) {
        return screen->load(name, server.address("head"), style, Item::TYPE_PHOTO);
    };
    EXPECT_EQ(load("one", Item::STYLE_ATTACH), 1);
    EXPECT_EQ(load("two", Item::STYLE_ATTACH), -1);
    // Same address but another type, so it can't join and takes id 2. "three" lacks the attach
    // style and takes id 3, which makes three fetches for four results.
    screen->load("text", server.address("head"), Item::STYLE_ATTACH);
    EXPECT_EQ(load("three", 0), 3);
    app.step(10);
    EXPECT_EQ(server.asked().size(), 3u);
    ASSERT_EQ(screen->results.size(), 4u);
    for (const int index : { 0, 1, 3 })
        EXPECT_EQ(screen->results[index].as<Picture>()->pixel(1, 1), 0xFF112233);
    // Those who join get equal pictures but separate objects, so one may change its own without
    // affecting the other.
    EXPECT_FALSE(screen->results[0].same(screen->results[1]));
}

TEST_F(CWebTest, answersFromItsCacheWithinTheCall)
{
    screen->load("first", server.address("a"), Item::STYLE_CACHE, Item::TYPE_BINARY);
    app.step(10);
    // Changing the first result must not reach the cache: the second one still reads "a".
    screen->results[0].as<ByteArray>()->bytes = "changed by its owner";
    // The answer is delivered inside this call, with no step in between, so there is no id to
    // cancel.
    EXPECT_EQ(screen->load("second", server.address("a"), Item::STYLE_CACHE, Item::TYPE_BINARY), -1);
    ASSERT_EQ(screen->results.size(), 2u);
    EXPECT_EQ(screen->results[1].as<ByteArray>()->bytes, "a");
    EXPECT_EQ(server.asked().size(), 1u);
}

TEST_F(CWebTest, handsOutTheFetchItselfBelowTheChosenServer)
{
    // Echoes the method and fields, so "POST", 10 and "u7" come back as "POST10u7" and prove that
    // all of them arrived.
    server.answer("cb.php", [](const auto& question) {
        return TestServer::Answer { question.method + question.fields.at("type") + question.fields.at("uid") };
    });
    web.SetURLDomain(server.address());
    // With the loader style the result is the WebAnswer itself. Joining and caching then have no
    // effect, so both rounds get a positive id.
    const auto style
        = CWeb::MakeStyle({ Item::STYLE_LOADER, Item::STYLE_DOMAIN, Item::STYLE_ATTACH, Item::STYLE_CACHE });
    for (int time = 0; time < 2; ++time) {
        const auto request = make<WebRequest>("cb.php", "POST", record({ { "type", 10 }, { "uid", "u7" } }));
        EXPECT_GT(screen->load("game", request, style, Item::TYPE_TEXT), 0);
    }
    app.step(10);
    ASSERT_EQ(screen->results.size(), 2u);
    EXPECT_EQ(screen->results[1].as<WebAnswer>()->data, "POST10u7");
}

TEST_F(CWebTest, forgetsWhatIsCancelled)
{
    server.hold("a");
    app.outside.patience = 0;
    const int running = screen->load("running", server.address("a"), Item::STYLE_ATTACH);
    screen->load("joined", server.address("a"), Item::STYLE_ATTACH);
    const int waiting = screen->load("waiting", server.address("b"));
    // A request that hasn't started is dropped without a callback, whereas cancelling the running
    // one tells everyone who joined it.
    EXPECT_EQ(web.KillURL(waiting), 1);
    EXPECT_EQ(web.KillURL(running), 1);
    EXPECT_EQ(screen->heard, "running failed:User Cancel joined failed:User Cancel running=100 joined=100 ");
    // A finished id, an id never given out, 0 and -1 are all ignored with the result 0.
    for (const int id : { running, waiting, 0, -1, 99 })
        EXPECT_EQ(web.KillURL(id), 0);

    screen->heard.clear();
    screen->load("running", server.address("a"));
    screen->load("dropped", server.address("b"));
    // Empties the waiting queue but leaves the running request alone, so "running" still gets its
    // answer.
    web.CleanQueue();
    server.letGo("a");
    app.outside.patience = longestWait;
    EXPECT_EQ(hear(), "running=100 running:a ");
}

TEST_F(CWebTest, endsForAllWhoJoinedWhenOneCancelsItOnTheWay)
{
    // The id is stored before any progress arrives, so the cancel happens inside the first
    // progress callback. Both joined names fail, and "next" still gets its turn.
    screen->unwanted = screen->load("one", server.address("a"), Item::STYLE_ATTACH);
    screen->load("two", server.address("a"), Item::STYLE_ATTACH);
    screen->load("next", server.address("b"));
    EXPECT_EQ(hear(), "one failed:User Cancel two failed:User Cancel one=100 two=100 next=100 next:b ");
}

TEST_F(CWebTest, goesOnAfterEveryFailure)
{
    server.answer("text", "no picture");
    server.answer("empty", "");
    screen->next = server.address("b");
    screen->load("broken", server.address("a"));
    screen->load("missing", server.address("nowhere"));
    screen->load("picture", server.address("text"), 0, Item::TYPE_PHOTO);
    screen->load("empty", server.address("empty"));
    EXPECT_EQ(screen->load("", "x"), 5);
    // Without result and error handlers the request is refused and gets no id.
    EXPECT_EQ(web.LoadURL(make<WebRequest>("x"), Item::TYPE_TEXT, {}, {}), 0);
    const auto heard = hear();
    // Only parts are compared, since the error messages aren't fixed here. An empty page counts as
    // a result, not as a failure.
    for (const auto* part : { "broken:a ", "missing failed:", "missing=100", "picture failed:", "empty: ", "next:b " })
        EXPECT_NE(heard.find(part), std::string::npos) << part << " in " << heard;
    // The fixture already uses the one instance, and a second can't be made.
    EXPECT_THROW(CWeb(), Error);
}

TEST_F(CWebTest, waitsTwelveSecondsForTheFirstByte)
{
    server.hold("a");
    app.outside.patience = 0;
    screen->load("late", server.address("a"));
    screen->load("next", server.address("b"));
    // The two steps end at 11900 and 12100 ms, on either side of the limit. Page "a" stays held,
    // so only the timeout can free the place for "next".
    app.step(11900);
    EXPECT_EQ(screen->heard, "");
    app.step(200);
    app.outside.patience = longestWait;
    EXPECT_EQ(hear(), "late failed:Time out late=100 next=100 next:b ");
}

}
