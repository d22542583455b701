/*
 * Paints a plate and a centred label into one picture, and does so again only for a different
 * label or after the picture has been dropped.
 */
#include "Title.h"

#include "app/ConstInfo.h"
#include "services/Drawing.h"

namespace game {

Title::Title()
    : plate(BaseFun::GetObjByClassName("CPublic_title_bk"))
    , W(plate->width() + 46)
    , H(plate->height() + 13)
{
}

void Title::setSize(int width, int height, int newFontSize)
{
    W = width;
    H = height;
    fontSize = newFontSize;
}

void Title::setLabel(const std::string& newLabel)
{
    // The same label returns here even after setSize, so a new size waits for another label or for
    // destory, which clears the picture.
    if (picture && newLabel == label)
        return;
    label = newLabel;
    picture = BaseFun::pictureOf(plate, W, H);
    const auto text = BaseFun::createStrCacheBmd(
        label, { .font = ConstInfo::font_lishu.fontName, .size = double(fontSize), .color = 0xFFFFFF });
    BaseFun::DrawToCanvas(picture, text, half(W - text->width), half(H - text->height));
}

}
