/*
 * Runs the battle player frame by frame with small made-up fighters and checks its timing,
 * formulas, particles, file reading, actions and rounds. Descriptions are written as short JSON,
 * expanded by describe, packed with an atlas and a texture by fileOf, and then either delivered to
 * the place the player loads from or pushed into its data classes directly. The helpers play
 * rounds and sample the player after each frame; callbacks leave words in the director's log,
 * which heard returns and empties. Frames are told apart by the width of their picture.
 */
#include "BattlePlayerTest.h"
#include "Mutation.h"
#include "battle/player/action/moveAction.h"
#include "battle/player/data/DataClassList.h"
#include "battle/player/data/SceneData.h"
#include "battle/player/simpleCalc.h"
#include "battle/player/view/gpuViewer.h"
#include "duel/BattleFiles.h"
#include "runtime/data/Json.h"
#include "runtime/display/PictureFile.h"
#include "runtime/gpu/Gtex.h"
#include "support/ApplicationFolder.h"
#include "support/TestPeer.h"
#include "support/Waiting.h"

using namespace game;
using sandbox::dataRecord;
using sandbox::packedFiles;

namespace {

// The three pictures are 1, 2 and 3 wide, so the drawn width names the frame. The second one also
// has a trimmed border, to show what becomes of its offset.
constexpr const char* atlas = R"(<a><SubTexture name="f/f1" x="0" y="0" width="1" height="4"/>
    <SubTexture name="f/f2" x="1" y="0" width="2" height="4" frameX="-3" frameY="-4" frameWidth="50" frameHeight="60"/>
    <SubTexture name="f/f3" x="3" y="0" width="3" height="4"/></a>)";

std::string gtex() { return gpu::writeGtex(Picture(8, 4, true, 0xFF804020)); }

/** Actions are written short: "zones" serve both angles, and a zone without an "actList" draws its "f", or frame 1. */
Value describe(const std::string& actionsJson = "{}")
{
    const auto actions = readJson(actionsJson);
    EXPECT_TRUE(actions) << actionsJson;
    // An action that ends goes on to ready, so each fighter needs one. This one loops on its
    // single zone and draws frame 1.
    if (!actions["ready"])
        actions.set("ready", readJson(R"({"zones":[{"next":{"type":"set","zone":0}}]})"));
    for (const auto& [name, action] : actions.fields()) {
        for (const auto& zone : action["zones"].items()) {
            zone.set(
                "actList", zone["actList"].otherwise(list({ record({ { "rectIndex", zone["f"].otherwise(1) } }) })));
            // The mark is only a short form. It makes the zone hand over to ready, which happens
            // before the zone itself is drawn.
            if (zone["last"])
                zone.set("next", record({ { "type", "gotoNext" }, { "actName", "ready" } }));
        }
        const auto key = name.toText();
        // The player fills in zones in place, and values share their contents, so the second angle
        // gets a copy. With one shared list, preparing one angle would change the other too.
        action.set("listByAngle", record({ { key + "_0", action["zones"] }, { key + "_180", copy(action["zones"]) } }));
        action.erase("zones");
    }
    // The first frame has no index and takes 1 from its position. Frame -2 is the mirror image of
    // frame 2. A frame without a base point gets the middle of the fighter's lower edge, here 20
    // and 90.
    const auto description = readJson(R"({"mainBmdList":["bmd_fighter"], "bmdResfileList":["f"],
        "fighterWidth":40, "fighterHeight":90, "effectPos":{"x":20,"y":-50},
        "bmd_fighter_rectList":[{}, {"index":2,"scaleX":2,"basePoint":{"x":1,"y":3}}, {"index":3}, {"index":-2}]})");
    description.set("actionData", actions);
    return description;
}

// The description and the atlas are added to the given files, so a caller chooses the texture
// alone. The atlas starts with a byte order mark, which the reader has to skip.
std::string fileOf(const Value& description, std::vector<sandbox::PackedFile> files = { { "fighter.gtex", gtex() } })
{
    files.push_back({ "json.dat", dataRecord("JSONData", description) });
    files.push_back({ "fighter.xml", std::string("\xEF\xBB\xBF") + atlas, true });
    return packedFiles(files);
}

/** Puts absurd values into some of the fields. */
void spoil(const Value& data, Random& random)
{
    const Value absurd[] { nullptr, -1, 0, 1e300, -2147483648.0, NAN, "a", "ready", true, list(), record() };
    for (const auto& [name, value] : data.fields()) {
        // About one field in fifty is replaced; the others are searched further down. The change
        // is made in the given value itself, so a caller who needs the sound description must pack
        // it before.
        if (random.below(50) == 0)
            data.set(name, absurd[random.below(std::size(absurd))]);
        else
            spoil(value, random);
    }
}

