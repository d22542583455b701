#pragma once

#include "shell/ShellTest.h"

#include "app/baseInfo.h"
#include "support/Eyes.h"

namespace game {

/** The screens that every other one relies on, for a player who is in the game. */
class AlwaysThereTest : public ShellTest {
protected:
    AlwaysThereTest()
    {
        for (const auto* module : baseInfo::START_REGISTERMODULE)
            Facade::getInstance().registerModule(module);
        app.clock.step(10);
    }

    /** Writes down every notice of this kind. */
    void listen(const char* module, const char* notice)
    {
        Notice::getInstance().AddListener(module, notice, handler(noted.get(), &Noted::add));
    }
    std::vector<Value> bodies() { return std::exchange(noted->bodies, {}); }

    struct Noted final : Object {
        void add(const NoticeEvent& event) { bodies.push_back(event.body); }
        std::vector<Value> bodies;
    };

    const Ref<Noted> noted = make<Noted>();
    const Ref<CUi> caller = make<CUi>(); // uses what every screen can do
    Eyes eyes { app, finger };
};

}
