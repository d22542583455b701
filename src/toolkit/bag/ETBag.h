#pragma once

#include "StructPropData.h"

#include "runtime/display/Geometry.h"

namespace game {

/** The notices of the module "bag". */
namespace ETBag {
constexpr auto SelectProp = "selectprop"; // a SelectedProp, when the player taps one in any grid
}

class SelectedProp final : public Object {
public:
    SelectedProp(const Ref<StructPropData>& data, Point point)
        : data(data)
        , point(point)
    {
    }

    const Ref<StructPropData> data; // the cell's own: it changes with what the cell shows
    const Point point; // the cell's corner on the stage
};

}
