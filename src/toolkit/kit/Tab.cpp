/*
 * Lines up buttons and keeps one of them selected. A redraw matches the children to the labels, if
 * there are any, then gives each item its settings, redraws it and places it. A click passes
 * through onItem to setSelectedIndex, which moves the selection, dispatches the event and then
 * calls the handler. Derived classes replace single steps of this.
 */
#include "Tab.h"

#include "runtime/core/PropertyTable.h"

namespace game::kit {

namespace {

std::string nameOf(int index) { return "item" + std::to_string(index); }

template <class Type> void setIfGiven(Setting<Type>& setting, const Setting<Type>& given)
{
    // The type's default means "not given", so false or 0 can't override what an item has.
    if (*given != Type())
        setting = *given;
}

}

const PropertyTable& Tab::properties() const
{
    static const PropertyTable table(Component::properties(),
        { { "labels", &Tab::labels }, { "skin", &Tab::skin }, { "labelColors", &Tab::labelColors },
            { "labelStroke", &Tab::labelStroke }, { "labelSize", &Tab::labelSize }, { "labelBold", &Tab::labelBold },
            { "labelMargin", &Tab::labelMargin }, { "itemWidth", &Tab::itemWidth }, { "itemHeight", &Tab::itemHeight },
            { "direction", &Tab::direction }, { "gap", &Tab::gap },
            { "selectedIndex", &Tab::selectedIndex, &Tab::setSelectedIndex } });
    return table;
}

Ref<Button> Tab::item(int index) const { return Ref<Button>(dynamic_cast<Button*>(child(nameOf(index)).get())); }

void Tab::setSelectedIndex(int index)
{
    if (index == selected)
        return;
    select(index);
    selectHandler(selected, item(selected));
}

void Tab::select(int index)
{
    if (const auto former = item(selected))
        former->setSelected(false);
    // Set before the event, so that listeners read the new index. It is kept even without such an
    // item; a button added later is marked by the next redraw.
    selected = index;
    if (const auto next = item(selected))
        next->setSelected(true);
    dispatchEvent(Event(SELECT));
}

void Tab::redraw()
{
    if (!labels->empty())
        makeItems();
    double next = 0;
    // Ends at the first missing name, so the items must be numbered without gaps.
    for (int index = 0; const auto button = item(index); ++index) {
        initItem(index, *button);
        // Must come before placing, which reads the width or height that this redraw may change.
        button->redrawNow();
        placeItem(index, *button, next);
    }
}

void Tab::makeItems()
{
    const auto names = commaList(labels);
    const int count = static_cast<int>(names.size());
    for (int index = 0; index < count; ++index) {
        auto button = item(index);
        if (!button) {
            button = makeItem();
            button->name = nameOf(index);
            add(button);
        }
        button->label = names[index].toText();
    }
    // After a change from four labels to two, this removes item2 and item3.
    for (int index = count; const auto surplus = item(index); ++index)
        surplus->removeFromParent();
}

void Tab::initItem(int index, Button& item)
{
    // Changes nothing on an item that is already in this state, so a redraw keeps the look of a
    // multi-state button.
    item.setSelected(index == selected);
    item.clickHandler = handler(this, &Tab::onItem, index);
    setIfGiven(item.skin, skin);
    setIfGiven(item.labelColors, labelColors);
    setIfGiven(item.labelStroke, labelStroke);
    setIfGiven(item.labelSize, labelSize);
    setIfGiven(item.labelBold, labelBold);
    setIfGiven(item.labelMargin, labelMargin);
    if (itemWidth > 0)
        item.setWidth(itemWidth);
    if (itemHeight > 0)
        item.setHeight(itemHeight);
}

void Tab::placeItem(int, Button& item, double& next)
{
    const bool isVertical = *direction == "vertical";
    item.x = isVertical ? 0 : next;
    item.y = isVertical ? next : 0;
    // Items 80 wide with a gap of 5 stand at 0, 85 and 170.
    next += (isVertical ? item.height() : item.width()) + gap;
}

}
