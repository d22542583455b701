/*
 * Plays the account pages of the whole game by tapping and reading the texts on the screen, with a
 * sandbox answering the requests. The constructor takes each test past the start screen. Tests
 * that need the start again post ErrorOrder and pass that screen once more, which also makes a
 * changed server list count. Beside the screen they check stored cookies, saved passwords and the
 * requests that reached the sandbox.
 */
#include "WholeGameTest.h"

#include "app/Notice.h"
#include "module/useraccount/rules/AccountRules.h"
#include "module/useraccount/stateswitch/switchUserAccount.h"
#include "runtime/files/Credentials.h"
#include "runtime/net/Mishaps.h"
#include "services/Cookie.h"
#include "services/SoundManager.h"

namespace game {
namespace {

/** An edition whose players see their accounts. */
class AccountPages : public WholeGameTest {
protected:
    // The edition is set before the start screen is passed, so that the pages are built for it.
    // EXPECT is used because ASSERT returns from its function, which a constructor does not allow.
    AccountPages()
    {
        ConstInfo::getInstance().edition.set("isShowMyAccount", true);
        EXPECT_TRUE(passesTheStartScreen());
    }

    bool registers(const std::string& account, const std::string& password)
    {
        // Ends at the first step that fails. True means that the form was filled in and confirmed,
        // not that the registration was accepted: "no address" gets true as well.
        return eyes.tap("我的账号") && eyes.tap("注册") && eyes.write("账　号", account)
            && eyes.write("设置密码", password) && eyes.write("重复密码", password) && eyes.tap("确定");
    }
    static void notice(const char* name, const Value& body)
    {
        Notice::getInstance().SetNotice(ModuleName::shell, name, body);
    }
    static Cookie& store() { return Cookie::getInstance(); }
};

TEST_F(AccountPages, leadFromARegistrationIntoTheGameAndBack)
{
    eyes.save("login2");
    single<Mishaps>().plan = [](const HttpRequest&) -> Mishap { return { .delay = 13000 }; }; // the queue waits 12 s
    ASSERT_TRUE(registers("lord@mail.com", "secret") && eyes.waitFor("注册成功"));
    single<Mishaps>().plan = {};
    eyes.save("register");
    ASSERT_TRUE(eyes.tap("确定")); // the success message
    waitUntilLoaded();
    EXPECT_EQ(store().cookie["account"], "lord@mail.com");
    EXPECT_EQ(rt::Credentials::read("lord@mail.com"), "secret");

    notice(ShellEventType::ErrorOrder, {});
    ASSERT_TRUE(passesTheStartScreen());
    ASSERT_TRUE(eyes.tap("我的账号"));
    app.step(500);
    eyes.save("accounts");
    EXPECT_TRUE(eyes.see("lord@mail.com"));
    // Called for its effect alone: earlier requests are taken away, so the loop below sees those
    // of the login.
    sandbox.asked();
    ASSERT_TRUE(eyes.tap("登录"));
    app.step(3000);
    std::string session;
    for (const auto& request : sandbox.asked())
        if (request["name"] == "session.php")
            session += writeJson(request["fields"]["username"]) + writeJson(request["fields"]["pwd"]);
    // The values of all session requests are joined, so a second request would fail here just as a
    // wrong name would.
    EXPECT_EQ(session, R"("lord@mail.com""secret")");
}

TEST_F(AccountPages, areSkippedAtTheNextStartOnlyForTheDevicesOwnLord)
{
    ASSERT_TRUE(registers("lord@mail.com", "secret") && eyes.tap("确定"));
    waitUntilLoaded();
    EXPECT_EQ(store().rootCookie["noclickenter"], 0); // or he would find himself in another lord's place
    notice(ShellEventType::ErrorOrder, {});
    ASSERT_TRUE(passesTheStartScreen());
    ASSERT_TRUE(eyes.tap("进入游戏") && eyes.waitFor("注册成功") && eyes.tap("确定"));
    waitUntilLoaded();
    EXPECT_EQ(store().rootCookie["noclickenter"], 1);
}

TEST_F(AccountPages, tellWhatIsWrongAndLetThePlayerGoOn)
{
    ASSERT_TRUE(registers("no address", "secret"));
    EXPECT_TRUE(eyes.see("有效的电子邮箱"));
    ASSERT_TRUE(eyes.tap("确定"));
    sandbox.answer("reg.php", record({ { "reg", "err" }, { "errmsg", "taken" } }));
    // The passwords are still in the form, so only the account is written again.
    ASSERT_TRUE(eyes.write("账　号", "lord@mail.com") && eyes.tap("确定"));
    EXPECT_TRUE(eyes.waitFor("taken", 5));
    ASSERT_TRUE(eyes.tap("确定"));
    sandbox.answer("reg.php", 500);
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_TRUE(eyes.waitFor("网络连接失败", 5));
}

TEST_F(AccountPages, registerAtTheNextAddressOfAServer)
{
    notice(ShellEventType::ErrorOrder, {});
    // The first address does not lead to the sandbox, the spare one does. The list must be set
    // before the start screen is passed.
    sandbox.answer("servers.json",
        writeJson(record({ { "servernum", 1 }, { "serverid0", list({ "1001" }) }, { "server0", "http://127.0.0.1:1/" },
            { "server0back0", sandbox.address() }, { "getsession0", "http://127.0.0.1:1/session.php" } })));
    ASSERT_TRUE(passesTheStartScreen() && registers("lord@mail.com", "secret"));
    // One tap closes the message, the next sends the form again, this time to the spare address.
    ASSERT_TRUE(eyes.waitFor("网络连接失败", 5) && eyes.tap("确定") && eyes.tap("确定"));
    EXPECT_TRUE(eyes.waitFor("注册成功", 5));
}

TEST_F(AccountPages, letThePlayerChooseAServer)
{
    ASSERT_TRUE(eyes.tap("我的账号"));
    ASSERT_TRUE(eyes.tap("桃园结义")); // the recommended one
    app.step(500);
    eyes.save("servers");
    ASSERT_TRUE(eyes.tap("五丈秋风"));
    EXPECT_TRUE(eyes.see("账号登录") && eyes.see("五丈秋风"));
    ASSERT_TRUE(eyes.write("账　号", "lord@mail.com") && eyes.write("密　码", "secret") && eyes.tap("登录"));
    EXPECT_TRUE(eyes.waitFor("请主公先去桃园结义", 5));
}

TEST_F(AccountPages, warnAGuestBeforeHeRegisters)
{
    // A stored lord with a uid but no account is what makes the player a guest.
    store().rootCookie = readJson(R"({"lastServerID": "1001", "serverLastUserID": {"1001": "1001"},
        "user": [{"serverid": "1001", "uid": "1001"}]})");
    ASSERT_TRUE(eyes.tap("我的账号") && eyes.tap("注册") && eyes.waitFor("您现在是游客", 5));
    ASSERT_TRUE(eyes.tap("返回"));
    EXPECT_TRUE(eyes.see("账号登录"));
    ASSERT_TRUE(eyes.tap("注册") && eyes.tap("注册新账号") && eyes.tap("确定"));
    EXPECT_TRUE(eyes.see("重复密码"));
}

TEST_F(AccountPages, loadTheServersAgainWhenThereWasNone)
{
    notice(ShellEventType::ErrorOrder, {});
    sandbox.answer("servers.json", "{}");
    ASSERT_TRUE(passesTheStartScreen());
    ASSERT_TRUE(eyes.waitFor("现在没有可以进入的服务器"));
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(500);
    // No further answer was set, so by now the sandbox is back to a list with a server in it.
    ASSERT_TRUE(eyes.tap("进入游戏"));
    EXPECT_TRUE(eyes.waitFor("注册成功"));
}

TEST_F(AccountPages, changeAPassword)
{
    ASSERT_TRUE(registers("lord@mail.com", "secret") && eyes.tap("确定"));
    waitUntilLoaded();
    auto& page = switchUserAccount::getInstance();
    // Type and uid are set before StartModule, which opens the page for them.
    page.Type = switchUserAccount::MODIFYPASSWORD;
    page.uid = ConstInfo::getInstance().uid;
    notice(ShellEventType::StartModule, ModuleName::useraccount);
    app.step(100);
    eyes.save("password");
    // The wrong password brings a message that takes one more tap, and the right one skips that
    // tap through the ||. The std::string is needed because == on two char pointers compares
    // addresses.
    for (const auto* old : { "wrong", "secret" })
        ASSERT_TRUE(eyes.write("设置密码", "newsecret") && eyes.write("重复密码", "newsecret")
            && eyes.write("原密码", old) && eyes.tap("确定") && (std::string(old) == "secret" || eyes.tap("确定")));
    app.step(2000);
    EXPECT_EQ(rt::Credentials::read("lord@mail.com"), "newsecret");
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::useraccount));
}

