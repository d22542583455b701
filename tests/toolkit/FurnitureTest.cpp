/*
 * Checks the toolkit's larger pieces from the player's side: a test puts a piece on the stage, a
 * simulated finger presses and drags, and the eyes report which texts can be read and where. What
 * the pieces tell goes through handlers into one recorder, so a test compares a list of words with
 * the order of events. Texts are read with the last added first, so the expected lists run from
 * front to back.
 */
#include "GameTest.h"
#include "support/Eyes.h"

#include "runtime/display/GlowFilter.h"
#include "services/CWeb.h"
#include "services/Drawing.h"
#include "toolkit/ButtonRow.h"
#include "toolkit/IOSScrollArea.h"
#include "toolkit/MainFont.h"
#include "toolkit/Pager.h"
#include "toolkit/PortraitView.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/Tints.h"

namespace game {

namespace {

using Texts = std::vector<std::string>;

struct Heard final : Object {
    void hear(const std::string& what) { all.push_back(what); }
    void hearIndex(int index) { hear(std::to_string(index)); }
    Texts all;
};

class Furniture : public GameTest {
protected:
    Furniture()
    {
        // The size is set before a test body builds a piece. The title's expected centre of 480 is
        // half of this width.
        ConstInfo::getInstance().STAGEW = 960;
        ConstInfo::getInstance().STAGEH = 640;
    }

    template <class Class> Ref<Class> shown(const Ref<Class>& object)
    {
        app.stage->add(object);
        return object;
    }
    // Binds the word now, so that handlers without arguments can be told apart in the record. They
    // get a plain pointer; the fixture's Ref keeps the recorder for the whole test.
    Handler<> says(const std::string& what) { return handler(heard.get(), &Heard::hear, what); }
    void drag(Point from, Point to)
    {
        finger.press(from);
        finger.move(to);
        // Time passes once with the finger still down and again, for three seconds, after the
        // release, so that movement set off by the drag can come to rest before the test looks.
        app.step(100);
        finger.release(to);
        app.step(3000);
    }

