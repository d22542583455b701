/*
 * Tests the scrolling grid of props: how many cells it builds, where they stand, which one a tap
 * selects and what remains after deleting, sleeping and releasing. The fixture and the grid share
 * one list of props; show() changes it in place, and refresh() makes the grid follow. Selections
 * come back as notices and are collected in order. Cells are found by their place as name, which
 * stays the same when they move to another slot.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "services/CWeb.h"
#include "support/PropSettings.h"
#include "toolkit/bag/Bag.h"

namespace game {
namespace {

/** The shop's grid, filled with props of the sample world. */
class PropGrid : public GameTest, public Object {
public:
    void onSelect(const NoticeEvent& notice) { selected.emplace_back(notice.body.as<SelectedProp>()); }

protected:
    PropGrid()
    {
        CWeb::getInstance().Init();
        Notice::getInstance().AddListener(ModuleName::bag, ETBag::SelectProp, handler(this, &PropGrid::onSelect));
        grid->init();
        // A cell of 84 and a space of 13 give the step of 97 that the expected places below are
        // built on.
        grid->cfg = { .rows = 5, .cloums = 5, .spaceW = 13, .spaceH = 13 };
        grid->setStyle(IOSScrollArea::VERTICAL, -100, 440);
        grid->propDataArr = props;
        app.stage->add(grid);
    }

    void show(int count)
    {
        props->clear();
        for (int i = 1; i <= count; ++i) {
            props->push_back(make<StructPropData>());
            props->back()->id = "prop" + std::to_string(i);
            props->back()->number = i;
        }
        grid->refresh();
    }
    // Cells are named by their place within the content, which is the grid's first child. A place
    // without a cell throws, and tests use that to show that there is none.
    Prop& cell(int place) const
    {
        const auto& content = dynamic_cast<Sprite&>(*grid->childAt(0));
        return dynamic_cast<Prop&>(*content.child(std::to_string(place)));
    }
    /** In reading order. */
    int slotOf(int place) const { return int(cell(place).x - 2) / 97 + int(cell(place).y - 2) / 97 * 5; }
    Point middleOf(int place) const { return cell(place).toStage({ 42, 42 }); }

    PropSettings settings;
    const std::shared_ptr<PropList> props = std::make_shared<PropList>();
    const Ref<Bag> grid = make<Bag>();
    std::vector<Ref<SelectedProp>> selected;
};

TEST_F(PropGrid, showsWholeRows)
{
    EXPECT_EQ(grid->width(), 484);
    // Seven props still get the full 25 cells, the empty ones faded. The 26th prop adds a whole
    // row, which makes 30.
    show(7);
    EXPECT_EQ(cell(6).alpha, 1);
    EXPECT_EQ(cell(7).alpha, 0.35);
    EXPECT_EQ(slotOf(24), 24);
    EXPECT_THROW(cell(25), Error);
    show(26);
    EXPECT_EQ(cell(25).data()->id, "prop26");
    EXPECT_EQ(slotOf(29), 29);

    // Despite its name, the offset runs down the grid here, as the style is vertical. Six rows
    // take 6 * 97 + 2 = 584 pixels, so it can go to -144; five take 487 and stop it at -47.
    grid->setScrollX(-144); // 584 pixels of content in a view of 440
    // An empty list leaves the offset alone; the next one with a prop in it goes back to the
    // start.
    show(0);
    EXPECT_EQ(grid->scrollX(), -144);
    EXPECT_EQ(cell(0).alpha, 0.35);
    show(1);
    EXPECT_EQ(grid->scrollX(), 0);
    grid->setScrollX(-144);
    EXPECT_EQ(grid->scrollX(), 440 - 487);
}

TEST_F(PropGrid, scrollsToItsLastRow)
{
    show(26);
    finger.press({ 40, 400 });
    for (const double y : { 200.0, 20.0 }) {
        finger.move({ 40, y });
        app.onFrame();
    }
    // The long drag ends at the last row and selects nothing, though it began on a prop.
    finger.release({ 40, 20 });
    app.clock.step(3000);
    EXPECT_EQ(grid->scrollX(), -144);
    EXPECT_TRUE(selected.empty());
}

TEST_F(PropGrid, tellsWhichPropIsTapped)
{
    grid->x = 30;
    show(7);
    finger.tap(middleOf(6));
    finger.tap(middleOf(2));
    ASSERT_EQ(selected.size(), 2u);
    EXPECT_EQ(selected[1]->data->id, "prop3");
    // The point is the cell's upper left corner on the stage, so the grid's own x of 30 is part of
    // it.
    EXPECT_EQ(selected[1]->point, (Point { 30 + 2 * 97 + 2, 2 }));
    EXPECT_TRUE(cell(2).isSelected());
    EXPECT_FALSE(cell(6).isSelected());

    finger.tap(middleOf(7)); // an empty cell
    // Both releases are back at the start, so it is the way in between that counts: 10.9 pixels
    // are still a tap, 11 are not. Just one selection is added to the two before.
    for (const double way : { 10.9, 11.0 }) {
        const auto start = middleOf(1);
        finger.press(start);
        finger.move({ start.x, start.y + way });
        finger.release(start);
    }
    EXPECT_EQ(selected.size(), 3u);
    grid->refresh();
    EXPECT_FALSE(cell(1).isSelected());
}

