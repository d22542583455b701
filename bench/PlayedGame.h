#pragma once

#include "sandbox/WholeGameTest.h"

#include <benchmark/benchmark.h>

namespace game {

/** The whole game with its servers, for the speed of screens. Change the world, then call `entersAs`. */
class PlayedGame final : public WholeGameTest {
public:
    using WholeGameTest::app, WholeGameTest::entersAs, WholeGameTest::eyes, WholeGameTest::fightsToTheEnd,
        WholeGameTest::finger, WholeGameTest::sandbox;

    static void open(const std::string& module)
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, module);
    }

private:
    void TestBody() override { }
};

}
