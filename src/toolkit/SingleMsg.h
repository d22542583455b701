#pragma once

#include "Releasable.h"

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** A message of one line on a bar. */
class SingleMsg final : public Sprite, public Releasable {
public:
    /** The bar is as wide as the text and a margin, or else 870 pixels. */
    explicit SingleMsg(bool autoBackSize = false);

    void setMsg(const std::string& text);
    const Ref<Bitmap>& msgbm() const { return _msgBm; }

    void release() override;

private:
    const bool autoBackSize;
    const Ref<DisplayObject> _msg_back;
    const Ref<Bitmap> _msgBm = make<Bitmap>();
};

}
