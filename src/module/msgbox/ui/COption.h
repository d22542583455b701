#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

namespace game {

/** A radio button with its text, below a message. */
class COption final : public Sprite {
public:
    COption(const Ref<Picture>& selected, const Ref<Picture>& unselected, const Handler<const std::string&>& onLink);

    /** Sets the text, and deselects the option. */
    void Reset(const std::string& htmlText);
    void setState(bool selected);
    bool state() const { return isSelected; }

private:
    void draw();

    Ref<Picture> selectedMark;
    Ref<Picture> unselectedMark;
    Ref<Bitmap> mark = make<Bitmap>();
    Ref<TextField> label = make<TextField>();
    bool isSelected = false;
};

}
