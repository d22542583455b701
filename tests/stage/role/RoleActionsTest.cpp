/*
 * Checks how a role turns an action from its data into a course over frames, and how the names
 * used in that data resolve to numbers, places and angles. The first test covers TimedEvents
 * alone. The RoleActions tests start actions, step frames and compare the reported course with
 * what the role then does. The RoleNamedValues tests give a hand-made ActionState to RoleValues
 * and read single values from it. The frame numbers and places rest on common role data, which
 * addData() extends where a test needs more.
 */
#include "Mutation.h"
#include "RoleTest.h"
#include "stage/role/RoleValues.h"

namespace game {
namespace {

using enum TimedEvents::Kind;

TEST(RoleEvents, dropLaterOnesOfTheirKindAndFireInTheOrderOfTheirSlots)
{
    TimedEvents events;
    std::string fired;
    const auto add = [&](TimedEvents::Kind kind, int delay, char name) {
        events.registDelayPlayEvent(kind, delay, [&fired, name] { fired += name; });
    };
    const auto step = [&] {
        events.runDelayPlayFun();
        return std::exchange(fired, "");
    };
    // A new event drops a waiting one of its kind that is due later: e, due at 2, replaces a, due
    // at 3. Events due at the same time stay side by side, as b and c do, and the later f does not
    // remove e.
    add(DELAY_CREATE_GRAIN, 3, 'a');
    add(DELAY_PLAY_SOUND, 2, 'b');
    add(DELAY_PLAY_SOUND, 2, 'c');
    add(DELAY_PLAY_PUBLIC_MOVIE, 2, 'd');
    add(DELAY_CREATE_GRAIN, 2, 'e'); // takes the slot of a
    add(DELAY_CREATE_GRAIN, 4, 'f');
    EXPECT_EQ(step(), "");
    EXPECT_EQ(step(), "ebcd");
    events.registDelayPlayEvent(DELAY_RUN_CALLBACK_FUN, 1, [&] {
        add(DELAY_SET_ANGLE, 0, 'g'); // lands in the slot that is firing
        add(DELAY_SET_COORD, 0, 'h');
    });
    // The callback sits in the first slot, which e left free. h goes into a slot behind it that
    // this pass still reaches, while g has to wait for the next pass, in which f is due as well.
    EXPECT_EQ(step(), "h");
    EXPECT_EQ(step(), "gf");
}

class RoleActions : public RoleTest { };

TEST_F(RoleActions, anAttackRunsUpStrikesAndComesBack)
{
    // At y 301 the role already has the line it needs for b, so just x changes. It runs 100 a
    // frame to x 600, which is 85 short of b, strikes at frame 7, turns back after frame 9 and is
    // home at frame 14, where ready follows.
    auto& role = addRole("a", { 100, 301 });
    addRole("b", { 685, 300 }, 180);
    EXPECT_EQ(act(role, "attack1", R"([{"tag": "b", "success": true, "own": 4}])"), "start 0, hit 7, end 14");
    EXPECT_EQ(writeJson(listener->course[0]), R"({"node":["start"],"delay":0,"tag":"a"})");
    EXPECT_EQ(writeJson(listener->course[1]["targetList"]), R"([{"tag":"b","success":true,"own":4}])");
    EXPECT_EQ(role.nowPlayActKey, "attack1");
    EXPECT_EQ(
        watch(16, [&] { return role.coord.x; }), "200 300 400 500 600 600 600 600 600 500 400 300 200 100 100 100");
    EXPECT_EQ(role.nowPlayActKey, "ready");
}

TEST_F(RoleActions, goRoundForTargetsAndBlows)
{
    addData(R"({"action": {
        "plain": {"actNum": 3, "act0": {"baseKey": "stand", "gotoNext": {"type": 1}}, "act2": {"baseKey": "hurt", "gotoNext": {"type": 1}}},
        "whole": {"actNum": 1, "actionInfo": {}, "act0": {"baseKey": "stand", "gotoNext": {"type": 1}}}}})");
    auto& role = addRole("a", {});
    // In the first case the second blow comes 4 frames after the first, the next target's turn 14
    // frames after that, and the end 7 later: 7, 11, 25, 32. Without targets attack1 still strikes
    // once and misses. plain passes over its absent act1 and ignores times. whole repeats as often
    // as its first target says, 3 times 4 frames making 12, but at most 1000 times, hence 4000. An
    // unknown action lasts 4 frames.
    const std::tuple<const char*, const char*, const char*> cases[] {
        { "attack1", R"([{"success": true, "times": 2}, {}])", "start 0, hit 7, hit 11, miss 25, end 32" },
        { "attack1", "[]", "start 0, miss 7, end 14" },
        { "attack2", "[{}, {}]", "start 0, hit 2, end 4" },
        { "plain", R"([{"times": 2}])", "start 0, end 7" },
        { "whole", R"([{"times": 3}, {"times": 9}])", "start 0, end 12" },
        { "whole", R"([{"times": 2000000000}])", "start 0, end 4000" },
        { "unknown", "[]", "start 0, end 4" },
    };
    for (const auto& [action, targets, expected] : cases)
        EXPECT_EQ(act(role, action, targets), expected) << action << targets;
}

