/*
 * Performs single loads: finds the bytes in the cache, downloads them or takes them from the
 * request, decodes them if the kind asks for it, and tells the listeners. A unit stays in the
 * shared list while it runs, so that an equal request can join it. The path is `prePareLoad`,
 * `createBaseLoad`, `onBytes` and, for pictures, `decode` and `onDecoded`; it ends in
 * `returnComFun` or `returnErrFun`, which notify and then return the unit to the pool. A timeout
 * takes the error path as well.
 */
#include "LoadUnit.h"

#include "LoadClass.h"
#include "runtime/core/Log.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/PictureFile.h"
#include "stage/ObjectPool.h"

namespace game {

namespace {

/** Owns the running loads. */
class RunningLoads final : public Object {
public:
    std::vector<Ref<LoadUnit>> units;
};

}

struct LoadUnit::Kind {
    std::string_view loadType;
    double downloadShare; // the download's share of the progress; the rest is decoding
    // Applies both ways: cached bytes may serve the load, and its download may be stored.
    bool usesBuffer;
    bool decodes;
};

void LoadUnit::createLoad(const LoadEntry& entry, const LoadHandlers& handlers)
{
    static constexpr Kind kinds[] {
        { LoadClass::LOAD_TYPE_URLLOADER, 1, true, false },
        { LoadClass::LOAD_TYPE_LOADER, 0.9, true, true },
        { LoadClass::LOAD_TYPE_LOADER_LIMIT, 1, false, true },
        { LoadClass::LOAD_TYPE_LOADER_LOADBYTES, 0, false, true },
    };
    auto& units = single<RunningLoads>().units;
    // A joining request adds only its handlers. `needBuff` isn't compared, so the first request's
    // value holds.
    const auto equal = std::ranges::find_if(units, [&](const auto& unit) { return unit->caseEqual(entry); });
    if (equal != units.end()) {
        (*equal)->listeners.push_back(handlers);
        return;
    }
    const auto* kind = std::ranges::find(kinds, entry.loadType, &Kind::loadType);
    if (kind == std::end(kinds)) {
        handlers.error("there is no load of the type \"" + entry.loadType + '"');
        return;
    }
    const auto unit = ObjectPool::GetObject<LoadUnit>();
    unit->request = entry;
    unit->kind = kind;
    unit->listeners = { handlers };
    unit->hasFailed = false;
    // Registered before it starts, since cached bytes can end the load within `prePareLoad`, and
    // `Release` then takes it off the list again.
    units.push_back(unit);
    unit->prePareLoad();
}

/** The units aren't returned to the pool: one may be in the middle of its callbacks, and then releases itself. */
void LoadUnit::stopAll(LoadClient client)
{
    // A copy of the list, because `stop` erases from the original.
    for (const auto units = single<RunningLoads>().units; const auto& unit : units)
        if (unit->request.client == client)
            unit->stop();
}

/** A failed load equals no other, so that a retry from its error callback starts a new one. */
bool LoadUnit::caseEqual(const LoadEntry& entry) const
{
    return !hasFailed && request.client == entry.client && request.loadType == entry.loadType
        && request.resName == entry.resName && request.loadInfo.same(entry.loadInfo);
}

void LoadUnit::prePareLoad()
{
    // Must come first: a load that ends at once stops this timer, and a timer started afterwards
    // would hit a unit already back in the pool.
    app().clock.after(waitingTime, handler(this, &LoadUnit::onTimeout));
    if (kind->downloadShare > 0)
        createBaseLoad();
    else
        decode(request.loadInfo);
}

void LoadUnit::stop()
{
    app().clock.stop(handler(this, &LoadUnit::onTimeout));
    app().clock.stop(handler(this, &LoadUnit::onDecoded));
    if (urlLoader)
        std::exchange(urlLoader, nullptr)->cancel();
    decoded = nullptr;
    request = {};
    listeners.clear();
    std::erase(single<RunningLoads>().units, Ref<LoadUnit>(this));
}

void LoadUnit::Release()
{
    // Keeps the object alive when `stop` drops the list's reference.
    const Ref<LoadUnit> self(this);
    stop();
    ObjectPool::ReturnObject(self);
}

void LoadUnit::createBaseLoad()
{
    const auto url = request.loadInfo.toText();
    const auto kept = LoadClass::getBuffer(LoadClass::LOAD_TYPE_URLLOADER, LoadClass::MD5Encode(url));
    if (const auto* bytes = kept.as<ByteArray>(); bytes && kind->usesBuffer) {
        onBytes(make<ByteArray>(bytes->bytes)); // a copy: the receiver may clear it
        return;
    }
    urlLoader = Http::getInstance().send({ .url = url });
    urlLoader->onProgress.add(handler(this, &LoadUnit::onDownloading));
    urlLoader->onDone.add(handler(this, &LoadUnit::onDownloaded));
    urlLoader->onFail.add(handler(this, &LoadUnit::returnErrFun));
}

void LoadUnit::onDownloading()
{
    // An unknown total counts as 0. For 500 of 1000 bytes the rate is 0.5, which a share of 0.9
    // turns into 0.45.
    const double rate = urlLoader->total > 0 ? std::min(urlLoader->received / urlLoader->total, 1.0) : 0;
    returnProFun(rate * kind->downloadShare);
}

void LoadUnit::onDownloaded()
{
    const auto bytes = make<ByteArray>(std::move(urlLoader->body));
    if (request.needBuff && kind->usesBuffer)
        LoadClass::saveBuffer(LoadClass::LOAD_TYPE_URLLOADER, LoadClass::MD5Encode(request.loadInfo.toText()),
            make<ByteArray>(bytes->bytes));
    onBytes(bytes);
}

void LoadUnit::onBytes(const Ref<ByteArray>& bytes)
{
    if (kind->decodes)
        decode(bytes);
    else
        returnComFun(bytes);
}

/** The result is delivered asynchronously, like that of a download. */
void LoadUnit::decode(const Value& bytes)
{
    // Anything but a ByteArray is treated like an unreadable picture: `onDecoded` finds null and
    // reports the error.
    const auto* file = bytes.as<ByteArray>();
    decoded = file ? readPicture(file->bytes) : Ref<Picture>();
    app().clock.after(0, handler(this, &LoadUnit::onDecoded));
}

void LoadUnit::onDecoded()
{
    if (!decoded) {
        returnErrFun("the picture can't be read");
        return;
    }
    const auto bitmap = make<Bitmap>(decoded);
    // For the engine client this restarts the timeout, which `returnComFun` then stops; the order
    // matters.
    returnProFun(1);
    returnComFun(bitmap);
}

void LoadUnit::onTimeout() { returnErrFun("nothing has come for 10 seconds"); }

void LoadUnit::returnComFun(const Value& result)
{
    app().clock.stop(handler(this, &LoadUnit::onTimeout));
    // The unit is still listed here, so an equal request made by a callback joins it and gets the
    // same result.
    notify(&LoadHandlers::complete, result);
    Release();
}

void LoadUnit::returnErrFun(const std::string& reason)
{
    hasFailed = true;
    app().clock.stop(handler(this, &LoadUnit::onTimeout));
    notify(&LoadHandlers::error, reason);
    Release();
}

void LoadUnit::returnProFun(double rate)
{
    if (request.client == LoadClient::battle) // its timeout only applies until the first progress
        app().clock.stop(handler(this, &LoadUnit::onTimeout));
    else
        app().clock.after(waitingTime, handler(this, &LoadUnit::onTimeout));
    notify(&LoadHandlers::progress, rate);
}

template <class Callback, class Argument>
void LoadUnit::notify(Callback LoadHandlers::*member, const Argument& argument)
{
    for (std::size_t i = 0; i < listeners.size(); ++i) {
        // A copy, since a callback may add listeners and so move the vector's elements, or clear
        // it through `stopAll`.
        const auto listener = listeners[i].*member;
        attempt([&] { listener(argument); });
    }
}

}
