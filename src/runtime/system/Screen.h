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
 */
class Screen final {
public:
    Screen(const std::string& title, int width, int height, const Ref<Stage>& stage);
    Screen(const Screen&) = delete;
    ~Screen();

    /** Draws only when something has changed, and tells whether it did. */
    bool draw();
    /** The whole frame that was drawn last. */
    Ref<Picture> picture() const;

    /** Follows what happens to the window itself. */
    void play(const SDL_Event& event);
    /** Where a point of the window lies on the stage. */
    Point toStage(double x, double y) const;

private:
    void startDevice();
    /** How large and how dense the whole screen is. */
    void measureDisplay();
    void follow();
    void drawTree();
    void show();
    void showTree();

    SDL_Window* window = nullptr;
    Ref<gpu::Device> device; // none where the processor has to draw
    Ref<gpu::Stage> below;
    Ref<Stage> stage;

    Ref<Picture> tree;
    Ref<gpu::Texture> treeTexture;
    gpu::DrawList frame;
    Signature shownTree;
    Signature shownObjects;
};

}
