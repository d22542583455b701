/*
 * Shows a list of offers as a row of cards, all painted on one canvas with a tap area for each. A
 * tap only moves the marker and stores the index; the button then sends `DUIHUAN`, and the
 * listener reads `selectedIndex` to learn which offer is meant. Cards are painted at once and
 * again when their picture arrives.
 */
#include "Content.h"

#include "app/LanguageInfo.h"
#include "runtime/display/GlowFilter.h"
#include "toolkit/IOSScrollArea.h"
#include "toolkit/MainFont.h"
#include "toolkit/button.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

constexpr Point cardSize { 148, 188 };
constexpr int cardPitch = 180, rowTop = 40;
// Five cards take 4 * 180 + 148 = 868 pixels, which just fits the 870 of the points page. From the
// sixth card on, the row has to scroll.
constexpr std::size_t cardsInView = 5;

Rectangle cardArea(int index) { return { double(index * cardPitch), 0, cardSize.x, cardSize.y }; }

}

Content::Content(double width, const Value& dataProvider)
    : dataArr(dataProvider)
{
    // Without offers there is no button either, so `DUIHUAN` can't be sent with an index that has
    // no item.
    if (dataArr.size())
        initUI(width);
}

void Content::initUI(double width)
{
    const int count = static_cast<int>(dataArr.size());
    row = placed(make<TapCanvas>(Point { cardArea(count - 1).x + cardSize.x, cardSize.y }), { 0, rowTop });
    row->mouseChildren = false;
    for (int i = 0; i < count; ++i) {
        setPic(i);
        row->addArea(cardArea(i), handler(this, &Content::itemSelected, i));
    }
    marker = ornament("CMapres_lvup", { 0, 108, 44, 44 });
    marker->name = "lvup";
    row->add(marker);
    // Must follow the creation of the marker, which it moves.
    itemSelected(0);
    if (dataArr.size() > cardsInView)
        addScrollArea(width);
    add(row);

    const auto btn = make<button>();
    btn->name = "btn";
    btn->setLabel(LanguageInfo::text("drawLottery_duihuan"));
    btn->onTap.add(handler(this, &Content::onClickBtn));
    add(placed(btn, { double(half(width - btn->width())), rowTop + cardSize.y + 22 }));
}

/** The row starts slightly scrolled, to show that it can be dragged. */
void Content::addScrollArea(double width)
{
    const auto area = make<IOSScrollArea>();
    add(area);
    area->setUp(IOSScrollArea::HORIZONTAL, row, { width, rowTop + cardSize.y + 10 }, { row->width(), cardSize.y + 10 });
    area->setItemScrolX(-75);
    area->setScrollRect();
}

void Content::setPic(int index)
{
    const auto item = dataArr[index];
    // A missing name or cost is replaced by the field's own name, so the gap shows as "name" or
    // "cost".
    for (const auto* field : { "name", "cost" })
        item.set(field, item[field].otherwise(field));
    drawCard(index, nullptr);

    const auto onArrival = handler(this, &Content::drawCard, index);
    // A general's head takes precedence over a prop's picture. With neither id, the card stays
    // without a picture.
    if (const int head = item["headPic"].toInt())
        loads->load(bigHeadPath(head), onArrival);
    else if (const int tool = item["toolPic"].toInt())
        loads->load(propPath(tool), onArrival);
}

void Content::drawCard(int index, const Ref<Picture>& picture)
{
    const auto item = dataArr[index];
    const auto card = cardArea(index);
    // Clears the card first, because the second painting would otherwise lie on top of the first
    // one's texts.
    row->picture()->fill(card, 0);
    row->paintArt("CPublic_head_bk", card);
    row->paintPicture(picture, { card.x + 10, 24, 128, 128 });
    const auto cost = BaseFun::createStrCacheBmd(
        item["cost"].toText(), mainFormat(22, 0xFFE060), { make<GlowFilter>(0x000000, 4, 10) });
    row->paintPicture(cost, { card.x + 10, 22 });
    // The remaining number is painted for props only.
    if (item["rest"] && !isSet(item["headPic"]))
        row->paintText(item["rest"].toText(), mainFormat(22), { card.x + 10, 120 });
    row->paintText(item["name"].toText(), mainFormat(24), { card.x, 150, card.width, 30 });
}

void Content::itemSelected(int index)
{
    selected = index;
    // The marker sits 96 pixels into the card: for index 2 at 360 + 96 = 456.
    marker->x = cardArea(index).x + 96;
}

}
