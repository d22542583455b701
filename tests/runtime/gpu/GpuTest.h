#pragma once

#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/system/Window.h"

#include <gtest/gtest.h>

namespace rt {

/** An `App` with a small window that the GPU draws. */
class GpuTest : public testing::Test {
protected:
    GpuTest() { app.window = make<Window>("Test", 40, 30, app.stage); }

    /** Whether the window's pixel has approximately this colour. */
    testing::AssertionResult shows(int x, int y, std::uint32_t color)
    {
        app.window->draw();
        return isColor(*app.window->picture(), x, y, color);
    }
    /** Allows a small difference, as GPUs round differently. */
    static testing::AssertionResult isColor(const Picture& picture, int x, int y, std::uint32_t color)
    {
        const auto found = picture.pixel(x, y);
        for (const int shift : { 0, 8, 16, 24 })
            if (std::abs(int(found >> shift & 255) - int(color >> shift & 255)) > 2)
                return testing::AssertionFailure() << std::hex << found << " instead of " << color;
        return testing::AssertionSuccess();
    }

    App app { 1 };
    gpu::Stage& stage = *app.gpuStage;
};

}
