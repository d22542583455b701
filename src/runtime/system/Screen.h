#pragma once

#include "runtime/display/Signature.h"
#include "runtime/display/Stage.h"
#include "runtime/gpu/DrawList.h"

typedef struct SDL_Window SDL_Window;
typedef union SDL_Event SDL_Event;

namespace rt {

namespace gpu {
class Device;
class Stage;
class Texture;
}

/**
 * The drawing side of a window: the GPU stage, and over it the display tree as one picture.
 * Where there is no GPU, only the display tree shows.
 * The stage keeps the size that the window had at first. In a window of another size it is drawn larger or smaller,
 * between black bars.
 */
class Screen final {
public:
    Screen(const std::string& title, int width, int height, const Ref<Stage>& stage);
    Screen(const Screen&) = delete;
    ~Screen();

    /** Names the program to the desktop. Call it before anything else here. */
    static void nameProgram(const char* name);
    /** A size of these proportions that suits the player's display. */
    static Point suitableSize(Point design);
    void setIcon(const Picture& icon);

    /** Draws only when something has changed, and returns whether it did. */
    bool draw();
    /** The whole frame that was drawn last. */
    Ref<Picture> picture() const;

    /** Handles the window's own events. */
    void play(const SDL_Event& event);
    /** Where a point of the window lies on the stage. */
    Point toStage(double x, double y) const;
    Point toWindow(Point onStage) const;
    /** In window coordinates. */
    Point size() const;
    /** False in the bars beside the stage. */
    bool shows(Point onStage) const;

private:
    void startDevice();
    void openStage();
    Point pixels() const;
    /** Where the stage lies in the window, in pixels. */
    Rectangle view() const;
    void fitTree();
    void drawTree();
    void show();
    void showTree();

    SDL_Window* window = nullptr;
    Ref<gpu::Device> device; // null when drawing in software
    Ref<gpu::Stage> below;
    Ref<Stage> stage;

    Point firstPixels; // the size of the stage
    Ref<Picture> tree;
    Ref<gpu::Texture> treeTexture;
    gpu::DrawList frame;
    Point shownPixels;
    Signature shownTree;
    Signature shownObjects;
};

}