TEST_F(RoleActions, haveAnEndHoweverMuchTheyAskFor)
{
    // A way of 1e9 at speed 1, a thousand parts, a list of repeats and a thousand rounds multiply
    // one another. Such an action gets an empty course, and the limit in seconds shows that it is
    // not worked out in full first.
    addData(R"({"reKeyData": {"coord": {"far": {"x": 1e9, "y": 0, "z": 0}}, "speed": {"slow": 1}}, "action": {"endless":
        {"actNum": 1000, "actionInfo": {"repeatAction": {"type": 0, "repeatAct": [0, 0, 0, 0, 0, 0, 0, 0, 0, 0]}},
        "act0": {"baseKey": "stand", "move": {"type": 0, "endCoord": "far", "speed": "slow"}}}}})");
    auto& role = addRole("a", {});
    EXPECT_LT(secondsFor([&] { EXPECT_EQ(act(role, "endless", R"([{"times": 1000}])"), "start 0, end 0"); }), 4);
}

TEST_F(RoleActions, aimAnewForEachTargetAlsoWhenOneHasVanished)
{
    auto& role = addRole("a", { 300, 300 });
    addRole("b", { 600, 300 });
    addRole("c", { 100, 400 });
    // b is cleared after the planning, so the role still runs to its old place, 600 - 85 = 515. c
    // lies to the left and is met from its right side, 100 + 85 = 185. The tag gone has no role
    // and leads to (0, 1).
    act(role, "attack1", R"([{"tag": "b"}, {"tag": "c"}, {"tag": "gone"}])");
    engine.clearRole("b");
    frames(6);
    // One target takes 14 frames, so each check falls 6 frames into a round, when the role has
    // arrived.
    for (const Coord& place : { Coord(515, 301), Coord(185, 401), Coord(0, 1) }) {
        EXPECT_EQ(role.coord, place);
        frames(14);
    }
}

TEST_F(RoleActions, aDelayedOneIsPlannedWhenItsTimeHasCome)
{
    auto& role = addRole("a", {});
    // The course is reported when the delay is over and is counted from that frame, so it starts
    // at 0 and not at 5.
    role.doAction("hit", 180, 5, {}, onCourse);
    frames(4);
    EXPECT_EQ(course(), "");
    frames(1);
    EXPECT_EQ(course(), "start 0, end 3");
    EXPECT_EQ(watch(4, [&] { return role.nowPlayActKey; }), "hit hit ready ready");
    EXPECT_EQ(role.getAngleDirect(), 180);

    // A negative delay puts the start into the past: 3 of the 7 frames of dodge are over, so it is
    // already in its second part and ends at 4.
    role.doAction("dodge", 0, -3, {}, onCourse);
    EXPECT_EQ(course(), "start -3, end 4");
    EXPECT_EQ(role.nowPlayPartIndex, 1);

    // An action that still waits for its delay is dropped by reSet() and does not start later.
    role.doAction("hit", 0, 2);
    role.reSet();
    EXPECT_EQ(watch(3, [&] { return role.nowPlayActKey; }), "ready ready ready");
}

