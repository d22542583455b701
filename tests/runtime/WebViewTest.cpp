/*
 * Loads pages from a local test server into a web view and checks what it tells, shows and asks
 * for. The fixture collects the addresses told in heard, and take() empties it, so an expectation
 * covers what came since the last one. Some tests hold answers back and lower app.outside.patience
 * meanwhile. Pages are drawn by a separate program, which one group of tests replaces with
 * programs that fail or lie. PageDrawer is also fed damaged pages directly.
 */
#include "runtime/net/WebView.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/Picture.h"
#include "runtime/input/Finger.h"
#include "runtime/net/PageDrawer.h"
#include "runtime/net/WebPage.h"

#include "Mutation.h"
#include "support/ApplicationFolder.h"
#include "support/TestServer.h"
#include "support/Waiting.h"

#include <gtest/gtest.h>

#include <csignal>
#include <random>

using namespace rt;
using game::longestWait;

namespace {

class WebViewTest : public testing::Test, public Object {
public:
    // Keeps only the path after the server's address. substr() throws when an address is shorter
    // than that, so a test with local files must remove this listener first.
    void onLocation(const std::string& address) { heard += address.substr(server.address().size()) + ' '; }
    void onComplete() { ++completed; }

protected:
    WebViewTest()
    {
        app.outside.patience = longestWait;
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
        // The view is drawn by itself, so x and y count from its own corner and the 45 of the
        // stage play no part.
        const auto picture = make<Picture>(400, 300);
        picture->draw(*view);
        return picture->pixel(x, y) & 0xFFFFFF;
    }
    std::string drawn(const std::string& path)
    {
        load(path);
        const auto picture = make<Picture>(400, 300);
        picture->draw(*view);
        return picture->png();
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
    // The first % is replaced, so the block must hold no other before it.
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
    // The way forward tells the address, the reload doesn't. Load, link, back, forward and reload
    // complete five pages; the tap on the script link adds none.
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
    // The old address is not told, only the one the redirect ended at, and going back below leads
    // there too.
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
    server.answer("back.png", picture->png());
    server.answer("look.css", "body { margin: 0; background: #0000ff }");
    server.answer("page",
        "<link rel=stylesheet href=look.css><body><img src='red.png'><p style='height:99px;background:url(back.png)'>");
    load("page");
    app.step(50);
    // The picture stands at the top, the paragraph below it repeats its 40 pixel picture over its
    // 99 rows, and the blue of the sheet shows beside.
    EXPECT_EQ(pixel(20, 20), 0xFF0000u);
    EXPECT_EQ(pixel(20, 99), 0xFF0000u);
    EXPECT_EQ(pixel(300, 20), 0x0000FFu);
}

TEST_F(WebViewTest, loadsAFewPicturesAtATime)
{
    constexpr int pictures = 20;
    std::string page = "<style>img { display: block }</style><body style='margin:0'>";
    for (int i = 0; i < pictures; ++i) {
        const auto name = std::to_string(i);
        if (i % 4 > 0) // the others are missing
            server.answer(name, make<Picture>(10, 10, false, 0xFF0000)->png());
        server.hold(name);
        page += "<div style='height:10px'><img src=" + name + "></div>";
    }
    server.answer("page", page);
    app.outside.patience = 500;
    load("page");
    // The page itself and six pictures make seven requests. The loop gives slow machines time to
    // get there, and the step after it would let an eighth show up.
    for (int steps = 0; server.asked().size() < 1u + 6 && steps < 20; ++steps)
        app.step(10);
    app.step(10);
    EXPECT_EQ(server.asked().size(), 1u + 6);
    for (int i = 0; i < pictures; ++i)
        server.letGo(std::to_string(i));
    app.outside.patience = longestWait;
    app.step(100);
    // Each picture has a row of 10 pixels, kept in place by its div even if it is missing; number
    // 5 is probed at y 55.
    for (int i = 0; i < pictures; ++i)
        EXPECT_EQ(pixel(5, 10 * i + 5), i % 4 > 0 ? 0xFF0000u : 0xFFFFFFu) << i;
}

TEST_F(WebViewTest, keepsThePageUntilTheNextOneIsThere)
{
    server.answer("page", linkTo("slow"));
    server.answer("slow", "slow");
    load("page#part");
    // The first load has gone through; from here on the reload and the link's page hang, and the
    // old page must stay and react to taps.
    server.hold("page");
    server.hold("slow");
    app.outside.patience = 100;
    view->reload();
    app.step(10);
    EXPECT_EQ(pixel(5, 5), 0x00FF00u);
    for (int taps = 0; taps < 2; ++taps) {
        finger.tap({ 50, 45 + 50 });
        app.step(10);
    }
    EXPECT_EQ(pixel(5, 5), 0x00FF00u);
    EXPECT_EQ(take(), "page#part ");

    app.outside.patience = longestWait;
    server.letGo("page");
    server.letGo("slow");
    app.step(10);
    EXPECT_EQ(take(), "slow ");
    EXPECT_EQ(std::ranges::count(server.asked(), "slow"), 1) << "a double tap follows a link once";
    // The first load and the slow page; the reload was given up for the link and doesn't count.
    EXPECT_EQ(completed, 2);
    view->goBack();
    app.step(10);
    EXPECT_EQ(take(), "page#part ");
    EXPECT_FALSE(view->canGoBack());
    const auto asked = server.asked().size();
    view->reload();
    app.step(10);
    EXPECT_EQ(server.asked().size(), asked + 1) << "an anchor doesn't keep a page from being loaded again";
}

TEST_F(WebViewTest, followsNoLinkOfAPageThatComesUnderTheFinger)
{
    server.answer("page", linkTo("other"));
    server.answer("other", "other");
    load("page");
    view->reload();
    finger.press({ 50, 45 + 50 });
    app.step(10);
    finger.release({ 50, 45 + 50 });
    app.step(10);
    EXPECT_EQ(take(), "page ");
}

TEST_F(WebViewTest, followsNoLinkThatAPictureMovesUnderTheFinger)
{
    server.answer("picture", make<Picture>(100, 100, false, 0xFF0000)->png());
    server.answer("page",
        "<style>* { margin: 0; display: block } a { height: 100px }</style>"
        "<img src=picture><a href=first>first</a><a href=second>second</a>");
    server.answer("first", "first");
    server.answer("second", "second");
    server.hold("picture");
    view->loadURL(server.address("page"));
    ASSERT_TRUE(game::comes([&] { return heard == "page "; }));
    // At first the second link lies here, from 100 to 200. The picture's 100 pixels push the first
    // link into its place before the finger lifts, so the release must not count as a tap.
    finger.press({ 50, 45 + 150 });
    server.letGo("picture");
    ASSERT_TRUE(game::comes([&] { return pixel(5, 5) == 0xFF0000; }));
    finger.release({ 50, 45 + 150 });
    app.step(10);
    EXPECT_EQ(take(), "page ");
    finger.tap({ 50, 45 + 150 });
    app.step(10);
    EXPECT_EQ(take(), "first ");
}

TEST_F(WebViewTest, fillsItsPlaceInASmallWindowToo)
{
    server.answer("page", "<body style='background:#413131'>");
    load("page");
    constexpr int height = 156;
    const auto window = make<Picture>(400, height, false, 0x413131);
    for (const double top : { 0.0, 23.4, 23.6 }) {
        // The view is shrunk to reach from top to the window's lower edge: for 23.4 the scale is
        // 132.6 / 300 = 0.442. The two broken values lie on either side of half a pixel. The
        // window already has the page's colour, so a row stands out only if the view puts
        // something else there.
        const double scale = (height - top) / 300;
        window->draw(*view, { .a = scale, .d = scale, .ty = top }, {});
        for (int y = 0; y < height; ++y)
            EXPECT_EQ(window->pixel(100, y) & 0xFFFFFF, 0x413131u) << "from " << top << " in row " << y;
    }
}

TEST_F(WebViewTest, showsPagesWhereEndedProcessesAreIgnored)
{
    // With SIGCHLD ignored, POSIX systems clear ended children away by themselves, and waiting for
    // one fails instead of giving its exit status. The setting holds for the whole process, so it
    // is put back right after the load.
    const auto before = std::signal(SIGCHLD, SIG_IGN); // as some desktops leave it
    server.answer("page", "<body style='background:#00ff00'>");
    load("page");
    std::signal(SIGCHLD, before);
    EXPECT_EQ(pixel(5, 5), 0x00FF00u);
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
    // Dragged up by 40, the page shows the lower edge of the 100 high link at 60.
    EXPECT_EQ(pixel(5, 59), 0x00FF00u);
    EXPECT_EQ(pixel(5, 61), 0xFFFFFFu);
    // The page is 100 + 500 + 300 high, so scrolling to 600 puts the red block at the top. An
    // address that differs only in its anchor moves the page without asking the server again.
    load("page#end");
    EXPECT_EQ(take(), "page#end ");
    EXPECT_EQ(pixel(5, 5), 0xFF0000u);
    EXPECT_EQ(server.asked().size(), 1u);
}

TEST_F(WebViewTest, leadsToAnchorsWithinATextToo)
{
    // The meta with the name of the anchor and the link with an empty name are decoys that must
    // not be taken for the target.
    const std::string above = "<body style='margin:0'><meta name=end><a name=''></a><p>one<p style='height:500px'>two",
                      red = "<p style='margin:0;background:#ff0000'>", below = "<p style='height:400px'>";
    for (const auto& page : { red + "one <a name=end></a>two" + below, red + "one <b id=end>two</b>" + below,
             red + "one<br><i><a name=end> <img src=x></a></i>" + below, "<a name=end></a>\n" + red + "one" + below,
             "<table width=400 cellspacing=0 cellpadding=0><tr id=end><td>" + red + "one</table>" + below,
             "<p style='height:250px'>" + red + "one</p><a name=end></a>" }) {
        server.answer("page", above + page);
        load("page");
        EXPECT_EQ(pixel(395, 2), 0xFFFFFFu);
        load("page#end");
        // The last page has its anchor at the very end and can't scroll far enough to bring it to
        // the top, so red shows in the bottom rows instead. At x 395 there is background but no
        // text.
        EXPECT_EQ(pixel(395, 2), page.ends_with("</a>") ? 0xFFFFFFu : 0xFF0000u) << page;
        EXPECT_EQ(pixel(395, 298), page.ends_with("</a>") ? 0xFF0000u : 0xFFFFFFu) << page;
        // An empty anchor leads back to the top; on the last page the bottom row turns from red to
        // white.
        load("page#");
        EXPECT_EQ(pixel(395, 298), 0xFFFFFFu);
    }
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

    // The four bytes are the two characters in GBK, with no charset named; the picture must equal
    // that of the UTF-8 page.
    server.answer("page", "<body style='margin:0'><font color=red size=7>\xD6\xF7\xB9\xAB</font>"); // 主公
    server.answer("same", "<body style='margin:0'><font color=red size=7>主公</font>");
    EXPECT_EQ(drawn("page"), drawn("same"));

    server.answer("page", "one<br>two<ol><li>a<li>b</ol>");
    server.answer(
        "same", "<div>one</div><div>two</div><ol><li>a</li></ol><ol start=2 style='margin-top:-1em'><li>b</ol>");
    EXPECT_EQ(drawn("page"), drawn("same"));
}

TEST_F(WebViewTest, keepsPunctuationOnItsLine)
{
    // A 90 pixel line holds four characters of 20. The comma would be the fifth and may not begin
    // a line, so the character before it goes down with it; the opening bracket would be the
    // fourth and may not end one.
    for (const auto& [text, lines] :
        { std::pair("武将武将，城池", "武将武<br>将，城池"), { "武将武《城池》", "武将武<br>《城池》" } }) {
        server.answer("page", std::string("<div style='font-size:20px;width:90px'>") + text);
        server.answer("same", std::string("<div style='font-size:20px'>") + lines);
        EXPECT_EQ(drawn("page"), drawn("same")) << text;
    }
}

std::string many(const std::string& part, int times)
{
    std::string all;
    while (times-- > 0)
        all += part;
    return all;
}

// A page that costs much to lay out or style. The name becomes part of the test's name, so it has
// to keep to letters and digits. isShown tells whether the page is still drawn or left white.
struct Costly {
    const char* name;
    std::string page;
    bool isShown = false;
};

class CostlyPages : public WebViewTest, public testing::WithParamInterface<Costly> { };

TEST_P(CostlyPages, holdNobodyUp)
{
    const auto& page = GetParam().page;
    server.answer("slow.css", many("a ", 20000) + "{color:red}");
    server.answer("page", "<body style='background:#00ff00'>" + page);
    EXPECT_LT(secondsFor([&] {
        load("page");
        for (int steps = 0; completed == 0 && steps < 5; ++steps) // a busy machine takes longer to give the page up
            app.step(10);
        pixel(5, 5);
    }),
        0.5);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(pixel(395, 5), GetParam().isShown ? 0x00FF00u : 0xFFFFFFu);
}

INSTANTIATE_TEST_SUITE_P(, CostlyPages,
    testing::Values(Costly { "DeepTags", many("<div>", 100000) },
        Costly { "WideCell", "<table><tr><td colspan=2000000000 rowspan=2000000000>a<td>b</table>" },
        Costly { "NestedTables", many("<table><tr><td>", 44) + "x" },
        Costly { "LongSelector", "<style>" + many("a ", 20000) + "{color:red}</style>" },
        Costly { "LongSheet", "<link rel=stylesheet href=slow.css><a>text", true },
        Costly { "ManyLayers", many("<i style='position:absolute;width:9px'>a</i>", 1000), true }),
    [](const auto& info) { return info.param.name; });

struct Program {
    const char* name;
    std::string script; // as soon as the order is there
    bool isShown = false;
};

/** Whatever program draws the pages, or pretends to: a page may have found a fault in it and taken it over. */
class PagePrograms : public WebViewTest, public testing::WithParamInterface<Program> { };

// Builds what a drawing program would send: a record with the page's height and the place of its
// anchor, brought to the fixed length placeOfPixels, then lines of 400 pixels with four bytes of
// 0x33 each, which show as 0x333333.
std::string answer(double height, double end, int lines)
{
    ByteArray bytes;
    bytes.writeObject(record({ { "height", height }, { "places", record({ { "end", end } }) } }));
    bytes.bytes.resize(WebPage::placeOfPixels);
    return bytes.bytes + std::string(std::size_t(lines) * 400 * 4, '\x33');
}

TEST_P(PagePrograms, leaveTheGameRunning)
{
    const game::ApplicationFolder folder;
    // The height and the place of the anchor are far beyond any real page, but pixels for 600
    // lines, two views, do come. The short file breaks off after 500 of the 1600 bytes of its only
    // line.
    folder.write("far", answer(1e300, std::numeric_limits<double>::infinity(), 600));
    folder.write("short", answer(300, 0, 1).substr(0, WebPage::placeOfPixels + 500));
    // The script takes the order from its input and goes to the folder of the prepared answers,
    // from where it can copy one to descriptor 3.
    folder.write("program", "#!/bin/sh\nread order\ncd '" + folder.path + "'\n" + GetParam().script);
    std::filesystem::permissions(folder.path + "/program", std::filesystem::perms::owner_all);
    single<PageDrawers>().program = folder.path + (GetParam().script.empty() ? "/none" : "/program");

    server.answer("page", "text");
    load("page#end");
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(pixel(5, 295), GetParam().isShown ? 0x333333u : 0xFFFFFFu);
    load("page#end");
    app.step(10);
    EXPECT_EQ(pixel(5, 295), GetParam().isShown ? 0x333333u : 0xFFFFFFu);
}

// The last one sends a good answer and then stretches the file to 100G, so its size must not
// decide how much is read or reserved.
INSTANTIATE_TEST_SUITE_P(, PagePrograms,
    testing::Values(Program { "Missing", "" }, Program { "Killed", "kill -9 $$" }, Program { "Idle", "true" },
        Program { "Endless", "exec <&-\nexec sleep 100" }, Program { "Short", "cat short >/dev/fd/3" },
        Program { "Far", "cat far >/dev/fd/3", true },
        Program { "Huge", "cat far >/dev/fd/3; truncate -s 100G /dev/fd/3", true }),
    [](const auto& info) { return info.param.name; });

TEST(PageDrawer, survivesDamagedPages)
{
    const std::string good
        = "<style>p{margin:3px;float:left;width:40%}</style><body><h1>Title</h1><p style='color:#123'>"
          "text <b>bold</b><img src=x width=10><ul><li>one<li>two</ul><table border=1><tr><td "
          "colspan=2>a<td>b<tr><td>c</table><div style='position:absolute;left:5px'>d</div>主公";
    std::mt19937 random(5);
    const Picture picture(400, 300);
    for (int i = 0; i < 400; ++i) {
        auto bytes = good;
        for (int changes = 0; changes < 6; ++changes) {
            const auto at = random() % bytes.size(), from = random() % good.size();
            // Replacing keeps the length and inserting adds 0 to 29 bytes, so bytes never gets
            // empty and the remainder above never divides by 0.
            random() % 2 ? bytes.replace(at, 1, 1, static_cast<char>(random()))
                         : bytes.insert(at, good, from, random() % 30);
        }
        PageDrawer drawer(record({ { "content", bytes }, { "width", 400 }, { "height", 300 } }));
        EXPECT_GT(drawer.describe()["height"].toInt(), 0) << bytes;
        drawer.draw(picture, 0, 1);
    }
}

}
