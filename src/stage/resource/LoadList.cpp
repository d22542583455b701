/*
 * Runs the entries of a list through `LoadUnit`, one batch after another, and collects results and
 * progress. `loadList` takes a pooled object and registers it as running; each load then reports
 * with its index, and `onEnd` counts it and starts the next batch or finishes. A failed entry
 * counts as ended, so one failure doesn't hold up the rest.
 */
#include "LoadList.h"

#include "LoadUnit.h"
#include "stage/ObjectPool.h"

#include <numeric>

namespace game {

namespace {

/** Owns the lists that are loading. */
class RunningLists final : public Object {
public:
    std::vector<Ref<LoadList>> lists;
};

}

void LoadList::loadList(const LoadEntries& list, std::size_t concurrencyNum, const Handler<LoadEntries&>& complete,
    const Handler<double>& progress)
{
    const auto loader = ObjectPool::GetObject<LoadList>();
    single<RunningLists>().lists.push_back(loader);
    loader->paramList = list;
    for (auto& entry : loader->paramList) // clear the result of an earlier attempt
        entry = { entry.loadType, entry.loadInfo, entry.resName, entry.needBuff, entry.client };
    loader->rates.assign(list.size(), 0);
    loader->comFun = complete;
    loader->proFun = progress;
    loader->concurrencyNum = concurrencyNum;
    loader->nowLoadIndex = loader->nowLoadedNum = 0;
    if (list.empty())
        loader->finish();
    else
        loader->loadBatch();
}

void LoadList::stopAll(LoadClient client)
{
    std::erase_if(single<RunningLists>().lists, [&](const auto& loader) {
        // The first entry's client stands for the whole list. It exists, because an empty list is
        // finished within `loadList`.
        if (loader->paramList.front().client != client)
            return false;
        // Ends a `loadBatch` loop that is running further up the call stack.
        loader->paramList.clear();
        return true;
    });
}

void LoadList::loadBatch()
{
    // A load that ends synchronously may start the next batch, or finish the list, while this loop runs.
    const auto end = std::min(nowLoadIndex + concurrencyNum, paramList.size());
    for (auto index = nowLoadIndex; index < end && !paramList.empty(); ++index)
        LoadUnit::createLoad(paramList[index],
            { handler(this, &LoadList::onComplete, index), handler(this, &LoadList::onError, index),
                handler(this, &LoadList::onProgress, index) });
}

void LoadList::onProgress(std::size_t index, double rate)
{
    rates[index] = rate;
    reportProgress();
}

void LoadList::onComplete(std::size_t index, const Value& data)
{
    paramList[index].data = data;
    onEnd(index);
}

void LoadList::onError(std::size_t index, const std::string& reason)
{
    paramList[index].error = true;
    paramList[index].errorInfo = reason;
    onEnd(index);
}

void LoadList::onEnd(std::size_t index)
{
    rates[index] = 1;
    ++nowLoadedNum;
    reportProgress();
    // With 65 entries in batches of 30, the counts 30 and 60 start new batches and 65 finishes the
    // list.
    if (nowLoadedNum == paramList.size()) {
        finish();
    } else if (nowLoadedNum == nowLoadIndex + concurrencyNum) {
        nowLoadIndex += concurrencyNum;
        loadBatch();
    }
}

void LoadList::reportProgress() const
{
    // The mean of the rates: 1, 0.5 and 0 give 0.5.
    proFun(std::accumulate(rates.begin(), rates.end(), 0.0) / static_cast<double>(rates.size()));
}

void LoadList::finish()
{
    // Everything is taken out of the object before `complete` runs, because the callback may start
    // a new list that reuses it from the pool.
    auto list = std::exchange(paramList, {});
    const auto complete = std::exchange(comFun, {});
    proFun = {};
    const Ref<LoadList> self(this);
    std::erase(single<RunningLists>().lists, self);
    ObjectPool::ReturnObject(self);
    complete(list);
}

}
