#pragma once

#include <string>

namespace game {

/** An area that a screen has drawn into a picture, and what a touch in it means. */
struct DrawRect {
    std::string name;
    // In the picture.
    double tx = 0;
    double ty = 0;
    double tw = 0;
    double th = 0;
    // How the art was stretched.
    double sx = 1;
    double sy = 1;
    bool isClick = false; // takes touches
    bool isRefresh = false; // must be redrawn
    int pow = 0;
};

}