TEST_F(RoleActions, aNewOneCutsOffTheMoveAndTheFollowUpOfTheOld)
{
    addData(R"({"action": {"lie": {"actNum": 1, "act0": {"baseKey": "strike", "actCoord": "here"}}}})");
    auto& role = addRole("a", { 100, 301 });
    addRole("b", { 685, 300 });
    // Two frames bring the run from 100 to 300. lie has to stop it there and also cancel the
    // return to ready that attack1 would have brought. It names no follow-up itself, so its last
    // frame remains.
    act(role, "attack1", R"([{"tag": "b"}])");
    frames(2);
    act(role, "lie");
    frames(30);
    EXPECT_EQ(role.coord, Coord(300, 301));
    EXPECT_EQ(role.nowPlayActKey, "lie");
    EXPECT_EQ(shown(child(role, "_roleBody")), "man/man7") << "the last frame stays";
}

TEST_F(RoleActions, withoutALengthDoNotFollowThemselvesWithinAStep)
{
    // tick and tock name each other, and self names itself. With no frames in between, following
    // on without a limit would never leave the call. blink shows that a follow-up with a length is
    // still reached.
    addData(R"({"action": {"tick": {"actNum": 0, "nextAction": "tock"}, "tock": {"actNum": 0, "nextAction": "tick"},
        "self": {"actNum": 0, "nextAction": "self"}, "blink": {"actNum": 0, "nextAction": "hit"}}})");
    auto& role = addRole("a", {});
    for (const auto& [action, reached] : { std::pair("tick", "tock"), { "self", "self" }, { "blink", "hit" } }) {
        act(role, action);
        EXPECT_EQ(role.nowPlayActKey, reached);
        frames(2);
        EXPECT_EQ(role.nowPlayActKey, reached);
    }
}

TEST_F(RoleActions, whoHearsOfTheCourseMayClearTheRole)
{
    // With delay 0 the role is cleared inside doAction(), with delay 2 inside a later frame.
    // Either way, the code that reports the course must not touch the role after the report.
    for (const int delay : { 0, 2 }) {
        addRole("a", {}).doAction("attack2", 0, delay, {}, handler(listener.get(), &Listener::clearRole, "a"));
        frames(6);
        EXPECT_FALSE(engine.getRole("a"));
    }
    EXPECT_EQ(shown(child(addRole("a", {}), "_roleBody")), "-");
}

TEST_F(RoleActions, setLooseGrainsAndSharedEffects)
{
    prepare("fightEffect3");
    auto& role = addRole("a", { 100, 200 });
    addRole("b", { 500, 200 });
    role.setScale(2, 2, 2);
    act(role, "attack2", R"([{"tag": "b"}])");
    // Effects and grains are found under the role's tag, their kind and key, and a running number.
    // The effect is there as soon as the action starts and takes the role's scale.
    EXPECT_EQ(engine.getFightEffect("a_publicMovie_PUBLIC_MOVIE_USE_SKILL_0")->scaleZ, 2);
    frames(1);
    // The grain comes with the blow at frame 2, so it is still missing after one frame. It then
    // appears at the target, at z 65, with the scale of the role that set it loose.
    EXPECT_FALSE(engine.getFightGrain("a_grain_wave_0"));
    frames(1);
    const auto grain = engine.getFightGrain("a_grain_wave_0");
    EXPECT_EQ(grain->coord, Coord(500, 200, 65));
    EXPECT_EQ(grain->scaleX, 2);
    EXPECT_EQ(child(*grain, "_branch_0").getWeightiness(), 15210);
    EXPECT_EQ(shown(child(*grain, "_branch_0")), "arc/arc1");
    // The grain ends after its third picture, so it is asked whether it still exists before its
    // child is read.
    EXPECT_EQ(watch(3, [&] { return grain->thisPointer() ? shown(child(*grain, "_branch_0")) : "gone"; }),
        "arc/arc2 arc/arc3 gone");
}

