/*
 * Checks the layer between the game and the device: the back key, app events, push requests, the
 * on-screen keyboard and native extensions. Fake extensions are registered under the class names
 * the services look up; they record calls, and the tests send events through them. What comes
 * back, whether a notice or a call-back, is added to one text that take() returns and empties, so
 * order and number are checked too. The chosen platform name decides which functions reach an
 * extension.
 */
#include "services/PlatformAPI.h"

#include "GameTest.h"
#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/MsgItem.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "runtime/input/Keyboard.h"
#include "runtime/system/Window.h"
#include "services/NativeExtAPI.h"
#include "services/OperatorsAPI.h"
#include "services/Platform_Qz.h"
#include "services/RuntimeAPI.h"
#include "services/kivpubfun.h"
#include "toolkit/AddGuideMovie.h"

using namespace game;

namespace {

/** A stand-in for a native extension that records its calls and gives preset answers. */
class FakeExtension final : public NativeExtension {
public:
    Value constant(const std::string& name) const override
    {
        // Answering "manager" with itself lets a test send events through the object the services
        // listen to. Other constants equal their own names, which is why event types such as
        // "INITEVENT" work below.
        return name == "manager" ? Value(Ref<FakeExtension>(const_cast<FakeExtension*>(this))) : Value(name);
    }
    Value call(const std::string& function, const std::vector<Value>& arguments) override
    {
        // The call is noted before the answer is looked up, so one that throws is recorded too. A
        // function without a preset answer returns an absent value.
        calls += function;
        for (const auto& argument : arguments)
            calls += ' ' + argument.toText();
        calls += '\n';
        if (answers[function] == "throw")
            throw Error("broken");
        return answers[function];
    }

    std::string calls;
    Value answers = record();
};

class PlatformTest : public GameTest, public Object {
public:
    void onReady() { heard += "ready "; }
    void onNotice(const NoticeEvent& notice) { heard += writeJson(notice.body) + notice.sender + ' '; }
    void onMessage(const NoticeEvent& notice)
    {
        auto* item = notice.body.as<MsgItem>();
        // Keeps the question, so that answerExit() can answer it after the handler has returned.
        asked = Ref<MsgItem>(item);
        heard += item->info + '|' + item->title + '|' + std::to_string(item->gid) + '|' + item->btns.at(0) + ' ';
    }
    void onEvent(Event& event) { heard += event.type + ' '; }
    void onAnswer(const Value& answer) { heard += answer.toText() + ' '; }
    void onNetwork(const std::string& network) { heard += network + ' '; }

protected:
    std::string take() { return std::exchange(heard, ""); }
    void usePlatform(const char* name) { OperatorsAPI::getInstance().cfgData = record({ { "Platform", name } }); }
    Ref<FakeExtension> install(const std::string& className)
    {
        const auto extension = make<FakeExtension>();
        // The function hands out the same object at each request, so the test holds the very
        // extension the service uses.
        app.classes.add(className, [extension] { return extension; });
        return extension;
    }
    void listen(const char* module, const char* notice)
    {
        Notice::getInstance().AddListener(module, notice, handler(this, &PlatformTest::onNotice));
    }
    void answerExit(int button) { asked->onAnswer({ button, 0 }); }

