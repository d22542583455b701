#pragma once

#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "services/CNetItem.h"

namespace game {

/**
 * The pictures of props. Each is in memory once for all who show it, is loaded once for all who wait for it, and goes
 * with the last who needs it. Whoever wants one first says so with GetUrl, and in the end gives it back with BackBmd.
 */
class BagBmdManger final : public Object {
public:
    static BagBmdManger& GetInstance() { return single<BagBmdManger>(); }

    /** The picture is at hand. */
    bool CheakBmd(const std::string& path) const;
    void GetUrl(const std::string& path) { ++entries[path].num; }
    /** Takes the offered picture when it has none yet. One that nobody needs is freed. */
    Ref<Picture> GetBmd(const std::string& path, const Ref<Picture>& offered = {});
    void BackBmd(const std::string& path);

    /** Gives an id, the same for all who wait for this path. The answer comes later; the picture is then at hand. */
    int LoadPropPic(const std::string& path, const CNetItem::Success& success, const CNetItem::Failure& failure);
    /** One of those who wait for this load no longer does. The last one ends it. */
    void killURL(int loadID);

    /** Forgets everything. */
    void Release();

private:
    struct Entry {
        int num = 0; // of those who need it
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
