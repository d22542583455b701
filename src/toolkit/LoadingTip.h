#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"

namespace rt {
class Clip;
}

namespace game {

/** Covers the stage while the player has to wait. The caller adds it to the stage and removes it again. */
class LoadingTip final : public Sprite {
public:
    static LoadingTip& getInstance() { return single<LoadingTip>(); }

    static constexpr std::uint32_t DEFAULT_COLOR = 0x88413131;

    /** The same text as the last time keeps the tint that it had. */
    void ShowTip(const std::string& text = "", std::uint32_t color = DEFAULT_COLOR);
    void HideTip();
    void Release();

    const void* owner = nullptr; // the last object that has shown it

private:
    void build();
    void setTint(std::uint32_t color);
    void drawTip(const std::string& text);

    OnlyOne<LoadingTip> onlyOne { "LoadingTip is singleton!" };
    Ref<Bitmap> backBm;
    std::uint32_t bkColor = DEFAULT_COLOR;
    Ref<Clip> spinner; // none until the tip is shown
    Ref<Bitmap> tipBm;
    std::string tipStr;
};

}
