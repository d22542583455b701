/*
 * Owns the window and brings the stage into it. The stage is drawn into a frame in memory, which
 * is then converted to the window's own pixel format. A signature of the stage, compared with that
 * of the last drawn frame, saves both steps while nothing changes.
 */
#include "Screen.h"

#include "Canvas.h"
#include "Picture.h"

#include <SDL.h>

namespace rt {

Screen::Screen(const std::string& title, int width, int height, const Ref<Stage>& stage)
    : stage(stage)
    , frame(make<Picture>(width, height, false))
{
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // finished pixels need no GPU
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    shownIn = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, 0);
    if (!shownIn)
        throw Error(SDL_GetError());
    stage->resize(width, height);
}

Screen::~Screen()
{
    SDL_DestroyWindow(shownIn);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Screen::play(const SDL_Event& event)
{
    // Uncovered parts need the pixels again though the stage is the same, so the last signature is
    // forgotten.
    if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_EXPOSED)
        shown = {};
}

bool Screen::draw()
{
    Signature signature;
    stage->sign(signature);
    if (signature == shown)
        return false;
    shown = signature;
    Canvas canvas(*frame);
    canvas.fill(0xFF000000);
    canvas.draw(*stage);
    // Asked for anew at each drawing, as SDL invalidates the surface when the window's size
    // changes.
    const auto* surface = SDL_GetWindowSurface(shownIn);
    SDL_ConvertPixels(frame->width, frame->height, SDL_PIXELFORMAT_ARGB8888, frame->pixels(), frame->width * 4,
        surface->format->format, surface->pixels, surface->pitch);
    SDL_UpdateWindowSurface(shownIn);
    return true;
}

}