// The attack strikes twice, in its second and seventh zone. The enemy's hit lasts three zones, so
// it is over before the second strike begins another one.
constexpr const char* duellist = R"({
    "attack": {"zones":[{}, {"node":["hit"]}, {}, {}, {}, {}, {"node":["hit_finish"]}, {"last":1}]},
    "hit": {"zones":[{}, {}, {"node":["end"], "last":1}]},
    "die": {"zones":[{}, {"locked":true}]}})";

// The attack is a chain of three parts: run to the target at 120 a frame, strike there, and return
// in an arc. The first and last parts end when their point is reached, the strike when its zones
// are over.
constexpr const char* charger = R"({
    "run": {"zones":[{"f":2}, {"f":3, "next":{"type":"set","zone":0}}]},
    "strike": {"zones":[{}, {"node":["hit_finish"]}]},
    "attack": {"type":"combine", "preDo":["setTargetPoint[targetXY]"], "doFirst":"a", "parNum":3, "nextAction":"ready",
        "attackInfo":{"type":"normal","areaType":"pos","damageDis":40},
        "a": {"key":"run", "angle":{"type":"referAngle"}, "nextAction":"b",
            "gotoNext":{"type":"everyZone","term":"reachTarget"},
            "moveInfo":{"moveType":"straightLine","type":"staticSpeed","speed":120,
                "sp":{"type":"referPoint","refer":"nowXY"}, "ep":{"type":"referPoint","refer":"targetXY"}}},
        "b": {"key":"strike", "nextAction":"c"},
        "c": {"key":"run", "gotoNext":{"type":"everyZone","term":"reachTarget"},
            "moveInfo":{"moveType":"parabola","type":"staticLife","life":4,"maxHeight":70,
                "sp":{"type":"referPoint","refer":"nowXY"}, "ep":{"type":"referPoint","refer":"standXY"}}}}})";

class BattlePlayers : public BattlePlayerTest {
protected:
    void deliver(const std::string& name, const std::string& file) { files.write(director->getResURL(name), file); }
    void push(const std::string& name, const std::string& file)
    {
        // The word is noted when the class is ready, so the log shows the order in which the files
        // were finished.
        player->dataClasses().dataClassPush(name, make<ByteArray>(file), noting(name));
    }
    template <class Class = FighterData> Ref<Class> dataOf(const std::string& name)
    {
        return player->dataClasses().getDataClass<Class>(name);
    }

    /** Two fighters of one class, L and R. */
    void enter(const std::string& actions)
    {
        deliver("fighterg1", fileOf(describe(actions)));
        ASSERT_GE(play({ { { "L", "ready", When::NOW, "fighterg1" }, { "R", "ready", When::NOW, "fighterg1" } } }), 0);
        ASSERT_EQ(dataOf("fighterg1")->fault(), "");
        heard();
    }
    static Round alone(const char* motion) { return { { "L", motion, When::NOW, "", { .target = { "R" } } } }; }

    /** The body of the fighter in front. */
    const gpu::Image& body()
    {
        // The last child is drawn on top. Casting to a reference throws when the tree is built
        // differently, so a change there ends the test with an error instead of reading a wrong
        // object.
        const auto& front = dynamic_cast<gpu::Sprite&>(*player->view()->getFighterSpr()->children().back());
        return dynamic_cast<gpu::Image&>(*front.children().back());
    }
    /** The frames that L shows, identified by their widths. */
    std::string framesOf(const char* motion)
    {
        std::string shown;
        player->playRound({ alone(Motion::READY) }); // this brings the fighter to the front
        // A frame in which nothing is drawn adds 0, and an action that takes no frame gives an
        // empty string.
        play({ alone(motion) }, [&] { shown += Value(body().texture ? body().size.x : 0).toText(); });
        return shown;
    }

    GrainRecord grain(GrainRecord record, int pictures = 1)
    {
        record.auto_.emplace();
        // The pictures are 1, 2, 3 and so on wide, so the width of a particle tells which one it
        // shows.
        for (int width = 1; width <= pictures; ++width)
            record.auto_->push_back({ make<gpu::Texture>(Picture(width, 1)) });
        record.gSpr = player->getGpuGrainSpr();
        return record;
    }
    const std::vector<Ref<gpu::Node>>& grains() { return player->getGpuGrainSpr()->children(); }

    ApplicationFolder files;
};

// Frames.

