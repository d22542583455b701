/*
 * Checks the loading bar that all screens share: who owns it, how it moves, which picture lies
 * behind it, and how it plays a progress of its own. arrivals() sends the bar to a percentage
 * under an owner's key, lets time pass and counts how often the target was reported. The bar's
 * state lives in one shared switch, so the calls within a test build on each other.
 */
#include "AlwaysThereTest.h"

#include "module/progressbar/stateswitch/switchProgressbar.h"
#include "runtime/display/Picture.h"
#include "support/ApplicationFolder.h"

namespace game {
namespace {

class LoadingScreen : public AlwaysThereTest {
protected:
    LoadingScreen()
    {
        files.write("res/loadtip/tipnum.txt", R"({"purl":["res/a.jpg","res/b.jpg"],"color":["0x102030","0x0"]})");
        listen(ModuleName::shell, ShellEventType::Start);
    }

    /** How often the bar reported reaching its target. */
    int arrivals(double percent, const std::string& key, double seconds = 8)
    {
        // The counter is shared by all handlers, so it has to start at 0 each time; a late report
        // from an earlier call would be counted too.
        counter->count = 0;
        caller->ShowPct(percent, key, "", handler(counter.get(), &Counter::add));
        app.step(seconds * 1000);
        return counter->count;
    }
    static bool isShown() { return View::getInstance().isShown(ModuleName::progress); }

    struct Counter final : Object {
        void add() { ++count; }
        int count = 0;
    };

    ApplicationFolder files;
    const Ref<Counter> counter = make<Counter>();
    switchProgressbar& settings = switchProgressbar::getInstance();
};

TEST_F(LoadingScreen, movesOnForItsOwner)
{
    EXPECT_EQ(arrivals(50, "a"), 1);
    EXPECT_EQ(arrivals(20, "a"), 0) << "a bar that moves back";
    EXPECT_EQ(arrivals(80, "a"), 1);
    EXPECT_EQ(arrivals(10, "b"), 1) << "another owner begins anew";
    caller->HidePct();
    EXPECT_FALSE(isShown());
    EXPECT_EQ(arrivals(5, "b"), 1) << "so does the same one the next time";
}

TEST_F(LoadingScreen, takesPartsOfAPercent)
{
    arrivals(0.5, "fightCount", 0.5);
    EXPECT_EQ(arrivals(2, "fightCount", 2), 1) << "the bar is on its way to 99";
}

TEST_F(LoadingScreen, choosesAnotherPictureAfterOneHasFailed)
{
    // Of the two pictures in the list only this one exists. Two owners in turn make the bar choose
    // again, and by then the missing one must be passed over.
    files.write("res/b.jpg", Picture(3, 2, false, 0xFF00FF00).png());
    arrivals(10, "start", 0.5);
    arrivals(10, "fight", 0.5);
    Picture shown(960, 640);
    shown.draw(*app.stage);
    EXPECT_EQ(shown.pixel(480, 200), 0xFF00FF00);
}

TEST_F(LoadingScreen, belongsToWhoeverLocksIt)
{
    arrivals(50, "start", 0.1);
    settings.lock = true;
    arrivals(90, "other", 0.1);
    EXPECT_EQ(settings.url, "start");
    // While the lock is on, neither another key nor HidePct() has any effect, but the owner can
    // still move the bar.
    caller->HidePct();
    EXPECT_TRUE(isShown());
    EXPECT_EQ(arrivals(99, "start"), 1);
}

TEST_F(LoadingScreen, playsAProgressForNewPlayers)
{
    arrivals(99, "start");
    caller->HidePct();
    settings.SetStyle(0, "test", "", {}, switchProgressbar::Type_Imitate);
    caller->StartModule(ModuleName::progress);
    EXPECT_TRUE(eyes.see("0%")) << "it begins anew";
    // The progress takes about 20 seconds: nothing is reported after 19.9, and exactly one notice
    // by 20.1, though the screen was hidden in between.
    app.step(19900);
    EXPECT_TRUE(bodies().empty());
    View::getInstance().hideUi(ModuleName::progress); // which does not stop it
    app.step(200);
    const auto steps = bodies();
    ASSERT_EQ(steps.size(), 1u);
    EXPECT_EQ(steps[0], "progressOver");
}

}
}
