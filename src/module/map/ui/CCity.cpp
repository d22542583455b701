/*
 * Keeps the model of one city in step with the store. `refresh` finds the city's record, parses it
 * into `now`, and derives from it the colour, the picture and the areas of picture and name.
 * `nameColor` and `look` hold the inputs of the last computation, so that equal inputs end the
 * work early. `clean` empties `look`, which makes the next computation of the area run in full.
 */
#include "CCity.h"

#include "app/ConstInfo.h"
#include "map/CitySigns.h"
#include "module/map/CCityDB.h"
#include "module/map/ForcesMap.h"
#include "words/words.h"

namespace game {

namespace {

constexpr double ownFlag = 1.5; // the scale of the player's own flags

}

CCity::CCity(int cid)
    : cid(cid)
    , store(CCityDB::getInstance())
    , typeKey("CMap_city" + std::to_string(cid))
{
    refresh();
    // Must follow `refresh`, whose call of `clean` would hide the name again.
    clickState = cityData && CitySigns::isOwn(*now) ? NameState::faint : NameState::hidden;
}

// With `Refresh_Time` neither name nor area is computed: the record is only read and parsed again,
// and a state that has ended is cleaned.
void CCity::refresh(const std::string& group)
{
    findRecord();
    cityConData = store.cityFixedData[cityKey(cityData ? cityData["id"] : Value(cid))];
    if (!cityData) {
        // Without a record there is no flag or icon, and the area comes from the store's size for
        // this city.
        setRct({});
        return;
    }
    now->parse2(cityData);
    if (isInCloud()) {
        clean();
        return;
    }
    // After a collection the state is reset at once. The next full refresh computes the area again.
    if (look.state != CCityDB::State_Nomal && CitySigns::state(*now) == CCityDB::State_Nomal)
        clean();
    if (group.empty() || group == Refresh_Name)
        refreshName();
    if (group.empty() || group == Refresh_City)
        refreshCity();
}

// After `clean` the stored state is -2, the mark of a look not yet computed, so the city counts as
// outdated until its next full refresh.
bool CCity::isOutdated() const { return cityData && look.state != CitySigns::state(*now); }

// Leaves the former record in place when the store has none with this id; `isShowCityIcon` is what
// drops it.
void CCity::findRecord()
{
    for (const auto& [key, city] : store.cityData.fieldsInPlace())
        if (city["id"] == cid) {
            cityData = city;
            return;
        }
}

bool CCity::isInCloud() const
{
    const auto isThis = [&](const Value& key) { return CityVo::getID(key.toText()) == std::to_string(cid); };
    return store.isCloud && std::ranges::none_of(CloudShowCity.itemsInPlace(), isThis);
}

void CCity::clean()
{
    clickState = NameState::hidden;
    rct = nameSaveRct = {};
    look = {};
}

void CCity::isShowCityIcon(bool hasRecord)
{
    if (hasRecord)
        return;
    clean();
    cityData = {};
}

void CCity::refreshName()
{
    const int next = color();
    if (std::exchange(nameColor, next) == next)
        return;
    if (!plate) {
        const auto* art = store.GetResData(CCityDB::Lib_Sp_Bk_Name).as<DisplayObject>();
        plate = art ? Point { art->width(), art->height() } : Point();
    }
    placeName();
}

void CCity::refreshCity()
{
    const Look next { picKey(), color(), CitySigns::state(*now), CitySigns::mark(*now) };
    // `look` has to be replaced before `setRct` runs, because `sizeWithFlag` reads the key, the
    // colour and the state from it.
    if (std::exchange(look, next) == next)
        return;
    const auto city = store.GetCityBmd(typeKey, look.picKey);
    setRct(city.pic ? std::optional<Point>({ city.pic->width(), city.pic->height() }) : std::nullopt);
    specialAction = city.speData;
}

bool CCity::isOrdinary() const { return isLordsCity(cityData) || kindOf(cityData) == CityKind::computers; }

std::string CCity::picKey() const
{
    if (!isOrdinary())
        return typeKey;
    return (CitySigns::isOwn(*now) ? "CMap_cityself" : "CMap_city") + std::to_string(cityData["level"].toInt());
}

int CCity::color() const
{
    // The 0 of a special city also keeps `sizeWithFlag` from adding a flag.
    return isOrdinary() ? int(ForcesMap::getInstance().getForceColor(cityData["cid"].toText())) : 0;
}

void CCity::setRct(std::optional<Point> picture)
{
    const auto anchor = store.GetCityPos(typeKey);
    if (!anchor) {
        rct = {};
        return;
    }
    const auto size = picture ? *picture : store.GetCityArea(typeKey).value_or(Point());
    const auto whole = cityData ? sizeWithFlag(size) : size;
    // The extra width goes to the left, and the right edge stays. With the anchor at 200, a
    // picture of 60 and a whole of 80, `aside` is 10, so the area starts at 200 - 10 - 40 = 150
    // and ends at 230, as the picture alone would.
    const int aside = half(whole.x - size.x);
    rct = { anchor->x - aside - half(whole.x), anchor->y - whole.y, whole.x, whole.y };
    placeName();
}

Point CCity::sizeWithFlag(Point picture) const
{
    auto size = picture;
    const auto* pole = store.GetResData(CCityDB::Load_Bmd_Flagstick).as<DisplayObject>();
    const auto flag = store.GetCityFlagPos(look.picKey);
    const bool hasFlag = look.color != int(ForcesMap::nobody) && look.color != 0 && !store.noflag(typeKey) && flag
        && pole && store.GetResData(CCityDB::Load_Bmd_Flag);
    if (hasFlag) {
        const double scale = CitySigns::isOwn(*now) ? ownFlag : 1;
        const int width = int(pole->width() * scale), height = int(pole->height() * scale);
        // A scaled flag grows by half of its extra height upwards. With a pole of 40, scale 1.5
        // and `flag->y` 4, the top is 4 - 10 = -6, which adds 6 to the height.
        const double top = flag->y - half((scale - 1) * height);
        size.x = std::max(size.x, flag->x + width);
        size.y += std::max(0.0, -top);
    }
    if (const auto icon = store.getStateIcon(look.state)) {
        size.x = std::max(size.x, icon->width());
        size.y = std::max(size.y, icon->height());
    }
    return size;
}

void CCity::placeName()
{
    if (!plate)
        return;
    const double x = rct.x + half(rct.width - plate->x), y = rct.y - plate->y;
    // Keeps the plate from crossing the map's left and top edges: a plate of 80 over an area of 40
    // at x 10 would start at -10 and is put at 0.
    nameSaveRct = { std::max(0.0, x), std::max(0.0, y), plate->x, plate->y };
}

}
