/*
 * Shows two layers in one window: the GPU stage `below`, and over it the display tree, which is
 * drawn into the picture `tree`. Without a GPU device only the tree shows, by way of the window's
 * surface. The window's first size in pixels, `firstPixels`, is the measure for both layers, and
 * view() fits it into the present window. draw() compares signatures of both layers with the last
 * shown ones and skips the frame if they are equal, so emptying a stored signature forces a new
 * one.
 */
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
    auto* window = SDL_CreateWindow(
        title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags | SDL_WINDOW_RESIZABLE);
    if (!window)
        throw Error(SDL_GetError());
    return window;
}

/** Shares the picture's pixels. The caller frees the surface. */
SDL_Surface* surfaceOf(const Picture& picture)
{
    // SDL doesn't copy the pixels here, so the picture has to outlive the surface.
    return SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(picture.pixels()), picture.width,
        picture.height, 32, picture.width * 4,
        picture.transparent ? SDL_PIXELFORMAT_ARGB8888 : SDL_PIXELFORMAT_XRGB8888);
}

/** Objects of the GPU stage reach beyond its edges. */
void coverAround(gpu::Painter& painter, const Rectangle& view, Point room)
{
    // Bars without an area are skipped. For a view 800 wide at x 100 in a window of 1000 by 600,
    // with the full height, only 0 to 100 and 900 to 1000 are covered.
    const auto cover = [&](double left, double top, double right, double bottom) {
        if (left < right && top < bottom)
            painter.quad(
                { { { left, top, 0, 0 }, { right, top, 0, 0 }, { left, bottom, 0, 0 }, { right, bottom, 0, 0 } } },
                nullptr, { .color = 0 });
    };
    cover(0, 0, view.x, room.y);
    cover(view.x + view.width, 0, room.x, room.y);
    cover(0, 0, room.x, view.y);
    cover(0, view.y + view.height, room.x, room.y);
}

/** Screens are laid out in whole units, and so end a pixel or two before the window does. */
void repeatLastUnits(Picture& tree, double density)
{
    // At density 1.25, 1003 pixels hold 802 whole units, which end at pixel 1002; the last column
    // then repeats the one before. The small addend keeps a quotient just below a whole number
    // from losing a unit.
    const auto covered = [&](int pixels) { return int(std::floor(pixels / density + 1e-6) * density + 1e-6); };
    const int width = std::max(1, covered(tree.width)), height = std::max(1, covered(tree.height));
    auto* row = tree.pixels();
    for (int y = 0; y < tree.height; ++y, row += tree.width)
        if (y < height)
            std::fill(row + width, row + tree.width, row[width - 1]);
        else
            std::copy_n(row - tree.width, tree.width, row);
}

/** Without a display, SDL would go on with a driver that shows nothing. A driver in the environment holds over this. */
void startVideo()
{
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland,kmsdrm");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw Error(std::string("no display can be used. See DISPLAY or WAYLAND_DISPLAY. ") + SDL_GetError());
}

// SDL applies these attributes to windows created later, so this has to run before opened().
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
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // showing finished pixels needs no GPU
    startVideo();
    askForGpu();
    try {
        window = opened(title, width, height, SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
        startDevice();
    } catch (const Error& error) {
        // Reached when either the window or its device fails. A window's OpenGL flag can't be
        // changed, so a plain one replaces it, and without a device draw() uses showTree().
        logLine(std::string("the GPU stage can't be shown here: ") + error.what());
        SDL_DestroyWindow(window);
        window = opened(title, width, height, 0);
    }
    SDL_SetWindowMinimumSize(window, std::max(width / 4, 1), std::max(height / 4, 1));
    openStage();
}

