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
    double fighterStandY = 540; // for a height of 640; replaced by the scene's "standY"

    /** The stand point of all members of a team. */
    Point getFighterPos(int team) const;
    /** The scale that makes effect clips reach from one stand point to the other at any screen width. */
    double clipScale() const;
    /** Above the fighter's stand point, where floating texts start. */
    Point getFighterDamagePos(const DuelMember& fighter) const;
    /** Where the clip of his element ("FE": five elements) plays. */
    Point getFighterFEMoviePos(const DuelMember& fighter) const;
    /** Above the member's current position, or above his team's stand point if he is not on the field. */
    Point getFighterFEPos(const DuelMember& member) const;
    Point getHeroNamePos(int team) const;
    Point getCoundDownPos(int team) const { return { getFighterPos(team).x, 0.45 * height }; }

    /** The x direction from the middle of the field towards a team's side: -1 or 1. */
    static int outward(int team) { return team == 0 ? -1 : 1; }

private:
    Point raised(Point place, const DuelMember& fighter, double shareOfBody = 1) const;
};

}
