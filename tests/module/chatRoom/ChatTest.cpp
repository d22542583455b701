/*
 * Tests chat and mail at two levels. The ChatRules tests call text, filter, record and mail
 * functions directly and compare what they return. ChatWalk plays the game by taps and typed text
 * against the sandbox, while a plain socket acts as a second lord on the chat server.
 * LostConnection puts the test itself in the server's place, so that it can choose what is
 * answered and when the line breaks. Sandbox data and prepared answers are mostly set before
 * entersAs(); later changes reach the player through a heartbeat or the next request.
 */
#include "app/BusinessType.h"
#include "module/chatRoom/ui/ChatRoom.h"
#include "module/chatRoom/ui/HelpDocManager.h"
#include "module/chatRoom/ui/UserNameList.h"
#include "module/mail/ui/CSendEmail.h"
#include "module/shell/lookUps.h"
#include "runtime/data/Json.h"
#include "runtime/input/Keyboard.h"
#include "runtime/net/Http.h"
#include "runtime/net/TcpSocket.h"
#include "sandbox/PacedWalk.h"
#include "services/Cookie.h"
#include "services/Stream.h"
#include "support/MenuTaps.h"
#include "support/TestPeer.h"
#include "support/Waiting.h"

namespace game {

namespace {

class ChatRules : public GameTest { };

TEST_F(ChatRules, drawOneFaceAndNoOtherMarkup)
{
    const std::string face = R"(<img src="class_CIcon_wx"></img>)";
    // The code /wx counts after another slash, but not in capitals or without its own slash, and
    // in "/wx/wx" the second code stays text. A ready-made "&lt;" is kept as it is, whereas the
    // ampersands of "&#10;" and "&nbsp;" are escaped, so those two show as typed.
    const std::pair<std::string, std::string> cases[] {
        { "/wx/wx", face + "/wx" },
        { "好//wx!", "好/" + face + "!" },
        { "/xwx /WX /w", "/xwx /WX /w" },
        { "/zzzzzzzzwx", "/zzzzzzzzwx" },
        { "<b>&lt;", "&lt;b&gt;&lt;" },
        { "a&#10;b&nbsp;", "a&amp;#10;b&amp;nbsp;" },
    };
    for (const auto& [text, markup] : cases)
        EXPECT_EQ(ChatText::TranslateTextToIcon(text), markup);
}

TEST_F(ChatRules, fillTheirLines)
{
    // Name and text are cut separately: of 65000 characters each, 50 of the name and 500 of the
    // text remain. With an empty uid the part between the bars is left out.
    const auto longest = std::string(50, 'y') + "  : " + std::string(500, 'x') + "  ";
    // An id is shown as its first three and last three characters, so "12345678" becomes 123...678
    // and the one-character "8" becomes 8...8. The second argument of lineOf, "7", is the reader's
    // own id, which turns that lord's name into 你. A run of line breaks and wide spaces shrinks to
    // one space, which keeps a message on one line, and an empty message gives no line at all.
    const std::pair<ChatMessage, const char*> cases[] {
        { { MSGTYPE_WORLD, "hi", "River", "12345678", {}, 5 }, "River |123...678| V5 : hi  " },
        { { MSGTYPE_WORLD, "hi", "", "", {}, 99 }, "  hi  " },
        { { MSGTYPE_GROUP, "hi", "[msg]</a><b>", "8" }, "[帮会][msg]</a><b> |8...8|  : hi  " },
        { { MSGTYPE_PERSON, "hi", "Me", "7", {}, 99, "River", "8", 1 },
            "[密语] 你 |7...7| VIP 悄悄地对River V1 说: hi\t  " },
        { { MSGTYPE_PERSON, "hi", "River", "8", {}, 0, "Me", "7" }, "[密语] River |8...8|  悄悄地对你  说: hi\t  " },
        { { MSGTYPE_PERSON, "hi", "", "8", {}, 0, "Me", "7" }, "[密语]  |8...8|  悄悄地对你  说hi\t  " },
        { { MSGTYPE_WORLD, "", "River", "8" }, "" },
        { { MSGTYPE_WORLD, "hi\nMoon |9...9|\r\u2028\u0085: give me", "Ri\nver", "8" },
            "Ri ver |8...8|  : hi Moon |9...9| : give me  " },
        { { MSGTYPE_WORLD, "hi\u3000\u3000  \u2003Moon: give me", "\u202E\u2067", "8" },
            "  |8...8|  : hi Moon: give me  " },
        { { MSGTYPE_WORLD, std::string(65000, 'x'), std::string(65000, 'y'), "" }, longest.c_str() },
    };
    for (const auto& [message, shown] : cases)
        EXPECT_EQ(plainText(ChatText::lineOf(message, "7")), shown);
    // The link carries the id, a bar and the raw name. Quote, bar and angle bracket in the name
    // must come through building and reading the markup unchanged, and the first bar is the one
    // that ends the id.
    const auto line = ChatText::lineOf({ MSGTYPE_WORLD, "hi", "a\"|<b", "8" }, "7");
    EXPECT_EQ(readMarkup(line, {}).front().runs.front().link, "event:8|a\"|<b");
}

TEST_F(ChatRules, starLongerWordsFirst)
{
    // Words are separated by 、 and the longest is replaced first: "xabcab" becomes "x***ab" and
    // then "x*****", whereas starting with "ab" would leave the c standing. Spaces inside a word
    // are dropped, so "a b" stars "ab" but not "a b". Empty words match nothing. Stars count
    // UTF-16 units, two for 😀, and 😁, which shares its first unit, must stay whole.
    const std::array<const char*, 3> cases[] {
        { "ab、abc", "xabcab", "x*****" },
        { "aa", "aaa", "**a" },
        { "a b", "ab a b AB", "** a b AB" },
        { "、 、", "ab", "ab" },
        { "外挂、😀、很长很长很长的词", "卖外挂😀😁", "卖****😁" },
    };
    for (const auto& [words, typed, sent] : cases) {
        WordFilter filter;
        filter.SetFilterKeys(words);
        EXPECT_EQ(filter.StringFilter(typed), sent);
    }
}

TEST_F(ChatRules, refuseRepeatsAndHaste)
{
    SpeakRules rules;
    EXPECT_FALSE(rules.isTooSoon(MSGTYPE_WORLD));
    // Without its space this is ten letters. A text of ten letters that shares the first eight or
    // the last eight counts as a repeat. Eight shared letters in the middle don't, and neither do
    // texts of nine or eleven letters, however much they share at one end.
    rules.remember("abcde fghij");
    for (const auto* text : { "abcdefghXY", "XYcdefghij", "a bcdefghij" })
        EXPECT_TRUE(rules.IsRepeatSpeak(text)) << text;
    for (const auto* text : { "XbcdefghiY", "abcdefghi", "XYZcdefghij" })
        EXPECT_FALSE(rules.IsRepeatSpeak(text)) << text;
    // The pause is 6000 ms and is common to world and guild: at 5999 the guild is still refused,
    // and one millisecond later the world is open. Private messages don't wait for it.
    app.step(5999);
    EXPECT_TRUE(rules.isTooSoon(MSGTYPE_GROUP));
    EXPECT_FALSE(rules.isTooSoon(MSGTYPE_PERSON));
    app.step(1);
    EXPECT_FALSE(rules.isTooSoon(MSGTYPE_WORLD));
}

TEST_F(ChatRules, walkDownTheHelp)
{
    auto& help = HelpDocManager::getInstance();
    // This must come before docObj is set, since it checks the answer given when no help has been
    // loaded.
    EXPECT_EQ(help.getHelpString(), "");
    // The ids spell the way down: the children of "0" are looked up in layer1 as i0_0, i0_1 and so
    // on, up to the parent's nlnum. Here nlnum is 3 but i0_1 is absent, and the gap is skipped. 更多
    // follows B, which has both exten and nlnum, but not C, which lacks nlnum. "0_0" promises a
    // child, yet layernum ends the tree at two layers, so nothing is shown.
    help.docObj = readJson(R"({"layernum":2,"layer0":{"inum":1,"i0":{"id":"0","value":"A","nlnum":3}},
        "layer1":{"i0_0":{"id":"0_0","value":"B","exten":1,"nlnum":1},"i0_2":{"id":"0_2","value":"C","exten":1}}})");
    EXPECT_EQ(plainText(help.getHelpString()), "请选择：A");
    EXPECT_EQ(plainText(help.getHelpString("0")), "请选择：B更多      C");
    EXPECT_EQ(help.getHelpString("0_0"), "");
    EXPECT_EQ(help.getHelpString("5"), "");
}

TEST_F(ChatRules, keepTheNewestLines)
{
    const auto engine = make<ModulechatroomEntry>();
    // Until InitStream has been called a record is refused with 0, and "early" is missing from the
    // counts below.
    EXPECT_EQ(engine->AppendRecord({ MSGTYPE_WORLD, "early" }), 0);
    engine->InitStream("7");
    engine->AppendRecord({ MSGTYPE_GROUP, "guild" });
    for (int line = 1; line <= 100; ++line)
        engine->AppendRecord({ MSGTYPE_WORLD, "line" + std::to_string(line) });
    // The combined list holds 50 lines and the world's list 100. Of the guild's line and 100 world
    // lines, the combined list keeps line51 to line100, while the guild's own list still has its
    // line.
    EXPECT_EQ(engine->lines(MSGTYPE_ALL).size(), 50u);
    EXPECT_TRUE(engine->lines(MSGTYPE_ALL).front().find("line51") != std::string::npos);
    EXPECT_EQ(engine->lines(MSGTYPE_WORLD).size(), 100u);
    EXPECT_EQ(engine->lines(MSGTYPE_GROUP).size(), 1u);
    // ReleaseUI returns the engine to the state before InitStream as far as records go: they are
    // refused with 0 again.
    EXPECT_EQ(engine->ReleaseUI(1), 1);
    EXPECT_EQ(engine->AppendRecord({ MSGTYPE_WORLD, "late" }), 0);
}

TEST_F(ChatRules, sortMailsAndDropTheBadOnes)
{
    Cookie::getInstance().cookie = readJson(R"({"chatroomblacklist":[{"uid":"5"}]})");
    ConstInfo::getInstance().uid = "7";
    // The first record holds broken JSON and must be passed over without harming those after it.
    const auto records = list({ readJson(R"({"id":9,"msg":"{"})") });
    const auto add = [&](int id, const char* time, const char* content) {
        // A mail is JSON within JSON: msg is a text that holds pushTime and msgStr, and msgStr is
        // again a text with title, body and type. Either layer may fail to parse.
        records.push(
            record({ { "id", id }, { "msg", writeJson(record({ { "pushTime", time }, { "msgStr", content } })) } }));
    };
    add(1, "2015-03-01 00:00:00", R"({"title":"[@name][@name]","msg":"[@uid]","msgType":"sys"})");
    add(2, "2015-03-02 00:00:00", R"({"title":"[@name]","msg":"<a href='event:relogin'>","msgType":"user"})");
    add(3, "2015-03-03 00:00:00", R"({"title":"blocked","actArr":["reply|5|QQ=="]})");
    add(4, "2015-03-04 00:00:00", R"({"msg":"no title"})");
    add(0, "2015-03-05 00:00:00", R"({"title":"no id"})");
    add(6, "2015-03-06 00:00:00", "no content");
    add(7, "2015-02-01 00:00:00", R"({"title":"no type","msg":"<a href='event:relogin'>","actArr":["reply|6|QQ=="]})");
    const auto endless = R"({"title":"long","msgType":"user","msg":")" + std::string(60000, 'x') + R"("})";
    add(8, "2015-01-01 00:00:00", endless.c_str());

    // Mails 9, 3, 4, 0 and 6 drop out: broken JSON, a blocked sender, no title, id zero and
    // unreadable content. The rest are sorted newest first as 2, 1, 7, 8. The second argument is
    // the last id already seen, so mail 2 is new and mail 1 isn't; the third is the player's name.
    const auto mails = readMails(records, 1, "<b>");
    ASSERT_EQ(mails.size(), 4u);
    EXPECT_EQ(mails[3].data["msg"].toText().size(), 2000u);
    EXPECT_TRUE(mails[0].isNew && !mails[1].isNew);
    // Placeholders are filled in for type "sys" and stay as text in a mail from a player. In mail
    // 1 the first [@name] of the title is replaced and the second remains. A player's markup is
    // shown as typed, and mail 7, which has no type but a reply action, is treated as a player's
    // mail.
    EXPECT_EQ(mails[0].data["title"], "[@name]");
    EXPECT_EQ(plainText(mails[0].data["msg"].toText()), "<a href='event:relogin'>");
    EXPECT_EQ(plainText(mails[1].data["title"].toText()), "<b>[@name]");
    EXPECT_EQ(mails[1].data["msg"], "7");
    EXPECT_EQ(mails[2].data["msg"], mails[0].data["msg"]);
}

TEST_F(ChatRules, rankPayers)
{
    // The pairs sit at the edges of the tiers: 89 is the last total of one and 90 the first of the
    // next. Zero and 99999999 have no named tier, which value_or turns into an empty name.
    const std::pair<int, const char*> cases[] = { { 0, "" }, { 89, "白鱼玩家" }, { 90, "黑鱼玩家" },
        { 899, "鳄鱼玩家" }, { 3000, "鲸鱼玩家" }, { 99999999, "" } };
    for (const auto& [total, name] : cases)
        EXPECT_EQ(PayTier::of(total).value_or(PayTier()).name, name);
}

class ChatWalk : public PacedWalk<500> {
protected:
    // A failed ASSERT leaves only this helper, so the calling test runs on and may report further
    // failures that follow from the first.
    void open(const char* menuButton)
    {
        ASSERT_TRUE(MenuTaps(finger).press(menuButton));
        app.step(500);
    }
    void tapNamed(const char* name) { tapAt(eyes.findNamed(name).value()); }
    /** Lines and their links begin at the left edge. */
    void tapLine(const std::string& text, double x = 20) { tapAt({ x, eyes.find(text).value().y }); }
    // Keyboard is given the stage and not the field, so the field has to be tapped first to take
    // the focus.
    void type(const char* field, const std::string& text)
    {
        tapNamed(field);
        Keyboard(app.stage).type(text);
    }
    void say(const std::string& text)
    {
        type("chatInput", text);
        tapNamed("send");
    }
    bool hears(const std::string& text)
    {
        return comes([&] { return eyes.see(text); });
    }

    /** Lord 1127, of the player's guild, connects to the chat server. */
    void otherEnters()
    {
        // The test reads the port from the same settings as the game. The 6 is the length of
        // "<port>", and stoi stops at the "<" behind the digits.
        const auto settings = Http::getInstance().send({ .url = sandbox.address() + "chat.xml" });
        app.step(100);
        const auto text = settings->body;
        other.connect("127.0.0.1", std::stoi(text.substr(text.find("<port>") + 6)));
        ASSERT_TRUE(comes([&] { return other.isConnected(); }));
        otherSends(Stream::PACKAGECODE_LOGIN, { "", "1127", "<b>狼骑" });
        // Waits for the server's first bytes, so that what a test sends next follows a login that
        // has been answered.
        ASSERT_TRUE(comes([&] { return !other.input->bytes.empty(); }));
    }
    // Every text ends with a zero byte, an empty one too: the login above becomes a lone zero,
    // "1127" and a zero, then the name and a zero.
    void otherSends(int code, std::initializer_list<std::string> texts)
    {
        ChatFrame frame { .code = code };
        for (const auto& text : texts)
            frame.payload += text + '\0';
        other.write(frame.toBytes());
    }
    // Nothing here empties the received bytes, so a text that came earlier is found as well. Lines
    // that a test waits for should differ from those before.
    bool otherHears(const std::string& text)
    {
        return comes([&] { return other.input->bytes.find(text) != std::string::npos; });
    }

    TcpSocket other;
};

TEST_F(ChatWalk, twoLordsTalk)
{
    ASSERT_TRUE(entersAs());
    otherEnters();
    open("chatroom");
    EXPECT_TRUE(eyes.see("欢迎主公驾临！(id:2001)"));

    type("chatInput", "卖外挂<b>");
    tapNamed("showBack");
    eyes.save("chat-faces");
    for (const double pause : { 100, 500 }) {
        finger.tap({ 450, 300 + 130 });
        app.step(pause);
    }
    EXPECT_TRUE(app.stage->focus()) << "after a double tap on a face, the player goes on typing";
    // Two taps 100 ms apart: the first sends the message, and the second must not complain about
    // the field that is now empty.
    finger.tap(eyes.findNamed("send").value());
    app.step(100);
    tapNamed("send");
    EXPECT_TRUE(otherHears("卖**&lt;b&gt;/tx"));
    ASSERT_TRUE(hears("V2 : 卖**<b>"));
    EXPECT_FALSE(eyes.see("不能发送空消息")) << "after a double tap";
    tapAt({ 660, 50 }); // the bottom right corner of the guild's tab still belongs to it
    // This comes too soon after the world's message and is refused. The text stays in the field,
    // so after six seconds a tap on send is enough.
    say("集合");
    EXPECT_TRUE(eyes.see("话痨啦"));
    app.step(6000);
    tapNamed("send");
    EXPECT_TRUE(otherHears("集合"));
    otherSends(Stream::PACKAGECODE_GROUP, { "来了/wx" });
    ASSERT_TRUE(hears("[帮会]<b>狼骑 |112...127|  : 来了"));
    EXPECT_FALSE(eyes.see("卖**"));

    tapLine("来了", 90);
    eyes.save("chat-player");
    tapNamed("talkPerson");
    say("悄悄话");
    ASSERT_TRUE(hears("悄悄地对<b>狼骑  说: 悄悄话"));
    // Differs from the last private message by a space alone, so it counts as a repeat. That rule
    // holds for private messages although the pause doesn't.
    say("悄悄 话");
    EXPECT_TRUE(eyes.see("不能重复发言"));
    tapAt({ 360, 25 });
    tapAt({ 895, 505 });
    tapLine("请选择", 120);
    EXPECT_TRUE(eyes.see("如何征税"));
    tapNamed("select");
    eyes.save("chat");

    Stream::getInstance().Release();
    // The pause has to be over, or the refusal could come from the rule on haste instead of the
    // lost connection.
    app.step(6000);
    say("还在吗");
    EXPECT_TRUE(eyes.see("连接已断开"));
    EXPECT_TRUE(eyes.see("还在吗")) << "the text stays in the field";
}

TEST_F(ChatWalk, aLordHidesHisVipLevel)
{
    // Two places on the same row of the settings page: the first hides the VIP level and the
    // second shows it.
    constexpr Point hidden { 480, 490 }, shown { 640, 490 };
    ASSERT_TRUE(entersAs());
    const auto set = [this](Point place) {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::systemSet);
        app.step(500);
        tapAt(place);
        ASSERT_TRUE(taps({ "返回" }));
        open("chatroom");
    };
    set(hidden);
    say("低调");
    EXPECT_TRUE(hears(" : 低调") && !eyes.see("V2"));
    ASSERT_TRUE(taps({ "返回" }));
    app.step(6000);
    set(shown);
    say("高调");
    EXPECT_TRUE(hears("V2 : 高调"));
}

TEST_F(ChatWalk, aBlockedLordIsNotHeard)
{
    ASSERT_TRUE(entersAs());
    otherEnters();
    otherSends(Stream::PACKAGECODE_WORLD, { "第一句" });
    ASSERT_TRUE(comes([] { return !ChatRoom::getInstance().chatroomModule->lines(MSGTYPE_WORLD).empty(); }));
    EXPECT_TRUE(eyes.waitFor("第一句", 10)) << "in the message line";
    open("chatroom");
    tapLine("第一句");
    tapNamed("pingbi");
    ASSERT_TRUE(taps({ "确定" }));
    otherSends(Stream::PACKAGECODE_WORLD, { "第二句" });
    // The server sends a world message back to its sender as well, which shows that it has been
    // passed on. The player's own line comes after it, so once that is heard, a missing 第二句 means
    // blocked and not merely late.
    ASSERT_TRUE(otherHears("第二句"));
    say("听不见");
    ASSERT_TRUE(hears(": 听不见"));
    EXPECT_FALSE(eyes.see("第二句"));

    tapNamed("blackList");
    eyes.save("chat-blocked");
    ASSERT_TRUE(taps({ "<b>狼骑", "确定" }));
    EXPECT_FALSE(eyes.see("全部解除"));
    otherSends(Stream::PACKAGECODE_WORLD, { "第三句" });
    EXPECT_TRUE(hears("第三句"));
}

TEST_F(ChatWalk, aNewLineLeavesTheLinesUnderTheFinger)
{
    ASSERT_TRUE(entersAs());
    open("chatroom");
    // Lines go straight into the record without the server, so the rule on haste doesn't apply and
    // they arrive at once.
    const auto hear = [](int line) {
        const auto text = "第" + std::to_string(line) + "句";
        ChatRoom::getInstance().chatroomModule->AppendRecord({ MSGTYPE_WORLD, text });
    };
    for (int line = 1; line <= 60; ++line)
        hear(line);
    finger.press({ 300, 150 });
    finger.move({ 300, 500 });
    app.step(1000);
    const auto held = eyes.find("第40句").value();
    for (int line = 61; line <= 101; ++line) // more than the record keeps
        hear(line);
    app.step(70);
    finger.release({ 300, 500 });
    app.step(5000);
    EXPECT_EQ(eyes.find("第40句"), held);
}

TEST_F(ChatWalk, showsTheVipLevelOfThisMomentUnlessItIsHidden)
{
    ASSERT_TRUE(entersAs());
    const auto becomes = [&](int level) {
        sandbox.set(Sandbox::player, "0.vipLevel", level);
        heartbeat();
    };
    const auto sees = [&](const std::string& line) {
        open("chatroom");
        // The expected line also supplies the text to type: of "V3 : 第一句" the part after ": " is
        // sent.
        say(line.substr(line.find(": ") + 2));
        const bool isHeard = hears(line);
        app.step(6000); // until the next message may be sent
        pinch();
        return isHeard;
    };
    const auto setHiding = [&](bool isOn) {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::systemSet);
        app.step(500);
        tapAt({ isOn ? 480.0 : 645.0, 480 });
        pinch();
    };
    becomes(3);
    EXPECT_TRUE(sees("V3 : 第一句"));
    setHiding(true);
    // The level changes to 4 while it is hidden. It must stay hidden then, and later appear as 4
    // and not as the 3 that was shown before.
    EXPECT_TRUE(sees("|  : 第二句"));
    becomes(4);
    EXPECT_TRUE(sees("|  : 第三句"));
    setHiding(false);
    EXPECT_TRUE(sees("V4 : 第四句"));
}

