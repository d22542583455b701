#pragma once

#include "button.h"

#include "services/CreateFilters.h"

namespace game {

/** The green button that answers a dialog. */
inline Ref<button> sureButton(const std::string& label)
{
    const auto sure = make<button>();
    sure->setLabel(label);
    sure->setBackFilters({ CreateFilters::CreateColorMatrixFilter(100, 0, 40, 0) });
    return sure;
}

}
