/*
 * Plays an animation from a role's data on a set of part objects. Set-up looks the animation up
 * and creates as many parts as its largest frame needs. From then on PlayLoop advances the frame
 * and fills the parts, while FrameLoop updates their offsets and weights and ends the grain. The
 * role is found again by its tag in each loop, so the grain holds no reference to it.
 */
#include "FightGrain.h"

#include "RoleData.h"
#include "stage/display/WeightinessClass.h"

namespace game {

using RoleData::typeOf;

namespace {

constexpr int WEIGHTINESS_DISTANCE = 10; // the difference in weight from a body at the same depth

std::optional<RoleFigure::GrainAnimation> findAnimation(const Value& source)
{
    const auto role = RoleFigure::find(source["roleTag"]);
    if (!role || typeOf(source) != ConstDataClass::GRAIN_GET_RES_TYPE_FROM_ROLE)
        return {};
    return role->getGrainResObj(source["grainKey"].toText(), source["angle"].toNumber());
}

}

bool FightGrain::FightGrainOverWriteParam(
    const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& info)
{
    // The base is set up before the animation is looked up, so that Release has a complete object
    // to undo when there is none.
    overWriteParam(tag, name, parent, "FightGrain");
    BaseGameObjectOverWriteParam();
    const auto animation = findAnimation(info["autoPlay"]["resData"]);
    if (!animation) {
        Release();
        return false;
    }
    roleGrainInfo = info;
    grainDataInfo = *animation;
    for (int i = 0; i < grainDataInfo.maxPartNum; ++i)
        branchList.push_back(makeBranch<SimpleObject>(tag + "_branch_" + std::to_string(i), this));
    setCoord(Coord(info["actCoord"]));
    // PlayLoop increments the index before it draws, so the first frame shown is 0.
    fightGrainIndex = -1;
    return true;
}

void FightGrain::Release()
{
    roleGrainInfo = {};
    branchList.clear();
    BaseGameObject::Release();
}

// Frames loop: with 4 of them, index 9 shows frame 1. There is none before the first PlayLoop or
// in an animation without frames.
int FightGrain::zone() const
{
    return fightGrainIndex < 0 || grainDataInfo.maxZoneNum == 0 ? -1 : fightGrainIndex % grainDataInfo.maxZoneNum;
}

int FightGrain::pictureZone() const
{
    using namespace ConstDataClass;
    const int type = typeOf(roleGrainInfo["autoPlay"]), life = roleGrainInfo["life"].toInt();
    // With a life of 20 and 5 frames, index 8 takes its pictures from frame 8 / 20 * 5 = 2, while
    // zone gives 3 for the other properties. Without a positive life there is nothing to spread
    // over, and the result is -1.
    if (type == GRAIN_AUTOPLAY_TYPE_AVERAGE && life > 0)
        return Value(double(fightGrainIndex) / life * grainDataInfo.maxZoneNum).toInt();
    return type == GRAIN_AUTOPLAY_TYPE_REPEAT ? zone() : -1;
}

/** The tag may belong to another fighter by now, whose grain has more parts. */
int FightGrain::partsShown(const RoleFigure& role) const
{
    return std::min(
        role.getGrainPartNum(grainDataInfo.grainKey, grainDataInfo.angle, zone()), grainDataInfo.maxPartNum);
}

int FightGrain::partWeight() const
{
    using namespace ConstDataClass;
    const int ofBody = WeightinessClass::getWeightiness("RoleBody", coord), type = typeOf(roleGrainInfo["weightiness"]);
    if (type == WEIGHTNESS_TYPE_MORE_THAN_ROLE_LITTLE)
        return ofBody + WEIGHTINESS_DISTANCE;
    return type == WEIGHTNESS_TYPE_LESS_THAN_ROLE_LITTLE ? ofBody - WEIGHTINESS_DISTANCE : 0;
}

void FightGrain::PlayLoop()
{
    ++fightGrainIndex;
    const auto role = RoleFigure::find(grainDataInfo.roleTag);
    const auto& key = grainDataInfo.grainKey;
    const double angle = grainDataInfo.angle;
    const int shown = role ? partsShown(*role) : 0;
    // Frames may have fewer parts than were created, so the rest are hidden. If the role is gone,
    // that hides them all.
    for (int i = 0; i < std::ssize(branchList); ++i)
        branchList[i]->setVisible(i < shown);
    for (int i = 0; i < shown; ++i) {
        auto& part = *branchList[i];
        part.setCoord(role->getGrainPartOffset(key, angle, zone(), i));
        // A frame without a base position keeps the one that the part already has.
        part.setBaseCoord(role->getGrainBaseCoord(key, angle, zone(), i).value_or(part.getBaseCoord()));
        part.setImageData(role->getGrainImageData(key, angle, pictureZone(), i));
        part.setScale(role->getGrainScaleX(key, angle, zone(), i), role->getGrainScaleY(key, angle, zone(), i));
    }
}

void FightGrain::FrameLoop()
{
    const auto role = RoleFigure::find(grainDataInfo.roleTag);
    // With a life of 12, indexes 0 to 11 are played, and the grain goes at the first FrameLoop
    // that finds 12. Release clears the parts, so nothing below may run after it.
    if (!role || fightGrainIndex >= roleGrainInfo["life"].toInt())
        return Release();
    for (int i = 0, shown = partsShown(*role); i < shown; ++i) {
        branchList[i]->setCoord(role->getGrainPartOffset(grainDataInfo.grainKey, grainDataInfo.angle, zone(), i));
        branchList[i]->setWeightiness(partWeight());
    }
}

}
