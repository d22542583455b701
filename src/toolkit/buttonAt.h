#pragma once

#include "toolkit/button.h"
#include "toolkit/placed.h"

namespace game {

/** A standard button with its label, its place and what a tap on it does. */
inline Ref<button> buttonAt(const std::string& label, Point at, const Handler<TouchEvent&>& onTap)
{
    const auto made = placed(make<button>(), at);
    made->setLabel(label);
    made->onTap.add(onTap);
    return made;
}

}
