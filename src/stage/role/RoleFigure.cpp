/*
 * Turns the role's action, act, frame index and angle into one frame record of the fighter data,
 * and answers questions about that record. selectFrame looks it up and keeps it in
 * nowPlayZoneData; the body, shadow, part, extras and offset getters read it through
 * getNowPlayZoneData, which selects a frame first if none is held. While one is held, a change to
 * a nowPlay field reaches these getters only after selectFrame or forgetFrame. The grain getters
 * don't touch that state: they look up the key, angle, zone and part they are given.
 */
#include "RoleFigure.h"

#include "RoleData.h"
#include "stage/BasePlayer.h"

namespace game {

using RoleData::numbered;

namespace {

// Gives an absent Value for a key without a default. A key that contains both "part" and "Offset"
// matches whatever its part number, so part offsets need no entries of their own and start at the
// origin.
Value defaultExtra(std::string_view key)
{
    if (key == "headNameOffset")
        return Coord(0, 0, -130);
    if (key == "effectCoord")
        return Coord(0, 0, 80);
    if (key == "bodyRect")
        return record({ { "x", -25 }, { "y", -115 }, { "width", 50 }, { "height", 120 } });
    if (key == "effectAreaDis")
        return 50;
    if (key == "effectBottomDis")
        return 100;
    constexpr std::array atOrigin { "partBaseCoord", "bodyBaseCoord", "shadowBaseCoord", "shadowOffset", "bodyOffset" };
    const bool isPartOffset = key.find("part") != key.npos && key.find("Offset") != key.npos;
    return isPartOffset || std::ranges::find(atOrigin, key) != atOrigin.end() ? Value(Coord()) : Value();
}

}

Ref<RoleFigure> RoleFigure::find(const Value& tag)
{
    // The cast also gives null for a role that exists but isn't a RoleFigure.
    return tag.isAbsent() ? nullptr : Ref(dynamic_cast<RoleFigure*>(theEngine().getRole(tag.toText()).get()));
}

bool RoleFigure::selectFrame()
{
    const auto baseKey = objectData["action"][nowPlayActKey][numbered("act", nowPlayPartIndex)]["baseKey"];
    const auto baseAct = objectData["baseAct"][baseKey];
    if (!baseAct)
        return false;
    const auto angleList = baseAct["angleList"];
    // The angle is part of the name of the frame list, so one that isn't in angleList has to be
    // replaced before the lookup. The replacement is stored in nowPlayAngle, even if the lookup
    // then fails.
    if (std::ranges::count(angleList.itemsInPlace(), Value(nowPlayAngle)) == 0)
        nowPlayAngle = RoleData::getNearestAngle(nowPlayAngle, angleList);
    const auto frames = baseAct[numbered("show_", nowPlayAngle)];
    if (!frames.isList())
        return false;
    // Clamps the index: with 4 frames, 6 becomes 3 and -1 becomes 0. The outer max must stay
    // outside, since an empty list makes the upper limit -1.
    nowPlayZoneIndex = std::max(0, std::min(nowPlayZoneIndex, int(frames.size()) - 1));
    nowPlayZoneData = frames[nowPlayZoneIndex];
    return true;
}

const Value& RoleFigure::getNowPlayZoneData()
{
    if (!nowPlayZoneData)
        selectFrame();
    return nowPlayZoneData;
}

Value RoleFigure::getExtrasData(const std::string& key)
{
    const auto own = getNowPlayZoneData()["extras"][key];
    return own.isAbsent() ? defaultExtra(key) : own;
}

// Each axis has its own factor: the default headNameOffset (0, 0, -130) becomes (0, 0, -260) with
// a scaleZ of 2.
Coord RoleFigure::scaled(const std::string& key)
{
    const Coord offset(getExtrasData(key));
    return { offset.x * scaleX, offset.y * scaleY, offset.z * scaleZ };
}

Coord RoleFigure::getPartOffset(int part) { return scaled(numbered("part", part, "Offset")); }

Rectangle RoleFigure::bodyArea()
{
    const auto area = getExtrasData("bodyRect");
    return { area["x"].toNumber(), area["y"].toNumber(), area["width"].toNumber(), area["height"].toNumber() };
}

// The corner is scaled along with the size, so the body grows around the role's position. At scale
// 2 the default body becomes x -50, y -230, width 100 and height 240.
Rectangle RoleFigure::getBodyRectOffset()
{
    const auto [x, y, width, height] = bodyArea();
    return { x * scaleX, y * scaleY, width * scaleX, height * scaleY };
}

Coord RoleFigure::getEffectCoord() { return coord + getEffectCoordOffset(); }

// A rectangle has no third axis, so z is subtracted from y. A role at (100, 300, 50) with the
// default body at scale 1 gets x 75, y 135, width 50 and height 120.
Rectangle RoleFigure::getBodyRect()
{
    const auto [x, y, width, height] = getBodyRectOffset();
    return { coord.x + x, coord.y - coord.z + y, width, height };
}

const Rectangle& RoleFigure::getEffectRect()
{
    // Stored anew on each call, because the role may have moved or changed its frame since the
    // last one.
    setEffectRect(getBodyRect());
    return ResourceObject::getEffectRect();
}

ElementLook RoleFigure::partLook(int part) { return lookOf(getNowPlayZoneData()[numbered("part", part)]); }

ElementLook RoleFigure::lookOf(const Value& element) const
{
    if (!element)
        return {};
    return { true, getPicture(element["textureKey"]), Coord(element["baseCoord"]), element["scaleX"].toNumber(1),
        element["scaleY"].toNumber(1), element["rotation"].toNumber(), element["alpha"].toNumber() };
}

// Reports the nearest angle that the grain has, not the one asked for. Frames may differ in their
// number of parts, so the largest is taken: 2, 5 and 3 parts give 5.
std::optional<RoleFigure::GrainAnimation> RoleFigure::getGrainResObj(const std::string& key, double angle) const
{
    const auto grain = objectData["grain"][key], frames = RoleData::framesNear(grain, angle);
    if (!frames.isList())
        return {};
    int mostParts = 0;
    for (const auto& frame : frames.itemsInPlace())
        mostParts = std::max(mostParts, frame["partNum"].toInt());
    return GrainAnimation { key, RoleData::getNearestAngle(angle, grain["angleList"]), int(frames.size()), mostParts,
        tag };
}

Value RoleFigure::grainFrame(const std::string& key, double angle, int zone) const
{
    return RoleData::framesNear(objectData["grain"][key], angle)[zone];
}

Value RoleFigure::grainPart(const std::string& key, double angle, int zone, int part) const
{
    return grainFrame(key, angle, zone)[numbered("part", part)];
}

int RoleFigure::getGrainPartNum(const std::string& key, double angle, int zone) const
{
    return grainFrame(key, angle, zone)["partNum"].toInt();
}

Coord RoleFigure::getGrainPartOffset(const std::string& key, double angle, int zone, int part) const
{
    return Coord(grainFrame(key, angle, zone)["extras"][numbered("part", part, "Offset")]);
}

Ref<gpu::Texture> RoleFigure::getGrainImageData(const std::string& key, double angle, int zone, int part) const
{
    return getPicture(grainPart(key, angle, zone, part)["textureKey"]);
}

// Null keeps a part without an anchor distinct from one anchored at the origin.
std::optional<Coord> RoleFigure::getGrainBaseCoord(const std::string& key, double angle, int zone, int part) const
{
    const auto anchor = grainPart(key, angle, zone, part)["baseCoord"];
    return anchor ? std::optional(Coord(anchor)) : std::nullopt;
}

double RoleFigure::getGrainScaleX(const std::string& key, double angle, int zone, int part) const
{
    return grainPart(key, angle, zone, part)["scaleX"].toNumber(1);
}

double RoleFigure::getGrainScaleY(const std::string& key, double angle, int zone, int part) const
{
    return grainPart(key, angle, zone, part)["scaleY"].toNumber(1);
}

}
