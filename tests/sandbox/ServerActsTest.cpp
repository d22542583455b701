/*
 * Feeds the running game the text orders a server can send and checks what the player then sees or
 * holds. SetUp logs in first; the tests pass act texts to the shell as notices, step the clock so
 * that screens can open, and read the result from the visible texts, the view's open modules or
 * the client's user data.
 */
#include "WholeGameTest.h"

namespace game {
namespace {

/** The server's acts reach the real screens. */
class ServerActs : public WholeGameTest {
protected:
    void SetUp() override
    {
        ASSERT_TRUE(entersAs());
        app.step(4000);
    }

    void act(const std::string& text)
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ text }));
        app.step(2000);
    }
    // Changes the record on the server's side; the test then sends "refobj|0" before it expects
    // the new amount on screen.
    void setMoney(int amount)
    {
        sandbox.change(Sandbox::player, record({ { "0", record({ { "gameMoney", amount } }) } }));
    }
    long timesSeen(const std::string& text) const { return std::ranges::count(eyes.texts(), text); }
    static bool isShown(const char* module) { return View::getInstance().isShown(module); }
};

TEST_F(ServerActs, refreshThePurseInTheHudAndTheShop)
{
    act("openshop|0|0");
    setMoney(76543);
    act("refobj|0");
    // One match each for the HUD and the shop, so the shop must still be open.
    EXPECT_EQ(timesSeen("76543"), 2);
    // This notice carries the new value itself; the sandbox still holds 76543.
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::UpData, list({ "0|gameMoney|4321" }));
    app.step(2000);
    EXPECT_EQ(timesSeen("4321"), 2);
}

TEST_F(ServerActs, openScreensWithAWayBack)
{
    const std::tuple<const char*, const char*, const char*> cases[] {
        { "openshop|1|1", ModuleName::shop, "我的物品" },
        { "reply|1101|5YiY546E5b63", ModuleName::spbox, "刘玄德" },
        { R"(picMsg|{"title":"捷报","picUrl":["res/showpic/shuofu.jpg"],"isBack":1})", ModuleName::ShowPicture,
            "捷报" },
        { R"(runModule|{"moduleName":"citydetail","attributeArr":[{"type":"list","key":"cityid","value":["city1"]}]})",
            ModuleName::cityDetail, "长安" },
        { "startWar|city0|city7||", ModuleName::genList, "名武将出征" },
    };
    for (const auto& [text, module, shown] : cases) {
        act(text);
        EXPECT_TRUE(isShown(module)) << text;
        EXPECT_TRUE(eyes.see(shown)) << text;
        // One tap position must close all five screens, and the next row starts from the main
        // screen.
        finger.tap({ 40, 30 });
        app.step(1000);
        EXPECT_FALSE(isShown(module)) << text;
        EXPECT_TRUE(isShown(ModuleName::mainuimsg) && isShown(ModuleName::mainuibtn)) << text;
    }
}

TEST_F(ServerActs, followALordAndLetHimGo)
{
    act("care|1139|0");
    EXPECT_EQ(own("5.attention.u1139.uid"), "1139");
    // The last field chooses: 0 adds the lord, 1 removes the whole entry.
    act("care|1139|1");
    EXPECT_FALSE(own("5.attention.u1139"));
}

}
}
