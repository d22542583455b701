/*
 * Plays the skill effects of the engine against motionless roles and checks what each one shows,
 * sounds, stores and leaves behind. The fixture registers a dummy role class and places four
 * roles. Its start() then plays one effect at a time under the tag "T" and hands back the object,
 * so that a test can advance the frames and read the sprites. A table of courses holds the
 * expected timing, pictures and sounds, and two of the tests run through all of it. The last test
 * uses real fighters and a window, and compares drawn pixels instead of sprite data.
 */
#include "PlayTest.h"

#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "runtime/files/Files.h"
#include "runtime/system/Window.h"
#include "stage/display/BSingleton.h"
#include "stage/display/PlayerView.h"
#include "stage/skillEffect/LibraryEffect.h"
#include "support/ApplicationFolder.h"

#include <set>

namespace game {
namespace {

/** A role that only stands there. The centre of its body lies 5 to the right of its feet, and 60 above them. */
class Dummy final : public BaseGameObject, public IRole {
public:
    // Each set-up raises life, also when the engine reuses the object for another role. Whoever
    // noted the earlier number can so tell that the same pointer now stands for somebody else,
    // which followTheirTargetInEveryFrameUntilItVanishes relies on.
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value&) override
    {
        overWriteParam(tag, name, parent, "Role");
        ++life;
    }
    Coord getBodyRectCentralCoord() override { return { coord.x + 5, coord.y, coord.z + 60 }; }
    int getAngleDirect() const override { return facing; }
    int getLife() const override { return life; }
    // Keeps the angle that reSetRole() passes on, cut to whole degrees, so that a test can choose
    // where the caster faces and the effect reads it back through getAngleDirect().
    void reSet(const std::string&, double angle) override { facing = int(angle); }

    void doAction(const std::string&, double, int, const Value&, const Handler<const Value&>&) override { }
    void setName(const std::string&, const LabelFilters&, bool) override { }
    void setFactionName(const std::string&, const LabelFilters&, bool) override { }
    void addSign(const std::string&, const std::string&, const OnMade&) override { }
    void removeSign(const std::string&) override { }
    void removeSignList() override { }
    Ref<BaseGameObject> getSign() const override { return {}; }
    void addIcon(const std::string&, const std::string&, const OnMade&) override { }
    void removeIcon(const std::string&) override { }
    void removeIconList() override { }
    Ref<BaseGameObject> getIcon() const override { return {}; }
    void setShadowVisible(bool) override { }
    void setBmdBack(const Ref<Picture>&, const Coord&, double, double) override { }

private:
    int facing = 0;
    int life = 0;
};

// Counts the calls of the start handler, so a test can tell an effect that began from one that was
// dropped.
class Starter final : public Object {
public:
    void onStarted(const std::string&) { ++calls; }

    int calls = 0;
};

/** The caster "c" stands at (100, 300), "a" at (400, 700), "left" at (40, 380) and "level" at (100, 200). */
class SkillEffects : public PlayTest {
protected:
    // Dummy has to be registered under the role's class name before the first addRole(), because
    // createRole() is what builds the roles.
    SkillEffects()
    {
        registerSounds("res/sound/effect");
        app.classes.add<Dummy>("basePlayer.object.Role");
        addRole("c", { 100, 300 });
        addRole("a", { 400, 700 });
        addRole("left", { 40, 380 });
        addRole("level", { 100, 200 });
    }

    // Places a role once the engine has made it. ASSERT_TRUE leaves only this function when it
    // fails, not the calling test, and it needs a function that returns void, which is why the
    // constructor can use it only through here.
    void addRole(const std::string& tag, const Coord& place)
    {
        engine.createRole(tag, "fighterWithoutAFile");
        // Gives the engine time to finish the role before it is looked up and placed.
        app.step(50);
        ASSERT_TRUE(engine.getRole(tag));
        engine.setRoleCoord(tag, place);
    }

    // Builds the parameter of an effect. Without a keyCoord the key is left out altogether, so a
    // test can see whether the effect itself writes one into the record. A tag such as "nobody"
    // has no role and stands for a target or caster that is gone.
    static Value aimedAt(const std::vector<std::string>& targets, const Value& keyCoord = {}, const char* caster = "c")
    {
        const auto param = record({ { "roleTag", caster }, { "targetList", list() } });
        for (const auto& target : targets)
            param["targetList"].push(record({ { "tag", target } }));
        if (keyCoord)
            param.set("keyCoord", keyCoord);
        return param;
    }

