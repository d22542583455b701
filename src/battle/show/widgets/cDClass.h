#pragma once

#include "game.h"

#include "runtime/display/Clip.h"

namespace game {

class BattlePlayer;

/** The countdown dial above a fighter, which shows how near his next turn is. It flashes when the turn comes. */
class cDClass final : public Sprite {
public:
    /** The dial starts hidden. The owner must stay alive until `Release`. */
    void overWriteParam(BattlePlayer& owner, Sprite& layer, Point position);
    void setCount(int percent = 0);
    // These two affect only the dial, not the flash.
    void show() { marker->visible = true; }
    void hide() { marker->visible = false; }
    void shine();
    void Release();

private:
    Ref<Clip> addClip(const std::string& className);
    void removeShine();

    BattlePlayer* owner = nullptr;
    Ref<Clip> marker;
    Ref<Clip> shineClip;
};

}
