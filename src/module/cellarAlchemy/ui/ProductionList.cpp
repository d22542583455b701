/*
 * Keeps a row for each listed city and fills it from a snapshot of that city, addressing rows,
 * cities and product choices by the same index. A refill takes a new snapshot, redraws the row and
 * stores the choices; it is triggered by a selector step, by the end of the status texts or by an
 * ended countdown. Since rows are reused for other cities and their events can arrive late, the
 * handlers check the index against the current list.
 */
#include "ProductionList.h"

#include "CellarAlchemyUIConfig.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "module/cellarAlchemy/rules/ProductionKind.h"
#include "module/shell/lookUps.h"
#include "services/CreateFilters.h"
#include "toolkit/placed.h"

#include <cmath>

namespace game {

namespace {

constexpr int productionListTop = 60, buildingIconSize = 38;

// No selector gives an empty config, which hides the control. The text colour tells whether there
// is something to choose from.
std::optional<RowButton> selectorButton(const std::optional<ProductChoices::Selector>& selector, const char* type)
{
    if (!selector)
        return {};
    return RowButton { .type = type, .label = selector->text, .color = selector->hasChoice ? 0xFFFF77u : 0xFFFFFFu };
}

}

ProductionList::ProductionList()
{
    y = productionListTop;
    add(content);
    add(area);
    onPress.add(handler(this, &ProductionList::notePress));
    for (const int kind : { ProductionTab::cellar, ProductionTab::furnace }) {
        const auto art = BaseFun::GetObjByClassName(ProductionKind::ofTab(kind).icon);
        const auto built = BaseFun::pictureOf(art, buildingIconSize, buildingIconSize), grey = built->clone();
        // The filter reads the built picture and writes into its clone, so the coloured original
        // stays intact for cities that have the building.
        grey->applyFilter(*built, { 0, 0, buildingIconSize, buildingIconSize }, {},
            *CreateFilters::CreateColorMatrixFilter(0, -100, -10, 0));
        icons[kind] = { grey, built };
    }
}

void ProductionList::show(int shownTab, const ProductionCities& listed)
{
    tab = shownTab;
    cities = listed;
    // Comes before the loop, because filling an idle row asks the choices for its selectors by row
    // index.
    choices.arrSort(tab, cities);
    // Indexes still waiting belong to the previous list. A refillEnded that is already scheduled
    // then finds nothing to do.
    endedRows.clear();
    // Drops surplus rows and keeps the others for reuse: going from 3 cities to 5 keeps three
    // rows, and the loop adds two.
    rows.resize(std::min(rows.size(), cities.size()));
    content->removeAll();
    for (int i = 0; i < static_cast<int>(cities.size()); ++i) {
        if (i == static_cast<int>(rows.size()))
            addRow();
        content->add(rows[i]);
        updateSnapshot(i);
        RefreshItemData(i);
    }
    choices.store();

    const auto stage = ConstInfo::getInstance().gameSize();
    // Ten rows make 605. On a stage 640 high the visible part is limited to 580, so the list
    // scrolls by 25.
    const double height = static_cast<double>(rows.size()) * MultiShowItem::HEIGHT + 5;
    area->setUp(IOSScrollArea::VERTICAL, content, { stage.x, std::min(height, stage.y - productionListTop) },
        { stage.x, height });
}

void ProductionList::addRow()
{
    // The index is bound into the handlers for good, so a row stands for whichever city is at its
    // position, not for a certain city.
    const int index = static_cast<int>(rows.size());
    const auto row = placed(make<MultiShowItem>(), { 0, double(index * MultiShowItem::HEIGHT) });
    row->name = std::to_string(index);
    row->onTap.add(handler(this, &ProductionList::tapRow, index));
    row->addEventListener(MultiShowItem::TIMEREND, handler(this, &ProductionList::refill, index));
    row->addEventListener(MultiShowItem::COUNTEND, handler(this, &ProductionList::onCountEnd, index));
    rows.push_back(row);
}

std::vector<int> ProductionList::rowsIn(ProductionBuilding::State state) const
{
    std::vector<int> found;
    for (int i = 0; i < static_cast<int>(cities.size()); ++i)
        if (cities[i]->building(tab).nowType == state)
            found.push_back(i);
    return found;
}

int ProductionList::rowOf(const std::string& cityID) const
{
    const auto found = std::ranges::find_if(cities, [&](const auto& city) { return city->cityID == cityID; });
    return found == cities.end() ? -1 : static_cast<int>(found - cities.begin());
}

void ProductionList::refill(int index)
{
    // A row can still report its end after clear or after a shorter list was shown; there is no
    // city to read then.
    if (index >= static_cast<int>(cities.size()))
        return;
    updateSnapshot(index);
    RefreshItemData(index);
    choices.store();
}

void ProductionList::stepSelector(int index, bool isSecond)
{
    choices.step(index, isSecond);
    refill(index);
}

void ProductionList::showStatusTexts(int index, const std::vector<std::string>& texts)
{
    rows[index]->setCountdown(-1);
    rows[index]->hideButtons();
    // The texts must not be empty: an empty list sends no TIMEREND, so nothing would refill the
    // row and bring its controls back.
    rows[index]->setTimerText(texts);
}

void ProductionList::RefreshItemData(int index)
{
    namespace Config = CellarAlchemyUIConfig;
    auto& row = *rows[index];
    const auto& city = *cities[index];
    const auto& building = city.building(tab);
    // Stops a running text sequence first, since its next tick would overwrite the state set
    // below.
    row.setTimerText({});
    row.setIcon(icons[tab][building.level > 0]);
    row.setLevel(building.level > 0 ? std::to_string(building.level) : "");
    row.setCityName(LanguageInfo::text(
        city.isMine ? "cellarAlchtmy_cityName0" : "cellarAlchtmy_cityName1", { { "@name", city.cityName } }));

    // Everything is hidden first, so each branch only shows what its state needs. A building being
    // upgraded gets no button, while an occupied one gets the speed-up button.
    row.hideButtons();
    if (building.nowType == ProductionBuilding::unbuilt)
        row.setButtonConfig(city.isMine ? Config::BuildButtonConfig() : Config::BuyButtonConfig());
    else if (building.nowType == ProductionBuilding::idle)
        showIdle(index, row);
    else if (building.nowType != ProductionBuilding::upgrading)
        row.setButtonConfig(Config::SpeedButtonConfig());

    // The unbuilt state borrows the text number 3; other states use their own number. A state
    // without a text shows an empty one.
    const auto stateKey = "cellarAlchtmy_state"
        + std::to_string(building.nowType == ProductionBuilding::unbuilt ? 3 : building.nowType);
    row.setState(LanguageInfo::has(stateKey) ? LanguageInfo::text(stateKey) : "");
    row.setCountdown(building.remainTime);
}

void ProductionList::showIdle(int index, MultiShowItem& row)
{
    const int level = cities[index]->building(tab).level;
    const auto selectors = choices.getCellarAlchemyVariety(index, level);
    row.setYear(selectorButton(selectors.first, CellarAlchemyEventType::selectYear));
    row.setVariety(selectorButton(selectors.second, CellarAlchemyEventType::selectVariety));
    if (!selectors.isOff)
        row.setButtonConfig(tab == ProductionTab::cellar ? CellarAlchemyUIConfig::MakeCellarButtonConfig()
                                                         : CellarAlchemyUIConfig::MakeAlchemyButtonConfig());
    const auto& names = ProductionKind::ofTab(tab).tables;
    // With a maximum level of 10, a building at level 9 offers the upgrade and one at level 10
    // doesn't.
    row.setUpgrade(pubinfo()[names.confv1][names.maxLevel] != level);
}

void ProductionList::tapRow(int index, TouchEvent& event)
{
    // A finger that moved 6 across and 8 down has gone exactly 10 and still taps; anything further
    // is a drag. The signal fires either way, so the listener can discard a button type it has
    // kept.
    const bool isDrag = std::hypot(event.stage.x - pressPoint.x, event.stage.y - pressPoint.y) > 10;
    onRowTap(isDrag ? -1 : index);
}

/** Deferred, because filling a row can itself end the row's countdown. */
void ProductionList::onCountEnd(int index)
{
    endedRows.insert(index);
    app().clock.after(0, handler(this, &ProductionList::refillEnded));
}

/** A job with less than a second left is checked again when it has ended. */
void ProductionList::refillEnded()
{
    constexpr double second = 1000;
    double wait = second;
    // The set is emptied before the loop, because both the loop and a refill that ends a countdown
    // insert into it; those entries belong to the next run.
    for (const int index : std::exchange(endedRows, {})) {
        if (index >= static_cast<int>(cities.size()))
            continue;
        // Read from a new snapshot, as the listed one holds the time left when the row was filled.
        // With 400 and 700 ms left on two rows, the next check comes after 400 ms, and the second
        // row then waits again.
        const double left = make<CityDataStruct>(cities[index]->cityID)->building(tab).remainTime;
        if (left > 0 && left < second) {
            endedRows.insert(index);
            wait = std::min(wait, left);
        } else {
            refill(index);
        }
    }
    if (!endedRows.empty())
        app().clock.after(wait, handler(this, &ProductionList::refillEnded));
}

}
