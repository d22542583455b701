/*
 * Draws a row of column titles and keeps a sort direction for each of them. The owner passes taps
 * to tap(), which finds the title under the point and either reports its button or calls choose().
 * That reverses the title's direction, moves the arrow to it and then tells the owner by
 * callBackSelectTitle. The arrow is drawn from curSortDesc, so a direction has to be stored before
 * the title is marked.
 */
#include "headerContain.h"

#include "runtime/display/GlowFilter.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

/** Dark letters with a light glow. */
Ref<TextField> CDsp_Spr_headerText(const std::string& title)
{
    const auto txt = make<TextField>();
    txt->format = mainFormat(30, 0x311A15);
    txt->filters = { make<GlowFilter>(0xFFFFFF, 10, 1) };
    txt->htmlText = title;
    return txt;
}

}

HeaderRender::HeaderRender(const Title& title, Point size)
    : data(title)
    , size(size)
    , arrow(BaseFun::GetObjByClassName("CPublic_arrow"))
{
    mouseChildren = false;
    useHandCursor = true;
    const auto text = CDsp_Spr_headerText(title.textField);
    if (!title.helpBut.empty()) {
        button = BaseFun::GetObjByClassName(title.helpBut);
        button->scaleX = button->scaleY = title.buttonRatio;
        button->x = size.x - button->width();
        button->y = half(size.y - button->height());
        add(button);
    }
    // Centres the text in the space left of the button: a title 200 wide with a button of 40 and a
    // text of 100 puts it at 30.
    text->x = title.labelOffX.value_or(half((button ? button->x : size.x) - text->width()));
    text->y = 12;
    add(text);
    arrow->x = text->x + half(text->width() - arrow->width());
    arrow->visible = false;
    add(arrow);
}

void HeaderRender::setSelectMark(bool isSelectMark)
{
    arrow->visible = isSelectMark;
    arrow->scaleY = curSortDesc ? -1 : 1;
    // A negative scale flips the arrow upwards about its y, so that one starts lower.
    arrow->y = curSortDesc ? 15 : 3;
}

headerContain::headerContain(const std::vector<HeaderRender::Title>& titles, Point size)
{
    const auto headerBack = BaseFun::GetObjByClassName("CDsp_Spr_headerBack");
    DisplayUtils::cover(*headerBack, { 0, 0, size.x, size.y });
    add(headerBack);
    const auto cutLine = BaseFun::pictureOf(BaseFun::GetObjByClassName("CDsp_Spr_headCutLine"));
    double left = 0;
    for (const auto& title : titles) {
        if (!headers.empty()) {
            const auto separator = make<Bitmap>(cutLine);
            separator->x = std::round(left);
            add(separator);
        }
        headers.push_back(make<HeaderRender>(title, Point { size.x * title.widthRatio, size.y }));
        headers.back()->x = std::round(left);
        add(headers.back());
        // The sum stays unrounded so that rounding errors don't add up: three equal columns in
        // 1000 start at 0, 333 and 667.
        left += headers.back()->size.x;
    }
}

bool headerContain::tap(Point point)
{
    if (headers.empty() || point.y < y || point.y >= y + headers.front()->size.y)
        return false;
    int position = 0;
    while (position + 1 < std::ssize(headers) && point.x - x >= titleAt(position + 1).x)
        ++position;
    const auto& title = titleAt(position);
    if (title.button && title.button->visible
        && title.button->outerBounds().contains({ point.x - x - title.x, point.y - y }))
        callBackTitleButton(title.data.labelIndex);
    else
        choose(position);
    return true;
}

// A title that rests ascending turns descending at its first tap and ascending at the second. The
// title left behind returns to its resting direction, which must happen before `selected` is
// overwritten.
void headerContain::choose(int position)
{
    if (position != selected)
        titleAt(selected).curSortDesc = titleAt(selected).data.restsDescending;
    auto& title = titleAt(position);
    title.curSortDesc = !title.curSortDesc;
    setSelectStatusByColumnIndex(position);
    callBackSelectTitle(position, title.data.labelIndex);
}

void headerContain::setSelectStatusByColumnIndex(int position)
{
    for (int place = 0; place < std::ssize(headers); ++place)
        titleAt(place).setSelectMark(place == position);
    // For -1 no arrow shows, yet `selected` becomes 0 so that choose() can still index with it.
    selected = std::max(position, 0);
}

void headerContain::showSort(int position, bool descending)
{
    for (int place = 0; place < std::ssize(headers); ++place)
        setSelectSortStatusByColumnIndex(place, place == position ? descending : titleAt(place).data.restsDescending);
    setSelectStatusByColumnIndex(position);
}

}
