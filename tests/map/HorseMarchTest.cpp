/*
 * Checks the horse that HourseActionView moves across the map: its direction, its path frame by
 * frame, and the single report of its arrival. The fixture loads the map files and prepares
 * CityViewManager before it creates the view. playAction starts a march, each app.step of a
 * fifteenth of a second moves it on, and the end reaches the screen, whose arrivals counter the
 * tests watch.
 */
#include "MapFiles.h"

#include "map/CityViewManager.h"
#include "map/HourseActionView.h"

namespace game {

namespace {

class HorseMarch : public MapFiles {
protected:
    HorseMarch()
    {
        load();
        CityViewManager::instance().initResource();
        horse = make<HourseActionView>(*map);
    }

    Point place() const { return { horse->childAt(0)->x, horse->childAt(0)->y }; }
    /** Returns the number of frames until the horse arrives. */
    int arrive()
    {
        int frames = 0;
        // The limit of 100 keeps a march that never ends from hanging the test; it lies above the
        // 85 frames allowed below, so such a march still fails there.
        for (const int before = screen->arrivals; screen->arrivals == before && frames < 100; ++frames)
            app.step(1000. / 15);
        return frames;
    }

    const Ref<MapContain> map = make<MapContain>(*screen);
    Ref<HourseActionView> horse;
};

TEST_F(HorseMarch, leadsToTheCity)
{
    const struct {
        Point from;
        Point to;
        int direction;
        bool isMirrored;
        Point start;
        Point afterOneFrame;
        int frames;
    } cases[] {
        { { 100, 100 }, { 500, 100 }, 2, false, { 150, 100 }, { 174, 100 }, 16 },
        { { 500, 100 }, { 100, 100 }, 6, true, { 450, 100 }, { 426, 97 }, 16 },
        { { 100, 100 }, { 400, 400 }, 1, false, { 50, 100 }, { 67, 117 }, 17 },
        { { 400, 400 }, { 100, 100 }, 5, true, { 400, 400 }, { 383, 380 }, 17 },
    };
    for (const auto& march : cases) {
        horse->playAction(march.from.x, march.from.y, march.to.x, march.to.y);
        EXPECT_EQ(horse->getDirection(march.from.x, march.from.y, march.to.x, march.to.y), march.direction);
        EXPECT_EQ(horse->childAt(0)->scaleX, march.isMirrored ? -1 : 1);
        EXPECT_EQ(place(), march.start);
        app.step(1000. / 15);
        EXPECT_EQ(place(), march.afterOneFrame);
        // One frame has already been stepped above, hence the added 1.
        EXPECT_EQ(arrive() + 1, march.frames) << march.direction;
        EXPECT_FALSE(horse->childAt(0));
    }
}

TEST_F(HorseMarch, turnsByEighths)
{
    // Each pair holds the angle in degrees at which a direction ends. The test looks 0.01 before
    // it, so 26.99 must still give 2.
    constexpr std::pair<double, int> ends[]
        = { { 27, 2 }, { 72, 1 }, { 117, 0 }, { 162, 7 }, { 207, 6 }, { 252, 5 }, { 297, 4 }, { 342, 3 } };
    for (const auto& [degrees, direction] : ends) {
        const double angle = (degrees - 0.01) * 3.14159265358979 / 180;
        EXPECT_EQ(HourseActionView::getDirection(0, 0, std::cos(angle), std::sin(angle)), direction) << degrees;
    }
    // Without any distance there is no angle, and the result is the same as for a march to the
    // right.
    EXPECT_EQ(HourseActionView::getDirection(5, 5, 5, 5), 2);
}

/** Every march must end, or the fight after it would never begin. */
TEST_F(HorseMarch, alwaysEnds)
{
    int marches = 0;
    // The grid gives 31 x 47 = 1457 marches of very different lengths and slopes.
    for (int x = -3000; x <= 3000; x += 197)
        for (int y = -1000; y <= 1000; y += 43) {
            horse->playAction(1000, 1000, 1000 + x, 1000 + y);
            ++marches;
            ASSERT_LE(arrive(), 85) << x << " " << y;
        }
    horse->playAction(1000, 1000, 1394, 570);
    EXPECT_LE(arrive(), 19);
    // This way of 10 pixels is shorter than the 50 by which a march to the right starts ahead, so
    // it ends at once.
    horse->playAction(100, 100, 110, 100);
    EXPECT_EQ(arrive(), 1);
    // Further time must not report the last arrival again.
    app.step(1000);
    EXPECT_EQ(screen->arrivals, marches + 2);
}

TEST_F(HorseMarch, isReplacedByTheNext)
{
    horse->playAction(100, 100, 500, 100);
    app.step(1000. / 15);
    // The replaced march leaves neither a second child nor an arrival of its own; disposing of the
    // view in mid-march is just as silent.
    horse->playAction(400, 400, 100, 100);
    EXPECT_EQ(horse->children().size(), 1);
    EXPECT_EQ(arrive(), 17);
    EXPECT_EQ(screen->arrivals, 1);
    horse->playAction(100, 100, 500, 100);
    horse->dispose();
    app.step(3000);
    EXPECT_EQ(screen->arrivals, 1);
}

}

}
