/*
 * Keeps a row of tappable buttons lined up by their visible members and reports a tap by the
 * button's name. Adding a button or choosing which ones show places the row anew.
 */
#include "ButtonRow.h"

namespace game {

ButtonRow::ButtonRow(TextAlign align, double gap)
    : align(align)
    , gap(gap)
{
}

Ref<button> ButtonRow::addButton(const std::string& name, const std::string& label, const Filters& tint)
{
    const auto added = make<button>();
    added->name = name;
    added->setLabel(label);
    added->setBackFilters(tint);
    added->onTap.add(handler(this, &ButtonRow::choose, name));
    add(added);
    lineUp();
    return added;
}

void ButtonRow::show(const std::vector<std::string>& names)
{
    for (const auto& member : children())
        member->visible = std::ranges::find(names, member->name) != names.end();
    lineUp();
}

void ButtonRow::lineUp()
{
    // Starting one gap below zero leaves gaps only between buttons: widths 40 and 60 with gap 15
    // give -15 + 55 + 75 = 115.
    double length = -gap;
    for (const auto& member : children())
        if (member->visible)
            length += member->width() + gap;

    double next = align == TextAlign::left ? 0 : align == TextAlign::center ? -half(length) : -length;
    for (const auto& member : children())
        if (member->visible) {
            member->x = next;
            next += member->width() + gap;
        }
}

}
