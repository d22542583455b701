#pragma once

#include "battle/player/Grain.h"

namespace game {

class gpuViewer;

/** The particles of a duel. A higher level is drawn in front; within a level, a later slot is. */
class GrainPool final : public Object {
public:
    static constexpr std::size_t MAX_GRAIN_NUM = 200;
    static constexpr int levels = 10;

    void grainInit();
    void grainRelease();

    void createGrain(const GrainRecord& record);
    /** The first particle with this tag, even if it has ended. */
    Ref<Grain> getGrainByTag(const std::string& tag) const;
    /** Moves the particles, and rebuilds the view's particle layer. */
    void grainFrameFun(gpuViewer& view);

private:
    std::vector<Ref<Grain>> grainList;
};

}
