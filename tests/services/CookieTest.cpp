/*
 * Checks how player records, passwords and the device's session survive restarts, damage and
 * unreadable files. Each test works in temporary folders on the one Cookie instance, changes its
 * records, saves them and calls restart() to read them back from storage. Records are kept in the
 * cookie's store, while passwords go to Credentials under the account's name. Failures to read are
 * simulated by swapping a file for a dangling link, and what went wrong is collected with
 * takeTrouble().
 */
#include "services/Cookie.h"
#include "runtime/data/Json.h"
#include "runtime/files/Credentials.h"
#include "runtime/files/Files.h"
#include "services/ChannelSdk.h"
#include "services/DeviceChannel.h"
#include "services/Envelope.h"
#include "services/OperatorsAPI.h"
#include "support/TemporaryFolders.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

using Files::Folder;

class CookieTest : public testing::Test {
protected:
    // Runs after the members below are built, so the store is opened inside the temporary folders.
    CookieTest() { cookie.init(); }

    // Imitates a new start of the program: the instance can't be made twice, so its records are
    // dropped and loaded again.
    void restart()
    {
        cookie.rootCookie = nullptr;
        cookie.cookie = nullptr;
        cookie.init();
    }

    /** While `work` runs, the file is a dangling link, which can't be read even by root. */
    static void whileUnreadable(const std::string& name, const std::function<void()>& work)
    {
        const auto path = *Files::resolve(Folder::storage, name);
        // The real file is moved aside first, because the link takes its name.
        std::filesystem::rename(path, path + ".away");
        // The link points to itself, so opening it fails whatever the user's rights are.
        std::filesystem::create_symlink(path, path);
        work();
        // A save that swapped in a new file would have removed the link, and with it the data the
        // real store still holds.
        EXPECT_TRUE(std::filesystem::is_symlink(path)) << name << " has been replaced";
        std::filesystem::rename(path + ".away", path);
    }

    // Members are built in this order and destroyed in reverse, so the App is there before the
    // cookie is fetched and outlives the folders.
    App app { 1 };
    TemporaryFolders folders;
    Cookie& cookie = Cookie::getInstance();
};

TEST_F(CookieTest, remembersPlayersAcrossRestarts)
{
    EXPECT_TRUE(cookie.isNewUser());
    EXPECT_EQ(cookie.rootCookie["user"].size(), 0u);
    cookie.rootCookie.set("lastServerID", "s1");
    cookie.saveCurrentUid("s1", "u1", "lord@example.com", "sesame");
    // cookie.cookie is the record of the player saved last, so this lands in the entry of s1 and
    // not in that of s2.
    cookie.cookie.set("hideVIP", 1);
    cookie.saveCurrentUid("s2", "u1", "", "");
    // Without a server or without a user nothing is recorded, as the two entries below show.
    cookie.saveCurrentUid("", "u9", "x");
    cookie.saveCurrentUid("s1", "", "x");

    restart();
    EXPECT_FALSE(cookie.isNewUser());
    EXPECT_EQ(cookie.getCurrentUid(), "u1");
    EXPECT_FALSE(cookie.GetLastUserID("s3"));
    // The player saved last stands first.
    EXPECT_EQ(writeJson(cookie.rootCookie["user"]),
        R"([{"serverid":"s2","uid":"u1","account":""},)"
        R"({"serverid":"s1","uid":"u1","account":"lord@example.com","hideVIP":1}])");
    EXPECT_EQ(cookie.getUserItem("s1", "u1")["hideVIP"], 1);
    // The lookup just above moved the entry of s1 to the front.
    EXPECT_EQ(cookie.rootCookie["user"][0]["serverid"], "s1");
    EXPECT_EQ(Credentials::read("lord@example.com"), "sesame");
    // Saving an account without a password also removes the one stored before.
    cookie.saveCurrentUid("s1", "u1", "lord@example.com");
    EXPECT_EQ(Credentials::read("lord@example.com"), "");
    // The instance exists already, and a second one is refused.
    EXPECT_THROW(Cookie(), Error);
}

TEST_F(CookieTest, findsAPlayerByWhatIsKnown)
{
    cookie.rootCookie = readJson(R"({"lastUserID": "old", "user": [
        {"serverid": "s1", "uid": "u1", "account": "a"},
        {"uid": "u2"},
        {"serverid": "s2", "uid": "u1", "account": "b"}]})");
    // The last argument forbids adding an entry when none fits, so a failed search gives null.
    const auto find = [&](const char* server, const char* user, const char* account = "") {
        return writeJson(cookie.getUserItem(server, user, account, false));
    };
    EXPECT_EQ(find("s2", "u1"), R"({"serverid":"s2","uid":"u1","account":"b"})");
    EXPECT_EQ(find("s1", "", "a"), R"({"serverid":"s1","uid":"u1","account":"a"})");
    // The entry of u2 has no server and therefore fits any server asked for, here s7.
    EXPECT_EQ(find("s7", "u2"), R"({"uid":"u2"})");
    // In turn: neither user nor account, no server, an unknown user, and a known user with the
    // wrong account.
    for (const auto& missing : { find("s1", "", ""), find("", "u1"), find("s1", "u3"), find("s1", "u1", "b") })
        EXPECT_EQ(missing, "null");
    EXPECT_EQ(cookie.rootCookie["user"].size(), 3u);
    // Failed searches leave the order alone, so the last one found, u2, is still first.
    EXPECT_EQ(cookie.rootCookie["user"][0]["uid"], "u2");
    // lastUserID goes before the entry that s1 has for u1.
    EXPECT_EQ(cookie.GetLastUserID("s1"), "old");
    // Without the forbidding argument a missing player is added, which makes four entries.
    EXPECT_EQ(writeJson(cookie.getUserItem("s1", "u3")), R"({"serverid":"s1","uid":"u3"})");
    EXPECT_EQ(cookie.rootCookie["user"].size(), 4u);
}

