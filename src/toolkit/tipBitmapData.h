#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** A one-line tip on a stretched background. Other bitmaps may show its picture. */
class tipBitmapData final : public Bitmap {
public:
    tipBitmapData(const Ref<DisplayObject>& back, const TextFormat& format, int width, int height,
        bool transparent = true, std::uint32_t fill = 0xFFFFFFFF);

    void showMsg(const std::string& text);

private:
    const Ref<DisplayObject> back; // may be null
    const TextFormat format;
    const std::uint32_t fill;
};

}
