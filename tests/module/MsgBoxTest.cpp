/*
 * Exercises the message box: its queue, its answers, and its guard against taps that were meant
 * for something else. ask() adds a message whose answer comes back as a recorded notice, and
 * pressed() reads those notices, while other cases use direct handlers or links inside the text.
 * Messages wait in a proxy and are shown one at a time, so many cases queue several and follow
 * which one comes up next. The steps of time between taps matter, since the box judges by them
 * whether a tap was deliberate.
 */
#include "AlwaysThereTest.h"

#include "module/msgbox/constInfo/MsgboxNames.h"
#include "module/msgbox/proxy/ProxyMsg.h"
#include "runtime/input/KeyEvent.h"
#include "services/PlatformAPI.h"

namespace game {
namespace {

class MsgBoxes : public AlwaysThereTest {
protected:
    // Recording starts before any message is added, so no answer can slip by.
    MsgBoxes() { listen("test", "answer"); }

    // The callback names are overwritten in the style, so whatever a case passes there, its answer
    // ends up where pressed() looks.
    void ask(const std::string& text, MsgStyle style = {})
    {
        style.callBackModuleName = "test";
        style.callBackEvtType = "answer";
        caller->AddMsg(text, style);
    }
    static bool isShown() { return View::getInstance().isShown(ModuleName::msgbox); }
    // The proxy is registered under the module's name joined with its own, so both parts are
    // needed to find it.
    static Ref<ProxyMsg> queue()
    {
        return Model::getInstance().retrieveProxy<ProxyMsg>(
            std::string(ModuleName::msgbox) + MsgboxProxyName::msgProxy);
    }
    /** The buttons that were pressed since the last call. */
    std::string pressed()
    {
        // Each answer reads button/option/param and a space. "Yes" as the second of two buttons
        // without options gives 1/0/ and then the parameters as JSON; the close button gives
        // -1/-1.
        std::string all;
        for (const auto& answer : bodies())
            all += answer["btnSltIndex"].toText() + "/" + answer["optionsSltIndex"].toText() + "/"
                + writeJson(answer["param"]) + " ";
        return all;
    }
};

TEST_F(MsgBoxes, comeOneAfterAnotherAndBringTheirAnswers)
{
    ask("first", { .btns = { "No", "Yes" }, .paramArr = list({ 1, "x" }) });
    // The default 7 lies beyond the three options, and the player must still be able to pick one:
    // "c" answers with 2.
    ask("second", { .options = { "a", "b", "c" }, .defSlt = 7 });
    ask("third");
    EXPECT_TRUE(eyes.see("first"));
    EXPECT_FALSE(eyes.see("second"));
    ASSERT_TRUE(eyes.tap("Yes"));
    EXPECT_EQ(pressed(), R"(1/0/[1,"x"] )");

    EXPECT_TRUE(eyes.see("second"));
    finger.tap(*eyes.find("c"));
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_EQ(pressed(), "0/2/null ");

    finger.tap({ 40, 30 }); // the close button
    EXPECT_EQ(pressed(), "-1/-1/null ");
    EXPECT_FALSE(isShown());
}

TEST_F(MsgBoxes, letNoQuickTapsAnswerAQuestion)
{
    // Both kinds of real choice are tried, one between buttons and one between options, each
    // behind two plain messages that a hasty player taps away.
    for (const MsgStyle& question : { MsgStyle { .btns = { "取消", "确定" } }, { .options = { "free", "paid" } } }) {
        for (const auto* text : { "first", "second" })
            ask(text);
        ask("third", question);
        const auto place = *eyes.find("确定");
        // Five taps, 200 apart, may answer the two plain messages but not the question. The tap
        // after the loop comes 400 after the last of these and does count.
        for (int tap = 0; tap < 5; ++tap) {
            finger.tap(place);
            app.step(200);
        }
        EXPECT_EQ(pressed(), "0/0/null 0/0/null ");
        app.step(200);
        finger.tap(place);
        EXPECT_NE(pressed(), "");
        EXPECT_FALSE(isShown());
        // Lets the last tap grow old, so that the next round isn't judged by it.
        app.step(1000);
    }
}

TEST_F(MsgBoxes, areNotClosedUnreadByADoubleTap)
{
    ask("question", { .btns = { "取消", "确定" } });
    const auto place = *eyes.find("确定");
    finger.tap(place);
    ASSERT_FALSE(isShown());
    app.step(100);
    ask("refusal");
    // This tap comes 100 after the one that closed the question, so it belongs to a double tap and
    // must leave the refusal open. The next, 200 after the first, closes it.
    finger.tap(place);
    EXPECT_TRUE(isShown());
    app.step(100);
    finger.tap(place);
    EXPECT_FALSE(isShown());
}

TEST_F(MsgBoxes, showEachWaitingMessageToWhomDoubleTaps)
{
    for (const auto* text : { "first", "second", "third" })
        ask(text);
    const auto place = *eyes.find("确定");
    for (const auto* next : { "second", "third" }) {
        // A pair of taps 100 apart may only move on by one message. The pause of 1000 then
        // separates it from the next pair.
        for (const double pause : { 100, 1000 }) {
            finger.tap(place);
            app.step(pause);
        }
        EXPECT_TRUE(eyes.see(next));
    }
}

TEST_F(MsgBoxes, keepTheBackKeyFromAskingBehindThem)
{
    // Hooks the platform service up to the stage, whose key events pressBack() sends.
    PlatformAPI::getInstance().Init(app.stage, {});
    const auto pressBack = [&] {
        KeyEvent key;
        key.code = KeyEvent::back;
        app.stage->onKeyDown.send(key);
    };
    ask("first");
    // Back while a box is open must not queue the question about leaving the game. If it did, that
    // question would appear once "first" is confirmed, and isShown() would be true.
    pressBack();
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_FALSE(isShown());
    caller->ShowExpound("title", "text"); // covers the question, too
    pressBack();
    finger.tap({ 480, 320 });
    EXPECT_FALSE(isShown());

    // Two presses in a row may ask only once, so a single refusal has to leave no box behind.
    pressBack();
    pressBack();
    ASSERT_TRUE(eyes.see("退出游戏") && eyes.tap("取消"));
    EXPECT_FALSE(isShown());
    pressBack();
    // The question vanishes without an answer here. The next press must ask again, so nothing may
    // go on believing that the question is still open.
    View::getInstance().hideUi(ModuleName::msgbox); // as a pinch does
    pressBack();
    EXPECT_TRUE(eyes.see("退出游戏"));
}

TEST_F(MsgBoxes, answerWhoeverAsked)
{
    struct Asker final : Object {
        void take(const char* question, const MsgAnswer& answer)
        {
            // The inner brackets matter: question is a char pointer, and adding '/' to it directly
            // would move the pointer instead of joining texts. The answer is noted before the
            // throw, so the failing one is in the list as well.
            answers += question + ('/' + std::to_string(answer.button)) + '/' + std::to_string(answer.option) + ' ';
            if (answer.button == 0)
                throw Error("no");
        }
        std::string answers;
    };
    const auto asker = make<Asker>();
    for (const auto* question : { "first", "second", "third" })
        caller->AddMsg(question,
            { .btns = { "No", "Yes" },
                .onAnswer = handler(asker.get(), &Asker::take, question),
                .options = { "a", "b" },
                .defSlt = 1 });
    ASSERT_TRUE(eyes.tap("No"));
    ASSERT_TRUE(eyes.see("second")) << "a failed answer must not keep the box open";
    ASSERT_TRUE(eyes.tap("Yes"));
    finger.tap({ 40, 30 }); // the close button
    EXPECT_EQ(asker->answers, "first/0/1 second/1/1 third/-1/-1 ");
    EXPECT_FALSE(isShown());
}

TEST_F(MsgBoxes, lookAlikeWhateverCameBefore)
{
    // Measures the gap between two buttons, then closes the box and lets time pass. It runs once
    // after a plain message and once after a question like itself, and both gaps must agree, so no
    // layout is left over from the box before.
    const auto distance = [&] {
        ask("question", { .btns = { "退出", "取消" } });
        const double found = eyes.find("取消").value().x - eyes.find("退出").value().x;
        finger.tap({ 40, 30 }); // the close button
        app.step(1000);
        return found;
    };
    ask("news");
    finger.tap({ 40, 30 });
    app.step(1000);
    const double first = distance();
    EXPECT_NEAR(first, distance(), 0.1);
}

TEST_F(MsgBoxes, haveRoomForManyButtons)
{
    ask("where to", { .btns = { "洛阳", "长安", "许昌", "邺城", "襄阳", "建业", "成都", "江陵" } });
    ASSERT_TRUE(eyes.see("洛阳"));
    // Eight buttons must not push the first one off the left edge, and the last one has to stay
    // within reach and answer with index 7.
    EXPECT_GT(eyes.find("洛阳")->x, 20);
    ASSERT_TRUE(eyes.tap("江陵"));
    EXPECT_EQ(pressed(), "7/0/null ");
}

TEST_F(MsgBoxes, canOnlyBeScrolledWhenTheyAreTooLong)
{
    // "choice3" is used to measure because it exists in both cases, as the last of 4 and near the
    // top of 40. The same drag of 20 must move it only in the long list.
    for (const auto& [choices, scrolls] : { std::pair { 4, false }, { 40, true } }) {
        std::vector<std::string> options;
        for (int choice = 0; choice < choices; ++choice)
            options.push_back("choice" + std::to_string(choice));
        ask("text", { .options = options });
        const double before = eyes.find("choice3").value().y;
        finger.press({ 400, 400 });
        finger.move({ 400, 380 });
        app.onFrame();
        EXPECT_EQ(eyes.find("choice3").value().y != before, scrolls);
        finger.release({ 400, 380 });
        ASSERT_TRUE(eyes.tap("确定"));
    }
}

TEST_F(MsgBoxes, thatWereHiddenWaitForTheNextOne)
{
    for (const auto* text : { "given up", "first", "second" })
        ask(text);
    // Hiding the box gives up the message on show but not those behind it. They stay queued until
    // another message is added, and then "first" comes before "third".
    View::getInstance().hideUi(ModuleName::msgbox);
    app.step(1000);
    EXPECT_FALSE(isShown());
    ask("third");
    EXPECT_TRUE(eyes.see("first"));
}

TEST_F(MsgBoxes, goOnWhenAnAnswerFailsOrClosesTheBox)
{
    struct Listener final : Object {
        void fail() { throw Error("no"); }
        void close() { View::getInstance().hideUi(ModuleName::msgbox); }
    };
    const auto listener = make<Listener>();
    auto& notices = Notice::getInstance();
    notices.AddListener("test", "answer", handler(listener.get(), &Listener::fail));
    for (const auto* text : { "first", "second", "third" })
        ask(text);
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_TRUE(eyes.see("second"));

    // Enough time for the next tap to count as a new one and not as the second half of a double
    // tap.
    app.step(300);
    notices.AddListener("test", "answer", handler(listener.get(), &Listener::close));
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_FALSE(isShown());
    // The listener hid the box in the middle of an answer, when "third" was next in line. Adding a
    // message must bring that one up first.
    ask("fourth");
    EXPECT_TRUE(eyes.see("third")) << "a message is lost";
}

TEST_F(MsgBoxes, keepTheLastTenPagesOfHelp)
{
    for (int page = 1; page <= 11; ++page) {
        caller->AddMsg("page " + std::to_string(page), { .msgType = MsgItem::MSG_TYPE_AIHELP });
        app.step(300);
        if (page < 11)
            finger.tap({ 40, 30 });
    }
    const auto page = [&](int index, bool next) { return queue()->getAiHelpMsg(index, next)->info; };
    // Ten pages are kept, so page 1 is gone and positions 0 to 9 hold pages 2 to 11. The positions
    // form a ring: before 0 comes 9, which is page 11, after 9 comes 0, which is page 2, and after
    // 0 comes page 3.
    EXPECT_EQ(page(0, false), "page 11");
    EXPECT_EQ(page(9, true), "page 2");
    EXPECT_EQ(page(0, true), "page 3");

    finger.tap({ 960 - 56 - 10 - 28, 24 }); // back
    EXPECT_TRUE(eyes.see("page 10"));
    EXPECT_EQ(queue()->getAiHelpMsg(0, false)->queueLen, 10);
}

TEST_F(MsgBoxes, tellWhoSpeaks)
{
    ConstInfo::getInstance().isLogin = true;
    giveTables(record({ { "generalConProp", record({ { "g6", record({ { "x", "赵" }, { "m", "云" } }) } }) } }));
    players()->UpData("7", record({ { "curseAidesClaim", record() } }), "0");
    ask("as an adviser", { .gid = 6 });
    EXPECT_TRUE(eyes.see("赵云"));
    // A player's name is shown as plain text, so markup in it has to appear literally and take no
    // effect.
    ask("as a player", { .userName = "<b>lord</b>" });
    finger.tap({ 40, 30 });
    EXPECT_TRUE(eyes.see("<b>lord</b>"));
    // Without a login the adviser of the tables isn't used, even though gid names one.
    ConstInfo::getInstance().isLogin = false;
    ask("before the login", { .gid = 6 });
    app.step(300);
    finger.tap({ 40, 30 });
    EXPECT_TRUE(eyes.see("诸葛亮"));
}

TEST_F(MsgBoxes, takeHeadsOnlyFromTheGameItself)
{
    ConstInfo::getInstance().isLogin = true;
    giveTables(record({ { "generalConProp", record({ { "g6", record({ { "x", "赵" }, { "m", "云" } }) } }) } }));
    players()->UpData("7", record({ { "curseAidesClaim", record() } }), "0");
    ConstInfo::getInstance().default_advise = 6;
    TestServer own, stranger;
    ConstInfo::getInstance().head = own.address();
    // The first head lies on a server other than the game's and must not even be requested. The
    // second is requested but doesn't exist. In both cases the sender's name stays, and the
    // default adviser must not step in for the missing face.
    for (const auto& head : { stranger.address("head.jpg"), own.address("missing.jpg") }) {
        ask("a mail", { .userName = "River", .userHead = head });
        app.step(1000);
        EXPECT_TRUE(eyes.see("River")) << head;
        EXPECT_FALSE(eyes.see("赵云")) << "the message seems to come from the adviser";
        finger.tap({ 40, 30 });
    }
    EXPECT_TRUE(stranger.asked().empty());
    EXPECT_FALSE(own.asked().empty());
}

TEST_F(MsgBoxes, askForMissingDataOnceInALogin)
{
    ConstInfo::getInstance().isLogin = true;
    // The reply succeeds but brings no data, so the data are still missing when the second and
    // third box open. They must not ask again.
    server.setReply(record({ { "msg", "ok" } }));
    for (const auto* text : { "first", "second", "third" }) {
        ask(text);
        app.step(300);
        ASSERT_TRUE(eyes.tap("确定"));
    }
    EXPECT_EQ(server.asked().size(), 1u);
}

TEST_F(MsgBoxes, doWhatTheirLinksSay)
{
    listen(ModuleName::shell, ShellEventType::ActOrder);
    // Each [@] separates parts and reaches the shell as a bar, giving "msgline|hello|2". The
    // ending @close@ isn't passed on; it makes the box close.
    caller->AddMsg("<a href='event:msgline[@]hello[@]2@close@'>a link over the whole line of this text</a>");
    ASSERT_TRUE(eyes.tap("a link"));
    const auto acts = bodies();
    ASSERT_EQ(acts.size(), 1u);
    EXPECT_EQ(acts[0][0], "msgline|hello|2");
    EXPECT_FALSE(isShown());
}

TEST_F(MsgBoxes, letNoDoubleTapFollowALinkUnread)
{
    listen(ModuleName::shell, ShellEventType::ActOrder);
    const auto ask = [&] { caller->AddMsg("<a href='event:msgline[@]hello[@]2'>a link over the whole line</a>"); };
    ask();
    const auto place = *eyes.find("a link");
    eyes.tap("确定");
    app.step(1000);
    // No box is open at this moment, so the tap only starts a possible double tap. The box then
    // appears under the finger, and the tap 100 later must not follow its link, while one 300
    // after that does.
    finger.tap(place);
    ask(); // as that tap's answer
    app.step(100);
    finger.tap(place);
    EXPECT_TRUE(bodies().empty());
    app.step(300);
    finger.tap(place);
    EXPECT_EQ(bodies().size(), 1u);
}

TEST_F(MsgBoxes, followNoLinkThatTheFingerScrolls)
{
    listen(ModuleName::shell, ShellEventType::ActOrder);
    std::string lines;
    for (int line = 0; line < 20; ++line)
        lines += "<a href='event:msgline[@]hello[@]2'>a link over the whole line</a><br>";
    caller->AddMsg(lines);
    finger.press({ 500, 350 });
    finger.move({ 500, 250 });
    app.step(200);
    // The finger lifts over a link, since every line is one, but it has dragged the text by 100.
    // That release must not count as a tap; a later tap at the same place does.
    finger.release({ 500, 250 });
    EXPECT_TRUE(bodies().empty());
    app.step(1000);
    finger.tap({ 500, 250 });
    EXPECT_EQ(bodies().size(), 1u);
}

}
}
