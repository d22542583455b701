/*
 * Derives a city's signs from its kind, its timer and the world shown. `state` and `line` divide
 * the timer between them: an own city has a time bar while `timeRe` is not 0, and an icon for
 * collecting once it is.
 */
#include "CitySigns.h"

#include "module/map/CCityDB.h"

namespace game {

namespace {

bool isOfLord(const CityVo& city) { return city.kind() == CityKind::lords; }
bool isLevelling(const CityVo& city) { return Value(city.status).toInt() != CityStatus::collecting; }

}

bool CitySigns::isOwn(const CityVo& city) { return CCityDB::getInstance().self && isOfLord(city); }

int CitySigns::state(const CityVo& city)
{
    // War comes first and hides whatever is ready to be collected.
    if (city.isWar)
        return CCityDB::State_War;
    if (!isOwn(city) || city.timeRe)
        return CCityDB::State_Nomal;
    return isLevelling(city) ? CCityDB::State_LvUp : CCityDB::State_Tax;
}

int CitySigns::mark(const CityVo& city)
{
    const auto& world = CCityDB::getInstance();
    if (city.spy && !isOwn(city))
        return CCityDB::State_Spy;
    const bool canAttack = !world.self && isOfLord(city)
        && std::ranges::find(world.canAttackArr, Value(city.cid).toInt()) != world.canAttackArr.end();
    return canAttack ? CCityDB::State_canAttact : CCityDB::State_Nomal;
}

int CitySigns::line(const CityVo& city)
{
    if (!isOwn(city) || !city.timeRe)
        return CCityDB::State_Line_Nomal;
    return isLevelling(city) ? CCityDB::State_Line_LvUp : CCityDB::State_Line_Tax;
}

// With 200 seconds in all and 50 left, the result is 0.75. A zero in either gives 1, which also
// avoids dividing by zero.
double CitySigns::GetLinePct(int all, int left) { return all && left ? (double(all) - left) / all : 1; }

}
