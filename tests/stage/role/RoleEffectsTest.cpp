/*
 * Checks the pictures, places, depth weights and lifetimes of fight effects, appendants and a
 * shadow mask, step by step on a running engine. create() makes an object under a fresh tag and
 * hands back the engine's reference, and pictures() advances the clock while noting what that
 * object shows. Each watched step moves the engine on, so expected numbers depend on how many
 * steps ran before them. Checks made after an object has ended use the reference the test still
 * holds, whose thisPointer() is then null.
 */
#include "RoleTest.h"
#include "stage/appendant/LayeredAppendants.h"
#include "stage/appendant/StillAppendants.h"
#include "stage/object/Pulse.h"

namespace game {
namespace {

/** The role "a" stands at (100, 300), and its body's middle is 57.5 high. */
class RoleEffects : public RoleTest {
protected:
    // The prefix of the name decides between appendant and fight effect, and the result is looked
    // up again by its tag. It is null when the object has cleared itself while being made. The
    // default parameters tie the object to role "a"; pass "{}" for one without a role.
    Ref<BaseGameObject> create(const std::string& name, std::string_view param = R"({"roleTag": "a"})")
    {
        prepare(name);
        // Counting up gives e1, e2 and so on, so a later object doesn't take the tag of an earlier
        // one in the same test.
        const auto tag = "e" + std::to_string(++made);
        if (name.starts_with("appendant")) {
            engine.createAppendant(tag, name, {}, readJson(param));
            return engine.getAppendant(tag);
        }
        engine.createFightEffect(tag, name, {}, readJson(param));
        return engine.getFightEffect(tag);
    }

    /** The picture numbers shown in the next `steps` steps; "x" when the object is gone. */
    std::string pictures(const BDisplayObject& node, const std::string& resource, int steps)
    {
        return watch(steps, [&] {
            const auto name = node.thisPointer() ? shown(node, resource) : "x";
            // Takes the digits at the end, so a name ending in "07" becomes "7". A name of digits
            // alone works too, since npos + 1 is 0. The "-" for no picture has no digits and is
            // passed on as it is.
            const auto digits = name.substr(name.find_last_not_of("0123456789") + 1);
            return digits.empty() ? name : std::to_string(std::stoi(digits));
        });
    }

