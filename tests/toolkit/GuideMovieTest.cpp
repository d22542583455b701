/*
 * Tests the player of guide movies from the request to the callback that reports its end. A start
 * sends a question to the shell as a notice; the fixture keeps it, and the test answers when it
 * likes, which lets it look at the state in between. Whether a movie is due depends on that
 * answer, on the cookie and on the new-player flag. The player is a singleton, so the tests reach
 * it, the cookie and the notices through shared instances.
 */
#include "GameTest.h"

#include "app/AskDataItem.h"
#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "runtime/display/Picture.h"
#include "services/Cookie.h"
#include "toolkit/AddGuideMovie.h"

namespace game {
namespace {

/** Lasts five frames. */
class Lesson final : public GuideClip {
public:
    Lesson()
        : GuideClip(std::vector<Frame>(5, { make<Picture>(960, 640, false, 0xFF3A6E4A) }))
    {
        play();
    }
    // Hangs the callback on the last frame, so that it is called when the clip gets there.
    void SetCallBack(const Handler<>& fun) override { onReached(totalFrames()).add(fun); }
};

/** A logged-in player. The shell's answer is held back until the test releases it. */
class GuideMovie : public GameTest, public Object {
public:
    void onAsked(const NoticeEvent& notice) { questions.push_back(notice.body); }
    void onOrder(const NoticeEvent& notice) { orders += notice.body["movieName"].toText() + " "; }
    void onDone() { ++done; }
    void onOtherDone() { ++otherDone; }

protected:
    GuideMovie()
    {
        // Two names lead to the same clip; a name outside this list has no movie to build.
        for (const auto* name : { "Lesson", "OtherLesson" })
            app.classes.add<Lesson>(name);
        store.init();
        store.saveCurrentUid("s1", "7", "lord");
        auto& notices = Notice::getInstance();
        notices.AddListener(ModuleName::shell, ShellEventType::GetUserData, handler(this, &GuideMovie::onAsked));
        notices.AddListener(ModuleName::useraccount, "UserAccountOrder", handler(this, &GuideMovie::onOrder));
    }

    void start(const std::string& name = "Lesson", bool newPlayersOnly = false)
    {
        player.init(app.stage, handler(this, &GuideMovie::onDone), name, newPlayersOnly);
    }
    // Needs a pending question, since it takes the first one without looking. The questions are
    // emptied before the callback runs, so that a question asked from within it would be kept for
    // the next answer.
    void answer(const Value& played)
    {
        const auto asked = std::exchange(questions, {});
        const auto* question = asked.front().as<AskDataItem>();
        ASSERT_EQ(question->nodePath, "0.guideRemember");
        question->callBackFun(list({ record({ { "nodePath", question->nodePath }, { "data", played } }) }));
    }
    Rectangle layer(int place) const { return app.stage->childAt(place)->outerBounds(); }

