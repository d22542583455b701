/*
 * Swipes a page that fills the stage and checks where it goes and which events its pager sends. A
 * short swipe brings the page back home with one flying and one flyend. A long one turns it: the
 * page flies out, a flyend comes while it is out of sight, it enters from the other side, and a
 * second flyend comes when it is home. The tests compare the recorded events and the page's
 * position after a given number of frames.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "runtime/display/Shape.h"
#include "toolkit/SlideChangeShow.h"

namespace game {
namespace {

/** A page that covers the stage. Its pager's events are recorded, with "+" while the page is turning. */
class Swipe : public GameTest, public Object {
public:
    void onEvent(Event& event)
    {
        told += event.type + (pager->isPageChange() ? "+ " : " ");
        // Keeps the page's place at the latest event, since the page is moved on before the test
        // can look at it.
        turnedAt = page->x;
    }
    void giveUp() { pager->Release(); }

protected:
    Swipe()
    {
        const auto back = make<Shape>();
        back->setFill(0x808080);
        back->addRectangle({ 0, 0, 960, 640 });
        page->add(back);
        app.stage->add(page);
        app.stage->add(pager);
        pager->Init({});
        pager->setItem(page);
        pager->setSize({ 960, 640 });
        for (const auto* type : { SlideChangeShow::FLYING, SlideChangeShow::FLYEND })
            pager->addEventListener(type, handler(this, &Swipe::onEvent));
    }

    void swipe(const std::vector<Point>& way)
    {
        finger.press(way.front());
        // The way's first point is also moved to, which changes nothing as the finger is already
        // there.
        for (const auto at : way)
            finger.move(at);
        finger.release(way.back());
    }
    void passFrames(int count)
    {
        for (int i = 0; i < count; ++i)
            app.step(1000.0 / app.frameRate());
    }

    Ref<Sprite> page = make<Sprite>();
    Ref<SlideChangeShow> pager = make<SlideChangeShow>();
    std::string told;
    double turnedAt = 0;
};

TEST_F(Swipe, movesThePageOnlyAlongItsWay)
{
    struct {
        const char* what;
        int slideType;
        std::vector<Point> way;
        Point page;
        // The events expected, in order. An empty text also means that the page must not have
        // moved.
        const char* told;
    } const cases[] {
        { "too short", 0, { { 500, 300 }, { 481, 300 } }, { 0, 0 }, "" },
        { "begun upwards", 0, { { 500, 300 }, { 500, 275 }, { 250, 275 } }, { 0, 0 }, "" },
        { "back home", 0, { { 500, 300 }, { 400, 310 }, { 300, 310 } }, { -200, 0 }, "flying flyend " },
        { "turned to the left", 0, { { 500, 300 }, { 299, 300 } }, { -201, 0 }, "flying+ flyend+ flyend " },
        { "turned to the right", 0, { { 500, 300 }, { 701, 300 } }, { 201, 0 }, "flying+ flyend+ flyend " },
        { "turned upwards", 1, { { 500, 300 }, { 480, 199 } }, { 0, -101 }, "flying+ flyend+ flyend " },
        { "down and back", 1, { { 500, 300 }, { 500, 400 } }, { 0, 100 }, "flying flyend " },
        { "off its area", 0, { { 500, 300 }, { 100, 300 }, { 10, 300 }, { 500, 300 } }, { -490, 0 },
            "flying+ flyend+ flyend " },
    };
    // All cases share one pager, so each has to end with the page at home and able to be touched.
    for (const auto& [what, slideType, way, place, expected] : cases) {
        SCOPED_TRACE(what);
        told.clear();
        pager->setSlideType(slideType);
        swipe(way);
        EXPECT_EQ((Point { page->x, page->y }), place);
        EXPECT_EQ(pager->moving(), *expected != 0);
        passFrames(30);
        EXPECT_EQ(told, expected);
        EXPECT_EQ((Point { page->x, page->y }), Point());
        EXPECT_FALSE(pager->moving());
        EXPECT_TRUE(page->mouseEnabled && page->mouseChildren);
    }
}

TEST_F(Swipe, comesHomeWhenTheFingerEndsOnTheTitle)
{
    const auto title = make<Sprite>();
    title->add(make<Bitmap>(make<Picture>(960, 70)));
    app.stage->add(title);
    // The finger is lifted over the title, not the page, and the pager must still notice; 120 is
    // too little to turn.
    swipe({ { 500, 100 }, { 400, 90 }, { 380, 40 } });
    passFrames(15);
    EXPECT_EQ(told, "flying flyend ");
    EXPECT_EQ(page->x, 0);
}

