/*
 * Cuts a strip into equal pictures at construction, then puts one of them into a bitmap on each
 * frame, moving on after fpsNum frames. The frame handler reads bmdArr, so release takes it off
 * before emptying the array.
 */
#include "CutPicture.h"

#include "runtime/core/App.h"
#include "runtime/display/Picture.h"

namespace game {

CutPicture::CutPicture(const Ref<Picture>& strip, int bmdNum, int fpsNum)
    : fpsNum(fpsNum)
{
    cutBitmap(*strip, std::max(bmdNum, 1));
    add(backBm);
    app().onFrame.add(handler(this, &CutPicture::loop));
}

void CutPicture::cutBitmap(Picture& strip, int bmdNum)
{
    const double pieceW = double(strip.width) / bmdNum, pieceH = strip.height;
    for (int i = 0; i < bmdNum; ++i) {
        bmdArr.push_back(make<Picture>(pieceW, pieceH));
        bmdArr.back()->copyPixels(strip, { i * pieceW, 0, pieceW, pieceH }, {});
    }
    strip.free();
}

void CutPicture::loop()
{
    // With an fpsNum of 3, the picture changes on every third frame, and the last is followed by
    // the first.
    if (++changeNum == fpsNum) {
        changeNum = 0;
        currentFps = (currentFps + 1) % bmdArr.size();
    }
    backBm->picture = bmdArr[currentFps];
}

void CutPicture::release()
{
    app().onFrame.remove(handler(this, &CutPicture::loop));
    backBm->picture = nullptr;
    backBm->removeFromParent();
    bmdArr.clear();
}

}
