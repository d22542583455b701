#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"

namespace game {

class ModulesManager;

/**
 * A step of the beginners' guide, which nothing starts today: points at the player's first city, at the one to take
 * next, and at his money.
 */
class G00OwnCity final : public Sprite {
public:
    static std::string matchModuleName() { return "map"; }

    void init();
    /** Shows, hides and places the hints by what the map has reported. */
    void isMatchGuideConditions(ModulesManager& modules);
    void release();

private:
    void onRelease(TouchEvent& touch);

    Ref<DisplayObject> ownCity, nextCity, money;
};

}
