#pragma once

#include "Releasable.h"

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** The badge of a VIP with the level beside it. */
class Vip final : public Sprite, public Releasable {
public:
    /** Shows level 0. A second call does nothing. */
    void init();
    /** The badge of a player whose time as a VIP is over is grey. */
    void refresh(unsigned level, bool isActive = true);
    void release() override;

private:
    void drawLevel(unsigned level);

    Ref<Bitmap> levelBitmap; // none before `init`
    std::optional<unsigned> drawnLevel;
};

}
