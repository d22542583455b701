#pragma once

#include "app/NoticeEvent.h"
#include "toolkit/SingleMsg.h"

namespace game {

/** The status strip of a sweep (saodang), and the timers between its steps. */
class Saodang final : public Sprite {
public:
    Saodang();

    /** Starts waiting for a sweep's reply. With no `times` left it shows a message and ends the sweeping. */
    void saodang_do(int times);
    void onAnswer(const Value& reply);
    void onFailure(const NoticeEvent& notice);
    /** Hides the strip at once, without a callback. */
    void saodang_stop();

    Handler<> onNext; // the next sweep is due
    Handler<> onStop; // the sweeping ends; the strip closes by itself

private:
    enum class Step { idle, waiting, holding, rewarding, closing };

    void go(Step next, int seconds);
    void onTimer();
    void saodang_end();
    void closeWith(const char* textKey);
    void show(const std::string& text);

    const Ref<SingleMsg> strip = make<SingleMsg>();
    Step step = Step::idle;
    Value saodang_result;
};

}
