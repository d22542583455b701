#pragma once

#include "game.h"

#include "runtime/display/Sprite.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** A button of a duel: a piece of art with lines of text on it. Callers add their own tap handlers. */
class TextButton final : public Sprite {
public:
    struct Line {
        std::string Info;
        TextFormat textFormat;
        Point pos; // of its upper left corner
    };

    static Line createParam(const std::string& text, const TextFormat& format, Point position)
    {
        return { text, format, position };
    }

    /** Rebuilds the button, visible and enabled. */
    void overWriteParam(const std::string& clipName, const std::vector<Line>& textLines);
    /** A disabled button is grey and takes no taps. */
    void setMouseEnabled(bool enabled = true);
    void Release() { removeAll(); }
};

}
