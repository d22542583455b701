#pragma once

#include "LoadEntry.h"
#include "runtime/net/Http.h"

namespace rt {

class Picture;

}

namespace game {

/** One running load, shared by all callers that requested it. */
class LoadUnit final : public Object {
public:
    static constexpr double waitingTime = 10000; // milliseconds without progress until it fails

    /** Starts the load, or joins an equal one that is running. */
    static void createLoad(const LoadEntry& entry, const LoadHandlers& handlers);
    /** Cancels the client's loads without calling their handlers. */
    static void stopAll(LoadClient client);

private:
    struct Kind;

    bool caseEqual(const LoadEntry& entry) const;
    void prePareLoad();
    void stop();
    void Release();

    void createBaseLoad();
    void onDownloading();
    void onDownloaded();
    void onBytes(const Ref<ByteArray>& bytes);
    void decode(const Value& bytes);
    void onDecoded();
    void onTimeout();

    void returnComFun(const Value& result);
    void returnErrFun(const std::string& reason);
    void returnProFun(double rate);
    /** Calls this handler of every listener, including those that join during the calls. */
    template <class Callback, class Argument> void notify(Callback LoadHandlers::*member, const Argument& argument);

    LoadEntry request;
    const Kind* kind = nullptr;
    std::vector<LoadHandlers> listeners;
    bool hasFailed = false;
    Ref<HttpTransfer> urlLoader;
    Ref<Picture> decoded;
};

}
