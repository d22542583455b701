/*
 * Runs the screen, from loading its data to passing orders on. `DataRepareOK` builds it at once or
 * after the tutorial, and until then `rows` is null, which several methods test. Each `wakeup`
 * takes new snapshots of the cities for both tabs, fills the rows and listens for notices. Taps
 * end in `order`, which hands them to the command, or change a selector on the spot. Results come
 * back as notices, which put status texts in the rows, and as data changes, which update the rows'
 * snapshots.
 */
#include "CellarAlchemy.h"

#include "CellarAlchemyUIConfig.h"
#include "app/LanguageInfo.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "module/cellarAlchemy/rules/ProductionKind.h"
#include "module/shell/lookUps.h"
#include "services/Split.h"
#include "toolkit/AddGuideMovie.h"
#include "toolkit/ItemSelectTab.h"
#include "toolkit/LabelledButton.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/UIMakerFunction.h"
#include "toolkit/fly.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

/** A player with few cities gets the tutorial, and no batch buttons. */
bool hasFewCities() { return playerData("4.getCityNum").toInt() <= 3; }

}

void CellarAlchemy::init()
{
    CUi::init();
    askData({ .player = "1.citys|4", .tables = "cityConProp.data|pubinfo.data|propsConProp.data" },
        whileOpen(&CellarAlchemy::DataRepareOK));
}

void CellarAlchemy::release()
{
    removeAll();
    controls.clear();
    rows = nullptr;
    tip = nullptr;
    cities = {};
    CUi::release();
}

// Drops the snapshots, which would grow stale while the screen sleeps; `wakeup` takes new ones.
void CellarAlchemy::sleep()
{
    cities = {};
    if (rows)
        rows->clear();
}

void CellarAlchemy::wakeup()
{
    // The screen can wake before it is built; `build` then makes up for this call.
    if (!rows)
        return;
    // `refresh` picks a list by the tab's number, so the order here must match those numbers. With
    // both lists at hand, a change of tab needs no new reading.
    cities = { InitCityData(ProductionTab::cellar), InitCityData(ProductionTab::furnace) };
    refresh();
    showTip();
    listen();
}

void CellarAlchemy::refresh()
{
    if (!rows)
        return;
    controls.get<LabelledButton>(CellarAlchemyEventType::multiMakeUp)
        .setLabel(LanguageInfo::text(ProductionKind::ofTab(nowTab).labels.batchMake));
    rows->show(nowTab, cities.at(nowTab));
    for (const auto* key : { CellarAlchemyEventType::multiMakeUp, CellarAlchemyEventType::multiSpeedUp })
        controls.get(key).visible = !hasFewCities();
}

void CellarAlchemy::DataRepareOK()
{
    // The tutorial needs both conditions, a new player and few cities. Everyone else gets the
    // screen right away.
    if (!hasFewCities() || !ConstInfo::getInstance().isNewPlayer) {
        build();
        return;
    }
    const Ref<AddGuideMovie> movie(&AddGuideMovie::getInstance());
    AddDisObjInTopLevel(movie);
    movie->init(app().stage, handler(this, &CellarAlchemy::endTutorial), "AdviserCellarAlchemy");
}

void CellarAlchemy::endTutorial()
{
    HideTopLevel();
    // The player may have closed the screen during the tutorial, and a screen that already has its
    // rows must not be built twice.
    if (isOpen() && !rows)
        build();
}

void CellarAlchemy::build()
{
    nowTab = ProductionTab::cellar;
    add(stageCover(0xFF000000 | ConstInfo::getInstance().BACKGROUND_ARGB));
    rows = make<ProductionList>();
    rows->onRowTap.add(whileOpen(&CellarAlchemy::DispatchItemEvent));
    add(rows);
    UIMakerFunction::MakeUIByConfig(
        CellarAlchemyUIConfig::mainUIConfig(), *this, nullptr, &controls, whileOpen(&CellarAlchemy::onControl));
    // An earlier `wakeup` returned without doing anything because there were no rows, so it is
    // repeated now.
    if (isAwake())
        wakeup();
}

