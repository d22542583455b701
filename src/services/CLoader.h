#pragma once

#include "CNetItem.h"
#include "runtime/net/Http.h"

namespace game {

/** A worker of the request queue: runs one request at a time. */
class CLoader final : public Object {
public:
    static constexpr const char* STATE_IDLE = "idle";
    static constexpr const char* STATE_BUSY = "busy";

    std::string state = STATE_IDLE;
    Ref<CNetItem> netInfo; // none when idle

    // The worker is idle again before either is called.
    Signal<const Ref<CNetItem>&, const Value&> onComplete;
    Signal<const Ref<CNetItem>&, const std::string&> onError;

    /** 1 when there was a request to start. */
    int Load(const Ref<CNetItem>& request);
    /** The running request fails with this message. */
    void Kill(const std::string& message);

private:
    void onProgress();
    void onDone();
    void onSilence();
    Ref<CNetItem> finish();

    Ref<HttpTransfer> transfer;
};

}