    Eyes eyes { app, finger };
    const Ref<Heard> heard = make<Heard>();
};

}

TEST_F(Furniture, AFrameHasItsTitleItsWayBackAndButtonsThatCloseRanks)
{
    const auto frame = shown(make<ScreenFrame>("城池", says("back")));
    const auto row = make<ButtonRow>(TextAlign::right);
    row->x = 945;
    row->y = 570;
    const auto first = row->addButton("list", "武将", tint::blue());
    row->addButton("spy", "刺探", tint::pale());
    const auto last = row->addButton("fight", "出征", tint::green());
    row->onChoice.add(handler(heard.get(), &Heard::hear));
    frame->add(row);
    frame->addArea({ 0, 0, 960, 640 }, says("canvas"));
    eyes.save("furniture");

    // The names come in another order than the buttons were added, yet the row keeps its own, and
    // the hidden button leaves no gap. The row is aligned right, so it ends at its own x, which is
    // 0 inside it.
    row->show({ "fight", "list" });
    EXPECT_NEAR(last->x + last->width(), 0, 0.01);
    EXPECT_NEAR(last->x - first->x, first->width() + 15, 0.01);
    frame->setTitle("洛阳");
    EXPECT_EQ(eyes.texts(), (Texts { "出征", "武将", "返回", "洛阳" }));
    EXPECT_NEAR(eyes.find("洛阳")->x, 480, 1);
    // The area added above covers the whole stage, but a tap that hits a button must not reach it:
    // "canvas" is missing from the record.
    eyes.tap("出征");
    eyes.tap("返回");
    EXPECT_EQ(heard->all, (Texts { "fight", "back" }));
}

TEST_F(Furniture, AScrolledCanvasIsReadAndTappedWhereItShowsAndADragTapsNothing)
{
    const auto list = shown(make<Sprite>());
    const auto canvas = make<TapCanvas>(Point { 300, 500 });
    for (int row = 0; row < 5; ++row) {
        const auto name = "row " + std::to_string(row);
        canvas->addArea({ 0, 100. * row, 300, 100 }, says(name));
        canvas->paintText(name, mainFormat(24), { 0, 100. * row, 300, 100 });
    }
    const auto scroller = make<IOSScrollArea>();
    list->add(canvas);
    list->add(scroller);
    scroller->setUp(IOSScrollArea::VERTICAL, canvas, { 300, 200 }, { 300, 500 });
    EXPECT_EQ(eyes.texts(), (Texts { "row 1", "row 0" }));

    // Three drags of 180 make 540, more than the 300 by which the canvas of 500 exceeds its view
    // of 200. It therefore stops at its end, with rows 3 and 4 in view.
    for (int time = 0; time < 3; ++time)
        drag({ 150, 190 }, { 150, 10 });
    EXPECT_EQ(eyes.texts(), (Texts { "row 4", "row 3" }));
    eyes.tap("row 4");
    // A single entry shows both that the three drags tapped no row and that the tap was moved
    // along with the canvas.
    EXPECT_EQ(heard->all, Texts { "row 4" });
}

TEST_F(Furniture, AnAreaIncludesAllItsEdges)
{
    shown(make<TapCanvas>(Point { 300, 300 }))->addArea({ 100, 100, 50, 50 }, says("hit"));
    // Pressing and releasing at one point is a tap. The area spans 100 to 150 with both ends
    // included, so 150 hits and 151 misses on either axis.
    for (const Point at : { Point { 100, 100 }, { 150, 150 }, { 151, 150 }, { 150, 151 } })
        drag(at, at);
    EXPECT_EQ(heard->all, (Texts { "hit", "hit" }));
}

TEST_F(Furniture, APagerLeadsRoundByArrowsAndSwipesAndPassesOverMissingPages)
{
    const auto page = shown(make<TapCanvas>(Point { 960, 560 }));
    page->y = 80;
    const auto pager = shown(make<Pager>(page));
    pager->onTurn.add(handler(heard.get(), &Heard::hearIndex));
    pager->isPassedOver = [](const std::string& key) { return key == "gone"; };
    const auto nameOf = [](const std::string& key) { return "name of " + key; };
    pager->setKeys({ "a", "gone", "c", "d" }, 0, nameOf);

    // From index 0 the way back leads round to 3, and the next step round to 0. The swipe to the
    // left passes over 1 and reaches 2; 100 pixels turn nothing; the swipe to the right passes
    // over 1 again and ends at 0.
    finger.tap(*eyes.findNamed("pre"));
    finger.tap(*eyes.findNamed("next"));
    drag({ 700, 300 }, { 300, 300 });
    drag({ 300, 300 }, { 400, 300 }); // too short
    drag({ 300, 300 }, { 700, 300 });
    EXPECT_EQ(heard->all, (Texts { "3", "0", "2", "0" }));
    EXPECT_EQ(page->x, 0);

    // While the page is held 300 pixels to the right, the name is already that of the page the
    // drag leads to.
    finger.press({ 300, 300 });
    finger.move({ 600, 300 });
    EXPECT_EQ(eyes.texts(), Texts { "name of d" });
    // New keys arrive in the middle of a drag. Its release must not turn to a page of the old
    // list, and a single page has neither an arrow nor a swipe.
    pager->setKeys({ "a" }, 0, nameOf);
    finger.release({ 600, 300 });
    drag({ 700, 300 }, { 300, 300 });
    EXPECT_FALSE(eyes.findNamed("next"));
    EXPECT_EQ(heard->all.size(), 4u);
}

TEST_F(Furniture, APortraitShowsOnlyWhatWasAskedForLast)
{
    CWeb::getInstance().Init();
    const auto portrait = make<PortraitView>(Rectangle { 10, 20, 50, 60 });
    portrait->showHead(1);
    app.step(500);
    ASSERT_TRUE(portrait->picture);
    EXPECT_DOUBLE_EQ(portrait->height(), 60);

    portrait->showProp(1);
    // Asked for before any time has passed for the prop. Neither the first head nor the prop may
    // stay or turn up later, so the view ends without a picture.
    portrait->showHead(987654); // there is none
    app.step(500);
    EXPECT_FALSE(portrait->picture);
}

TEST_F(Furniture, PaintedTextsAreReadThroughCopiesUntilTheyAreCovered)
{
    const auto text = BaseFun::createStrCacheBmd(mainMarkup("粮草", 24, "#ffffff"), {}, { make<GlowFilter>(0, 3, 10) });
    const Rectangle whole { 0, 0, 400, 300 };
    const auto canvas = make<Picture>(400, 300), copy = make<Picture>(400, 300);
    BaseFun::DrawToCanvas(canvas, text, 100, 50, 2, 2);
    copy->copyPixels(*canvas, whole, { 10, 20 });
    const auto bitmap = shown(make<Bitmap>(copy));
    ASSERT_EQ(eyes.texts(), Texts { "粮草" });
    // The copy moves the text from (100, 50) to (110, 70). It is painted at twice its size, so
    // half of what shows is the text's own width and height, which gives the middle.
    EXPECT_NEAR(eyes.find("粮草")->x, 110 + text->width, 2);
    EXPECT_NEAR(eyes.find("粮草")->y, 70 + text->height, 2);

    // The flag says whether the text can still be read. Clearing up to x = 90 misses a text that
    // starts at 110, and a tint with alpha 0x40 lets it show through; an opaque picture or
    // replaced pixels remove it.
    const std::tuple<const char*, std::function<void(Picture&)>, bool> changes[] {
        { "filled", [&](Picture& picture) { picture.fill(whole, 0); }, false },
        { "filled beside",
            [](Picture& picture) {
                picture.fill({ 0, 0, 90, 300 }, 0);
            },
            true },
        { "replaced", [&](Picture& picture) { picture.copyPixels(Picture(400, 300), whole, {}); }, false },
        { "painted over", [](Picture& picture) { picture.draw(Picture(400, 300, false)); }, false },
        { "tinted", [](Picture& picture) { picture.draw(Picture(400, 300, true, 0x40000000)); }, true },
    };
    for (const auto& [name, change, stays] : changes) {
        // A fresh clone for each change keeps one change from spoiling the next, and requires that
        // clones carry the texts along.
        bitmap->picture = copy->clone();
        change(*bitmap->picture);
        EXPECT_EQ(eyes.see("粮草"), stays) << name;
    }
}

}