void CellarAlchemy::listen()
{
    namespace Type = CellarAlchemyEventType;
    // These notices come from the controls inside the rows, the next group reports requests under
    // way, and the watched data covers the jobs of both buildings and the rent.
    for (const auto* notice : { Type::clickUpdate, Type::clickButton, Type::selectYear, Type::selectVariety })
        AddListener(moduleName, notice, whileAwake(&CellarAlchemy::keepType));
    for (const auto* notice : { Type::buildStart, Type::makeStart, Type::multiSpeedUp })
        AddListener(moduleName, notice, whileAwake(&CellarAlchemy::CellarAlchemyStart));
    watchData(
        { "1.citys.*.jiu", "1.citys.*.dan", "1.citys.*.rentCellarAlchemy" }, whileAwake(&CellarAlchemy::onCityChange));
}

void CellarAlchemy::showTip()
{
    // Waking again within the banner's time would otherwise leave two of them on the stage.
    removeTip();
    const Rectangle area { 0, 0, 960, 50 };
    const auto banner = make<TapCanvas>(Point { area.width, area.height });
    banner->paintArt("CPublic_bk_topLine", area);
    banner->paintText(LanguageInfo::text("cellarAlchtmy_opentip"), mainFormat(24), area);
    banner->mouseEnabled = banner->mouseChildren = false;
    tip = placed(banner, { double(half(STAGE_WIDTH - area.width)), double(half(STAGE_HEIGHT - area.height)) });
    add(tip);
    // The timer is bound to the screen being awake, so a sleeping screen doesn't start the flight.
    app().clock.after(3000, whileAwake(&CellarAlchemy::sendTipAway));
}

void CellarAlchemy::sendTipAway()
{
    // The banner flies from its present position towards the right edge, and is taken off the
    // stage only when it has arrived.
    fly::getInstance().addFly(fly::getFlyObj(Ref<Sprite>(this), tip, { tip->x, tip->y },
        { double(STAGE_WIDTH), 0, 0.1 }, whileAwake(&CellarAlchemy::removeTip), 0.5));
}

void CellarAlchemy::removeTip() { DisplayUtils::removeFromParent(tip); }

void CellarAlchemy::onControl(TouchEvent& event)
{
    const auto type = event.currentTarget->name;
    if (type == CellarAlchemyUIConfig::mainSelect) {
        // Switching tabs only redraws from the snapshots at hand and orders nothing.
        nowTab = controls.get<ItemSelectTab>(type).nowSelected();
        refresh();
        return;
    }
    // With no row producing there is nothing to speed up, so the player gets a message instead of
    // an order.
    if (type == CellarAlchemyEventType::multiSpeedUp && rows->rowsIn(ProductionBuilding::producing).empty()) {
        AddMsg(LanguageInfo::text("cellarAlchtmy_multiSpeedNoNeed"));
        return;
    }
    const auto fields = record({ { "startPoint", record({ { "x", event.stage.x }, { "y", event.stage.y } }) } });
    if (type == CellarAlchemyEventType::multiMakeUp) {
        if (rows->rowsIn(ProductionBuilding::idle).empty()) {
            AddMsg(LanguageInfo::text(ProductionKind::ofTab(nowTab).labels.nothingToMake));
            return;
        }
        const auto& shown = rows->shownCities();
        // The product lists and the cities are both in row order, so that an index means the same
        // row in each.
        fields.set("cityArr", rows->productChoices().productLists());
        fields.set("cData", list(std::vector<Value>(shown.begin(), shown.end())));
    }
    order(type, fields);
}

