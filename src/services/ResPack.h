#pragma once

#include "PlatformAPI.h"
#include "runtime/core/App.h"
#include "runtime/data/ByteArray.h"
#include "runtime/net/Http.h"

namespace game {

/**
 * Fetches new and changed resource files while the game runs. A list names packs; each one that the player lacks in the
 * listed version is downloaded and unpacked into the storage directory. What fails is fetched again in the next run.
 */
class ResPack final : public Object {
public:
    static ResPack& getInstance() { return single<ResPack>(); }

    /** Works through the list of that key, and after the base list through that of the missions. */
    void Start(const std::string& key);

    /** Works through a list that is read already; one at a time. */
    void loadpack_start(const std::string& cookieName, const Value& list, const Handler<>& callBack);
    void loadpack_stop();
    /** Forgets, during a run, which packs of its list the player has. */
    void clearpack_cookie();
    void disposeloadpackFun();

private:
    /** The current run. */
    struct Run {
        std::string downpackName; // of the list in the local store
        Value packs;
        Handler<> callBack;
        int packFlag = -1; // the index of the current pack
        Ref<HttpTransfer> loader;

        Value pack() const { return packs[packFlag]; }
    };

    void onList(const std::string& cookieName, const std::string& path, const Ref<ByteArray>& bytes);
    void onListDone();

    void loadNext();
    void load(const std::string& url);
    void onProgress();
    void onLoaded();
    void remember(const Value& pack);
    /** What the store knows of the packs of this list. */
    Value savedPacks() const;

    OnlyOne<ResPack> onlyOne { "ResPack is singleton!" };
    std::string key;
    std::unique_ptr<Run> loadpack_varobj;
};

}