TEST_F(AccountPages, forgetWhatAllGamesOnTheDeviceHaveStored)
{
    store().saveCurrentUid("1001", "1001", "here@mail.com", "secret");
    LocalStore otherGame("kivgameqvd");
    const auto itsData = otherGame.open().record;
    // itsData is const, but it refers to a shared record, so push changes what save() then writes.
    itsData["user"].push(record({ { "uid", "1002" }, { "account", "there@mail.com" } }));
    EXPECT_TRUE(otherGame.save(itsData) && rt::Credentials::save("there@mail.com", "secret"));
    ASSERT_TRUE(eyes.tap("我的账号"));
    app.step(500);
    finger.tap({ 622, 225 }); // opens the list of accounts
    ASSERT_TRUE(eyes.tap("清除记录"));
    EXPECT_EQ(otherGame.open().record["user"].size(), 0u);
    for (const auto* account : { "here@mail.com", "there@mail.com" })
        EXPECT_EQ(rt::Credentials::read(account), "");
}

TEST_F(AccountPages, lettersOfAnAddress)
{
    // A dot may begin the name, but not end it or follow another dot. After a single domain part,
    // an ending of three letters passes, while one letter, four letters or a digit in it fail;
    // .com may be followed by .cn but not by .com.
    for (const auto* good : { "a@b.com", "first.last@b.com", ".a@b.com", "a_b@c-d.com", "A1@B2.com.cn", "a@js.kiv" })
        EXPECT_TRUE(AccountRules::IsEmailAddress(good)) << good;
    for (const auto* bad : { "", "a", "@b.com", "a@b", "a..b@c.com", "a.@c.com", "a@b.c.com", "a@b.c", "a@b.info",
             "a@b.c1", "a@b.com.com", "a b@c.com", "a@@b.com" })
        EXPECT_FALSE(AccountRules::IsEmailAddress(bad)) << bad;
}

TEST_F(AccountPages, settingsOutliveARestart)
{
    isKnownAs("1001");
    ASSERT_TRUE(reachesTheMap());
    notice(ShellEventType::StartModule, ModuleName::systemSet);
    app.step(100);
    eyes.save("settings");
    finger.tap({ 645, 150 }); // music off
    finger.tap({ 480, 480 }); // the VIP mark hidden
    finger.tap({ 40, 30 });
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::systemSet));
    // Stands for the restart: both records are dropped from memory, so init() has to bring them
    // back from what was saved.
    store().rootCookie = store().cookie = nullptr;
    store().init();
    app.step(100);
    EXPECT_FALSE(SoundManager::getInstance().GetSoundState("bgm"));
    EXPECT_TRUE(SoundManager::getInstance().GetSoundState("yx"));
    EXPECT_EQ(store().getUserItem("1001", "1001")["hideVIP"], 1);
}

}
}
