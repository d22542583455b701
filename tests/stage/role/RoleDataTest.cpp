/*
 * Checks how the raw record of a role is completed, so that each animation frame can be shown
 * without looking elsewhere, and how angles and moves are calculated. stored() returns a small
 * valid record that the tests alter, and expectFields() compares chosen places in it by path.
 * FighterFiles sends whole records through loading and role creation with plays(), to see that
 * damaged or oversized data ends without a role and leaves no caller waiting. The geometry tests
 * call AngleClass and MoveClass directly.
 */
#include "stage/role/RoleData.h"
#include "../EngineTest.h"
#include "Atlas.h"
#include "Mutation.h"
#include "ResourceFile.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "stage/role/AngleClass.h"
#include "stage/role/MoveClass.h"

namespace game {
namespace {

Value stored()
{
    // Similar values sit at several levels, for the whole record, a unit, an angle and a frame, so
    // that a test can tell which one wins. Unit 5 is used without being listed, and index 12 is
    // given as text.
    return readJson(
        R"({"ver": "1.2", "actionName": {}, "reKeyData": {}, "fNameList": ["man", "arc"], "bodyfList": ["man"],
        "man_UnitList": [{"index": 1}, {"index": "12", "scaleX": -1, "effectAreaDis": 7}],
        "arc_UnitList": [{"index": 1, "baseCoord": {"x": 5, "y": 0, "z": -5}}],
        "baseCoord": {"x": 48, "y": 0, "z": -96}, "effectCoord": {"x": 20, "y": 0, "z": 60}, "effectAreaDis": 50,
        "effectBottomDis": 100, "bodyRect": {"x": -30, "y": -95, "width": 80, "height": 95},
        "bodyOffset": {"x": 0, "y": 0, "z": 3},
        "baseAct": {"stand": {"bodyOffset_0": {"x": 0, "y": 2, "z": 0},
            "show_0": [{"body": {"fName": "man", "unitIndex": 1}, "partNum": 1, "part0": {"fName": "arc", "unitIndex": 1},
                "extras": {"bodyOffset": {"x": 1, "y": 0, "z": 0}, "effectBottomDis": 9}}],
            "show_180": [{}, {"body": {"fName": "man", "unitIndex": 12, "scaleX": 1}}, {"body": {"fName": "man", "unitIndex": 5}}]}},
        "grain": {"wave": {"angleList": [180], "part0Offset_180": {"x": 0, "y": 0, "z": 5},
            "show_180": [{"partNum": 1, "part0": {"fName": "arc", "unitIndex": 1}, "extras": {"part0Offset": {"x": 1, "y": 0, "z": 0}}}]}},
        "action": {"ready": {"actNum": 1, "act0": {"baseKey": "stand"}}, "dodge": {"actNum": 1, "act0": {"baseKey": "stand"}}, "odd": {}}})");
}

Value at(Value data, const std::string& path)
{
    // Keys are separated by blanks, and an empty path returns the data itself. The result refers
    // to the same record, so set() on it changes the data that was passed in.
    std::istringstream steps(path);
    for (std::string step; steps >> step;)
        data = data[step];
    return data;
}

/** Each path with its JSON; empty for a value that must be absent. */
void expectFields(const Value& data, const std::vector<std::pair<std::string, std::string>>& fields)
{
    for (const auto& [path, json] : fields)
        EXPECT_EQ(at(data, path).isAbsent() ? "" : writeJson(at(data, path)), json) << path;
}

TEST(RoleData, arePreparedSoThatEachFrameHoldsAll)
{
    const auto data = stored();
    // A unit with scaleX -1 mirrors what belongs to its frame: effectCoord x turns from 20 to -20,
    // and the rectangle from -30 to 50 becomes one from -50 to 30. A unit that is not listed gets
    // its texture key but no defaults.
    RoleData::fighterDataInit(data);
    // Offsets add up: (1, 0, 0) of the frame, (0, 2, 0) of the angle and (0, 0, 3) of the record
    // make (1, 2, 3), and the angle's own entry disappears. For other values the closer level
    // wins, so the frame's effectBottomDis 9 beats the common 100, and part0 takes x 5 from its
    // unit instead of 48.
    expectFields(data["baseAct"]["stand"],
        {
            { "angleList", "[0,180]" },
            { "bodyOffset_0", "" },
            { "show_0 0 body",
                R"({"textureKey":"man/man1","baseCoord":{"x":48,"y":0,"z":-96},"scaleX":1,"scaleY":1,"rotation":0,"alpha":1})" },
            { "show_0 0 extras bodyOffset", R"({"x":1,"y":2,"z":3})" },
            { "show_0 0 extras part0Offset", R"({"x":0,"y":0,"z":0})" },
            { "show_0 0 extras effectCoord x", "20" },
            { "show_0 0 extras effectBottomDis", "9" },
            { "show_0 0 part0 baseCoord x", "5" },
            { "show_180 0 partNum", "0" },
            { "show_180 0 extras bodyOffset", R"({"x":0,"y":0,"z":3})" },
            { "show_180 0 extras bodyRect", "" },
            { "show_180 1 body textureKey", R"("man/man12")" },
            { "show_180 1 body scaleX", "-1" }, // the unit wins
            { "show_180 1 extras effectCoord x", "-20" },
            { "show_180 1 extras bodyRect", R"({"x":-50,"y":-95,"width":80,"height":95})" },
            { "show_180 1 extras effectAreaDis", "7" },
            { "show_180 2 body", R"({"fName":"man","unitIndex":5,"textureKey":"man/man5"})" },
        });
    // Grains add the offsets of frame and angle too, (1, 0, 0) and (0, 0, 5), but their parts get
    // no alpha. The dodge gains no extras, since the record already has version 1.2.
    expectFields(data,
        {
            { "grain wave show_180 0 extras part0Offset", R"({"x":1,"y":0,"z":5})" },
            { "grain wave show_180 0 part0 scaleY", "1" },
            { "grain wave show_180 0 part0 alpha", "" },
            { "grain wave part0Offset_180", "" },
            { "action dodge act0 extras", "" },
        });
    EXPECT_EQ(data.size(), 5u) << "the actions, their names, the named values and the two kinds of animations stay";
}

TEST(RoleData, ofTheFirstVersionGetPlacesEndsAndTheSoundOfADodge)
{
    const auto data = stored();
    data.set("ver", "1.00");
    data.erase("actionName");
    // An old part gets an angle, a place and an end, together with the table entries that its new
    // names angle0 and coord0 refer to. odd has no parts and passes unchanged.
    expectFields(RoleData::getNewVerFighterData(data),
        {
            { "ver", R"("1.2")" },
            { "actionName", "{}" },
            { "action ready act0",
                R"({"baseKey":"stand","angle":"angle0","actCoord":"coord0","gotoNext":{"type":1}})" },
            { "action dodge nextAction", R"("dodge")" },
            { "action odd", "{}" },
            { "reKeyData coord", R"({"coord0":{"type":1}})" },
            { "reKeyData angle", R"({"angle0":{"type":0}})" },
            { "reKeyData sound", R"({"sound0":{"type":0,"className":"sou_dodge"}})" },
            { "action dodge act0 extras", R"([{"delay":"time0","type":2,"key":"sound0"}])" },
        });
}

TEST(RoleData, nameTheSoundOfADodgeAfterWhatIsThere)
{
    // A new entry takes the first free number, so after sound0 and sound1 comes sound2. An
    // existing time0 is used again if it holds 0, while 5 leads to time1. An extra of type 2, even
    // written as text, means that nothing is added.
    const struct {
        const char* tables;
        const char* extras;
        const char* expected;
    } cases[] {
        { R"({"sound":{"sound0":{},"sound1":{}},"time":{"time0":5}})", "[]",
            R"([{"delay":"time1","type":2,"key":"sound2"}])" },
        { R"({"time":{"time0":0}})", "0", R"([{"delay":"time0","type":2,"key":"sound0"}])" },
        { "{}", R"([{"type":"2"}])", R"([{"type":"2"}])" },
    };
    for (const auto& [tables, extras, expected] : cases) {
        const auto data = stored();
        data.set("ver", "1.1");
        data.set("reKeyData", readJson(tables));
        at(data, "action dodge act0").set("extras", readJson(extras));
        expectFields(RoleData::getNewVerFighterData(data), { { "action dodge act0 extras", expected } });
    }
}

class FighterFiles : public EngineTest {
protected:
    /** Whether a role can be created from the data. Either way, the waiting callback must be called. */
    bool plays(const Value& data)
    {
        struct Waiter final : Object {
            void onAnswer() { isAnswered = true; }
            bool isAnswered = false;
        };
        // A new name for each call keeps a fighter that was loaded earlier from answering for this
        // one.
        const auto name = "fighter" + std::to_string(++files);
        sandbox::Atlas atlas;
        atlas.add("man/man1", make<Picture>(8, 8));
        sandbox::ResourceFile file;
        file.addData("fighterData", data);
        atlas.addTo(file);
        application.write("res/player/fighter/" + name + "/fighter.kmf", file.bytes());
        const auto waiter = make<Waiter>();
        engine.prepareResourceList({ name }, handler(waiter.get(), &Waiter::onAnswer));
        // The role is asked for right after the request, before any frame has run, so whether it
        // comes into being shows in the frames that follow.
        engine.createRole(name, name);
        frames(4);
        EXPECT_TRUE(waiter->isAnswered);
        return bool(engine.getRole(name));
    }

