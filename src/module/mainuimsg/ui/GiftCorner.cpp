/*
 * Counts down to the next gift and decides what a tap does. `refresh` works out the remaining
 * seconds from the player's record and the server's time, and `apply` turns them into the ring's
 * frame, the plate and the decision whether to keep running. While seconds remain, `OnEnterFrame`
 * repeats this; at zero the frame handler stops, and a later `refresh` or `resume` has to start it
 * again.
 */
#include "GiftCorner.h"

#include "HudPlate.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "runtime/core/App.h"
#include "services/Utilities.h"
#include "words/words.h"

#include <limits>

namespace game {

namespace {

using namespace MainUIMsgConstInfo;

bool isToday(const Date& date) { return date.utcDay() == ConstInfo::getInstance().GET_SYSTEMTIME().utcDay(); }

std::string clockText(int seconds)
{
    // Minutes don't wrap at the hour: 3700 seconds are shown as 61 minutes and 40 seconds.
    return BaseFun::AddZeroStr(seconds / 60) + ":" + BaseFun::AddZeroStr(seconds % 60);
}

}

GiftCorner::GiftCorner(const HudData& data)
    : HudCorner(data, giftCorner)
{
    addButton(MAINUIMSGCONFIG[wineSlot], handler(this, &GiftCorner::touch));
}

int GiftCorner::interval() const
{
    const int seconds = data.pubinfo["getGiftInterval"].toInt() * 60;
    return seconds > 0 ? seconds : GETGIFTSPACE;
}

/** The daily limit was reached on the day of the last gift, which need not be today. */
bool GiftCorner::isDaySpent() const
{
    // The fallback of infinity means no limit, as no count reaches it.
    const double most = data.pubinfo["getGiftMaxTimes"].toNumber(std::numeric_limits<double>::infinity());
    return data.player["analytics"]["getGiftTimes"].toInt() >= most;
}

void GiftCorner::refresh()
{
    const auto taken = data.player["analytics"]["getGiftTime"];
    const auto last = taken ? BaseFun::CreateDate(taken.toText()) : Date();
    // A new UTC day makes a gift due at once, whatever is left of the interval or the old day's
    // limit.
    if (last && !isToday(last)) {
        apply(0, true);
        return;
    }
    const double passed = last ? (serverMilliseconds() - last.time) / 1000 : interval();
    const bool isSpent = isDaySpent();
    apply(isSpent ? 0 : static_cast<int>(interval() - passed), !isSpent);
}

void GiftCorner::apply(int seconds, bool isAvailable)
{
    if (seconds == secondsLeft && isAvailable == available)
        return;
    // Set before `showText`, which picks the plate's style by it. The clamp covers an overdue
    // gift, whose seconds are negative.
    secondsLeft = std::clamp(seconds, 0, interval());
    // With 450 of 600 seconds left the part is 0.25, so a ring of 100 frames stops at frame 25.
    // Frames start at 1, hence the lower bound.
    const double part = isAvailable ? 1 - double(secondsLeft) / interval() : 1;
    ring->gotoAndStop(std::max(static_cast<int>(part * ring->totalFrames()), 1));
    available = isAvailable;
    if (secondsLeft > 0) {
        startEnterFrame();
        showText(clockText(secondsLeft));
    } else {
        pause();
        showText(LanguageInfo::text(isAvailable ? "mainuimsg_gift_name" : "mainuimsg_wine_name"));
    }
}

void GiftCorner::showText(const std::string& text)
{
    if (text.empty() || text == plateText)
        return;
    plateText = text;
    showPlate(HudPlate::paint(secondsLeft > 0 ? HudPlate::time : HudPlate::name, text));
}

void GiftCorner::OnEnterFrame() { refresh(); }

void GiftCorner::pause() { stopEnterFrame(); }

void GiftCorner::resume()
{
    refresh();
    if (secondsLeft > 0)
        startEnterFrame();
}

void GiftCorner::touch()
{
    if (isLoading())
        return;
    // Before the first gift the text is empty, which `CreateDate` reads as now.
    const auto last = BaseFun::CreateDate(data.player["analytics"]["getGiftTime"].toText());
    if (secondsLeft > 0 || (isToday(last) && isDaySpent()))
        return StartModule(ModuleName::cellarAlchemy);
    single<DoubleTapGuard>().skipSecondTap(); // it would open the cellars over the message on the gift
    ask(MainUIMsgEventType::GETGIFT);
}

}
