/*
 * Sprites fly across the stage, moved by frames and not by the clock, and report their arrival
 * through callbacks. fly is handed complete flights, while TweenFly lends numbered records that
 * are filled in and then registered. Both are shared instances, and both must bear a callback that
 * starts or ends a flight while they are at work. The tests count frames and arrivals and compare
 * the bird's place with worked values.
 */
#include "GameTest.h"

#include "toolkit/TweenFly.h"
#include "toolkit/fly.h"

namespace game {
namespace {

class Flight : public GameTest, public Object {
public:
    void onArrived() { ++arrivals; }
    // Reuses the parent and sprite of the flight that has just ended. The flight back reports to
    // onArrived, so the chain stops there.
    void flyBack(FlyObj& flight)
    {
        onArrived();
        fly::getInstance().addFly(
            fly::getFlyObj(flight.spr, flight.flySpr, { 100, 0 }, { 0, 0 }, handler(this, &Flight::onArrived), 0.5));
    }
    // Notes the bird's state before restarting the record, which could change it. The first
    // arrival of a test flies again, and later ones give the record back.
    void flyAgain(ItemFly& item)
    {
        arrivedAt = { bird->x, bird->y };
        arrivedAlpha = bird->alpha;
        if (++arrivals == 1)
            TweenFly::getInstance().registerFly(item.ID);
        else
            TweenFly::getInstance().disposeFly(item.ID);
    }

protected:
    Flight() { app.stage->add(bird); }

    void passFrames(int count)
    {
        for (int i = 0; i < count; ++i)
            app.onFrame();
    }

    /** The number of frames until the next arrival. */
    int framesToArrival()
    {
        const int before = arrivals;
        int frames = 0;
        // Gives up with 1000 if nothing arrives, so a lost flight fails a comparison and does not
        // hang the test.
        while (arrivals == before && ++frames < 1000)
            passFrames(1);
        return frames;
    }

    // Sets no start, so the flight begins at 0, 0 with scale 1, wherever the bird is. The fields
    // are filled in before registerFly sets it going.
    Ref<ItemFly> tween(std::uint32_t type, const fly::Look& end, double speed)
    {
        const auto item = TweenFly::getInstance().getItem();
        item->parent = app.stage;
        item->flyDisplay = bird;
        item->type = type;
        item->endX = end.x;
        item->endY = end.y;
        item->endScale = end.scale;
        item->endAlpha = end.alpha;
        item->speed = speed;
        item->compCallBackFun = handler(this, &Flight::flyAgain);
        TweenFly::getInstance().registerFly(item->ID);
        return item;
    }

