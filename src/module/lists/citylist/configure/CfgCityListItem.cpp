/*
 * Holds the table of the city list's columns and derives the grid, the titles and the names of the
 * sorts from it. A column has two numbers: its `CityColumn` value, which says what it shows, and
 * its place in the table, which is its position on screen; `placeOf` leads from the first to the
 * second. The cell renderers draw the picture and the status, while the other columns use plain
 * words. The status cell keeps a timer running while its bar grows.
 */
#include "CfgCityListItem.h"

#include "app/LanguageInfo.h"
#include "module/lists/citylist/api/cityDB.h"
#include "runtime/core/App.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/Tints.h"
#include "words/words.h"

namespace game {

namespace {

struct CityColumnEntry {
    int column;
    const char* title; // suffix of the title's key
    double widthRatio;
    const char* sort; // suffix of the sort's name and of its tip's key
    std::array<std::string_view, 2> fields = {}; // those of the city's record that only this cell shows
};

// The order here is the order on screen. The picture column must stay first, because `titles` and
// `columnOfSort` skip the first entry. The ratios add up to 1.
constexpr CityColumnEntry shownCityColumns[] {
    { CityColumn::head, "", 0.0917, "" },
    { CityColumn::cityName, "city", 0.126, "Level" },
    { CityColumn::master, "master", 0.1743, "Master", { "masterID" } },
    { CityColumn::jobGens, "jobGens", 0.07, "JobGens" },
    { CityColumn::oppositionGens, "oppGens", 0.07, "OppGens" },
    { CityColumn::inJailGens, "inJailGens", 0.07, "JailGens" },
    { CityColumn::defense, "defense", 0.07, "Defense", { "life" } },
    { CityColumn::population, "pop", 0.07, "Pop", { "pNum" } },
    { CityColumn::tax, "tax", 0.07, "Tax" },
    { CityColumn::requisitions, "requisitions", 0.07, "Requisitions" },
    { CityColumn::status, "status", 0.118, "Status", { "status", "timeRe" } },
};

class CityListHeadCellRender final : public FramedCellRender {
public:
    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) override
    {
        // Casting to a reference throws `std::bad_cast` if the row is not a `cityDB`.
        const auto& shown = dynamic_cast<const cityDB&>(*data);
        const auto city = shown.curCityData;
        const auto level = outlinedText(LanguageInfo::text("default_level") + shown.wordsOf(CityColumn::level).text,
            { .font = ConstInfo::font_Tahoma.fontName, .size = 9, .color = 0xFFFFFF });
        drawFramed(canvas,
            Resource::getInstance().GetCityPicHeadPath(
                Resource::RESTYPE_CITY, city["level"].toInt(), city["ctype"].toInt()),
            level, { 3, 36 });
        BaseFun::drawInto(canvas, BaseFun::GetObjByClassName("default_head_city"), pictureArea());
        // The red point is drawn last so that it lies on top of the picture and its frame.
        if (!isLordsCity(city) && isSpiedOn(city))
            BaseFun::drawInto(canvas, BaseFun::GetObjByClassName("CMap_point_red"), { x + 15.0, y + 40.0, 15, 15 });
    }
};

/** The city's status: at war, at peace, or upgrading with a progress bar. */
class CityListStatusCellRender final : public CellRender {
public:
    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) override
    {
        // Stops the timer of the city drawn here before, which would go on painting its bar into
        // this cell.
        emptyData();
        clear(*canvas, { 0, 0, 1.0 * W, H - 1.0 });
        const auto shown = dynamic_cast<const cityDB&>(*data).curCityData;
        // War hides an upgrade: a city that is both at war and upgrading shows the text for war
        // and no bar.
        if (shown["isWar"] == 1 || shown["status"] != CityStatus::upgrading)
            return drawText(*canvas,
                LanguageInfo::text(shown["isWar"] == 1 ? "cityList_Status_Waring" : "cityList_Status_Normal"),
                mainFormat(24));
        BaseFun::DrawStrToCanvas(canvas, LanguageInfo::text("cityList_Status_UpDating"), mainFormat(24), x + 5, y + 3);
        BaseFun::DrawToCanvas(canvas, BaseFun::GetObjByClassName("CSpr_Pro_workBack"), x + 5, y + barTop);
        page = canvas;
        city = shown;
        progress = 0;
        // The interval depends on the frame rate: 300 at 30 FPS, 150 at 60. The direct call below
        // draws the first piece without waiting for it.
        app().clock.every(9000.0 / ConstInfo::getInstance().FPS(), handler(this, &CityListStatusCellRender::grow));
        grow();
    }

