/*
 * Computes where fighters, texts and clips appear on a field of any size. The teams keep a fixed
 * distance from the sides, while their height on the screen follows the field's height. Most other
 * places start from getFighterPos(), and raised() shifts them by the fighter's body.
 */
#include "DuelField.h"

#include "battle/player/view/fighterBase.h"

namespace game {

namespace {

constexpr double standMargin = 300; // from the side of the field
constexpr Point designSize { 960, 640 };

}

Point DuelField::getFighterPos(int team) const
{
    // On a field of 1200 by 768 the teams stand at x 300 and 900, and y is 540 * 768 / 640 = 648.
    return { team == 0 ? standMargin : width - standMargin, std::trunc(fighterStandY * height / designSize.y) };
}

// At a width of 1200 the gap is 600 instead of 360, so the scale is about 1.67.
double DuelField::clipScale() const { return (width - 2 * standMargin) / (designSize.x - 2 * standMargin); }

Point DuelField::getFighterDamagePos(const DuelMember& fighter) const
{
    return raised(getFighterPos(fighter.teamIndex), fighter);
}

Point DuelField::getFighterFEMoviePos(const DuelMember& fighter) const
{
    return raised(getFighterPos(fighter.teamIndex), fighter, 0.8);
}

Point DuelField::getFighterFEPos(const DuelMember& member) const
{
    return raised(player->getFighterNowXY(member.getWho()).value_or(getFighterPos(member.teamIndex)), member);
}

Point DuelField::getHeroNamePos(int team) const
{
    const auto stand = getFighterPos(team);
    return { stand.x + 60 * outward(team), stand.y - 110 };
}

Point DuelField::raised(Point place, const DuelMember& fighter, double shareOfBody) const
{
    // With a body.y of -200 and a share of 0.8 the point rises by 160 pixels.
    const auto body = player->getFighterBodyRect(fighter.getWho()).value_or(fighterBase::defaultBodyRect);
    return { place.x, place.y + shareOfBody * body.y };
}

}
