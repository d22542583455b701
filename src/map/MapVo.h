#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** The position and scale of one picture of the ground. */
class MapVo final : public Object {
public:
    double scaleX = 0;
    double scaleY = 0;
    double x = 0; // top left corner, in scene units
    double y = 0;
    int index = 0; // drawing order; higher is in front
    std::string name;
    std::string key; // its key in the map's description
    bool isLoad = false; // the picture's own file has been loaded

    void parse(const Value& entry);
    /** The name of the picture in the atlas. */
    std::string getResName() const;
    std::string toString() const;
};

}
