#pragma once

#include "Tints.h"
#include "button.h"

namespace game {

/** The green button that answers a dialog. */
inline Ref<button> sureButton(const std::string& label)
{
    const auto sure = make<button>();
    sure->setLabel(label);
    sure->setBackFilters(tint::green());
    return sure;
}

}
