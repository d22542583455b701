#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** A tip of one line on a stretched back. Other bitmaps may show its picture. */
class tipBitmapData final : public Bitmap {
public:
    tipBitmapData(const Ref<DisplayObject>& back, const TextFormat& format, int width, int height,
        bool transparent = true, std::uint32_t fill = 0xFFFFFFFF);

    void showMsg(const std::string& text);

private:
    const Ref<DisplayObject> back; // may be none
    const TextFormat format;
    const std::uint32_t fill;
};

}
