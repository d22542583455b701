#pragma once

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"

#include <optional>

namespace game {

/** The look of a row's button, and the type that a tap on it posts. */
struct RowButton {
    std::string type;
    std::string label;
    Filters filters = {}; // for a blue button's background
    std::uint32_t color = 0xFFFFFF; // for a selector's text
};

/**
 * A blue button, an upgrade icon or a selector, depending on `eventType`. A tap posts `eventType` as a notice of the
 * module.
 */
class MultiButtonItem final : public BasePatterns {
public:
    /** The tap area is `clickArea` high, and extends `clickArea_W` beyond the right edge. */
    MultiButtonItem(const char* eventType, double clickArea, double clickArea_W = 0);

    /** An empty config hides the button. */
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
