#pragma once

#include "Releasable.h"

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** Shows the pictures of a strip one after the other, again and again. */
class CutPicture final : public Sprite, public Releasable {
public:
    /** The pictures lie side by side, and each shows for so many frames. The strip is freed. */
    CutPicture(const Ref<Picture>& strip, int bmdNum, int fpsNum);

    void release() override;

private:
    void cutBitmap(Picture& strip, int bmdNum);
    void loop();

    std::vector<Ref<Picture>> bmdArr;
    const int fpsNum;
    int changeNum = 0; // frames since the last change
    std::size_t currentFps = 0; // the picture that shows
    Ref<Bitmap> backBm = make<Bitmap>();
};

}
