/*
 * Logs in through the whole client while servers are down, moved, under repair or off the list,
 * and while the disk is full. A test first tells the sandbox how to answer, or plans a mishap, and
 * then drives the start screen, because answers have to be in place before the client asks for
 * them. Afterwards it compares the settings, the stored cookie and the requests that the sandbox
 * has noted. Several tests log in twice, with relogin between the two, to show what the client
 * keeps from the first session.
 */
#include "WholeGameTest.h"

#include "app/Notice.h"
#include "module/useraccount/stateswitch/switchUserAccount.h"
#include "runtime/files/Credentials.h"
#include "runtime/input/KeyEvent.h"
#include "runtime/net/Mishaps.h"
#include "services/Cookie.h"
#include "services/OperatorsAPI.h"
#include "support/TemporaryFolders.h"

namespace game {
namespace {

class Login : public WholeGameTest {
protected:
    // An address on this machine where normally nothing listens, so that connecting fails without
    // a server's help.
    static constexpr auto unreachable = "http://127.0.0.1:1/";

    static ConstInfo& settings() { return ConstInfo::getInstance(); }
    // The tests write through the returned Value, so it has to refer to the cookie's own record
    // and not to a separate copy of it.
    static Value store() { return Cookie::getInstance().rootCookie; }

    // Sends the client back to the beginning but doesn't wait for it; the caller still has to pass
    // the start screen.
    static void relogin() { Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder); }

    /** A second address of the same server. */
    std::string otherAddress() const
    {
        auto address = sandbox.address();
        return address.replace(address.find("127.0.0.1"), 9, "localhost");
    }

    // One entry of the list. With the defaults it is server 1001 in a state that is neither
    // recommended nor under repair.
    struct Server {
        const char* name;
        std::string address;
        const char* id = "1001";
        int state = 3; // 0 is recommended
    };
    /** Sets the next server list. */
    void listServers(const std::vector<Server>& servers)
    {
        const auto file = record({ { "servernum", servers.size() } });
        int number = 0;
        for (const auto& [name, address, id, state] : servers) {
            // The list is flat: the position is added to each field's name, so the second server
            // has serverid1, cutinto1, servername1 and so on. The numbers must run from 0 without
            // gaps up to servernum.
            const auto place = std::to_string(number++);
            file.set("serverid" + place, list({ id }));
            file.set("cutinto" + place, state);
            file.set("servername" + place, name);
            file.set("server" + place, address);
            file.set("getsession" + place, address + "session.php");
        }
        sandbox.answer("servers.json", writeJson(file));
    }

