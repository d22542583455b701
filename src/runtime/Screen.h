#pragma once

#include "Signature.h"
#include "Stage.h"

typedef struct SDL_Window SDL_Window;
typedef union SDL_Event SDL_Event;

namespace rt {

/** The drawing side of a window. */
class Screen final {
public:
    Screen(const std::string& title, int width, int height, const Ref<Stage>& stage);
    Screen(const Screen&) = delete;
    ~Screen();

    /** Draws only when something has changed, and tells whether it did. */
    bool draw();
    /** The whole frame that shows now. */
    Ref<Picture> picture() const { return frame; }

    /** Follows the window when it is uncovered or gets another size. */
    void play(const SDL_Event& event);

    /** Where a point of the window lies on the stage. */
    Point toStage(double x, double y) const { return { x / stage->scale(), y / stage->scale() }; }

    SDL_Window* window() const { return shownIn; }

private:
    SDL_Window* shownIn;
    Ref<Stage> stage;
    Ref<Picture> frame;
    Signature shown;
};

}