Screen::~Screen()
{
    // The device works on the window, so it has to go first.
    device = nullptr;
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Screen::startDevice()
{
    device = nullptr; // the window takes only one at a time
    device = make<gpu::Device>(window);
    // The stage gets a plain pointer, so it has to be told of each new device.
    below->setDevice(device.get());
}

void Screen::nameProgram(const char* name)
{
    // The last argument leaves values from the environment in force. SDL reads them when its video
    // starts, so this is called before that.
    for (const auto* variable : { "SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS" })
        SDL_setenv(variable, name, false);
}

Point Screen::suitableSize(Point design)
{
    constexpr double share = 0.9, step = 0.25, smallest = 0.5, largest = 2; // more pixels cost time in every frame
    SDL_Rect room;
    startVideo();
    const bool isKnown = SDL_GetDisplayUsableBounds(0, &room) == 0;
    // SDL counts the starts of a subsystem, so this doesn't end the video of a screen that is
    // already open.
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    if (!isKnown)
        return design;
    // A design of 1000 by 600 in a room of 1920 by 1040 could grow by 1.73. Nine tenths of that
    // are 1.56, rounded down to a step of 0.25: 1.5, so 1500 by 900.
    const double fitting = share * std::min(room.w / design.x, room.h / design.y);
    const double scale = std::clamp(std::floor(fitting / step) * step, smallest, largest);
    return { design.x * scale, design.y * scale };
}

void Screen::setIcon(const Picture& icon)
{
    auto* surface = surfaceOf(icon);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

/** The window is all the screen that the game has. */
void Screen::openStage()
{
    float dotsPerInch;
    if (SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &dotsPerInch, nullptr, nullptr) == 0 && dotsPerInch > 0)
        stage->dotsPerInch = dotsPerInch;
    // Not changed by later resizing, which only scales what is laid out for this size.
    firstPixels = pixels();
    // Transparent only with a device, where the GPU stage has to show through.
    tree = make<Picture>(firstPixels.x, firstPixels.y, bool(device));
    stage->fullScreenWidth = tree->width;
    stage->fullScreenHeight = tree->height;
    stage->resize(tree->width, tree->height);
}

Point Screen::size() const
{
    int width, height;
    SDL_GetWindowSize(window, &width, &height);
    return { double(width), double(height) };
}

Point Screen::pixels() const
{
    int width, height;
    SDL_GetWindowSizeInPixels(window, &width, &height);
    return { double(width), double(height) };
}

Rectangle Screen::view() const
{
    const auto room = pixels();
    // The smaller ratio keeps the proportions: 800 by 600 in a window of 1200 by 600 stays that
    // size and starts at x 200.
    const double zoom = std::min(room.x / firstPixels.x, room.y / firstPixels.y);
    const double width = std::max(1.0, std::round(firstPixels.x * zoom)),
                 height = std::max(1.0, std::round(firstPixels.y * zoom));
    return { std::floor((room.x - width) / 2), std::floor((room.y - height) / 2), width, height };
}

Point Screen::toStage(double x, double y) const
{
    const auto area = view();
    // Events count in window units, which may be larger than pixels. The steps lead from these to
    // pixels, into the view, to the first size and to stage units.
    const double density = pixels().x / size().x, scale = stage->scale();
    return { (x * density - area.x) * firstPixels.x / area.width / scale,
        (y * density - area.y) * firstPixels.y / area.height / scale };
}

Point Screen::toWindow(Point onStage) const
{
    // toStage() is linear on each axis, so two points are enough to invert it. If 0 maps to -50
    // and 1 to -49.5, stage 0 lies at 50 / 0.5 = 100.
    const auto corner = toStage(0, 0), next = toStage(1, 1);
    return { (onStage.x - corner.x) / (next.x - corner.x), (onStage.y - corner.y) / (next.y - corner.y) };
}

bool Screen::shows(Point onStage) const
{
    const double scale = stage->scale();
    return Rectangle { 0, 0, firstPixels.x / scale, firstPixels.y / scale }.contains(onStage);
}

void Screen::play(const SDL_Event& event)
{
    const bool isLost = event.type == SDL_RENDER_DEVICE_RESET;
    if (isLost && device)
        startDevice();
    if (!isLost && event.type != SDL_WINDOWEVENT)
        return;
    // `event.window` is read only for window events, which the return above sees to. An exposed
    // window has to be shown again though nothing in it has changed.
    if (isLost || event.window.event == SDL_WINDOWEVENT_EXPOSED)
        shownObjects = {};
}

bool Screen::draw()
{
    if (device && device->isLost()) {
        startDevice();
        shownObjects = {};
    }
    if (const auto now = pixels(); std::exchange(shownPixels, now) != now)
        shownObjects = {};
    // Comes before the signing, as it sets the zoom and may empty shownTree.
    fitTree();
    Signature nextTree, nextObjects;
    nextTree.add(stage->density());
    nextObjects.add(true); // so that the signature never equals the empty one
    stage->sign(nextTree);
    if (device)
        below->sign(nextObjects);
    if (nextTree == shownTree && nextObjects == shownObjects)
        return false;
    // When only the GPU stage has changed, the tree's picture and texture are used again.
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

/** The tree is drawn with the pixels that the window has for it now, up to a density that is still fast. */
void Screen::fitTree()
{
    constexpr double greatestDensity = 2.5;
    const auto room = pixels();
    // For a first size of 800 by 600 at scale 1, a window three times as large gets a tree of 2.5
    // times, 2000 by 1500, which show() enlarges. A scale above 2.5 still allows a zoom of 1.
    stage->zoom
        = std::min({ room.x / firstPixels.x, room.y / firstPixels.y, std::max(1.0, greatestDensity / stage->scale()) });
    const double width = std::max(1.0, std::round(firstPixels.x * stage->zoom)),
                 height = std::max(1.0, std::round(firstPixels.y * stage->zoom));
    if (width == tree->width && height == tree->height)
        return;
    tree = make<Picture>(width, height, tree->transparent);
    // The old texture has the old size, and the new picture is still blank, so both the texture
    // and the signature are dropped.
    treeTexture = nullptr;
    shownTree = {};
}

void Screen::drawTree()
{
    const double scale = stage->density();
    tree->fill({ 0, 0, double(tree->width), double(tree->height) }, 0);
    Canvas(*tree, { .a = scale, .d = scale }).draw(*stage);
    repeatLastUnits(*tree, scale);
    if (!device)
        return;
    // fitTree() drops the texture when the size changes, so one that is left has the right size to
    // be refilled.
    if (treeTexture)
        static_cast<gpu::StoredPixels&>(*treeTexture->pixels).replace(*tree);
    else
        treeTexture = make<gpu::Texture>(*tree);
}

void Screen::show()
{
    const auto room = pixels();
    const auto area = view();
    const auto own = firstPixels;
    gpu::Painter painter(room.x, room.y);
    // Within this call, coordinates are those of the first size. The tree is drawn second, to lie
    // over the GPU stage.
    painter.moved({ .a = area.width / own.x, .d = area.height / own.y, .tx = area.x, .ty = area.y }, [&] {
        painter.draw(*below);
        painter.image(*treeTexture, own,
            { .smoothing = area.width == tree->width ? gpu::Smoothing::none : gpu::Smoothing::bilinear });
    });
    // Has to follow the layers to hide what reaches out of the view, and works in window pixels,
    // hence outside the moved part.
    coverAround(painter, area, room);
    // Kept for picture(), which draws the same frame again.
    frame = std::move(painter.drawing);
    device->draw(frame);
}

void Screen::showTree()
{
    // Fetched for each frame, as SDL's window surface becomes invalid when the window is resized.
    auto* surface = SDL_GetWindowSurface(window);
    auto* source = surfaceOf(*tree);
    const auto area = view();
    SDL_Rect target { int(area.x), int(area.y), int(area.width), int(area.height) };
    SDL_FillRect(surface, nullptr, 0);
    SDL_BlitScaled(source, nullptr, surface, &target);
    SDL_FreeSurface(source);
    SDL_UpdateWindowSurface(window);
}

Ref<Picture> Screen::picture() const
{
    // Gives the tree's own picture, not a copy, so a later drawTree() changes it for the caller
    // too.
    if (!device)
        return tree;
    const auto picture = make<Picture>(pixels().x, pixels().y, false);
    device->draw(frame, *picture);
    return picture;
}

}
