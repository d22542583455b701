/*
 * Steps one sweep through its stages on a single timer: saodang_do() waits for the reply,
 * onAnswer() stores the award and holds it briefly, saodang_end() shows it, and onTimer() then
 * asks for the next sweep or hides the strip. The current step decides what the timer does when it
 * fires. Failures go through closeWith(), which shows a text before the strip hides.
 */
#include "Saodang.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/missions/proxy/ProxyMission.h"
#include "services/SoundManager.h"

namespace game {

namespace {

// Seconds.
constexpr int timeout_countdown = 15;
constexpr int holdTime = 2;
constexpr int saodang_countdown = 3;

}

Saodang::Saodang()
{
    visible = mouseEnabled = mouseChildren = false;
    add(strip);
}

void Saodang::saodang_do(int times)
{
    visible = true;
    isLast = false;
    if (times <= 0)
        return closeWith("mission_saodangNumOver");
    show(LanguageInfo::text("mission_saodangInit"));
    go(Step::waiting, timeout_countdown);
}

void Saodang::onAnswer(const Value& reply)
{
    if (!award.empty()) // the strip is about to show another one
        return;
    isLast |= step != Step::waiting; // asked for before the player left this tab, or too late
    award = ProxyMission::awardText(reply);
    reply.erase("hideAct");
    visible = true;
    go(Step::holding, holdTime);
}

void Saodang::onFailure(const NoticeEvent& notice)
{
    if (step == Step::waiting)
        closeWith(notice.body["isLost"] ? "mission_saodangTimeout" : "mission_saodangFail");
}

void Saodang::finish()
{
    isLast = true;
    // While waiting or holding, an award may still have to show, so isLast only takes effect in
    // onTimer() after it.
    if (step != Step::waiting && step != Step::holding)
        saodang_stop();
}

std::string Saodang::saodang_stop()
{
    step = Step::idle;
    visible = false;
    app().clock.stop(handler(this, &Saodang::onTimer));
    return std::exchange(award, "");
}

void Saodang::go(Step next, int seconds)
{
    step = next;
    app().clock.after(seconds * 1000.0, handler(this, &Saodang::onTimer));
}

void Saodang::onTimer()
{
    if (step == Step::waiting)
        closeWith("mission_saodangTimeout");
    else if (step == Step::holding)
        saodang_end();
    else if (step == Step::rewarding && !isLast)
        onNext();
    else
        saodang_stop();
}

void Saodang::saodang_end()
{
    if (award.empty())
        return closeWith("mission_saodangFail");
    SoundManager::getInstance().PlaySound("CSound_saodang", 1, 1, 0);
    // Empties award before the rewarding step, so that onAnswer() accepts the next reply and
    // saodang_stop() doesn't return an award already seen.
    show(std::exchange(award, ""));
    go(Step::rewarding, saodang_countdown);
}

void Saodang::closeWith(const char* textKey)
{
    show(LanguageInfo::text(textKey));
    go(Step::closing, saodang_countdown);
    // Called last, so that a handler that calls saodang_stop() cancels the closing timer set just
    // above.
    onStop();
}

void Saodang::show(const std::string& text)
{
    strip->setMsg(text);
    x = half(ConstInfo::getInstance().STAGEW - strip->width());
    y = half(ConstInfo::getInstance().STAGEH - strip->height());
}

}
