#include "WholeGameTest.h"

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
    waitUntilLoaded();
    finger.tap({ 130, 230 });
    app.step(500);
    eyes.save("head");
    finger.tap({ 480, 585 }); // confirms
    ASSERT_TRUE(eyes.waitFor("确定", 10));
    app.step(1000);
    eyes.save("name");
    ASSERT_TRUE(eyes.tap("确定"));
    ASSERT_TRUE(eyes.waitFor("东汉末年", 10)) << "no tutorial";
    finger.tap({ 890, 33 }); // skips it
    for (int seconds = 0; seconds < 60 && !isReady(); ++seconds)
        app.step(1000);
    ASSERT_TRUE(isReady());
    EXPECT_EQ(own("4.headPic"), 3);
    EXPECT_EQ(own("4.userSex"), 0);
    EXPECT_EQ(BaseFun::Base64Decode(own("4.nickName").toText(), ConstInfo::BASE64_CHARS_Decode), "赵飞燕");
    EXPECT_EQ(own("0.aidesClaimID"), 5);
    EXPECT_EQ(ConstInfo::getInstance().default_advise, 5);
}

}
}
