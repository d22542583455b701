/*
 * Puts the things that are drawn over the game on screen, such as message lines, explanations, web
 * pages and the loading tip, and checks what a player then sees and can still do. The tests send
 * orders through the inherited caller, tap with finger and move time on with app.step, which
 * counts milliseconds. Results are read as a module's shown state, as text found on screen or as a
 * rendered picture of a whole layer. The web tests also count the requests that reached their test
 * servers and the orders that reached the shell.
 */
#include "AlwaysThereTest.h"

#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "module/runweb/stateswitch/switchRunweb.h"
#include "runtime/display/Picture.h"
#include "services/Cookie.h"
#include "support/Waiting.h"
#include "toolkit/LoadingTip.h"

namespace game {
namespace {

class Overlays : public AlwaysThereTest {
protected:
    static bool isShown(const char* module) { return View::getInstance().isShown(module); }
    /** What the topmost screen of a layer shows. */
    static std::string look(const char* layer)
    {
        // Looks are compared as whole PNG strings, so one differing pixel is enough to make two of
        // them unequal.
        Picture picture(960, 640);
        picture.draw(View::getInstance().getContainByName(layer));
        return picture.png();
    }
};

TEST_F(Overlays, showObjectsAboveEverything)
{
    const auto first = make<Sprite>(), second = make<Sprite>(), third = make<Sprite>();
    caller->AddDisObjInTopLevel(first);
    caller->AddDisObjInTopLevel(second);
    EXPECT_TRUE(first->isOnStage() && second->isOnStage());
    caller->HideTopLevel();
    EXPECT_FALSE(first->isOnStage() || second->isOnStage());
    // Hiding took both earlier objects off the stage, and adding a new one must not bring them
    // back.
    caller->AddDisObjInTopLevel(third);
    EXPECT_TRUE(third->isOnStage());
    EXPECT_FALSE(first->isOnStage());
}

TEST_F(Overlays, drawARingAtEveryTap)
{
    caller->StartModule(ModuleName::clickring);
    auto& layer = View::getInstance().getContainByName("clickring");
    // Looks the ring up anew at each call, so every check sees the one that is there after the
    // latest tap.
    const auto ring = [&] { return dynamic_cast<Sprite&>(*layer.childAt(0)).childAt(0); };
    EXPECT_FALSE(ring()->visible);
    finger.tap({ 100, 200 });
    app.step(100);
    // Comes 100 ms after the first tap, so the ring must already stand at x 300 instead of
    // finishing its time at 100.
    finger.tap({ 300, 200 });
    EXPECT_TRUE(ring()->visible);
    EXPECT_EQ(ring()->x, 300);
    app.step(2000);
    EXPECT_FALSE(ring()->visible);
}

TEST_F(Overlays, showLinesOverTheMap)
{
    switchMainUi::getInstance().setType(switchMainUi::TYPE_2nd);
    caller->StartModule(ModuleName::MsgLine);
    const auto say = [&](const Value& order) { caller->SetNotice(ModuleName::MsgLine, MsgLineCommandName, order); };
    // The first line asks for a time of 2, so the second has to wait for it and is given up to 3
    // to appear.
    say(record({ { "type", "appendtext" }, { "text", "one" }, { "time", 2 } }));
    say(record({ { "type", "appendtext" }, { "text", "two" } }));
    EXPECT_TRUE(eyes.waitFor("one", 1));
    EXPECT_TRUE(eyes.waitFor("two", 3));
    // A line of style 3 stays until an unlock order: 5000 ms later it is still there, with the
    // next one waiting behind it.
    say(record({ { "type", "appendtext" }, { "text", "held" }, { "style", 3 } }));
    say(record({ { "type", "appendtext" }, { "text", "next" } }));
    app.step(5000);
    EXPECT_TRUE(eyes.see("held"));
    say(record({ { "type", "unlock" } }));
    EXPECT_TRUE(eyes.waitFor("next", 1));
    say(record({ { "type", "close" } }));
    EXPECT_FALSE(isShown(ModuleName::MsgLine));

    const std::string wide(60, 'W');
    say(record({ { "type", "appendtext" }, { "text", wide }, { "time", 9 } })); // before the line opens again
    app.step(500);
    switchMainUi::getInstance().setType(switchMainUi::TYPE_1st);
    caller->StartModule(ModuleName::MsgLine);
    // Must hold before going on, because the result of find is dereferenced in the next check.
    ASSERT_TRUE(eyes.see(wide));
    EXPECT_LE(eyes.find(wide)->x, 300) << "it reaches the buttons";
}

TEST_F(Overlays, explainThingsUntilTheyAreTapped)
{
    caller->ShowExpound("", "text");
    EXPECT_FALSE(isShown(ModuleName::expound));

    caller->ShowExpound("title", "text", "", Point { 100, 100 });
    // The second explanation is given without a point and checked 20000 ms later, so a closing
    // time left over from the first would show up here.
    app.step(9900);
    EXPECT_TRUE(isShown(ModuleName::expound));
    caller->ShowExpound("title", "another text"); // stays
    app.step(20000);
    EXPECT_TRUE(isShown(ModuleName::expound));
    // Pressing and releasing 20 pixels apart is a drag and not a tap, so it must leave the
    // explanation open.
    finger.press({ 480, 320 });
    finger.move({ 480, 300 });
    finger.release({ 480, 300 });
    EXPECT_TRUE(isShown(ModuleName::expound)) << "closed by a drag";
    finger.tap({ 480, 320 });
    EXPECT_FALSE(isShown(ModuleName::expound));
}

TEST_F(Overlays, explainTheNextThingWhileTheLastOneFliesIn)
{
    std::string longText;
    for (int line = 0; line < 12; ++line)
        longText += "line<br>";
    caller->ShowExpound("title", longText, "", Point { 900, 600 });
    // Only 200 ms have passed when the second, much shorter text arrives, so the panel is replaced
    // in the middle of its movement.
    app.step(200);
    caller->ShowExpound("title", "text", "", Point { 10, 10 });
    app.step(3000);
    const auto panel = dynamic_cast<Sprite&>(*View::getInstance().getContainByName("runweb").childAt(0)).childAt(1);
    EXPECT_EQ(panel->scaleX, 1);
    // The centre must end at half the screen height of 640: a panel 200 high would have to stand
    // at y 220, give or take 1.
    EXPECT_NEAR(panel->y + panel->height() / 2, 320, 1);

    // Measured from the lower edge of the panel, because its height depends on the text.
    finger.tap({ 750, panel->y + panel->height() - 30 }); // the link
    EXPECT_TRUE(isShown(ModuleName::runweb));
}

TEST_F(Overlays, scrollAnExplanationFromBesideItsLines)
{
    std::string lines;
    for (int line = 0; line < 40; ++line)
        lines += std::to_string(line) + "<br>";
    caller->ShowExpound("title", lines);
    app.step(3000);
    // Taken only after 3000 ms, when the panel has come to rest. Otherwise its own movement could
    // make the two pictures differ without any scrolling.
    const auto before = look("runweb");
    finger.press({ 600, 400 });
    finger.move({ 600, 250 });
    app.step(200);
    EXPECT_FALSE(look("runweb") == before);
}

TEST_F(Overlays, keepTheLookOfATitleWithMarkup)
{
    caller->ShowExpound("兵力说明", "text");
    // Both pictures are taken right after their call with no step between, so passing time cannot
    // make them differ.
    const auto plain = look("runweb");
    caller->ShowExpound("兵力<font color='#ffffff'>说明</font>", "text");
    EXPECT_TRUE(look("runweb") == plain);
}

TEST_F(Overlays, showTheFanAsOnUntilItIsSwitchedOff)
{
    Cookie::getInstance().cookie = record();
    players()->UpData("7", record({ { "vipLevel", 1 } }), "0");
    caller->StartModule(ModuleName::systemSet);
    // Drawn while the cookie is empty. The tap then saves a 1, and the picture must stay the same,
    // so a missing value has to look like a saved 1.
    const auto atFirst = look("childmodule");
    finger.tap({ 480, 435 }); // forward
    EXPECT_EQ(Cookie::getInstance().cookie["mainuiyushan"], 1);
    EXPECT_TRUE(look("childmodule") == atFirst);
}

TEST_F(Overlays, leaveNothingInTheWayWhenTheLoadingTipMoves)
{
    const auto one = make<BasePatterns>(), other = make<BasePatterns>();
    const auto panel = make<Sprite>(), dialog = make<Sprite>();
    const auto isTipShown = [] { return LoadingTip::getInstance().isOnStage(); };
    // The second tip is shown inside this panel, so the panel itself has to be on stage for the
    // tip to be.
    app.stage->add(panel);
    one->ShowLoadingTip();
    other->ShowLoadingTip("", 0, panel.get());
    // Whichever owner the tip follows, spbox and the tip must be shown or hidden together.
    EXPECT_EQ(isShown(ModuleName::spbox), isTipShown());
    other->HideLoadingTip();
    EXPECT_EQ(isShown(ModuleName::spbox), isTipShown()) << "the player would be locked out unseen";
    one->HideLoadingTip();
    EXPECT_FALSE(isShown(ModuleName::spbox) || isTipShown());

    one->ShowLoadingTip();
    // Added while the tip is up, so hiding the tip must take away only the tip and leave the
    // dialog.
    one->AddDisObjInTopLevel(dialog);
    one->HideLoadingTip();
    EXPECT_TRUE(dialog->isOnStage());
}

TEST_F(Overlays, obeyNoLinkFromAnotherPage)
{
    listen(ModuleName::shell, ShellEventType::ActOrder);
    server.server.answer("page", "<p>hello</p>");
    const auto address = server.server.address("page");
    switchRunweb::getInstance().trust(address);
    TestServer other;
    // No margin and large letters put the link under the fixed tap at 30, 85.
    other.answer(
        "page", "<body style='margin: 0; font-size: 60px'><a href='" + address + "?_openshop|0|1_'>go</a></body>");
    caller->ShowWeb(other.address("page"));
    app.step(1000);
    finger.tap({ 30, 85 });
    app.step(1000);
    // One request proves that the tap hit the link and the trusted page was loaded. Only then does
    // the empty list of orders mean that the order in the address was ignored.
    EXPECT_EQ(server.server.asked().size(), 1u) << "the link leads nowhere";
    EXPECT_TRUE(bodies().empty());
}

TEST_F(Overlays, followOneLinkAfterADoubleTapThoughTheNextPageComesAtOnce)
{
    server.server.answer("page", "<body style='margin: 0; font-size: 60px'><a href=page>buy</a></body>");
    caller->ShowWeb(server.server.address("page"));
    app.step(1000);
    // The page links to itself, so after the first tap the same link lies under the finger again.
    // The second tap, 150 ms later, must not follow it.
    for (int taps = 0; taps < 2; ++taps) {
        finger.tap({ 30, 85 });
        app.step(150);
    }
    EXPECT_EQ(server.server.asked().size(), 1u + 1);

    // Going back has no such pause: the first tap asks for the earlier page once more, and the
    // second closes the window.
    for (int taps = 0; taps < 2; ++taps) {
        finger.tap({ 40, 25 });
        app.step(150);
    }
    EXPECT_EQ(server.server.asked().size(), 1u + 1 + 1);
    EXPECT_FALSE(isShown(ModuleName::runweb)) << "the player may go back twice";
}

TEST_F(Overlays, scrollAWebPageThatHasJustBeenTapped)
{
    server.server.answer("page", "<p>one<p style='height: 2000px'>two");
    caller->ShowWeb(server.server.address("page"));
    app.step(1000);
    const auto before = look("runweb");
    finger.tap({ 300, 400 });
    // Short enough that the press still follows closely on the tap. It must start a drag all the
    // same.
    app.step(150);
    finger.press({ 300, 400 });
    finger.move({ 300, 300 });
    EXPECT_FALSE(look("runweb") == before);
}

TEST_F(Overlays, obeyNoRedirectionFromAnotherHost)
{
    listen(ModuleName::shell, ShellEventType::ActOrder);
    // Builds an answer with status 302 that sends the browser on. The address is captured by
    // value, since the answer is used after this call has returned.
    const auto sendTo = [](const std::string& address) {
        return [=](const TestServer::Question&) { return TestServer::Answer { "", 302, address }; };
    };
    server.server.answer("page", "<body style='margin: 0; font-size: 60px'><a href='#top'>top</a></body>");
    const auto address = server.server.address("page");
    switchRunweb::getInstance().trust(address);
    TestServer other;
    other.answer("on", sendTo(address + "?_strange_"));
    server.server.answer("out", sendTo(other.address("on")));
    server.server.answer("own", sendTo(address + "?_own_"));
    // The first start lies on the other host. The second begins on the trusted one but passes
    // through the other on its way, which must count as foreign too.
    for (const auto& start : { other.address("on"), server.server.address("out") }) {
        caller->ShowWeb(start);
        app.step(1000);
        finger.tap({ 30, 85 }); // the words stay in the address
        app.step(1000);
        EXPECT_TRUE(bodies().empty()) << start;
        View::getInstance().hideUi(ModuleName::runweb);
    }
    // The counterpart: a redirection that stays on the trusted host is obeyed, so the empty lists
    // above do not come from a deaf listener.
    caller->ShowWeb(server.server.address("own"));
    app.step(1000);
    EXPECT_EQ(bodies().size(), 1u);
}

// One case for driveTheGameWhenTheyMay: the ending put behind the page's address, whether that
// address is trusted, and what must follow. The name becomes part of the test's name, so it has to
// be unique and made of letters and digits.
struct Page {
    const char* name;
    const char* address;
    bool isTrusted;
    // The expected orders in sequence, each followed by a space, and empty if none may arrive.
    const char* acts;
    bool staysOpen;
};

class WebPages : public Overlays, public testing::WithParamInterface<Page> { };

TEST_P(WebPages, driveTheGameWhenTheyMay)
{
    const auto& page = GetParam();
    listen(ModuleName::shell, ShellEventType::ActOrder);
    server.server.answer("page", "<p>hello</p>");
    const auto address = server.server.address("page");
    if (page.isTrusted)
        switchRunweb::getInstance().trust(address);
    caller->ShowWeb(address + page.address);
    app.step(1000);
    std::string acts;
    for (const auto& list : bodies())
        for (const auto& act : list.items())
            acts += act.toText() + " ";
    EXPECT_EQ(acts, page.acts);
    EXPECT_EQ(isShown(ModuleName::runweb), page.staysOpen);
}

// An order stands between two underscores. In "?_a_b_" the second one already ends "a", so "b" has
// no opening mark and is dropped. Closing works even for a page that is not trusted, while other
// orders do not.
INSTANTIATE_TEST_SUITE_P(Addresses, WebPages,
    testing::Values(Page { "Plain", "?a=1", true, "", true },
        Page { "OneAct", "?_openshop|0|1_", true, "openshop|0|1 ", true },
        Page { "Strange", "?_openshop|0|1_", false, "", true }, Page { "Closing", "?_close_", false, "", false },
        Page { "ActAndClosing", "?_openshop|0|1__close_", true, "openshop|0|1 ", false },
        Page { "ThreeMarks", "?_a_b_", true, "a ", true }),
    [](const auto& info) { return info.param.name; });

}
}
