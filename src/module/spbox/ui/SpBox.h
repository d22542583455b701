#pragma once

#include "app/CUi.h"

namespace game {

/** Holds what others want to show above all screens and menus. Nothing below it can be touched. */
class SpBox final : public CUi {
public:
    static SpBox& getInstance() { return single<SpBox>(); }

    void init() override;
    void release() override;
    void sleep() override { release(); }
    void wakeup() override { init(); }
    /** Brings the next object to the front. */
    void refresh() override;
};

}