TEST_F(PropGrid, closesTheGapsOfDeletedProps)
{
    show(7);
    grid->deletePropByIndex(2);
    // Deleting the same place again has no effect. Its cell has gone to the last slot, and the
    // cells behind it have moved up by one.
    grid->deletePropByIndex(2);
    EXPECT_EQ(slotOf(2), 24);
    EXPECT_EQ(slotOf(3), 2);
    EXPECT_EQ(slotOf(24), 23);
    // Row and column give the place as it was at first, 0 * 5 + 4, not the cell that has moved
    // there since. Cell 4 goes to slot 23, before the one deleted earlier. Place 7 holds no prop
    // and changes nothing.
    grid->deletePropByRC(0, 4);
    grid->deletePropByIndex(7);
    EXPECT_EQ(slotOf(4), 23);
    EXPECT_EQ(slotOf(3), 2);
    EXPECT_EQ(slotOf(5), 3);
    EXPECT_EQ(slotOf(24), 22);
    EXPECT_TRUE((*props)[4]->isEmpty());

    // Until here the list kept its length, with emptied entries. refresh() drops them and puts the
    // cells back in order, so place 2 now holds prop4.
    grid->refresh();
    EXPECT_EQ(props->size(), 5u);
    EXPECT_EQ(slotOf(2), 2);
    EXPECT_EQ(cell(2).data()->id, "prop4");
}

TEST_F(PropGrid, keepsItsPicturesWhileTheyMove)
{
    show(7);
    app.step(200);
    const auto pictureOf = [&](int place) { return dynamic_cast<Bitmap&>(*cell(place).childAt(1)).picture; };
    const auto last = pictureOf(6);
    ASSERT_TRUE(last);
    (*props)[0]->empty();
    // The prop moves from place 6 to 5 and must bring its picture along instead of loading it
    // anew.
    grid->refresh();
    EXPECT_EQ(pictureOf(5), last);
    // The same prop is now in the list twice, so two cells share its picture. It mustn't be freed
    // while one of them still shows it.
    props->insert(props->begin(), props->back());
    grid->refresh();
    EXPECT_EQ(pictureOf(6), last);
    EXPECT_FALSE(last->isFree());
}

TEST_F(PropGrid, countsFromTwoOn)
{
    show(12);
    const auto& count = *cell(11).childAt(3);
    EXPECT_EQ(count.name, "12");
    EXPECT_EQ(count.x + count.width(), 80);
    // A single prop has no number, and neither has one with -1. A longer number grows to the left,
    // as its right edge is fixed at 80.
    EXPECT_EQ(cell(0).childAt(3)->width(), 0);
    (*props)[11]->number = -1;
    grid->refreshPropDataByIndex(11);
    EXPECT_EQ(cell(11).childAt(3)->width(), 0);
}

TEST_F(PropGrid, hasNoCellsWhileItSleeps)
{
    show(7);
    finger.press(middleOf(1));
    // The press is still open when the cells go away; its release must neither select a prop nor
    // fail. A refresh during sleep builds no cells.
    grid->sleep();
    finger.release({ 100, 40 });
    grid->refresh();
    EXPECT_THROW(cell(0), Error);
    grid->wakeup();
    grid->refresh();
    EXPECT_EQ(cell(6).data()->id, "prop7");
    // After a release, init() and refresh() are enough to show the props again, because the list
    // isn't the grid's own.
    grid->release();
    grid->init();
    grid->refresh();
    EXPECT_EQ(cell(6).data()->id, "prop7");
    EXPECT_TRUE(selected.empty());
}

TEST_F(PropGrid, scrollsSidewaysToo)
{
    const auto wide = make<Bag>();
    wide->init();
    wide->cfg = { .rows = 2, .cloums = 3 };
    wide->setStyle(IOSScrollArea::HORIZONTAL);
    show(9);
    (*props)[1]->empty();
    wide->propDataArr = props;
    wide->refresh();
    // The emptied prop keeps its place here, while the vertical grid above drops such entries.
    EXPECT_EQ(props->size(), 9u);
    // Sideways the cells fill column after column: with two rows, place 8 is at the top of column
    // 4. Without spaces the step is 84.
    EXPECT_EQ(wide->getPropLocal(8), (Rectangle { 4 * 84 + 2, 2, 84, 84 }));
    wide->setScrollX(-30);
    EXPECT_EQ(wide->childAt(0)->clipRectangle->x, 30);
}

}
}