TEST_F(BattlePlayers, callsComeOnTheirFrameEvenWhenOneThrows)
{
    player->createDelayFun(2, noting("third"));
    player->createDelayFun(0, running([] { throw Error("on purpose"); }));
    // Negative delays count as 0, and calls due on the same frame come in the order of their
    // creation. The one that throws must not take the others with it.
    for (int i = 0; i < 120; ++i)
        player->createDelayFun(-5, noting(""));
    player->createDelayFun(0, noting("first"));
    player->registFrameRateFun(noting("tick"));
    // This is the same handler with another word, so it is taken for a repetition and not added.
    // For the same reason the removal below works with an empty word.
    player->registFrameRateFun(noting("again"));
    frames(3);
    EXPECT_EQ(heard(), std::string(120, ' ') + "first tick tick third tick ");

    player->deleteFrameRateFun(noting(""));
    // The release happens in the middle of a frame's calls, and the next call, due on the same
    // frame, must no longer come.
    player->createDelayFun(0, running([&] { player->Release(); }));
    player->createDelayFun(0, noting("too late"));
    frames(2);
    EXPECT_EQ(heard(), "");
}

TEST_F(BattlePlayers, shakesForFifteenFramesWithoutBlackEdges)
{
    player->setScene("scene1", 960, 640, {}, {});
    frames(5);
    const auto& view = *player->view();
    const auto& scene = *view.childAt(0);
    player->startShake();
    // Fifteen offsets and then the place of rest. While it shakes, the scene is enlarged by twice
    // the offset: at -4, -3 it spans from -8, -6 with 968 x 646, so it still reaches the edges at
    // 960 and 640.
    for (const auto& [x, y] : std::vector<Point> { { -4, -3 }, { -4, -3 }, { 4, -3 }, { 4, 3 }, { -4, 3 }, { -4, 3 },
             { 4, -3 }, { 4, -3 }, { -4, -3 }, { -4, 3 }, { 4, 3 }, { 4, 3 }, { -4, -3 }, { -4, -3 }, { 4, -3 }, {} }) {
        frames(1);
        EXPECT_EQ((Point { view.x, view.y }), (Point { x, y }));
        const auto shown = scene.placement().then(view.placement()).apply(scene.bounds());
        EXPECT_EQ(
            shown, (Rectangle { x - std::abs(x), y - std::abs(y), 960 + 2 * std::abs(x), 640 + 2 * std::abs(y) }));
    }
}

TEST_F(BattlePlayers, releasesDataDownToADepth)
{
    const auto inner = list({ 1 }), spared = list({ 1 }), outer = list({ inner });
    // At depth 0 the list is emptied but the list inside it keeps its 1.
    player->releaseData(outer, 0);
    EXPECT_EQ(writeJson(list({ outer, inner })), "[[],[1]]");
    const auto map = record({ { "0", spared }, { "a", inner } });
    player->releaseData(map);
    // The default depth reaches the inner values as well. The entry under 0 is cleared like the
    // other, but its contents are left alone.
    EXPECT_EQ(writeJson(list({ map, spared, inner })), R"([{"0":null,"a":null},[1],[]])");
}

// Formulas and moves.

TEST(BattleFormulas, calculate)
{
    // Operators of equal rank work from left to right, so 8/4/2 is 1. Nothing at all and
    // unbalanced brackets give 0.
    for (const auto& [text, value] : std::vector<std::pair<const char*, double>> { { "2+3*4", 14 }, { "(2 + 3)*4", 20 },
             { "8/4/2", 1 }, { "5-3-1", 1 }, { "", 0 }, { "1/0", INFINITY }, { "(1+2", 0 }, { "1+2)", 0 } })
        EXPECT_EQ(BattlePlayer::calc(text), value) << text;
    // A minus has to stand between two numbers. A leading one gives no number, even where the sum
    // would make sense.
    for (const auto* text : { "-3", "2*-3", "-3+5", "2+a" })
        EXPECT_TRUE(std::isnan(BattlePlayer::calc(text))) << text;
}

TEST(BattleFormulas, decideTerms)
{
    ActionContext context;
    context.curActData = readJson(R"({"zero":0, "three":3, "half":0.5, "word":"b", "a":{"b":0,"c":null}})");
    context.standXY = simpleCalc::toValue(context.nowXY = { 3, 4 });
    // A whole number is compared with the whole part of the text, so 3 equals 3.9, while 0.5 stays
    // different from 0.9. Words are compared as text. A missing value fails its comparison, and 0
    // exists where null does not. AND binds more tightly than OR, as the last two terms show: the
    // brackets turn the result round.
    for (const auto& [term, holds] : std::vector<std::pair<std::string, bool>> {
             { "compare:actTypeData[zero]:<:3", true },
             { "compare:actTypeData[zero]:<:3 AND reachTarget", false },
             { "compare:actTypeData[zero]:==:abc AND compare:actTypeData[zero]:!=:abc", true },
             { "compare:actTypeData[three]:==:3.9", true },
             { "compare:actTypeData[half]:==:0.9", false },
             { "compare:actTypeData[word]:>=:ab", true },
             { "compare:actTypeData[none]:<=:5", false },
             { "compare:nowXY:==:standXY", true },
             { "exist:actTypeData[a,b]", true },
             { "exist:actTypeData[a,c] OR exist:actTypeData[x,y]", false },
             { "exist:nowXY OR exist:nowXY AND nonsense", true },
             { "(exist:nowXY OR exist:nowXY) AND nonsense", false },
         })
        EXPECT_EQ(context.termPermit(record({ { "term", term } })), holds) << term;
}

