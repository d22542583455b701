#include "Window.h"

#include "runtime/core/App.h"
#include "runtime/core/Log.h"

#include <SDL.h>
#include <malloc.h>
#include <poll.h>

#include <algorithm>

namespace rt {

namespace {

/** Milliseconds since the start. SDL's own events tell only 32 bits of them, which are full after 49 days. */
double ticks() { return static_cast<double>(SDL_GetTicks64()); }

double momentOf(const SDL_Event& event)
{
    const auto now = SDL_GetTicks64();
    return static_cast<double>(now - static_cast<std::uint32_t>(now - event.common.timestamp));
}

}

Window::Window(const std::string& title, int width, int height, const Ref<Stage>& stage)
    : screen(title, width, height, stage)
    , touches(screen, stage)
    , typing(screen, stage)
{
}

/** Milliseconds until the next timer is due. Input or network activity ends the wait earlier. */
int Window::waitFor(const Clock& clock)
{
    constexpr double longest = 60000;
    const int wait = static_cast<int>(std::clamp(std::ceil(clock.next() - ticks()), 0.0, longest));
    const auto& outside = app().outside;
    if (outside.isQuiet())
        return wait;
    std::vector<pollfd> descriptors;
    const int patience = outside.watch(descriptors);
    waker.watch(std::move(descriptors));
    return std::min(wait, patience);
}

void Window::play(Clock& clock)
{
    typing.followFocus();
    SDL_Event event;
    for (bool came = SDL_WaitEventTimeout(&event, waitFor(clock)); came; came = SDL_PollEvent(&event)) {
        clock.catchUp(momentOf(event));
        attempt([&] { play(event); });
    }
    clock.catchUp(ticks());
    app().outside.poll(0);
}

void Window::play(const SDL_Event& event)
{
    screen.play(event);
    touches.play(event);
    typing.play(event);
    if (event.type == SDL_QUIT)
        open = false;
    if (event.type != SDL_WINDOWEVENT)
        return;
    constexpr double longestPause = 1000; // milliseconds between two new sizes while the player drags the edge
    if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
        app().clock.after(longestPause, handler(this, &Window::freeGaps));
    if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED)
        setActive(true);
    if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
        setActive(false);
}

/** The pictures for each former size have left gaps in the heap, up to hundreds of megabytes. */
void Window::freeGaps() { malloc_trim(0); }

void Window::setActive(bool active)
{
    if (std::exchange(isActive, active) == active)
        return;
    const auto& told = active ? app().onActivate : app().onDeactivate;
    told.each(attempt);
}

}
