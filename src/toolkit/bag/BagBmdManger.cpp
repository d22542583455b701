/*
 * Keeps two tables by path: one counts the users of a picture, the other the callers that wait for
 * a load. They are independent, and a loaded picture is only stored when its path has a user, so a
 * caller takes its reference with GetUrl before it calls LoadPropPic. A finished load leaves its
 * table before its callbacks run, which lets a callback start a new load of the same path.
 */
#include "BagBmdManger.h"

#include "runtime/core/Log.h"
#include "services/CWeb.h"

namespace game {

bool BagBmdManger::CheakBmd(const std::string& path) const
{
    const auto entry = entries.find(path);
    return entry != entries.end() && entry->second.bmd;
}

Ref<Picture> BagBmdManger::GetBmd(const std::string& path, const Ref<Picture>& offered)
{
    const auto entry = entries.find(path);
    if (entry == entries.end()) {
        if (offered)
            offered->free();
        return {};
    }
    auto& picture = entry->second.bmd;
    if (!picture)
        picture = offered;
    return picture;
}

void BagBmdManger::BackBmd(const std::string& path)
{
    const auto entry = entries.find(path);
    // A path that isn't in the table is ignored, so a cell without an icon may give back its empty
    // path.
    if (entry == entries.end() || --entry->second.num > 0)
        return;
    if (entry->second.bmd)
        entry->second.bmd->free();
    entries.erase(entry);
}

int BagBmdManger::LoadPropPic(
    const std::string& path, const CNetItem::Success& success, const CNetItem::Failure& failure)
{
    auto& load = loads[path];
    ++load.waiting;
    load.sucessFun.push_back(success);
    load.errorFun.push_back(failure);
    // The lookup above makes an empty Load for a new path, so a missing request marks the first
    // caller. Later ones join the request that is under way.
    if (!load.request) {
        load.request = make<WebRequest>(path);
        load.loadID = CWeb::getInstance().LoadURL(load.request, CNetItem::TYPE_PHOTO,
            handler(this, &BagBmdManger::onLoaded), handler(this, &BagBmdManger::onFailed));
    }
    return load.loadID;
}

void BagBmdManger::killURL(int loadID)
{
    const auto load = std::find_if(
        loads.begin(), loads.end(), [&](const auto& candidate) { return candidate.second.loadID == loadID; });
    // While others still wait, the callbacks of the caller who left stay in the lists and are
    // called too. A caller must therefore check whether an answer still concerns it.
    if (load == loads.end() || --load->second.waiting > 0)
        return;
    loads.erase(load);
    CWeb::getInstance().KillURL(loadID);
}

void BagBmdManger::onLoaded(const Value& picture, const Ref<WebRequest>& request)
{
    // Stored before the callbacks run, because they fetch the picture from the cache.
    GetBmd(request->url, Ref<Picture>(picture.as<Picture>()));
    for (const auto& success : take(request).sucessFun)
        attempt([&] { success(picture, request); });
}

void BagBmdManger::onFailed(const std::string& message, const Ref<WebRequest>& request)
{
    for (const auto& failure : take(request).errorFun)
        attempt([&] { failure(message, request); });
}

BagBmdManger::Load BagBmdManger::take(const Ref<WebRequest>& request)
{
    const auto load = std::find_if(
        loads.begin(), loads.end(), [&](const auto& candidate) { return candidate.second.request == request; });
    return load != loads.end() ? loads.extract(load).mapped() : Load();
}

void BagBmdManger::Release()
{
    for (const auto& [path, entry] : entries)
        if (entry.bmd)
            entry.bmd->free();
    entries.clear();
    // Requests under way are not cancelled here; when their answers come, take finds no load and
    // nobody is called.
    loads.clear();
}

}
