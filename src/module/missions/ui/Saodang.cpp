#include "Saodang.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "services/SoundManager.h"
#include "services/Split.h"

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
    saodang_result = {};
    if (times <= 0)
        return closeWith("mission_saodangNumOver");
    show(LanguageInfo::text("mission_saodangInit"));
    go(Step::waiting, timeout_countdown);
}

void Saodang::onAnswer(const Value& reply)
{
    if (step != Step::waiting)
        return;
    saodang_result = reply;
    go(Step::holding, holdTime);
}

void Saodang::onFailure(const NoticeEvent& notice)
{
    if (step == Step::waiting)
        closeWith(notice.body["isLost"] ? "mission_saodangTimeout" : "mission_saodangFail");
}

void Saodang::saodang_stop()
{
    step = Step::idle;
    visible = false;
    app().clock.stop(handler(this, &Saodang::onTimer));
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
    else if (step == Step::rewarding)
        onNext();
    else
        saodang_stop();
}

void Saodang::saodang_end()
{
    if (saodang_result["hideAct"].size() == 0)
        return closeWith("mission_saodangFail");
    const auto fields = BaseFun::split(saodang_result["hideAct"][0].toText(), '|');
    SoundManager::getInstance().PlaySound("CSound_saodang", 1, 1, 0);
    show(LanguageInfo::text("mission_saodangaward") + (fields.size() > 1 ? fields[1] : ""));
    go(Step::rewarding, saodang_countdown);
}

void Saodang::closeWith(const char* textKey)
{
    show(LanguageInfo::text(textKey));
    go(Step::closing, saodang_countdown);
    onStop();
}

void Saodang::show(const std::string& text)
{
    strip->setMsg(text);
    x = half(ConstInfo::getInstance().STAGEW - strip->width());
    y = half(ConstInfo::getInstance().STAGEH - strip->height());
}

}
