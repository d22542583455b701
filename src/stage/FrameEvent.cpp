/*
 * Keeps a list of slots with functions to call in each frame. The first registration hooks pass
 * into the application's frame signal, and pass then walks the slots by index. Functions may
 * register or unregister others, or themselves, during that walk.
 */
#include "FrameEvent.h"

#include <algorithm>

namespace game {

void FrameEvent::RegistFrameFun(const Handler<>& fun)
{
    auto& list = getFrameEvent();
    app().onFrame.add(handler(&list, &FrameEvent::pass));
    if (!fun || list.find(fun))
        return;
    const auto isFree = [](const Unit& unit) { return !unit || !*unit; };
    const auto slot = std::find_if(list.units.begin(), list.units.end(), isFree);
    auto unit = std::make_shared<const Handler<>>(fun);
    if (slot == list.units.end())
        list.units.push_back(std::move(unit));
    else
        *slot = std::move(unit);
}

void FrameEvent::DeleteFrameFun(const Handler<>& fun)
{
    // The slot is emptied rather than erased, so no other function changes its index during a
    // running pass.
    if (auto* unit = getFrameEvent().find(fun))
        *unit = nullptr;
}

FrameEvent::Unit* FrameEvent::find(const Handler<>& fun)
{
    const auto found = std::find_if(units.begin(), units.end(), [&](const Unit& unit) { return unit && *unit == fun; });
    return found == units.end() ? nullptr : &*found;
}

void FrameEvent::pass()
{
    // An index survives a push_back that reallocates the list, and a function appended during the
    // pass still runs in this frame. The local copy of the pointer keeps a function alive while it
    // unregisters itself.
    for (std::size_t slot = 0; slot < units.size(); ++slot)
        if (const auto unit = units[slot])
            (*unit)();
}

}
