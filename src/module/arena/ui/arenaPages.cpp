/*
 * Builds the two pages that open over the arena's main page: the scrolling rank list and the view
 * of one lord's team. Both start from arenaPageFrame, which paints the title and the dark panel.
 * The list keeps one row per entry, and a tap replaces that row with a detail line. The team page
 * is filled completely in its constructor from a single entry and is not refreshed later.
 */
#include "arenaPages.h"

#include "app/LanguageInfo.h"
#include "module/arena/constInfo/ArenaNames.h"
#include "module/arena/rules/arenaRules.h"
#include "module/shell/lookUps.h"
#include "runtime/text/Markup.h"
#include "toolkit/IOSScrollArea.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "words/words.h"

namespace game {

namespace {

// Relative to the layout's corner. The dark panel reaches 8 beyond the list at the top and bottom:
// it runs from 86 to 632, the list from 94 to 624.
constexpr double arenaListTop = 94, arenaListHeight = 530;

Ref<ScreenFrame> arenaPageFrame(const char* titleKey, const Handler<>& onBack)
{
    const auto frame = make<ScreenFrame>(LanguageInfo::text(titleKey), onBack);
    const auto offset = ScreenFrame::offset();
    frame->paintArt("CPublic_bk_black", { offset.x, offset.y + arenaListTop - 8, 960, arenaListHeight + 16 });
    return frame;
}

}

ArenaListView::ArenaListView(const std::vector<Value>& entries, const Value& node)
    : dataArr(entries)
    , node(node)
{
    add(arenaPageFrame("arena_arenatitle", handler(this, &ArenaListView::goBack)));
    for (std::size_t index = 0; index < entries.size(); ++index) {
        // Rows and dataArr share their indices, on which RefreshRankLine relies.
        const auto row = arenaRankArr.emplace_back(make<ArenaRank>(entries[index]));
        row->name = std::to_string(index);
        row->y = ArenaRank::rowHeight * index;
        row->onPress.add(handler(this, &ArenaListView::onRowPress));
        row->onRelease.add(handler(this, &ArenaListView::onArenaRankClick, index));
        content->add(row);
    }

    const auto holder = make<Sprite>();
    const auto scrollArea = make<IOSScrollArea>();
    holder->y = ScreenFrame::offset().y + arenaListTop;
    holder->add(scrollArea);
    holder->add(content);
    add(holder);
    const double width = ConstInfo::getInstance().STAGEW;
    // The content is at least as high as the visible area, even if the list is short or empty.
    scrollArea->setUp(IOSScrollArea::VERTICAL, content, { width, arenaListHeight },
        { width, std::max<double>(arenaListHeight, ArenaRank::rowHeight * entries.size()) });
}

void ArenaListView::onArenaRankClick(std::size_t index, TouchEvent& event)
{
    constexpr double slack = 10;
    // Takes the press point and clears it, so that a press counts for one release at most, and a
    // release without a press does nothing.
    const auto start = std::exchange(pressPoint, std::nullopt);
    // Tells a tap from a scroll: a finger that moved by 6 and 8 is exactly 10 away and still opens
    // the line; 8 and 8 is about 11.3 and does not.
    if (start && std::hypot(event.stage.x - start->x, event.stage.y - start->y) <= slack)
        RefreshRankLine(index);
}

void ArenaListView::RefreshRankLine(std::size_t index)
{
    // Hides the tapped row, whose place the detail line takes, and brings back the one hidden
    // before.
    for (const auto& row : arenaRankArr)
        row->visible = row != arenaRankArr[index];
    if (arenaRankDetail)
        arenaRankDetail->removeFromParent();
    arenaRankDetail = make<ArenaRankDetail>(dataArr[index], ArenaRules::standsBelow(dataArr[index], node));
    arenaRankDetail->y = arenaRankArr[index]->y;
    // The line goes into the scrolled content, so it moves along with the rows.
    content->add(arenaRankDetail);
}

ArenaDetailView::ArenaDetailView(const Value& entry)
{
    const auto offset = ScreenFrame::offset();
    const auto frame = arenaPageFrame("arena_title", handler(this, &ArenaDetailView::goBack));
    frame->paintText(LanguageInfo::text("arena_detailuser", { { "@name", nameInMarkup(entry["name"]) } }),
        mainFormat(28, 0xFFEA97), { offset.x + 150, offset.y + 115, 0, 84 });
    add(frame);

    const auto place = [&](const Ref<Sprite>& tile, Point at) {
        tile->x = offset.x + at.x;
        tile->y = offset.y + at.y;
        add(tile);
    };
    const auto head = make<ArenaRankHead>(84);
    head->Refresh(entry["headPic"].otherwise("").toText(), entry["rank"].toInt() + 1);
    head->setDespise(ArenaRules::GetIsDespised(entry));
    place(head, { 46, 115 });
    // The cards stand 180 apart: slot 2 is at x = 46 + 360 = 406.
    for (int slot = 0; slot < ArenaConstInfo::teamSize; ++slot)
        place(cardOf(entry, slot), { 46 + 180.0 * slot, 240 });
}

Ref<CUserhead> ArenaDetailView::cardOf(const Value& entry, int slot)
{
    const auto card = make<CUserhead>(CUserhead::general);
    // The lists conf, gzhanli and ligen belong together: the same slot number means the same
    // general in each.
    const auto key = entry["conf"][slot];
    // An empty slot and a key without a table row both leave row empty. The card then shows the
    // placeholder text for name and power.
    const auto row = key ? generalRow(key) : Value();
    const auto emptyText = LanguageInfo::text("emptyPropertyStr");
    card->setHead(arenaHeadOf(key));
    // The name is escaped because the card's name is given as markup, as with nameInMarkup
    // elsewhere.
    card->setUsername(row ? escaped(generalName(row)) : emptyText);
    card->setZhanli(row ? entry["gzhanli"][slot].toText() : emptyText);
    std::vector<std::string> lieutenants;
    // Without a general the loop runs over an empty list, so the card gets no lieutenants.
    for (const auto& lieutenant : (row ? entry["ligen"][slot] : list()).items())
        lieutenants.push_back(arenaHeadOf(lieutenant));
    card->setLigen(lieutenants);
    return card;
}

}
