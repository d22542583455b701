/*
 * Plays the moving parts of the world map frame by frame: income icons, drags, marches and clips.
 * The tests act through finger taps and direct calls on the map, let time pass with app.step, and
 * then look at sprite positions, stage signatures or the bodies gathered in answer. SetUp hooks
 * that collector to the fight handler's notice, so the end of a march or clip arrives there as a
 * body.
 */
#include "WorldMapTest.h"

#include "app/CCommand.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"

namespace game {

namespace {

class MapMotion : public WorldMapTest {
protected:
    MapMotion()
    {
        // The constructor runs before SetUp, so the name already leads to the plain CCommand when
        // the base class sets up.
        app.classes.add<CCommand>("module.fightHandle.command.CmdFightHandle"); // the real one would go on to attack
    }

    void SetUp() override
    {
        WorldMapTest::SetUp();
        Notice::getInstance().AddListener(
            ModuleName::fightHandle, "cmdfighthandle", handler(answer.get(), &Answer::hear));
    }

    /** The number of income icons that are flying in the container. */
    static int flying(const Sprite& container)
    {
        // Each comparison adds 0 or 1. Only direct children count; an icon nested deeper would be
        // missed.
        int count = 0;
        for (const auto& child : container.children())
            count += child->name == "0" || child->name == "1" || child->name == "2";
        return count;
    }
    static const Sprite& counters() { return *View::getInstance().retrieveUi(ModuleName::mainuimsg)->instance; }
};

TEST_F(MapMotion, letsIncomeFlyToItsCounters)
{
    tapCity("city4");
    // The icons are at either place for part of the time only, so the highest count over all
    // frames is kept.
    int mostBesideCity = 0, mostAtCounters = 0;
    for (int frame = 0; frame < 90; ++frame) {
        app.step(67);
        mostBesideCity = std::max(mostBesideCity, flying(*map().moveContain));
        mostAtCounters = std::max(mostAtCounters, flying(counters()));
        // Frames 5, 11 and so on up to 59 give ten pictures, income-105 to income-159; with 100
        // added, the names sort by time.
        if (frame % 6 == 5 && frame < 60)
            eyes.save("income-" + std::to_string(frame + 100));
    }
    EXPECT_GE(mostBesideCity, 1);
    EXPECT_GE(mostAtCounters, 1);
    EXPECT_EQ(flying(*map().moveContain), 0);
    EXPECT_EQ(flying(counters()), 0);
}

TEST_F(MapMotion, restsWhileTheFingerDragsOnAnotherScreen)
{
    // Compares before the release, so a glide afterwards can't count as a drag. With way = -90 the
    // finger passes 450, 420 and 390.
    const auto isMovedByADrag = [&](double way) {
        const auto before = placeOf("city0");
        finger.press({ 480, 320 });
        for (int step = 1; step <= 3; ++step) {
            finger.move({ 480 + way * step / 3, 320 });
            app.step(70);
        }
        const bool isMoved = placeOf("city0") != before;
        finger.release({ 480 + way, 320 });
        app.step(300);
        return isMoved;
    };

    map().StartModule(ModuleName::systemSet);
    app.step(300);
    EXPECT_FALSE(isMovedByADrag(-90));
    ASSERT_TRUE(eyes.tap("返回"));
    map().AddMsg("敌军来袭");
    ASSERT_TRUE(eyes.waitFor("敌军来袭"));
    app.step(300);
    EXPECT_FALSE(isMovedByADrag(-90));
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(1000);
    // The same drag must work once nothing covers the map; otherwise the two refusals above would
    // prove nothing.
    EXPECT_TRUE(isMovedByADrag(-90));
}

/** Drawing the whole display tree in each frame would make the map jerk. */
TEST_F(MapMotion, leavesTheScreensAboveItAsTheyAre)
{
    const auto look = [&] {
        Signature signature;
        app.stage->sign(signature);
        return signature;
    };
    finger.press({ 480, 320 });
    app.step(1000); // the ring around the finger has gone
    const auto place = placeOf("city0");
    const auto before = look();
    finger.move({ 440, 320 });
    app.step(70);
    // Without this check, equal signatures could simply mean that nothing has moved.
    EXPECT_NE(placeOf("city0"), place);
    EXPECT_EQ(look(), before);
}

TEST_F(MapMotion, tellsOnceThatAMarchHasEnded)
{
    const std::pair<const char*, const char*> marches[] { { "city0", "city11" }, { "city4", "city0" },
        { "city0", "city0" }, { "city0", "city999" } };
    for (const auto& [from, to] : marches) {
        map().playMovingAction(from, to);
        EXPECT_TRUE(answer->bodies.empty());
        app.step(500);
        eyes.save(std::string("march-") + from + to);
        app.step(4000);
        ASSERT_EQ(answer->bodies.size(), 1u) << from << to;
        EXPECT_EQ(writeJson(answer->bodies[0]), R"({"callBackObj":{"curSetType":"playmovingaction"}})");
        // Each march must find the list empty, or the second one would end with two bodies.
        answer->bodies.clear();
    }
}

TEST_F(MapMotion, playsTheClipOfACityWhenItIsTaken)
{
    const auto clip = [](const char* callback) {
        return record({ { "ctype", 1 }, { "mcName", "AdviserCapitalMenu" }, { "callback", callback } });
    };
    auto& clips = switchMap::getInstance().mcCitysCtype;
    clips = record({ { "city0", clip("MCCallback") }, { "city11", clip("MCCallback") } });
    app.step(1000);
    eyes.save("mapClip");
    EXPECT_TRUE(answer->bodies.empty());
    finger.tap({ 890, 33 }); // skips it
    app.step(500);
    EXPECT_EQ(answer->bodies.size(), 1u);
    EXPECT_EQ(switchFightHandle::getInstance().targetCityID, "city42");
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox));
    // Two cities had clips, yet a further wait must bring no second body.
    app.step(1000);
    EXPECT_EQ(answer->bodies.size(), 1u);

    clips.set("city0", clip("exit")); // not a function that the map has
    app.step(1000);
    EXPECT_EQ(answer->bodies.size(), 1u);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox));
}

TEST_F(MapMotion, aNewLoginDropsTheBattleAfterAClip)
{
    switchMap::getInstance().mcCitysCtype.set(
        "city0", record({ { "ctype", 1 }, { "mcName", "AdviserCapitalMenu" }, { "callback", "MCCallback" } }));
    app.step(1000);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    finger.tap({ 890, 33 }); // skips the clip
    app.step(500);
    EXPECT_TRUE(answer->bodies.empty());
}

}

}
