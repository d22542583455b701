/*
 * Checks how the engine creates, steps and clears its objects, from an order under a tag to the
 * release. Actors write what happens to them into the string told, and the tests take it piece by
 * piece with next() and frame(); p is a play step and f a frame step. Scenes, appendants and
 * effects ordinarily wait for a load, which app.step lets come to its end, while grains are made
 * at once. Fighter and Part extend this to the calls for roles and to children that an object
 * makes for itself.
 */
#include "EngineTest.h"

#include "ResourceFile.h"
#include "runtime/data/Json.h"
#include "stage/object/IRole.h"
#include "stage/object/IScene.h"
#include "stage/object/ISkillEffect.h"

namespace game {
namespace {

std::string told; // what has happened to the actors, in order

/** Records its life-cycle calls. A grain's parameter names the step in which it clears itself. */
class Actor : public BaseGameObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param) override
    {
        overWriteParam(tag, objectName, parent, "Actor");
        BaseGameObjectOverWriteParam();
        BaseObjectOverWriteParam();
        // Kept for clearIn(): "setup", "play" or "frame" makes the actor clear itself in that
        // step. An absent value or another text, such as "x", matches none of them.
        end = param;
        told += "made " + objectName + (param.isAbsent() ? "" : " with " + param.toText()) + "; ";
        // Comes last, as clearing needs the tag given above and "made" should be told before
        // "released".
        clearIn("setup");
    }
    void PlayLoop() override
    {
        told += "p";
        clearIn("play");
    }
    void FrameLoop() override
    {
        told += "f";
        clearIn("frame");
    }
    void Release() override
    {
        told += "released; ";
        BaseGameObject::Release();
    }

private:
    void clearIn(const char* step)
    {
        // Goes through the player by tag, so the engine has to drop the object while a step of
        // that object is still running.
        if (end == step)
            BSingleton::getInstance().player->clearFightGrain(tag);
    }

    Value end;
};

class Listener final : public Object {
public:
    void onMade(const std::string& tag) { told += "got " + tag + "; "; }
    void first() { told += "1"; }
    void second() { told += "2"; }
    void third() { told += "3"; }
    void clearAll()
    {
        told += "c";
        BSingleton::getInstance().player->clearFightGrainList();
    }
};

/** There are no resource files here: an object that needs one is created once the load has failed. */
class EngineObjects : public EngineTest {
protected:
    EngineObjects()
    {
        // The string is global and would otherwise carry over from the test before.
        told.clear();
        // Grains share this class whatever their tag is. The class names below follow from the
        // object name: "scene1001" leads to "customScene.Scene1001.Scene1001".
        app.classes.add<Actor>("basePlayer.object.FightGrain");
        app.classes.add<Actor>("customScene.Scene1001.Scene1001");
        app.classes.add<Actor>("customScene.Scene1002.Scene1002");
        app.classes.add<Actor>("customAppendant.Appendant200.Appendant200");
        app.classes.add<Actor>("customFightEffect.FightEffect1.FightEffect1");
        app.classes.add<Actor>("customFightEffect.FightEffect2.FightEffect2");
    }

    // Hands over what was told since the last call and leaves the string empty, so that
    // expectations don't overlap.
    std::string next() { return std::exchange(told, ""); }
    std::string frame()
    {
        frames(1);
        return next();
    }

    Ref<Listener> listener = make<Listener>();
    // Has to stay below listener, from which it is made.
    const Handler<const std::string&> onMade = handler(listener.get(), &Listener::onMade);
};

// The text has one digit per frame, the number of play steps expected in it, and its length says
// how many frames to run.
struct Rate {
    double rate;
    const char* steps; // in each frame
};

class EngineRates : public EngineObjects, public testing::WithParamInterface<Rate> { };

TEST_P(EngineRates, tellWhenObjectsMove)
{
    const auto& [rate, steps] = GetParam();
    engine.setRolePlayRate(rate);
    engine.createFightGrain("a", {});
    next();
    std::string counted;
    for (std::size_t i = 0; i < std::strlen(steps); ++i) {
        const auto taken = frame();
        counted += std::to_string(std::ranges::count(taken, 'p'));
        // The frame step comes once per frame at any of these rates; the rate changes just the
        // number of play steps.
        EXPECT_EQ(std::ranges::count(taken, 'f'), 1);
    }
    EXPECT_EQ(counted, steps);
}

