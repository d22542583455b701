/*
 * Draws the city's picture, nine captioned figures and the introduction on one canvas. The
 * constructor paints the captions and backgrounds once, and later calls only change the values and
 * pictures. Figures pass through write, which decides whether the player sees the value, the
 * "unknown" text or dashes. Tax and food come from the server's preview, so showYield fills them
 * apart from show, and both have to be called for a complete panel. The enum Row, the table and
 * the list of value bands share one order and must change together.
 */
#include "CityFacts.h"

#include "app/LanguageInfo.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr Rectangle cityHeadArea { 30, 50, 220, 220 };
constexpr auto cityDetailHasNoData = "--"; // for a city that is not in the table

struct FactRow {
    const char* caption;
    // The value is centred in this area, and its top also places the caption.
    Rectangle band;
    // If true, the value is withheld unless the city is the player's own or has been spied on.
    bool needsSpy;
};

// In the order of `CityFacts::Row`.
constexpr FactRow cityDetailDynamic[] {
    { "cityDetail_city", { 360, 55, 175, 36 }, false },
    { "cityDetailjunzhu", { 360, 95, 175, 36 }, true },
    { "cityDetailfangyu", { 360, 135, 175, 36 }, true },
    { "cityDetailrenkou", { 385, 175, 115, 36 }, true },
    { "cityDetailshuishou", { 385, 215, 115, 36 }, true },
    { "cityDetailzhengliang", { 385, 255, 115, 36 }, true },
    { "cityDetailwujiang", { 660, 55, 100, 36 }, false },
    { "cityDetailzaiye", { 660, 95, 100, 36 }, false },
    { "cityDetailguanya", { 660, 135, 100, 36 }, false },
};

}

CityFacts::CityFacts()
    : TapCanvas({ 960, 490 })
    , head(make<PortraitView>(cityHeadArea))
{
    paintBack();
    // Creates the bands in the table's order, so that write can use a Row as the index.
    for (const auto& row : cityDetailDynamic) {
        values.push_back(make<ValueBand>(row.band, mainFormat(24)));
        add(values.back());
    }
    add(head);
    add(namePicture);
    add(placed(introduction, { 298, 312 }));
}

void CityFacts::paintBack()
{
    const auto format = mainFormat(24, cityDetailConstInfo::captionColor);
    // Relies on the enum's order: rows before wujiang form the left column, the others the right
    // one.
    for (int row = level; row <= guanya; ++row) {
        const double top = cityDetailDynamic[row].band.y;
        const Rectangle captionArea { row < wujiang ? 275.0 : 585.0, top, 78, 36 };
        if (row < wujiang) {
            paintArt("C_TextFieldBack0", { 270, top, 265, 36 });
        } else {
            paintArt("C_CountDownBack", { 647, top, 310, 36 });
            paintArt("C_TextFieldBack4", captionArea);
        }
        paintText(LanguageInfo::text(cityDetailDynamic[row].caption), format, captionArea);
    }
    for (const auto& [caption, top] : { std::pair { "cityDetailLabel1", 55.0 }, { "cityDetailLabelAppoint", 175.0 } }) {
        paintArt("C_TextFieldBack5", { 545, top, 36, 114 });
        paintLines(LanguageInfo::text(caption), format, { 547, top + 25 }, 30);
    }
    paintArt("CPublic_bk_black", { 270, 295, 680, 195 });
    paintArt("CPublic_head_bk", { 12, 10, 258, 280 });
}

void CityFacts::show(const ShownCity& shown)
{
    const auto& city = shown.city;
    const auto count = [&](const char* generals) { return std::to_string(city[generals].size()); };
    // The record counts levels from 0, so a new city reads LV1.
    write(level, shown, shown.row()["name"].toText() + " LV" + std::to_string(city["level"].toInt() + 1));
    write(junzhu, shown, shown.masterText());
    write(fangyu, shown, shown.defenceText());
    // Red marks a city with enough people for its next level. If the figure is hidden, write
    // ignores the colour, so red does not give it away.
    write(renkou, shown, std::to_string(city["pNum"].toInt()), shown.hasPeopleToGrow() ? 0xFF0000 : 0xFFFFFF);
    // Generals at work out of all on the roster.
    write(wujiang, shown, count("workGenArr") + "/" + count("onJobGenArr"));
    write(zaiye, shown, count("joblessGenArr"));
    write(guanya, shown, count("prisonGenArr"));
    introduction->picture = BaseFun::createStrCacheBmd(
        shown.row()["name"] ? shown.introduction() : cityDetailHasNoData, mainFormat(24), {}, 616);
    showPictures(city);
}

void CityFacts::showYield(const ShownCity& shown, const Value& preview)
{
    for (const auto& [row, field] : { std::pair { shuishou, "getMoney" }, { zhengliang, "getFoods" } })
        write(row, shown,
            shown.showMyCityDetail() ? std::to_string(preview[field].toInt())
                                     : LanguageInfo::text("UnKnownPropertyStr"));
    if (preview && (shown.city["taxLevelUp"].toInt() >= 1 || shown.city[cityDetailConstInfo::shangyeKEY].size() > 0))
        values[shuishou]->x -= 10;
}

void CityFacts::write(Row row, const ShownCity& shown, const std::string& markup, std::uint32_t color)
{
    const auto& [caption, band, needsSpy] = cityDetailDynamic[row];
    auto& value = *values[row];
    // Tested first: a city missing from the table shows dashes in every row, even in those that
    // need no spy.
    if (!shown.row()["name"])
        value.setText(cityDetailHasNoData, 0xFFFFFF);
    else if (needsSpy && !shown.cityDetailDB())
        value.setText(LanguageInfo::text("UnKnownPropertyStr"), 0xFFFFFF);
    else
        value.setText(markup, color);
    // Done after the text is set, as it depends on the text's width. A value 55 wide in a band of
    // 175 at 360 starts at 360 + 60 = 420.
    value.x = band.x + half(band.width - value.width()); // `showYield` may have moved it
}

void CityFacts::showPictures(const Value& city)
{
    const auto& resource = Resource::getInstance();
    head->show(resource.GetCityPicHeadPath(Resource::RESTYPE_CITY_BIG, city["level"].toInt(), city["ctype"].toInt()));
    // The exchange stores the new id and returns the old one. The same city is skipped only if its
    // name picture has arrived; otherwise the load is started again.
    if (std::exchange(namedCity, city["id"]) == city["id"] && namePicture->picture)
        return;
    // The old picture goes at once, so that the previous city's name does not stand beside the new
    // figures. Dropping the pending loads keeps a late reply from putting it back.
    namePicture->picture = nullptr;
    nameLoads->drop();
    nameLoads->load(resource.GetCityNamePath(Resource::RESTYPE_CITY_NAME, city["id"].toInt()),
        handler(this, &CityFacts::onNamePicture));
}

void CityFacts::onNamePicture(const Ref<Picture>& loaded)
{
    namePicture->picture = loaded;
    // Can be placed only now that its size is known. It sits in the lower right corner of the head
    // area, at 250 and 270: a picture of 80 by 40 goes to 170, 230.
    namePicture->x = cityHeadArea.x + cityHeadArea.width - loaded->width;
    namePicture->y = cityHeadArea.y + cityHeadArea.height - loaded->height;
}

}
