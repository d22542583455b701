/*
 * Queues HTTP requests, hands them to workers, and shares or caches their answers. LoadURL first
 * tries the cache, then a pending request for the same address, and only then adds an item to the
 * waiting list. dispatch gives waiting items to idle workers; it runs after an item is added and
 * after a request ends, which keeps the queue moving. Init has to come first, as LoadURL throws
 * without workers.
 */
#include "CWeb.h"

#include "runtime/core/Log.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/Picture.h"

namespace game {

namespace {

/** Texts don't change, and so need no copy. */
Value copyResult(const Value& result)
{
    if (const auto* bytes = result.as<ByteArray>())
        return make<ByteArray>(bytes->bytes);
    if (const auto* picture = result.as<Picture>())
        return picture->clone();
    return result;
}

// The type is part of the key because one address can be cached as a text, as bytes and as a
// picture.
std::string cacheKey(const std::string& type, const std::string& url) { return type + ' ' + url; }

void tellEnd(const CNetItem& item)
{
    for (const auto& progress : item.progressFun)
        attempt([&] { progress(100, item.urlRequest); });
}

}

void CWeb::Init(int count, const std::string& domain)
{
    // Makes one worker more than count, and the last is the reserved one: the default of 3 gives
    // 4.
    if (workers.empty())
        for (int index = 0; index <= count; ++index) {
            workers.push_back(make<CLoader>());
            workers.back()->onComplete.add(handler(this, &CWeb::onComplete));
            workers.back()->onError.add(handler(this, &CWeb::onError));
        }
    SetURLDomain(domain);
}

std::uint32_t CWeb::MakeStyle(std::initializer_list<std::uint32_t> bits)
{
    std::uint32_t style = 0;
    for (const auto bit : bits)
        style |= bit;
    return style;
}

int CWeb::LoadURL(const Ref<WebRequest>& request, const std::string& type, const CNetItem::Success& success,
    const CNetItem::Failure& failure, const CNetItem::Progress& progress, std::uint32_t style)
{
    if (workers.empty())
        throw Error("the request queue is not set up");
    if (!success || !failure)
        return 0;
    const auto item = make<CNetItem>();
    item->type = type;
    item->style = style;
    // This changes the caller's own request, and Destroy later empties its address, so a request
    // object serves one call.
    if (item->has(CNetItem::STYLE_DOMAIN))
        request->url = domain + request->url;
    if (item->has(CNetItem::STYLE_LOADER))
        item->style &= ~(CNetItem::STYLE_CACHE | CNetItem::STYLE_ATTACH);
    item->url = request->url;
    item->urlRequest = request;
    item->callBack = { success };
    item->errorCallBack = { failure };
    if (progress)
        item->progressFun = { progress };

    // Only a queued item gets an id. A cached answer reaches the success callback before LoadURL
    // returns.
    if (answerFromCache(*item) || join(*item))
        return -1;
    item->id = ++lastID;
    // Of two waiting requests with STYLE_HEAD, the later one goes first.
    waiting.insert(item->has(CNetItem::STYLE_HEAD) ? waiting.begin() : waiting.end(), item);
    dispatch();
    return item->id;
}

bool CWeb::answerFromCache(const CNetItem& item)
{
    const auto known = cache.find(cacheKey(item.type, item.url));
    if (!item.has(CNetItem::STYLE_CACHE) || known == cache.end())
        return false;
    const auto result = copyResult(known->second);
    attempt([&] { item.callBack.front()(result, item.urlRequest); });
    return true;
}

bool CWeb::join(const CNetItem& item)
{
    const auto other = item.has(CNetItem::STYLE_ATTACH) ? findSame(item) : nullptr;
    if (!other)
        return false;
    // The pending item is cached if either request asks for it, and keeps STYLE_ATTACHNOCLONE only
    // while those who join have it too.
    other->style |= item.style & CNetItem::STYLE_CACHE;
    if (!item.has(CNetItem::STYLE_ATTACHNOCLONE))
        other->style &= ~CNetItem::STYLE_ATTACHNOCLONE;
    other->callBack.push_back(item.callBack.front());
    other->errorCallBack.push_back(item.errorCallBack.front());
    other->progressFun.insert(other->progressFun.end(), item.progressFun.begin(), item.progressFun.end());
    return true;
}

Ref<CNetItem> CWeb::findSame(const CNetItem& item) const
{
    const auto isSame = [&](const auto& other) {
        return other && other->url == item.url && other->type == item.type && !other->has(CNetItem::STYLE_LOADER);
    };
    for (const auto& worker : workers)
        if (isSame(worker->netInfo))
            return worker->netInfo;
    const auto same = std::find_if(waiting.begin(), waiting.end(), isSame);
    return same != waiting.end() ? *same : nullptr;
}

void CWeb::dispatch()
{
    for (const auto& worker : workers) {
        const bool isKept = worker == workers.back();
        // A worker skips items of the other kind, so the reserved one stays idle rather than help
        // with a long line of ordinary requests.
        const auto suits = [&](const auto& item) { return item->has(CNetItem::STYLE_SINGLE) == isKept; };
        const auto next = std::find_if(waiting.begin(), waiting.end(), suits);
        if (worker->state != CLoader::STATE_IDLE || next == waiting.end())
            continue;
        const auto item = *next;
        waiting.erase(next);
        worker->Load(item);
    }
}

int CWeb::KillURL(int id)
{
    for (const auto& worker : workers)
        if (worker->netInfo && worker->netInfo->id == id) {
            // This runs onError and with it dispatch, so the worker may already have its next
            // request when Kill returns.
            worker->Kill("User Cancel");
            return 1;
        }
    return static_cast<int>(std::erase_if(waiting, [&](const auto& item) { return item->id == id; }));
}

int CWeb::GetSingleNum() const
{
    const auto isSingle = [](const auto& item) { return item->has(CNetItem::STYLE_SINGLE); };
    return static_cast<int>(std::count_if(waiting.begin(), waiting.end(), isSingle));
}

void CWeb::onComplete(const Ref<CNetItem>& item, const Value& result)
{
    const bool isCached = item->has(CNetItem::STYLE_CACHE);
    const bool isShared = item->has(CNetItem::STYLE_ATTACH) && !item->has(CNetItem::STYLE_ATTACHNOCLONE);
    // Stored before the callbacks run, so that one of them can ask for the same address and be
    // answered from the cache.
    if (isCached)
        cache[cacheKey(item->type, item->url)] = result;
    tellEnd(*item);
    // The item has left both the queue and its worker, so join can't add to this list during the
    // loop.
    for (const auto& success : item->callBack) {
        const bool isLast = &success == &item->callBack.back();
        // The cache keeps the original, so with it all callbacks get copies. Otherwise the last of
        // those who share gets the original: of three, two get copies.
        const bool getsCopy = isCached || (isShared && !isLast);
        attempt([&] { success(getsCopy ? copyResult(result) : result, item->urlRequest); });
    }
    item->Destroy();
    dispatch();
}

void CWeb::onError(const Ref<CNetItem>& item, const std::string& message)
{
    for (const auto& failure : item->errorCallBack)
        attempt([&] { failure(message, item->urlRequest); });
    tellEnd(*item);
    item->Destroy();
    dispatch();
}

}
