#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Where a picture of the ground lies. */
class MapVo final : public Object {
public:
    double scaleX = 0;
    double scaleY = 0;
    double x = 0; // units of the scene, left top
    double y = 0;
    int index = 0; // pictures with a higher one lie above
    std::string name;
    std::string key; // in the description
    bool isLoad = false; // the picture's own file is here

    void parse(const Value& entry);
    /** The name of the picture in the atlas. */
    std::string getResName() const;
    std::string toString() const;
};

}
