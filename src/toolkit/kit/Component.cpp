/*
 * Gathers changes to a control into one redraw: the first change queues it, and further ones find
 * the flag set and add nothing.
 */
#include "Component.h"

#include "runtime/core/App.h"
#include "services/Split.h"

namespace game::kit {

void Component::setWidth(double width)
{
    if (std::exchange(size.x, width) != width)
        redrawLater();
}

void Component::setHeight(double height)
{
    if (std::exchange(size.y, height) != height)
        redrawLater();
}

void Component::redrawLater()
{
    if (!std::exchange(isPending, true))
        app().callLater(handler(this, &Component::redrawNow));
}

void Component::redrawNow()
{
    // Cleared before drawing, so that a change made during the redraw can queue another one.
    if (std::exchange(isPending, false))
        redraw();
}

Value commaList(const std::string& text)
{
    const auto entries = list();
    if (!text.empty())
        for (const auto& entry : BaseFun::split(text, ','))
            entries.push(entry);
    return entries;
}

}
