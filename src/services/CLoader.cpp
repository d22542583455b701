/*
 * Runs one HTTP request at a time and reports its end through one of two signals. Load starts the
 * transfer and a timer; completion, a transfer error, silence or Kill ends it. These ends go
 * through finish, which frees the worker before the signal is sent, so a listener may call Load
 * again at once.
 */
#include "CLoader.h"

#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/PictureFile.h"

namespace game {

namespace {

constexpr double longestSilence = 12000; // milliseconds until the first byte

HttpRequest describe(const CNetItem& item)
{
    HttpRequest request { .url = item.url, .method = item.urlRequest->method };
    for (const auto& [name, value] : item.urlRequest->data.fields())
        request.fields.emplace_back(name.toText(), value.toText());
    return request;
}

/** What the success callbacks get; null for a picture that can't be read. */
Value extractResult(const CNetItem& item, HttpTransfer& transfer)
{
    if (item.type == CNetItem::TYPE_PHOTO && !item.has(CNetItem::STYLE_LOADER))
        return readPicture(transfer.body);
    const Value body
        = item.type == CNetItem::TYPE_TEXT ? Value(transfer.body) : make<ByteArray>(std::move(transfer.body));
    return item.has(CNetItem::STYLE_LOADER) ? make<WebAnswer>(body) : body;
}

}

int CLoader::Load(const Ref<CNetItem>& request)
{
    if (!request)
        return 0;
    state = STATE_BUSY;
    netInfo = request;
    transfer = Http::getInstance().send(describe(*request));
    transfer->onDone.add(handler(this, &CLoader::onDone));
    transfer->onFail.add(handler(this, &CLoader::Kill));
    if (!request->progressFun.empty())
        transfer->onProgress.add(handler(this, &CLoader::onProgress));
    app().clock.after(longestSilence, handler(this, &CLoader::onSilence));
    return 1;
}

void CLoader::Kill(const std::string& message)
{
    // finish empties netInfo, so a second Kill for the same request finds nothing to do.
    if (netInfo)
        onError(finish(), message);
}

void CLoader::onProgress()
{
    const Ref item = netInfo;
    const int percent = transfer->total > 0 ? static_cast<int>(transfer->received / transfer->total * 100) : 0;
    const auto listeners = item->progressFun; // a copy, as each may cancel the request or join it
    // Once a listener has cancelled the request, netInfo is null or another item, and the
    // remaining listeners are skipped.
    for (const auto& progress : listeners)
        if (netInfo == item)
            attempt([&] { progress(percent, item->urlRequest); });
}

void CLoader::onSilence()
{
    // A transfer that has begun to arrive is not ended here, however long it takes.
    if (transfer && transfer->received == 0)
        Kill("Time out");
}

void CLoader::onDone()
{
    // Must come before finish, which drops the transfer that holds the body.
    const auto result = extractResult(*netInfo, *transfer);
    if (result.kind() == Value::Kind::null)
        Kill("the picture can't be read");
    else
        onComplete(finish(), result);
}

Ref<CNetItem> CLoader::finish()
{
    app().clock.stop(handler(this, &CLoader::onSilence));
    // The member is emptied before cancel runs, so a call back into this worker finds no transfer.
    std::exchange(transfer, nullptr)->cancel();
    state = STATE_IDLE;
    return std::exchange(netInfo, nullptr);
}

}
