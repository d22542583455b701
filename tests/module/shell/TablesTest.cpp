/*
 * Tests how the fixed tables are loaded, stored and looked up. The server first sends a list of
 * names with versions, and the tables whose stored file doesn't match are then requested by name.
 * The fixture's load() plays one such round and returns the requested names, which shows what came
 * from storage instead. The other tests cover an unfinished round, an empty list, the mission
 * cookie and the lookup by the player's stage.
 */
#include "ShellTest.h"

#include "app/BusinessType.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "runtime/files/Files.h"
#include "services/Cookie.h"

namespace game {
namespace {

/** A server with two tables. */
class Tables : public ShellTest {
protected:
    static Ref<ProxyFixedData> tables() { return proxy<ProxyFixedData>(ShellProxyName::FixedData); }

    /** Loads all tables, and returns those that were requested from the server. */
    std::string load(int version)
    {
        const auto text = std::to_string(version);
        // One reply serves both the request for the list and those for the tables, so it carries
        // the versions and the contents together.
        server.setReply(readJson(R"({"msg":"ok","returndata":{"cfgVerArr":["pubinfo|)" + text + R"(","../up|1"],
            "pubinfo":{"finished":1,"ver":)"
            + text + R"(,"showPause":1,"maxStepIndex":2,
                "conCfg":{"skill":{"step2":{"cfgName":"pubinfo"}}}},
            "../up":{"finished":1,"ver":1}}})"));
        tables()->InitCftData();
        app.step(300);
        std::string names;
        // Taking the requests also clears them, so the next round doesn't count these again.
        for (const auto& request : server.asked())
            if (request["type"] == BusinessType::GETINFO_CFG)
                names += request["info"]["p"][0].toText();
        return names;
    }
};

TEST_F(Tables, areFetchedOnlyWhenTheyHaveChanged)
{
    EXPECT_EQ(load(3), "pubinfo|../up|");
    EXPECT_EQ(ConstInfo::getInstance().showPause, 1);
    EXPECT_EQ(load(3), "../up|"); // a name like that gets no file
    const auto older = Files::read(Files::Folder::storage, "res/cfg/pubinfo.cfg");
    EXPECT_EQ(load(4), "pubinfo|../up|");
    // The file now says version 3 while the list says 4, so the version inside the file must
    // decide and not what was loaded last.
    Files::write(Files::Folder::storage, "res/cfg/pubinfo.cfg", *older); // by a game on another server
    EXPECT_EQ(load(4), "pubinfo|../up|");
    Files::write(Files::Folder::storage, "res/cfg/pubinfo.cfg", "damaged");
    EXPECT_EQ(load(4), "pubinfo|../up|");
}

TEST_F(Tables, ofAnEarlierLoginAreNotWaitedFor)
{
    // The list names a table that the reply doesn't contain, so this round can't finish before
    // load() begins the next.
    server.setReply(readJson(R"({"msg":"ok","returndata":{"cfgVerArr":["gone|1"]}})"));
    tables()->InitCftData();
    app.step(300);
    server.asked();
    EXPECT_EQ(load(3), "pubinfo|../up|");
}

TEST_F(Tables, mayBeUnlistedOnceSomeAreLoaded)
{
    const auto nothing = readJson(R"({"msg":"ok","returndata":{"cfgVerArr":[]}})");
    // The same empty list is an error in the first round, when nothing is loaded yet, and is
    // accepted in the second, after load(3).
    for (const auto* outcome : { "LoadCfgNetok_err", "FixedDataReady" }) {
        server.setReply(nothing);
        tables()->InitCftData();
        app.step(300);
        EXPECT_EQ(tables()->curStepIndex, outcome);
        load(3);
    }
}

TEST_F(Tables, ofMissionsHaveTheirPicturesCheckedAgain)
{
    Cookie::getInstance().init();
    app.step(100);
    const auto isStillChecked = [&](const std::string& table) {
        // The cookie is set anew for each table, so its absence afterwards is due to this load
        // alone.
        Cookie::getInstance().rootCookie.set("missionCookie", record({ { "filePicOK", true } }));
        const auto answer = readJson(R"({"cfgVerArr":["pubinfo|1"],
            "pubinfo":{"finished":1,"ver":1,"conCfg":{"task":{"step2":{"cfgName":"laterQuests"}}}}})");
        answer["cfgVerArr"].push(table + "|1");
        answer.set(table, readJson(R"({"finished":1,"ver":1})"));
        server.setReply(record({ { "msg", "ok" }, { "returndata", answer } }));
        tables()->InitCftData();
        app.step(300);
        return bool(Cookie::getInstance().rootCookie["missionCookie"]);
    };
    EXPECT_TRUE(isStillChecked("skill"));
    EXPECT_FALSE(isStillChecked("task"));
    // This table has another name, but conCfg gives it as the step2 form of task, so it counts as
    // a mission table too.
    EXPECT_FALSE(isStillChecked("laterQuests"));
}

TEST_F(Tables, followThePlayersStage)
{
    load(3);
    EXPECT_EQ(tables()->GetFixedData("skill.data"), nullptr);
    // These values put the player at step 2, where conCfg maps skill to pubinfo. So
    // skill.data.showPause is the 1 of pubinfo; without player data the same lookup found nothing.
    players()->UpData("7", readJson(R"({"0":{"isxu":0,"isTwo":1}})"));
    EXPECT_EQ(tables()->GetFixedData("skill.data.showPause"), 1);
    EXPECT_EQ(tables()->GetFixedData("none.data"), nullptr);
}

}
}
