/*
 * Builds the page bar and answers which button lies at a point and which page it leads to.
 * ListGrid paints the bar into its page as a picture, so hits are found by calculation: buttonAt
 * takes a point relative to the bar's corner, and pageAfter turns the button into a page number
 * counted from 0.
 */
#include "TurnPage.h"

#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

namespace {

struct PageButton {
    TurnPage::Button key;
    const char* art;
    Rectangle area;
};

// Serves both the layout and the hit test, so the two cannot drift apart.
constexpr PageButton cfg_ButPos[] = {
    { TurnPage::turnFirstPage, "CPublic_but_yellowStart", { 0, 0, 75, 52 } },
    { TurnPage::turnUp, "CPublic_but_yellowPre", { 90, 0, 75, 52 } },
    { TurnPage::turnDown, "CPublic_but_yellowNext", { 310, 0, 75, 52 } },
    { TurnPage::turnEndPage, "CPublic_but_yellowEnd", { 400, 0, 75, 52 } },
};

}

TurnPage::TurnPage()
{
    mouseChildren = false;
    for (const auto& place : cfg_ButPos) {
        const auto art = BaseFun::GetObjByClassName(place.art);
        DisplayUtils::cover(*art, place.area);
        add(art);
    }
    pageText->x = 204;
    pageText->y = 10;
    add(pageText);
}

void TurnPage::refreshCurPage(int curPage, int maxPage)
{
    // A maxPage of -1 keeps the former number of pages.
    if (maxPage != -1)
        pages = maxPage;
    pageText->picture
        = BaseFun::createStrCacheBmd(std::to_string(curPage + 1) + "/" + std::to_string(pages), mainFormat(28));
}

std::optional<TurnPage::Button> TurnPage::buttonAt(Point point)
{
    for (const auto& place : cfg_ButPos)
        if (UIMakerFunction::IsMouseInArea(point, place.area))
            return place.key;
    return {};
}

std::optional<int> TurnPage::pageAfter(Button button, int curPage, int maxPage)
{
    if (button == turnFirstPage)
        return 0;
    // Gives -1 when there are no pages; ListGrid asks only if there are at least two.
    if (button == turnEndPage)
        return maxPage - 1;
    const int page = curPage + (button == turnUp ? -1 : 1);
    return page >= 0 && page < maxPage ? std::optional(page) : std::nullopt;
}

}
