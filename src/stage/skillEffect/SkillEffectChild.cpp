/*
 * Places, turns, scales and layers one sprite of a skill effect. Setup stores the clip and the
 * cast, decides the mirroring once and, for a clip without a motion, positions the sprite for
 * good; a moving clip gets its position from `follow` instead. Both ways use `locate` to turn a
 * spot into world coordinates and `place` to set coordinate, weight and aim. Roles are checked
 * again at each use, because one can vanish while the effect plays.
 */
#include "SkillEffectChild.h"

#include "stage/role/AngleClass.h"
#include "stage/role/MoveClass.h"

namespace game {

namespace {

using Spot = SkillClip::Spot;
using Motion = SkillClip::Motion;
using Mirror = SkillClip::Mirror;

constexpr double travelledShare = 0.9; // as a share of the distance from caster to target
constexpr double travelTime = 0.4; // as a share of the effect's length

double getDistanceCoord(const Coord& a, const Coord& b) { return MoveClass::getDistanceBetweenCoords(a, b); }

Coord divided(const Coord& point, double by) { return { point.x / by, point.y / by, point.z / by }; }

/** The mean centre of the roles that still exist; empty if none does. */
std::optional<Coord> meanCentre(const std::vector<AimedRole>& roles)
{
    // A missing role adds the origin to the sum and 0 to the count, so it doesn't shift the mean:
    // centres at x 100 and 300 plus one missing role give 400 / 2 = 200.
    Coord sum;
    int count = 0;
    for (const auto& role : roles) {
        sum = sum + role.centre();
        count += bool(role);
    }
    return count ? std::optional(divided(sum, count)) : std::nullopt;
}

Coord lastCentre(const std::vector<AimedRole>& roles)
{
    const auto last = std::find_if(roles.rbegin(), roles.rend(), [](const auto& role) { return bool(role); });
    return last == roles.rend() ? Coord() : last->centre();
}

// For an effect of 31 steps, `follow` passes int(31 * 0.4) = 12 as `allSteps`. From x 0 to 200 the
// sprite covers 180: step 6 gives 90, and from step 12 on it rests at 180. That branch also avoids
// a division by an `allSteps` of 0.
Coord travelled(const Coord& from, const Coord& to, int steps, int allSteps)
{
    const auto along = [&](double start, double end) {
        const double distance = (end - start) * travelledShare;
        return start + (steps >= allSteps ? distance : distance / allSteps * steps);
    };
    return { along(from.x, to.x), along(from.y, to.y), along(from.z, to.z) };
}

}

AimedRole::AimedRole(const Value& tag)
    : found(tag.toText().empty() ? FoundRole() : findRole(tag.toText()))
    , life(found ? found->getLife() : 0)
{
}

void SkillEffectChild::SkillEffectChildOverWriteParam(const std::string& tag, BaseObject& effect, const SkillClip& clip,
    const SkillCast& cast, const AimedRole& target, bool isFormerMirrored)
{
    overWriteParam(tag, "SkillEffectChild", &effect, "SkillEffectChild");
    BaseObjectOverWriteParam();
    this->clip = &clip;
    this->cast = &cast;
    this->target = target;
    // Reads the clip, cast and target, so it has to come after them.
    mirrored = decideMirror(isFormerMirrored);
    const double scale = clip.aim && clip.aim->startsUnscaled ? 1 : clip.scale;
    setScale(mirrored ? -scale : scale, scale);
    setBaseCoord(clip.anchor);
    setWeightiness(0);
    if (clip.motion == Motion::none)
        place(locate(clip.spot));
    if (clip.spot == Spot::meanTargetCentre)
        setVisible(meanCentre(cast.targets).has_value());
}

void SkillEffectChild::Release()
{
    clip = nullptr;
    cast = nullptr;
    target = {};
    imageData = nullptr;
    BaseObject::Release();
}

bool SkillEffectChild::decideMirror(bool isFormerMirrored) const
{
    const auto& caster = cast->caster;
    // This is 0 if the caster is gone. `keyPointNotRight` and `targetNotRight` then compare with
    // 0, while the two cases that ask for the caster don't. At equal x, `targetLeft` is the one
    // comparison that doesn't mirror.
    const double casterX = caster.position().x;
    switch (clip->mirror) {
    case Mirror::never:
        break;
    case Mirror::casterFacesLeft:
        return caster.facesLeft();
    case Mirror::keyPointNotRight:
        return cast->keyPoint.x <= casterX;
    case Mirror::keyPointNotRightOfFoundCaster:
        return caster && cast->keyPoint.x <= casterX;
    case Mirror::targetNotRight:
        return target && target.position().x <= casterX;
    case Mirror::targetLeft:
        return caster && target ? target.position().x < casterX : isFormerMirrored;
    }
    return false;
}

const std::string& SkillEffectChild::frameName(int index) const
{
    static const std::string none;
    return index < std::ssize(clip->frames) ? clip->frames[index] : none;
}

void SkillEffectChild::follow(int steps)
{
    // Without a needed role, `locate` could return the origin; returning here leaves the sprite at
    // its last position.
    if (clip->motion == Motion::none || !target || (clip->motion != Motion::withTarget && !cast->caster))
        return;
    const auto point = locate(clip->spot);
    if (clip->motion == Motion::toTarget)
        place(travelled(cast->caster.position(), point, steps, int(cast->length * travelTime)));
    else
        place(point);
}

Coord SkillEffectChild::locate(Spot spot) const
{
    switch (spot) {
    case Spot::caster:
        return cast->caster.position();
    case Spot::casterCentre:
        return cast->caster.centre();
    case Spot::target:
        return target.position();
    case Spot::targetCentre:
        return target.centre();
    case Spot::meanTargetCentre:
        return meanCentre(cast->targets).value_or(Coord());
    case Spot::lastTargetCentre:
        return lastCentre(cast->targets);
    case Spot::keyPoint:
        break;
    }
    return cast->keyPoint;
}

void SkillEffectChild::place(const Coord& point)
{
    // The sprite inherits the effect's scale, so this cancels it: x 300 at scale 1.5 is stored as
    // 200.
    setCoord(divided(point, cast->scale));
    // `layerSpot` can differ from the position, so a beam that starts at the caster can be sorted
    // at its target's depth.
    setWeightiness(WeightinessClass::getObjectWeightiness(clip->layer, locate(clip->layerSpot)));
    if (clip->aim)
        aim(point, *clip->aim);
}

/** A difference in height lengthens the beam, but doesn't turn it. */
void SkillEffectChild::aim(const Coord& from, const SkillClip::Aim& aim)
{
    const auto to = locate(aim.to);
    setRotation(AngleClass::getAngle(AngleClass::SIGHT_DIRECT_TYPE_OPPOSITE_Z, from, to));
    if (aim.reach == 0)
        return;
    // A distance of 468 at effect scale 1 with a reach of 234 gives 2. The result replaces both
    // scales, including the negative x scale of a mirrored sprite, so a clip with a reach can't be
    // mirrored.
    const double stretch = getDistanceCoord(from, to) / cast->scale / aim.reach;
    setScale(stretch, aim.thickens ? stretch : clip->scale);
}

}
