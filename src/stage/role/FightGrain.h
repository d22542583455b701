#pragma once

#include "RoleFigure.h"
#include "stage/branch/SimpleObject.h"

namespace game {

/**
 * A grain: a short animation that a role emits. It stays at its position and takes its frames from that role's data.
 */
class FightGrain final : public BaseGameObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& info) override
    {
        FightGrainOverWriteParam(tag, name, parent, info);
    }
    /**
     * `info` has "actCoord", "life", "weightiness" and "autoPlay". Clears the grain and returns false if its animation
     * is missing.
     */
    bool FightGrainOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& info);
    void Release() override;

    void PlayLoop() override;
    void FrameLoop() override;

private:
    /** The index of the current frame; -1 for none. */
    int zone() const;
    /** The frame to take the pictures from. They may be spread over the lifetime, while the other properties loop. */
    int pictureZone() const;
    int partsShown(const RoleFigure& role) const;
    int partWeight() const;

    Value roleGrainInfo;
    RoleFigure::GrainAnimation grainDataInfo;
    std::vector<Ref<SimpleObject>> branchList;
    int fightGrainIndex = -1;
};

}