void CellarAlchemy::DispatchItemEvent(int index)
{
    namespace Type = CellarAlchemyEventType;
    // Taking the type out also when the index is negative keeps a leftover type from being applied
    // to the next row tapped.
    const auto type = std::exchange(tappedType, "");
    if (type.empty() || index < 0)
        return;
    // Selectors change only the player's choice, so they end here without an order.
    if (type == Type::selectYear || type == Type::selectVariety) {
        rows->stepSelector(index, type == Type::selectVariety);
        return;
    }
    rows->updateSnapshot(index); // the question names the time that is left
    // Read after the update above, so that the order carries the fresh snapshot.
    const auto fields = record({ { "cData", rows->shownCities().at(index) } });
    if (type == Type::makeCellarAlchemy) {
        fields.set("optVal1", rows->productChoices().productLists()[index]);
        // This is -1 when the row is switched off or nothing is chosen.
        fields.set("optionsSltIndex1", rows->productChoices().productIndex(index));
    } else if (type == Type::buyOthers) {
        fields.set("rentcost", pubinfo()["rentCellarAlchmyMoney"]);
    }
    order(type, fields);
}

void CellarAlchemy::order(const std::string& type, const Value& fields)
{
    // Added to each order here, so that callers pass only what is special to theirs. The tab is
    // the one shown at the time of the tap.
    fields.set("start", 1);
    fields.set("nowTab", nowTab);
    postOrder(CellarAlchemyCommandName::commandName, type, fields);
}

/** Called before the reply's updates are merged, so the rows still have their state from before the request. */
void CellarAlchemy::CellarAlchemyStart(const NoticeEvent& notice)
{
    const auto& news = notice.body;
    const int tab = news["nowTab"].toInt(); // the player may have gone on to the other one
    std::vector<int> touched;
    // A batch touches all producing rows of the shown tab; the other notices name one city, and a
    // city without a row is passed over.
    if (news["type"] == CellarAlchemyEventType::multiSpeedUp && tab == nowTab)
        touched = rows->rowsIn(ProductionBuilding::producing);
    else if (const int index = rows->rowOf(cityKey(news["cityID"][0])); index >= 0)
        touched = { index };
    // The building is chosen by the notice's tab, not by the one on show, so the texts describe
    // the job that was really ordered.
    for (const int index : touched)
        rows->showStatusTexts(index, statusTexts(news, rows->shownCities()[index]->building(tab)));
}

std::vector<std::string> CellarAlchemy::statusTexts(const Value& news, const ProductionBuilding& before) const
{
    const auto& labels = ProductionKind::ofTab(news["nowTab"].toInt()).labels;
    if (news["type"] == CellarAlchemyEventType::buildStart) {
        // Relies on the old snapshot: a building still at level 4 gives "5" in both texts, the one
        // for the work and the one for its end. After a merge it would be one too high.
        const auto level = std::to_string(before.level + 1);
        return { LanguageInfo::text(labels.building, { { "@lv", level } }),
            LanguageInfo::text(labels.built, { { "@lv", level } }) };
    }
    // A request for a building that was already producing can only end that job, so it gets the
    // speed-up text; otherwise a new job begins.
    std::vector texts { LanguageInfo::text(
        before.nowType == ProductionBuilding::producing ? "cellarAlchtmy_speedup" : labels.making) };
    if (news["type"] == CellarAlchemyEventType::makeStart && news["msg"])
        texts.push_back(mainMarkup(news["msg"].toText(), 24, "#FFFF00"));
    return texts;
}

/** The answer to an order was lost, and with it the notice that changes its row. */
void CellarAlchemy::renew(const Value&)
{
    // The rows may not be built yet, hence the test for null. `std::ssize` is signed, like the
    // index it is compared with.
    for (int index = 0; rows && index < std::ssize(rows->shownCities()); ++index)
        rows->refill(index);
}

void CellarAlchemy::onCityChange(const NoticeData& change)
{
    // "1.citys.city12.jiu" splits into four parts, of which the third is the city's key and the
    // fourth the changed field. Shorter names and cities without a row are ignored.
    const auto keys = BaseFun::split(change.name, '.');
    const int index = keys.size() > 3 ? rows->rowOf(std::string(keys[2])) : -1;
    if (index < 0)
        return;
    // The rent decides whether the city counts as the player's, so the whole row is filled anew; a
    // changed job needs only a new snapshot.
    if (keys[3] == "rentCellarAlchemy")
        rows->refill(index);
    else
        rows->updateSnapshot(index);
}

}
