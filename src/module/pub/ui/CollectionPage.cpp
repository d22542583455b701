/*
 * Lays out a page with a grid window, a share band and a strip along the bottom of the stage. The
 * caller fills the public `grid` and uses `action`; select() and describe() then show which cell
 * is chosen and what it is.
 */
#include "CollectionPage.h"

#include "app/LanguageInfo.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr Rectangle shareBox { 124, 20, 204, 44 };
constexpr double stripHeight = 130, stripMargin = 35, roomForAction = 150;

}

CollectionPage::CollectionPage(
    const std::string& title, const Rectangle& gridWindow, const std::string& actionLabel, const Handler<>& onBack)
    : frame(make<ScreenFrame>(title, onBack))
    , grid(make<ScrollCanvas>(gridWindow))
{
    const auto stage = ConstInfo::getInstance().gameSize();
    const double stripTop = stage.y - stripHeight;
    frame->paintArt("CPublic_bk_black", { 0, 85, stage.x, stripTop - 85 });
    frame->paintArt("CPublic_bk_xinxi", { 0, stripTop, stage.x, stripHeight });
    frame->paintArt("C_CountDownBack", shareBox);
    add(frame);
    share = make<ValueBand>(shareBox, mainFormat(23));
    add(share);
    selection = ornament("CPublic_bk_select", { 0, 0, square, square });
    selection->visible = false;
    // As a child of the scrolled page, the frame moves with the cells, so select() takes positions
    // within the page.
    grid->page->add(selection);
    add(grid);
    strip = make<ScrollCanvas>(Rectangle { 0, stripTop + 14, stage.x - 20, stripHeight - 28 });
    add(strip);
    action->setLabel(actionLabel);
    action->visible = false;
    // The label has to be set before this, as the button's width decides its place.
    add(placed(action, { stage.x - 45 - action->width(), stripTop + half(stripHeight - action->height()) }));
}

void CollectionPage::showShare(const std::string& percent)
{
    share->setText(LanguageInfo::text("collectgen_yiShouJi") + "：" + percent + "％");
}

void CollectionPage::select(const std::optional<Rectangle>& cell)
{
    selection->visible = cell.has_value();
    if (cell)
        placed(selection, { cell->x, cell->y });
}

void CollectionPage::describe(const std::string& markup, const char* mark)
{
    // Leaves 150 at the right for the mark or the button. A stage 960 wide gives the text 960 - 70
    // - 150 = 740.
    const double width = ConstInfo::getInstance().gameSize().x - 2 * stripMargin - roomForAction;
    const auto text = BaseFun::createStrCacheBmd(markup, mainFormat(24), {}, width);
    auto& page = strip->reset({ 0, 1.0 * text->height });
    page.paintPicture(text, { stripMargin, 0 });
    if (mark)
        page.paintText(
            LanguageInfo::text(mark), mainFormat(40, 0xFFFF00), { stripMargin + width, 20, roomForAction, 60 });
    // Each description hides the button again, so a caller who wants it must show it after this
    // call.
    action->visible = false;
}

}
