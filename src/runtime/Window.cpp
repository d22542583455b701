#include "Window.h"

#include "Canvas.h"
#include "Clock.h"
#include "Log.h"
#include "Picture.h"

#include <SDL.h>

namespace rt {

Window::Window(const std::string& title, int width, int height, const Ref<Stage>& stage)
    : stage(stage)
    , finger(stage)
    , screen(make<Picture>(width, height, false))
{
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // finished pixels need no GPU
    SDL_Init(SDL_INIT_VIDEO);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, 0);
    if (!window)
        throw Error(SDL_GetError());
}

Window::~Window()
{
    SDL_DestroyWindow(window);
    SDL_Quit();
}

void Window::play(Clock& clock)
{
    SDL_Event event;
    const int wait = std::max(0, int(std::ceil(clock.next())) - int(SDL_GetTicks()));
    for (bool came = SDL_WaitEventTimeout(&event, wait); came; came = SDL_PollEvent(&event)) {
        clock.catchUp(event.common.timestamp);
        attempt([&] { play(event); });
    }
    clock.catchUp(SDL_GetTicks());
}

void Window::play(const SDL_Event& event)
{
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

bool Window::draw()
{
    Signature signature;
    stage->sign(signature);
    if (signature == shown)
        return false;
    shown = signature;
    Canvas canvas(*screen);
    canvas.fill(0xFF000000);
    canvas.draw(*stage);
    const auto* surface = SDL_GetWindowSurface(window);
    SDL_ConvertPixels(screen->width, screen->height, SDL_PIXELFORMAT_ARGB8888, screen->pixels(), screen->width * 4,
        surface->format->format, surface->pixels, surface->pitch);
    SDL_UpdateWindowSurface(window);
    return true;
}

}
