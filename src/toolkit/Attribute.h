#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** The name of an attribute and its value on one line. */
class Attribute final : public Bitmap {
public:
    explicit Attribute(double scale = 1);

    /** Without a name, everything stays as it is. */
    void refresh(const std::string& name, double value);

private:
    const TextFormat format;
    std::string drawnName;
    double drawnValue = 0;
};

}
