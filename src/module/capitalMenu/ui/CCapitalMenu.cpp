/*
 * Shows six columns side by side, each painted into one bitmap, and turns taps on them into
 * orders. `init` builds the background and asks for the player's data; `refresh` paints once the
 * answers are in, and later repaints a column only when its lock or its list has changed. Taps are
 * matched by coordinates, first to a column and then to the entry areas that `paintList` stored.
 * `pick` opens and closes the lists, or posts an order and closes the menu. The columns outlive a
 * closing, so `release` resets what belongs to one showing.
 */
#include "CCapitalMenu.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/capitalMenu/constInfo/CapitalMenuNames.h"
#include "runtime/display/DropShadowFilter.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/Utilities.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

namespace {

using namespace CapitalMenuEventType;

// Paths in the answers. `init` asks for the two numbered records as "0|4", so a change here must
// be made there too.
constexpr auto recordPath = "0";
constexpr auto profilePath = "4";
constexpr auto tablePath = "pubinfo.data";

constexpr Point panelSize { 960, 440 };
constexpr int panelDrop = 10; // below the middle of the stage
constexpr int hintTop = 400; // just above the menu bar's marks

constexpr int columnWidth = 140;
constexpr int columnHeight = 350;
constexpr int columnGap = 10;
// Six columns and the five gaps between them: 840 + 50 = 890. The count is fixed here, so it must
// change together with `makeColumns`.
constexpr int rowWidth = 6 * columnWidth + 5 * columnGap;

constexpr std::uint32_t columnColor = 0xFF1E1410;
constexpr int bandTop = 10;
constexpr int pictureGap = 5;
constexpr double pictureHeight = 270;
constexpr int infoTop = 322;
constexpr double lockSide = 67;
constexpr int lockArea = 312; // below the band

// The list of a column.
constexpr int entryHeight = 32;
constexpr int entryWidth = 105;
constexpr int entryLeft = 19;
constexpr int listTop = 56;
constexpr int listHeight = 250;
constexpr int widestGap = 23;

/** Wrapped to a column, with centred lines. */
Ref<Picture> paintWrapped(const std::string& text, TextFormat format, const Filters& filters = {})
{
    format.align = TextAlign::center;
    return BaseFun::createStrCacheBmd(text, format, filters, columnWidth);
}

void drawCentred(const Ref<Picture>& canvas, const Ref<Picture>& picture, int y)
{
    BaseFun::DrawToCanvas(canvas, picture, half(canvas->width - picture->width), y);
}

}

CCapitalMenu::CCapitalMenu()
    : MenuArr(makeColumns())
{
}

// The columns stand on the screen in this order. Each has either an `order` or a `list`; if one
// had both, a tap beside its entries would post the order. The keys of columns and entries also
// name their limits in the table. An entry's key must differ from the column keys, or `pick` would
// take it for a column and could open that column's list.
std::vector<CCapitalMenu::Column> CCapitalMenu::makeColumns()
{
    const auto text = [](const char* key) { return LanguageInfo::text(key); };
    using Menu = CCapitalMenu;
    return {
        { .key = "yw",
            .art = "Cbmd_yw",
            .name = text("yw_name"),
            .lockInfo = text("yw_lockInfo"),
            .info = text("yw_info"),
            .isUnlocked = &Menu::isVipOrLongHere,
            .order = capital_Yw },
        { .key = "whb",
            .art = "Cbmd_whb",
            .name = text("whb_name"),
            .lockInfo = text("whb_lockInfo"),
            .info = text("whb_info"),
            .isUnlocked = &Menu::isLongHere,
            .order = capital_Whb },
        { .key = "tsj",
            .art = "Cbmd_tsj",
            .name = text("tsj_name"),
            .lockInfo = text("tsj_lockInfo"),
            .info = text("tsj_info"),
            .isUnlocked = &Menu::hasCities,
            .order = capital_Tsj },
        { .key = "jqs",
            .art = "Cbmd_qyh",
            .name = text("jqs_name"),
            .lockInfo = text("jqs_lockinfo"),
            .info = text("jqs_info"),
            .isUnlocked = &Menu::always,
            .list = { { "chouj", text("jqs_choujiang"), capital_jqs_choujiang },
                { "combine", text("jqs_combine"), capital_jqs_combine, &Menu::isInSecondChapter,
                    text("jqs_combine_lockinfo") },
                { "weapon", text("jqs_weapon"), capital_jqs_weapon } } },
        { .key = "fbl",
            .art = "Cbmd_fbl",
            .name = text("fbl_name"),
            .lockInfo = text("fbl_lockInfo"),
            .info = text("fbl_info"),
            .isUnlocked = &Menu::hasCities,
            .list = { { "collectgen", text("fbl_collectgen"), capital_Fbl_collectgen },
                { "honour", text("fbl_honour"), capital_Fbl_honour },
                { "assess", text("fbl_assess"), capital_Fbl_assess },
                { "necromancy", text("fbl_necromancy"), capital_Fbl_necromancy, &Menu::isWeekHere,
                    text("fbl_necromancy_lockInfo") },
                { "askGod", text("fbl_askGod"), capital_Fbl_askGod },
                { "qyh", text("qyh_name"), capital_Qyh, &Menu::hasGenerals, text("qyh_lockInfo") } } },
        { .key = "jjc",
            .art = "Cbmd_jcc",
            .name = text("jjc_name"),
            .lockInfo = text("jjc_lockInfo"),
            .info = text("jjc_info"),
            .isUnlocked = &Menu::hasCities,
            .list = { { "citylist", text("jjc_citylist"), capital_Jjc_citylist },
                { "allcitys", text("jjc_allcitys"), capital_Jjc_allcitys },
                { "allgens", text("jjc_allgens"), capital_Jjc_allgens },
                { "searchGen", text("genControl_controlTitle"), capital_Jjc_searchGen } } },
    };
}

