#pragma once

#include "game.h"

#include "runtime/text/TextField.h"

namespace game {

/** A text that is placed, sized and filled in one call, and takes no taps. */
class TextDisplay final : public TextField {
public:
    void overWriteParam(Point position, Point size, const TextFormat& textFormat, const std::string& text = "")
    {
        x = position.x;
        y = position.y;
        setWidth(size.x);
        setHeight(size.y);
        setFormat(textFormat);
        mouseEnabled = false;
        visible = true;
        alpha = 1;
        setText(text);
    }

    void setFormat(const TextFormat& textFormat) { format = textFormat; }

    void Release()
    {
        removeFromParent();
        filters = {};
    }
};

}
