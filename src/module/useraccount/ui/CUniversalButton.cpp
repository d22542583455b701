/*
 * Keeps a label centred over an optional background. The constructor and later changes both go
 * through `Reset`, which replaces only what the look provides and then centres the label again.
 */
#include "CUniversalButton.h"

#include "toolkit/DisplayUtils.h"

namespace game {

CUniversalButton::CUniversalButton(const std::string& text, const Look& look)
{
    mouseChildren = false;
    useHandCursor = true;
    label->mouseEnabled = false;
    add(label);
    Reset(text, look);
}

bool CUniversalButton::Reset(const std::string& text, const Look& look)
{
    if (text.empty())
        return false;
    if (look.format)
        label->format = *look.format;
    if (look.background) {
        if (back)
            back->removeFromParent();
        back = look.background;
        // Index 0 puts the background behind the label.
        addAt(back, 0);
    }
    if (back && look.size.x > 0)
        back->setWidth(look.size.x);
    if (back && look.size.y > 0)
        back->setHeight(look.size.y);
    // Text and fit come before centring, which needs the label's final size.
    label->htmlText = text;
    DisplayUtils::fit(*label, 5, 4);
    label->x = back ? half(back->width()) - half(label->width()) : 0;
    label->y = back ? half(back->height()) - half(label->height()) : 0;
    return true;
}

}