// The limit for "whb", for example, is the field "capitalMenuLimit_whb".
int CCapitalMenu::limitOf(const std::string& key) const { return data[tablePath]["capitalMenuLimit_" + key].toInt(); }

std::string CCapitalMenu::explainLock(const std::string& key, const std::string& text) const
{
    return BaseFun::ReplaceString({ "[num]" }, { limitOf(key) }, text);
}

bool CCapitalMenu::hasBeenHere(int days) const
{
    const auto first = data[recordPath]["analytics"]["firstTime"].toText();
    const auto now = ConstInfo::getInstance().GET_SYSTEMTIME();
    // Without a first login date the answer is no, even for a limit of 0.
    return !first.empty() && now.utcDay() - BaseFun::CreateDate(first).utcDay() >= days;
}

bool CCapitalMenu::isLongHere(const std::string& key) const { return hasBeenHere(limitOf(key)); }

bool CCapitalMenu::isVipOrLongHere(const std::string& key) const
{
    return data[recordPath]["vipLevel"].toInt() != 0 || isLongHere(key);
}

bool CCapitalMenu::hasCities(const std::string& key) const
{
    return data[profilePath]["getCityNum"].toInt() >= limitOf(key);
}

bool CCapitalMenu::hasGenerals(const std::string& key) const
{
    return data[profilePath]["genTotalNum"].toInt() >= limitOf(key);
}

bool CCapitalMenu::isInSecondChapter(const std::string&) const { return data[recordPath]["isTwo"].toInt() > 0; }

// A second call while the menu is open changes nothing; it would otherwise add another container.
// The columns appear later, in `onAnswers`.
void CCapitalMenu::init()
{
    if (isOpen())
        return;
    CUi::init();
    build();
    askData({ .player = "0|4", .tables = tablePath }, whileOpen(&CCapitalMenu::onAnswers));
}

void CCapitalMenu::build()
{
    container = make<Sprite>();
    // Taps reach the container as a whole and not a bitmap in it, so `columnAt` has to find the
    // column by its place.
    container->mouseChildren = false;
    container->add(stageCover());

    const auto canvas = make<Picture>(panelSize.x, panelSize.y);
    BaseFun::drawInto(canvas, BaseFun::GetObjByClassName("Csp_back_new"), { 0, 0, panelSize.x, panelSize.y });
    drawCentred(canvas, BaseFun::createStrCacheBmd(LanguageInfo::text("clickRandomBack"), mainFormat(20)), hintTop);
    const auto back = make<Bitmap>(canvas);
    back->x = half(STAGE_WIDTH - panelSize.x);
    back->y = half(STAGE_HEIGHT - panelSize.y) + panelDrop;
    container->add(back);

    add(container);
    container->onTap.add(whileOpen(&CCapitalMenu::onColumnTap));
    onTap.add(whileOpen(&CCapitalMenu::onScreenTap));
}

