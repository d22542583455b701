#pragma once

#include "BeginnersGuideStartRSL.h"

#include "app/CProxy.h"

namespace game {

/** Starts and ends the beginners' guide. Nothing calls it today: new players see the clips in `guides/tutorials/`. */
class ProxyBeginnersGuide final : public CProxy {
public:
    /** Only new players are guided. */
    void startBeginnersGuide();
    void startNextBeginnersGuideNow();
    void overBeginnersGuide();
    void releaseGuide();

private:
    Ref<BeginnersGuideStartRSL> runner; // null before the first start
};

}
