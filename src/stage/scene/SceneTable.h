#pragma once

#include "runtime/display/Geometry.h"
#include "stage/Coord.h"
#include "stage/object/FrameList.h"

namespace game {

struct SceneLayerRow {
    std::string suffix; // follows the scene's tag
    int texture; // the number of its entry in the resource
    // Their quotient is the layer's scale, whatever size the texture really has.
    Point textureSize;
    Point shownSize;
    double weight = 0;
    Coord position = {};
    Coord anchor = {};
    double alpha = 1;
    bool isForeGround = false; // goes with `hideForeGround`
    double rotation = 0;
    bool visible = true;
    FrameList playKeyList = {}; // with one, the texture is an atlas whose pictures show in turn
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