void CCapitalMenu::release()
{
    if (!isOpen())
        return;
    // `MenuArr` is filled once, in the constructor, so its display state has to be undone here.
    // With `bm` null, the next showing makes new bitmaps in its new container and paints them,
    // whatever `state` says.
    for (auto& column : MenuArr) {
        column.bm = nullptr;
        column.listKey = false;
        for (auto& entry : column.list)
            entry.rct = {};
    }
    // This object is used again for the next showing, and `build` would add `onScreenTap` a second
    // time if the handler stayed.
    onTap.removeAll();
    removeAll();
    container = nullptr;
    // Without data `refresh` does nothing, so old values can't be painted before the new answers
    // come.
    data = {};
    CUi::release();
}

void CCapitalMenu::onAnswers(const Value& answers)
{
    data = answers;
    refresh();
}

void CCapitalMenu::refresh()
{
    if (!data[recordPath] || !data[profilePath] || !data[tablePath])
        return;
    int x = half(STAGE_WIDTH - rowWidth);
    for (auto& column : MenuArr) {
        refreshColumn(column);
        column.bm->x = x;
        column.bm->y = half(STAGE_HEIGHT - columnHeight);
        x += columnWidth + columnGap;
    }
}

void CCapitalMenu::refreshColumn(Column& column)
{
    const bool isUnlocked = (this->*column.isUnlocked)(column.key);
    // A column that would look as it did when last painted is left alone; one without a bitmap is
    // painted in any case.
    if (column.bm && column.state == isUnlocked && column.listState == column.listKey)
        return;
    column.state = isUnlocked;
    column.listState = column.listKey;
    if (!column.bm) {
        column.bm = make<Bitmap>();
        container->add(column.bm);
    }
    column.bm->picture = paintColumn(column);
}

Ref<Picture> CCapitalMenu::paintColumn(Column& column) const
{
    const auto canvas = make<Picture>(columnWidth, columnHeight, false, columnColor);
    const auto band = BaseFun::GetObjByClassName("Csp_bk_menuTitle");
    const int bandHeight = static_cast<int>(band->height()), bandBottom = bandTop + bandHeight;
    BaseFun::DrawToCanvas(canvas, band, half(columnWidth - band->width()), bandTop);
    const auto name = BaseFun::createStrCacheBmd(column.name, mainFormat(24));
    drawCentred(canvas, name, bandTop + half(bandHeight - name->height));
    // Art that can't be found is left out. Otherwise its height is brought to 270: art 540 high
    // gets the factor 0.5, while the width keeps the factor 1.
    if (const auto art = BaseFun::GetObjByClassName(column.art))
        BaseFun::DrawToCanvas(
            canvas, art, half(columnWidth - art->width()), bandBottom + pictureGap, 1, pictureHeight / art->height());
    drawCentred(canvas, paintWrapped(column.info, mainFormat(18)), infoTop);
    // Drawn last, so that the lock or the list lies over the art. A locked column shows no list,
    // even if `listKey` is set.
    if (!column.state)
        paintLock(canvas, column, bandBottom);
    else if (column.listKey)
        paintList(canvas, column);
    return canvas;
}

void CCapitalMenu::paintLock(const Ref<Picture>& canvas, const Column& column, int bandBottom) const
{
    static const Filters shadow { make<DropShadowFilter>() };
    BaseFun::drawInto(canvas, BaseFun::GetObjByClassName("Cbmd_lock"),
        { double(half(columnWidth - lockSide)), double(bandBottom + half(lockArea - lockSide)), lockSide, lockSide });
    const auto picture = paintWrapped(explainLock(column.key, column.lockInfo), mainFormat(22, 0xFF9900), shadow);
    drawCentred(canvas, picture, 30 + half(columnWidth - picture->height));
}