// A higher rate means fewer steps: after n frames, floor(n / rate) + 1 have been made. Rate 2
// gives totals of 1, 2, 2, 3 and so the digits 1101; rate 0.5 gives 3 and then 5, so 32. A rate of
// 0 behaves like 1. The test names use ten times the rate, because GoogleTest doesn't accept the
// dot of 0.5 in a name.
INSTANTIATE_TEST_SUITE_P(Rates, EngineRates,
    testing::Values(Rate { 2, "11010101" }, Rate { 1, "2111" }, Rate { 0.5, "3222" }, Rate { 0, "2111" }),
    [](const auto& info) { return "rate" + std::to_string(int(info.param.rate * 10)); });

TEST_F(EngineObjects, aNewRateCountsFromItsMoment)
{
    EXPECT_EQ(engine.getScenePlayRate(), 1);
    engine.setRolePlayRate(5);
    engine.createFightGrain("a", {});
    frames(10);
    // Were the ten frames so far counted at the new rate, about twenty steps would fall due at
    // once. Instead the count begins again, with three steps and then two.
    engine.setRolePlayRate(0.5);
    next();
    EXPECT_EQ(frame(), "pppf");
    EXPECT_EQ(frame(), "ppf");
}

TEST_F(EngineObjects, mayClearThemselvesInAnyStep)
{
    // Cleared during its setup, the object is gone before onMade has its turn, so "got a" is
    // missing.
    engine.createFightGrain("a", "setup", onMade);
    EXPECT_EQ(next(), "made fightGrain with setup; released; ");
    engine.createFightGrain("a", "play", onMade);
    EXPECT_EQ(next(), "made fightGrain with play; got a; ");
    // The first frame has two play steps at rate 1, but the object is gone after one of them, and
    // its frame step is left out too.
    EXPECT_EQ(frame(), "preleased; ");
    engine.createFightGrain("a", "frame");
    next();
    EXPECT_EQ(frame(), "pfreleased; ");
    EXPECT_FALSE(engine.getFightGrain("a"));
    EXPECT_EQ(frame(), "");
}

TEST_F(EngineObjects, playEventsComeBeforeTheStep)
{
    const auto first = handler(listener.get(), &Listener::first);
    // Registering the same handler twice counts once: the frame below tells a single 1.
    for (int times = 0; times < 2; ++times)
        engine.registPlayEventFun("FightGrain", first);
    engine.registPlayEventFun("FightGrain", handler(listener.get(), &Listener::second));
    engine.registPlayEventFun("FightGrain", handler(listener.get(), &Listener::third));
    engine.registPlayEventFun("Nothing", first);
    engine.createFightGrain("a", {});
    // Passes over the first frame, which would hold two play steps.
    frames(1);
    next();
    EXPECT_EQ(frame(), "123pf");
    engine.deletePlayEventFun("FightGrain", first);
    engine.deletePlayEventFun("FightGrain", first);
    EXPECT_EQ(frame(), "32pf") << "the last one takes the free place";
    // Play events run ahead of the objects' step, so the grain is released before it can tell p or
    // f.
    engine.registPlayEventFun("FightGrain", handler(listener.get(), &Listener::clearAll));
    EXPECT_EQ(frame(), "32creleased; ");
    EXPECT_EQ(frame(), "") << "without objects and without anybody who asks for one, the kind rests";
}

TEST_F(EngineObjects, areMadeWhenTheirResourceHasCome)
{
    engine.createScene("battle", "scene1001", onMade);
    EXPECT_EQ(next(), "");
    EXPECT_FALSE(engine.getScene("battle"));
    app.step(10);
    EXPECT_EQ(next(), "made scene1001; got battle; ");
    // The tag is in use, so no scene1002 is made, and the handler is told of the scene that is
    // there without waiting for a step.
    engine.createScene("battle", "scene1002", onMade);
    EXPECT_EQ(next(), "got battle; ") << "the first one stays";
    EXPECT_EQ(engine.getScene("battle")->className, "scene1001");

    engine.playFightEffectMovie("name", "PUBLIC_MOVIE_SKILL_NAME", onMade, "x");
    // This key leads to no effect, so nothing comes of the order. The key above stands for
    // fightEffect1, which gets the parameter "x".
    engine.playFightEffectMovie("name", "unknown", onMade);
    app.step(10);
    EXPECT_EQ(next(), "made fightEffect1 with x; got name; ");

    engine.clearDisplayList();
    EXPECT_EQ(next(), "released; released; ");
    EXPECT_FALSE(engine.getScene("battle"));
    EXPECT_FALSE(engine.getFightEffect("name"));
}

