#pragma once

#include "game.h"
#include "runtime/App.h"

namespace game {

/** Covers the stage while the player has to wait. Whoever shows it puts it onto the stage and takes it off again. */
class LoadingTip final : public Sprite {
public:
    static LoadingTip& getInstance() { return single<LoadingTip>(); }

    void ShowTip(const std::string& text, std::uint32_t color);
    void HideTip();
};

}
