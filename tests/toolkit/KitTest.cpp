/*
 * Tests the small controls that screens are put together from: tabs, rows of labels and buttons, a
 * pager, radio buttons, text inputs and views built from a layout text. Properties are set first
 * and take effect with the next frame, so a test calls draw() before it looks or taps. Handlers
 * write into one string, which heard() hands over and clears; each expectation thus covers what
 * happened since the one before.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "toolkit/kit/ButtonListItem.h"
#include "toolkit/kit/ClassMapCfg.h"
#include "toolkit/kit/KivRankTab.h"
#include "toolkit/kit/LabelListItem.h"
#include "toolkit/kit/RadioGroup.h"
#include "toolkit/kit/SinglePageComps.h"
#include "toolkit/kit/TextInput.h"
#include "toolkit/kit/View.h"

namespace game {
namespace {

/** Records the controls' events. */
class Kit : public GameTest, public Object {
public:
    // Writes the index and, if there is an item, its look. The look tells the two directions of
    // sorting apart.
    void onTab(int index, const Ref<kit::Button>& item)
    {
        told += std::to_string(index) + (item ? "/" + std::to_string(item->look()) : "") + " ";
    }
    void onSelect() { told += "select "; }
    void onButton(const std::string& name, kit::Button& button) { told += name + *button.label + " "; }
    void onPage(int side) { told += std::to_string(side) + " "; }
    void onRow(LabelListItem& row) { told += row.selected ? "on " : "off "; }

protected:
    template <class Class> Ref<Class> shown(Point place = {})
    {
        const auto control = make<Class>();
        control->x = place.x;
        control->y = place.y;
        app.stage->add(control);
        return control;
    }
    std::string heard() { return std::exchange(told, {}); }
    /** Runs the next frame, including the deferred calls. */
    void draw() { app.step(1000.0 / app.frameRate()); }

    std::string told;
};

TEST_F(Kit, sortsByTheTabsOfATable)
{
    const auto tabs = shown<KivRankTab>();
    tabs->labels = "name,leader,power,members";
    tabs->skin = "Cmtabrank";
    tabs->tabsPositionX = "100,280";
    tabs->tabsWidths = "90,90,120";
    tabs->itemWidth = 50;
    tabs->selectHandler = handler(this, &Kit::onTab);
    tabs->addEventListener(kit::Tab::SELECT, handler(this, &Kit::onSelect));
    draw();
    std::string places;
    for (int index = 0; index < 4; ++index) {
        const auto place = tabs->item(index)->outerBounds();
        // Widths are rounded because scaled art may come out a hair below its width; cutting off
        // the fraction would then turn 90 into 89.
        places += std::to_string(int(place.x)) + "+" + std::to_string(int(std::round(place.width))) + " ";
    }
    // The first two tabs have places of their own. The third has none and starts at 0 with its
    // listed width of 120; the fourth follows it at 120 and, having no listed width, takes the
    // itemWidth of 50.
    EXPECT_EQ(places, "100+90 280+90 0+120 120+50 ");

    // Tabs 0 and 1 can't be chosen in this table, neither by code nor by a tap, and the refusal is
    // silent.
    tabs->setSelectedIndex(1);
    EXPECT_EQ(heard(), "");
    tabs->setSelectedIndex(2);
    EXPECT_EQ(heard(), "select 2/1 ");
    // Tapping the chosen tab again switches its look between 2 and 1 and calls the handler, but
    // sends no select event, as the tab is the same.
    for (int click = 0; click < 2; ++click)
        finger.tap({ 60, 20 });
    EXPECT_EQ(heard(), "2/2 2/1 ");
    finger.tap({ 60, 20 });
    // At x = 180 lies tab 0, which spans 100 to 190; tab 3 ends at 170.
    finger.tap({ 180, 20 }); // forbidden
    EXPECT_EQ(heard(), "2/2 ");
    // Going to another tab and back starts with look 1 again, although the tab was left with look
    // 2.
    tabs->setSelectedIndex(3);
    tabs->setSelectedIndex(2);
    EXPECT_EQ(heard(), "select 3/1 select 2/1 ");
    // -1 reaches the handler without an item, hence no look in the record, but selectedIndex()
    // goes on giving the last tab.
    tabs->setSelectedIndex(-1);
    tabs->setSelectedIndex(0);
    EXPECT_EQ(heard(), "select -1 ");
    EXPECT_EQ(tabs->selectedIndex(), 2);
}