TEST_F(EngineObjects, keepTheirResourceAsLongAsOneOfThemIsThere)
{
    sandbox::ResourceFile file;
    file.addData("fightEffectData", record({ { "value", 7 } }));
    application.write("res/player/fightEffect/fightEffect1/fightEffect.dat", file.bytes());
    // Asks the engine anew on each call, as the resource comes and goes during the test.
    const auto hasResource = [&] { return bool(engine.getObjectResData("fightEffect1")); };
    engine.createFightEffect("a", "fightEffect1");
    engine.createFightEffect("b", "fightEffect1");
    app.step(200);
    ASSERT_TRUE(hasResource());
    engine.clearFightEffect("a");
    // Clearing a tag twice may count just once; otherwise the resource would be dropped while b
    // still uses it.
    engine.clearFightEffect("a");
    EXPECT_TRUE(hasResource());
    engine.clearFightEffect("b");
    EXPECT_FALSE(hasResource());

    engine.createFightEffect("a", "fightEffect1");
    // Cleared while the file is still loading, so the data must not be kept when it arrives.
    engine.clearFightEffect("a");
    app.step(200);
    EXPECT_FALSE(hasResource()) << "nobody needs it any more";

    // Two orders compete for one tag. The second has no file and is ready sooner, so it gets the
    // tag; the first arrives too late, makes no object and leaves no resource behind.
    engine.createFightEffect("a", "fightEffect1");
    engine.createFightEffect("a", "fightEffect2"); // created first, as it needs no file
    app.step(200);
    EXPECT_EQ(engine.getFightEffect("a")->className, "fightEffect2");
    EXPECT_FALSE(hasResource()) << "the tag has been taken meanwhile";
}

TEST_F(EngineObjects, clearedWhileTheyLoadAreNeverMade)
{
    engine.createScene("battle", "scene1001", onMade);
    engine.clearScene("battle");
    app.step(10);
    EXPECT_EQ(next(), "");
    EXPECT_FALSE(engine.getScene("battle"));

    // Both orders use the same tag, so a free tag isn't enough to go by: when the first load ends,
    // it must be known as cleared, or scene1001 would take the place of scene1002.
    engine.createScene("battle", "scene1001", onMade);
    engine.clearScene("battle");
    engine.createScene("battle", "scene1002", onMade);
    app.step(10);
    EXPECT_EQ(next(), "made scene1002; got battle; ") << "a new order doesn't bring the cleared one back";
}

TEST_F(EngineObjects, areNotMadeForAParentThatHasGone)
{
    engine.createFightGrain("parent", {});
    engine.createAppWithParent("icon", "appendant200", engine.getFightGrain("parent"), onMade);
    engine.clearFightGrain("parent");
    // The pool gives the parent's object out again, so its address can't tell whether the parent
    // that was meant is still there. The waiting icon must not turn up on "other".
    engine.createFightGrain("other", {}); // the same object again
    next();
    app.step(10);
    EXPECT_EQ(next(), "");

    engine.createAppWithParent("icon", "appendant200", engine.getFightGrain("other"), onMade, 0);
    app.step(10);
    EXPECT_EQ(next(), "made appendant200; got icon; ") << "a parameter of 0 is none";
    EXPECT_EQ(engine.getAppendant("icon")->parent(), engine.getFightGrain("other").get());

    engine.clearAppendant("icon");
    next();
    engine.createAppWithParent("icon", "appendant200", BSingleton::getInstance().viewPointer);
    app.step(10);
    EXPECT_EQ(next(), "made appendant200; ") << "the root view is always there";
}

