#pragma once

#include "app/CUi.h"

namespace game {

/** The top-level box: shows other modules' objects above all screens and menus. Nothing below it can be touched. */
class SpBox final : public CUi {
public:
    static SpBox& getInstance() { return single<SpBox>(); }

    void init() override;
    void release() override;
    void sleep() override { release(); }
    void wakeup() override { init(); }
    /** Adds the switch's object on top. */
    void refresh() override;
};

}
