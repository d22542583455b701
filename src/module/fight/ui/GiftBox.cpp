/*
 * Lets the player strike out reward cards for a price, then draw one of the rest or take all that
 * are offered. allDataCom reads the cards from switchFight and builds the window; after that the
 * buttons switch between modes, each with its own background text, buttons and card marks.
 * OnGetBut starts a chain of timers that turns and shuffles the cards until they can be taken. The
 * indices of the struck cards collect in buyArr, whose length sets the next price, and go out with
 * the final choice through CFight::GetGift.
 */
#include "GiftBox.h"

#include "CFight.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/fight/constInfo/FightNames.h"
#include "module/fight/stateswitch/switchFight.h"
#include "module/shop/stateswitch/switchShop.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/Tints.h"
#include "toolkit/button.h"
#include "words/words.h"

#include <numeric>

namespace game {

namespace {

constexpr Point giftCanvasSize { 960, 340 };
constexpr Point giftButtonSize { 145, 40 };
// The row is centred on the canvas: 50 + 860 leaves another 50 of its 960 on the right.
constexpr int cardsLeft = 50, cardsWidth = 860, cardsTop = 115;
constexpr double giftButtonsTop = 282, confirmButtonsTop = 205;

// The animations' numbers of ticks, and the milliseconds between two ticks.
constexpr int flipTicks = 6, flipInterval = 100;
// The turn takes 6 * 100 = 600 milliseconds, the shuffle 40 * 50 = 2000.
constexpr int shuffleTicks = 40, shuffleInterval = 50;

using Placeholders = std::vector<std::pair<std::string, std::string>>;

std::string giftText(const std::string& key, const Placeholders& placeholders = {})
{
    // A key that the language table lacks gives an empty text, which priceList tests for. Of each
    // placeholder only the first occurrence is replaced.
    auto text = LanguageInfo::getInstance().kmInfo[key].otherwise("").toText();
    for (const auto& [placeholder, value] : placeholders)
        if (const auto place = text.find(placeholder); place != text.npos)
            text.replace(place, placeholder.size(), value);
    return text;
}

}

GiftBox::GiftBox() = default;
GiftBox::~GiftBox() = default;

void GiftBox::init()
{
    if (isOpen())
        return;
    CUi::init();
    // ProxyFight sends this once the server has granted the gift, so success closes the window
    // here and a refusal closes it in getGiftCallBack.
    AddListener(ModuleName::fight, FightEventType::Order_msgOk, whileOpen(&GiftBox::ReleaseUi));
    askData({ .player = Root::record, .tables = "pubinfo.data|propsConProp.data" }, whileOpen(&GiftBox::allDataCom));
}

void GiftBox::release()
{
    if (!isOpen())
        return;
    cards.clear();
    publicData = propConData = userData = cards = buyPropMoneyArr = buyArr = {};
    // InitGiftArr and addButton append to these lists, so cards and buttons left in them would
    // return in the next fight's window.
    giftArr.clear();
    buttons.clear();
    deleteBut = getallButton = getBut = deleteOKBut = cancleBut = okBut = nullptr;
    canvas = nullptr;
    removeAll();
    CUi::release();
}

void GiftBox::allDataCom(const Value& all)
{
    publicData = all["pubinfo.data"];
    propConData = all["propsConProp.data"];
    userData = all[Root::record];
    cards = switchFight::getInstance().garbageArr;
    // Without cards or one of the tables there is nothing to choose, and the window asks at once
    // to be removed.
    if (!publicData || !propConData || !userData || !cards.isList() || !cards.size())
        return ReleaseUi();
    buyPropMoneyArr = list();
    // Keeps fewer prices than there are cards, so that at least one card is left to draw: of six
    // prices, five cards keep four, and a single card keeps none.
    for (const auto& price : publicData["buyPropOneMoney"].items())
        if (buyPropMoneyArr.size() + 1 < cards.size())
            buyPropMoneyArr.push(price);
    buyArr = list();
    InitUi();
    InitGiftArr();
    // The opening view is the same as the one after the removals are confirmed. The cards must
    // exist by now, as it shows them.
    OnDeleteOKBut();
}

// --- Drawing

void GiftBox::InitUi()
{
    add(stageCover());
    canvas = make<TapCanvas>(giftCanvasSize);
    canvas->x = half(STAGE_WIDTH - giftCanvasSize.x);
    canvas->y = half(STAGE_HEIGHT - giftCanvasSize.y);
    add(canvas);

    const auto backBut = returnButton();
    backBut->name = "back";
    backBut->x = 14;
    backBut->y = 12;
    backBut->onTap.add(whileOpen(&GiftBox::ReleaseUi));
    canvas->add(backBut);

    deleteBut = addButton(giftText("kmB_giftBoxWin_giftDelete"), { 50, giftButtonsTop }, &GiftBox::OnDeleteBut);
    getallButton = addButton(giftText("kmB_giftBoxWin_giftGetAll"), { 228, giftButtonsTop }, &GiftBox::OnGetAllBut);
    getBut = addButton(giftText("kmB_giftBoxWin_giftGet"), { 407, giftButtonsTop }, &GiftBox::OnGetBut);
    // Shares its place with getBut, so a mode may show only one of the two.
    deleteOKBut = addButton(giftText("kmB_giftBoxWin_giftDeleteOK"), { 407, giftButtonsTop }, &GiftBox::OnDeleteOKBut);
    // Runs before cancleBut and okBut are added, so these two do not get the common size;
    // askToRemove reads the width of cancleBut to place it.
    for (const auto& inRow : buttons)
        DisplayUtils::cover(*inRow, { inRow->x, inRow->y, giftButtonSize.x, giftButtonSize.y });
    cancleBut = addButton("", { 0, confirmButtonsTop }, &GiftBox::OnCancleBut);
    okBut = addButton("", { 510, confirmButtonsTop }, &GiftBox::OnOKBut);
    deleteBut->setBackFilters(tint::blue());
    getBut->setBackFilters(tint::green());
}

Ref<button> GiftBox::addButton(const std::string& label, Point place, void (GiftBox::*onPressed)())
{
    const auto added = buttons.emplace_back(make<button>());
    added->setLabel(label);
    added->x = place.x;
    added->y = place.y;
    added->onTap.add(whileOpen(onPressed));
    canvas->add(added);
    return added;
}

void GiftBox::showButtons(std::initializer_list<Ref<button>> shown)
{
    // Buttons that are not listed are hidden. A null entry matches none, which lets OnDeleteOKBut
    // leave one out.
    for (const auto& each : buttons)
        each->visible = std::ranges::find(shown, each) != shown.end();
}

void GiftBox::InitGiftArr()
{
    for (std::size_t index = 0; index < cards.size(); ++index) {
        // The index identifies the card from here on: in cards, in giftArr, in buyArr and in
        // locationArr, wherever the card is moved on screen.
        const auto card = giftArr.emplace_back(make<CGiftGrid>(whileOpen(&GiftBox::OnGiftArr, index)));
        card->name = std::to_string(index);
        card->x = getPosition(index);
        card->y = cardsTop;
        card->showProp(propConData[propKey(cards[index][0])], cards[index][1].toInt());
        canvas->add(card);
    }
}

double GiftBox::getPosition(std::size_t slot) const
{
    // Each card is centred in an equal share of the row. With five cards a share is 860 / 5 = 172,
    // so slot 0 starts at 50 + 44 = 94 and slot 1 at 266.
    const int width = cardsWidth / static_cast<int>(cards.size());
    return cardsLeft + half(width - CGiftGrid::size) + width * static_cast<int>(slot);
}

void GiftBox::refreshBack(Mode mode)
{
    canvas->reset(giftCanvasSize);
    canvas->paintArt("CPublic_bk_black", { 0, 0, giftCanvasSize.x, giftCanvasSize.y });
    const auto plate = canvas->paintArt("CPublic_title_bk", { 381, 6, 198, 50 });
    canvas->paintText(giftText("kmB_giftBoxWin_Title1"),
        { .font = ConstInfo::font_minijiantie.fontName, .size = 30, .color = 0xFFFFFF }, plate);

    // During the draw only the background and the title stay.
    if (mode == Mode::draw)
        return;
    const auto format = mainFormat(22, 0xFFEA97);
    const double cost = publicData["getAllFightGiftsCost"].toNumber();
    if (mode == Mode::confirm)
        canvas->paintText(removalTip(), format, { 0, cardsTop, giftCanvasSize.x, CGiftGrid::size });
    else
        canvas->paintText(
            giftText("kmB_giftBoxWin_Prompt", { { "@cost", Cost::amount(cost) }, { "@unit", Cost::unit(cost) } }),
            format, { 30, 62 });
    // The normal view tells only how many removals there are, the other two list their prices. If
    // no removal is for sale, the line is left out.
    if (const auto prices = buyPropMoneyArr.size())
        canvas->paintText(mode == Mode::normal
                ? giftText("kmB_giftBoxWin_Prompt1", { { "[n]", std::to_string(prices) } })
                : priceList(),
            format, { 570, giftButtonsTop, 370, giftButtonSize.y });
}

std::string GiftBox::priceList() const
{
    const auto count = std::to_string(buyPropMoneyArr.size());
    Placeholders placeholders { { "[n]", count } };
    for (const auto& [place, price] : buyPropMoneyArr.fields())
        placeholders.emplace_back("[p" + place.toText() + "]", price.toText());
    // The text depends on the number of prices: three look for the key ending in Promptip3. If the
    // table lacks that, the general text is used.
    const auto text = giftText("kmB_giftBoxWin_Promptip" + count, placeholders);
    return text.empty() ? giftText("kmB_giftBoxWin_Prompt1", placeholders) : text;
}

std::string GiftBox::removalTip() const
{
    // The first two removals have texts of their own, tip0 and tip1; later ones share the plain
    // tip. With two cards struck out, [n] becomes 3 and [p] the third price.
    const auto removed = buyArr.size();
    return giftText("kmB_giftBoxWin_tip" + (removed < 2 ? std::to_string(removed) : ""),
               { { "[n]", std::to_string(removed + 1) }, { "[p]", buyPropMoneyArr[removed].toText() } })
        + (lacksIngots ? giftText("kmB_giftBoxWin_tipAdd") : "");
}

void GiftBox::OnGiftArr(std::size_t index, CGiftGrid::Part part, Point stagePoint)
{
    switch (part) {
    case CGiftGrid::Part::grid:
        return explain(index, stagePoint);
    case CGiftGrid::Part::deleteSp:
        return askToRemove(index);
    case CGiftGrid::Part::lingqu:
        return GetGift();
    }
}

void GiftBox::explain(std::size_t index, Point from)
{
    const auto row = propConData[propKey(cards[index][0])];
    // Once the cards turn, an explanation would tell the player which card is which, so it needs a
    // rotation of exactly 0.
    if (!giftArr[index]->state() && giftArr[index]->giftRotation() == 0 && row["name"] && row["maxIntr"])
        ShowExpound(row["name"].toText(), row["maxIntr"].toText(), "", from, false);
}

// --- Paid removal

void GiftBox::showCards(bool areShown, bool withMarks)
{
    for (const auto& card : giftArr) {
        card->visible = areShown;
        // A struck card gets no mark, so it can't be removed and paid for twice.
        card->setDeleteState(withMarks && !card->state());
    }
}

void GiftBox::OnDeleteBut()
{
    refreshBack(Mode::removal);
    showButtons({ deleteOKBut });
    showCards(true, hasRemovalsLeft());
}

void GiftBox::askToRemove(std::size_t index)
{
    clickNum = index;
    showCards(false, false);
    // Chosen removals have not been charged yet, so their prices count again together with the new
    // one. With prices 10, 20 and 30 and one card struck out, the player needs 10 + 20 = 30.
    double total = 0;
    for (std::size_t removal = 0; removal <= buyArr.size(); ++removal)
        total += buyPropMoneyArr[removal].toNumber();
    lacksIngots = userData["userMoney"].toNumber() < total;

    const auto cancel = giftText("kmB_butText_QU") + giftText("kmB_butText_XIAO");
    // With too few ingots the buttons change roles: cancleBut leads to the shop and okBut cancels.
    // OnOKBut and OnCancleBut follow the same flag.
    cancleBut->setLabel(lacksIngots ? LanguageInfo::text("buts_gainUserMoney") : cancel);
    okBut->setLabel(lacksIngots ? cancel : giftText("kmB_butOKName"));
    okBut->setBackFilters(lacksIngots ? Filters() : tint::green());
    // Set after the label, whose length can change the width. The button ends at 480 - 30 = 450,
    // as far from the middle as okBut, which starts at 510.
    cancleBut->x = giftCanvasSize.x / 2 - 30 - cancleBut->width();
    refreshBack(Mode::confirm);
    showButtons({ cancleBut, okBut });
}

void GiftBox::OnOKBut()
{
    if (!lacksIngots) {
        giftArr[clickNum]->setState(true);
        // Each push moves the next removal on to the next price, as the length of buyArr is the
        // index into the prices.
        buyArr.push(clickNum);
    }
    if (hasRemovalsLeft())
        return OnDeleteBut();
    // The last removal has been used, so the only way on is the draw.
    refreshBack(Mode::normal);
    showButtons({ getBut });
    showCards(true, false);
}

void GiftBox::OnCancleBut()
{
    OnDeleteBut();
    // The view of the removals comes back in either case, so the player finds it again after a
    // visit to the shop.
    if (!lacksIngots)
        return;
    switchShop::getInstance().chooseIngotGoods();
    StartModule(ModuleName::shop);
}

void GiftBox::OnDeleteOKBut()
{
    refreshBack(Mode::normal);
    showButtons({ hasRemovalsLeft() ? deleteBut : nullptr, getallButton, getBut });
    showCards(true, false);
}

// --- The draw

void GiftBox::OnGetAllBut()
{
    CFight::getInstance().GetGift(buyArr, whileOpen(&GiftBox::getGiftCallBack), GiftChoice::all);
}

void GiftBox::OnGetBut()
{
    refreshBack(Mode::draw);
    showButtons({});
    // The names would give the cards away once they lie face down.
    for (const auto& card : giftArr)
        card->setNameState(false);
    locationArr.resize(giftArr.size());
    // locationArr[i] is the slot that card i moves towards; each card starts with its own.
    std::iota(locationArr.begin(), locationArr.end(), 0);
    app().clock.after(flipInterval, whileOpen(&GiftBox::rotationTimerFun, 1));
}

void GiftBox::rotationTimerFun(int tick)
{
    // The angles are 30, 60 and so on up to 180, and the back appears with the fourth tick. Struck
    // cards stay face up.
    for (const auto& card : giftArr)
        if (!card->state())
            card->setGiftRotation(tick * 180 / flipTicks);
    if (tick < flipTicks)
        app().clock.after(flipInterval, whileOpen(&GiftBox::rotationTimerFun, tick + 1));
    else
        app().clock.after(shuffleInterval, whileOpen(&GiftBox::moveTimerFun, 1));
}

void GiftBox::moveTimerFun(int tick)
{
    if (tick % 5 == 0)
        drawLocations();
    const bool isLast = tick == shuffleTicks;
    // The shares run 0.2, 0.4, 0.6 and back to 0, so the cards swing out from their own slots and
    // return, while the targets change every fifth tick. Tick 40 draws once more and moves the
    // cards all the way.
    const double share = isLast ? 1 : 0.2 * (tick % 4); // of the way to the target
    for (std::size_t home = 0; home < giftArr.size(); ++home) {
        giftArr[home]->x = std::lerp(getPosition(home), getPosition(locationArr[home]), share);
        // The take buttons appear only when the cards have come to rest, and not on struck cards.
        giftArr[home]->setLingquState(isLast && !giftArr[home]->state());
    }
    if (!isLast)
        app().clock.after(shuffleInterval, whileOpen(&GiftBox::moveTimerFun, tick + 1));
}

void GiftBox::drawLocations()
{
    // A Fisher-Yates shuffle. It only swaps entries, so the slots stay distinct and no two cards
    // end in one place. With five cards it settles index 4 first and index 1 last.
    for (auto left = static_cast<int>(locationArr.size()); left > 1; --left)
        std::swap(locationArr[left - 1], locationArr[app().random.below(left)]);
}

void GiftBox::GetGift()
{
    // The index of the tapped card is not sent. The request holds the struck cards and the choice
    // of one, so the places on screen have no part in it.
    CFight::getInstance().GetGift(buyArr, whileOpen(&GiftBox::getGiftCallBack), GiftChoice::one);
}

void GiftBox::getGiftCallBack(const Value& answer)
{
    if (!answer["ok"])
        ReleaseUi();
}

// The window does not release itself: CFight::onGiftClosed hears this notice, removes the window
// and decides whether the fight goes on or closes.
void GiftBox::ReleaseUi() { SetNotice(ModuleName::fight, FightEventType::Order_closeGift, ""); }

}