    std::string heard;
    Ref<MsgItem> asked;
    PlatformAPI& platform = PlatformAPI::getInstance();
};

TEST_F(PlatformTest, theBackKeyAsksBeforeItLeaves)
{
    app.window = make<Window>("Test", 100, 100, app.stage);
    platform.Init(app.stage, handler(this, &PlatformTest::onReady));
    EXPECT_EQ(take(), "ready ");
    EXPECT_EQ(platform.networkInfo(), "notSupport");

    Notice::getInstance().AddListener(ModuleName::msgbox, "AddMsg", handler(this, &PlatformTest::onMessage));
    Keyboard keyboard(app.stage);
    const auto press = [&](int code) {
        KeyEvent key;
        key.code = code;
        keyboard.press(key);
    };
    const auto question = "主公你确定需要退出游戏嘛？|信息|-1|退出 ";
    press(KeyEvent::menu);
    EXPECT_EQ(take(), "");
    press(KeyEvent::back);
    EXPECT_EQ(take(), question);
    // Button 0 is the one that leaves; 1 and -1 keep the window open, and the next press must ask
    // again.
    answerExit(1);
    EXPECT_TRUE(app.window->isOpen());
    press(KeyEvent::back);
    EXPECT_EQ(take(), question);
    answerExit(-1);
    press(KeyEvent::back);
    EXPECT_EQ(take(), question);
    AddGuideMovie::getInstance().isPlay = true; // a tutorial lies over the question
    press(KeyEvent::back);
    EXPECT_EQ(take(), "");
    AddGuideMovie::getInstance().isPlay = false;
    // This answers the question from before the tutorial, since the press during it brought no new
    // one.
    answerExit(0);
    EXPECT_FALSE(app.window->isOpen());

    EXPECT_THROW(platform.Init({}, {}), Error);
}

TEST_F(PlatformTest, tellsTheShellOnceWhatHappensToTheApp)
{
    listen(ModuleName::shell, ShellEventType::NativeApplicationEvt);
    RuntimeAPI::getInstance().InitNativeEvt();
    // A second start must not add its listeners twice, or each event would be told twice.
    RuntimeAPI::getInstance().InitNativeEvt();
    app.onDeactivate();
    app.onActivate();
    app.onExiting();
    EXPECT_EQ(take(), R"({"type":"deactivate"}shell {"type":"activate"}shell {"type":"exiting"}shell )");
    RuntimeAPI::getInstance().ReleaseNativeEvt();
    app.onActivate();
    EXPECT_EQ(take(), "");
}

TEST_F(PlatformTest, asksForPushNotifications)
{
    listen(ModuleName::pushNotifications, "cmdpushnotifications");
    platform.RegisterNotifiSever();
    platform.updateToken();
    // These calls do nothing here but send notices. The body ends without a sender, unlike the
    // shell's notices above.
    platform.pushNotify(PlatformAPI::pushType_DeActivate);
    platform.resetBadge();
    EXPECT_EQ(take(),
        R"({"logicName":"registernotifisever"} {"logicName":"updatetoken"} )"
        R"({"logicName":"pushnotify","pushType":2} {"logicName":"resetbadge"} )");
}

TEST_F(PlatformTest, keepsAFieldInSightAboveTheKeyboard)
{
    const auto makeField = [&] {
        const auto field = make<InputField>();
        field->x = 100;
        field->y = 500;
        field->setWidth(200);
        field->setHeight(60);
        field->backgroundColor = 0x123456;
        // The field is registered before it has a parent, so its place on the stage can't be
        // worked out until the keyboard appears.
        platform.inputListenerHandler(field);
        const auto panel = make<Sprite>();
        panel->x = 30;
        panel->add(field);
        app.stage->add(panel);
        return field;
    };
    for (const auto* name : { "pc", "android" }) {
        usePlatform(name);
        const auto field = makeField(), other = makeField();
        field->onKeyboardShown();
        other->onKeyboardShown();
        // While one field is raised, a second one must stay where it is.
        EXPECT_EQ(other->y, 500) << "one at a time";
        // The panel stands at x = 30, so the field needs an x of -30 in it to reach the left edge
        // of the stage.
        EXPECT_EQ(field->toStage({}).x, 0);
        EXPECT_EQ(field->toStage({}).y, 0);
        // Only the Android case widens the field; both get the same height, a border and a
        // background.
        EXPECT_EQ(field->width(), name == std::string("android") ? 955 : 200);
        EXPECT_EQ(field->height(), 40);
        EXPECT_TRUE(field->border && field->background);
        // Everything changed for the keyboard must return, the colour included, or the field would
        // stay displaced in its panel.
        field->onKeyboardHidden();
        EXPECT_EQ(field->x, 100);
        EXPECT_EQ(field->y, 500);
        EXPECT_EQ(field->width(), 200);
        EXPECT_EQ(field->height(), 60);
        EXPECT_FALSE(field->border || field->background);
        EXPECT_EQ(field->backgroundColor, 0x123456u);
    }
}

TEST_F(PlatformTest, usesThePhonesExtensionOnPhonesAlone)
{
    auto& phone = kivpubfun::getInstance();
    const auto extension = install("com.kiv.nativeext.kivpubfun");
    extension->answers = record({ { "kivCheckNetWork", "ReachableViaWiFi" }, { "kivGetCpuInfo", "throw" } });
    usePlatform("pc");
    // The extension is there and has an answer, but on a computer it must not be called at all.
    EXPECT_EQ(phone.getNetWorkInf(), "notSupport");
    EXPECT_EQ(phone.textFieldAlert("title"), "notSupport");
    EXPECT_EQ(extension->calls, "");

    usePlatform("android");
    EXPECT_EQ(platform.networkInfo(), "ReachableViaWiFi");
    // An error in the extension comes back as its text instead of reaching the caller. A missing
    // answer becomes an empty text in moveToBack().
    EXPECT_EQ(phone.getCpuInfo(), "broken");
    EXPECT_TRUE(phone.moveToBack().same(""));
    EXPECT_EQ(phone.showFiveStar("1"), "notSupport");
    phone.showNotification("n", "t", "c", 3);
    // The caller gives four values; the flag and the last number are added on the way.
    EXPECT_TRUE(extension->calls.ends_with("kivShowNotification n t c 3 FLAG_AUTO_CANCLE 2130837507\n"));

    usePlatform("ios");
    // Support differs by function as well: the network query that works on Android is unsupported
    // here, while the text prompt works. The double space in the recorded call is an empty
    // argument between the title and the buttons.
    EXPECT_EQ(phone.getNetWorkInf(), "notSupport");
    EXPECT_EQ(phone.textFieldAlert("title"), nullptr);
    EXPECT_TRUE(extension->calls.ends_with("showFieldAlert title  确定 取消\n"));
    for (const auto* type : { "change", textFieldAlertEvent::KIVPUB_TEXTALERTEVENT })
        phone.addEventListener(type, handler(this, &PlatformTest::onEvent));
    // Each status event is passed on as "change", with code and level put into the type field. The
    // code textAlertCallBack brings a second event after it.
    extension->dispatchEvent(Event("status", record({ { "code", "other" }, { "level", "1" } })));
    EXPECT_EQ(take(), "change ");
    EXPECT_EQ(phone.type, "e.code:other  e.level:1");
    extension->dispatchEvent(Event("status", record({ { "code", "textAlertCallBack" }, { "level", "hello" } })));
    EXPECT_EQ(take(), "change kiv_textFieldAlertEvent ");
}

TEST_F(PlatformTest, startsTheAnalyticsOnceItCan)
{
    auto& extensions = NativeExtAPI::getInstance();
    extensions.AnalyticsStart("1.0", "key");
    // Without the extension the start fails quietly, and it may be tried again later.
    EXPECT_FALSE(extensions.isAnalyticsStart);
    const auto analytics = install(NativeExtAPI::ANALYTICS);
    extensions.AnalyticsStart("1.0", "");
    analytics->answers.set("startSession", "throw");
    extensions.AnalyticsStart("1.0", "key");
    // An empty key and an error in startSession both leave the flag off, so a later call isn't
    // taken for a repetition.
    EXPECT_FALSE(extensions.isAnalyticsStart);
    analytics->answers.clear();
    // Drops the calls of the failed attempts, so that the comparison below shows one start for two
    // requests.
    analytics->calls = "";
    extensions.AnalyticsStart("1.0", "key");
    extensions.AnalyticsStart("1.0", "key");
    EXPECT_EQ(analytics->calls, "setAppVersion 1.0\nsetKey key\nstartSession\n");
}

TEST_F(PlatformTest, tellsOfTheNetworkWhereTheDeviceDoes)
{
    auto& extensions = NativeExtAPI::getInstance();
    const auto callback = handler(this, &PlatformTest::onNetwork);
    EXPECT_FALSE(extensions.AddNetworkInfoNotice(callback));
    const auto device = install("com.kiv.DeviceInformation");
    install("com.kiv.events.NetworkInfoEvent");
    // Both classes exist now, but the device hasn't said that it is supported, so the listener is
    // still refused.
    EXPECT_FALSE(extensions.AddNetworkInfoNotice(callback));
    device->answers.set("isSupported", true);
    EXPECT_TRUE(extensions.AddNetworkInfoNotice(callback));
    device->dispatchEvent(Event("NETWORKINFOCHANGEEVENT", record({ { "typeNetwork", "3G" } })));
    EXPECT_EQ(take(), "3G ");
}

TEST_F(PlatformTest, theSecondChannelsAccountNeedsItsSdk)
{
    auto& channel = Platform_Qz::getInstance();
    const auto answer = handler(this, &PlatformTest::onAnswer);
    // Without the SDK the answer is an error rather than an exception, and the other calls have to
    // bear its absence too: Login() returns a code, the event constant is absent, and showPause()
    // and Logout() must simply return.
    channel.Init(1, "key", true, answer);
    EXPECT_EQ(take(), "init_qz_error ");
    EXPECT_FALSE(channel.isSupported() || channel.isLogined());
    EXPECT_EQ(channel.Login(), Platform_Qz::CODE_ERR_INIT);
    EXPECT_EQ(writeJson(channel.GetLoginUin()), R"({"type":1})");
    EXPECT_TRUE(Platform_Qz::Login_USER_CANCEL_LOGINED().isAbsent());
    channel.showPause();
    channel.Logout();

    const auto sdk = install("com.kiv.KivQzSDK");
    for (const auto* name : { "AppPurchase", "AppUpdate", "InvalidPlatform", "Login", "NetworkInfo", "InitQz" })
        install("com.kiv.events." + std::string(name) + "Event");
    sdk->answers.set("isSupported", true);
    // The SDK alone isn't enough: an id of 0 still ends in an error.
    channel.Init(0, "key", true, answer);
    EXPECT_EQ(take(), "init_qz_error ");
    channel.Init(1, "key", true, handler(this, &PlatformTest::onReady));
    // Asked twice before the SDK answers, so the second call-back replaces the first; "ready"
    // would show that the first was still used.
    channel.Init(1, "key", true, answer);
    sdk->dispatchEvent(Event("INITEVENT"));
    EXPECT_EQ(take(), "init_qz_success ") << "only the later call-back";
    // The third argument reaches the SDK reversed: true is passed on as false.
    EXPECT_NE(sdk->calls.find("Init 1 key false\n"), std::string::npos);

    EXPECT_EQ(channel.pay("", "", "", 1, 1, 1, ""), Platform_Qz::CODE_ERR_LOGINED);
    // Heard in the same text as the answers, so an unexpected order error would spoil the
    // comparisons below.
    listen(ModuleName::shell, ShellEventType::ErrorOrder);
    const auto tellLogin = [&](const char* result) {
        sdk->dispatchEvent(Event("LOGINEVENT", record({ { "typeEvent", result } })));
        return take();
    };
    EXPECT_EQ(channel.Login(answer), Platform_Qz::CODE_OK);
    // A cancelled login gives an empty answer but keeps the call-back for the next attempt. A
    // normal login uses it up, so the repeated event is not heard.
    EXPECT_EQ(tellLogin("USER_CANCEL_LOGINED"), "null ") << "begins anew";
    EXPECT_EQ(tellLogin("IS_NORMAL_LOGINED"), "IS_NORMAL_LOGINED ");
    EXPECT_EQ(tellLogin("IS_NORMAL_LOGINED"), "");

    sdk->answers.set("isLogined", true);
    // The purchase is refused with a code, yet its call-back stays in place and still receives the
    // later purchase event.
    sdk->answers.set("buyProduct", -1);
    EXPECT_EQ(channel.pay("a", "b", "c", 1, 2, 3, "d", answer), Platform_Qz::CODE_ERR_BUY);
    sdk->dispatchEvent(Event("PURCHASEEVENT", record({ { "typeEvent", "SUCCESS_PURCHASE" } })));
    EXPECT_EQ(take(), "SUCCESS_PURCHASE ");
}

}
