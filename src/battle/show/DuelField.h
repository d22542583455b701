#pragma once

#include "battle/player/BattlePlayer.h"
#include "battle/rules/WarObject.h"

namespace game {

/** Where the fighters of a duel are, and where things show around them. */
class DuelField final : public Object {
public:
    DuelField(const Ref<BattlePlayer>& player, int width, int height)
        : player(player)
        , width(width)
        , height(height)
    {
    }

    const Ref<BattlePlayer> player;
    const int width;
    const int height;
    double fighterStandY = 540; // at a height of 640; the scene has its own

    /** The stand point of all members of a team. */
    Point getFighterPos(int team) const;
    /** Effects reach from one stand point to the other at every width. */
    double clipScale() const;
    /** Over his stand point, where texts begin to float. */
    Point getFighterDamagePos(const DuelMember& fighter) const;
    Point getFighterFEMoviePos(const DuelMember& fighter) const;
    /** Over where he is now. One who waits has his team's stand point. */
    Point getFighterFEPos(const DuelMember& member) const;
    Point getHeroNamePos(int team) const;
    Point getCoundDownPos(int team) const { return { getFighterPos(team).x, 0.45 * height }; }

    /** Along x, from the middle of the field toward a team's edge. */
    static int outward(int team) { return team == 0 ? -1 : 1; }

private:
    Point raised(Point place, const DuelMember& fighter, double shareOfBody = 1) const;
};

}
