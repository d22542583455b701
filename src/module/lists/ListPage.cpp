/*
 * Puts a grid, a header and a back button on a full-screen cover, and passes taps from one
 * PressTracker to them in turn.
 */
#include "ListPage.h"

#include "app/ConstInfo.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"

namespace game {

ListPage::ListPage(const ListGrid::Setup& setup, const std::vector<HeaderRender::Title>& titles)
    : grid(make<ListGrid>(setup))
    , header(make<headerContain>(titles, Point { ConstInfo::getInstance().gameSize().x, 1.0 * setup.sizes.titleH }))
    , closeBut(returnButton())
    , presses(make<PressTracker>(*this, handler(this, &ListPage::onTapAt)))
{
    add(stageCover(opaqueBackground()));
    add(grid);
    add(header);
    add(closeBut);
}

void ListPage::onTapAt(Point point)
{
    // Keeps the page alive until the end of this call, as onClose may drop the last reference to
    // it.
    const Ref<ListPage> whileClosing(this);
    // The header is asked before the grid, because it can overlap the first row.
    if (hitsReturnButton(*closeBut, point))
        onClose();
    else if (const auto slot = header->tap(point) ? std::nullopt : grid->tap(point))
        onRow(*slot);
}

}