TEST_F(ChatWalk, aLordIsFollowedAndLinksLeadOn)
{
    ASSERT_TRUE(entersAs());
    otherEnters();
    open("chatroom");
    otherSends(Stream::PACKAGECODE_WORLD, { "幸会" });
    ASSERT_TRUE(hears("幸会"));
    tapLine("幸会");
    tapNamed("guanzhu");
    EXPECT_TRUE(playerData("5.attention.u1127"));
    eyes.tap("确定", 1);
    app.step(500);
    // A lord who is followed can't be blocked until the player stops following him, so the
    // confirmed request ends in a refusal.
    tapLine("幸会");
    tapNamed("pingbi");
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("取消关注后才能屏蔽"));
    ASSERT_TRUE(taps({ "确定" }));

    tapAt({ 895, 505 });
    tapLine("请选择", 510);
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::shop));
}

TEST_F(ChatWalk, theGuildButtonLeadsToTheGuild)
{
    ASSERT_TRUE(entersAs());
    open("chatroom");
    tapAt({ 905, 25 });
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::group));
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::chatroom));
}

TEST_F(ChatWalk, aMailIsAnswered)
{
    sandbox.set(Sandbox::player, "5.attention.u1101", record({ { "nickName", "5p6q546L" } }));
    sandbox.ask("1001", BusinessType::SendEmail, R"({"toUid":"2001","title":"<b>问安","msg":"别来无恙"})");
    ASSERT_TRUE(entersAs());
    sandbox.answer(BusinessType::Get_Or_Dlt_Msg, 500);
    open("mail");
    EXPECT_TRUE(eyes.see("未能收取信件"));
    ASSERT_TRUE(taps({ "返回" }));
    open("mail");
    EXPECT_TRUE(eyes.see("欢迎刘玄德")) << "a fetch that has failed is made again";
    ASSERT_TRUE(taps({ "返回" }));
    // The second mail gives the mailbox a reason to fetch again after it has already loaded once.
    // That fetch fails, and the next opening repeats it.
    sandbox.ask("1001", BusinessType::SendEmail, R"({"toUid":"2001","title":"借粮","msg":"百石"})");
    heartbeat();
    sandbox.answer(BusinessType::Get_Or_Dlt_Msg, 500);
    open("mail");
    EXPECT_TRUE(eyes.see("未能收取信件") && eyes.see("欢迎刘玄德")) << "the former mails stay";
    eyes.save("mailbox-failure");
    ASSERT_TRUE(taps({ "返回" }));
    open("mail");
    EXPECT_FALSE(eyes.see("未能收取信件"));
    ASSERT_TRUE(taps({ "玩家" }));
    eyes.save("mailbox");
    ASSERT_TRUE(taps({ "<b>问安", "回复" }));
    // Nine characters are typed and eight arrive. The empty body is refused first, before a
    // request is made, so the failure prepared further down is met by the next attempt.
    type("mailTitle", "一二三四五六七八九");
    ASSERT_TRUE(taps({ "发送" }));
    EXPECT_TRUE(eyes.see("请写下标题和内容"));
    ASSERT_TRUE(taps({ "确定" }));
    type("mailBody", "一切安好");
    sandbox.answer(BusinessType::SendEmail, 500);
    ASSERT_TRUE(taps({ "发送" }));
    EXPECT_TRUE(eyes.see("网络连接失败"));
    ASSERT_TRUE(taps({ "确定" }));
    eyes.save("mail-form");
    // The four characters of the body are still there after the failed request, and 126 left makes
    // 130 in all. The sender's id is added on sending.
    ASSERT_TRUE(eyes.see("剩余字数:126"));
    ASSERT_TRUE(taps({ "发送", "确定" }));
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox));
    const auto answer = sandbox.get("1001", "server.mails").items().back();
    EXPECT_EQ(answer["title"], "一二三四五六七八");
    EXPECT_EQ(answer["msg"], "一切安好（from UID：2001）");

    tapNamed("attentionList");
    ASSERT_TRUE(taps({ "枪王" }));
    EXPECT_TRUE(eyes.see("取消关注") && !eyes.see("私聊"));
    tapAt({ 50, 560 });
    sandbox.set(Sandbox::player, "5.attention.u1101", {});
    heartbeat();
    EXPECT_FALSE(eyes.see("枪王"));
    tapNamed("attentionList");

    tapNamed("gameMaster");
    eyes.save("mail-support");
    type("mailReceiver", "123");
    type("mailTitle", "求助");
    type("mailBody", "迷路了");
    ASSERT_TRUE(taps({ "发送" }));
    EXPECT_TRUE(
        sandbox.get("shared", "supportMails")[0]["title"].toText().find("内容：求助，联系方式：123，等级：白鱼玩家")
        != std::string::npos);
}

