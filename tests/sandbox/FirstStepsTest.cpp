/*
 * Walks a new player through the beginning of the game: the start screen, the registration, the
 * choice on the SliceAdvise screen and the first battle. Each test passes the start screen itself.
 * Two of them then disturb SliceAdvise, one with ErrorOrder and one by starting another module.
 */
#include "WholeGameTest.h"

#include "app/Notice.h"
#include "services/Envelope.h"

namespace game {
namespace {

class FirstSteps : public WholeGameTest { };

TEST_F(FirstSteps, makeAPlayerALord)
{
    ASSERT_TRUE(passesTheStartScreen());
    eyes.save("login");
    ASSERT_TRUE(eyes.tap("进入游戏"));
    ASSERT_TRUE(eyes.waitFor("注册成功"));
    eyes.save("registered");
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(3000);
    eyes.save("loading");
    ASSERT_TRUE(becomesALord());
    EXPECT_EQ(own("4.headPic"), 3);
    EXPECT_EQ(own("4.userSex"), 0);
    // The nickname is kept in Base64, so it has to be decoded before it is compared.
    EXPECT_EQ(BaseFun::Base64Decode(own("4.nickName").toText(), ConstInfo::BASE64_CHARS_Decode), "赵飞燕");
    EXPECT_EQ(own("0.aidesClaimID"), 5);
    EXPECT_EQ(ConstInfo::getInstance().default_advise, 5);

    // After the first battle, the new lord has what the other sample lords begin with.
    EXPECT_EQ(own("4.getCityNum"), 6);
    ASSERT_TRUE(fightsToTheEnd());
    EXPECT_EQ(own("4.getCityNum"), 7);
    EXPECT_EQ(own("4.genTotalNum"), sandbox.get("2002", "4.genTotalNum"));
}

TEST_F(FirstSteps, waitForTheirTurnAfterAQuickRelogin)
{
    ASSERT_TRUE(passesTheStartScreen());
    ASSERT_TRUE(eyes.tap("进入游戏") && eyes.tap("确定"));
    app.step(3000);
    waitUntilLoaded();
    ASSERT_TRUE(View::getInstance().isShown(ModuleName::SliceAdvise));
    // Read before ErrorOrder goes out, so that the old value can be put back after it; SliceAdvise
    // must stay away even though a uid is set again.
    const auto uid = ConstInfo::getInstance().uid;
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    ConstInfo::getInstance().uid = uid; // as the first reply of the next login does
    app.step(600);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::SliceAdvise));
}

TEST_F(FirstSteps, comeBackWhenAnotherScreenTakesTheirPlace)
{
    ASSERT_TRUE(passesTheStartScreen());
    ASSERT_TRUE(eyes.tap("进入游戏") && eyes.tap("确定"));
    app.step(3000);
    waitUntilLoaded();
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::systemSet);
    app.step(1000);
    // Success here shows that SliceAdvise has come back after systemSet was started in its place.
    EXPECT_TRUE(becomesALord());
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::SliceAdvise));
}

}
}
