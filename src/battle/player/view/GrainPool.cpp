/*
 * Keeps a fixed set of 200 particles and reuses them in place: creating one means setting up an
 * inactive slot, and ending one just leaves the slot inactive. `grainInit` has to fill the list
 * first, as nothing can be created in an empty one.
 */
#include "GrainPool.h"

#include "battle/player/BattlePools.h"
#include "gpuViewer.h"

namespace game {

void GrainPool::grainInit()
{
    while (grainList.size() < MAX_GRAIN_NUM)
        grainList.push_back(BattlePools::getObject<Grain>());
}

void GrainPool::grainRelease()
{
    for (const auto& grain : std::exchange(grainList, {})) {
        grain->Release();
        BattlePools::returnObject(grain);
    }
}

void GrainPool::createGrain(const GrainRecord& record)
{
    // If all slots are active, the new particle is dropped without a message.
    const auto free = std::ranges::find_if(grainList, [](const auto& grain) { return !grain->active(); });
    if (free != grainList.end())
        (*free)->overWriteParam(record);
}

Ref<Grain> GrainPool::getGrainByTag(const std::string& tag) const
{
    const auto found = std::ranges::find_if(grainList, [&](const auto& grain) { return grain->tag() == tag; });
    return found == grainList.end() || tag.empty() ? nullptr : *found;
}

void GrainPool::grainFrameFun(gpuViewer& view)
{
    // The layer is refilled level by level, because what is added later lies in front. A particle
    // whose level is outside 0 to 9 is neither moved nor drawn.
    view.clearGrainSpr();
    for (int level = 0; level < levels; ++level)
        for (const auto& grain : grainList) {
            if (!grain->active() || grain->level() != level)
                continue;
            grain->Move();
            if (const auto image = grain->Refresh())
                view.addGrainToGpu(image);
        }
}

}