TEST_F(Swipe, followsOnlyAFingerThatWasPutOnThePage)
{
    const auto title = make<Sprite>();
    title->add(make<Bitmap>(make<Picture>(960, 70)));
    app.stage->add(title);
    finger.press({ 500, 100 });
    // The release over the title must also end this touch, or the next movement across the page
    // would be taken for its continuation.
    finger.release({ 500, 40 });
    swipe({ { 300, 40 }, { 200, 110 } });
    EXPECT_EQ(page->x, 0);
    EXPECT_FALSE(pager->moving());
}

TEST_F(Swipe, isHomeWhenItsScreenOpensAgain)
{
    finger.press({ 500, 300 });
    finger.move({ 400, 300 });
    // The page leaves the stage in mid-swipe; the release then has to put it home at once, without
    // a flight.
    page->removeFromParent();
    finger.release({ 400, 300 });
    EXPECT_EQ(page->x, 0);
    EXPECT_TRUE(page->mouseChildren);
}

TEST_F(Swipe, bringsTheNextPageInFromTheOtherSide)
{
    swipe({ { 500, 300 }, { 250, 300 } });
    EXPECT_TRUE(pager->direction());
    EXPECT_FALSE(pager->visible);
    // This flyend is sent when the page is out of sight. It has by then been set down at the far
    // side, transparent, and the next frame halves both distances.
    while (told != "flying+ flyend+ ")
        passFrames(1);
    EXPECT_NEAR(turnedAt, -960, 3);
    EXPECT_EQ(page->x, 960);
    EXPECT_EQ(page->alpha, 0);
    passFrames(1);
    EXPECT_EQ(page->x, 480);
    EXPECT_EQ(page->alpha, 0.5);
    passFrames(15);
    EXPECT_EQ(page->alpha, 1);
    EXPECT_TRUE(pager->visible);
}

TEST_F(Swipe, catchesAPageThatStillFliesIn)
{
    const auto button = make<Sprite>();
    button->add(make<Bitmap>(make<Picture>(960, 640)));
    page->add(button);
    swipe({ { 500, 300 }, { 250, 300 } });
    while (told != "flying+ flyend+ ")
        passFrames(1);
    passFrames(3);
    swipe({ { 500, 300 }, { 450, 300 } });
    // The new touch ends the flight at once, so the flyend still owed comes before the new flying.
    // The 50 of this swipe do not turn the page.
    EXPECT_EQ(told, "flying+ flyend+ flyend flying ");
    passFrames(15);
    EXPECT_EQ(told, "flying+ flyend+ flyend flying flyend ");
    EXPECT_EQ(page->x, 0);
}

TEST_F(Swipe, endsWithItsPager)
{
    swipe({ { 500, 300 }, { 250, 300 } });
    passFrames(1);
    pager->Release();
    EXPECT_EQ(page->x, 0);
    EXPECT_TRUE(page->mouseEnabled);
    passFrames(15);
    EXPECT_EQ(page->x, 0);
    // Release puts the page home and ends the flight without another event.
    EXPECT_EQ(told, "flying+ ");

    pager->Init({});
    pager->setItem(page);
    pager->setSize({ 960, 640 });
    // This listener releases the pager from within its own event, in the middle of a turn.
    pager->addEventListener(SlideChangeShow::FLYEND, handler(this, &Swipe::giveUp));
    swipe({ { 500, 300 }, { 250, 300 } });
    passFrames(30);
    EXPECT_EQ(page->x, 0);
    EXPECT_TRUE(page->mouseEnabled);
}

TEST_F(Swipe, keepsWithinTheStage)
{
    pager->Init({ 100, 0 });
    page->x = 100;
    pager->setSize({ 800, 640 }); // as wide as 860 now, less a margin of 17.2
    finger.press({ 500, 300 });
    // The area ends at 100 + 860 - 17.2 = 942.8, so 942 is still inside and 944 is outside, which
    // ends the swipe as a release would.
    finger.move({ 942, 300 });
    EXPECT_EQ(told, "");
    finger.move({ 944, 300 });
    EXPECT_EQ(told, "flying+ ");
}

TEST_F(Swipe, showsTheNamesOfBothNeighbours)
{
    const auto tip = [&](int place) { return dynamic_cast<Bitmap&>(*pager->childAt(place)).picture; };
    pager->setTipArr({ { { "g1", "曹操" }, { "g2", "刘备" } } });
    const auto first = tip(0), second = tip(1);
    // The names wait 10 outside the page on either side, at 960 + 10 = 970 on the right, and come
    // into view as it moves.
    EXPECT_EQ(pager->childAt(0)->x, -first->width - 10);
    EXPECT_EQ(pager->childAt(1)->x, 970);
    EXPECT_EQ(pager->childAt(1)->y, (640 - second->height) / 2);
    pager->setTipArr({ { { "g2", "刘备" }, { "g3", "孙权" } } });
    // The name that changes sides keeps its picture, and the new pair replaces the old instead of
    // adding to it.
    EXPECT_EQ(tip(0), second);
    EXPECT_EQ(pager->children().size(), 2u);
}

}
}
