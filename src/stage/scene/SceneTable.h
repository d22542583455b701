#pragma once

#include "runtime/display/Geometry.h"
#include "stage/Coord.h"
#include "stage/object/FrameList.h"

namespace game {

struct SceneLayerRow {
    std::string suffix; // appended to the scene's tag
    int texture; // the number of its entry in the resource
    // The layer's scale is `shownSize / textureSize`, whatever the texture's real size.
    Point textureSize;
    Point shownSize;
    double weight = 0;
    Coord position = {};
    Coord anchor = {};
    double alpha = 1;
    bool isForeGround = false; // hidden by `hideForeGround`
    double rotation = 0;
    bool visible = true;
    FrameList playKeyList = {}; // if not empty, the texture is an atlas and these pictures are shown in turn
};

struct SceneRow {
    int number;
    Point size;
    Coord defaultCoord;
    double safeLineY;
    const char* music;
    std::vector<SceneLayerRow> layers;

    std::string objectName() const { return "scene" + std::to_string(number); }
};

const std::vector<SceneRow>& sceneTable();

}