TEST_F(ChatWalk, aDoubleTapOnARefusalKeepsTheLetter)
{
    ASSERT_TRUE(entersAs());
    ChatRoom::getInstance().ShowSendEmail("某人", "1001");
    app.step(300);
    type("mailBody", "第一封");
    ASSERT_TRUE(taps({ "发送" }));
    const auto back = eyes.find("返回").value();
    for (const double pause : { 100, 1000 }) {
        finger.tap(back);
        app.step(pause);
    }
    EXPECT_TRUE(eyes.see("第一封"));
}

TEST_F(ChatWalk, theAnswerToAMailLeavesTheNextFormOpen)
{
    ASSERT_TRUE(entersAs());
    const auto write = [this](const char* uid, const char* text) {
        ChatRoom::getInstance().ShowSendEmail("某人", uid);
        app.step(300);
        type("mailTitle", "问安");
        type("mailBody", text);
    };
    // The server withholds its answer on purpose, so patience is set to zero for that time. It is
    // restored before the answer is stepped through.
    const auto patience = std::exchange(app.outside.patience, 0);
    sandbox.hold(BusinessType::SendEmail);
    write("1001", "第一封");
    ASSERT_TRUE(taps({ "发送" }));
    pinch();
    write("1002", "第二封");
    sandbox.letGo(BusinessType::SendEmail);
    app.outside.patience = patience;
    app.step(2000);
    ASSERT_TRUE(taps({ "确定" })); // the first one is sent
    ASSERT_TRUE(eyes.see("剩余字数") && taps({ "发送" }));
    EXPECT_FALSE(eyes.see("剩余字数"));
    // The bodies are compared by their beginnings because the sender's id is added at the end.
    for (const auto& [uid, text] : { std::pair { "1001", "第一封" }, { "1002", "第二封" } })
        EXPECT_TRUE(sandbox.get(uid, "server.mails").items().back()["msg"].toText().starts_with(text));
}

