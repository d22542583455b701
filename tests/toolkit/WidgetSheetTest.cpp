/*
 * Sets the toolkit's widgets on the stage page by page and draws every page into its own field of
 * one large picture, saved as a PNG at the end. Each show method fills the stage, and a
 * takePicture call copies it to the next field and clears it for the following page. The first
 * three methods share a page; the others take their own pictures, so the order of the calls
 * decides the layout. On most pages it is also checked that each widget has an area and lies
 * within the stage.
 */
#include "GameTest.h"

#include "app/ConstInfo.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/Picture.h"
#include "services/CWeb.h"
#include "support/PropSettings.h"
#include "toolkit/AddGuideMovie.h"
#include "toolkit/ArrowOne.h"
#include "toolkit/Attribute.h"
#include "toolkit/CTextLine.h"
#include "toolkit/CcapitalList.h"
#include "toolkit/Countdown.h"
#include "toolkit/InputNum.h"
#include "toolkit/InputString_v1.h"
#include "toolkit/LoadingTip.h"
#include "toolkit/PropertyBitmap.h"
#include "toolkit/PropertyGain.h"
#include "toolkit/SingleMsg.h"
#include "toolkit/SlideChangeShow.h"
#include "toolkit/SureButton.h"
#include "toolkit/UIMakerFunction.h"
#include "toolkit/Vip.h"
#include "toolkit/bag/Bag.h"
#include "toolkit/cutClock.h"
#include "toolkit/kit/ButtonListItem.h"
#include "toolkit/kit/KivRankTab.h"
#include "toolkit/kit/LabelListItem.h"
#include "toolkit/kit/RadioGroup.h"
#include "toolkit/kit/SinglePageComps.h"
#include "toolkit/kit/TextInput.h"
#include "toolkit/tipBitmapData.h"

#include <filesystem>

namespace game {
namespace {

constexpr double stageWidth = 960, stageHeight = 640;
// The page count has to match the pictures taken: one for the first three methods, three for the
// dialogs, and one each for props, kit, swipe and movie. A further page needs a higher count, or
// it lands below the sheet.
constexpr int columns = 2, pages = 8;

/** All the toolkit's widgets, on several stages side by side in one picture, which is saved for inspection. */
class WidgetSheet : public GameTest, public Object {
public:
    // The movie asks for a handler; nothing here depends on its end.
    void onMovieEnd() { }

protected:
    WidgetSheet() { CWeb::getInstance().Init(); }

    // Returns the widget with its own type, so that it can be created, placed and kept in one
    // line.
    template <class Widget> Ref<Widget> put(const Ref<Widget>& widget, double x, double y)
    {
        widget->x = x;
        widget->y = y;
        app.stage->add(widget);
        return widget;
    }

    /** Ends a page. Nothing on it may be empty or cut off by the stage's edge. */
    void takePicture()
    {
        // Lets some time pass, so that widgets that draw or fade in later are measured and
        // pictured in their finished state.
        app.step(300);
        for (const auto& widget : app.stage->children()) {
            const auto area = widget->outerBounds();
            EXPECT_FALSE(area.isEmpty()) << typeid(*widget).name();
            // The overlap with the stage equals the widget's own area just when no part of it
            // sticks out.
            EXPECT_EQ(area.overlap({ 0, 0, stageWidth, stageHeight }), area) << typeid(*widget).name();
        }
        takePictureAsItIs();
    }
    // Neither waits nor checks. It suits pages caught in mid-movement, where parts may hang over
    // the edge.
    void takePictureAsItIs()
    {
        // Fields fill up row by row: with two columns, the fourth picture (taken = 3) goes to
        // column 1, row 1, that is to 960, 640.
        const Rectangle place { stageWidth * (taken % columns), stageHeight * (taken / columns), stageWidth,
            stageHeight };
        // The stage is shifted to its field and clipped to it, so that what hangs over the edge
        // does not spill into the neighbouring page.
        sheet->draw(*app.stage, { .tx = place.x, .ty = place.y }, { .clip = place });
        app.stage->removeAll();
        ++taken;
    }

    void showBuiltControls();
    void showBadges();
    void showClocksAndMessages();
    void showProps();
    void showDialogs();
    void showKit();
    void showSwipe();
    void showMovie();