TEST_F(EngineObjects, goWithTheirParent)
{
    engine.createFightGrain("parent", {});
    // Looks the parent up by tag on each call, since it is made anew between the two.
    const auto addIcon = [&] {
        engine.createAppWithParent("icon", "appendant200", engine.getFightGrain("parent"), onMade);
        app.step(10);
    };
    addIcon();
    engine.clearFightGrain("parent");
    EXPECT_FALSE(engine.getAppendant("icon"));
    engine.createFightGrain("parent", {});
    next();
    // Were the tag still taken, this order would tell "got icon" without "made appendant200".
    addIcon();
    EXPECT_EQ(next(), "made appendant200; got icon; ") << "the tag is free again";
}

TEST_F(EngineObjects, withoutAClassAreAMistake)
{
    // Returns the text of the error that createScene() throws, or an empty string if it throws
    // none.
    const auto messageOf = [&](const char* name) {
        try {
            engine.createScene("a", name);
        } catch (const Error& error) {
            return std::string(error.what());
        }
        return std::string();
    };
    EXPECT_EQ(messageOf(""), "获取资源名出错了 objectName = ");
    // This first order merely starts the load. Once that has failed, the next order looks for the
    // class within createScene(), so the error reaches the caller and names the class derived from
    // "scene9999".
    messageOf("scene9999");
    app.step(10);
    EXPECT_EQ(messageOf("scene9999"), "未能找到对应名字的类customScene.Scene9999.Scene9999");
}

TEST_F(EngineObjects, thatArentThereAreAskedInVain)
{
    // Calls for a tag that isn't in use have no effect, and questions get a neutral answer: a
    // scale of 1 or absent data.
    engine.setRoleCoord("nobody", { 1, 2, 3 });
    engine.roleDoAction("nobody");
    engine.roleIconAddEvent("nobody", "click", handler(listener.get(), &Listener::first));
    engine.clearRole("nobody");
    EXPECT_EQ(engine.getSceneScale("nowhere"), 1);
    EXPECT_TRUE(engine.getSceneExtrasData("nowhere").isAbsent());
    EXPECT_TRUE(engine.getSkillEffectExtrasData("nothing").isAbsent());
}

/** Records the calls that it gets. */
class Fighter final : public Actor, public IRole {
public:
    void doAction(
        const std::string& name, double angle, int delay, const Value& targets, const Handler<const Value&>&) override
    {
        // JSON brings the arguments into one text that can be compared, such as run [90,5,"b"].
        told += name + " " + writeJson(list({ angle, delay, targets })) + "; ";
    }
    void reSet(const std::string& action, double angle) override
    {
        told += "reset " + action + Value(angle).toText() + "; ";
    }
    void setName(const std::string& markup, const LabelFilters&, bool) override { told += "name " + markup + "; "; }
    void setFactionName(const std::string& markup, const LabelFilters&, bool) override
    {
        told += "faction " + markup + "; ";
    }
    void addSign(const std::string& key, const std::string& appendant, const OnMade&) override
    {
        told += "sign " + key + " " + appendant + "; ";
    }
    void removeSign(const std::string& key) override { told += "no sign " + key + "; "; }
    void removeSignList() override { told += "no signs; "; }
    // Gives the engine whatever a test has put into the field; as long as that is null, the role
    // has no sign.
    Ref<BaseGameObject> getSign() const override { return sign; }
    void addIcon(const std::string& key, const std::string& appendant, const OnMade&) override
    {
        told += "icon " + key + " " + appendant + "; ";
    }
    void removeIcon(const std::string& key) override { told += "no icon " + key + "; "; }
    void removeIconList() override { told += "no icons; "; }
    Ref<BaseGameObject> getIcon() const override { return icon; }
    void setShadowVisible(bool visible) override { told += visible ? "shadow; " : "no shadow; "; }
    void setBmdBack(const Ref<Picture>&, const Coord& anchor, double width, double height) override
    {
        told += "back " + writeJson(list({ anchor.x, width, height })) + "; ";
    }
    Coord getBodyRectCentralCoord() override { return {}; }
    int getAngleDirect() const override { return 0; }
    int getLife() const override { return 0; }

    Ref<BaseGameObject> sign, icon;
};

