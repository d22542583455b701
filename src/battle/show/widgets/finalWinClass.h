/*
 * Shows the result of a duel in the middle of an area whose size overWriteParam must set before
 * show is called.
 */
#pragma once

#include "battle/show/placing.h"
#include "services/CreateInstance.h"

namespace game {

/** The picture of victory or defeat, over a cover that takes every tap. */
class finalWinClass final : public Sprite {
public:
    void overWriteParam(int width, int height)
    {
        Release();
        size = { double(width), double(height) };
        mouseChildren = false;
    }

    void show(bool win)
    {
        const auto result = CreateInstance::getObjectByName(win ? "kmB_Win_res" : "kmB_Lose_res");
        result->name = win ? "Win" : "Lose";
        /* Added before the picture, so that it lies beneath it. */
        add(clearCover(size));
        /* Rounded down to whole pixels: a picture 401 wide in an area of 960 stands at 279, not
           279.5. */
        put(*this, result, { std::floor((size.x - result->width()) / 2), std::floor((size.y - result->height()) / 2) });
    }

    void Release() { removeAll(); }

private:
    Point size;
};

}
