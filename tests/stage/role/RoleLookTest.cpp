/*
 * Tests how a role looks: the pictures of its body, shadow and parts in each step, the depth of
 * its nodes, what stands over its head and which node a pixel belongs to. Nodes are found by the
 * role's name plus a suffix, and mostly read after frames() has moved the engine on, as some
 * changes show only in the next step. Tests that need pixels make a window and draw the stage into
 * a Picture. The last test plays a whole fight and saves every second step in one picture.
 */
#include "RoleTest.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Stage.h"
#include "runtime/system/Window.h"
#include "stage/display/BSingleton.h"
#include "stage/display/PlayerView.h"

#include <filesystem>

namespace game {
namespace {

class RoleLook : public RoleTest {
protected:
    BDisplayObjectContainer* touched(Point pixel) { return BSingleton::getInstance().viewPointer->hitTest(pixel); }
};

TEST_F(RoleLook, showsAFrameInEachStepWithItsShadowAndParts)
{
    auto& role = addRole("a", { 100, 300 });
    auto &body = child(role, "_roleBody"), &shadow = child(role, "_roleShadow");
    auto& part = child(role, "_rolePartGroupUp_part_0");
    role.doAction("attack2", 135);
    // The part's node exists before the action and stays after it; just its picture comes and
    // goes, with "-" for none. It shows an arc in the second and third step alone.
    EXPECT_EQ(watch(5, [&] { return shown(body) + "+" + shown(part); }),
        "man/man5+- man/man6+arc/arc1 man/man7+arc/arc2 man/man1+- man/man1+-");
    // The 135 degrees given to the action become 180, so the role faces left and its shadow is
    // mirrored with a scaleX of -1.
    EXPECT_EQ(role.getAngleDirect(), 180);
    EXPECT_EQ(part.coord, Coord(-55, 0, 65));
    EXPECT_EQ(shown(shadow), "man/man1");
    EXPECT_EQ(Point(shadow.scaleX, shadow.scaleY), Point(-1, 0.6));
    EXPECT_EQ(touched({ 100, 250 }), &body);

    role.setShadowVisible(false);
    // The setting reaches the shadow's node with the next step, so it is still visible here.
    EXPECT_TRUE(shadow.visible);
    frames(1);
    EXPECT_FALSE(shadow.visible);
}

TEST_F(RoleLook, aFrameWithoutABodyHidesItAndHasTheDefaultMeasures)
{
    // Lists are replaced, not merged, so "stand" now has a single frame, and that one is empty.
    addData(R"({"baseAct": {"stand": {"show_0": [{}]}}})");
    auto& role = addRole("a", { 100, 300, 20 });
    frames(1);
    for (const auto* name : { "_roleBody", "_roleShadow", "_headGroup" })
        EXPECT_FALSE(child(role, name).visible) << name;
    EXPECT_NE(touched({ 100, 250 }), &child(role, "_roleBody"));
    // The default body reaches 25 to either side, 115 up and 5 down. With the role at y 300 and z
    // 20 the top is 300 - 20 - 115 = 165.
    EXPECT_EQ(role.getEffectRect(), Rectangle(75, 165, 50, 120));
    // The role's z of 20 plus half the default height of 120.
    EXPECT_EQ(role.getBodyRectCentralCoord(), Coord(100, 300, 80));
    role.setScale(2, 3, 4);
    EXPECT_EQ(role.getEffectCoord(), Coord(100, 300, 340));
    // The first factor widens and the second heightens: -25 * 2, -115 * 3, 50 * 2 and 120 * 3. The
    // third has no part in this rectangle.
    EXPECT_EQ(role.getBodyRectOffset(), Rectangle(-50, -345, 100, 360));
    EXPECT_EQ(role.getPartOffset(2), Coord());
}

TEST_F(RoleLook, weighsItsChildrenByItsDepth)
{
    const auto weights = [&](Role& role) {
        std::vector<double> all;
        // A node that doesn't exist is left out, so the length of the list also tells whether the
        // role has a back.
        for (const auto* name : { "_roleBody", "_roleShadow", "_rolePartGroupUp", "_headGroup", "_roleBack" })
            if (const auto* node = find(role, role.tag + name))
                all.push_back(node->getWeightiness());
        return writeJson(list({ all.begin(), all.end() }));
    };
    auto& role = addRole("a", { 0, 200.7 });
    // The fraction of 200.7 is dropped. Body and head weigh 15000 + 200, the shadow 10000 + 200,
    // and the upper parts one more than the body.
    EXPECT_EQ(weights(role), "[15200,10200,15201,15200]");
    role.setBmdBack(make<Picture>(10, 20), {}, 30, 40);
    // Kept to show that a second back disposes of the picture it replaces.
    const auto first = child(role, "_roleBack").getImageData();
    role.setBmdBack(make<Picture>(10, 10), {}, 30, 40);
    EXPECT_TRUE(first->isDisposed());
    // The picture is stretched to the wanted height: 40 / 10 = 4.
    EXPECT_EQ(child(role, "_roleBack").scaleY, 4);
    // With a back, the whole role moves up by a million, and the back itself lies one below the
    // shadow.
    EXPECT_EQ(weights(role), "[1015200,1010200,1015201,1015200,1010199]");

    engine.clearRole("a");
    // Four entries again: neither the back nor the million has passed to the next role.
    EXPECT_EQ(weights(addRole("b", {})), "[0,0,0,0]") << "nothing is left of the former life";
}

TEST_F(RoleLook, isNotDrawnAnewFarBesideTheLens)
{
    // The limit for drawing lies between these two, 40 and 60 pixels beyond the left edge.
    auto &near = addRole("near", { -40, 300 }), &far = addRole("far", { -60, 300 });
    frames(20);
    near.doAction("dodge");
    far.doAction("dodge");
    frames(1);
    EXPECT_EQ(shown(child(near, "_roleBody")), "man/man9");
    EXPECT_NE(shown(child(far, "_roleBody")), "man/man9");
    // The dodge has moved it 45 to the left, from -60, although its picture wasn't renewed.
    EXPECT_EQ(far.coord.x, -105) << "it acts all the same";
}

TEST_F(RoleLook, laysOutWhatStandsOverItsHead)
{
    auto& role = addRole("a", { 300, 400 });
    role.setName("关羽");
    role.setFactionName("蜀汉五虎");
    engine.addRoleIcon("a", "YUPAI");
    engine.addRoleSign("a", "WENHAO", onMade);
    frames(5);
    auto &name = child(role, "_headGroup_roleName"), &faction = child(role, "_headGroup_FactionName");
    // Measured rather than written as numbers, because the size of a text depends on the font.
    const double row = name.getDisplayRect().height, width = faction.getDisplayRect().width;
    EXPECT_EQ(name.coord, Coord(0, 0, row / 2));
    // Faction and icon form one centred row in which the icon takes 44: the faction moves left by
    // 22 and the icon's middle lands at half the faction's width. The row is 56 high, so its
    // middle is 28 above the name.
    EXPECT_EQ(faction.coord, Coord(-22, 0, row + 28));
    EXPECT_EQ(role.getIcon()->coord, Coord(width / 2, 0, row + 28));
    EXPECT_EQ(role.getSign()->coord, Coord(0, 0, row + 56 + 25));
    EXPECT_EQ(shown(*role.getIcon(), "appendant200"), "tb3");
    EXPECT_EQ(engine.getAppendantImage("a_headGroup_actIcon_YUPAI"), role.getIcon()->getImageData());
    // The head group starts 125 above the feet, and the sign's middle is row + 81 above that, so
    // this pixel lies within the sign.
    EXPECT_EQ(touched({ 300, 400 - 125 - row - 80 }), role.getSign().get());

    // Another icon's name must leave the present icon alone.
    role.removeIcon("DAOJU");
    EXPECT_TRUE(role.getIcon());
    role.removeIconList();
    // Without the icon the second row shrinks from 56 to the height of the faction's text, and the
    // sign sinks with it.
    EXPECT_EQ(role.getSign()->coord, Coord(0, 0, row + faction.getDisplayRect().height + 25));

    engine.addRoleSign("a", "WENHAO", onMade);
    // Adding the sign that is already there reports it again, so the same tag is listed twice.
    EXPECT_EQ(listener->made, std::vector<std::string>(2, "a_headGroup_missionIcon_WENHAO"));
    engine.addRoleSign("a", "TANHAO");
    EXPECT_EQ(shown(*role.getSign(), "appendant300"), "fh0");
    EXPECT_FALSE(engine.getAppendant("a_headGroup_missionIcon_WENHAO"));
}

TEST_F(RoleLook, aNameHasARimUnlessItsFiltersAreNone)
{
    auto& role = addRole("a", { 100, 200 });
    app.window = make<Window>("Test", 960, 640, app.stage);
    const auto darkPixels = [&](const LabelFilters& filters) {
        role.setName("关羽", filters);
        frames(1);
        // The role stands at y 200, so this corner of the stage takes in the name but ends above
        // the body.
        Picture picture(200, 72);
        app.gpuStage->draw(picture);
        return std::count(picture.pixels(), picture.pixels() + 200 * 72, 0xFF000000);
    };
    // {} means that no filters were given, which brings the rim, while Filters() is a given but
    // empty set. Comparing the two counts avoids relying on an exact number of pixels.
    EXPECT_NE(darkPixels({}), darkPixels(Filters()));
}

TEST_F(RoleLook, aSignThatComesAfterItsRoleHasGoneReachesNobody)
{
    addRole("a", {});
    engine.addRoleSign("a", "WENHAO", onMade);
    engine.clearRole("a");
    // The new role has the same tag as the cleared one, so a late sign that went by the tag alone
    // would end up on it.
    auto& role = addRole("a", {});
    frames(5);
    EXPECT_FALSE(role.getSign());
    EXPECT_FALSE(engine.getAppendant("a_headGroup_missionIcon_WENHAO"));
    EXPECT_TRUE(listener->made.empty());
}

TEST_F(RoleLook, twoRolesFight)
{
    for (const auto* name : { "fighter2", "fightEffect0", "fightEffect1", "fightEffect2", "fightEffect3", "appendant1",
             "appendant200", "appendant300", "scene2001", "shadowMask0" })
        prepare(name);
    app.window = make<Window>("Test", 960, 640, app.stage);
    engine.createScene("field", "scene2001");
    engine.createShadowMask("light", "shadowMask0");
    auto &red = addRole("red", { 130, 330 }), &blue = addRole("blue", { 450, 320 }, 180, "fighter2");
    red.setName("关羽");
    blue.setName("<font color='#9AD0FF'>张辽</font>");
    blue.setFactionName("魏");
    engine.addRoleIcon("blue", "YUPAI");
    engine.addRoleSign("red", "TANHAO");
    engine.createAppendant("mark", "appendant1", {}, record({ { "roleTag", "red" } }));

    act(red, "attack1", R"([{"tag": "blue", "success": true}])");
    // Uses the timeline that act() has just recorded, so it must come after it. Blue's "hit" is
    // put off by the delay of the second node, to fall together with that moment of red's attack.
    blue.doAction("hit", 180, listener->course[1]["delay"].toInt());
    blue.doAction("attack2", 180, 15, readJson(R"([{"tag": "red"}])"));
    red.doAction("dodge", 0, 17);
    const auto floating
        = [&](const char* key, const char* json) { engine.playFightEffectMovie(key, key, {}, readJson(json)); };

    constexpr int width = 600, height = 400, columns = 3;
    Picture strip(width * columns, height * 4, false), moment(width, height, false);
    for (int step = 1; step <= 24; ++step) {
        if (step == 7)
            floating("PUBLIC_MOVIE_PROPERTY_CHANGE",
                R"({"type": "pdeDown", "num": 15, "life": 8, "initCoord": {"x": 450, "y": 320, "z": 60}})");
        if (step == 15)
            floating("PUBLIC_MOVIE_SKILL_NAME",
                R"({"sNameHtmlText": "威震逍遥", "life": 8, "initCoord": {"x": 380, "y": 320, "z": 110}})");
        frames(1);
        ASSERT_TRUE(app.gpuStage->draw(moment));
        // Every second step fills one cell, row by row: step 2 goes to cell 0, step 8 to cell 3 at
        // (0, 400) and step 24 to cell 11 at (1200, 1200).
        if (const int place = step / 2 - 1; step % 2 == 0)
            strip.draw(moment, { double(place % columns * width), double(place / columns * height) });
    }
    std::filesystem::create_directories("build/pictures");
    EXPECT_TRUE(strip.savePng("build/pictures/rolesFighting.png"));
    // The moves of the fight add up in floating point, hence the tolerance.
    EXPECT_NEAR(red.coord.x, 130, 1e-9);
    EXPECT_EQ(red.nowPlayActKey + blue.nowPlayActKey, "readyready");
    const auto redness = [&](const Role& role) {
        // Samples the last drawn step, 42 pixels above the feet. Red minus blue is positive for a
        // red coat and negative for a blue one: 0xC83020 gives 200 - 32 = 168.
        const auto coat = moment.pixel(int(role.coord.x), int(role.coord.y) - 42);
        return int(coat >> 16 & 255) - int(coat & 255);
    };
    EXPECT_GT(redness(red), 100);
    EXPECT_LT(redness(blue), -40);
}

}
}
