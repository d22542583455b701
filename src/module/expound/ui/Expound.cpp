/*
 * Draws the help pop-up from what switchExpound holds and handles its touches. init() builds the
 * parts once; refresh(), also run on wakeup(), redraws title, text and link, then either puts the
 * panel in place or flies it in from a stage point and sets a timer to close it. A text too tall
 * for the panel gets a scroll area, which is dropped before the next text, on sleep and on
 * release. Taps post a notice that CmdExpound carries out.
 */
#include "Expound.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/expound/constInfo/ExpoundNames.h"
#include "module/expound/stateswitch/switchExpound.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "toolkit/UIMakerFunction.h"
#include "toolkit/fly.h"

namespace game {

namespace {

constexpr int margin = 10;
constexpr int bottomMargin = 20;
constexpr int titleHeight = 50;
constexpr int textTop = margin + titleHeight + margin;
constexpr int textLeft = 30;
constexpr int linkGap = 15;
constexpr double autoCloseDelay = 10000; // milliseconds until a pop-up that has flown in closes by itself

std::string titleMarkup(const std::string& title)
{
    const std::string face = ConstInfo::font_minijiantie.fontName;
    return "<font face='" + face + "' size='30' color='#ffffff'>" + title + "</font>";
}

}

// On a stage of 960 x 640 the panel is 640 wide and at most 480 high; with a stage width of 1136
// it is 816 + 88 = 904 wide.
Expound::Expound()
    : panelWidth(STAGE_WIDTH - 320 + half(STAGE_WIDTH - 960))
    , maxPanelHeight(STAGE_HEIGHT - 160)
{
}

void Expound::init()
{
    CUi::init();
    build();
    refresh();
}

void Expound::build()
{
    add(stageCover());
    panel = make<Sprite>();
    add(panel);
    back = make<Bitmap>();
    panel->add(back);
    textHolder = make<Sprite>();
    textHolder->x = textLeft;
    textHolder->y = textTop;
    panel->add(textHolder);
    text = make<Bitmap>();
    textHolder->add(text);
    link = make<Bitmap>(
        BaseFun::createStrCacheBmd(LanguageInfo::text("msgbox_tip_checkFullhelp"), mainFormat(22, 0xFFFF00)));
    panel->add(link);

    onPress.add(handler(this, &Expound::begin));
    onMove.add(handler(this, &Expound::move));
    onTap.add(handler(this, &Expound::tap));
}

void Expound::release()
{
    // The timer and the scroll area go first: dropScrollArea() still uses textHolder and text,
    // which are cleared below.
    app().clock.stop(whileOpen(&Expound::close));
    dropScrollArea();
    removeAll();
    panel = textHolder = nullptr;
    back = text = link = nullptr;
    CUi::release();
}

void Expound::sleep()
{
    app().clock.stop(whileOpen(&Expound::close));
    dropScrollArea();
}

void Expound::refresh()
{
    const auto& wanted = switchExpound::getInstance();
    // A close still pending from the previous content would otherwise cut the new one short.
    app().clock.stop(whileOpen(&Expound::close));
    if (wanted.title.empty() || wanted.desc.empty()) {
        // init() also runs through here, so the close is left to the clock instead of being posted
        // while the pop-up is still opening.
        app().clock.after(1, whileOpen(&Expound::close));
        return;
    }
    if (const auto last = flight.lock())
        last->flySpr = nullptr; // detaches the panel from the previous animation
    showPanel();
    // Without a start point no timer is set, and the pop-up stays until it is tapped or hidden
    // from elsewhere.
    if (!wanted.startFlyPointReferStage) {
        rest();
        return;
    }
    flyIn(*wanted.startFlyPointReferStage);
    app().clock.after(autoCloseDelay, whileOpen(&Expound::close));
}

void Expound::showPanel()
{
    const auto& wanted = switchExpound::getInstance();
    const auto title = BaseFun::createStrCacheBmd(titleMarkup(wanted.title), {});
    const auto description
        = BaseFun::createStrCacheBmd(mainMarkup(wanted.desc, 22, "#ffffff"), {}, {}, panelWidth - 2 * textLeft);

    // A text 500 high and a link 25 high give 70 + 500 + 40 + 20 = 630, cut to 480 on a stage 640
    // high. The text then scrolls in a view of 480 - 70 - 20 - 40 = 350.
    const int linkHeight = wanted.moreUrl.empty() ? 0 : linkGap + link->picture->height;
    const int total = textTop + description->height + linkHeight + bottomMargin;
    const int height = std::min(total, maxPanelHeight);
    panelPlace = { double(half(STAGE_WIDTH - panelWidth)), double(half(STAGE_HEIGHT - height)) };

    const auto canvas = make<Picture>(panelWidth, height);
    BaseFun::drawInto(
        canvas, BaseFun::GetObjByClassName("CPublic_bk_black"), { 0, 0, double(panelWidth), double(height) });
    const auto band = BaseFun::GetObjByClassName("CPublic_title_bk");
    // A title up to 160 wide gets a band of 200; a title of 200 gets one of 240.
    const int bandWidth = title->width > 160 ? title->width + 40 : 200;
    BaseFun::DrawToCanvas(canvas, band, half(panelWidth - bandWidth), margin, bandWidth / band->width(), 0.66);
    BaseFun::DrawToCanvas(canvas, title, half(panelWidth - title->width), margin + half(titleHeight - title->height));
    back->picture = canvas;

    showText(description, maxPanelHeight - textTop - bottomMargin - linkHeight, total > maxPanelHeight);
    showLink(height);
}

void Expound::showText(const Ref<Picture>& description, double viewHeight, bool isCut)
{
    dropScrollArea();
    text->picture = description;
    if (!isCut)
        return;
    const Point view { panelWidth - 17.0, viewHeight };
    const auto room = make<Bitmap>(make<Picture>(1, 1, true, 0)); // invisible; catches presses beside short lines
    room->setWidth(view.x);
    room->setHeight(view.y);
    textHolder->add(room);
    scrollArea = make<IOSScrollArea>();
    textHolder->add(scrollArea);
    scrollArea->setUp(IOSScrollArea::VERTICAL, text, view, { panelWidth - 2.0 * textLeft, description->height + 5.0 });
}

void Expound::dropScrollArea()
{
    if (!scrollArea)
        return;
    scrollArea->release();
    textHolder->removeAll(); // removes the scroll bars too
    // removeAll() took the text out too, so it is put back, and without its clip, ready to be
    // shown whole.
    textHolder->add(text);
    text->clipRectangle = {};
    scrollArea = nullptr;
}

void Expound::showLink(double height)
{
    // The area is kept in panel coordinates, the ones tap() converts the touch to. Without an
    // address, both the picture and its hit area are off.
    link->visible = linkArea.isClick = !switchExpound::getInstance().moreUrl.empty();
    linkArea.tw = link->picture->width;
    linkArea.th = link->picture->height;
    link->x = linkArea.tx = panelWidth - linkArea.tw - textLeft;
    link->y = linkArea.ty = height - linkArea.th - bottomMargin;
}

void Expound::flyIn(Point stagePoint)
{
    const auto start = toLocal(stagePoint);
    const auto next = fly::getFlyObj(Ref<Sprite>(this), panel, { start.x, start.y, 0.1, 0.1 },
        { panelPlace.x, panelPlace.y }, whileOpen(&Expound::onArrived), 0.38);
    fly::getInstance().addFly(next);
    flight = next.get();
}

void Expound::rest()
{
    panel->x = panelPlace.x;
    panel->y = panelPlace.y;
    // A flight that was detached midway may have left other values here.
    panel->scaleX = panel->scaleY = panel->alpha = 1;
}

void Expound::tap(TouchEvent& touch)
{
    // A drag, such as scrolling the text, must not close the pop-up.
    if (isMoved)
        return;
    const bool isOnLink = linkArea.isClick
        && UIMakerFunction::IsMouseInArea(
            panel->toLocal(touch.stage), { linkArea.tx, linkArea.ty, linkArea.tw, linkArea.th });
    if (isOnLink)
        SetNotice(ModuleName::expound, ExpoundCommandName,
            record(
                { { "logicName", ETExpound::OpenMoreInfoLink }, { "openUrl", switchExpound::getInstance().moreUrl } }));
    else
        close();
}

void Expound::close()
{
    SetNotice(ModuleName::expound, ExpoundCommandName, record({ { "logicName", ETExpound::Close } }));
}

}
