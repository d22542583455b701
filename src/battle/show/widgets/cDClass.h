#pragma once

#include "game.h"

#include "runtime/display/Clip.h"

namespace game {

class BattlePlayer;

/** The dial over a fighter that tells how near his next turn is. It shines when the turn has come. */
class cDClass final : public Sprite {
public:
    /** It begins hidden. The owner must last until `Release`. */
    void overWriteParam(BattlePlayer& owner, Sprite& layer, Point position);
    void setCount(int percent = 0);
    // The shine shows without the dial too.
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
