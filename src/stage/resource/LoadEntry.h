#pragma once

#include "game.h"
#include "runtime/data/ByteArray.h"

namespace game {

/** Who has asked for a load. Only loads of one client are joined, and a client can stop all of its own. */
enum class LoadClient { engine, battle };

/** One thing to load, and in the end what became of it. */
struct LoadEntry {
    std::string loadType;
    Value loadInfo; // the address, or the bytes to decode
    std::string resName = {}; // the caller's name for it
    bool needBuff = false; // what is downloaded serves later loads too
    LoadClient client = LoadClient::engine;

    // When it has ended.
    Value data = {}; // a ByteArray or a Bitmap; none after a failure
    bool error = false;
    std::string errorInfo = {};
};

using LoadEntries = std::vector<LoadEntry>;

/** Who waits for a load. Each may be left out. */
struct LoadHandlers {
    Handler<const Value&> complete;
    Handler<const std::string&> error = {}; // with the reason
    Handler<double> progress = {}; // from 0 to 1
};

}
