/*
 * Runs one round of the window: it sleeps until input comes or the clock's next call is due, then
 * plays events and calls in order of time.
 */
#include "Window.h"

#include "Clock.h"
#include "Log.h"

#include <SDL.h>

namespace rt {

Window::Window(const std::string& title, int width, int height, const Ref<Stage>& stage)
    : screen(title, width, height, stage)
    , finger(stage)
{
}

void Window::play(Clock& clock)
{
    SDL_Event event;
    // Rounded up so as not to wake too early: a call at 1016.2, seen at 1000, waits 17 ms. An
    // overdue call gives 0, since SDL takes -1 as waiting forever.
    const int wait = std::max(0, int(std::ceil(clock.next())) - int(SDL_GetTicks()));
    for (bool came = SDL_WaitEventTimeout(&event, wait); came; came = SDL_PollEvent(&event)) {
        // Calls that were due before the event run before it.
        clock.catchUp(event.common.timestamp);
        attempt([&] { play(event); });
    }
    clock.catchUp(SDL_GetTicks());
}

void Window::play(const SDL_Event& event)
{
    screen.play(event);
    switch (event.type) {
    case SDL_QUIT:
        open = false;
        break;
    case SDL_MOUSEBUTTONDOWN:
        finger.press({ double(event.button.x), double(event.button.y) });
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.state) // a finger moves only while it touches
            finger.move({ double(event.motion.x), double(event.motion.y) });
        break;
    case SDL_MOUSEBUTTONUP:
        finger.release({ double(event.button.x), double(event.button.y) });
        break;
    }
}

}
