/*
 * Turns a city's data into a plain record of what to draw, which `CityView` compares with the last
 * one to skip needless redraws.
 */
#include "CityLook.h"

#include "CitySigns.h"
#include "module/map/CCityDB.h"
#include "module/map/ForcesMap.h"

namespace game {

namespace {

/** Bandit and god cities have no tower: their pictures are part of the ground. */
bool hasTower(const CityVo& city)
{
    return !city.cid.empty() && city.kind() != CityKind::bandits && city.kind() != CityKind::gods;
}

}

CityLook CityLook::of(const CityVo& city)
{
    CityLook look;
    // Without a tower the default look is returned, so flag, icons and time bar are not worked out
    // at all.
    if (!hasTower(city))
        return look;
    const auto& world = CCityDB::getInstance();
    const bool isOwn = CitySigns::isOwn(city);
    const auto key = (isOwn ? "CMap_cityself" : "CMap_city") + city.level;
    const auto own = world.cityExtendData["CMap_city" + city.cid];
    // An own city of level 3 gets "city/CMap_cityself3", unless its entry in `cityExtendData`
    // names a picture in "res".
    look.tower = own["res"].otherwise("city/" + key).toText();
    if (own["noflag"].toInt() != 1)
        look.addFlag(ForcesMap::getInstance().getForceColor(city.cid), world.GetCityFlagPos(key));
    if (isOwn)
        look.flagScale = 1.5;
    look.state = CitySigns::state(city);
    look.mark = CitySigns::mark(city);
    look.line = CitySigns::line(city);
    return look;
}

void CityLook::addFlag(std::uint32_t color, std::optional<Point> place)
{
    // The colour `nobody` tints the tower instead of a flag; any other colour needs a known flag
    // position.
    if (color == ForcesMap::nobody) {
        towerColor = color;
    } else if (place) {
        flagColor = color;
        flagAt = *place;
    }
}

}
