#pragma once

#include "Releasable.h"

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** An animated arrow whose tip points to the object's position. */
class ArrowOne final : public Sprite, public Releasable {
public:
    static constexpr int FACE_RIGHT = 0;
    static constexpr int FACE_DOWN = 2;
    static constexpr int FACE_LEFT = 4;
    static constexpr int FACE_UP = 6;

    /** Paints the pictures; the arrow shows with `play`. */
    void init();
    // Any other face changes nothing.
    void play(int face = FACE_LEFT);
    /** Goes on with the picture that is next, or with the given one. */
    void playFromFrame(int face = FACE_LEFT, int startFrame = -1);
    /** The last picture stays. */
    void stop() { frame = -1; }
    void release() override;

private:
    bool turn(int face);
    void onFrame();

    int frame = -1; // the next picture; -1 while it stands still
    int totalSpFrames = 9;
    Ref<Bitmap> arrowBm = make<Bitmap>();
    std::vector<Ref<Picture>> arrowBmdVct;
};

}
