#pragma once

#include "game.h"
#include "runtime/core/Object.h"
#include "runtime/display/Geometry.h"

#include <string>

namespace rt {

class Picture;
class Stage;

}

namespace game {

/** The settings of the GPU view, which are read when the engine starts, and access to the running view. */
class GpuParam {
public:
    /** The viewport is in pixels. `viewerScale` scales everything that the engine draws. */
    void setGpuParam(const Ref<Stage>& stage, const std::string& profile, Point viewport, Point viewerScale);
    const std::string& getGpuProFile() const { return profileMode; }
    const Rectangle& getGpuViewPort() const { return viewPort; }
    Point getViewerScale() const { return viewerScale; }

    /** Null while the engine has no view. */
    Ref<gpu::Stage> getGpuPointer() const;
    /** Fills the picture with what the GPU shows now, without the display tree above it. */
    void drawGpuToBitmapData(Picture& picture) const;

private:
    std::string profileMode = "baselineConstrained";
    Rectangle viewPort { 0, 0, 960, 640 };
    Point viewerScale { 1, 1 };
};

}
