/*
 * Shows and hides screens through the view and checks which calls they get, which of them can be
 * touched, and when a second tap is ignored. The fixture registers one recording screen for each
 * row of the module map. The screens write to a common log, and happened returns that log and
 * empties it, so each comparison covers the time since the last one. Which screens are touchable
 * is worked out on a clock step, so the tests step before they ask.
 */
#include "GameTest.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/View.h"
#include "app/baseInfo.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"

namespace game {
namespace {

/** Covers the stage and records its life-cycle calls. */
class Screen final : public CUi {
public:
    explicit Screen(std::string& log)
        : log(log)
    {
        // The picture fills the stage, so a touch at any place hits the topmost screen that
        // accepts touches.
        add(make<Bitmap>(make<Picture>(STAGE_WIDTH, STAGE_HEIGHT)));
    }

    void init() override
    {
        CUi::init();
        note("init");
        if (fails)
            throw Error("failed");
        // The screen hides itself while showUi is still opening it, so the view has to cope with a
        // change in the middle of its own call.
        if (isEmpty)
            View::getInstance().hideUi(moduleName);
    }
    void release() override
    {
        note("release");
        // This second call comes from within the release that the view has begun. It must not lead
        // to another release, or the log would show two.
        View::getInstance().hideUi(moduleName, true); // as a listener of the notice might
        CUi::release();
    }
    /** Some buttons act at the release, before the tap. */
    void touched()
    {
        note("touch");
        // The map stays open, so the tests have something at the bottom that can still hear a tap.
        if (moduleName != ModuleName::map)
            View::getInstance().hideUi(moduleName, true);
    }
    void sleep() override { note("sleep"); }
    void wakeup() override { note("wakeup"); }
    void refresh() override { note("refresh"); }

    bool fails = false;
    bool isEmpty = false;

private:
    void note(const std::string& what) { log += what + " " + moduleName + ", "; }

    std::string& log;
};

/** Covers the stage, and goes away when it is tapped. */
class Cover final : public Sprite {
public:
    Cover()
    {
        add(make<Bitmap>(make<Picture>(960, 640)));
        // Removal at the tap uncovers the next cover at the same place, where a double tap would
        // hit again.
        onTap.add(handler(this, &Cover::removeFromParent));
    }
};

class Views : public GameTest {
protected:
    Views()
    {
        view.Init(app.stage);
        for (const auto& [name, row] : baseInfo::MODULE_MAP()) {
            const auto screen = make<Screen>(log);
            screen->moduleName = name;
            view.registerUi(name, screen, row.pow);
        }
    }

    /** What has happened since the last call. */
    std::string happened() { return std::exchange(log, {}); }
    std::string touchable()
    {
        app.clock.step(2);
        std::string names;
        for (const auto& name : view.GetCurrentActiveUI())
            names += name + " ";
        return names;
    }

