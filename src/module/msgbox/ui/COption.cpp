/*
 * Lays out a selectable text with a mark to its left. Reset() and setState() both end in draw(),
 * which swaps the mark's picture and the text's colour.
 */
#include "COption.h"

#include "runtime/display/Picture.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

constexpr double gap = 10;

}

COption::COption(
    const Ref<Picture>& selected, const Ref<Picture>& unselected, const Handler<const std::string&>& onLink)
    : selectedMark(selected)
    , unselectedMark(unselected)
{
    useHandCursor = true;
    label->x = unselected->width + gap;
    label->onLink.add(onLink);
    add(mark);
    add(label);
}

void COption::Reset(const std::string& htmlText)
{
    label->htmlText = htmlText;
    setState(false);
}

void COption::setState(bool selected)
{
    isSelected = selected;
    draw();
}

void COption::draw()
{
    label->format = mainFormat(30, isSelected ? 0xFFFF00 : 0xFFFFFF);
    DisplayUtils::fit(*label, 5, 3);

    mark->picture = isSelected ? selectedMark : unselectedMark;
    const double width = mark->picture->width, height = mark->picture->height;
    // Centres either mark on the place of the unselected one: with widths 60 and 40, the selected
    // mark starts at x -10.
    mark->x = label->x - unselectedMark->width - gap - (width - unselectedMark->width) / 2;
    mark->y = (label->height() - height) / 2;
}

}