TEST_F(Kit, tellsOfAnotherTabOnce)
{
    const auto tabs = shown<kit::Tab>();
    tabs->labels = "A,B,C,D";
    tabs->skin = "Cmtabrank";
    tabs->gap = 10;
    tabs->selectHandler = handler(this, &Kit::onTab);
    draw();
    finger.tap({ 160, 20 });
    // Unlike the ranking tabs above, a plain tab says nothing when the chosen one is tapped again.
    finger.tap({ 160, 20 });
    EXPECT_EQ(heard(), "1/1 ");
    tabs->labels = "A,B,C";
    draw();
    EXPECT_EQ(tabs->children().size(), 3u);
}

TEST_F(Kit, paintsARowOfTexts)
{
    const auto row = shown<LabelListItem>();
    // Finds the colour of the first fully opaque pixel in a range of columns. Half-transparent
    // edges of letters are skipped because their colour is blended. 0 stands for no ink, so black
    // text couldn't be told from none.
    const auto inkAt = [&](double x, double width) {
        const auto picture = dynamic_cast<Bitmap&>(*row->childAt(0)).picture;
        for (int left = int(x); left < x + width; ++left)
            for (int y = 0; y < picture->height; ++y)
                if (const auto pixel = picture->pixel(left, y); pixel >> 24 == 255)
                    return pixel & 0xFFFFFF;
        return 0u;
    };
    row->labelName = "name,power,none,empty";
    row->position = "0,200,300,400";
    row->labelWidth = "200,100,100,100";
    row->labelsColor = "0x00FF00,0xFF0000";
    row->setWidth(500);
    row->setHeight(50);
    row->clickHandler = handler(this, &Kit::onRow);
    // The number 0 is a value and is painted. A field that the record lacks still leaves ink, in
    // white since the list of colours ends after two, whereas an empty text leaves none.
    row->setData(record({ { "name", "<font size='30'>曹操</font>" }, { "power", 0 }, { "empty", "" } }));
    draw();
    EXPECT_EQ(inkAt(0, 200), 0x00FF00u);
    // Two signs of size 30 take about 60 of the 200 pixels. Centred, they start near 70, so the
    // first 50 columns are bare until the text is aligned left.
    EXPECT_EQ(inkAt(0, 50), 0u); // in the middle of its width
    EXPECT_EQ(inkAt(200, 100), 0xFF0000u);
    EXPECT_EQ(inkAt(300, 100), 0xFFFFFFu);
    EXPECT_EQ(inkAt(400, 100), 0u);
    row->allLabelAlign = "left";
    draw();
    EXPECT_EQ(inkAt(0, 50), 0x00FF00u);
    finger.tap({ 150, 25 });
    finger.tap({ 150, 25 });
    EXPECT_EQ(heard(), "on off ");

    // The names differ in their last sign alone. If the text were cut off at 67 pixels before that
    // sign, both pictures would be equal.
    row->labelWidth = "67,100,100,100";
    const auto pictureOf = [&](const char* name) {
        row->setData(record({ { "name", name } }));
        draw();
        return dynamic_cast<Bitmap&>(*row->childAt(0)).picture->png();
    };
    EXPECT_TRUE(pictureOf("诸葛孔明") != pictureOf("诸葛孔亮")) << "the end of a long text shows";
}

TEST_F(Kit, showsTheButtonsOfARow)
{
    const auto row = shown<ButtonListItem>();
    row->clickHandler = handler(this, &Kit::onButton);
    row->btnName = "申请,查看,撤销";
    row->btnSkin = "Cmredbtn,Cmbluebtn,Cmbluebtn";
    row->position = "0,120,240";
    row->btnWidth = "110,110,110";
    row->btnHeight = "35,35,35";
    draw();
    // The second button spans 120 to 230. Its name is its index, which the handler writes before
    // the label.
    finger.tap({ 130, 20 });
    EXPECT_EQ(heard(), "1查看 ");
    const auto third = row->childAt(2);
    row->btnName = "接受,拒绝";
    draw();
    EXPECT_EQ(row->children().size(), 2u);
    // This is where the third button stood. A removed button must not be hit any more.
    finger.tap({ 250, 20 });
    row->btnName = "A,B,C";
    // changeList() works at once, without a frame. The button taken away before comes back as the
    // same object instead of a new one.
    row->changeList();
    EXPECT_EQ(row->childAt(2), third);
    row->btnName = "";
    draw();
    EXPECT_TRUE(row->children().empty());
    EXPECT_EQ(heard(), "");
}

