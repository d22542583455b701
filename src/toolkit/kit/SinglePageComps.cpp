/*
 * Shows the page number and the page count between an arrow and its mirror image. The arrows only
 * report clicks; the page changes through setPageIndex.
 */
#include "SinglePageComps.h"

namespace game {

namespace {

constexpr double labelHeight = 50;
constexpr double usualWidth = 100;

}

SinglePageComps::SinglePageComps()
{
    label->align = "center";
    label->setHeight(labelHeight);
    add(label);
    for (const auto& arrow : { left, right })
        add(arrow);
    left->clickHandler = handler(this, &SinglePageComps::onArrow, 0);
    right->clickHandler = handler(this, &SinglePageComps::onArrow, 1);
    right->scaleX = -1;
}

// Clamped here too, because a lower page count leaves `page` as it was: index 4 reads as 1 once
// there are two pages.
int SinglePageComps::pageIndex() const { return std::clamp(page, 0, maxPage() - 1); }

void SinglePageComps::setPageIndex(int index)
{
    if (index == page)
        return;
    page = std::clamp(index, 0, maxPage() - 1);
    redrawLater();
}

void SinglePageComps::setMaxPage(int count)
{
    if (std::exchange(pages, count) != count)
        redrawLater();
}

void SinglePageComps::changeText() { label->text = std::to_string(pageIndex() + 1) + "/" + std::to_string(maxPage()); }

void SinglePageComps::redraw()
{
    const double width = Component::size.x > 0 ? Component::size.x : usualWidth;
    for (const auto& arrow : { left, right }) {
        arrow->skin = *arrowSkin;
        arrow->redrawNow();
    }
    // Mirrored, the arrow extends to the left of its x. With a width of 100 and an arrow of 30 it
    // stands at 130 and covers 100 to 130.
    right->x = width + right->width();
    label->setWidth(width);
    changeText();
    label->redrawNow();
}

}
