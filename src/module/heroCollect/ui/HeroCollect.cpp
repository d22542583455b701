/*
 * Lists the sets of generals in tabs and takes the player through paying for the next level.
 * showTab() rebuilds the cells, onCell() moves the selection, and desFresh() paints the lower
 * panel from it. A payment goes from confirm() through askForPayment() to upCollectCmd(), which
 * sends a notice; the result comes back as changed player data and reaches onChange(). `selected`
 * is an index into `cells`, or -1 for none, so the two must change together.
 */
#include "HeroCollect.h"

#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "module/heroCollect/constInfo/HeroCollectNames.h"
#include "services/Cookie.h"
#include "services/Resource.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr auto storedChoice = "heroCollect_cmdType";
constexpr double listWidth = 900, rowHeight = 120, panelHeight = 134;
constexpr int columnsOfTab[] { 4, 3, 2, 2 }; // for sets of two to five generals

}

void HeroCollect::init()
{
    CUi::init();
    const auto frame = make<ScreenFrame>(LanguageInfo::text("herocollect_str1"), handler(this, &HeroCollect::close));
    const Rectangle panel { 0, STAGE_HEIGHT - panelHeight, 1.0 * STAGE_WIDTH, panelHeight };
    frame->paintArt("CPublic_bk_black", { 0, 134, panel.width, panel.y - 134 });
    frame->paintArt("CPublic_bk_xinxi", panel);
    add(frame);
    // The list ends at 140 + STAGE_HEIGHT - 278, which is 4 above the panel's top edge at
    // STAGE_HEIGHT - 134.
    setList = make<ScrollCanvas>(Rectangle { 0, 140, panel.width, STAGE_HEIGHT - 278.0 });
    add(setList);

    const Point inner { 1.0 * half(STAGE_WIDTH - listWidth), panel.y + 6 };
    tip = make<PortraitView>(Rectangle { inner.x, inner.y, listWidth, panelHeight - 12 });
    tip->show(Resource::getInstance().GetTruePath("res/showpic/heroCollect_tip.png"));
    add(tip);
    details = placed(make<TapCanvas>(Point { listWidth, panelHeight - 12 }), inner);
    add(details);
    action = placed(make<button>(), { inner.x + listWidth - 115, inner.y + 34 });
    action->onTap.add(handler(this, &HeroCollect::confirm));
    add(action);

    buildTabs();
    // Comes after everything else is made, because it uses the tabs and the list, and through
    // desFresh() the details, tip and button too.
    showTab(0);
    // The record supplies the levels, and the props supply the amounts held that needLines()
    // shows.
    watchData({ "4.heroCollect", "3.props" }, whileOpen(&HeroCollect::onChange));
}

void HeroCollect::release()
{
    // This object is reused when the screen opens again, and init() makes new parts. Tabs left in
    // the vector would stand before the new ones and shift their indices.
    removeAll();
    tabs.clear();
    cells.clear();
    setList = nullptr;
    details = nullptr;
    tip = nullptr;
    action = nullptr;
    CUi::release();
}

void HeroCollect::buildTabs()
{
    constexpr double pitch = 174;
    const auto captions = LanguageInfo::getInstance().info["herocollect_str2"];
    for (const auto& [index, caption] : captions.fields()) {
        const auto tab
            = placed(make<ShopTable>(), { half(STAGE_WIDTH - pitch * captions.size()) + pitch * index.toInt(), 80 });
        tab->name = "tab_" + index.toText();
        tab->setLabel(caption.toText());
        tab->onTap.add(handler(this, &HeroCollect::showTab, index.toInt()));
        tabs.push_back(tab);
        add(tab);
    }
}

