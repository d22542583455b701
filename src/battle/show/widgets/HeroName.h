#pragma once

#include "game.h"

#include "runtime/display/Sprite.h"

namespace game {

class BattlePlayer;

/** The picture of a fighter's name, shown beside him for a while when he enters. */
class HeroName final : public Sprite {
public:
    /** Loads the picture; if that fails, nothing is shown. The owner must stay alive until `Release`. */
    void overWriteParam(BattlePlayer& owner, const std::string& url, Point position);
    void show();
    /** Fades out, then releases itself. */
    void hide();
    void Release();

private:
    void onPicture(const Value& loaded);
    void setAlpha(double value) { alpha = value; }

    BattlePlayer* owner = nullptr;
};

}