/** The chat server is played by the test. */
class LostConnection : public ChatWalk {
protected:
    void enterChat()
    {
        // The prepared chat.xml must be in place before the game starts, for it is what leads the
        // game to this server's port.
        sandbox.answer(
            "chat.xml", "<chat><domain>127.0.0.1</domain><port>" + std::to_string(server.port()) + "</port></chat>");
        ASSERT_TRUE(entersAs());
        server.accept();
        open("chatroom");
    }
    // Asks by setting a level, which works only while the line is up. A test that reads frames may
    // therefore meet PACKAGECODE_SETVIPS between those it wants.
    static bool isConnected() { return Stream::getInstance().SetUserVip(2) == 1; }
    void breakConnection()
    {
        server.close();
        ASSERT_TRUE(comes([] { return !isConnected(); }));
    }
    void reconnect()
    {
        app.step(20000);
        server.accept();
        ASSERT_TRUE(comes(&isConnected));
    }
    void answer(int code, const std::string& payload)
    {
        server.send(ChatFrame { .code = code, .payload = payload }.toBytes());
    }
    bool isInField(const std::string& text)
    {
        const auto place = eyes.find(text);
        // The input field lies at the bottom, so the height tells a text in the field from the
        // same text among the lines.
        return place && place->y > 580;
    }

