#pragma once

#include "battle/player/Grain.h"

namespace game {

class gpuViewer;

/** The particles of a duel. Those of a higher level lie in front, and within a level those of a later slot. */
class GrainPool final : public Object {
public:
    static constexpr std::size_t MAX_GRAIN_NUM = 200;
    static constexpr int levels = 10;

    void grainInit();
    void grainRelease();

    void createGrain(const GrainRecord& record);
    /** The first of that tag, even when it has ended. */
    Ref<Grain> getGrainByTag(const std::string& tag) const;
    /** Moves them, and fills the view's layer with them anew. */
    void grainFrameFun(gpuViewer& view);

private:
    std::vector<Ref<Grain>> grainList;
};

}