TEST(BattleFormulas, movesEndExactlyOnTheirPoint)
{
    const auto way = [](moveAction& motion) {
        std::vector<Point> points;
        // The limit ends the loop when a motion never arrives, so the test fails instead of
        // hanging.
        while (!motion.reachTarget() && points.size() < 99) {
            motion.move();
            points.push_back(motion.getCurPos());
        }
        return points;
    };
    linearMotion line;
    line.overWriteParam("staticSpeed", 20, {}, { 50, 0 });
    // The last step is cut from 20 to 10 so that it ends on the point. The same object is then
    // used for another move, which must start afresh.
    EXPECT_EQ(way(line), (std::vector<Point> { { 20, 0 }, { 40, 0 }, { 50, 0 } }));
    line.overWriteParam("staticLife", 0, {}, { 50, 7 });
    EXPECT_EQ(way(line).back(), (Point { 50, 7 }));
    parabolaMotion arc;
    arc.overWriteParam("staticLife", 11, { 0, 300 }, { 100, 300 });
    // Eleven frames make ten steps, as the first one still shows the start. The sixth point is
    // therefore halfway, at the top of the arc, 80 above the line when no height is given.
    EXPECT_EQ(way(arc)[5], (Point { 50, 220 }));
    arc.overWriteParam("staticLife", 8, { 571.3, 540 }, { 300, 540 }, 77);
    EXPECT_EQ(way(arc).back(), (Point { 300, 540 }));
}

// Particles.

TEST_F(BattlePlayers, aParticleWaitsFliesAndEnds)
{
    player->createGrain(grain({ .tag = "g",
                                  .type = Grain::MOVE_TO_POINT,
                                  .delay = 2,
                                  .endPoint = Point { 0, 12 },
                                  .speed = 5,
                                  .maxLife = 4,
                                  .alphaList = { 1, 0.5 },
                                  .scaleSpeed = { 1, 0 } },
        3));
    const auto seen = list();
    for (int frame = 0; frame < 7; ++frame) {
        frames(1);
        const auto* shown = grains().empty() ? nullptr : grains()[0].get();
        seen.push(shown ? list({ shown->bounds().width, shown->y, shown->alpha, shown->scaleX }) : list());
    }
    // The entries are picture width, height on the way, alpha and scale. A delay of 2 leaves the
    // first frame empty. The pictures go round as 1, 2, 3, 1, 2, the way stops at 12 instead of
    // 15, and the scale grows by 1 a frame. On the seventh frame the particle is gone.
    EXPECT_EQ(writeJson(seen), "[[],[1,0,1,1],[2,5,1,2],[3,10,0.5,3],[1,12,1,4],[2,12,0.5,5],[]]");
    EXPECT_FALSE(player->getGrainByTag("g")->active());
}

TEST_F(BattlePlayers, particlesLieByLevelAndAreTwoHundredAtMost)
{
    player->createGrain(grain({ .level = 9, .startPoint = { 7, 0 }, .maxLife = 1 }));
    for (int i = 0; i < 220; ++i)
        player->createGrain(grain({ .type = Grain::MOVE_TO_POINT, .endPoint = Point(), .speed = 3, .maxLife = 1 }));
    frames(1);
    ASSERT_EQ(grains().size(), 200);
    // The particle of level 9 was created first but lies in front of the others. It counts towards
    // the limit, so 21 of the 221 are not shown.
    EXPECT_EQ(grains().back()->x, 7);
    EXPECT_EQ(grains().front()->x, 0); // it has no destination
}

// Files.

TEST_F(BattlePlayers, readsAFighterInEachFormOfItsTexture)
{
    push("gtex", fileOf(describe(), { { "fighter.png", "ignored" }, { "fighter.gtex", gtex(), true } }));
    push("png", fileOf(describe(), { { "fighter.png", writePng(Picture(8, 4)) } }));
    push("masked", fileOf(describe(), { { "fighter_pic.gtex", gtex() }, { "fighter_mask.gtex", gtex() } }));
    push("released", fileOf(describe(), { { "fighter.png", writePng(Picture(8, 4)) } }));
    player->dataClasses().releaseDataClass("released");
    // A fighter with its own texture format is ready within the call, and that texture is
    // preferred to a PNG beside it. The PNG and the masked one finish in later frames, one after
    // the other. The released one is never announced.
    EXPECT_EQ(heard(), "gtex ");
    frames(20);
    EXPECT_EQ(heard(), "png ");
    frames(1);
    EXPECT_EQ(heard(), "masked ");
    for (const auto* name : { "gtex", "png", "masked" }) {
        const auto data = dataOf(name);
        ASSERT_EQ(data->fault(), "");
        EXPECT_EQ(data->getResSmallUnit("bmd_fighter", 1)->basePoint, (Point { 20, 90 }));
        const auto mirror = data->getResSmallUnit("bmd_fighter", -2);
        // The mirror image shares the texture of frame 2 and just turns its scale negative. Of the
        // trimmed border the offset is kept, while width and height become 0.
        EXPECT_EQ(mirror->scaleX, -2);
        EXPECT_EQ(mirror->texture, data->getResSmallUnit("bmd_fighter", 2)->texture);
        EXPECT_EQ(mirror->texture->frame, (Rectangle { -3, -4, 0, 0 }));
    }
}

