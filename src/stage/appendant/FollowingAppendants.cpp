/*
 * Implements the appendants that move with a role. They keep the role's tag and look the role up
 * again each time, so a cleared role shows up as null. PlayLoop advances the animation, while
 * FrameLoop follows the role or clears the appendant.
 */
#include "FollowingAppendants.h"

#include "stage/BasePlayer.h"
#include "stage/display/WeightinessClass.h"
#include "stage/object/Pulse.h"

namespace game {

namespace {

constexpr int loopPictures = 12;
constexpr int burstPictures = 10;
constexpr int stepsOfBurstPicture = 4;

}

void FollowingAppendant::takeRole(const Value& param)
{
    roleTag = param["roleTag"];
    hadRole = bool(role());
}

Ref<BaseGameObject> FollowingAppendant::role() const
{
    return roleTag.isAbsent() ? nullptr : theEngine().getRole(roleTag.toText());
}

void FollowingAppendant::follow()
{
    // A role that is gone leaves the appendant where it was. The call is virtual, so each move
    // also updates the weight in the subclass.
    if (const auto followed = role())
        setCoord(followed->getCoord());
}

void Appendant1::setUp(const Value& param)
{
    takeRole(param);
    becomePicture({ 131, 0, -35.65 }, getTexture());
}

void Appendant1::setCoord(const Coord& coordinate)
{
    Appendant::setCoord(coordinate);
    weigh(WeightinessClass::GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_SHADOW_LITTLE);
}

void Appendant1::FrameLoop()
{
    setVisible(true);
    setAlpha(0.7 + 0.2 * pulse(autoPlayZone));
    if (hadRole)
        follow();
}

void Appendant4::setUp(const Value& param)
{
    takeRole(param);
    becomePicture({ 62, 0, -130 });
}

void Appendant4::setCoord(const Coord& coordinate)
{
    Appendant::setCoord(coordinate);
    weigh(WeightinessClass::GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_BODY_LITTLE);
}

// The count is raised first, so the animation opens with "dz2"; step 11 shows "dz12" and step 12
// "dz1".
void Appendant4::PlayLoop() { setImageData(getPicture("dz" + std::to_string(++autoPlayZone % loopPictures + 1))); }

void Appendant4::FrameLoop()
{
    // A role that appears only after initialisation keeps the appendant alive but isn't followed.
    if (!role())
        clearSelf();
    else if (hadRole)
        follow();
}

void Appendant100::setUp(const Value& param)
{
    nowCoord = {};
    takeRole(param);
    becomePicture({ 125, 0, -260 });
}

Coord& Appendant100::getCoord()
{
    // The position is refreshed on each call while the role exists, so changes made through the
    // returned reference last only once the role is gone.
    if (const auto followed = role())
        nowCoord = followed->getCoord();
    return nowCoord;
}

void Appendant100::setCoord(const Coord& coordinate)
{
    Appendant::setCoord(coordinate);
    weigh(WeightinessClass::GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_BODY_LITTLE);
}

void Appendant100::PlayLoop()
{
    // Steps 1 to 3 show picture 1, steps 4 to 7 picture 2, and steps 36 to 39 picture 10. Step 40
    // gives index 10, which shows nothing, and FrameLoop clears the appendant from step 41.
    const int index = ++autoPlayZone / stepsOfBurstPicture;
    setImageData(index < burstPictures ? getPicture("shengji" + std::to_string(index + 1)) : nullptr);
}

void Appendant100::FrameLoop()
{
    if (autoPlayZone > burstPictures * stepsOfBurstPicture)
        clearSelf();
    else
        follow();
}

}
