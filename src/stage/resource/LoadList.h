#pragma once

#include "LoadEntry.h"

namespace game {

/** Loads a list in batches, and passes it to the callback when all entries have ended. */
class LoadList final : public Object {
public:
    static constexpr std::size_t CONCURRENCY_NUM = 30;

    static void loadList(const LoadEntries& list, std::size_t concurrencyNum, const Handler<LoadEntries&>& complete,
        const Handler<double>& progress);
    /** Stops the client's lists: they start no further loads and never call back. */
    static void stopAll(LoadClient client);

private:
    void loadBatch();
    void onProgress(std::size_t index, double rate);
    void onComplete(std::size_t index, const Value& data);
    void onError(std::size_t index, const std::string& reason);
    void onEnd(std::size_t index);
    void reportProgress() const;
    void finish();

    LoadEntries paramList;
    std::vector<double> rates; // of each entry, from 0 to 1
    Handler<LoadEntries&> comFun;
    Handler<double> proFun;
    std::size_t concurrencyNum = 1;
    std::size_t nowLoadIndex = 0; // the index at which the current batch begins
    std::size_t nowLoadedNum = 0; // entries that have ended
};

}
