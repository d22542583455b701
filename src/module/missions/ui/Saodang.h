#pragma once

#include "app/NoticeEvent.h"
#include "toolkit/SingleMsg.h"

namespace game {

/** The strip that tells how a sweep goes, and the waits between its steps. */
class Saodang final : public Sprite {
public:
    Saodang();

    /** A sweep was asked for, unless no times are left. */
    void saodang_do(int times);
    void onAnswer(const Value& reply);
    void onFailure();
    /** At once and without a word. */
    void saodang_stop();

    Handler<> onNext; // the next sweep is due
    Handler<> onStop; // the loop ends; the strip closes by itself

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