    // The base constructor has already prepared fighter1 when this member is initialised, so the
    // role can be made at once.
    Role& role = addRole("a", { 100, 300 });
    int made = 0;
};

TEST_F(RoleEffects, showTheirPicturesAndEnd)
{
    const Coord feet { 100, 300 }, body { 100, 300, 57.5 };
    // One entry stands for one step, and a repeated number is a picture that is held for longer.
    const std::tuple<const char*, std::string, Coord> cases[] {
        { "fightEffect0", "2 3 4 x", body },
        { "fightEffect3", "1 2 3 4 4 5 5 6 6 7 7 8 8 x", body },
        { "fightEffect101", "1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 x", feet },
        { "fightEffect102", "0 1 2 3 4 5 6 6 7 7 8 8 9 9 10 11 x", feet },
        { "fightEffect103", "0 1 2 3 4 5 5 6 6 7 7 7 8 8 9 x", body },
        { "fightEffect104", "0 1 2 3 4 5 6 7 7 8 8 9 10 11 12 x", feet },
        { "appendant4", "2 3 4 5 6 7 8 9 10 11 12 1 2", feet },
        { "appendant100", "1 1 1 2 2 2 2 3 3 3 3 4 4 4 4 5 5 5 5 6 6 6 6 7 7 7 7 8 8 8 8 9 9 9 9 10 10 10 10 - x",
            feet },
    };
    for (const auto& [name, expected, place] : cases) {
        const auto effect = create(name);
        EXPECT_FALSE(effect->getImageData()) << name;
        // The steps are counted from the text: "2 3 4 x" has three spaces and so runs four steps,
        // the last of which finds the object gone.
        EXPECT_EQ(pictures(*effect, name, int(std::ranges::count(expected, ' ')) + 1), expected) << name;
        EXPECT_EQ(effect->coord, place) << name;
        // 15000 plus the role's y of 300 plus 1, which is one more than the body of a role at that
        // depth.
        EXPECT_EQ(effect->getWeightiness(), 15301) << name;
    }
}

TEST_F(RoleEffects, followTheirRoleButNotWhatComesOfItInThePool)
{
    // fightEffect101 stays at 100, where it was made, and appendant4 ends with its role.
    // fightEffect0 shows pictures for three steps, so it is still there after the two that run
    // here.
    const std::tuple<const char*, double, bool> cases[] { { "fightEffect0", 200, true }, { "fightEffect3", 200, true },
        { "fightEffect101", 100, true }, { "appendant1", 200, true }, { "appendant4", 200, false },
        { "appendant100", 200, true } };
    for (const auto& [name, x, outlives] : cases) {
        auto& followed = addRole("a", { 100, 300 });
        const auto effect = create(name);
        followed.setCoord({ 200, 300 });
        followed.reSet();
        frames(1);
        engine.clearRole("a");
        // The pool may hand out the cleared role's object again, now at x 700. An effect that
        // still followed it would report 700 here.
        addRole("other", { 700, 300 });
        frames(1);
        EXPECT_EQ(effect->getCoord().x, x) << name;
        EXPECT_EQ(bool(effect->thisPointer()), outlives) << name;
        engine.clearRole("other");
    }
    // No role "a" is left to take a place from, so y counts as 0: 15000 + 0 + 1.
    EXPECT_EQ(create("fightEffect101")->getWeightiness(), 15001);
}

TEST_F(RoleEffects, bloodIsMirroredForARoleThatFacesLeft)
{
    prepare("fightEffect0");
    // Both limits, 90 and 270, count as facing left, so each is tested together with its neighbour
    // on the other side.
    for (const auto& [angle, scale] : { std::pair(89, 1), { 90, -1 }, { 270, -1 }, { 271, 1 } }) {
        role.reSet("ready", angle);
        engine.createFightEffect("blood", "fightEffect0", {}, record({ { "roleTag", "a" } }));
        EXPECT_EQ(engine.getFightEffect("blood")->scaleX, scale) << angle;
        engine.clearFightEffect("blood");
    }
}

TEST_F(RoleEffects, aSkillsNameRisesAndFades)
{
    const auto name
        = create("fightEffect1", R"({"life": 10, "sNameHtmlText": "火计", "initCoord": {"x": 1, "y": 2, "z": 3}})");
    // Held separately, so that its disposal can be checked once the effect has gone.
    const auto text = name->getImageData();
    EXPECT_EQ(name->getWeightiness(), 40002);
    frames(6);
    // The name loses 0.1 per step here: 0.8 after six steps, 0.4 after ten. In the same ten steps
    // z climbs from 3 to 103.
    EXPECT_DOUBLE_EQ(name->alpha, 0.8);
    frames(4);
    EXPECT_DOUBLE_EQ(name->alpha, 0.4);
    EXPECT_EQ(name->coord, Coord(1, 2, 103));
    EXPECT_FALSE(text->isDisposed());
    // A life of 10 means ten steps on show; the eleventh ends the effect and disposes of its
    // painted text.
    frames(1);
    EXPECT_FALSE(name->thisPointer());
    EXPECT_TRUE(text->isDisposed());
}

TEST_F(RoleEffects, aChangedPropertyIsARowOfPictures)
{
    const auto label = create("fightEffect2", R"({"type": "deUp", "num": -120.9, "life": 10})");
    frames(6);
    auto &word = child(*label, "_child_0_char"), &number = child(*label, "_child_1_num");
    auto& arrow = child(*label, "_child_2_char");
    EXPECT_EQ(shown(word, "fightEffect2") + " " + shown(arrow, "fightEffect2"), "fangh jiantouh");
    // The three pieces are 138 wide together and centred as one row: it starts at -69, the number
    // follows at -69 + 36 = -33 and the arrow at -33 + 84 = 51. Coord merely serves to compare
    // three numbers at once.
    EXPECT_EQ(Coord(word.coord.x, number.coord.x, arrow.coord.x), Coord(-69, -33, 51)); // 36, 84 and 18 wide
    EXPECT_EQ(word.getBaseCoord(), Coord(10, 0, -7));
    EXPECT_EQ(arrow.getBaseCoord(), Coord(7, 0, -10));
    EXPECT_DOUBLE_EQ(number.alpha, 0.8);
    const auto& strip = *engine.getObjectResData("fightEffect2")->getTextureList()["shuzihuang"].as<gpu::Texture>();
    // The cells are 35 wide, so 35, 70 and 0 are the digits 1, 2 and 0: the sign and the fraction
    // of -120.9 are dropped. The fourth piece is cell 10, behind the ten digits.
    for (const auto& [i, cell] : { std::pair(0, 35), { 1, 70 }, { 2, 0 }, { 3, 350 } }) {
        auto& digit = child(number, "_child_" + std::to_string(i) + "_char");
        // Dividing by the strip's own scale gives a share of the strip, wherever it lies in its
        // texture; times 385 this is the pixel within the strip.
        EXPECT_NEAR((digit.getImageData()->place.tx - strip.place.tx) / strip.place.a * 385, cell, 0.01);
        EXPECT_EQ(digit.coord.x, 21 * i);
        EXPECT_EQ(digit.getWeightiness(), 40000);
    }
    EXPECT_EQ(watch(5, [&] { return label->thisPointer() ? std::round(label->coord.z) : -1; }), "70 80 90 100 -1");
}

TEST_F(RoleEffects, thatHaveNothingToShowClearThemselves)
{
    // The first lacks both life and text, the second just the text. Such effects are gone before
    // create() looks them up, hence null.
    EXPECT_FALSE(create("fightEffect1"));
    EXPECT_FALSE(create("fightEffect1", R"({"life": 5})"));
    EXPECT_FALSE(create("fightEffect2", R"({"type": "hpUp"})"));
    EXPECT_FALSE(create("fightEffect2", R"({"type": "luckUp", "life": 5})"));

    // Has to come before the four calls below, whose resources this test hasn't prepared. They
    // can't be loaded from here, so the objects must vanish again without a call to the listener.
    engine.setHostURL("nowhere/");
    engine.createFightEffect("a", "fightEffect3", onMade);
    engine.createAppendant("a", "appendant0", onMade);
    engine.createShadowMask("a", "shadowMask0", onMade);
    engine.createRole("b", "fighter2", onMade);
    frames(5);
    EXPECT_FALSE(
        engine.getFightEffect("a") || engine.getAppendant("a") || engine.getShadowMask("a") || engine.getRole("b"));
    EXPECT_TRUE(listener->made.empty());
}

TEST_F(RoleEffects, marksLieInTheirBands)
{
    // No role is given, so the weight comes from the mark's own y of 50.5, except for appendant5,
    // which stays at 999999. The half never shows up in the weight.
    for (const auto& [name, weight] :
        { std::pair("appendant1", 10051), { "appendant5", 999999 }, { "appendant6", 1051 }, { "appendant7", 1050 } }) {
        const auto mark = create(name, "{}");
        mark->setCoord({ 0, 50.5 });
        mark->setVisible(false);
        frames(1);
        EXPECT_EQ(mark->getWeightiness(), weight) << name;
        EXPECT_TRUE(mark->getImageData()) << name;
        EXPECT_EQ(mark->visible, weight == 10051) << "only the pulsing one shows itself again";
    }
    auto& tile = dynamic_cast<Appendant6&>(*create("appendant6"));
    tile.setColor("pink");
    EXPECT_EQ(tile.alpha, 0.5);
    tile.setColor("green");
    EXPECT_EQ(tile.alpha, 1);
    tile.setIndex(99);
    EXPECT_FALSE(tile.getImageData());
}

TEST_F(RoleEffects, layeredMarksPlayAboveAndBelow)
{
    for (const auto& [name, upper] : { std::pair("appendant0", "qiu/qiu1"), { "appendant3", "guang/guang1" } }) {
        const auto mark = create(name);
        auto &up = child(*mark, "_child_up_0"), &down = child(*mark, "_child_down_0");
        mark->setCoord({ 0, 50 });
        EXPECT_EQ(Point(up.getWeightiness(), down.getWeightiness()), Point(15050, 1050));
        // Thirteen pictures make one round, and the twentieth step is back at the first. The
        // alphas below belong to this same step, so changing the number of steps changes them too.
        EXPECT_EQ(pictures(down, name, 20), "1 2 3 3 4 5 5 6 7 7 8 9 9 10 11 11 12 13 13 1");
        EXPECT_EQ(shown(up, name), upper);
        EXPECT_DOUBLE_EQ(up.alpha, 0.9 + 0.1 * COS_DATA_LIST()[19]);
        // The lower layer runs nine entries ahead of the upper one, 28 against 19, so the two
        // don't pulse in unison.
        EXPECT_DOUBLE_EQ(down.alpha, 0.9 + 0.1 * COS_DATA_LIST()[28]);
    }
}

TEST_F(RoleEffects, aFlagsRingStopsAndStartsAnew)
{
    auto& flag = dynamic_cast<Appendant2&>(*create("appendant2"));
    auto& ring = child(flag, "_child_down_0");
    // The ring is blank for two steps between rounds. The first round shows picture 2 for one
    // step, later ones for two.
    EXPECT_EQ(pictures(ring, "appendant2", 20), "2 3 3 4 4 5 5 6 6 7 7 8 8 9 9 - - 2 2 3");
    flag.stop();
    EXPECT_EQ(watch(3, [&] { return ring.alpha; }), "0.9 0.9 0.9");
    flag.start();
    EXPECT_EQ(watch(3, [&] { return ring.alpha; }), "1 0.9 0.9");
    flag.stop();
    engine.clearAppendantList();
    // The flag before it was cleared while stopped. A new one must play from the beginning all the
    // same and not take over that state.
    EXPECT_EQ(pictures(child(*create("appendant2"), "_child_down_0"), "appendant2", 2), "2 3");
}

TEST_F(RoleEffects, theLightTurnsWithTheCamera)
{
    prepare("shadowMask0");
    engine.createShadowMask("light", "shadowMask0");
    const auto light = engine.getShadowMask("light");
    EXPECT_EQ(light->getWeightiness(), 40000);
    frames(1);
    EXPECT_NEAR(light->alpha, 0.8 + 0.2 * 0.1351957, 1e-6);
    // At a width of 1960 the light turns back 0.06 degrees per pixel of the lens: 40 - 500 * 0.06
    // = 10, and 40 - 1500 * 0.06 = -50. At a width of 960 it stays at 40 even with the lens at 77.
    const std::tuple<int, double, double> cases[] { { 1960, 0, 40 }, { 1960, 500, 10 }, { 1960, 1500, -50 },
        { 960, 77, 40 } };
    for (const auto& [view, lens, angle] : cases) {
        engine.setViewSize(view, 640);
        engine.setCameraLens(lens, 0);
        frames(2);
        EXPECT_DOUBLE_EQ(light->rotation, angle);
    }
}

}
}