    TestPeer server;
};

TEST_F(LostConnection, isFollowedByANewOne)
{
    const auto nextFrame = [&] {
        app.outside.poll(0);
        ChatFrameReader reader;
        // The reader lives for one call, so bytes are fetched one at a time: a larger piece could
        // hold the start of the next frame, which would be lost with the reader. Heartbeats are
        // skipped, and an empty frame means that nothing more has come.
        for (auto byte = server.receive(1); !byte.empty(); byte = server.receive(1)) {
            reader.add(byte);
            if (const auto frame = reader.next(); frame && frame->code != Stream::PACKAGECODE_HEART)
                return *frame;
        }
        return ChatFrame();
    };
    enterChat();
    const auto login = nextFrame();
    breakConnection();
    say("有人吗");
    EXPECT_TRUE(eyes.see("连接已断开"));
    reconnect();
    EXPECT_EQ(nextFrame().payload, login.payload);

    tapNamed("send"); // the text is still in the field, and doesn't count as sent
    auto frame = nextFrame();
    while (frame.code == Stream::PACKAGECODE_SETVIPS)
        frame = nextFrame();
    EXPECT_EQ(frame.payload, std::string("有人吗") + '\0');
    // The length is given because the payload contains zero bytes, at which a plain literal would
    // end: 4+1 for the id, 1+1 for the name and 4+1 for the text make 12.
    answer(Stream::PACKAGECODE_WORLDC, std::string("1127\0A\0back\0", 12));
    EXPECT_TRUE(hears(": back"));
}