    // Plays one effect from its beginning. The previous one under "T" is cleared first, and the
    // resources are prepared beforehand so that the effect exists as soon as the play call
    // returns. The result is null if nothing was started or if it is not a LibraryEffect. The
    // returned Ref keeps the object readable after the engine has dropped it, as the loop in
    // eachPlaysToItsEnd needs.
    Ref<LibraryEffect> start(int number, const Value& param)
    {
        const auto name = "skillEffect" + std::to_string(number);
        engine.clearSkillEffect("T");
        prepare(name);
        engine.playSkillEffectMovie("T", name, {}, param);
        return Ref(dynamic_cast<LibraryEffect*>(engine.getSkillEffect("T").get()));
    }

    /** Each sprite as: tag, place, scale, turn, weight. */
    static std::string describe(const LibraryEffect& effect)
    {
        std::string all;
        for (const auto& child : effect.children()) {
            char line[200];
            // The first letter of the tag is skipped, since it is the "T" under which start()
            // plays the effect. Turns are cut to whole degrees: a slope of 400 down on 300 across
            // is 53.13 degrees and prints as 53. Scales keep three digits.
            std::snprintf(line, sizeof line, "%s%s %g,%g,%g %.3gx%.3g %d %g%s", all.empty() ? "" : "; ",
                child->tag.c_str() + 1, child->coord.x, child->coord.y, child->coord.z, child->scaleX, child->scaleY,
                int(child->rotation), child->getWeightiness(), child->visible ? "" : " hidden");
            all += line;
        }
        return all;
    }

    /** Empty when the sprite shows nothing. */
    std::string shownBy(const SkillEffectChild& child, int number)
    {
        // Finds the name by comparing texture pointers with the loaded list of that effect, so the
        // number has to be that of the effect to which the sprite belongs.
        const auto resource = engine.getObjectResData("skillEffect" + std::to_string(number));
        for (const auto& [name, picture] : resource->getTextureList().fields())
            if (picture.as<gpu::Texture>() == child.getImageData().get())
                return name.toText();
        return "";
    }