void HeroCollect::showTab(int tab)
{
    for (int index = 0; index < std::ssize(tabs); ++index)
        tabs[index]->setSelectStatus(index == tab);
    // The member is emptied first, as the size of `cells` numbers the new cells below.
    for (const auto& cell : std::exchange(cells, {}))
        cell->removeFromParent();
    // The captions decide how many tabs there are. A tab beyond the column table gets an empty
    // page instead of reading past the array.
    const bool hasSets = tab < std::ssize(columnsOfTab);
    const auto sets = hasSets ? GeneralSet::ofSize(tab + 2) : std::vector<GeneralSet>();
    const int columns = hasSets ? columnsOfTab[tab] : 1;
    const double left = half(STAGE_WIDTH - listWidth), columnWidth = listWidth / columns;
    // Rows are rounded up: 9 sets in 4 columns give (9 + 3) / 4 = 3 rows, a page 360 high.
    auto& page = setList->reset({ 0, rowHeight * ((std::ssize(sets) + columns - 1) / columns) });
    for (int border = 1; border < columns; ++border)
        page.paintArt("CPublic_line_apart", { left + columnWidth * border - 2, 0, 4, 1.0 * page.picture()->height });
    for (const auto& set : sets) {
        const int index = static_cast<int>(cells.size());
        const double width = SetCell::headPitch * (tab + 2);
        // In the second tab, index 4 of 3 columns falls in column 1 of row 1. Three portraits take
        // 255 of the 300 wide column, and the rest is split between both sides.
        const Rectangle area { left + columnWidth * (index % columns) + half(columnWidth - width),
            rowHeight * (index / columns), width, rowHeight };
        cells.push_back(placed(make<SetCell>(set), { area.x, area.y }));
        page.add(cells.back());
        page.addArea(area, handler(this, &HeroCollect::onCell, index));
    }
    // Set directly, not by select(), which would use the old index on the new cells.
    selected = -1;
    desFresh();
}

void HeroCollect::onCell(int cell)
{
    // A tap on the selected set clears the selection.
    select(cell == selected ? -1 : cell);
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
}

void HeroCollect::select(int cell)
{
    if (selected >= 0)
        cells[selected]->show(false);
    selected = cell;
    if (selected >= 0)
        cells[selected]->show(true);
    desFresh();
}

void HeroCollect::onChange()
{
    // The titles contain the levels, so all cells are shown again, not just the selected one.
    for (int cell = 0; cell < std::ssize(cells); ++cell)
        cells[cell]->show(cell == selected);
    desFresh();
}

void HeroCollect::desFresh()
{
    details->reset({ listWidth, panelHeight - 12 });
    tip->visible = selected < 0;
    // The button stays hidden without a selection, since confirm() looks up the selected cell and
    // would throw at -1.
    action->visible = false;
    if (selected < 0)
        return;
    const auto& set = cells[selected]->set;
    details->paintText(set.displayName(), mainFormat(26, 0xFFFF00), { 0, 0, 0, 36 });
    details->paintLines(set.awardText(), mainFormat(20), { 0, 36 }, 440);
    details->paintLines(LanguageInfo::text(set.isHighest() ? "herocollect_str6" : "herocollect_str0"),
        mainFormat(20, 0xFFEA97), { 0, 88 }, 760);
    constexpr int needPitch = 160;
    int line = 0;
    for (const auto& need : set.needLines()) {
        const auto text = fittedText(BaseFun::createStrCacheBmd(need, mainFormat(20)), needPitch - 5);
        details->paintPicture(
            text, { 460.0 + needPitch * (line % 2), 4.0 + 28 * (line / 2) + half(28 - text->height) });
        ++line;
    }
    // A set without a record can be opened whatever its highest level is.
    action->visible = !set.progress() || !set.isHighest();
    action->setLabel(LanguageInfo::text(set.progress() ? "herocollect_str5" : "herocollect_str4"));
}

void HeroCollect::askForPayment(const GeneralSet& set)
{
    // The order of the options matters, because the answer's index is sent as the mode: 0 pays
    // with props, 1 with money. The level is bound now, so that the answer can be compared with
    // the level then reached.
    AddMsg(LanguageInfo::text("herocollect_str10"),
        { .onAnswer = whileOpen(&HeroCollect::upCollectCmd, set, set.level()),
            .options = { LanguageInfo::text("herocollect_str11"), set.costCaption() },
            .defSlt = Cookie::getInstance().cookie[storedChoice].toInt() });
}

/** The level when the player was asked: if a lost order has raised it, the next one has another price. */
void HeroCollect::upCollectCmd(const GeneralSet& set, int level, const MsgAnswer& answer)
{
    // No option was chosen, so nothing is stored or sent.
    if (answer.option == -1)
        return;
    if (set.level() != level && !set.isHighest())
        return askForPayment(set);
    // Stored so that the next question starts with the same means of payment.
    Cookie::getInstance().cookie.set(storedChoice, answer.option);
    Cookie::getInstance().FlushCookie();
    SetNotice(moduleName, HeroCollectCommandName::HeroCollectBusinessLogic,
        record({ { "name", "up" }, { "gSerial", set.gSerial }, { "mode", answer.option } }));
}

void HeroCollect::close()
{
    SetNotice(moduleName, HeroCollectCommandName::HeroCollectBusinessLogic, record({ { "name", "return" } }));
}

}