TEST_F(BattlePlayers, preparesZonesAndNamesMotions)
{
    const auto description = describe(R"({
        "slash": {"type":"attack", "zones":[{}, {"locked":true, "hideShadow":true, "actList":[{"type":"setShadow"}]}]},
        "stab": {"type":"attack", "zones":[{}]}})");
    description.set("super_combo", list({ "stab", "slash" }));
    push("f", fileOf(description));
    const auto data = dataOf("f");
    // A type of action stands for the first action that has it, a list of names for its first
    // entry, and an unknown name for itself. The three answers are joined here.
    EXPECT_EQ(
        data->getMotionName("attack") + data->getMotionName("super_combo") + data->getMotionName("x"), "slashstabx");
    const auto zones = data->getActionData()["slash"]["listByAngle"]["slash_0"];
    // The first zone gets what it left out: the step to the next zone, a shadow, and the fighter's
    // effect position. The second is locked and so gets no next zone, and hiding the shadow
    // removes even the shadow it asked for.
    EXPECT_EQ(writeJson(list({ zones[0]["next"], zones[0]["actList"][1], zones[0]["effectPos"] })),
        R"([{"type":"offset","zone":1},{"resName":"normal_shadowBmd","type":"setShadow"},{"x":20,"y":-50}])");
    EXPECT_EQ(writeJson(list({ zones[1].has("next"), zones[1]["actList"], zones[1]["effectRect"] })),
        R"([false,[],{"x":-1,"y":-1,"width":2,"height":2}])");
}

TEST_F(BattlePlayers, aFaultyFighterHasAStandInThatFightsToTheEnd)
{
    const auto with = [](const char* key, const Value& value) {
        const auto description = describe();
        description.set(key, value);
        return fileOf(description);
    };
    // Shared frames and zones take two bytes each.
    const auto manyZones = describe();
    manyZones["actionData"]["ready"]["listByAngle"].set(
        "ready_0", list(std::vector(60000, record({ { "actList", list() } }))));
    // The case without a file must come first. Nothing is written for it, and in any later place
    // it would find the file of the case before.
    for (const auto& [file, fault] : std::vector<std::pair<std::string, std::string>> {
             { "", "null data" },
             { fileOf(describe()) + "x", "File size do not match " },
             { fileOf(describe(), { { "fighter_pic.gtex", gtex() } }), "missing Key : fighter_mask.gtex" },
             { fileOf(describe(), { { "fighter.png", "no picture" } }), "the picture can't be read" },
             { with("mainBmdList", nullptr), "missing Key : mainBmdList" },
             { with("bmd_fighter_rectList", readJson(R"([{"index":-1},{}])")), "can't find obj which index is 1" },
             { fileOf(describe(R"({"hit":{"zones":[{"f":7}]}})")), "can't find small unit index = 7" },
             { with("bmd_fighter_rectList", list(std::vector(30000, record()))), "too many frames" },
             { with("shadow", list(std::vector(1000, Value(1)))), "the shadow is too large" },
             { fileOf(manyZones), "the actions are too large" },
         }) {
        if (!file.empty())
            deliver("fighterg2", file);
        EXPECT_GT(play({ { { "L", "come_in", When::NOW, "fighterg2" }, { "R", "come_in", When::NOW, "fighterg2" } },
                      exchange("L", "super_combo", "R", "hit", true) }),
            15);
        EXPECT_EQ(dataOf("fighterg2")->fault(), fault);
        EXPECT_EQ(fighter("R")->getNowActName(), "die");
        // When both fighters have left, their class is dropped, so the next case can load other
        // contents under the same name.
        play({ { { "L", "go_out" } }, { { "R", "go_out" } } });
        EXPECT_FALSE(dataOf("fighterg2")); // it is no longer in use
    }
}

