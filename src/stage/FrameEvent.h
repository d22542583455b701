#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** Calls the registered functions in every frame, in slot order. If one throws, the rest are skipped for that frame. */
class FrameEvent final : public Object {
public:
    static FrameEvent& getFrameEvent() { return single<FrameEvent>(); }

    /** Uses the first free slot. A function that is already registered keeps its slot and its bound arguments. */
    static void RegistFrameFun(const Handler<>& fun);
    static void DeleteFrameFun(const Handler<>& fun);

private:
    using Unit = std::shared_ptr<const Handler<>>; // shared, as a function may unregister itself

    Unit* find(const Handler<>& fun);
    void pass();

    OnlyOne<FrameEvent> onlyOne { "请使用getFrameEvent方法获取单例" };
    std::vector<Unit> units; // null marks a free slot
};

}