    /** The values of one field in all requests of that name since the last call, in order. */
    std::string sent(const char* name, const char* field)
    {
        // Each value is followed by a space, so one request with an empty field gives " " while no
        // request gives "". Reading the requests uses them up, those with other names too, so a
        // bare call of asked() starts a new count.
        std::string values;
        for (const auto& request : sandbox.asked())
            if (request["name"] == name)
                values += request["fields"][field].toText() + ' ';
        return values;
    }
};

TEST_F(Login, goesOnAtTheNextAddressOfAServer)
{
    const auto other = otherAddress();
    sandbox.answer("servers.json",
        writeJson(record({ { "servernum", 1 }, { "serverid0", list({ "1001" }) }, { "server0", sandbox.address() },
            { "server0back0", other }, { "getsession0", sandbox.address() + "session.php" },
            { "socketURL0", sandbox.address() + "chat.xml" } })));
    // The failing reg.php and the wrong text in ok.txt together make the client give up the first
    // address and go on to server0back0.
    sandbox.answer("reg.php", 500);
    sandbox.answer("ok.txt", "under repair");
    isKnownAs("1001");
    ASSERT_TRUE(reachesTheMap());
    EXPECT_EQ(settings().head, other);
    // The list gives the session and chat addresses for the first address only, so they must have
    // been moved along with the head.
    EXPECT_EQ(settings().getsessionUrl, other + "session.php");
    EXPECT_EQ(settings().streamConfig, other + "chat.xml");
}

TEST_F(Login, beginsOnceHoweverOftenThePlayerTapsWhileAnAddressIsDown)
{
    sandbox.answer("servers.json",
        writeJson(record({ { "servernum", 1 }, { "serverid0", list({ "1001" }) }, { "server0", unreachable },
            { "server0back0", sandbox.address() }, { "getsession0", sandbox.address() + "session.php" } })));
    isKnownAs("1001");
    ASSERT_TRUE(passesTheStartScreen());
    const auto start = *eyes.find("进入游戏");
    // Drops the requests made so far, so that the count below covers the taps alone.
    sandbox.asked();
    for (int tap = 0; tap < 10; ++tap) {
        finger.tap(start);
        app.step(100);
    }
    EXPECT_EQ(sent("reg.php", "password"), " ") << "the account is looked up once";
    EXPECT_EQ(settings().head, sandbox.address());
}

TEST_F(Login, isPossibleAgainAfterEveryFailure)
{
    ASSERT_TRUE(passesTheStartScreen());
    // One bad answer for each of three checks, so that the attempt ends in the message instead of
    // succeeding on a later try.
    for (int address = 0; address < 3; ++address)
        sandbox.answer("ok.txt", 500);
    sandbox.answer("reg.php", record({ { "reg", "err" }, { "serverID", "7777" } })); // a server that no list knows
    ASSERT_TRUE(eyes.tap("进入游戏"));
    EXPECT_TRUE(eyes.waitFor("连接不上服务器", 5));
    // The unknown 7777 must not have replaced the chosen server, or the next attempt would have
    // nowhere to go.
    EXPECT_EQ(settings().SetSelectServer["serverID"], "1001");

    ASSERT_TRUE(eyes.tap("确定"));
    sandbox.answer("reg.php", record({ { "reg", "err" } }));
    sandbox.answer("session.php", record({ { "login", "err" }, { "errmsg", "wrong password" } }));
    ASSERT_TRUE(eyes.tap("进入游戏"));
    EXPECT_TRUE(eyes.waitFor("wrong password", 5));
    isKnownAs("1001");
    EXPECT_TRUE(reachesTheMap());
}

TEST_F(Login, takesNoFileForAServer)
{
    // A path on the local disk instead of an address. The client must treat the list as having no
    // server and go on when the next list is in order.
    listServers({ { "local", "/etc/" } });
    ASSERT_TRUE(passesTheStartScreen());
    EXPECT_TRUE(eyes.waitFor("现在没有可以进入的服务器", 5));
    isKnownAs("1001");
    EXPECT_TRUE(reachesTheMap());
}

TEST_F(Login, followsAServerThatHasMoved)
{
    listServers({ { "moved", sandbox.address() + "former/" } });
    ASSERT_TRUE(passesTheStartScreen() && eyes.tap("进入游戏"));
    EXPECT_TRUE(eyes.waitFor("确定", 5));
    isKnownAs("1001");
    EXPECT_TRUE(reachesTheMap());
    // The list named the folder "former/", so the head shows that the client has read the list
    // again and taken the new address.
    EXPECT_EQ(settings().head, sandbox.address());
}

TEST_F(Login, followsItThoughTheFirstListIsDownByThen)
{
    ASSERT_TRUE(passesTheStartScreen());
    OperatorsAPI::getInstance().cfgData["realmArr"].push(otherAddress() + "servers.json");
    relogin();
    listServers({ { "moved", sandbox.address() + "former/" } });
    std::string first;
    // Finds out which list the client asks for first and lets that request through; later requests
    // for the same page get status 500, so the new address has to come from the other list. The
    // comparison must stay before the assignment, or the first request would fail too.
    single<Mishaps>().plan = [&](const HttpRequest& request) -> Mishap {
        // The query is cut off so that two requests for the same list compare equal even if their
        // queries differ.
        const auto page = request.url.substr(0, request.url.find('?'));
        if (page == first)
            return { .spoil = [](HttpTransfer& transfer) { transfer.status = 500; } };
        if (first.empty() && page.ends_with("servers.json"))
            first = page;
        return {};
    };
    ASSERT_TRUE(passesTheStartScreen());
    isKnownAs("1001");
    EXPECT_TRUE(reachesTheMap());
}

TEST_F(Login, offersTheFirstEntryOfARecentServer)
{
    ASSERT_TRUE(passesTheStartScreen());
    store().set("recentLoginArr", list({ "1001" }));
    // Both entries have the id 1001, so the recent server fits either of them, and the first must
    // win.
    listServers({ { "first", sandbox.address() }, { "last", sandbox.address() } });
    switchUserAccount::getInstance().isSltServer = true;
    Notice::getInstance().SetNotice(
        ModuleName::useraccount, "UserAccountOrder", record({ { "type", "loadserverlist" } }));
    ASSERT_TRUE(eyes.waitFor("first", 5));
    EXPECT_GT(eyes.find("first")->y, 450); // the row at the bottom
}

TEST_F(Login, letsThePlayerChooseAmongHisLords)
{
    sandbox.answer("reg.php", record({ { "reg", "err" } }));
    // The two lists belong together by position: the fourth uid, 1004, goes with the session "d",
    // which is checked at the end.
    sandbox.answer("session.php",
        record({ { "login", "ok" }, { "uid", list({ "1001", "1002", "1003", "1004" }) },
            { "session", list({ "a", "b", "c", "d" }) } }));
    ASSERT_TRUE(passesTheStartScreen());
    ASSERT_TRUE(eyes.tap("进入游戏"));
    ASSERT_TRUE(eyes.waitFor("确定", 5));
    app.step(1000);
    finger.press({ 900, 300 }); // four cards are wider than the stage
    // Drags the cards 600 to the left in steps of 60, with time between the moves as a finger
    // would take. The two seconds after the release let the cards come to rest before one is
    // tapped.
    for (int x = 900; x >= 300; x -= 60) {
        finger.move({ double(x), 300 });
        app.step(70);
    }
    finger.release({ 300, 300 });
    app.step(2000);
    finger.tap({ 800, 300 });
    app.step(100);
    eyes.save("lords");
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_EQ(settings().uid, "1004");
    EXPECT_EQ(settings().session, "d");
    EXPECT_EQ(store()["lastSltUID"], "1004");
}

TEST_F(Login, beginsWithTheServersForWhoeverWantsAnother)
{
    isKnownAs("1001");
    ASSERT_TRUE(reachesTheMap());
    switchUserAccount::getInstance().isSltServer = true;
    listServers({ { "桃园结义", sandbox.address() }, { "赤壁烽火", sandbox.address(), "1003" } });
    relogin();
    // Taps the middle of the start screen once a second until the list is there, and gives up
    // after 30 rounds so that a missing list fails the test instead of hanging it.
    for (int seconds = 0; seconds < 30 && !eyes.see("赤壁烽火"); ++seconds) {
        finger.tap({ 480, 325 });
        app.step(1000);
    }
    eyes.save("another-server");
    ASSERT_TRUE(eyes.tap("赤壁烽火"));
    ASSERT_TRUE(eyes.tap("进入游戏"));
    app.step(2000);
    EXPECT_EQ(settings().SetSelectServer["serverID"], "1003");
}

TEST_F(Login, returnsToTheServerOfTheFirstSession)
{
    isKnownAs("1001");
    const Server chosen { "赤壁烽火", sandbox.address(), "1003" };
    listServers({ chosen });
    ASSERT_TRUE(reachesTheMap());
    // The new entry has state 0, which is the recommended one, and stands first; the server of the
    // earlier session must still be preferred.
    listServers({ { "桃园结义", sandbox.address(), "1001", 0 }, chosen });
    relogin();
    ASSERT_TRUE(passesTheStartScreen() && eyes.tap("进入游戏"));
    app.step(2000);
    EXPECT_EQ(settings().SetSelectServer["serverID"], "1003");
}

TEST_F(Login, offersOtherServersWhileOneIsUnderRepair)
{
    Cookie::getInstance().init();
    // Written before the start screen is passed, so that the client begins with server 1005 as if
    // it had been there last.
    store().set("lastServerID", "1005");
    store().set("noclickenter", 1); // the last login went well
    Cookie::getInstance().CheckHierarchy();
    for (int seconds = 0; seconds < 30 && !eyes.see("请主公先去桃园结义"); ++seconds) {
        finger.tap({ 480, 325 });
        app.step(1000);
    }
    ASSERT_TRUE(eyes.tap("确定"));
    ASSERT_TRUE(eyes.tap("桃园结义"));
    isKnownAs("1001");
    ASSERT_TRUE(eyes.tap("进入游戏"));
    app.step(2000);
    EXPECT_EQ(settings().SetSelectServer["serverID"], "1001");
    EXPECT_EQ(settings().uid, "1001");
}

TEST_F(Login, registersNoLordElsewhereWhileHisServerIsOffTheList)
{
    Cookie::getInstance().init();
    store().set("lastServerID", "1003");
    const Server mine { "赤壁烽火", sandbox.address(), "1003" }, other { "桃园结义", sandbox.address() };
    listServers({ mine, other });
    ASSERT_TRUE(passesTheStartScreen());
    sandbox.answer("reg.php", 500);
    // The server disappears from the list between the failed attempt and the next. The second
    // attempt must still go to 1003 and not to the one server that is left.
    listServers({ other });
    ASSERT_TRUE(eyes.tap("进入游戏") && eyes.waitFor("网络连接失败", 5) && eyes.tap("确定"));
    isKnownAs("1001");
    ASSERT_TRUE(eyes.tap("进入游戏"));
    app.step(2000);
    EXPECT_EQ(settings().SetSelectServer["serverID"], "1003");

    listServers({ other });
    relogin();
    store().set("noclickenter", 1); // it would start at once
    for (int seconds = 0; seconds < 30 && !eyes.see("暂时不在列表中"); ++seconds) {
        finger.tap({ 480, 325 });
        app.step(1000);
    }
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(1000);
    EXPECT_TRUE(eyes.see("桃园结义")) << "the player can choose";
    sandbox.asked();
    // The server is back in the list before the player confirms, so confirming without a choice
    // has to lead to his own server; exactly one session request may go out, and it must name
    // 1003.
    listServers({ mine, other });
    ASSERT_TRUE(eyes.tap("确定")); // without a choice
    app.step(2000);
    EXPECT_EQ(sent("session.php", "serverID"), "1003 ");
}

TEST_F(Login, needsNoRestartWhenARepairIsOver)
{
    Cookie::getInstance().init();
    store().set("lastServerID", "1001");
    // State 999 is shown as under repair. No further list is set here, so the client gets the
    // sandbox's usual one when it asks again.
    listServers({ { "桃园结义", sandbox.address(), "1001", 999 } });
    isKnownAs("1001");
    ASSERT_TRUE(passesTheStartScreen() && eyes.tap("进入游戏") && eyes.waitFor("正在维护", 5));
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(1000);
    ASSERT_TRUE(eyes.tap("确定")); // the list of servers
    EXPECT_TRUE(reachesTheMap());
}

TEST_F(Login, leavesTheServersInTheirPlaceWhenTheirStateComesLate)
{
    std::vector<Server> servers(80, { "桃园结义", sandbox.address(), "1001", 999 });
    // One name that differs, in the middle of 80 equal entries, makes it possible to find a row
    // again after scrolling.
    servers[40].name = "赤壁烽火";
    listServers(servers);
    Cookie::getInstance().init();
    store().set("lastServerID", "1001");
    ASSERT_TRUE(passesTheStartScreen());
    listServers(servers);
    single<Mishaps>().plan = [](const HttpRequest& request) -> Mishap {
        // Holds back just the list of servers for 5 seconds, so that the player is already
        // scrolling when it arrives.
        return { .delay = request.url.find("servers.json") == std::string::npos ? 0.0 : 5000 };
    };
    ASSERT_TRUE(eyes.tap("进入游戏") && eyes.waitFor("正在维护", 5) && eyes.tap("确定"));
    finger.press({ 480, 400 });
    for (int y = 400; y >= 120; y -= 20) {
        finger.move({ 480, double(y) });
        app.step(50);
    }
    finger.release({ 480, 120 });
    app.step(2000);
    const auto place = eyes.find("赤壁烽火");
    ASSERT_TRUE(place);
    // The reply has come by the end of this step; the row must be where it was before, and not
    // back at the top or moved.
    app.step(5000);
    EXPECT_EQ(eyes.find("赤壁烽火"), place);
}

TEST_F(Login, needsNoSpaceOnTheDiskOnceTheDeviceIsKnown)
{
    isKnownAs("1001");
    ASSERT_TRUE(reachesTheMap());
    // Reading the value also empties the sandbox's notes, so the comparison at the end sees
    // nothing but the second login.
    const auto first = sent("zopay/getzoname.php", "data");
    // With the stored copy gone and the disk full, the client can neither read the device's id nor
    // save it anew, yet it must send the same one as before.
    rt::Credentials::remove("device");
    const FullDisk disk;
    relogin();
    for (int seconds = 0; seconds < 30 && !eyes.see("无法在本机保存数据"); ++seconds) {
        finger.tap({ 480, 325 });
        app.step(1000);
    }
    ASSERT_TRUE(eyes.see("无法在本机保存数据"));
    ASSERT_TRUE(reachesTheMap());
    EXPECT_EQ(sent("zopay/getzoname.php", "data"), first);
}

TEST_F(Login, registersNoLordWhomTheNextStartWouldNotKnow)
{
    {
        // The disk is full until the end of this block; the login that follows can save again.
        const FullDisk disk;
        for (int times = 0; times < 2; ++times) {
            ASSERT_TRUE(eyes.waitFor("无法在本机读取或保存账号", 10));
            eyes.save("no-device");
            ASSERT_TRUE(eyes.tap("确定"));
        }
        app.step(10000);
        EXPECT_EQ(sent("zopay/getzoname.php", "data") + sent("session.php", "username"), "");
    }
    ASSERT_TRUE(eyes.tap("确定"));
    isKnownAs("1001");
    ASSERT_TRUE(reachesTheMap());
    // What was sent must be what is stored, since the next start has nothing else to know the lord
    // by.
    EXPECT_EQ(sent("zopay/getzoname.php", "data"), rt::Credentials::read("device") + ' ');
}

TEST_F(Login, forgetsEverythingWhenAKeyIsHeld)
{
    isKnownAs("1001");
    ASSERT_TRUE(reachesTheMap());
    // Read before anything is cleared; afterwards the store no longer tells which password to look
    // for.
    const auto account = store()["user"][0]["account"].toText();
    ASSERT_FALSE(rt::Credentials::read(account).empty());
    relogin();
    app.step(1000);
    KeyEvent key;
    key.code = 'D';
    // The key goes down and is not released. Four seconds must not be enough to bring up the
    // question, but a little longer must be.
    app.stage->onKeyDown.send(key);
    app.step(4000);
    EXPECT_FALSE(eyes.see("要清除本机"));
    ASSERT_TRUE(eyes.waitFor("要清除本机", 3));
    // A second store with its own user and password, filled while the question is open. Confirming
    // must empty this one too, not just the store in use.
    LocalStore otherGame("kivgameqvd");
    const auto itsData = otherGame.open().record;
    itsData["user"].push(record({ { "uid", "9" }, { "account", "there" } }));
    EXPECT_TRUE(otherGame.save(itsData) && rt::Credentials::save("there", "secret"));
    ASSERT_TRUE(eyes.tap("确定"));
    EXPECT_EQ(rt::Credentials::read(account) + rt::Credentials::read("there"), "");
    EXPECT_EQ(writeJson(otherGame.open().record), R"({"user":[]})");
    EXPECT_EQ(writeJson(store()), R"({"user":[]})");
    EXPECT_TRUE(Cookie::getInstance().isNewUser());
}

}
}