TEST_F(BattlePlayers, noDamageHoldsUpARound)
{
    Log::named("battle").level = Log::Level::off;
    const auto fight = [&](const std::string& file) {
        push("f", file);
        const auto round = exchange("L", "attack", "R", "hit", true);
        // The round has to end whatever the file contains. A failed assertion leaves this function
        // at once, without the release and the new start below.
        ASSERT_GE(play({ { { "L", "ready", When::NOW, "f" }, { "R", "ready", When::NOW, "f" } }, round }), 0);
        player->Release();
        player->Init(*director, app.stage, 960, 640);
    };
    for (int round = 0; round < 120; ++round) {
        const auto description = describe(round % 2 ? duellist : charger);
        // The sound description is packed before it is spoiled, because spoiling changes it in
        // place. First the bytes of the file are damaged, then the values inside an intact file.
        fight(damaged({ fileOf(description) }, app.random));
        spoil(description, app.random);
        fight(fileOf(description));
    }
    // The level belongs to the shared log, so later tests would stay silent without this.
    Log::named("battle").level = Log::Level::info;
}

TEST_F(BattlePlayers, readsASceneRecordByRecordOrStandsAPlainOneIn)
{
    const auto sound = dataRecord("a", make<ByteArray>(writePng(Picture(2, 2))), "Bitmap") + dataRecord("b", 1)
        + dataRecord("sceneData", record({ { "standY", 480 } }));
    for (const auto* name : { "scene1", "scene2", "scene3" })
        files.write(director->getSceneRoot(name) + "sceneBack.kiv", gtex());
    // The first scene is sound, the second is cut short by two bytes, the third has a record of
    // unknown type, the fourth lacks its picture and the fifth has no file. The faulty ones get
    // the plain scene, whose fighters stand at 540 instead of 480.
    deliver("scene1", sound);
    deliver("scene2", sound.substr(0, sound.size() - 2));
    deliver("scene3", dataRecord("a", 1, "Other"));
    deliver("scene4", sound); // without its picture
    for (const auto& [name, standY] :
        { std::pair("scene1", 480), { "scene2", 540 }, { "scene3", 540 }, { "scene4", 540 }, { "scene5", 540 } }) {
        player->setScene(name, 960, 640, {}, handler(director.get(), &Director::onScene));
        frames(2);
        EXPECT_FALSE(standY == 480 && !director->heard.empty()) << "three records take 120 ms";
        frames(3);
        EXPECT_EQ(heard(), "scene ") << name;
        EXPECT_EQ(director->standY, standY) << name;
        EXPECT_EQ(player->view()->childAt(0)->bounds(), (Rectangle { 0, 0, 960, 640 }));
    }
}

TEST_F(BattlePlayers, aLoadThatHasBegunWaitsAndAllEndWithTheDuel)
{
    app.outside.patience = 0;
    TestPeer peer;
    player->LoadText("http://127.0.0.1:" + std::to_string(peer.port()) + "/a",
        { handler(director.get(), &Director::note, "done"), handler(director.get(), &Director::note, "failed"),
            handler(director.get(), &Director::note, "progress") });
    ASSERT_TRUE(comes([&] { return app.outside.isExpecting(); }));
    app.outside.poll(10);
    peer.accept();
    // Five of ten promised bytes arrive, so the load has begun but can't end. Even with no
    // patience at all and after a long wait it must not be reported as failed.
    peer.send("HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\n12345");
    ASSERT_TRUE(comes([&] { return !director->heard.empty(); }));
    app.step(30000);
    EXPECT_EQ(heard().find("failed"), std::string::npos);

    files.write("a", "a");
    player->LoadResourceList({ player->createUrlLoader("a"), player->createUrlLoader("a") },
        handler(director.get(), &Director::note, "list"));
    // The release drops the half-finished text and the list of files together. No callback may
    // come afterwards, and nothing may be left waiting.
    player->Release();
    app.step(30000);
    EXPECT_EQ(heard(), "");
    EXPECT_FALSE(app.outside.isExpecting());
}

// Actions.

TEST_F(BattlePlayers, stepsThroughZones)
{
    enter(R"({
        "plain": {"zones":[{"f":3}, {"f":2}, {"f":3, "last":1}]},
        "skips": {"zones":[{"f":2, "next":{"type":"offset","zone":9}}, {"f":1}, {"f":3, "locked":true}]},
        "lost": {"zones":[{"f":2}, {"next":{"type":"gotoNext","actName":"nowhere"}}]},
        "counts": {"zones":[
            {"actList":[{"type":"dataOperate","operate":"set[actTypeData.n,0,int]"}]},
            {"actList":[{"rectIndex":2}, {"type":"dataOperate","operate":"add[actTypeData.n,1,int]"}],
                "nextPar":{"type":"offset","zone":0,"term":"compare:actTypeData[n]:<:2"}},
            {"actList":[{"rectIndex":3}, {"type":"JumpZone","jumpType":"offset","zone":-2,"term":"compare:actTypeData[n]:<:4"}]},
            {"last":1}]}})");
    EXPECT_EQ(framesOf("plain"), "321"); // a zone that jumps elsewhere is never drawn
    // An offset beyond the end leads to the last zone, so the middle one is skipped. An action
    // that doesn't exist, as in the next line, leads to ready.
    EXPECT_EQ(framesOf("skips"), "23");
    EXPECT_EQ(framesOf("lost"), "21");
    // The term of the second zone is judged before its own add, so it repeats at n = 0 and 1 and
    // is drawn three times, which makes n 3. The third zone then sends the fighter back once, n
    // becomes 4, and the way to the last zone is free. The first 0 is the zone without a picture.
    EXPECT_EQ(framesOf("counts"), "02223231");
    EXPECT_EQ(framesOf("missing"), "");
}

