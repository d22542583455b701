#pragma once

#include "runtime/core/App.h"
#include "stage/BasePlayer.h"

#include <gtest/gtest.h>

namespace game {

/** An engine with the resource files that the build has made. Every frame has one play step. */
class PlayTest : public testing::Test {
protected:
    PlayTest()
    {
        app.setFrameRate(20);
        engine.setGpuParam(app.stage, "baseline", { 960, 640 }, { 1, 1 });
        engine.BasePlayerOverWriteParam(app.stage, { 960, 640 });
        frames(2);
    }

    void frames(int count) { app.step(count * 50); }

    /** Loads the resource, so that objects of this name are created synchronously. */
    void prepare(const std::string& objectName)
    {
        engine.prepareSuperResourceList({ objectName });
        for (int waited = 0; waited < 20 && !engine.getObjectResData(objectName); ++waited)
            frames(1);
        ASSERT_TRUE(engine.getObjectResData(objectName)) << objectName;
    }

    App app { 1 };
    BasePlayer& engine = *make<BasePlayer>();
};

}