TEST_F(RoleActions, grainsSpreadTheirPicturesAndEndWithTheirRole)
{
    addRole("a", {});
    // Three pictures are spread over a life of 6 frames, which gives two frames to each. Nothing
    // is shown until the first frame has run.
    const auto info = readJson(R"({"life": 6, "actCoord": {"x": 0, "y": 200, "z": 0}, "weightiness": {"type": 1},
        "autoPlay": {"type": 1, "resData": {"type": 0, "roleTag": "a", "grainKey": "wave", "angle": 170}}})");
    engine.createFightGrain("g", info, onMade);
    auto& part = child(*engine.getFightGrain("g"), "_branch_0");
    EXPECT_EQ(shown(part), "-");
    EXPECT_EQ(watch(5, [&] { return shown(part); }), "arc/arc1 arc/arc1 arc/arc2 arc/arc2 arc/arc3");
    EXPECT_EQ(part.getWeightiness(), 15190);
    EXPECT_EQ(part.scaleX, -1);

    engine.createFightGrain("young", info);
    // A grain whose role is cleared goes with the next frame. One whose role is already missing is
    // not made, and onMade is not called for it, so g remains the one recorded name.
    engine.clearRole("a");
    frames(1);
    EXPECT_FALSE(engine.getFightGrain("young"));
    engine.createFightGrain("orphan", info, onMade);
    EXPECT_FALSE(engine.getFightGrain("orphan"));
    EXPECT_EQ(listener->made, std::vector<std::string> { "g" });
}

class RoleNamedValues : public RoleTest {
protected:
    RoleNamedValues()
    {
        // Names listed in scaleData are multiplied by the role's scale, here 2, except for times,
        // which stay as they are. loop and the ring entries lead back to themselves on purpose.
        addData(R"({"reKeyData": {
            "scaleData": {"coord": ["big"], "speed": ["big"], "distance": ["big"], "time": ["four"]},
            "time": {"reKey": {"time": ["four", "loop"], "distance": ["way"]}, "four": 4, "half": 2.5,
                "sum": {"type": 0, "calc": "four*2+1"}, "far": {"type": 0, "calc": "way/10"},
                "loop": {"type": 0, "calc": "loop+3"}, "bad": {"type": 0, "calc": "1/0"}},
            "num": {"reKey": {"time": ["four"]}, "less": {"type": 0, "calc": "1-four"}},
            "speed": {"big": 7.9}, "alpha": {"faint": 0.25},
            "distance": {"big": 30, "seventy": 70, "way": {"type": 0, "startCoord": "home", "endCoord": "big"}},
            "coord": {"big": {"x": 100, "y": 0, "z": 100}, "flat": {"x": 1, "y": 1}, "foes": {"type": 3},
                "ring": {"type": 1, "coordOffset": "ring"}},
            "coordOffset": {"on": {"type": 1, "coord": "step"}, "ring": {"type": 0, "coord": "ring"}},
            "angle": {"thirty": 30, "about": {"type": 1}, "now": {"type": 6}, "behind": {"type": 7}, "foes": {"type": 5},
                "up": {"type": 2, "startCoord": "none", "endCoord": "big"}, "flat": {"type": 3, "startCoord": "big"},
                "raised": {"type": 6, "angleOffset": "raise"}, "lowered": {"type": 6, "angleOffset": "lower"},
                "ring": {"type": 4, "angle": "thirty", "angleOffset": "ring"}},
            "angleOffset": {"raise": {"type": 1, "angle": "thirty"}, "lower": {"type": 2, "angle": "thirty"},
                "ring": {"type": 0, "angle": "ring"}}}})");
        addRole("a", {}).setScale(2, 2, 2);
        addRole("b", { 500, 300 });
        state = { readJson(R"({"actionInfo": {"actionEffectArea": {"type": 0, "radius": "seventy"}}})"), 200.7,
            { 200, 0, 50 }, 0, { 100, 300 }, readJson(R"([{"tag": "b", "success": 1}])") };
    }

    std::string resolved(const char* kind, const char* key)
    {
        // A new RoleValues for each call starts without remembered values, so a change to state
        // shows at once.
        return writeJson(RoleValues(*RoleFigure::find("a"), state, grains).getReKeyData(kind, key));
    }

    ActionState state;
    int grains = 0;
};

