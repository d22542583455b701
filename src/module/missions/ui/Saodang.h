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
    /** Takes the award out of the reply, and shows it. While another one waits to be shown, it stays in the reply. */
    void onAnswer(const Value& reply);
    void onFailure(const NoticeEvent& notice);
    /** The running sweep is the last one; its award still shows. */
    void finish();
    /** Hides the strip at once, without a callback. Returns an award that the player hasn't seen yet. */
    std::string saodang_stop();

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
    std::string award; // until it shows
    bool isLast = false;
};

}