TEST_F(BattlePlayers, aChainRunsToItsTargetAndBackEachTime)
{
    enter(charger);
    for (int time = 0; time < 2; ++time) {
        std::string way;
        play({ alone("attack") }, [&] { way += std::to_string(std::lround(player->getFighterNowXY("L")->x)) + ' '; });
        // The run takes three frames, its last step shortened from 120 to 60. The strike takes
        // two. The way back takes four, the first of them still at 600. The second turn must look
        // the same, so nothing of the first may be left over.
        EXPECT_EQ(way, "420 540 600 600 600 600 500 400 300 "); // the attacker stops 20 short of the enemy
    }
}

TEST_F(BattlePlayers, aZoneKeepsItsOwnMoveWithinAChain)
{
    enter(R"({
        "leap": {"zones":[{}, {"startMove_1":{"moveType":"straightLine","type":"staticLife","life":3,
            "sp":{"type":"referPoint","refer":"standXY","offset":{"x":80,"y":0}},
            "ep":{"type":"referPoint","refer":"standXY"}}}, {}, {}]},
        "attack": {"type":"combine", "doFirst":"a", "parNum":1, "nextAction":"ready", "a":{"key":"leap"}}})");
    std::string way;
    play({ alone("attack") }, [&] { way += std::to_string(std::lround(player->getFighterNowXY("L")->x)) + ' '; });
    // The part of the chain has no move of its own, so the one of the second zone counts. It leads
    // from 80 beside the standing place back to it and shows as 340 and 300.
    EXPECT_EQ(way, "300 340 300 300 ");
}

TEST_F(BattlePlayers, aFighterThatNeverRestsIsPutBack)
{
    enter(R"({"endless": {"zones":[{}]}, "astray": {"zones":[{"locked":true, "startMove_0":
        {"moveType":"straightLine","type":"staticLife","life":2,"ep":{"type":"referPoint","refer":"nothing"}}}]}})");
    for (const auto* motion : { "endless", "astray" }) {
        // One action stays on its only zone, the other waits for a point that can't be found.
        // Neither would reach ready by itself, so the frame limit ends them and puts the fighter
        // back where it stands.
        EXPECT_EQ(play({ alone(motion) }), controlMode::longestAction) << motion;
        EXPECT_EQ(player->getFighterNowXY("L"), (Point { 300, 500 }));
    }
}

TEST_F(BattlePlayers, drawsAMirroredFrameAtTheFightersScale)
{
    player->setFighterScale(1.5);
    enter(
        R"({"die": {"zones":[{"actList":[{"rectIndex":-2, "scaleY":2, "offset":{"x":10,"y":0}}]}, {"locked":true}]}})");
    player->playRound({ alone("die") });
    frames(1);
    // The width is 2 * 2 * 1.5 = 6 and the height 4 * 2 * 1.5 = 12. The base point 1, 3 lies 3 and
    // 9 inside that, so from 300, 500 and the offset 10 the corner is 307, 491. The offset itself
    // is not scaled.
    EXPECT_EQ(
        body().parent()->placement().apply(body().placement().apply(body().bounds())), (Rectangle { 307, 491, 6, 12 }));
    EXPECT_EQ(body().alpha, 0.6);
    EXPECT_EQ(player->getFighterBodyRect("L"), (Rectangle { -50, -110, 135, 120 }));
    EXPECT_FALSE(player->getFighterBodyRect("nobody"));
}

