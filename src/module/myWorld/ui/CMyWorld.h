#pragma once

#include "app/CUi.h"
#include "runtime/core/App.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** Greets the player with how much of the chapter's world he holds, and flies off by itself. */
class CMyWorld final : public CUi {
public:
    static CMyWorld& getInstance() { return single<CMyWorld>(); }

    void init() override;
    void release() override;
    void wakeup() override { refresh(); }
    void refresh() override;

private:
    void show(const Value& data);
    void MyWorldFly();
    void CloseMe();

    Ref<Sprite> flightLayer;
    Ref<TapCanvas> popUp;
    bool isTimerStarted = false;
};

}