    // Sums over all levels of the view, so a sprite left behind on any of them is noticed.
    static std::size_t spritesOnStage()
    {
        std::size_t count = 0;
        for (const auto& [level, container] : BSingleton::getInstance().viewPointer->getDisplayList())
            count += container->displayList().size();
        return count;
    }
};

// What one effect is expected to do when it is aimed at "a" and "nobody".
struct Course {
    int number;
    const char* type;
    // The step in whose frame the effect disappears. A value of 18 means that steps 0 to 18 are
    // played, which makes 19 frames.
    int clears; // the play step, counted from 0
    // Expected as the "delay" of each target's entry in the extras, together with the type.
    int point;
    // Expected as the "endDelay" under "autoPlay" in the extras. It is no less than the step of
    // clearing, and mostly greater.
    int end;
    std::size_t pictures; // the number of different pictures shown
    // Names without their "sou_skill", separated by spaces in the order of playing. "15_1 15_2@8"
    // means that sou_skill15_1 is asked for at the start and sou_skill15_2 on step 8.
    const char* sounds; // at the start, or at that step
    // True when the effect writes a keyCoord into the parameter it was given, although the caller
    // passed none.
    bool storesKeyCoord = false;
};

constexpr Course courses[] {
    { 0, "heal", 18, 12, 21, 18, "0_1" },
    { 1, "heal", 25, 17, 30, 25, "1_2" },
    { 2, "heal", 28, 23, 30, 28, "2_1@3", true },
    { 3, "heal", 64, 44, 76, 74, "3_2@2" },
    { 4, "heal", 35, 24, 42, 35, "" },
    { 5, "heal", 12, 10, 13, 6, "" },
    { 6, "damage", 20, 15, 22, 34, "6_1 6_2@7" },
    { 7, "damage", 44, 33, 48, 43, "7_1 7_2@22" },
    { 8, "damage", 38, 28, 41, 38, "8_2@8", true },
    { 9, "damage", 14, 10, 15, 10, "" },
    { 10, "damage", 25, 18, 27, 25, "" },
    { 11, "damage", 28, 21, 30, 30, "11_1 11_2@17" },
    { 12, "damage", 21, 15, 23, 21, "12_1" },
    { 13, "damage", 23, 17, 25, 22, "13_2" },
    { 14, "damage", 23, 17, 25, 19, "14_3@2" },
    { 15, "damage", 36, 30, 39, 33, "15_1 15_2@8" },
    { 16, "damage", 29, 24, 31, 29, "" },
    { 17, "damage", 14, 10, 15, 14, "17_2" },
    { 18, "damage", 13, 9, 14, 13, "" },
    { 19, "damage", 12, 9, 13, 9, "" },
    { 22, "damage", 23, 16, 27, 23, "22_1" },
    { 23, "strengthen", 9, 6, 9, 15, "" },
    { 24, "damage", 25, 21, 27, 25, "" },
    { 25, "damage", 29, 24, 31, 26, "44_1@6" },
    { 26, "damage", 28, 23, 30, 46, "", true },
    { 27, "damage", 30, 25, 33, 27, "27_1@5", true },
    { 28, "damage", 22, 18, 24, 22, "28_2@4" },
    { 29, "damage", 19, 14, 20, 19, "29_2@3" },
    { 31, "damage", 29, 24, 31, 37, "31_1_1 31_1_2@6" },
    { 32, "damage", 19, 14, 20, 19, "32_3" },
    { 33, "damage", 16, 13, 17, 16, "33_1@2", true },
    { 34, "damage", 19, 16, 20, 19, "34_4 8_2@3", true },
    { 35, "damage", 13, 10, 15, 13, "35_2" },
    { 36, "damage", 30, 25, 33, 27, "36_1@6", true },
    { 37, "strengthen", 22, 18, 24, 22, "37_4@7" },
    { 38, "strengthen", 12, 9, 13, 7, "" },
    { 39, "strengthen", 19, 13, 22, 19, "39_1" },
    { 40, "strengthen", 13, 9, 14, 9, "" },
    { 41, "strengthen", 10, 7, 12, 10, "41_1" },
    { 42, "damage", 25, 21, 27, 25, "42_1" },
    { 43, "reduction", 12, 9, 13, 8, "" },
    { 44, "reduction", 24, 20, 26, 24, "44_2@3" },
    { 45, "reduction", 21, 15, 23, 21, "45_1" },
    { 46, "reduction", 17, 12, 18, 17, "46_1" },
    { 47, "reduction", 37, 31, 40, 37, "47_2" },
    { 48, "reduction", 31, 23, 34, 31, "48_4" },
    { 49, "damage", 23, 17, 25, 23, "49_1 49_2@1" },
    { 50, "damage", 19, 14, 20, 19, "50_4" },
    { 51, "damage", 31, 23, 34, 31, "51_1" },
    { 52, "reduction", 28, 23, 30, 25, "" },
    { 53, "strengthen", 12, 9, 13, 18, "" },
    { 54, "reduction", 34, 28, 37, 31, "48_1@4 54_2@6" },
    { 56, "normal", 12, 9, 13, 9, "" },
    { 57, "heal", 19, 13, 22, 25, "57_2" },
    { 58, "normal", 12, 9, 13, 10, "" },
};

TEST_F(SkillEffects, eachPlaysToItsEnd)
{
    std::string heard, when; // a missing sound is looked up again each time
    for (const auto& file : Files::list(Files::Folder::application, "res/sound/effect")) {
        const auto name = std::filesystem::path(file).stem().string();
        // The factory outlives this turn of the loop, so it needs its own copy of the name, while
        // heard and when are shared with the test. It returns no sound, and only notes that one
        // was asked for.
        app.classes.add(name, [&, name] {
            heard += (heard.empty() ? "" : " ") + name.substr(std::strlen("sou_skill")) + when;
            return Ref<Object>();
        });
    }
    // Each effect of the engine's table needs a row in courses, so adding an effect without a row
    // fails here.
    ASSERT_EQ(std::size(courses), skillEffectTable().size());
    for (const auto& course : courses) {
        SCOPED_TRACE(course.number);
        // An empty when marks the sounds that start() itself asks for. The steps below replace it
        // with "@0", "@1" and so on.
        heard = when = "";
        const auto param = aimedAt({ "a", "nobody" });
        const auto effect = start(course.number, param);
        ASSERT_TRUE(effect);
        const auto extras = engine.getSkillEffectExtrasData("T");
        const auto point = [&](const char* tag) {
            return record({ { "delay", course.point }, { "type", course.type }, { "tag", tag } });
        };
        // The missing "nobody" is listed as well: entries follow the target list, not the roles
        // that exist.
        EXPECT_EQ(writeJson(extras["effect"]), writeJson(list({ point("a"), point("nobody") })));
        EXPECT_EQ(extras["autoPlay"]["endDelay"].toInt(), course.end);
        EXPECT_EQ(bool(param["keyCoord"]), course.storesKeyCoord);
        EXPECT_EQ(effect->blendMode, course.number == 32 || course.number == 41 ? "add" : "");

        std::set<const gpu::Texture*> shown;
        int step = -1;
        // The condition looks for the effect before it counts, so step stays at the last one
        // played once the effect is gone. The limit of 100 ends the loop for an effect that never
        // clears itself.
        while (engine.getSkillEffect("T") && ++step < 100) {
            when = "@" + std::to_string(step);
            frames(1);
            for (const auto& child : effect->children())
                shown.insert(child->getImageData().get());
        }
        // A sprite without a picture adds a null to the set, which doesn't count as a picture.
        shown.erase(nullptr);
        EXPECT_EQ(step, course.clears);
        EXPECT_EQ(shown.size(), course.pictures);
        EXPECT_EQ(heard, course.sounds);
        // The record fetched before playing is itself emptied when the effect ends, so whoever
        // still holds it sees no old entries.
        EXPECT_EQ(extras.size(), 0);
        EXPECT_EQ(spritesOnStage(), 0);
    }
}

// Compares the sprites after one frame with their description. Weights follow the depth of a
// place: a sprite at y 700 has 15701, which is 15001 + 700, or 15699 if it lies behind, and those
// around 40000 lie above both. Places with z 60 and x shifted by 5 are the centre of a Dummy's
// body, the others its feet. A role that doesn't exist gives the place 0,0,0.
TEST_F(SkillEffects, standWhereTheirShapeSays)
{
    // The first lies to the right of the caster, the second has the caster's x exactly. That tie
    // is decided differently by different effects: 8 and 37 mirror their sprite at equal x, 47
    // doesn't.
    const Value right = Coord(400, 700), above = Coord(100, 250);
    const struct {
        int number;
        Value param;
        // The number at the end of a tag is mostly the index of the target. For effect 5 it is the
        // number of targets, missing ones included: three targets give _child_3. Its place is the
        // middle of the existing ones, so 405 and 105 give x 255, and 700 and 200 give y 450.
        const char* sprites; // after the first frame
    } cases[] {
        { 0, aimedAt({ "a", "nobody" }), "_child_0 400,700,0 2x2 0 15701; _child_1 0,0,0 2x2 0 0" },
        { 45, aimedAt({ "a" }), "_child_0 400,700,0 2x2 0 15699" },
        { 46, aimedAt({ "a" }), "_child0_0 405,700,60 2x2 0 15701" },
        { 5, aimedAt({ "a", "level", "nobody" }), "_child_3 255,450,60 1x1 0 40200" },
        { 5, aimedAt({ "nobody" }), "_child_1 0,0,0 1x1 0 40000 hidden" },
        { 24, aimedAt({ "a", "left" }, above), "_childMain_ 100,250,0 1.8x1.8 0 15251" },
        { 53, aimedAt({ "a" }), "_child0_0 400,700,0 1x1 0 15699; _child1_0 400,700,0 1x1 0 15701" },
        // With a clip on the caster.
        { 3, aimedAt({ "c", "a" }), "_childMain_ 100,300,0 2x2 0 15301; _child_1 400,700,0 1x1 0 15701" },
        { 57, aimedAt({ "c" }), "_childMain_ 105,300,60 2x2 0 15301; _child_0 105,300,60 2x2 0 15301" },
        { 57, aimedAt({}, {}, "nobody"), "_childMain_ 0,0,0 2x2 0 15001" },
        { 7, aimedAt({ "nobody", "a" }, {}, "nobody"), "_target_child_1 400,700,0 3x3 0 15701" },
        { 8, aimedAt({}, above), "_user_child 100,300,0 4x4 0 15301; _effectChild_child 100,250,0 -4x4 0 15251" },
        { 8, aimedAt({}, {}, "nobody"), "_effectChild_child 0,0,0 4x4 0 15001" },
        // Mirrored.
        { 33, aimedAt({}, right), "_effectChild_child 400,700,0 2x2 0 15701" },
        { 33, aimedAt({}, {}, "nobody"), "_effectChild_child 0,0,0 -2x2 0 15001" },
        { 37, aimedAt({ "level", "nobody" }), "_child_0 105,200,60 -2x2 0 15201; _child_1 0,0,0 2x2 0 0" },
        { 47, aimedAt({ "left", "nobody", "level" }),
            "_child_0 40,380,0 -4x4 0 15381; _child_1 0,0,0 -4x4 0 0; _child_2 100,200,0 4x4 0 15201" },
        // Beams.
        { 6, aimedAt({ "a" }), "_childMain_ 105,300,60 2x2 0 15301; _child_0 105,300,60 2.14x2 53 15701" },
        { 32, aimedAt({ "left" }), "_child_0 100,300,0 0.833x0.833 126 15381" },
        { 11, aimedAt({ "nobody", "level" }),
            "_childA_0 0,0,0 2x2 0 0; _childB_0 0,0,0 2x2 0 0; _childA_1 105,300,60 2x2 270 15201; _childB_1 "
            "105,200,60 2x2 0 15201" },
        { 52, aimedAt({ "a" }), "_childUp_0 405,700,60 2x2 0 15701; _childDown_0 100,300,0 2.19x2 53 15301" },
        { 54, aimedAt({ "a" }, {}, "nobody"), "_childUp_0 0,0,0 2x2 0 0; _childDown_0 0,0,0 1x1 0 0" },
        { 27, aimedAt({ "left" }, right),
            "_effectChild_child 400,700,0 2x2 0 15701; _ChildFire_child 100,300,0 2.02x2 53 15301" },
        { 31, aimedAt({}, Coord(100, 300, 121)),
            "_childUser_ 100,300,0 0.5x2 0 15301; _childMid_ 100,300,121 -2x2 0 40300; _childSmall_ 100,300,121 -2x2 0 "
            "40300" },
    };
    // The beams turn from their origin towards the target. From (100, 300) to "left" at (40, 380)
    // it is 60 back and 80 down, which is 126.87 degrees and prints as 126. Straight up to "level"
    // prints as 270. In effect 27 the fire aims at the keyCoord, not at the target.
    for (const auto& [number, param, sprites] : cases) {
        const auto effect = start(number, param);
        frames(1);
        EXPECT_EQ(describe(*effect), sprites) << number;
    }
}

// The sprite is mirrored for angles strictly between 90 and 270, and both limits count as facing
// right. No frame is run, so the scale has to be right from the start.
TEST_F(SkillEffects, turnWithACasterThatFacesLeft)
{
    for (const auto& [facing, scale] : { std::pair(90, 2), { 91, -2 }, { 269, -2 }, { 270, 2 } }) {
        engine.reSetRole("c", "ready", facing);
        for (const int number : { 2, 6 })
            EXPECT_EQ(start(number, aimedAt({}))->children()[0]->scaleX, scale) << number << " facing " << facing;
    }
}

TEST_F(SkillEffects, showTheirPicturesOnTheRightSteps)
{
    const struct {
        int number;
        // The index among the children of the effect, in the order in which they were added.
        std::size_t sprite;
        // The picture expected on certain steps, empty for none. A std::map is sorted by step,
        // which the stepping below depends on.
        std::map<int, std::string> shown;
    } cases[] {
        { 9, 0, { { 0, "skill1" }, { 2, "skill3" }, { 3, "skill3" }, { 13, "skill10" } } },
        { 13, 0, { { 0, "" }, { 1, "skillEffect_00" }, { 22, "skillEffect_21" } } },
        { 35, 0, { { 0, "skillEffect_01" }, { 12, "skillEffect_13" } } },
        { 3, 0, { { 38, "A/skillEffect_38" }, { 39, "" } } },
        { 3, 1, { { 28, "" }, { 29, "B/skillEffect_01" } } },
        { 15, 1, { { 2, "A/skillEffect_00" }, { 3, "A/skillEffect_01" }, { 6, "A/skillEffect_02" }, { 7, "" } } },
        { 28, 1, { { 1, "A/skillEffect_00" }, { 4, "A/skillEffect_03" }, { 5, "" } } },
        { 36, 0, { { 28, "B/skillEffect_22" }, { 29, "B/skillEffect_27" } } },
        { 52, 1, { { 5, "A/skillEffect_00_02" }, { 6, "" } } },
    };
    for (const auto& [number, sprite, shown] : cases) {
        const auto effect = start(number, aimedAt({ "a" }));
        int next = 0;
        for (const auto& [step, name] : shown) {
            // Advances just far enough to have played the given step, as next holds the number of
            // frames played so far. For steps 0, 2, 3 and 13 this runs 1, 2, 1 and 10 frames.
            frames(step + 1 - std::exchange(next, step + 1));
            EXPECT_EQ(shownBy(*effect->children().at(sprite), number), name) << number << " on step " << step;
        }
    }
}

// The way leads from (100, 300) to (400, 700). After 6 frames the sprite has gone 0.45 of it, 100
// + 135 and 300 + 180, and after 20 frames 0.9. Its weight is that of the target's depth from the
// beginning, not of its own place.
TEST_F(SkillEffects, oneTravelsMostOfTheWayToItsTarget)
{
    const auto effect = start(48, aimedAt({ "a" }));
    frames(6);
    EXPECT_EQ(describe(*effect), "_child_0 235,480,0 2x2 0 15701");
    frames(14);
    EXPECT_EQ(describe(*effect), "_child_0 370,660,0 2x2 0 15701");
}

TEST_F(SkillEffects, followTheirTargetInEveryFrameUntilItVanishes)
{
    engine.setRolePlayRate(1000);
    // Effect 7 takes its place only once, so moving the target afterwards must not move the
    // sprite.
    const auto placedOnce = start(7, aimedAt({ "a" }, {}, "nobody"));
    engine.setRoleCoord("a", { 1, 2, 3 });
    frames(1);
    EXPECT_EQ(placedOnce->children()[0]->coord, Coord(400, 700));

    const auto effect = start(0, aimedAt({ "a" }));
    frames(1);
    // The new y is 2, so the weight follows as well: 15001 + 2.
    EXPECT_EQ(describe(*effect), "_child_0 1,2,3 2x2 0 15003");
    const auto former = engine.getRole("a");
    engine.clearRole("a");
    addRole("a", { 800, 500 });
    // The next check only means something if the engine reuses the object. The pointer is then
    // equal and only getLife() differs, and the sprite has to stay at 1,2,3 instead of jumping to
    // the new role at 800,500.
    ASSERT_EQ(engine.getRole("a"), former) << "another fighter in the same object";
    frames(1);
    EXPECT_EQ(describe(*effect), "_child_0 1,2,3 2x2 0 15003");
}

TEST_F(SkillEffects, fadeAndStopTheSoundThatTheyHold)
{
    // The sounds are replaced by long music, so that a channel which falls silent was stopped by
    // the effect and didn't simply run out.
    const auto endless = make<SoundSamples>(*Files::resolve(Files::Folder::application, "res/sound/bgm.mp3"));
    for (const auto* name : { "1_2", "12_1", "35_2", "32_3", "42_1", "34_4", "33_1", "27_1" })
        app.classes.add(std::string("sou_skill") + name, [endless] { return make<Sound>(endless); });
    const struct {
        int number;
        // The step in which the sound stops. One that fades loses 0.2 in each of the four steps
        // before it.
        int stop;
        bool fades;
    } cases[] { { 1, 24, true }, { 12, 17, true }, { 35, 9, true }, { 32, 18, true }, { 42, 24, false },
        { 34, 5, false }, { 33, 13, false }, { 27, 29, false } };
    for (const auto& [number, stop, fades] : cases) {
        SCOPED_TRACE(number);
        const auto effect = start(number, {});
        // For a stop at 24 this plays 20 frames, still at full volume. The loop then reads 1, 0.8,
        // 0.6, 0.4 and 0.2 with a frame after each, and the last of these, step 24, ends the
        // sound.
        frames(stop - 4);
        const auto channel = effect->heldSound();
        ASSERT_TRUE(channel);
        for (const double volume : { 1.0, 0.8, 0.6, 0.4, 0.2 }) {
            EXPECT_NEAR(channel->volume(), fades ? volume : 1, 1e-9);
            EXPECT_TRUE(channel->isPlaying());
            frames(1);
        }
        EXPECT_FALSE(channel->isPlaying());
    }
    // Only an effect that reaches its stopping step ends its sound. Clearing it earlier leaves the
    // channel alone.
    const auto channel = start(1, {})->heldSound();
    engine.clearSkillEffectList();
    EXPECT_TRUE(channel->isPlaying()) << "that of a cleared effect plays on";
}

// Odd numbers get no parameter at all, even ones a record whose fields have the wrong types.
// Either way the effect must end on its usual step, and its extras hold the end delay but no list
// of targets.
TEST_F(SkillEffects, playWithoutAnyParameter)
{
    for (const auto& course : courses) {
        start(course.number, course.number % 2 ? Value() : record({ { "targetList", 7 }, { "keyCoord", "far" } }));
        EXPECT_EQ(writeJson(engine.getSkillEffectExtrasData("T")),
            writeJson(record({ { "autoPlay", record({ { "endDelay", course.end } }) } })));
        frames(course.clears + 1);
        EXPECT_FALSE(engine.getSkillEffect("T")) << course.number;
    }
}

TEST_F(SkillEffects, dontStartFromABadFileOrAfterAClear)
{
    const auto starter = make<Starter>();
    // The name also serves as the tag, so several effects can be under way at once. Nothing is
    // prepared here, so the files still have to be loaded after the call.
    const auto play = [&](const char* name) {
        engine.playSkillEffectMovie(name, name, handler(starter.get(), &Starter::onStarted), aimedAt({ "a" }));
    };
    play("skillEffect0");
    // Cleared while it is still loading, the effect must not begin when its file arrives.
    engine.clearSkillEffect("skillEffect0");
    frames(4);
    {
        // The frames have to run inside this block, so that both loads take place while the folder
        // with the damaged file exists.
        const ApplicationFolder application;
        application.write("res/player/skillEffect/skillEffect1/skillEffect.dat", "damaged");
        play("skillEffect1");
        play("skillEffect2");
        frames(4);
    }
    EXPECT_EQ(starter->calls, 0);
    EXPECT_EQ(spritesOnStage(), 0);
    // An effect that never began leaves no extras under its tag.
    for (const auto* tag : { "skillEffect0", "skillEffect1", "skillEffect2" })
        EXPECT_TRUE(engine.getSkillEffectExtrasData(tag).isAbsent()) << tag;

    play("skillEffect0");
    frames(4);
    EXPECT_EQ(starter->calls, 1);
    EXPECT_EQ(spritesOnStage(), 1);
}

class SkillEffectsInAFight : public PlayTest { };

// Draws the stage with and without each effect and expects a pixel near the target to differ. The
// pictures are also gathered in one file, which no check reads.
TEST_F(SkillEffectsInAFight, areDrawnOverTheTarget)
{
    constexpr int width = 480, height = 320, columns = 3;
    app.window = make<Window>("Test", width, height, app.stage);
    prepare("fighter1");
    for (const auto& [tag, place] : { std::pair("caster", Coord(80, 200)), { "target", Coord(380, 290) } }) {
        engine.createRole(tag, "fighter1");
        engine.setRoleCoord(tag, place);
    }
    const auto param = readJson(
        R"({ "roleTag": "caster", "targetList": [{ "tag": "target" }], "keyCoord": { "x": 380, "y": 290 } })");
    // Pairs of an effect's number and the frames to play before drawing. The sheet has room for 3
    // by 2 pictures, so a seventh moment needs another row.
    const std::pair<int, int> moments[] { { 0, 8 }, { 18, 8 }, { 3, 34 }, { 6, 8 }, { 26, 10 }, { 47, 20 } };
    Picture sheet(columns * width, 2 * height), with(width, height), without(width, height);
    for (int i = 0; const auto& [number, step] : moments) {
        const auto name = "skillEffect" + std::to_string(number);
        prepare(name);
        engine.playSkillEffectMovie("T", name, {}, param);
        frames(step);
        engine.drawGpuToBitmapData(with);
        engine.clearSkillEffect("T");
        // No frame passes between the two drawings, so they differ by the effect alone.
        engine.drawGpuToBitmapData(without);
        // Effect 6 is a beam that meets the target at the height of its body, so the pixel is
        // taken there. For the others it lies 50 above the feet at y 290.
        const int y = number == 6
            ? 290 - int(dynamic_cast<IRole&>(*engine.getRole("target")).getBodyRectCentralCoord().z)
            : 240;
        EXPECT_NE(with.pixel(370, y), without.pixel(370, y)) << number;
        // The integer division picks the row before the conversion to double: number 4 lands at x
        // 480, y 320.
        sheet.draw(with, Point { double(i % columns * width), double(i / columns * height) });
        ++i;
    }
    std::filesystem::create_directories("build/pictures");
    EXPECT_TRUE(sheet.savePng("build/pictures/skillEffects.png"));
}

}
}
