#pragma once

#include "runtime/display/Writings.h"
#include "sandbox/WholeGameTest.h"

#include <benchmark/benchmark.h>

namespace game {

/**
 * The whole game with its servers, for the speed of screens. Change the world, then call `entersAs`. After that `eyes`
 * read no more painted texts, because recording them costs time that players don't spend.
 */
class PlayedGame final : public WholeGameTest {
public:
    using WholeGameTest::app, WholeGameTest::eyes, WholeGameTest::fightsToTheEnd, WholeGameTest::finger,
        WholeGameTest::sandbox;

    void entersAs(const std::string& uid = Sandbox::player)
    {
        WholeGameTest::entersAs(uid);
        Writings::areKept = false;
    }

    static void open(const std::string& module)
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, module);
    }

private:
    void TestBody() override { }
};

}