    void emptyData() override
    {
        app().clock.stop(handler(this, &CityListStatusCellRender::grow));
        page = nullptr;
        city = {};
    }

private:
    static constexpr int barTop = 34;

    void grow()
    {
        const double all = city["timeAll"].toInt(), done = all - city["timeRe"].toInt();
        // Returns without stopping the timer, so a later tick can still draw.
        if (city["status"] != CityStatus::upgrading || (all == 1 && done == 0))
            return;
        // The bar is full when 1 is left: with `timeAll` 61, a `timeRe` of 31 gives 30 / 60 = 0.5
        // and a `timeRe` of 1 gives 60 / 60. A `timeAll` of 1 is handled apart, as it would divide
        // by zero.
        const double share = all == 1 ? (done > 0 ? 1 : 0) : done / (all - 1);
        // The lower bound of 0.01 makes the first call exceed the initial 0, so a sliver is drawn
        // even at the start.
        const double before = std::exchange(progress, std::clamp(share, 0.01, 1.0));
        const auto bar = make<Sprite>();
        const auto fill = BaseFun::GetObjByClassName("CSpr_Pro_work");
        bar->add(fill);
        if (progress >= 1)
            fill->filters = tint::green();
        // The bar is painted over what is already there, so a repaint is needed just when it has
        // grown.
        if (progress > before)
            BaseFun::DrawToCanvasByClipRect(
                page, bar, x + 5, y + barTop, { 0, 0, fill->width() * progress + 1, fill->height() });
        // A full bar needs no more ticks, so the timer ends and the canvas and record are let go.
        if (progress >= 1)
            emptyData();
    }

    Ref<Picture> page;
    Value city;
    double progress = 0;
};

Ref<CellRender> makeCityCell(const DGColumn& column)
{
    if (column.column == CityColumn::head)
        return make<CityListHeadCellRender>();
    if (column.column == CityColumn::status)
        return make<CityListStatusCellRender>();
    return make<WordsCellRender>();
}

}

ListGrid::Setup CfgCityListItem::gridSetup()
{
    ListGrid::Setup setup { .makeRender = makeCityCell };
    // Keeping the table's order makes an entry's index equal to its grid position.
    for (const auto& entry : shownCityColumns)
        setup.columns.push_back({ .column = entry.column, .widthRatio = entry.widthRatio });
    return setup;
}

std::vector<HeaderRender::Title> CfgCityListItem::titles()
{
    std::vector<HeaderRender::Title> all;
    for (const auto& entry : std::span(shownCityColumns).subspan(1))
        all.push_back({ LanguageInfo::text(std::string("cityList_DG_fieldName_") + entry.title), entry.column,
            entry.widthRatio });
    // This is 0.0917 + 0.126, the ratios of the first two columns, and must change with them.
    all.front().widthRatio = 0.2177; // also spans the picture column
    // Shifts the label past the picture: a `STAGEW` of 1000 gives 125.
    all.front().labelOffX = static_cast<int>(ConstInfo::getInstance().STAGEW * 0.2177 * 0.5765);
    return all;
}

// The place differs from the enum value: `master` is 3 in the enum but stands at place 2. The
// column must be in the table, as `level` is not: the result would then be 11, one past the last
// entry, and callers use it as an index.
int CfgCityListItem::placeOf(int column)
{
    return static_cast<int>(std::ranges::find(shownCityColumns, column, &CityColumnEntry::column) - shownCityColumns);
}

// `life` gives 6, the place of the defense cell. `level` is in no entry and gives none, which
// tells `CityList::onChange` to redraw the whole row.
std::optional<int> CfgCityListItem::onlyPlaceShowing(std::string_view field)
{
    for (const auto& entry : shownCityColumns)
        if (std::ranges::find(entry.fields, field) != entry.fields.end())
            return placeOf(entry.column);
    return {};
}

std::string CfgCityListItem::sortClassOf(int column)
{
    return std::string("module.lists.citylist.api.conditionals.csort_By") + shownCityColumns[placeOf(column)].sort;
}

// Inverts `sortClassOf` by comparing the name built for each titled column. An empty or unknown
// name gives none, and the list then has no sort column.
std::optional<int> CfgCityListItem::columnOfSort(const std::string& sortClass)
{
    for (const auto& entry : std::span(shownCityColumns).subspan(1))
        if (sortClassOf(entry.column) == sortClass)
            return entry.column;
    return {};
}

std::string CfgCityListItem::sortDesc(int column)
{
    return LanguageInfo::text(std::string("cityList_tip_sortBy") + shownCityColumns[placeOf(column)].sort);
}

}
