/*
 * Checks the addresses built for pictures, fighters and scenes. A file in storage, where downloads
 * go, is preferred to the one in the application folder, and a kind that a method doesn't know
 * gives an empty address. Tests put files into storage and compare whole addresses, whose
 * beginnings the fixture reads once.
 */
#include "services/Resource.h"
#include "runtime/files/Files.h"
#include "services/OperatorsAPI.h"
#include "support/TemporaryFolders.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

using Files::Folder;

class ResourceTest : public testing::Test {
protected:
    // Only the presence of the file matters to the addresses, so any content will do.
    void save(const std::string& path) { Files::write(Folder::storage, path, "x"); }

    App app { 1 };
    TemporaryFolders folders;
    const Resource& resource = Resource::getInstance();
    // Has to stay below the temporary folders, since it reads the place of storage when it is
    // initialised.
    const std::string saved = Files::place(Folder::storage) + '/';
    const std::string local = Files::place(Folder::application) + '/';
};

TEST_F(ResourceTest, prefersTheDownloadedPicture)
{
    save("res/tool/5.jpg");
    save("res/heroname/n7.png");
    EXPECT_EQ(resource.GetToolPicPath("toolpic", 5), saved + "res/tool/5.jpg");
    EXPECT_EQ(resource.GetToolPicPath("toolpic", 6), local + "res/tool/6.jpg");
    EXPECT_EQ(resource.GetHeroNamePath("heroname", 7), saved + "res/heroname/n7.png");
    EXPECT_EQ(resource.GetCityNamePath("cityname", 7), local + "res/cityname/c7.png");
    // The three kinds of head differ only in the folder, named 256, 84 or 51.
    EXPECT_EQ(resource.GetHeroHeadPath("heroheadbig", 1), local + "res/herohead/256/1.jpg");
    EXPECT_EQ(resource.GetHeroHeadPath("herohead", 1), local + "res/herohead/84/1.jpg");
    EXPECT_EQ(resource.GetHeroHeadPath("heroheadmini", 1), local + "res/herohead/51/1.jpg");
    EXPECT_EQ(resource.GetHeroHeadPath("toolpic", 1), "");
}

// The level is held between 0 and 24: -3 shows picture 0 and 30 shows picture 24. With 2 or 3 as
// the last argument the level is ignored and a fixed picture is shown.
TEST_F(ResourceTest, showsCitiesByLevelOrKind)
{
    EXPECT_EQ(resource.GetCityPicHeadPath("city", -3, 0), local + "res/city/small/0.jpg");
    EXPECT_EQ(resource.GetCityPicHeadPath("citybig", 30, 1), local + "res/city/big/24.jpg");
    EXPECT_EQ(resource.GetCityPicHeadPath("city", 30, 2), local + "res/city/small/sz.jpg");
    EXPECT_EQ(resource.GetCityPicHeadPath("citybig", 1, 3), local + "res/city/big/sx.jpg");
    EXPECT_EQ(resource.GetCityPicHeadPath("cityname", 1, 1), "");
}

// A folder counts only if it has all the files asked for. The first number is tried, then the
// second, and at last the application's folder is given without a look into it.
TEST_F(ResourceTest, passesOverFoldersThatLackAFile)
{
    const std::string fighter = "res/battleRes/child/fighterg", scene = "res/battleRes/scene/1024_512/scene";
    save(fighter + "2/fighter.kmf");
    save(scene + "3/scene.dat");
    save(scene + "4/scene.dat");
    // Scene 4 is complete with this file. Scene 3 lacks it, so its request ends at scene 9 of the
    // application.
    save(scene + "4/sceneSou.jpg");
    EXPECT_EQ(resource.GetFighterPath("fighter", 2, 1, { "fighter.kmf" }), saved + fighter + "2/");
    EXPECT_EQ(resource.GetFighterPath("fighter", 99998, 2, { "fighter.kmf" }), saved + fighter + "2/");
    EXPECT_EQ(resource.GetFighterPath("fighter", 99998, 99999, { "fighter.kmf" }), local + fighter + "99999/");
    // With no files to look for, the first number's folder in storage is given, though nothing was
    // saved there.
    EXPECT_EQ(resource.GetFighterPath("fighter", 99998, 2), saved + fighter + "99998/");
    EXPECT_EQ(resource.GetScenePath("scene", 3, { "scene.dat", "sceneSou.jpg" }), local + scene + "9/");
    EXPECT_EQ(resource.GetScenePath("scene", 4, { "scene.dat", "sceneSou.jpg" }), saved + scene + "4/");
    EXPECT_EQ(resource.GetScenePath("scene", 99999), saved + scene + "99999/");
    EXPECT_EQ(resource.GetScenePath("fighter", 1), "");
}

TEST_F(ResourceTest, writesAddressesAsThePlatformWantsThem)
{
    const auto start = [&](const char* platform) {
        OperatorsAPI::getInstance().cfgData = record({ { "Platform", platform } });
        return std::pair(resource.SAVE_PATH() == "file://" + saved, resource.LOCAL_PATH() == "file://" + local);
    };
    EXPECT_EQ(start("pc"), std::pair(false, false));
    EXPECT_EQ(start("android"), std::pair(true, false));
    EXPECT_EQ(start("ios"), std::pair(true, true));
    // The platform is still "ios" from the last call above, so the picture's address has the
    // prefix too.
    save("res/tool/5.jpg");
    EXPECT_EQ(resource.GetToolPicPath("toolpic", 5), "file://" + saved + "res/tool/5.jpg");
}

}
