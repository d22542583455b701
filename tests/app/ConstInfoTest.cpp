/*
 * Checks the settings that follow the server's clock, the operator's data, the app's descriptor
 * and the screen, and the alphabets for requests.
 */
#include "app/ConstInfo.h"

#include "services/OperatorsAPI.h"

#include <gtest/gtest.h>

#include <set>

using namespace game;

namespace {

class Settings : public testing::Test {
protected:
    // Declared before `settings`, because members are built in this order and the app should exist
    // when the instance is fetched.
    App app { 1 };
    ConstInfo& settings = ConstInfo::getInstance();
};

TEST_F(Settings, tellTheServersTime)
{
    app.clock.setDate({ 100000 });
    EXPECT_EQ(settings.GET_SYSTEMTIME().time, 100000);
    settings.timeOffset = -5000;
    app.clock.step(70);
    // The offset is added to the running clock: 100000 + 70 - 5000 = 95070.
    EXPECT_EQ(settings.GET_SYSTEMTIME().time, 95070);
}

TEST_F(Settings, followTheOperator)
{
    EXPECT_TRUE(settings.isShowAccount());
    EXPECT_EQ(settings.GET_Source(), "");
    OperatorsAPI::getInstance().cfgData
        = record({ { "VersionsID", "kiv01" }, { "Platform", "android" }, { "PlatformOperators", "mqz" } });
    EXPECT_EQ(settings.GET_Source(), "kiv01");
    EXPECT_TRUE(settings.isIOS());
    EXPECT_FALSE(settings.isShowAccount());
    settings.LoadSource = "shop7";
    // A source set here takes precedence over the operator's "kiv01".
    EXPECT_EQ(settings.GET_Source(), "shop7");
}

TEST_F(Settings, knowTheAppsOwnId)
{
    EXPECT_EQ(settings.Get_id(), "");
    settings.Application
        = readXml("<application><id>com.example.lords</id><versionNumber>1.3.2</versionNumber></application>");
    EXPECT_EQ(settings.Get_id(), "com.example.lords");
}

TEST_F(Settings, followTheScreen)
{
    app.stage->dotsPerInch = 326;
    settings.minScale = 1.125;
    EXPECT_FALSE(settings.HighQuality());
    EXPECT_EQ(settings.ToleranceDP(), 64);
    app.stage->dotsPerInch = 160;
    // Only the density has changed: at the same scale, 326 gives false and 160 true.
    EXPECT_TRUE(settings.HighQuality());
    settings.setFPS(ConstInfo::FrameRate_Fight);
    EXPECT_EQ(app.frameRate(), 20);
    EXPECT_EQ(settings.DELAYTIME, 100);
}

TEST_F(Settings, holdAWholeAlphabetForRequests)
{
    const std::string& alphabet = settings.BASE64_CHARS_Encode;
    // A set drops repeats, so 65 here and 65 in the text mean that no character occurs twice.
    EXPECT_EQ(std::set(alphabet.begin(), alphabet.end()).size(), 65u);
    EXPECT_EQ(alphabet.size(), 65u);
    EXPECT_EQ(settings.MD5_CHARS_Encode.size(), 8u);
}

}
