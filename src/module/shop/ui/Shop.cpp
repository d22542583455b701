/*
 * Runs the shop window around one `ShopGoods` and the page and tab in `switchShop`. A click on a
 * tab changes that state and calls `refresh`, which redraws from it. Data arrives in steps: `init`
 * asks for the tables, `refreshUI` for the player's data and then for the goods on sale, and the
 * replies lead back to `refresh`. A prop selected in the grid becomes a priced choice in the
 * detail, whose buttons pass it to the counter. `sleep` keeps the widgets and tables but clears
 * the player's record and the goods on sale.
 */
#include "Shop.h"

#include "ShopCounter.h"
#include "ShopDetail.h"
#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/shop/constInfo/ShopNames.h"
#include "module/shop/stateswitch/switchShop.h"
#include "services/Split.h"
#include "toolkit/MainFont.h"
#include "toolkit/ShopTable.h"
#include "toolkit/StageCover.h"
#include "toolkit/TabPropType.h"
#include "toolkit/bag/Bag.h"
#include "toolkit/bag/ETBag.h"
#include "words/words.h"

#include <numbers>

namespace game {

namespace {

constexpr int copperForOffers = 100000;
// Drawings on the canvas are grouped under these keys, so that the tabs and the amounts of money
// can be erased and redrawn separately, without the background.
constexpr auto tabsKey = "tabs";
constexpr auto purseKey = "purse";

template <class Tab> Ref<SelectableTab> makeTab(const CfgDisplayResource::Row& row)
{
    const auto tab = make<Tab>();
    tab->setLabel(LanguageInfo::text(row.label));
    return tab;
}

}

Shop::Shop() = default;
Shop::~Shop() = default;

void Shop::init()
{
    CUi::init();
    add(stageCover(ConstInfo::getInstance().BACKGROUND_ARGB));
    // The canvas is at least 960 wide, the width of the centred layout: a stage of 800 gives 960,
    // one of 1200 gives 1200. The height follows the stage.
    canvas = make<ShopCanvas>(Point { std::max(960.0, 1.0 * STAGE_WIDTH), 1.0 * STAGE_HEIGHT });
    add(canvas);
    drawBack();
    buildTabs();
    buildGrid();

    detail = make<ShopDetail>(canvas);
    add(detail->curselectprop);
    // The areas belong to positions, not to actions. Which action stands at a position depends on
    // the selected prop, so `onAction` looks it up at the click.
    for (std::size_t index = 0; index < 2; ++index)
        canvas->addArea(detail->actionArea(index), handler(this, &Shop::onAction, index));
    ingotTip = make<Bitmap>();
    add(ingotTip);
    counter = make<ShopCounter>(goods);
    counter->init();
    counter->onStackOrdered = handler(detail.get(), &ShopDetail::showPlaceholder);

    listen();
    // Bound with `whileOpen`, unlike the other replies, because the tables are kept through
    // `sleep`; if they arrive then, `refresh` draws nothing until the shop wakes.
    askData({ .tables = "propsConProp.data|pubinfo.data" }, whileOpen(&Shop::onTables));
}

void Shop::release()
{
    // Without this check, releasing a shop that is not open would call members that are null.
    if (!isOpen())
        return;
    counter->release();
    detail->release();
    grid->release();
    removeAll();
    canvas = nullptr;
    detail = nullptr;
    counter = nullptr;
    grid = nullptr;
    ingotTip = nullptr;
    pageTabs = typeTabs = {};
    goods = {};
    CUi::release();
}

void Shop::sleep()
{
    grid->sleep();
    goods.dropLists();
    // Makes the goods page order the list from the server again after waking.
    goods.Data_ShopProp = {};
    goods.player = {}; // so that the next opening fetches the player's data again
}

void Shop::wakeup()
{
    grid->wakeup();
    refresh();
    listen();
}

// The handlers are bound with `whileAwake`, so both `init` and `wakeup` must call this. In the
// paths, 0 is the player's record with the money, and 3 holds the stacks and the offers; the
// asterisk stands for a stack's key.
void Shop::listen()
{
    watchData({ "0.gameMoney", "0.userMoney", "3.props.*.number", "3.specials" }, whileAwake(&Shop::dataChange));
    AddListener(ModuleName::bag, ETBag::SelectProp, whileAwake(&Shop::onSelectprop));
    AddListener(ModuleName::shop, ETShop::BuyNormalPropResult, whileAwake(&Shop::onBuynormalpropresult));
}

void Shop::drawBack()
{
    namespace Back = CfgBackResource;
    const auto paint = [&](const char* art, const ShopPlace& place, double width = 0, double height = 0) {
        const auto at = canvas->at(place);
        return canvas->paintArt(art, { at.x, at.y, width, height });
    };
    paint("CPublic_bk_black", Back::mainback, STAGE_WIDTH, STAGE_HEIGHT - 110);
    const auto close = paint("CDsp_But_Return", Back::close);
    // The area has the size of the art but starts at the corner of the stage, so a click in the
    // margin above or to the left of the button closes the shop too.
    canvas->addArea({ 0, 0, close.width, close.height }, handler(this, &Shop::orderShop, ETShop::Close));
    paint("CDsp_Spr_MoneyBack", Back::moneyback);
    paint("CPublic_linew", Back::hengxian);

    const auto line = BaseFun::GetObjByClassName("CPublic_linew");
    const auto top = canvas->at(Back::shuxian);
    // The horizontal line's art, turned by a quarter, serves as the vertical line. Integer
    // division cuts its length to whole hundreds: a stage height of 700 leaves 460, which gives
    // 400.
    BaseFun::DrawToCanvas(canvas->picture(), BaseFun::pictureOf(line, (STAGE_HEIGHT - 240) / 100 * 100, line->height()),
        static_cast<int>(top.x), static_cast<int>(top.y), 1, 1, { .rotation = std::numbers::pi / 2 });

    const auto hint = canvas->at(Back::jieshaowenzi);
    canvas->addArea(paint("CPublic_btn_help", Back::jieshao), handler(this, &Shop::showHelp));
    canvas->addArea(
        canvas->paintText(LanguageInfo::text("shop_jieshao_str"), mainFormat(22, 0xFFFF00), { hint.x, hint.y }),
        handler(this, &Shop::showHelp));
}

void Shop::buildTabs()
{
    const auto areaOf = [&](const CfgDisplayResource::Row& row, const DisplayObject& tab) {
        const auto at = canvas->at(row.place);
        return Rectangle { at.x, at.y, tab.width(), tab.height() };
    };
    for (const auto& row : CfgDisplayResource::pageTabs) {
        // The size before the push is the index of the new tab, which its click handler receives
        // as the page.
        const int page = static_cast<int>(pageTabs.size());
        pageTabs.push_back(makeTab<ShopTable>(row));
        canvas->addArea(areaOf(row, *pageTabs.back()), handler(this, &Shop::onClickTabModuleType, page));
    }
    // All of these tabs get an area, though the player's own page draws only the first two;
    // `onClickTabPropType` must therefore refuse the others there.
    for (const auto& row : CfgDisplayResource::typeTabs) {
        const int tab = static_cast<int>(typeTabs.size());
        typeTabs.push_back(makeTab<TabPropType>(row));
        canvas->addArea(areaOf(row, *typeTabs.back()), handler(this, &Shop::onClickTabPropType, tab));
    }
}

void Shop::buildGrid()
{
    grid = make<Bag>();
    grid->init();
    // The added row covers what is left over after whole hundreds: a stage height of 700 gives 4 +
    // 1 = 5 rows.
    grid->cfg = { .rows = (STAGE_HEIGHT - 240) / 100 + 1, .cloums = 5, .spaceW = 13, .spaceH = 13 };
    grid->setStyle(IOSScrollArea::VERTICAL, -100, STAGE_HEIGHT - 200);
    const auto at = canvas->at(CfgDisplayResource::bag);
    grid->x = at.x;
    grid->y = at.y;
    add(grid);
}

void Shop::onTables(const Value& tables)
{
    goods.propsTable = tables["propsConProp.data"];
    goods.pubinfo = tables["pubinfo.data"];
    refresh();
}

void Shop::onLoadUserInfoComplete(const Value& nodes)
{
    goods.player = nodes[Root::record];
    goods.profile = nodes[Root::profile];
    goods.bag = nodes[Root::props];
    goods.generals = nodes[Root::generals];
    // A reply without the record must not refresh, because `refreshUI` would find it still absent
    // and ask again, over and over.
    if (goods.player)
        refresh();
}

void Shop::onCopleteLoadShopSaleProps(const NoticeEvent& notice)
{
    RemoveListener(ModuleName::shop, ETShop::LoadShopSalePropsEnd, whileAwake(&Shop::onCopleteLoadShopSaleProps));
    // Anything but a list becomes an empty list, not an absent one; otherwise `refreshUI` would
    // take the goods as still loading and order them again.
    goods.Data_ShopProp = notice.body.isList() ? notice.body : list();
    refresh();
}

void Shop::refresh()
{
    if (isAwake())
        refreshUI();
}

void Shop::refreshUI()
{
    if (!isOnStage())
        return;
    // The tabs need no player data, so they are drawn before the check below and show a click even
    // while that data loads.
    RefreshButTeb();
    if (!goods.player) {
        askData({ .player = "0|4|3|2" }, whileAwake(&Shop::onLoadUserInfoComplete));
        return;
    }
    drawPurse();
    const auto& shown = switchShop::getInstance();
    const bool isForSale = shown.moduleType == switchShop::goods;
    const bool awaitsGoods = isForSale && !goods.Data_ShopProp;
    showIngotTip(isForSale && shown.propType == switchShop::ingotGoods && !awaitsGoods);
    // Empty while the goods load, so that the player's own props are not shown as goods.
    grid->propDataArr = awaitsGoods ? nullptr : goods.openList();
    grid->refresh();
    detail->showPlaceholder();
    if (awaitsGoods) {
        // Listening starts before the order goes out, so that an early answer is not missed. The
        // handler removes itself when the goods arrive.
        AddListener(ModuleName::shop, ETShop::LoadShopSalePropsEnd, whileAwake(&Shop::onCopleteLoadShopSaleProps));
        orderShop(ETShop::LoadShopSalePropsStart);
    }
}

void Shop::RefreshButTeb()
{
    const auto& shown = switchShop::getInstance();
    const auto draw = [&](const CfgDisplayResource::Row& row, const Ref<SelectableTab>& tab, bool isSelected) {
        tab->setSelectStatus(isSelected);
        canvas->draw(tabsKey, tab, canvas->at(row.place), !isSelected);
    };
    canvas->erase(tabsKey);
    for (int page = 0; page < std::ssize(pageTabs); ++page)
        draw(CfgDisplayResource::pageTabs[page], pageTabs[page], page == shown.moduleType);
    // The goods page shows tabs 0 to 3, the player's own page tabs 0 and 1.
    const int lastTab = shown.moduleType == switchShop::goods ? switchShop::offers : switchShop::consumables;
    for (int tab = 0; tab <= lastTab; ++tab)
        draw(CfgDisplayResource::typeTabs[tab], typeTabs[tab], tab == shown.propType);
}

void Shop::drawPurse()
{
    const auto draw = [&](const ShopPlace& place, int currency) {
        const auto at = canvas->at(place), box = CfgRefreshPos::figureBox;
        canvas->drawFigure(purseKey, Value(goods.purse(currency)).toText(), { at.x, at.y, box.x, box.y }, true);
    };
    canvas->erase(purseKey);
    draw(CfgRefreshPos::gamemoney, Currency::copper);
    draw(CfgRefreshPos::usermoney, Currency::ingots);
}

void Shop::showIngotTip(bool shows)
{
    ingotTip->visible = shows;
    // The picture is composed at the first showing and kept; later calls just switch its
    // visibility.
    if (!shows || ingotTip->picture)
        return;
    constexpr Point size { 476, 150 };
    constexpr double margin = 24;
    ingotTip->picture = BaseFun::pictureOf(BaseFun::GetObjByClassName("CShop_ingotTip"), size.x, size.y);
    const auto text = BaseFun::createStrCacheBmd(
        "    " + goods.pubinfo["buyRMBGoodsMsg"].toText(), mainFormat(22, 0xFFEA97), {}, size.x - 2 * margin);
    BaseFun::DrawToCanvas(ingotTip->picture, text, half(size.x - text->width), half(size.y - text->height));
    ingotTip->x = grid->x;
    // Leaves 65 below the tip: on a stage 700 high, its top is at 700 - 65 - 150 = 485.
    ingotTip->y = STAGE_HEIGHT - 65 - size.y;
}

void Shop::onClickTabModuleType(int page)
{
    auto& shown = switchShop::getInstance();
    if (shown.moduleType == page)
        return;
    shown.moduleType = page;
    goods.dropLists();
    // The player's own page has no tab for ingot goods or offers, and `openList` would return null
    // for offers there, so the selection moves to the consumables.
    if (page == switchShop::myItems
        && (shown.propType == switchShop::ingotGoods || shown.propType == switchShop::offers))
        shown.propType = switchShop::consumables;
    refresh();
}

void Shop::onClickTabPropType(int tab)
{
    auto& shown = switchShop::getInstance();
    // Exactly 100000 copper is enough to enter; 99999 shows the message and leaves the tab as it
    // was.
    if (tab == switchShop::offers && goods.purse(Currency::copper) < copperForOffers) {
        AddMsg(LanguageInfo::text("shop_enter_err_tip"));
        return;
    }
    if (tab == shown.propType || (tab >= switchShop::ingotGoods && shown.moduleType != switchShop::goods))
        return;
    shown.propType = tab;
    refresh();
}

// Does as little as the change needs. Money redraws the amounts, a stack's number on the goods
// page can at most remove one entry, and the rest rebuilds the lists. Before the player's data is
// there, nothing is done, as its arrival refreshes the shop anyway.
void Shop::dataChange(const NoticeData& change)
{
    if (!isOnStage() || !goods.player)
        return;
    if (change.touches(Root::record)) {
        drawPurse();
        return;
    }
    if (switchShop::getInstance().moduleType == switchShop::goods && !change.touches("3.specials")) {
        // In "3.props.p7.number" the third part, "p7", is the key of the stack, through which the
        // prop's id is found.
        if (const auto keys = BaseFun::split(change.name, '.'); keys.size() > 2)
            dropSoldOut(goods.bag["props"][keys[2]]["id"]);
        return;
    }
    goods.dropLists();
    // Read before the redraw and put back after it, so that the player keeps the place in the
    // list.
    const double scrolled = grid->scrollX();
    refreshUI();
    grid->setScrollX(scrolled);
}

// Removes a prop from the open list once the player owns as many as allowed, without rebuilding
// the list. A prop below its limit or not in the open list changes nothing. After a removal the
// detail is cleared, whichever prop it showed.
void Shop::dropSoldOut(const Value& propKey)
{
    if (!goods.hasReachedLimit(propKey) || !grid->propDataArr)
        return;
    const auto& listed = *grid->propDataArr;
    const auto found = std::ranges::find_if(listed, [&](const auto& prop) { return prop->id == propKey.toText(); });
    if (found == listed.end())
        return;
    grid->deletePropByIndex(static_cast<int>(found - listed.begin()));
    detail->showPlaceholder();
}

void Shop::onBuynormalpropresult(const NoticeEvent& notice)
{
    if (notice.body.toText().find("3|specials") == std::string::npos)
        return;
    // Must come before the choice is renewed, because `choose` takes the price from these records
    // of what the player has bought.
    goods.specials.upBuySpacialPropData(goods.bag["specials"]);
    if (const auto choice = detail->choice())
        onRefreshSelectProp(*choice->prop);
}

void Shop::onSelectprop(const NoticeEvent& notice)
{
    if (const auto* selected = notice.body.as<SelectedProp>())
        onRefreshSelectProp(*selected->data);
}

void Shop::onRefreshSelectProp(const StructPropData& prop)
{
    detail->show(goods.choose(prop), switchShop::getInstance().moduleType == switchShop::goods);
}

// Prices the choice anew before the counter gets it. Suppose the detail showed 50 and the offer
// has ended, so the price is now 80. A prop with a limit then stops with a message, and since the
// detail now holds 80, the next click finds equal prices and goes on. A prop without a limit goes
// straight to the counter with the new price.
void Shop::onAction(std::size_t index)
{
    const auto shown = detail->choice();
    if (!shown)
        return;
    onRefreshSelectProp(*shown->prop); // its offer may have ended, or begun a new cycle
    const auto choice = *detail->choice();
    const bool isUnasked = choice.entry["canHaveNum"].toInt() >= 1; // no question names the new price
    if (isUnasked && choice.price != shown->price)
        return AddMsg(LanguageInfo::text("shop_offerChanged"));
    counter->begin(detail->actionAt(index), choice);
}

void Shop::showHelp() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_shop)); }

// Both closing and loading the goods go through the one command, which tells them apart by
// `logicName`.
void Shop::orderShop(const char* logicName)
{
    SetNotice(ModuleName::shop, ShopCommandType::CmdShopNormal, record({ { "logicName", logicName } }));
}

}