    int files = 0;
};

TEST_F(FighterFiles, thatCannotBePreparedGiveNoRole)
{
    // The undamaged record has to play, or the refusals below would prove nothing.
    EXPECT_TRUE(plays(stored()));
    // Each case changes one value of a fresh record: an unknown or empty version, a list that is
    // gone, a wrong type, or a count that does not match, such as partNum 2 with one part stored.
    const std::tuple<const char*, const char*, Value> damages[] {
        { "", "ver", "2.0" },
        { "", "ver", nullptr },
        { "", "action", 5 },
        { "", "man_UnitList", nullptr },
        { "baseAct stand", "show_180", nullptr },
        { "baseAct stand", "show_0", list({ 3 }) },
        { "baseAct stand show_0 0", "partNum", 1e12 },
        { "grain wave show_180 0", "partNum", 2 },
    };
    for (const auto& [path, key, value] : damages) {
        const auto data = stored();
        at(data, path).set(key, value);
        EXPECT_FALSE(plays(data)) << key;
    }
    EXPECT_FALSE(plays("no record"));
}

TEST_F(FighterFiles, thatWouldGrowWithoutEndGiveNoRole)
{
    // These records multiply when they are completed: 5000 frames of 1000 parts are 5 million
    // parts, 5000 angles each lead to 1000 bodies, and a unit with over 1000 fields would be
    // copied into 1000 bodies.
    const auto frame = record({ { "partNum", 1000 } });
    const auto frames = list(std::vector(5000, frame));
    const auto angles = list(std::vector(5000, Value(0)));
    const auto wide = stored()["man_UnitList"][0];
    for (int i = 0; i < 1000; ++i)
        wide.set(std::to_string(i), i);
    const auto body = readJson(R"({"body": {"fName": "man", "unitIndex": 1}})");
    const auto bodies = list();
    for (int i = 0; i < 1000; ++i)
        bodies.push(copy(body));
    const std::tuple<const char*, const char*, Value> damages[] {
        { "baseAct stand", "show_0", frames },
        { "grain wave", "show_180", frames },
        { "baseAct stand", "angleList", angles },
        { "", "man_UnitList", list({ wide }) },
    };
    for (const auto& [path, key, value] : damages) {
        const auto data = stored();
        // The many bodies go in first, because the first case then replaces them with its own
        // frames.
        at(data, "baseAct stand").set("show_0", bodies);
        at(data, path).set(key, value);
        // The limit matters as much as the refusal: the size has to be noticed before the work is
        // done.
        EXPECT_LT(secondsFor([&] { EXPECT_FALSE(plays(data)) << key; }), 4);
    }
}

TEST(RoleData, showTheNearestOfTheirAngles)
{
    // Distances go round the circle: -100 is the same as 260, which is 80 from 180 but 100 from 0.
    // At equal distance, as for 90 and -90, the first angle of the list wins. 900 is two full
    // turns and 180.
    for (const auto& [angle, nearest] : { std::pair(350, 0), { 90, 0 }, { -100, 180 }, { -90, 0 }, { 900, 180 } })
        EXPECT_EQ(RoleData::getNearestAngle(angle, list({ 0, 180 })), nearest) << angle;
    EXPECT_EQ(RoleData::getNearestAngle(170, list()), 0);
}

TEST(FighterGeometry, anglesLieOnTheGroundOrUpright)
{
    // Type 1 measures on the ground from x and y, type 0 upright from x and z, where a positive z
    // gives 270 and a positive y on its own changes nothing. Type 2 gives 0 here.
    const std::tuple<int, Coord, double> cases[] { { 1, { 10, 0, 9 }, 0 }, { 1, { 0, 10 }, 90 }, { 1, { -10 }, 180 },
        { 1, { 0, -10 }, 270 }, { 1, { 10, -10 }, 315 }, { 0, { 0, 0, 10 }, 270 }, { 0, { 0, 0, -10 }, 90 },
        { 0, { 0, 10 }, 0 }, { 2, { 0, 10, 10 }, 0 } };
    for (const auto& [type, end, angle] : cases)
        EXPECT_DOUBLE_EQ(AngleClass::getAngle(type, {}, end), angle);
}

TEST(FighterGeometry, movesStopAtTheirEndOnlyWhenAllAxesChange)
{
    // Type 0 moves by speed, type 1 by a number of steps. At speed 10 a way of 25 takes 3 steps
    // and ends at 30, because y and z stay the same. (6, 6, 3) is 9 long, takes 3 steps at speed 4
    // and ends exactly. Speed 0 or a move to its own start takes no steps, and a step count of 0
    // is treated as 1.
    const std::tuple<MoveInfo, int, Coord> cases[] {
        { { 0, {}, { 25 }, 10 }, 3, { 30 } },
        { { 0, {}, { 6, 6, 3 }, 4 }, 3, { 6, 6, 3 } },
        { { 0, { 1 }, { 9 }, 0 }, 0, { 1 } },
        { { 0, { 1 }, { 1 }, 5 }, 0, { 1 } },
        { { 1, {}, { 30 }, 0, 3 }, 3, { 30 } },
        { { 1, {}, { 30 }, 0, 0 }, 1, { 30 } },
    };
    MoveClass mover;
    for (const auto& [move, steps, last] : cases) {
        // One mover serves for the cases in turn. Before overWriteParam(), and again after
        // Release(), it has no coordinate to give.
        EXPECT_FALSE(mover.getDelayCoord(0));
        mover.overWriteParam(move);
        EXPECT_EQ(mover.getReachTargetDelay(), steps);
        EXPECT_TRUE(mover.getDelayCoord(steps) == last) << steps;
        EXPECT_EQ(mover.caseReachTargetCoord(), last == move.endCoord);
        mover.Release();
    }
}

}
}