    const Ref<Picture> sheet = make<Picture>(
        stageWidth * columns, stageHeight* pages / columns, false, ConstInfo::getInstance().BACKGROUND_ARGB);
    int taken = 0;
    PropSettings settings;
};

void WidgetSheet::showBuiltControls()
{
    const TabBarConfig topics { .type = "shoptable", .noselectstr = { "剧情", "技能", "装备" }, .jiangex = -5 },
        kinds { .type = "proptable", .noselectstr = { "全部", "武器", "消耗品" }, .jiangex = 5 },
        named { .noselectstr = { "普通", "精英", "传说" },
            .layout = 1,
            .jiangey = 6,
            .noSelectSp = "CDsp_Spr_BlueBack",
            .selectSp = "CPublic_btn_red",
            .width = 110,
            .height = 42,
            .format = { .font = ConstInfo::font_lishu.fontName, .size = 26, .color = 0xFFFFFF },
            .noselectAlpha = 0.6 };
    const TurnPageConfig arrows { .pre = "CPublic_but_yellowPre", .next = "CPublic_but_yellowNext", .jiange = 25 };
    // Each colour becomes .3 red + .6 green + .1 blue, so pure red (255, 0, 0) turns into an even
    // grey of 76.5. The weights add up to 1, which leaves white as it is, and the last row keeps
    // the alpha.
    const Filters grey { make<ColorMatrixFilter>(
        ColorMatrixFilter::Rows { .3, .6, .1, 0, 0, .3, .6, .1, 0, 0, .3, .6, .1, 0, 0, 0, 0, 0, 1, 0 }) };
    const ButtonConfig train { .type = "button", .label = "训练" }, rest { "button", "休息一下", grey },
        look { .type = "blue", .label = "查看" };

    // Put on the stage before the controls so that it lies beneath them. Its height of 300 ends
    // just above the badges, which start at 310 on the same page.
    const auto canvas = make<Picture>(stageWidth, 300);
    app.stage->add(make<Bitmap>(canvas));
    UIMakerFunction::MakeUIByConfig(
        {
            { .type = "selectTab", .x = 20, .y = 10, .config = topics },
            { .type = "selectTab", .x = 560, .y = 14, .config = kinds },
            { .type = "selectTab", .x = 20, .y = 90, .config = named },
            { .type = "draw", .className = "CPublic_bk_black", .x = 150, .y = 85, .w = 380, .h = 200 },
            { .type = "text", .x = 170, .y = 95, .text = "画出的字" },
            { .type = "text",
                .x = 300,
                .y = 90,
                .text = "描边的字",
                .size = 34,
                .filter = { UIMakerFunction::TextGlowfilter } },
            { .type = "dytext",
                .x = 170,
                .y = 140,
                .text = "单骑冲阵，怀中护着幼主。<font color='#80FF80'>攻击 +12%</font>，防御与速度不变。",
                .shuxing = { list({ "width", 340 }), list({ "wordWrap", true }) } },
            { .type = "add", .className = "CDsp_Spr_hourglass", .x = 470, .y = 225 },
            { .type = "button", .x = 560, .y = 90, .config = train },
            { .type = "button", .x = 680, .y = 90, .config = rest },
            { .type = "button", .x = 880, .y = 98, .config = look },
            { .type = "turnPage", .x = 560, .y = 170, .config = arrows },
            { .type = "add", .className = "CDsp_But_Return", .x = 730, .y = 165 },
        },
        *app.stage, canvas.get());
    put(sureButton("确定"), 560, 235);

    const auto icon = BaseFun::GetObjByClassName("CPublic_select_no");
    const auto withIcon = make<button>();
    withIcon->setLabel("带图");
    withIcon->showObject(icon);
    put(withIcon, 680, 235);
}

void WidgetSheet::showBadges()
{
    const auto title = make<Title>();
    title->setLabel("武将信息");
    put(title, 20, 310);
    // The same level in both states, side by side, to compare how they look.
    for (const bool isActive : { true, false }) {
        const auto vip = make<Vip>();
        vip->init();
        vip->refresh(12, isActive);
        put(vip, isActive ? 400 : 520, 320);
    }
    const auto attribute = make<Attribute>(1.4);
    attribute->refresh("防御", 880);
    put(attribute, 640, 320);
    const auto tip = make<tipBitmapData>(BaseFun::GetObjByClassName("CMsgLineMov_Back"),
        TextFormat { .font = ConstInfo::font_lishu.fontName, .size = 22, .color = 0xFFFFFF }, 180, 36, true, 0);
    tip->showMsg("一行提示");
    put(tip, 760, 318);

    const auto property = make<PropertyBitmap>();
    property->W = 300;
    property->H = 40;
    property->pW = 90;
    property->pVW = 205;
    property->pBitmapData(true, 0);
    property->setPropertyName("势力");
    property->setPropertyValue("蜀国");
    put(property, 20, 395);
    const auto gain = make<PropertyGain>();
    // One value is negative, so that a loss can be seen beside the gains.
    gain->gain(120, -15, 60);
    put(gain, 360, 400);
}

void WidgetSheet::showClocksAndMessages()
{
    // The clock and both countdowns share this time source. It is started after they have been
    // connected, so a single start sets all three going.
    const auto clock = make<ClockData>();
    put(make<cutClock>(clock), 20, 460);
    for (const bool showsHours : { true, false }) {
        const auto countdown = make<Countdown>(clock);
        countdown->setShowHour_(showsHours);
        countdown->Init();
        put(countdown, showsHours ? 230 : 420, 460);
    }
    clock->startCutDown(make<Time>(1, 23, 45));
    int place = 0;
    // All four directions in a row, 75 apart, from 660 to 885.
    for (const int face : { ArrowOne::FACE_RIGHT, ArrowOne::FACE_DOWN, ArrowOne::FACE_LEFT, ArrowOne::FACE_UP }) {
        const auto arrow = make<ArrowOne>();
        arrow->init();
        arrow->play(face);
        put(arrow, 660 + 75 * place++, 500);
    }
    const auto message = make<SingleMsg>(true);
    message->setMsg("已复制到剪贴板");
    put(message, 20, 560);
    const auto line = make<CTextLine>();
    line->Init();
    // A time of 0 keeps the text up while takePicture lets time pass. The image tag shows that a
    // symbol can stand within the line.
    line->AppendText("系统：马超攻下了长安城 <img src='class_CIcon_wx'/>", 0);
    put(line, 290, 575);
}

void WidgetSheet::showProps()
{
    const auto grid = put(make<Bag>(), 20, 20);
    grid->init();
    grid->cfg = { .rows = 5, .cloums = 5, .spaceW = 13, .spaceH = 13 };
    grid->setStyle(IOSScrollArea::VERTICAL, -100, 440);
    grid->propDataArr = std::make_shared<PropList>();
    // With 28 props for a grid of 5 by 5, three are left over for a sixth row, so there is
    // something to scroll. The squares run from 1 to 784 and show numbers of one, two and three
    // digits.
    for (int number = 1; number <= 28; ++number) {
        grid->propDataArr->push_back(make<StructPropData>());
        grid->propDataArr->back()->id = "prop" + std::to_string(number);
        grid->propDataArr->back()->number = number * number;
    }
    // Called when the list is complete, since the grid is filled from it here.
    grid->refresh();
    app.step(500);
    // The tap chooses a prop before the drag starts. The finger stays down through the picture,
    // because the scroll bar would fade after a release.
    finger.tap({ 160, 350 });
    finger.press({ 160, 300 });
    finger.move({ 160, 180 }); // its bar shows while it is dragged

    const auto menu = make<CcapitalList>();
    menu->setBtnData(
        readJson(R"([{"key":"a","name":"我的武将"},{"key":"b","name":"武将图鉴"},{"key":"c","name":"市场"}])"));
    put(menu, 600, 20);
    const auto larger = make<CcapitalList>(1.5);
    larger->setBtnData(readJson(R"([{"key":"a","name":"设置"}])"));
    put(larger, 600, 330);
    takePicture();
    // Ends the touch after the grid has left the stage, so that the next pages begin with a free
    // finger.
    finger.release({ 160, 180 });
}

void WidgetSheet::showDialogs()
{
    const auto number = put(make<InputNum>(), 0, 0);
    number->SetSellMoney("buy", 120, 0, "回城令");
    number->setMaxInputNum(50);
    number->refresh();
    takePicture();

    const auto text = make<InputString_v1>();
    // Show is given the stage and puts the dialog there itself, so it does not go through put as
    // the others do.
    text->Init();
    text->Show(app.stage.get(),
        { .title = "修改昵称",
            .above = "请输入新的昵称",
            .below = "最多六个字",
            .note = "花费 100 元宝",
            .multiline = false });
    takePicture();

    // A shared instance that lives on after this page; takePicture just takes it off the stage.
    auto& tip = LoadingTip::getInstance();
    tip.ShowTip("正在加载");
    put(Ref<LoadingTip>(&tip), 0, 0);
    takePicture();
}

void WidgetSheet::showKit()
{
    // The kit's widgets take their settings as lists in one string, separated by commas, where
    // entries at the same place belong together.
    const auto tabs = put(make<KivRankTab>(), 20, 20);
    tabs->labels = "名次,姓名,战力,人数";
    tabs->skin = "Cmtabrank";
    tabs->setSelectedIndex(2);
    const auto row = put(make<LabelListItem>(), 20, 80);
    // These are the keys under which setData's record is read, so they must match it, though not
    // the titles shown above.
    row->labelName = "rank,name,power,members";
    // Four columns of 140 begin at 0, 140, 280 and 420 and fill the row's width of 560 exactly.
    row->position = "0,140,280,420";
    row->labelWidth = "140,140,140,140";
    row->labelsColor = "0xFFEA97,0xFFFFFF,0x80FF80,0xFFFFFF";
    row->setWidth(560);
    row->setHeight(50);
    // Numbers and texts are mixed on purpose: the labels have to show both.
    row->setData(record({ { "rank", 1 }, { "name", "桃园" }, { "power", 98200 }, { "members", "30/50" } }));
    const auto buttons = put(make<ButtonListItem>(), 600, 80);
    buttons->btnName = "申请,查看";
    buttons->btnSkin = "Cmredbtn,Cmbluebtn";
    // The first button ends at 110 and the second begins at 130, which leaves a gap of 20.
    buttons->position = "0,130";
    buttons->btnWidth = "110,110";
    buttons->btnHeight = "45,45";
    const auto pager = put(make<SinglePageComps>(), 20, 160);
    pager->arrowSkin = "Cmpagebtn";
    pager->setWidth(250);
    pager->setMaxPage(5);
    const auto choice = put(make<kit::RadioGroup>(), 400, 160);
    choice->labels = "所有人可以加入,需要批准,不再招人";
    choice->skin = "Cmradiobtn";
    const auto field = put(make<kit::TextInput>(), 20, 330);
    field->skin = "CPublic_bk_Input_Mid";
    field->setWidth(320);
    field->setHeight(40);
    field->color = 0x3A2010;
    field->text = "桃园结义";
    takePicture();
}

void WidgetSheet::showSwipe()
{
    const auto page = put(make<Sprite>(), 0, 0), back = make<Sprite>();
    const auto ground = BaseFun::GetObjByClassName("CPublic_bk_black");
    ground->setWidth(stageWidth);
    ground->setHeight(stageHeight);
    page->add(ground);
    const auto pager = put(make<SlideChangeShow>(), 0, 0);
    pager->Init({});
    pager->setItem(page);
    pager->setSize({ stageWidth, stageHeight });
    pager->setTipArr({ { { "g1", "曹操" }, { "g2", "刘备" } } });
    finger.press({ 500, 300 });
    // The first 30 are enough to begin the swipe; the second move brings the page to 320 - 500 =
    // -180. That is short of the 200 that turn it, but it draws the right neighbour's name from
    // 970 to 790, into view.
    finger.move({ 470, 300 });
    finger.move({ 320, 300 });
    // The page hangs 180 over the left edge here, which takePicture would reject.
    takePictureAsItIs();
    finger.release({ 320, 300 });
    // Ends the flight home that the release has just begun, so that nothing of it runs on into the
    // next page.
    pager->Release();
}

void WidgetSheet::showMovie()
{
    AddGuideMovie::getInstance().init(app.stage, handler(this, &WidgetSheet::onMovieEnd), "AdviserSkill");
    // Time for the movie to get under way; it is then pictured as it stands, without the check of
    // its edges.
    app.step(2000);
    takePictureAsItIs();
}

TEST_F(WidgetSheet, showsEverythingInOneStyle)
{
    showBuiltControls();
    showBadges();
    showClocksAndMessages();
    // One picture for the three methods above, whose widgets lie below one another on the same
    // stage.
    takePicture();
    showProps();
    showDialogs();
    showKit();
    showSwipe();
    showMovie();
    // The path is relative to the working directory. Creating directories that exist already is no
    // error, so repeated runs overwrite the old picture.
    std::filesystem::create_directories("build/pictures");
    EXPECT_TRUE(sheet->savePng("build/pictures/toolkit.png"));
}

}
}
