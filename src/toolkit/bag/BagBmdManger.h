#pragma once

#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "services/CNetItem.h"

namespace game {

/**
 * A reference-counted cache of props' pictures. Each is loaded once, and freed when its last user is done. Take a
 * reference with GetUrl, and give it back with BackBmd.
 */
class BagBmdManger final : public Object {
public:
    static BagBmdManger& GetInstance() { return single<BagBmdManger>(); }

    /** The picture is cached. */
    bool CheakBmd(const std::string& path) const;
    void GetUrl(const std::string& path) { ++entries[path].num; }
    /** Caches the offered picture when there is none yet. One without users is freed. */
    Ref<Picture> GetBmd(const std::string& path, const Ref<Picture>& offered = {});
    void BackBmd(const std::string& path);

    /** Returns an id, the same for all who wait for this path. The callback comes later; the picture is then cached. */
    int LoadPropPic(const std::string& path, const CNetItem::Success& success, const CNetItem::Failure& failure);
    /** One caller stops waiting for this load. The last one cancels it. */
    void killURL(int loadID);

    /** Forgets everything. */
    void Release();

private:
    struct Entry {
        int num = 0; // the reference count
        Ref<Picture> bmd;
    };
    struct Load {
        Ref<WebRequest> request;
        int loadID = 0;
        int waiting = 0;
        std::vector<CNetItem::Success> sucessFun;
        std::vector<CNetItem::Failure> errorFun;
    };

    void onLoaded(const Value& picture, const Ref<WebRequest>& request);
    void onFailed(const std::string& message, const Ref<WebRequest>& request);
    /** Ends the load. Empty when it is over already: the path may be loading anew. */
    Load take(const Ref<WebRequest>& request);

    std::map<std::string, Entry> entries; // by path
    std::map<std::string, Load> loads; // by path
};

}