    Ref<Sprite> bird = make<Sprite>();
    int arrivals = 0;
    Point arrivedAt;
    double arrivedAlpha = 1;
};

TEST_F(Flight, easesNearItsTarget)
{
    const auto other = make<Sprite>();
    app.stage->add(other);
    fly::getInstance().addFly(
        fly::getFlyObj(app.stage, bird, { 0, 0, 0.1, 0 }, { 960, 0, 1.1, 1 }, handler(this, &Flight::onArrived), 0.5));
    EXPECT_EQ(app.stage->children().back(), bird);
    EXPECT_EQ(bird->scaleY, 0.1);
    passFrames(1);
    EXPECT_EQ(bird->x, 480);
    EXPECT_DOUBLE_EQ(bird->scaleY, 0.6);
    EXPECT_EQ(bird->alpha, 0.5);
    EXPECT_EQ(framesToArrival(), 9);
    EXPECT_EQ(bird->x, 960 - 1.875);

    fly::getInstance().addFly(
        fly::getFlyObj(app.stage, bird, { 0, 0, 0.5 }, { 2.9, -2.9 }, handler(this, &Flight::onArrived)));
    EXPECT_EQ(framesToArrival(), 1);
    EXPECT_EQ(bird->scaleX, 0.5);
}

// One pixel is near enough to arrive in the first frame. Its callback puts the bird at 100, where
// it stays until the next frame halves the way to 50. Five extra frames show that no third arrival
// follows.
TEST_F(Flight, leadsOnToAnother)
{
    fly::getInstance().addFly(
        fly::getFlyObj(app.stage, bird, { 0, 0 }, { 1, 0 }, handler(this, &Flight::flyBack), 0.5));
    passFrames(1);
    EXPECT_EQ(bird->x, 100);
    passFrames(1);
    EXPECT_EQ(bird->x, 50);
    framesToArrival();
    passFrames(5);
    EXPECT_EQ(arrivals, 2);
}

// The factor is the share of the way per frame, so 0.1 takes 10 frames. At 0.01 the steps over 3
// pixels would be tiny, so it moves a whole pixel each time. Unlike the easing flight, this one
// ends exactly on its target.
TEST_F(Flight, goesEvenlyToItsTarget)
{
    struct {
        Point end;
        double factor;
        int frames;
    } const cases[] {
        { { 100, 0 }, 0.1, 10 },
        { { 300, -400 }, 0.25, 4 },
        { { 3, 3 }, 0.01, 3 }, // too slow for whole pixels
        { { 0, 0 }, 0.3, 1 },
    };
    for (const auto& [end, factor, frames] : cases) {
        fly::getInstance().addFly(fly::getUniformFlyObj(
            app.stage, bird, { 0, 0 }, { end.x, end.y }, handler(this, &Flight::onArrived), factor));
        EXPECT_EQ(framesToArrival(), frames) << end.x;
        EXPECT_EQ((Point { bird->x, bird->y }), end);
    }
}

// The 50 pixels left shrink by a tenth per frame to below 2, and the arrival in frame 32 drops
// that rest, so place and alpha are exact. The restarted flight begins at 0 again and is at -5
// after one frame.
TEST_F(Flight, endsExactlyWhenItsRecordComesFromThePool)
{
    tween(TweenFly::TYPE_EASING, { 0, -50, 1, 0 }, 0.1);
    EXPECT_EQ(framesToArrival(), 32);
    EXPECT_EQ(arrivedAt, (Point { 0, -50 }));
    EXPECT_EQ(arrivedAlpha, 0);
    passFrames(1); // the end callback has restarted it
    EXPECT_EQ(bird->y, -5);
    framesToArrival();

    // Nothing of the eased flight may linger in the record. The way to 60, 80 is 100 long, so at
    // 10 per frame it takes ten frames and is half done after five.
    tween(TweenFly::TYPE_UNIFORM, { 60, 80, 2, 0 }, 10);
    passFrames(5);
    EXPECT_NEAR(bird->x, 30, 1e-9);
    EXPECT_NEAR(bird->scaleY, 1.5, 1e-9);
    passFrames(5);
    EXPECT_EQ(arrivals, 3);
    EXPECT_EQ(bird->y, 80);
}

// The pool begins with five records, given out from 4 down to 0, and then makes number 5. The
// record returned last is lent first, and returning 0 twice must not lend it twice: after 0 and 2
// comes a new 6.
TEST_F(Flight, usesItsRecordsAgain)
{
    auto& pool = TweenFly::getInstance();
    for (const auto id : { 4u, 3u, 2u, 1u, 0u, 5u })
        EXPECT_EQ(pool.getItem()->ID, id);
    pool.disposeFly(2);
    pool.disposeFly(0);
    pool.disposeFly(0);
    EXPECT_EQ(pool.getItem()->ID, 0u);
    EXPECT_EQ(pool.getItem()->ID, 2u);
    EXPECT_EQ(pool.getItem()->ID, 6u);

    const auto item = tween(TweenFly::TYPE_UNIFORM, { 100, 0 }, 10);
    passFrames(1);
    // Registering a running flight again, or an unknown number, changes nothing. Disposing of it
    // stops the bird where it is.
    pool.registerFly(item->ID);
    pool.registerFly(99);
    EXPECT_EQ(bird->x, 10);
    pool.disposeFly(item->ID);
    passFrames(1);
    EXPECT_EQ(bird->x, 10);
}

}
}