TEST_F(RoleNamedValues, followFromTheStateOfTheAction)
{
    // As a speed, big is cut from 7.9 to 7 and doubled to 14. way runs from (200, 0, 50) to big at
    // (200, 0, 200), so it is 150, and far is 150 / 10 = 15. ahead cuts 200.7 to 200, and about
    // turns that by half a circle, 380 becoming 20. A time that is not whole, a division by zero
    // and a coordinate without z give the default.
    const std::tuple<const char*, const char*, Value> cases[] {
        { "time", "four", 4 },
        { "time", "half", 0 },
        { "time", "sum", 9 },
        { "time", "far", 15 },
        { "time", "none", 0 },
        { "time", "bad", 0 },
        { "num", "less", -3 },
        { "speed", "big", 14 },
        { "alpha", "faint", 0.25 },
        { "distance", "big", 60 },
        { "distance", "way", 150 },
        { "coord", "big", Coord(200, 0, 200) },
        { "coord", "flat", Coord() },
        { "coord", "here", Coord(100, 300) },
        { "coord", "aside", Coord(155, 0, 50) },
        { "coord", "before", Coord(390, 301) },
        { "coord", "foes", Coord(500, 300) },
        { "coord", "aim", Coord(500, 300, 65) },
        { "angle", "ahead", 200 },
        { "angle", "about", 20 },
        { "angle", "behind", 180 },
        { "angle", "foes", 0 },
        { "angle", "up", 315 },
        { "angle", "flat", 180 },
        { "term", "hits", true },
        { "term", "misses", false },
        { "term", "none", false },
        { "node", "none", list() },
        { "sound", "none", "" },
        { "grain", "none", "" },
        // A circular reference resolves to the default.
        { "time", "loop", 3 },
        { "coord", "ring", Coord(200, 0, 50) },
        { "angle", "ring", 30 },
    };
    for (const auto& [kind, key, value] : cases)
        EXPECT_EQ(resolved(kind, key), writeJson(value)) << kind << " " << key;

    // A target that has vanished counts as the origin when the middle is taken: (500 + 0) / 2 =
    // 250 and (300 + 0) / 2 = 150.
    state.targets.push(record({ { "tag", "gone" } }));
    EXPECT_EQ(resolved("coord", "foes"), writeJson(Coord(250, 150)));
}

TEST_F(RoleNamedValues, offsetsFollowTheFacing)
{
    // Each case holds the facing, the forward step and the turn for raised. Facing 180 the step is
    // -45 and the turn 30, so raised is 210 and lowered 150. At 90 the step is already reversed,
    // but the turn is not. The sums are not brought into one circle: facing 0, raised is -30.
    const std::array<int, 3> cases[] { { 0, 45, -30 }, { 90, -45, -30 }, { 180, -45, 30 }, { 270, 45, 30 },
        { -170, 45, -30 } };
    for (const auto& [facing, forward, raised] : cases) {
        state.nowAngle = facing;
        EXPECT_EQ(resolved("coordOffset", "on"), writeJson(Coord(forward))) << facing;
        EXPECT_EQ(resolved("angle", "raised"), std::to_string(facing + raised));
        EXPECT_EQ(resolved("angle", "lowered"), std::to_string(facing - raised));
    }
}

TEST_F(RoleNamedValues, stayTheSameThroughAPass)
{
    registerSounds("res/sound/effect");
    RoleValues values(*RoleFigure::find("a"), state, grains);
    EXPECT_TRUE(values.getReKeyData("sound", "swing")["sound"].as<Sound>());
    EXPECT_EQ(values.getReKeyData("sound", "swing")["volume"], 0.8);
    // Reading a value fixes it for the pass. The later change to nowCoord is therefore not seen,
    // and the grain keeps number 0 when asked for again. startGetPubData() begins a new pass,
    // which reads the state anew and hands out the next number.
    values.coord("here");
    values.getReKeyData("grain", "wave");
    state.nowCoord = { 1, 2, 3 };
    EXPECT_EQ(values.coord("here"), Coord(100, 300));
    EXPECT_EQ(values.getReKeyData("grain", "wave")["tag"], "a_grain_wave_0");
    values.startGetPubData();
    EXPECT_EQ(values.coord("here"), Coord(1, 2, 3));
    EXPECT_EQ(values.getReKeyData("grain", "wave")["tag"], "a_grain_wave_1");
}

}
}
