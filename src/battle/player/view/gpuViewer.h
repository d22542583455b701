#pragma once

#include "game.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Sprite.h"

namespace game {

/** A duel's view on the GPU stage. From back to front: scene, fighters, particles and title. It can shake. */
class gpuViewer final : public gpu::Sprite {
public:
    static constexpr const char* displayTag = "fight1vs1Display";

    void overWriteParam(const Handler<>& readyCallBack);
    /** Only removes the layers' contents; their owners release them. */
    void Release();
    void viewPlayLoop();

    /** Stretches the picture to that size. */
    void setScene(const Ref<gpu::Texture>& texture, int width, int height, gpu::Smoothing smoothing);
    /** Takes effect in the next frame. */
    void setSceneAlpha(double value) { sceneAlpha = value; }
    void setUIAlpha(double value) { alpha = value; }

    const Ref<gpu::Sprite>& getFighterSpr() const { return fighterSpr; }
    const Ref<gpu::Sprite>& getGpuGrainSpr() const { return grainSpr; }
    void clearGrainSpr() { grainSpr->removeAll(); }
    void addGrainToGpu(const Ref<gpu::Node>& grain) { grainSpr->add(grain); }
    void setTitleView(const Ref<gpu::Node>& title) { titleSpr->add(title); }

    /** Shakes for `life` frames by the given offsets. Replaces a shake in progress. */
    void startShake(int life = 15, int stepX = 4, int stepY = 3);
    void setViewerOffset(double x, double y) { offset = { x, y }; }

    /** For debugging: shows the texture to the right of the previous one. */
    void addImg(const Ref<gpu::Texture>& texture);

private:
    struct Shake {
        int life;
        Point step;
        int index = -1;
    };

    void shakeStep();
    void coverEdges();

    const Ref<gpu::Sprite> sceneSpr = make<gpu::Sprite>();
    const Ref<gpu::Sprite> fighterSpr = make<gpu::Sprite>();
    const Ref<gpu::Sprite> grainSpr = make<gpu::Sprite>();
    const Ref<gpu::Sprite> titleSpr = make<gpu::Sprite>();
    double sceneAlpha = 1;
    std::optional<Shake> shake;
    Point offset;
    double debugColumn = 0;
};

}
