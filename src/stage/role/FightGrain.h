#pragma once

#include "RoleFigure.h"
#include "stage/branch/SimpleObject.h"

namespace game {

/** A short animation that a role sets loose. It stays at its place, and asks that role for every frame. */
class FightGrain final : public BaseGameObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& info) override
    {
        FightGrainOverWriteParam(tag, name, parent, info);
    }
    /** The info has "actCoord", "life", "weightiness" and "autoPlay". False, and cleared, without an animation. */
    bool FightGrainOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& info);
    void Release() override;

    void PlayLoop() override;
    void FrameLoop() override;

private:
    /** The frame of this step; -1 for none. */
    int zone() const;
    /** Pictures may be spread over the life, while all else goes round. */
    int pictureZone() const;
    int partsShown(const RoleFigure& role) const;
    int partWeight() const;

    Value roleGrainInfo;
    RoleFigure::GrainAnimation grainDataInfo;
    std::vector<Ref<SimpleObject>> branchList;
    int fightGrainIndex = -1;
};

}
