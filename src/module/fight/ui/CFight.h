#pragma once

#include "module/pending.h"

namespace game {

class CFight final : public PendingScreen {
public:
    static CFight& getInstance() { return single<CFight>(); }
    /** Makes the battle engine, once. */
    void InitFight(const Ref<Sprite>& stage, const Handler<>& onReady);
};

}