void CCapitalMenu::paintList(const Ref<Picture>& canvas, Column& column) const
{
    const int count = static_cast<int>(column.list.size());
    // Needs at least two entries, because the free space is divided by the number of gaps. Six
    // entries take 192 of 250, and 58 / 5 gives a gap of 11; three leave 154 / 2 = 77, which is
    // cut to 23.
    const int gap = std::min(widestGap, (listHeight - entryHeight * count) / (count - 1));
    // Three entries with gaps of 23 take 142, so they start at 56 + 108 / 2 = 110.
    int y = listTop + half(listHeight - entryHeight * count - gap * (count - 1));
    const auto back = BaseFun::GetObjByClassName("CRedBack");
    for (auto& entry : column.list) {
        BaseFun::drawInto(canvas, back, { entryLeft, double(y), entryWidth, entryHeight });
        const auto name = BaseFun::createStrCacheBmd(entry.name, mainFormat(22));
        BaseFun::DrawToCanvas(canvas, name, entryLeft + half(entryWidth - name->width), y);
        // The tap area spans the column's width and reaches into the gaps above and below, so that
        // neighbouring areas meet without a dead strip. It is relative to the column, as
        // `onColumnTap` expects.
        entry.rct = { 0, double(y - half(gap)), columnWidth, double(entryHeight + gap) };
        y += entryHeight + gap;
    }
}

// Finds a column that is painted and unlocked. For a locked one it returns null, so a tap there
// does nothing: `onScreenTap` doesn't close the menu either, since the place is inside the row.
CCapitalMenu::Column* CCapitalMenu::columnAt(Point place)
{
    const auto isThere = [&](const Column& column) {
        return column.bm && column.state
            && UIMakerFunction::IsMouseInArea(place, { column.bm->x, column.bm->y, columnWidth, columnHeight });
    };
    const auto found = std::find_if(MenuArr.begin(), MenuArr.end(), isThere);
    return found == MenuArr.end() ? nullptr : &*found;
}

void CCapitalMenu::onColumnTap(TouchEvent& touch)
{
    const auto place = toLocal(touch.stage);
    auto* column = columnAt(place);
    if (!column)
        return;
    const Point inColumn { place.x - column->bm->x, place.y - column->bm->y };
    const auto isThere = [&](const Entry& entry) {
        // The areas are empty while the list is closed, so the first tap on such a column matches
        // no entry and reaches `pick` with the column's own key, which opens the list.
        return !entry.rct.isEmpty() && UIMakerFunction::IsMouseInArea(inColumn, entry.rct);
    };
    const auto entry = std::find_if(column->list.begin(), column->list.end(), isThere);
    if (entry == column->list.end())
        pick(column->key, column->order);
    else if ((this->*entry->isAvailable)(entry->key))
        pick(entry->key, entry->order);
    else {
        AddMsg(explainLock(entry->key, entry->lockInfo));
        // The empty order keeps the menu open. As no column has an entry's key, the list closes.
        pick(entry->key, "");
    }
}

/** Opens the list of the column with this key, closes the other lists, and posts the order if there is one. */
void CCapitalMenu::pick(const std::string& key, const std::string& order)
{
    for (auto& column : MenuArr) {
        column.listKey = !column.list.empty() && column.key == key;
        if (!column.listKey)
            for (auto& entry : column.list)
                entry.rct = {};
    }
    // Has to follow the change of `listKey`: painting an open list fills the `rct` fields that the
    // next tap is matched against.
    refresh();
    if (order.empty()) {
        single<DoubleTapGuard>().skipSecondTap(); // it would hit an entry of the list that has just opened
        return;
    }
    // Posted before `close`, which sends a notice of its own with `capitalClose`.
    SetNotice(ModuleName::capitalMenu, CapitalMenu, record({ { "type", order } }));
    close();
}

/** A tap beside the columns closes the menu, as the hint says. One between two columns has just missed them. */
void CCapitalMenu::onScreenTap(TouchEvent& touch)
{
    const Rectangle columns { double(half(STAGE_WIDTH - rowWidth)), double(half(STAGE_HEIGHT - columnHeight)), rowWidth,
        columnHeight };
    if (!UIMakerFunction::IsMouseInArea(toLocal(touch.stage), columns))
        close();
}

void CCapitalMenu::close()
{
    if (!isOpen())
        return;
    release();
    SetNotice(ModuleName::capitalMenu, CapitalMenu, record({ { "type", capitalClose } }));
}

}
