#pragma once

#include "game.h"

#include "runtime/display/Sprite.h"

namespace game {

class BattlePlayer;

/** The picture of a fighter's name, which stands beside him for a while when he comes in. */
class HeroName final : public Sprite {
public:
    /** Loads the picture; one that fails shows nothing. The owner must last until `Release`. */
    void overWriteParam(BattlePlayer& owner, const std::string& url, Point position);
    void show();
    /** Fades, and releases itself. */
    void hide();
    void Release();

private:
    void onPicture(const Value& loaded);
    void setAlpha(double value) { alpha = value; }

    BattlePlayer* owner = nullptr;
};

}
