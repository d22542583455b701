/*
 * Prepares an app and an engine for the stage tests, which then move time on by whole frames.
 */
#pragma once

#include "runtime/core/App.h"
#include "stage/BasePlayer.h"
#include "stage/display/BSingleton.h"
#include "stage/display/PlayerView.h"
#include "support/ApplicationFolder.h"

#include <gtest/gtest.h>

namespace game {

/** An engine at 20 frames per second, with an empty application folder. */
class EngineTest : public testing::Test {
protected:
    EngineTest()
    {
        app.setFrameRate(20);
        engine.setGpuParam(app.stage, "baseline", { 960, 640 }, { 1, 1 });
        engine.BasePlayerOverWriteParam(app.stage, { 960, 640 });
    }

    /* A frame lasts 50 milliseconds, 1000 divided by the rate of 20 set above; the two have to
       change together. */
    void frames(int count) { app.step(count * 50); }

    ApplicationFolder application;
    App app { 1 };
    BasePlayer& engine = *make<BasePlayer>();
};

}