    std::string log;
    View& view = View::getInstance();
};

TEST_F(Views, showOneScreenForEachLayer)
{
    view.showUi(ModuleName::shop);
    view.showUi(ModuleName::vip);
    EXPECT_EQ(happened(), "init shop, sleep shop, init vip, ");
    view.showUi(ModuleName::shop);
    view.showUi(ModuleName::shop);
    // A screen that slept is woken, one that was released is initialised again, and one that is
    // already shown is refreshed. Here vip is released when shop replaces it, while shop had
    // merely slept.
    EXPECT_EQ(happened(), "release vip, wakeup shop, refresh shop, ");
    view.hideUi(ModuleName::shop, true);
    view.hideUi(ModuleName::shop);
    view.showUi("nothing");
    EXPECT_EQ(happened(), "release shop, ");

    view.showUi(ModuleName::msgbox);
    // Even a forced hide puts the message box to sleep, whereas the shop above is released.
    view.hideUi(ModuleName::msgbox, true);
    EXPECT_EQ(happened(), "init msgbox, sleep msgbox, ");
}

TEST_F(Views, giveTouchesToWhatIsOnTop)
{
    for (const auto* name : { ModuleName::map, ModuleName::mainuimsg, ModuleName::mainuibtn, ModuleName::MsgLine })
        view.showUi(name);
    EXPECT_EQ(touchable(), "mainuibtn mainuimsg map ");
    view.showUi(ModuleName::userList);
    // The list takes the touches from the map and mainuimsg but leaves mainuibtn touchable. The
    // shop takes them from all three.
    EXPECT_EQ(touchable(), "mainuibtn userList ");
    view.showUi(ModuleName::shop);
    EXPECT_EQ(touchable(), "shop ");
    view.hideUi(ModuleName::shop);
    view.hideUi(ModuleName::userList);
    EXPECT_EQ(touchable(), "mainuibtn mainuimsg map ");
}

TEST_F(Views, countADoubleTapOnceWhereItOpensOrClosesAScreen)
{
    constexpr Point place { 300, 300 }, corner { 60, 30 };
    const auto taps = [&](Finger& finger, Point at) {
        happened();
        finger.tap(at);
        app.step(150);
        // The log is emptied before the tap, so a touch at its start means that some screen heard
        // this very tap. The step puts 150 ms between two taps.
        return happened().starts_with("touch");
    };
    for (const auto* name : { ModuleName::map, ModuleName::shop, ModuleName::msgbox }) {
        view.showUi(name);
        auto& screen = dynamic_cast<Screen&>(*view.retrieveUi(name)->instance);
        screen.onRelease.add(handler(&screen, &Screen::touched));
    }
    app.step(1000);
    Finger other(app.stage, 1);
    EXPECT_TRUE(taps(finger, corner)); // closes the message
    EXPECT_TRUE(taps(finger, corner)); // closes the shop
    // In the corner a second tap does reach the next window, but not the map beneath the last one.
    EXPECT_FALSE(taps(finger, corner));
    EXPECT_TRUE(taps(finger, corner)); // the third tap at the same screens is meant
    view.showUi(ModuleName::shop);
    view.showUi(ModuleName::msgbox);
    app.step(1000);
    EXPECT_TRUE(taps(finger, place)); // closes the message
    EXPECT_FALSE(taps(finger, place));
    EXPECT_TRUE(taps(finger, place)); // closes the shop
    EXPECT_FALSE(taps(finger, place));
    view.showUi(ModuleName::shop);
    app.step(2);
    // The shop opened just after the last tap at this place, so this one is taken for the second
    // half of a double tap. The other finger taps elsewhere and is heard.
    EXPECT_FALSE(taps(finger, place));
    EXPECT_TRUE(taps(other, { 600, 300 })); // closes the shop
    EXPECT_TRUE(taps(other, { 300, 500 })); // another place

    view.showUi(ModuleName::shop);
    app.step(1000);
    taps(finger, place);
    finger.press(place); // is kept from the map, while the other finger is not
    EXPECT_TRUE(taps(other, { 600, 300 }));
    happened();
    // The press was withheld from the map, so the release must be withheld as well, or the map
    // would get half a touch.
    finger.release(place);
    EXPECT_EQ(happened(), "");
}

TEST_F(Views, countADoubleTapOnceWhereItUncoversSomethingElse)
{
    constexpr Point place { 300, 300 }, corner { 60, 30 };
    view.showUi(ModuleName::shop);
    auto& screen = *view.retrieveUi(ModuleName::shop)->instance;
    // The references keep the removed covers alive, so they can still be asked whether they are on
    // the stage.
    std::vector<Ref<Cover>> covers;
    for (int count = 0; count < 7; ++count)
        screen.add(covers.emplace_back(make<Cover>()));
    app.step(1000);
    const auto coversAfterTap = [&](Point at) {
        finger.tap(at);
        app.step(150);
        return std::ranges::count_if(covers, &Cover::isOnStage);
    };
    EXPECT_EQ(coversAfterTap(place), 6);
    EXPECT_EQ(coversAfterTap(place), 6);
    EXPECT_EQ(coversAfterTap(place), 5);
    EXPECT_EQ(coversAfterTap(corner), 4);
    EXPECT_EQ(coversAfterTap(corner), 3) << "the player may go back twice";

    finger.press(place);
    finger.release({ 300, 100 });
    // The fling ends 200 above the place where it began and takes one cover away, from 3 to 2. The
    // tap is too far from that end to count as a repetition, so it takes another.
    EXPECT_EQ(coversAfterTap(place), 1) << "whoever flings a list twice hits another row the second time";
}

TEST_F(Views, countADoubleTapOnceHoweverLongTheNextScreenTakes)
{
    constexpr Point place { 300, 300 };
    view.showUi(ModuleName::shop);
    auto& screen = *view.retrieveUi(ModuleName::shop)->instance;
    const auto above = make<Cover>(), below = make<Cover>();
    screen.add(below);
    screen.add(above);
    app.step(1000);
    finger.tap(place);
    // The clock jumps 500 ms at once, as after a long frame. Comparing times alone would take the
    // next tap for a new one, though the player had no chance to see the change.
    app.clock.catchUp(app.clock.now() + 500); // the second tap is heard only now
    finger.tap(place);
    EXPECT_TRUE(below->isOnStage());
    app.step(300);
    finger.tap(place);
    EXPECT_FALSE(below->isOnStage());
}

TEST_F(Views, letTouchesThroughUntouchableLayers)
{
    view.showUi(ModuleName::map);
    view.showUi(ModuleName::MsgLine);
    app.clock.step(2);
    // The message line lies above the map and covers it, but the hit test has to pass through it.
    EXPECT_EQ(app.stage->touched({ 100, 100 }), view.retrieveUi(ModuleName::map)->instance.get());
}

TEST_F(Views, takeAwayAScreenThatFailsToOpen)
{
    view.showUi(ModuleName::map);
    auto& shop = dynamic_cast<Screen&>(*view.retrieveUi(ModuleName::shop)->instance);
    shop.fails = true;
    EXPECT_THROW(view.showUi(ModuleName::shop), Error);
    EXPECT_EQ(touchable(), "map ");
    EXPECT_EQ(happened(), "init map, init shop, release shop, ");
    shop.fails = false;
    // The failed screen was released and not discarded, so the same instance can be opened again.
    view.showUi(ModuleName::shop);
    EXPECT_EQ(touchable(), "shop ");
}

TEST_F(Views, takeAwayAScreenThatHasNothingToShow)
{
    view.showUi(ModuleName::map);
    for (const auto* name : { ModuleName::vip, ModuleName::msgbox }) { // one is released, the other sleeps
        dynamic_cast<Screen&>(*view.retrieveUi(name)->instance).isEmpty = true;
        view.showUi(name);
        EXPECT_EQ(touchable(), "map ");
    }
    EXPECT_EQ(happened(), "init map, init vip, release vip, init msgbox, sleep msgbox, ");
}

TEST_F(Views, closeTheWindowsOrEverything)
{
    const auto openAll = [&] {
        for (const auto* name : { ModuleName::map, ModuleName::genList, ModuleName::vip, ModuleName::msgbox })
            view.showUi(name);
        happened();
    };
    openAll();
    // The vip window is open and is on the list, which stops the whole cleaning, not just the
    // closing of that window.
    view.CleanUI({ .spared = { ModuleName::fight, ModuleName::vip } });
    EXPECT_EQ(happened(), "");
    view.CleanUI({});
    // Windows close from the top down. Then mainuimsg and msgline, which belong to the map, are
    // opened and the map is refreshed.
    EXPECT_EQ(happened(), "sleep msgbox, release vip, sleep genlist, init mainuimsg, init msgline, refresh map, ");
    openAll();
    view.CleanUI({ .force = true, .allLayers = true, .keptLayer = "childmodule" });
    // With force the list is released instead of sleeping, but the message box still sleeps. The
    // vip window lies in the kept layer and stays.
    EXPECT_EQ(happened(), "sleep msgbox, release genlist, release msgline, release mainuimsg, release map, ");
    EXPECT_TRUE(view.isShown(ModuleName::vip));
}

TEST_F(Views, closeTheWindowsWhenTwoFingersComeTogether)
{
    struct Case {
        const char* what;
        double distance; // the final distance; it starts at 400
        int frames; // how many frames the fingers move
        bool isLogin;
        const char* spared;
        bool closes;
    };
    Finger other { app.stage, 1 };
    for (const auto& [what, distance, frames, isLogin, spared, closes] : {
             // The fingers start 400 apart. Ending at 230 within 5 frames, about 333 ms, closes
             // the window; ending at 250, or taking 30 frames, does not. The fight stands last
             // because its screen stays open and would spare the windows of a case after it.
             Case { "close", 230, 5, true, "", true },
             Case { "not close enough", 250, 5, true, "", false },
             Case { "too slow", 230, 30, true, "", false },
             Case { "before login", 230, 5, false, "", false },
             Case { "in a fight", 230, 5, true, ModuleName::fight, false },
         }) {
        ConstInfo::getInstance().isLogin = isLogin;
        view.showUi(ModuleName::vip);
        view.showUi(spared);
        finger.press({ 100, 100 });
        other.press({ 500, 100 });
        finger.move({ 100, 100 });
        app.clock.step(1000.0 / 15 * frames);
        finger.move({ 150, 100 });
        other.move({ 150 + distance, 100 });
        app.clock.step(100);
        finger.release({});
        other.release({});
        EXPECT_EQ(view.isShown(ModuleName::vip), !closes) << what;
    }
}

}
}
