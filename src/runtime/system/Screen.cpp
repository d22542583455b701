#include "Screen.h"

#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Device.h"
#include "runtime/gpu/Painter.h"
#include "runtime/gpu/Pixels.h"
#include "runtime/gpu/Stage.h"
#include "runtime/gpu/Texture.h"

#include <SDL.h>

namespace rt {

namespace {

SDL_Window* opened(const std::string& title, int width, int height, std::uint32_t flags)
{
    auto* window
        = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
    if (!window)
        throw Error(SDL_GetError());
    return window;
}

void askForGpu()
{
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 0);
}

}

Screen::Screen(const std::string& title, int width, int height, const Ref<Stage>& stage)
    : below(app().gpuStage)
    , stage(stage)
{
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // finished pixels need no GPU
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    askForGpu();
    try {
        window = opened(title, width, height, SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
        startDevice();
    } catch (const Error& error) {
        logLine(std::string("the GPU stage can't be shown here: ") + error.what());
        SDL_DestroyWindow(window);
        window = opened(title, width, height, 0);
    }
    measureDisplay();
    follow();
}

Screen::~Screen()
{
    device = nullptr;
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Screen::startDevice()
{
    device = nullptr; // the window takes only one at a time
    device = make<gpu::Device>(window);
    below->setDevice(device.get());
}

void Screen::measureDisplay()
{
    const int display = SDL_GetWindowDisplayIndex(window);
    SDL_DisplayMode mode;
    if (SDL_GetDesktopDisplayMode(display, &mode) == 0) {
        stage->fullScreenWidth = mode.w;
        stage->fullScreenHeight = mode.h;
    }
    float dotsPerInch;
    if (SDL_GetDisplayDPI(display, &dotsPerInch, nullptr, nullptr) == 0 && dotsPerInch > 0)
        stage->dotsPerInch = dotsPerInch;
}

void Screen::follow()
{
    int width, height;
    SDL_GetWindowSizeInPixels(window, &width, &height);
    stage->resize(width, height);
    if (tree && tree->width == width && tree->height == height)
        return;
    tree = make<Picture>(width, height, bool(device));
    treeTexture = nullptr;
    shownTree = {};
}

Point Screen::toStage(double x, double y) const
{
    int width, height;
    SDL_GetWindowSize(window, &width, &height);
    const double scale = stage->scale();
    return { x * tree->width / width / scale, y * tree->height / height / scale };
}

void Screen::play(const SDL_Event& event)
{
    const bool isLost = event.type == SDL_RENDER_DEVICE_RESET;
    if (isLost && device)
        startDevice();
    if (!isLost && event.type != SDL_WINDOWEVENT)
        return;
    follow();
    if (isLost || event.window.event == SDL_WINDOWEVENT_EXPOSED)
        shownObjects = {};
}

bool Screen::draw()
{
    if (device && device->isLost()) {
        startDevice();
        shownObjects = {};
    }
    Signature nextTree, nextObjects;
    stage->sign(nextTree);
    if (device)
        below->sign(nextObjects);
    if (nextTree == shownTree && nextObjects == shownObjects)
        return false;
    if (nextTree != shownTree)
        drawTree();
    shownTree = nextTree;
    shownObjects = nextObjects;
    if (device)
        show();
    else
        showTree();
    return true;
}

void Screen::drawTree()
{
    const double scale = stage->scale();
    tree->fill({ 0, 0, double(tree->width), double(tree->height) }, 0);
    Canvas(*tree, { .a = scale, .d = scale }).draw(*stage);
    if (!device)
        return;
    if (treeTexture)
        static_cast<gpu::StoredPixels&>(*treeTexture->pixels).replace(*tree);
    else
        treeTexture = make<gpu::Texture>(*tree);
}

void Screen::show()
{
    gpu::Painter painter(tree->width, tree->height);
    painter.draw(*below);
    painter.image(*treeTexture, { double(tree->width), double(tree->height) }, { .smoothing = gpu::Smoothing::none });
    frame = std::move(painter.drawing);
    device->draw(frame);
}

void Screen::showTree()
{
    const auto* surface = SDL_GetWindowSurface(window);
    SDL_ConvertPixels(std::min(surface->w, tree->width), std::min(surface->h, tree->height), SDL_PIXELFORMAT_ARGB8888,
        tree->pixels(), tree->width * 4, surface->format->format, surface->pixels, surface->pitch);
    SDL_UpdateWindowSurface(window);
}

Ref<Picture> Screen::picture() const
{
    if (!device)
        return tree;
    const auto picture = make<Picture>(tree->width, tree->height, false);
    device->draw(frame, *picture);
    return picture;
}

}
