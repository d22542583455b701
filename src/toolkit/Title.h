#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** A title on its plate, painted into one picture. */
class Title final : public Bitmap {
public:
    Title();

    /** Takes effect with the next label. */
    void setSize(int width, int height, int fontSize);
    void setLabel(const std::string& label);
    void destory() { picture = nullptr; }

private:
    const Ref<DisplayObject> plate;
    int W;
    int H;
    int fontSize = 30;
    std::string label;
};

}
