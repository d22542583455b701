/*
 * Offers the loading functions as thin wrappers and keeps the cache of downloads. The create
 * functions differ in the load type they put into an entry; single loads pass such an entry to
 * `LoadUnit`, lists go to `LoadList`. The cache is one shared object that `LoadUnit` reads before
 * a download and fills after it when the entry asks for that.
 */
#include "LoadClass.h"

#include "LoadList.h"
#include "LoadUnit.h"
#include "runtime/core/App.h"
#include "services/MD5.h"
#include "stage/Releaser.h"

namespace game::LoadClass {

namespace {

class ByteBuffer final : public Object {
public:
    // By group, then by key. `MD5Encode` of an address gives the key for a download.
    std::map<std::string, std::map<std::string, Value>> cacheResObj;
};

}

LoadEntry createLoadUnit(const std::string& loadType, const Value& loadInfo, const std::string& resName, bool needBuff)
{
    return { loadType, loadInfo, resName, needBuff };
}

LoadEntry createUrlLoader(const std::string& url, const std::string& resName, bool needBuff)
{
    return createLoadUnit(LOAD_TYPE_URLLOADER, url, resName, needBuff);
}

LoadEntry createLoader(const std::string& url, const std::string& resName, bool needBuff)
{
    return createLoadUnit(LOAD_TYPE_LOADER, url, resName, needBuff);
}

LoadEntry createLoaderLimit(const std::string& url, const std::string& resName, bool needBuff)
{
    return createLoadUnit(LOAD_TYPE_LOADER_LIMIT, url, resName, needBuff);
}

LoadEntry createLoadBytes(const Ref<ByteArray>& bytes, const std::string& resName, bool needBuff)
{
    return createLoadUnit(LOAD_TYPE_LOADER_LOADBYTES, bytes, resName, needBuff);
}

void LoadText(const std::string& url, const LoadHandlers& handlers)
{
    LoadUnit::createLoad(createUrlLoader(url), handlers);
}

void LoadLoaderRes(const std::string& url, const LoadHandlers& handlers)
{
    LoadUnit::createLoad(createLoader(url), handlers);
}

void LoadLoaderLimitRes(const std::string& url, const LoadHandlers& handlers)
{
    LoadUnit::createLoad(createLoaderLimit(url), handlers);
}

void LoadByteArray(const Ref<ByteArray>& bytes, const LoadHandlers& handlers)
{
    LoadUnit::createLoad(createLoadBytes(bytes), handlers);
}

void LoadResourceList(const LoadEntries& list, const Handler<LoadEntries&>& complete, const Handler<double>& progress)
{
    // A batch size of one makes the loads strictly sequential.
    LoadList::loadList(list, 1, complete, progress);
}

void LoadBatchList(const LoadEntries& list, const Handler<LoadEntries&>& complete, const Handler<double>& progress)
{
    // With 65 entries the batches hold 30, 30 and 5.
    LoadList::loadList(list, LoadList::CONCURRENCY_NUM, complete, progress);
}

void saveBuffer(const std::string& group, const std::string& key, const Value& value)
{
    single<ByteBuffer>().cacheResObj[group][key] = value;
}

Value getBuffer(const std::string& group, const std::string& key)
{
    // `find` is used instead of `[]`, so that a miss adds no empty group or entry.
    const auto& groups = single<ByteBuffer>().cacheResObj;
    const auto values = groups.find(group);
    if (values == groups.end())
        return {};
    const auto found = values->second.find(key);
    return found == values->second.end() ? Value() : found->second;
}

// Unlike `saveBuffer` and `getBuffer`, takes the plain address and makes the digest itself. The
// value is released before its entry goes; for an unknown address the erasure does nothing.
void clearBuffer(const std::string& group, const std::string& url)
{
    const auto key = MD5Encode(url);
    Releaser::ReleaseData(getBuffer(group, key));
    single<ByteBuffer>().cacheResObj[group].erase(key);
}

std::string MD5Encode(const std::string& text) { return MD5::hash(text); }

}