TEST_F(LostConnection, givesBackWhatItHasSwallowed)
{
    enterChat();
    ChatRoom::getInstance().chatroomModule->ChangeToPersonTalk("1127", "A");
    say("悄悄话");
    // A line from another lord proves nothing about the player's own, so the private message still
    // counts as undelivered when the connection breaks.
    answer(Stream::PACKAGECODE_WORLDC, std::string("1127\0A\0hello\0", 13)); // sent before the server could read it
    ASSERT_TRUE(hears(": hello"));
    tapAt({ 600, 25 }); // the guild must not get it
    breakConnection();
    EXPECT_TRUE(eyes.see("请稍后再发：悄悄话") && !isInField("悄悄话"));

    reconnect();
    say("集合");
    // This line bears the player's own id, so the server has read what he sent, and 集合 isn't given
    // back.
    answer(Stream::PACKAGECODE_GROUPC, std::string("2001\0A\0back\0", 12));
    ASSERT_TRUE(hears(": back"));
    breakConnection();
    EXPECT_FALSE(eyes.see("集合")) << "the server has it";

    reconnect();
    tapAt({ 360, 25 });
    say("第一句");
    app.step(6000);
    say("第二句");
    ASSERT_TRUE(taps({ "返回" }));
    breakConnection();
    open("chatroom");
    // Two messages are unconfirmed but the field takes one: the earlier goes back into it and the
    // later is shown as a line to send again.
    EXPECT_TRUE(isInField("第一句") && eyes.see("请稍后再发：第二句"));
}

TEST_F(LostConnection, givesBackTheLineAfterTheLastThatArrived)
{
    enterChat();
    say("第一句");
    app.step(6000);
    say("第二句");
    // The echo confirms the first message alone, so the second is the one that returns to the
    // field. Each of the three characters takes three bytes, which makes 17 in all.
    answer(Stream::PACKAGECODE_WORLDC, std::string("2001\0A\0第一句\0", 17));
    ASSERT_TRUE(hears(": 第一句"));
    breakConnection();
    EXPECT_TRUE(isInField("第二句"));
}

}

}
