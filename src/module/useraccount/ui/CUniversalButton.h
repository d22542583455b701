#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

#include <optional>

namespace game {

/** A field that is left out keeps the button's current setting, as does a width or height of 0. */
struct UniversalButtonLook {
    std::optional<TextFormat> format = {};
    Ref<DisplayObject> background = {};
    Point size = {};
};

/** A button with a centred text and a replaceable background. */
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