TEST_F(BattlePlayers, aMissileFliesAndItsTargetAnswersWhenItArrives)
{
    enter(R"({
        "attack": {"cries":{"hit":"ouch"}, "zones":[{"actList":[
            {"type":"playSound","className":"twang"},
            {"type":"createGrain","grainInfo":[{"type":"move_to_point", "tag":"arrow@index@", "num":{"type":"enemyNum"},
                "sp":{"type":"referPoint","refer":"nowXY","offset":{"x":0,"y":-50}}, "ep":{"type":"referPoint","refer":"effectPos"},
                "speed":{"speed":100}, "alpha":{"type":"1-0"}, "auto":[{"bmd":"bmd_fighter","rectIndex":3}]}]},
            {"type":"responseEvent","responseInfo":[{"node":["hit"], "delay":{"type":"another_grain_over","rpTag":"arrow@index@"},
                "extra":{"who":"tag_of_targetIndex","playSound":{"sou":"cries"}}}]}]},
            {}, {}, {}, {}, {}, {}, {}, {}, {"last":1}]},
        "hit": {"zones":[{"actList":[{"type":"createBloodGrain"}, {"type":"createSmokeGrain"}]}, {}, {"last":1}]}})");
    auto round = exchange("L", "attack", "R", "hit", false);
    // The copy has the same event but names the attacker, so the node must skip it and not make
    // him play the hit.
    round.push_back(round.back());
    round.back().who = "L"; // the event is for another fighter
    player->playRound({ round });
    frames(5);
    ASSERT_EQ(grains().size(), 1);
    // The way from 300 to 640 at 100 a frame takes four steps, the last one cut to 40. The
    // particle has arrived and faded out, but the answer comes only when it is over, so the enemy
    // still rests.
    EXPECT_EQ((Point { grains()[0]->x, grains()[0]->y }), (Point { 640, 450 }));
    EXPECT_EQ(grains()[0]->alpha, 0);
    EXPECT_EQ(fighter("R")->getNowActName(), "ready");
    frames(2);
    EXPECT_EQ(fighter("L")->getNowActName() + fighter("R")->getNowActName(), "attackhit");
    // The second sound is looked up in the attack's table of cries under the name of the hit.
    EXPECT_EQ(director->sounds, (std::vector<std::string> { "twang", "ouch" }));
    ASSERT_EQ(grains().size(), 6);
    EXPECT_EQ(grains()[0]->bounds().width + grains()[5]->bounds().width, 76 + 16);
}

// Rounds.

TEST_F(BattlePlayers, theDefenderDiesOnlyAtTheEndOfHisLastHit)
{
    enter(duellist);
    std::string seen;
    play({ exchange("L", "attack", "R", "hit", true) }, [&] {
        seen += fighter("R")->getNowActName().substr(0, 1) + (heard().starts_with("property_change") ? "!" : "");
    });
    // The first hit ends in ready. The second begins on the seventh frame together with the change
    // of the fighter's values, yet he finishes it before he falls, although his death is known
    // from the start.
    EXPECT_EQ(seen, "rhhrrrh!hdd");
}

TEST_F(BattlePlayers, roundsFollowEachOtherAndAreReportedOnce)
{
    deliver("fighterg1", fileOf(describe(duellist)));
    player->playRound({ { { "L", "come_in", When::NOW, "fighterg1" } } });
    const auto waitClips = [&] {
        // The clips that stand in for a loading fighter have no accessor, so they are counted by
        // their place in the tree. A change in the order of the children breaks this.
        return dynamic_cast<Sprite&>(*dynamic_cast<Sprite&>(*player->childAt(0)).childAt(1)).children().size();
    };
    EXPECT_EQ(waitClips(), 1);
    // A missing entrance action takes ten frames, and fighters who have left don't delay the round.
    EXPECT_EQ(
        play({ { { "R", "attack", When::NOW, "fighterg1", { .target = { "L", "gone" } } } }, { { "gone", "hit" } } }),
        19);
    EXPECT_EQ(waitClips(), 0);
    heard();
    play({ alone("hit"), { { "R", "go_out" } } });
    // The numbers run on from the earlier calls. The report for all comes once, after the last
    // round of the call.
    EXPECT_EQ(heard(), "complete2 complete3 complete4 all_complete4 ");
    EXPECT_FALSE(fighter("R"));
    // The class stays because the other fighter still uses it.
    EXPECT_TRUE(dataOf("fighterg1"));
}

TEST_F(BattlePlayers, aDuelMayEndWithinAFightersStepAndAnotherBegin)
{
    for (const auto* moment : { RoundEvent::ROUND_PROPERTY_CHANGE, RoundEvent::ROUND_COMPLETE }) {
        enter(duellist);
        player->setSceneAlpha(0.5);
        player->playRound({ exchange("L", "attack", "R", "hit", true), alone("attack") });
        // The same handler is kept for both calls, since the listener outlives the release and
        // would otherwise end the next duel too.
        const auto end = handler(player.get(), &BattlePlayer::Release);
        player->addEventListener(moment, end);
        // The release happens inside a callback, while a fighter is still in its step. What is
        // left of that step and of the second round must not touch the view that is gone or report
        // an end.
        frames(30);
        player->removeEventListener(moment, end);
        EXPECT_FALSE(player->view());
        EXPECT_EQ(heard().find("all_complete"), std::string::npos);
        player->Init(*director, app.stage, 960, 640);
        frames(1);
        // The new duel must not inherit the alpha of 0.5 or the fighters of the old one.
        EXPECT_EQ(player->view()->childAt(0)->alpha, 1);
        EXPECT_TRUE(player->view()->getFighterSpr()->children().empty());
    }
}

}
