#pragma once

#include "shell/ShellTest.h"

#include "app/baseInfo.h"
#include "support/Eyes.h"

namespace game {

/** A logged-in player, and the shared screens that all others rely on, such as the message box. */
class AlwaysThereTest : public ShellTest {
protected:
    AlwaysThereTest()
    {
        for (const auto* module : baseInfo::START_REGISTERMODULE)
            Facade::getInstance().registerModule(module);
        app.clock.step(10);
    }

    /** Records every notice of this kind; `bodies` returns them. */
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
    const Ref<CUi> caller = make<CUi>(); // a plain screen, for calling the methods that all screens have
    Eyes eyes { app, finger };
};

}