TEST_F(EngineObjects, fightersDoWhatIsAsked)
{
    app.classes.add<Fighter>("basePlayer.object.Role");
    engine.createRole("a", "fighter1");
    app.step(10);
    next();
    engine.roleDoAction("a", "run", 90, 5, "b");
    // Without further arguments the action is "ready" and the angle 0, which is recorded as
    // "ready0".
    engine.reSetRole("a");
    engine.setRoleName("a", "关羽");
    engine.setRoleFactionName("a", "蜀");
    // The engine turns the key into the name of an appendant: WENHAO becomes appendant300, and
    // YUPAI below becomes appendant200. Removing passes on the key alone.
    engine.addRoleSign("a", "WENHAO");
    engine.addRoleIcon("a", "YUPAI");
    engine.removeRoleSign("a", "WENHAO");
    engine.removeRoleIcon("a", "YUPAI");
    engine.removeRoleSignList("a");
    engine.removeRoleIconList("a");
    engine.setRoleShadowVisible("a", false);
    engine.setRoleBmdBack("a", {}, { 1, 2, 3 }, 40, 50);
    EXPECT_EQ(next(),
        "run [90,5,\"b\"]; reset ready0; name 关羽; faction 蜀; sign WENHAO appendant300; icon YUPAI appendant200; "
        "no sign WENHAO; no icon YUPAI; no signs; no icons; no shadow; back [1,40,50]; ");

    engine.setRoleCoord("a", { 1, 2, 3 });
    engine.setRoleAlpha("a", 0.5);
    engine.setRoleVisible("a", false);
    // The cast holds because Fighter is the class registered for roles above.
    auto& role = static_cast<Fighter&>(*engine.getRole("a"));
    EXPECT_EQ(role.getCoord(), Coord(1, 2, 3));
    EXPECT_EQ(role.getAlpha(), 0.5);
    EXPECT_FALSE(role.getVisible());

    engine.createFightGrain("sign", {});
    role.sign = engine.getFightGrain("sign");
    const auto first = handler(listener.get(), &Listener::first);
    // The role has no icon, so there is nothing to attach this listener to; the call must simply
    // pass.
    engine.roleIconAddEvent("a", "click", first);
    engine.roleSignAddEvent("a", "click", first);
    engine.roleAddEvent("a", "down", first);
    EXPECT_TRUE(role.sign->hasEventListener("click"));
    EXPECT_TRUE(role.hasEventListener("down"));
    engine.roleSignRemoveEvent("a", "click", first);
    engine.roleRemoveEvent("a", "down", first);
    EXPECT_FALSE(role.sign->hasEventListener("click"));
    EXPECT_FALSE(role.hasEventListener("down"));
}

/** A child that an object creates for itself. */
class Part final : public BaseObject {
public:
    void PlayLoop() override { told += "part"; }
    void FrameLoop() override { told += "never"; }
};

TEST_F(EngineObjects, movePartsButTellThemOnlyWhatIsSeen)
{
    const auto part = make<Part>();
    engine.setCameraLens(10, 20, 300, 200);
    engine.setViewSize(3000, 700);
    engine.setMasterRoleCoord(1, 2, 3);
    engine.createFightGrain("a", {});
    const auto actor = engine.getFightGrain("a");
    // The part isn't ordered from the engine and has no tag there. It gets its steps through the
    // actor, as its child.
    part->overWriteParam("b", "part", actor.get(), "Part");
    // The size set above hasn't arrived yet: a new object starts with 2048 by 640 and learns the
    // current values in the frames that follow.
    EXPECT_EQ(actor->getViewSize(), (Point { 2048, 640 }));
    frames(1);
    next();
    // The part's play step comes between the actor's play and frame steps, and its own FrameLoop
    // isn't called.
    EXPECT_EQ(frame(), "ppartf");
    const Rectangle lens { 10, 20, 300, 200 };
    EXPECT_EQ(actor->getCameraLens(), lens);
    EXPECT_EQ(actor->getViewSize(), (Point { 3000, 700 }));
    EXPECT_EQ(actor->getMasterRoleCoord(), Coord(1, 2, 3));
    EXPECT_EQ(part->getCameraLens(), lens);
    // The lens is passed on to the part but the view size isn't, so the initial value remains.
    EXPECT_EQ(part->getViewSize(), (Point { 2048, 640 }));

    engine.clearFightGrain("a");
    next();
    // The Ref keeps the object reachable after it was cleared, so its steps can be run by hand.
    actor->RunPlayFun();
    actor->RunFrameFun();
    EXPECT_EQ(next(), "") << "a released object rests, and so do its parts";
}

}
}
