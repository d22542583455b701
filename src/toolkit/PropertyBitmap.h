#pragma once

#include "QBitmap.h"
#include "Releasable.h"

#include "services/Drawing.h"

namespace game {

/** A name in a box at the left, and its value in a box at the right. */
class PropertyBitmap final : public QBitmap, public Releasable {
public:
    using QBitmap::QBitmap;

    // Set these before `pBitmapData`.
    double W = 0;
    double H = 0;
    double pW = 0; // of the name's box
    double pVW = 0; // of the value's box
    int alignx = 0; // of the value: 0 is the middle, 1 the right, anything else the left

    /** Draws the two boxes. The value's font size is fixed by the first call. */
    void pBitmapData(bool transparent = true, std::uint32_t fill = 0, int valueSize = 25);

    const std::string& propertyName() const { return shownName; }
    void setPropertyName(const std::string& text);
    /** Replaces the previous value. */
    void setPropertyValue(const std::string& value);

    void release() override;

private:
    void drawBox(const std::string& className, double x, double width) const;

    std::string shownName;
    int valueSize = 0;
    std::optional<BaseFun::Painted> drawnValue;
};

}