TEST_F(Kit, turnsPages)
{
    const auto pager = shown<SinglePageComps>();
    const auto text = [&] { return *dynamic_cast<kit::Label&>(*pager->childAt(0)).text; };
    pager->arrowSkin = "Cmpagebtn"; // 50 wide
    pager->clickHandler = handler(this, &Kit::onPage);
    pager->setWidth(250);
    draw();
    EXPECT_EQ(text(), "1/1");
    finger.tap({ 10, 20 });
    // The right arrow lies beyond the set width of 250, so 290 still hits it. The handler gets the
    // side: 0 for left, 1 for right.
    finger.tap({ 290, 20 });
    EXPECT_EQ(heard(), "0 1 ");
    pager->setMaxPage(3);
    // The index counts from 0 and is held within the pages: 5 becomes 2 and is shown as 3/3. There
    // is at least one page, so a maximum of 0 becomes 1 and draws the index back to 0.
    pager->setPageIndex(5);
    EXPECT_EQ(pager->pageIndex(), 2);
    draw();
    EXPECT_EQ(text(), "3/3");
    pager->setMaxPage(0);
    EXPECT_EQ(pager->maxPage(), 1);
    EXPECT_EQ(pager->pageIndex(), 0);
}

TEST_F(Kit, takesNoDragForAChoice)
{
    const auto group = shown<kit::RadioGroup>();
    group->labels = "a,b,c";
    group->skin = "Cmradiobtn";
    group->selectHandler = handler(this, &Kit::onTab);
    draw();
    const double step = group->item(1)->y;
    // A release 10 pixels from the press counts as a drag and chooses nothing; 7 pixels are still
    // a tap.
    finger.press({ 10, 2 * step + 5 });
    finger.release({ 10, 2 * step + 15 });
    EXPECT_EQ(heard(), "");
    finger.press({ 10, 2 * step + 5 });
    finger.release({ 10, 2 * step + 12 });
    EXPECT_EQ(heard(), "2/1 ");
}

/** A dialog as the guild's screens have them. */
class Dialog final : public kit::View {
public:
    Dialog()
    {
        createView(R"(
            <View x="100" y="50">
              <Image skin="CPublic_bk_black" width="400" height="250"/>
              <Label var="title" text="创建 &amp; 加入" width="400" align="center" size="30" color="0xFFEA97" y="20"/>
              <Box x="40" y="90">
                <TextInput var="name" skin="CPublic_bk_Input_Mid" width="320" height="40" maxChars="7" color="0x3A2010"/>
                <Button var="ok" skin="Cmredbtn" label="确定" y="80" autoSize="false"/>
              </Box>
            </View>)");
    }
    explicit Dialog(std::string_view layout) { createView(layout); }
};

TEST_F(Kit, buildsViewsFromLayouts)
{
    const auto dialog = make<Dialog>();
    app.stage->add(dialog);
    draw();
    EXPECT_EQ(*dialog->controls.get<kit::Label>("title").text, "创建 & 加入");
    // The places of the nested boxes add up: 100 + 40 across and 50 + 90 + 80 down.
    EXPECT_EQ(dialog->controls.get<kit::Button>("ok").toStage({}), (Point { 140, 220 }));

    auto& name = dialog->controls.get<kit::TextInput>("name");
    finger.tap({ 200, 160 });
    auto* field = dynamic_cast<InputField*>(app.stage->focus().get());
    ASSERT_TRUE(field);
    // Typing goes through the focused field and stops at the seven signs that maxChars allows. In
    // the other direction, a text set by code reaches the field with the next frame.
    field->type("12345678");
    EXPECT_EQ(*name.text, "1234567");
    name.text = "";
    draw();
    EXPECT_EQ(field->text(), "");

    // An unknown tag or attribute throws, so a slip in a layout shows when the view is built.
    EXPECT_THROW(make<Dialog>("<View><Labels/></View>"), Error);
    EXPECT_THROW(make<Dialog>("<View><Label colour='1'/></View>"), Error);
}

TEST_F(Kit, putsOtherArtInThePlaceOfSkins)
{
    // The map is looked up when the image is drawn; its skin property keeps the name it was given.
    ClassMapCfg::getInstance().classMap = { { "Cmredbtn", "CPublic_title_bk" }, { "Cmbluebtn", "" } };
    for (const auto& [skin, width] : { std::pair { "Cmredbtn", 300 }, { "Cmbluebtn", 105 } }) {
        const auto image = shown<kit::Image>();
        image->skin = skin;
        draw();
        EXPECT_EQ(image->width(), width);
    }
}

}
}
