#include "runtime/net/WebView.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/display/Picture.h"
#include "runtime/input/Finger.h"

#include "Mutation.h"
#include "support/ApplicationFolder.h"
#include "support/TestServer.h"

#include <gtest/gtest.h>

#include <random>

using namespace rt;

namespace {

class WebViewTest : public testing::Test, public Object {
public:
    void onLocation(const std::string& address) { heard += address.substr(server.address().size()) + ' '; }
    void onComplete() { ++completed; }

protected:
    WebViewTest()
    {
        view->y = 45;
        view->onLocationChange.add(handler(this, &WebViewTest::onLocation));
        view->onComplete.add(handler(this, &WebViewTest::onComplete));
        app.stage->add(view);
    }

    void load(const std::string& path)
    {
        view->loadURL(server.address(path));
        app.step(10);
    }
    std::string take() { return std::exchange(heard, ""); }
    std::uint32_t pixel(int x, int y) const
    {
        const auto picture = make<Picture>(400, 300);
        picture->draw(*view);
        return picture->pixel(x, y) & 0xFFFFFF;
    }

    game::TestServer server;
    App app { 1 };
    Finger finger { app.stage };
    Ref<WebView> view = make<WebView>(400, 300);
    std::string heard;
    int completed = 0;
};

constexpr const char* block
    = "<body style='margin:0'><a href='%'><div style='height:100px;background:#00ff00'></div></a>";

std::string linkTo(const std::string& address)
{
    auto page = std::string(block);
    return page.replace(page.find('%'), 1, address);
}

TEST_F(WebViewTest, followsLinksAndGoesBackAndForward)
{
    server.answer("help/first", linkTo("../second?_openshop|1|2_"));
    server.answer("second", linkTo("javascript:alert(1)"));
    load("help/first");
    EXPECT_EQ(take(), "help/first ");
    EXPECT_EQ(pixel(5, 99), 0x00FF00u);
    EXPECT_EQ(pixel(5, 101), 0xFFFFFFu);
    EXPECT_FALSE(view->canGoBack());

    finger.tap({ 50, 45 + 50 });
    app.step(10);
    EXPECT_EQ(take(), "second?_openshop|1|2_ ");
    finger.tap({ 50, 45 + 50 });
    app.step(10);
    EXPECT_EQ(take(), "");

    EXPECT_TRUE(view->canGoBack());
    EXPECT_FALSE(view->canGoForward());
    view->goBack();
    app.step(10);
    EXPECT_EQ(take(), "help/first ");
    EXPECT_FALSE(view->canGoBack());
    view->goForward();
    app.step(10);
    view->reload();
    app.step(10);
    EXPECT_EQ(take(), "second?_openshop|1|2_ ");
    EXPECT_EQ(completed, 5);

    view->goBack();
    app.step(10);
    load("second");
    EXPECT_FALSE(view->canGoForward()) << "a new page forgets those ahead";
}

TEST_F(WebViewTest, tellsWhereTheServerHasSentIt)
{
    server.answer("old", [](const auto&) { return game::TestServer::Answer { "", 302, "/new" }; });
    server.answer("new", "here");
    load("old");
    EXPECT_EQ(take(), "new ");
    load("missing?_close_");
    EXPECT_EQ(take(), "missing?_close_ ") << "a failure shows too";
    view->goBack();
    app.step(10);
    EXPECT_EQ(take(), "new ");
}

TEST_F(WebViewTest, keepsLoginsOutOfTheLog)
{
    std::string lines;
    Log::copyTo([&](const std::string& line) { lines += line; });
    load("missing?mark=today");
    Log::copyTo({});
    EXPECT_NE(lines.find("missing"), lines.npos);
    EXPECT_EQ(lines.find("today"), lines.npos) << lines;
}

TEST_F(WebViewTest, showsStylesAndPicturesWhenTheyHaveCome)
{
    const auto picture = make<Picture>(40, 40, false, 0xFF0000);
    server.answer("red.png", picture->png());
    server.answer("look.css", "body { margin: 0; background: #0000ff }");
    server.answer("page", "<link rel=stylesheet href=look.css><body><img src='red.png'>");
    load("page");
    app.step(50);
    EXPECT_EQ(pixel(20, 20), 0xFF0000u);
    EXPECT_EQ(pixel(300, 20), 0x0000FFu);
}

TEST_F(WebViewTest, isMovedByAFinger)
{
    std::string page
        = linkTo("other") + "<div style='height:500px'></div><div id=end style='height:300px;background:#ff0000'>";
    server.answer("page", page);
    load("page");
    take();
    finger.press({ 50, 45 + 90 });
    finger.move({ 50, 45 + 50 });
    finger.release({ 50, 45 + 50 });
    app.step(10);
    EXPECT_EQ(take(), "") << "a drag is no tap";
    EXPECT_EQ(pixel(5, 59), 0x00FF00u);
    EXPECT_EQ(pixel(5, 61), 0xFFFFFFu);
    load("page#end");
    EXPECT_EQ(take(), "page#end ");
    EXPECT_EQ(pixel(5, 5), 0xFF0000u);
    EXPECT_EQ(server.asked().size(), 1u);
}

TEST_F(WebViewTest, readsOldChinesePagesAndLocalOnes)
{
    game::ApplicationFolder folder;
    folder.write("help.html", linkTo("#x") + "<img src='help/red.png' width=64>");
    folder.write("help/red.png", make<Picture>(10, 10, false, 0xFF0000)->png());
    view->onLocationChange.removeAll();
    view->loadURL(folder.path + "/help.html?type=1");
    app.step(50);
    EXPECT_EQ(pixel(5, 50), 0x00FF00u);
    EXPECT_EQ(pixel(60, 150), 0xFF0000u);

    server.answer("page", "<body style='margin:0'><font color=red size=7>\xD6\xF7\xB9\xAB</font>"); // 主公
    server.answer("same", "<body style='margin:0'><font color=red size=7>主公</font>");
    const auto draw = [&](const char* path) {
        load(path);
        const auto picture = make<Picture>(400, 300);
        picture->draw(*view);
        return picture->png();
    };
    EXPECT_EQ(draw("page"), draw("same"));

    server.answer("page", "one<br>two<ol><li>a<li>b</ol>");
    server.answer(
        "same", "<div>one</div><div>two</div><ol><li>a</li></ol><ol start=2 style='margin-top:-1em'><li>b</ol>");
    EXPECT_EQ(draw("page"), draw("same"));
}

TEST_F(WebViewTest, survivesDamagedPages)
{
    std::string deep;
    for (int i = 0; i < 100000; ++i)
        deep += "<div><table>";
    server.answer("deep", deep);
    load("deep");
    server.answer("wide", "<table><tr><td colspan=2000000000 rowspan=2000000000>a<td>b</table>");
    load("wide");

    std::string tables, floats, items = "<ol>", rules = "<style>";
    for (int i = 0; i < 3000; ++i)
        rules += "div div div p{color:red}";
    for (int i = 0; i < 20000; ++i)
        rules += "br,";
    rules += "b{color:red}</style>";
    for (int i = 0; i < 4000; ++i)
        rules += "<br>";
    for (int i = 0; i < 150; ++i)
        rules += "<div>";
    for (int i = 0; i < 4000; ++i)
        rules += "<p>";
    for (int i = 0; i < 44; ++i) {
        tables += "<table><tr><td>";
        floats += "<div style='float:left'>";
    }
    for (int i = 0; i < 50000; ++i)
        tables += "x ";
    for (int i = 0; i < 20000; ++i)
        items += "<li>x";
    for (const auto& page : { tables, floats, items, rules }) {
        server.answer("slow", page);
        EXPECT_LT(secondsFor([&] { load("slow"); }), 4) << page.substr(0, 50);
    }

    const std::string good
        = "<style>p{margin:3px;float:left;width:40%}</style><body><h1>Title</h1><p style='color:#123'>"
          "text <b>bold</b><img src=x width=10><ul><li>one<li>two</ul><table border=1><tr><td "
          "colspan=2>a<td>b<tr><td>c</table><div style='position:absolute;left:5px'>d</div>主公";
    std::mt19937 random(5);
    for (int i = 0; i < 400; ++i) {
        auto bytes = good;
        for (int changes = 0; changes < 6; ++changes) {
            const auto at = random() % bytes.size(), from = random() % good.size();
            random() % 2 ? bytes.replace(at, 1, 1, static_cast<char>(random()))
                         : bytes.insert(at, good, from, random() % 30);
        }
        server.answer("damaged", bytes);
        load("damaged");
        pixel(1, 1);
    }
}

}
