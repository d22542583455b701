#include "App.h"

#include "Log.h"
#include "runtime/gpu/Stage.h"
#include "runtime/system/Window.h"

namespace rt {

namespace {

App* running = nullptr;

}

App& app()
{
    if (!running)
        throw Error("no App runs");
    return *running;
}

bool isAppRunning() { return running; }

App::App(std::uint32_t seed)
    : random(seed)
{
    if (running)
        throw Error("an App runs already");
    running = this;
    gpuStage = make<gpu::Stage>(stage);
    setFrameRate(15);
}

App::~App()
{
    window = nullptr;
    gpuStage->forgetTouches();
    gpuStage = nullptr;
    stage = nullptr;
    while (!singles.empty())
        singles.extract(singles.begin()); // one by one, as each destructor may still use the others
    pools.clear();
    letGo();
    running = nullptr;
}

void App::setFrameRate(int framesPerSecond)
{
    this->framesPerSecond = framesPerSecond;
    // Cut to whole microseconds, so that a second never misses its last frame.
    clock.every(1000000 / framesPerSecond / 1000.0, handler(this, &App::frame));
}

void App::frame()
{
    attempt([&] { gpuStage->advance(clock.now()); });
    onFrame.each(attempt);
    std::exchange(putOff, {}).each(attempt);
    if (window)
        window->draw();
    letGo();
}

void App::letGo()
{
    while (!kept.empty()) {
        auto gone = std::exchange(kept, {});
        gone.clear(); // a destructor may remove more objects
        if (kept.empty())
            kept = std::move(gone); // reuses the vector's capacity
    }
}

void App::run()
{
    while (window->isOpen())
        window->play(clock);
    onExiting.each(attempt);
}

void App::exit()
{
    if (window)
        window->close();
}

void App::step(double milliseconds)
{
    constexpr double slice = 10; // answers come between the frames, as they do in a real run
    for (double left = milliseconds; left > 0; left -= slice) {
        outside.settle();
        clock.step(std::min(left, slice));
    }
    outside.settle();
}

}
