#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/**
 * Calls the stage's functions in every frame, in the order of their places. One that throws ends the frame for those
 * behind it, and all are called again in the next.
 */
class FrameEvent final : public Object {
public:
    static FrameEvent& getFrameEvent() { return single<FrameEvent>(); }

    /** Takes the first free place. A function that is called already stays as it is, with the arguments it had. */
    static void RegistFrameFun(const Handler<>& fun);
    static void DeleteFrameFun(const Handler<>& fun);

private:
    using Unit = std::shared_ptr<const Handler<>>; // a function may delete itself while it runs

    Unit* find(const Handler<>& fun);
    void pass();

    OnlyOne<FrameEvent> onlyOne { "请使用getFrameEvent方法获取单例" };
    std::vector<Unit> units; // a free place is empty
};

}
