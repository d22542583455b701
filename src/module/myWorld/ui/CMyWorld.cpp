/*
 * Shows a pop-up with the share of cities held, then flies it away and closes it. Opening builds
 * the layers and asks for data; the reply paints the pop-up and starts the timer, whose end starts
 * the flight, whose end posts the close order. Closing thus goes through the module's command, not
 * straight to release.
 */
#include "CMyWorld.h"

#include "app/LanguageInfo.h"
#include "module/myWorld/constInfo/myWorldNames.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/fly.h"
#include "toolkit/placed.h"
#include "words/figures.h"

namespace game {

namespace {

constexpr Point popUpCorner { 160, 160 }, popUpSize { 640, 280 };
constexpr Rectangle titlePlate { 130, 0, 380, 75 };
constexpr double standingTime = 3000;
constexpr int usualCityCount = 42;

}

void CMyWorld::init()
{
    // A second opening only asks for new data; building again would add another pop-up over the
    // first.
    if (isOpen())
        return wakeup();
    CUi::init();
    PlaySound("CSound_getword");
    mouseEnabled = mouseChildren = false;
    // The shift goes to the pop-up, not to the layer, so the flight can start from the layer's own
    // origin.
    const auto shift = ScreenFrame::offset();
    popUp = placed(make<TapCanvas>(popUpSize), { shift.x + popUpCorner.x, shift.y + popUpCorner.y });
    flightLayer = make<Sprite>();
    flightLayer->add(popUp);
    add(flightLayer);
    refresh();
}

void CMyWorld::release()
{
    if (!isOpen())
        return;
    removeAll();
    flightLayer = nullptr;
    popUp = nullptr;
    // Without this the next opening would find the timer marked as started and would not close by
    // itself.
    isTimerStarted = false;
    CUi::release();
}

void CMyWorld::refresh()
{
    askData({ .player = "4.getCityNum|0", .tables = "pubinfo.data" }, whileOpen(&CMyWorld::show));
}

void CMyWorld::show(const Value& data)
{
    const int chapter = data["0"]["isTwo"].toInt();
    const auto pubinfo = data["pubinfo.data"];
    // The count is wrapped as a value again so that a zero can be replaced by the usual one, which
    // also keeps the division below from having a zero divisor.
    const int total = Value(pubinfo["canOwnCityNumArr"][chapter].toInt()).otherwise(usualCityCount).toInt();
    const int got = Value(data["4.getCityNum"].toInt()).otherwise(1).toInt();

    popUp->reset(popUpSize);
    popUp->paintArt("CPublic_bk_black", { 0, 40, 640, 240 });
    popUp->paintArt("CPublic_title_bk", titlePlate);
    popUp->paintArt("CPublic_kirin", { 10, 100, 200, 135 });
    popUp->paintText(pubinfo["isTwoThird"][chapter].otherwise(LanguageInfo::text("myWorldTitle")).toText(),
        mainFormat(35), titlePlate);
    // The factor 1.0 forces a fractional division: 21 of 42 gives 50, where whole numbers would
    // give 0.
    const auto text = LanguageInfo::text("myWorldText",
        { { "[percent]", withDecimals(1.0 * got / total * 100, 2) }, { "[got]", std::to_string(got) },
            { "[total]", std::to_string(total) },
            { "[serverName]", ConstInfo::getInstance().SetSelectServer["serverName"].otherwise("").toText() } });
    popUp->paintLines(text, mainFormat(28), { 220, 110 }, 390);
    // The exchange returns the old flag, so the first reply starts the timer and later refreshes
    // repaint without prolonging the stay.
    if (!std::exchange(isTimerStarted, true))
        app().clock.after(standingTime, whileOpen(&CMyWorld::MyWorldFly));
}

void CMyWorld::MyWorldFly()
{
    fly::getInstance().addFly(fly::getFlyObj(Ref<Sprite>(this), flightLayer, { 0, 0 },
        { 1.0 * STAGE_WIDTH, 0, 0.1, 0.1 }, whileOpen(&CMyWorld::CloseMe), 0.38));
}

void CMyWorld::CloseMe() { postOrder(myWorldCommandName::myWorld, ETmyWorld::close); }

}
