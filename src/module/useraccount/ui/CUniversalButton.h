#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

#include <optional>

namespace game {

/** What is left out stays as it is. Of the size, only what is above 0 counts. */
struct UniversalButtonLook {
    std::optional<TextFormat> format = {};
    Ref<DisplayObject> background = {};
    Point size = {};
};

/** A text in the middle of a back that can be exchanged. */
class CUniversalButton final : public Sprite {
public:
    using Look = UniversalButtonLook;

    explicit CUniversalButton(const std::string& text, const Look& look = {});

    /** False for an empty text, which changes nothing. */
    bool Reset(const std::string& text, const Look& look = {});
    void Release() { removeAll(); }

private:
    Ref<TextField> label = make<TextField>();
    Ref<DisplayObject> back;
};

}
