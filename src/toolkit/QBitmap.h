#pragma once

#include "runtime/display/Bitmap.h"

#include "game.h"

namespace game {

/** A bitmap with extra fields for its owner's use. */
class QBitmap : public Bitmap {
public:
    using Bitmap::Bitmap;

    std::string expKey1;
    std::string expKey2;
    std::string expKey3;
};

}