    AddGuideMovie& player = AddGuideMovie::getInstance();
    Cookie& store = Cookie::getInstance();
    std::vector<Value> questions;
    std::string orders;
    int done = 0;
    int otherDone = 0;
};

TEST_F(GuideMovie, playsToItsEndOnce)
{
    start();
    EXPECT_EQ(done, 0);
    // An empty record means that no movie has been seen. The cookie is marked as soon as the movie
    // starts, not when it ends.
    answer(record());
    EXPECT_TRUE(player.isPlay);
    EXPECT_EQ(orders, "Lesson ");
    EXPECT_EQ(store.cookie["Lesson"], true);
    // The five frames last longer than 200 ms but are over by 400.
    app.step(200);
    EXPECT_EQ(done, 0);
    app.step(200);
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(player.isPlay);
    EXPECT_TRUE(app.stage->children().empty());

    // The mark in the cookie is enough now: the callback comes at once and the shell isn't asked
    // again.
    start();
    EXPECT_EQ(done, 2);
    EXPECT_TRUE(questions.empty());
}

TEST_F(GuideMovie, endsWhenItIsSkipped)
{
    start();
    answer(record());
    app.step(100);
    // A tap elsewhere on the movie changes nothing; the one near the upper right corner ends it.
    finger.tap({ 500, 20 });
    EXPECT_EQ(done, 0);
    finger.tap({ 940, 20 });
    EXPECT_EQ(done, 1);
    EXPECT_TRUE(app.stage->children().empty());
    // The clip would have reached its last frame by now. The callback must not come a second time.
    app.step(1000);
    EXPECT_EQ(done, 1);
}

TEST_F(GuideMovie, playsOnlyWhenItIsDue)
{
    // Three reasons not to play: the shell knows the movie as seen, no class has the name, or the
    // player isn't new. Each time the callback comes at once, so the caller can go on. The cookie
    // is marked just in the first case, where the movie really was seen.
    struct {
        const char* name;
        bool newPlayersOnly;
        Value played;
        bool isMarked;
    } const cases[] {
        { "Lesson", false, record({ { "Lesson", 1 } }), true },
        { "NoLesson", false, record(), false },
        { "OtherLesson", true, record(), false },
    };
    for (const auto& [name, newPlayersOnly, played, isMarked] : cases) {
        SCOPED_TRACE(name);
        done = 0;
        start(name, newPlayersOnly);
        // A movie for new players is turned down before the shell's answer is needed.
        if (!newPlayersOnly)
            answer(played);
        EXPECT_EQ(done, 1);
        EXPECT_FALSE(player.isPlay);
        EXPECT_EQ(store.cookie.has(name), isMarked);
    }
    start("");
    EXPECT_EQ(done, 1);
    ConstInfo::getInstance().isNewPlayer = true;
    start("OtherLesson", true);
    answer(record());
    EXPECT_TRUE(player.isPlay);
}

TEST_F(GuideMovie, playsForWhoeverHasSeenNoneYet)
{
    start();
    // An empty list is no answer at all, so the movie is passed over. A record whose data is null
    // does answer: nothing has been seen yet, and the movie plays.
    std::exchange(questions, {}).front().as<AskDataItem>()->callBackFun(list());
    EXPECT_EQ(done, 1) << "without an answer nobody knows";
    start();
    answer(nullptr);
    EXPECT_TRUE(player.isPlay);
}

TEST_F(GuideMovie, keepsNoStageAlive)
{
    auto stage = make<Stage>();
    const Weak<Stage> watched(stage.get());
    stage->add(Ref<AddGuideMovie>(&player));
    player.init(stage, handler(this, &GuideMovie::onDone), "Lesson");
    answer(record());
    app.step(100);
    // The test gives up its reference in the middle of a movie. If the singleton held a strong
    // one, the stage would outlive its owner and the weak pointer could still be locked.
    stage = nullptr;
    EXPECT_FALSE(watched.lock());
}

TEST_F(GuideMovie, givesWayToTheNext)
{
    start();
    answer(record());
    // Starting another movie ends the running one: its callback comes and its layers are gone
    // before the new question is answered. Afterwards each callback has been called exactly once.
    player.init(app.stage, handler(this, &GuideMovie::onOtherDone), "OtherLesson");
    EXPECT_EQ(done, 1);
    EXPECT_TRUE(app.stage->children().empty());
    answer(record());
    EXPECT_TRUE(player.isPlay);
    app.step(1000);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(otherDone, 1);
}

TEST_F(GuideMovie, fillsStagesOfAnyShape)
{
    // The clip keeps its shape and is centred: 1000 wide leaves 20 on either side, while 1024 by
    // 768 scales it by 1024 / 960 and leaves strips above and below. The bars overlap the clip so
    // that no seam shows: the first is 20 + 2 wide, the second starts at 20 + 960 - 1 = 979. An
    // exact fit still has thin bars.
    struct {
        Point stage;
        Rectangle clip, first, second;
    } const cases[] {
        { { 1000, 640 }, { 20, 0, 960, 640 }, { 0, 0, 22, 640 }, { 979, 0, 22, 640 } },
        { { 1024, 768 }, { 0, 42, 1024, 640 * 1024 / 960.0 }, { 0, 0, 1024, 44 }, { 0, 724, 1024, 44 } },
        { { 960, 640 }, { 0, 0, 960, 640 }, { 0, 0, 960, 2 }, { 0, 639, 960, 2 } },
    };
    for (const auto& [stage, clip, first, second] : cases) {
        // Without this the mark of the previous round would keep the movie from playing. The
        // second at the end of the round lets it finish, so the layers are counted from 0 again.
        store.cookie.erase("Lesson");
        app.stage->resize(int(stage.x), int(stage.y));
        start();
        answer(record());
        EXPECT_EQ(layer(0), clip);
        EXPECT_EQ(layer(1), clip);
        EXPECT_EQ(layer(2), first);
        EXPECT_EQ(layer(3), second);
        EXPECT_EQ(layer(4).x + layer(4).width, stage.x - 10);
        app.step(1000);
    }
}

}
}
