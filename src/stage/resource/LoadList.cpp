#include "LoadList.h"

#include "LoadUnit.h"
#include "stage/ObjectPool.h"

#include <numeric>

namespace game {

namespace {

/** Owns the lists that are loading. */
class ListsAtWork final : public Object {
public:
    std::vector<Ref<LoadList>> lists;
};

}

void LoadList::loadList(const LoadEntries& list, std::size_t concurrencyNum, const Handler<LoadEntries&>& complete,
    const Handler<double>& progress)
{
    const auto loader = ObjectPool::GetObject<LoadList>();
    single<ListsAtWork>().lists.push_back(loader);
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
    std::erase_if(single<ListsAtWork>().lists, [&](const auto& loader) {
        if (loader->paramList.front().client != client)
            return false;
        loader->paramList.clear();
        return true;
    });
}

void LoadList::loadBatch()
{
    // A load that ends synchronously may start the next batch, or finish the list, while this loop runs.
    const auto end = std::min(nowLoadIndex + concurrencyNum, paramList.size());
    for (auto place = nowLoadIndex; place < end && !paramList.empty(); ++place)
        LoadUnit::createLoad(paramList[place],
            { handler(this, &LoadList::onComplete, place), handler(this, &LoadList::onError, place),
                handler(this, &LoadList::onProgress, place) });
}

void LoadList::onProgress(std::size_t place, double rate)
{
    rates[place] = rate;
    tellProgress();
}

void LoadList::onComplete(std::size_t place, const Value& data)
{
    paramList[place].data = data;
    onEnd(place);
}

void LoadList::onError(std::size_t place, const std::string& reason)
{
    paramList[place].error = true;
    paramList[place].errorInfo = reason;
    onEnd(place);
}

void LoadList::onEnd(std::size_t place)
{
    rates[place] = 1;
    ++nowLoadedNum;
    tellProgress();
    if (nowLoadedNum == paramList.size()) {
        finish();
    } else if (nowLoadedNum == nowLoadIndex + concurrencyNum) {
        nowLoadIndex += concurrencyNum;
        loadBatch();
    }
}

void LoadList::tellProgress() const
{
    proFun(std::accumulate(rates.begin(), rates.end(), 0.0) / static_cast<double>(rates.size()));
}

void LoadList::finish()
{
    auto list = std::exchange(paramList, {});
    const auto complete = std::exchange(comFun, {});
    proFun = {};
    const Ref<LoadList> self(this);
    std::erase(single<ListsAtWork>().lists, self);
    ObjectPool::ReturnObject(self);
    complete(list);
}

}
