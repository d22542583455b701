#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Sprite.h"

namespace game {

/** One flight of `TweenFly`. */
class ItemFly final : public Object {
public:
    explicit ItemFly(std::uint32_t id)
        : ID(id)
    {
    }

    const std::uint32_t ID; // its index in the pool

    Ref<Sprite> parent;
    Ref<DisplayObject> flyDisplay;
    std::uint32_t type = 0;
    double startX = 0;
    double startY = 0;
    double startScale = 1;
    double startAlpha = 1;
    double endX = 0;
    double endY = 0;
    double endScale = 1;
    double endAlpha = 1;
    double speed = 0; // the share of the remaining distance per frame; for a uniform flight, pixels per frame
    Handler<ItemFly&> compCallBackFun;
    Value callBackObj; // for the end function

    void dispose()
    {
        parent = nullptr;
        flyDisplay = nullptr;
        compCallBackFun = {};
        callBackObj = nullptr;
    }
};

}
