#pragma once

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"

#include <optional>

namespace game {

/** What a button of a row shows, and the type that a tap on it posts. */
struct RowButton {
    std::string type;
    std::string label;
    Filters filters = {}; // of a blue button's back
    std::uint32_t color = 0xFFFFFF; // of a selector's text
};

/** A blue button, the mark for upgrades or a selector, by its kind. A tap posts the kind as a notice of the module. */
class MultiButtonItem final : public BasePatterns {
public:
    /** It takes taps in a band of that height, and so much further to the right. */
    MultiButtonItem(const char* eventType, double clickArea, double clickArea_W = 0);

    /** Nothing hides it. */
    void setConfig(const std::optional<RowButton>& config);

private:
    Ref<DisplayObject> makeFace(const RowButton& config) const;
    void post();

    const std::string eventType;
    const double clickArea;
    const double clickArea_W;
    const Ref<Bitmap> eventBm = make<Bitmap>(make<Picture>(1, 1));
    Ref<DisplayObject> face;
    RowButton shown;
};

}
