#pragma once

#include "Pixels.h"

typedef struct SDL_Window SDL_Window;

namespace rt::gpu {

/**
 * The GL context of one window. When the context is lost, a new device replaces this one, and textures are uploaded
 * again as they are drawn.
 */
class Device final : public Object {
public:
    /** Throws when OpenGL ES 2 can't draw on the window. */
    explicit Device(SDL_Window* window);
    ~Device() override;

    bool isLost() const;

    /** Draws on the window, over black. */
    void draw(const DrawList& drawing);
    /** Fills the picture with what the left top part of a window would show. */
    void draw(const DrawList& drawing, Picture& picture);

private:
    friend class Pixels;
    friend class StoredPixels;
    friend class DrawnPixels;
    struct Program;
    struct Target;

    // Called by `Pixels::send`.
    void receive(const Levels& levels, Pixels& pixels);
    void receive(const DrawList& drawing, const Pixels& pixels);
    void forget(const Pixels& pixels);

    void draw(const DrawList& drawing, const Target& target);
    void drawQuads(std::size_t first, std::size_t end);
    /** Uploads the pixels unless the GPU has them already. */
    void prepare(Pixels& pixels);
    void use(const Brush& brush, const Target& target);
    void bind(Pixels& pixels, Smoothing smoothing);

    SDL_Window* window;
    std::unique_ptr<void, void (*)(void*)> context;
    unsigned (*lossOf)() = nullptr; // tells whether the GPU has been reset; not every driver can
    std::unique_ptr<Program> plain;
    std::unique_ptr<Program> masked;
    Ref<Pixels> white; // used where a brush has no pixels
    int greatestSize = 0;
    bool halvesAnySize = false; // mipmaps work for sizes that are not powers of two
};

}
