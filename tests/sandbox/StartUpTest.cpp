#include "GameTest.h"

#include "app/ConstInfo.h"
#include "app/Model.h"
#include "app/ModuleName.h"
#include "app/Shell.h"
#include "app/ShellNames.h"
#include "module/shell/proxy/ProxyUser.h"
#include "support/Sandbox.h"

namespace game {
namespace {

/** The whole game with its servers. */
class StartUp : public GameTest {
protected:
    StartUp() { app.stage->add(make<Shell>()); }

    /** Taps on through the screens before the game, until that is there. */
    bool reachesTheMap()
    {
        for (int seconds = 0; seconds < 30 && !ConstInfo::getInstance().isGameReady; ++seconds) {
            app.step(1000);
            finger.tap({ 480, 325 });
        }
        return ConstInfo::getInstance().isGameReady;
    }

    Value own(const std::string& path)
    {
        const auto users
            = Model::getInstance().retrieveProxy<ProxyUser>(std::string(ModuleName::shell) + ShellProxyName::UserData);
        return users->GetUserData(ConstInfo::getInstance().uid, path);
    }

    Sandbox sandbox;
};

TEST_F(StartUp, leadsAPlayerToTheMap)
{
    sandbox.change("1001", record({ { "0", record({ { "gameMoney", 77 } }) } }));
    ASSERT_TRUE(reachesTheMap());
    EXPECT_EQ(own("0.gameMoney"), 77);
    EXPECT_EQ(own("1.citys.city0.masterID"), "1001");
}

TEST_F(StartUp, beginsAnewWhenTheServerFails)
{
    constexpr int tableVersions = 2;
    sandbox.answer(tableVersions, 500);
    sandbox.answer(tableVersions, "not what a server says");
    sandbox.answer(tableVersions, record({ { "msg", "err" } }));
    EXPECT_TRUE(reachesTheMap());
    const auto asked = sandbox.asked();
    const auto isOfVersions = [](const Value& request) { return request["name"] == tableVersions; };
    EXPECT_EQ(std::count_if(asked.begin(), asked.end(), isOfVersions), 4);
}

}
}
