/*
 * Adds forbidden indexes, lists of places and widths, and repeated selection to a row of tabs. The
 * items are multi-state buttons, so a click on the selected one first swaps its look in Button and
 * then arrives here, where the handler is called although the index is the same.
 */
#include "KivRankTab.h"

#include "runtime/core/PropertyTable.h"

namespace game {

const PropertyTable& KivRankTab::properties() const
{
    static const PropertyTable table(Tab::properties(),
        { { "tabsPositionX", &KivRankTab::tabsPositionX }, { "tabsWidths", &KivRankTab::tabsWidths },
            { "defaultSelectedIndex", &KivRankTab::defaultSelectedIndex },
            { "forbitSelected", &KivRankTab::forbidden, &KivRankTab::setForbidden } });
    return table;
}

std::string KivRankTab::forbidden() const
{
    std::string text;
    // Writes the form that the setter reads: 0 and 1 become "0,1".
    for (const int index : forbitSelected)
        text += (text.empty() ? "" : ",") + std::to_string(index);
    return text;
}

void KivRankTab::setForbidden(const std::string& indexes)
{
    forbitSelected.clear();
    for (const auto& index : kit::commaList(indexes).items())
        forbitSelected.push_back(index.toInt());
}

void KivRankTab::setSelectedIndex(int index)
{
    if (index != selected) {
        // A forbidden index calls no handler and leaves an existing selection alone.
        if (std::find(forbitSelected.begin(), forbitSelected.end(), index) != forbitSelected.end()) {
            if (selected < 0)
                selected = defaultSelectedIndex;
            return;
        }
        select(index);
    }
    selectHandler(selected, item(selected));
}

void KivRankTab::initItem(int index, kit::Button& item)
{
    Tab::initItem(index, item);
    item.isMultiState = true;
    // A tab without a width in the list keeps that of its skin, however long its label is.
    item.autoSize = false;
    if (const auto width = kit::commaList(tabsWidths)[index]; !width.isAbsent())
        item.setWidth(width.toNumber());
}

void KivRankTab::placeItem(int index, kit::Button& item, double& next)
{
    const auto place = kit::commaList(tabsPositionX)[index];
    // A column ignores the listed places and stacks its items as Tab does.
    if (place.isAbsent() || *direction == "vertical") {
        Tab::placeItem(index, item, next);
        return;
    }
    item.x = place.toInt();
    item.y = 0;
}

}
