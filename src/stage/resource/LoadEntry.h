#pragma once

#include "game.h"
#include "runtime/data/ByteArray.h"

namespace game {

/** The owner of a load. Only loads of the same client are merged, and a client can stop all its loads. */
enum class LoadClient { engine, battle };

/** One load request and, once it has ended, its result. */
struct LoadEntry {
    std::string loadType;
    Value loadInfo; // the address, or the bytes to decode
    std::string resName = {}; // the caller's name for it
    bool needBuff = false; // cache the download for later loads
    LoadClient client = LoadClient::engine;

    // The result.
    Value data = {}; // a ByteArray or a Bitmap; absent after a failure
    bool error = false;
    std::string errorInfo = {};
};

using LoadEntries = std::vector<LoadEntry>;

/** The callbacks of a load. Each may be empty. */
struct LoadHandlers {
    Handler<const Value&> complete;
    Handler<const std::string&> error = {}; // with the reason
    Handler<double> progress = {}; // from 0 to 1
};

}
