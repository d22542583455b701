#pragma once

#include "app/CUi.h"
#include "runtime/core/App.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** A pop-up that shows how much of the chapter's world the player holds, and closes by itself. */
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