TEST_F(CookieTest, neverStoresAPassword)
{
    // Account a has two passwords, and the one of the earlier entry, "one", must win. The password
    // of u4 has no account to be kept under and is dropped.
    cookie.rootCookie = readJson(R"({"lastAccount": "c", "lastPassword": "three", "user": [
        {"serverid": "s1", "uid": "u1", "account": "a", "password": "one"},
        {"serverid": "s2", "uid": "u1", "account": "a", "password": "older"},
        {"serverid": "s2", "uid": "u4", "password": "of nobody"}]})");
    cookie.FlushCookie();
    restart();
    EXPECT_EQ(writeJson(cookie.rootCookie),
        R"({"lastAccount":"c","user":[{"serverid":"s1","uid":"u1","account":"a"},)"
        R"({"serverid":"s2","uid":"u1","account":"a"},{"serverid":"s2","uid":"u4"}]})");
    EXPECT_EQ(Credentials::read("a"), "one");
    EXPECT_EQ(Credentials::read("c"), "three");
}

TEST_F(CookieTest, opensADamagedStoreAsEmptyAndKeepsItAside)
{
    cookie.saveCurrentUid("s1", "u1", "a");
    auto content = *Files::read(Folder::storage, "kivgameqvd");
    // One flipped bit is enough for the store to count as damaged.
    content[10] ^= 1;
    Files::write(Folder::storage, "kivgameqvd", content);
    restart();
    EXPECT_EQ(writeJson(cookie.rootCookie), R"({"user":[]})");
    cookie.FlushCookie();
    // The new store has been written by now, and the damaged bytes are still there unchanged under
    // another name.
    EXPECT_EQ(Files::read(Folder::storage, "kivgameqvd.damaged"), content);
    EXPECT_EQ(cookie.takeTrouble(), "useraccount_msg_damagedfile");
    // Reading a trouble clears it, so it is reported once.
    EXPECT_EQ(cookie.takeTrouble(), "");
}

TEST_F(CookieTest, writesNothingOverAStoreThatCantBeRead)
{
    // The platform decides which file holds the store, so both are tried.
    for (const auto& [platform, file] : { std::pair("pc", "kivgameqvd"), { "ios", "store/kivgameqvd.json" } }) {
        OperatorsAPI::getInstance().cfgData = record({ { "Platform", platform } });
        restart();
        cookie.saveCurrentUid("s1", "u1", "a");
        whileUnreadable(file, [&] {
            // The cookie starts empty here because its file can't be read; a flush now would
            // replace good records with nothing, so it must refuse.
            restart();
            EXPECT_FALSE(cookie.FlushCookie());
            EXPECT_NE(cookie.takeTrouble(), "");
        });
        restart();
        EXPECT_EQ(cookie.GetLastUserID("s1"), "u1");
    }
}

TEST_F(CookieTest, keepsTheAccountOfTheDeviceWhileItsSecretCantBeRead)
{
    // A new channel is made for each call, so the id has to come from storage and not from the
    // object.
    const auto session = [] { return make<DeviceChannel>()->call(ChannelSdk::sessionID, {}).toText(); };
    const auto first = session();
    for (const auto* file : { "credentials", "credentials.key" })
        whileUnreadable(file, [&] {
            // No id at all is better than a fresh one, which would differ from the first and lose
            // the account tied to it.
            EXPECT_EQ(session(), "");
            EXPECT_FALSE(Credentials::save("a", "password"));
            EXPECT_EQ(cookie.takeTrouble(), "useraccount_msg_unreadfile");
        });
    EXPECT_EQ(session(), first);
}

TEST_F(CookieTest, keepsTheOldStoreWhenTheNewOneCantBeWritten)
{
    cookie.saveCurrentUid("s1", "u1", "a");
    // A record that contains itself can't be written as JSON, which makes the flush fail.
    cookie.rootCookie.set("itself", cookie.rootCookie);
    cookie.FlushCookie();
    // Breaks the cycle before restart() lets go of the record.
    cookie.rootCookie.erase("itself");
    restart();
    EXPECT_EQ(cookie.GetLastUserID("s1"), "u1");
}

TEST_F(CookieTest, usesThePhonesOwnStoreOnAPhone)
{
    OperatorsAPI::getInstance().cfgData = record({ { "Platform", "ios" } });
    restart();
    cookie.saveCurrentUid("s1", "u1", "a");
    // The file used on a computer must not appear, or the players would be in the wrong store.
    EXPECT_FALSE(Files::exists(Folder::storage, "kivgameqvd"));
    restart();
    EXPECT_EQ(cookie.GetLastUserID("s1"), "u1");
}

}
